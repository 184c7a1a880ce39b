namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// Somebody at the stall. What they hold answers a tap as they do, and they nod, shake their heads or say "oops" about what others are given.
/// </summary>
public class ZindleShopKeeperTottle : MabboTottle
{
    public override bool IsAvailableToHoldProp => IsIdle || CurrentState is TurnToObjectState;

    public virtual bool Approve(Action? doOnComplete = null) => TrySetState(new NodHeadState(new IdleState(), doOnComplete));
    public virtual bool Disapprove(Action? doOnComplete = null) => TrySetState(new ShakeHeadState(new IdleState(), doOnComplete));
    public bool Oops(Action? doOnComplete = null) => TrySetState(new OopsState(new IdleState(), doOnComplete));

    protected override bool CanEnterState(ITottleState? state) => state is JumpingState || base.CanEnterState(state);

    protected override void AddPropHolderComponents() => propHolderFactory.AddPropHolderComponent(new ZindleShopKeeperPropHolder());
}

/// <summary>She sells.</summary>
public class ZindleShopKeeperZindle : ZindleShopKeeperTottle;

/// <summary>He sells, too, and brings the harvest.</summary>
public class ZindleShopKeeperGrandpa : ZindleShopKeeperTottle
{
    private TottleCollisionHandler collisionHandler = null!;

    protected override void Awake()
    {
        base.Awake();
        collisionHandler = Get<TottleCollisionHandler>()!;
    }

    /// <summary>Off while he is on his way: he makes room for nobody.</summary>
    public void ToggleCollisionHandler(bool isOn) => collisionHandler.Enabled = isOn;
}

/// <summary>A customer eats what it holds; those who sell hand it over, and nod while nobody waits for it.</summary>
public class ZindleShopKeeperPropHolder : DefaultFoodHolder
{
    public override void HandlePropHeld() => prop?.OnTap += HandlePropTapped;
    public override void HandlePropReleased() => prop?.OnTap -= HandlePropTapped;

    public override bool DidPerformTapReaction() => tottle is ZindleShopKeeperCustomer && base.DidPerformTapReaction();

    private void HandlePropTapped(ITouchable touchable)
    {
        if (tottle is ZindleShopKeeperCustomer) HandleFoodTap(touchable);
        else (tottle as ZindleShopKeeperTottle)?.ForceTap();
    }
}
