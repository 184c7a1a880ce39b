namespace Mabbo.ZindlesStagePlay;

/// <summary>On the stage nobody walks along with a finger: figures hang from it, low above the boards too.</summary>
public class StagePlayDraggingState : DraggingState
{
    private const float walkingPace = .5f, turnBlend = .15f;

    protected override void HandleEnter()
    {
        base.HandleEnter();
        dragOffset = Vector3.Zero;
    }

    protected override void UpdateOnGround()
    {
        if (dragVelocity.XZ().Length() > walkingPace) dragDir = dragVelocity.X >= 0 ? 1 : -1;
        dragRotation = Motion.LookRotation(Vector3.UnitX * dragDir);
        transformRotation = Quaternion.Slerp(tottle.Transform.Rotation, dragRotation, turnBlend);
        animator.WalkingSpeed = 0;
        animator.IsInAir = true;
        animator.IsIdle = false;
        tottle.CanLookAround = true;
    }

    /// <summary>Let go beside the chest, before the stage, it stands on the boards again.</summary>
    protected override void HandleDragEnd(Finger? touchData)
    {
        dragPosition.Z = tottle.DraggingPlane.D;
        base.HandleDragEnd(touchData);
    }
}

/// <summary>Hops out of a house and lands with its face to the child. It is seen before what is built, as if it hung from a finger.</summary>
public class StagePlayHopOutState(Vector3 to) : JumpingState(to, seconds, Utils.JumpCurve, height)
{
    private const float seconds = .7f, height = 1.2f;

    protected override Quaternion? Landing => Motion.LookRotation(-Vector3.UnitZ);
}

public class StagePlayDanceState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Dancing", "Dance", LooksAround: false), nextState, doOnComplete, doAlways);

public class StagePlayLaughingBalloonHoldingState(ITottleState nextState, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractClipState(new("Laughing-HoldingBalloon", "LaughHoldingBalloon") { EndsIdling = true }, nextState, doOnComplete, doAlways);
