using R3;

namespace Mabbo;

/// <summary>
/// Directs one scene. Once it says in <see cref="Listen"/> what it answers to. The carousel calls <see cref="HandleTransitionIn"/> when
/// the scene begins to slide in, <see cref="HandleTransitionInComplete"/> when it has arrived and <see cref="HandleTransitionAway"/> when
/// the child leaves it; without a carousel the scene begins by itself. While the child is idle, <see cref="HandleTimeOut"/> invites it to play.
/// </summary>
public abstract class AbstractSceneController<T> : Component, IActiveSceneCheck, ITimeOutController, ITimeOutHandler
    where T : AbstractSceneController<T>
{
    private static ReactiveProperty<SceneChangeState>? sceneChange;

    /// <summary>Its place in the carousel; found or made by itself if the set names none.</summary>
    public TransitionData? transitionData;
    public float timeOutPeriod = 8;

    private TimeOutManager timeOutManager = null!;
    private bool isListening, isPlaying;
    private float leftAt = float.NegativeInfinity;

    /// <summary>The one that is on the stage now, also as an unseen neighbour.</summary>
    public static T? Instance { get; private set; }

    /// <summary>Tells the present state at once, then every change.</summary>
    public static ReactiveProperty<SceneChangeState> SceneChangeObservable
    {
        get
        {
            if (sceneChange != null) return sceneChange;
            Game.OnClosing += () => sceneChange = null;
            return sceneChange = new(SceneChangeState.None);
        }
    }

    /// <summary>The child was elsewhere only for a moment: it goes on with the game that it left.</summary>
    protected bool IsBackSoon => Time.Now - leftAt <= TransitionData.REMEMBERED_SECONDS;

    public bool IsActiveScene => transitionData?.IsActiveScene ?? !TransitionSystem.Instance.Exists();

    protected override void Awake()
    {
        timeOutManager = new(timeOutPeriod);
        transitionData ??= Scene.Find<TransitionData>() ?? Transform.Add<TransitionData>();
        Instance = (T)this;
    }

    protected override void Start()
    {
        if (TransitionSystem.Instance.Exists())
        {
            transitionData!.OnTransitionIn += ComeIn;
            transitionData.OnTransitionComplete += HandleTransitionInComplete;
            transitionData.OnTransitionAway += HandleTransitionAway;
            return;
        }
        // As with a carousel, everything in the scene is at home before the play begins.
        WhenAllHaveStarted(() =>
        {
            ComeIn();
            HandleTransitionInComplete();
        });
    }

    private void ComeIn()
    {
        if (!isListening) Listen();
        isListening = true;
        HandleTransitionIn();
    }

    protected override void OnDestroy()
    {
        timeOutManager.Clear();
        // The next visit may have its own already.
        if (Instance != this) return;
        Instance = null;
        SceneChangeObservable.Value = SceneChangeState.None;
    }

    /// <summary>
    /// What the scene answers to, said once, before it comes into view for the first time. It goes on hearing while the child is
    /// elsewhere: what must rest then asks <see cref="IsActiveScene"/>.
    /// </summary>
    protected virtual void Listen() { }

    /// <summary>The scene comes into view: put everybody in place.</summary>
    public virtual void HandleTransitionIn() => SceneChangeObservable.Value = SceneChangeState.In;

    /// <summary>The scene has arrived: intros begin.</summary>
    public virtual void HandleTransitionInComplete()
    {
        isPlaying = true;
        timeOutManager.ResetTimer();
        timeOutManager.Register(this);
        SceneChangeObservable.Value = SceneChangeState.InComplete;
    }

    /// <summary>The child leaves: stop what loops, put everything back.</summary>
    public virtual void HandleTransitionAway()
    {
        isPlaying = false;
        leftAt = Time.Now;
        timeOutManager.Unregister(this);
        timeOutManager.Stop();
        SceneChangeObservable.Value = SceneChangeState.Out;
    }

    /// <summary>Nobody vanishes while the scene still slides away. If the child is back before that, everything stays as it is.</summary>
    protected void WhenOutOfSight(Action tidyUp) => StartRoutine(TidyUpUnseen(tidyUp));

    private IEnumerator TidyUpUnseen(Action tidyUp)
    {
        do yield return Wait.NextStep;
        while (Camera.Main.IsTravelling);
        if (SceneChangeObservable.Value == SceneChangeState.Out) tidyUp();
    }

    /// <summary>Nobody has touched anything for a while: invite the child.</summary>
    public abstract void HandleTimeOut();

    /// <summary>The child has done something: the idle time begins anew. While the child is elsewhere none passes.</summary>
    public void ResetTimeout()
    {
        if (isPlaying) timeOutManager.ResetTimer();
    }

    public void CancelTimeout() => timeOutManager.Stop();

    public void RegisterTimeOutHandler(ITimeOutHandler handler) => timeOutManager.Register(handler);
    public void UnregisterTimeOutHandler(ITimeOutHandler handler) => timeOutManager.Unregister(handler);

    /// <summary>Touching it counts as play: the idle time begins anew, and stands still while the child drags or holds it.</summary>
    protected void AddTimeoutHandlers(ITouchable touchable)
    {
        touchable.OnTouchBegin += HandleTouchBegin;
        touchable.OnTap += HandleTouch;
        touchable.OnDragBegin += HandleDragBegin;
        touchable.OnDragEnd += HandleDragEnd;
        touchable.OnLongPressBegin += HandleLongPressBegin;
        touchable.OnLongPressEnd += HandleLongPressEnd;
        touchable.OnSwipe += HandleSwipe;
    }

    protected void AddTimeoutHandlers(IEnumerable<ITouchable> touchables)
    {
        foreach (var touchable in touchables) AddTimeoutHandlers(touchable);
    }

    protected void RemoveTimeoutHandlers(ITouchable touchable)
    {
        touchable.OnTouchBegin -= HandleTouchBegin;
        touchable.OnTap -= HandleTouch;
        touchable.OnDragBegin -= HandleDragBegin;
        touchable.OnDragEnd -= HandleDragEnd;
        touchable.OnLongPressBegin -= HandleLongPressBegin;
        touchable.OnLongPressEnd -= HandleLongPressEnd;
        touchable.OnSwipe -= HandleSwipe;
    }

    protected void RemoveTimeoutHandlers(IEnumerable<ITouchable> touchables)
    {
        foreach (var touchable in touchables) RemoveTimeoutHandlers(touchable);
    }

    private void HandleTouch(ITouchable touchable) => ResetTimeout();
    private void HandleTouchBegin(ITouchable touchable, Finger finger) => ResetTimeout();
    private void HandleLongPressBegin(ITouchable touchable) => CancelTimeout();
    private void HandleDragBegin(ITouchable touchable, Finger finger) => CancelTimeout();
    private void HandleDragEnd(ITouchable touchable, Finger finger) => ResetTimeout();
    private void HandleLongPressEnd(ITouchable touchable, float seconds) => ResetTimeout();
    private void HandleSwipe(ITouchable touchable, float distance, MabboTouchInputType kind) => ResetTimeout();
}
