namespace Mabbo.Input;

/// <summary>
/// Answers to a finger. For each event its listeners come first, in the order in which they subscribed, then the thing's own hook.
/// </summary>
public abstract class AbstractTouchable : Component, ITouchable
{
    private bool isTouchable = true;

    public event DragHandler? OnDragBegin;
    public event DragHandler? OnDragUpdate;
    public event DragHandler? OnDragEnd;
    public event DragHandler? OnTouchBegin;
    public event DragHandler? OnTouchEnd;
    public event Action<ITouchable>? OnLongPressBegin;
    public event Action<ITouchable, float>? OnLongPressEnd;
    public event Action<ITouchable>? OnTap;
    public event SwipeHandler? OnSwipe;

    /// <summary>The classifier of touches on the same thing.</summary>
    public MabboTouchInput TouchInput { get; private set; } = null!;

    /// <summary>Off: a touch in progress ends first, and no other begins.</summary>
    public virtual bool IsTouchable
    {
        get => isTouchable;
        set
        {
            isTouchable = value;
            Input.SetInteractive(value);
        }
    }

    public bool IsTappable { get => Input.IsTappable; set => Input.IsTappable = value; }
    public bool IsLongPressable { get => Input.IsLongPressable; set => Input.IsLongPressable = value; }
    public bool IsDraggable { get => Input.IsDraggable; set => Input.IsDraggable = value; }
    public bool IsSwipeable { get => Input.IsSwipeable; set => Input.IsSwipeable = value; }
    public bool IsDragging => Input.IsDragging;

    /// <summary>Shows at once that it feels a finger. Whatever shows that in a way of its own says no.</summary>
    protected virtual bool GivesWay => Transform.Still != true;

    /// <summary>A long press means something of its own to it. Small hands press long: to all others it is a tap.</summary>
    protected virtual bool HearsLongPress => false;

    // A sleeping neighbour may already be told whether it can be touched.
    private MabboTouchInput Input => TouchInput ??= Get<MabboTouchInput>() ?? Transform.Add<MabboTouchInput>();

    /// <summary>As if a finger had tapped it.</summary>
    public void ForceTap() => TouchInput.OnTouch?.Invoke(null, 0, MabboTouchInputType.Tap);

    protected override void Awake()
    {
        Input.OnTouch += HandleTouch;
        Input.OnLettingGo += HandleLettingGo;
        if (!HearsLongPress) IsLongPressable = false;
        // Its subclass may have chosen its gestures since somebody told it so.
        if (!isTouchable) Input.SetInteractive(false);
    }

    /// <summary>Takes it out of the child's hand.</summary>
    public virtual void CancelDrag() => Input.CancelDrag();

    protected virtual void HandleTap() { }
    protected virtual void HandleDragBegin(Finger finger) { }
    protected virtual void HandleDragUpdate(Finger finger) { }
    /// <summary>The last moment in which the child holds it. What is taken out of the hand has none.</summary>
    protected virtual void HandleLettingGo(Finger finger) { }
    protected virtual void HandleDragEnd(Finger finger) { }
    protected virtual void HandleLongPressBegin() { }
    protected virtual void HandleLongPressEnd(float duration) { }
    protected virtual void HandleSwipe(float distance, MabboTouchInputType kind) { }
    protected virtual void HandleTouchBegin(Finger finger) { }
    protected virtual void HandleTouchEnd(Finger finger) { }

    private void HandleTouch(Finger? finger, float value, MabboTouchInputType kind)
    {
        switch (kind)
        {
            case MabboTouchInputType.Tap:
                OnTap?.Invoke(this);
                HandleTap();
                // Whatever moves by now, or a part of it, has an answer of its own.
                if (!AllInChildren<Transform>().Exists(Tween.IsMoving)) Get<GivingWay>()?.Ring();
                break;
            case MabboTouchInputType.DragBegin:
                Get<GivingWay>()?.LetGo();
                OnDragBegin?.Invoke(this, finger!);
                HandleDragBegin(finger!);
                break;
            case MabboTouchInputType.DragUpdate:
                OnDragUpdate?.Invoke(this, finger!);
                HandleDragUpdate(finger!);
                break;
            case MabboTouchInputType.DragEnd:
                OnDragEnd?.Invoke(this, finger!);
                HandleDragEnd(finger!);
                break;
            case MabboTouchInputType.LongPressBegin:
                OnLongPressBegin?.Invoke(this);
                HandleLongPressBegin();
                break;
            case MabboTouchInputType.LongPressEnd:
                OnLongPressEnd?.Invoke(this, value);
                HandleLongPressEnd(value);
                break;
            case >= MabboTouchInputType.SwipeUp and <= MabboTouchInputType.SwipeRight:
                OnSwipe?.Invoke(this, value, kind);
                HandleSwipe(value, kind);
                break;
            case MabboTouchInputType.TouchBegin:
                if (GivesWay) (Get<GivingWay>() ?? Transform.Add<GivingWay>()).Press();
                OnTouchBegin?.Invoke(this, finger!);
                HandleTouchBegin(finger!);
                break;
            case MabboTouchInputType.TouchEnd:
                Get<GivingWay>()?.LetGo();
                OnTouchEnd?.Invoke(this, finger!);
                HandleTouchEnd(finger!);
                break;
        }
    }
}
