namespace Mabbo.DayAtTheFair;

/// <summary>Knows rod and hook, which flower is wanted and which one hangs on the hook.</summary>
public class HookAFlowerFishingController : Component
{
    public HookAFlowerFishingHook fishingHook;
    public HookAFlowerFishingRod fishingRod;
    public HookAFlowerSequenceController fishingSequenceController;
    /// <summary>Where a flower is pulled out of the water.</summary>
    public SplashController splashController;
    /// <summary>Where to look while casting.</summary>
    public Transform turnToLeftTransform, turnToRightTransform;

    private AbstractTouchable? activeFishingItem;

    public AbstractTouchable? ActiveFishingItem => activeFishingItem;
    public HookAFlowerFishingBehavior? ActiveFishingTottle { get; set; }
    /// <summary>Chosen for the next cast.</summary>
    public AbstractTouchable? ItemToHook { get; set; }
    public HookAFlowerFishingRod FishingRod => fishingRod;

    protected override void Start()
    {
        fishingRod.OnAttached += HandleFishingRodAttached;
        fishingRod.OnDetached += HandleFishingRodDetached;
    }

    // Waits for its first user.
    public void SetFishingTottle(HookAFlowerFishingBehavior tottle) => ActiveFishingTottle = tottle;

    public void Cast(Action? onComplete = null)
    {
        if (ItemToHook is not { } item) return;
        item.IsDraggable = false;
        fishingRod.CastLine(fishingHook.Transform);
        fishingHook.CastLine(item.Transform.Position - HookAFlowerFishingHook.PlaceOf(item.Transform), () =>
        {
            // It has drifted away, or the child has taken it.
            if (!item.IsTouchable || item.IsDragging)
            {
                ItemToHook = null;
                Reset();
                return;
            }
            if (item is HookAFlowerFishingItem flower)
            {
                flower.StopFloatingAnimation();
                flower.Detach();
            }
            Sounds.Play(SFX.emb_brick_click, item.Transform);
            fishingHook.AttachItemToHook(item.Transform);
            (activeFishingItem, ItemToHook) = (item, null);
            onComplete?.Invoke();
        });
    }

    public void PullingStarted()
    {
        if (activeFishingItem == null) return;
        (activeFishingItem as HookAFlowerFishingItem)?.StopFloatingAnimation();
        fishingRod.StartPullingCatch();
    }

    public void Pull(Action? onComplete = null)
    {
        if (activeFishingItem is not { } item) return;
        splashController.SplashAt(item.Transform.Position with { Y = FlowerStream.LEVEL }, .7f,
            nameof(SplashController.SplashSoundGroup.sfx_emb_water_splash_small));
        fishingHook.HoverHookAtTransform(fishingRod.FishingLineEnd);
    }

    public void FlickToTower()
    {
        if (activeFishingItem is not { } item) return;
        ActiveFishingTottle?.FishingState = HookAFlowerFishingBehavior.FishingStates.WaitingToCast;
        item.Transform.SetParent(null);
        (activeFishingItem, ItemToHook) = (null, null);
        (item as HookAFlowerFlowerProp)?.FlickToTower();
    }

    /// <summary>What hangs on the hook swims back, and the hook comes home.</summary>
    public void Reset()
    {
        if (activeFishingItem is { } item)
        {
            activeFishingItem = null;
            item.IsDraggable = true;
            item.Transform.SetParent(null);
            (item as BaseProp)?.Release();
        }
        else ItemToHook?.IsDraggable = true;
        fishingHook.HoverHookAtTransform(fishingRod.FishingLineEnd);
    }

    /// <summary>For the flower that was chosen, or else for the right one.</summary>
    public Transform? TryGetFishingItemTransform()
    {
        const float besideLook = 42, far = 1, middle = .1f;
        ItemToHook ??= fishingSequenceController.FlowerSetup.TryGetCorrectFlowerProp();
        if (ItemToHook?.Transform.Position is not { } flower || ActiveFishingTottle?.Transform.Position is not { } place) return null;
        var way = DistanceUtils.GetNearestObject(flower, [turnToLeftTransform, turnToRightTransform])!;
        var rod = (flower - place).Normalised();
        // Pointed at the viewer it would be a dot: it leans out to the side of the flower, and its line leads back to that.
        rod.X = rod.X > middle ? MathF.Max(rod.X, far) : MathF.Min(rod.X, -far);
        // It does so past the right hand: whoever holds it looks as far past its tip.
        way.Position = place + Vector3.Transform(rod, Motion.Yaw(-besideLook));
        return way;
    }

    private void HandleFishingRodAttached(IAttachable item, AttachPoint point)
    {
        if (point is not PropHoldPoint) return;
        fishingHook.HoverHookAtTransform(fishingRod.FishingLineEnd);
        fishingRod.IdleFishLine(fishingHook.Transform);
    }

    private void HandleFishingRodDetached(IAttachable item, AttachPoint point)
    {
        // Without a rod there is no catch.
        Reset();
        fishingHook.Reset();
        fishingRod.Reset();
    }
}
