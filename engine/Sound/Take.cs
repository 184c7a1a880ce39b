namespace Diorama;

/// <summary>One way in which a sound can be heard. It is made when it is first wanted, on a worker thread, and kept while there is room.</summary>
public sealed class Take(string name, Func<Recording> make)
{
    // The loops of a playset and its effects; what was dropped is made again in a moment.
    private const int mostBytes = 96 << 20;

    private static readonly LinkedList<Take> kept = [];
    private static int bytesKept;

    private Task<Recording>? making;
    private float? seconds;

    public string Name { get; } = name;

    /// <summary>Its length; whoever asks before it is made waits for it.</summary>
    public float Seconds => seconds ??= Prepare().Result.Seconds;

    internal bool IsLengthKnown => seconds != null || making is { IsCompleted: true };

    /// <summary>Begins to make it, if nobody has yet.</summary>
    public Task<Recording> Prepare()
    {
        lock (kept)
        {
            if (making == null) making = Task.Run(Make);
            else if (making.IsCompletedSuccessfully && kept.Last?.Value != this && kept.Remove(this)) kept.AddLast(this);
            return making;
        }
    }

    private Recording Make()
    {
        Recording recording;
        try
        {
            recording = make();
        }
        catch (Exception mishap)
        {
            Log.Error($"The sound \"{Name}\" cannot be made", mishap);
            recording = new([0], null, Mixer.Rate);
        }
        seconds = recording.Seconds;
        lock (kept)
        {
            kept.AddLast(this);
            bytesKept += recording.Bytes;
            while (bytesKept > mostBytes && kept.First!.Value is var oldest && oldest != this) oldest.Forget();
        }
        return recording;
    }

    private void Forget()
    {
        kept.Remove(this);
        bytesKept -= making!.Result.Bytes;
        making = null;
    }
}
