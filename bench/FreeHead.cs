using System.Numerics;
using Diorama;

namespace Mabbo.Bench;

/// <summary>Says how deep the arms of a figure, its hands and what they hold are in its own head, snout and ears.</summary>
internal sealed class FreeHead(MeshRenderer figure)
{
    /// <summary>Studs: between two points of a surface, and around the neck, where a head is.</summary>
    private const float fineness = .12f, headSize = 1.9f;

    private static readonly BodyPart[] limbs = [BodyPart.ArmLeft, BodyPart.ArmRight, BodyPart.HandLeft, BodyPart.HandRight],
        head = [BodyPart.Head, BodyPart.EarLeft, BodyPart.EarRight];

    // Shared by all who look alike.
    private static readonly Dictionary<(Mesh, int Part), Solid> solids = [];
    private static readonly Dictionary<(Mesh, int Part), Vector3[]> surfaces = [];

    /// <summary>What is deepest in the head, and how deep; 0 if all of it is free.</summary>
    public (string What, float Depth) Deepest(params IEnumerable<Transform> held)
    {
        var worst = ("", 0f);
        var things = from thing in held from look in thing.AllInChildren<MeshRenderer>() where look.Mesh != null
                     from part in Enumerable.Range(0, look.Mesh!.PartCount)
                     select (thing.Name, look.Mesh!, part, (look.Parts.Count > 0 ? look.Parts[part].Transform : look.Transform).ToWorldMatrix);
        foreach (var (name, mesh, part, place) in limbs.Select(limb => ($"{limb}", figure.Mesh!, (int)limb, PlaceOf(limb))).Concat(things))
        {
            float depth = head.Max(one => DepthIn(one, SurfaceOf(mesh, part), place));
            if (depth > worst.Item2) worst = (name, depth);
        }
        return worst;
    }

    private Matrix4x4 PlaceOf(BodyPart part) => figure.Parts[(int)part].Transform.ToWorldMatrix;

    private float DepthIn(BodyPart part, Vector3[] surface, in Matrix4x4 place)
    {
        Matrix4x4.Invert(PlaceOf(part), out var toHead);
        var way = place * toHead;
        var solid = SolidOf(part);
        float depth = 0;
        foreach (var point in surface) depth = MathF.Max(depth, solid.DepthAt(Vector3.Transform(point, way)));
        return depth;
    }

    private Solid SolidOf(BodyPart part)
    {
        var key = (figure.Mesh!, (int)part);
        return solids.TryGetValue(key, out var known) ? known : solids[key] = new(figure.Mesh!, (int)part);
    }

    private static Vector3[] SurfaceOf(Mesh mesh, int part) =>
        // One point is enough for each small cube.
        surfaces.TryGetValue((mesh, part), out var known) ? known
            : surfaces[(mesh, part)] = [.. PointsOf(mesh, part).DistinctBy(point => Vector3.Round(point / (fineness / 2)))];

    private static IEnumerable<Vector3> PointsOf(Mesh mesh, int part)
    {
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            if (mesh.Vertices[mesh.Indices[i]].Part != part) continue;
            Vector3 a = Corner(i), b = Corner(i + 1), c = Corner(i + 2);
            int steps = 1 + (int)(MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(c, a))) / fineness);
            for (int u = 0; u <= steps; u++)
                for (int v = 0; v <= steps - u; v++) yield return a + (b - a) * u / steps + (c - a) * v / steps;
        }

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }
}
