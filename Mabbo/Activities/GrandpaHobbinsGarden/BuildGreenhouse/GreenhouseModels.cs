using static Mabbo.GrandpaHobbinsGarden.GreenhousePieces;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>What the sign shows, from easy to grand.</summary>
public static class GreenhouseModels
{
    private static readonly (ITemplate<BrickBuildingProp> Brick, float X, int Row)[]
        hut = [(BuildAGreenhouseDoorProp.Template, 0, 0), (LeftRoof.Template, -1.5f, 3), (RightRoof.Template, 1.5f, 3)],
        windows = [(Tomatoes.Template, -3, 0), (Sunflower.Template, 3, 0)];

    // Who has built one has half of the next. No pot stands on a ridge: the cloud would hide it.
    public static readonly IReadOnlyList<BuildingModel> All =
    [
        new("GrandpaHobbinsGarden/hut", hut),
        new("GrandpaHobbinsGarden/hut with windows", [.. hut, .. windows]),
        new("GrandpaHobbinsGarden/hut with pots", [.. hut, .. windows, (Tulip.Template, -3.5f, 3), (Cactus.Template, 3.5f, 3)]),
        new("GrandpaHobbinsGarden/glasshouse", [(BuildAGreenhouseDoorProp.Template, 0, 0), .. windows, (LargeLeftRoof.Template, -2.5f, 3),
            (LargeRightRoof.Template, 2.5f, 3)]),
        new("GrandpaHobbinsGarden/flower table", (Tomatoes.Template, -2, 0), (Sunflower.Template, 2, 0), (Board, 0, 3), (Cactus.Template, -2.5f, 4),
            (Tulip.Template, -.5f, 4), (Tulip.Template, .5f, 4), (Cactus.Template, 2.5f, 4)),
    ];
}
