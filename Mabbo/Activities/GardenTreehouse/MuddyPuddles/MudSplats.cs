using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Pictures of mud that has hit a pane, for a screen of 21:9; narrower ones show their middle. It lies flat on the glass, splash over
/// splash, thin at the rim, and has begun to run down.
/// </summary>
public static class MudSplats
{
    public const int Width = 1260, Height = 540;

    /// <summary>Mud flows together where its blurred picture is denser than this.</summary>
    private const float shore = .28f;
    private const float blur = 4, rim = .1f, relief = 1.9f;
    private static readonly Vector3 thin = new(.66f, .42f, .25f), thick = new(.50f, .285f, .15f);
    private static readonly Vector2 light = Vector2.Normalize(new(-.6f, -.8f));

    /// <summary>Nearly the whole view is covered.</summary>
    public static readonly Picture[] Large = [.. Enumerable.Range(1, 3).Select(seed => Paint(seed, [.. Everywhere(seed)]))];

    /// <summary>
    /// Cut off by the edge of the picture: that shows that it sticks to the pane. It lies above, below and between the children, who rejoice:
    /// a drop would hit a face.
    /// </summary>
    public static readonly Picture[] Small =
    [
        Paint(11, (-34, -176, 104), (24, 26, 36), (-84, 250, 52)),
        Paint(12, (-64, -226, 74), (64, -110, 60), (16, 56, 30), (60, 256, 56)),
        Paint(13, (50, -196, 96), (12, 6, 42), (90, 250, 40)),
    ];

    private static IEnumerable<(float X, float Y, float Size)> Everywhere(int seed)
    {
        const int count = 22;
        for (int i = 0; i < count; i++)
        {
            // Evenly over an oval.
            var place = new Vector2(620, 250) * MathF.Sqrt((i + .5f) / count) * Outline.Angle(i * 2.39996f + seed);
            yield return (place.X, place.Y, 92 + 30 * MathF.Sin(i * 1.7f + seed));
        }
    }

    /// <param name="splashes">Their places, from the middle of the picture, and their sizes.</param>
    private static Picture Paint(int seed, params (float X, float Y, float Size)[] splashes) => new(Width, Height, canvas =>
    {
        using var mud = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var pane = new SKCanvas(mud);
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur) };
        var chance = new Random(seed);
        pane.SaveLayer(soft);
        foreach (var (x, y, size) in splashes) Splash(pane, chance, new(Width / 2 + x, Height / 2 + y), size);
        pane.Restore();
        Shade(MemoryMarshal.Cast<byte, uint>(mud.GetPixelSpan()));
        canvas.DrawBitmap(mud, 0, 0, SKSamplingOptions.Default);
    })
    { Name = $"mud {seed}" };

    private static void Splash(SKCanvas pane, Random chance, Vector2 middle, float size)
    {
        // Each has a brown of its own, or they would be one large patch.
        byte tone = (byte)chance.Next(256);
        using var paint = new SKPaint { IsAntialias = true, Color = new(tone, tone, tone, 150) };
        for (int i = 0; i < 9; i++) Drop(middle + size * .5f * Outline.Angle(i * .7f + chance.NextSingle()), size * Between(.3f, .7f));

        // It has hit the pane with force: it is torn at the rim, and drops flew on.
        const int tongues = 11;
        for (int i = 0; i < tongues; i++)
        {
            var way = Outline.Angle((i + .8f * chance.NextSingle()) * MathF.Tau / tongues);
            float foot = size * Between(.12f, .24f), length = size * MathF.Pow(Between(.3f, .9f), 2), drop = size * Between(.04f, .10f);
            Streak(middle + way * size * .75f, way * length, foot, foot * .35f);
            Streak(middle + way * (size * Between(1.25f, 1.5f) + length), way * drop * 1.5f, drop * .7f, drop);
        }
        for (int i = -1; i <= 1; i++)
        {
            float width = size * Between(.02f, .05f) + 2.5f;
            var from = middle + size * new Vector2(i * .6f + Between(-.25f, .25f), .4f);
            var down = new Vector2(0, size * (.5f + 1.7f * MathF.Pow(chance.NextSingle(), 2)));
            Streak(from, down, width, width);
            Streak(from + down, new(0, width), width, width * 1.6f);
        }

        float Between(float least, float most) => least + (most - least) * chance.NextSingle();

        void Drop(Vector2 at, float radius) => pane.DrawCircle(at.X, at.Y, radius, paint);

        void Streak(Vector2 from, Vector2 way, float first, float last)
        {
            for (float t = 0; t <= 1; t += .08f) Drop(from + way * t, first + (last - first) * t);
        }
    }

    /// <summary>Turns the blurred splashes, whose cover is their height and whose grey is their tone, into mud.</summary>
    private static void Shade(Span<uint> pixels)
    {
        var ground = pixels.ToArray();
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                int at = y * Width + x;
                float height = HeightAt(x, y), cover = Math.Clamp((height - shore) / rim + .5f, 0, 1), depth = Math.Clamp((height - shore) / (1 - shore), 0, 1);
                pixels[at] = 0;
                if (cover == 0) continue;
                var slope = new Vector2(HeightAt(x - 2, y) - HeightAt(x + 2, y), HeightAt(x, y - 2) - HeightAt(x, y + 2)) / 4;
                float tone = .88f + .24f * (ground[at] & 255) / (ground[at] >> 24);
                // Thin mud lets the garden through.
                cover *= .75f + .25f * MathF.Min(1, 2 * depth);
                var colour = Vector3.Lerp(thin, thick, depth) * tone * (1 - relief * Vector2.Dot(slope, light)) * cover * 255;
                pixels[at] = (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)(cover * 255) << 24;
            }

        float HeightAt(int x, int y) => (ground[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)] >> 24) / 255f;
    }
}
