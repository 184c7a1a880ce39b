/*
 * Builds the pictures that face painting needs for three styles: outlines, finishing details,
 * button icons and a shared mask. As turns the drawing methods and colours of a style into one
 * configuration, and Draw sets up the canvas so that those methods work in face units instead of
 * pixels. Later shapes cover earlier ones, so the order of calls decides what stays visible. The
 * detail method of a style serves twice, for the picture laid over the face and within the icon,
 * so a change to it shows in both.
 */
using SkiaSharp;

namespace Mabbo.DayAtTheFair;

/// <summary>Tiger, dinosaur and fairy princess, drawn in the square in which faces are printed: from -1 to 1, y runs down.</summary>
public static partial class FacePaints
{
    private const int size = 512;
    private const uint stripe = 0x4A2A20, scale = 0x1F7F50, tooth = 0xFFF8EC, gold = 0xFFC52B;

    /// <summary>What is there before any paint.</summary>
    public static readonly Picture LightFur = Draw("light fur", FaceAtlas.LightFur);

    /// <summary>White up to the edge of the face. Eyes lie over the paint, and lids are painted too.</summary>
    private static readonly Picture mask = Draw("where paint sticks", c =>
    {
        c.Clear(SKColors.Black);
        Oval(c, 0, 0, .98f, .98f, 0xFFFFFF);
    });

    /// <summary>
    /// Must stay below mask: static fields are set in the order of the text, and As copies mask,
    /// which would still be null here.
    /// </summary>
    public static readonly FacePaintConfiguration[] All =
    [
        As(FacePaintStyle.Tiger, TigerMask, Stripes, TigerEars, 0xFF7E12, Palette.Sunflower, tooth, Palette.Coral, Palette.Pink, 0x9A6240),
        As(FacePaintStyle.Dinosaur, Snout, Scales, DinosaurSpikes, 0x63C24E, 0x1FA98F, Palette.Butter, Palette.Tangerine, Palette.Sky, Palette.Lavender),
        As(FacePaintStyle.FairyPrincess, Butterfly, Crown, _ => { }, 0xFF9CC4, Palette.Lavender, Palette.Sky, Palette.Berry, Palette.Butter, tooth),
    ];

    /// <param name="colours">The little face on the button has the first one.</param>
    private static FacePaintConfiguration As(FacePaintStyle style, Action<SKCanvas> outline, Action<SKCanvas> detail, Action<SKCanvas> ears,
        params uint[] colours) => new()
    {
        style = style,
        paintingMask = mask,
        outline = Draw($"outline of {style}", outline),
        superImposedDetail = Draw($"details of {style}", detail),
        icon = Draw($"sign of {style}", c => Icon(c, colours[0], detail, ears)),
        palette = [.. colours],
    };

    private static void Stripes(SKCanvas c)
    {
        Leaf(c, 0, -.93f, 0, -.36f, .10f, stripe);
        foreach (int side in new[] { -1, 1 })
        {
            Leaf(c, side * .24f, -.90f, side * .13f, -.46f, .085f, stripe);
            Leaf(c, side * .50f, -.80f, side * .30f, -.50f, .08f, stripe);
            Leaf(c, side * .95f, -.18f, side * .66f, -.12f, .075f, stripe);
            Leaf(c, side * .97f, .10f, side * .62f, .14f, .085f, stripe);
            Leaf(c, side * .92f, .40f, side * .60f, .36f, .085f, stripe);
            Leaf(c, side * .74f, .68f, side * .48f, .55f, .075f, stripe);
            foreach (var (x, y) in new[] { (.26f, .30f), (.36f, .36f), (.28f, .41f) }) Oval(c, side * x, y, .024f, .024f, stripe);
        }
    }

    private static void Scales(SKCanvas c)
    {
        // Plates along the middle of the forehead, the largest on top.
        foreach (var (y, width) in new[] { (-.80f, .17f), (-.60f, .14f), (-.43f, .11f) })
            Shape(c, Palette.Tangerine, new(-width, y + .05f), new(0, y - .11f), new(width, y + .05f));
        foreach (int side in new[] { -1, 1 })
        {
            foreach (var (x, y, r) in new[] { (.40f, -.64f, .085f), (.60f, -.50f, .065f), (.30f, -.46f, .05f), (.78f, .02f, .085f), (.86f, .24f, .06f),
                (.68f, .22f, .05f), (.72f, .48f, .08f), (.56f, .66f, .055f) })
                Oval(c, side * x, y, r, r * .86f, scale);
            Shape(c, scale, new(side * .09f, .49f), new(side * .18f, .74f), new(side * .29f, .42f));
            // Smaller than the green tooth before it, which is left as a rim; the other way round,
            // green would cover the white.
            Shape(c, 0xFFFFFF, new(side * .11f, .495f), new(side * .185f, .70f), new(side * .265f, .435f));
        }
    }

    private static void Crown(SKCanvas c)
    {
        const int points = 5;
        for (int i = 0; i < points; i++)
        {
            // along runs from -2 to 2, so the crown bends and its points shrink outwards: the
            // middle one has its foot near -.58 and its tip at -.88, the outer ones -.48 and -.66.
            // Half a foot, .105, is half the step of .21, so neighbours meet.
            float along = i - (points - 1) / 2f, x = along * .21f, y = -.58f + along * along * .025f, high = .30f - MathF.Abs(along) * .06f;
            Shape(c, gold, new(x - .105f, y + .02f), new(x, y - high), new(x + .105f, y + .02f));
            Oval(c, x, y - high, .036f, .036f, i % 2 == 0 ? Palette.Berry : Palette.Sky);
        }
        // Dots closer together (.0235) than their radius (.042) run into one band, which comes
        // after the points to cover their feet.
        for (int i = -22; i <= 22; i++) Oval(c, i * .0235f, -.56f + i * i * .00028f, .042f, .042f, gold);
        Heart(c, 0, -.57f, .075f, Palette.Berry);
        foreach (int side in new[] { -1, 1 })
        {
            // A swirl of dots from the corner of each eye, and a star on the cheek.
            for (int i = 0; i < 9; i++)
            {
                var way = Outline.Angle(-.9f + i * .33f) * (.30f - i * .008f);
                Oval(c, side * (.52f + way.X), .02f + way.Y, .034f - i * .002f, .034f - i * .002f, i % 2 == 0 ? Palette.Berry : tooth);
            }
            Star(c, side * .62f, .52f, .12f, gold);
            Star(c, side * .80f, .66f, .06f, tooth);
            Star(c, side * .40f, .70f, .06f, tooth);
        }
    }

    /// <summary>A little face with that paint on, for the button.</summary>
    private static void Icon(SKCanvas c, uint paint, Action<SKCanvas> detail, Action<SKCanvas> ears)
    {
        // Shrinks the face and moves it down to leave room for ears: the middle spike of the
        // dinosaur ends at -1.26, which becomes (-1.26 + .12) * .82 = -.93, still inside the
        // square.
        c.Scale(.82f);
        c.Translate(0, .12f);
        // Before the face, which hides their lower parts.
        ears(c);
        Oval(c, 0, 0, 1.04f, 1, paint);
        FaceAtlas.LightFur(c);
        detail(c);
        foreach (int side in new[] { -1, 1 })
        {
            Oval(c, side * .40f, -.04f, .15f, .20f, 0x3B221C);
            Oval(c, side * .40f - .04f, -.11f, .055f, .064f, 0xFFFFFF);
        }
        Oval(c, 0, .20f, .12f, .085f, Palette.Rose);
        // The brown of the eyes, given as three bytes: an SKColor made from the single number
        // 0x3B221C would read its empty top byte as alpha and be invisible.
        using var line = new SKPaint { IsAntialias = true, Color = new(0x3B, 0x22, 0x1C), Style = SKPaintStyle.Stroke, StrokeWidth = .055f,
            StrokeCap = SKStrokeCap.Round };
        using var smile = SKPath.ParseSvgPathData("M -.22 .40 Q 0 .62 .22 .40");
        c.DrawPath(smile, line);
    }

    private static void TigerEars(SKCanvas c)
    {
        foreach (int side in new[] { -1, 1 })
        {
            // The same orange as the tiger's first colour in All, which paints the face of the
            // icon; change both together.
            Oval(c, side * .76f, -.76f, .32f, .32f, 0xFF7E12);
            Oval(c, side * .76f, -.76f, .17f, .17f, Palette.Pink);
        }
    }

    private static void DinosaurSpikes(SKCanvas c)
    {
        foreach (var (x, y) in new[] { (-.52f, -.86f), (0, -1.02f), (.52f, -.86f) })
            Shape(c, Palette.Tangerine, new(x - .2f, y + .12f), new(x, y - .24f), new(x + .2f, y + .12f));
    }

    private static Picture Draw(string name, Action<SKCanvas> draw) => new(size, size, c =>
    {
        // Moves before it scales: the shift is in pixels, and after the scale it would count 256
        // times. So -1 lands on pixel 0 and 1 on 512.
        c.Translate(size / 2, size / 2);
        c.Scale(size / 2);
        draw(c);
    })
    { Name = name };
}
