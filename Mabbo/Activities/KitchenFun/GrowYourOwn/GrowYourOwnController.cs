namespace Mabbo.KitchenFun;

/// <summary>
/// The family grows vegetables: seeds fall, somebody waters them, vegetables with faces pop out and are loaded into a wheelbarrow. When that has
/// left with three of them, the next seeds fall.
/// </summary>
public sealed partial class GrowYourOwnController : AbstractSceneController<GrowYourOwnController>
{
    /// <summary>Who somebody is: decides what is called out.</summary>
    public enum Tottles { Zindle = 0, Tobble = 1, Daddy = 2, Mummy = 3 }

    private const float betweenSeeds = .5f, canInvites = .5f, cheerSpread = .26f;

    public WateringCan wateringCan;
    public GrowYourOwnWheelBarrow wheelBarrow;
    /// <summary>In the order in which they are sown.</summary>
    public List<GrowYourOwnHarvestItemBase> sowingMounds = [];
    /// <summary>Those who water and harvest.</summary>
    public List<GrowYourOwnTottle> tottles = [];
    public List<BaseTapPlayObject> tapPlaySowingMounds = [];
    public GrowYourOwnTottle zindle, tobble;

    private SceneLoader? sceneLoader;
    private Vector3 wateringCanBasePosition;
    private bool isIntroComplete, isFirstDriveIn = true;

    private IEnumerable<GrowYourOwnTottle> VisibleTottles => tottles.Where(tottle => tottle.Transform.IsActive && tottle.IsVisible);

    protected override void Awake()
    {
        base.Awake();
        sceneLoader = Scene.FindAnywhere<SceneLoader>();
        sceneLoader?.OnComplete += HandleLoadingSceneComplete;
        wateringCanBasePosition = wateringCan.Transform.Position;
    }

    protected override void Start()
    {
        base.Start();
        // He comes in the wheelbarrow.
        tobble.Transform.Active = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (sceneLoader.Exists()) sceneLoader.OnComplete -= HandleLoadingSceneComplete;
    }

    protected override void Listen()
    {
        wheelBarrow.OnFullyLoaded += HandleFullyLoaded;
        wheelBarrow.OnDriveAway += HandleWheelBarrowDriveAway;
        foreach (var mound in sowingMounds)
        {
            mound.OnFullyGrown += HandleFullyGrown;
            mound.OnTap += HandleOnTapSowingMound;
            mound.Vegetable.OnAttached += HandleOnVegetableAttached;
        }
        foreach (var tottle in tottles) tottle.OnTap += HandleTottleOnTap;
        wateringCan.OnTap += HandleWateringCanOnTap;
        wateringCan.OnDragBegin += HandleWateringCanDragBegin;
        wateringCan.OnDragEnd += HandleWateringCanDragEnd;
        wateringCan.OnReturnedToOriginalPosition += HandleWateringCanReturned;
        wateringCan.OnAttached += HandleWateringCanAttached;
        AddTimeoutHandlers(Touchables);
        foreach (var mound in tapPlaySowingMounds) mound.OnTapPlayInteraction += HandleWaterWanted;
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        wheelBarrow.HandleTransitionAway();
    }

    private IEnumerable<ITouchable> Touchables => [.. tottles, wheelBarrow, wateringCan, .. sowingMounds, .. sowingMounds.Select(mound => mound.Vegetable)];

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (!sceneLoader.Exists()) StartRoutine(Utils.DoNextFrame(HandleLoadingSceneComplete));
    }

    /// <summary>The child sees the scene.</summary>
    private void HandleLoadingSceneComplete()
    {
        if (!IsActiveScene) return;
        wheelBarrow.ResetCycleIfInterrupted();
        // It ripened as the child left, and may be in somebody's hands by now.
        if (CanHarvest) CallWheelBarrow();
        if (isIntroComplete)
        {
            // While the child was away they turned to where it was.
            foreach (var tottle in VisibleTottles) tottle.WhenIdle(() => tottle.TurnTo(Camera.Main));
            return;
        }
        wheelBarrow.HandleTransitionInComplete();
        zindle.WaveAt();
        DropSeeds();
    }

    private void DropSeeds()
    {
        for (int i = 0; i < sowingMounds.Count; i++)
            sowingMounds[i].DropSeed(betweenSeeds * i, isIntroComplete, i < sowingMounds.Count - 1 ? null
                : () => StartRoutine(Utils.DoAfter(canInvites, WobbleWateringCan)));
        isIntroComplete = true;
    }

    private void HandleFullyGrown()
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        foreach (var tottle in VisibleTottles) StartRoutine(CheerInSight(tottle));
        CallWheelBarrow();
    }

    /// <summary>Nobody rejoices right before what has just popped out.</summary>
    private static IEnumerator CheerInSight(GrowYourOwnTottle tottle)
    {
        tottle.Get<TottleManners>()!.ClearTheView();
        yield return Wait.Seconds(Dice.Range(0, cheerSpread));
        // It would arrive with its back to the child.
        if (tottle.CurrentState is SeekState) yield break;
        if (tottle.CurrentState is StepAsideState)
        {
            yield return Wait.While(() => tottle.CurrentState is StepAsideState);
            // Called away meanwhile, it would cheer with its back to the child.
            if (!tottle.IsIdle) yield break;
        }
        tottle.WhenIdle(() => tottle.Cheer());
    }

    private void CallWheelBarrow()
    {
        if (!wheelBarrow.IsAway) return;
        wheelBarrow.DriveIn();
        if (isFirstDriveIn) zindle.Say(VO.emb_zindle_catchphrase_callout_tobble_c);
        isFirstDriveIn = false;
    }

    /// <summary>The driver calls over whoever has picked one up.</summary>
    private void HandleOnVegetableAttached(IAttachable vegetable, AttachPoint point)
    {
        if (IsActiveScene && point is not GrowYourOwnVegetableAttachPoint) wheelBarrow.DriverWave();
    }

    private void HandleFullyLoaded()
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        foreach (var tottle in tottles)
            StartRoutine(Utils.DoAfter(Dice.Range(.5f, .56f), () => tottle.WhenIdle(() =>
                tottle.TrySetState(new CelebrationSpinState(new IdleState(), () => tottle.LookAtTransform(wheelBarrow.CurrentDriver))))));
    }

    private void HandleWheelBarrowDriveAway()
    {
        if (!IsActiveScene) return;
        foreach (var tottle in tottles) tottle.TurnToCameraAndLookAround();
        ResetTimeout();
        DropSeeds();
    }

    /// <summary>For whoever cannot wait.</summary>
    public void GrowAllVegetables()
    {
        foreach (var mound in sowingMounds) mound.GrowInstantly();
    }
}
