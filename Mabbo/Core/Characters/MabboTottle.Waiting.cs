namespace Mabbo.Tottle;

// What waits until the figure has time.
public partial class MabboTottle
{
    private readonly List<(Action Action, Action? DoAlways)> whenIdleActions = [];
    private Routine? whenIdleRoutine, doing;

    /// <summary>Idle, and not only between two parts of a story.</summary>
    public bool HasNothingToDo => IsIdle && doing is not { IsRunning: true };

    /// <summary>
    /// Tells a story with the figure, one at a time: a new one ends the one before, and so does a child that takes the figure away. So
    /// nobody goes on elsewhere with what he had come here for. What must be done in any case is an <see cref="States.Builder.Errand"/>.
    /// </summary>
    public void Do(IEnumerator story) => StartRoutine(ref doing, story);
    public void StopDoing() => StopRoutine(ref doing);

    /// <summary>
    /// Does it as soon as the figure is idle: inside this call, if it is idle now. All that waits is done in one step, and the
    /// same action waits only once, for all who asked for it.
    /// </summary>
    /// <param name="doAlways">Follows the action. If a drag discards the action it is called instead, so that a scene never waits in vain.</param>
    public void WhenIdle(Action action, Action? doAlways = null)
    {
        int index = whenIdleActions.FindIndex(waiting => waiting.Action == action);
        if (index < 0) whenIdleActions.Add((action, doAlways));
        else whenIdleActions[index] = (action, whenIdleActions[index].DoAlways - doAlways + doAlways); // equal ones follow once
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
        // What is asked for meanwhile waits until it is idle again.
        for (int waiting = whenIdleActions.Count; waiting > 0 && whenIdleActions.Count > 0; waiting--)
        {
            var (action, doAlways) = whenIdleActions[0];
            whenIdleActions.RemoveAt(0);
            Call(action);
            Call(doAlways);
        }
    }

    // One mishap does not make the others wait for ever.
    private void Call(Action? actions)
    {
        foreach (var action in Delegate.EnumerateInvocationList(actions)) Log.Guard(action, this);
    }
}
