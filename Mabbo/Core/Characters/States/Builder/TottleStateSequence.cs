namespace Mabbo.Tottle.States.Builder;

/// <summary>
/// Does one thing after the other, each when the one before is complete and the figure has time. A child that takes the figure
/// away ends the sequence; <see cref="DoAlways"/> tells a scene of the end, whatever it was.
/// </summary>
public sealed class TottleStateSequence
{
    private readonly List<AbstractTottleStateBuilderBase?> states = [];
    private readonly MabboTottle _tottle;
    private Action? doAlways;
    private bool isRunning, isWaitingForNext;

    private TottleStateSequence(MabboTottle tottle) => _tottle = tottle;

    public static TottleStateSequence Create<T>(MabboTottle tottle, T initialState) where T : ITottleStateBuilderBase =>
        new TottleStateSequence(tottle).Add(initialState as AbstractTottleStateBuilderBase);

    /// <summary>What the state before is to call when it completes is set before this word.</summary>
    public TottleStateSequence Then<T>(T state) where T : ITottleStateBuilderBase
    {
        var next = state as AbstractTottleStateBuilderBase;
        var handler = states[^1]?.OriginalDoOnCompleteHandler;
        // One and the same action however often the state completes: it waits for one idle moment.
        Action playNext = () => Play(next);
        states[^1]?.UpdateDoOnComplete(() =>
        {
            isWaitingForNext = true;
            handler?.Invoke();
            _tottle.WhenIdle(playNext, EndIfWaiting);
        });
        return Add(next);
    }

    /// <summary>Called once when nothing of the sequence is still to come: it has been played, refused or cut short.</summary>
    public TottleStateSequence DoAlways(Action action)
    {
        doAlways += action;
        return this;
    }

    public bool Play()
    {
        isRunning = true;
        return Play(states[0]);
    }

    private TottleStateSequence Add(AbstractTottleStateBuilderBase? state)
    {
        states.Add(state);
        state?.TellSequence(() => { if (!isWaitingForNext) End(); });
        return this;
    }

    private bool Play(AbstractTottleStateBuilderBase? state)
    {
        isWaitingForNext = false;
        if (state?.Play() == true) return true;
        End();
        return false;
    }

    // The figure was taken away before the next state had its turn.
    private void EndIfWaiting()
    {
        if (!isWaitingForNext) return;
        isWaitingForNext = false;
        End();
    }

    private void End()
    {
        if (!isRunning) return;
        isRunning = false;
        doAlways?.Invoke();
    }
}
