namespace Mabbo.Tottle.States;

/// <summary>Goes straight to something.</summary>
public class DefaultSeekState(Transform seekTarget, float stoppingDistance, bool doRun,
    Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null)
    : AbstractWalkingState(doRun, doOnComplete, doAlways)
{
    private bool IsThere => DistanceTo(seekTarget) <= stoppingDistance;

    protected override void HandleEnter()
    {
        if (IsThere) Arrive();
        else StartWalking();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (!seekTarget.Exists() || cancelCondition?.Invoke() == true)
        {
            returnState = tottle.IsHoldingProp ? new TurnToObjectWhileHoldingState(Camera.Main) : new TurnToObjectState(Camera.Main);
            return;
        }
        var body = tottle.Transform;
        var goal = seekTarget.Position with { Y = tottle.GroundLevel };
        var way = goal - body.Position with { Y = tottle.GroundLevel };
        body.Position = Motion.MoveTowards(body.Position, goal, speed * deltaTime);
        if (way.Normalised() != Vector3.Zero) body.Forward = way;
        if (IsThere) Arrive();
    }
}
