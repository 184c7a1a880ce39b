namespace Mabbo;

// Bricks and puzzle pieces ask here whether they overlap.
public static partial class GeometryClasses
{
    /// <summary>The upright box around an outline.</summary>
    public sealed class MyBounds
    {
        public Vector2 min, max, center;

        public MyBounds(Vector2 min, Vector2 max) => SetMinMaxAndCenter(min, max);
        public MyBounds(MyBounds other) => (min, max, center) = (other.min, other.max, other.center);

        public void SetMinMax(Vector2 newMin, Vector2 newMax) => (min, max) = (newMin, newMax);

        public void SetMinMaxAndCenter(Vector2 newMin, Vector2 newMax)
        {
            SetMinMax(newMin, newMax);
            center = (min + max) / 2;
        }
    }

    public static MyBounds GetOutlineBounds(IReadOnlyList<Vector2> outline)
    {
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (var point in outline) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return new(min, max);
    }

    public static bool IsBoundAInsideBoundB(MyBounds a, MyBounds b) =>
        !(a.max.Y > b.max.Y || a.min.Y < b.min.Y || a.max.X > b.max.X || a.min.X < b.min.X);

    /// <summary>Boxes that touch count as meeting.</summary>
    public static bool DoBoundsIntersect(MyBounds a, MyBounds b) =>
        !(a.min.X > b.max.X || a.max.X < b.min.X || a.min.Y > b.max.Y || a.max.Y < b.min.Y);

    /// <summary>Compares the drawn lines; the way back from the last point to the first does not belong to them.</summary>
    public static bool DoOutlinesIntersect(IReadOnlyList<Vector2> a, IReadOnlyList<Vector2> b)
    {
        for (int i = 0; i < a.Count - 1; i++)
            for (int j = 0; j < b.Count - 1; j++)
                if (DoSegmentsIntersect(a[i], a[i + 1], b[j], b[j + 1])) return true;
        return false;
    }

    public static bool DoSegmentsIntersect(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2) =>
        MathF.Min(a1.X, a2.X) <= MathF.Max(b1.X, b2.X) && MathF.Max(a1.X, a2.X) >= MathF.Min(b1.X, b2.X) &&
        MathF.Min(a1.Y, a2.Y) <= MathF.Max(b1.Y, b2.Y) && MathF.Max(a1.Y, a2.Y) >= MathF.Min(b1.Y, b2.Y) &&
        LineCrossesLineSegment(a1, a2, b1, b2) && LineCrossesLineSegment(b1, b2, a1, a2);

    /// <summary>
    /// Whether the endless line through a1 and a2 has b1 and b2 on different sides. One line going on where the other ends does not cross it.
    /// </summary>
    public static bool LineCrossesLineSegment(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2)
    {
        if (a2.IsSame(b1)) return false;
        float side1 = Outline.Cross(a2 - a1, b1 - a1), side2 = Outline.Cross(a2 - a1, b2 - a1);
        return (side1 != 0 || side2 != 0) && side1 * side2 <= 0;
    }

    /// <summary>Whether two outlines overlap, also where one lies wholly within the other.</summary>
    public static bool DoOutlinesCollide(IReadOnlyList<Vector2> a, IReadOnlyList<Vector2> b)
    {
        if (a.Count == 0 || b.Count == 0) return false;
        MyBounds boundsA = GetOutlineBounds(a), boundsB = GetOutlineBounds(b);
        if (!DoBoundsIntersect(boundsA, boundsB)) return false;
        // Two windows in the same place: their lines lie on each other and cross nowhere.
        return boundsA.min.IsSame(boundsB.min) && boundsA.max.IsSame(boundsB.max)
            || DoOutlinesIntersect(a, b)
            || IsBoundAInsideBoundB(boundsA, boundsB) && IsPointInsideOutline(a[0], b)
            || IsBoundAInsideBoundB(boundsB, boundsA) && IsPointInsideOutline(b[0], a);
    }

    /// <summary>Counts the edges to the right of the point: an odd number means inside. A lower edge belongs to the outline, an upper one does not.</summary>
    public static bool IsPointInsideOutline(Vector2 p, IReadOnlyList<Vector2> outline)
    {
        if (outline.Count < 3) return false;
        bool isInside = false;
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Count];
            if (p.Y >= MathF.Max(from.Y, to.Y) || p.Y < MathF.Min(from.Y, to.Y)) continue;
            bool isClockWise = IsOrderClockWise([p, from, to]);
            if (isClockWise ? from.Y > to.Y : to.Y > from.Y) isInside = !isInside;
        }
        return isInside;
    }

    public static bool IsOrderClockWise(params ReadOnlySpan<Vector2> outline)
    {
        float sum = 0;
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Length];
            sum += (to.X - from.X) * (from.Y + to.Y);
        }
        return sum > 0;
    }
}
