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
        PickUp(tottle.Tottle, prop);
    }

    /// <summary>As soon as he has time.</summary>
    protected static void PickUp(MabboTottle figure, BaseProp prop) => figure.WhenIdle(() =>
    {
        // Whoever was quicker keeps it.
        if (prop.Exists() && !prop.IsInHand) figure.TryPickUp(prop);
    });
}
