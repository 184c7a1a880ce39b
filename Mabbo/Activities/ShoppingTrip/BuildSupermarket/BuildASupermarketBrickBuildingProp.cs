namespace Mabbo.ShoppingTrip;

/// <summary>A piece of the shop.</summary>
public class BuildASupermarketBrickBuildingProp : BrickBuildingProp
{
    public override void SpawnTossAwayParticles()
    {
        this.PlayFlickOff();
        base.SpawnTossAwayParticles();
    }
}

/// <summary>Something from the shop for a hand or for a trolley.</summary>
public class BuildASupermarketBrickBuildingHeldProp : BrickBuildingHeldProp
{
    private AttachPoint[] baskets = [];

    protected override IReadOnlyList<AttachPoint> PlacesForFinger => [.. attachPoints, .. baskets];

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        baskets = [.. Scene.FindAll<BuildASuperMarketTrolley>().SelectMany(trolley => trolley.basket)];
    }

    public override void SpawnTossAwayParticles()
    {
        this.PlayFlickOff();
        base.SpawnTossAwayParticles();
    }
}

internal static class FlickOff
{
    /// <summary>Heard only where it is seen too.</summary>
    internal static void PlayFlickOff(this BrickBuildingProp prop)
    {
        if (prop.disapperTrail != null && prop.disapperParticleSystem != null) Sounds.Play(SFX.sho_flickoff_items, prop);
    }
}
