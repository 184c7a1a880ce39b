/*
 * Sets a giant pumpkin on a lawn with shed, fence and flowers, Grandpa beside it and Tobble on
 * top. Fill does all the placing.
 */
using Diorama;
using Mabbo.GrandpaHobbinsGarden;

namespace Mabbo.Bench.Tiles;

/// <summary>A pumpkin that won every prize, and Grandpa beside it.</summary>
public sealed class GrandpaHobbinsGardenTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden;

    protected override void Fill()
    {
        Ground(Palette.Lawn);
        Behind(Buildings.Shed(), 2.6f, 3.4f);
        Behind(Buildings.Fence(9), 4, 2.2f);
        Behind(Plants.Sunflower(3.4f), -3, 1.6f);
        Behind(Plants.Tulip(), -3, -1.6f);
        Behind(Plants.Tulip(Palette.Sunflower), 3.1f, -1.9f);
        Show(GardenThings.Pumpkin, 1.1f, -.2f, scale: 1.15f);
        Show(Toys.WateringCan(), -1.3f, -1.9f, y: .93f, yaw: 100);
        Pose(Hobbins.Grandpa, "Cheer", .8f, -1.75f, -.1f, yaw: 164);
        // Tobble shares the pumpkin's x and stands at 2.45 on top of it, so its scale and his
        // height depend on each other.
        Pose(Hobbins.Tobble, "Cheer", .8f, 1.1f, .1f, y: 2.45f, yaw: 184);
    }
}
