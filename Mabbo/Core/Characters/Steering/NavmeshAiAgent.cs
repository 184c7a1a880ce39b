/*
 * Turns steering behaviours into destinations for a GroundWalker, which does the moving.
 * UpdateBehavior first lets the base class choose a goal, using the position from the call before,
 * and then copies place and velocity back from the walker. After Teardown, Setup has to run before
 * it walks again.
 */
using Mabbo.AI;

namespace Mabbo.Tottle.AI;

/// <summary>Only says where to; the walker on the same figure finds the way around everything.</summary>
public class NavmeshAiAgent : AiAgent
{
    private const float wanderReach = 5;

    public GroundWalker agent;

    private Vector3 wanderTarget;
    private float elapsedWanderFocusTime;
    private float wanderFocusTimer = .8f;

    public GroundWalker Agent => agent;

    protected override void Awake()
    {
        if (Behavior == SteeringBehavior.None) agent.Enabled = false;
    }

    public override void Setup()
    {
        agent.Enabled = true;
        agent.IsStopped = false;
    }

    public override void Teardown()
    {
        agent.Stop();
        agent.Enabled = false;
    }

    public override void UpdateBehavior()
    {
        base.UpdateBehavior();
        position = Transform.Position;
        velocity = agent.Velocity;
    }

    protected override void Seek(Vector3 seekPosition) => GoTo(seekPosition, brakes: false);
    protected override void Arrive(Vector3 arrivePosition) => GoTo(arrivePosition, brakes: true);

    protected override void Flee(Vector3 fleePosition)
    {
        // Within FleeDistance the goal is the danger mirrored through its own place: standing at x
        // 3 with the danger at x 1, it heads for x 5.
        if (Vector3.Distance(position, Flat(fleePosition)) > FleeDistance) Wander();
        else Seek(2 * position - fleePosition);
    }

    protected override void Wander()
    {
        elapsedWanderFocusTime += Time.StepSeconds;
        // It keeps its target until it is almost there or the time is up, so a target that cannot
        // be reached is given up, too.
        if (Vector3.Distance(position, wanderTarget) > .1f && elapsedWanderFocusTime < wanderFocusTimer) return;
        var aside = Dice.InCircle() * wanderReach;
        wanderTarget = Flat(position + new Vector3(aside.X, 0, aside.Y));
        GoTo(wanderTarget, brakes: true);
        elapsedWanderFocusTime = 0;
        wanderFocusTimer = Dice.Range(0, 3f);
    }

    protected override void Flock(IReadOnlyList<AiAgent> flockingAgents)
    {
        if (MiddleOfFlock(flockingAgents, out _) is { } middle) Seek(middle);
        else Wander();
    }

    private void GoTo(Vector3 place, bool brakes)
    {
        (agent.speed, agent.autoBraking) = (MaxSpeed, brakes);
        // The walker ignores a place close to its present goal, but the speed and braking set
        // before this still take effect.
        agent.Destination = Flat(place);
    }
}
