/*
 * Adds flapping, a celebration and a call to a bird that crosses the screen; the crossing itself
 * comes from the base class. Of builds any such bird from a body, two wing colours and a sound,
 * and SkyBirds uses it too. StartAppearance shows the bird and makes it tappable, and HandleTap
 * plays the celebration and raises OnLoopTheLoop. The clips find body and wings by their order
 * under Look.
 */
namespace Mabbo.Incidentals;

/// <summary>A plump bird that whirrs by and celebrates when it is tapped. Other places have other birds: see <see cref="SkyBirds"/>.</summary>
public class ScreenCrosserWhirrabel : AbstractScreenCrosser
{
    internal static readonly Model Body = new("Whirrabel", kit =>
    {
        kit.Paint(Palette.Sky, .4f).At(0, 0, 0).Ball(.62f, .58f, .78f, 6).Paint(Palette.Cream, .4f).At(0, -.16f, .16f).Ball(.50f, .46f, .68f, 5);
        kit.Paint(Palette.Sky, .4f).At(0, .48f, .52f).Ball(.46f, .44f, .44f, 6);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White).At(side * .27f, .58f, .84f).Ball(.14f, .17f, .09f, 4).Paint(Palette.Cocoa).At(side * .29f, .57f, .92f).Ball(.075f, .10f, .05f, 3)
                .Paint(Palette.Rose, .2f).At(side * .36f, .40f, .80f).Ball(.09f, .06f, .05f, 3)
                .Paint(Palette.Tangerine).At(side * .2f, -.56f, -.06f, pitch: 40).Box(.1f, .1f, .4f, .045f);
        kit.Paint(Palette.Tangerine).At(0, 0, 0).Tube([new(0, .45f, .90f), new(0, .41f, 1.20f)], t => .15f - .12f * t, 9);
        for (int i = -1; i <= 1; i++)
            kit.Paint(i == 0 ? Palette.Sunflower : Palette.Coral, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(i * .06f, .86f, .46f), new(i * .1f, 1.16f, .42f), new(i * .26f, 1.18f, .2f)), t => .08f - .04f * t, 7)
                .At(i * .17f, .08f, -.92f, yaw: 180 + i * 18, pitch: -14).Ball(.14f, .06f, .42f, 4);
    });

    private static readonly Repertoire movements = Movements();

    /// <summary>
    /// Has to stay below Body: static fields are filled from top to bottom, and the model is handed
    /// over right here.
    /// </summary>
    public static readonly Template<ScreenCrosserWhirrabel> Template = Of("Whirrabel", Body, Palette.Navy, Palette.Sunflower, SFX.emb_sky_bird);

    /// <summary>A bird that flies along its own +z, its face a little turned to the child.</summary>
    /// <param name="call">What it says when it is tapped.</param>
    internal static Template<ScreenCrosserWhirrabel> Of(string name, Model body, uint feathers, uint stripe, string call) => new(name, (bird, parts) =>
    {
        var look = parts.Spot("Look");
        bird.visibiltyRenderer = parts.Add(body, under: look).Get<MeshRenderer>()!;
        // The wings become children 1 and 2, left side first, after the body as child 0; Flap
        // counts on that order.
        foreach (int side in new[] { -1, 1 }) parts.Add(Wing(side, feathers, stripe), new(side * .42f, .12f, 0), under: look);
        bird.animator = look.Add<Animator>();
        bird.animator.Repertoire = movements;
        bird.call = call;
        (bird.leftFacingRotation, bird.rightFacingRotation) = (new(0, -90 - towardsChild, 0), new(0, 90 + towardsChild, 0));
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (1.2f, true));
    });

    /// <summary>
    /// The celebration lasts as long as its clip, 2.3 seconds. With towardsChild at 30, the bird
    /// faces 120 degrees to one side or the other instead of a plain 90.
    /// </summary>
    private const float flight = 1.25f, celebration = 2.3f, towardsChild = 30;
    private static readonly int isIdle = Animator.Id("IsIdle"), isInAir = Animator.Id("IsInAir"), celebrate = Animator.Id("Celebrate"),
        walkSpeed = Animator.Id("WalkSpeed");

    public Animator animator;
    public string call = SFX.emb_sky_bird;

    public event Action? OnLoopTheLoop;

    protected override void OnEnable()
    {
        // Set at each enabling, because a tap puts walkSpeed to 0 and the bird may be hidden
        // before it gets its flight speed back.
        animator.Set(isInAir, true);
        animator.Set(walkSpeed, flight);
    }

    protected override void StartAppearance(Vector3 start, Vector3 end)
    {
        Transform.Active = true;
        IsTappable = true;
        base.StartAppearance(start, end);
    }

    protected override void HandleTap()
    {
        animator.Set(isIdle, false);
        animator.Set(walkSpeed, 0);
        animator.Trigger(celebrate);
        Sounds.Play(call, Transform);
        // Gives the flight speed back when the rest is over; until then walkSpeed stays at 0.
        RestFromTaps(celebration, () => animator.Set(walkSpeed, flight));
        OnLoopTheLoop?.Invoke();
    }

    /// <summary>
    /// Left empty on purpose of the override: the bird has no loop sound, only its call.
    /// </summary>
    protected override void PlayLoop() { }
    protected override void StopLoop() { }

    /// <summary>
    /// The key names everything the drawing depends on, so birds with the same colours can share a
    /// wing. A new parameter that changes the shape belongs in the key as well.
    /// </summary>
    private static Model Wing(int side, uint feathers, uint stripe) => Model.Shared("Whirrabel's wing", (side, feathers, stripe), kit =>
    {
        // Three feathers, each shorter, further back and more turned than the last: .48, .40 and
        // .32 long at 0, 12 and 24 degrees. The middle one has the stripe's colour.
        for (int i = 0; i < 3; i++) kit.Paint(i == 1 ? stripe : feathers, .4f).At(side * (.42f - .04f * i), 0, -.05f - .22f * i, yaw: side * 12 * i).Ball(.48f - .08f * i, .08f, .2f, 4);
    });

    /// <summary>
    /// While celebrating, the wings beat 12 times in 2.3 seconds. The somersault runs from t = .08
    /// to .5, and only then does the lean set in, fading out from .9 so that the clip ends upright.
    /// </summary>
    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Whirring", .3f, (look, t) => Flap(look, 38 * MathF.Sin(t * MathF.Tau), .1f * MathF.Cos(t * MathF.Tau), 0, 0), loops: true));
        // A somersault, then a bow to both sides.
        all.Add(new Clip("Celebrating", 2.3f, (look, t) => Flap(look, 46 * MathF.Sin(t * 12 * MathF.Tau), 1.1f * Beat.Stay(t, 0, .2f, .4f, .6f),
            -360 * Easing.Sinusoidal.InOut(Beat.Rise(t, .08f, .5f)), 24 * MathF.Sin(t * 3 * MathF.Tau) * Beat.Rise(t, .5f, .6f) * (1 - Beat.Rise(t, .9f, 1))),
                on: "Celebrate"));
        return all;

        // The wings get opposite angles, so they rise and fall together.
        static void Flap(Transform look, float wings, float rise, float somersault, float lean)
        {
            (look.LocalPosition, look.LocalEulerAngles) = (new(0, rise, 0), new(somersault, 0, lean));
            (look.Children[1].LocalEulerAngles, look.Children[2].LocalEulerAngles) = (new(0, 0, -wings), new(0, 0, wings));
        }
    }
}
