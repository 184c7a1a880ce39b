using SkiaSharp;

namespace Mabbo.GardenTreehouse;

/// <summary>What toys on a single brick have in common: nothing stands on them, and in the cloud lies a small drawing.</summary>
public static class BuildingToy
{
    private const float halfWidth = .5f;
    private const int scale = 36, width = 100, height = 140;

    /// <summary>The brick takes up this height on the board now.</summary>
    public static void GrowTo(BrickBuildingProp prop, float height)
    {
        var component = prop.Get<BuildComponentProp>()!;
        component.attachPointVariations.Clear();
        component.polygonCollider2D = [new(-halfWidth, 0), new(halfWidth, 0), new(halfWidth, height), new(-halfWidth, height)];
    }

    /// <param name="draw">In studs, from the middle of the brick's foot upwards.</param>
    public static Picture Draw(Action<SKCanvas> draw) => new(width, height, canvas =>
    {
        canvas.Translate(width / 2f, height - 8);
        canvas.Scale(scale, -scale);
        draw(canvas);
    });
}
