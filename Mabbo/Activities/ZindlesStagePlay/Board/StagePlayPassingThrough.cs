namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// In the child's hand a toy passes through all others: it would push them off the stage. Whoever is put down on top of it moves it aside, but
/// only a hand makes it fly.
/// </summary>
public class StagePlayPassingThrough : Component
{
    /// <summary>In studs a second: what is quicker than this from one step to the next was shot out of something.</summary>
    private const float shot = 3, gently = .2f;
    /// <summary>For so many steps the hand is what moved it.</summary>
    private const int swing = 6;

    private AbstractTouchable touchable;
    private Collider[] solids = [];
    private Vector2 velocity;
    private int stepsFromHand;

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        touchable = Get<AbstractTouchable>()!;
        touchable.OnDragBegin += HandleDragBegin;
        touchable.OnDragEnd += HandleDragEnd;
    }

    protected override void FixedUpdate()
    {
        if (Get<Body>() is not { IsKinematic: false } body) return;
        if (stepsFromHand > 0) stepsFromHand--;
        else if (Vector2.Distance(body.Velocity.XZ(), velocity) > shot)
            body.Velocity = new(body.Velocity.X * gently, MathF.Min(body.Velocity.Y, shot), body.Velocity.Z * gently);
        velocity = body.Velocity.XZ();
    }

    /// <summary>With all that stands on it.</summary>
    private void HandleDragBegin(ITouchable dragged, Finger finger)
    {
        solids = [.. AllInChildren<Collider>().Where(collider => !collider.IsTrigger)];
        foreach (var solid in solids) solid.IsTrigger = true;
    }

    private void HandleDragEnd(ITouchable dragged, Finger finger)
    {
        foreach (var solid in solids.Where(solid => solid.Exists())) solid.IsTrigger = false;
        solids = [];
        stepsFromHand = swing;
    }
}
