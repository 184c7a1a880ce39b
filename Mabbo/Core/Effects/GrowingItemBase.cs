namespace Mabbo.Effects;

/// <summary>A patch of earth: watered for a while it grows a plant piece by piece; left alone, the plant withers from its top.</summary>
public abstract class GrowingItemBase : AbstractTappable
{
    private const float drainDelay = 2;

    /// <summary>Where the lowest piece grows.</summary>
    public AttachPoint startingAttachPoint;
    public int maxItems = 3;
    public List<ITemplate<GrowingItem>> growingItemTemplates = [];
    public List<PouringTarget> pouringWaterTargets = [];
    /// <summary>Seconds of water for one piece.</summary>
    public float growingTrigger = 1.75f;
    /// <summary>Seconds of rest after each piece.</summary>
    public float growingDelay = 1;
    /// <summary>Seconds without care until the top piece withers.</summary>
    public float witherDelay = 8;

    protected bool isGrowingReady;
    protected float growingTimer;
    private long lastWatered = -1;
    private Routine? drain, witherCountdown;

    public event Action<GrowingItemBase, GrowingItem>? OnGrowFlower;
    public event Action<GrowingItemBase, GrowingItem>? OnWitherFlower;
    public event Action? OnMaxFlowersReached;

    /// <summary>Off: nothing grows.</summary>
    public bool IsAvailable { get; set; } = true;
    /// <summary>The plant, from its lowest piece to its top.</summary>
    public List<GrowingItem> CurrentItems { get; } = [];
    public bool IsAtMaxHeight => CurrentItems.Count >= maxItems;

    protected override void Awake()
    {
        base.Awake();
        foreach (var target in pouringWaterTargets) target.OnHandleHitByWater += HandleHitByWater;
    }

    protected override void OnEnable()
    {
        if (CurrentItems.Count == 0) return;
        // Hidden while it grew, it goes on.
        isGrowingReady = true;
        ResetWitherTimer();
    }

    protected override void Start() => isGrowingReady = true;

    protected override void HandleTap() { }

    protected virtual void HandleHitByWater(Transform waterOrigin)
    {
        // However many jets reach it, time counts once.
        if (lastWatered == Time.Step) return;
        lastWatered = Time.Step;
        ResetWitherTimer();
        if (!IsAvailable || !isGrowingReady || IsAtMaxHeight) return;
        growingTimer += Time.StepSeconds;
        StartRoutine(ref drain, Drain());
        if (growingTimer >= growingTrigger) Grow();
    }

    public virtual void Grow()
    {
        if (!IsAvailable || !isGrowingReady || IsAtMaxHeight) return;
        (growingTimer, isGrowingReady) = (0, false);
        ResetWitherTimer();
        // A piece that withers is saved.
        var item = CurrentItems.Find(item => item.IsWithering);
        if (item == null) CurrentItems.Add(item = CreateNewGrowingItem());
        item.OnTap += HandleGrowingItemTapped;
        int place = CurrentItems.IndexOf(item);
        (place == 0 ? startingAttachPoint : CurrentItems[place - 1].AttachPointTop).Attach(item);
        item.Grow(this, FinishedGrowing);
        OnGrowFlower?.Invoke(this, item);
        if (IsAtMaxHeight) OnMaxFlowersReached?.Invoke();
    }

    public virtual void FinishedGrowing() => StartRoutine(Utils.DoAfter(growingDelay, () =>
    {
        isGrowingReady = true;
        ResetWitherTimer();
    }));

    public virtual void Wither()
    {
        if (CurrentItems.Count == 0 || CurrentItems[^1].IsWithering) return;
        CurrentItems[^1].OnTap -= HandleGrowingItemTapped;
        CurrentItems[^1].Wither(FinishedWithering);
    }

    public virtual void FinishedWithering(GrowingItem item)
    {
        isGrowingReady = true;
        CurrentItems.Remove(item);
        OnWitherFlower?.Invoke(this, item);
        item.Transform.Destroy();
        ResetWitherTimer();
    }

    protected virtual GrowingItem CreateNewGrowingItem() => Create(growingItemTemplates.RandomElement()!);

    /// <summary>A tap is care too.</summary>
    protected virtual void HandleGrowingItemTapped(ITouchable touchable) => ResetWitherTimer();

    protected virtual void ResetWitherTimer()
    {
        if (CurrentItems.Count > 0) StartRoutine(ref witherCountdown, WitherRoutine);
    }

    protected virtual IEnumerator WitherRoutine => Utils.DoAfter(witherDelay, Wither);

    private IEnumerator Drain()
    {
        yield return Wait.Seconds(drainDelay);
        for (; growingTimer > 0; growingTimer = MathF.Max(0, growingTimer - Time.StepSeconds)) yield return Wait.NextStep;
    }
}
