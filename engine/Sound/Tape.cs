namespace Diorama;

/// <summary>
/// Keeps what the game sounds like, step by step, without a loudspeaker. While a tape runs, each sound begins exactly when it is played.
/// </summary>
public sealed class Tape : IDisposable
{
    private readonly List<float> samples = [];

    internal event Action? OnStopped;

    /// <summary>Left and right by turns, <see cref="Rate"/> pairs a second.</summary>
    public IReadOnlyList<float> Samples => samples;
    public static int Rate => Mixer.Rate;
    public float Seconds => samples.Count / 2f / Rate;

    /// <summary>The mean power from one second to another; 0 is silence, a loud sound has about .2.</summary>
    public float Loudness(float from = 0, float to = float.MaxValue)
    {
        int first = (int)(from * Rate) * 2, last = (int)Math.Min(samples.Count, (double)to * Rate * 2);
        double sum = 0;
        for (int i = first; i < last; i++) sum += samples[i] * samples[i];
        return last > first ? (float)Math.Sqrt(sum / (last - first)) : 0;
    }

    public void Save(string path)
    {
        short[] Ear(int first) => [.. Enumerable.Range(0, samples.Count / 2).Select(i => (short)(samples[i * 2 + first] * 32767))];
        new Recording(Ear(0), Ear(1), Rate).Save(path);
    }

    /// <summary>False, and a line in the log, if the disk refuses.</summary>
    public bool TrySave(string path)
    {
        try
        {
            Save(path);
            return true;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The sound {path} cannot be written: {refusal.Message}");
            return false;
        }
    }

    internal void Add(ReadOnlySpan<float> mix) => samples.AddRange(mix);

    public void Dispose() => OnStopped?.Invoke();
}
