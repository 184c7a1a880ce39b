namespace Diorama;

/// <summary>How a thing's place in the picture is heard: from its side, and fainter the farther it is beside the picture.</summary>
internal static class Ears
{
    private const float width = .7f;

    public static (float Side, float Nearness) Hear(Vector3 place, int layer)
    {
        if (layer == Layers.Interface) return (0, 1);
        var seen = Camera.Main.WorldToViewport(place);
        if (seen.Z <= 0) return (0, 1);
        float away = seen.X - .5f;
        // Half a picture beside the edge nothing is left: the neighbouring scene keeps its noises to itself.
        float nearness = Math.Clamp(1 - (MathF.Abs(away) - .55f) * 2, 0, 1);
        return (Math.Clamp(away * 2, -1, 1) * width, nearness);
    }
}
