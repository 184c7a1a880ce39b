/*
 * Builds a kitchen with a laid table and two figures beside it. Fill does all the work, from the
 * room and furniture to the food and the poses.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A tower of pancakes higher than the cook.</summary>
public sealed class FoodFunTile : PlaysetTile
{
    protected override Mood Mood => Moods.Room;

    protected override void Fill()
    {
        Behind(new Model("Kitchen", kit => kit.Room(Rooms.Decor.Kitchen)), 0, -1.5f, yaw: 0);
        Behind(Furniture.Oven(), -2.6f, 2.4f);
        Behind(Furniture.Shelf(2.6f, Palette.Coral, Palette.Sunflower, Palette.Berry), 2.2f, 3.2f, y: 3.9f);
        // The table is 1.5 high, which is the y of what stands on it; the pancakes share the
        // plate's x and z and start .1 higher.
        Show(Furniture.Table(4.2f, 2.2f, 1.5f), .9f, .2f);
        Show(Foods.Plate(), .6f, -.1f, y: 1.5f, scale: 1.5f);
        Show(Foods.Pancakes(7), .6f, -.1f, y: 1.6f, scale: 1.5f);
        Show(Foods.Syrup, -.62f, .1f, y: 1.5f, scale: 1.05f);
        Show(Foods.Apple(), 1.75f, -.4f, y: 1.5f);
        Pose(Hobbins.Tobble, "Cheer", .8f, 2.45f, 1.5f, y: .75f, yaw: 188);
        Pose(Hobbins.Daddy, "Laugh", .9f, -2, -.9f, yaw: 160);
    }
}
