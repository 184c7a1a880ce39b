/*
 * Leads one customer at a time through his visit. BringRandomCustomerIntoScene picks him and
 * starts ComeIn, which walks him to his place and passes on to Welcome, where he shows his wish.
 * Once he has eaten, HandleFoodConsumed sends him off through GoAway, which brings the next one if
 * the carts are open; otherwise FetchMore does so when Grandpa is back. RemindOfWish runs beside
 * all this and repeats the wish.
 */
namespace Mabbo.GrandpaHobbinsGarden;

// Who comes, what he wishes for, and how he goes.
public sealed partial class MarketStallSceneController
{
    private const float thinking = 2.33f, arrivalDistance = .5f, wayOutDistance = 1, zindleLooks = 3.5f, grandpaLooks = 2.5f, latestGreeting = 1, breath = .25f, reminder = 10;

    /// <summary>
    /// currentCustomer stays set after he has gone; CurrentCustomer gives null then.
    /// </summary>
    private ZindleShopKeeperCustomer? currentCustomer, previousCustomer;
    /// <summary>
    /// True from his entry until he is out of the picture again, the way out included.
    /// </summary>
    private bool isCustomerInScene;
    /// <summary>
    /// The running ComeIn or Welcome, kept so that it can be stopped when he leaves early.
    /// </summary>
    private Routine? coming;

    /// <summary>Nobody comes to a place from which the carts are gone: the next customer comes when Grandpa is back with them.</summary>
    private bool IsOpen => carts.HasAnyStock && !isAway;

    public ZindleShopKeeperCustomer? CurrentCustomer => isCustomerInScene ? currentCustomer : null;

    /// <summary>
    /// Needs at least one customer in the list and something on the carts to wish for: callers
    /// check the stock first.
    /// </summary>
    private void BringRandomCustomerIntoScene()
    {
        SetSceneWaiting(false);
        // Nobody comes twice in a row, unless he is the only one: then the filtered list is empty
        // and customers[0] steps in.
        var customer = currentCustomer = previousCustomer = customers.FindAll(one => one != previousCustomer).RandomElement() ?? customers[0];
        customer.Transform.SetPlace(Utils.RightOfPicture(customer, customerEntryPoint.Position), customerEntryPoint.Rotation);
        ActivateTottle(customer);
        isCustomerInScene = true;
        customer.IsTouchable = true;
        customer.TargetFoodType = carts.GetRandomAvailableFoodType();
        StartRoutine(ref coming, ComeIn(customer));
    }

    private IEnumerator ComeIn(ZindleShopKeeperCustomer customer)
    {
        yield return Wait.Until(() => customer.IsIdle);
        // Given food or picked up on his way, he stops walking; Welcome follows all the same.
        yield return customer.SeekWithBuilder(customerStandPoint).SetStoppingDistance(arrivalDistance)
            .SetCancelCondition(() => customer.IsHoldingProp || customer.IsDragging);
        yield return Welcome(customer);
    }

    private IEnumerator Welcome(ZindleShopKeeperCustomer customer)
    {
        yield return Wait.Until(() => customer.IsIdle);
        // Wishing for what Grandpa is wheeling away, he would seem to have scared him off.
        if (!IsOpen)
        {
            if (customer is { IsSatisfied: false, IsAttached: false }) yield return customer.SitDown();
            // While he waits, WishForSomethingElse may change his wish to suit the new harvest. He
            // shows it only when the carts stand still.
            yield return Wait.Until(() => IsOpen && !Tween.IsMoving(carts) && customer.IsIdle);
        }
        if (!customer.IsSatisfied)
        {
            if (!customer.IsAttached) customer.TurnTo(Camera.Main);
            yield return Wait.Until(() => customer.IsIdle);
            zindle.SetTemporaryObjectOfInterest(customer.HeadTransform, zindleLooks, overrideCurrent: true);
            grandpa.SetTemporaryObjectOfInterest(customer.HeadTransform, grandpaLooks, overrideCurrent: true);
            customer.WaveAt(Camera.Main);
            // Each greets in a routine of its own after a random delay of up to a second, so the
            // two do not wave in step and the wish does not wait for them.
            foreach (var keeper in new ZindleShopKeeperTottle[] { zindle, grandpa }) StartRoutine(Greet(keeper, customer));
            ThinkOfFood(customer);
        }
        // From here on timeouts, reminders and selling unasked may act, for they all test
        // isSceneWaiting.
        SetSceneWaiting(true);
    }

    private static IEnumerator Greet(ZindleShopKeeperTottle keeper, ZindleShopKeeperCustomer customer)
    {
        yield return Wait.Seconds(Dice.Range(0, latestGreeting));
        yield return keeper.Get<TottleManners>()!.StepOutOfTheView();
        yield return keeper.TurnToWithBuilder(customer.Transform);
        yield return keeper.WaveAtWithBuilder().SetTarget(customer.HeadTransform);
        yield return keeper.TurnToWithBuilder(Camera.Main);
    }

    private void ThinkOfFood(ZindleShopKeeperCustomer customer)
    {
        if (foodThoughtMappings.GetImageForFood(customer.TargetFoodType) is { } picture) customer.Think(picture);
    }

    /// <summary>Also while the child is busy with something else: by then it has forgotten what he waits for.</summary>
    private IEnumerator RemindOfWish()
    {
        while (true)
        {
            yield return Wait.Seconds(reminder);
            // If the moment does not suit, this reminder is dropped and the next chance comes ten
            // seconds later.
            if (!isSceneWaiting || !IsActiveScene || CurrentCustomer is not { IsSatisfied: false, IsIdle: true } customer) continue;
            ThinkOfFood(customer);
            LeavePuddle();
        }
    }

    private void HandleFoodConsumed(ZindleShopKeeperFood food)
    {
        CustomerLeaveScene();
        zindle.Celebrate();
        grandpa.Celebrate();
        this.PlayFlat(SFX.emb_kids_cheer);
        // Grandpa was tapped while this wish was still open, and has put off his trip until now.
        if (isHarvestDue) GrandpaResetCarts();
    }

    private void CustomerLeaveScene()
    {
        SetSceneWaiting(false);
        // He may be fed before Welcome has ended; left running, it would set the scene waiting
        // again while he walks off.
        StopRoutine(ref coming);
        StartRoutine(GoAway(currentCustomer!));
    }

    private IEnumerator GoAway(ZindleShopKeeperCustomer customer)
    {
        customer.ClearWhenIdleActions();
        // Only when the child has let go of him does he become untouchable; from then on no new
        // drag can interrupt his leaving.
        yield return Wait.Until(() => customer.IsIdle && !customer.IsDragging);
        customer.IsTouchable = false;
        // From a seat or a roof he must hop down before he can walk. If the jump is not possible
        // yet, he tries again after a quarter of a second.
        while (customer.IsAttached)
        {
            if (!customer.TryJumpFromAttachPoint()) yield return Wait.Seconds(breath);
            yield return Wait.Until(() => customer.IsIdle);
        }
        customerLeavePoint.Position = Utils.RightOfPicture(customer, customerLeavePoint.Position);
        yield return customer.SeekWithBuilder(customerLeavePoint).SetStoppingDistance(wayOutDistance).AsErrand();
        // Both steps must come before the next customer is brought. With a single customer that is
        // the same one, and he would be hidden and marked as gone right after his entry.
        isCustomerInScene = false;
        DeactivateTottle(customer);
        if (IsOpen) BringRandomCustomerIntoScene();
    }

    /// <summary>
    /// Those in currentTottles follow dragged things with their eyes, may laugh, and are asked to
    /// clear the view; a customer belongs to them only during his visit.
    /// </summary>
    private void ActivateTottle(ZindleShopKeeperTottle tottle)
    {
        tottle.Transform.Active = true;
        currentTottles.Add(tottle);
    }

    private void DeactivateTottle(ZindleShopKeeperTottle tottle)
    {
        currentTottles.Remove(tottle);
        tottle.Transform.Active = false;
    }
}
