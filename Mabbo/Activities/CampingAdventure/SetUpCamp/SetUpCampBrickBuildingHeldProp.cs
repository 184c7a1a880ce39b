using Mabbo.AI;

namespace Mabbo.CampingAdventure;

/// <summary>A young tree built of bricks. The child plants it; let go elsewhere, it stands there.</summary>
public class SetUpCampBrickBuildingHeldProp : BrickBuildingHeldProp
{
    private const float pushed = .1f, hopTime = .5f, inside = .8f;
    /// <summary>So low that one sees over it what a child behind it holds.</summary>
    private const float size = .75f;

    public static Template<SetUpCampBrickBuildingHeldProp> Of(uint leaves, uint light) => new("Brick tree", (tree, parts) =>
    {
        (tree.returnToOrigin, tree.draggingPlane, tree.dragRotation) = (false, new(0, 0, -3.3f), new(0, 180, 0));
        var look = parts.Add(Look(leaves, light), scale: size).Get<MeshRenderer>()!;
        parts.SolidBox(new(0, size, 0), new Vector3(1.1f, 2, 1.1f) * size);
        tree.ground = parts.Add<WalkObstacle>("Ground").With(ground => ground.size = new(1.1f * size));
        parts.With<UIBlockingProp>();
        parts.With<SetUpCampBuildComponentProp>(component => (component.visibilityRenderer, component.baseTypeID) = (look, BuildComponent.BaseType.One));
    });

    /// <summary>In which the trees arrive.</summary>
    public static readonly Model Crate = new("Crate", kit =>
    {
        kit.Paint(Palette.Wood, .35f).At(0, .15f, 0).Box(3.5f, .3f, 1.3f, .08f, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Honey, .35f).At(0, .3f, side * .62f).Box(3.6f, .42f, .12f, .05f, 2).At(side * 1.76f, .3f, 0).Box(.12f, .42f, 1.3f, .05f, 2);
    });

    /// <summary>Loose earth that waits for a tree.</summary>
    public static readonly Model Hole = new("Loose earth", kit =>
    {
        kit.Paint(0xB9784A, .15f).At(0, 0, 0).Slab(Outline.Blob(.62f, .5f, .05f), .1f, .04f, 3).Paint(Palette.Mud, .15f).At(0, .07f, 0).Slab(Outline.Circle(.3f, 20), .05f, .02f, 2);
        for (int i = 0; i < 7; i++)
        {
            var spot = Outline.Angle(i * MathF.Tau / 7 + .3f) * new Vector2(.6f, .48f);
            kit.Paint(0xA86A40, .15f).At(spot.X, .07f, spot.Y).Ball(.13f, .1f, .11f, 3);
        }
    });

    private static Model Look(uint leaves, uint light) => Model.Shared("Brick tree", (leaves, light), kit =>
    {
        kit.Paint(Palette.Bark).At(0, 0, 0).Cylinder(.17f, .55f, .05f, 14).Paint(Palette.Coral).Lathe(18, Outline.Fillet([new(.26f, 0), new(.36f, .42f), new(0, .42f)], .05f, 2, closed: false));
        foreach (var (y, size, colour) in new[] { (.5f, .62f, leaves), (.95f, .5f, light), (1.4f, .37f, leaves) }) kit.Paint(colour, .4f).At(0, y, 0).Cylinder(size, .46f, .1f, 22, 2);
        kit.Stud(0, 1.84f, 0);
    });

    /// <summary>Where it belongs; anywhere if there are none.</summary>
    public List<AttachPoint> validAttachPoints = [];
    /// <summary>Whoever stands where it has been planted steps aside.</summary>
    public WalkObstacle ground;

    private Vector3 restingPlace;

    public bool IsAttachedInCorrectPlace => validAttachPoints.Count == 0 || AttachPoint is { } point && validAttachPoints.Contains(point);

    protected override void Start()
    {
        base.Start();
        if (IsAttached) RemoveRigidBody();
        Get<UIBlockingProp>()!.OnBlocked += _ => HopAway();
    }

    /// <summary>Another tree or somebody's boots may push it over the edge of the picture, where no finger would find it.</summary>
    protected override void Update()
    {
        base.Update();
        ground.Enabled = IsAttached && IsAttachedInCorrectPlace;
        if (!StandsAround || Velocity != Vector3.Zero || Vector3.Distance(Transform.Position, restingPlace) < pushed) return;
        restingPlace = Transform.Position;
        if (!MakeRoom()) LetGo();
    }

    /// <summary>Out of luggage in which it stands, or from behind a planted tree.</summary>
    public bool MakeRoom() => (StandsInLuggage || StandsBehindTree) && HopAway();

    /// <summary>Into the next free hole, or back into the crate.</summary>
    private bool HopAway()
    {
        if (!StandsAround || NearestFreePlace is not { } place) return false;
        this.JumpTo(place.Transform.Position, 1, count: 1, hopTime).While(() => !IsDragging && !IsAttached).OnComplete(() =>
        {
            AttachToPoint(place);
            Drop();
        });
        return true;
    }

    private bool StandsAround => !IsAttached && !IsDragging && !Tween.IsMoving(this);

    private bool StandsBehindTree => validAttachPoints.Exists(hole => hole.Attached != null && hole.Transform.Position is var planted
        && planted.Z < Transform.Position.Z && MathF.Abs(Utils.InSightLine(Transform.Position, planted.Z).X - planted.X) < size);

    private bool StandsInLuggage
    {
        get
        {
            var (room, found) = (this.InChildren<Collider>()!.Bounds, new List<Collider>());
            PhysicsWorld.OverlapBox(room.Middle, room.Size * inside / 2, found);
            return found.Exists(thing => thing.InParents<SetUpCampProp>() is { IsAttached: false, IsDragging: false });
        }
    }

    private AttachPoint? NearestFreePlace => attachPoints.Where(place => place is SetUpCampBuildAttachPoint { IsAvailable: true })
        .MinBy(place => Vector3.DistanceSquared(place.Transform.Position, Transform.Position));

    protected override void HandleDragEnd(Finger finger)
    {
        if (!IsAttached) Transform.Position = Utils.InsidePicture(Transform, Transform.Position);
        base.HandleDragEnd(finger);
    }

    protected override void HandleTap()
    {
        if (IsAttached) Transform.BlendPunchRotation(Transform.Forward * 14, seconds: .6f);
    }

    // Trees stay in the wood.
    public override void ThrowAway() { }

    public override void AddRigidbody()
    {
        base.AddRigidbody();
        rBody!.Freeze = Freeze.Rotation | Freeze.Z;
    }
}

/// <summary>A hole in the ground for a tree. Whatever stands around is not in its way.</summary>
public class SetUpCampBuildAttachPoint : BuildAttachPoint
{
    public override bool CanAttach(IAttachable item) => IsAvailable || IsOccupiedBy(item) || IsReservedFor(item);
}

/// <summary>Never gets lost: out of the picture it jumps back.</summary>
public class SetUpCampBuildComponentProp : BuildComponentProp
{
    private const float delay = 1, jumpPower = 4, jumpTime = 1;

    public Vector3 target = new(0, 1, -4);

    protected override void HandleOffScreen()
    {
        if (SetUpCampSceneController.Instance is not { IsActiveScene: true } || IsAttached) return;
        StartRoutine(Utils.DoAfter(delay, () =>
        {
            if (!IsAttached && !IsDragging) Transform.JumpTo(target + Scene.Origin, jumpPower, count: 1, jumpTime).While(() => !IsDragging);
        }));
    }

    public override void AttemptDestroyBuildComponent() { }
}
