namespace Mabbo.Tottle;

// What waits until the figure has time.
public partial class MabboTottle
{
    private readonly Queue<(Action Action, Action? DoAlways)> whenIdleActions = [];
    private Routine? whenIdleRoutine;

    /// <summary>
    /// Does it as soon as the figure is idle: inside this call, if it is idle now. All that waits is done in one step, and the
    /// same action waits only once.
    /// </summary>
    /// <param name="doAlways">Follows the action. If a drag discards the action it is called instead, so that a scene never waits in vain.</param>
    public void WhenIdle(Action action, Action? doAlways = null)
    {
        if (!whenIdleActions.Any(waiting => waiting.Action == action)) whenIdleActions.Enqueue((action, doAlways));
        ResumeWaiting();
    }

    public void ClearWhenIdleActions()
    {
        var discarded = whenIdleActions.ToArray();
        whenIdleActions.Clear();
        foreach (var (_, doAlways) in discarded) Call(doAlways);
    }

    private void ResumeWaiting()
    {
        if (whenIdleActions.Count > 0 && Transform.IsActive) StartRoutine(ref whenIdleRoutine, WaitForIdle());
    }

    private IEnumerator WaitForIdle()
    {
        while (!IsIdle) yield return Wait.NextStep;
        while (whenIdleActions.TryDequeue(out var next))
        {
            Call(next.Action);
            Call(next.DoAlways);
        }
    }

    // One mishap does not make the others wait for ever.
    private void Call(Action? action)
    {
        if (action != null) Log.Guard(action, this);
    }
}
