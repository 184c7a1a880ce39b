namespace Mabbo.Input;

/// <summary>Picks it up.</summary>
public class BaseHoldableInteraction : AbstractTapPlayInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is not BaseProp prop)
        {
            Log.Warning("[BaseHoldableInteraction::PerformInteract] Tapped object is not a BaseProp so cannot be picked up.", this);
            return;
        }
        tottle.Tottle.WhenIdle(() =>
        {
            // Whoever was quicker keeps it.
            if (prop.Exists() && !prop.IsInHand) tottle.Tottle.TryPickUp(prop);
        });
    }
}
