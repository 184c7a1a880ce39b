using static Mabbo.GrandpaHobbinsGarden.GrowOffGrowBase;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A tap on a plot calls whoever holds what it needs now: the seeds, later the can.</summary>
public class GrowOffTapPlayGrowBase : GardenBed
{
    public GrowOffGrowBase growBase;

    // The room between two plots is for whoever waters: the next one may be watered at the same time.
    public override Transform Place => growBase.CurrentStage == PlantStages.None ? growBase.SowingSeekTarget : growBase.WateringSeekTarget;
    public override Transform Aim => growBase.TurnToWaterTarget;

    public override bool Needs(IAttachable tool) => growBase.CurrentStage == PlantStages.None ? tool is GrowOffSeedbox : growBase.IsThirsty && tool is WateringCan;
}

/// <summary>Sows an empty plot, and waters one in which something grows.</summary>
public class GrowOffPlantInteraction : AbstractTapPlayInteraction
{
    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle)
    {
        if (!tappedObject.TryGetComponent<GrowOffGrowBase>(out var mound)) return;
        var target = mound.SeedThrowingPouringTarget;
        foreach (var tool in tottle.Tottle.HeldProps)
        {
            if (tool is GrowOffSeedbox seedbox) seedbox.Sow(tottle.Tottle, target);
            if (tool is WateringCan can) can.Water(tottle.Tottle, target);
        }
    }
}
