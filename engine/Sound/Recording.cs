namespace Diorama;

/// <summary>A finished sound, ready for the mixer. It never changes, so many voices may play it at once.</summary>
public sealed class Recording
{
    /// <param name="right">Empty for a sound that comes from one place.</param>
    public Recording(short[] left, short[]? right, int rate)
    {
        (Left, Right, Rate) = (left, right ?? left, rate);
        Seconds = (float)left.Length / rate;
    }

    public short[] Left { get; }
    /// <summary>The same as <see cref="Left"/> for a sound that comes from one place.</summary>
    public short[] Right { get; }
    public int Rate { get; }
    public float Seconds { get; }
    public int Bytes => (Left.Length + (Right == Left ? 0 : Right.Length)) * sizeof(short);
}
