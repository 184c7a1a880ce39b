using Mabbo.Composable;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// At the till: groceries come out of the trolley one by one, ride along the belt, and are thrown from hand to hand onto a tower in the basket. With the
/// fourth one the family carries it home, and the next shopping trip begins. Meanwhile Daddy would like to add a snack.
/// </summary>
public sealed partial class CheckItOutSceneController : AbstractSceneController<CheckItOutSceneController>
{
    /// <summary>One of the family, and where the day begins.</summary>
    public sealed record Hobbin(MabboTottle fig, Transform startPoint, Vector3 startRotation)
    {
        public MabboTottle Fig => fig;
        public Transform StartPoint => startPoint;
        public Vector3 StartRotation => startRotation;
    }

    private const int groceriesInTrolley = 4, towerGoal = 3;
    private const float arrivalDistance = .1f, sillyDelay = 1.5f, cooldownAfterSnack = 30, cooldownAfterReset = 25, fetchChance = .33f;

    public Hobbin zindle, tobble, mummy, daddy;
    /// <summary>All that can come out of the trolley.</summary>
    public List<CheckItOutProp> groceries = [];
    public CheckItOutBasketProp basket;
    /// <summary>Both hands of Daddy, who carries the basket home.</summary>
    public PropHoldPoint daddyHobbinBasketHoldPoint;
    public CheckItOutTrolley trolley;
    public UnpackPropJob unpackPropJob;
    public CheckItOutThrowPropJob throwJob;
    public PickUpPropJob frontPickupJob;
    public FetchSnackJob fetchSnackJob;
    public RemoveSnackJob returnSnackJob;
    public FetchToyJob fetchDinoJob, fetchTeddyJob;
    /// <summary>A ring calls Mummy, who then does by hand what the belt does by itself.</summary>
    public CheckItOutTill till;
    public CheckItOutJobController tillJobs;
    /// <summary>Where the next grocery waits.</summary>
    public AttachPoint hiddenGroceryPoint;
    public TottleStandPoint mummyHobbinStandPoint, daddyHobbinStandPoint;
    public List<TottleStandPoint> childStandPoints = [];
    /// <summary>Still to come out of the trolley.</summary>
    public List<CheckItOutProp> hiddenGroceries = [];
    /// <summary>On the tower.</summary>
    public List<CheckItOutProp> collectedGroceries = [];
    public Transform mummyForegroundPoint, tobbleForegroundPoint, offscreenPoint, basketWayHome, groceryHidePoint, basketStartPoint, propReturnToScreenPoint,
        conveyorTransform;
    public WobblingTowerActivity wobblingTower;
    public OnTimerEngineEvent hideDoorTimer, revealDoorTimer;
    public List<Hobbin> hobbins = [];

    private Transform mainCameraPoint;
    private bool isAwaitingSnackCooldown, isIntroPlayed;
    private Routine? finishing;

    protected override void Awake()
    {
        base.Awake();
        mainCameraPoint = Camera.Main.Transform;
        hobbins = [zindle, tobble, mummy, daddy];
        hiddenGroceryPoint.OnItemAttached += HandleGroceryAttachedToTrolley;
        hiddenGroceryPoint.OnItemDetached += HandleGroceryRemovedFromTrolley;
    }

    protected override void Start()
    {
        base.Start();
        foreach (var prop in groceries) prop.Hide(groceryHidePoint);
        ResetScene(hideDoors: false);
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(hobbins.Select(hobbin => hobbin.fig).Concat<ITouchable>(groceries));
        foreach (var hobbin in hobbins) hobbin.fig.OnTap += HandleTottleTap;
        foreach (var prop in groceries)
        {
            prop.OnTap += HandleGroceryTapped;
            prop.OnVisibilityChanged += HandlePropVisibilityChanged;
        }
        trolley.OnTap += _ => RevealProp();
        till.OnRing += CallMummy;
        tillJobs.OnItemWaits += () => StartRoutine(ref finishing, FinishAtTill());
        wobblingTower.OnStackableAdded += HandleStackableAdded;
        wobblingTower.OnStackableRemoved += stackable => collectedGroceries.Remove((CheckItOutProp)stackable);
        throwJob.OnPropTapped += HandleThrowJobTap;
        frontPickupJob.OnPropTap += HandleFallenPropTapped;
        unpackPropJob.OnPropUnpacked += HandleOnPropUnpacked;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        Sounds.Play(SFX.sho_conveyorbelt_loop, conveyorTransform);
        if (!isIntroPlayed) trolley.Transform.Active = daddy.fig.Transform.Active = false;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (!isIntroPlayed) ArriveInScene(daddy.fig);
        else if (IsTowerComplete) FamilyExitScene();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        Sounds.Stop(SFX.sho_conveyorbelt_loop, conveyorTransform);
    }

    /// <summary>Daddy would like a snack, and Mummy takes it back. Else somebody waves.</summary>
    public override void HandleTimeOut()
    {
        if (isLeaving) return;
        if (returnSnackJob.IsReady && CanWorkAtTill)
        {
            RunErrand(returnSnackJob, mummy.fig);
            isAwaitingSnackCooldown = true;
            StartRoutine(Utils.DoAfter(sillyDelay, () => zindle.fig.Say(VO.emb_zindle_catchphrase_sillydaddy)));
            StartRoutine(Utils.DoAfter(cooldownAfterSnack, EndSnackCooldown));
        }
        else if (throwJob.CanWork) mummy.fig.WaveAt(mainCameraPoint);
        else if (IsTrolleyEmpty) FinishRound();
        // Whoever already holds something would go for nothing, and take it along. What the child has asked for comes first.
        else if (fetchSnackJob.IsReady && daddy.fig is { HasNothingToDo: true, IsHoldingProp: false } && Dice.Value > fetchChance && !isAwaitingSnackCooldown)
            RunErrand(fetchSnackJob, daddy.fig);
        else daddy.fig.WaveAt(mainCameraPoint);
    }

    /// <summary>Nobody is carried off while about it.</summary>
    private static void RunErrand(AbstractJob job, MabboTottle fig)
    {
        fig.IsDraggable = false;
        job.Work(fig, doAlways: () => fig.IsDraggable = true);
    }

    private void EndSnackCooldown() => isAwaitingSnackCooldown = false;

    private void HandleTottleTap(ITouchable touchable)
    {
        if (isLeaving || touchable is not MabboTottle fig) return;
        // Whoever has something to do does not wave first.
        if (fig == daddy.fig && fig.HasTime)
        {
            fig.IsTapHandled = CanUnpack;
            if (CanUnpack) RevealProp();
            else if (IsTrolleyEmpty) FinishRound();
        }
        else if (fig == mummy.fig && fig.HasTime)
        {
            bool hasToThrow = throwJob.IsReady || fig.IsHoldingProp;
            fig.IsTapHandled = hasToThrow || tillJobs.IsHalfDone && CanWorkAtTill;
            if (hasToThrow) throwJob.Work(fig);
            else if (tillJobs.IsHalfDone) CallMummy();
            else if (IsTrolleyEmpty) FinishRound();
        }
        if (fig == zindle.fig || fig == tobble.fig) SendChild(fig);
    }

    /// <summary>What it holds goes onto the tower. With free hands it fetches what lies about, also what no finger reaches behind somebody.</summary>
    private void SendChild(MabboTottle child)
    {
        if (child.HeldProps.FirstOrDefault() is CheckItOutProp prop)
        {
            child.IsTapHandled = true;
            prop.ThrowOnto(wobblingTower);
        }
        else if (child.HasTime && !child.IsHoldingProp && frontPickupJob.CanWork)
        {
            child.IsTapHandled = true;
            FetchFallenProp(child);
        }
    }

    private void HandleThrowJobTap(BaseProp prop)
    {
        if (!isLeaving && mummy.fig.HasTime) throwJob.Work(mummy.fig);
    }

    private void HandleFallenPropTapped(BaseProp prop)
    {
        if (isLeaving) return;
        if (ChildWithFreeHands is { } fetcher) FetchFallenProp(fetcher);
        else prop.PunchPosition(new(0, .15f, 0), .25f, vibrato: 10, elasticity: 1);
    }

    private void HandleOnPropUnpacked(BaseProp prop)
    {
        if (!IsActiveScene) return;
        if (prop == fetchDinoJob.Toy)
        {
            tobble.fig.Say(VO.emb_tobble_catchphrase_dinosaur_grr);
            FetchToy(fetchDinoJob, tobble.fig);
        }
        else if (prop == fetchTeddyJob.Toy)
        {
            zindle.fig.Say(VO.emb_zindle_catchphrase_teddy);
            FetchToy(fetchTeddyJob, zindle.fig);
        }
    }

    /// <summary>For it a child drops what is in its hand, and the other one picks that up.</summary>
    private void FetchToy(FetchToyJob job, MabboTottle child) => job.Work(child, doAlways: () =>
    {
        ComeBack(child);
        if (!isLeaving && frontPickupJob.CanWork && ChildWithFreeHands is { } friend) FetchFallenProp(friend);
    });

    private void FetchFallenProp(MabboTottle child) => frontPickupJob.Work(child, doAlways: () => ComeBack(child));

    /// <summary>Whoever stays there hides the belt or a friend, and shows the child only a back.</summary>
    private void ComeBack(MabboTottle child)
    {
        if (!isLeaving) childStandPoints.Find(place => place.tottle == child)?.CallTottle();
    }
}
