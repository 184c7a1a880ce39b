namespace Mabbo.Composable;

/// <summary>Sets something off after a while, once or again and again.</summary>
public class OnTimerEngineEvent : Component, IPerformable, ICancelable
{
    public bool doOnStart;
    public bool doOnEnable;
    public bool isRepeating;
    public float defaultDuration = .5f;
    public CancelType cancelType;
    public Action? onTimeout;

    private Routine? timer;

    protected override void OnEnable()
    {
        if (doOnEnable) Perform();
    }

    protected override void Start()
    {
        if (doOnStart) Perform();
    }

    public virtual void Perform() => StartRoutine(ref timer, RunTimer());
    // Waits for its first user.
    public void RestartTimer() => Perform();

    public virtual void Cancel()
    {
        StopRoutine(ref timer);
        if (cancelType == CancelType.Complete) onTimeout?.Invoke();
    }

    private IEnumerator RunTimer()
    {
        // Each round takes a step at least, also where no duration is set.
        do
        {
            yield return Wait.Seconds(defaultDuration);
            onTimeout?.Invoke();
        }
        while (isRepeating);
    }
}
