namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// The cook's pan. Taken in hand over an empty ring it has new batter in it, unless two dishes wait already. It decides where the next one flies:
/// onto a free plate, and the more often it went there, the likelier a pancake goes up to the ceiling.
/// </summary>
public class BreakfastTimeFryingPan : BaseProp
{
    public static readonly Template<BreakfastTimeFryingPan> Template = new("Pan", (pan, parts) =>
    {
        var whole = pan.whole = parts.Spot("Whole pan");
        parts.Add(Foods.FryingPan(), under: whole);
        pan.fryingPanFoodAttachPoint = parts.Add<BreakfastTimeFryingPanFoodAttachPoint>("In the pan", new(0, -.02f, 1.4f), under: whole);
        pan.cookingSmells = parts.Add(CookingSmells.Template, new(0, .12f, 1.4f), yaw: 50, under: whole);
        (pan.holdPosition, pan.dragRotation) = (HoldPosition.LeftHand, new(0, 132, 0));
        parts.TouchBox(new(0, -.05f, 1.05f), new(1.5f, .2f, 2.1f));
    });

    private const float baseCeilingAttachPointChance = .3f, incrementCeilingAttachPointChance = .125f;
    private const float nearOven = .4f, beforeToss = .7f, beforeNewFood = 1.4f, smellAppears = 2, smellGoes = .8f, servingHeight = .8f, servingTime = .45f;

    /// <summary>It and all that is in it.</summary>
    public Transform whole;
    public AttachPoint fryingPanFoodAttachPoint;
    public AttachPoint fryingPanOvenAttachPoint;
    /// <summary>Who cooks with it.</summary>
    public List<BreakfastTimeTottle> responsibleTottles = [];
    public List<ITemplate<BreakfastTimeFoodProp>> fryingPanNewFoods = [];
    /// <summary>Where a tossed dish can land: plates, and places on the ceiling.</summary>
    public List<AttachPoint> targetAttachPoints = [];
    public CookingSmells cookingSmells;

    private List<AttachPoint> ceilingAttachPoints = [], plateAttachPoints = [];
    private float ceilingAttachPointChance;
    private Routine? smelling;

    public event Action<Transform>? OnFlipComplete;
    public event Action<Transform>? OnFoodCreated;
    public event Action<Transform>? OnFoodDestroyed;

    /// <summary>What has come out of it and is not eaten yet.</summary>
    public List<BreakfastTimeFoodProp> ActiveCookedFoods { get; } = [];
    public int MaxCookedFoods { get; } = 2;
    public IReadOnlyList<BreakfastTimeTottle> ResponsibleTottles => responsibleTottles;
    public bool IsResponsibleTottleHolding => Holder != null;
    public bool IsFoodInPanReady => Food?.FoodComponent is { IsCooked: true };
    /// <summary>Nothing new comes into it before somebody has eaten.</summary>
    public bool IsWaitingForRoom => Food == null && !HasRoomForMore;
    public bool IsPlateAvailable => plateAttachPoints.Exists(plate => plate.IsAvailable);
    /// <summary>A cook who stands there holds it over the ring, wherever his hand is just now.</summary>
    public bool IsOnOven => Holder is { IsAtOven: true } || Vector3.Distance(Transform.Position, fryingPanOvenAttachPoint.Transform.Position) < nearOven;
    public bool IsCookingPancake => Food?.FoodComponent is BreakfastTimeFryingPanFoodComponentPancake;

    private BreakfastTimeTottle? Holder => responsibleTottles.Find(cook => cook.HeldProps.Contains(this));
    private BreakfastTimeFoodProp? Food => fryingPanFoodAttachPoint.Attached as BreakfastTimeFoodProp;
    private bool HasRoomForMore => ActiveCookedFoods.Count < MaxCookedFoods;

    protected override void Awake()
    {
        base.Awake();
        fryingPanFoodAttachPoint.OnItemAttached += HandleItemAttached;
        fryingPanFoodAttachPoint.OnItemDetached += HandleItemDetached;
        OnReturnedToOriginalPosition += HandleReturnedToOriginalPosition;
        ceilingAttachPoints = targetAttachPoints.FindAll(place => place is BreakfastTimeCeilingAttachPoint);
        plateAttachPoints = targetAttachPoints.FindAll(place => place is BreakfastTimePlateAttachPoint);
    }

    protected override void Start()
    {
        base.Start();
        CreateNewFood(fryingPanNewFoods);
    }

    /// <summary>However a cook leans while he holds it, the pan stays on the oven and never sinks into it.</summary>
    protected override void LateUpdate()
    {
        const float bottom = .62f;
        float tilt = Transform.Up.Y, lowest = Transform.ToWorld(new(0, -.08f, 1.4f)).Y - bottom * MathF.Sqrt(MathF.Max(0, 1 - tilt * tilt));
        whole.Position = Transform.Position.Add(y: Holder is { IsAtOven: true } ? MathF.Max(0, BreakfastTimeOven.Top + .03f - lowest) : 0);
    }

    // New batter.

    public void CreateNewFood(List<ITemplate<BreakfastTimeFoodProp>> templates)
    {
        if (!HasRoomForMore || templates.Count == 0 || !fryingPanFoodAttachPoint.IsAvailable || !IsResponsibleTottleHolding) return;
        var food = Create(templates.RandomElement()!, at: fryingPanFoodAttachPoint.Transform.Position);
        food.AttachToPoint(fryingPanFoodAttachPoint);
        food.Food.OnConsumed += HandleNewFoodConsumed;
        ActiveCookedFoods.Add(food);
        OnFoodCreated?.Invoke(food.Transform);
    }

    private void HandleNewFoodConsumed(Transform eaten)
    {
        if (eaten.Get<BreakfastTimeFoodProp>() is { } food)
        {
            ActiveCookedFoods.Remove(food);
            OnFoodDestroyed?.Invoke(eaten);
        }
        CreateNewFood(fryingPanNewFoods);
    }

    // In hand or on the oven.

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.emb_clickselect_02, Transform);
        Transform.BlendPunchScale(new(.05f, .2f, .05f), seconds: .4f, vibrato: 6);
        // Away from the oven nothing gets done in it.
        if (Holder is { } cook && (cook.IsAtOven || IsFoodInPanReady)) cook.FlipFood();
        else (Holder ?? responsibleTottles.Where(cook => cook.IsAtOven || cook.IsAvailableToHoldProp).RandomElement())?.RunToFryingPan();
    }

    private void HandleFoodTapped(ITouchable food) => HandleTap();

    /// <summary>Let go over a free plate it leaves there what is done.</summary>
    protected override void HandleDragEnd(Finger finger)
    {
        var plate = DistanceUtils.GetNearestAttachPointByScreenDistance(fryingPanFoodAttachPoint.Transform.Position,
            plateAttachPoints.Where(plate => plate.IsAvailable), Camera.Main);
        if (IsFoodInPanReady && plate != null) Food!.TryHopToAttachPoint(plate, servingHeight, servingTime);
        base.HandleDragEnd(finger);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        StartCooking(point);
        if (point == fryingPanOvenAttachPoint) responsibleTottles.Where(cook => cook.IsAtOven).RandomElement()?.PickUpFryingPan();
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        Food?.FoodComponent?.StopCooking();
    }

    private void StartCooking(AttachPoint point)
    {
        if (!IsOnOven) return;
        if (point is PropHoldPoint && fryingPanFoodAttachPoint.Attached == null) CreateNewFood(fryingPanNewFoods);
        else SizzleSizzle();
    }

    /// <summary>What lies in it goes on frying.</summary>
    public void SizzleSizzle() => Food?.FoodComponent?.StartCooking();

    public override void Release()
    {
        if (!IsOnOven || IsDragging)
        {
            base.Release();
            return;
        }
        Detach();
        AttachToPoint(fryingPanOvenAttachPoint);
    }

    private void HandleReturnedToOriginalPosition(IAttachable item)
    {
        if (!IsAttached) AttachToPoint(fryingPanOvenAttachPoint);
    }

    // What lies in it.

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not BreakfastTimeFoodProp food) return;
        food.OnTap += HandleFoodTapped;
        food.FoodComponent?.StartCooking();
        if (food.FoodComponent is BreakfastTimeFryingPanFoodComponentPancake pancake) StartRoutine(ref smelling, SmellWhenCooked(pancake));
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        if (item is not BreakfastTimeFoodProp food) return;
        food.OnTap -= HandleFoodTapped;
        food.FoodComponent?.StopCooking();
        StopRoutine(ref smelling);
        cookingSmells.HideCookingSmell(0, smellGoes);
        if (HasRoomForMore) StartRoutine(Utils.DoAfter(beforeNewFood, () => CreateNewFood(fryingPanNewFoods)));
    }

    private IEnumerator SmellWhenCooked(BreakfastTimeFryingPanFoodComponentPancake pancake)
    {
        yield return Wait.Until(() => pancake.IsCooked);
        cookingSmells.RevealCookingSmell(1, smellAppears);
    }

    // Tossing.

    public void FlipFood(AttachPoint? target)
    {
        if (target == null || Food?.FoodComponent is not { } food) return;
        food.Flip(target, beforeToss, () => OnFlipComplete?.Invoke(food));
    }

    /// <summary>Where the next toss goes; asking changes the chances.</summary>
    public AttachPoint? GetTargetAttachPoint()
    {
        var candidates = plateAttachPoints;
        float dice = Dice.Value;
        if (dice > ceilingAttachPointChance) ceilingAttachPointChance += incrementCeilingAttachPointChance;
        else if (IsCookingPancake) (candidates, ceilingAttachPointChance) = (ceilingAttachPoints, baseCeilingAttachPointChance);
        else ceilingAttachPointChance += incrementCeilingAttachPointChance;
        // Best of all before somebody who waits for it.
        List<AttachPoint> free = candidates.FindAll(place => place.IsAvailable);
        return free.Where(IsAwaited).RandomElement() ?? free.RandomElement();
    }

    private static bool IsAwaited(AttachPoint place) => place switch
    {
        BreakfastTimePlateAttachPoint plate => plate.Guest != null,
        BreakfastTimeCeilingAttachPoint spot => spot.PlateAttachPoint.Guest != null,
        _ => false,
    };
}

/// <summary>What lies here is being fried.</summary>
public class BreakfastTimeFryingPanFoodAttachPoint : AttachPoint;
