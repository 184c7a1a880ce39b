namespace Mabbo.Tottle.States;

/// <summary>Walks from point to point of its agent's path; in a ring without end.</summary>
public class FollowPathState : AbstractSteeredState
{
    public FollowPathState(AiAgent agent, float stoppingDistance, bool doLoopPath, bool doRun, Action? doOnComplete = null, Action? doAlways = null)
        : base(agent, AiAgent.SteeringBehavior.FollowPath, doRun, doOnComplete, doAlways)
    {
        agent.stoppingDistance = stoppingDistance;
        agent.LoopPath = doLoopPath;
    }

    protected override void HandleEnter() => StartSteering();

    protected override void HandleUpdate(float deltaTime)
    {
        // Without a path it is at its goal.
        if (agent.Path.Count > 0) Steer(deltaTime);
        if (agent.Path.Count == 0 || !agent.LoopPath && DistanceTo(agent.Path[^1]) <= agent.stoppingDistance) Arrive();
    }
}
