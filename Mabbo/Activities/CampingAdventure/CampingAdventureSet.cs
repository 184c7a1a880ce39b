namespace Mabbo.CampingAdventure;

/// <summary>Days and evenings in the forest. Its scenes form a ring.</summary>
public sealed class CampingAdventureSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("CozyCampfire", "LazyRiver", "SetUpCamp", "ShadowPuppets");
}
