/*
 * Paints a playset's picture with a blurred, tinted pane over its inside and keeps the result by
 * product id, so later calls for that id get the same Picture. Paint works from the bottom up, and
 * its order matters: sharp picture, clip, blur, tint, gleam.
 */
using Mabbo.Commercial;
using SkiaSharp;

namespace Mabbo.UI;

/// <summary>A playset that cannot be opened yet: its toys wait behind frosted glass, in the same white frame.</summary>
internal static class FrostedTile
{
    private const float rim = 92, corner = 66, blur = 11;

    private static readonly Dictionary<IAPProductID, Picture> painted = [];

    public static Picture Of(IAPProductData entry)
    {
        if (painted.TryGetValue(entry.IAPProductId, out var known)) return known;
        Picture toys = entry.Sprite, heroes = entry.Heroes;
        return painted[entry.IAPProductId] = new(toys.Width, toys.Height, canvas => Paint(canvas, toys, heroes)) { Name = $"frosted {entry.IAPProductId}" };
    }

    private static void Paint(SKCanvas canvas, Picture toys, Picture heroes)
    {
        // This sharp copy is what remains visible as the frame, outside the pane.
        toys.Show(pixels => canvas.DrawBitmap(pixels, 0, 0, SKSamplingOptions.Default));
        using var pane = new SKRoundRect(SKRect.Create(rim, rim, toys.Width - 2 * rim, toys.Height - 2 * rim), corner);
        canvas.ClipRoundRect(pane, antialias: true);

        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur) };
        // The blur takes effect on Restore, when the layer is merged, so toys and heroes blur
        // together as one picture. The clip was set before the layer and still holds for the frost
        // and gleam afterwards.
        canvas.SaveLayer(soft);
        toys.Show(pixels => canvas.DrawBitmap(pixels, 0, 0, SKSamplingOptions.Default));
        heroes.Show(pixels => canvas.DrawBitmap(pixels, 0, 0, SKSamplingOptions.Default));
        canvas.Restore();

        using var frost = new SKPaint { Color = new(0xE8, 0xF4, 0xFF, 0x70) };
        canvas.DrawRect(pane.Rect, frost);
        // Light that slides over the glass.
        using var gleam = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xFF, 0xFF, 0x48) };
        // Skewing moves x by -.9 for each unit of y, so the upright bars lean to the left on their
        // way down.
        canvas.Skew(-.9f, 0);
        foreach (var (x, width) in new[] { (.65f, .13f), (.83f, .04f) }) canvas.DrawRect(toys.Width * x, 0, toys.Width * width, toys.Height, gleam);
    }
}
