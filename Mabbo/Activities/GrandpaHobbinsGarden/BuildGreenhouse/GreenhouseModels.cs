using static Mabbo.GrandpaHobbinsGarden.GreenhousePieces;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What the sign shows, from easy to grand.</summary>
public static class GreenhouseModels
{
    private static readonly (ITemplate<BrickBuildingProp> Brick, float X, int Row)[]
        hut = [(BuildAGreenhouseDoorProp.Template, 0, 0), (LeftRoof.Template, -1.5f, 3), (RightRoof.Template, 1.5f, 3)],
        glasshouse = [(BuildAGreenhouseDoorProp.Template, 0, 0), (Tomatoes.Template, -3, 0), (Sunflower.Template, 3, 0), (LargeLeftRoof.Template, -2.5f, 3),
            (LargeRightRoof.Template, 2.5f, 3)];

    // Who has built the first has half of the second.
    public static readonly IReadOnlyList<BuildingModel> All =
    [
        new("GrandpaHobbinsGarden/hut", hut),
        new("GrandpaHobbinsGarden/hut with pots", [.. hut, (Tulip.Template, -.5f, 5), (Cactus.Template, .5f, 5)]),
        new("GrandpaHobbinsGarden/glasshouse", glasshouse),
        new("GrandpaHobbinsGarden/glasshouse with pots", [.. glasshouse, (Tulip.Template, -.5f, 6), (Cactus.Template, .5f, 6)]),
        new("GrandpaHobbinsGarden/flower table", (Tomatoes.Template, -2, 0), (Sunflower.Template, 2, 0), (Board, 0, 3), (Cactus.Template, -2.5f, 4),
            (Tulip.Template, -.5f, 4), (Tulip.Template, .5f, 4), (Cactus.Template, 2.5f, 4)),
    ];
}
