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

/// <summary>Something from the shop for a hand.</summary>
public class BuildASupermarketBrickBuildingHeldProp : BrickBuildingHeldProp
{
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
