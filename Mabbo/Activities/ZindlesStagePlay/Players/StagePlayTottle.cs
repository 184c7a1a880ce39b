using Mabbo.AI;
using Mabbo.Tottle.AI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>
/// An actor. Pulled out of the chest, it hangs from the finger until it stands on the boards or on something built; it plays with whatever it is
/// given, and a brick on its head first frightens and then amuses it.
/// </summary>
public class StagePlayTottle : BrickBuildingTottle
{
    private const float headThreshold = .4f, looksAroundEvery = .3f;
    private const float oneStep = .5f, ontoRoof = .7f, chin = 1.2f, patience = 5;
    /// <summary>Within the frame of a door or a window.</summary>
    private const float frameHalf = 1.3f, frameHeight = 3.3f;

    /// <summary>Where it can wear what.</summary>
    public List<StagePlayPropWearablePointVariation> propWearablePointVariations = [];
    /// <summary>Lies on the floor by itself, and goes with its figure.</summary>
    public Transform? shadow;
    /// <summary>Bricks bump into it, unless the figure sits among them.</summary>
    public CapsuleCollider brickCollider;

    private double nextLook;
    private float crowded;
    private StagePlayReturnable? returnable;
    private CapsuleCollider capsuleCollider;
    private StagePlayDragPlanes dragPlanes;

    public IReadOnlyList<StagePlayPropWearablePointVariation> PropWearablePointVariations => propWearablePointVariations;
    public bool IsHoldingSingleBalloon => HeldProps is [StagePlayBalloon];

    /// <summary>Behind the pillars nobody sees it, and before the boards there is only air.</summary>
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && place.Z > Playhouse.CURTAIN + 1 && IsBetweenCurtains(place);

    protected override bool IsSolid => !IsAttached && !IsDragging;
    /// <summary>Here it steps aside, or is seen before what hides it.</summary>
    public override bool IsHiddenOnItsPlace => false;
    public override bool IsBeforeBricks => base.IsBeforeBricks || CurrentState is StagePlayHopOutState;
    /// <summary>Nobody sticks his nose through a curtain that closes, or through a door.</summary>
    protected override bool CanComeForward => ZindlesStagePlaySceneController.Instance is { IsOpen: true } && AttachPoint is not OpeningAttachPoint;

    protected override BuildComponentTottle CreateBuildComponent() => Transform.Add<StagePlayBuildComponentTottle>();

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        // The boards are full of studs.
        groundLevel = Bricks.StudHeight;
        brickCollider = Get<CapsuleCollider>()!;
        StageActors.Furnish(this, body);
    }

    protected override void Awake()
    {
        base.Awake();
        capsuleCollider = Get<CapsuleCollider>()!;
        returnable = Get<StagePlayReturnable>();
        dragPlanes = new(returnable, DraggingPlane);
        shadow?.SetParent(null);
        OnAttached += HandleSeatChanged;
        OnDetached += HandleSeatChanged;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (shadow.Exists()) shadow!.Destroy();
    }

    protected override void Update()
    {
        base.Update();
        if (Time.Now < nextLook) return;
        nextLook = Time.Now + looksAroundEvery;
        ClimbOutOfTheCrowd();
        if ((IsIdle || CurrentState is LandingState) && !IsAttached && !IsDragging && !IsInAir) GetOutOfTheWall();
    }

    /// <summary>From behind a whole house it hops out to where there is room.</summary>
    protected override void HandleView(BuildComponent? brick)
    {
        base.HandleView(brick);
        if (brick == null || !IsIdle) return;
        if (IsOnItsMark) Detach();
        if (IsHiddenForLong && brick.ModuleBricks.Count > 0 && buildComponent.BuildingController is StagePlayBrickBuildingController board
            && board.TryFindRoomFor(buildComponent, Transform.Position, out var place)) HopOutTo(place);
    }

    /// <summary>Where there is no room for all side by side, somebody hops onto what stands near by.</summary>
    private void ClimbOutOfTheCrowd()
    {
        var manners = Get<TottleManners>()!;
        bool isCrowded = IsIdle && !IsAttached && !IsDragging && !IsInAir && !manners.IsSeenAt(Transform.Position);
        crowded = isCrowded ? crowded + looksAroundEvery : 0;
        if (crowded < patience) return;
        crowded = 0;
        if (FindRoof() is { } roof && manners.IsSeenAt(roof.Transform.Position)) JumpToAttachPoint(roof, ontoRoof, Utils.JumpCurve);
    }

    /// <summary>A child has put it on the boards. There it stays, but not behind whatever has been put before it.</summary>
    private bool IsOnItsMark => !IsDragging && AttachPoint is BuildAttachPoint && !IsHigh(AttachPoint);

    /// <summary>Whoever is let go in a house, or had one built around him, hops out of it.</summary>
    private void GetOutOfTheWall()
    {
        if (buildComponent.BuildingController is not StagePlayBrickBuildingController board
            || board.HasRoomFor(buildComponent, Transform.Position with { Y = GroundLevel })) return;
        if (!board.TryFindRoomFor(buildComponent, Transform.Position, out var place) && FindRoof() is { } roof)
            JumpToAttachPoint(roof, ontoRoof, Utils.JumpCurve);
        else HopOutTo(place);
    }

    /// <summary>Nobody walks through a house, or through a toy that clicked onto the boards: it hops over, clear of all others where there is room.</summary>
    public override bool StepAside(Vector3 place)
    {
        if (IsWayOpen(place)) return base.StepAside(place);
        if (buildComponent.BuildingController is StagePlayBrickBuildingController board
            && board.TryFindRoomFor(buildComponent, place with { Z = DraggingPlane.D }, out var free)) place = free;
        return TrySetState(new StagePlayHopOutState(place with { Y = GroundLevel }));
    }

    /// <summary>Nothing is built there or on the way.</summary>
    public bool IsWayOpen(Vector3 place)
    {
        int steps = (int)(Vector3.Distance(Transform.Position, place) / oneStep) + 1;
        return Enumerable.Range(1, steps).All(step => buildComponent.HasRoomAt(Vector3.Lerp(Transform.Position, place, (float)step / steps)));
    }

    private void HopOutTo(Vector3 place) => TrySetState(new StagePlayHopOutState(place with { Y = GroundLevel, Z = DraggingPlane.D }));

    /// <summary>Behind the curtain nobody sees how it gets there.</summary>
    public bool TryHopBackFrom(Vector3 place)
    {
        if (!IsIdle || IsAttached || IsDragging || IsInAir) return false;
        var home = Transform.Position;
        Transform.Position = place with { Y = GroundLevel };
        HopOutTo(home);
        return true;
    }

    /// <summary>Whether it could step there without being in anybody's way.</summary>
    public bool HasRoomAt(Vector3 place) => buildComponent.BuildingController is StagePlayBrickBuildingController board && board.IsFreeFor(buildComponent, place);

    /// <summary>The nearest place on top of something from which one is seen: there is room even when the boards are full.</summary>
    public AttachPoint? FindRoof()
    {
        buildComponent.BuildingController.SetComponentAttachPoints(buildComponent);
        // A wide brick may reach behind the curtain, and a mixer may just be rolling out of the picture.
        return AttachPoints.Where(point => IsOnTop(point) && IsSeenAt(point.Transform.Position.Y) && IsBetweenCurtains(point.Transform.Position))
            .MinBy(point => MathF.Abs(point.Transform.Position.X - Transform.Position.X));
    }

    private bool IsBetweenCurtains(Vector3 place) => StaysOn is not { } stage || place.X >= stage.XMin && place.X <= stage.XMax;

    private bool IsSeenAt(float height) => height + capsuleCollider.Height - chin < Playhouse.VALANCE;

    /// <summary>How high one must float here to be above what is built; null where that reaches up to the valance.</summary>
    public float? HeightAboveHouse =>
        buildComponent.BuildingController is StagePlayBrickBuildingController board && board.TopBelow(buildComponent) is var top && IsSeenAt(top) ? top : null;

    /// <summary>The nearest place beside it.</summary>
    public float BesideHouse =>
        buildComponent.BuildingController is StagePlayBrickBuildingController board && board.TryFindRoomFor(buildComponent, Transform.Position, out var place)
            ? place.X : Transform.Position.X;

    protected override AgentBounds? StaysOn => Get<SteeredAiAgent>()?.Bounds;

    /// <summary>No play loses its actors.</summary>
    public override void ThrowAway() => Toss();

    /// <summary>Thrown off the mixer, nobody lands in it.</summary>
    protected override float PlaceToLand => BesideHouse;

    /// <summary>Out of the chest and over a roof, it lands there.</summary>
    public override void Fall()
    {
        DropOnto(SeatBelow());
        if (!IsAttached) base.Fall();
    }

    private void HandleSeatChanged(IAttachable item, AttachPoint point) => brickCollider.IsTrigger = !IsSolid;

    protected override void SetInitialState() => TrySetState(IsDragging ? NewDraggingState() : new IdleState());

    public virtual Plane GetModifiedDragPlane() => dragPlanes.GetModifiedDragPlane();

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        dragPlanes.Begin(GetModifiedDragPlane());
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        DraggingPlane = dragPlanes.Current;
        base.HandleDragUpdate(finger);
    }

    protected override void HandleLettingGo(Finger finger)
    {
        if (dragPlanes.IsFromChest) toss.Forget();
        base.HandleLettingGo(finger);
    }

    protected override AttachPoint? FindPlaceToDrop() => DoorAround() ?? base.FindPlaceToDrop();

    protected override void HandleDragEnd(Finger finger)
    {
        // It may have been put away this moment.
        if (!this.Exists()) return;
        DraggingPlane = dragPlanes.BaseDragPlane;
        base.HandleDragEnd(finger);
        if (IsAttached) return;
        Transform.Position = Transform.Position with { Z = DraggingPlane.D };
        if (!IsInAir || !toss.IsTossed) GetOutOfTheWall();
        WhenIdle(ComeIntoSight);
    }

    /// <summary>Held before a door, it is to look out there, though its feet hang high above the sill.</summary>
    private AttachPoint? DoorAround()
    {
        var here = Transform.Position;
        return AttachPoints.FirstOrDefault(point => point is not BuildAttachPoint && point.CanAttach(this)
            && MathF.Abs(point.Transform.Position.X - here.X) < frameHalf && here.Y - point.Transform.Position.Y is > 0 and < frameHeight);
    }

    /// <summary>Behind the pillars nobody sees it.</summary>
    private void ComeIntoSight()
    {
        if (!IsAttached && !IsInAir && StaysOn is { } stage
            && !stage.Contains(Transform.Position with { Z = stage.Transform.Position.Z })) buildComponent.RunBackOnScreen();
    }

    public override ITottleState NewDraggingState() => new StagePlayDraggingState();

    /// <summary>Not a thing on which something stands.</summary>
    public override bool CanHoldProp(BaseProp prop) => !HasSomethingOnTop(prop) && base.CanHoldProp(prop);

    private static bool HasSomethingOnTop(BaseProp prop) =>
        prop.Get<BuildComponent>() is { } brick && brick.AttachPointVariations.Any(places => places.BuildAttachPoints.Exists(point => !point.IsAvailable));

    public override bool IsAvailableToHoldProp => base.IsAvailableToHoldProp && AttachPoint is not CannotHoldItemBuildAttachPoint;

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        foreach (IPropHolderComponent holder in new IPropHolderComponent[]
        {
            new StagePlayShovelHolder(), new StagePlayForkHolder(), new StagePlayWateringCanHolder(), new StagePlaySeedboxHolder(),
            new StagePlaySunscreenHolder(), new StagePlayPresentHolder(), new StagePlayBalloonHolder(), new StagePlayPlushHolder(),
        }) propHolderFactory.AddPropHolderComponent(holder);
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        WateringState or DiggingState or ShakeHeldState => !IsSitting && !IsInAir && !IsDragging,
        // Let go in the air, too, and with full hands nobody stays in a wall.
        StagePlayHopOutState => !IsDragging,
        JumpingState => !IsInAir && !IsDragging,
        LaughingState or WavingState when IsHoldingSingleBalloon => !IsInAir && !IsDragging,
        _ => base.CanEnterState(state),
    };

    public void Dance() => TrySetState(new StagePlayDanceState(new IdleState()));

    /// <summary>Something has dropped onto its head.</summary>
    protected override void HandleContactEnter(Contact contact)
    {
        if (contact.Other.Transform.InParents<BrickBuildingProp>() is not { IsDragging: false }) return;
        float headLine = Transform.Position.Y + Transform.Up.Y * capsuleCollider.Height - headThreshold;
        if (contact.Point.Y < headLine) return;
        if (CurrentState is StepAsideState aside && !IsHoldingProp)
        {
            // Startled on its way out from behind something, it leaps there, and then the child sees its face.
            HopOutTo(aside.Goal);
            WhenIdle(TakeFright);
        }
        else TakeFright();
    }

    private void TakeFright() => TrySetState(new FreakingState(new IdleState(), doOnComplete: () => WhenIdle(() => Laugh())));
}
