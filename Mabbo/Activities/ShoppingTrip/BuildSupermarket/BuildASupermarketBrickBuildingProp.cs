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
    /// <summary>Slower than this, in studs a second, it does not fall.</summary>
    private const float falling = 3;

    private IEnumerable<BuildASuperMarketTrolley> Trolleys =>
        buildComponent.BuildingController.LooseBricks.Select(brick => brick.Attachable).OfType<BuildASuperMarketTrolley>();

    protected override IReadOnlyList<AttachPoint> PlacesForFinger => [.. attachPoints, .. Trolleys.SelectMany(trolley => trolley.basket)];

    /// <summary>Over a basket the child does not mean what is built behind that.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        FindInBasket(trolley => finger.IsOver(trolley.Room with { Most = trolley.Room.Most.Add(y: aboveRim) }), target.X) ?? base.FindPlace(finger, target, among);

    private AttachPoint? FindInBasket(Func<BuildASuperMarketTrolley, bool> isMeant, float x) => Trolleys.Where(isMeant)
        .SelectMany(trolley => trolley.basket).Where(place => place.CanAttach(this)).MinBy(place => MathF.Abs(place.Transform.Position.X - x));

    /// <summary>What the child sees fall into a trolley lands in it, not behind it.</summary>
    protected override void FixedUpdate()
    {
        base.FixedUpdate();
        if (Velocity.Y > -falling || IsDragging || IsAttached || !IsTouchable) return;
        var here = Transform.Position;
        if (FindInBasket(trolley => trolley.Room.Contains(Utils.InSightLine(here, trolley.Room.Middle.Z)), here.X) is not { } place) return;
        this.AttachInSight(place);
        Drop();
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
