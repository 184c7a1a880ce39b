using SkiaSharp;

namespace Quillamar.RemoteServicesToolkit;

/// <summary>Pictures as a server sends them. A small file can hold one that fills the memory.</summary>
public static class PictureFile
{
    private const int largestSide = 1024;

    // Unpacked one after the other, they need room for one.
    private static readonly SemaphoreSlim turn = new(1);

    /// <summary>
    /// The file as it is, or that of a smaller picture which still fills its frame. Null if it is none, such as the page of a hotel's network.
    /// </summary>
    public static async Task<byte[]?> Fit(byte[] file)
    {
        if (Picture.Of(file) is not { } picture) return null;
        float scale = largestSide / MathF.Max(picture.Width, picture.Height);
        if (scale >= 1) return file;
        await turn.WaitAsync();
        try
        {
            using var whole = SKBitmap.Decode(file);
            using var smaller = whole?.Resize(new SKSizeI(Side(picture.Width), Side(picture.Height)), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            return smaller?.Encode(SKEncodedImageFormat.Webp, 90).ToArray();
        }
        finally
        {
            turn.Release();
        }

        int Side(int length) => Math.Max(1, (int)(length * scale));
    }
}
