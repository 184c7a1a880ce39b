namespace Mabbo.ShoppingTrip;

/// <summary>Groceries are thrown into it. Let go, it hops back to its parking place.</summary>
public class AisleStyleTrolley : BaseProp
{
    /// <summary>What is in there already.</summary>
    private static readonly Model shopping = new("Shopping", kit => kit.Group(0, Trolley.FLOOR + .06f - Trolley.HANDLE, Trolley.MIDDLE, 0, () => kit
        .Add(Foods.Bread, 0, .5f, -.66f, yaw: 8, scale: 1.05f).Add(Foods.Pumpkin, .12f, .22f, .62f, scale: 1.05f)
        .Add(Foods.Orange, -.4f, .42f, .16f, scale: 1.05f).Add(Foods.Apple(Palette.Berry), .36f, .4f, -.1f, yaw: 70, scale: 1.1f)
        .Add(Foods.Milk, -.42f, .3f, .82f, scale: 1.05f)));

    private const float hopHeight = .1f, hopTime = .33f;

    public static readonly Template<AisleStyleTrolley> Template = new("Trolley", (trolley, parts) =>
    {
        trolley.wheels = Trolley.Furnish(parts, parts.Thing);
        parts.Add(shopping);
        trolley.itemPoint = parts.Add<AttachPoint>("Basket", new(0, Trolley.RIM - .2f - Trolley.HANDLE, Trolley.MIDDLE));
        trolley.itemPoint.snapDistance = .16f;
        trolley.approachPoint = parts.Spot("Driver's place", new(0, -Trolley.HANDLE, -.95f));
        trolley.wayAround = parts.Spot("Way around", new(-2.4f, -Trolley.HANDLE, -.2f));
        trolley.groceryParticles = parts.Add(SceneEffects.Confetti, new(0, .4f, Trolley.MIDDLE));
        trolley.groceryParticles.Bursts = [(0, 16)];
        trolley.sparkleParticles = parts.Add(SceneEffects.Glitter, new(0, .5f, Trolley.MIDDLE));
        foreach (var burst in new[] { trolley.groceryParticles, trolley.sparkleParticles })
            (burst.PlaysAtOnce, burst.Loops, burst.RateOverTime) = (false, false, 0);
        trolley.holdPosition = HoldPosition.LeftHand;
        parts.TouchBox(new(0, .9f - Trolley.HANDLE, Trolley.MIDDLE - .2f), new(Trolley.WIDTH, 1.8f, Trolley.LENGTH + .8f));
    });

    public Transform[] wheels = [];
    /// <summary>Where groceries land.</summary>
    public AttachPoint itemPoint;
    /// <summary>Where Daddy stands to take hold of it.</summary>
    public Transform approachPoint;
    /// <summary>Beside its handle, towards the shelves: whoever comes from the other end passes here.</summary>
    public Transform wayAround;
    public ParticleSystem groceryParticles, sparkleParticles;

    public event Action<AisleStyleTrolley>? OnReturn;

    public Transform ApproachPoint => approachPoint;

    public void ItemAdded() => groceryParticles.Play();
    public void ToyAdded() => sparkleParticles.Play();

    public bool IsInTheWayOf(MabboTottle driver) => Transform.ToLocal(driver.Transform.Position).Z > 0;

    /// <summary>The floor runs away below it.</summary>
    public void Roll(float way)
    {
        var turn = Motion.Around(Vector3.UnitX, way / Trolley.WHEEL_RADIUS * Motion.RadiansToDegrees);
        foreach (var wheel in wheels) wheel.LocalRotation *= turn;
    }

    protected override void HandleTap() => Transform.Rattle();

    protected override void ReturnToOriginalPosition()
    {
        var (position, rotation) = originalPoint.Exists() ? (originalPoint.Transform.Position, originalPoint.Transform.EulerAngles)
            : (originalPosition, originalRotation);
        new Sequence(this).Append(this.JumpTo(position, hopHeight, count: 1, hopTime)).Join(this.RotateTo(rotation, hopTime))
            .While(() => !IsDragging).OnComplete(() => OnReturn?.Invoke(this));
    }
}
