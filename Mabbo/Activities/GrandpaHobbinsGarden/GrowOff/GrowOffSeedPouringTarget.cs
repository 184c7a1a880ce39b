namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Where a seed falls. It does not mind water.</summary>
public class GrowOffSeedPouringTarget : PouringTarget
{
    public GrowOffGrowBase growBase;

    public bool IsPlanted => growBase.CurrentStage != GrowOffGrowBase.PlantStages.None;
    public GrowOffSeed Seed => growBase.Seed;

    public void PlantSeed() => growBase.PlantSeed();
    public override void HandleHitByWater(Transform waterOrigin) { }
}
