namespace Mabbo.GardenTreehouse;

/// <summary>The garden with the treehouse. Its scenes form a ring.</summary>
public sealed class GardenTreehouseSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("MuddyPuddles", "TreehouseBuilding", "GrowingSunflowers", "BugHotel");
}
