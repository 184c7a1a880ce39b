using Mabbo.Tottle.States.Builder;

namespace Mabbo.KitchenFun;

/// <summary>
/// Washing up. Somebody brings a wobbling tower of dirty dishes, the child sends them into the sink, another one scrubs until the foam flies, and
/// each clean dish goes into a cupboard. When all cupboards are full there is confetti, and the next one brings new dishes.
/// </summary>
public sealed partial class KitchenCleanupSceneController : AbstractSceneController<KitchenCleanupSceneController>
{
    public readonly record struct DishColor(Colour Value);

    public enum GameState
    {
        Intro = 0,
        Play = 1,
        /// <summary>All is clean.</summary>
        ReadyForReplay = 2,
        /// <summary>Whoever brought the dishes has left.</summary>
        ReadyForNewCarrier = 3,
    }

    private const float hopTime = .3f, nearEnough = .2f, beyondEdge = 2;
    private const float behindTower = -.6f, beforeCleaner = 2.8f, pastSink = 3;
    /// <summary>Whoever looks there shows his face beside the tower.</summary>
    private static readonly Vector3 pastTower = new(3, 0, -1);
    private const float confettiTime = 3.5f, celebrationSpread = .15f, beforeReplay = 3, beforeNewCarrier = 2;

    public KitchenCleanupTottle zindle, tobble, mummy, daddy;
    /// <summary>Where the one who washes stands at first; others come in and leave at its depth.</summary>
    public Transform centerStagePoint;
    /// <summary>Where the tower is brought, and what its carrier faces, wherever he is.</summary>
    public Transform carrierSeekPoint, carrierLookPoint;
    public Transform sinkSidePoint;
    /// <summary>Before the cupboards.</summary>
    public Transform[] cupboardSeekPoints = [];
    /// <summary>On the stool at the sink.</summary>
    public AttachPoint sinkAttachPoint;
    public KitchenCleanupWobblingStack stack;
    /// <summary>As many as there are cupboards: with fewer a round never ends.</summary>
    public ITemplate<KitchenCleanupStackable>[] wobblingTemplates = [];
    public DishColor[] dishColors = [];
    public KitchenCleanupSinkDishSystem sinkDishSystem;
    public KitchenCleanupCupboardSystem cupboardSystem;
    public KitchenCleanupSuds suds;
    public ConfettiCelebration confetti;
    public KitchenCleanupBubbleProjectileController projectileController;

    private readonly List<KitchenCleanupTottle> tottles = [];
    private readonly List<KitchenCleanupStackable> activeDishes = [];
    private KitchenCleanupTottle cleanerFig = null!;
    private KitchenCleanupTottle? carrierFig, prevCarrierFig;
    private GameState gameState;

    public GameState State => gameState;
    public KitchenCleanupTottle Cleaner => cleanerFig;
    /// <summary>Nobody between two towers.</summary>
    public KitchenCleanupTottle? Carrier => carrierFig;
    /// <summary>The dishes of this round.</summary>
    public IEnumerable<KitchenCleanupDirtyDish> Dishes => activeDishes.Where(item => item.Exists()).Select(DishOf);

    private static KitchenCleanupDirtyDish DishOf(IStackableProp item) => (KitchenCleanupDirtyDish)item.Prop;

    protected override void Awake()
    {
        tottles.AddRange([zindle, tobble, mummy, daddy]);
        base.Awake();
    }

    protected override void Start()
    {
        foreach (var tottle in tottles) tottle.Transform.Active = false;
        cleanerFig = Dice.Value <= .5f ? zindle : tobble;
        carrierFig = GetNextCarrier(cleanerFig, null);
        cleanerFig.AddAttachPoint(sinkAttachPoint);
        cleanerFig.Transform.SetPlace(centerStagePoint.Position, centerStagePoint.Rotation);
        projectileController.OnSpawnProjectile += HandleProjectileSpawned;
        // Fingers take dishes, never the whole tower.
        stack.Get<BaseProp>()!.IsTouchable = false;
        base.Start();
    }

    protected override void Listen()
    {
        stack.OnStackableRemoved += HandleItemRemovedFromStack;
        sinkDishSystem.OnDishAdded += HandleDishAddedToSink;
        sinkDishSystem.OnDishRemoved += HandleDishRemovedFromSink;
        cupboardSystem.OnAllCupboardsFilled += HandleAllCupboardsFull;
        cupboardSystem.OnTap += HandleCupboardTap;
        cupboardSystem.OnDishAdded += HandleDishAddedToCupboard;
        suds.OnTap += HandleSudsTap;
        cleanerFig.OnDragEnd += HandleCleanerFigDragEnd;
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandleFigTap;
            tottle.OnDragEnd += HandleFigDragEnd;
            tottle.OnShowBubblesOnFace += HandleShowBubblesOnFace;
        }
        AddTimeoutHandlers(tottles);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (gameState == GameState.Intro) cleanerFig.Transform.Active = true;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        confetti.SetConfettiPosition();
        switch (gameState)
        {
            case GameState.Intro:
                StartRoutine(WelcomeCarrier());
                SendInCarrier();
                break;
            case GameState.Play:
                // A dish may have come to rest while the child was away.
                cupboardSystem.CheckCapacity();
                SendCleanerToWashDish();
                break;
            case GameState.ReadyForReplay:
                ReplayWithNewDishStack();
                break;
            case GameState.ReadyForNewCarrier:
                CreateAndSendInCarrier();
                break;
        }
    }

    /// <summary>Whoever has been put down or has stepped aside looks straight on: he turns until his tower hides no face.</summary>
    protected override void Update()
    {
        base.Update();
        if (carrierFig is not { IsIdle: true, IsHoldingProp: true, CurrentState: not StepAsideState } carrier) return;
        var look = carrier.Transform.Forward;
        if (look.Z < behindTower || look.X > 0 != HoldsTowerToTheRight(carrier)) FaceChild(carrier);
    }

    private bool IsBesideCleaner(KitchenCleanupTottle carrier) =>
        MathF.Abs(carrier.Transform.Position.X - cleanerFig.Transform.Position.X) < beforeCleaner;

    /// <summary>Away from whoever stands beside him, and not out of the picture.</summary>
    private bool HoldsTowerToTheRight(KitchenCleanupTottle carrier)
    {
        float x = carrier.Transform.Position.X;
        return IsBesideCleaner(carrier) ? x > cleanerFig.Transform.Position.X : x < sinkDishSystem.Transform.Position.X + pastSink;
    }

    /// <summary>The others take turns; whoever washes goes on washing.</summary>
    private KitchenCleanupTottle GetNextCarrier(KitchenCleanupTottle doNotUse, KitchenCleanupTottle? previousCarrier)
    {
        var candidates = tottles.FindAll(tottle => tottle != doNotUse);
        return candidates[previousCarrier == null ? 0 : (candidates.IndexOf(previousCarrier) + 1) % candidates.Count];
    }

    private IEnumerator WelcomeCarrier()
    {
        yield return Wait.Until(() => cleanerFig.IsIdle);
        yield return cleanerFig.TurnToWithBuilder(sinkSidePoint);
        yield return cleanerFig.JumpToWithBuilder(sinkSidePoint, hopTime, Utils.JumpCurve);
        if (carrierFig == null) yield break;
        yield return cleanerFig.TurnToWithBuilder(carrierFig);
        yield return cleanerFig.WaveAtWithBuilder().SetTarget(carrierFig);
        yield return cleanerFig.TurnToWithBuilder(Camera.Main);
    }

    private void SendInCarrier()
    {
        ResetTimeout();
        var carrier = carrierFig!;
        carrier.IsTouchable = true;
        carrier.Transform.SetPlace(Utils.LeftOfPicture(carrier, centerStagePoint.Position).Add(x: -beyondEdge), Motion.Yaw(90));
        carrier.ShouldIgnoreBounds = true;
        carrier.Transform.Active = true;
        carrier.WhenIdle(() =>
        {
            carrier.HoldDishStack(GetDishStack());
            // In any case, since the dishes come with him.
            carrier.SeekWithBuilder(carrierSeekPoint).SetStoppingDistance(nearEnough).AsErrand().DoOnComplete(() => FaceChild(carrier))
                .DoAlways(() => carrier.ShouldIgnoreBounds = false).Play();
        });
        gameState = GameState.Play;
    }

    /// <summary>Past the tower, or without one straight on.</summary>
    private void FaceChild(KitchenCleanupTottle carrier) => carrier.WhenIdle(() =>
    {
        carrierLookPoint.Position = carrier.Transform.Position + (HoldsTowerToTheRight(carrier) ? pastTower : pastTower with { X = -pastTower.X });
        if (carrier.IsHoldingProp) carrier.TurnExactlyTo(carrierLookPoint, () => carrier.head.SetObjectOfInterest(Camera.Main, overrideCurrent: true));
        else carrier.TurnTo(Camera.Main, carrier.head.LookAround);
    });

    /// <summary>Other colours, other dirt, another order.</summary>
    private KitchenCleanupWobblingStack GetDishStack()
    {
        stack.ResetTower();
        activeDishes.Clear();
        foreach (var template in wobblingTemplates.Shuffle())
        {
            var stackable = Create(template, at: stack.Transform.Position);
            var dish = DishOf(stackable);
            dish.Init(dishColors.RandomElement().Value);
            dish.AddAttachPoints(cupboardSystem.AllAttachPoints);
            dish.OnTap += HandleDishTap;
            dish.OnDragBegin += HandleDishBeginDrag;
            dish.OnDragEnd += HandleDishDragEnd;
            AddTimeoutHandlers(dish);
            stack.Add(stackable);
            activeDishes.Add(stackable);
        }
        return stack;
    }

    private void HandleAllCupboardsFull()
    {
        // With two fingers the last one can be put away twice.
        if (gameState != GameState.Play || !IsActiveScene) return;
        gameState = GameState.ReadyForReplay;
        cupboardSystem.LockDown();
        confetti.PlayAllConfetti(confettiTime);
        foreach (var dish in Dishes)
        {
            dish.OnDragBegin -= HandleDishBeginDrag;
            dish.OnDragEnd -= HandleDishDragEnd;
        }
        this.PlayFlat(SFX.emb_kids_cheer);
        float delay = 0;
        foreach (var tottle in new[] { carrierFig, cleanerFig }.Shuffle())
        {
            if (tottle != null) StartRoutine(Celebrate(tottle, delay));
            delay += celebrationSpread;
        }
        StartRoutine(Utils.DoAfter(beforeReplay, ReplayWithNewDishStack));
    }

    private static IEnumerator Celebrate(KitchenCleanupTottle tottle, float delay)
    {
        yield return Wait.Seconds(delay);
        yield return tottle.TurnToWithBuilder(Camera.Main);
        // Also if he still waves.
        yield return tottle.CelebrateWithBuilder().AsErrand();
    }

    /// <summary>If the child has left meanwhile, it waits for the return.</summary>
    private void ReplayWithNewDishStack()
    {
        if (!IsActiveScene || gameState != GameState.ReadyForReplay) return;
        ResetTimeout();
        gameState = GameState.ReadyForNewCarrier;
        cupboardSystem.ClearAll();
        cupboardSystem.Unlock();
        if (carrierFig != null) StartRoutine(Leave(carrierFig));
        (prevCarrierFig, carrierFig) = (carrierFig, null);
        StartRoutine(Utils.DoAfter(beforeNewCarrier, CreateAndSendInCarrier));
    }

    /// <summary>Nobody can stop him, and he does not stop before he is out.</summary>
    private IEnumerator Leave(KitchenCleanupTottle carrier)
    {
        carrier.IsTouchable = false;
        carrier.ShouldIgnoreBounds = true;
        var exit = Scene.Create("Way out", Utils.RightOfPicture(carrier, centerStagePoint.Position));
        yield return carrier.SeekWithBuilder(exit).SetStoppingDistance(nearEnough).AsErrand();
        carrier.Transform.Active = false;
        exit.Destroy();
    }

    private void CreateAndSendInCarrier()
    {
        if (!IsActiveScene || gameState != GameState.ReadyForNewCarrier) return;
        carrierFig = GetNextCarrier(cleanerFig, prevCarrierFig);
        prevCarrierFig = null;
        SendInCarrier();
        StartRoutine(Fret(carrierFig));
    }

    /// <summary>All that again!</summary>
    private IEnumerator Fret(KitchenCleanupTottle carrier)
    {
        yield return Wait.Until(() => cleanerFig.IsIdle);
        yield return cleanerFig.TurnToWithBuilder(carrier);
        yield return cleanerFig.FretWithBuilder();
        yield return cleanerFig.TurnToWithBuilder(Camera.Main);
    }

    private void HandleSudsTap(ITouchable touchable)
    {
        ResetTimeout();
        Sounds.Play(SFX.rem_bubble_spawn_short, suds);
        // What was fetched from a cupboard keeps hands from washing.
        if (Dishes.FirstOrDefault(dish => dish is { IsClean: false, AttachPoint: PropHoldPoint }) is { } dirty) sinkDishSystem.AddToSink(dirty);
        else SendCleanerToWashDish();
    }

    private void HandleProjectileSpawned(Transform projectile)
    {
        Sounds.Play(SFX.ffn_water_cleanup_squish_high_prob, sinkDishSystem);
        StartRoutine(Utils.DoAfter(.2f, () =>
        {
            if (!projectile.Exists()) return;
            Sounds.Play(SFX.emb_swish_small, projectile);
            Sounds.Play(SFX.ffn_bubble_spawn_short_high, projectile);
        }));
    }

    private void HandleShowBubblesOnFace()
    {
        // The smallest has nothing to say to that.
        if (carrierFig?.ReactionToSudsVO(cleanerFig.Type) is { Length: > 0 } line) carrierFig.Say(line);
    }

    public override void HandleTimeOut()
    {
        if (cleanerFig.IsHoldingCleanProp) cleanerFig.WaveAt(Camera.Main);
        else if (sinkDishSystem.HasDirtyDish)
        {
            suds.Grow();
            cleanerFig.WaveAt(Camera.Main);
        }
        else if (!stack.IsEmpty)
        {
            this.PlayFlat(SFX.emb_prompt);
            stack.HandleTimeouts();
        }
        else if (cupboardSystem.HasDirtyDish) HandleDirtyDishAddedToCupboard(cupboardSystem.FirstDirtyDish);
        else
        {
            cupboardSystem.OpenAllAvailable();
            cleanerFig.WaveAt(Camera.Main);
        }
    }
}
