namespace Diorama;

/// <summary>A rectangle of pixels, counted from the lower left.</summary>
internal readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public static implicit operator PixelArea((int X, int Y, int Width, int Height) numbers) => new(numbers.X, numbers.Y, numbers.Width, numbers.Height);
}
