namespace Mabbo.Tottle.States;

/// <summary>Lasts for a time and hands over to the next state. Whoever waits hears of its end in any case, and of its completion only if it had its full time.</summary>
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

    /// <summary>How long the figure's own version of a clip plays.</summary>
    protected float DurationOf(string clip)
    {
        var info = animator.GetStateInfo(Animator.Id(clip), layer: 0);
        float seconds = info.Length / MathF.Abs(info.Speed);
        if (float.IsFinite(seconds)) return seconds;
        Log.Warning($"{tottle.Name} has no clip \"{clip}\"", tottle);
        return 1;
    }
}
