using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mabbo;

/// <summary>A pixel with a byte for each part. What is not covered at all still keeps its colour.</summary>
public readonly record struct Pixel(byte R, byte G, byte B, byte A)
{
    public static implicit operator Pixel(Colour c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    /// <summary>The same colour as pictures keep it: the less it covers, the darker it is.</summary>
    // Not a property: a record prints those, and this one would print its own for ever.
    public Pixel ToCovered() => A == 255 ? this : new((byte)(R * A / 255), (byte)(G * A / 255), (byte)(B * A / 255), A);

    /// <summary>The colour of a pixel of a picture, however little it covers.</summary>
    public Pixel ToFull() =>
        A is 0 or 255 ? this : new((byte)Math.Min(255, R * 255 / A), (byte)Math.Min(255, G * 255 / A), (byte)Math.Min(255, B * 255 / A), A);

    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}

/// <summary>
/// Paints round dabs along the way of a finger. Pixels count from the lower left corner. Subclasses decide which of them take colour.
/// </summary>
public class TexturePainter
{
    protected readonly Picture texture;
    /// <summary>What <see cref="Clear"/> brings back; it is never painted on.</summary>
    protected readonly Pixel[] clearColors;
    /// <summary>What is painted on; <see cref="ApplyChangedPixels"/> shows it.</summary>
    protected readonly Pixel[] textureColors;
    protected Vector2 previousPosition;

    // Its "top" is its lowest row.
    private SKRectI changed;

    public TexturePainter(Picture texture, Colour initialColor) : this(texture, Filled(texture, initialColor)) { }

    public TexturePainter(Picture texture, Pixel[] initialColors)
    {
        this.texture = texture;
        clearColors = initialColors;
        textureColors = new Pixel[initialColors.Length];
        Clear();
    }

    private SKRectI Whole => SKRectI.Create(texture.Width, texture.Height);

    public void Clear() => Show(clearColors);

    /// <summary>Where the next stroke begins or the next dab falls.</summary>
    public void SetBrushPosition(Vector2 position) => previousPosition = position;

    /// <summary>A dab; false if no pixel took it.</summary>
    public bool TryApplyBrush(Colour colour, int brushSize)
    {
        bool didPaint = MarkPixelsToColor(previousPosition, colour, brushSize);
        ApplyChangedPixels();
        return didPaint;
    }

    /// <summary>A stroke from where the last one ended.</summary>
    public bool TryApplyBrush(Vector2 position, Colour colour, int brushSize)
    {
        bool didPaint = ColorBetween(previousPosition, position, brushSize, colour);
        ApplyChangedPixels();
        previousPosition = position;
        return didPaint;
    }

    /// <summary>A blot with smaller ones around it; false if no pixel took any.</summary>
    public bool Splat(int penThickness, Colour colour, int splatRadius, int splatMinThickness, int splatCount)
    {
        bool didPaint = MarkPixelsToColor(previousPosition, colour, penThickness);
        for (int i = 0; i < splatCount; i++)
        {
            var aside = new Vector2(Dice.Range(-splatRadius, splatRadius), Dice.Range(-splatRadius, splatRadius));
            didPaint |= MarkPixelsToColor(previousPosition + aside, colour, Dice.Range(splatMinThickness, penThickness));
        }
        ApplyChangedPixels();
        return didPaint;
    }

    /// <summary>The pixels of a picture, its lowest row first.</summary>
    public static Pixel[] Read(Picture picture)
    {
        var pixels = new Pixel[picture.Width * picture.Height];
        for (int y = 0; y < picture.Height; y++) Row(picture, y).CopyTo(pixels.AsSpan(y * picture.Width));
        for (int i = 0; i < pixels.Length; i++) pixels[i] = pixels[i].ToFull();
        return pixels;
    }

    /// <summary>One of its rows as they lie there, already covered; the lowest is the first.</summary>
    protected static ReadOnlySpan<Pixel> Row(Picture picture, int y) =>
        MemoryMarshal.Cast<byte, Pixel>(picture.Pixels.GetPixelSpan()).Slice((picture.Height - 1 - y) * picture.Width, picture.Width);

    /// <summary>Shows other pixels in place of all that has been painted.</summary>
    protected void Show(Pixel[] colors)
    {
        colors.CopyTo(textureColors, 0);
        ShowAll();
    }

    /// <summary>For those who see it differently now.</summary>
    protected void ShowAll()
    {
        changed = Whole;
        ApplyChangedPixels();
    }

    /// <summary>What is shown of a pixel: itself, unless something lies over it.</summary>
    protected virtual Pixel SeenAt(int index) => textureColors[index];

    protected bool MarkPixelsToColor(Vector2 centre, Pixel colour, int penThickness)
    {
        int cx = (int)centre.X, cy = (int)centre.Y;
        var dab = SKRectI.Create(cx - penThickness, cy - penThickness, 2 * penThickness + 1, 2 * penThickness + 1);
        if (!dab.IntersectsWith(Whole)) return false;
        dab.Intersect(Whole);
        changed = changed.IsEmpty ? dab : SKRectI.Union(changed, dab);

        bool didPaint = false;
        for (int y = dab.Top; y < dab.Bottom; y++)
            for (int x = dab.Left; x < dab.Right; x++)
                if ((x - cx) * (x - cx) + (y - cy) * (y - cy) <= penThickness * penThickness) didPaint |= MarkPixelToChange(x, y, colour);
        return didPaint;
    }

    protected virtual bool ShouldChangePixelColor(Pixel currentColor, Pixel newColor) => true;

    /// <summary>Shows what has been painted.</summary>
    protected void ApplyChangedPixels()
    {
        if (changed.IsEmpty) return;
        // The picture has its first row on top and its colours already covered.
        var pixels = MemoryMarshal.Cast<byte, Pixel>(texture.Pixels.GetPixelSpan());
        for (int y = changed.Top; y < changed.Bottom; y++)
            for (int x = changed.Left; x < changed.Right; x++)
                pixels[x + (texture.Height - 1 - y) * texture.Width] = SeenAt(x + y * texture.Width).ToCovered();
        texture.MarkChanged(new(changed.Left, texture.Height - changed.Bottom, changed.Right, texture.Height - changed.Top));
        changed = default;
    }

    /// <summary>Dabs along the way, so close that no eye can tell them apart.</summary>
    private bool ColorBetween(Vector2 start, Vector2 end, int width, Pixel colour)
    {
        int steps = (int)MathF.Ceiling(Vector2.Distance(start, end) / MathF.Max(1, width / 8f));
        bool didPaint = MarkPixelsToColor(start, colour, width);
        for (int i = 1; i <= steps; i++) didPaint |= MarkPixelsToColor(Vector2.Lerp(start, end, i / (float)steps), colour, width);
        return didPaint;
    }

    private bool MarkPixelToChange(int x, int y, Pixel colour)
    {
        ref var pixel = ref textureColors[x + y * texture.Width];
        if (!ShouldChangePixelColor(pixel, colour)) return false;
        pixel = colour;
        return true;
    }

    private static Pixel[] Filled(Picture texture, Pixel colour)
    {
        var pixels = new Pixel[texture.Width * texture.Height];
        Array.Fill(pixels, colour);
        return pixels;
    }
}
