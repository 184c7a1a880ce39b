/*
 * Collects the game's log lines for the debug window, up to a fixed number. LogHistoryService
 * turns each line it can classify into a LogMessage, stores it in a RingBuffer and then tells its
 * listeners. Lines from other threads are queued to the main thread first, because the buffer has
 * no lock. Create the service on the main thread, whose id it remembers as its own.
 */
using Quillamar.LogUtilities;

namespace Quillamar.DebugWindow;

public readonly record struct LogMessage(string Message, string Trace, LogType Level)
{
    public bool IsErrorType => Level is LogType.Error or LogType.Assert or LogType.Exception;
    public override string ToString() => $"{Level}: {Message}\n\n{Trace}";
}

/// <summary>Keeps the newest items and lets go of the oldest.</summary>
public sealed class RingBuffer<T>(int maxSize) : IReadOnlyCollection<T>
{
    private readonly int maxSize = maxSize > 0 ? maxSize : throw new ArgumentException($"invalid max size {maxSize}, must be greater than zero.");
    /// <summary>
    /// Field initializers run in order, so a size of zero or less has already thrown before the
    /// queue is made.
    /// </summary>
    private readonly Queue<T> backingCollection = new(Math.Max(maxSize, 0));

    public int Count => backingCollection.Count;
    public ICollection Collection => backingCollection;

    public void Add(T item)
    {
        // With a size of 3 and 1, 2, 3 inside, adding 4 drops 1 and leaves 2, 3, 4.
        if (Count == maxSize) backingCollection.Dequeue();
        backingCollection.Enqueue(item);
    }

    /// <summary>
    /// An Add during a loop over this makes the queue's enumerator throw, so finish or copy before
    /// new items come in.
    /// </summary>
    public IEnumerator<T> GetEnumerator() => backingCollection.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>What the game has said of late, oldest first.</summary>
public interface ILogHistory : IReadOnlyCollection<LogMessage>, IDisposable
{
    /// <summary>The message is already part of the history then.</summary>
    event Action<LogMessage>? LogReceived;
}

public sealed class LogHistoryService : ILogHistory
{
    private readonly RingBuffer<LogMessage> messageBuffer;
    private readonly int ownThread = Environment.CurrentManagedThreadId;
    private readonly MainThreadDispatcher dispatcher = MainThreadDispatcher.Instance;

    public LogHistoryService(int historyLength)
    {
        messageBuffer = new(historyLength);
        Log.OnLine += Hear;
    }

    public event Action<LogMessage>? LogReceived;

    public int Count => messageBuffer.Count;
    public IEnumerator<LogMessage> GetEnumerator() => messageBuffer.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Dispose()
    {
        Log.OnLine -= Hear;
        LogReceived = null;
    }

    // Workers speak too; here everything happens in the game's own steps.
    private void Hear(LogLine line)
    {
        // Lines without a matching log type stay out of the history.
        if (line.GetQuillamarLogType() is not { } level) return;
        var message = new LogMessage(line.What, line.Mishap?.StackTrace ?? "", level);
        // Messages from other threads are built at once but stored later, so they stand in the
        // order they reach the main thread.
        if (Environment.CurrentManagedThreadId == ownThread) Keep(message);
        else dispatcher.Enqueue(() => Keep(message));
    }

    private void Keep(LogMessage message)
    {
        messageBuffer.Add(message);
        LogReceived?.Invoke(message);
    }
}
