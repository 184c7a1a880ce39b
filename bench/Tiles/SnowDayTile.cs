/*
 * Stages a snow scene: the base class calls Fill after camera and light, and Fill sets ground and
 * firs inside the frame, then snowman, flakes and figure leaning out of it.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A snowman in a blue hat; Zindle jumps for joy.</summary>
public sealed class SnowDayTile : PlaysetTile
{
    protected override Mood Mood => Moods.Snow;

    private static readonly Model flakes = new("Flakes", kit =>
    {
        foreach (var (x, y, z) in new[] { (2.9f, 4.7f, .5f), (1.4f, 5, 0), (.6f, 4.2f, 1), (-2.9f, 4.4f, 1), (3.2f, 3.2f, 1), (-3.1f, 2.7f, 1.2f), (.3f, 3, -1), (-2.6f, 5.1f, 0) })
            kit.Paint(Palette.Snow, .2f).At(x, y, z).Ball(.12f, 3);
    });

    protected override void Fill()
    {
        Ground(0xF4F8FF, smoothFrom: 1);
        Behind(Plants.Fir(snow: true), -3.1f, 2.6f, scale: 1.1f);
        Behind(Plants.Fir(snow: true), -1.2f, 4);
        Behind(Plants.Fir(snow: true), 3.5f, 3.2f, scale: 1.15f);
        Show(Toys.Snowman, 1.3f, .2f, scale: 1.25f);
        Show(flakes, 0, 0);
        // The copy made by "with" leaves the shared figure bareheaded. Its Head first calls that
        // of the shared figure, not its own, so it does not call itself, and then adds the hat.
        Pose(Hobbins.Zindle with { Head = kit => { Hobbins.Zindle.Head(kit); kit.WoolHat(Palette.Coral, Palette.White); } }, "Cheer", .8f, -1.7f, -1, yaw: 164);
    }
}
