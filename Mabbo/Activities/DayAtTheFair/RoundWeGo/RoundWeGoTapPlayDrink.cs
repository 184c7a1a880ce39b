namespace Mabbo.DayAtTheFair;

/// <summary>A tap on the smoothie stand calls the nearest guest with free hands.</summary>
public class RoundWeGoTapPlayDrink : BaseTapPlayObject
{
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(tottle => !tottle.Tottle.IsHoldingProp && tottle.IsActionableState));
}

/// <summary>He takes the cup that is ready.</summary>
public class RoundWeGoSmoothieHoldableInteraction : BaseHoldableInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject.Touchable is not RoundWeGoSmoothieMachine { HasDrink: true } machine) return;
        if (machine.CurrentDrink is not { } drink)
        {
            Log.Warning("[RoundWeGoSmoothieHoldableInteraction::PerformInteract] Tapped object is not a BaseProp so cannot be picked up.", this);
            return;
        }
        PickUp(tottle.Tottle, drink);
    }
}

/// <summary>An empty cup is filled again.</summary>
public class RoundWeGoDrinkHolder : DefaultDrinkHolder
{
    protected override void HandleDrinkConsumed(Drink drunk) => drunk.NumDrinksTaken = 0;
}
