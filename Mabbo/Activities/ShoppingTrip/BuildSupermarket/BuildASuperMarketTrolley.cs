using Mabbo.AI;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ShoppingTrip;

/// <summary>A trolley from the cloud. Somebody comes to push it, and groceries lie in its basket.</summary>
public class BuildASuperMarketTrolley : BrickBuildingProp
{
    /// <summary>Smaller than those inside: it is for children.</summary>
    private const float size = .8f;
    /// <summary>From its middle back to the handle, and how high that is.</summary>
    public const float HANDLE = Trolley.MIDDLE * size, HANDLE_HEIGHT = Trolley.HANDLE * size;
    /// <summary>Between the handle and whoever pushes it.</summary>
    private const float arm = .86f;
    private const float highest = .1f, armLift = .45f, sideways = 100, nudge = 2;
    /// <summary>It rolls before everything else, where nobody has to climb over the plate.</summary>
    private const float lane = -3.6f;
    /// <summary>So long it stays on top of something, and so much room it needs to both sides.</summary>
    private const float patience = .5f, room = 1.2f, atRest = .01f, beneath = .05f;
    /// <summary>So much wider than the trolley is the ground that it takes: nobody has its rim in his belly.</summary>
    private const float belly = .4f;

    /// <summary>Its place is below its middle, and it points along +z; in the picture it shows its side.</summary>
    public static readonly Template<BuildASuperMarketTrolley> Template = new("Trolley", (trolley, parts) =>
    {
        (trolley.returnToOrigin, trolley.holdPosition) = (false, HoldPosition.BothHands);
        (trolley.dragRotation, trolley.draggingPlane) = (new(0, sideways, 0), new(0, 0, lane));
        (trolley.disapperParticleSystem, trolley.disapperTrail) = (BrickEffects.Stars, BrickEffects.Trail);
        var look = trolley.look = parts.Spot("Look", new(0, HANDLE_HEIGHT, -HANDLE));
        look.LocalScale = new(size);
        var wheels = Trolley.Furnish(parts, look);
        parts.With<SpinningWheels>(rolling => (rolling.wheelTransforms, rolling.wheelRadius) = (wheels, Trolley.WHEEL_RADIUS * size));
        parts.SolidBox(new(0, Trolley.RIM * size / 2, 0), new Vector3(Trolley.WIDTH, Trolley.RIM, Trolley.LENGTH) * size);
        parts.With<TrolleySeenFromAside>(component => (component.visibilityRenderer, component.polygonCollider2D) =
            (look.Children[0].Get<MeshRenderer>()!, [new(-room, 0), new(room, 0), new(room, Trolley.RIM * size), new(-room, Trolley.RIM * size)]));
        trolley.approachPoint = parts.Add<AttachPoint>("Behind the handle", new(0, 0, -HANDLE - arm));
        trolley.footprint = parts.Add<WalkObstacle>("Footprint")
            .With(print => print.size = new(Trolley.WIDTH * size + belly, Trolley.LENGTH * size + belly));
        // What lies in it looks at the child.
        trolley.basket = [.. Enumerable.Range(-1, 3)
            .Select(i => parts.Add<AttachPoint>($"In the basket {i + 2}", new(0, (Trolley.FLOOR + .1f) * size, i * .56f), yaw: -sideways))];
    });

    private static readonly Snapshot portrait = Snapshot.CutOut("ShoppingTrip/Shop/Trolley", set =>
    {
        var trolley = set.Place(Template);
        trolley.dragRotation = new(0, 115, 0);
        trolley.Transform.Add<Body>(body => body.IsKinematic = true);
    }, size: 260);

    public static Spawnable InCloud => new(Template, portrait.Picture);

    /// <summary>What one sees of it.</summary>
    public Transform look;
    public AttachPoint approachPoint;
    /// <summary>Where it stands, held or not, everybody walks around it; whoever pushes it must not.</summary>
    public WalkObstacle footprint;
    /// <summary>For groceries.</summary>
    public List<AttachPoint> basket = [];

    private float stranded;

    public event Action<BuildASuperMarketTrolley>? OnTrolleyDestroyed;

    public AttachPoint ApproachPoint => approachPoint;
    public bool isOnAir => Transform.Position.Y > highest;
    public Bounds Room => buildComponent.visibilityRenderer!.Bounds;
    /// <summary>So deep into the square it reaches now.</summary>
    public float Back => Room.Most.Z;

    /// <summary>Somebody has pushed it there with his own: beside the picture or under an arrow.</summary>
    private bool IsOutOfReach => this.IsShown && Camera.Main.WorldToScreen(Transform.Position) is var seen
        && (seen.X < 0 || seen.X > Screen.Width || UIBlockingController.Instance?.IsBlocked(seen.XY()) == true);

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

    protected override void Update()
    {
        base.Update();
        // In a hand and in flight it pushes nothing aside.
        Get<BoxCollider>()!.IsTrigger = IsDragging || !IsTouchable;
        footprint.Enabled = !IsDragging && !isOnAir && AttachPoint?.InParents<TottleManners>() is not { IsWalking: true };
        // No finger is so quick: somebody has turned round with his own, and would knock it out of the picture.
        if (IsTouchable && MathF.Abs(Velocity.X) > toss.MaxMagnitude) rBody!.Velocity = Velocity with { X = MathF.CopySign(nudge, Velocity.X) };
        // Another one that is pushed over it would press it into the ground.
        if (IsTouchable && !IsAttached && !IsDragging && Transform.Position.Y < -beneath) Transform.Position = Transform.Position with { Y = 0 };
        // Whatever the hoover has cannot be touched any more.
        bool isStranded = (isOnAir || IsOutOfReach) && IsTouchable && !IsAttached && !IsDragging && Velocity.LengthSquared() < atRest;
        stranded = isStranded ? stranded + Time.StepSeconds : 0;
        if (stranded > patience) buildComponent.StartRoutine(Land());
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        if (!IsAttached && !toss.IsThrown && !HasRoomBelow) buildComponent.StartRoutine(Land());
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnTrolleyDestroyed?.Invoke(this);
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

    protected override void HandleTap() => look.Rattle();

    // It rolls before everything else.
    protected override void StepForward() { }
    protected override void HopForward() { }

    /// <summary>Whoever pushes it is called away: it stays where it is, unless it would be in the shop there.</summary>
    public void LetGoOfHands()
    {
        Detach();
        if (HasRoomBelow) Drop();
        else buildComponent.StartRoutine(Land());
    }

    // It has no home to jump to.
    protected override void ReturnToOriginalPosition() => Drop();

    private void HandleAttachableAdded(IAttachable item, AttachPoint point)
    {
        // Whoever has come goes on even if the trolley is flicked away right then.
        if (item is BuildASupermarketTottle child) child.StartRoutine(TakeHold(child));
    }

    private IEnumerator TakeHold(BuildASupermarketTottle child)
    {
        child.SetArmLift(armLift);
        yield return Wait.NextStep;
        if (approachPoint.IsOccupiedBy(child)) child.Detach();
        // With his back to it he would have it before him all of a sudden.
        yield return child.TurnToWithBuilder(Transform).WhenIdle();
        child.WhenIdle(() =>
        {
            // Meanwhile one of the two may have been taken away.
            if (!this.Exists() || IsDragging || Vector3.Distance(child.Transform.Position, approachPoint.Transform.Position) > arm)
            {
                // Behind the handle of a trolley at the edge it stands half beside the picture.
                child.Get<TottleManners>()!.MindThePicture();
                return;
            }
            AttachToPoint(child.TrolleyHoldPoint);
            Drop();
            child.ComeIntoPicture();
        });
    }
}

/// <summary>It points to one side, and takes as much room as it is long.</summary>
public class TrolleySeenFromAside : BuildComponentProp
{
    public override bool StaysOnHeaps => false;
    public override IEnumerable<Vector2> OutlineAsItLies => LocalOutline.Select(corner => Transform.Position.XY() + corner);
}
