using Mabbo.AI;

namespace Mabbo.Tottle.AI;

/// <summary>Steers by pushes: towards or away from something, around what stands in the way, back from the edge.</summary>
public class SteeredAiAgent : AiAgent
{
    /// <summary>How much nearer and farther than its first place it strolls without bounds.</summary>
    private const float strollDepth = 2.5f;
    private const float far = 1000;
    /// <summary>How far ahead a stroller sees others.</summary>
    private const float sight = 3;
    /// <summary>So many studs ahead it looks whether a trolley gets through.</summary>
    private const int farthestLook = 4;
    private static readonly float[] turns = [0, 45, -45, 90, -90], allTurns = [.. turns, 135, -135, 180];

    /// <summary>Where it may walk. Without bounds it goes wherever it is sent, but strolls in the picture.</summary>
    public AgentBounds? Bounds;
    public AgentBounds.EdgeBehavior EdgeBehavior;
    public float Mass = 5;
    public float TurnSpeed = 5;
    public List<AgentObstacle> obstacles = [];
    public float MaxSteeringForce = 5;
    /// <summary>How far ahead it sees what stands in the way.</summary>
    public float AvoidDistance = 4;
    public float AvoidBuffer = 1.5f;
    public float ArrivalThreshold = 2;
    public float WanderDistance = 5;
    public float WanderRadius = .5f;
    public float WanderRange = 5;

    private Vector3 steeringForce, home;
    private float wanderAngle;
    private Footpath? path;

    public bool IgnoreBounds { get; set; }
    public bool IgnoreObstacles { get; set; }

    protected override void Start() => Position = home = Transform.Position;

    public bool HasObstacle(AgentObstacle obstacle) => obstacles.Contains(obstacle);

    public void AddObstacle(AgentObstacle obstacle)
    {
        if (!HasObstacle(obstacle)) obstacles.Add(obstacle);
    }

    public void RemoveObstacle(AgentObstacle obstacle) => obstacles.Remove(obstacle);

    // Waits for its first user.
    public void AddObstacles(IEnumerable<AgentObstacle> more)
    {
        foreach (var obstacle in more) AddObstacle(obstacle);
    }

    // Waits for its first user.
    public void RemoveObstacles(IEnumerable<AgentObstacle> fewer)
    {
        foreach (var obstacle in fewer) RemoveObstacle(obstacle);
    }

    public override void UpdateBehavior()
    {
        base.UpdateBehavior();
        if (!IgnoreObstacles) Avoid();

        SteeringUtils.TruncateVector(ref steeringForce, MaxSteeringForce);
        velocity += steeringForce / Mass;
        steeringForce = Vector3.Zero;
        SteeringUtils.TruncateVector(ref velocity, MaxSpeed);
        if (Behavior == SteeringBehavior.Wander && Get<TottleManners>() is { IsPushingSomething: true } pusher) velocity = WayWithLoad(pusher);
        var before = position;
        position += velocity * Time.StepSeconds;
        var goal = Behavior is SteeringBehavior.Seek or SteeringBehavior.Arrive ? SeekTarget?.Position : null;
        if (!IgnoreBounds && (goal is not { } place || BoundsBetween(before, place) != null)) KeepInBounds(before);
        // Rather a step beyond the edge than into somebody.
        position = OwnPath?.SlideAlongOthers(before, position, goal) ?? position;

        Transform.Position = position;
        Transform.FaceAlong(velocity, TurnSpeed);
    }

    /// <summary>What it does not leave on its way. Whoever is sent beyond its bounds gets there, and back around whatever lies there.</summary>
    internal AgentBounds? BoundsBetween(Vector3 here, Vector3 place) =>
        !IgnoreBounds && Bounds.Exists() && Bounds.Contains(here) && Bounds.Contains(place) ? Bounds : null;

    private void KeepInBounds(Vector3 before)
    {
        if (Bounds.Exists()) Bounds.Keep(EdgeBehavior, before, ref position, ref velocity);
        else if (Behavior == SteeringBehavior.Wander)
        {
            float left = Utils.InsidePicture(Transform, position with { X = -far }).X, right = Utils.InsidePicture(Transform, position with { X = far }).X;
            AgentBounds.KeepWithin(EdgeBehavior, left, right, before.X, ref position.X, ref velocity.X);
            AgentBounds.KeepWithin(EdgeBehavior, home.Z - strollDepth, home.Z + strollDepth, before.Z, ref position.Z, ref velocity.Z);
        }
    }

    protected override void Seek(Vector3 seekPosition) => SteerTowards(PathTo(seekPosition), MaxSpeed);

    /// <summary>Slows down before its goal.</summary>
    protected override void Arrive(Vector3 arrivePosition)
    {
        float distance = Vector3.Distance(position, Flat(arrivePosition));
        SteerTowards(PathTo(arrivePosition), distance > ArrivalThreshold ? MaxSpeed : MaxSpeed * distance / ArrivalThreshold);
    }

    private Footpath? OwnPath => path ??= Get<MabboTottle>() is { } figure ? new(figure) : null;

    private Vector3 PathTo(Vector3 place) => OwnPath?.NextTowards(place) ?? place;

    protected override void Flee(Vector3 fleePosition)
    {
        var away = position - Flat(fleePosition);
        if (away.Length() > FleeDistance) Wander();
        else steeringForce += WayOut(away.Normalised()) * MaxSpeed - velocity;
    }

    /// <summary>Before a flower bed, a wall or the end of the stage it turns aside.</summary>
    private Vector3 WayOut(Vector3 away)
    {
        foreach (float yaw in turns)
            if (Vector3.Transform(away, Motion.Yaw(yaw)) is var way && IsOpen(position + way)) return way;
        return away;
    }

    private bool IsOpen(Vector3 place) =>
        (Bounds.Exists() ? Bounds.Contains(place) : MathF.Abs(place.Z - home.Z) < strollDepth) && Get<MabboTottle>()?.CanStandAt(place) != false;

    protected override void Wander()
    {
        var ahead = position + velocity.Normalised() * sight;
        if (OwnPath?.PassOthers(position, ahead, ahead) is { } aside && aside != ahead)
        {
            SteerTowards(aside, MaxSpeed);
            return;
        }
        steeringForce += (OwnPath?.AwayFromOthers(position) ?? default) * MaxSteeringForce;
        steeringForce += velocity.Normalised() * WanderDistance;
        steeringForce += new Vector3(MathF.Cos(wanderAngle), 0, MathF.Sin(wanderAngle)) * WanderRadius;
        wanderAngle += Dice.Range(-WanderRange / 2, WanderRange / 2);
    }

    /// <summary>Before it would push a trolley into somebody or something it turns to where the way is free longest.</summary>
    private Vector3 WayWithLoad(TottleManners pusher)
    {
        return FreeWay(velocity) > 0 ? velocity : allTurns.Select(yaw => Vector3.Transform(velocity, Motion.Yaw(yaw))).MaxBy(FreeWay);

        int FreeWay(Vector3 way)
        {
            int studs = 0;
            while (studs < farthestLook && IsFree(position + way.Normalised() * (studs + 1), way.Normalised())) studs++;
            return studs;
        }

        bool IsFree(Vector3 place, Vector3 way) =>
            (!Bounds.Exists() || !Bounds.Contains(position) || Bounds.Contains(place)) && pusher.HasRoomForLoad(place, way);
    }

    protected override void Flock(IReadOnlyList<AiAgent> flockingAgents)
    {
        if (MiddleOfFlock(flockingAgents, out var meanVelocity) is not { } middle)
        {
            Wander();
            return;
        }
        Seek(middle);
        steeringForce += meanVelocity - velocity;
    }

    private void SteerTowards(Vector3 goal, float speed) => steeringForce += (Flat(goal) - position).Normalised() * speed - velocity;

    /// <summary>Turns aside before the nearest obstacle on its way, the more the nearer it is.</summary>
    private void Avoid()
    {
        var heading = velocity.Normalised();
        var place = Flat(position);
        AgentObstacle? nearest = null;
        Vector3 towards = default;
        float ahead = 0;
        foreach (var obstacle in obstacles)
        {
            if (!obstacle.Exists() || !obstacle.Transform.IsActive) continue;
            var difference = Flat(obstacle.Transform.Position) - place;
            float way = Vector3.Dot(difference, heading);
            if (way < 0 || way >= AvoidDistance || heading == Vector3.Zero) continue;
            if (Vector3.Distance(heading * way, difference) >= obstacle.Radius + AvoidBuffer) continue;
            if (nearest != null && difference.LengthSquared() >= towards.LengthSquared()) continue;
            (nearest, towards, ahead) = (obstacle, difference, way);
        }
        if (nearest == null) return;
        float urgency = 1 - ahead * ahead / (AvoidDistance * AvoidDistance);
        steeringForce += heading.Perp() * towards.Sign(velocity) * MaxSpeed * urgency;
    }
}
