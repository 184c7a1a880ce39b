namespace Mabbo.GrandpaHobbinsGarden;

// Grandpa wheels the carts away and comes back with a new harvest.
public sealed partial class MarketStallSceneController
{
    /// <summary>He needs it to come to a stop at the handle.</summary>
    private const float runUp = 1.8f;

    /// <summary>Until he has come back and put all in its place; and as long as he is gone with the carts.</summary>
    private bool isFetching, isAway;

    /// <summary>A child has sent him for more.</summary>
    private bool isHarvestDue;

    private void HandleAllGroceryItemsRemoved() => GrandpaResetCarts();

    private void GrandpaResetCarts()
    {
        if (isFetching) return;
        isFetching = isAway = true;
        isHarvestDue = false;
        StartRoutine(FetchMore());
    }

    private IEnumerator FetchMore()
    {
        SetSceneWaiting(false);
        grandpa.StopDoing();
        grandpaStandPoint.LetTottleGo();
        grandpa.IsTouchable = false;
        grandpa.ToggleCollisionHandler(false);
        while (!grandpa.IsIdle || grandpa.IsAttached)
        {
            if (grandpa.IsIdle) grandpa.TryJumpFromAttachPoint();
            yield return Wait.Seconds(breath);
        }
        // From the bench he would walk after carts that roll by themselves.
        yield return grandpa.SeekWithBuilder(grandpaStandPoint.standPoint).SetStoppingDistance(runUp).DoRun(true).AsErrand();
        grandpaLeavePoint.Position = Utils.LeftOfPicture(grandpa, grandpaLeavePoint.Position);
        grandpa.TurnTo(grandpaLeavePoint);
        yield return Wait.Until(() => grandpa.IsIdle);

        carts.cartLeavePoint.Position = carts.cartEntryPoint.Position = Utils.LeftOfPicture(carts.Transform, carts.cartPoint.Position);
        bool areCartsGone = false;
        carts.Leave(() => areCartsGone = true);
        if (CurrentCustomer is { IsSatisfied: false } waiting && coming is not { IsRunning: true }) StartRoutine(ref coming, Welcome(waiting));
        yield return grandpa.SeekWithBuilder(grandpaLeavePoint).SetStoppingDistance(wayOutDistance).AsErrand();
        // Out there he hides nothing: making room for what lies on the carts, he would step into the picture without them.
        var manners = grandpa.Get<TottleManners>()!;
        manners.Enabled = false;
        yield return Wait.Until(() => areCartsGone && grandpa.IsIdle);
        manners.Enabled = true;

        // He pushes them: all arrive together.
        grandpaEntryPoint.Position = grandpaStandPoint.standPoint.Position
            + (carts.cartEntryPoint.Position - carts.cartPoint.Position) * (AbstractWalkingState.WALK_SPEED / ZindleShopKeeperCarts.MOVE_SPEED);
        grandpa.Transform.Position = grandpaEntryPoint.Position;
        carts.Restock();
        WishForSomethingElse();
        // Whoever has hopped off a roof would stand before what is for sale.
        TottleStandPoint.CallStrays(Scene);
        carts.Enter();
        grandpa.IsTouchable = true;
        isAway = false;
        yield return grandpa.SeekWithBuilder(grandpaStandPoint.standPoint).SetStoppingDistance(arrivalDistance).AsErrand();
        grandpa.ToggleCollisionHandler(true);
        isFetching = false;
        // All of it may have been eaten while a child held him back.
        if (!carts.HasAnyStock)
        {
            GrandpaResetCarts();
            yield break;
        }
        if (!isCustomerInScene) BringRandomCustomerIntoScene();
        grandpa.TurnTo(Camera.Main);
        yield return Wait.Until(() => grandpa.IsIdle);
        SetSceneWaiting(true);
        grandpa.WaveAt(Camera.Main);
    }

    /// <summary>Whoever waits for something that has not come with the new harvest would wait for ever.</summary>
    private void WishForSomethingElse()
    {
        if (CurrentCustomer is not { IsSatisfied: false } customer || carts.IsOnSale(customer.TargetFoodType)) return;
        customer.TargetFoodType = carts.GetRandomAvailableFoodType();
    }
}
