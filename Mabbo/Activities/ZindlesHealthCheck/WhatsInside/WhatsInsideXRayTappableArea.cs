namespace Mabbo.ZindlesHealthCheck;

/// <summary>The screen of the machine: a tap on it calls the viewfinder there.</summary>
public sealed class WhatsInsideXRayTappableArea : AbstractTouchable
{
    private Finger? activeEventData;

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
}
