namespace Diorama;

/// <summary>A box with sides along the axes.</summary>
public readonly record struct Bounds(Vector3 Least, Vector3 Most)
{
    public static readonly Bounds None = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    private static readonly Vector3 hair = new(1e-5f);

    public Vector3 Middle => (Least + Most) / 2;
    public Vector3 Size => Most - Least;
    public bool IsEmpty => Least.X > Most.X;

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Least, Most) == point;

    public Bounds With(Vector3 point) => new(Vector3.Min(Least, point), Vector3.Max(Most, point));
    public Bounds With(Bounds other) => new(Vector3.Min(Least, other.Least), Vector3.Max(Most, other.Most));

    /// <summary>How many times the way it is from there to the box: 0 from within, infinite if the line passes by.</summary>
    public float Meet(Vector3 from, Vector3 way)
    {
        // A hair wider: a line along the side between two boxes meets both.
        Vector3 a = (Least - hair - from) / way, b = (Most + hair - from) / way, near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        float enters = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z)));
        return enters <= MathF.Min(far.X, MathF.Min(far.Y, far.Z)) ? enters : float.PositiveInfinity;
    }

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
