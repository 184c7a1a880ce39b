using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>All that stands in a scene and has a body: whoever walks into it walks through furniture.</summary>
internal static class Hurdles
{
    /// <summary>So high above the feet: over carpets and steps, below table tops.</summary>
    private const float knee = .7f, hip = 1.1f;

    /// <summary>Nothing wider than this is a piece of furniture.</summary>
    private const float widest = 9;

    /// <summary>The thing into which this step leads; walking out of something is right, and so is leaning on a pram to take the baby out.</summary>
    /// <param name="start">Where the walk has begun, and what it is meant to lead to.</param>
    public static Transform? MetBetween(Vector3 from, Vector3 to, Vector3 start, Vector3? goal) =>
        MetAt(knee, from, to) is { } thing && MetAt(hip, from, to) != null && !Holds(thing, start) && !(goal is { } place && Holds(thing, place)) ? thing : null;

    private static bool Holds(Transform thing, Vector3 goal)
    {
        while (thing.Parent != null) thing = thing.Parent;
        var all = Bounds.None;
        foreach (var look in thing.AllInChildren<MeshRenderer>()) all = all.With(look.Bounds);
        return all.Size.X < widest && all.Contains(goal with { Y = all.Middle.Y });
    }

    private static Transform? MetAt(float height, Vector3 from, Vector3 to)
    {
        from.Y += height;
        to.Y += height;
        var way = Bounds.None.With(from).With(to);
        foreach (var renderer in Scene.FindAllAnywhere<MeshRenderer>())
            if (renderer.Mesh is { } mesh && renderer.Parts.Count == 0 && Touch(renderer.Bounds, way) && IsFurniture(renderer)
                && Matrix4x4.Invert(renderer.Transform.ToWorldMatrix, out var inwards)
                && Enters(mesh, Vector3.Transform(from, inwards), Vector3.Transform(to, inwards))) return renderer.Transform;
        return null;
    }

    private static bool Touch(Bounds one, Bounds other) =>
        Vector3.Max(one.Least, other.Least) is var least && Vector3.Min(one.Most, other.Most) is var most && least.X <= most.X && least.Y <= most.Y && least.Z <= most.Z;

    /// <summary>
    /// Figures and toys have manners of their own, who looks out of a hole soon dives again, a splash is over at once, and what the child pushes
    /// goes where the child wants.
    /// </summary>
    private static bool IsFurniture(MeshRenderer look) =>
        look.Transform.InParents<MabboTottle>() == null && look.Transform.InParents<BaseProp>() == null && look.Transform.InParents<DiggingHole>() == null
        && look.Transform.InParents<Splash>() == null && look.Transform.InParents<AbstractTouchable>() is not { IsDragging: true };

    private static bool Enters(Mesh mesh, Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (int i = 0; i < mesh.BodyCount; i += 3)
        {
            var corner = mesh.Vertices[mesh.Indices[i]].Position;
            Vector3 one = mesh.Vertices[mesh.Indices[i + 1]].Position - corner, other = mesh.Vertices[mesh.Indices[i + 2]].Position - corner;
            var normal = Vector3.Cross(one, other);
            float against = -Vector3.Dot(way, normal);
            if (against <= 0) continue;
            var start = from - corner;
            float time = Vector3.Dot(start, normal);
            if (time < 0 || time > against) continue;
            var across = Vector3.Cross(start, way);
            float u = Vector3.Dot(other, across), v = -Vector3.Dot(one, across);
            if (u >= 0 && v >= 0 && u + v <= against) return true;
        }
        return false;
    }
}
