namespace Quillamar.Core;

/// <summary>Lets a routine wait for work on another thread: <c>yield return ThreadWrapper.CreateThread(work).Done;</c></summary>
public sealed class ThreadWrapper
{
    private readonly Thread thread;

    private ThreadWrapper(ThreadStart work) => thread = new(work) { IsBackground = true };

    public bool IsDone => !thread.IsAlive;
    public object Done => Wait.Until(() => IsDone);

    public static ThreadWrapper CreateThread(ThreadStart work)
    {
        var wrapper = new ThreadWrapper(work);
        wrapper.thread.Start();
        return wrapper;
    }
}
