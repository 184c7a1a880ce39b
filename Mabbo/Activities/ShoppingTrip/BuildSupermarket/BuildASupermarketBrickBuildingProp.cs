namespace Mabbo.ShoppingTrip;

/// <summary>A piece of the shop.</summary>
public class BuildASupermarketBrickBuildingProp : BrickBuildingProp
{
    /// <summary>It rolls over, but never turns its back on the child: aslant in its layer it would get caught on others and be thrown about.</summary>
    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.Freeze = Freeze.Z | Freeze.RotationX | Freeze.RotationY;
    }

    public override void SpawnTossAwayParticles()
    {
        this.PlayFlickOff();
        base.SpawnTossAwayParticles();
    }
}

/// <summary>Something from the shop for a hand or for a trolley.</summary>
public class BuildASupermarketBrickBuildingHeldProp : BrickBuildingHeldProp
{
    private const float aboveRim = .8f;

    private List<BuildASuperMarketTrolley> trolleys = [];

    protected override IReadOnlyList<AttachPoint> PlacesForFinger =>
        [.. attachPoints, .. trolleys.Where(trolley => trolley.Exists()).SelectMany(trolley => trolley.basket)];

    /// <summary>Over a basket the child does not mean what is built behind that.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        trolleys.Find(trolley => trolley.Exists() && finger.IsOver(trolley.Room with { Most = trolley.Room.Most.Add(y: aboveRim) }))?.basket
            .Where(place => place.CanAttach(this)).MinBy(place => MathF.Abs(place.Transform.Position.X - target.X)) ?? base.FindPlace(finger, target, among);

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        trolleys = Scene.FindAll<BuildASuperMarketTrolley>();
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
