namespace Mabbo.ShoppingTrip;

/// <summary>Lies behind the smoothie panel, and on it, and keeps fingers from the scene. The panel listens to the taps beside it.</summary>
public sealed class SmoothiePanelBackground : AbstractTappable
{
    protected override void HandleTap() { }
}
