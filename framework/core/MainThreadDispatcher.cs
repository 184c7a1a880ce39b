namespace Quillamar.Core;

/// <summary>Does on the game's own thread what others hand over, once a step and in the order of its arrival.</summary>
public abstract class MainThreadWork<T> : Singleton<T> where T : MainThreadWork<T>, new()
{
    private readonly Lock gate = new();
    private readonly Queue<IEnumerator> waiting = new();

    /// <summary>From any thread.</summary>
    public void Enqueue(IEnumerator routine)
    {
        lock (gate) waiting.Enqueue(routine);
    }

    protected override void Update()
    {
        // Taken out first: nobody has to wait with his work until another one's is done.
        while (Next() is { } routine) StartRoutine(routine);
    }

    private IEnumerator? Next()
    {
        lock (gate) return waiting.TryDequeue(out var routine) ? routine : null;
    }
}

/// <summary>For whoever comes back from another thread.</summary>
public sealed class MainThreadDispatcher : MainThreadWork<MainThreadDispatcher>
{
    public void Enqueue(Action action) => Enqueue(Once(action));

    // Waits for its first user.
    /// <summary>Says when it is done, or why it failed.</summary>
    public Task<bool> EnqueueAsync(Action action)
    {
        var done = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(() =>
        {
            try
            {
                action();
                done.SetResult(true);
            }
            catch (Exception mishap)
            {
                done.SetException(mishap);
            }
        });
        return done.Task;
    }

    private static IEnumerator Once(Action action)
    {
        action();
        yield return Wait.NextStep;
    }
}
