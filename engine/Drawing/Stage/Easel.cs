namespace Diorama;

/// <summary>The plates on which the picture of the main camera comes about.</summary>
internal sealed class Easel(Gpu gpu) : IDisposable
{
    /// <summary>Without a graphics card a large window shows a smaller picture, enlarged.</summary>
    private const float mostRows = 720;

    private Plate? canvas, shadow, sharp, soft;

    public Plate Canvas => canvas!;
    public Plate Shadow => shadow!;

    /// <summary>Room for passes that read the whole picture; many scenes never need it.</summary>
    public Plate Sharp => sharp ??= new(gpu.Gl, Canvas.Width, Canvas.Height);

    /// <summary>Half as wide and high, for what has no edges.</summary>
    public Plate Soft => soft ??= new(gpu.Gl, Canvas.Width / 2, Canvas.Height / 2, depth: false);

    /// <summary>False if all stays as it was.</summary>
    public bool Prepare(int width, int height, DrawingLevel level)
    {
        float scale = level.KeepsSet ? Math.Min(1, mostRows / height) : 1;
        (width, height) = (Math.Max(16, (int)MathF.Round(width * scale)), Math.Max(16, (int)MathF.Round(height * scale)));
        if (canvas?.Width == width && canvas.Height == height && canvas.Samples == level.Samples && shadow!.Width == level.ShadowSize) return false;
        Dispose();
        canvas = new(gpu.Gl, width, height, level.Samples);
        shadow = new(gpu.Gl, level.ShadowSize, level.ShadowSize, colour: false, compare: true);
        return true;
    }

    public void Dispose()
    {
        canvas?.Dispose();
        shadow?.Dispose();
        sharp?.Dispose();
        soft?.Dispose();
        canvas = shadow = sharp = soft = null;
    }
}
