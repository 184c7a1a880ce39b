namespace Diorama;

/// <summary>A box with sides along the axes.</summary>
public readonly record struct Bounds(Vector3 Least, Vector3 Most)
{
    public static readonly Bounds None = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public Vector3 Middle => (Least + Most) / 2;
    public Vector3 Size => Most - Least;
    public bool IsEmpty => Least.X > Most.X;

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Least, Most) == point;

    public Bounds With(Vector3 point) => new(Vector3.Min(Least, point), Vector3.Max(Most, point));
    public Bounds With(Bounds other) => new(Vector3.Min(Least, other.Least), Vector3.Max(Most, other.Most));

    /// <summary>The smallest such box around this one after it has moved.</summary>
    public Bounds Moved(in Matrix4x4 by)
    {
        if (IsEmpty) return this;
        Vector3 middle = Vector3.Transform(Middle, by), half = Size / 2;
        var reach = Vector3.Abs(new(by.M11, by.M12, by.M13)) * half.X + Vector3.Abs(new(by.M21, by.M22, by.M23)) * half.Y
            + Vector3.Abs(new(by.M31, by.M32, by.M33)) * half.Z;
        return new(middle - reach, middle + reach);
    }
}
