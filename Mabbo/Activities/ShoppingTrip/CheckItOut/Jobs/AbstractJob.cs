namespace Mabbo.ShoppingTrip;

/// <summary>
/// A job told step by step. Each verb waits until the character has time; one that is refused or broken off ends the job, and so does a child that
/// carries the character off.
/// </summary>
public abstract class AbstractJob : Component, IJob
{
    public abstract bool IsReady { get; }

    public void Work(MabboTottle character, Action? doOnComplete = null, Action? doAlways = null)
    {
        // Whoever has invited the child by waving need not wave to the end.
        if (!character.IsIdle && character.HasTime) character.TrySetState(new IdleState());
        StartRoutine(Run(character, doOnComplete, doAlways));
    }

    /// <summary>Whoever works puts everything down where he is.</summary>
    public void CallOff() => StopAllRoutines();

    protected abstract IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete);

    protected static object UntilIdle(MabboTottle character) => Wait.Until(() => character.IsIdle || character.IsDragging);

    /// <summary>Nobody takes a thing out of a child's hand.</summary>
    protected static bool TryTake(MabboTottle character, BaseProp? prop) => prop is { IsDragging: false } && character.TryPickUp(prop);

    private IEnumerator Run(MabboTottle character, Action? doOnComplete, Action? doAlways)
    {
        try
        {
            foreach (var step in Steps(character, doOnComplete))
            {
                if (step is not ITottleStateBuilderBase verb)
                {
                    yield return step;
                    continue;
                }
                yield return UntilIdle(character);
                if (character.IsDragging) yield break;
                yield return verb;
                if (!verb.IsComplete) yield break;
            }
        }
        finally
        {
            doAlways?.Invoke();
        }
    }
}
