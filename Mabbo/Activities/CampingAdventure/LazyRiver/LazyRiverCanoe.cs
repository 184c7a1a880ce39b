using Mabbo.Composable;

namespace Mabbo.CampingAdventure;

/// <summary>
/// Two seats on the water. It is dragged about within the river, bobs when somebody gets in, leans into its way and steers round what
/// comes when it is tapped. What happens to it on the way, the other half tells.
/// </summary>
public partial class LazyRiverCanoe : BaseDraggable
{
    private const float seatHeight = .42f, seatYaw = 148;

    public static Template<LazyRiverCanoe> Of(string name, uint hull, uint rim) => new(name, (canoe, parts) =>
    {
        canoe.group = parts.Spot("Group");
        canoe.shakeGroup = parts.Spot("Shaken", under: canoe.group);
        canoe.spinGroup = parts.Spot("Spun", under: canoe.shakeGroup);
        var boat = parts.Add(Toys.Canoe(hull, rim), under: canoe.spinGroup);
        boat.Add<Afloat>().mirrorWidth = 3.4f;
        (canoe.frontSeat, canoe.frontPropPoint) = Seat("Front", 1.15f);
        (canoe.backSeat, canoe.backPropPoint) = Seat("Back", -1.15f);
        canoe.waterEdgeScroller = parts.Add(WaterEdge.Template);
        canoe.splashParticles = parts.Add(SceneEffects.Splash(River.SPRAY), new(0, .1f, -.8f));
        canoe.splashImpactParticles = parts.Add(SceneEffects.Splash(River.SPRAY));
        canoe.splashLoopParticles = parts.Add(River.Spray);

        parts.With<Body>(body => body.IsKinematic = true);
        parts.SolidBox(new(0, .35f, 0), new(6.2f, .9f, 2));
        // With a body of its own the canoe does not feel what only comes into its sight.
        canoe.obstacleChecker = parts.Add<ColliderEvents>("Sight", new(6, 0, 0));
        canoe.obstacleChecker.Transform.Add<Body>(body => body.IsKinematic = true);
        canoe.obstacleChecker.Transform.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(7, 1, 3), true));
        (canoe.shouldReturnToOrigin, canoe.dragSpeed) = (false, 9);

        (AttachPoint, AttachPoint) Seat(string place, float x)
        {
            var seat = parts.Add<AttachPoint>($"{place} seat", new(x, seatHeight, .45f), seatYaw, under: boat);
            seat.BecomeSeat();
            return (seat, parts.Add<AttachPoint>($"{place} place for things", new(x + .1f, .62f, -.1f), 165, under: boat));
        }
    });

    private const float forwardAngle = -3.5f, backwardAngle = 5, movementThreshold = .01f;
    private const float leanSpeed = 5, relaxSpeed = 2;
    private const float deep = .25f, shallow = .05f, rise = .1f;
    /// <summary>Between the keels of two canoes; then they bump.</summary>
    private const float leastGap = 1.98f;
    /// <summary>From stem to stem, so that nobody sits behind somebody else's head.</summary>
    private const float inSight = 4.6f, current = .9f, haste = 7;

    /// <summary>The visual body: dips, leans, shakes, sinks under Daddy.</summary>
    public Transform group;
    public Transform shakeGroup, spinGroup;
    public ParticleSystem splashParticles, splashImpactParticles, splashLoopParticles;
    public TextureScroller waterEdgeScroller;
    public Vector2 waterScrollSpeedIdle = new(.06f, 0), waterScrollSpeedMoving = new(.5f, 0);
    public AttachPoint frontSeat, backSeat;
    public AttachPoint frontPropPoint, backPropPoint;
    /// <summary>A zone ahead that sees what comes.</summary>
    public ColliderEvents obstacleChecker;
    /// <summary>The canoe stays in it.</summary>
    public BoxCollider dragBoundingBox;
    /// <summary>The canoe farther from the viewer: it makes way for this one, and this one for it.</summary>
    public LazyRiverCanoe? canoeBehind;
    public Vector3 groupWeighedDownPosition = new(0, -.12f, 0);

    private readonly List<AttachPoint> seats = [];
    private readonly HashSet<LazyRiverTottle> settled = [];
    private Vector3 modifiedEulers, previousPosition, previousDragPosition;

    public event Action<LazyRiverCanoe>? OnCanoeTapped;
    public event Action<LazyRiverCanoe, Contact>? OnCollision;
    public event Action<LazyRiverCanoe>? OnSpin;
    public event Action<LazyRiverCanoe, LazyRiverTottle>? OnPassengerAdded;
    public event Action<LazyRiverCanoe, LazyRiverTottle>? OnPassengerRemoved;
    /// <summary>Somebody sits there to stay.</summary>
    public event Action<LazyRiverCanoe, LazyRiverTottle>? OnPassengerSettled;
    public event Action<LazyRiverCanoe>? OnLongPressStart;
    public event Action<LazyRiverCanoe>? OnLongPressFinish;

    public MabboTottle? FrontPassenger => frontSeat.Attached as MabboTottle;
    public MabboTottle? BackPassenger => backSeat.Attached as MabboTottle;
    public MabboTottle? AnyPassenger => FrontPassenger ?? BackPassenger;
    public IEnumerable<MabboTottle> Passengers => seats.Select(seat => seat.Attached).OfType<MabboTottle>();
    public bool IsEmpty => seats.TrueForAll(seat => seat.Attached == null);
    public bool HasSeatAvailable => seats.Exists(seat => seat.IsAvailable || seat.Attached is BaseProp);

    /// <summary>The first free seat, and the thing that lies beside it.</summary>
    public (AttachPoint? Seat, BaseProp? Prop) GetSeatTuple =>
        frontSeat.IsAvailable ? (frontSeat, frontPropPoint.Attached as BaseProp)
        : backSeat.IsAvailable ? (backSeat, backPropPoint.Attached as BaseProp) : default;

    private Bounds DragBounds => dragBoundingBox.Bounds;

    public bool IsPassenger(MabboTottle tottle) => seats.Exists(seat => seat.IsOccupiedBy(tottle));

    protected override void Awake()
    {
        base.Awake();
        seats.AddRange([frontSeat, backSeat]);
        DraggingPlane = GeometryClasses.PlaneThrough(draggingPlane, Vector3.UnitY);
        obstacleChecker.OnTriggerEnterEvent += HandleObstacleSeen;
        obstacleChecker.OnTriggerExitEvent += HandleObstaclePassed;
        foreach (var seat in seats)
        {
            seat.OnItemAttached += HandlePassengerAdded;
            seat.OnItemDetached += HandlePassengerRemoved;
            PropPointOf(seat).OnItemDetached += (_, place) => KeepFor(seat.Attached, place);
        }
    }

    protected override void Update()
    {
        if (!IsDragging) Lean(0);
    }

    protected override void LateUpdate()
    {
        if (!canoeBehind.Exists()) return;
        KeepApartFrom(canoeBehind);
        if (IsDragging) return;
        if (canoeBehind.IsDragging) MakeWayFor(canoeBehind);
        else UncoverSlowly(canoeBehind);
    }

    protected override void HandleTap()
    {
        TryAvoidObstacles();
        OnCanoeTapped?.Invoke(this);
    }

    protected override void HandleLongPressBegin() => OnLongPressStart?.Invoke(this);
    protected override void HandleLongPressEnd(float duration) => OnLongPressFinish?.Invoke(this);

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        previousPosition = previousDragPosition = Transform.Position;
        // On the water, where the finger has taken hold of the hull.
        var hit = Transform.Position;
        finger.TryGetPointOn(DraggingPlane, ref hit);
        dragOffset = (Transform.Position - hit) with { Y = 0 };
        Sounds.Play(SFX.cmp_canoe_dragging_loop, Transform);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        var target = previousDragPosition - dragOffset;
        finger.TryGetPointOn(DraggingPlane, ref target);
        target += dragOffset;
        target.Y = MathF.Max(target.Y, groundLevel);
        target = Within(target);
        var (position, rotation) = ModifyDragPositionAndRotation(target, DragRotation);
        Transform.SetPlace(Vector3.Lerp(Transform.Position, position, Math.Clamp(Time.StepSeconds * dragSpeed, 0, 1)), rotation);
        dragVelocity = Vector3.Distance(previousDragPosition, target);
        Lean(previousPosition.X - Transform.Position.X);
        (previousDragPosition, previousPosition) = (target, Transform.Position);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        Sounds.Stop(SFX.cmp_canoe_dragging_loop, Transform);
    }

    /// <summary>The water runs past, or only laps at the hull.</summary>
    public void ToggleMoving(bool isMoving) => waterEdgeScroller.SetScrollSpeed(isMoving ? waterScrollSpeedMoving : waterScrollSpeedIdle);

    /// <summary>Its answer to a tap when nobody else can get in.</summary>
    public void Dip()
    {
        CanoeDip(-Vector3.UnitY * deep);
        splashParticles.Play();
        foreach (var passenger in Passengers)
            StartRoutine(Utils.DoAfter(Dice.Range(0, .5f), () => _ = Dice.Value > .5f ? passenger.Laugh() : passenger.Celebrate()));
    }

    private void CanoeDip(Vector3 dipValue)
    {
        Tween.CompleteAll(group);
        group.PunchPosition(dipValue, seconds: .33f, vibrato: 5, elasticity: .36f);
        Sounds.Play(SFX.emb_water_splash_medium, Transform);
    }

    private void HandlePassengerAdded(IAttachable item, AttachPoint seat)
    {
        if (item is not LazyRiverTottle tottle) return;
        OnPassengerAdded?.Invoke(this, tottle);
        tottle.WhenLetGo(() => SettleDown(tottle, seat));

        var propPoint = PropPointOf(seat);
        if (propPoint.Attached is { } thing)
        {
            tottle.ClearWhenIdleActions();
            if (thing is LazyRiverVodoRiderProp camera) tottle.WhenIdle(() => TakeCamera(tottle, camera));
            if (seat == backSeat) tottle.CancelDrag();
        }
        if (seat == backSeat) PropCheck(tottle);
        else if (propPoint.Attached == null && BackPassenger is { } back) PropCheck(back);
        propPoint.ReserveFor(tottle);
        if (tottle.FamilyMember == FamilyMemberEnum.Daddy) group.LocalPosition = groupWeighedDownPosition;
    }

    private void SettleDown(LazyRiverTottle tottle, AttachPoint seat)
    {
        if (!seat.IsOccupiedBy(tottle) || !settled.Add(tottle)) return;
        bool isGrownUp = tottle.FamilyMember is FamilyMemberEnum.Mummy or FamilyMemberEnum.Daddy;
        CanoeDip(-Vector3.UnitY * (isGrownUp ? deep : shallow));
        splashParticles.Play();
        OnPassengerSettled?.Invoke(this, tottle);
    }

    private void HandlePassengerRemoved(IAttachable item, AttachPoint seat)
    {
        if (item is not LazyRiverTottle tottle) return;
        if (settled.Remove(tottle)) CanoeDip(Vector3.UnitY * rise);
        OnPassengerRemoved?.Invoke(this, tottle);
        if (tottle.FamilyMember == FamilyMemberEnum.Daddy) group.LocalPosition = Vector3.Zero;
        PropPointOf(seat).CancelReservationFor(tottle);
    }

    /// <summary>The camera belongs to whoever sees most.</summary>
    private void PropCheck(MabboTottle tottle)
    {
        if (tottle.HeldProps.FirstOrDefault() is not LazyRiverVodoRiderProp camera || FrontPassenger is not { } front || front == tottle) return;
        front.ClearWhenIdleActions();
        front.WhenIdle(() => TakeCamera(front, camera));
    }

    private void TakeCamera(MabboTottle tottle, LazyRiverVodoRiderProp camera)
    {
        // It may have been lifted out again.
        if (IsPassenger(tottle) && !camera.IsDragging) camera.PickUp(tottle.GetHoldPointFor(camera, onlyIfAvailable: false));
    }

    private AttachPoint PropPointOf(AttachPoint seat) => seat == frontSeat ? frontPropPoint : backPropPoint;

    /// <summary>What lay beside somebody's seat when he got in leaves that place to him: there are his knees now.</summary>
    private static void KeepFor(IAttachable? passenger, AttachPoint place)
    {
        if (passenger != null) place.ReserveFor(passenger);
    }

    private Vector3 Within(Vector3 place) => Vector3.Clamp(place, DragBounds.Least, DragBounds.Most);

    /// <param name="way">How far it has moved towards the stern in this step.</param>
    private void Lean(float way)
    {
        // A shaking hull has other worries.
        if (IsShaking) return;
        float lean = modifiedEulers.Z;
        if (way <= -movementThreshold) lean = MathF.Max(lean - leanSpeed * Time.StepSeconds, forwardAngle);
        else if (way >= movementThreshold) lean = MathF.Min(lean + leanSpeed * Time.StepSeconds, backwardAngle);
        else lean -= lean * Math.Clamp(relaxSpeed * Time.StepSeconds, 0, 1);
        modifiedEulers.Z = lean;
        group.Rotation = Motion.Euler(modifiedEulers);
    }

    /// <summary>The one in the child's hand pushes the other one aside; at the bank it stops.</summary>
    private void KeepApartFrom(LazyRiverCanoe behind)
    {
        float lacking = leastGap - (behind.Transform.Position.Z - Transform.Position.Z);
        if (lacking <= 0) return;
        float share = IsDragging ? 0 : behind.IsDragging ? 1 : .5f;
        Transform.Position = Within(Transform.Position - Vector3.UnitZ * (lacking * share));
        behind.Transform.Position = Within(Transform.Position with { X = behind.Transform.Position.X } + Vector3.UnitZ * leastGap);
        Transform.Position = Transform.Position with { Z = MathF.Min(Transform.Position.Z, behind.Transform.Position.Z - leastGap) };
    }

    /// <summary>Whom the child pulls along behind it stays in sight: it goes where there is more room.</summary>
    private void MakeWayFor(LazyRiverCanoe held)
    {
        float side = held.Transform.Position.X > DragBounds.Middle.X ? -1 : 1;
        if (side * (Transform.Position.X - held.Transform.Position.X) >= inSight) return;
        Transform.Position = Within(Transform.Position + Vector3.UnitX * (side * haste * Time.StepSeconds));
    }

    /// <summary>Left alone, the water carries one to the left and the other to the right.</summary>
    private void UncoverSlowly(LazyRiverCanoe behind)
    {
        float aside = Transform.Position.X - behind.Transform.Position.X;
        if (MathF.Abs(aside) >= inSight) return;
        var step = new Vector3(MathF.CopySign(current * Time.StepSeconds, aside), 0, 0);
        Transform.Position = Within(Transform.Position + step);
        behind.Transform.Position = Within(behind.Transform.Position - step);
    }
}
