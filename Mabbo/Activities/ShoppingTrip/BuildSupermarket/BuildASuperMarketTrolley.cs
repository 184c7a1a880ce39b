using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ShoppingTrip;

/// <summary>A trolley from the cloud. Somebody comes to push it, and groceries lie in its basket.</summary>
public class BuildASuperMarketTrolley : BrickBuildingProp
{
    /// <summary>From its middle back to the handle.</summary>
    public const float HANDLE = 1.55f;
    /// <summary>Between the handle and whoever pushes it.</summary>
    private const float arm = .86f;
    private const float highest = .1f, armLift = .45f;
    /// <summary>It rolls before everything else, where nobody has to climb over the plate.</summary>
    private const float lane = -3.4f;

    private static readonly Model look = new("Trolley", kit =>
    {
        const float low = .55f, high = 1.28f, half = .62f, front = 1.2f, back = -1.1f;
        kit.Paint(Palette.Teal, .6f);
        foreach (float y in new[] { low, high })
        {
            Vector3[] rim = [.. Outline.RoundRect(2 * half + (y - low) * .3f, front - back + (y - low) * .2f, .2f, 4).Select(p => new Vector3(p.X, y, p.Y + (front + back) / 2))];
            kit.At(0, 0, 0).Tube([.. rim, rim[0]], .085f, 9);
        }
        for (int i = 0; i < 5; i++)
            foreach (int side in new[] { -1, 1 }) kit.At(0, 0, 0).Tube([new(side * half, low, back + .22f + i * .46f), new(side * (half + .11f), high, back + .18f + i * .48f)], .055f, 8);
        for (int i = -1; i <= 1; i++)
            foreach (float end in new[] { back, front }) kit.At(0, 0, 0).Tube([new(i * .34f, low, end), new(i * .36f, high, end + MathF.Sign(end) * .07f)], .055f, 8);
        kit.Paint(Palette.Sunflower, .5f).At(0, low, (front + back) / 2).Box(2 * half, .1f, front - back, .04f);
        foreach (int side in new[] { -1, 1 }) kit.At(0, 0, 0).Tube([new(side * .55f, high, back), new(side * .5f, 1.2f, -1.3f), new(side * .46f, .95f, -HANDLE)], .08f, 9);
        kit.Paint(Palette.Sunflower, .6f).At(0, .95f, -HANDLE).Tube([new(-.55f, 0, 0), new(.55f, 0, 0)], .12f, 12, 3);
        foreach (int side in new[] { -1, 1 })
            foreach (float end in new[] { -.8f, .9f }) kit.Paint(Palette.Coral).At(side * .5f, .26f, end, roll: 90).Drum(.26f, .2f, .08f, 20, 3).Paint(Palette.White).At(side * .6f, .26f, end, roll: 90).Drum(.11f, .06f, .02f, 12);
    });

    /// <summary>It points along +z; in the picture it shows its side.</summary>
    public static readonly Template<BuildASuperMarketTrolley> Template = new("Trolley", (trolley, parts) =>
    {
        (trolley.returnToOrigin, trolley.isDraggedOverInterface, trolley.holdPosition) = (false, true, HoldPosition.BothHands);
        (trolley.dragRotation, trolley.draggingPlane) = (new(0, 100, 0), new(0, 0, lane));
        (trolley.disapperParticleSystem, trolley.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var body = parts.Add(look);
        body.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, .65f, 0), new(1.4f, 1.3f, 2.5f)));
        parts.With<BuildComponentProp>(component => component.visibilityRenderer = body.Get<MeshRenderer>()!);
        trolley.approachPoint = parts.Add<AttachPoint>("Behind the handle", new(0, 0, -HANDLE - arm));
    });

    private static readonly Snapshot portrait = Snapshot.CutOut("ShoppingTrip/Shop/Trolley", look, size: 260, yaw: 115);

    public static Spawnable InCloud => new(Template, portrait.Picture);

    public AttachPoint approachPoint;

    public event Action<BuildASuperMarketTrolley>? OnTrolleyDestroyed;

    public AttachPoint ApproachPoint => approachPoint;
    public bool isOnAir => Transform.Position.Y > highest;

    protected override void Awake()
    {
        base.Awake();
        approachPoint.OnItemAttached += HandleAttachableAdded;
    }

    protected override void Start()
    {
        base.Start();
        if (!IsAttached) Transform.Position = Transform.Position with { Z = lane };
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnTrolleyDestroyed?.Invoke(this);
        approachPoint.OnItemAttached -= HandleAttachableAdded;
    }

    /// <summary>Neither tips over nor leaves its depth.</summary>
    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.Freeze = Freeze.Z | Freeze.Rotation;
    }

    public override void SpawnTossAwayParticles()
    {
        this.PlayFlickOff();
        base.SpawnTossAwayParticles();
    }

    /// <summary>Whoever pushes it is called away: it stays where it is.</summary>
    public void LetGoOfHands()
    {
        Detach();
        Drop();
    }

    // It has no home to jump to.
    protected override void ReturnToOriginalPosition() => Drop();

    private void HandleAttachableAdded(IAttachable item, AttachPoint point)
    {
        if (item is BuildASupermarketTottle child) StartRoutine(TakeHold(child));
    }

    private IEnumerator TakeHold(BuildASupermarketTottle child)
    {
        child.SetArmLift(armLift);
        yield return Wait.NextStep;
        if (approachPoint.IsOccupiedBy(child)) child.Detach();
        child.WhenIdle(() =>
        {
            if (!this.Exists() || IsDragging) return;
            AttachToPoint(child.TrolleyHoldPoint);
            Drop();
        });
    }
}
