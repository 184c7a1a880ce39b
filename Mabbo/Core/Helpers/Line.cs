/*
 * Keeps points, their rotations and their running distances in three arrays of equal length,
 * indexed alike. SetPositions fills the distances that the lookups read. GetPoint and GetRotation
 * ask TryFind which segment a distance falls on and how far along it, then work from that
 * segment's two ends. GetDistanceFromStart goes the other way, from a place to a distance.
 */
namespace Mabbo;

/// <summary>A line from point to point, on which places are found by their distance from its start.</summary>
public sealed class Line
{
    public enum RotationCalculationMode { SegmentDirection = 0, LinePointRotations = 1 }

    private readonly Vector3[] positions;
    private readonly Quaternion[] rotations;
    /// <summary>
    /// Running totals, the first staying 0: points at x 0, 3 and 7 give 0, 3 and 7.
    /// </summary>
    private readonly float[] distancesFromStart;

    public Line(Vector3[] points)
    {
        positions = new Vector3[points.Length];
        rotations = new Quaternion[points.Length];
        distancesFromStart = new float[points.Length];
        // A new Quaternion is all zeros, which is no rotation, so each point gets the identity
        // until SetRotations brings another.
        Array.Fill(rotations, Quaternion.Identity);
        SetPositions(points);
    }

    public Line(Transform[] points) : this(Array.ConvertAll(points, point => point.Position)) =>
        SetRotations(Array.ConvertAll(points, point => point.Rotation));

    public float Length { get; private set; }
    public IReadOnlyList<Vector3> Positions => positions;

    /// <summary>As many as the line has points.</summary>
    public void SetPositions(Vector3[] points)
    {
        points.CopyTo(positions, 0);
        Length = 0;
        for (int i = 1; i < positions.Length; i++)
            distancesFromStart[i] = Length += Vector3.Distance(positions[i - 1], positions[i]);
    }

    public void SetRotations(Quaternion[] turns) => turns.CopyTo(rotations, 0);

    public Vector3 GetPoint(float distanceFromStart)
    {
        if (distanceFromStart <= 0) return positions[0];
        return TryFind(distanceFromStart, out int i, out float part) ? Vector3.Lerp(positions[i], positions[i + 1], part) : positions[^1];
    }

    /// <summary>Along the line, or from the rotation of one point to that of the next: quickly near the points, slowly between them.</summary>
    public Quaternion GetRotation(float distanceFromStart, RotationCalculationMode mode = RotationCalculationMode.SegmentDirection)
    {
        // Below 0 TryFind finds nothing, which would be taken for the far end.
        bool isOn = TryFind(MathF.Max(0, distanceFromStart), out int i, out float part);
        if (mode == RotationCalculationMode.LinePointRotations)
            return isOn ? Quaternion.Slerp(rotations[i], rotations[i + 1], Tween.EaseMiddle(part, 0, 1, 1)) : rotations[^1];
        if (positions.Length < 2) return rotations[0];
        // After a failed search i is the last point, which has no next one, so the last segment
        // gives the direction.
        if (!isOn) i = positions.Length - 2;
        return Motion.LookRotation(positions[i + 1] - positions[i]);
    }

    /// <summary>How far from the start the line comes nearest to a place.</summary>
    public float GetDistanceFromStart(Vector3 pos)
    {
        float best = float.PositiveInfinity, result = 0;
        // Points are tried by themselves, since a corner or an end can be nearest where no
        // perpendicular meets a segment.
        for (int i = 0; i < positions.Length; i++) Try(positions[i], distancesFromStart[i]);
        for (int i = 0; i < positions.Length - 1; i++)
        {
            Vector3 from = positions[i], way = positions[i + 1] - from;
            float part = Vector3.Dot(way, pos - from) / way.LengthSquared();
            // A segment without length gives 0/0, which is NaN, fails both comparisons and is
            // passed over.
            if (part is > 0 and < 1) Try(from + way * part, distancesFromStart[i] + way.Length() * part);
        }
        return result;

        void Try(Vector3 place, float distanceFromStart)
        {
            float distance = Vector3.DistanceSquared(place, pos);
            if (distance < best) (best, result) = (distance, distanceFromStart);
        }
    }

    private bool TryFind(float distanceFromStart, out int segment, out float part)
    {
        for (segment = 0; segment < positions.Length - 1; segment++)
        {
            float from = distancesFromStart[segment], to = distancesFromStart[segment + 1];
            // A segment's end belongs to the next one, and a segment without length matches
            // nothing, so the division below meets no zero. With totals 0, 3 and 7, a distance of
            // 5 gives segment 1 and part .5.
            if (distanceFromStart < from || distanceFromStart >= to) continue;
            part = (distanceFromStart - from) / (to - from);
            return true;
        }
        part = 0;
        return false;
    }
}
