namespace Diorama;

/// <summary>An upright rectangle of a picture, from 0 to 1 in both directions.</summary>
internal readonly record struct Frame(Vector2 Least, Vector2 Most)
{
    public static readonly Frame None = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    /// <summary>Where something in such bounds is seen in a picture or a shadow map; everywhere if it reaches behind the eye.</summary>
    /// <param name="way">From the world to the picture.</param>
    public static Frame Of(Bounds bounds, Matrix4x4 way, float near = 0)
    {
        Vector2 least = new(float.PositiveInfinity), most = -least;
        for (int i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? bounds.Least.X : bounds.Most.X, (i & 2) == 0 ? bounds.Least.Y
                : bounds.Most.Y, (i & 4) == 0 ? bounds.Least.Z : bounds.Most.Z);
            var p = Vector4.Transform(corner, way);
            if (p.W < near) return new(Vector2.Zero, Vector2.One);
            var place = new Vector2(p.X, p.Y) / p.W / 2 + new Vector2(.5f);
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }
        return new(least, most);
    }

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
    public PixelArea On(Plate plate)
    {
        Vector2 size = new(plate.Width, plate.Height), least = Vector2.Clamp(Least, Vector2.Zero, Vector2.One) * size,
            most = Vector2.Clamp(Most, Vector2.Zero, Vector2.One) * size;
        int left = (int)least.X, low = (int)least.Y;
        return IsEmpty ? default : new(left, low, (int)MathF.Ceiling(most.X) - left, (int)MathF.Ceiling(most.Y) - low);
    }
}
