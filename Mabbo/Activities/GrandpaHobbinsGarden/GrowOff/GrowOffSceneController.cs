/*
 * Ties the garden together: Listen connects tools, weather, plots and animals to handlers, and
 * those pass each event on to whoever must react. Finished rain and sunshine go to every plot, and
 * a plot that reports a pumpkin sets off the celebration and Tobble's trip. Entering runs from
 * HandleTransitionIn through HandleTransitionInComplete to HandleLoadingSceneComplete, which
 * starts Invite until it has once played to its end. Many handlers first ask IsActiveScene,
 * because timers and animations can report after the child has gone.
 */
using Mabbo.Incidentals;
using Mabbo.AI;
using static Mabbo.GrandpaHobbinsGarden.GrowOffGrowBase;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>
/// Seeds fall into the plots, rain and sunshine bring them on, and pumpkins pop out that knock everybody over. Tobble fetches them with his
/// wheelbarrow, and the plots are free again.
/// </summary>
public sealed partial class GrowOffSceneController : AbstractSceneController<GrowOffSceneController>
{
    private const float cheering = 3.5f, arrival = .3f;

    public WateringCan wateringCan;
    public GrowOffSeedbox seedBrick;
    public GrowOffRainController rainController;
    public GrowOffSunshineController sunshineController;
    /// <summary>Those who can hold the can or the seeds.</summary>
    public List<GrowOffTottle> tottles = [];
    public List<GrowOffGrowBase> growBases = [];
    public GrowOffWheelbarrowDriver tobble;
    public GrowOffTottle grandpa, zindle;
    /// <summary>The buttons for rain and sun.</summary>
    public Transform UIbuttons;
    public GrowOffButterfly[] flyingIncidentals = [];
    public IncidentalSnail snail;
    public GrowOffWorm worm;
    public AbstractTappable bush;
    public ConfettiCelebration confetti;
    public SpriteRenderer rainbow;
    /// <summary>Nobody stumbles over the tools where they lie.</summary>
    public AgentObstacle wateringCanObstacle, seedBrickObstacle;

    private SceneLoader? sceneLoader;
    /// <summary>
    /// Where the can stood in Awake. SignalNextStep puts it back there before a wobble, so that
    /// hops cut short do not add up and shift it.
    /// </summary>
    private Vector3 wateringCanBasePosition;
    /// <summary>
    /// Set by the last line of Invite. Until then, each entry hides Zindle and gets the invitation
    /// ready again.
    /// </summary>
    private bool invitationToPlay;
    private Routine? invitation;

    private IEnumerable<ITouchable> Touchables => [.. tottles, wateringCan, seedBrick, .. growBases];

    protected override void Awake()
    {
        base.Awake();
        UIbuttons.Active = false;
        sceneLoader = Scene.FindAnywhere<SceneLoader>();
        sceneLoader?.OnComplete += HandleLoadingSceneComplete;
        wateringCanBasePosition = wateringCan.Transform.Position;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The loader is searched for anywhere and may outlive this controller, so the handler must
        // be taken off. It may also be gone first, hence the check.
        if (sceneLoader.Exists()) sceneLoader.OnComplete -= HandleLoadingSceneComplete;
    }

    protected override void Listen()
    {
        wateringCan.OnTap += HandleWateringCanOnTap;
        wateringCan.OnAttached += HandleWateringCanAttached;
        wateringCan.OnDetached += HandleWateringCanDetached;
        wateringCan.OnDragEnd += HandleToolDragEnd;
        seedBrick.OnTap += HandleSeedBrickOnTap;
        seedBrick.OnAttached += HandleSeedBrickAttached;
        seedBrick.OnDetached += HandleSeedBrickDetached;
        seedBrick.OnDragEnd += HandleToolDragEnd;
        rainController.OnRainPerformed += HandleRainPerformed;
        // Rain and sunshine both try for a rainbow as they start; the sun does so through
        // HandleSunshineStarted.
        rainController.OnRainStarted += ShowRainbow;
        rainController.OnButtonPressed += ResetTimeout;
        sunshineController.OnButtonPressed += ResetTimeout;
        sunshineController.OnSunshinePerformed += HandleSunshinePerformed;
        sunshineController.OnSunshineStarted += HandleSunshineStarted;
        bush.OnTap += HandleBushTap;
        snail.OnAnimationFinishedEvent += HandleSnailAnimationFinished;
        worm.OnAnimationFinishedEvent += HandleWormAnimationFinished;
        foreach (var tottle in tottles) tottle.OnTap += HandleTottleOnTap;
        foreach (var plot in growBases)
        {
            plot.OnTap += HandleOnTapGrowBase;
            plot.OnVeggieGrown += HandleVeggieGrown;
            plot.OnCharacterAttached += HandleCharacterAttachedGrowBase;
            plot.OnSunMissed += HandleSunMissed;
        }
        AddTimeoutHandlers(Touchables);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        UIbuttons.Active = true;
        if (invitationToPlay) return;
        zindle.Transform.Active = false;
        // The first seed can be sown at once.
        grandpa.WhenIdle(() => grandpa.TryPickUp(seedBrick));
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        StartRoutine(ref incidentalsRoutine, IncidentalsRoutine());
        StartRoutine(ref seedsRoutine, KeepSeedsAtHand());
        // They ripened while the child was elsewhere.
        foreach (var plot in growBases.Where(plot => plot.CurrentStage == PlantStages.Grown)) tobble.PickUpVeggieAndLeave(plot.pumpkinModel);
        // With a loader, its OnComplete makes this call. Without one nobody would, so it follows a
        // frame later.
        if (!sceneLoader.Exists()) StartRoutine(Utils.DoNextFrame(HandleLoadingSceneComplete));
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        StopRoutine(ref seedsRoutine);
        SendIncidentalsAway();
        // Hidden only once out of sight, or the child would see the buttons vanish during the
        // change of scene.
        WhenOutOfSight(() => UIbuttons.Active = false);
        // Otherwise only StopRaining ends the loop, and that waits for the end of the shower.
        rainController.StopRainSoundLoop();
    }

    /// <summary>The child sees the scene.</summary>
    private void HandleLoadingSceneComplete()
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        // Zindle is hidden until Invite shows her, so if she is visible, an invitation is under
        // way or done, and a second call must not start another.
        if (invitationToPlay || zindle.Transform.IsActive) return;
        tobble.SetupEdgePosition();
        confetti.SetConfettiPosition();
        StartRoutine(ref invitation, Invite());
    }

    private IEnumerator Invite()
    {
        // Placed beyond the right edge before she is shown, so that she walks in and does not
        // flash up at her old place.
        zindle.Transform.Position = Utils.RightOfPicture(zindle.Transform, zindle.home.standPoint.Position);
        zindle.Transform.Active = true;
        yield return zindle.SeekWithBuilder(zindle.home.standPoint).SetStoppingDistance(arrival).AsErrand();
        yield return Wait.Until(() => zindle.IsIdle);
        zindle.TurnTo(Camera.Main);
        yield return Wait.Until(() => zindle.IsIdle);
        yield return zindle.WaveAtWithBuilder();
        // Starts the pause anew, so that HandleTimeOut does not invite again right on top of this.
        ResetTimeout();
        SignalSeedPlanting();
        invitationToPlay = true;
    }

    // What was on its way as the child left comes to nothing.

    private void HandleRainPerformed()
    {
        if (!IsActiveScene) return;
        // Every plot gets the water, whatever its stage; what comes of it is up to GiveWater.
        foreach (var plot in growBases) plot.GiveWater();
    }

    private void HandleSunshinePerformed()
    {
        if (!IsActiveScene) return;
        foreach (var plot in growBases) plot.GiveSunshine();
    }

    /// <summary>Who has looked at the water sees the button only now.</summary>
    private void HandleSunMissed()
    {
        // Under a sun that already shines there is nothing to press.
        if (IsActiveScene && !sunshineController.IsSunny) sunshineController.WobbleButton();
    }

    private void HandleSunshineStarted()
    {
        if (!IsActiveScene) return;
        ShowRainbow();
        // Whoever is busy finishes first and looks up afterwards, so the reactions need not come
        // together.
        foreach (var tottle in tottles) tottle.WhenIdle(() => tottle.Marvel());
    }

    private void HandleVeggieGrown(GrowOffVegetable vegetable)
    {
        if (!IsActiveScene) return;
        ResetTimeout();
        this.ShakeCamera();
        confetti.PlayAllConfetti(cheering);
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
        // Called once for each pumpkin, so several ripening together mean several calls on the
        // same driver.
        tobble.PickUpVeggieAndLeave(vegetable);
        foreach (var tottle in tottles) tottle.FallOver();
    }

    /// <summary>Somebody is in the mud: Zindle thinks that is funny. When it is she, Grandpa is not so sure.</summary>
    private void HandleCharacterAttachedGrowBase(GrowOffTottle tottle)
    {
        if (!IsActiveScene) return;
        if (tottle != zindle) zindle.Laugh();
        else grandpa.WhenIdle(() =>
        {
            // With something in his hand he only laughs. Empty-handed, a roll below .5 makes him
            // laugh too, and any other puts him into the exasperated state.
            if (grandpa.IsHoldingProp || Dice.Value < .5f) grandpa.Laugh();
            else grandpa.TrySetState(new GrowOffExasperatedState(new IdleState()));
        });
    }

    /// <summary>
    /// The obstacle is an object of its own at the tool's place and not part of the tool. Left on
    /// while somebody holds the can, it would make everybody walk round an empty spot.
    /// </summary>
    private void HandleWateringCanAttached(IAttachable item, AttachPoint point) => wateringCanObstacle.Transform.Active = false;
    private void HandleWateringCanDetached(IAttachable item, AttachPoint point) => wateringCanObstacle.Transform.Active = true;
    private void HandleSeedBrickAttached(IAttachable item, AttachPoint point) => seedBrickObstacle.Transform.Active = false;
    private void HandleSeedBrickDetached(IAttachable item, AttachPoint point) => seedBrickObstacle.Transform.Active = true;

    /// <summary>
    /// Compares the numeric values of PlantStages, so these must stay in the order of growth. Among
    /// equals the first in the list wins, and an empty list gives null.
    /// </summary>
    private GrowOffGrowBase? MostAdvanced(IEnumerable<GrowOffGrowBase> plots) => plots.OrderByDescending(plot => plot.CurrentStage).FirstOrDefault();
}
