/*
 * Stages a theatre: the base class calls Fill after camera and light. Fill puts ground and stage
 * inside the frame, then lets curtains, pelmet, dinosaur and figures lean out. The stage and
 * pelmet models rely on paint staying in force from one shape to the next.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A red curtain, a moon on a string, and two stars of the theatre.</summary>
public sealed class ZindlesStagePlayTile : PlaysetTile
{
    protected override Mood Mood => Moods.Room;

    private static readonly Model theatre = new("Theatre", kit =>
    {
        kit.Paint(Palette.Wood).At(0, .2f, 0).Box(7.6f, .4f, 3.6f, .12f, 2);
        for (int i = -4; i <= 4; i++) kit.Paint(i % 2 == 0 ? Palette.Sunflower : Palette.Tangerine).At(i * .84f, .28f, 1.85f).Ball(.28f, .2f, .2f);
        kit.Paint(0x5B6BC0).At(0, 2.9f, -1.9f).Box(7.6f, 5.4f, .3f, .1f);
        // The product comes before the remainder, so i * 3 % 4 runs 0, 3, 2, 1, 0, 3, 2 and the
        // stars hang at 3.6, 4.8, 4.4, 4.0 and so on, scattered but the same each time.
        for (int i = 0; i < 7; i++) kit.Paint(Palette.Butter, glow: .6f).At(-2.7f + i * .9f, 3.6f + i * 3 % 4 * .4f, -1.7f).Extrude(Outline.Star(.2f), .1f, .04f);
        // The moon sets no paint and keeps the stars' butter yellow and glow.
        kit.At(1.2f, 4.1f, -1.5f, roll: 18).Extrude(Outline.Crescent(.75f), .26f, .1f, 3);
    });

    private static readonly Model pelmet = new("Pelmet", kit =>
    {
        kit.Paint(Palette.Coral).At(0, 5.1f, 0).Box(8, .7f, .5f, .2f, 3);
        // Each pass ends by setting coral again, since the next scallop sets no colour before its
        // ball and would otherwise turn yellow.
        for (int i = -4; i <= 4; i++) kit.At(i * .86f, 4.75f, .06f).Ball(.46f, .42f, .22f, 5).Paint(Palette.Sunflower).At(i * .86f, 4.32f, .1f).Ball(.1f).Paint(Palette.Coral);
    });

    protected override void Fill()
    {
        Ground(0xE5B98A, smoothFrom: 9);
        Behind(theatre, 0, 1);
        Show(Rooms.Curtain(2, 4.8f, Palette.Coral, Palette.Salmon, tied: 1), -3.1f, 0, y: 5);
        Show(Rooms.Curtain(2, 4.8f, Palette.Coral, Palette.Salmon, tied: -1), 3.1f, 0, y: 5);
        Show(pelmet, 0, 0);
        // The boards are .4 thick around y = .2, so their top is at .4; dinosaur and figures are
        // raised by that much to stand on them.
        Show(Toys.Dinosaur(), 2.1f, -.4f, y: .4f, yaw: 215, scale: 1.1f);
        Pose(Hobbins.Zindle, "Cheer", .8f, -1.1f, -.3f, y: .4f, yaw: 172);
        Pose(Friends.Harlo, "Wave", .9f, .75f, .5f, y: .4f, yaw: 188);
    }
}
