namespace Mabbo.UI;

/// <summary>Turns one finger on its thing into a swipe to the left or right, or into a tap on what lies there.</summary>
public class SwipeGesture : InterfacePart
{
    public enum Direction { Left, Right }

    private const int nobody = -99;

    public float minSwipeDistance = 20;
    public float minSwipeSpeed = 200;
    public float canvasScale = 1;

    /// <summary>Where to look for what was tapped; without it taps name nothing.</summary>
    public Canvas? uiRaycaster;

    private bool isDragging;
    private int draggingID = nobody;
    private Vector2 initInputPos;
    private float fingerTravelled;
    private SpeedTracker? tracker;

    public event Action? Downed;
    /// <summary>Sideways way of the finger in this step, in points of the screen.</summary>
    public event Action<float>? Dragged;
    public event Action<Direction>? Swiped;
    public event Action? CancelledSwipe;
    public event Action<Transform?>? Clicked;

    protected override void OnEnable() => (isDragging, draggingID) = (false, nobody);

    protected override void OnPointerDown(Finger finger)
    {
        if (isDragging) return;
        isDragging = true;
        draggingID = finger.Id;
        initInputPos = finger.Position;
        fingerTravelled = 0;
        (tracker ??= new(this)).Begin(finger.Position.X * canvasScale);
        Downed?.Invoke();
    }

    protected override void OnDrag(Finger finger)
    {
        if (!isDragging || finger.Id != draggingID) return;
        tracker!.Follow(finger.Position.X * canvasScale);
        fingerTravelled = MathF.Max(fingerTravelled, Vector2.Distance(finger.Position, initInputPos) * canvasScale);
        Dragged?.Invoke(finger.Moved.X);
    }

    protected override void OnPointerUp(Finger finger)
    {
        if (!isDragging || finger.Id != draggingID) return;
        float speed = tracker!.End(finger.Position.X * canvasScale);
        if (fingerTravelled >= minSwipeDistance && MathF.Abs(speed) >= minSwipeSpeed) Swiped?.Invoke(speed > 0 ? Direction.Right : Direction.Left);
        else CancelledSwipe?.Invoke();
        isDragging = false;
    }

    protected override void OnPointerClick(Finger finger)
    {
        if (finger.Id != draggingID) return;
        draggingID = nobody;
        var hit = uiRaycaster?.At(finger.Position);
        Clicked?.Invoke(hit == Transform ? null : hit);
    }
}
