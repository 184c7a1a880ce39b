namespace Mabbo.BoatTrip;

/// <summary>From the harbour out to the islands. Its scenes form a ring.</summary>
public sealed class BoatTripSet : SceneSet
{
    protected override void Build(SetBuilder set) =>
        set.Carousel("SetSail", "BoatTransition1", "SunnyIsland", "BoatTransition2", "SeashellIsland", "BoatTransition3", "StarryIsland");
}
