namespace Mabbo.ShoppingTrip;

/// <summary>
/// A job told step by step, as the one <see cref="MabboTottle.Do">story</see> of whoever does it. Each verb waits until he has time; one that is refused
/// or broken off ends the job.
/// </summary>
public abstract class AbstractJob : Component, IJob
{
    private readonly List<MabboTottle> workers = [];

    public abstract bool IsReady { get; }

    public bool IsDoneBy(MabboTottle character) => workers.Contains(character);

    public void Work(MabboTottle character, Action? doOnComplete = null, Action? doAlways = null)
    {
        // However often he is asked, he does it once.
        if (IsDoneBy(character))
        {
            doAlways?.Invoke();
            return;
        }
        // Whoever has invited the child by waving need not wave to the end.
        if (!character.IsIdle && character.HasTime) character.TrySetState(new IdleState());
        character.Do(Run(character, doOnComplete, doAlways));
    }

    protected abstract IEnumerable<object> Steps(MabboTottle character, Action? doOnComplete);

    protected static object UntilIdle(MabboTottle character) => Wait.Until(() => character.IsIdle);

    /// <summary>Nobody takes a thing out of a child's hand, or off the tower.</summary>
    protected static bool TryTake(MabboTottle character, BaseProp? prop) =>
        prop is { IsDragging: false } and not CheckItOutProp { IsBought: true } && character.TryPickUp(prop);

    /// <summary>What a child draws past his hand is not his to put down.</summary>
    protected static bool Carries(MabboTottle character, BaseProp prop) => !prop.IsDragging && character.HeldProps.Contains(prop);

    private IEnumerator Run(MabboTottle character, Action? doOnComplete, Action? doAlways)
    {
        workers.Add(character);
        try
        {
            foreach (var step in Steps(character, doOnComplete))
            {
                if (step is ITottleStateBuilderBase) yield return UntilIdle(character);
                yield return step;
                if (step is ITottleStateBuilderBase { IsComplete: false }) yield break;
            }
        }
        finally
        {
            workers.Remove(character);
            doAlways?.Invoke();
        }
    }
}
