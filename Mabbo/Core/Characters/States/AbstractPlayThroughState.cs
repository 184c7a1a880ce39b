namespace Mabbo.Tottle.States;

/// <summary>
/// Lasts for a time and hands over to the next state. Whoever waits hears of its end in any case, and of its completion only if it had its full
/// time.
/// </summary>
public abstract class AbstractPlayThroughState(ITottleState? nextState, Action? doOnComplete = null, Action? doAlways = null) : AbstractTottleState
{
    protected readonly ITottleState? nextState = nextState;
    protected readonly Action? doOnComplete = doOnComplete, doAlways = doAlways;
    protected float duration;
    protected float currentTime;
    protected bool didComplete;

    protected override void HandleUpdate(float deltaTime)
    {
        currentTime += deltaTime;
        if (currentTime >= duration) Complete();
    }

    protected override void HandleExit() => TellListeners(didComplete, doOnComplete, doAlways);

    protected void Complete()
    {
        didComplete = true;
        returnState = nextState;
    }

    protected float DurationOf(string clip) => animator.LengthOf(clip);
}
