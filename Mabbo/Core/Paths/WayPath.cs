namespace Mabbo.Paths;

/// <summary>How the two handles of a joint depend on each other.</summary>
public enum PathControlPointMode { Free = 0, Aligned = 1, Mirrored = 2 }

/// <summary>
/// A curve through the scene: joints, with a handle before and after each. Places on it are told by a number from 0 to 1, of which every
/// piece between two joints has an equal share.
/// </summary>
public class WayPath : Component
{
    /// <summary>One for each joint.</summary>
    public PathControlPointMode[] modes = [PathControlPointMode.Free, PathControlPointMode.Free];
    /// <summary>Joint, handle, handle, joint …, relative to this thing.</summary>
    public Vector3[] points = [new(1, 0, 0), new(3, 0, 0), new(5, 0, 0), new(7, 0, 0)];
    public bool isLoop;

    private int Last => points.Length - 1;

    /// <summary>A closed path ends where it begins.</summary>
    public bool IsLoop
    {
        get => isLoop;
        set
        {
            isLoop = value;
            if (!value) return;
            modes[^1] = modes[0];
            SetControlPoint(0, points[0]);
        }
    }

    public int SegmentCount => (points.Length - 1) / 3;
    public int ControlPointCount => points.Length;

    /// <summary>A smooth path through these places, relative to this thing.</summary>
    public void LeadThrough(params Vector3[] places)
    {
        points = new Vector3[places.Length * 3 - 2];
        modes = new PathControlPointMode[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            var along = (places[Math.Min(i + 1, places.Length - 1)] - places[Math.Max(i - 1, 0)]) / 6;
            points[i * 3] = places[i];
            if (i > 0) points[i * 3 - 1] = places[i] - along;
            if (i < places.Length - 1) points[i * 3 + 1] = places[i] + along;
        }
    }

    public Vector3 GetControlPoint(int index) => points[index];
    // Waits for its first user.
    public PathControlPointMode GetControlPointMode(int index) => modes[(index + 1) / 3];

    /// <summary>A joint takes its handles along.</summary>
    public void SetControlPoint(int index, Vector3 point)
    {
        if (index % 3 == 0)
        {
            var way = point - points[index];
            bool isEnd = isLoop && (index == 0 || index == Last);
            foreach (int handle in isEnd ? new[] { 1, Last - 1 } : [index - 1, index + 1])
                if (handle > 0 && handle < Last) points[handle] += way;
            if (isEnd) points[0] = points[Last] = point;
        }
        points[index] = point;
        EnforceMode(index);
    }

    public void SetControlPointMode(int index, PathControlPointMode mode)
    {
        int joint = (index + 1) / 3;
        modes[joint] = mode;
        if (isLoop && joint == 0) modes[^1] = mode;
        if (isLoop && joint == modes.Length - 1) modes[0] = mode;
        EnforceMode(index);
    }

    public Vector3 GetPoint(float t)
    {
        var (i, part) = Find(t);
        return Transform.ToWorld(Bezier.GetPoint(points[i], points[i + 1], points[i + 2], points[i + 3], part));
    }

    public Vector3 GetVelocity(float t)
    {
        var (i, part) = Find(t);
        return Transform.ToWorld(Bezier.GetFirstDerivative(points[i], points[i + 1], points[i + 2], points[i + 3], part)) - Transform.Position;
    }

    /// <summary>Of length 1, or zero where the path stands still.</summary>
    public Vector3 GetDirection(float t) => GetVelocity(t).Normalised();

    /// <param name="accuracy">Into how many straight pieces it is cut to be measured.</param>
    public float GetLength(int accuracy)
    {
        float length = 0;
        for (int i = 0; i < accuracy; i++) length += Vector3.Distance(GetPoint(i / (float)accuracy), GetPoint((i + 1) / (float)accuracy));
        return length;
    }

    /// <summary>Tries the path in steps of this size; its very end is not tried.</summary>
    public Vector3 GetClosestPoint(Vector3 target, float resolution)
    {
        Vector3 closest = Vector3.Zero;
        float best = float.PositiveInfinity;
        for (int i = 0; i < (int)(1 / resolution); i++)
        {
            var point = GetPoint(i * resolution);
            float distance = Vector3.DistanceSquared(point, target);
            if (distance < best) (closest, best) = (point, distance);
        }
        return closest;
    }

    // Waits for its first user.
    public void AddSegment()
    {
        var end = points[^1];
        points = [.. points, end.Add(x: 1), end.Add(x: 2), end.Add(x: 3)];
        modes = [.. modes, modes[^1]];
        JoinEnd();
    }

    // Waits for its first user.
    public void RemoveSegment()
    {
        if (points.Length < 5) return;
        points = points[..^3];
        modes = modes[..^1];
        modes[^1] = modes[^2];
        JoinEnd();
    }

    private void JoinEnd()
    {
        EnforceMode(points.Length - 4);
        if (!isLoop) return;
        points[^1] = points[0];
        modes[^1] = modes[0];
        EnforceMode(0);
    }

    private (int First, float Part) Find(float t)
    {
        if (t >= 1) return (points.Length - 4, 1);
        float way = MathF.Max(0, t) * SegmentCount;
        int segment = (int)way;
        return (segment * 3, way - segment);
    }

    /// <summary>The handle that was moved stays; the one on the other side of the joint follows it.</summary>
    private void EnforceMode(int index)
    {
        int joint = (index + 1) / 3;
        var mode = modes[joint];
        if (mode == PathControlPointMode.Free || !isLoop && (joint == 0 || joint == modes.Length - 1)) return;

        int middle = joint * 3;
        int before = middle > 0 ? middle - 1 : Last - 1, after = middle < Last ? middle + 1 : 1;
        var (stays, follows) = index <= middle ? (before, after) : (after, before);
        var tangent = points[middle] - points[stays];
        if (mode == PathControlPointMode.Aligned)
            tangent = tangent.Normalised() * Vector3.Distance(points[middle], points[follows]);
        points[follows] = points[middle] + tangent;
    }
}
