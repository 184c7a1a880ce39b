using Mabbo.Tottle.States.Builder;
using Mabbo.Touchables;
using Mabbo.UI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// The child builds small greenhouses after the pictures on a sign. Zindle and Tobble bring the first bricks, throw onto the plate what lies
/// about, dig for more, and hop into the door when a house is finished.
/// </summary>
public sealed partial class BuildAGreenhouseSceneController : AbstractSceneController<BuildAGreenhouseSceneController>
{
    private const float DELAY_BETWEEN_BUILD_CHALLENGES = 4, beyondEdge = 2, timeToStudy = 3, diggingTime = 4, jumpTime = .5f, hopHeight = 1.2f;
    /// <summary>Into this one somebody can hop.</summary>
    public const string DOOR_BRICK_ID = "m92094_d";

    public CloudDispenserController dispenser;
    public ChallengeBrickBuildingController brickBuildingController;
    public BrickBuildingClearBricksUI brickBuildingClearBricksUI;
    public BuildAGreenhouseInspirationSign sign;
    public ConfettiCelebration confettiCelebration;
    public ParticleSystem confettiParticlesLeft, confettiParticlesRight;
    public BuildAGreenhouseTottle tobbleTottle, zindleTottle;
    public DiggingProp pitchfork;
    public IncidentalDiggingHoleActivity diggingHoleActivity;
    public BuildAGreenhouseDoorInvitationToPlay doorInvitation;
    public IBrickBuildingAudioPlayer soundBank;

    private bool hasSceneBeenEntered;
    private GreenhousePlan plan;

    private BuildAGreenhouseTottle[] Builders => [tobbleTottle, zindleTottle];
    private bool IsSomebodyFetching => Array.Exists(Builders, builder => builder.IsSearchingForBrick());

    protected override void Listen()
    {
        plan = new(brickBuildingController);
        foreach (var builder in Builders) builder.plan = plan;
        brickBuildingController.isModelStanding = () => plan.IsHouseStanding;
        brickBuildingController.OnBuildCompleted += SignalBuildCompleted;
        brickBuildingController.OnBrickAnchored += built => StartRoutine(ClearTheView(built));
        // Behind the picture nobody would see the hoover at work.
        brickBuildingController.OnClearBricks += sign.MakeWay;
        pitchfork.OnTap += HandlePropTap;
        pitchfork.OnDragBegin += HandlePropDragBegin;
        pitchfork.OnDragEnd += HandlePropDragEnd;
        pitchfork.OnBeginDiggingIsolated += HandleIsolatedShovelDiggingBegin;
        pitchfork.OnEndDiggingIsolated += HandleIsolatedShovelDiggingEnd;
        pitchfork.OnCancelDiggingIsolated += HandleIsolatedShovelDiggingCancel;
        foreach (var builder in Builders) builder.OnTap += HandleTottleTapped;
        foreach (var element in dispenser.UIElements)
        {
            element.OnItemSpawned += HandleItemDispensed;
            // Behind the picture nobody would see where it falls.
            element.OnItemSpawned += _ => sign.MakeWay();
        }
        foreach (var hole in diggingHoleActivity.diggingHoles.OfType<BuildAGreenhouseDiggingHole>())
        {
            hole.plan = plan;
            hole.OnBrickFound += HandleItemSpawned;
        }
        sign.OnShownLarge += ResetTimeout;
        foreach (var scenery in Scene.FindAll<AbstractTappable>(withInactive: true)) scenery.OnTap += sign.HandleTapBeside;
        foreach (var brick in brickBuildingController.LooseBricks.Concat(brickBuildingController.AnchoredBricks)) HandleItemSpawned(brick);
        AddTimeoutHandlers(pitchfork);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        soundBank.HandleTransition();
        if (hasSceneBeenEntered) return;
        InviteToPlayWithFreshScene();
        hasSceneBeenEntered = true;
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        sign.ShowSmall();
    }

    public override void HandleTimeOut()
    {
        // Behind the picture nobody sees who builds.
        if (sign.IsLarge)
        {
            sign.ShowSmall();
            return;
        }
        soundBank.HandleTimeout();
        // He is showing it already.
        if (IsSomebodyFetching) return;
        var builder = Dice.Pick(Builders);
        // They show how it is done, and left to themselves they get the house done.
        if (FindWorker(builder) is { } worker && TryToGetBrickBuildingProp(out var brick, worker, isAsked: false))
        {
            worker.FindBrickAndThrowToPlinth(brick);
            return;
        }
        if (pitchfork.IsAttached)
        {
            if (!IsLawnFull && Array.Find(Builders, other => other.IsHoldingFork()) is { } digger) Dig(digger);
        }
        else if (builder.TryGetComponent<TapPlayTottleBehaviour>(out var player) && pitchfork.TryGetComponent<BaseTapPlayObject>(out var tool))
            tool.PerformTapAction(player);
        sign.CTA();
    }

    /// <summary>Both run off for bricks, and the door opens to show the fork.</summary>
    private void InviteToPlayWithFreshScene()
    {
        brickBuildingClearBricksUI.IsInteractable = false;
        var camera = Camera.Main;
        var stageRight = Scene.Create("StageRight", Utils.ScreenRightPosition(camera, Transform) + Vector3.UnitX * beyondEdge);
        var stageLeft = Scene.Create("StageLeft", Utils.ScreenLeftPosition(camera, Transform) - Vector3.UnitX * beyondEdge);
        tobbleTottle.GetBricksAndBringThemToScene(stageLeft, tobbleTottle.WaveAtWithBuilder(), OnHandleBricksInScene);
        zindleTottle.GetBricksAndBringThemToScene(stageRight, zindleTottle.CelebrateWithBuilder(), OnHandleBricksInScene);
        doorInvitation.InviteToPlay();
    }

    /// <summary>With the last brick on the ground it is time to look at what can be built.</summary>
    private void OnHandleBricksInScene()
    {
        if (!Array.TrueForAll(Builders, builder => builder.IsDraggable)) return;
        brickBuildingClearBricksUI.IsInteractable = true;
        sign.ShowLarge();
        sign.PauseInteractivity();
        // The first brick is the child's: nobody builds behind the picture.
        CancelTimeout();
        Tweens.After(timeToStudy, () =>
        {
            sign.ShowSmall();
            sign.ResumeInteractivity();
            ResetTimeout();
        }, this);
    }

    private void SignalBuildCompleted()
    {
        plan.ReleaseFinishedHouse();
        confettiParticlesLeft.Play();
        confettiParticlesRight.Play();
        confettiCelebration.PlayAllConfetti();
        Tweens.After(DELAY_BETWEEN_BUILD_CHALLENGES, AskForNextHouse, this);
        OpenForWhoeverIsShutIn();
        if (!TryDoorInteraction())
            foreach (var builder in Builders) builder.Celebrate();
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
    }

    /// <summary>The sign shows it, and the cloud what it is made of.</summary>
    private void AskForNextHouse()
    {
        // Where that has no room, the finished one hops into the middle now: later nobody would know why.
        if (brickBuildingController.TryGetBrickWithID(DOOR_BRICK_ID, out var door)) plan.MakeWayFor(door.BuildComponent);
        brickBuildingController.RefreshBuild();
        OfferForHouse();
    }

    private void OfferForHouse()
    {
        foreach (var element in dispenser.UIElements.OfType<BuildAGreenhouseBrickBuildingUIElement>()) element.OfferForHouse(plan, IsLawnFull);
    }

    /// <summary>He hops out, and misses nothing.</summary>
    private void OpenForWhoeverIsShutIn()
    {
        if (brickBuildingController.TryGetBrickWithID(DOOR_BRICK_ID, out var brick) && brick.BuildComponent.DoorwayPoint is { Attached: not null }
            && brick.BuildComponent.TryGetComponent<StrategyTouchable>(out var door)
            && door.GetMainTapStrategy() is BuildAGreenhouseDoorTapStrategy { IsOpen: false }) door.GetTopTapStrategy().Execute();
    }

    /// <summary>Somebody hops into the door of the finished house. False if nobody can.</summary>
    private bool TryDoorInteraction()
    {
        // Whoever still brings his bricks would hop in with them on his head, and out again at once.
        var builder = Array.Find(Builders, builder => builder is { IsAttached: false, IsHoldingProp: false, IsDragging: false, IsDraggable: true });
        if (builder == null || !brickBuildingController.TryGetBrickWithID(DOOR_BRICK_ID, out var brick)
            || !brick.BuildComponent.TryGetComponent<StrategyTouchable>(out var door)) return false;
        if (brick.BuildComponent.DoorwayPoint is not { } doorway) return true;
        // Somebody is there already, or the child has put flowers into the doorway.
        if (!doorway.IsAvailable || brickBuildingController.OutlineCollidesAnchoredBricks(builder, doorway)) return false;
        if (door.GetMainTapStrategy() is BuildAGreenhouseDoorTapStrategy { IsOpen: false }) door.GetTopTapStrategy().Execute();
        foreach (var loose in brickBuildingController.LooseBricks.ToList()) loose.Get<BuildAGreenhouseStackableProp>()?.ClearTheView(door.Transform);
        builder.WhenIdle(() =>
        {
            // By now the child may have taken the door away.
            if (!doorway.CanAttach(builder)) builder.Celebrate();
            else builder.JumpToAttachPoint(doorway, jumpTime, Utils.JumpCurve, doOnComplete: () =>
            {
                // The other one is as merry.
                foreach (var merry in Builders) merry.WhenIdle(() => merry.Laugh());
            });
        });
        return true;
    }

    private void HandleTottleTapped(ITouchable touchable)
    {
        ResetTimeout();
        if (touchable is BuildAGreenhouseTottle builder) AlternateReaction(builder);
    }

    /// <summary>Digs with the fork, throws a brick onto the plate, or waves.</summary>
    private void AlternateReaction(BuildAGreenhouseTottle builder)
    {
        if (builder.IsHoldingFork()) Dig(builder);
        else if (!IsSomebodyFetching && FindWorker(builder) is { } worker
            && TryToGetBrickBuildingProp(out var brick, worker, isAsked: true)) worker.FindBrickAndThrowToPlinth(brick);
        else builder.WhenIdle(() => builder.TurnTo(Camera.Main, () => builder.WhenIdle(() => builder.WaveAt(Camera.Main))));
    }

    /// <summary>Whoever stands in the house lets the other one build on, unless that one digs.</summary>
    private BuildAGreenhouseTottle? FindWorker(BuildAGreenhouseTottle tapped) =>
        Builders.Prepend(tapped).Where(builder => !builder.IsHoldingFork()).OrderBy(builder => builder.IsAttached).FirstOrDefault();

    private void Dig(BuildAGreenhouseTottle builder)
    {
        Tweens.After(diggingTime, () =>
        {
            if (IsActiveScene) ResetTimeout();
        }, this);
        // On the plate there is nothing to dig: down first.
        if (builder.IsAttached) builder.KickOff(hopHeight);
        else diggingHoleActivity.StartActivity(builder);
    }
}
