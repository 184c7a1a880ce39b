namespace Quillamar.DebugServer;

/// <summary>Remembers how smoothly the last two seconds ran.</summary>
public sealed class FpsMonitor : Component
{
    public const int FrameLookBack = 120;

    private readonly float[] frameTimeBuffer = new float[FrameLookBack];
    private readonly Lock gate = new();
    private int bufferIndex, bufferLookBack = -1;
    private long before;

    /// <param name="SnapshotTime">The seconds that it covers.</param>
    /// <param name="MaxCpuTimeMs">This and what follows is negative infinity where nobody measures it.</param>
    public readonly record struct Snapshot(
        float Mean, float Min, float StandardDeviation, float SnapshotTime, float MaxCpuTimeMs, float MaxCpuMainThreadTimeMs, float MaxCpuRenderTimeMs,
        float MaxGpuTimeMs);

    public static FpsMonitor? Instance { get; private set; }

    public static void Create()
    {
        Instance?.Destroy();
        Instance = Scene.Permanent.Create<FpsMonitor>("FpsMonitor");
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }

    protected override void Update()
    {
        long now = System.Diagnostics.Stopwatch.GetTimestamp();
        float rate = before == 0 ? 1 / Time.StepSeconds : (float)(1 / Math.Max(System.Diagnostics.Stopwatch.GetElapsedTime(before, now).TotalSeconds, 1e-6));
        before = now;
        lock (gate)
        {
            bufferIndex = (bufferIndex + 1) % FrameLookBack;
            bufferLookBack = Math.Min(bufferLookBack + 1, FrameLookBack);
            frameTimeBuffer[bufferIndex] = rate;
        }
    }

    // Waits for its first user.
    public Snapshot GetSnapshot()
    {
        float[] samples;
        lock (gate) samples = [.. Enumerable.Range(0, Math.Max(0, bufferLookBack))
            .Select(i => frameTimeBuffer[(bufferIndex - bufferLookBack + i + FrameLookBack) % FrameLookBack])];
        const float unknown = float.NegativeInfinity;
        if (samples.Length == 0) return new(0, float.MaxValue, 0, 0, unknown, unknown, unknown, unknown);
        float mean = samples.Average();
        return new(mean, samples.Min(), MathF.Sqrt(samples.Average(one => (one - mean) * (one - mean))), samples.Length / mean, unknown, unknown,
            unknown, unknown);
    }
}
