/*
 * Plays stories written as iterators, resuming each when the wait it last told is over. Begin
 * registers a routine with the keeper and calls Advance, which moves the innermost iterator on
 * until it tells something to wait for. From then on RoutineKeeper calls Step, StepReal and
 * StepDrawn, and IsReady checks the stored wait against the clock. Each ending leads to Clear,
 * which takes it from its owner and disposes what is left on the stack.
 */
namespace Diorama;

/// <summary>
/// A story told step by step. Its first step runs inside the call that starts it. It ends with its thing, or when that is hidden.
/// </summary>
public sealed class Routine : IProceeding
{
    /// <summary>
    /// The innermost story is on top; those below stand still until it is used up.
    /// </summary>
    private readonly Stack<IEnumerator> steps = new();
    private object? wait;
    private long since, sinceReal;
    private bool isInside, wasDrawn;

    internal Routine(Component owner) => Owner = owner;

    internal Component Owner { get; }
    public bool IsRunning { get; private set; }
    public bool IsDone => !IsRunning;

    /// <summary>Ends it; its <c>finally</c> blocks run. From inside, the current step is finished first.</summary>
    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        // Inside a step the iterator is still executing, so Advance clears once it has returned.
        if (!isInside) Clear();
    }

    internal void Begin(IEnumerator first)
    {
        IsRunning = true;
        steps.Push(first);
        Game.Current.Routines.Add(this);
        Advance();
    }

    internal void Step()
    {
        // A wait told in this step cannot end in it, not even null or a condition that already
        // holds.
        if (IsRunning && since < Time.Step && IsReady()) Advance();
    }

    /// <summary>While time stands still only what waits for real time goes on.</summary>
    internal void StepReal()
    {
        if (IsRunning && wait is Wait { Kind: WaitFor.RealSeconds } or Tween { IsUnscaled: true } && IsReady()) Advance();
    }

    internal bool AwaitsPicture => IsRunning && wait == Wait.Drawn && !wasDrawn;

    internal void StepDrawn()
    {
        if (IsRunning && wait == Wait.Drawn) wasDrawn = true;
    }

    /// <summary>
    /// Counts steps instead of adding up time: half a second is over after 30, as 30 * 0.016667 =
    /// 0.50001, while 29 give only 0.48334. The bare Wait case must stay below those with a kind,
    /// or it would take them all.
    /// </summary>
    private bool IsReady() => wait switch
    {
        null => true,
        Wait { Kind: WaitFor.Seconds } w => (Time.Step - since) * (double)Time.StepSeconds >= w.Length,
        Wait { Kind: WaitFor.RealSeconds } w => Time.RealStep > sinceReal && (Time.RealStep - sinceReal) * (double)Time.StepSeconds >= w.Length,
        Wait { Kind: WaitFor.Drawn } => wasDrawn,
        Wait w => Ask(w.Condition!),
        IProceeding other => other.IsDone,
        Task task => task.IsCompleted,
        _ => true,
    };

    private bool Ask(Func<bool> condition)
    {
        try
        {
            return condition();
        }
        catch (Exception mishap)
        {
            Fail(mishap);
            return false;
        }
    }

    private void Advance()
    {
        if (wait is Task { IsFaulted: true } task)
        {
            Fail(task.Exception!.InnerException!);
            return;
        }
        isInside = true;
        try
        {
            while (IsRunning)
            {
                var story = steps.Peek();
                if (!story.MoveNext())
                {
                    // Off the stack before Dispose: should that throw, Clear will not dispose it
                    // again.
                    steps.Pop();
                    (story as IDisposable)?.Dispose();
                    // The outer story goes on at once, so the end of an inner one costs no step.
                    if (steps.Count > 0) continue;
                    IsRunning = false;
                    break;
                }
                if (StepsOf(story.Current) is { } inner)
                {
                    steps.Push(inner);
                    continue;
                }
                wait = story.Current;
                (since, sinceReal, wasDrawn) = (Time.Step, Time.RealStep, false);
                // It only warns: IsReady lets an unknown thing pass, and the story goes on in the
                // next step.
                if (wait is not (null or Wait or IProceeding or Task)) Log.Warning($"A routine cannot wait for {wait}", Owner);
                break;
            }
        }
        catch (Exception mishap)
        {
            Log.Mishap(mishap, Owner);
            IsRunning = false;
        }
        isInside = false;
        if (!IsRunning) Clear();
    }

    // Also of things that can tell their own steps, each time anew.
    private static IEnumerator? StepsOf(object? told) => told as IEnumerator ?? (told as IEnumerable)?.GetEnumerator();

    private void Fail(Exception mishap)
    {
        Log.Mishap(mishap, Owner);
        IsRunning = false;
        Clear();
    }

    private void Clear()
    {
        Owner.Forget(this);
        // Innermost first, as nested calls unwind. Each is guarded, so one that fails does not
        // keep the outer ones from their finally blocks.
        while (steps.TryPop(out var story))
        {
            try
            {
                (story as IDisposable)?.Dispose();
            }
            catch (Exception mishap)
            {
                Log.Mishap(mishap, Owner);
            }
        }
    }
}

internal sealed class RoutineKeeper
{
    private readonly List<Routine> routines = [];

    public bool AwaitPicture => routines.Exists(static r => r.AwaitsPicture);

    public void Add(Routine routine) => routines.Add(routine);

    public void Step()
    {
        // Those that start meanwhile have had their first step and wait at least one.
        int count = routines.Count;
        for (int i = 0; i < count; i++) routines[i].Step();
        routines.RemoveAll(static r => !r.IsRunning);
    }

    public void StepReal()
    {
        int count = routines.Count;
        for (int i = 0; i < count; i++) routines[i].StepReal();
    }

    public void HandleDrawn()
    {
        // StepDrawn only sets a flag, so the list cannot change during this loop.
        foreach (var routine in routines) routine.StepDrawn();
    }
}
