/*
 * Collects drawing steps for a backdrop and turns them into one picture. The constructor puts the
 * gradient first; each chained call appends a step to the same object, so later steps paint over
 * earlier ones. Picture is created when first read and then kept, so finish the chain before
 * reading it. The named skies are recipes that build a new Sky at each read; hold on to one if its
 * picture is to be used again.
 */
using SkiaSharp;

namespace Mabbo;

/// <summary>
/// The painted sky behind a set, already out of focus. Places are pixels of a picture 1680 wide and 720 high, counted from its upper left;
/// a screen of 16:9 shows the middle 1280 of them, one of 4:3 the middle 960.
/// </summary>
public sealed class Sky
{
    public const int Width = 1680, Height = 720;

    /// <summary>
    /// Run in order on one canvas, from back to front.
    /// </summary>
    private readonly List<Action<SKCanvas>> strokes = [];

    /// <summary>A sky that runs from the first colour at the top to the last one at <paramref name="horizon"/>.</summary>
    public Sky(float horizon, params uint[] colours) => strokes.Add(canvas =>
    {
        // The colours are spaced evenly: five of them over a horizon of 400 lie 100 apart. Clamp
        // fills everything below the horizon with the last one.
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, horizon), [.. colours.Select(Ink)], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, Width, Height, paint);
    });

    /// <summary>
    /// Clear returns a new Sky here, so these clouds are not added to anyone else's.
    /// </summary>
    public static Sky Day => Clear.Cloud(840, 100).Cloud(1130, 60, .7f).Cloud(270, 130, .9f).Cloud(1560, 130, .9f).Cloud(60, 60, .6f);

    /// <summary>Without clouds, for those that hang in the set and drift.</summary>
    public static Sky Clear => new Sky(400, 0x74CBF7, 0x95D9F9, 0xB7E7FB, 0xDAF0F1, 0xFFF6DE)
        .Hill(450, 520, 330, 0xB4E0A8).Hill(1100, 560, 390, 0xA5DA98).Hill(760, 620, 390, 0x8FD07E, 5).Hill(1440, 600, 340, 0x86CB74, 5)
        .Hill(220, 610, 350, 0x86CB74, 5);

    /// <summary>
    /// Stars reach down to 330 while the highest hill rises to about 220, so the hills must come
    /// later to cover them.
    /// </summary>
    public static Sky Dusk => new Sky(400, 0x1B2458, 0x2C3A7E, 0x5A57A0, 0xB9749C, 0xFFB070)
        .Stars(60, 330).Glow(1185, 105, 190, 0xFFF0C8, 80)
        .Hill(460, 560, 330, 0x4A5591).Hill(1140, 590, 390, 0x44508A).Hill(800, 640, 360, 0x35477A, 5).Hill(150, 640, 330, 0x35477A, 5)
        .Hill(1560, 640, 330, 0x35477A, 5);

    /// <summary>
    /// The tallest peak comes first, so the lower ones overlap its flanks and seem nearer.
    /// </summary>
    public static Sky Winter => new Sky(430, 0x4FB0F0, 0x7CC9F7, 0xB0E1FB, 0xDDF1FC, 0xFFF2DC)
        .Peak(1160, 430, 560, 300, 0x8FB0E6).Peak(820, 450, 480, 210, 0xA4C0EE).Peak(1440, 460, 460, 240, 0xA4C0EE).Peak(240, 450, 460, 200, 0xA4C0EE)
        .Cloud(620, 70, .7f).Cloud(1380, 60, .6f).Cloud(120, 90, .8f);

    /// <summary>What one sees through a window by day.</summary>
    public static Sky Outside => new Sky(330, 0x8AD6FA, 0xBDE9FC, 0xFFF4DA).Cloud(680, 120, .6f).Cloud(1000, 90, .6f)
        .Hill(530, 470, 260, 0xA5DA98, 5).Hill(760, 480, 240, 0x8FD07E, 4).Hill(1000, 480, 260, 0xA5DA98, 5).Hill(1240, 480, 240, 0x8FD07E, 4);

    public static Sky Night => new Sky(420, 0x16205A, 0x2B3F8C, 0x5468B8).Stars(52, 400).Glow(890, 190, 200, 0xFFF0C8, 90);

    /// <summary>
    /// The water starts at 392, above the horizon of 420, and so covers the end of the gradient.
    /// </summary>
    public static Sky Sea => new Sky(420, 0x5FC3F5, 0x9ADDF9, 0xE4F6F4)
        .Cloud(600, 110).Cloud(1180, 80, .8f).Cloud(160, 150, .8f).Band(392, 0x58C4E4, 0x2FA6D8);

    /// <summary>The finished picture; painted when it is first looked at.</summary>
    public Picture Picture => field ??= new(Width, Height, canvas =>
    {
        foreach (var stroke in strokes) stroke(canvas);
    })
    { Name = "sky" };

    /// <summary>
    /// Reads Picture, so converting a Sky also settles its picture.
    /// </summary>
    public static implicit operator Picture(Sky sky) => sky.Picture;

    /// <summary>
    /// Size scales the puffs and their distances but not the blur, so small clouds look softer.
    /// </summary>
    public Sky Cloud(float x, float y, float size = 1, uint light = 0xFFFFFF, uint shade = 0xD6EEFA) => Add(canvas =>
    {
        // The same shape twice, the shade 10 lower and first: at size 1 it ends at y + 48 and the
        // light at y + 38, which leaves a shaded rim below.
        foreach (var (colour, drop) in new[] { (shade, 10f), (light, 0f) })
        {
            using var paint = Soft(colour, 4);
            foreach (var (dx, dy, r) in new[] { (-70f, 8f, 30f), (-30f, -12f, 42f), (22f, -20f, 50f), (66f, 4f, 34f) })
                canvas.DrawCircle(x + dx * size, y + (dy + drop) * size, r * size, paint);
            // Fills the gaps between the puffs and gives a flat underside, level with the outer
            // two at 8 + 30 and 4 + 34.
            canvas.DrawRoundRect(x - 98 * size, y + (2 + drop) * size, 198 * size, 36 * size, 18 * size, 18 * size, paint);
        }
    });

    /// <summary>
    /// The place is the middle of the oval, not its crest: y 520 with radius 330 rises to about 206
    /// and spans 825 across.
    /// </summary>
    public Sky Hill(float x, float y, float radius, uint colour, float blur = 7) => Add(canvas =>
    {
        using var paint = Soft(colour, blur);
        canvas.DrawOval(x, y, radius * 1.25f, radius * .95f, paint);
    });

    /// <summary>A round tree on a hill far away.</summary>
    public Sky Tree(float x, float foot, float height, uint crown, float blur = 2) => Add(canvas =>
    {
        using SKPaint trunk = Soft(0xC79A66, blur), leaves = Soft(crown, blur), light = Soft(Palette.Mix(crown, Palette.Butter, .3f), blur * 2);
        canvas.DrawRoundRect(x - height * .06f, foot - height * .4f, height * .12f, height * .42f, 2, 2, trunk);
        // The crown reaches from .24 to 1 of the height, so it hides the trunk's end at .4 and its
        // top is the full height.
        canvas.DrawCircle(x, foot - height * .62f, height * .38f, leaves);
        canvas.DrawCircle(x - height * .1f, foot - height * .72f, height * .17f, light);
    });

    /// <summary>A little house on a hill far away.</summary>
    public Sky House(float x, float foot, float width, uint roof, float blur = 2) => Add(canvas =>
    {
        // All measures follow from the width: walls of .55 and a gable of .5 make a house 40 wide
        // stand 42 high.
        float half = width / 2, eaves = foot - width * .55f;
        using SKPaint wall = Soft(0xFFF3DC, blur), tiles = Soft(roof, blur), door = Soft(0x8CC7DC, blur);
        canvas.DrawRect(x - half * .8f, eaves, width * .8f, foot - eaves, wall);
        canvas.DrawRect(x - half * .18f, foot - width * .34f, width * .2f, width * .34f, door);
        using var line = new SKPathBuilder();
        // The roof overhangs the walls by a tenth of the width on each side and overlaps them by
        // one pixel.
        line.MoveTo(x - half, eaves + 1);
        line.LineTo(x, eaves - width * .5f);
        line.LineTo(x + half, eaves + 1);
        line.Close();
        using var gable = line.Detach();
        canvas.DrawPath(gable, tiles);
    });

    /// <summary>A round-shouldered mountain with a snow cap.</summary>
    public Sky Peak(float x, float foot, float width, float height, uint rock, uint snow = 0xF9FBFF, float blur = 5) => Add(canvas =>
    {
        float w = width, top = foot - height, low = foot - height * .35f;
        using var line = new SKPathBuilder();
        line.MoveTo(x - w / 2, foot);
        // The control points next to the summit share its y, so both halves meet level and the top
        // is round, not pointed.
        line.CubicTo(x - w * .22f, low, x - w * .16f, top, x, top);
        line.CubicTo(x + w * .16f, top, x + w * .22f, low, x + w / 2, foot);
        line.Close();
        using var path = line.Detach();
        using var body = Soft(rock, blur);
        canvas.DrawPath(path, body);
        // The clip keeps the snow on the rock; without the matching Restore it would also cut
        // every later stroke.
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        using var cap = Soft(snow, blur);
        // i & 1 is 1 for -1 as well, where % would give -1, so the circles alternate between .86
        // and .81 of the height and scallop the snow line.
        for (int i = -2; i <= 2; i++) canvas.DrawCircle(x + i * width * .085f, foot - height * (.86f - .05f * (i & 1)), width * .085f, cap);
        // Fills the cap above the circles; it starts 9 higher to keep its blurred edge off the
        // summit.
        canvas.DrawRect(x - width / 2, foot - height - 9, width, height * .16f, cap);
        canvas.Restore();
    });

    /// <summary>
    /// Strength is the opacity at the centre, from 0 to 255.
    /// </summary>
    public Sky Glow(float x, float y, float radius, uint colour, byte strength) => Add(canvas =>
    {
        // Both ends share one colour, so only the opacity falls.
        SKColor[] outwards = [Ink(colour).WithAlpha(strength), Ink(colour).WithAlpha(0)];
        using var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(new(x, y), radius, outwards, SKShaderTileMode.Clamp) };
        canvas.DrawCircle(x, y, radius, paint);
    });

    /// <summary>Round stars of three sizes, spread evenly down to <paramref name="lowest"/>.</summary>
    public Sky Stars(int count, float lowest) => Add(canvas =>
    {
        for (int i = 0; i < count; i++)
        {
            // The remainders scatter the stars without random numbers, so the same count gives the
            // same sky. Star 1 with lowest 400 lands at about 1038, 302 with a fade of .47.
            float x = Width * (i * .618f % 1), y = lowest * (i * .7549f % 1), fade = 1 - .7f * y / lowest;
            using var paint = Soft(i % 3 == 0 ? 0xFFE9A8u : 0xDCE4FFu, 1.2f);
            // Opacity falls from 235 at the top to about 70 at the lowest line.
            paint.Color = paint.Color.WithAlpha((byte)(235 * fade));
            canvas.DrawCircle(x, y, 1.6f + i % 3 * 1.1f, paint);
        }
    });

    /// <summary>Everything below a line, such as the sea.</summary>
    public Sky Band(float top, uint far, uint near) => Add(canvas =>
    {
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, top), new(0, Height), [Ink(far), Ink(near)], SKShaderTileMode.Clamp),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3) };
        // Reaches past the sides and the bottom so that only the upper edge shows its blur.
        canvas.DrawRect(-20, top, Width + 40, Height, paint);
    });

    /// <summary>
    /// Changes this Sky and returns it, which is what lets the calls chain.
    /// </summary>
    private Sky Add(Action<SKCanvas> stroke)
    {
        strokes.Add(stroke);
        return this;
    }

    /// <summary>
    /// Makes a new paint each time; the caller owns it and must dispose of it.
    /// </summary>
    private static SKPaint Soft(uint colour, float blur) =>
        new() { IsAntialias = true, Color = Ink(colour), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) };

    /// <summary>
    /// Colours are written without opacity; the top byte must be set, or SKColor would read them as
    /// fully transparent.
    /// </summary>
    private static SKColor Ink(uint rgb) => new(rgb | 0xff000000);
}
