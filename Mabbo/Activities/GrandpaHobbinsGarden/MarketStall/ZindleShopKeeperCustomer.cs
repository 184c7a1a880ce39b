namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Comes with a wish. The right food it eats at once, sometimes on the bench; any other it only looks at.</summary>
public class ZindleShopKeeperCustomer : ZindleShopKeeperTottle
{
    private const float thinking = 2.33f, reach = 1.25f, breath = .25f, high = 3, besideThought = 2.3f;
    private static readonly float[] sides = [0, -1.6f, 1.6f, 2.8f, -2.8f];

    public List<AttachPoint> possibleSeats = [];
    public Transform carts;
    public ThoughtBubble thoughtBubble;

    private Routine? tasting;

    /// <summary>What it wished for is eaten up.</summary>
    public event Action<ZindleShopKeeperFood>? OnFoodConsumed;
    public event Action? OnItemHeld;
    /// <summary>It was something else, and it still has its wish.</summary>
    public event Action<ZindleShopKeeperCustomer>? OnFoodRefused;

    public FoodType TargetFoodType { get; set; }
    public bool IsSatisfied { get; private set; }

    /// <summary>Whoever has what he wished for takes nothing else.</summary>
    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp && !IsSatisfied;

    public bool IsFoodItemCorrect(ZindleShopKeeperFood food) => food.Type == TargetFoodType;

    public void Think(Sprite picture)
    {
        // Quick taps would only make it flicker.
        if (thoughtBubble.group.Active) return;
        if (AttachPoint is not { } place || !IsRoof(place) && !possibleSeats.Contains(place))
            ThinkAboveHead(sides.FirstOrDefault(side => !HidesSomebody(side) && !SeemsSomebodyElses(side)));
        thoughtBubble.Think(picture, thinking);
    }

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        thoughtBubble = ThoughtBubble.Template.Furnish(body.Crown.Add("Thoughts"));
        ThinkAboveHead();
        thoughtBubble.onSmallBubbleAppear += () => Sounds.Play(SFX.tqw_thought_bubble_first_01, Transform);
        thoughtBubble.onMainBubbleAppear += () => Sounds.Play(SFX.tqw_thought_bubble_final_01, Transform);
    }

    protected override void OnDisable()
    {
        IsSatisfied = false;
        base.OnDisable();
    }

    // Above a roof the picture ends, and beside the bench.
    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (IsRoof(point)) ThinkBesideRoofs(side: MathF.Sign(point.Transform.Position.X - carts.Position.X));
        else if (possibleSeats.Contains(point)) PlaceThought(small: new(.1f, .55f, 0), main: new(-.5f, 2.1f, 0));
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        ThinkAboveHead();
    }

    private static bool IsRoof(AttachPoint place) => place.Transform.Position.Y > high;

    /// <summary>On the other roof somebody may stand, too.</summary>
    /// <param name="side">-1 to the left, 1 to the right.</param>
    private void ThinkBesideRoofs(int side) => PlaceThought(small: new(side * 1.15f, -.6f, 0), main: new(side * 2.9f, -1.7f, 0));

    /// <summary>To a side only if it would hide somebody behind it, on a roof or on the bench.</summary>
    private void ThinkAboveHead(float side = 0) => PlaceThought(small: new(.1f + side / 3, .6f, 0), main: AboveHead(side));

    private static Vector3 AboveHead(float side) => new(.3f + side, 2.45f, 0);

    private bool HidesSomebody(float side)
    {
        var middle = thoughtBubble.Transform.Position + AboveHead(side);
        return Scene.FindAll<MabboTottle>().Exists(other => other != this && other.HeadTransform.Position is var head && head.Z > middle.Z
            && Vector3.Distance(Utils.InSightLine(head, middle.Z), middle) < besideThought);
    }

    /// <summary>Whoever is nearest below a thought seems to think it.</summary>
    private bool SeemsSomebodyElses(float side)
    {
        var middle = thoughtBubble.Transform.Position + AboveHead(side);
        return Scene.FindAll<MabboTottle>().Exists(other => other != this && Utils.InSightLine(other.HeadTransform.Position, middle.Z) is var head
            && head.Y < middle.Y && MathF.Abs(head.X - middle.X) < MathF.Abs(side));
    }

    private void PlaceThought(Vector3 small, Vector3 main) => (thoughtBubble.small.LocalPosition, thoughtBubble.main.LocalPosition) = (small, main);

    protected override bool CanEnterState(ITottleState? state) => state is FrettingState ? IsIdle && !IsDragging : base.CanEnterState(state);

    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) => IsHoldingTwoHandedProp
        ? TrySetState(new CelebratingHoldingState(new IdleState(), doOnComplete, doAlways))
        : base.Celebrate(doOnComplete, doAlways);

    /// <summary>A nod would mean that it likes what it has refused.</summary>
    protected override ITottleState NewAnswerWithFullHands(Action? doOnComplete, Action? doAlways) =>
        IsSatisfied ? base.NewAnswerWithFullHands(doOnComplete, doAlways) : new ShakeHeadState(new IdleState(), doOnComplete, doAlways);

    public override void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropHeld(item, point);
        if (item is not BaseProp prop || !item.TryGetComponent<ZindleShopKeeperFood>(out var food)) return;
        ClearWhenIdleActions();
        foreach (var other in HeldProps.OfType<BaseProp>().Where(other => other != prop)) other.Release();
        IsSatisfied = IsFoodItemCorrect(food);
        prop.IsTouchable = false;
        if (IsSatisfied)
        {
            thoughtBubble.Forget();
            StartEating(food);
            food.OnConsumed += _ => OnFoodConsumed?.Invoke(food);
        }
        StartRoutine(ref tasting, IsSatisfied ? Enjoy(food) : Refuse(prop, food));
        OnItemHeld?.Invoke();
    }

    // At once, not when it has finished refusing: by then the carts may be rolling away with it, where nobody may touch it.
    public override void HandlePropReleased(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropReleased(item, point);
        if (item is BaseProp prop) prop.IsTouchable = true;
    }

    private IEnumerator Enjoy(ZindleShopKeeperFood food)
    {
        // Whoever has thrown it to him lets everybody touch him again.
        yield return Wait.NextStep;
        while (IsAttached)
        {
            yield return Wait.Until(() => IsIdle);
            if (!this.TryJumpFromAttachPoint()) yield return Wait.Seconds(breath);
        }
        yield return FaceChild();
        bool hasApproved = false;
        Approve(() => hasApproved = true);
        yield return Wait.Until(() => hasApproved);
        Eat(food);
    }

    private IEnumerator Refuse(BaseProp prop, ZindleShopKeeperFood food)
    {
        yield return Wait.Until(() => IsIdle);
        if (IsAttached)
        {
            yield return this.FretWithBuilder();
            // Tapped meanwhile, he eats it after all.
            if (HeldProps.Contains(prop) && !food.IsBeingEaten) prop.Release();
        }
        else
        {
            yield return FaceChild();
            var shake = new ShakeHeadState(new IdleState());
            if (TrySetState(shake)) yield return Wait.Until(() => CurrentState != shake);
            if (HeldProps.Contains(prop)) prop.IsTouchable = true;
        }
        OnFoodRefused?.Invoke(this);
    }

    private IEnumerator FaceChild()
    {
        yield return Wait.Until(() => IsIdle);
        TurnTo(Camera.Main);
        yield return Wait.Until(() => IsIdle);
    }

    /// <summary>Nods, and may sit down first.</summary>
    public override bool Approve(Action? doOnComplete = null)
    {
        IsTouchable = false;
        StartRoutine(NodAndSitDown(doOnComplete));
        return true;
    }

    private IEnumerator NodAndSitDown(Action? doOnComplete)
    {
        var nod = new NodHeadState(new IdleState());
        if (TrySetState(nod)) yield return Wait.Until(() => CurrentState != nod);
        yield return Wait.Until(() => IsIdle);
        if (Dice.Value > .5f) yield return SitDown();
        doOnComplete?.Invoke();
    }

    /// <summary>If there is room on the bench.</summary>
    public IEnumerator SitDown()
    {
        if (possibleSeats.Find(seat => seat.IsAvailable) is { } free) yield return this.SeekPointWithBuilder(free).SetStoppingDistance(reach);
    }

    public void Eat(ZindleShopKeeperFood food)
    {
        StartEating(food);
        StartRoutine(ref tasting, EatUp(food));
    }

    /// <summary>Everybody wants to see that.</summary>
    private void StartEating(ZindleShopKeeperFood food)
    {
        food.StartEating();
        foreach (var other in Scene.FindAll<TottleManners>()) other.ClearTheView();
    }

    private IEnumerator EatUp(ZindleShopKeeperFood food)
    {
        while (food.Exists() && !food.IsConsumed)
        {
            yield return Wait.Until(() => IsIdle);
            if (food.Exists() && !food.IsConsumed) ForceTap();
            yield return Wait.NextStep;
        }
    }
}
