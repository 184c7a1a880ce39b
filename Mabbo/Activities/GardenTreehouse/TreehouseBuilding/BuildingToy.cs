namespace Mabbo.GardenTreehouse;

/// <summary>What toys on a single brick have in common: nothing stands on them, and in the cloud they are as high as the tray.</summary>
public static class BuildingToy
{
    public const int PICTURE_SIZE = 150;

    private const float halfWidth = .5f;

    /// <summary>The brick takes up this height on the board now.</summary>
    public static void GrowTo(BrickBuildingProp prop, float height)
    {
        var component = prop.Get<BuildComponentProp>()!;
        component.attachPointVariations.Clear();
        component.polygonCollider2D = [new(-halfWidth, 0), new(halfWidth, 0), new(halfWidth, height), new(-halfWidth, height)];
    }
}
