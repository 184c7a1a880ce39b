/*
 * Steers from entry on and adds up frame times until wanderDuration is reached, then arrives; a
 * duration of 0 still gets one steering step.
 */
namespace Mabbo.Tottle.States;

/// <summary>Strolls about for a while.</summary>
public class WanderState(AiAgent agent, float wanderDuration, bool doRun, Action? doOnComplete = null, Action? doAlways = null)
    : AbstractSteeredState(agent, AiAgent.SteeringBehavior.Wander, doRun, doOnComplete, doAlways)
{
    private float time;

    protected override void HandleEnter() => StartSteering();

    protected override void HandleUpdate(float deltaTime)
    {
        agent.UpdateBehavior();
        time += deltaTime;
        if (time >= wanderDuration) Arrive();
    }
}
