namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// On a full stage a toy may get wedged between others and would tremble there for ever. It is held still as long as something is below it; and what
/// the others have pressed into the boards comes up again.
/// </summary>
public class StagePlayLiesStill : Component
{
    private const float patience = 1.5f, spot = 1, step = .005f, blink = .25f, slack = .1f;
    /// <summary>In studs a second: slowly enough to throw nobody over.</summary>
    private const float rise = 1.5f;

    private readonly List<Collider> below = [];
    private AbstractTouchable touchable;
    private Vector3 place, lastPlace;
    private double nextLook;
    private float trembling;
    private bool isHeld;

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        touchable = Get<AbstractTouchable>()!;
        touchable.OnTap += _ => LetGo();
        // A hand has plans of its own for its body.
        touchable.OnDragBegin += (_, _) => (isHeld, trembling) = (false, 0);
    }

    protected override void FixedUpdate()
    {
        bool isRising = RiseFromTheBoards();
        // What has leapt aside since is free again.
        isHeld &= Get<Body>() is { IsKinematic: true };
        if (isHeld)
        {
            if (Time.Now < nextLook) return;
            nextLook = Time.Now + blink;
            if (!HasSomethingBelow()) LetGo();
            return;
        }
        var here = Transform.Position;
        bool isFree = Get<Body>() is { IsKinematic: false, UseGravity: true };
        if (!isFree || Vector3.Distance(here, place) > spot) (place, trembling) = (here, 0);
        trembling = MathF.Max(0, trembling + (isRising || Vector3.Distance(here, lastPlace) > step ? Time.StepSeconds : -Time.StepSeconds));
        lastPlace = here;
        if (trembling > patience) Get<Body>()!.IsKinematic = isHeld = true;
    }

    /// <summary>Others may press it down again until it is held.</summary>
    private bool RiseFromTheBoards()
    {
        if (Get<Body>() is not { UseGravity: true } || InChildren<Collider>() is not { } solid) return false;
        float depth = solid.Bounds.Size.Y / 2 - solid.Bounds.Middle.Y;
        if (depth <= slack || !HasSomethingBelow()) return false;
        Transform.Position += Vector3.UnitY * MathF.Min(depth, rise * Time.StepSeconds);
        return true;
    }

    private bool HasSomethingBelow()
    {
        if (InChildren<Collider>() is not { } solid) return false;
        var room = solid.Bounds;
        // Pushed into the boards, it still has them below.
        var foot = room.Middle with { Y = MathF.Max(0, room.Middle.Y - room.Size.Y / 2) };
        below.Clear();
        PhysicsWorld.OverlapBox(foot, (room.Size / 2) with { Y = slack }, below);
        return below.Exists(other => !other.IsTrigger && other.Body != solid.Body);
    }

    private void LetGo()
    {
        trembling = 0;
        if (!isHeld) return;
        isHeld = false;
        Get<Body>()?.IsKinematic = touchable.IsDragging || touchable is IAttachable { IsAttached: true };
    }
}
