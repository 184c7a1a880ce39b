namespace Mabbo.AI;

/// <summary>Something that stands in the way. Switched off, it no longer does.</summary>
public sealed class WalkObstacle : Component
{
    /// <summary>Along x and z, around this thing.</summary>
    public Vector2 size = new(1.5f);

    internal bool Covers(Vector3 place, float margin)
    {
        var way = Vector2.Abs((place - Transform.Position).XZ());
        return way.X < size.X / 2 + margin && way.Y < size.Y / 2 + margin;
    }
}

/// <summary>Ground on which ways are found around everything that stands there.</summary>
public sealed class WalkableGround : Component
{
    private const float cell = .5f;
    /// <summary>How much farther one would rather go than through something.</summary>
    private const float detour = 20;

    public float width = 20;
    public float depth = 10;
    /// <summary>How far walkers keep from obstacles.</summary>
    public float margin = .5f;

    private int Columns => Math.Max(1, (int)(width / cell));
    private int Rows => Math.Max(1, (int)(depth / cell));
    private Vector3 Corner => Transform.Position - new Vector3(width, 0, depth) / 2;

    private List<WalkObstacle> Obstacles => Scene.FindAll<WalkObstacle>().FindAll(obstacle => obstacle.IsActiveAndEnabled);

    /// <summary>Nothing stands there.</summary>
    public bool IsFree(Vector3 place) => !Obstacles.Exists(obstacle => obstacle.Covers(place, margin));

    /// <summary>
    /// The corners of the way, the goal last. What cannot be reached is approached as near as possible; to a seat within something that stands
    /// there the last steps are straight.
    /// </summary>
    public List<Vector3> FindWay(Vector3 from, Vector3 to)
    {
        var obstacles = Obstacles;
        bool IsFree(Vector3 place) => !obstacles.Exists(obstacle => obstacle.Covers(place, margin));
        if (IsClear(from, to, IsFree)) return [to];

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
            bool isInside = !IsFree(Middle(now));
            foreach (int next in Neighbours(now))
            {
                if (!isInside && !IsFree(Middle(next))) continue;
                float distance = walked[now] + Vector3.Distance(Middle(now), Middle(next)) * (isInside ? detour : 1);
                if (walked.TryGetValue(next, out float known) && known <= distance) continue;
                (walked[next], cameFrom[next]) = (distance, now);
                open.Enqueue(next, distance + Left(next));
            }
        }

        var way = new List<Vector3> { nearest == goal && IsFree(to) ? to : Middle(nearest) };
        for (int at = nearest; at != start; at = cameFrom[at]) way.Add(Middle(at));
        way.Reverse();
        // However high the walker stands.
        var corners = Straighten(from, way.ConvertAll(corner => corner with { Y = to.Y }), IsFree);
        if (!IsFree(to)) corners.Add(to);
        return corners;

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
