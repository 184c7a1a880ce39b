using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.GardenTreehouse;

/// <summary>A tap on a bed or its flower calls whoever holds the tool that it needs now.</summary>
public class GrowingSunflowerTapPlayArea : GardenBed
{
    public GrowingItemBaseSunflower growingBase;
    /// <summary>Where somebody with a watering can stands, and where one digs and sows.</summary>
    public Transform wateringSeekTarget, diggingSeekTarget;

    public override Transform Place => growingBase.GrowingStage == GrowingStages.Stage3 ? wateringSeekTarget : diggingSeekTarget;

    protected override void Start()
    {
        base.Start();
        growingBase.OnGrowFlower += AddGrowingItemTapped;
        growingBase.OnWitherFlower += RemoveGrowingItemTapped;
    }

    public override bool Needs(IAttachable tool) => growingBase.GrowingStage switch
    {
        GrowingStages.Stage1 => tool is DiggingProp,
        GrowingStages.Stage2 => tool is SeedBoxPouringProp,
        GrowingStages.Stage3 => tool is WateringCan,
        _ => false,
    };

    public override bool CanWait => growingBase.IsAtMaxHeight;

    private void AddGrowingItemTapped(GrowingItemBase plot, GrowingItem item)
    {
        // One that was saved from withering is here already.
        item.OnTap -= HandleGrowingItemTapped;
        item.OnTap += HandleGrowingItemTapped;
    }

    private void RemoveGrowingItemTapped(GrowingItemBase plot, GrowingItem item) => item.OnTap -= HandleGrowingItemTapped;

    private void HandleGrowingItemTapped(ITouchable item) => HandleThisTapped(growingBase);
}

/// <summary>Can be sent to the beds.</summary>
public class GrowingSunflowerTapPlayTottleBehaviour : Gardener;

internal static class HeldTools
{
    public static bool IsHolding<T>(this MabboTottle tottle) where T : BaseProp => tottle.HeldProps.Exists(prop => prop is T);
}
