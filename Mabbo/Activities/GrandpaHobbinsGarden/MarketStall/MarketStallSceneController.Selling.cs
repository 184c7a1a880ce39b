using Mabbo.Props.AddOns;

namespace Mabbo.GrandpaHobbinsGarden;

// Whoever sells fetches what is tapped on the carts, and hands it over when he, or the customer, is tapped. What is wished for he brings by himself.
public sealed partial class MarketStallSceneController
{
    private const float handingDistance = 2, throwingDistance = 3.9f, fetchingDistance = 2.6f;
    private const int patience = 3;

    private ZindleShopKeeperTottle? seller;

    private void HandleCustomerTapped(ITouchable touchable)
    {
        // What he has refused he eats now, after all.
        if (currentCustomer is not { IsHoldingProp: false } customer) return;
        if (!CanGive(zindle) && !CanGive(grandpa))
        {
            if (isSceneWaiting && !customer.IsSatisfied) ThinkOfFood(customer);
            return;
        }
        // Whoever is already bringing him what he wishes for must not turn back because Zindle has something, too.
        ZindleShopKeeperTottle giver = seller != null && HoldsWhatIsWished(seller) ? seller : CanGive(zindle) ? zindle : grandpa;
        customer.TurnTo(giver.Transform);
        TakePropToTottle(giver, customer);
    }

    private void HandleZindleTap(ITouchable touchable) => HandsOverWhenTapped(zindle);

    private void HandleGrandpaTap(ITouchable touchable)
    {
        if (HandsOverWhenTapped(grandpa) || !carts.IsAnyFoodMissing) return;
        isHarvestDue = true;
        // Nobody wheels away what somebody is wishing for: he goes as soon as that is eaten.
        if (isSceneWaiting && CurrentCustomer is { IsSatisfied: false } customer) ThinkOfFood(customer);
        else GrandpaResetCarts();
    }

    private bool HandsOverWhenTapped(ZindleShopKeeperTottle giver)
    {
        giver.IsTapHandled = CanGive(giver);
        if (giver.IsTapHandled) TakePropToTottle(giver, currentCustomer!);
        return giver.IsTapHandled;
    }

    /// <summary>Also to somebody who still holds what he has refused: he puts that back. Who sets out for a new harvest sells no more.</summary>
    private bool CanGive(ZindleShopKeeperTottle giver) =>
        isCustomerInScene && giver is { IsHoldingProp: true, IsTouchable: true } && currentCustomer is { IsSatisfied: false };

    /// <summary>With what the customer waits for in his hands he would look forgotten.</summary>
    private IEnumerator SellUnasked()
    {
        for (int waited = 0; ; waited++)
        {
            yield return Wait.Seconds(1);
            var keeper = new ZindleShopKeeperTottle[] { zindle, grandpa }.FirstOrDefault(one => one.IsIdle && IsWaitedFor(one));
            if (keeper == null) waited = 0;
            else if (waited >= patience) TakePropToTottle(keeper, currentCustomer!);
        }
    }

    /// <summary>The child has seen the wish, and nobody else is on his way.</summary>
    private bool IsWaitedFor(ZindleShopKeeperTottle keeper) => seller == null && isSceneWaiting && IsActiveScene && HoldsWhatIsWished(keeper);

    private bool HoldsWhatIsWished(ZindleShopKeeperTottle keeper) => CanGive(keeper) && !keeper.IsDragging
        && keeper.HeldProps.Exists(held => held.TryGetComponent<ZindleShopKeeperFood>(out var food) && currentCustomer!.IsFoodItemCorrect(food));

    private void HandleFoodTapped(ITouchable touchable)
    {
        if (touchable is not BaseProp food || isFetching || !carts.IsFoodPropAttachedToCart(food)) return;
        ResetTimeout();
        // With all hands full, somebody puts back what nobody wishes for.
        var keeper = new ZindleShopKeeperTottle[] { zindle, grandpa }
            .Where(one => !one.IsDragging && (!one.IsHoldingProp || one.IsIdle && one != seller && !HoldsWhatIsWished(one)))
            .OrderBy(one => one.IsHoldingProp).ThenBy(one => one.IsAttached).ThenBy(one => !one.IsIdle)
            .ThenBy(one => Vector3.Distance(one.Transform.Position, food.Transform.Position)).FirstOrDefault();
        if (keeper == null) return;
        foreach (var held in keeper.HeldProps.OfType<BaseProp>().ToList()) held.Release();
        StartRoutine(Fetch(food, keeper));
    }

    private IEnumerator Fetch(BaseProp food, ZindleShopKeeperTottle keeper)
    {
        bool IsTaken() => !food.Exists() || !carts.IsFoodPropAttachedToCart(food) || keeper.IsHoldingProp || isFetching;
        yield return Wait.Until(() => keeper.IsIdle || IsTaken());
        if (keeper.IsAttached && keeper.TryJumpFromAttachPoint()) yield return Wait.Until(() => keeper.IsIdle);
        var walk = keeper.SeekWithBuilder(food.Transform).SetStoppingDistance(fetchingDistance).SetCancelCondition(IsTaken);
        yield return walk;
        if (walk.IsComplete && !IsTaken() && keeper.GetHoldPointFor(food, onlyIfAvailable: true) is { } hand)
        {
            food.ThrowToTottle(hand, duration: .4f, arcMultiplier: 1, throwDelay: 0);
            yield return Wait.Until(() => keeper.IsTouchable && keeper.IsIdle);
        }
        if (IsWaitedFor(keeper)) TakePropToTottle(keeper, currentCustomer!);
        // Also when the child was quicker: half-way he would hide what is for sale. If he fetches the next harvest, he comes back with that.
        else if (keeper.IsTouchable) PlaceOf(keeper).CallTottle();
    }

    private void TakePropToTottle(ZindleShopKeeperTottle giver, ZindleShopKeeperCustomer receiver)
    {
        // He is on his way.
        if (seller == giver) return;
        // With what is wished for he goes on, whoever else comes with something.
        if (seller != null && !HoldsWhatIsWished(seller)) seller.StopDoing();
        giver.Do(HandOver(giver, receiver));
    }

    private IEnumerator HandOver(ZindleShopKeeperTottle giver, ZindleShopKeeperCustomer receiver)
    {
        seller = giver;
        PlaceOf(giver).LetTottleGo();
        try
        {
            // What he is throwing already nobody can touch: thrown twice, it would be taken out of the hand that has caught it.
            if (giver.HeldProps.OfType<BaseProp>().FirstOrDefault(held => held.IsTouchable) is not { } prop) yield break;
            bool IsOff() => !prop.Exists() || !giver.HeldProps.Contains(prop) || receiver.IsSatisfied || receiver != CurrentCustomer;
            yield return Wait.Until(() => giver.IsIdle || IsOff());
            if (giver.IsAttached && giver.TryJumpFromAttachPoint()) yield return Wait.Until(() => giver.IsIdle);
            // Whoever is still coming would walk into him.
            yield return Wait.Until(() => receiver.CurrentState is not AbstractWalkingState || IsOff());

            // Right before somebody on the bench he would hide him, and below a roof nobody would see who throws.
            bool isUpThere = receiver.IsAttached;
            var goal = carts.IsTottleAttachedToCarts(receiver) ? carts.FindTrayBelow(receiver) : receiver.Transform;
            yield return giver.SeekWithBuilder(goal).SetStoppingDistance(isUpThere ? throwingDistance : handingDistance).SetCancelCondition(IsOff);
            yield return Wait.Until(() => giver.IsIdle && receiver.IsIdle || IsOff());
            // Behind somebody one would not see what he brings. He stays, so that even she who is at home makes room.
            giver.Get<TottleManners>()!.makesRoom = false;
            foreach (var other in currentTottles)
                if (other != giver && other != receiver) other.Get<TottleManners>()!.ClearTheView();
            if (!receiver.IsAttached) receiver.TurnTo(giver.Transform);
            yield return Wait.Until(() => receiver.IsIdle || IsOff());
            yield return Wait.While(() => currentTottles.Exists(other => other.CurrentState is StepAsideState) && !IsOff());
            if (IsOff()) yield break;

            if (!isUpThere) receiver.TryPickUp(prop);
            // If the child is quicker, he is hopping down to eat, and must not catch anything in the air.
            else if (receiver.GetHoldPointFor(prop, onlyIfAvailable: true) is { } hand)
                prop.ThrowToTottle(hand, cancelCondition: () => receiver.IsSatisfied, doOnCanceled: prop.Release);
            if (!receiver.IsAttached) Comment(giver == zindle ? grandpa : zindle, receiver, prop);
        }
        finally
        {
            giver.Get<TottleManners>()!.makesRoom = true;
            if (seller == giver) seller = null;
            // Also when the child was quicker: half-way he would hide what is for sale.
            PlaceOf(giver).CallTottle();
            if (giver == grandpa) StartRoutine(CallBackZindle());
        }
    }

    /// <summary>She has made room for him. Before a happy customer she would hide his face.</summary>
    private IEnumerator CallBackZindle()
    {
        yield return Wait.While(() => CurrentCustomer is { IsSatisfied: true });
        if (!zindle.IsAttached) zindleStandPoint.CallTottle();
    }

    private TottleStandPoint PlaceOf(ZindleShopKeeperTottle keeper) => keeper == zindle ? zindleStandPoint : grandpaStandPoint;

    /// <summary>The other one of those who sell has an opinion.</summary>
    private static void Comment(ZindleShopKeeperTottle other, ZindleShopKeeperCustomer receiver, BaseProp prop)
    {
        if (!prop.TryGetComponent<ZindleShopKeeperFood>(out var food)) return;
        if (receiver.IsFoodItemCorrect(food)) other.WhenIdle(() => other.Approve());
        else if (Dice.Value < .5f) other.WhenIdle(() => other.Disapprove());
        else other.WhenIdle(() => other.Oops());
    }
}
