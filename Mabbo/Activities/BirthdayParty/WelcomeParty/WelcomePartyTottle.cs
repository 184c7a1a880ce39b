namespace Mabbo.BirthdayParty;

/// <summary>A guest in high spirits: jumps with full hands, takes photos, and comes back to the middle after making room for somebody.</summary>
public class WelcomePartyTottle : MabboTottle
{
    private const float nearMiddle = 3, stoppingDistance = .6f, cornered = 2, besideSeat = 1.6f;
    /// <summary>So far from the toy camera neither boots nor a present in the arms touch it.</summary>
    private const float besideCamera = 1.3f, besideCameraWithPresent = 2.2f;

    public VodoRiderCamera toyCamera;

    private TottleCollisionHandler? collisionHandler;
    private Camera mainCam = null!;
    private Transform seekTarget = null!;
    /// <summary>How deep in the room it feels at home.</summary>
    private float home;
    private float timeFled;

    protected override void Awake()
    {
        base.Awake();
        (mainCam, home) = (Camera.Main, Transform.Position.Z);
        collisionHandler = Get<TottleCollisionHandler>();
        collisionHandler?.OnFleeComplete += HandleCollisionFreeComplete;
    }

    protected override void Start()
    {
        base.Start();
        seekTarget = Scene.Create($"{Name} Seek Target", Transform.Position);
    }

    protected override void Update()
    {
        base.Update();
        timeFled = CurrentState is FleeState ? timeFled + Time.StepSeconds : 0;
        if (timeFled > cornered) StartRoutine(SlipPast());
    }

    protected override bool IsTaken(Vector3 place) => toyCamera.LiesAt(place, IsHoldingProp ? besideCameraWithPresent : besideCamera);

    public override Quaternion GetInAirDragRotation() => Motion.Euler(0, -180, 0);

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new VodoRiderHolder());
    }

    public void HandleCollisionFreeComplete(MabboTottle _)
    {
        seekTarget.Position = Transform.Position with { X = SomewhereInTheMiddle };
        // Among many guests he stays where he is, rather than hide somebody there.
        if (IsVisible && (Vector3.Distance(Transform.Position, seekTarget.Position) <= nearMiddle
            || Get<TottleManners>()?.IsSeenAt(seekTarget.Position) == false)) return;
        WhenIdle(() => Seek(seekTarget, stoppingDistance, doOnComplete: () => WhenIdle(() => TurnTo(mainCam))));
    }

    /// <summary>Where the floor is full, one sees him on the chest or beside the door.</summary>
    public override bool TryGoToSeat()
    {
        var (here, manners) = (Transform.Position, Get<TottleManners>()!);
        if (manners.HasPlaceInSight) return false;
        var seats = AttachPoints.Where(seat => seat.IsAvailable && manners.IsSeenAt(seat.Transform.Position));
        return DistanceUtils.GetNearestObject(here, seats) is { } free && SeekAttachPoint(free, besideSeat, doRun: true);
    }

    private float SomewhereInTheMiddle =>
        (Utils.ScreenLeftPosition(mainCam, Transform).X + Utils.ScreenRightPosition(mainCam, Transform).X) / 2 + Dice.Range(-2, 2);

    /// <summary>There is no way on: past the other one, back to where there is room.</summary>
    private IEnumerator SlipPast()
    {
        TrySetState(new IdleState());
        collisionHandler?.ShouldIgnoreCollisions = true;
        seekTarget.Position = new(SomewhereInTheMiddle, GroundLevel, home);
        yield return this.SeekWithBuilder(seekTarget).SetStoppingDistance(stoppingDistance);
        collisionHandler?.ShouldIgnoreCollisions = false;
        WhenIdle(() => TurnTo(mainCam));
    }

    protected override bool CanEnterState(ITottleState? state) => state switch
    {
        JumpingState or ShakePresentState => !IsDragging && !IsInAir,
        TakingPhotoAnimationState => IsIdle && !IsDragging && !IsInAir,
        FreakingState or LaughingState or WavingState => IsIdle && !IsSitting && !IsDragging,
        CheeringState or CelebratingState => IsIdle && !IsDragging,
        _ => base.CanEnterState(state),
    };
}
