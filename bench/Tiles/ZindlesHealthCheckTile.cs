/*
 * Stages a surgery scene from a static eye chart and couch. The base class calls Fill after camera
 * and light; Fill keeps room and chart inside the frame, while couch, teddy and figures lean out
 * of it.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>The doctor looks into a teddy's ear; everybody is well.</summary>
public sealed class ZindlesHealthCheckTile : PlaysetTile
{
    protected override Mood Mood => Moods.Room;

    private static readonly Model chart = new("Eye chart", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Extrude(Outline.RoundRect(2, 2.6f, .2f), .16f, .06f);
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Berry, Palette.Lavender];
        // Row 0 holds one shape, row 2 three, each row centred by i - row / 2: in row 2 x is -.56,
        // 0 and .56. Stars and hearts shrink from row to row. The last row ends at colour index 5,
        // the last of six, so a fourth row would run past the array.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i <= row; i++)
                kit.Paint(colours[row * 2 - (row == 2 ? 1 : 0) + i]).At((i - row / 2f) * .56f, .75f - row * .75f, .1f)
                    .Extrude(i % 3 == 0 ? Outline.Star(.36f - row * .07f) : i % 3 == 1 ? Outline.Heart(.28f - row * .05f) : Outline.Circle(.22f), .12f, .04f);
    });

    private static readonly Model couch = new("Couch", kit =>
    {
        kit.Paint(Palette.White).At(0, .6f, 0).Box(3, .3f, 1.4f, .12f, 2);
        kit.Paint(Palette.Berry).At(0, .95f, 0).Box(3.2f, .45f, 1.5f, .2f, 3).At(-1.3f, 1.3f, 0, roll: -16).Box(.7f, .35f, 1.2f, .16f, 3);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White).At(side * 1.25f, .3f, .45f).Cylinder(.12f, .35f, .05f).At(side * 1.25f, 0, -.45f).Cylinder(.12f, .65f, .05f);
    });

    protected override void Fill()
    {
        Behind(new Model("Surgery", kit => kit.Room(Rooms.Decor.Surgery)), 0, -1.5f, yaw: 0);
        Behind(chart, -.1f, 3.2f, y: 3.9f);
        Show(couch, 1.4f, .2f, yaw: 188);
        // The couch's cushion ends at .95 + .225 = 1.175, so y = 1.2 sets the teddy on top of it.
        Show(Toys.Teddy(), .7f, -.1f, y: 1.2f, yaw: 175, scale: .9f);
        Pose(Hobbins.Zindle, "Laugh", .9f, 2, .3f, y: .75f, yaw: 190);
        Pose(Friends.DrGorrel, "Wave", .9f, -1.8f, -.4f, yaw: 160);
    }
}
