using R3;

namespace Mabbo;

/// <summary>After each idle period one of those who registered may invite the child to play.</summary>
public class TimeOutManager(float timeOutPeriod = 8)
{
    private readonly List<ITimeOutHandler> timeOutHandlers = [];
    private IDisposable? timer;

    /// <summary>The next invitation comes a whole period from now, and then one after each.</summary>
    public void ResetTimer()
    {
        Stop();
        timer = Observable.Interval(TimeSpan.FromSeconds(timeOutPeriod)).Index().Subscribe(tick => HandleTimeOut(tick));
    }

    public void Stop()
    {
        timer?.Dispose();
        timer = null;
    }

    public void Register(ITimeOutHandler handler)
    {
        if (!timeOutHandlers.Contains(handler)) timeOutHandlers.Add(handler);
    }

    public void Unregister(ITimeOutHandler handler) => timeOutHandlers.Remove(handler);

    public void Clear()
    {
        Stop();
        timeOutHandlers.Clear();
    }

    public virtual void HandleTimeOut(long tick)
    {
        timeOutHandlers.RemoveAll(handler => handler is IPart part && !part.Exists());
        // Whom nobody sees cannot invite.
        if (timeOutHandlers.FindAll(handler => handler is not Component part || part.IsActiveAndEnabled).RandomElement() is not { } chosen) return;
        Log.Note("invitation", (chosen as IPart)?.Transform.Name ?? chosen.GetType().Name);
        // Whoever stumbles must not end the round.
        Log.Guard(chosen.HandleTimeOut, chosen as IPart);
    }
}
