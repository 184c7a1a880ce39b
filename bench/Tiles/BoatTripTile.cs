using System.Numerics;
using Diorama;

namespace Mabbo.Bench.Tiles;

/// <summary>A sailing boat on blue waves, an island behind it.</summary>
public sealed class BoatTripTile : PlaysetTile
{
    protected override Mood Mood => Moods.Garden with { Backdrop = Sky.Sea };

    private static readonly Model boat = new("Boat", kit => kit.Group(ModelKit.PlaceOf(new(0, .1f, 0), yaw: -14, roll: 3), () =>
    {
        Vector2[] deck = Outline.Fillet([new(2.3f, -.85f), new(2.3f, .85f), new(-1.3f, .95f), new(-2.75f, 0), new(-1.3f, -.95f)], .55f, 6, closed: true);
        kit.Paint(Palette.Coral).At(0, 0, 0).Slab(deck, 1.25f, .3f, 4);
        kit.Paint(Palette.White).At(Matrix4x4.CreateScale(1.04f, 1, 1.06f) * Matrix4x4.CreateTranslation(0, 1.12f, 0)).Slab(deck, .32f, .14f, 3);
        kit.Paint(Palette.White).At(-.35f, 1.3f, -.65f).Cylinder(.1f, 3.6f, .05f, 14);
        Vector2[] sail = Outline.Fillet([new(-.18f, 0), new(-2.25f, .15f), new(-.18f, 2.75f)], .16f, 4, closed: true);
        kit.Paint(Palette.Sunflower).At(-.35f, 2, -.65f).Extrude(sail, .22f, .1f, 3);
        Vector2[] jib = [.. sail.Select(p => new Vector2(-p.X * .62f, p.Y * .8f)).Reverse()];
        kit.Paint(Palette.White).At(-.35f, 2.05f, -.65f).Extrude(jib, .22f, .1f, 3);
        kit.Group(-1.1f, 2.9f, -.5f, 0, () => kit.Blossom(Palette.Berry, .2f));
        kit.Paint(Palette.Berry).At(-.78f, 5, -.65f).Extrude(Outline.Fillet([new(.4f, -.25f), new(.4f, .25f), new(-.5f, 0)], .08f, 3, closed: true), .14f, .05f);
        kit.Paint(Palette.White).At(0, 0, 0).Tube([.. Outline.Circle(.36f, 32).Append(new(.36f, 0)).Select(p => new Vector3(p.X, .72f + p.Y, 1))], .13f, 10, 0);
    }));

    private static Model Waves(uint colour, float shift) => new("Waves", kit => kit.Paint(colour, .6f).At(0, 0, 0)
        .Extrude([new(-4.5f, -.6f), new(4.5f, -.6f), .. Enumerable.Range(0, 91).Select(i => 4.5f - i * .1f).Select(x => new Vector2(x, .3f + .16f * MathF.Abs(MathF.Sin((x + shift) * 1.9f))))], .4f, .07f, 3));

    protected override void Fill()
    {
        Ground(0x4FB2E8, smoothFrom: 2);
        Behind(new Model("Island", kit => kit.Paint(Palette.Sand).At(0, -.2f, 0).Ball(2.2f, .9f, 1.2f, 7)), 3.4f, 4.2f);
        Behind(Plants.Palm(2.4f), 3.2f, 4.2f, y: .4f, scale: .8f);
        Show(boat, 0, .2f);
        Behind(Waves(Palette.Sky, 0), 0, -1.35f, y: .05f);
        Behind(Waves(0x8FD6F6, .55f), 0, -1.9f, y: -.25f);
        Pose(Hobbins.Zindle, "Wave", .9f, -1.15f, -.12f, y: .75f, yaw: 170);
        Pose(Hobbins.Tobble, "Cheer", .8f, 1.35f, .34f, y: .82f, yaw: 182);
    }
}
