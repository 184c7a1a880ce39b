namespace Diorama;

/// <summary>A point that a curve passes through, with its slopes on both sides.</summary>
public readonly record struct Key(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>A line through keys, for values over time. Before the first and after the last key it stays level.</summary>
public sealed class Curve
{
    private readonly Key[] keys;

    public Curve(params Key[] keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    /// <summary>Passes smoothly through the points.</summary>
    public Curve(params (float Time, float Value)[] points)
    {
        var p = points.OrderBy(point => point.Time).ToArray();
        keys = new Key[p.Length];
        for (int i = 0; i < p.Length; i++)
        {
            float before = Slope(i - 1), after = Slope(i);
            float slope = i == 0 ? after : i == p.Length - 1 ? before : (before + after) / 2;
            keys[i] = new(p[i].Time, p[i].Value, slope, slope);
        }

        float Slope(int i) => i < 0 || i + 1 >= p.Length || p[i + 1].Time == p[i].Time ? 0 : (p[i + 1].Value - p[i].Value) / (p[i + 1].Time - p[i].Time);
    }

    public IReadOnlyList<Key> Keys => keys;
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Constant(float value) => new(new Key(0, value, 0, 0));
    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue) => new((fromTime, fromValue), (toTime, toValue));
    /// <summary>Level at both ends.</summary>
    public static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue) =>
        new(new Key(fromTime, fromValue, 0, 0), new Key(toTime, toValue, 0, 0));

    /// <summary>The value at a time; it may leave the range of the keys' values.</summary>
    public float At(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        int next = 1;
        while (keys[next].Time < time) next++;
        Key a = keys[next - 1], b = keys[next];
        float span = b.Time - a.Time;
        if (float.IsInfinity(a.SlopeOut) || float.IsInfinity(b.SlopeIn)) return a.Value;
        float t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeIn;
    }
}
