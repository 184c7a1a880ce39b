/*
 * Walks a figure to a target that may itself move. Entering arrives at once if the figure is near
 * enough; otherwise each update asks Path for the next point, takes a step past others, turns, and
 * tests for arrival again.
 */
using Mabbo.AI;

namespace Mabbo.Tottle.States;

/// <summary>Goes to something, past others who stand in between.</summary>
public class DefaultSeekState(Transform seekTarget, float stoppingDistance, bool doRun,
    Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null)
    : AbstractWalkingState(doRun, doOnComplete, doAlways)
{
    /// <summary>A trolley or a barrow is heavy, and sweeps far around.</summary>
    private const float turnSpeed = 14, turnSpeedWithLoad = 5;

    public override Transform GoesTo => seekTarget;
    protected override float StopsBefore => stoppingDistance;
    private bool IsThere => DistanceTo(seekTarget) <= stoppingDistance || IsBesideGoal;

    protected override void HandleEnter()
    {
        if (IsThere) Arrive();
        else StartWalking();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        // Comes first because the target's position is read below. Giving up sets returnState and
        // leaves without Arrive.
        if (!seekTarget.Exists() || cancelCondition?.Invoke() == true)
        {
            returnState = tottle.IsHoldingProp ? new TurnToObjectWhileHoldingState(Camera.Main) : new TurnToObjectState(Camera.Main);
            return;
        }
        var body = tottle.Transform;
        var goal = seekTarget.Position with { Y = tottle.GroundLevel };
        var next = Path.NextTowards(goal) with { Y = tottle.GroundLevel };
        // The with binds before the minus, so both ends lie at ground level and the way is flat.
        var way = next - body.Position with { Y = tottle.GroundLevel };
        body.Position = Path.SlideAlongOthers(body.Position, Motion.MoveTowards(body.Position, next, speed * deltaTime), LastPlace);
        body.FaceAlong(way, tottle.Get<TottleManners>()?.IsPushingSomething == true ? turnSpeedWithLoad : turnSpeed);
        if (IsThere) Arrive();
    }
}
