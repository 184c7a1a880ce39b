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

    /// <summary>As soon as he has time. If he cheers first, he takes it before he does anything else.</summary>
    protected static void PickUp(MabboTottle figure, BaseProp prop) => figure.WhenIdle(() =>
    {
        if (figure.IsIdle) Take(figure, prop);
        else figure.Do(TakeAfterwards(figure, prop));
    });

    private static IEnumerator TakeAfterwards(MabboTottle figure, BaseProp prop)
    {
        yield return Wait.Until(() => figure.IsIdle);
        Take(figure, prop);
    }

    /// <summary>Whoever was quicker keeps it.</summary>
    private static void Take(MabboTottle figure, BaseProp prop)
    {
        if (prop.Exists() && !prop.IsInHand) figure.TryPickUp(prop);
    }
}
