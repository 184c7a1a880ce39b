namespace Mabbo.Tottle.States;

/// <summary>Hops about to face something. What is nearly before it already needs no turn.</summary>
public class TurnToObjectState(Transform targetObject, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractPlayThroughState(new IdleState(), doOnComplete, doAlways)
{
    private const float pauseDuration = .25f;
    private const float turnDuration = .3f;
    private const float leastAngle = 30;

    /// <summary>Nobody turns for less.</summary>
    protected virtual float LeastAngle => leastAngle;

    /// <summary>Turns for the smallest angle, too.</summary>
    public bool EndsExactly { get; init; }

    protected Quaternion startRotation, targetRotation;

    protected override void HandleEnter()
    {
        duration = DurationOf("Hopping");
        if (!TryStartTurn()) return;
        tottle.CanLookAround = false;
        animator.IsIdle = false;
        animator.Hop();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (currentTime > pauseDuration) Turn((currentTime - pauseDuration) / turnDuration);
        base.HandleUpdate(deltaTime);
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();

    /// <summary>Between hanging arms a large thing would be in the body.</summary>
    protected override void HandleItemDraggedOn(Finger? touchData, float eventValue) => LiftArms(eventValue);

    /// <summary>False, and it is done, if it faces the target well enough.</summary>
    protected bool TryStartTurn()
    {
        var body = tottle.Transform;
        if (AngleTo(targetObject, body) < (EndsExactly ? .1f : LeastAngle))
        {
            Complete();
            return false;
        }
        (startRotation, targetRotation) = (body.Rotation, Motion.LookRotation(WayTo(targetObject, body)));
        return true;
    }

    /// <summary>Nearly before it: nobody hops for that.</summary>
    public static bool IsFacing(Transform target, Transform body) => AngleTo(target, body) < leastAngle;

    private static float AngleTo(Transform target, Transform body) => Motion.Angle(body.Forward with { Y = 0 }, WayTo(target, body));

    /// <summary>While the child is in another scene, everybody turns to where it will look from when it is back.</summary>
    public static Vector3 WayTo(Transform target, Transform body)
    {
        var place = target == Camera.Main.Transform ? Camera.Main.ViewOf(body.Scene).Position : target.Position;
        return (place - body.Position) with { Y = 0 };
    }

    protected void Turn(float progress) =>
        tottle.Transform.Rotation = Quaternion.Slerp(startRotation, targetRotation, Math.Clamp(progress, 0, 1));
}

/// <summary>Turns without a hop, so that nothing is spilled.</summary>
public class TurnToObjectWhileHoldingState(Transform targetObject, Action? doOnComplete = null, Action? doAlways = null)
    : TurnToObjectState(targetObject, doOnComplete, doAlways)
{
    protected override void HandleEnter()
    {
        tottle.CanLookAround = false;
        if (TryStartTurn()) duration = .25f;
    }

    protected override void HandleUpdate(float deltaTime)
    {
        currentTime += deltaTime;
        Turn(currentTime / duration);
        if (currentTime >= duration) Complete();
    }
}

public class TurnToObjectWhileHoldingHopState(Transform targetObject, Action? doOnComplete = null) : TurnToObjectWhileHoldingState(targetObject, doOnComplete)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        if (!didComplete) animator.Hop();
    }
}
