using SkiaSharp;

namespace Mabbo.UI;

public static class Rim
{
    private const int stamps = 24;

    /// <summary>
    /// The shape of a picture in one colour, grown to all sides. It is stamped in circles: the drawing library's own way takes most of a second.
    /// </summary>
    public static void DrawGrown(this SKCanvas canvas, SKBitmap shape, SKRect where, SKColor colour, float growth)
    {
        using var filter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = filter };
        // The inner circle fills what the outer one leaves open in thin things.
        foreach (float radius in new[] { growth, growth / 2 })
            for (int i = 0; i < stamps; i++)
            {
                var way = Outline.Angle(i * MathF.Tau / stamps) * radius;
                var place = where;
                place.Offset(way.X, way.Y);
                canvas.DrawBitmap(shape, place, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
    }
}
