namespace Diorama;

/// <summary>
/// Keeps the mix below what cheap loudspeakers cut off. It hears each sample a few milliseconds before it lets it out, so the mix has
/// stepped back softly when a peak arrives. Peaks that only the curve between two samples reaches count too.
/// </summary>
internal sealed class Limiter
{
    // -1 dB, and a little room for what the short curve between samples misses.
    private const float ceiling = .86f;

    private const int ahead = 144, taps = 16, delay = ahead + taps - 2, phases = 4, kept = 256;
    // Below this part of the ceiling no curve between two samples reaches it.
    private const float worthLooking = .5f;
    private const float returnSeconds = .12f;

    private static readonly float[][] curves = [.. Enumerable.Range(1, phases - 1).Select(phase => Curve((float)phase / phases))];

    // Twice in a row, so that the last few always lie side by side.
    private readonly float[] left = new float[2 * kept], right = new float[2 * kept];
    private readonly float[] allowed = new float[kept], steps = new float[kept];
    private int now;
    private float level = 1;
    private double sum = ahead;

    public Limiter()
    {
        Array.Fill(allowed, 1);
        Array.Fill(steps, 1);
    }

    /// <param name="stereo">Left and right by turns.</param>
    public void Limit(Span<float> stereo)
    {
        for (int i = 0; i + 1 < stereo.Length; i += 2)
        {
            left[now] = left[now + kept] = stereo[i];
            right[now] = right[now + kept] = stereo[i + 1];
            float peak = MathF.Max(Peak(left), Peak(right));
            if (peak > ceiling) Allow(ceiling / peak);

            // Down at once, back without haste; the mean over the time ahead makes a soft slope of each step.
            level = MathF.Min(allowed[now], level + (1 - level) / (returnSeconds * Mixer.Rate));
            allowed[now] = 1;
            sum += level - steps[(now - ahead) & (kept - 1)];
            steps[now] = level;

            int heard = (now - delay) & (kept - 1);
            float gain = (float)(sum / ahead);
            stereo[i] = left[heard] * gain;
            stereo[i + 1] = right[heard] * gain;
            now = (now + 1) & (kept - 1);
        }
    }

    private void Allow(float gain)
    {
        for (int i = 0; i < ahead + taps; i++)
        {
            ref float then = ref allowed[(now + i) & (kept - 1)];
            then = MathF.Min(then, gain);
        }
    }

    /// <summary>How high the curve rises around the middle of the last few samples.</summary>
    private float Peak(float[] side)
    {
        var last = side.AsSpan(now + kept - taps + 1, taps);
        float peak = MathF.Max(MathF.Abs(last[taps / 2 - 1]), MathF.Abs(last[taps / 2]));
        if (peak < ceiling * worthLooking) return peak;
        foreach (float[] curve in curves)
        {
            float value = 0;
            for (int i = 0; i < taps; i++) value += last[i] * curve[i];
            peak = MathF.Max(peak, MathF.Abs(value));
        }
        return peak;
    }

    // The share that each of the samples has in the curve between the two in the middle.
    private static float[] Curve(float phase)
    {
        float[] shares = [.. Enumerable.Range(0, taps).Select(i => Share(i - (taps / 2 - 1) - phase))];
        float all = shares.Sum();
        return [.. shares.Select(share => share / all)];

        static float Share(float away) => MathF.Sin(MathF.PI * away) / (MathF.PI * away) * (.5f + .5f * MathF.Cos(MathF.PI * away / (taps / 2)));
    }
}
