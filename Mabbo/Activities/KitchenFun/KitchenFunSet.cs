namespace Mabbo.KitchenFun;

/// <summary>Everything about food, from the seed to the washing-up. Its scenes form a ring.</summary>
public sealed class KitchenFunSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("GrowYourOwn", "MakeAndBake", "PlayWithFood", "KitchenCleanup");
}
