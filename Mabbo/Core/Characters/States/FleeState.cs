namespace Mabbo.Tottle.States;

/// <summary>Runs from something until it is far enough.</summary>
public class FleeState(Transform fleeTarget, AiAgent agent, float safeDistance, bool doRun, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractSteeredState(agent, AiAgent.SteeringBehavior.Flee, doRun, doOnComplete, doAlways)
{
    /// <summary>Where the danger would stand on the ground.</summary>
    public Vector3 Target => fleeTarget.Position with { Y = tottle.GroundLevel };

    /// <summary>Nobody can run from what he holds himself.</summary>
    private bool IsSafe => !fleeTarget.Exists() || fleeTarget.IsBelow(tottle.Transform) || Vector3.Distance(tottle.Transform.Position, Target) >= safeDistance;

    protected override void HandleEnter()
    {
        if (IsSafe)
        {
            Arrive();
            return;
        }
        StartSteering();
        agent.FleeTarget = fleeTarget;
        agent.FleeDistance = safeDistance;
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (fleeTarget.Exists()) Steer(deltaTime);
        if (IsSafe) Arrive();
    }
}
