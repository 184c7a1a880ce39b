using Mabbo.Tottle.States.Builder;

namespace Mabbo.Tottle;

/// <summary>
/// The place of a figure, where it is in nobody's way. It is called back there when it has been away for a while, or when its scene says so.
/// </summary>
public class TottleStandPoint : Component
{
    /// <summary>Off: only the scene calls.</summary>
    public bool isActiveOnStart = true;
    public Transform standPoint;
    public Transform lookPoint;
    public MabboTottle tottle;
    public float callTimer = 5;
    /// <summary>Nearer than this it is left alone.</summary>
    public float distanceThreshold = 1.5f;
    public float stoppingDistance = .25f;
    public bool doRun;
    /// <summary>Where it may stand almost anywhere: whether it hides something now.</summary>
    public Func<bool>? isInTheWay;

    private bool isActive;
    private Routine? timer, wayBack;

    private bool IsStray => tottle is { HasNothingToDo: true, IsTouchable: true, IsAttached: false, IsDragging: false } && tottle.Transform.IsActive
        && (isInTheWay?.Invoke() ?? Vector3.Distance(tottle.Transform.Position, standPoint.Position) > distanceThreshold);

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
        LetTottleGo();
    }

    /// <summary>Whoever has just been played with is left alone for a while. A switched-off point stays off.</summary>
    public void ResetTimer()
    {
        if (isActive) Activate();
    }

    /// <summary>Everybody whom the child has left in the way goes back to his place.</summary>
    public static void CallStrays(Scene scene)
    {
        foreach (var place in scene.FindAll<TottleStandPoint>()) place.TryCallTottle();
    }

    /// <summary>True if the figure comes.</summary>
    public bool TryCallTottle()
    {
        if (!IsStray) return false;
        CallTottle();
        return true;
    }

    /// <summary>It comes as soon as it has time, unless a child carries it off.</summary>
    public Routine CallTottle()
    {
        if (wayBack is not { IsRunning: true }) StartRoutine(ref wayBack, ComeBack());
        return wayBack!;
    }

    /// <summary>It is wanted elsewhere, and need not come back first.</summary>
    public void LetTottleGo() => StopRoutine(ref wayBack);

    private IEnumerator ComeBack()
    {
        yield return Wait.Until(() => tottle.HasNothingToDo || tottle.IsDragging);
        if (tottle.IsDragging) yield break;
        var walk = tottle.SeekWithBuilder(standPoint).SetStoppingDistance(stoppingDistance).DoRun(doRun);
        yield return walk;
        if (walk.IsComplete) yield return tottle.TurnToWithBuilder(lookPoint);
    }

    private IEnumerator CallAgainAndAgain()
    {
        while (true)
        {
            yield return Wait.Seconds(callTimer);
            // What the child is dragging may be for it.
            yield return Wait.While(() => Finger.All.Any(finger => finger.Dragged != null));
            // It would have to step aside again at once.
            if (tottle.Get<TottleManners>()?.HidesToyAt(standPoint.Position) != true) TryCallTottle();
        }
    }

    private void HandleTap(ITouchable _) => ResetTimer();
    private void HandleDragEnd(ITouchable _, Finger finger) => ResetTimer();
    private void HandleDetached(IAttachable _, AttachPoint point) => ResetTimer();
}

/// <summary>How a set says where somebody belongs.</summary>
public static class StandPointWords
{
    /// <summary>There the figure goes whenever its scene calls those who are in the way, and looks at the child.</summary>
    public static TottleStandPoint StandPoint(this SetBuilder set, MabboTottle figure, Vector3 at, Func<bool>? isInTheWay = null) =>
        set.Place<TottleStandPoint>($"{figure.Name}'s place", at, yaw: 180).With(place =>
        {
            (place.tottle, place.isActiveOnStart, place.isInTheWay) = (figure, false, isInTheWay);
            (place.standPoint, place.lookPoint) = (place.Transform, Camera.Main);
        });
}
