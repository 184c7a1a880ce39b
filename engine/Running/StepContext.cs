using System.Collections.Concurrent;

namespace Diorama;

/// <summary>Brings what follows an <c>await</c> back to the game's own thread and steps.</summary>
internal sealed class StepContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> waiting = new();
    private readonly Thread thread = Thread.CurrentThread;

    public override void Post(SendOrPostCallback d, object? state) => waiting.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread == thread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ => { try { d(state); } finally { done.Set(); } }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        // What is posted meanwhile waits for the next step, or a chain of awaits would never end.
        for (int count = waiting.Count; count > 0 && waiting.TryDequeue(out var next); count--)
        {
            try
            {
                next.Call(next.State);
            }
            catch (Exception mishap)
            {
                Log.Mishap(mishap, null);
            }
        }
    }
}
