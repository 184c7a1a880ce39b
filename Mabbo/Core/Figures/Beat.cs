namespace Mabbo;

/// <summary>The shapes in time from which movements are built. Time runs from 0 to 1 through a clip.</summary>
public static class Beat
{
    /// <summary>There and back, so many times in a clip; starts in the middle.</summary>
    public static float Swing(float t, float times = 1, float late = 0) => MathF.Sin((t * times - late) * MathF.Tau);

    /// <summary>Little jumps from 0 to 1, so many in a clip.</summary>
    public static float Bounce(float t, float times = 1) => MathF.Abs(MathF.Sin(t * times * MathF.PI));

    /// <summary>From 0 to 1 between two moments, softly.</summary>
    public static float Rise(float t, float from, float to)
    {
        t = Math.Clamp((t - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Up between the first two moments, stays, and down again between the last two.</summary>
    public static float Stay(float t, float from, float up, float down, float to) => Rise(t, from, up) - Rise(t, down, to);

    /// <summary>A throw: 0 at both moments, 1 between them, quick at the ends and slow on top.</summary>
    public static float Throw(float t, float from, float to)
    {
        t = Math.Clamp((t - from) / (to - from), 0, 1);
        return 4 * t * (1 - t);
    }

    /// <summary>Trembles after a moment and calms down; for what has weight and has just stopped.</summary>
    public static float Settle(float t, float from, float times = 2, float length = .3f)
    {
        t = (t - from) / length;
        return t is <= 0 or >= 1 ? 0 : MathF.Sin(t * times * MathF.Tau) * (1 - t) * (1 - t);
    }

    /// <summary>Through the given values at the given moments, with a soft stop at each: (moment, value), (moment, value) and so on.</summary>
    public static float Keys(float t, params ReadOnlySpan<(float At, float Value)> keys)
    {
        if (t <= keys[0].At) return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
            if (t < keys[i].At) return keys[i - 1].Value + (keys[i].Value - keys[i - 1].Value) * Rise(t, keys[i - 1].At, keys[i].At);
        return keys[^1].Value;
    }
}
