namespace Mabbo.Tottle.States;

/// <summary>Falls until there is ground, and comes down beside whoever or whatever is there.</summary>
public class FallingState(Quaternion targetRotation) : AbstractTottleState
{
    private const float smoothRotationRate = .5f;
    /// <summary>Studs a second, over the ground.</summary>
    private const float fastest = 7;

    protected float g = -30;
    protected Quaternion targetRotation = targetRotation;
    protected float yVelocity;
    protected float rotationVelocity;
    private Vector3? landing;

    protected override void HandleEnter()
    {
        tottle.CanLookAround = false;
        if (!tottle.IsHoldingProp) animator.Fall();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        var body = tottle.Transform;
        yVelocity += g * deltaTime;
        body.SetPlace((body.Position + WayAside(deltaTime)).Add(y: yVelocity * deltaTime),
            GeometryClasses.SmoothDampRotation(body.Rotation, targetRotation, ref rotationVelocity, smoothRotationRate));
        if (body.Position.Y > tottle.GroundLevel) return;
        body.SetPlace(body.Position with { Y = tottle.GroundLevel }, Flight.Upright(body.Rotation));
        animator.IsInAir = false;
        HandleGroundHit();
    }

    private Vector3 WayAside(float deltaTime)
    {
        if (tottle.IsFlung) return Vector3.Zero;
        // Whoever has let it go may have moved it a little since.
        landing ??= FindLanding();
        return (landing.Value - tottle.Transform.Position) with { Y = 0 } * deltaTime / MathF.Max(deltaTime, SecondsTo(tottle.GroundLevel));
    }

    /// <summary>To land farther away it bounces off and flies higher.</summary>
    private Vector3 FindLanding()
    {
        var place = tottle.FindGroundBelow(tottle.Transform.Position);
        var way = tottle.Transform.Position - place;
        float seconds = way.XZ().Length() / fastest;
        if (seconds > SecondsTo(place.Y)) yVelocity = -g * seconds / 2 - way.Y / seconds;
        return place;
    }

    private float SecondsTo(float height)
    {
        float above = MathF.Max(0, tottle.Transform.Position.Y - height);
        return (yVelocity + MathF.Sqrt(yVelocity * yVelocity - 2 * g * above)) / -g;
    }

    protected override void HandleExit() { }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();

    /// <summary>What holds something lands softly.</summary>
    protected virtual void HandleGroundHit() =>
        returnState = tottle.IsHoldingProp ? new TurnToObjectWhileHoldingState(Camera.Main) : new LandingState();
}

/// <summary>Sits down on the ground with a bump, gets up and turns to the child.</summary>
public class LandingState() : AbstractClipState(new("Landing", "Land", LooksAround: false) { EndsIdling = true }, new StandUpState(), null, null)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        animator.IsInAir = false;
    }
}

public class StandUpState() : AbstractClipState(new("StandingUp", "StandUp", LooksAround: false), new TurnToObjectState(Camera.Main), null, null);

/// <summary>Put down in somebody or something, it hops out to where there is room.</summary>
public class HopOutState : FallingState
{
    private const float hop = 6;

    public HopOutState() : base(Motion.LookRotation(-Vector3.UnitZ)) => yVelocity = hop;

    protected override void HandleGroundHit() =>
        returnState = tottle.IsHoldingProp ? new TurnToObjectWhileHoldingState(Camera.Main) : new TurnToObjectState(Camera.Main);
}
