namespace Mabbo.Tottle.States.Builder;

public interface ITottleStateBuilderBase
{
    /// <summary>Asks the figure for it; false if it refuses.</summary>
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
    private Action? updatedDoOnComplete, ownDoAlways, sequenceDoAlways;

    protected readonly MabboTottle _tottle = tottle;

    /// <summary>What the scene wants to hear.</summary>
    public Action? OriginalDoOnCompleteHandler { get; private set; }

    protected Action? _doOnComplete => updatedDoOnComplete ?? OriginalDoOnCompleteHandler;
    protected Action? _doAlways => ownDoAlways + sequenceDoAlways;

    public void SetDoOnComplete(Action? action) => OriginalDoOnCompleteHandler = action;
    public void SetDoAlways(Action? action) => ownDoAlways = action;

    /// <summary>A sequence goes on from here.</summary>
    public void UpdateDoOnComplete(Action? action) => updatedDoOnComplete = action;

    /// <summary>A sequence wants to hear when it is over.</summary>
    internal void TellSequence(Action action) => sequenceDoAlways = action;

    public abstract bool Play();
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
