namespace Mabbo.DayAtTheFair;

/// <summary>A tap on the smoothie stand calls the nearest guest with free hands. Nobody jumps down from high up on the wheel.</summary>
public class RoundWeGoTapPlayDrink : BaseTapPlayObject
{
    private const float highUp = 2;

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(tottle => !tottle.Tottle.IsHoldingProp && tottle.Transform.Position.Y < highUp && tottle.IsActionableState));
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
    /// <summary>Whoever takes a sip on the way back to his place goes on afterwards, or he would stay behind somebody.</summary>
    protected override bool SetDrinkingState()
    {
        bool isOnTheWay = tottle.CurrentState is AbstractWalkingState;
        if (!base.SetDrinkingState()) return false;
        if (isOnTheWay && tottle is RoundWeGoTottle guest) guest.WhenIdle(() => guest.SeekPoint.Get<TottleStandPoint>()!.CallTottle());
        return true;
    }

    protected override void HandleDrinkConsumed(Drink drunk) => drunk.NumDrinksTaken = 0;
}
