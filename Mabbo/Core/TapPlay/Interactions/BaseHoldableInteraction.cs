namespace Mabbo.Input;

/// <summary>Picks it up.</summary>
public class BaseHoldableInteraction : AbstractTapPlayInteraction
{
    private const float flight = .2f;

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
        if (!prop.Exists() || prop.IsInHand) return;
        var place = prop.Transform.Position;
        if (!figure.TryPickUp(prop)) return;
        // It flies to where the hand holds it.
        var grip = prop.Transform.LocalPosition;
        prop.Transform.Position = place;
        prop.LocalMoveTo(grip, flight).While(() => prop.AttachPoint is PropHoldPoint && !prop.IsDragging);
    });
}
