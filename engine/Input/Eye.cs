namespace Diorama;

/// <summary>What stands at a point of the picture: the nearest model, triangle by triangle. Touch areas are boxes, but nobody sees boxes.</summary>
internal static class Eye
{
    /// <summary>What covers less of what is behind it counts as clear.</summary>
    private const float leastCover = .1f;

    private static readonly List<(float Distance, Renderer Look, Ray Way)> ahead = [];

    /// <summary>What the ray meets first of all that can be seen on these layers, and how far away; null before the open sky.</summary>
    /// <param name="isSeenThrough">Passes over what it says yes to.</param>
    public static Transform? FirstSeen(Ray ray, int mask, out float distance, Func<Transform, bool>? isSeenThrough = null)
    {
        foreach (var renderer in Game.Current.Module<Sight>().Renderers)
            if ((mask >> renderer.Transform.Layer & 1) != 0 && IsSolid(renderer) && renderer.Bounds.Meet(ray.Origin, ray.Direction) is var near && float.IsFinite(near))
            {
                // A longer step on the same line: so distances are those at which he is seen.
                float seenAt = renderer.Transform.InParents<ISomebody>()?.SeenAt ?? 1;
                ahead.Add((near * seenAt, renderer, ray with { Direction = ray.Direction / seenAt }));
            }
        ahead.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        distance = float.PositiveInfinity;
        Transform? seen = null;
        foreach (var (near, look, way) in ahead)
        {
            // All the others are further away.
            if (near >= distance) break;
            float met = Meet(look, way, distance);
            if (met < distance && isSeenThrough?.Invoke(look.Transform) != true) (distance, seen) = (met, look.Transform);
        }
        ahead.Clear();
        return seen;
    }

    /// <summary>A model, or a part of one that moves by itself; nothing flat, and nothing clear.</summary>
    private static bool IsSolid(Renderer look) =>
        look is MeshRenderer { Mesh: not null, Parts.Count: 0 } or PartRenderer { Whole: { Mesh: not null, IsActiveAndEnabled: true } }
        && (look.Material.Blending == Blending.None || look.Colour.A >= leastCover);

    private static float Meet(Renderer look, Ray ray, float most)
    {
        if (!Matrix4x4.Invert(look.Transform.ToWorldMatrix, out var inwards)) return most;
        // Its length there is left as it is: so distances along the way stay those of the world.
        Vector3 from = Vector3.Transform(ray.Origin, inwards), way = Vector3.TransformNormal(ray.Direction, inwards);
        return look is PartRenderer part ? part.Whole!.Mesh!.Meet(from, way, most, part.Number, look.Material.IsTwoSided)
            : ((MeshRenderer)look).Mesh!.Meet(from, way, most, isTwoSided: look.Material.IsTwoSided);
    }
}
