using Mabbo.Composable;

namespace Mabbo.ShoppingTrip;

/// <summary>Beeps at whatever passes: in one way at groceries, in others at toys and at people.</summary>
public class CheckItOutScanner : Component
{
    public CheckItOutProp teddy, dino;
    public OnTimerEngineEvent teddyScanEvent, dinoScanEvent, groceryScanEvent, tottleScanEvent;

    protected override void HandleTriggerEnter(Collider other)
    {
        if (other.TryGetComponent<CheckItOutProp>(out var prop)) (prop == teddy ? teddyScanEvent : prop == dino ? dinoScanEvent : groceryScanEvent).Perform();
        else if (other.TryGetComponent<MabboTottle>(out _)) tottleScanEvent.Perform();
    }
}
