/*
 * Holds the artwork of the hunt: daisies, boxes, lids and the star are small models cut out as
 * pictures, while the rays are drawn straight onto a canvas. Lists are matched by index, so a box
 * and its lid share a paper. The Daisy method also serves HuntWords, which sets the same head on a
 * stalk.
 */
using SkiaSharp;

namespace Mabbo.CollectableHunt;

/// <summary>What a hunt for daisies shows on the screen.</summary>
internal static class HuntPictures
{
    public static readonly uint[] Colours = [Palette.White, Palette.Pink, Palette.Butter, Palette.Sky, Palette.Lavender];

    /// <summary>
    /// HuntWords takes a box and a lid by number for each of its three presents, so there must be
    /// at least three papers.
    /// </summary>
    private static readonly uint[] papers = [Palette.Coral, Palette.Teal, Palette.Berry];

    /// <summary>
    /// Static fields are set in the order they are written, so Colours and papers must stand above
    /// these lists, or Select would meet null.
    /// </summary>
    public static readonly IReadOnlyList<Snapshot>
        Daisies = [.. Colours.Select((colour, i) => Snapshot.CutOut($"Hunt/daisy-{i + 1}", new Model("Head", kit => kit.Daisy(colour)), size: 320, yaw: 180))],
        Boxes = [.. papers.Select((paper, i) => Snapshot.CutOut($"Hunt/box-{i + 1}", Box(paper), size: 384))],
        Lids = [.. papers.Select((paper, i) => Snapshot.CutOut($"Hunt/lid-{i + 1}", Lid(paper), size: 420))];

    /// <summary>
    /// The radius swings five times between .52 and 1 on the way round, which gives five points.
    /// </summary>
    public static readonly Snapshot Star = Snapshot.CutOut("Hunt/star", new Model("Star", kit => kit.Paint(Palette.Sunflower, .7f).At(0, 0, 0).Extrude(Outline.Around(90, a => (.76f + .24f * MathF.Sin(5 * a + 4 * MathF.PI)) * Outline.Angle(a)), .5f, .2f, 6)), size: 640, yaw: 180);

    /// <summary>Beams of light that turn behind the star.</summary>
    public static readonly Picture Rays = new(512, 512, canvas =>
    {
        const int beams = 12;
        var middle = new SKPoint(256, 256);
        using var light = new SKPaint { IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(middle, 256, [new(0xE6FFF3B8), new(0x00FFF3B8)], SKShaderTileMode.Clamp) };
        for (int i = 0; i < beams; i++)
        {
            using var way = new SKPathBuilder();
            way.MoveTo(middle.X, middle.Y);
            foreach (float side in new[] { -.28f, .28f })
            {
                // A beam has a slice of 30 degrees and fills 16.8 of it; the first reaches from
                // -8.4 to 8.4.
                var end = Outline.Angle((i + side) * MathF.Tau / beams) * 256;
                way.LineTo(middle.X + end.X, middle.Y + end.Y);
            }
            way.Close();
            using var beam = way.Detach();
            canvas.DrawPath(beam, light);
        }
    });

    /// <summary>A flower head that smiles, around the current place; its front is at +z.</summary>
    public static ModelKit Daisy(this ModelKit kit, uint petals)
    {
        kit.Paint(petals, .5f);
        // Place and roll both advance by 40 degrees, so another number of petals has to change
        // both.
        for (int i = 0; i < 9; i++)
        {
            var petal = Outline.Angle(i * MathF.Tau / 9) * .42f;
            kit.At(petal.X, petal.Y, 0, roll: i * 40).Ball(.24f, .15f, .09f, 4);
        }
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, .05f).Ball(.27f, .27f, .14f, 6).AsDetail();
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Cocoa, .7f).At(side * .09f, .05f, .175f).Ball(.032f, .045f, .02f, 3).Paint(Palette.Rose, .3f).At(side * .155f, -.04f, .155f).Ball(.035f, .024f, .015f, 2);
        return kit.Paint(Palette.Cocoa, .5f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.06f, -.05f, .185f), new(0, -.13f, .19f), new(.06f, -.05f, .185f)), .014f, 6, 2).AsDetail(false);
    }

    /// <summary>
    /// The ribbons are slightly larger than the paper box, by .025 at the sides and .005 on top, so
    /// that their faces do not coincide with it.
    /// </summary>
    private static Model Box(uint paper) => new("Box", kit => kit
        .Paint(paper, .5f).At(0, .5f, 0).Box(1.5f, 1, 1.5f, .1f, 3)
        .Paint(Palette.Butter, .5f).At(0, .5f, 0).Box(.3f, 1.01f, 1.55f, .03f, 1).Box(1.55f, 1.01f, .3f, .03f, 1));

    private static Model Lid(uint paper) => new("Lid", kit =>
    {
        kit.Paint(paper, .5f).At(0, .15f, 0).Box(1.66f, .32f, 1.66f, .08f, 3).Paint(Palette.Butter, .5f).At(0, .15f, 0).Box(.3f, .35f, 1.71f, .03f, 1).Box(1.71f, .35f, .3f, .03f, 1);
        foreach (int side in new[] { -1, 1 }) kit.At(side * .32f, .5f, 0, roll: side * 24).Ball(.33f, .18f, .2f, 5);
        kit.At(0, .42f, 0).Ball(.14f, 4);
    });
}
