namespace Mabbo.ShoppingTrip;

/// <summary>A visit to the supermarket. Its scenes form a ring.</summary>
public sealed class ShoppingTripSet : SceneSet
{
    protected override void Build(SetBuilder set) => set.Carousel("AisleShopping", "BuildSupermarket", "CheckItOut", "SmoothieMaker");
}
