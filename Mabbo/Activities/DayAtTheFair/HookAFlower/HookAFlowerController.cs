/*
 * Ties the sequence, the fishing, the floating flowers and the tottles together by listening to
 * their events. The first transition in sets up a sequence and, once complete, brings in somebody
 * to fish. A tapped flower becomes the item to hook and a cast is tried; an accepted one leads to
 * the next options, and a finished sequence to the next tottle. fishingTottle is null until the
 * first one is called in, which tells a fresh scene from a return.
 */
using Mabbo.SequenceGame;
using Quillamar;

namespace Mabbo.DayAtTheFair;

/// <summary>
/// Flowers float past a stall of the fair. Somebody hooks one after the other with a rod, until the child's tower looks like the one beside it;
/// then there is a prize, and the next one has a turn.
/// </summary>
public sealed partial class HookAFlowerController : AbstractSceneController<HookAFlowerController>
{
    public HookAFlowerSequenceController sequenceController;
    public HookAFlowerFishingController fishingController;
    public HookAFlowerFishingRod fishingRod;
    /// <summary>They take turns.</summary>
    public List<HookAFlowerFishingTottle> tottles = [];
    /// <summary>Where they leave, and where they fish.</summary>
    public Transform seekLeftTransform, seekMidTransform;
    public HookAFlowerFloatingFlowersController floatingFlowersController;
    public HookAFlowerRewardController rewardController;
    public List<BaseProp> buildableTowers = [];
    public ConfettiCelebration confettiCelebration;
    public List<IEnterIncidental> incidentals = [];

    /// <summary>
    /// The flowers listened to at present, kept so that the handlers can be taken off again.
    /// </summary>
    private List<HookAFlowerFlowerProp> sequenceOptions = [];
    private Camera mainCamera = null!;

    protected override void Start()
    {
        mainCamera = Camera.Main;
        // All of them wait switched off; NewTottleComeInToFish switches on the one whose turn it
        // is.
        foreach (var tottle in tottles) tottle.Transform.Active = false;
        base.Start();
    }

    protected override void Listen()
    {
        sequenceController.OnSequenceComplete += HandleOnSequenceComplete;
        sequenceController.OnItemAccepted += HandleOnItemAccepted;
        sequenceController.OnOptionsSetup += HandleOnOptionsSetup;
        sequenceController.OnSequenceSetup += HandleOnSetupSequence;
        fishingRod.OnTap += HandleFishingRodOnTap;
        foreach (var tower in buildableTowers) tower.OnTap += HandleOnTowerTapped;
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandleTottleTapped;
            tottle.OnDragEnd += HandleTottleSetDown;
        }
        AddTimeoutHandlers([.. tottles, fishingRod]);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (fishingTottle == null) sequenceController.Setup();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (fishingTottle == null)
        {
            // Shuffled only before the first turn, because fishingTottlesIndex counts through this
            // list. The index is raised before it is used, so three tottles come in the order 1,
            // 2, 0.
            tottles.Shuffle();
            floatingFlowersController.FloatGroupIn();
            NewTottleComeInToFish();
        }
        // Needed on a return too, since leaving stops the routine.
        StartRoutine(ref incidentalsRoutine, IncidentalsRoutine());
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        incidentalsRoutine?.Stop();
        // The field isn't cleared when a visitor goes, so Exit may be called on one that has been
        // told to leave already. It is null if nobody has come yet.
        currentIncidental?.Exit();
    }

    /// <summary>
    /// Gives a hint after a while without play. With something on the hook, the tottle only waves.
    /// Otherwise he is sent for the rod or back to his spot if need be, and chance picks the hint:
    /// the tower's flower at the current index spins, or the right flower wobbles with a sound.
    /// </summary>
    public override void HandleTimeOut()
    {
        if (!sequenceController.IsInProgress || fishingTottle == null) return;
        if (fishingController.ActiveFishingItem != null)
        {
            fishingTottle.FishingWaveAt(mainCamera);
            return;
        }
        FetchRod();
        ComeForward();
        if (Dice.Value < .5f)
        {
            // An index past the end of the tower gives null, and then nothing spins.
            sequenceController.FlowerSetup.FlowersInTower.ElementAtOrDefault(sequenceController.CurrentSequenceIndex)?.Spin(playAudio: IsActiveScene);
            return;
        }
        // A right flower that sits on no attach point gets no hint.
        if (!IsActiveScene || sequenceController.FlowerSetup.TryGetCorrectFlowerProp() is not { IsAttached: true } flower) return;
        Sounds.Play(SFX.emb_prompt);
        flower.spinGroup.Wobble();
    }

    /// <summary>
    /// The first options of a sequence take the same path as the later ones.
    /// </summary>
    private void HandleOnSetupSequence() => HandleOnOptionsSetup(sequenceController.FlowerSetup.GeneratedOptions);

    private void HandleOnOptionsSetup(List<HookAFlowerFlowerProp> flowers)
    {
        // The old handlers come off before the new ones go on; otherwise a flower that is in both
        // lists would answer each tap twice.
        foreach (var flower in sequenceOptions)
        {
            flower.OnTap -= HandleOnFlowerTapped;
            flower.OnDragBegin -= HandleOnFlowerOnDragBegin;
            flower.OnTouchEnd -= HandleOnFlowerTouchEnd;
        }
        sequenceOptions = flowers;
        foreach (var flower in sequenceOptions)
        {
            flower.OnTap += HandleOnFlowerTapped;
            flower.OnDragBegin += HandleOnFlowerOnDragBegin;
            flower.OnTouchEnd += HandleOnFlowerTouchEnd;
        }
        // What was chosen before drifts away.
        fishingController.ItemToHook = null;
    }

    private void HandleOnFlowerTapped(ITouchable touchable)
    {
        ResetTimeout();
        // A flower that already sits on the child's tower is not fished for again.
        if (touchable is not HookAFlowerFlowerProp flower || flower.AttachPoint is HookAFlowerUserSequenceAttachPoints) return;
        // The one on the hook comes first.
        if (fishingController.ActiveFishingItem == null) fishingController.ItemToHook = flower;
        TryToFish();
        // Whoever is still on his way or waving casts afterwards.
        if (fishingTottle is { IsIdle: false, FishingBehavior: { FishingState: HookAFlowerFishingBehavior.FishingStates.WaitingToCast } fisher } tottle)
            tottle.WhenIdle(() =>
            {
                // Asked again because things may change before he is idle: another flower may have
                // been tapped, or new options may have set ItemToHook to null. This cast is then
                // dropped.
                if (fishingController.ItemToHook == flower && fisher.FishingState == HookAFlowerFishingBehavior.FishingStates.WaitingToCast) fisher.TryToFish();
            });
    }

    private void HandleOnFlowerOnDragBegin(ITouchable touchable, Finger finger) => ResetTimeout();

    /// <summary>Whoever pulls at the flower on the hook helps to land it.</summary>
    private void HandleOnFlowerTouchEnd(ITouchable touchable, Finger finger)
    {
        // With nothing on the hook the right side is null and matches no touched flower.
        if (touchable == (ITouchable?)fishingController.ActiveFishingItem) TryToFish();
    }

    private void HandleFishingRodOnTap(ITouchable touchable) => TryToFish();

    private void HandleOnTowerTapped(ITouchable touchable)
    {
        // Between a finished sequence and the next one, a tap on a tower casts nothing.
        if (sequenceController.IsInProgress) TryToFish();
    }

    private void HandleTottleTapped(ITouchable touchable) => FetchRod();

    private void TryToFish()
    {
        // Comes first, so that a tottle with empty hands takes the rod, or sets off for it, before
        // he is asked to fish.
        FetchRod();
        fishingController.ActiveFishingTottle?.TryToFish();
    }

    /// <summary>The right flower sits on the child's tower.</summary>
    private void HandleOnItemAccepted(ISequenceItem item)
    {
        ResetTimeout();
        floatingFlowersController.LetGoOf((HookAFlowerFlowerProp)item);
        // When no options are left, nothing floats in here; HandOver brings the next group after
        // the celebration.
        if (sequenceController.TryGetNextOptions()) floatingFlowersController.FloatGroupIn();
        // A flower can be accepted while something still hangs on the hook; the fishing then
        // starts over for the new options.
        if (fishingController.ActiveFishingItem != null) fishingTottle?.FishingBehavior.Reset();
    }
}
