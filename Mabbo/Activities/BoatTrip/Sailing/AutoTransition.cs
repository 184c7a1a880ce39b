namespace Mabbo.BoatTrip;

/// <summary>Moves on to the next scene by itself: soon after the child has stopped playing, and some time later in any case.</summary>
public class AutoTransition : Component
{
    private const float smallDelay = 1.5f;

    /// <summary>What the child mostly plays with. While it is dragged, nothing moves on.</summary>
    public AbstractTouchable heroDraggable;
    /// <summary>Taps on these count as play too.</summary>
    public AbstractTouchable[] optionalTouchables = [];
    public float shortAutoTransitionDelay = 5;
    public float forcedAutoTransitionDelay = 14;
    /// <summary>The child goes on by the arrows only.</summary>
    public bool stopAutomaticTransition;

    private Routine? shortWait, forcedWait, final;

    /// <summary>The scene is about to move on.</summary>
    public event Action? OnAutoTransition;

    public int SceneIndex { get; set; }

    protected override void Awake()
    {
        heroDraggable.OnTap += HandleDraggableTap;
        heroDraggable.OnDragBegin += HandleDraggableBeginDrag;
        heroDraggable.OnDragEnd += HandleDraggableDragEnd;
        foreach (var touchable in optionalTouchables) touchable.OnTap += HandleDraggableTap;
    }

    public void StartShortAutoTransition() => ResetShortAutoTransition();
    public void ResetShortAutoTransition() => StartWaiting(ref shortWait, shortAutoTransitionDelay);
    public void CancelShortAutoTransition() => StopRoutine(ref shortWait);
    public void StartForcedAutoTransition() => StartWaiting(ref forcedWait, forcedAutoTransitionDelay);

    public void CancelAllAutoTransitions()
    {
        StopRoutine(ref shortWait);
        StopRoutine(ref forcedWait);
        StopRoutine(ref final);
    }

    public void StartAutoTransition()
    {
        if (stopAutomaticTransition) return;
        CancelAllAutoTransitions();
        StartRoutine(ref final, MoveOn());
    }

    private void StartWaiting(ref Routine? wait, float seconds)
    {
        if (!stopAutomaticTransition) StartRoutine(ref wait, Utils.DoAfter(seconds, StartAutoTransition));
    }

    private IEnumerator MoveOn()
    {
        while (heroDraggable.IsDragging) yield return Wait.NextStep;
        OnAutoTransition?.Invoke();
        yield return Wait.Seconds(smallDelay);
        yield return OnwardJourney.From(SceneIndex);
    }

    private void HandleDraggableTap(ITouchable touchable) => ResetWhileWaiting();
    private void HandleDraggableBeginDrag(ITouchable touchable, Finger finger) => CancelShortAutoTransition();
    private void HandleDraggableDragEnd(ITouchable touchable, Finger finger) => ResetWhileWaiting();

    // Once the scene moves on, or the child has left it with a hand on the boat, nothing begins to count anew.
    private void ResetWhileWaiting()
    {
        if (forcedWait is { IsRunning: true }) ResetShortAutoTransition();
    }
}
