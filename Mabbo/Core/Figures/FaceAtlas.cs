/*
 * Paints the sheet of printed faces in five variants: eyes open, closed or left out, and the first
 * two again for painted faces. Each property asks its Lazy, which calls Paint once; Paint moves
 * the canvas into one cell after another and lets Face draw eyes, brows and mouth. Their shapes
 * are mostly SVG path text, parsed by Path, in the units that Paint has set with its scale. The
 * Vector3 fields name a cell by column / 4 and by a height counted from the bottom: Asleep, .25
 * and 0, is the second face of the lowest row.
 */
using SkiaSharp;

namespace Mabbo;

/// <summary>
/// The printed faces: a grid of 4 x 4, one cell for each expression, drawn in a square from -1 to 1 (y runs down). The lowest row holds four
/// more, for eaters, sleepers, rascals and sneezers.
/// </summary>
public static class FaceAtlas
{
    // Without a graphics card nothing is drawn so large that more could be seen.
    private static readonly int cell = Quality.Level <= 2 ? 256 : 384;
    /// <summary>
    /// In the units of a cell: side * eyeX puts the eyes at -.40 and .40, and as y runs down, eyeY
    /// lies just above the middle.
    /// </summary>
    private const float eyeX = .40f, eyeY = -.04f, mouthY = .43f;

    /// <summary>
    /// Only blush has a fourth number, its opacity: 0xB0 of 0xFF, about 69 percent, so the fur
    /// shows through the cheeks.
    /// </summary>
    private static readonly SKColor ink = new(0x3B, 0x22, 0x1C), tongue = new(0xF2, 0x7D, 0x7D), mouth = new(0x7C, 0x26, 0x2B),
        blush = new(0xF8, 0x8A, 0x6A, 0xB0), fur = new(0xFF, 0xEC, 0xCF), tear = new(0x7F, 0xD0, 0xF5);

    /// <summary>
    /// Painted at first use and not while the static fields are being filled: faces stands further
    /// down and would still be null if Paint read it then.
    /// </summary>
    private static readonly Lazy<Picture> open = new(() => Paint(Lids.Open)), closed = new(() => Paint(Lids.Closed)), without = new(() => Paint(Lids.None)),
        openOnPaint = new(() => Paint(Lids.Open, isPainted: true)), closedOnPaint = new(() => Paint(Lids.Closed, isPainted: true));

    public static Picture EyesOpen => open.Value;
    public static Picture EyesClosed => closed.Value;
    /// <summary>For those whose eyes are not printed.</summary>
    public static Picture WithoutEyes => without.Value;
    /// <summary>Only the features, to lie over a painted face.</summary>
    public static Picture EyesOpenOnPaint => openOnPaint.Value;
    public static Picture EyesClosedOnPaint => closedOnPaint.Value;

    // Beside the twelve of HumanExpression.
    public static readonly Vector3 Yummy = new(0, 0, 0), Asleep = new(.25f, 0, 0), Wink = new(.5f, 0, 0), Squint = new(.75f, 0, 0);

    /// <summary>That of somebody shocked, but with eyes shut: the third number says so.</summary>
    public static readonly Vector3 Yawn = new(HumanExpression.Shocked.XY(), 1);

    private enum Lids { Open, Closed, None }
    /// <summary>
    /// Wink and OneWide treat the two sides differently; side &gt; 0 is the eye on the right of the
    /// picture. A new member without a branch in Eye comes out as a plain open eye.
    /// </summary>
    private enum Eyes { Open, Happy, Wide, Half, Down, Up, Spiral, Squeezed, Squint, OneWide, Wink, Closed }
    private enum Brows { Soft, High, Worried, Angry, OneUp }
    private enum Mouth { Smile, Grin, Laugh, Wavy, SmallO, BigO, Flat, Frown, Cry, Aside, Yum, Sleep, Roar }

    /// <summary>From the upper left, row by row, as HumanExpression counts them.</summary>
    private static readonly (Eyes, Brows, Mouth)[] faces =
    [
        (Eyes.Open, Brows.Soft, Mouth.Smile), (Eyes.Open, Brows.High, Mouth.Grin), (Eyes.Happy, Brows.High, Mouth.Laugh), (Eyes.Open, Brows.OneUp, Mouth.Wavy),
        (Eyes.Up, Brows.High, Mouth.SmallO), (Eyes.Wide, Brows.High, Mouth.BigO), (Eyes.Half, Brows.Worried, Mouth.Flat),
        (Eyes.Down, Brows.Worried, Mouth.Frown),
        (Eyes.Spiral, Brows.Worried, Mouth.Wavy), (Eyes.Squeezed, Brows.Worried, Mouth.Cry), (Eyes.Open, Brows.Angry, Mouth.Frown),
        (Eyes.OneWide, Brows.OneUp, Mouth.Aside),
        (Eyes.Happy, Brows.Soft, Mouth.Yum), (Eyes.Closed, Brows.Soft, Mouth.Sleep), (Eyes.Wink, Brows.High, Mouth.Grin),
        (Eyes.Squint, Brows.Worried, Mouth.SmallO),
    ];

    private static Picture Paint(Lids lids, bool isPainted = false) => new(4 * cell, 4 * cell, c =>
    {
        // The cell follows from the place in the array, so the order of faces is fixed by whoever
        // looks a face up. A seventeenth would fall below the sheet.
        for (int i = 0; i < faces.Length; i++)
        {
            // Who is cross under a painted face roars.
            var face = isPainted && faces[i].Item2 == Brows.Angry ? (Eyes.Open, Brows.Angry, Mouth.Roar) : faces[i];
            c.Save();
            // The clip is set in pixels, so it must come before the canvas is moved; it holds each
            // face inside its own cell. For i = 6 and cell = 256 the column is 2 and the row 1:
            // the centre lies at 640, 384, and one unit is 128 pixels.
            c.ClipRect(SKRect.Create(i % 4 * cell, i / 4 * cell, cell, cell));
            c.Translate((i % 4 + .5f) * cell, (i / 4 + .5f) * cell);
            c.Scale(cell / 2f);
            if (!isPainted) LightFur(c);
            Face(c, face, lids);
            c.Restore();
        }
    })
    { Name = $"faces, eyes {lids}{(isPainted ? ", on paint" : "")}" };

    /// <summary>The light fur around the mouth, with red cheeks.</summary>
    public static void LightFur(SKCanvas c)
    {
        Fill(c, fur, $"M 0 .15 C .12 .15 .20 .15 .34 .14 C .62 .10 .82 .22 .80 .44 C .78 .72 .40 .84 0 .84 C -.40 .84 -.78 .72 -.80 .44 C -.82 .22 -.62 .10 -.34 .14 C -.20 .15 -.12 .15 0 .15 Z");
        foreach (int side in new[] { -1, 1 })
        {
            using var rouge = new SKPaint { IsAntialias = true, Color = blush, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, .035f) };
            c.DrawOval(side * .64f, .30f, .12f, .085f, rouge);
        }
    }

    private static void Face(SKCanvas c, (Eyes Eyes, Brows Brows, Mouth Mouth) face, Lids lids)
    {
        foreach (int side in new[] { -1, 1 })
        {
            // Without eyes the brows go too; only the mouth is left to draw.
            if (lids == Lids.None) break;
            Eye(c, face.Eyes, side, lids == Lids.Closed);
            Brow(c, face.Brows, side);
        }
        DrawMouth(c, face.Mouth);
    }

    private static void Eye(SKCanvas c, Eyes eyes, int side, bool closed)
    {
        float x = side * eyeX;
        // The order of these tests matters: happy, winking and squeezed eyes are lines already and
        // look the same on the sheet with closed eyes, so they are sorted out before closed is
        // asked. The other eye of a wink goes on to the later branches and can still be open or
        // shut.
        if (eyes == Eyes.Happy || eyes == Eyes.Wink && side > 0) Line(c, .05f, $"M {x - .13f} {eyeY + .07f} Q {x} {eyeY - .14f} {x + .13f} {eyeY + .07f}");
        else if (eyes is Eyes.Squeezed or Eyes.Squint)
            Line(c, .05f, $"M {x - side * .12f} {eyeY - .07f} L {x + side * .07f} {eyeY + .03f} L {x - side * .12f} {eyeY + .10f}");
        else if (closed || eyes == Eyes.Closed) Line(c, .045f, $"M {x - .12f} {eyeY + .02f} Q {x} {eyeY + .13f} {x + .12f} {eyeY + .02f}");
        else switch (eyes)
        {
            case Eyes.Half:
                // Heavy lids that hang down at the sides.
                float inner = x - side * .17f, outer = x + side * .17f;
                // The eye is drawn whole and cut off along the lid. The line of the lid follows
                // after Restore, or the clip would take away the upper half of its width.
                c.Save();
                using (var below = Path($"M {inner} {eyeY - .08f} Q {x} {eyeY - .06f} {outer} {eyeY + .05f} L {outer} {eyeY + .4f} L {inner} {eyeY + .4f} Z")) c.ClipPath(below, antialias: true);
                OpenEye(c, x, 1, look: new(0, .05f));
                c.Restore();
                Line(c, .045f, $"M {inner} {eyeY - .08f} Q {x} {eyeY - .06f} {outer} {eyeY + .05f}");
                break;
            case Eyes.Spiral:
                using (var spiral = new SKPathBuilder())
                {
                    for (int i = 0; i <= 48; i++)
                    {
                        // The radius grows from .016 to .016 + .0034 * 48 = .179, side winds the
                        // two spirals opposite ways, and 1.1 makes them a little taller than wide.
                        var point = Outline.Angle(i * .36f * side) * (.016f + .0034f * i) * new Vector2(1, 1.1f) + new Vector2(x, eyeY);
                        if (i == 0) spiral.MoveTo(point.X, point.Y);
                        else spiral.LineTo(point.X, point.Y);
                    }
                    using var line = spiral.Detach();
                    Stroke(c, .036f, line);
                }
                break;
            case Eyes.Wide: OpenEye(c, x, 1.17f); break;
            case Eyes.OneWide: OpenEye(c, x, side > 0 ? 1.16f : .86f); break;
            case Eyes.Up: OpenEye(c, x, 1.05f, look: new(.03f, -.03f)); break;
            case Eyes.Down: OpenEye(c, x, .96f, look: new(0, .055f)); break;
            default: OpenEye(c, x, 1); break;
        }
        if (eyes == Eyes.Squeezed) Fill(c, tear, $"M {x + side * .12f} {eyeY + .10f} q .17 .25 0 .34 q -.17 -.09 0 -.34");
        // Stands outside the branches, so the tear is there too when closed has turned the eye
        // into a line.
        if (eyes == Eyes.Down) Fill(c, tear, $"M {x + side * .11f} {eyeY + .18f} q .045 .08 0 .10 q -.045 -.02 0 -.10");
    }

    /// <summary>A tall dark eye with two white dots; where the large dot sits says where it looks.</summary>
    private static void OpenEye(SKCanvas c, float x, float size, Vector2 look = default)
    {
        // size scales only the dark oval; the white dots keep theirs. look is not mirrored, so
        // both eyes turn the same way, and the small dot follows by .6 of the distance.
        using var dark = new SKPaint { IsAntialias = true, Color = ink };
        using var shine = new SKPaint { IsAntialias = true, Color = SKColors.White };
        c.DrawOval(x, eyeY, .145f * size, .19f * size, dark);
        c.DrawOval(x - .04f + look.X, eyeY - .075f + look.Y, .055f, .064f, shine);
        c.DrawCircle(x + .05f + look.X * .6f, eyeY + .08f + look.Y * .6f, .026f, shine);
    }

    private static void Brow(SKCanvas c, Brows brows, int side)
    {
        // OneUp raises only the brow with side > 0. As y runs down, lift is subtracted: -.04 - .31
        // = -.35 at rest, -.42 when raised.
        float lift = brows == Brows.High || brows == Brows.OneUp && side > 0 ? .07f : 0, x = side * (eyeX + .01f), y = eyeY - .31f - lift;
        // Worried brows rise towards the middle, angry ones fall.
        var (inner, outer) = brows switch { Brows.Worried => (-.045f, .045f), Brows.Angry => (.05f, -.01f), _ => (.01f, .03f) };
        Line(c, .04f, $"M {x - side * .09f} {y + inner} Q {x + side * .01f} {y - (brows == Brows.Angry ? .02f : .05f)} {x + side * .10f} {y + outer}");
    }

    private static void DrawMouth(SKCanvas c, Mouth shape)
    {
        // There is no default: a new Mouth without a case here leaves its face without a mouth.
        switch (shape)
        {
            case Mouth.Smile: Line(c, .05f, $"M -.22 {mouthY - .03f} Q 0 {mouthY + .19f} .22 {mouthY - .03f}"); break;
            case Mouth.Grin: Gape(c, .20f, .21f); break;
            case Mouth.Laugh: Gape(c, .24f, .29f); break;
            case Mouth.Roar:
                Gape(c, .30f, .33f);
                // The teeth come after Gape, so that they lie over the tongue and the outline.
                foreach (int side in new[] { -1, 1 }) Fill(c, SKColors.White, $"M {side * .22f} {mouthY + .02f} l {side * -.10f} .03 l {side * .035f} .11 Z");
                break;
            case Mouth.Wavy: Line(c, .045f, $"M -.17 {mouthY + .06f} q .06 -.10 .12 -.02 t .12 0 t .11 -.03"); break;
            case Mouth.SmallO: Round(c, .055f, .06f); break;
            case Mouth.BigO: Round(c, .125f, .165f); break;
            case Mouth.Flat: Line(c, .045f, $"M -.12 {mouthY + .07f} Q .01 {mouthY + .02f} .13 {mouthY + .07f}"); break;
            case Mouth.Frown: Line(c, .045f, $"M -.14 {mouthY + .09f} Q 0 {mouthY - .05f} .14 {mouthY + .09f}"); break;
            case Mouth.Cry:
                // The type must be written out: with var this would be a plain string, its numbers
                // already formatted for the language of the machine, and Fill would not take it.
                FormattableString open =
                    $"M -.17 {mouthY + .17f} Q -.17 {mouthY - .02f} 0 {mouthY - .02f} Q .17 {mouthY - .02f} .17 {mouthY + .17f} Q 0 {mouthY + .11f} -.17 {mouthY + .17f} Z";
                Fill(c, mouth, open);
                Line(c, .035f, open);
                break;
            case Mouth.Aside: Line(c, .045f, $"M -.02 {mouthY + .05f} Q .08 {mouthY + .07f} .19 {mouthY - .01f}"); break;
            case Mouth.Yum:
                Fill(c, tongue, $"M .02 {mouthY + .05f} q .02 .15 .10 .13 q .08 -.02 .05 -.17 z");
                Line(c, .045f, $"M -.20 {mouthY - .02f} Q 0 {mouthY + .16f} .20 {mouthY - .02f}");
                break;
            case Mouth.Sleep: Round(c, .05f, .045f); break;
        }
    }

    private static void Gape(SKCanvas c, float half, float drop)
    {
        float top = mouthY - .03f, bottom = mouthY + drop, side = half * .8f;
        FormattableString shape = $"M {-half} {top} Q 0 {top + .08f} {half} {top} Q {side} {bottom} 0 {bottom} Q {-side} {bottom} {-half} {top} Z";
        Fill(c, mouth, shape);
        c.Save();
        using (var inside = Path(shape)) c.ClipPath(inside, antialias: true);
        using var pink = new SKPaint { IsAntialias = true, Color = tongue };
        // The tongue has its centre on the lower edge of the mouth, so the clip leaves only its
        // upper half. For the grin, with half = .20 and drop = .21, it sits at y = .64 and reaches
        // .124 to each side. Restore comes before the outline, which would otherwise lose its
        // outer half.
        c.DrawOval(0, mouthY + drop, half * .62f, drop * .42f, pink);
        c.Restore();
        Line(c, .035f, shape);
    }

    /// <summary>
    /// width and height are half-widths, as DrawOval takes radii: the .125 of BigO makes a mouth
    /// .25 wide.
    /// </summary>
    private static void Round(SKCanvas c, float width, float height)
    {
        using var dark = new SKPaint { IsAntialias = true, Color = mouth };
        c.DrawOval(0, mouthY + .06f, width, height, dark);
    }

    private static void Fill(SKCanvas c, SKColor colour, FormattableString path)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        using var shape = Path(path);
        c.DrawPath(shape, paint);
    }

    private static void Line(SKCanvas c, float width, FormattableString path)
    {
        using var line = Path(path);
        Stroke(c, width, line);
    }

    /// <summary>
    /// The caller keeps the path and disposes of it, as Line and the spiral do. width is in units
    /// of a cell: .05 is 6.4 pixels when cell is 256.
    /// </summary>
    private static void Stroke(SKCanvas c, float width, SKPath path)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = ink, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round };
        c.DrawPath(path, paint);
    }

    /// <summary>Numbers have a point in every language.</summary>
    private static SKPath Path(FormattableString data) => SKPath.ParseSvgPathData(FormattableString.Invariant(data));
}
