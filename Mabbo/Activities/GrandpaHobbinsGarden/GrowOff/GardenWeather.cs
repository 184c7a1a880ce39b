using SkiaSharp;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Rain, light and a rainbow for the whole garden.</summary>
internal static class GardenWeather
{
    private static readonly Model
        drop = new("Large drop", kit => kit.Paint(0x7CCBF4, .9f).At(0, 0, 0).Ball(.17f, .8f, .17f, 2)),
        ray = new("Ray", kit => kit.Paint(Palette.Butter, .4f, .8f).At(0, 0, 0).Extrude(Outline.Star(.5f), .16f, .06f, 2));

    private const int width = 780, height = 420, band = 20;

    private static readonly Picture arch = new(width, height, canvas =>
    {
        uint[] colours = [0xFF6F61, 0xFFA04A, 0xFFD54F, 0x7ED06B, 0x5BC0F0, 0xA68BE0];
        using var stroke = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = band + 1, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f) };
        for (int i = 0; i < colours.Length; i++)
        {
            stroke.Color = new SKColor(colours[i] | 0xff000000).WithAlpha(205);
            canvas.DrawCircle(width / 2f, height, height - 20 - i * band, stroke);
        }
    })
    { Name = "rainbow" };

    /// <summary>Lasts as long as it rains.</summary>
    public static readonly Template<ParticleSystem> Rain = new("Rain", (rain, _) =>
    {
        (rain.Mesh, rain.PlaysAtOnce, rain.Loops, rain.Duration, rain.RateOverTime) = (drop.Mesh, false, false, 4, 260);
        (rain.Source, rain.Reach, rain.Direction, rain.Angle) = (Source.Box, new(11, 0, 3.6f), -Vector3.UnitY, 1);
        (rain.Speed, rain.Gravity, rain.Lifetime, rain.Size) = (7, 12, .84f, (.26f, .40f));
    });

    /// <summary>Fly off the sun as it laughs.</summary>
    public static readonly Template<ParticleSystem> Sunbeams = new("Sunbeams", (beams, _) =>
    {
        (beams.Mesh, beams.PlaysAtOnce, beams.Loops, beams.Duration, beams.RateOverTime, beams.Bursts) = (ray.Mesh, false, false, 2, 14, [(0, 14)]);
        (beams.Direction, beams.Angle, beams.Speed, beams.Drag, beams.Lifetime) = (new(0, .3f, -1), 90, (3, 5.5f), .6f, (1, 1.6f));
        (beams.Size, beams.Spin, beams.SizeOverLife) = ((.3f, .6f), (-90, 90), new Curve((0, 0), (.2f, 1), (.7f, 1), (1, 0)));
    });

    public static readonly Template<ParticleSystem> WarmGround = new("Warm ground", (light, _) =>
    {
        (light.Mesh, light.PlaysAtOnce, light.Loops, light.Duration, light.RateOverTime) = (ray.Mesh, false, false, 2, 9);
        (light.Source, light.Reach, light.Angle, light.Speed, light.Lifetime) = (Source.Box, new(1.5f, 0, 1), 8, (.8f, 1.6f), (.8f, 1.3f));
        (light.Size, light.Spin, light.SizeOverLife) = ((.16f, .32f), (-120, 120), new Curve((0, 0), (.2f, 1), (.7f, 1), (1, 0)));
    });

    public static readonly Template<SpriteRenderer> Rainbow = new("Rainbow", (rainbow, _) =>
    {
        (rainbow.Sprite, rainbow.Colour) = (new(arch, dotsPerUnit: 30), Colour.White.Fade(0));
        rainbow.OtherPictures = [arch];
    });
}
