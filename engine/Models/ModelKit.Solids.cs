namespace Diorama;

// The solids. Every edge can be round, so that it catches the light.
public sealed partial class ModelKit
{
    /// <summary>A box with round edges: a sphere cut along its middle planes and pulled apart. With the largest radius it is a sphere or capsule.</summary>
    public ModelKit Box(float width, float height, float depth, float radius, int arc = 1)
    {
        if (arc > 1) arc = Math.Max(2, (int)MathF.Round(arc * Fineness * Roundness));
        var inner = new Vector3(width, height, depth) / 2 - new Vector3(radius);
        int columns = 4 * (arc + 1), rows = 2 * (arc + 1);
        int first = vertices.Count;
        for (int row = 0; row < rows; row++)
        {
            int half = row / (arc + 1);
            float latitude = MathF.PI / 2 * (half - 1 + row % (arc + 1) / (float)arc);
            for (int column = 0; column < columns; column++)
            {
                int quarter = column / (arc + 1);
                float longitude = MathF.PI / 2 * (quarter + column % (arc + 1) / (float)arc);
                var normal = new Vector3(MathF.Cos(latitude) * MathF.Cos(longitude), MathF.Sin(latitude), MathF.Cos(latitude) * MathF.Sin(longitude));
                var corner = new Vector3(quarter is 0 or 3 ? 1 : -1, half * 2 - 1, quarter < 2 ? 1 : -1);
                Add(inner * corner + normal * radius, normal);
            }
        }
        for (int row = 0; row < rows - 1; row++) Band(first + row * columns, first + (row + 1) * columns, columns, closed: true);
        int q = arc + 1, top = first + (rows - 1) * columns;
        Quad(first, first + q, first + 2 * q, first + 3 * q);
        Quad(top + 3 * q, top + 2 * q, top + q, top);
        return this;
    }

    /// <summary>An arc of 2 or more is round; 7 suits a head.</summary>
    public ModelKit Ball(float radiusX, float radiusY, float radiusZ, int arc = 4)
    {
        var outer = place;
        At(Matrix4x4.CreateScale(radiusX, radiusY, radiusZ) * place);
        Box(2, 2, 2, 1, arc);
        return At(outer);
    }

    public ModelKit Ball(float radius, int arc = 4) => Ball(radius, radius, radius, arc);

    /// <summary>An upright bar with round ends.</summary>
    public ModelKit Capsule(float radius, float height, int arc = 4) => Box(radius * 2, height, radius * 2, radius, arc);

    /// <summary>A flat floor of square cells, fine enough to carry baked shade.</summary>
    public ModelKit Sheet(float width, float depth, float cell)
    {
        int columns = (int)MathF.Ceiling(width / cell - .01f) + 1, rows = (int)MathF.Ceiling(depth / cell - .01f) + 1, first = vertices.Count;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                Add(new(width * (column / (columns - 1f) - .5f), 0, depth * (row / (rows - 1f) - .5f)), Vector3.UnitY);
        for (int row = 0; row + 1 < rows; row++) Band(first + row * columns, first + (row + 1) * columns, columns, closed: false);
        return this;
    }

    /// <summary>A flat piece of this shape on its place, seen from above; the outline's y runs along z.</summary>
    public ModelKit Sheet(Vector2[] outline)
    {
        int first = vertices.Count;
        foreach (var point in outline) Add(new(point.X, 0, point.Y), Vector3.UnitY);
        foreach (var (a, b, c) in Outline.Triangulate(outline)) Triangle(first + a, first + b, first + c);
        return this;
    }

    /// <summary>Turns a profile (distance from the axis, height), given from the bottom up, around the vertical axis.</summary>
    public ModelKit Lathe(int sides, params Vector2[] profile)
    {
        sides = Math.Max(6, (int)MathF.Round(sides * Fineness * Roundness));
        var rings = WithNormals(profile, closed: false);
        int first = vertices.Count;
        foreach (var (point, normal) in rings)
            for (int i = 0; i < sides; i++)
            {
                Vector2 a = Outline.Angle(i * MathF.Tau / sides);
                Add(new(point.X * a.X, point.Y, point.X * a.Y), new(normal.X * a.X, normal.Y, normal.X * a.Y));
            }
        for (int ring = 0; ring + 1 < rings.Count; ring++) Band(first + ring * sides, first + (ring + 1) * sides, sides, closed: true);
        return this;
    }

    /// <summary>An upright cylinder standing on its place, with a rounded upper rim and no underside.</summary>
    public ModelKit Cylinder(float radius, float height, float bevel, int sides = 16, int arc = 1) =>
        Lathe(sides, [new(radius, 0), .. Outline.Fillet([new(radius, 0), new(radius, height), new(0, height)], bevel, arc, closed: false)[1..]]);

    /// <summary>An upright cylinder around its place, closed and rounded at both ends.</summary>
    public ModelKit Drum(float radius, float height, float bevel, int sides = 16, int arc = 1) =>
        Lathe(sides, Outline.Fillet([new(0, -height / 2), new(radius, -height / 2), new(radius, height / 2), new(0, height / 2)], bevel, arc, closed: false));

    /// <summary>Gives a flat outline thickness along z (centred), with rounded front and back rims.</summary>
    public ModelKit Extrude(Vector2[] outline, float depth, float bevel, int arc = 2, bool back = true)
    {
        // A rim that is hardly wider than a pixel is round enough with one step.
        if (Fineness < 1 && bevel < .07f && Roundness <= 1) arc = 1;
        var rim = WithNormals(outline, closed: true);
        int rings = back ? 2 * (arc + 1) : arc + 2, first = vertices.Count;
        for (int ring = 0; ring < rings; ring++)
        {
            int side = ring <= arc ? 1 : -1;
            float turn = MathF.PI / 2 * (side > 0 ? ring : rings - 1 - ring) / arc;
            bool plainBack = !back && ring == rings - 1;
            float inset = plainBack ? 0 : bevel * (1 - MathF.Sin(turn));
            float z = plainBack ? -depth / 2 : side * (depth / 2 - bevel * (1 - MathF.Cos(turn)));
            foreach (var (point, normal) in rim)
            {
                var flat = new Vector3(normal, 0) * (plainBack ? 1 : MathF.Sin(turn));
                Add(new(point - normal * inset, z), flat + Vector3.UnitZ * (plainBack ? 0 : side * MathF.Cos(turn)));
            }
        }
        for (int ring = 0; ring + 1 < rings; ring++) Band(first + (ring + 1) * rim.Count, first + ring * rim.Count, rim.Count, closed: true);
        // The caps lie within the rounded rims; there, both points of a sharp corner have places of their own.
        foreach (var (a, b, c) in Outline.Triangulate([.. rim.Select(r => r.Point - r.Normal * bevel)]))
        {
            Triangle(first + a, first + b, first + c);
            int last = first + (rings - 1) * rim.Count;
            if (back) Triangle(last + c, last + b, last + a);
        }
        return this;
    }

    /// <summary>The same, lying on its place: the outline's y runs along z, its upper rim is round.</summary>
    public ModelKit Slab(Vector2[] outline, float height, float bevel, int arc = 2)
    {
        var outer = place;
        // Up becomes the front; the outline's y becomes -z, so it is given upside down.
        At(Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0, height / 2, 0) * place);
        Extrude([.. outline.Select(p => new Vector2(p.X, -p.Y)).Reverse()], height, bevel, arc, back: false);
        return At(outer);
    }

    /// <summary>A round bar along a path; the radius follows the path and both ends are domes. A path that ends where it began makes a ring.</summary>
    public ModelKit Tube(Vector3[] path, Func<float, float> radius, int sides = 10, int domeArc = 3)
    {
        sides = Math.Max(5, (int)MathF.Round(sides * Fineness * Roundness));
        if (domeArc > 1) domeArc = Math.Max(1, (int)MathF.Round(domeArc * Fineness * Roundness));
        int first = vertices.Count, rings = 0;
        Vector3 side = Vector3.Zero;
        int around = path.Length > 3 && Vector3.Distance(path[0], path[^1]) < 1e-4f ? path.Length - 1 : 0;
        for (int i = 0; i < path.Length; i++)
        {
            Vector3 before = path[i > 0 ? i - 1 : Math.Max(around - 1, 0)], after = path[i < path.Length - 1 ? i + 1 : around > 0 ? 1 : i];
            Vector3 along = Vector3.Normalize(after - before);
            Vector3 hint = side == Vector3.Zero ? (MathF.Abs(along.Y) < .9f ? Vector3.UnitY : Vector3.UnitX) : side;
            side = Vector3.Normalize(hint - along * Vector3.Dot(hint, along));
            float r = radius(i / (path.Length - 1f));
            if (i == 0) for (int d = 0; d < domeArc; d++) Ring(path[i], along, side, r, d / (float)domeArc - 1);
            Ring(path[i], along, side, r, 0);
            if (i == path.Length - 1) for (int d = 1; d <= domeArc; d++) Ring(path[i], along, side, r, d / (float)domeArc);
        }
        for (int ring = 0; ring + 1 < rings; ring++) Band(first + (ring + 1) * sides, first + ring * sides, sides, closed: true);
        return this;

        void Ring(Vector3 centre, Vector3 along, Vector3 across, float r, float dome)
        {
            float turn = dome * MathF.PI / 2;
            Vector3 other = Vector3.Cross(along, across);
            for (int i = 0; i < sides; i++)
            {
                Vector2 a = Outline.Angle(i * MathF.Tau / sides);
                Vector3 normal = (across * a.X + other * a.Y) * MathF.Cos(turn) + along * MathF.Sin(turn);
                Add(centre + normal * r, normal);
            }
            rings++;
        }
    }

    public ModelKit Tube(Vector3[] path, float radius, int sides = 10, int domeArc = 3) => Tube(path, _ => radius, sides, domeArc);

    /// <summary>Points of a simple curve that starts at a, leans towards b and ends at c.</summary>
    public static Vector3[] Curve(Vector3 a, Vector3 b, Vector3 c, int steps = 6) =>
        Path(steps, t => Vector3.Lerp(Vector3.Lerp(a, b, t), Vector3.Lerp(b, c, t), t));

    /// <summary>A path through the points for t from 0 to 1.</summary>
    public static Vector3[] Path(int steps, Func<float, Vector3> point) => [.. Enumerable.Range(0, steps + 1).Select(i => point(i / (float)steps))];

    /// <summary>A closed level ring around the vertical axis.</summary>
    public static Vector3[] Ring(float radiusX, float radiusZ, float y = 0, int steps = 16) =>
        Path(steps, t => new(radiusX * MathF.Sin(t * MathF.Tau), y, radiusZ * MathF.Cos(t * MathF.Tau)));
}
