namespace Mabbo.GardenTreehouse;

/// <summary>What toys on a single brick have in common: nothing stands on them, and in the cloud they are as high as the tray.</summary>
public static class BuildingToy
{
    public const int PICTURE_SIZE = 150;

    private const float halfWidth = .5f, thickness = .3f;

    /// <summary>The brick takes up this height on the board now, and nothing falls through its pole.</summary>
    public static void GrowTo(BrickBuildingProp prop, Parts parts, float height)
    {
        parts.Add<BoxCollider>("Pole").With(pole =>
            (pole.Center, pole.Size) = (new(0, (Bricks.Height + height) / 2, 0), new(thickness, height - Bricks.Height, thickness)));
        var component = prop.Get<BuildComponentProp>()!;
        component.attachPointVariations.Clear();
        component.polygonCollider2D = [new(-halfWidth, 0), new(halfWidth, 0), new(halfWidth, height), new(-halfWidth, height)];
    }
}
