using Mabbo.QMPhysics;

namespace Mabbo;

/// <summary>
/// A brick, or a toy built of bricks. It clicks onto others, falls and tumbles when it is let go in the air, flies when it is flicked,
/// and with a hard flick leaves for good.
/// </summary>
public partial class BrickBuildingProp : BaseProp, ITossable
{
    private const float atRest = .1f, throwBoost = 1.5f, beyondEdge = .1f, cutOff = 1, slideTime = .35f, pushedOutWithin = 2;
    private const float upright = .98f, settled = .1f, glance = .5f;
    private const float flightTime = .5f, near = .5f, hopHeight = .3f, hopTime = .2f, clearance = 2.5f;

    private static readonly Vector3 stepForward = new(0, 0, BuildingBrick.DEPTH + Bricks.Plate);

    /// <summary>What has fallen so near to a place stands on it.</summary>
    protected const float besidePlace = .6f;

    public ITemplate<ParticleSystem>? disapperParticleSystem;
    public ITemplate<TrailRenderer>? disapperTrail;

    protected readonly Toss toss = new();
    protected Body? rBody;
    protected BuildComponentProp buildComponent;
    protected TrailRenderer? activeDisappearTrail;
    private Routine? tossRoutine, throwAwayRoutine;
    private float nextLook, slidInAt = float.NegativeInfinity;
    private Vector3 lastPlace;
    private bool wasStuck;

    /// <summary>It flies off and will not come back.</summary>
    public Action<Transform>? OnThrownAway;

    public Body? RBody => rBody;
    public Vector3 Velocity => rBody?.Velocity ?? default;

    protected override void Awake()
    {
        base.Awake();
        smoothTime = .055f;
        buildComponent = Get<BuildComponentProp>()!;
        Initialize();
    }

    protected override void Start()
    {
        base.Start();
        Transform.Rotation = DragRotation;
        lastPlace = Transform.Position;
    }

    public virtual void Initialize() => AddRigidbody();

    public virtual void AddRigidbody()
    {
        rBody = Get<Body>() ?? Transform.Add<Body>();
        (rBody.Freeze, rBody.IsGentle) = (Freeze.Z, true);
    }

    public virtual void RemoveRigidBody()
    {
        rBody?.Destroy();
        rBody = null;
    }

    // Many a toy has just said something of its own.
    protected override void HandleTap()
    {
        if (!Sounds.PlayingWithin(Transform).Any()) Sounds.Play(SFX.emb_brick_click, Transform);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        RemoveTrail();
        PickUp();
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        base.HandleDragUpdate(finger);
        // Only the finger throws: a brick that leaves a stud leaps by itself.
        toss.Stamp(finger.PlaceOn(DraggingPlane, dragOffset, before: Transform.Position), Time.Now);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // A brick may fly off with a quick hand, there are more of them. What the child has built it keeps.
        if (IsLaden || buildComponent.ModuleBricks.Any(rider => rider is not BuildComponentTottle)) toss.Forget();
        if (!IsAttached && !toss.IsTossed && HopsOutOfWall)
        {
            // Before them it would stand upright and hide them.
            if (landsUpright)
            {
                StartRoutine(Land(nearby: true));
                return;
            }
            if (FindPlaceBeside() is { } place && this.TryHopToAttachPoint(place, hopHeight, hopTime, Drop)) return;
        }
        if (!IsAttached) GetOutOfTheWall();
        base.HandleDragEnd(finger);
        Drop();
    }

    /// <summary>A flick over other bricks is a flick; over somebody's hand it is a present.</summary>
    protected override bool SitsDownInHaste(AttachPoint place) => place is not BuildAttachPoint || !toss.IsTossed;

    /// <summary>Let go where others stand it does not just fall.</summary>
    public bool HopsOutOfWall => buildComponent.BuildingController is { farthestHop: > 0 } board
        && (board.IsWithinAnchoredBricks(buildComponent) || landsUpright && board.IsWithinLooseBricks(buildComponent));

    /// <summary>The nearest place that holds it.</summary>
    private AttachPoint? FindPlaceBeside()
    {
        var board = buildComponent.BuildingController;
        return attachPoints.OfType<BuildAttachPoint>().Where(place => WayTo(place) < board.farthestHop).OrderBy(WayTo)
            .FirstOrDefault(place => place.IsAvailable && place.CanAttach(this));

        // Down it would fall anyway.
        float WayTo(AttachPoint place) => ((place.Transform.Position - Transform.Position).XY() * new Vector2(1, .5f)).Length();
    }

    /// <summary>Where others stand there is no room for it, and behind a heap or the cloud nobody would see it: it falls down in front of them.</summary>
    private void GetOutOfTheWall()
    {
        var board = buildComponent.BuildingController;
        if (board.IsWithinAnchoredBricks(buildComponent) || new LandingPlaces(board, buildComponent).IsTooHighBelow) StepForward();
        // Two that may not turn would press each other into the ground.
        for (int steps = 0; landsUpright && steps < board.stepsBeforeHeap && board.IsWithinLooseBricks(buildComponent); steps++) StepForward();
        for (int steps = 0; steps < board.stepsBeforeHeap && new LandingPlaces(board, buildComponent).IsHiddenBelow; steps++) StepForward();
    }

    protected virtual void StepForward() => Transform.Position -= stepForward;

    /// <summary>What lies about makes way before the child's eyes, and comes down on the bricks that lie there, or beside anything else.</summary>
    protected internal virtual void HopForward()
    {
        if (rBody == null) return;
        rBody.IsKinematic = true;
        var board = buildComponent.BuildingController;
        var place = Transform.Position - stepForward;
        place.Y = MathF.Max(place.Y, board.Transform.Position.Y);
        foreach (var brick in board.LooseBricks)
            if (brick != buildComponent && brick is BuildComponentProp { visibilityRenderer.Bounds: var box } && box.Contains(place.Add(y: Bricks.Height / 2)))
                place = brick.AttachPointVariations.Count > 0 ? place with { Y = box.Most.Y }
                    : place with { X = box.Most.X + buildComponent.visibilityRenderer!.Bounds.Size.X / 2 };
        this.JumpTo(place, Bricks.Height, count: 1, hopTime)
            .While(() => !IsDragging && !IsAttached)
            .OnKill(PassThroughOthers())
            .OnComplete(() =>
            {
                toss.Forget();
                Drop();
            });
    }

    /// <summary>As it flies by itself: it would fling away what lies on it or around it.</summary>
    /// <returns>Makes it solid again.</returns>
    private Action PassThroughOthers()
    {
        Collider[] solids = [.. AllInChildren<Collider>().Where(part => !part.IsTrigger)];
        foreach (var solid in solids) solid.IsTrigger = true;
        return () =>
        {
            foreach (var solid in solids.Where(solid => solid.Exists())) solid.IsTrigger = false;
        };
    }

    /// <summary>Knocked off its place it may get caught in a floor: there it would hang in the air.</summary>
    protected override void FixedUpdate()
    {
        if (Time.Now < nextLook || rBody is not { IsKinematic: false } || buildComponent.BuildingController is not { } board) return;
        nextLook = Time.Now + glance;
        bool isStuck = !IsDragging && !IsAttached && (board.IsStuck(buildComponent) || landsUpright && board.IsWithinLooseBricks(buildComponent));
        if (isStuck && wasStuck) GetLoose();
        else wasStuck = isStuck;
        bool hasMoved = Vector3.Distance(Transform.Position, lastPlace) > beyondEdge;
        // What somebody or another brick has pushed comes to rest like what a hand lets go. What tumbles does so only where the picture ends.
        if (isStuck || tossRoutine is { IsRunning: true } || throwAwayRoutine is { IsRunning: true }) return;
        if (StaysUpright && IsFlying || hasMoved && MathF.Abs(WayIntoPicture) > cutOff) StartRoutine(ref tossRoutine, ComeToRest());
        if (hasMoved) lastPlace = Transform.Position;
    }

    /// <summary>To the side, until one sees all of it and of what stands on it.</summary>
    private float WayIntoPicture => buildComponent.ModuleBricks.Prepend(buildComponent)
        .Select(part => part is BuildComponentTottle figure ? figure.WayIntoPicture
            : Utils.InsidePicture(part.Transform, part.Transform.Position).X - part.Transform.Position.X).MaxBy(MathF.Abs);

    /// <summary>It falls down in front of what holds it. Where it would lie half below the picture it rather flies back into the cloud.</summary>
    private void GetLoose()
    {
        wasStuck = false;
        var board = buildComponent.BuildingController;
        var low = buildComponent.visibilityRenderer!.Bounds.Middle with { Y = board.Transform.Position.Y + Bricks.Height / 2 } - stepForward;
        if (board.MainCam.WorldToScreen(low).Y < 0) buildComponent.ReturnToCloud();
        else HopForward();
    }

    public void PickUp()
    {
        AddRigidbody();
        toss.Stamp(Transform.Position, Time.Now, isInitalPosition: true);
        rBody!.Velocity = Vector3.Zero;
        (rBody.IsKinematic, rBody.UseGravity) = (true, false);
    }

    /// <summary>The hand opens: it stays where it clicked into place, flies or falls.</summary>
    public virtual void Drop()
    {
        StopRoutine(ref throwAwayRoutine);
        StopRoutine(ref tossRoutine);
        if (rBody == null && !IsAttached && !IsDragging) AddRigidbody();
        else if (rBody != null && IsAttached) RemoveRigidBody();
        if (rBody == null) return;

        (rBody.IsKinematic, rBody.UseGravity) = (IsAttached, !IsAttached);
        if (toss.IsThrown) ThrowAway();
        else if (toss.IsTossed) Toss();
        else LetGo();
    }

    public virtual void Toss() => StartRoutine(ref tossRoutine, Fly(toss.Velocity with { Z = 0 }));
    public virtual void ThrowAway() => StartRoutine(ref throwAwayRoutine, FlyAway(toss.Velocity with { Z = 0 }));

    public virtual void LetGo()
    {
        StartRoutine(ref tossRoutine, ComeToRest());
        if (StaysUpright && Transform.Up.Y > upright) LandUpright();
    }

    /// <summary>Clicks onto the nearest place with room for it, or falls.</summary>
    public virtual void TransferAttach()
    {
        var place = DistanceUtils.GetNearestAttachPointByScreenDistance(Transform.Position, attachPoints, Camera.Main);
        bool canSit = place != null && place.CanAttach(this);
        Detach();
        if (!canSit)
        {
            Drop();
            return;
        }
        AttachToPoint(place);
        if (rBody != null) rBody.IsKinematic = true;
        positionVelocity = Vector3.Zero;
    }

    /// <summary>Straight below nothing is in its way.</summary>
    protected bool HasRoomBelow => new LandingPlaces(buildComponent.BuildingController, buildComponent).IsOpenBelow;

    /// <summary>Flies onto a place that holds it, one brick after the other.</summary>
    /// <param name="wayToStuds">How far away a place with studs is, if not as for everything else.</param>
    /// <param name="whenFull">What it does where no place is free, if it shall not just fall.</param>
    /// <param name="makeRoom">What happens first, when its turn has come.</param>
    /// <param name="nearby">Rather on a heap or on the ground than far away.</param>
    public IEnumerator Land(Func<Vector3, float>? wayToStuds = null, Action? whenFull = null, IEnumerator? makeRoom = null, bool nearby = false)
    {
        var board = buildComponent.BuildingController;
        board.RemoveLooseBrick(buildComponent);
        IsTouchable = false;
        RemoveRigidBody();
        var becomeSolid = PassThroughOthers();
        LandingPlaces.Landing? landing = null;
        yield return InTurn(FlyDown());
        becomeSolid();
        IsTouchable = true;
        if (!IsAttached) board.AddLooseBrick(buildComponent);
        toss.Forget();
        if (landing == null && whenFull != null)
        {
            whenFull();
            yield break;
        }
        Drop();

        IEnumerator FlyDown()
        {
            if (makeRoom != null) yield return makeRoom;
            board.SetComponentAttachPoints(buildComponent);
            landing = new LandingPlaces(board, buildComponent).Find(wayToStuds, mustBeSeen: whenFull != null, nearby);
            if (landing is not var (place, studs)) yield break;
            var start = Transform.Position;
            // Not from the side, where it would push away what lies there.
            float rise = MathF.Max(0, place.Y + clearance - start.Y);
            yield return Utils.DoActionForDuration(flightTime, t => Transform.Position = new(Motion.Lerp(start.X, place.X, Easing.Quadratic.Out(t)),
                Motion.Lerp(start.Y, place.Y, Easing.Quadratic.In(t)) + rise * MathF.Sin(MathF.PI * t), place.Z));
            // Meanwhile the child may have built something there, or carried the place off.
            if (studs != null && Vector3.Distance(place, studs.Transform.Position) < near) AttachToPoint(studs);
        }
    }

    /// <summary>One comes down after the other, out of the cloud or out of somebody's hands: so they stand on each other, not in each other.</summary>
    public IEnumerator InTurn(IEnumerator comingDown)
    {
        var board = buildComponent.BuildingController;
        board.LandingBricks.Add(buildComponent);
        try
        {
            // Some begin in a depth of their own.
            yield return Wait.NextStep;
            yield return Wait.Until(() => board.LandingBricks[0] == buildComponent);
            yield return comingDown;
        }
        finally
        {
            board.LandingBricks.Remove(buildComponent);
        }
    }

    public virtual void SpawnTossAwayParticles()
    {
        RemoveTrail();
        activeDisappearTrail = BrickEffects.ShowFlight(Transform, disapperParticleSystem, disapperTrail);
    }

    private void RemoveTrail()
    {
        activeDisappearTrail?.Transform.Destroy();
        activeDisappearTrail = null;
    }

    private bool IsFlying => rBody != null && rBody.Velocity.LengthSquared() > atRest;

    private IEnumerator Fly(Vector3 velocity)
    {
        if (rBody != null) rBody.Velocity = velocity;
        yield return ComeToRest();
    }

    /// <summary>What lies half outside the picture slides back in.</summary>
    private IEnumerator ComeToRest()
    {
        // When the hand opens, it stands still for a moment, too.
        for (float still = 0; still < settled && !IsDragging; still = IsFlying ? 0 : still + Time.StepSeconds) yield return Wait.NextStep;
        // Whoever is behind it now shows himself.
        buildComponent.BuildingController.ClearTheView();
        if (rBody == null) yield break;
        rBody.Velocity = Vector3.Zero;
        if (PlaceBelow() is { } place)
        {
            AttachToPoint(place);
            Drop();
            yield break;
        }
        float way = WayIntoPicture;
        if (IsDragging || IsAttached || MathF.Abs(way) < beyondEdge) yield break;
        // What stands there has pushed it out again: before that there is room.
        if (Time.Now < slidInAt + pushedOutWithin)
        {
            slidInAt = float.NegativeInfinity;
            GetLoose();
            yield break;
        }
        slidInAt = Time.Now;
        this.MoveTo(Axis.X, Transform.Position.X + way, slideTime, Ease.OutSine).While(() => !IsDragging && !IsAttached);
    }

    /// <summary>Whatever has fallen straight onto a place stands there as if it had been put, unless it would hang in the air by a stud at its edge.</summary>
    private AttachPoint? PlaceBelow()
    {
        if (IsDragging || IsAttached || Transform.Up.Y < upright || WayOffEdge(Foot) != 0) return null;
        buildComponent.BuildingController.SetComponentAttachPoints(buildComponent);
        return attachPoints.Where(place => place is BuildAttachPoint && Vector3.Distance(place.Transform.Position, Transform.Position) < besidePlace)
            .OrderBy(place => Vector3.Distance(place.Transform.Position, Transform.Position)).FirstOrDefault(place => place.IsAvailable && place.CanAttach(this));
    }

    private IEnumerator FlyAway(Vector3 velocity)
    {
        OnThrownAway?.Invoke(Transform);
        SpawnTossAwayParticles();
        SetTouchable(false);
        if (rBody != null) rBody.Velocity = velocity * throwBoost;
        while (buildComponent.IsVisible && IsFlying) yield return Wait.NextStep;
        RemoveTrail();
        // What comes down before the child's eyes does not vanish there.
        if (buildComponent.IsVisible)
        {
            SetTouchable(true);
            toss.Forget();
            LetGo();
            yield break;
        }
        foreach (var rider in buildComponent.ModuleBricks.ToArray())
            if (rider.Exists()) rider.AttemptDestroyBuildComponent();
        buildComponent.AttemptDestroyBuildComponent();

        void SetTouchable(bool isTouchable)
        {
            IsTouchable = isTouchable;
            foreach (var rider in buildComponent.ModuleBricks) rider.IsTouchable = isTouchable;
        }
    }
}
