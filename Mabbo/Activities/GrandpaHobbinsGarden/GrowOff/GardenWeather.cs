/*
 * Holds the templates for rain, sunbeams, warm light on the ground and a rainbow, with the meshes
 * and the picture they share. The three particle templates neither loop nor play at once, so
 * whoever adds one must call Play each time it is wanted. The rainbow starts out invisible and has
 * to be faded in.
 */
using SkiaSharp;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Rain, light and a rainbow for the whole garden.</summary>
internal static class GardenWeather
{
    private static readonly Model
        drop = new("Large drop", kit => kit.Paint(0x7CCBF4, .9f).At(0, 0, 0).Ball(.17f, .8f, .17f, 2)),
        ray = new("Ray", kit => kit.Paint(Palette.Butter, .4f, .8f).At(0, 0, 0).Extrude(Outline.Star(.5f), .16f, .06f, 2));

    private const int width = 780, height = 420, band = 20;

    /// <summary>
    /// The centre of the circles lies on the lower edge, so only their upper halves are seen. The
    /// radii go from 400 down to 300 in steps of 20, and strokes 21 wide overlap by one dot, which
    /// leaves no gap between the bands.
    /// </summary>
    private static readonly Picture arch = new(width, height, canvas =>
    {
        uint[] colours = [0xFF6F61, 0xFFA04A, 0xFFD54F, 0x7ED06B, 0x5BC0F0, 0xA68BE0];
        using var stroke = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = band + 1,
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f) };
        for (int i = 0; i < colours.Length; i++)
        {
            // The colours are written without alpha; WithAlpha then sets the opacity that counts,
            // 205 of 255.
            stroke.Color = new SKColor(colours[i] | 0xff000000).WithAlpha(205);
            canvas.DrawCircle(width / 2f, height, height - 20 - i * band, stroke);
        }
    })
    { Name = "rainbow" };

    /// <summary>Lasts as long as it rains.</summary>
    public static readonly Template<ParticleSystem> Rain = new("Rain", (rain, _) =>
    {
        rain.Mesh = drop.Mesh;
        rain.PlaysAtOnce = false;
        rain.Loops = false;
        // Four seconds at 260 a second make about 1040 drops.
        rain.Duration = 4;
        rain.RateOverTime = 260;
        rain.Source = Source.Box;
        rain.Reach = new(11, 0, 3.6f);
        rain.Direction = -Vector3.UnitY;
        rain.Angle = 1;
        rain.Speed = 7;
        rain.Gravity = 12;
        // Speed, gravity and lifetime together decide where a drop ends. With gravity in units per
        // second squared it falls 7 * .84 + 6 * .84 * .84, about 10.1 units, so a change to one of
        // them needs a look at the others.
        rain.Lifetime = .84f;
        rain.Size = (.26f, .40f);
    });

    /// <summary>Fly off the sun as it laughs.</summary>
    public static readonly Template<ParticleSystem> Sunbeams = new("Sunbeams", (beams, _) =>
    {
        beams.Mesh = ray.Mesh;
        beams.PlaysAtOnce = false;
        beams.Loops = false;
        beams.Duration = 2;
        beams.RateOverTime = 14;
        // Fourteen at once and 14 a second for two seconds make about 42 in all.
        beams.Bursts = [(0, 14)];
        beams.Direction = new(0, .3f, -1);
        beams.Angle = 90;
        beams.Speed = (3, 5.5f);
        beams.Drag = .6f;
        beams.Lifetime = (1, 1.6f);
        (beams.Size, beams.Spin, beams.SizeOverLife) = ((.3f, .6f), (-90, 90), new Curve((0, 0), (.2f, 1), (.7f, 1), (1, 0)));
    });

    public static readonly Template<ParticleSystem> WarmGround = new("Warm ground", (light, _) =>
    {
        light.Mesh = ray.Mesh;
        light.PlaysAtOnce = false;
        light.Loops = false;
        light.Duration = 2;
        light.RateOverTime = 9;
        light.Source = Source.Box;
        light.Reach = new(1.5f, 0, 1);
        light.Angle = 8;
        light.Speed = (.8f, 1.6f);
        light.Lifetime = (.8f, 1.3f);
        (light.Size, light.Spin, light.SizeOverLife) = ((.16f, .32f), (-120, 120), new Curve((0, 0), (.2f, 1), (.7f, 1), (1, 0)));
    });

    /// <summary>
    /// At 30 dots to the unit the picture of 780 by 420 is 26 units wide and 14 high.
    /// </summary>
    public static readonly Template<SpriteRenderer> Rainbow = new("Rainbow", (rainbow, _) =>
    {
        (rainbow.Sprite, rainbow.Colour) = (new(arch, dotsPerUnit: 30), Colour.White.Fade(0));
        rainbow.OtherPictures = [arch];
    });
}
