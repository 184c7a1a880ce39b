namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Grandpa's vegetable garden. Its scenes form a ring.</summary>
public sealed class GrandpaHobbinsGardenSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("BuildGreenhouse", "MarketStall", "GrowOff", "YourGarden");
}
