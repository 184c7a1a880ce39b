namespace Mabbo.BoatTrip;

/// <summary>Paints only where there is fur, and knows how much of it is done. A mask says where: black is fur, and grey takes paint without counting.</summary>
public class SunnyIslandSunscreenPainter(Picture texture, Colour initialColor) : TexturePainter(texture, initialColor)
{
    private static readonly Pixel black = Colour.Black;

    private int maskCount;

    /// <summary>Cleans the picture. The mask loses its cover: it is there, but not seen, and counts only once.</summary>
    public void SetTexture(Pixel[] pixels)
    {
        for (int i = 0; i < pixels.Length; i++)
        {
            if (pixels[i] == black) maskCount++;
            pixels[i] = pixels[i] with { A = 0 };
        }
        Show(pixels);
    }

    /// <summary>From 0 to 1.</summary>
    public float GetPercentCovered()
    {
        if (maskCount == 0) return 0;
        int left = 0;
        foreach (var pixel in textureColors)
            if (pixel.R == 0 && pixel.G == 0 && pixel.B == 0) left++;
        return (maskCount - left) / (float)maskCount;
    }

    protected override bool ShouldChangePixelColor(Pixel currentColor, Pixel newColor) =>
        currentColor is { R: < 20, G: < 20, B: < 20 } or { R: > 80 and < 120, G: > 80 and < 120, B: > 80 and < 120 };
}
