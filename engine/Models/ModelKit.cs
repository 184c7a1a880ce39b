using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>
/// Builds one merged mesh from simple solids. Set the paint and the place, then add solids.
/// Solids marked as detail (studs, buttons) are drawn but cast no shadow.
/// </summary>
public sealed partial class ModelKit
{
    /// <summary>Lines that bend by less than 60 degrees are drawn round.</summary>
    private const float creaseCosine = .5f;

    private readonly List<Vertex> vertices = [];
    private readonly List<uint> body = [], details = [];

    private Matrix4x4 group = Matrix4x4.Identity, place = Matrix4x4.Identity, frame = Matrix4x4.Identity, normalFrame = Matrix4x4.Identity;
    private Vertex pen = new() { Paint = 0x80ffffff, Sky = 255 };
    private bool detail;

    /// <summary>Below 1, round things get fewer sides. Set before models are built.</summary>
    public static float Fineness { get; set; } = 1;

    /// <summary>How much rounder than usual the next solids are, for what is seen from very near.</summary>
    public float Roundness { get; set; } = 1;

    /// <summary>Gives each new vertex its texture place, from its position within the current group and its normal.</summary>
    public Func<Vector3, Vector3, Vector2>? Print { get; set; }

    /// <summary>Changes the paint from place to place, for positions within the current group (soft runs of colour on water, snow, flames).</summary>
    public Func<Vector3, uint>? Dye { get; set; }

    /// <summary>Gloss: 0 is cloth, .5 is plastic, 1 is water. Glow: 1 shines by itself.</summary>
    public ModelKit Paint(uint rgb, float gloss = .5f, float glow = 0)
    {
        pen.Paint = (uint)(Math.Clamp(gloss, 0, 1) * 255) << 24;
        pen.Rgb = rgb;
        pen.Glow = (byte)(Math.Clamp(glow, 0, 1) * 255);
        pen.Surface &= ~Surface.Tinted;
        return this;
    }

    /// <summary>What follows takes on the colour that each thing has for itself; the paint shows where it has none.</summary>
    public ModelKit Tinted(bool on = true)
    {
        pen.Surface = on ? pen.Surface | Surface.Tinted : pen.Surface & ~Surface.Tinted;
        return this;
    }

    /// <summary>What follows shows the thing's decal, at the places that <paramref name="print"/> gives (0, 0 is its lower left).</summary>
    public ModelKit Printed(Func<Vector3, Vector3, Vector2>? print)
    {
        Print = print;
        pen.Surface = print != null ? pen.Surface | Surface.Printed : pen.Surface & ~Surface.Printed;
        return this;
    }

    /// <summary>What follows belongs to this rigid part.</summary>
    public ModelKit OnPart(int index) { pen.Part = (byte)index; return this; }

    public ModelKit AsDetail(bool on = true) { detail = on; return this; }

    /// <summary>Where the next solids stand, within the current group.</summary>
    public ModelKit At(float x, float y, float z, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1) =>
        At(PlaceOf(new(x, y, z), yaw, pitch, roll, scale));

    public ModelKit At(Vector3 where) => At(Matrix4x4.CreateTranslation(where));

    public ModelKit At(Matrix4x4 where)
    {
        place = where;
        Settle();
        return this;
    }

    /// <summary>Runs a piece of building with every place inside it taken relative to <paramref name="where"/>.</summary>
    public ModelKit Group(Matrix4x4 where, Action build) => Within(where * group, build);

    public ModelKit Group(float x, float y, float z, float yaw, Action build) => Group(PlaceOf(new(x, y, z), yaw), build);

    /// <summary>Builds another model into this one.</summary>
    public ModelKit Add(Model model, float x = 0, float y = 0, float z = 0, float yaw = 0, float scale = 1) =>
        Group(PlaceOf(new(x, y, z), yaw, scale: scale), () => model.Build(this));

    /// <summary>Turned about z, then x, then y, by degrees.</summary>
    public static Matrix4x4 PlaceOf(Vector3 at, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Motion.Euler(pitch, yaw, roll)) * Matrix4x4.CreateTranslation(at);

    /// <summary>Bends everything that <paramref name="build"/> adds; normals follow the bend.</summary>
    public ModelKit Deform(Func<Vector3, Vector3> bend, Action build)
    {
        const float step = .002f;
        int first = vertices.Count;
        Within(Matrix4x4.Identity, build);
        foreach (ref var v in CollectionsMarshal.AsSpan(vertices)[first..])
        {
            Vector3 n = v.Normal, t = Vector3.Normalize(Vector3.Cross(n, MathF.Abs(n.Y) < .9f ? Vector3.UnitY : Vector3.UnitX)), b = Vector3.Cross(n, t);
            Vector3 dt = bend(v.Position + t * step) - bend(v.Position - t * step), db = bend(v.Position + b * step) - bend(v.Position - b * step);
            Vector3 p = bend(v.Position), bent = Vector3.Cross(dt, db);
            Put(ref v, p, bent.LengthSquared() > 1e-14f ? bent : n);
        }
        return this;
    }

    /// <summary>
    /// Light runs softly over the flat sides of everything that <paramref name="build"/> adds, as if they were a little round. Its shape stays.
    /// </summary>
    /// <param name="box">Around it.</param>
    /// <param name="roundness">1 turns the light at the corners by 45 degrees.</param>
    public ModelKit Domed(Bounds box, float roundness, Action build)
    {
        var (middle, half) = ((box.Least + box.Most) / 2, (box.Most - box.Least) / 2);
        int first = vertices.Count;
        Within(Matrix4x4.Identity, build);
        foreach (ref var v in CollectionsMarshal.AsSpan(vertices)[first..]) Put(ref v, v.Position, v.Normal + (v.Position - middle) / half * roundness);
        return this;
    }

    /// <summary>The finished mesh: equal vertices are one, unused ones are gone.</summary>
    public Mesh Finish(string name)
    {
        var kept = new List<Vertex>(vertices.Count);
        var numbers = new Dictionary<Vertex, uint>(vertices.Count);
        var indices = new uint[body.Count + details.Count];
        for (int i = 0; i < indices.Length; i++)
        {
            var vertex = vertices[(int)(i < body.Count ? body[i] : details[i - body.Count])];
            if (!numbers.TryGetValue(vertex, out uint number))
            {
                numbers[vertex] = number = (uint)kept.Count;
                kept.Add(vertex);
            }
            indices[i] = number;
        }
        return new(name, [.. kept], indices, body.Count);
    }

    private ModelKit Within(Matrix4x4 whole, Action build)
    {
        var outer = (group, place);
        (group, place) = (whole, Matrix4x4.Identity);
        Settle();
        build();
        (group, place) = outer;
        Settle();
        return this;
    }

    private void Settle()
    {
        frame = place * group;
        Matrix4x4.Invert(frame, out var inverse);
        normalFrame = Matrix4x4.Transpose(inverse);
    }

    private void Add(Vector3 position, Vector3 normal)
    {
        var v = pen;
        Put(ref v, position, normal);
        vertices.Add(v);
    }

    private void Put(ref Vertex v, Vector3 position, Vector3 normal)
    {
        v.Position = Vector3.Transform(position, frame);
        v.Normal = Vector3.Normalize(Vector3.TransformNormal(normal, normalFrame));
        if (Print == null && Dye == null) return;
        var here = Vector3.Transform(position, place);
        if (Print != null) v.Uv = Print(here, v.Normal);
        if (Dye != null) v.Rgb = Dye(here);
    }

    private void Band(int lower, int upper, int count, bool closed)
    {
        for (int i = 0; i < (closed ? count : count - 1); i++)
        {
            int next = (i + 1) % count;
            Quad(lower + i, upper + i, upper + next, lower + next);
        }
    }

    private void Quad(int a, int b, int c, int d) { Triangle(a, b, c); Triangle(a, c, d); }

    /// <summary>Adds a triangle whose front is the side its normals point to; empty ones are dropped.</summary>
    private void Triangle(int a, int b, int c)
    {
        Vertex va = vertices[a], vb = vertices[b], vc = vertices[c];
        var face = Vector3.Cross(vb.Position - va.Position, vc.Position - va.Position);
        if (face.LengthSquared() < 1e-12f) return;
        if (Vector3.Dot(face, va.Normal + vb.Normal + vc.Normal) < 0) (b, c) = (c, b);
        (detail ? details : body).AddRange([(uint)a, (uint)b, (uint)c]);
    }

    /// <summary>Outward normals of a line; sharp corners are doubled so that both sides keep their own.</summary>
    private static List<(Vector2 Point, Vector2 Normal)> WithNormals(Vector2[] line, bool closed)
    {
        var result = new List<(Vector2, Vector2)>();
        for (int i = 0; i < line.Length; i++)
        {
            Vector2 before = closed || i > 0 ? Right(line[i] - line[(i + line.Length - 1) % line.Length]) : default;
            Vector2 after = closed || i < line.Length - 1 ? Right(line[(i + 1) % line.Length] - line[i]) : default;
            if (before == default) before = after;
            if (after == default) after = before;
            if (Vector2.Dot(before, after) > creaseCosine) result.Add((line[i], Vector2.Normalize(before + after)));
            else { result.Add((line[i], before)); result.Add((line[i], after)); }
        }
        return result;

        static Vector2 Right(Vector2 d) => d.LengthSquared() < 1e-12f ? default : Vector2.Normalize(new(d.Y, -d.X));
    }
}
