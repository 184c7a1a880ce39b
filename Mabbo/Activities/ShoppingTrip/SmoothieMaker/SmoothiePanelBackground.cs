namespace Mabbo.ShoppingTrip;

/// <summary>Lies behind the smoothie panel, and on it, and keeps fingers from the scene. The panel listens to the taps beside it.</summary>
public sealed class SmoothiePanelBackground : AbstractTappable
{
    // What lies on it would stay where it is.
    protected override bool GivesWay => false;

    protected override void HandleTap() { }
}
