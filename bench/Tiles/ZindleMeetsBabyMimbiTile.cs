/*
 * Stages a nursery scene. Build in the base class sets camera and light before it calls Fill,
 * which keeps room, rug and bookcase inside the frame and lets the static mobile, the teddy and
 * both figures lean out.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>The baby on her blanket, a teddy larger than herself, and a proud Zindle.</summary>
public sealed class ZindleMeetsBabyMimbiTile : PlaysetTile
{
    protected override Mood Mood => Moods.Room;

    private static readonly Model mobile = new("Mobile", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Tube([new(0, .3f, 0), default], .07f, 10).At(0, 0, 0).Drum(.9f, .12f, .05f, 24);
        uint[] colours = [Palette.Sunflower, Palette.Pink, Palette.Sky, Palette.Lavender];
        for (int i = 0; i < 4; i++)
        {
            // Quarter turns, shifted by half a radian. The radius of .85 keeps the strings just
            // inside the rim of the disc, which is .9.
            var spot = .85f * Outline.Angle(i * MathF.Tau / 4 + .5f);
            kit.Paint(Palette.White).At(0, 0, 0).Tube([new(spot.X, 0, spot.Y), new(spot.X, -.7f, spot.Y)], .02f, 5, 1);
            kit.Paint(colours[i]).At(spot.X, -.95f, spot.Y).Extrude(i % 2 == 0 ? Outline.Star(.36f) : Outline.Heart(.3f), .18f, .07f, 3);
        }
    });

    protected override void Fill()
    {
        Behind(new Model("Nursery", kit => kit.Room(Rooms.Decor.Nursery)), 0, -1.5f, yaw: 0);
        Behind(Rooms.Rug(2.6f, Palette.Pink, Palette.White, Palette.Pink), .2f, -.8f);
        Behind(Furniture.Bookcase(), 3, 2.6f, scale: .8f);
        // The model hangs down from its origin: at y = 5 and scale 1.1 the shapes, .95 below it,
        // come to about 3.96, above the figures.
        Show(mobile, .6f, .3f, y: 5, scale: 1.1f);
        Show(Toys.Teddy(), 2.1f, .5f, yaw: 195, scale: 1.7f);
        Pose(Hobbins.Mimbi, "Laugh", .9f, .45f, -.9f, yaw: 182);
        Pose(Hobbins.Zindle, "Wave", .9f, -1.75f, -.3f, yaw: 160);
    }
}
