namespace Mabbo.Tottle.States;

/// <summary>Goes to something, around what stands in the way. With a stopping distance of 0 it follows on and never arrives.</summary>
public class SeekState : AbstractSteeredState
{
    private readonly Transform seekTarget;
    private readonly Func<bool>? cancelCondition;

    public SeekState(Transform seekTarget, AiAgent agent, float stoppingDistance, bool doRun,
        Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null)
        : base(agent, AiAgent.SteeringBehavior.Seek, doRun, doOnComplete, doAlways)
    {
        (this.seekTarget, this.cancelCondition) = (seekTarget, cancelCondition);
        agent.stoppingDistance = stoppingDistance;
    }

    public override Transform GoesTo => seekTarget;
    protected override float StopsBefore => agent.stoppingDistance;
    private bool IsThere => agent.stoppingDistance > 0 && (DistanceTo(seekTarget) <= agent.stoppingDistance || IsBesideGoal);

    protected override void HandleEnter()
    {
        if (IsThere)
        {
            Arrive();
            return;
        }
        StartSteering();
        agent.SeekTarget = seekTarget;
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (!seekTarget.Exists() || cancelCondition?.Invoke() == true)
        {
            returnState = new IdleState();
            return;
        }
        // Whoever follows on waits where the other one rests.
        if (agent.stoppingDistance > 0) Steer(deltaTime);
        else agent.UpdateBehavior();
        if (IsThere) Arrive();
    }
}
