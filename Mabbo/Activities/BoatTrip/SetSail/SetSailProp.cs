namespace Mabbo.BoatTrip;

/// <summary>Something to take along. It can be stacked, carried, thrown and dragged aboard; wherever it gets lost, it comes back from above.</summary>
public class SetSailProp : WobblingTowerProp, IVisibilityChangeHandler, IResetable, IRespawnable
{
    private const float spawnOffset = 3.1f, spawnHeight = 3, spawnImpulse = 3, slow = 1;
    private const float lowArms = .2f;
    private const float reach = 2.6f;
    private const float flightTime = .6f, flightHeight = 1.5f, hopHeight = .5f, growing = .35f;
    /// <summary>A port hole's opening, and how long a thing takes to make itself that small.</summary>
    private const float opening = .95f, shrinking = .25f;
    /// <summary>Deeper than this below the quay it lies in the water.</summary>
    private const float sunk = .4f;
    /// <summary>Farther before or behind the middle of what carries it, it slips off, in studs a second.</summary>
    private const float steady = .45f, slipping = 4;
    /// <summary>So long it leans on something, sticks in it or lies behind it; then it hops aside, as many of these steps as it takes.</summary>
    private const float patience = 2, aside = .9f, drop = .3f, upright = .95f;
    /// <summary>So much of it must be free: where it lies it may touch other things, and where it hops it will touch the ground.</summary>
    private const float core = .6f, nearlyAll = .9f;
    private const int mostHops = 3, mostTries = 20;

    public static void Furnish(SetSailProp prop, Parts parts, Model look, float height, float width, HoldPosition hands)
    {
        prop.visibilityRenderer = Furnish(prop, parts, look, height, width, hands, reach).Get<MeshRenderer>()!;
        prop.armLiftAmount = lowArms;
        prop.draggingPlane = new(0, 0, Harbour.PlayDepth);
        parts.With<UIBlockingProp>();
    }

    public MeshRenderer visibilityRenderer;
    /// <summary>How large the soft spot below it is.</summary>
    public float shadow = .7f;
    /// <summary>In the tower too.</summary>
    public bool keepsShadow;
    /// <summary>The edge of the quay, towards the water.</summary>
    public Transform pierEdgePosition;

    private UIBlockingProp blockingProp;
    private ConvexCollider skin;
    private Routine? flight, comingBack;
    private readonly List<Collider> found = [];
    private float lyingAbout;
    private int hops;

    public event Action<SetSailProp, bool>? OnVisibilityChanged;

    /// <summary>Hands take it high up on its sides: above it one sees the smile of whoever carries it.</summary>
    private Vector3 Grip => towerAttachPoint.Transform.LocalPosition * .85f;

    public bool IsVisible => visibilityRenderer.IsVisible;
    public bool IsLyingStill => !rBody.IsKinematic && rBody.Velocity.Length() <= slow;
    public bool IsBehindPier => Transform.Position.Z > pierEdgePosition.Position.Z;
    /// <summary>Somebody has it, or it is on its way; or the camera is, and what has left the picture is not lost yet.</summary>
    public bool IsBusy => IsDragging || IsAttached || flight is { IsRunning: true } || !IsTouchable || SetSailSceneController.Instance is { IsZooming: true };

    protected override void Awake()
    {
        base.Awake();
        visibilityRenderer.Transform.Add<VisibilityChanger>(changer => changer.SetTarget(this));
        (blockingProp, skin) = (Get<UIBlockingProp>()!, Get<ConvexCollider>()!);
        blockingProp.OnBlocked += HandleBlocked;
    }

    protected override void Update()
    {
        ShowShadow(!IsBehindPier && (!IsAttached || keepsShadow));
        lyingAbout = IsBusy || IsBehindPier ? 0 : lyingAbout + Time.StepSeconds;
        if (lyingAbout < patience || !IsLyingStill || hops == mostHops) return;
        lyingAbout = 0;
        var middle = skin.Bounds.Middle;
        bool standsWell = Transform.Up.Y > upright && HasRoom(middle, core) && IsSeen(middle);
        if (standsWell || FindPlaceAside() is not { } place) return;
        hops++;
        StartRoutine(ref flight, LeapTo(place, hopHeight));
    }

    /// <summary>The nearest one on the quay, rather towards the middle of the picture.</summary>
    private Vector3? FindPlaceAside()
    {
        float side = MathF.CopySign(aside, Camera.Main.Transform.Position.X - Transform.Position.X), height = touchArea.Size.Y;
        float depth = IsBehindPier ? draggingPlane.Z : Transform.Position.Z;
        for (int i = 2; i < mostTries; i++)
        {
            var place = Transform.Position.Add(x: i / 2 * (i % 2 == 0 ? side : -side)) with { Y = GroundLevel, Z = depth };
            place = Utils.InsidePicture(Transform, place);
            if (SetSailSceneController.Instance?.IsSomebodyAt(place) == true) continue;
            if (UIBlockingController.Instance?.IsBlocked(Camera.Main.WorldToScreen(place).XY()) == true) continue;
            // Seen almost down to its foot, it does not hop again at once.
            if (HasRoom(place.Add(y: height / 2), nearlyAll) && IsSeen(place.Add(y: height / 4))) return place.Add(y: drop);
        }
        return null;
    }

    /// <summary>With its middle there it is in nothing else.</summary>
    /// <param name="part">How much of it counts.</param>
    private bool HasRoom(Vector3 middle, float part)
    {
        found.Clear();
        // Fingers find it deeper than it is.
        PhysicsWorld.OverlapBox(middle, (touchArea.Size with { Z = skin.Bounds.Size.Z }) * part / 2, found);
        return !found.Exists(IsInTheWay);
    }

    /// <summary>No other luggage hides that point of it.</summary>
    private bool IsSeen(Vector3 point) =>
        !PhysicsWorld.LineCast(Camera.Main.Transform.Position, point.Add(z: -skin.Bounds.Size.Z / 2), out _, wanted: IsInTheWay);

    private bool IsInTheWay(Collider other) => !other.IsTrigger && other.Body != rBody;

    /// <summary>What a hand moves, or its own leap, passes everything else: it would hurl it away.</summary>
    private void BecomeSolid() => skin.IsTrigger = IsDragging || AttachPoint is PropHoldPoint;

    /// <summary>
    /// Drops back onto the quay from above. What one still sees does not vanish before the child's eyes: it leaps to the next free place, and so does
    /// what has just gone over the edge of the picture.
    /// </summary>
    public void Respawn()
    {
        bool isSeen = Transform.IsActive && (IsVisible || Transform.Position.Y > GroundLevel - sunk);
        Transform.Active = true;
        physics.ResetPhysics();
        rBody.IsKinematic = false;
        rBody.Velocity = rBody.AngularVelocity = Vector3.Zero;
        var place = (isSeen ? FindPlaceAside() : null) ?? FindPlaceAbove(SetSailSceneController.Instance!);
        this.PlayFlat(SFX.emb_item_spawn);
        if (isSeen)
        {
            StartRoutine(ref flight, LeapTo(place, flightHeight));
            return;
        }
        BecomeSolid();
        Transform.SetPlace(place, DragRotation);
        Tween.KillAll(group);
        (group.LocalRotation, group.LocalScale) = (baseGroupLocalRotation, Vector3.Zero);
        group.ScaleTo(1, growing, Ease.OutBack).OnKill(() => group.LocalScale = Vector3.One);
        rBody.AddImpulse(Vector3.UnitY * spawnImpulse);
    }

    /// <summary>On somebody's head it would be hurled out of the picture again.</summary>
    private Vector3 FindPlaceAbove(SetSailSceneController scene)
    {
        var place = AnyPlace();
        for (int i = 0; i < mostTries && scene.IsTaken(place); i++) place = AnyPlace();
        return place;

        Vector3 AnyPlace() =>
            new(Dice.Range(scene.ScreenLeftPosition.X + spawnOffset, scene.ScreenRightPosition.X - spawnOffset), GroundLevel + spawnHeight, draggingPlane.Z);
    }

    private IEnumerator LeapTo(Vector3 place, float height)
    {
        IsTouchable = false;
        yield return FlyTo(place, height);
        IsTouchable = true;
        Release();
    }

    /// <summary>As soon as nobody holds it or has caught it, and if it is still lost then.</summary>
    public void ComeBack() => StartRoutine(ref comingBack, ComeBackWhenFree());

    private IEnumerator ComeBackWhenFree()
    {
        while (IsBusy) yield return Wait.NextStep;
        bool isLost = !IsVisible || Transform.Position.Y < GroundLevel - sunk;
        if (isLost && SetSailSceneController.Instance?.ActiveProps.Contains(this) == true) Respawn();
    }

    /// <summary>Flies into a free hand, if there is one.</summary>
    public void GoToTottle(MabboTottle tottle)
    {
        var hand = tottle.GetHoldPointFor(this, onlyIfAvailable: true);
        if (hand is not { IsAvailable: true }) return;
        hand.ReserveFor(this);
        IsTouchable = false;
        Detach();
        StartRoutine(ref flight, FlyInto(hand, tottle));
    }

    private IEnumerator FlyTo(Vector3 end, float height)
    {
        (rBody.IsKinematic, skin.IsTrigger) = (true, true);
        var (start, turn) = (Transform.Position, Transform.Rotation);
        return Utils.DoActionForDuration(flightTime, t =>
        {
            float way = Easing.Quadratic.Out(t);
            Transform.SetPlace(Vector3.Lerp(start, end, Math.Clamp(way, 0, 1)).Add(y: Utils.Sin(t, 1, height)), Quaternion.Lerp(turn, DragRotation, way));
        });
    }

    private IEnumerator FlyInto(PropHoldPoint hand, MabboTottle tottle)
    {
        yield return FlyTo(hand.Transform.Position - Grip, flightHeight);
        IsTouchable = true;
        hand.CancelReservationFor(this);
        if (tottle.IsIdle && hand.CanHoldProp(this)) AttachToPoint(hand);
        if (IsAttached) SetSailSceneController.Instance?.GrandpaWave();
        else Release();
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        if (IsLyingStill && IsBehindPier && !IsDragging && !IsAttached) Respawn();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        BecomeSolid();
    }

    /// <summary>Let go over the deck it is packed too.</summary>
    protected override void HandleLettingGo(Finger finger)
    {
        base.HandleLettingGo(finger);
        if (!IsAttached && SetSailSceneController.Instance is { } scene && scene.boat.IsUnder(finger)) TryPack(scene);
    }

    /// <summary>It hops through the nearest port hole.</summary>
    private bool TryPack(SetSailSceneController scene)
    {
        var free = scene.portHoleAttachPoints.Where(hole => hole.CanAttach(this));
        if (DistanceUtils.GetNearestObject(Transform.Position, free) is { } nearest) this.AttachInSight(nearest);
        return IsAttached;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        BecomeSolid();
        if (IsAttached || !IsBehindPier) return;
        physics.ResetPhysics();
        Respawn();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        // Caught in flight it is there, and flies no farther.
        if (flight is { IsRunning: true })
        {
            StopRoutine(ref flight);
            IsTouchable = true;
        }
        base.HandleAttachedToPoint(point);
        hops = 0;
        ShowShadow(false);
        BecomeSolid();
        if (point is PropHoldPoint) Transform.LocalPosition -= Grip;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        ShowShadow(true);
        BecomeSolid();
    }

    /// <summary>Small enough for a port hole, or as large as ever.</summary>
    public void FitIntoPortHole(bool fits) => this.ScaleTo(fits ? MathF.Min(1, opening / touchArea.Size.X) : 1, shrinking);

    /// <summary>
    /// Falls where it is. Out of somebody's hands it leaps aside: it would lie before his feet, below the next thing that he holds.
    /// Whoever is aboard packs it, as the child has wished.
    /// </summary>
    public override void Release()
    {
        if (IsDragging) return;
        bool wasHeld = AttachPoint is PropHoldPoint;
        Detach();
        BecomeSolid();
        physics.ResetPhysics();
        rBody.IsKinematic = IsAttached;
        if (!wasHeld) return;
        // What a full boat leaves over comes along in its own way.
        if (IsBehindPier && SetSailSceneController.Instance is { AllItemsAboard: false } scene && scene.ActiveProps.Contains(this) && TryPack(scene)) return;
        if (FindPlaceAside() is { } place) StartRoutine(ref flight, LeapTo(place, hopHeight));
    }

    public override void Fall()
    {
        base.Fall();
        if (!IsDragging) rBody.AddImpulse(new(Dice.Range(-1.6f, -1), Dice.Range(.6f, 1), 0));
    }

    /// <summary>People push things to any depth, and it never tips towards the viewer: on the rim of another thing it would hang in the air.</summary>
    protected override void HandleContactStay(Contact contact)
    {
        if (rBody.IsKinematic || contact.Other.Get<SetSailProp>() == null || MathF.Abs(contact.Normal.Y) < .5f) return;
        Bounds room = skin.Bounds, below = contact.Other.Bounds;
        var apart = room.Middle - below.Middle;
        if (apart.Y <= 0 || MathF.Abs(apart.Z) <= steady) return;
        // Where the edge of the picture would cut it off on the ground, it slips back onto the other thing.
        var front = new Vector3(room.Middle.X, GroundLevel, below.Least.Z - room.Size.Z);
        bool hasRoom = apart.Z > 0 || Camera.Main.WorldToScreen(front).Y > 0;
        Transform.Position += Vector3.UnitZ * MathF.CopySign(slipping * Time.StepSeconds, hasRoom ? apart.Z : -apart.Z);
    }

    public void HandleVisibilityChanged(bool isVisible) => OnVisibilityChanged?.Invoke(this, isVisible);

    public virtual void SetResetElement() { }

    public virtual void ResetElement()
    {
        IsTouchable = true;
        rBody.IsKinematic = IsAttached;
    }

    protected void ShowShadow(bool isShown) => visibilityRenderer.ContactShade = isShown ? shadow : 0;

    private void HandleBlocked(Transform thing)
    {
        if (!IsBusy) Respawn();
    }
}
