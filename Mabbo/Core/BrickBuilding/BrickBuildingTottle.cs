using Mabbo.QMPhysics;

namespace Mabbo;

/// <summary>A figure among the bricks: it stands on them, flies when it is flicked, and hops off what tips over.</summary>
public partial class BrickBuildingTottle : MabboTottle, ITossable
{
    /// <summary>Between what is built and the curtain of a stage.</summary>
    private const float beforeBricks = -2.2f;
    /// <summary>Seconds between two looks at what is before its face, and how long that stays there.</summary>
    private const float glance = .3f, patience = 2;

    private const float tossShare = .5f, throwBoost = 1.5f, leastHeightInAir = .1f, firstBiteTime = .4f, hopTime = .5f, upright = .9f;
    private const float chinToNose = .4f, noseToHair = .8f, belly = .9f, heels = .5f;

    /// <summary>What fits into its hands.</summary>
    public List<PropHoldPointVariation> propHoldPointVariations = [];
    public ITemplate<ParticleSystem>? disapperParticleSystem;
    public ITemplate<TrailRenderer>? disapperTrail;
    /// <summary>A point of the plane on which it is dragged: that of the board.</summary>
    public Vector3 draggingPlane;

    protected readonly Toss toss = new();
    protected Body rBody;
    protected BuildComponentTottle buildComponent;
    protected TrailRenderer? activeDisappearTrail;
    private Routine? tossRoutine, throwRoutine, jumpOffRoutine;
    private double nextGlance;
    /// <summary>Whoever would be hidden up to his hair where he lands is seen at once.</summary>
    private float hidden = patience;
    private float beforeBrick = float.MaxValue, behindBricks = float.MinValue;

    /// <summary>It flies off.</summary>
    public Action<Transform>? OnThrownAway;

    public IReadOnlyList<PropHoldPointVariation> PropHoldPointVariations => propHoldPointVariations;

    public override bool IsInAir => Transform.Position.Y >= groundLevel + leastHeightInAir && !IsAttached;
    /// <summary>
    /// Nothing that is built hides it now, neither in the child's hand nor as it falls out of that. On a roof or behind a door one sees where it sits.
    /// </summary>
    public virtual bool IsBeforeBricks => IsInAir || IsDragging && !IsAttached;
    public override float FarthestSeen => IsBeforeBricks ? MathF.Min(beforeBricks, beforeBrick)
        : !IsAttached && FindLeafAt(Transform.Position) is { } leaf ? leaf.Front : beforeBrick;

    public override float NearestSeen => behindBricks;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        Transform.Add<Body>(solid => (solid.IsKinematic, solid.Freeze) = (true, Freeze.Rotation | Freeze.Z));
        float half = body.Figure.Size.Girth * .6f;
        var component = CreateBuildComponent();
        (component.visibilityRenderer, component.baseTypeID) = (body.Renderer, BuildComponent.BaseType.Tottle);
        component.polygonCollider2D = [new(-half, 0), new(half, 0), new(half, body.Height), new(-half, body.Height)];
    }

    /// <summary>A board of its own kind has figures of its own kind.</summary>
    protected virtual BuildComponentTottle CreateBuildComponent() => Transform.Add<BuildComponentTottle>();

    /// <summary>Bricks bump into it.</summary>
    protected virtual bool IsSolid => true;

    /// <summary>It takes things of this kind into the given hands.</summary>
    public void Holds(BrickBuildingHeldProp.PropType kind, HoldPosition hands) => propHoldPointVariations.Add(new()
    {
        Name = kind.ToString(),
        PropTypeID = kind,
        PropHoldPoints = [.. AllInChildren<PropHoldPoint>(withInactive: true).Where(hand => (hand.HoldPosition & hands) != 0)],
    });

    protected override void Awake()
    {
        base.Awake();
        rBody = Get<Body>()!;
        buildComponent = Get<BuildComponentTottle>()!;
    }

    // Straight from the tray it may hang from a finger already.
    protected override void SetInitialState() => TrySetState(IsDragging ? NewDraggingState() : new IdleState());
    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(draggingPlane);
    public override Quaternion GetInAirDragRotation() => Transform.Rotation;
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && (buildComponent.HasRoomAt(place) || !StaysBesideHouse)
        && !IsInBrick(place) && !IsInBrick(place.Add(z: heels));

    /// <summary>It never steps before what has been built.</summary>
    protected virtual bool StaysBesideHouse => true;

    /// <summary>An open door goes through whoever stands there, or hides him.</summary>
    protected override bool IsTaken(Vector3 place) => FindLeafAt(place) != null;

    private DoorLeaf? FindLeafAt(Vector3 place)
    {
        foreach (var leaf in Get<TottleManners>()!.Cast.Leaves)
            if (leaf.Exists() && (leaf.IsAt(place) || leaf.IsOpen && IsHiddenBy(leaf.Looks, place, place + Face))) return leaf;
        return null;
    }

    /// <summary>Whoever stood there would have his feet in a loose one.</summary>
    protected bool IsInBrick(Vector3 place)
    {
        const float ankle = .45f;
        return buildComponent.BuildingController.LooseBricks.Any(brick => brick is not BuildComponentTottle
            && brick is { IsAttached: false, IsDragging: false, visibilityRenderer.Bounds: var box } && box.Contains(place.Add(y: ankle)));
    }

    /// <summary>Bricks that nobody wants pile up on the ground, and so do whole houses.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => FindBefore(place, face) == null;

    /// <summary>The first loose thing, or the house that it belongs to, that would stand before its face there.</summary>
    protected BuildComponent? FindBefore(Vector3 place, Vector3 face)
    {
        foreach (var brick in buildComponent.BuildingController.LooseBricks)
            if (brick is not BuildComponentTottle && brick.Exists() && (brick.ParentModuleBrick ?? brick) is { IsAttached: false, IsDragging: false } whole
                && !Transform.IsBelow(whole) && IsHiddenBy(brick.visibilityRenderer!, place, face, IsPlain(brick) ? brick.OutlineAsItLies : null)) return whole;
        return null;

        // On its back or its front its outline is but a line, and it is as high as it is deep.
        static bool IsPlain(BuildComponent brick) => !brick.hasArms && MathF.Abs(brick.Transform.Forward.Z) > upright;
    }

    protected override void Update()
    {
        base.Update();
        // Between two looks whoever walks may come behind a brick, and out again.
        if (CurrentState is AbstractWalkingState) behindBricks = FindBackOfBricks();
        if (Time.Now < nextGlance) return;
        nextGlance = Time.Now + glance;
        HandleView(IsDragging ? null : FindBefore());
        behindBricks = IsAttached || IsDragging ? float.MinValue : FindBackOfBricks();
        // The child sees whom it puts behind something.
        if (IsDragging && IsAttached && FindBefore()?.visibilityRenderer is { Bounds.Least.Z: var front }) beforeBrick = front - belly;
        // But not into what has fallen down before it.
        if (AttachPoint is BuildAttachPoint) beforeBrick = MathF.Min(beforeBrick, MathF.Max(FindFrontOfNeighbours(), FindBackOfBricks()));
    }

    /// <summary>On its own brick its tail would be in the next one.</summary>
    private float FindFrontOfNeighbours()
    {
        const float tail = .95f, knee = .4f, shoulder = 1.6f;
        var here = Transform.Position;
        float front = float.MaxValue;
        foreach (var brick in buildComponent.BuildingController.anchoredBricks)
            if (brick is not BuildComponentTottle && brick is { IsDragging: false, visibilityRenderer.Bounds: var box }
                && MathF.Abs(here.X - box.Middle.X) - box.Size.X / 2 < tail && IsBeside(brick.WorldOutline)
                && box.Least.Y < here.Y + shoulder && box.Most.Y > here.Y + knee)
                front = MathF.Min(front, box.Least.Z - tail);
        return front;

        // A snowman's arms reach farther than the brick, over whoever stands there.
        bool IsBeside(List<Vector2> outline) => outline.TrueForAll(corner => corner.X < here.X) || outline.TrueForAll(corner => corner.X > here.X);
    }

    /// <summary>
    /// Behind all that lies or is built before it, with its tail, its hands and what they hold. Its feet must be hidden: they would be in the ground.
    /// Only for a step nobody sees that: whoever walks off drags his tail behind him.
    /// </summary>
    private float FindBackOfBricks()
    {
        const float elbows = .9f, fullHands = 1.5f, boots = .4f, step = -.3f, knees = 1;
        var here = Transform.Position;
        float reach = MathF.Max(IsHoldingProp ? fullHands : elbows, TailReach), within = CurrentState is AbstractWalkingState ? step : boots;
        float back = float.MinValue;
        foreach (var bricks in new[] { buildComponent.BuildingController.looseBricks, buildComponent.BuildingController.anchoredBricks })
            foreach (var brick in bricks)
                if (brick is not BuildComponentTottle && brick is { IsDragging: false, visibilityRenderer.Bounds: var box } && box.Most.Z < here.Z
                    && box.Most.Y > here.Y + knees && MathF.Abs(Utils.InSightLine(here, box.Most.Z).X - box.Middle.X) < box.Size.X / 2 - within)
                    back = MathF.Max(back, box.Most.Z + reach);
        return back;
    }

    /// <summary>Towards the child. It curls up at its left side.</summary>
    private float TailReach => -Transform.ToWorldDirection(new(-1.55f, 0, -.8f)).Z;

    /// <summary>It steps aside from behind a brick; if that still stands before its face after a while, one sees it before the brick.</summary>
    protected virtual void HandleView(BuildComponent? brick)
    {
        // It hops as it turns: one would see it slip through the brick and back.
        if (CurrentState is TurnToObjectState) return;
        // Whoever comes walking goes behind it, and out again.
        bool isWalking = CurrentState is AbstractWalkingState;
        if (isWalking && !IsHiddenForLong || brick == null && (IsIdle || isWalking)) hidden = 0;
        else if (IsIdle && CurrentState is not StepAsideState) hidden += glance;
        var place = Transform.Position;
        // Whoever finds room only behind one goes there before it: later one would see him leap forward.
        if (brick == null && CurrentState is StepAsideState { Goal: var goal } && IsHiddenUpToHairAt(goal))
            (place, brick, hidden) = (goal, FindBefore(goal, goal + Face), patience);
        // Whoever looks over it from the ground stays behind it: before it his boots would hang in the air.
        beforeBrick = IsHiddenForLong && CanComeForward && brick?.visibilityRenderer is { Bounds: var box }
            && (IsAttached || IsHiddenUpToHairAt(place)) ? box.Least.Z : float.MaxValue;
    }

    /// <summary>Something has been put down on it: one sees it at once, before that, and how it steps aside.</summary>
    public void ComeOutOfBrick()
    {
        if (!IsAttached && !IsDragging && IsInBrick(Transform.Position)) (hidden, nextGlance) = (patience, 0);
    }

    private bool IsHiddenUpToHairAt(Vector3 place) => FindBefore(place, place + Face.Add(y: noseToHair)) != null;

    protected bool IsHiddenForLong => hidden >= patience;
    protected virtual bool CanComeForward => !IsAttached;

    /// <summary>It stands on a brick or a plate, and something has fallen or swung open before it.</summary>
    public virtual bool IsHiddenOnItsPlace =>
        !IsDragging && AttachPoint is BuildAttachPoint && (FindBefore() != null || FindLeafAt(Transform.Position) != null);

    /// <summary>What hides it now.</summary>
    protected BuildComponent? FindBefore() => FindBefore(Transform.Position, Transform.Position + Face);

    protected Vector3 Face => (HeadTransform.Position - Transform.Position).Add(y: chinToNose);

    /// <summary>To the nearest place from which one sees it, but not up and away; without one it hops down to the ground.</summary>
    public virtual void HopIntoSight(float kickHeight)
    {
        buildComponent.BuildingController.SetComponentAttachPoints(buildComponent);
        var (here, face) = (Transform.Position, Face);
        var better = AttachPoints.OfType<BuildAttachPoint>()
            .Where(point => point.Transform.Position is var place && place.Y < here.Y + leastHeightInAir && point.IsAvailable && point.CanAttach(this)
                && CanBeSeenAt(place, place + face) && FindLeafAt(place) == null)
            .MinBy(point => Vector3.DistanceSquared(point.Transform.Position, here));
        if (better == null || !JumpToAttachPoint(better, hopTime, Utils.JumpCurve)) KickOff(kickHeight);
    }

    protected override bool CanEnterState(ITottleState? state)
    {
        if (!base.CanEnterState(state)) return false;
        if (state is EatingState) HandleMeal();
        return true;
    }

    /// <summary>It is about to eat what it holds: one will see it around its mouth.</summary>
    protected virtual void HandleMeal()
    {
        var meal = HeldProps.Select(held => held.Transform.Get<Food>()).FirstOrDefault(food => food != null);
        if (meal != null && face is MessyMouthFace messy) Tweens.After(firstBiteTime, () => messy.SetMessyFace(meal.color1), this);
    }

    public override bool Freak(Action? doOnComplete = null, Action? doAlways = null)
    {
        animator.IsSitting = false;
        return base.Freak(doOnComplete, doAlways);
    }

    protected override void HandleTap()
    {
        if (CurrentState == null && IsInAir && TrySetState(new FallingState(Motion.LookRotation(-Vector3.UnitZ)))) IsTapHandled = true;
        base.HandleTap();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        if (CurrentState == null) TrySetState(NewDraggingState());
        base.HandleDragBegin(finger);
        RemoveTrail();
        StopRoutine(ref tossRoutine);
        StopRoutine(ref throwRoutine);
        StopRoutine(ref jumpOffRoutine);
        EndFlight();
        toss.Stamp(Transform.Position, Time.Now, isInitalPosition: true);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        base.HandleDragUpdate(finger);
        toss.Stamp(Transform.Position, Time.Now);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        hidden = IsHiddenUpToHairAt(Transform.Position with { Y = groundLevel }) ? patience : 0;
        StopRoutine(ref tossRoutine);
        StopRoutine(ref throwRoutine);
        EndFlight();
        if (IsAttached) WhenIdle(TakePlace);
        else if (toss.IsThrown) ThrowAway();
        else if (toss.IsTossed) Toss();
        else LetGo();
    }

    protected override bool SitsDownInHaste(AttachPoint place) => place is not BuildAttachPoint || !toss.IsTossed;

    private void TakePlace()
    {
        // Whoever stands before it would hide all but its head.
        buildComponent.BuildingController.ClearTheView();
        if (IsHiddenOnItsPlace) HopIntoSight(BuildComponentTottle.HOP);
        else CelebrateItsPlace();
    }

    /// <summary>Whoever stands below a lintel waves: as it jumped for joy, nobody would see its eyes.</summary>
    private void CelebrateItsPlace()
    {
        if (AttachPoint is OpeningAttachPoint { ShouldTriggerSit: false }) WaveAt();
        else if (IsAttached) TrySetState(new CelebratingState(new IdleState(), null, null));
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        if (rBody != null) EndFlight();
        base.HandleAttachedToPoint(point);
        // The soft spot on the ground below a plate would look as if it floated above that.
        ((MeshRenderer)visibilityRenderer).IsOffGround = point is BuildAttachPoint && point.Transform.Position.Y > GroundLevel + leastHeightInAir;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        EndFlight();
        base.HandleDetachedFromPoint(point);
        ((MeshRenderer)visibilityRenderer).IsOffGround = false;
    }

    /// <summary>What it has eaten up is gone from the board too.</summary>
    public override void HandlePropReleased(IAttachable item, PropHoldPoint point)
    {
        base.HandlePropReleased(item, point);
        if (item.TryGetComponent<Food>(out var food) && food.IsConsumed && item.TryGetComponent<BuildComponent>(out var eaten))
            eaten.AttemptDestroyBuildComponent();
    }

    /// <summary>Clicks onto the nearest place with room for it, or stays where it is.</summary>
    public virtual void TransferAttach()
    {
        var place = DistanceUtils.GetNearestAttachPointByScreenDistance(Transform.Position, AttachPoints, Camera.Main);
        bool canStand = place != null && place.CanAttach(this);
        Detach();
        if (!canStand) return;
        AttachToPoint(place);
        EndFlight();
    }
}
