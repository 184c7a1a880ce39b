namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// What a child lets go over toys and friends stays on top only where one sees what carries it; from anywhere else up there it soon leaps off.
/// </summary>
public class StagePlayFindsHold : Component
{
    private const float blink = .25f, slack = .1f, upright = .99f;
    /// <summary>Lower than this it lies on the boards.</summary>
    private const float high = .35f;
    /// <summary>From one look to the next: what falls, or leaps already, comes farther.</summary>
    private const float sameSpot = .25f;
    /// <summary>To both sides of its middle there must be something below it: toys are round, and a corner carries nothing.</summary>
    private const float foothold = .3f;

    private readonly List<Collider> below = [];
    private AbstractTouchable touchable;
    private Collider[] solids = [];
    private Vector3 place;
    private double nextLook;
    private bool wasHanging;

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        touchable = Get<AbstractTouchable>()!;
        solids = [.. AllInChildren<Collider>().Where(solid => !solid.IsTrigger)];
    }

    protected override void FixedUpdate()
    {
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + blink;
        bool isHanging = Vector3.Distance(Transform.Position, place) < sameSpot && IsLoose && !HasHold();
        place = Transform.Position;
        if (isHanging && wasHanging) Get<StagePlayPassingThrough>()?.LeapAside();
        wasHanging = isHanging && !wasHanging;
    }

    private bool IsLoose => !touchable.IsDragging && touchable is not IAttachable { IsAttached: true } && Get<Body>() is { UseGravity: true };

    private bool HasHold()
    {
        var room = Bounds.None;
        foreach (var solid in solids) room = room.With(solid.Bounds);
        if (room.IsEmpty || room.Least.Y < high) return true;
        var foot = room.Middle with { Y = room.Least.Y };
        return Transform.Up.Y > upright && IsCarried(foot.Add(x: -foothold)) && IsCarried(foot.Add(x: foothold));

        bool IsCarried(Vector3 side)
        {
            below.Clear();
            PhysicsWorld.OverlapBox(side, new(slack / 2, slack, room.Size.Z / 2), below);
            return below.Exists(other => !other.IsTrigger && other.Body != Get<Body>());
        }
    }
}
