using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mabbo;

/// <summary>A pixel with a byte for each part. What is not covered at all still keeps its colour.</summary>
public readonly record struct Pixel(byte R, byte G, byte B, byte A)
{
    public static implicit operator Pixel(Colour c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}

/// <summary>
/// Paints round dabs along the way of a finger. Pixels count from the lower left corner. Subclasses decide which of them take colour.
/// </summary>
public class TexturePainter
{
    protected readonly Picture texture;
    protected readonly Pixel[] clearColors;
    /// <summary>What is painted on; <see cref="ApplyChangedPixels"/> shows it.</summary>
    protected Pixel[] textureColors;
    protected Vector2 previousPosition;

    // Given pixels are never painted on: they are what Clear brings back.
    private Pixel[]? canvas;
    private Pixel[]? shown;
    private (int Left, int Low, int Right, int High) touched;

    public TexturePainter(Picture texture, Colour initialColor) : this(texture, Filled(texture, initialColor)) { }

    public TexturePainter(Picture texture, Pixel[] initialColors)
    {
        this.texture = texture;
        clearColors = textureColors = initialColors;
        ApplyChangedPixels();
    }

    public void Clear()
    {
        textureColors = clearColors;
        ApplyChangedPixels();
    }

    /// <summary>Where the next stroke begins or the next dab falls.</summary>
    public void SetBrushPosition(Vector2 position) => previousPosition = position;

    /// <summary>A dab; false if no pixel took it.</summary>
    public bool TryApplyBrush(Colour colour, int brushSize)
    {
        TakeFreshPixels();
        bool didPaint = MarkPixelsToColor(previousPosition, colour, brushSize);
        ApplyChangedPixels();
        return didPaint;
    }

    /// <summary>A stroke from where the last one ended.</summary>
    public bool TryApplyBrush(Vector2 position, Colour colour, int brushSize)
    {
        TakeFreshPixels();
        bool didPaint = ColorBetween(previousPosition, position, brushSize, colour);
        ApplyChangedPixels();
        previousPosition = position;
        return didPaint;
    }

    /// <summary>Before painting: what is shown now, in pixels that belong to nobody else.</summary>
    protected void TakeFreshPixels()
    {
        if (textureColors == canvas) return;
        canvas ??= new Pixel[textureColors.Length];
        textureColors.CopyTo(canvas, 0);
        textureColors = shown = canvas;
    }

    protected bool MarkPixelsToColor(Vector2 centre, Pixel colour, int penThickness)
    {
        int cx = (int)centre.X, cy = (int)centre.Y;
        bool didPaint = false;
        for (int x = Math.Max(0, cx - penThickness); x <= cx + penThickness && x < texture.Width; x++)
            for (int d = -penThickness; d <= penThickness; d++)
                if ((x - cx) * (x - cx) + d * d <= penThickness * penThickness) didPaint |= MarkPixelToChange(x, cy + d, colour);
        return didPaint;
    }

    protected virtual bool ShouldChangePixelColor(Pixel currentColor, Pixel newColor) => true;

    /// <summary>Shows what has been painted.</summary>
    protected void ApplyChangedPixels()
    {
        if (textureColors != shown) touched = (0, 0, texture.Width, texture.Height);
        shown = textureColors;
        var (left, low, right, high) = touched;
        touched = default;
        if (left >= right) return;

        // The picture has its first row on top and its colours already covered.
        var pixels = MemoryMarshal.Cast<byte, Pixel>(texture.Pixels.GetPixelSpan());
        for (int y = low; y < high; y++)
        {
            var row = pixels.Slice((texture.Height - 1 - y) * texture.Width, texture.Width);
            for (int x = left; x < right; x++)
            {
                var (r, g, b, a) = textureColors[x + y * texture.Width];
                row[x] = a == 255 ? new(r, g, b, a) : new((byte)(r * a / 255), (byte)(g * a / 255), (byte)(b * a / 255), a);
            }
        }
        texture.MarkChanged(new SKRectI(left, texture.Height - high, right, texture.Height - low));
    }

    /// <summary>One dab for each pixel of the way.</summary>
    private bool ColorBetween(Vector2 start, Vector2 end, int width, Pixel colour)
    {
        float length = Vector2.Distance(start, end), step = length < .01f ? 1 : 1 / length;
        bool didPaint = false;
        for (float t = 0; t <= 1; t += step) didPaint |= MarkPixelsToColor(Vector2.Lerp(start, end, t), colour, width);
        return didPaint;
    }

    private bool MarkPixelToChange(int x, int y, Pixel colour)
    {
        if (y < 0 || y >= texture.Height) return false;
        ref var pixel = ref textureColors[x + y * texture.Width];
        if (!ShouldChangePixelColor(pixel, colour)) return false;
        pixel = colour;
        var (left, low, right, high) = touched;
        touched = left >= right ? (x, y, x + 1, y + 1) : (Math.Min(left, x), Math.Min(low, y), Math.Max(right, x + 1), Math.Max(high, y + 1));
        return true;
    }

    private static Pixel[] Filled(Picture texture, Pixel colour)
    {
        var pixels = new Pixel[texture.Width * texture.Height];
        Array.Fill(pixels, colour);
        return pixels;
    }
}
