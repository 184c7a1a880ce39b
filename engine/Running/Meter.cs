using System.Diagnostics;

namespace Diorama;

/// <summary>How long something takes, time after time; exact to two per cent however long it runs.</summary>
public sealed class Meter
{
    private const float fineness = 50, least = .001f;

    private readonly int[] counts = new int[1024];
    private long started;

    public int Count { get; private set; }
    public float Longest { get; private set; }

    public void Begin() => started = Stopwatch.GetTimestamp();

    public void End() => Add((float)Stopwatch.GetElapsedTime(started).TotalMilliseconds);

    public void Add(float milliseconds)
    {
        counts[Math.Clamp((int)(MathF.Log(MathF.Max(least, milliseconds) / least) * fineness), 0, counts.Length - 1)]++;
        Count++;
        Longest = MathF.Max(Longest, milliseconds);
    }

    /// <summary>The milliseconds that this share of all times stays below: .5 is the median.</summary>
    public float At(float share)
    {
        int wanted = (int)MathF.Ceiling(Count * share), seen = 0;
        for (int i = 0; i < counts.Length; i++)
            if ((seen += counts[i]) >= wanted && seen > 0) return MathF.Min(Longest, least * MathF.Exp((i + .5f) / fineness));
        return 0;
    }
}
