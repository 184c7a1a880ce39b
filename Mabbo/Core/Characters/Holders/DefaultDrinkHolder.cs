/*
 * Turns taps into sips. A tap enters DrinkingState, which gets HandleDrinkDrunk as its callback;
 * that counts the sip and either makes the prop touchable again or detaches it and clears the
 * drink away. Meanwhile isDrinking lets further taps count as answered without starting another
 * sip.
 */
namespace Mabbo.Tottle;

/// <summary>Takes a sip at each tap, on the drink or on the figure, until it is empty.</summary>
public class DefaultDrinkHolder : AbstractPropHolder
{
    protected Drink? drink;
    protected bool isDrinking;

    /// <summary>A new sip.</summary>
    protected virtual ITottleState DrinkingState => new DrinkingState(new IdleState(), drink!, HandleDrinkDrunk);

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<Drink>(out _);

    public override void Init(IAttachable heldObject, MabboTottle character)
    {
        base.Init(heldObject, character);
        heldObject.TryGetComponent(out drink);
        if (drink == null) Log.Error("[DefaultDrinkHolder] No Drink component found in passed BaseProp!", about: heldObject);
        // The factory gives out the same holder again, or a copy with its fields, so an old sip
        // must not linger and swallow taps.
        isDrinking = false;
    }

    public override void HandlePropHeld() => prop?.OnTap += HandleDrinkTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleDrinkTap;

    protected virtual void HandleDrinkTap(ITouchable touchable) => DidPerformTapReaction();

    public override bool DidPerformTapReaction() => isDrinking || SetDrinkingState();

    protected virtual bool SetDrinkingState()
    {
        // Without a drink, or if the state does not last, this stays false and the prop touchable.
        isDrinking = drink != null && TryEnter(DrinkingState);
        if (isDrinking) drink!.Sip();
        prop?.IsTouchable = !isDrinking;
        return isDrinking;
    }

    protected virtual void HandleDrinkDrunk(Drink drunk)
    {
        isDrinking = false;
        drunk.NumDrinksTaken++;
        if (!drunk.IsConsumed)
        {
            prop?.IsTouchable = true;
            return;
        }
        prop?.Detach();
        HandleDrinkConsumed(drunk);
    }

    protected virtual void HandleDrinkConsumed(Drink drunk) => drunk.ClearAway();
}
