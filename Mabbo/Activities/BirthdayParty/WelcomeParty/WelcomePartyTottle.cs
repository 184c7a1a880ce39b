namespace Mabbo.BirthdayParty;

/// <summary>A guest in high spirits: jumps with full hands, takes photos, and comes back to the middle after making room for somebody.</summary>
public class WelcomePartyTottle : MabboTottle
{
    private const float nearMiddle = 3, stoppingDistance = .6f;

    private TottleCollisionHandler? collisionHandler;
    private Camera mainCam = null!;
    private Transform seekTarget = null!;

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        collisionHandler = Get<TottleCollisionHandler>();
        collisionHandler?.OnFleeComplete += HandleCollisionFreeComplete;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        collisionHandler?.OnFleeComplete -= HandleCollisionFreeComplete;
    }

    protected override void Start()
    {
        base.Start();
        seekTarget = Scene.Create($"{Name} Seek Target", Transform.Position);
    }

    public override Quaternion GetInAirDragRotation() => Motion.Euler(0, -180, 0);

    protected override void AddPropHolderComponents()
    {
        base.AddPropHolderComponents();
        propHolderFactory.AddPropHolderComponent(new VodoRiderHolder());
    }

    public void HandleCollisionFreeComplete(MabboTottle _)
    {
        float middle = (Utils.ScreenLeftPosition(mainCam, Transform).X + Utils.ScreenRightPosition(mainCam, Transform).X) / 2;
        seekTarget.Position = Transform.Position with { X = middle + Dice.Range(-2, 2) };
        if (IsVisible && Vector3.Distance(Transform.Position, seekTarget.Position) <= nearMiddle) return;
        WhenIdle(() => Seek(seekTarget, stoppingDistance, doOnComplete: () => WhenIdle(() => TurnTo(mainCam))));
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
