namespace Diorama;

/// <summary>A rectangle of pixels, counted from the lower left.</summary>
internal readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    /// <summary>What a page of this size still covers of it when it is pushed aside by so many of its widths.</summary>
    public PixelArea Under(float slide)
    {
        int edge = (int)MathF.Round(Width * MathF.Abs(slide));
        return this with { X = X + (slide > 0 ? edge : 0), Width = Math.Max(1, Width - edge) };
    }

    public static implicit operator PixelArea((int X, int Y, int Width, int Height) numbers) => new(numbers.X, numbers.Y, numbers.Width, numbers.Height);
}
