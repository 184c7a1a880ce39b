using Mabbo.AI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// A molehill. Now and then an insect looks out of the hole below it; mostly somebody has buried a brick there. As long as one stands on the hole,
/// no other hill grows.
/// </summary>
public class BuildAGreenhouseDiggingHole : DiggingHole
{
    private const float bugChance = .2f, smallest = .25f, popTime = .2f, forkHeight = 1.45f, growTime = .35f;
    /// <summary>Seconds between two looks at what stands there.</summary>
    private const float blink = .2f;
    private static readonly Vector3 size = new(.7f, .4f, .45f), reach = new(1, 1, .95f);

    private static readonly Model earth = new("Molehill", kit => kit
        .Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(.85f, .52f, .6f, 7).At(.55f, 0, .2f).Ball(.4f, .26f, .36f, 5).At(-.58f, 0, .12f).Ball(.36f, .24f, .36f, 5)
        .Paint(Palette.Mud, .2f).At(-.22f, .42f, .3f).Ball(.13f, .09f, .12f, 4).At(.3f, .32f, .42f).Ball(.1f, .08f, .09f, 4));

    public static new readonly Template<BuildAGreenhouseDiggingHole> Template = new("Hole", (hole, parts) =>
    {
        DiggingHole.Template.Begin(hole, parts);
        hole.molehill = parts.Add(TappableBush.Of(earth), yaw: 180);
        hole.forkPoint = parts.Add<MolehillDiggingPoint>("Place for the fork", new(0, forkHeight, -.1f), yaw: 180);
        hole.forkPoint.hole = hole;
        // The way behind it is shorter: before it the edge of the picture would cut off boots.
        hole.footprint = parts.Add<WalkObstacle>("Footprint", new(0, 0, -.5f)).With(print => print.size = new(.3f, 1.2f));
    });

    public ChallengeBrickBuildingController BrickBuildingController;
    public ITemplate<BrickBuildingProp>[] bricks = [];
    public Transform molehill;
    public MolehillDiggingPoint forkPoint;
    /// <summary>Open, nobody walks over it.</summary>
    public WalkObstacle footprint;

    /// <summary>What the house lacks lies buried here before all else.</summary>
    public GreenhousePlan plan;

    private float nextLook;

    public event Action<Transform>? OnBrickFound;

    public bool HasMolehill => molehill.IsActive;
    /// <summary>Nobody walks into what stands on it.</summary>
    public override bool CanBeDug => base.CanBeDug && HasMolehill;

    /// <summary>Whoever stood there would have his feet in it.</summary>
    public bool IsAt(Vector3 place) => (HasMolehill || IsVisible) && ((place - Transform.Position) / reach).XZ().Length() < 1;

    protected override void Update()
    {
        footprint.Enabled = IsVisible;
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + blink;
        bool hasRoom = !IsVisible && !BrickBuildingController.LooseBricks.Any(IsOverIt);
        if (hasRoom && !HasMolehill)
        {
            molehill.LocalScale = new(smallest);
            molehill.ScaleTo(1, growTime, Ease.OutBack);
        }
        molehill.Active = hasRoom;
    }

    private bool IsOverIt(BuildComponent brick)
    {
        if (brick is BuildComponentTottle or { IsDragging: true } || brick.visibilityRenderer is not { Bounds: var box }) return false;
        Vector3 least = Transform.Position - size, most = Transform.Position + size;
        return box.Least.X < most.X && box.Most.X > least.X && box.Least.Z < most.Z && box.Most.Z > least.Z && box.Least.Y < most.Y;
    }

    protected override void DiggingComplete()
    {
        if (Dice.Value <= bugChance)
        {
            base.DiggingComplete();
            return;
        }
        var brick = Create(plan.FindLacking() ?? Dice.Pick(bricks), at: Transform.Position);
        brick.Transform.LocalScale = new(smallest);
        brick.ScaleTo(1, popTime, Ease.OutBack);
        var component = brick.Get<BuildComponent>()!;
        component.SetData(BrickBuildingController);
        brick.AddRigidbody();
        OnBrickFound?.Invoke(brick);
        BrickBuildingController.AddLooseBrick(component);
        // Where the hole is, the edge of the picture would cut it off.
        brick.Get<BuildAGreenhouseStackableProp>()?.HopOutOfTheEarth();
        ResetLifetime();
    }
}

/// <summary>The child's fork digs here, as long as there is a molehill.</summary>
public class MolehillDiggingPoint : DiggingAttachPoint
{
    public BuildAGreenhouseDiggingHole hole;

    public override bool IsAvailable => base.IsAvailable && hole.HasMolehill;
}
