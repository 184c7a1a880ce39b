/*
 * Stages a bath scene for the base class, whose Build sets camera and light and then calls Fill.
 * Fill puts room and rug inside the frame with Behind; tub, foam, duck and figures go through Show
 * and Pose, so they lean out of it.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A tub full of foam, with a duck on top.</summary>
public sealed class LetsGetReadyTile : PlaysetTile
{
    protected override Mood Mood => Moods.Room;

    private static readonly Model foam = new("Foam", kit =>
    {
        foreach (var (x, y, z, r) in new[] { (-1.2f, 1.55f, .3f, .5f), (-.5f, 1.7f, .45f, .55f), (.3f, 1.6f, .5f, .5f), (1, 1.7f, .35f, .52f), (1.5f, 1.5f, 0, .4f), (-1.6f, 1.45f, -.1f, .38f), (-.9f, 1.2f, .85f, .3f), (.6f, 1.15f, .9f, .28f) })
            kit.Paint(Palette.Snow, .7f).At(x, y, z).Ball(r, 5);
        // The white glint scales with its bubble: its centre lies about .92 r out and its radius
        // is .2 r, so it breaks through the surface. It sits on the +z side, which Show's yaw of
        // 180 turns to the camera.
        foreach (var (x, y, z, r) in new[] { (-2.2f, 3.6f, .2f, .3f), (2.3f, 3.9f, .1f, .36f), (1.7f, 3, .6f, .2f), (-1.6f, 4.4f, 0, .22f), (.3f, 4.7f, .1f, .28f) })
            kit.Paint(Palette.Ice, 1).At(x, y, z).Ball(r, 5).Paint(Palette.White, 1).At(x - r * .35f, y + r * .4f, z + r * .75f).Ball(r * .2f, 2);
    });

    protected override void Fill()
    {
        Behind(new Model("Bathroom", kit => kit.Room(Rooms.Decor.Bathroom)), 0, -1.5f, yaw: 0);
        Behind(Rooms.Rug(2, Palette.Sunflower, Palette.Butter, Palette.Sunflower), 0, -1.6f);
        Show(Furniture.Bathtub(Palette.Sky), 0, .6f);
        Show(foam, 0, .3f);
        Show(Toys.Duck(), 1.35f, -.6f, y: 1.75f, yaw: 200, scale: .8f);
        Pose(Hobbins.Tobble, "Cheer", .8f, -.4f, .8f, y: .75f, yaw: 176);
        Pose(Hobbins.Mummy, "Laugh", .9f, 2.5f, -.6f, yaw: 205);
    }
}
