/*
 * Draws square pictures for cloth and dirt. Print sets up picture and paint and hands both to a
 * drawing action; Scatter repeats a motif in staggered rows, and Stain throws ovals by dice. Star
 * and Heart turn outlines into filled paths through Fill.
 */
using SkiaSharp;

namespace Mabbo.Outfits;

/// <summary>Patterns for clothes, and stains that can get on everything. Stains are white: the colour of the second print says what they are.</summary>
public static class Prints
{
    private const int size = 256;

    public static readonly Picture Stars = Print("stars", (canvas, paint) => Scatter(5, (x, y) => Star(canvas, paint, x, y, 15)), 0xFFE28C);
    public static readonly Picture Dots = Print("dots", (canvas, paint) => Scatter(6, (x, y) => canvas.DrawCircle(x, y, 11, paint)), 0xFFF8EC);
    /// <summary>
    /// Six stripes, from 14 to 234; the last ends at 254, just inside the picture.
    /// </summary>
    public static readonly Picture Stripes = Print("stripes", (canvas, paint) => { for (int y = 14; y < size; y += 44)
        canvas.DrawRect(0, y, size, 20, paint); }, 0xFFF8EC);
    public static readonly Picture Hearts = Print("hearts", (canvas, paint) => Scatter(5, (x, y) => Heart(canvas, paint, x, y)), 0xFFF8EC);

    /// <summary>Splashes from below: mud, puddles.</summary>
    public static readonly Picture Splashes = Stain("splashes", 70, height: .62f, largest: 24);
    /// <summary>Drops and crumbs all over: cake, paint.</summary>
    public static readonly Picture Crumbs = Stain("crumbs", 46, height: 1, largest: 15);

    private static Picture Print(string name, Action<SKCanvas, SKPaint> draw, uint colour)
    {
        var picture = new Picture(size, size) { Name = name };
        picture.Paint(canvas =>
        {
            // Colours come without alpha, so it is filled in here; otherwise they would be fully
            // transparent.
            using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(colour | 0xFF000000) };
            draw(canvas, paint);
        });
        return picture;
    }

    private static Picture Stain(string name, int count, float height, float largest) => Print(name, (canvas, paint) =>
    {
        // A fixed seed gives the same stains whenever the picture is painted.
        var dice = new Random(7);
        for (int i = 0; i < count; i++)
        {
            // The lower, the denser.
            float up = dice.NextSingle() * dice.NextSingle() * height, reach = largest * (.35f + .65f * dice.NextSingle()) * (1.15f - up);
            // The canvas counts downwards, so up = 0 is the bottom edge. Ovals shrink as they
            // rise: of the largest splashes, 27.6 at the bottom, 12.7 at .62.
            canvas.DrawOval(dice.NextSingle() * size, size * (1 - up), reach, reach * .85f, paint);
        }
    }, 0xFFFFFF);

    private static void Scatter(int across, Action<float, float> draw)
    {
        // With 5 across a step is 51.2. Odd rows move half a step sideways, from .3 to .8, so
        // motifs don't stand in columns.
        float step = size / (float)across;
        for (int row = 0; row < across; row++)
            for (int column = 0; column < across; column++) draw((column + (row % 2 == 0 ? .3f : .8f)) * step, (row + .5f) * step);
    }

    /// <summary>
    /// Outlines point up while the canvas counts down, so Y is turned over; without that the star
    /// would stand on its head.
    /// </summary>
    private static void Star(SKCanvas canvas, SKPaint paint, float x, float y, float reach) =>
        Fill(canvas, paint, x, y, Outline.Star(reach).Select(point => point * new Vector2(1, -1)));

    private static void Heart(SKCanvas canvas, SKPaint paint, float x, float y) =>
        Fill(canvas, paint, x, y, Outline.Heart(14).Select(point => point * new Vector2(1, -1)));

    private static void Fill(SKCanvas canvas, SKPaint paint, float x, float y, IEnumerable<Vector2> outline)
    {
        using var shape = new SKPathBuilder();
        shape.AddPoly([.. outline.Select(point => new SKPoint(x + point.X, y + point.Y))], close: true);
        using var path = shape.Detach();
        canvas.DrawPath(path, paint);
    }
}
