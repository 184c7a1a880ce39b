namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// Zindle and Grandpa sell what they have grown. One customer after the other comes and thinks of a food; the child gives it to him, or lets
/// those who sell do so. When little is left, Grandpa fetches more. This file tells how all of them answer the child.
/// </summary>
public sealed partial class MarketStallSceneController : AbstractSceneController<MarketStallSceneController>
{
    private const float watching = 10, jumpLaughChance = .33f, bath = 12;
    private const int enoughTreeTaps = 4;

    public ZindleShopKeeperFoodThoughtMappings foodThoughtMappings;
    public ZindleShopKeeperZindle zindle;
    public ZindleShopKeeperGrandpa grandpa;
    public List<ZindleShopKeeperCustomer> customers = [];
    public ZindleShopKeeperCarts carts;
    public AbstractTouchable[] tappableTrees = [], otherBackgroundTappables = [];
    public PuddleAttachPointJumping puddleJumping;
    /// <summary>Before the customer they would hide him, and before the carts what is for sale.</summary>
    public TottleStandPoint zindleStandPoint, grandpaStandPoint;
    public Transform grandpaLeavePoint, grandpaEntryPoint;
    public Transform customerStandPoint, customerEntryPoint, customerLeavePoint;

    private readonly List<ZindleShopKeeperTottle> currentTottles = [];
    private bool isSceneWaiting, isThoughtBubbleOnCooldown;
    private int treeTapCount;
    private float lastJump;

    protected override void Awake()
    {
        base.Awake();
        foreach (var customer in customers) customer.Transform.Active = false;
        currentTottles.AddRange([zindle, grandpa]);
    }

    protected override void Start()
    {
        base.Start();
        carts.Restock();
        StartRoutine(SellUnasked());
        StartRoutine(RemindOfWish());
    }

    protected override void Listen()
    {
        carts.OnAllItemsRemoved += HandleAllGroceryItemsRemoved;
        carts.OnItemAdded += HandleFoodItemAdded;
        carts.AvailableFoodProps.ForEach(HandleFoodItemAdded);
        grandpa.OnTap += HandleGrandpaTap;
        zindle.OnTap += HandleZindleTap;
        foreach (var customer in customers)
        {
            customer.OnTap += HandleCustomerTapped;
            customer.OnItemHeld += ResetTimeout;
            customer.OnFoodConsumed += HandleFoodConsumed;
            customer.OnFoodRefused += ThinkOfFood;
        }
        foreach (var tottle in (ZindleShopKeeperTottle[])[zindle, grandpa, .. customers])
        {
            AddTimeoutHandlers(tottle);
            tottle.OnDragBegin += HandleObjectDragged;
        }
        foreach (var tree in tappableTrees) tree.OnTap += HandleTreeTapped;
        AddTimeoutHandlers(otherBackgroundTappables);
        AddTimeoutHandlers(tappableTrees);
        puddleJumping.OnTottleJumpInPuddle += HandlePuddleJump;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (!isCustomerInScene && IsOpen) BringRandomCustomerIntoScene();
    }

    public override void HandleTimeOut()
    {
        if (!isSceneWaiting) return;
        treeTapCount = 0;
        if (seller == null) TottleStandPoint.CallStrays(Scene);
        if (!isThoughtBubbleOnCooldown && currentCustomer is { IsSatisfied: false } customer && isCustomerInScene)
        {
            isThoughtBubbleOnCooldown = true;
            ThinkOfFood(customer);
            customer.WaveAt(Camera.Main);
            return;
        }
        isThoughtBubbleOnCooldown = false;
        switch (Dice.Value)
        {
            case <= .33f: zindle.WaveAt(Camera.Main); break;
            case <= .66f: grandpa.WaveAt(Camera.Main); break;
            default:
                if (carts.TryGetRandomAttachedFood() is not { } food) break;
                food.Wobble();
                this.PlayFlat(SFX.emb_prompt);
                break;
        }
    }

    private void SetSceneWaiting(bool isWaiting)
    {
        isSceneWaiting = isWaiting;
        ResetTimeout();
    }

    private void HandleFoodItemAdded(BaseProp food)
    {
        food.OnDragBegin += HandleObjectDragged;
        food.OnTap += HandleFoodTapped;
    }

    /// <summary>Everybody wants to see where it goes.</summary>
    private void HandleObjectDragged(ITouchable touchable, Finger finger)
    {
        ResetTimeout();
        foreach (var tottle in currentTottles) tottle.SetTemporaryObjectOfInterest(touchable.Transform, watching, overrideCurrent: true);
    }

    private void HandleTreeTapped(ITouchable tree)
    {
        if (++treeTapCount < enoughTreeTaps || FindOnlooker() is not { } onlooker) return;
        ResetTimeout();
        StartRoutine(LookAndLaugh(onlooker, tree.Transform, canCheer: true));
    }

    /// <summary>Whoever stands in it hides what the customer wishes for: when he no longer jumps he goes home.</summary>
    private void LeavePuddle()
    {
        if (Time.Now < lastJump + bath || seller != null) return;
        foreach (var place in puddleJumping.attachPoints)
            if (place.Attached is ZindleShopKeeperTottle { IsIdle: true, IsDragging: false } bather) bather.Detach();
        TottleStandPoint.CallStrays(Scene);
    }

    private void HandlePuddleJump(MabboTottle jumper)
    {
        lastJump = Time.Now;
        if (!IsActiveScene || Dice.Value > jumpLaughChance || FindOnlooker(except: jumper) is not { } onlooker) return;
        ResetTimeout();
        StartRoutine(LookAndLaugh(onlooker, jumper.Transform, canCheer: false));
    }

    /// <summary>Not Grandpa while he fetches more: the carts would come back without him.</summary>
    private ZindleShopKeeperTottle? FindOnlooker(MabboTottle? except = null) => currentTottles.FindAll(tottle => tottle != except
        && !(isFetching && tottle == grandpa) && tottle is { IsIdle: true, IsAttached: false, IsDragging: false }).RandomElement();

    private static IEnumerator LookAndLaugh(ZindleShopKeeperTottle onlooker, Transform at, bool canCheer)
    {
        yield return onlooker.Get<TottleManners>()!.StepOutOfTheView();
        yield return onlooker.TurnToWithBuilder(at);
        // At what is behind him he has looked; his joy is for the child to see.
        if (at.Position.Z > onlooker.Transform.Position.Z) yield return onlooker.TurnToWithBuilder(Camera.Main);
        yield return canCheer && Dice.Value > .5f ? onlooker.CheerWithBuilder() : onlooker.LaughWithBuilder();
        yield return onlooker.TurnToWithBuilder(Camera.Main);
    }
}
