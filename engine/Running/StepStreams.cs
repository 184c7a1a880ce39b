/*
 * Drives R3 frame streams and .NET timers from the game's step counter instead of the real clock.
 * Neither provider has a thread of its own: work moves on only when Run is called, on the caller's
 * thread. Locks guard the lists alone and are released before any callback, so callbacks may
 * register or create more.
 */
using R3;

namespace Diorama;

/// <summary>Streams that count frames count the game's steps.</summary>
internal sealed class StepFrames : FrameProvider
{
    private readonly List<IFrameRunnerWorkItem> items = [];

    public override long GetFrameCount() => Time.Step;

    public override void Register(IFrameRunnerWorkItem callback)
    {
        lock (items) items.Add(callback);
    }

    public void Run()
    {
        int count;
        // Counted once: what is registered during this pass lies beyond the count and waits for
        // the next Run.
        lock (items) count = items.Count;
        for (int i = 0; i < count; i++)
        {
            IFrameRunnerWorkItem item;
            lock (items) item = items[i];
            // Stays false if MoveNext throws, so a failing item is removed like a finished one.
            bool goesOn = false;
            try
            {
                goesOn = item.MoveNext(Time.Step);
            }
            catch (Exception mishap)
            {
                Log.Mishap(mishap, null);
            }
            if (goesOn) continue;
            lock (items) items.RemoveAt(i);
            // Removal shifts the rest down. If B of A, B, C ends at index 1, C takes that index
            // and must be visited next.
            i--;
            count--;
        }
    }
}

/// <summary>Streams and tasks that measure time measure the game's, and come back on its thread.</summary>
internal sealed class StepTimeProvider : TimeProvider
{
    private readonly List<Timer> timers = [];

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => (long)(Time.Step * (double)Time.StepSeconds * TimeSpan.TicksPerSecond);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        lock (timers) timers.Add(timer);
        return timer;
    }

    public void Run()
    {
        long now = GetTimestamp();
        // Nearly always there is none.
        if (IsAnyDue(now)) Ring(now);
    }

    private bool IsAnyDue(long now)
    {
        lock (timers)
        {
            foreach (var timer in timers)
                if (timer.Due <= now) return true;
            return false;
        }
    }

    private void Ring(long now)
    {
        Timer[] due;
        // A copy, earliest first, since callbacks may change the list.
        lock (timers) due = [.. timers.Where(t => t.Due <= now).OrderBy(t => t.Due)];
        foreach (var timer in due) timer.Ring(now);
    }

    private sealed class Timer(StepTimeProvider owner, TimerCallback callback, object? state) : ITimer
    {
        private long period;
        public long Due { get; private set; } = long.MaxValue;

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            // A tenth of a step forgives the clock's small errors.
            Due = dueTime == Timeout.InfiniteTimeSpan ? long.MaxValue
                : owner.GetTimestamp() + dueTime.Ticks - (long)(Time.StepSeconds * TimeSpan.TicksPerSecond / 10);
            // Zero or an infinite period means ringing once.
            period = newPeriod <= TimeSpan.Zero ? 0 : newPeriod.Ticks;
            return true;
        }

        public void Ring(long now)
        {
            // Asked again because an earlier callback in this pass may have changed or disposed
            // this timer.
            if (Due > now) return;
            // Set before the callback, so a Change made inside it holds. Counting from the old due
            // time avoids drift.
            Due = period == 0 ? long.MaxValue : Due + period;
            Log.Guard(() => callback(state));
        }

        public void Dispose()
        {
            // Keeps a timer already copied by Ring from sounding.
            Due = long.MaxValue;
            lock (owner.timers) owner.timers.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
