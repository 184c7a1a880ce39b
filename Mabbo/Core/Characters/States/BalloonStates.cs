/*
 * Keeps a figure in the air on balloons, floating or spinning, and lets it sink when they no
 * longer carry it. The two floating states share AbstractBalloonState: on entering it fetches the
 * balloon holder, and in each update the subclass chooses a target and a rotation and calls
 * MoveTo. A drag leaves them through returnState. The sinking state builds on FallingState instead
 * and has no holder.
 */
namespace Mabbo.Tottle.States;

/// <summary>Hangs in the air on two balloons.</summary>
public abstract class AbstractBalloonState(ITottleState? nextState = null, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractPlayThroughState(nextState, doOnComplete, doAlways)
{
    protected BalloonHoldingBehavior? balloonHolder;
    protected Vector3 targetPosition, positionVelocity;

    /// <summary>
    /// Subclasses call this before they read FloatHeight, which needs balloonHolder. Without a
    /// holder FloatHeight is the figure's own height, so it neither rises nor sinks towards a
    /// target.
    /// </summary>
    protected override void HandleEnter()
    {
        balloonHolder = tottle.Get<BalloonHoldingBehavior>();
        if (balloonHolder == null) Log.Error("Balloon holding states require a balloon holding behavior", about: tottle);
        animator.IsSitting = animator.IsIdle = true;
    }

    protected override void HandleExit()
    {
        animator.IsSitting = false;
        base.HandleExit();
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();

    protected float FloatHeight => balloonHolder?.FloatHeight ?? tottle.Transform.Position.Y;

    /// <summary>
    /// SmoothDamp carries its speed from call to call in positionVelocity, so this has to be a
    /// field. ModifyDragPositionAndRotation has the last word on both values before they are set.
    /// </summary>
    protected void MoveTo(float smoothTime, Quaternion rotation)
    {
        var position = Motion.SmoothDamp(tottle.Transform.Position, targetPosition, ref positionVelocity, smoothTime);
        (position, rotation) = tottle.ModifyDragPositionAndRotation(position, rotation);
        tottle.Transform.SetPlace(position, rotation);
    }
}

/// <summary>Drifts where others push it and out of the view of whoever sits behind it, and bobs where it is left in peace.</summary>
public class FloatWithBalloonState : AbstractBalloonState
{
    private const float smoothTime = 1;
    private const float bobbing = .12f, calm = .2f, near = .1f;

    protected Quaternion targetRotation = Quaternion.Identity;
    /// <summary>
    /// The X to reach, or null when there is none; DriftTo ignores the height and depth of its
    /// place.
    /// </summary>
    private float? goal;

    public bool IsDrifting => goal != null;
    public void DriftTo(Vector3 place) => goal = place.X;

    protected override void HandleEnter()
    {
        base.HandleEnter();
        // With Y at 0 the direction is level, so he turns to the camera without tilting.
        targetRotation = Motion.LookRotation((Camera.Main.Transform.Position - tottle.Transform.Position) with { Y = 0 });
        animator.SetLeftArmLiftAmount(1);
        animator.SetRightArmLiftAmount(1);
        tottle.PushExpression(HumanExpression.Shocked, 2, overwritePreviousExpressions: true);
        tottle.CanLookAround = true;
        tottle.SetTemporaryObjectOfInterest(Camera.Main, timeOut: 2, overrideCurrent: true);
    }

    protected override void HandleUpdate(float deltaTime)
    {
        var drift = balloonHolder?.Velocity ?? default;
        if (goal is { } x && MathF.Abs(x - tottle.Transform.Position.X) < near) goal = null;
        targetPosition = (tottle.Transform.Position + drift) with { Y = FloatHeight };
        if (goal != null) targetPosition.X = goal.Value;
        // The damped drift is written back, so the factor works again on what the last update
        // left. At a currentTime of 2 each update keeps 70 percent, and from about 6.7 on nothing.
        drift *= 1 - Math.Clamp(currentTime * .15f, 0, 1);
        balloonHolder?.Velocity = drift;
        targetPosition = Bound(targetPosition);
        // Added after Bound, so the bobbing may go past its limit by up to .12.
        if (drift.Length() <= calm) targetPosition.Y += Utils.Sin(currentTime * .3f, amplitude: bobbing);
        MoveTo(smoothTime, Quaternion.Slerp(tottle.Transform.Rotation, targetRotation, deltaTime * .21f));
        // The base update is not called here, so the time for damping and bobbing is advanced by
        // hand.
        currentTime += deltaTime;
    }

    /// <summary>Lets a subclass keep it where it belongs.</summary>
    protected virtual Vector3 Bound(Vector3 target) => target;
}

/// <summary>Spins round and round, slower and slower.</summary>
public class FloatSpinWithBalloonState : AbstractBalloonState
{
    private const float smoothTime = .8f;

    private float baseRotationMultiplier = 720;

    public FloatSpinWithBalloonState(ITottleState nextState, float duration, Action? doOnComplete = null, Action? doAlways = null)
        : base(nextState, doOnComplete, doAlways) => this.duration = duration;

    protected override void HandleEnter()
    {
        base.HandleEnter();
        targetPosition = tottle.Transform.Position with { Y = FloatHeight };
        baseRotationMultiplier = 720 + Dice.Range(270f, 360f);
        tottle.PushExpression(HumanExpression.Laughing, 2, overwritePreviousExpressions: true);
        tottle.CanLookAround = false;
    }

    /// <summary>
    /// The spin slows evenly to 0 at the end of duration, which must be above 0 as it is a divisor.
    /// With a multiplier of 1000 and a duration of 4, the speed at time 2 is 500 a second, so a
    /// step of .02 turns by 10.
    /// </summary>
    protected override void HandleUpdate(float deltaTime)
    {
        float turn = baseRotationMultiplier * (1 - currentTime / duration) * deltaTime;
        MoveTo(smoothTime, Motion.Yaw(turn) * tottle.Transform.Rotation);
        base.HandleUpdate(deltaTime);
    }
}

/// <summary>Sinks on the last balloon, and turns to the child when it is down.</summary>
public class FallingWithBalloonState : FallingState
{
    public FallingWithBalloonState(Quaternion targetRotation, float fallGravity) : base(targetRotation) => g = fallGravity;

    protected override void HandleEnter()
    {
        base.HandleEnter();
        animator.IsIdle = true;
    }

    protected override void HandleGroundHit() => returnState = new TurnToObjectState(Camera.Main);
}
