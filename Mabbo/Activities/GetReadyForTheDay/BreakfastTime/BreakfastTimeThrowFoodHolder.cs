/*
 * Lets a figure throw the food in its hand to a plate. Taps on the food and on the figure both end
 * in DidPerformTapReaction, which enters the throwing state first and only then sends the food
 * off.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Throws what it holds onto a plate at a tap, on the food or on the figure.</summary>
public class BreakfastTimeThrowFoodHolder : AbstractPropHolder
{
    private BreakfastTimeFryingPanFoodComponent? food;

    /// <summary>A new throw.</summary>
    protected virtual ITottleState ThrowingState => new ThrowingState(new IdleState());

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<BreakfastTimeFryingPanFoodComponent>(out _);

    public override void Init(IAttachable heldObject, MabboTottle character)
    {
        base.Init(heldObject, character);
        heldObject.TryGetComponent(out food);
        if (food == null) Log.Error("[DefaultFoodHolder] No BreakfastTimeHealthyFood found in passed BaseProp!", about: heldObject);
    }

    /// <summary>
    /// Added and removed with the hold, so that food out of the hand no longer answers through this
    /// holder.
    /// </summary>
    public override void HandlePropHeld() => prop?.OnTap += HandleFoodTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleFoodTap;

    public override bool DidPerformTapReaction()
    {
        // False means that no throw began: no plate is free for this food, or the figure refused
        // the state.
        if (food is not { IsPlateAttachPointAvailable: true } || !SetThrowingState()) return false;
        food.ThrowToPlate();
        return true;
    }

    protected virtual void HandleFoodTap(ITouchable touchable) => DidPerformTapReaction();

    protected virtual bool SetThrowingState()
    {
        // The pan is put down only once the throw is certain; a refused throw leaves it in the
        // hand.
        if (!TryEnter(ThrowingState)) return false;
        (tottle as BreakfastTimeTottle)?.PutFryingPanDown();
        return true;
    }
}
