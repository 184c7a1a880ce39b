namespace Diorama;

/// <summary>An upright rectangle of a picture, from 0 to 1 in both directions.</summary>
internal readonly record struct Frame(Vector2 Least, Vector2 Most)
{
    public static readonly Frame None = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsEmpty => Least.X >= Most.X || Least.Y >= Most.Y;

    /// <summary>How much of the picture it takes.</summary>
    public float Share
    {
        get
        {
            var size = Vector2.Clamp(Most, Vector2.Zero, Vector2.One) - Vector2.Clamp(Least, Vector2.Zero, Vector2.One);
            return IsEmpty ? 0 : size.X * size.Y;
        }
    }

    /// <summary>The smallest one that holds both.</summary>
    public Frame With(Frame other) => new(Vector2.Min(Least, other.Least), Vector2.Max(Most, other.Most));

    public bool Meets(Frame other) => Least.X < other.Most.X && other.Least.X < Most.X && Least.Y < other.Most.Y && other.Least.Y < Most.Y;

    public bool Holds(Frame other) => With(other) == this;

    /// <summary>With so many pixels of this plate more on each side.</summary>
    public Frame Grown(Plate plate, int pixels)
    {
        var more = new Vector2(pixels) / new Vector2(plate.Width, plate.Height);
        return new(Least - more, Most + more);
    }

    /// <summary>All pixels that it touches.</summary>
    public (int X, int Y, int Width, int Height) On(Plate plate)
    {
        Vector2 size = new(plate.Width, plate.Height), least = Vector2.Clamp(Least, Vector2.Zero, Vector2.One) * size,
            most = Vector2.Clamp(Most, Vector2.Zero, Vector2.One) * size;
        int left = (int)least.X, low = (int)least.Y;
        return IsEmpty ? default : (left, low, (int)MathF.Ceiling(most.X) - left, (int)MathF.Ceiling(most.Y) - low);
    }
}
