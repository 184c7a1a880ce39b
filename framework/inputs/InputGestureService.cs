/*
 * Turns the raw touches of an input service into gestures and raises an event for each. Every
 * Update goes through the active touches, checks them for holding, dragging and release by their
 * phase, and then looks at the whole set for a pinch. Thresholds, clock and screen height come
 * from the settings. The service remembers which touches were reported as long presses and how the
 * present pinch stands; the path of a drag is kept in the touch itself.
 */
using Quillamar.Events;

namespace Quillamar.Inputs.Services;

public interface IInputGestureService
{
    IEventRegister<TouchInfo> Pressed { get; }
    IEventRegister<TouchInfo> Released { get; }
    IEventRegister<TouchInfo> Tapped { get; }
    IEventRegister<TouchInfo> LongPressed { get; }
    IEventRegister<TouchInfo> DragBegan { get; }
    IEventRegister<TouchInfo[]> PinchBegan { get; }
    IEventRegister OnPinchEnded { get; }
    float GetPinchValue();
    TouchInfo? GetTouch(int index);
    IInputService GetInputService();
}

/// <summary>Hears taps, long presses, drags and pinches in what the fingers do.</summary>
public class InputGestureService(IInputService inputService, IInputGestureSettings inputGestureSettings) : IInputGestureService, IUpdatable
{
    private readonly EventSlot<TouchInfo[]> onPinchBegan = new();
    private readonly EventSlot onPinchEnded = new();
    private readonly EventSlot<TouchInfo> onPressed = new(), onReleased = new(), onTapped = new(), onLongPressed = new(), onDragBegan = new();
    /// <summary>
    /// Touches already reported as long presses; without it a resting finger would be reported
    /// again at every Update. Release takes them out.
    /// </summary>
    private readonly List<TouchInfo> longPresses = [];
    private bool pinching;
    /// <summary>
    /// The distance between the fingers when the pinch began, and the latest one. From 200 to 500
    /// on a screen 1000 high gives 300 / 1000 + 1 = 1.3.
    /// </summary>
    private float pinchZero, pinchDistance;

    public virtual IEventRegister<TouchInfo> Pressed => onPressed;
    public virtual IEventRegister<TouchInfo> Released => onReleased;
    public virtual IEventRegister<TouchInfo> Tapped => onTapped;
    public virtual IEventRegister<TouchInfo> LongPressed => onLongPressed;
    public virtual IEventRegister<TouchInfo> DragBegan => onDragBegan;
    public virtual IEventRegister<TouchInfo[]> PinchBegan => onPinchBegan;
    public virtual IEventRegister OnPinchEnded => onPinchEnded;

    /// <summary>1 where the pinch began; more when the fingers go apart.</summary>
    public virtual float GetPinchValue() => (pinchDistance - pinchZero) / inputGestureSettings.ScreenHeight + 1;

    public virtual TouchInfo? GetTouch(int index) => inputService.GetTouch(index);
    public virtual IInputService GetInputService() => inputService;
    public virtual void Update() => UpdateGestures();

    public virtual void UpdateGestures()
    {
        var touches = inputService.ActiveTouches;
        foreach (var touch in touches)
        {
            // A moving finger is checked for both: within the threshold it can still become a long
            // press.
            if (touch.phase is TouchPhase.Stationary or TouchPhase.Moved) Hold(touch);
            if (touch.phase == TouchPhase.Moved) Follow(touch);
            else if (touch.phase == TouchPhase.Released) Release(touch);
            else if (touch.phase == TouchPhase.Began) onPressed.Trigger(touch);
        }
        Pinch(touches);
    }

    private void Hold(TouchInfo touch)
    {
        if (inputGestureSettings.CurrentTime - touch.startTime < inputGestureSettings.HoldTimeThreshold || longPresses.Contains(touch)) return;
        // This measures the straight way from the start, so a finger that wandered and came back
        // can still count as holding.
        if (HasLeft(touch)) return;
        longPresses.Add(touch);
        onLongPressed.Trigger(touch);
    }

    /// <summary>The path keeps the points where the finger went on, not those where it turned back.</summary>
    private void Follow(TouchInfo touch)
    {
        if (touch.totalDistance <= inputGestureSettings.DragBeginThreshold) return;
        // A path with one point means that the drag has not been reported. The point added below
        // makes it two, so the drag begins once.
        bool begins = touch.pathPositions.Count == 1;
        if (begins) onDragBegan.Trigger(touch);
        // With the last kept point at (0, 0), the finger at (10, 0) and a step of (4, 0), the
        // product is positive and the place before the step, (6, 0), is kept. A step of (-2, 0)
        // makes it negative and nothing is added.
        var ahead = (touch.currentPosition - touch.pathPositions[^1]).Normalised();
        if (begins || ahead == Vector2.Zero || Vector2.Dot(ahead, touch.deltaPosition) > 0)
            touch.pathPositions.Add(touch.currentPosition - touch.deltaPosition);
    }

    private void Release(TouchInfo touch)
    {
        // Released must come before Tapped: InputRaycastService notes the released thing in the
        // first and uses it in the second.
        onReleased.Trigger(touch);
        // The whole way travelled counts here, so a finger that circles back to its start is no
        // tap.
        if (touch.endTime - touch.startTime < inputGestureSettings.TapTimeThreshold && touch.totalDistance <= inputGestureSettings.DragBeginThreshold)
            onTapped.Trigger(touch);
        longPresses.Remove(touch);
    }

    private void Pinch(TouchInfo[] touches)
    {
        // A pinch needs exactly two touches; a third finger ends it just as lifting one does.
        if (touches.Length != 2)
        {
            if (!pinching) return;
            pinching = false;
            onPinchEnded.Trigger();
            return;
        }
        float distance = Vector2.Distance(touches[0].currentPosition, touches[1].currentPosition);
        if (pinching) pinchDistance = distance;
        else if (touches.Any(touch => touch.phase == TouchPhase.Moved && HasLeft(touch)))
        {
            pinching = true;
            onPinchBegan.Trigger(touches);
            // Both get the same distance, so the value starts at 1 and does not jump by the way
            // the fingers made before.
            pinchZero = pinchDistance = distance;
        }
    }

    private bool HasLeft(TouchInfo touch) => Vector2.Distance(touch.currentPosition, touch.startPosition) >= inputGestureSettings.DragBeginThreshold;
}
