namespace Mabbo.UI;

/// <summary>
/// A cloud full of toys at the top of the picture. Sideways it scrolls; a toy that is pulled out or tapped comes alive in the scene, and
/// one that is pulled stays under the same finger.
/// </summary>
public class CloudDispenserController : Component
{
    public enum DragOutDir { Left, Right, Up, Down }

    public IActiveSceneCheck sceneCheckObject;
    public ITimeOutController? timeoutControllerObject;
    public List<CloudDispenserUIElement> UIElements = [];
    /// <summary>What slides in and out.</summary>
    public RectTransform cloudDispenserGroup;
    public MultiEventMultiTouchScrollRect scrollRect;
    /// <summary>As long as the finger stays in here, it scrolls.</summary>
    public RectTransform parentRect;
    public Canvas canvasScaler;
    /// <summary>How far a finger slides before it is clear what it wants.</summary>
    public float dragTreshold = 50;
    /// <summary>How deep in the scene toys come out.</summary>
    public float zSpawnPlane = 4.5f;
    public DragOutDir dragOutDir = DragOutDir.Down;
    public Vector2 hiddenPosition = new(0, 380), revealPosition, minimizedPostion = new(0, 200);
    public float hideDuration = .65f, revealDuration = 1.05f, minimizeDuration = .35f;
    public string transitionOpenSFX = SFX.emb_brick_dispenser_open;

    protected CloudDispenserUIElement? selectedElement;
    protected Vector2 initInputPos, dragOutDirVector = new(0, -1);
    /// <summary>The present touch scrolls.</summary>
    protected bool scrollDragInited;
    protected float canvasToScrennRatio;
    protected Routine? transitionRoutine;

    public Plane SpawnPlane { get; protected set; }
    public IReadOnlyList<CloudDispenserUIElement> AvailableUIElements => UIElements;
    public bool IsMinimized { get; set; }

    protected override void Awake()
    {
        cloudDispenserGroup.AnchoredPosition = hiddenPosition;
        SpawnPlane = GeometryClasses.PlaneFacingViewer(new(0, 0, zSpawnPlane));
        foreach (var element in UIElements) element.Get<IDataSetter<CloudDispenserController>>()?.SetData(this);
    }

    protected override void OnEnable() => scrollRect.Place = scrollRect.Place with { X = 0 };

    protected override void Start()
    {
        scrollRect.onBeginDrag += HandleBeginDrag;
        scrollRect.onDrag += HandleDrag;
        scrollRect.onEndDrag += HandleEndDrag;
        dragOutDirVector = GetDragDirection(dragOutDir);
        canvasToScrennRatio = canvasScaler.ReferenceHeight / Screen.Height;
        if (!TransitionSystem.Instance.Exists()) HandleTransitionComplete();
    }

    public virtual void HandleTransitionComplete()
    {
        ResetTimeout();
        Reveal(minimizedState: false);
    }

    public virtual void HandleTransitionAway()
    {
        CancelTimeout();
        Hide(minimizedState: false);
    }

    public virtual void CancelTimeout() => timeoutControllerObject?.CancelTimeout();
    public virtual void ResetTimeout() => timeoutControllerObject?.ResetTimeout();

    /// <summary>Invites the child to take something.</summary>
    public virtual void HandleTimeout()
    {
        if (!sceneCheckObject.IsActiveScene) return;
        foreach (var element in UIElements) element.HandleTimeout();
    }

    public virtual void Reveal(bool minimizedState)
    {
        IsMinimized = minimizedState;
        HandleTransition(cloudDispenserGroup.AnchoredPosition, revealPosition, revealDuration, null);
        Sounds.Play(transitionOpenSFX);
    }

    public virtual void Minimize()
    {
        if (!IsMinimized) Hide(minimizedState: true);
    }

    /// <param name="minimizedState">Its lower edge remains to be seen.</param>
    public virtual void Hide(bool minimizedState)
    {
        IsMinimized = minimizedState;
        var (place, duration) = minimizedState ? (minimizedPostion, minimizeDuration) : (hiddenPosition, hideDuration);
        HandleTransition(cloudDispenserGroup.AnchoredPosition, place, duration, null);
    }

    public virtual void Toggle()
    {
        // Whoever taps while it comes out wants to have it.
        if (!IsMinimized && transitionRoutine is { IsRunning: true }) return;
        if (IsMinimized) Reveal(minimizedState: false);
        else Hide(minimizedState: true);
    }

    public virtual void HandleTransition(Vector2 startPosition, Vector2 targetPosition, float duration, Action? callback) =>
        StartRoutine(ref transitionRoutine, cloudDispenserGroup.Swoop(startPosition, targetPosition, duration, callback));

    /// <summary>Takes a toy out without a finger.</summary>
    public virtual Transform? ForceSpawnElement(CloudDispenserUIElement uiElement) => uiElement.ForceSpawnElement(uiElement.Rect.ScreenMiddle);

    public static Vector2 GetDragDirection(DragOutDir direction) => direction switch
    {
        DragOutDir.Left => new(-1, 0),
        DragOutDir.Right => new(1, 0),
        DragOutDir.Up => new(0, 1),
        _ => new(0, -1),
    };

    protected virtual void HandleBeginDrag(Finger finger)
    {
        CancelTimeout();
        // A quick pull has left its toy before it counts as one.
        initInputPos = finger.PressPosition;
        selectedElement = UIElements.Find(element => element.Transform.IsActive && element.Get<Graphic>()!.IsHit(initInputPos));
        scrollDragInited = false;
    }

    protected virtual void HandleDrag(Finger finger)
    {
        if (selectedElement == null) return;
        var way = (finger.Position - initInputPos) * canvasToScrennRatio;
        if (scrollRect.PullsOut(finger, way, dragOutDirVector, dragTreshold, parentRect, ref scrollDragInited)) DragOutSelectedElement(finger);
    }

    protected virtual void HandleEndDrag(Finger finger) => ResetTimeout();

    protected virtual void DragOutSelectedElement(Finger finger)
    {
        var element = selectedElement!;
        selectedElement = null;
        scrollRect.TakeBack(finger);
        element.DragOut(finger);
    }
}
