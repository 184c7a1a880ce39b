/*
 * Turns control points into a polyline with a running length and a rotation per vertex, so that
 * equal steps of t cover equal distances along it. The constructor fills these tables; GetPoint
 * and GetRotation look up their stroke through Find. After moving a control point, call
 * CalculateVertsDistancesAndRotations, or the old curve keeps answering.
 */
namespace Mabbo;

/// <summary>A drawn curve on which places are found by how far along it they are: 0 to 1.</summary>
public sealed class BezierLine
{
    private const float tangentToSegmentRatio = .4f;

    public readonly BezierPoint[] BezierPoints;
    public Vector3[] LineVerts = [];

    /// <summary>
    /// Length of the polyline from its start to each vertex, so it never decreases; Find relies on
    /// that.
    /// </summary>
    private float[] distances = [];
    private Quaternion[] rotations = [];

    public BezierLine(BezierPoint[] points, int quality)
    {
        BezierPoints = points;
        CalculateVertsDistancesAndRotations(quality);
    }

    public BezierLine(BezierPointSimplified[] points, int quality) : this(WithTangents(points), quality) { }

    public float TotalDistance { get; private set; }

    /// <summary>Draws it anew after its points have moved.</summary>
    public void CalculateVertsDistancesAndRotations(int quality)
    {
        Bezier.GenerateLinePoints(BezierPoints, quality, ref LineVerts);
        distances = new float[LineVerts.Length];
        rotations = new Quaternion[LineVerts.Length];
        for (int i = 1; i < LineVerts.Length; i++)
        {
            var way = LineVerts[i] - LineVerts[i - 1];
            distances[i] = distances[i - 1] + way.Length();
            // Each rotation looks along the stroke that leaves its vertex.
            rotations[i - 1] = Motion.LookRotation(way);
        }
        // No stroke leaves the last vertex, so it takes over the rotation before it.
        if (rotations.Length > 1) rotations[^1] = rotations[^2];
        TotalDistance = distances[^1];
    }

    public Vector3 GetPoint(float t)
    {
        if (LineVerts.Length < 2) return Vector3.Zero;
        var (i, part) = Find(t);
        return Vector3.Lerp(LineVerts[i], LineVerts[i + 1], part);
    }

    public Quaternion GetRotation(float t)
    {
        if (LineVerts.Length < 2) return Quaternion.Identity;
        var (i, part) = Find(t);
        return Quaternion.Slerp(rotations[i], rotations[i + 1], part);
    }

    private (int Segment, float Part) Find(float t)
    {
        // With distances 0, 1, 3 and t = .5 the distance is 1.5: segment 1, part .25. The loop
        // stops at the last segment, so i + 1 stays a valid index.
        float distance = Math.Clamp(t, 0, 1) * TotalDistance;
        int i = 0;
        while (i < distances.Length - 2 && distances[i + 1] < distance) i++;
        return (i, Motion.InverseLerp(distances[i], distances[i + 1], distance));
    }

    /// <summary>The farther its neighbour, the longer a point pulls into its direction.</summary>
    private static BezierPoint[] WithTangents(BezierPointSimplified[] points)
    {
        var curve = new BezierPoint[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            var place = points[i].Position;
            var forward = Vector3.Transform(Vector3.UnitZ, points[i].Rotation);
            curve[i] = new(place, place - forward * Pull(i - 1), place + forward * Pull(i));
        }
        return curve;

        // Pull(i) measures the gap after point i: points 10 apart get tangents 4 long. Beyond
        // either end there is no neighbour, and the length is 1.
        float Pull(int i) => i < 0 || i + 1 >= points.Length ? 1 : Vector3.Distance(points[i].Position, points[i + 1].Position) * tangentToSegmentRatio;
    }
}
