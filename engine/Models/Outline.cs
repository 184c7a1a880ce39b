namespace Diorama;

/// <summary>Flat closed shapes (counter-clockwise) for <see cref="ModelKit.Extrude"/> and open profiles for <see cref="ModelKit.Lathe"/>.</summary>
public static class Outline
{
    public static Vector2 Angle(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));

    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2[] Circle(float radius, int sides = 20) => Oval(radius, radius, sides);

    public static Vector2[] Oval(float radiusX, float radiusY, int sides = 24) => Around(sides, a => new Vector2(radiusX, radiusY) * Angle(a));

    /// <summary>A closed shape from a function of the angle.</summary>
    public static Vector2[] Around(int sides, Func<float, Vector2> point) => [.. Enumerable.Range(0, sides).Select(i => point(i * MathF.Tau / sides))];

    public static Vector2[] RoundRect(float width, float height, float radius, int arc = 3)
    {
        float w = width / 2, h = height / 2;
        return Fillet([new(-w, -h), new(w, -h), new(w, h), new(-w, h)], radius, arc, closed: true);
    }

    /// <summary>A flower, gear or cloud-like ring of bumps.</summary>
    public static Vector2[] Petals(int count, float inner, float outer, int stepsPerPetal = 6) => Around(count * stepsPerPetal, a =>
        (inner + (outer - inner) * MathF.Sqrt(MathF.Abs(MathF.Sin(a * count / 2)))) * Angle(a));

    /// <summary>A plump five-pointed star.</summary>
    public static Vector2[] Star(float radius, int points = 5) =>
        Fillet([.. Enumerable.Range(0, points * 2).Select(i => radius * (i % 2 == 0 ? 1 : .56f) * Angle((i / (float)points + .5f) * MathF.PI))], radius * .16f,
            2, closed: true);

    /// <summary>A plump heart with a blunt tip, which bears a rounded rim.</summary>
    public static Vector2[] Heart(float size) => Around(28, a =>
        size * new Vector2(MathF.Sin(-a) * MathF.Abs(MathF.Sin(a)), (13 * MathF.Cos(a) - 5 * MathF.Cos(2 * a) - 2 * MathF.Cos(3 * a) - MathF.Cos(4 * a)) / 16));

    /// <summary>A crescent that opens towards +x.</summary>
    public static Vector2[] Crescent(float radius) =>
    [
        .. Enumerable.Range(0, 17).Select(i => radius * Angle(.9f + i * (MathF.Tau - 1.8f) / 16)),
        .. Enumerable.Range(1, 14).Select(i => radius * (new Vector2(.52f, 0) + .79f * Angle(-1.69f - i * (MathF.Tau - 3.38f) / 15))),
    ];

    /// <summary>A soft irregular oval, such as a puddle or a flower bed. Another seed gives another shape.</summary>
    public static Vector2[] Blob(float radiusX, float radiusY, float wobble, int sides = 44, float seed = 0) => Around(sides, a =>
        (1 + wobble * (MathF.Sin(3 * a + 1 + seed) + .6f * MathF.Sin(5 * a + 2.2f + seed * 1.7f))) * Angle(a) * new Vector2(radiusX, radiusY));

    public static Vector2[] Moved(this Vector2[] line, float x, float y) => [.. line.Select(p => p + new Vector2(x, y))];

    /// <summary>Replaces every corner by an arc; the ends of an open line stay.</summary>
    public static Vector2[] Fillet(Vector2[] corners, float radius, int arc, bool closed)
    {
        var line = new List<Vector2>();
        for (int i = 0; i < corners.Length; i++)
        {
            if (!closed && (i == 0 || i == corners.Length - 1)) { line.Add(corners[i]); continue; }
            Vector2 corner = corners[i];
            Vector2 before = corners[(i + corners.Length - 1) % corners.Length] - corner, after = corners[(i + 1) % corners.Length] - corner;
            float room = MathF.Min(radius, MathF.Min(before.Length(), after.Length()) * .5f);
            Vector2 from = corner + before.Normalised() * room, to = corner + after.Normalised() * room;
            for (int s = 0; s <= arc; s++)
            {
                float t = s / (float)arc;
                line.Add(Vector2.Lerp(Vector2.Lerp(from, corner, t), Vector2.Lerp(corner, to, t), t));
            }
        }
        return [.. line];
    }

    /// <summary>What a band around all the points would look like, counter-clockwise.</summary>
    public static Vector2[] Band(IEnumerable<Vector2> points)
    {
        var sorted = points.Distinct().OrderBy(p => p.X).ThenBy(p => p.Y).ToArray();
        if (sorted.Length < 3) return sorted;
        return [.. Half(sorted), .. Half(sorted.Reverse())];

        // One way along the lower side, then back along the upper one.
        static IEnumerable<Vector2> Half(IEnumerable<Vector2> way)
        {
            var side = new List<Vector2>();
            foreach (var p in way)
            {
                while (side.Count > 1 && Cross(side[^1] - side[^2], p - side[^1]) <= 0) side.RemoveAt(side.Count - 1);
                side.Add(p);
            }
            return side.SkipLast(1);
        }
    }

    /// <summary>Whether a point lies within a closed shape.</summary>
    public static bool Contains(IReadOnlyList<Vector2> outline, Vector2 point)
    {
        bool inside = false;
        for (int i = 0, j = outline.Count - 1; i < outline.Count; j = i++)
        {
            Vector2 a = outline[i], b = outline[j];
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    /// <summary>Triangles of a simple counter-clockwise polygon, cut off ear by ear.</summary>
    public static List<(int A, int B, int C)> Triangulate(IReadOnlyList<Vector2> points)
    {
        var left = Enumerable.Range(0, points.Count).ToList();
        var triangles = new List<(int, int, int)>();
        while (left.Count > 3)
        {
            int ear = 0;
            while (ear < left.Count && !IsEar(points, left, ear)) ear++;
            // A line that crosses itself a little has no ear left in the end: the flattest corner harms least.
            if (ear == left.Count) ear = Enumerable.Range(0, left.Count).MinBy(i => MathF.Abs(Bend(points, Around(left, i))));
            triangles.Add(Around(left, ear));
            left.RemoveAt(ear);
        }
        if (left.Count == 3) triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    private static (int, int, int) Around(List<int> ring, int i) => (ring[(i + ring.Count - 1) % ring.Count], ring[i], ring[(i + 1) % ring.Count]);

    private static float Bend(IReadOnlyList<Vector2> points, (int A, int B, int C) at) => Cross(points[at.B] - points[at.A], points[at.C] - points[at.B]);

    private static bool IsEar(IReadOnlyList<Vector2> points, List<int> left, int i)
    {
        var (ia, ib, ic) = Around(left, i);
        Vector2 a = points[ia], b = points[ib], c = points[ic];
        if (Cross(b - a, c - b) <= 0) return false;
        foreach (int k in left)
            if (points[k] != a && points[k] != b && points[k] != c && Cross(b - a, points[k] - a) >= 0 && Cross(c - b, points[k] - b) >= 0
                && Cross(a - c, points[k] - c) >= 0) return false;
        return true;
    }
}
