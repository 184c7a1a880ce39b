namespace Mabbo.Tottle;

/// <summary>Calls a figure back to its place when it has been away for a while.</summary>
public class TottleStandPoint : Component
{
    public bool isActiveOnStart = true;
    public Transform standPoint;
    public Transform lookPoint;
    public MabboTottle tottle;
    public float callTimer = 5;
    /// <summary>Nearer than this it is left alone.</summary>
    public float distanceThreshold = 1.5f;
    public float stoppingDistance = .25f;
    public bool doRun;

    private bool isActive;
    private Routine? timer;

    protected override void Start()
    {
        if (isActiveOnStart) Activate();
    }

    protected override void OnEnable()
    {
        // Hidden, it had stopped calling.
        if (isActive) Activate();
        tottle.OnTap += HandleTap;
        tottle.OnDragEnd += HandleDragEnd;
        tottle.OnDetached += HandleDetached;
    }

    protected override void OnDisable()
    {
        tottle.OnTap -= HandleTap;
        tottle.OnDragEnd -= HandleDragEnd;
        tottle.OnDetached -= HandleDetached;
    }

    public void Activate()
    {
        isActive = true;
        StartRoutine(ref timer, CallAgainAndAgain());
    }

    public void Deactivate()
    {
        isActive = false;
        StopRoutine(ref timer);
    }

    /// <summary>Whoever has just been played with is left alone for a while. A switched-off point stays off.</summary>
    public void ResetTimer()
    {
        if (isActive) Activate();
    }

    /// <summary>True if the figure comes.</summary>
    public bool TryCallTottle() =>
        tottle.IsIdle && !tottle.IsAttached
        && Vector3.Distance(tottle.Transform.Position, standPoint.Position) > distanceThreshold
        && tottle.Seek(standPoint, stoppingDistance, doRun, doOnComplete: () => tottle.WhenIdle(Turn));

    private void Turn() => tottle.TurnTo(lookPoint);

    private IEnumerator CallAgainAndAgain()
    {
        while (true)
        {
            yield return Wait.Seconds(callTimer);
            TryCallTottle();
        }
    }

    private void HandleTap(ITouchable _) => ResetTimer();
    private void HandleDragEnd(ITouchable _, Finger finger) => ResetTimer();
    private void HandleDetached(IAttachable _, AttachPoint point) => ResetTimer();
}
