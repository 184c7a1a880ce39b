/*
 * Steers an agent by the chosen Behavior: each call of UpdateBehavior picks one case and hands a
 * place or a group to a method that subclasses fill in. FollowPath and MiddleOfFlock reduce a list
 * of points or a flock to one place for them. These methods share velocity and position, and a
 * place assigned through Position is put at the height GroundY.
 */
namespace Mabbo.Tottle.AI;

/// <summary>Finds the way for a figure that walks by itself. The states of the figure tell it what for.</summary>
public abstract class AiAgent : Component
{
    public enum SteeringBehavior { None = 0, Seek = 1, Arrive = 2, Flee = 3, Wander = 4, Flock = 5, FollowPath = 6 }

    public float MaxSpeed = 5;
    public float stoppingDistance = 1;
    public SteeringBehavior Behavior = SteeringBehavior.Wander;
    public Transform? SeekTarget;
    /// <summary>Farther from the danger than this it strolls.</summary>
    public float FleeDistance = 6;
    public Transform? FleeTarget;
    public float InSightDistance = 6;
    public float TooCloseDistance = 2;
    public List<Transform> Path = [];
    public float PathThreshold = 1;
    public bool LoopPath = true;

    protected readonly List<AiAgent> flockingGroup = [];
    protected int pathIndex;
    protected Vector3 velocity, position;
    /// <summary>
    /// Null means that nothing was set, so GroundY asks the figure, and gives 0 where there is
    /// none.
    /// </summary>
    private float? groundY;
    private MabboTottle? figure;

    /// <summary>The height of the ground that it walks on: that of its figure, unless a scene sets another.</summary>
    public float GroundY { get => groundY ?? (figure ??= Get<MabboTottle>())?.GroundLevel ?? 0; set => groundY = value; }

    public Vector3 Position { get => position; set => position = Flat(value); }
    public Vector3 Velocity => velocity;

    public void ResetVelocityAndPosition(Vector3 vel, Vector3 pos) => (velocity, Position) = (vel, pos);

    public void AddFlockingTarget(AiAgent agent)
    {
        // A second entry would count twice in the middle and the mean velocity of the flock.
        if (!flockingGroup.Contains(agent)) flockingGroup.Add(agent);
    }

    public void RemoveFlockingTarget(AiAgent agent) => flockingGroup.Remove(agent);

    // Waits for its first user.
    public void AddFlockingTargets(IEnumerable<AiAgent> agents)
    {
        foreach (var agent in agents) AddFlockingTarget(agent);
    }

    // Waits for its first user.
    public void RemoveFlockingTargets(IEnumerable<AiAgent> agents)
    {
        foreach (var agent in agents) RemoveFlockingTarget(agent);
    }

    /// <summary>Near enough, and not behind it.</summary>
    public bool IsInSight(AiAgent agent)
    {
        var way = agent.Position - position;
        // A product of 0 or more accepts whatever lies up to 90 degrees to either side of the
        // direction of movement.
        return way.Length() <= InSightDistance && Vector3.Dot(way, velocity.Normalised()) >= 0;
    }

    public bool IsTooClose(AiAgent agent) => Vector3.Distance(agent.Position, position) < TooCloseDistance;

    public virtual void Setup() { }
    public virtual void Teardown() { }

    /// <summary>One step on its way.</summary>
    public virtual void UpdateBehavior()
    {
        // A case whose target is missing or whose path is empty fails its guard and ends in the
        // default, which sets the velocity to zero.
        switch (Behavior)
        {
            case SteeringBehavior.Seek when SeekTarget.Exists(): Seek(SeekTarget.Position); break;
            case SteeringBehavior.Arrive when SeekTarget.Exists(): Arrive(SeekTarget.Position); break;
            case SteeringBehavior.Flee when FleeTarget.Exists(): Flee(FleeTarget.Position); break;
            case SteeringBehavior.Wander: Wander(); break;
            case SteeringBehavior.Flock: Flock(flockingGroup); break;
            case SteeringBehavior.FollowPath when Path.Count > 0: FollowPath(Path); break;
            default: velocity = Vector3.Zero; break;
        }
    }

    protected abstract void Seek(Vector3 seekPosition);
    protected abstract void Arrive(Vector3 arrivePosition);
    protected abstract void Flee(Vector3 fleePosition);
    protected abstract void Wander();
    protected abstract void Flock(IReadOnlyList<AiAgent> flockingAgents);

    protected virtual void FollowPath(IReadOnlyList<Transform> path)
    {
        // The path may have become shorter since the last step, so the index is pulled back into
        // range. An empty path would give -1, which the guard in UpdateBehavior keeps out.
        pathIndex = Math.Min(pathIndex, path.Count - 1);
        // Read before the index moves on, so the step that reaches a point still heads for it and
        // the next step takes the following one. With three points, reaching index 2 leads back to
        // 0 if LoopPath is set; otherwise the index stays at 2 and Arrive is called.
        var wayPoint = path[pathIndex].Position;
        bool isLast = pathIndex == path.Count - 1;
        if (Vector3.Distance(position, Flat(wayPoint)) < PathThreshold)
        {
            if (!isLast) pathIndex++;
            else if (LoopPath) pathIndex = 0;
        }
        if (pathIndex < path.Count - 1 || LoopPath) Seek(wayPoint);
        else Arrive(wayPoint);
    }

    protected Vector3 Flat(Vector3 place) => place with { Y = GroundY };

    /// <summary>Seeks the middle of those it sees and keeps clear of those too near. Null when nobody is there.</summary>
    protected Vector3? MiddleOfFlock(IReadOnlyList<AiAgent> agents, out Vector3 meanVelocity)
    {
        Vector3 places = Vector3.Zero, velocities = velocity;
        int count = 0;
        foreach (var other in agents)
        {
            if (other == this || !other.Exists() || !IsInSight(other)) continue;
            places += other.Position;
            velocities += other.Velocity;
            if (IsTooClose(other)) Flee(other.Position);
            count++;
        }
        // With nobody in sight the divisor is 1 and the result is the agent's own velocity.
        meanVelocity = velocities / Math.Max(1, count);
        // Null keeps an empty flock apart from one whose middle is the origin. Two others at x 2
        // and x 4 give x 3.
        return count == 0 ? null : places / count;
    }
}
