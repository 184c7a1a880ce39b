namespace Mabbo.Tottle.States.Builder;

/// <summary>
/// Something that a figure can do. A routine that yields it lets the figure do it, goes on when that has ended, and can ask how:
/// <code>
/// var walk = tobble.SeekWithBuilder(puddle).DoRun(true);
/// yield return walk;
/// if (!walk.IsComplete) yield break;
/// yield return tobble.LaughWithBuilder();
/// </code>
/// </summary>
public interface ITottleStateBuilderBase : IEnumerable
{
    /// <summary>It came to its own end.</summary>
    bool IsComplete { get; }
    /// <summary>The figure had something else to do and never began.</summary>
    bool IsRefused { get; }
    /// <summary>It had begun when a child took the figure away, or something else came up.</summary>
    bool IsBrokenOff { get; }

    /// <summary>Asks the figure for it without waiting; false if it refuses.</summary>
    bool Play();
}

/// <summary>One thing that a figure is to do, told in a chain of words. Each word answers with the same interface.</summary>
public interface ITottleStateBuilder<out TBuilder> : ITottleStateBuilderBase
{
    TBuilder DoOnComplete(Action action);
    TBuilder DoAlways(Action action);
}

public abstract class AbstractTottleStateBuilderBase(MabboTottle tottle) : ITottleStateBuilderBase
{
    private Action? updatedDoOnComplete, ownDoAlways, sequenceDoAlways, tellComplete, tellEnd;

    protected readonly MabboTottle _tottle = tottle;
    internal MabboTottle Tottle => _tottle;

    /// <summary>What the scene wants to hear.</summary>
    public Action? OriginalDoOnCompleteHandler { get; private set; }

    public bool IsComplete { get; private set; }
    public bool IsRefused { get; private set; }
    public bool IsBrokenOff { get; private set; }

    protected Action? _doOnComplete => tellComplete + (updatedDoOnComplete ?? OriginalDoOnCompleteHandler);
    protected Action? _doAlways => ownDoAlways + sequenceDoAlways + tellEnd;

    public void SetDoOnComplete(Action? action) => OriginalDoOnCompleteHandler = action;
    public void SetDoAlways(Action? action) => ownDoAlways = action;

    /// <summary>A sequence goes on from here.</summary>
    public void UpdateDoOnComplete(Action? action) => updatedDoOnComplete = action;

    /// <summary>A sequence wants to hear when it is over.</summary>
    internal void TellSequence(Action action) => sequenceDoAlways = action;

    public abstract bool Play();

    /// <summary>It is so already, perhaps by the hand of a child.</summary>
    internal virtual bool IsFulfilled => false;
    /// <summary>What it was for is gone.</summary>
    internal virtual bool IsPointless => false;

    IEnumerator IEnumerable.GetEnumerator()
    {
        bool hasEnded = false;
        IsComplete = IsRefused = IsBrokenOff = false;
        (tellComplete, tellEnd) = (() => IsComplete = true, () => hasEnded = true);
        IsRefused = !Play();
        (tellComplete, tellEnd) = (null, null);
        var begun = _tottle.CurrentState;
        try
        {
            // A refusal takes a step too, so that a story may ask again and again.
            if (IsRefused) yield return Wait.NextStep;
            else yield return Wait.Until(() => hasEnded || !_tottle.Exists());
        }
        finally
        {
            IsBrokenOff = !IsRefused && !IsComplete;
            if (IsBrokenOff && !hasEnded && _tottle.Exists()) HandleStoryStopped(begun);
        }
    }

    /// <summary>Nobody waits for it any more: whoever is on the way stays where he is, turns to the child, and has time for the next story.</summary>
    private protected virtual void HandleStoryStopped(ITottleState? begun)
    {
        // In the child's hand he has something else to do already.
        if (begun is AbstractWalkingState && _tottle.CurrentState == begun && !_tottle.IsDragging)
            _tottle.TrySetState(new StepAsideState(_tottle.Transform.Position));
    }
}

public abstract class AbstractTottleStateBuilder<TBuilder>(MabboTottle tottle) : AbstractTottleStateBuilderBase(tottle), ITottleStateBuilder<TBuilder>
    where TBuilder : class, ITottleStateBuilder<TBuilder>
{
    protected TBuilder Me => (TBuilder)(object)this;

    public TBuilder DoOnComplete(Action action)
    {
        SetDoOnComplete(action);
        return Me;
    }

    public TBuilder DoAlways(Action action)
    {
        SetDoAlways(action);
        return Me;
    }
}
