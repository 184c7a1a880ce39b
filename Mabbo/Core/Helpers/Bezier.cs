namespace Mabbo;

/// <summary>A point of a curve, with the two points that pull at it on its way in and out.</summary>
public sealed class BezierPoint
{
    public Vector3 Position, LeftTangent, RightTangent;

    public BezierPoint() { }

    public BezierPoint(Vector3 position, Vector3 leftTangent, Vector3 rightTangent) =>
        (Position, LeftTangent, RightTangent) = (position, leftTangent, rightTangent);
}

/// <summary>A point of a curve that passes it in the direction in which it looks.</summary>
public sealed class BezierPointSimplified
{
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;

    public BezierPointSimplified() { }

    public BezierPointSimplified(Vector3 position, Quaternion rotation) => (Position, Rotation) = (position, rotation);
}

public static class Bezier
{
    /// <summary>
    /// Draws the curve through the points, each piece in as many strokes as its quality says. The array is used again as long as its length
    /// fits.
    /// </summary>
    public static void GenerateLinePoints(IReadOnlyList<BezierPoint> points, int quality, ref Vector3[] verts)
    {
        int count = quality * (points.Count - 1) + 1;
        if (verts?.Length != count) verts = new Vector3[count];
        for (int i = 0; i < points.Count - 1; i++)
        {
            BezierPoint from = points[i], to = points[i + 1];
            for (int j = 0; j < quality; j++)
                verts[quality * i + j] = GetPoint(from.Position, from.RightTangent, to.LeftTangent, to.Position, j / (float)quality);
        }
        verts[^1] = points[^1].Position;
    }

    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public static Vector3 GetFirstDerivative(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float u = 1 - t;
        return 3 * u * u * (p1 - p0) + 6 * u * t * (p2 - p1) + 3 * t * t * (p3 - p2);
    }
}
