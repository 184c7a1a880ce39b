namespace Mabbo.Tottle.States;

/// <summary>Falls until there is ground.</summary>
public class FallingState(Quaternion targetRotation) : AbstractTottleState
{
    private const float smoothRotationRate = .5f;

    protected float g = -30;
    protected Quaternion targetRotation = targetRotation;
    protected float yVelocity;
    protected float rotationVelocity;

    protected override void HandleEnter()
    {
        tottle.CanLookAround = false;
        if (!tottle.IsHoldingProp) animator.Fall();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        var body = tottle.Transform;
        yVelocity += g * deltaTime;
        body.SetPlace(body.Position.Add(y: yVelocity * deltaTime),
            GeometryClasses.SmoothDampRotation(body.Rotation, targetRotation, ref rotationVelocity, smoothRotationRate));
        if (body.Position.Y > tottle.GroundLevel) return;
        body.SetPlace(body.Position with { Y = tottle.GroundLevel }, Flight.Upright(body.Rotation));
        animator.IsInAir = false;
        HandleGroundHit();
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
