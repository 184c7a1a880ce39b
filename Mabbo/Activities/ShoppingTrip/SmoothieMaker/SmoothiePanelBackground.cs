namespace Mabbo.ShoppingTrip;

/// <summary>Lies behind the smoothie panel and keeps fingers from the scene. The panel listens to its taps.</summary>
public sealed class SmoothiePanelBackground : AbstractTappable
{
    protected override void HandleTap() { }
}
