/*
 * Lists the models as bricks, each with its middle in studs and its row, from which BuildingModel
 * puts up the board and takes the picture.
 */
using static Mabbo.BuildingBrick;

namespace Mabbo;

/// <summary>Models of our own bricks, from easy to grand.</summary>
public static class BuildingModels
{
    /// <summary>
    /// A row is one brick high, so a taller brick takes up several: the gate's arch in row 1 is two
    /// high, and what stands on it is in row 3.
    /// </summary>
    public static readonly IReadOnlyList<BuildingModel> All =
    [
        new("Bricks/pyramid", (Six(Palette.Teal).Template, 0, 0), (Four(Palette.Sunflower).Template, 0, 1), (Two(Palette.Coral).Template, 0, 2)),
        new("Bricks/gate", (One(Palette.Coral).Template, -1.5f, 0), (One(Palette.Coral).Template, 1.5f, 0), (Arch(Palette.Sky).Template, 0, 1),
            (Two(Palette.Sunflower).Template, 0, 3)),
        new("Bricks/house", (OpeningBrick.Doors[1].Template, 0, 0),
            (SmallRoof(Palette.Coral, isLeft: true).Template, -1.5f, 3), (SmallRoof(Palette.Coral, isLeft: false).Template, 1.5f, 3),
            (One(Palette.Teal).Template, .5f, 5)),
        new("Bricks/castle", (Six(Palette.Lavender).Template, 0, 0), (One(Palette.Sky).Template, -2.5f, 1), (Two(Palette.Lavender).Template, 0, 1),
            (One(Palette.Sky).Template, 2.5f, 1),
            (Turret(Palette.Coral).Template, -2.5f, 2), (Turret(Palette.Coral).Template, 2.5f, 2)),
    ];
}
