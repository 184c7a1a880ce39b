/*
 * Sets a sailing boat between an island and two rows of waves, with two figures aboard. Fill
 * places the parts; the boat is leaned once in its own model, and Waves cuts each row from a
 * computed outline.
 */
using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A sailing boat on blue waves, an island behind it.</summary>
public sealed class BoatTripTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden with { Backdrop = Sky.Sea };

    private static readonly Model leaning = new("Leaning boat", kit => kit.Group(ModelKit.PlaceOf(new(0, .1f, 0), yaw: -104, roll: 3), () => kit.Add(Toys.SailingBoat)));

    /// <summary>
    /// The outline runs along the bottom from left to right and back along the top in steps of .1,
    /// to close the loop. The absolute sine makes round humps between .3 and .46, about 1.65 apart;
    /// the shift of .55 keeps the second row's humps from lining up with the first's.
    /// </summary>
    private static Model Waves(uint colour, float shift) => new("Waves", kit => kit.Paint(colour, .6f).At(0, 0, 0)
        .Extrude([new(-4.5f, -.6f), new(4.5f, -.6f), .. Enumerable.Range(0, 91).Select(i => 4.5f - i * .1f).Select(x => new Vector2(x, .3f + .16f * MathF.Abs(MathF.Sin((x + shift) * 1.9f))))], .4f, .07f, 3));

    protected override void Fill()
    {
        Ground(0x4FB2E8, smoothFrom: 2);
        Behind(new Model("Island", kit => kit.Paint(Palette.Sand).At(0, -.2f, 0).Ball(2.2f, .9f, 1.2f, 7)), 3.4f, 4.2f);
        Behind(Plants.Palm(2.4f), 3.2f, 4.2f, y: .4f, scale: .8f);
        Show(leaning, 0, .2f);
        Behind(Waves(Palette.Sky, 0), 0, -1.35f, y: .05f);
        Behind(Waves(0x8FD6F6, .55f), 0, -1.9f, y: -.25f);
        Pose(Hobbins.Zindle, "Wave", .9f, -1.15f, -.12f, y: .75f, yaw: 170);
        Pose(Hobbins.Tobble, "Cheer", .8f, 1.35f, .34f, y: .82f, yaw: 182);
    }
}
