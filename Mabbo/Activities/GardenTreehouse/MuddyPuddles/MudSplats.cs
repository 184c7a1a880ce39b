using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Pictures of thick, shiny mud on glass, for a screen of 21:9; narrower ones show their middle. Mud is a soft landscape of round
/// lumps: where it rises high enough there is mud, and its slopes catch the light.
/// </summary>
public static class MudSplats
{
    public const int Width = 1260, Height = 540;

    private const float shore = .24f, softness = .05f;
    private static readonly Vector3 dark = new(.22f, .095f, .035f), light = new(.56f, .29f, .125f), sun = Vector3.Normalize(new(-.45f, .62f, .64f));

    /// <summary>Nearly the whole view is covered.</summary>
    public static readonly Picture[] Large =
        [.. Enumerable.Range(1, 3).Select(seed => Paint(seed, lumps: 44, size: 104, spread: new(590, 235), arms: 11, drops: 20))];

    /// <summary>A splat in the middle, and drops above and below it: to its left and right the children rejoice, and a drop would hit a face.</summary>
    public static readonly Picture[] Small =
        [.. Enumerable.Range(11, 3).Select(seed => Paint(seed, lumps: 8, size: 66, spread: new(100, 76), arms: 9, drops: 12, leastSlope: .5f))];

    private static Picture Paint(int seed, int lumps, float size, Vector2 spread, int arms, int drops, float leastSlope = 0) => new(Width, Height, canvas =>
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Shade(Heap(new Random(seed), lumps, size, spread, arms, drops, leastSlope), MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()));
        canvas.DrawBitmap(bitmap, 0, 0, SKSamplingOptions.Default);
    })
    { Name = $"mud {seed}" };

    private static float[] Heap(Random chance, int lumps, float size, Vector2 spread, int arms, int drops, float leastSlope)
    {
        var ground = new float[Width * Height];
        Vector2 middle = new(Width / 2f, Height / 2f);
        for (int i = 0; i < lumps; i++)
        {
            // Evenly over an oval, each a little off its place.
            float far = MathF.Sqrt((i + .5f) / lumps), turn = i * 2.39996f + chance.NextSingle() * .5f;
            Lump(ground, middle + spread * far * Outline.Angle(turn), size * (.75f + .55f * chance.NextSingle()), 1);
        }
        // It has hit the glass with force: arms shoot outwards, each with a drop at its end.
        for (int i = 0; i < arms; i++)
        {
            var way = Outline.Angle((i + .7f * chance.NextSingle()) * MathF.Tau / arms);
            float length = size * (.9f + 1.5f * MathF.Pow(chance.NextSingle(), 2)), end = size * (.13f + .09f * chance.NextSingle());
            var from = middle + spread * .8f * way;
            for (float t = 0; t < 1; t += .02f) Lump(ground, from + way * length * t, end + size * .52f * MathF.Pow(1 - t, 2.2f), .3f);
            Lump(ground, from + way * length, end * 1.5f, 1);
        }
        for (int i = 0; i < drops; i++)
        {
            var way = Outline.Angle(chance.NextSingle() * MathF.Tau);
            if (MathF.Abs(way.Y) < leastSlope) continue;
            Lump(ground, middle + (spread + new Vector2(size * (1.3f + 1.7f * chance.NextSingle()))) * way, size * (.10f + .20f * chance.NextSingle()), 1);
        }
        for (int i = 0; i < ground.Length; i++) ground[i] = MathF.Cbrt(ground[i]);
        return ground;
    }

    /// <summary>Lumps add up as cubes, so that each can still be seen where they meet.</summary>
    private static void Lump(float[] ground, Vector2 at, float radius, float height)
    {
        int left = Math.Max(0, (int)(at.X - radius)), right = Math.Min(Width - 1, (int)(at.X + radius)), top = Math.Max(0, (int)(at.Y - radius)),
            bottom = Math.Min(Height - 1, (int)(at.Y + radius));
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++)
            {
                float near = 1 - (new Vector2(x, y) - at).LengthSquared() / (radius * radius);
                if (near > 0) ground[y * Width + x] += height * near * near * near;
            }
    }

    private static void Shade(float[] ground, Span<uint> pixels)
    {
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                float height = ground[y * Width + x], cover = Math.Clamp((height - shore + softness) / softness, 0, 1);
                if (cover == 0) continue;
                // The mud is steep at its shore and flat on top. Rows run downwards.
                float steep = 26 / (.35f + MathF.Max(0, height - shore) * 2.2f);
                float slopeX = At(x + 2, y) - At(x - 2, y), slopeY = At(x, y - 2) - At(x, y + 2);
                var normal = Vector3.Normalize(new(-slopeX * steep * .25f, -slopeY * steep * .25f, 1));
                float lit = Vector3.Dot(normal, sun), shine = MathF.Pow(MathF.Max(0, 2 * lit * normal.Z - sun.Z), 26);
                var colour = Vector3.Lerp(dark, light, Math.Clamp(lit * 1.25f - .35f, 0, 1)) + new Vector3(1, .94f, .85f) * shine * .8f;
                colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * cover * 255;
                pixels[y * Width + x] = (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)(cover * 255) << 24;
            }

        float At(int x, int y) => ground[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];
    }
}
