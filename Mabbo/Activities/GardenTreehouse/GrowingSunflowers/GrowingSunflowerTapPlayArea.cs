using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.GardenTreehouse;

/// <summary>A tap on a bed or its flower calls whoever holds the tool that it needs now.</summary>
public class GrowingSunflowerTapPlayArea : BaseTapPlayObject
{
    public GrowingItemBaseSunflower growingBase;
    /// <summary>Where somebody with a watering can stands.</summary>
    public Transform wateringSeekTarget;

    public Transform WateringSeekTarget => wateringSeekTarget;

    protected override void Start()
    {
        base.Start();
        growingBase.OnGrowFlower += AddGrowingItemTapped;
        growingBase.OnWitherFlower += RemoveGrowingItemTapped;
    }

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => PresentTottles.FirstOrDefault(player => growingBase.GrowingStage switch
    {
        GrowingStages.Stage1 => player.Tottle.IsHolding<DiggingProp>(),
        GrowingStages.Stage2 => player.Tottle.IsHolding<SeedBoxPouringProp>(),
        GrowingStages.Stage3 => player.Tottle.IsHolding<WateringCan>(),
        _ => false,
    });

    private void AddGrowingItemTapped(GrowingItemBase plot, GrowingItem item)
    {
        // One that was saved from withering is here already.
        item.OnTap -= HandleGrowingItemTapped;
        item.OnTap += HandleGrowingItemTapped;
    }

    private void RemoveGrowingItemTapped(GrowingItemBase plot, GrowingItem item) => item.OnTap -= HandleGrowingItemTapped;

    private void HandleGrowingItemTapped(ITouchable item) => HandleThisTapped(growingBase);
}

/// <summary>Walks to the bed; with a watering can to the place beside it.</summary>
public class GrowingSunflowerSeekAction : BaseSeekTapAction
{
    private const float waterStoppingDistance = .2f;

    protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (tappedObject is GrowingSunflowerTapPlayArea area && tottle.Tottle.IsHolding<WateringCan>())
            Walk(tappedObject, tottle, area.WateringSeekTarget, waterStoppingDistance);
        else Walk(tappedObject, tottle, tappedObject, stoppingDistance);
    }
}

/// <summary>Can be sent to the beds.</summary>
public class GrowingSunflowerTapPlayTottleBehaviour : TapPlayTottleBehaviour;

internal static class HeldTools
{
    public static bool IsHolding<T>(this MabboTottle tottle) where T : BaseProp => tottle.HeldProps.Exists(prop => prop is T);
}
