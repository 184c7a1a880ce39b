namespace Mabbo.Input;

/// <summary>Hears of a touch: the finger (none for what code pretends), a number that describes the event, and its kind.</summary>
public delegate void TouchListener(Finger? finger, float value, MabboTouchInputType kind);

/// <summary>
/// Turns the way of one finger on a thing into a tap, a long press, a drag or a swipe. A second finger on the same thing is ignored.
/// Whatever has begun gets its end, however the touch ends.
/// </summary>
[Order(-100)]
public sealed class MabboTouchInput : Component, IFeelsFingers
{
    private const float TapAndSwipeDetectionTime = .3f;
    private const float SwipeThreshold = 200;
    private const float leastSize = .8f;
    /// <summary>How far a finger may slide in a long tap, as a part of the screen's height.</summary>
    private const float slack = .06f;

    public bool isTappable = true;
    public bool isLongPressable = true;
    public bool isDraggable = true;
    public bool isSwipeable;

    private TouchSettings storedSettings;
    private bool hasStoredSettings;
    private float pointerDownTime;
    private Vector2 pointerDownPosition;
    private bool hasFiredLongPressBegin;
    private Routine? dragRoutine;

    private record struct TouchSettings(bool IsTappable, bool IsLongPressable, bool IsDraggable, bool IsSwipeable);

    /// <summary>Raised for every event. Who wants a thing to feel touched may raise it too.</summary>
    public TouchListener? OnTouch { get; set; }

    /// <summary>The finger that drags it is about to open. Whatever finds its place now is there before anybody hears of the end.</summary>
    public event Action<Finger>? OnLettingGo;

    /// <summary>The finger that holds the thing.</summary>
    public Finger? TouchData { get; private set; }
    public bool IsDragging { get; private set; }
    public bool FeelsFingers => isTappable || isLongPressable || isDraggable || isSwipeable;

    public bool IsTappable { get => isTappable; set => storedSettings.IsTappable = isTappable = value; }
    public bool IsLongPressable { get => isLongPressable; set => storedSettings.IsLongPressable = isLongPressable = value; }

    /// <summary>What can be dragged cannot be swiped.</summary>
    public bool IsDraggable
    {
        get => isDraggable;
        set
        {
            storedSettings.IsDraggable = isDraggable = value;
            if (value) storedSettings.IsSwipeable = isSwipeable = false;
        }
    }

    public bool IsSwipeable
    {
        get => isSwipeable;
        set
        {
            storedSettings.IsSwipeable = isSwipeable = value;
            if (value) storedSettings.IsDraggable = isDraggable = false;
        }
    }

    /// <summary>Off: a touch in progress ends and no other begins. On: as before.</summary>
    public void SetInteractive(bool value)
    {
        StoreSettings();
        if (value)
        {
            (isTappable, isLongPressable, isDraggable, isSwipeable) = storedSettings;
            return;
        }
        CancelDrag();
        isTappable = isLongPressable = isDraggable = isSwipeable = false;
    }

    /// <summary>Takes the thing out of the child's hand.</summary>
    public void CancelDrag()
    {
        if (TouchData != null) EndDrag(TouchData);
    }

    /// <summary>A finger that has tapped something else taps this instead: what a tray has just handed out.</summary>
    public void Tap(Finger finger)
    {
        OnPointerDown(finger);
        if (finger == TouchData) Release(finger);
    }

    public void TriggerItemDraggedOn(float value) => Raise(TouchData, value, MabboTouchInputType.ItemDraggedOn);
    public void TriggerItemDraggedOff(float value) => Raise(TouchData, value, MabboTouchInputType.ItemDraggedOff);

    protected override void Awake()
    {
        StoreSettings();
        if (!AllInChildren<ITouchArea>(withInactive: true).Exists(IsOwn)) AddTouchArea();
    }

    protected override void OnEnable()
    {
        if (TransitionSystem.Instance.Exists()) TransitionSystem.Instance.OnTransitionStart += CancelDrag;
    }

    protected override void OnDisable()
    {
        if (TransitionSystem.Instance.Exists()) TransitionSystem.Instance.OnTransitionStart -= CancelDrag;
        CancelDrag();
    }

    /// <summary>Keeps what the set has chosen, unless an order from outside came before the first breath and has kept it already.</summary>
    private void StoreSettings()
    {
        if (!hasStoredSettings) storedSettings = new(isTappable, isLongPressable, isDraggable, isSwipeable);
        hasStoredSettings = true;
    }

    /// <summary>
    /// What nobody has given a collider is touched wherever it can be seen, and a little beyond: small fingers aim badly. Where there is
    /// nothing to see there is nothing to touch.
    /// </summary>
    private void AddTouchArea()
    {
        var look = BoxCollider.LookOf(Transform, leaveOut: thing => thing.Get<ITouchable>() != null);
        if (look.IsEmpty) return;
        bool isSolid = Transform.Get<Body>() != null;
        Transform.Add<BoxCollider>(box =>
        {
            box.Fit(look);
            if (isSolid) return;
            box.IsTrigger = true;
            box.Size = Vector3.Max(box.Size + new Vector3(.2f), new(leastSize));
        });
    }

    private bool IsOwn(ITouchArea area)
    {
        for (var thing = area.Transform; thing != Transform; thing = thing.Parent!)
            if (thing.Get<ITouchable>() != null) return false;
        return true;
    }

    protected override void OnApplicationFocus(bool hasFocus)
    {
        if (hasFocus || TouchData == null) return;
        OnPointerUp(TouchData);
        CancelDrag();
    }

    protected override void Update()
    {
        if (TouchData == null) return;
        if (!TouchData.IsDragging && !hasFiredLongPressBegin && isLongPressable && pointerDownTime > TapAndSwipeDetectionTime)
        {
            hasFiredLongPressBegin = true;
            Raise(TouchData, 0, MabboTouchInputType.LongPressBegin);
        }
        pointerDownTime += Time.StepSeconds;
    }

    protected override void OnPointerDown(Finger finger)
    {
        if (TouchData != null || !(isTappable || isLongPressable || isDraggable || isSwipeable)) return;
        TouchData = finger;
        pointerDownTime = 0;
        hasFiredLongPressBegin = false;
        pointerDownPosition = finger.Position;
        Raise(finger, 0, MabboTouchInputType.TouchBegin);
    }

    protected override void OnPointerUp(Finger finger)
    {
        // A finger that drags says goodbye with the end of its drag.
        if (finger == TouchData && !finger.IsDragging) Release(finger);
    }

    protected override void OnBeginDrag(Finger finger)
    {
        if (finger != TouchData || !(isDraggable || isSwipeable)) return;
        if (isLongPressable) EndLongPress(finger, pointerDownTime);
        // The listener may have changed its mind, or taken the thing away.
        if (!isDraggable || finger != TouchData) return;
        IsDragging = true;
        Raise(finger, 0, MabboTouchInputType.DragBegin);
        if (IsDragging) StartRoutine(ref dragRoutine, DragRoutine(finger));
    }

    // Being asked for drags is what brings them here.
    protected override void OnDrag(Finger finger) { }

    protected override void OnEndDrag(Finger finger)
    {
        if (finger == TouchData && IsDragging && !finger.IsLosingHold) OnLettingGo?.Invoke(finger);
        if (finger == TouchData) EndDrag(finger);
    }

    private IEnumerator DragRoutine(Finger finger)
    {
        while (IsDragging && finger == TouchData)
        {
            Raise(finger, finger.Moved.LengthSquared(), MabboTouchInputType.DragUpdate);
            yield return Wait.NextStep;
        }
    }

    private void Release(Finger finger)
    {
        float time = pointerDownTime;
        TouchData = null;
        // What knows no long press takes a long tap for what it is: small hands press and hold.
        bool isLongTap = !isLongPressable && !hasFiredLongPressBegin && Vector2.Distance(finger.Position, pointerDownPosition) < slack * Screen.Height;
        if (time < TapAndSwipeDetectionTime || isLongTap)
        {
            if (isTappable && !finger.IsLosingHold) Raise(finger, time, MabboTouchInputType.Tap);
        }
        else if (isLongPressable || hasFiredLongPressBegin) Raise(finger, time - TapAndSwipeDetectionTime, MabboTouchInputType.LongPressEnd);
        Raise(finger, 0, MabboTouchInputType.TouchEnd);
    }

    private void EndDrag(Finger finger)
    {
        StopRoutine(ref dragRoutine);
        // What a listener has made undraggable meanwhile still hears the end of its drag.
        bool wasDraggable = IsDragging || isDraggable;
        TouchData = null;
        IsDragging = false;
        EndLongPress(finger, pointerDownTime - TapAndSwipeDetectionTime);
        if (wasDraggable) Raise(finger, Vector2.DistanceSquared(finger.Position, pointerDownPosition), MabboTouchInputType.DragEnd);
        else if (isSwipeable && pointerDownTime <= TapAndSwipeDetectionTime) CheckSwipe(finger);
        Raise(finger, 0, MabboTouchInputType.TouchEnd);
    }

    private void EndLongPress(Finger finger, float time)
    {
        if (!hasFiredLongPressBegin) return;
        hasFiredLongPressBegin = false;
        Raise(finger, time, MabboTouchInputType.LongPressEnd);
    }

    private void CheckSwipe(Finger finger)
    {
        var way = finger.Position - pointerDownPosition;
        var far = Vector2.Abs(way);
        if (far.X < SwipeThreshold && far.Y < SwipeThreshold) return;
        if (far.Y > far.X) Raise(finger, far.Y, way.Y > 0 ? MabboTouchInputType.SwipeUp : MabboTouchInputType.SwipeDown);
        else Raise(finger, far.X, way.X > 0 ? MabboTouchInputType.SwipeRight : MabboTouchInputType.SwipeLeft);
    }

    private void Raise(Finger? finger, float value, MabboTouchInputType kind)
    {
        if (kind != MabboTouchInputType.DragUpdate) Log.Note("touch", $"{Name} {kind}");
        OnTouch?.Invoke(finger, value, kind);
    }
}
