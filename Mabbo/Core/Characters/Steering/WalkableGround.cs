namespace Mabbo.AI;

/// <summary>Something that stands in the way. Switched off, it no longer does.</summary>
public sealed class WalkObstacle : Component
{
    /// <summary>From side to side and from front to back, around this thing. It turns with it, as a door does.</summary>
    public Vector2 size = new(1.5f);
    /// <summary>Whoever stands behind it is hidden up to here.</summary>
    public float height;

    internal bool StandsThere => this.Exists() && IsActiveAndEnabled;
    internal Footprint Footprint => new(Transform.Position.XZ(), Vector2.Normalize(Transform.Right.XZ()), size / 2);
}

/// <summary>The ground that something covers.</summary>
internal readonly record struct Footprint(Vector2 Middle, Vector2 Right, Vector2 Half)
{
    private const float hair = .001f;

    private Vector2 Forward => new(-Right.Y, Right.X);
    private float HalfDepth => MathF.Abs(Right.Y) * Half.X + MathF.Abs(Forward.Y) * Half.Y;
    private float HalfWidth => MathF.Abs(Right.X) * Half.X + MathF.Abs(Forward.X) * Half.Y;
    /// <summary>Nearer to the viewer than this there is nothing of it, and nothing farther away.</summary>
    public float Front => Middle.Y - HalfDepth;
    public float Back => Middle.Y + HalfDepth;

    /// <summary>Somebody there would be seen through it, or behind it.</summary>
    /// <param name="rim">So far within it one still stands behind it.</param>
    public bool IsBefore(Vector3 place, float girth, float rim) => Back - rim < place.Z && IsInSightLine(place, Back, girth);

    /// <summary>It is seen behind somebody there.</summary>
    public bool IsBehind(Vector3 place, float girth) => Front > place.Z && IsInSightLine(place, Front, girth);

    private bool IsInSightLine(Vector3 place, float depth, float girth) =>
        MathF.Abs(Utils.InSightLine(place, depth).X - Middle.X) < HalfWidth + girth;

    public bool Covers(Vector3 place, float margin)
    {
        var way = Vector2.Abs(Within(place));
        return way.X < Half.X + margin && way.Y < Half.Y + margin;
    }

    /// <summary>Where somebody ends who would step into it from outside: he goes along its edge.</summary>
    public Vector3 Beside(Vector3 from, Vector3 to)
    {
        Vector2 start = Within(from), end = Within(to);
        if (MathF.Abs(start.X) >= Half.X) end.X = MathF.CopySign(Half.X + hair, start.X);
        else end.Y = MathF.CopySign(Half.Y + hair, start.Y);
        var place = Middle + Right * end.X + Forward * end.Y;
        return new(place.X, to.Y, place.Y);
    }

    private Vector2 Within(Vector3 place) => new(Vector2.Dot(place.XZ() - Middle, Right), Vector2.Dot(place.XZ() - Middle, Forward));
}

/// <summary>Ground on which ways are found around everything that stands there.</summary>
public sealed class WalkableGround : Component
{
    private const float cell = .5f;
    /// <summary>How much farther one would rather go than through something.</summary>
    private const float detour = 4;
    /// <summary>Rather than go so much farther around others one walks close past them.</summary>
    private const float farthestAround = 4;

    private const float bodyRadius = .9f;
    private const float flat = .3f, waist = 2.4f, rim = .2f;
    /// <summary>Seconds between two looks at what stands there.</summary>
    private const float blink = .25f;

    public float width = 20;
    public float depth = 10;
    /// <summary>How far walkers keep from obstacles.</summary>
    public float margin = .5f;

    private int Columns => Math.Max(1, (int)(width / cell));
    private int Rows => Math.Max(1, (int)(depth / cell));
    private Vector3 Corner => Transform.Position - new Vector3(width, 0, depth) / 2;

    private List<WalkObstacle> obstacles = [];
    private float nextLook;

    private List<WalkObstacle> Obstacles
    {
        get
        {
            if (Time.Now >= nextLook) (obstacles, nextLook) = (Scene.FindAll<WalkObstacle>(withInactive: true), Time.Now + blink);
            return obstacles;
        }
    }

    private List<Footprint> Furniture => Obstacles.FindAll(obstacle => obstacle.StandsThere).ConvertAll(obstacle => obstacle.Footprint);

    /// <summary>Nothing stands there, and it is not behind the back wall.</summary>
    public bool IsFree(Vector3 place) => place.Z < Transform.Position.Z + depth / 2 - margin && !IsCovered(place, margin);

    /// <summary>It would stand in the middle of something.</summary>
    public bool IsInFurniture(Vector3 place) => IsCovered(place, margin: 0);

    /// <summary>What somebody pushes would be in nothing else there.</summary>
    public bool HasRoomForLoad(Vector3 middle, float girth, Transform pusher) =>
        !Obstacles.Exists(thing => thing.StandsThere && !thing.Transform.IsBelow(pusher) && thing.Footprint.Covers(middle, girth));

    /// <summary>How far towards the viewer one would be before all in which one stands there as in a bed or a barrow, neither on it nor inside it.</summary>
    public float DepthOf(Vector3 place)
    {
        float depth = 0;
        foreach (var thing in Obstacles)
            if (thing is { StandsThere: true, height: > flat and < waist, Footprint: var print } && print.Covers(place, margin: 0))
                depth = MathF.Max(depth, place.Z - print.Front);
        return depth;
    }

    /// <summary>Where all ends that stands before somebody who is so wide.</summary>
    /// <param name="height">Only what is as high as this.</param>
    public float BackBefore(Vector3 place, float girth, float height)
    {
        float back = float.MinValue;
        foreach (var thing in Obstacles)
            if (thing is { StandsThere: true, Footprint: var print } && thing.height >= height && print.IsBefore(place, girth, thing.height > flat ? 0 : rim))
                back = MathF.Max(back, print.Back);
        return back;
    }

    /// <summary>Where all begins that stands behind somebody who is so wide.</summary>
    public float FrontBehind(Vector3 place, float girth)
    {
        float front = float.MaxValue;
        foreach (var thing in Obstacles)
            if (thing is { StandsThere: true, height: > flat, Footprint: var print } && print.IsBehind(place, girth)) front = MathF.Min(front, print.Front);
        return front;
    }

    private bool IsCovered(Vector3 place, float margin)
    {
        foreach (var thing in Obstacles)
            if (thing.StandsThere && thing.Footprint.Covers(place, margin)) return true;
        return false;
    }

    /// <summary>Something stands between an eye and what it looks at.</summary>
    public bool IsHidden(Vector3 seen, Vector3 eye)
    {
        var step = (eye - seen).Normalised() * cell;
        foreach (var thing in Obstacles)
        {
            if (!thing.StandsThere || thing.height <= seen.Y) continue;
            for (var place = seen + step; place.Y < thing.height && place.Z > eye.Z; place += step)
                if (thing.Footprint.Covers(place, margin: 0)) return true;
        }
        return false;
    }

    public bool IsFurnitureBetween(Vector3 from, Vector3 to) => !IsClear(from, to, place => !IsInFurniture(place));

    /// <summary>The end of a step: nobody walks into anything but what he wants to get to, or out of which he comes.</summary>
    public Vector3 SlideAlongFurniture(Vector3 here, Vector3 next, Vector3? goal)
    {
        foreach (var thing in Furniture)
            if (thing.Covers(next, margin: 0) && !thing.Covers(here, margin: 0) && !(goal is { } place && thing.Covers(place, margin: 0)))
                next = thing.Beside(here, next);
        return next;
    }

    /// <summary>
    /// The corners of the way, the goal last. What cannot be reached is approached as near as possible; what lies in a sofa or on a shelf is
    /// reached from its nearer edge.
    /// </summary>
    /// <param name="bodies">Where others sit or stand; whoever is met at the start or the goal is in nobody's way.</param>
    /// <param name="yard">What the way does not leave.</param>
    public List<Vector3> FindWay(Vector3 from, Vector3 to, IEnumerable<Vector3> bodies, AgentBounds? yard = null)
    {
        var furniture = Furniture;
        var others = bodies.Where(body => !IsAt(body, from) && !IsAt(body, to)).ToList();
        bool IsFree(Vector3 place) => yard?.Contains(place) != false && !furniture.Exists(thing => thing.Covers(place, margin))
            && !others.Exists(body => IsAt(body, place));
        if (IsClear(from, to, IsFree)) return [to];
        var edge = IsFree(to) ? to : EdgeNear(to);
        // Whoever is past the edge need not go back to it.
        if (MathF.Max(Vector3.Distance(from, edge), Vector3.Distance(from, to)) < Vector3.Distance(edge, to)) return [to];
        var way = IsClear(from, edge, IsFree) ? [edge] : FindWay(from, edge, IsFree);
        // Rather past somebody's knees than through the furniture or far around everybody.
        if (others.Count > 0 && FindWay(from, to, [], yard) is var past && (way[^1] != edge || Length(way) > Length(past) + farthestAround))
            return past;
        return edge == to ? way : [.. way, to];

        float Length(List<Vector3> corners) => corners.Zip(corners.Prepend(from), Vector3.Distance).Sum();
    }

    private static bool IsAt(Vector3 body, Vector3 place) => Vector2.Distance(body.XZ(), place.XZ()) < bodyRadius;

    /// <summary>The nearest free place before or behind something that stands there.</summary>
    private Vector3 EdgeNear(Vector3 place)
    {
        for (float way = cell / 2; way < depth; way += cell / 2)
            foreach (float side in new[] { -way, way })
                if (place with { Z = place.Z + side } is var edge && IsFree(edge)) return edge;
        return place;
    }

    private List<Vector3> FindWay(Vector3 from, Vector3 to, Func<Vector3, bool> isFree)
    {
        // From the start outwards, always from the cell that promises the shortest way.
        int start = CellAt(from), goal = CellAt(to), nearest = start;
        var cameFrom = new Dictionary<int, int> { [start] = start };
        var walked = new Dictionary<int, float> { [start] = 0 };
        var open = new PriorityQueue<int, float>([(start, 0f)]);
        while (open.TryDequeue(out int now, out _))
        {
            if (Left(now) < Left(nearest)) nearest = now;
            if (now == goal) break;
            // Whoever was put down inside of something may walk out of it.
            bool isInside = !isFree(Middle(now));
            foreach (int next in Neighbours(now))
            {
                // He stands at the edge of a cell, perhaps, whose middle lies within something.
                if (!isInside && next != goal && !isFree(Middle(next))) continue;
                float distance = walked[now] + Vector3.Distance(Middle(now), Middle(next)) * (isInside ? detour : 1);
                if (walked.TryGetValue(next, out float known) && known <= distance) continue;
                (walked[next], cameFrom[next]) = (distance, now);
                open.Enqueue(next, distance + Left(next));
            }
        }

        var way = new List<Vector3> { nearest == goal && isFree(to) ? to : Middle(nearest) };
        for (int at = nearest; at != start; at = cameFrom[at]) way.Add(Middle(at));
        way.Reverse();
        // However high the walker stands.
        return Straighten(from, way.ConvertAll(corner => corner with { Y = to.Y }), isFree);

        float Left(int index) => Vector3.Distance(Middle(index), Middle(goal));
    }

    /// <summary>Leaves out every corner that can be cut.</summary>
    private static List<Vector3> Straighten(Vector3 from, List<Vector3> way, Func<Vector3, bool> isFree)
    {
        var corners = new List<Vector3>();
        for (int i = 0; i < way.Count; i++)
        {
            if (i < way.Count - 1 && IsClear(from, way[i + 1], isFree)) continue;
            corners.Add(from = way[i]);
        }
        return corners;
    }

    private static bool IsClear(Vector3 from, Vector3 to, Func<Vector3, bool> isFree)
    {
        int steps = (int)(Vector3.Distance(from, to) / (cell / 2)) + 1;
        for (int i = 1; i <= steps; i++)
            if (!isFree(Vector3.Lerp(from, to, i / (float)steps))) return false;
        return true;
    }

    private IEnumerable<int> Neighbours(int index)
    {
        int column = index % Columns, row = index / Columns;
        for (int z = Math.Max(0, row - 1); z <= Math.Min(Rows - 1, row + 1); z++)
            for (int x = Math.Max(0, column - 1); x <= Math.Min(Columns - 1, column + 1); x++)
                if (x != column || z != row) yield return x + z * Columns;
    }

    private int CellAt(Vector3 place)
    {
        var way = (place - Corner) / cell;
        return Math.Clamp((int)way.X, 0, Columns - 1) + Math.Clamp((int)way.Z, 0, Rows - 1) * Columns;
    }

    private Vector3 Middle(int index) => Corner + new Vector3(index % Columns + .5f, 0, index / Columns + .5f) * cell;
}
