/*
 * Leads its object to Destination along a list of points. Setting Destination fills the list
 * through FindWay, and Update walks towards the first point and drops it once reached. Where there
 * is a MabboTottle, a Footpath bends the steps around others; without one they go straight from
 * point to point.
 */
using Mabbo.Tottle.AI;

namespace Mabbo.AI;

/// <summary>Walks to its destination over the scene's <see cref="WalkableGround"/>; where there is none, straight on.</summary>
public sealed class GroundWalker : Component
{
    private const float turnSpeed = 8;
    private const float brakingDistance = 1;
    /// <summary>A goal that moves less than this needs no new way.</summary>
    private const float samePlace = .25f;
    /// <summary>Seconds before it looks again for a way to what it cannot reach.</summary>
    private const float patience = 1;

    public float speed = 2;
    /// <summary>Slows down before it arrives.</summary>
    public bool autoBraking = true;

    private List<Vector3> way = [];
    private Vector3 destination;
    private float nextLook;
    private Footpath? path;

    public bool IsStopped { get; set; }
    public Vector3 Velocity { get; private set; }

    public Vector3 Destination
    {
        get => destination;
        set
        {
            // The comparison is with the last accepted goal, so small moves add up until they
            // count. With an empty way the same goal is searched for again only after nextLook.
            if (Vector3.Distance(destination, value) < samePlace && (way.Count > 0 || Time.Now < nextLook)) return;
            (destination, nextLook) = (value, Time.Now + patience);
            way = FindWay();
        }
    }

    private List<Vector3> FindWay()
    {
        if (path == null && Get<MabboTottle>() is { } figure) path = new(figure);
        return Scene.Find<WalkableGround>()?.FindWay(Transform.Position, destination, path?.Resting ?? []) ?? [destination];
    }

    public void Stop()
    {
        IsStopped = true;
        Velocity = Vector3.Zero;
        way.Clear();
        // The same destination may now be searched for at once. Setting it does not clear
        // IsStopped, which the caller has to do.
        nextLook = 0;
    }

    protected override void Update()
    {
        if (IsStopped || way.Count == 0) return;
        if (path?.NeedsNewWay(Transform.Position, way[0], isGoal: way.Count == 1) == true) way = FindWay();
        var goal = way[0];
        var next = path?.PassOthers(Transform.Position, goal, way[^1]) ?? goal;
        float left = Vector3.Distance(Transform.Position, goal), pace = speed;
        // Half a unit before the last point a speed of 2 becomes 1. The floor of a fifth keeps it
        // from creeping ever slower without arriving.
        if (autoBraking && way.Count == 1) pace *= Math.Clamp(left / brakingDistance, .2f, 1);
        Velocity = (next - Transform.Position).Normalised() * pace;
        next = Motion.MoveTowards(Transform.Position, next, pace * Time.StepSeconds);
        Transform.Position = path?.SlideAlongOthers(Transform.Position, next, way[^1]) ?? next;
        Transform.FaceAlong(Velocity, turnSpeed);
        // The comparison is exact: a point stays in the list until a step ends right on it.
        if (Transform.Position == goal) way.RemoveAt(0);
    }
}
