/*
 * Resizes a picture by bilinear mixing. For each target dot it works out a place in the source,
 * and Mixed blends the four source dots around that place by how near they are.
 */
using SkiaSharp;

namespace Quillamar.AppIcons;

public static class TextureScaler
{
    /// <summary>The picture in another size; each dot is mixed from the four that lie around its place.</summary>
    public static Picture ScaleTexture(Picture source, int width, int height, string name = "icon")
    {
        var from = source.Pixels;
        var scaled = new Picture(width, height) { Name = name };
        var to = scaled.Pixels;
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                // From 1024 dots to 76, x = 75 lands at 1009.54: column 1009, with a share of 0.54
                // for the next one.
                float fx = x * (source.Width - 1f) / width, fy = y * (source.Height - 1f) / height;
                to.SetPixel(x, y, Mixed(from, (int)fx, (int)fy, fx - (int)fx, fy - (int)fy));
            }
        scaled.MarkChanged(SKRectI.Create(width, height));
        return scaled;
    }

    private static SKColor Mixed(SKBitmap from, int x, int y, float tx, float ty)
    {
        // In the last column or row the neighbour is the dot itself, so nothing outside the source
        // is read.
        int right = Math.Min(x + 1, from.Width - 1), below = Math.Min(y + 1, from.Height - 1);
        Vector4 upper = Vector4.Lerp(At(x, y), At(right, y), tx), lower = Vector4.Lerp(At(x, below), At(right, below), tx),
            mixed = Vector4.Lerp(upper, lower, ty);
        // The cast cuts the fraction off: 127.9 becomes 127.
        return new((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z, (byte)mixed.W);

        Vector4 At(int column, int row)
        {
            var colour = from.GetPixel(column, row);
            return new(colour.Red, colour.Green, colour.Blue, colour.Alpha);
        }
    }
}
