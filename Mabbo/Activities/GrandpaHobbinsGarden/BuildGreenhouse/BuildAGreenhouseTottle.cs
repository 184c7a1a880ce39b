using Mabbo.Props.AddOns;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>One of the children who build. It carries a tower of bricks on its head and throws those that lie about onto the plate.</summary>
public class BuildAGreenhouseTottle : BrickBuildingTottle
{
    private const float beforeEdge = 1, beforeBrick = 1.2f, dropInterval = .1f, hopTime = .25f, hopOutTime = .6f, flight = .65f, arc = 2.1f, swing = .4f, beforeHouse = 2;
    /// <summary>Whoever stands any deeper has bricks on his boots, or the house before him.</summary>
    private const float deepest = -BuildingBrick.DEPTH / 2f - .6f;
    /// <summary>Any nearer, the lower edge of the picture would cut off boots and fork.</summary>
    private const float nearest = -4.5f;
    private const float hatAndTail = 1.3f, belly = .9f;
    private static readonly int balancing = Animator.Id("IsBalancing"), carrying = Animator.Id("IsCarryingOnHead");

    /// <summary>It stands where the bricks are wanted; they sway on the builder's head until then.</summary>
    public WobblingTowerActivity stackingTower;
    /// <summary>They wait beside the picture.</summary>
    public List<BuildAGreenhouseStackableProp> bricksForCollection = [];

    /// <summary>Where a brick belongs.</summary>
    public GreenhousePlan plan;
    public List<BuildAGreenhouseDiggingHole> holes = [];

    private readonly List<ITouchable> trackedTouchables = [];
    private Transform? searchTarget;

    /// <summary>On top of the hair, or of a hat.</summary>
    public AttachPoint TopOfHead { get; private set; }

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        TopOfHead = body.Crown.Add("Top of the head").Add<AttachPoint>();
        TopOfHead.Transform.LocalPosition = new(0, .26f, 0);
        Transform.Add<TapPlayTottleBehaviour>();
        // What the child has put together on the lawn stays as it is, whoever walks there.
        Get<KeepsToysInSight>()!.Enabled = false;
    }

    /// <summary>On the lawn it is seen before all bricks.</summary>
    public override float FarthestSeen => IsAttached ? base.FarthestSeen : MathF.Min(base.FarthestSeen, FindFrontOfBricks(Transform.Position));

    private float FindFrontOfBricks(Vector3 place)
    {
        float front = float.MaxValue;
        foreach (var brick in buildComponent.BuildingController.looseBricks)
            if (brick is not BuildComponentTottle && brick is { IsDragging: false, visibilityRenderer.Bounds: var box } && !brick.Transform.IsBelow(Transform)
                && MathF.Abs(Utils.InSightLine(place, box.Least.Z).X - box.Middle.X) < box.Size.X / 2 + hatAndTail)
                front = MathF.Min(front, box.Least.Z - belly);
        return front;
    }

    // Whoever runs back from beside the picture stays beside the building.
    protected override BuildComponentTottle CreateBuildComponent() => Transform.Add<BesideTheBuilding>();

    // Bricks would lie on its hat.
    protected override bool IsSolid => false;

    /// <summary>All of the plate is for the house.</summary>
    public override void HopIntoSight(float kickHeight) => KickOff(kickHeight);

    /// <summary>What is dug up or let go over it falls around it, and it may itself fall off the house: it steps out of that.</summary>
    protected override bool IsTaken(Vector3 place) =>
        base.IsTaken(place) || place.Z > deepest || IsCutOffAt(place) || IsInBrick(place) || IsInHole(place) || IsBehindBrick(place);

    /// <summary>On a full lawn there may be no other place left for two.</summary>
    protected override bool StaysBesideHouse => !Cast.Of(Scene).IsAnybodyCornered;

    /// <summary>Seen before a high one, he would stand in the air.</summary>
    private bool IsBehindBrick(Vector3 place) => CurrentState is not AbstractWalkingState && FindBefore(place, place + Face) != null;

    /// <summary>Meanwhile a brick may lie on its own place, too: seen before it, he would stand in the air.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face) && !IsInBrick(place);

    /// <summary>Out of a long brick he hops: before it one would see him walk in the air.</summary>
    public override bool StepAside(Vector3 place) =>
        IsInBrick(Transform.Position) && JumpTo(place, hopOutTime, Utils.JumpCurve) || base.StepAside(place);

    /// <summary>Seen before the bricks, whoever stands behind a hole has his feet in it, too.</summary>
    private bool IsInHole(Vector3 place)
    {
        var seen = Utils.InSightLine(place, MathF.Min(place.Z, FindFrontOfBricks(place)));
        return holes.Exists(hole => hole.IsAt(place) || hole.IsAt(seen));
    }

    // Whoever only passes may be.
    private bool IsCutOffAt(Vector3 place) => place.Z < nearest && CurrentState is not AbstractWalkingState;

    protected override void Awake()
    {
        base.Awake();
        // Already before it flies for the first time.
        Get<Collider>()!.IsTrigger = !IsSolid;
    }

    public bool IsHoldingFork() => HeldProps.Exists(prop => prop is DiggingProp);
    public bool IsSearchingForBrick() => searchTarget.Exists();

    // With a tool in both hands it has joys of its own.
    public override bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) =>
        IsHoldingTwoHandedProp ? TrySetState(new CelebratingHoldingState(new IdleState(), doOnComplete, doAlways)) : base.Celebrate(doOnComplete, doAlways);

    /// <summary>Greets, runs out of the picture and comes back with its bricks. Only then can the child take it.</summary>
    public void GetBricksAndBringThemToScene(Transform collectionPoint, ITottleStateBuilderBase greeting, Action onComplete) =>
        StartRoutine(BringBricks(collectionPoint, greeting, onComplete));

    private IEnumerator BringBricks(Transform collectionPoint, ITottleStateBuilderBase greeting, Action onComplete)
    {
        yield return greeting.WhenIdle();
        yield return this.SeekWithBuilder(collectionPoint).SetStoppingDistance(beforeEdge).DoRun(true).AsErrand();
        foreach (var brick in bricksForCollection)
        {
            brick.RemoveRigidBody();
            stackingTower.Add(brick);
        }
        SetCarrying(stackingTower.Count > 0);
        yield return this.SeekWithBuilder(stackingTower).SetStoppingDistance(beforeEdge).AsErrand();
        SetCarrying(false);
        WhenIdle(() => TrySetState(new HoppingState(new IdleState(), null, hopTime)));
        IsTappable = IsDraggable = true;
        if (stackingTower.Count == 0) yield break;
        while (stackingTower.TopStackable is BuildAGreenhouseStackableProp top)
        {
            yield return Wait.Seconds(dropInterval);
            stackingTower.Remove(top);
            top.DropFully();
        }
        onComplete();
    }

    private void SetCarrying(bool isCarrying)
    {
        animator.SetBool(balancing, isCarrying);
        animator.SetBool(carrying, isCarrying);
    }

    /// <summary>Goes to a brick on the lawn and throws it to where it belongs.</summary>
    public void FindBrickAndThrowToPlinth(BrickBuildingHeldProp prop)
    {
        if (plan.IsWanted(prop.Get<BuildComponent>()!)) StartRoutine(FetchAndThrow(prop));
    }

    private IEnumerator FetchAndThrow(BrickBuildingHeldProp prop)
    {
        searchTarget = prop;
        yield return Wait.Until(() => IsIdle);
        if (IsAttached && this.TryJumpFromAttachPoint(beforeHouse)) yield return Wait.Until(() => IsIdle);
        bool isThere = false, hasEnded = false;
        // If the child takes it meanwhile, nobody follows it into the house.
        if (Seek(prop, beforeBrick, doOnComplete: () => isThere = true, doAlways: () => hasEnded = true,
            cancelCondition: () => !prop.Exists() || prop.IsAttached || prop.IsDragging))
            yield return Wait.Until(() => hasEnded);
        if (isThere && prop.Exists())
        {
            var turn = this.TurnToWithBuilder(prop);
            yield return turn;
            isThere = turn.IsComplete;
        }
        searchTarget = null;
        // Meanwhile it may be gone, in the child's hand or part of the house.
        if (!isThere || !prop.Exists() || prop.IsDragging || prop.IsAttached || plan.MakeWayFor(prop.Get<BuildComponent>()!) is not { } place)
        {
            WhenIdle(ComeIntoPicture);
            yield break;
        }
        plan.Unload(prop.Get<BuildComponent>()!, place);
        WhenIdle(() => TrySetState(new HoppingState(new IdleState(), null, hopTime, doOnComplete: () => WhenIdle(() =>
        {
            TurnTo(Camera.Main);
            WhenIdle(ComeIntoPicture);
        }))));
        var makeSolid = BuildAGreenhouseStackableProp.PassThroughAll(prop);
        prop.ThrowToAttachPoint(place, flight, arc, swing, doAlways: () =>
        {
            makeSolid();
            // Somebody has built there while it flew: among the others nobody would fetch it again.
            if (prop.Exists() && !prop.IsAttached) prop.Get<BuildAGreenhouseStackableProp>()?.HopDown();
        });
        // A finger that had to let go of it just now has dropped it.
        prop.RemoveRigidBody();
    }

    /// <summary>Some bricks lie beside the picture. Whoever went for one does not stay there, where no finger finds him.</summary>
    private void ComeIntoPicture()
    {
        if (!IsAttached && buildComponent.IsOutsideOfBounds(Transform)) buildComponent.RunBackOnScreen();
    }

    /// <summary>Its eyes follow this while the child drags it.</summary>
    public void TrackTouchable(ITouchable touchable)
    {
        if (trackedTouchables.Contains(touchable)) return;
        trackedTouchables.Add(touchable);
        touchable.OnDragUpdate += HandleTrackedDragUpdate;
        touchable.OnDragEnd += HandleTrackedDragEnd;
    }

    public void TrackTouchable(IEnumerable<ITouchable> touchables)
    {
        foreach (var touchable in touchables) TrackTouchable(touchable);
    }

    // Waits for its first user.
    public void UntrackTouchables()
    {
        foreach (var touchable in trackedTouchables)
        {
            touchable.OnDragUpdate -= HandleTrackedDragUpdate;
            touchable.OnDragEnd -= HandleTrackedDragEnd;
        }
        trackedTouchables.Clear();
    }

    private void HandleTrackedDragUpdate(ITouchable touchable, Finger finger)
    {
        if (head.ObjectOfInterest != touchable.Transform) head.SetObjectOfInterest(touchable.Transform, overrideCurrent: true);
    }

    private void HandleTrackedDragEnd(ITouchable touchable, Finger finger) => head.LookAround();
}
