using Mabbo.CollectableHunt;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Grandpa's vegetable garden. Its scenes form a ring. Between market and pumpkins, where the sky is free, five daisies hide.</summary>
public sealed class GrandpaHobbinsGardenSet : SceneSet
{
    // Seen on narrow screens too, and nobody stands before them for long.
    private static readonly Vector3[]
        atTheMarket = [new(-3.2f, 0, -4.8f), new(4.2f, 0, 2.6f), new(7.9f, 0, .4f)],
        amongPumpkins = [new(-5.6f, 0, 3.3f), new(.4f, 0, 3.8f), new(1.2f, 0, -5.6f), new(5.6f, 0, 3.2f), new(7.9f, 0, 1.6f)];

    protected override void Build(SetBuilder set)
    {
        var ring = set.Carousel("BuildGreenhouse", "MarketStall", "GrowOff", "YourGarden");
        string[] scenes = ring.sceneNames[1..3];
        set.Hunt(shownIn: scenes, [.. atTheMarket.Select(place => In(1, place)), .. amongPumpkins.Select(place => In(2, place))]);

        Vector3 In(int scene, Vector3 place) => place + Vector3.UnitX * (scene * ring.loopTransitionDistance);
    }
}
