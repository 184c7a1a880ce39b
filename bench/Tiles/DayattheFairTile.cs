/*
 * Shows a Ferris wheel before a tent and bunting, with two figures at its foot. The wheel is one
 * model of legs, rim, spokes, cabins and a star on the hub, all built around a hub height of 2.95
 * that is repeated in each step.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A wheel of many colours turns over the fair.</summary>
public sealed class DayattheFairTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden;

    private static readonly Model wheel = new("Ferris wheel", kit =>
    {
        // The loop below takes one colour for each of its eight cabins, so the two counts must
        // agree.
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky, Palette.Lavender, Palette.Tangerine, Palette.Berry];
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Navy).At(0, 0, 0).Tube([new(side * 1.7f, 0, -.6f), new(0, 2.95f, -.6f)], .16f, 10);
        kit.Paint(Palette.White).At(0, 2.95f, 0).Tube([.. ModelKit.Path(48, t => new(1.9f * MathF.Cos(t * MathF.Tau), 1.9f * MathF.Sin(t * MathF.Tau), 0))], .12f, 10, 0);
        for (int i = 0; i < 8; i++)
        {
            // The added .2 turns the wheel a little, so that no spoke stands exactly upright or
            // level.
            var spot = Outline.Angle(i * MathF.Tau / 8 + .2f);
            kit.Paint(colours[i]).At(0, 2.95f, 0).Tube([default, new(spot.X * 1.85f, spot.Y * 1.85f, 0)], .07f, 8);
            // The cabins are moved from the rim straight down, not along the spoke, so they hang
            // upright all round. Even at the lowest point of the rim one would clear the ground:
            // 2.95 - 1.9 - .42 - .3 = .33.
            float x = spot.X * 1.9f, y = 2.95f + spot.Y * 1.9f;
            kit.At(x, y - .42f, .15f).Ball(.36f, .3f, .34f, 5).Paint(Palette.White).At(x, y - .05f, .15f).Cylinder(.36f, .14f, .06f, 18, 2).Paint(colours[i]).At(x, y + .08f, .15f).Ball(.3f, .16f, .3f, 4);
        }
        kit.Paint(Palette.Sunflower).At(0, 2.95f, .1f).Extrude(Outline.Star(.5f), .3f, .1f, 3);
    });

    protected override void Fill()
    {
        Ground(Palette.Lawn);
        Behind(Buildings.Bunting(9, 9, .7f), 0, 3.4f, y: 5.2f);
        Behind(Buildings.Tent(Palette.Berry, Palette.White, panels: 3), -2.9f, 3);
        Show(wheel, .95f, 1.2f, scale: 1.04f);
        Pose(Friends.Velka, "Cheer", .8f, 2.2f, -1, yaw: 200);
        Pose(Hobbins.Zindle, "Wave", .9f, -1.7f, -1.2f, yaw: 166);
    }
}
