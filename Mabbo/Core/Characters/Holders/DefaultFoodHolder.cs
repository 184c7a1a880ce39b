namespace Mabbo.Tottle;

/// <summary>Takes a bite at each tap, on the food or on the figure, until nothing is left.</summary>
public class DefaultFoodHolder : AbstractPropHolder
{
    protected Food? food;
    protected bool isEating;

    /// <summary>A new bite.</summary>
    protected virtual ITottleState EatingState => new EatingState(new IdleState(), food!, HandleFoodEaten);

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject.TryGetComponent<Food>(out _);

    public override void Init(IAttachable heldObject, MabboTottle character)
    {
        base.Init(heldObject, character);
        heldObject.TryGetComponent(out food);
        if (food == null) Log.Error("[DefaultFoodHolder] No Food found in passed BaseProp!", about: heldObject);
        isEating = false;
    }

    public override void HandlePropHeld() => prop?.OnTap += HandleFoodTap;
    public override void HandlePropReleased() => prop?.OnTap -= HandleFoodTap;

    protected virtual void HandleFoodTap(ITouchable touchable) => DidPerformTapReaction();

    public override bool DidPerformTapReaction() => isEating || SetEatingState();

    protected virtual bool SetEatingState()
    {
        // While it is in the mouth it can neither be tapped nor pulled away.
        isEating = food != null && TryEnter(EatingState);
        if (isEating) food!.Bite();
        prop?.IsTouchable = !isEating;
        return isEating;
    }

    protected virtual void HandleFoodEaten(Food eaten)
    {
        isEating = false;
        eaten.NumBitesTaken++;
        if (!eaten.IsConsumed)
        {
            prop?.IsTouchable = true;
            return;
        }
        prop?.Detach();
        HandleFoodConsumed(eaten);
    }

    protected virtual void HandleFoodConsumed(Food eaten) => eaten.ClearAway();
}
