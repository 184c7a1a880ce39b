using Mabbo.Composable;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>A place inside somebody where something can hide. What hides there faces the viewer.</summary>
public sealed class WhatsInsideHideSpot : Component
{
    public SimpleBillboard billboard;

    public void ActivateBillboard() => billboard.Perform();
    public void DeactivateBillboard() => billboard.Cancel();
}
