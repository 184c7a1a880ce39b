namespace Mabbo.ZindlesHealthCheck;

/// <summary>The screen of the machine: a tap on it calls the viewfinder there, and a finger that wipes over it takes it along.</summary>
public sealed class WhatsInsideXRayTappableArea : AbstractTouchable
{
    private const float stride = 1;

    private Finger? activeEventData;
    private Vector3 lastCall;

    public event Action<Finger>? OnTapWithEventData;

    protected override void HandleTouchBegin(Finger finger) => activeEventData ??= finger;

    protected override void HandleTouchEnd(Finger finger)
    {
        if (activeEventData == finger) activeEventData = null;
    }

    protected override void HandleTap()
    {
        if (activeEventData != null) OnTapWithEventData?.Invoke(activeEventData);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (Vector3.Distance(finger.Point, lastCall) < stride) return;
        lastCall = finger.Point;
        OnTapWithEventData?.Invoke(finger);
    }
}
