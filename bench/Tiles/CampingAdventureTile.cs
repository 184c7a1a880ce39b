/*
 * Arranges a tent, firs, a log and two waving figures around a camp fire at dusk. The fire is a
 * model of stones, logs and glowing flames, whose outline comes from BirthdayPartyTile.Flame.
 */
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>Dusk at the tent, a fire in front of it.</summary>
public sealed class CampingAdventureTile : PlaysetTile
{
    /// <summary>
    /// The x and z given here are those at which Fill shows the fire, so move both together or the
    /// light leaves the flames.
    /// </summary>
    protected override Mood Mood => Moods.Campfire(new(.55f, 1, -1.5f));

    private static readonly Model fire = new("Camp fire", kit =>
    {
        for (int i = 0; i < 9; i++)
        {
            var spot = 1.05f * Outline.Angle(i * MathF.Tau / 9);
            kit.Paint(Palette.Stone, .3f).At(spot.X, .12f, spot.Y * .8f).Ball(.25f, .2f, .22f);
        }
        // A roll of 90 lays the logs down, and yaws of 30, 90 and 150 cross them in a star.
        for (int i = 0; i < 3; i++) kit.Paint(i == 1 ? Palette.Wood : Palette.Bark).At(0, .26f, 0, yaw: 30 + i * 60, roll: 90).Box(.34f, 1.7f, .34f, .16f, 3);
        // The flames shrink as z grows, from 1.55 high at -.1 to .78 at .35.
        kit.Paint(Palette.Coral, glow: .75f).At(0, .35f, -.1f).Lathe(18, BirthdayPartyTile.Flame(.52f, 1.55f));
        kit.Paint(Palette.Tangerine, glow: .75f).At(.25f, .3f, .12f).Lathe(18, BirthdayPartyTile.Flame(.36f, 1.05f)).At(-.27f, .3f, .12f).Lathe(18, BirthdayPartyTile.Flame(.32f, .9f));
        kit.Paint(Palette.Sunflower, glow: .75f).At(0, .28f, .35f).Lathe(18, BirthdayPartyTile.Flame(.25f, .78f));
    });

    protected override void Fill()
    {
        Ground(0x6FAE6A, smoothFrom: .5f);
        Behind(Plants.Fir(), -3.6f, 3.4f, scale: .95f);
        Behind(Plants.Fir(), 3.3f, 3.2f);
        Behind(Plants.Fir(), 1.6f, 4.2f, scale: .9f);
        Show(Buildings.Tent(Palette.Sunflower, Palette.Tangerine, panels: 3), -.5f, .8f, yaw: 166);
        Show(Stones.Log(2.4f), 2.35f, .5f, yaw: 205);
        Show(fire, .55f, -1.5f);
        Pose(Hobbins.Tobble, "Wave", .9f, 2.35f, .3f, y: .45f, yaw: 208);
        Pose(Hobbins.Daddy, "Wave", .9f, -2.35f, -.5f, yaw: 162);
    }
}
