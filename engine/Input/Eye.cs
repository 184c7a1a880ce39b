namespace Diorama;

/// <summary>What a thing shows at a point of the picture: touch areas are boxes, but nobody sees boxes.</summary>
internal static class Eye
{
    /// <summary>How far away the ray meets what can be seen of it; null if it passes by.</summary>
    /// <param name="isOther">What hangs on it and is touched by itself.</param>
    public static float? Sees(Transform thing, Ray ray, Func<Transform, bool> isOther)
    {
        float nearest = float.PositiveInfinity;
        foreach (var renderer in LooksOf(thing, isOther))
        {
            if (renderer.Mesh is not { } mesh || !Meets(renderer.Bounds, ray)) continue;
            if (renderer.Parts.Count == 0) nearest = MathF.Min(nearest, Meet(mesh, 0, isWhole: true, renderer.Transform, ray));
            else
                for (int part = 0; part < renderer.Parts.Count; part++)
                    if (Meets(renderer.Parts[part].Bounds, ray)) nearest = MathF.Min(nearest, Meet(mesh, part, isWhole: false, renderer.Parts[part].Transform, ray));
        }
        return float.IsFinite(nearest) ? nearest : null;
    }

    /// <summary>What is nearest to the eye there; null before the open sky.</summary>
    public static Transform? FirstSeen(Ray ray, int mask)
    {
        float nearest = float.PositiveInfinity;
        Transform? seen = null;
        foreach (var renderer in Game.Current.Module<Sight>().Renderers)
        {
            if (renderer is not MeshRenderer { Mesh: { } mesh } look || (mask >> look.Transform.Layer & 1) == 0 || !Meets(look.Bounds, ray)) continue;
            float distance = float.PositiveInfinity;
            if (look.Parts.Count == 0) distance = Meet(mesh, 0, isWhole: true, look.Transform, ray);
            else
                for (int part = 0; part < look.Parts.Count; part++)
                    if (Meets(look.Parts[part].Bounds, ray)) distance = MathF.Min(distance, Meet(mesh, part, isWhole: false, look.Parts[part].Transform, ray));
            if (distance < nearest) (nearest, seen) = (distance, look.Transform);
        }
        return seen;
    }

    public static IEnumerable<MeshRenderer> LooksOf(Transform thing, Func<Transform, bool> isOther)
    {
        if (thing.Get<MeshRenderer>() is { IsActiveAndEnabled: true } own) yield return own;
        foreach (var child in thing.Children)
            if (child.Active && !isOther(child))
                foreach (var look in LooksOf(child, isOther)) yield return look;
    }

    private static bool Meets(Bounds box, Ray ray)
    {
        Vector3 a = (box.Least - ray.Origin) / ray.Direction, b = (box.Most - ray.Origin) / ray.Direction, near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        return MathF.Max(near.X, MathF.Max(near.Y, near.Z)) <= MathF.Min(far.X, MathF.Min(far.Y, far.Z));
    }

    private static float Meet(Mesh mesh, int part, bool isWhole, Transform place, Ray ray)
    {
        if (!Matrix4x4.Invert(place.ToWorldMatrix, out var inverse)) return float.PositiveInfinity;
        // The way keeps its length, so that distances along it do, too.
        Vector3 from = Vector3.Transform(ray.Origin, inverse), way = Vector3.TransformNormal(ray.Direction, inverse);
        float nearest = float.PositiveInfinity;
        var (vertices, indices) = (mesh.Vertices, mesh.Indices);
        for (int i = 0; i < indices.Length; i += 3)
        {
            ref readonly var first = ref vertices[indices[i]];
            if (!isWhole && first.Part != part) continue;
            Vector3 a = first.Position, ab = vertices[indices[i + 1]].Position - a, ac = vertices[indices[i + 2]].Position - a, across = Vector3.Cross(way, ac);
            float area = Vector3.Dot(ab, across);
            if (MathF.Abs(area) < 1e-9f) continue;
            var toRay = from - a;
            float u = Vector3.Dot(toRay, across) / area;
            if (u is < 0 or > 1) continue;
            var turned = Vector3.Cross(toRay, ab);
            float v = Vector3.Dot(way, turned) / area, distance = Vector3.Dot(ac, turned) / area;
            if (v >= 0 && u + v <= 1 && distance > 0) nearest = MathF.Min(nearest, distance);
        }
        return nearest;
    }
}
