using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Incidentals;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Bench;

/// <summary>All that stands in a scene and has a body: whoever walks into it walks through furniture, and whoever stands behind it is not seen.</summary>
internal static class Hurdles
{
    /// <summary>So high above the feet: over carpets and steps, below table tops.</summary>
    private const float ankle = .45f, knee = .7f, hip = 1.1f;

    /// <summary>How far the nose is above the neck, and the cheeks beside the nose.</summary>
    private const float aboveNeck = .65f, halfFace = .35f;

    /// <summary>Nothing wider than this is a piece of furniture.</summary>
    private const float widest = 9;

    /// <summary>The thing into which this step leads; walking out of something is right, and so is leaning on a pram to take the baby out.</summary>
    /// <param name="start">Where the walk has begun, and what it is meant to lead to.</param>
    public static Transform? MetBetween(Vector3 from, Vector3 to, Vector3 start, Vector3? goal) =>
        MetAt(knee, from, to, IsFurniture) is { } thing && MetAt(hip, from, to, IsFurniture) != null && !Holds(thing, start) && !(goal is { } place && Holds(thing, place)) ? thing : null;

    /// <summary>What fills the place where somebody stands, toys included.</summary>
    public static Transform? StandsIn(MabboTottle figure)
    {
        var here = figure.Transform.Position;
        return MetAt(ankle, here + new Vector3(0, hip, 0), here, IsSolid);

        static bool IsSolid(MeshRenderer look) => IsFurniture(look) || look.Transform.InParents<BaseProp>() != null && look.Transform.InParents<MabboTottle>() == null;
    }

    /// <summary>The line from the ankles to the neck leads through it.</summary>
    public static bool Crosses(MeshRenderer look, MabboTottle figure)
    {
        Vector3 ankles = figure.Transform.Position + new Vector3(0, ankle, 0), neck = figure.HeadTransform.Position;
        if (!Crosses(look.Bounds, ankles, neck) || !Matrix4x4.Invert(look.Transform.ToWorldMatrix, out var inwards)) return false;
        (ankles, neck) = (Vector3.Transform(ankles, inwards), Vector3.Transform(neck, inwards));
        return Enters(look.Mesh!, ankles, neck) || Enters(look.Mesh!, neck, ankles);
    }

    private static bool Holds(Transform thing, Vector3 goal)
    {
        while (thing.Parent != null) thing = thing.Parent;
        var all = Bounds.None;
        foreach (var look in thing.AllInChildren<MeshRenderer>()) all = all.With(look.Bounds);
        return all.Size.X < widest && all.Contains(goal with { Y = all.Middle.Y });
    }

    private static Transform? MetAt(float height, Vector3 from, Vector3 to, Func<MeshRenderer, bool> counts)
    {
        from.Y += height;
        to.Y += height;
        var way = Bounds.None.With(from).With(to);
        foreach (var renderer in Scene.FindAllAnywhere<MeshRenderer>())
            if (renderer.Mesh is { } mesh && renderer.Parts.Count == 0 && Touch(renderer.Bounds, way) && counts(renderer)
                && Matrix4x4.Invert(renderer.Transform.ToWorldMatrix, out var inwards)
                && Enters(mesh, Vector3.Transform(from, inwards), Vector3.Transform(to, inwards))) return renderer.Transform;
        return null;
    }

    /// <summary>What is between the child's eye and a face: its nose, forehead, chin and cheeks. Null as long as fewer of these are hidden.</summary>
    public static Transform? HidesFaceOf(MabboTottle figure, int most = 5)
    {
        var head = figure.HeadTransform;
        Vector3 eye = Camera.Main.Transform.Position, face = head.Position + head.Up * aboveNeck;
        var hidden = new[] { Vector3.Zero, head.Up * halfFace, head.Up * -halfFace, head.Right * halfFace, head.Right * -halfFace }
            .Select(side => FirstBetween(eye, face + side, figure)).OfType<Transform>().ToList();
        return hidden.Count >= most ? hidden[0] : null;
    }

    /// <summary>Where a place of somebody is for a thing as one sees them both: each may be seen elsewhere on its way from the eye.</summary>
    public static Vector3 SeenBeside(Transform thing, Transform somebody, Vector3 place) =>
        Vector3.Lerp(Camera.Main.Transform.Position, place, somebody.WhollySeenAt / thing.WhollySeenAt);

    private static Transform? FirstBetween(Vector3 eye, Vector3 face, MabboTottle figure)
    {
        foreach (var renderer in Scene.FindAllAnywhere<MeshRenderer>())
        {
            var goal = SeenBeside(renderer.Transform, figure.HeadTransform, face);
            if (renderer.Mesh is not { } mesh || !Crosses(renderer.Bounds, eye, goal) || renderer.Transform.IsBelow(figure)) continue;
            for (int part = 0; part < Math.Max(1, renderer.Parts.Count); part++)
            {
                Renderer look = renderer.Parts.Count == 0 ? renderer : renderer.Parts[part];
                if (Crosses(look.Bounds, eye, goal) && Matrix4x4.Invert(look.Transform.ToWorldMatrix, out var inwards)
                    && Enters(mesh, Vector3.Transform(eye, inwards), Vector3.Transform(goal, inwards), renderer.Parts.Count == 0 ? null : part)) return renderer.Transform;
            }
        }
        return null;
    }

    /// <summary>What one sees past that place, and how far behind it.</summary>
    public static (Transform Thing, float Distance)? FirstBehind(Vector3 eye, Vector3 place, MabboTottle figure)
    {
        (Transform, float)? first = null;
        float nearest = float.MaxValue;
        var way = Vector3.Normalize(place - eye);
        foreach (var renderer in Scene.FindAllAnywhere<MeshRenderer>())
            if (renderer is { Mesh: { } mesh, Parts.Count: 0, IsVisible: true } && !renderer.Transform.IsBelow(figure) && renderer.Bounds.Meet(place, way) < nearest
                && Matrix4x4.Invert(renderer.Transform.ToWorldMatrix, out var inwards)
                && Overlaps.Nearest(mesh, Vector3.Transform(place, inwards), Vector3.TransformNormal(way, inwards)) is var distance && distance < nearest)
                (first, nearest) = ((renderer.Transform, distance), distance);
        return first;
    }

    private static bool Crosses(Bounds box, Vector3 from, Vector3 to)
    {
        Vector3 way = to - from, one = (box.Least - from) / way, other = (box.Most - from) / way, near = Vector3.Min(one, other), far = Vector3.Max(one, other);
        return MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z))) <= MathF.Min(1, MathF.Min(far.X, MathF.Min(far.Y, far.Z)));
    }

    public static bool Touch(Bounds one, Bounds other) =>
        Vector3.Max(one.Least, other.Least) is var least && Vector3.Min(one.Most, other.Most) is var most && least.X <= most.X && least.Y <= most.Y && least.Z <= most.Z;

    /// <summary>Figures and toys have manners of their own.</summary>
    private static bool IsFurniture(MeshRenderer look) =>
        look.Transform.InParents<MabboTottle>() == null && look.Transform.InParents<BaseProp>() == null && !IsFleeting(look.Transform);

    /// <summary>
    /// Who looks out of a hole soon dives again, snails creep on, a splash is over at once, and what the child pushes goes where the child wants.
    /// </summary>
    public static bool IsFleeting(Transform thing) =>
        thing.InParents<DiggingHole>() != null || thing.InParents<AbstractTappableIncidental>() != null || thing.InParents<Splash>() != null
        || thing.InParents<AbstractTouchable>() is { IsDragging: true };

    private static bool Enters(Mesh mesh, Vector3 from, Vector3 to, int? part = null)
    {
        var way = to - from;
        for (int i = 0; i < mesh.BodyCount; i += 3)
        {
            if (part != null && mesh.Vertices[mesh.Indices[i]].Part != part) continue;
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
