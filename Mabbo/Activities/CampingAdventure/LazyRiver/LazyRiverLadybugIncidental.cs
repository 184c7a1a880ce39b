/*
 * Walks a ladybug out from behind a brick when that is tapped, and back again. Enter and Exit both
 * go through MoveToTarget and share one routine field; Enter sets IsActive and the end of the way
 * home clears it. The walk moves ladybugGroup while the clips pose only the look inside it, so
 * neither overwrites the other.
 */
namespace Mabbo.CampingAdventure;

/// <summary>A red brick with dots on the bank. A tap makes it hop, and the ladybug that lives behind it comes out for a walk.</summary>
public class LazyRiverLadybugIncidental : SimpleEnterExitIncidental
{
    private static readonly Model shell = new("Ladybug", kit =>
    {
        // Its side faces the viewer; it walks to the left.
        kit.Paint(Palette.Cocoa, .4f).At(-.36f, .26f, 0).Ball(.2f, .2f, .2f, 5).At(0, .14f, 0).Ball(.38f, .12f, .3f, 4);
        kit.Paint(Palette.Coral, .7f).At(.04f, .24f, 0).Ball(.42f, .34f, .36f, 7);
        foreach (var (x, y, z) in new[] { (-.08f, .44f, -.24f), (.2f, .36f, -.28f), (.06f, .24f, -.36f), (.3f, .46f, -.05f), (-.02f, .57f, 0f) }) kit.Paint(Palette.Cocoa, .5f).At(x, y, z).Ball(.08f, .08f, .05f, 3);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White, .6f).At(-.47f, .33f, side * .1f).Ball(.07f, 3).Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(-.42f, .42f, side * .06f), new(-.5f, .58f, side * .1f), new(-.62f, .6f, side * .14f)), .02f, 5);
    });

    private static readonly Model brick = new("Dotted brick", kit =>
    {
        kit.Paint(Palette.Berry).Brick(-1, 0, -.5f, 2, 1, Bricks.Height);
        foreach (var (x, y) in new[] { (-.6f, .8f), (-.05f, .42f), (.55f, .8f) }) kit.Paint(Palette.White, .5f).At(x, y, -.5f).Ball(.15f, .15f, .05f, 4);
    });

    private static readonly Repertoire movements = Movements();

    public static readonly Template<LazyRiverLadybugIncidental> Template = new("Ladybug's brick", (ladybug, parts) =>
    {
        ladybug.brickGroup = parts.Add(brick);
        ladybug.ladybugGroup = parts.Spot("Ladybug", home);
        var look = parts.Spot("Look", under: ladybug.ladybugGroup);
        parts.Add(shell, under: look);
        ladybug.animator = look.Add<Animator>();
        ladybug.animator.Repertoire = movements;
        (ladybug.enterTarget, ladybug.exitTarget) = (parts.Spot("In sight", new(-1.75f, 0, -.1f)), parts.Spot("Behind the brick", home));
        parts.TouchBox(new(-.3f, .7f, 0), new(3, 1.7f, 1.4f));
    });

    /// <summary>
    /// Clips are reached by these strings: what MoveToTarget and HandleTap trigger or set must
    /// match the on and when in Movements.
    /// </summary>
    private const string idle = "Idle", walk = "Walk", tap = "Tap", isWalking = "isWalking";
    private const float stays = 3;

    /// <summary>
    /// Both the place it starts from and the exit target, so that a walk out and back ends where it
    /// began.
    /// </summary>
    private static readonly Vector3 home = new(.1f, 0, .95f);

    public Transform ladybugGroup, brickGroup;
    public Animator animator;

    private Routine? walking;

    public override void Enter()
    {
        if (IsActive) return;
        IsActive = true;
        StartRoutine(ref walking, MoveToTarget(enterTarget.LocalPosition, null));
    }

    public override void Exit()
    {
        // IsActive falls only on arrival, so an Enter on the way back returns at once and does not
        // turn it round.
        StartRoutine(ref walking, MoveToTarget(exitTarget.LocalPosition, () => IsActive = false));
    }

    protected override void HandleTap()
    {
        Sounds.Play(SFX.cmp_incidentals_ladybug_ontap, Transform);
        EnterForDuration(stays);
        // Only the brick is punched. The ladybug and its two targets are not under it, so the
        // walk's local positions stay put.
        brickGroup.PunchPosition(Vector3.UnitY * .1f, seconds: .5f);
        animator.Trigger(tap);
    }

    protected override IEnumerator MoveToTarget(Vector3 targetPos, Action? doOnComplete)
    {
        // There is no yield here: start, triggers and facing are settled at the call, and only the
        // returned routine moves it.
        var start = ladybugGroup.LocalPosition;
        animator.Trigger(walk);
        animator.Set(isWalking, true);
        // The model looks left at scale 1. Going out, X falls from .1 to -1.75 and it stays 1;
        // going home X rises, so -1 mirrors it.
        ladybugGroup.LocalScale = ladybugGroup.LocalScale with { X = targetPos.X > start.X ? -1 : 1 };
        // Time follows from distance, so the pace is the same from wherever it sets off: the full
        // way of about 2.13 takes 2.13 / speed seconds, half of it half as long.
        return Utils.DoActionForDuration(Vector3.Distance(start, targetPos) / speed, t => ladybugGroup.LocalPosition = Vector3.Lerp(start, targetPos, t), () =>
        {
            doOnComplete?.Invoke();
            animator.Trigger(idle);
            animator.Set(isWalking, false);
        });
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Resting", 2.2f, (look, t) => Show(look, 0, 2 * Beat.Swing(t)), loops: true));
        // The absolute sine peaks at t = .25 and .75, which makes two small hops in each loop.
        all.Add(new Clip("Walking", .3f, (look, t) => Show(look, .05f * MathF.Abs(MathF.Sin(t * MathF.Tau)), 7 * Beat.Swing(t)), when: isWalking, loops: true));
        all.Add(new Clip("Setting off", .16f, (look, t) => Show(look, .12f * MathF.Sin(MathF.PI * t), 0), on: walk));
        all.Add(new Clip("Coming to rest", .2f, (look, t) => Show(look, .06f * MathF.Sin(MathF.PI * t), 0), on: idle));
        all.Add(new Clip("Greeting", .7f, (look, t) => Show(look, .5f * MathF.Sin(MathF.PI * t), 14 * MathF.Sin(t * 2 * MathF.Tau)), on: tap));
        return all;

        static void Show(Transform look, float rise, float lean) => (look.LocalPosition, look.LocalEulerAngles) = (new(0, rise, 0), new(0, 0, lean));
    }
}
