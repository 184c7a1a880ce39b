namespace Mabbo.BoatTrip;

/// <summary>Paints only where there is fur, and knows how much of it is done. A mask says where: black is fur, and grey takes paint without counting.</summary>
public class SunnyIslandSunscreenPainter(Picture texture, Colour initialColor) : TexturePainter(texture, initialColor)
{
    private Pixel[] mask = [];

    /// <summary>Cleans the picture. The mask loses its cover: it is there, but not seen.</summary>
    public void SetTexture(Pixel[] pixels)
    {
        for (int i = 0; i < pixels.Length; i++) pixels[i] = pixels[i] with { A = 0 };
        Show(mask = pixels);
    }

    /// <summary>From 0 to 1.</summary>
    /// <param name="from">What lies lower does not count; a part of the height, as is <paramref name="to"/>.</param>
    public float GetPercentCovered(float from = 0, float to = 1)
    {
        int fur = 0, left = 0;
        for (int i = (int)(mask.Length * from); i < (int)(mask.Length * to); i++)
        {
            if (IsBlack(mask[i])) fur++;
            if (IsBlack(textureColors[i])) left++;
        }
        return fur == 0 ? 0 : (fur - left) / (float)fur;
    }

    private static bool IsBlack(Pixel pixel) => pixel is { R: 0, G: 0, B: 0 };

    protected override bool ShouldChangePixelColor(Pixel currentColor, Pixel newColor) =>
        currentColor is { R: < 20, G: < 20, B: < 20 } or { R: > 80 and < 120, G: > 80 and < 120, B: > 80 and < 120 };
}
