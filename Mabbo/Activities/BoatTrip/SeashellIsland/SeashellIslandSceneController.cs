using Mabbo.UI;

namespace Mabbo.BoatTrip;

/// <summary>
/// Shells are hidden under mounds of sand. Once five are found, a wave smooths the beach and the next hunt begins; there is no end.
/// This file tells who listens to whom and how one hunt follows the other, the next ones tell of the digging and of what is found.
/// </summary>
public sealed partial class SeashellIslandSceneController : AbstractSceneController<SeashellIslandSceneController>
{
    public enum CollectionState { None = 0, Collecting = 1, Transitioning = 2 }

    private const int shells = 5, surprises = 2;
    private const float moundInterval = .25f, invitationDelay = .5f, cheerInterval = .35f, cheering = 5;
    private const float waveComes = 2.25f, waveStays = 2.5f, waveLeaves = 1.5f, waveReach = 10.5f;
    /// <summary>To each side of the blanket.</summary>
    private const float withoutMounds = 2.1f;
    /// <summary>Its near edge, from the middle of the blanket.</summary>
    private const float lane = 2.7f;

    public SeashellIslandSandPile sandPile;
    public SeashellIslandFlyingParticles flyingParticles;
    public SeashellIslandDirtMound[] dirtMoundsLeft, dirtMoundsRight;
    public SeashellIslandTottle zindle, grandpa;
    /// <summary>Here one lies on the blanket.</summary>
    public AttachPoint blanketAttachPoint;
    public CountCollectableController collectibles;
    public SeashellIslandShovel shovel;
    public SeashellIslandBlanket blanket;
    public SeashellIslandBucket bucket;
    public ConfettiCelebration confetti;
    public SeashellIslandWater2D water;
    public BoatTripSandCastle sandCastle;
    public IReadOnlyDictionary<SeashellIslandDirtMound.Type, ITemplate<SeashellIslandAppearingItem>> appearingItems;
    /// <summary>One for each hunt.</summary>
    public Seashells.Kind[] shellKinds;
    /// <summary>For trying out: all surprises are this.</summary>
    public SeashellIslandDirtMound.Type sillyItemTestType;

    private bool isRoundComplete;
    private int round;
    private bool shouldShowInvitationToPlay = true;
    private CollectionState collectionState;
    private float seaLevelLine;

    public SeashellIslandDirtMound.Type TestType => sillyItemTestType;
    public CollectionState State => collectionState;

    public IEnumerable<SeashellIslandDirtMound> Mounds => dirtMoundsLeft.Concat(dirtMoundsRight);
    /// <summary>
    /// There is a mound, or there will be: while the sea smooths the beach, everybody comes to the middle.
    /// Nor does anybody stay before the lane behind the front mounds: there he would soon hide somebody.
    /// </summary>
    public bool IsNoPlaceToStand(Vector3 place) => place.Z < blanket.Transform.Position.Z - lane
        || (collectionState == CollectionState.Transitioning
            ? MathF.Abs(place.X - blanket.Transform.Position.X) > withoutMounds : Mounds.Any(mound => mound.IsAt(place)));

    private SeashellIslandTottle[] Tottles => [zindle, grandpa];
    private SeashellIslandTottle? ShovelHolder => Array.Find(Tottles, tottle => tottle.IsHoldingShovel);
    private Seashells.Kind Shell => shellKinds[round];

    protected override void Awake()
    {
        base.Awake();
        seaLevelLine = water.Transform.Position.Z;
    }

    protected override void Start()
    {
        isRoundComplete = true;
        WhenAllHaveStarted(() =>
        {
            var (digger, other) = GetStartingFigs();
            digger.HoldShovel(shovel);
            other.AttachToPoint(blanketAttachPoint);
        });
        base.Start();
    }

    private (SeashellIslandTottle Digger, SeashellIslandTottle Other) GetStartingFigs() => Dice.Value > .5f ? (zindle, grandpa) : (grandpa, zindle);

    protected override void Listen()
    {
        foreach (var mound in Mounds)
        {
            mound.tapPlay.OnTapPlayInteraction += HandleDirtMoundReached;
            mound.OnDiggingComplete += HandleDiggingComplete;
            mound.OnTap += HandleDirtMoundTap;
            mound.hole.OnTap += HandleHoleTap;
        }
        foreach (var tottle in Tottles)
        {
            tottle.OnDirtFlung += HandleDirtFlung;
            tottle.OnTap += HandleTottleTap;
            tottle.OnDragBegin += HandleDraggableDragBegin;
            tottle.OnDragEnd += HandleDraggableDragEnd;
        }
        sandCastle.OnTap += HandleTappableTap;
        shovel.OnTap += HandleShovelTap;
        shovel.OnDragBegin += HandleDraggableDragBegin;
        shovel.OnDragEnd += HandleShovelDragEnd;
        shovel.OnBeginDiggingIsolated += HandleIsolatedShovelDiggingBegin;
        shovel.OnCancelDiggingIsolated += HandleIsolatedShovelDiggingCancel;
        shovel.OnEndDiggingIsolated += HandleIsolatedShovelDiggingEnd;
        shovel.OnDirtFlung += HandleDirtFlung;
        blanketAttachPoint.OnItemAttached += HandleAttachedToBlanket;
        blanketAttachPoint.OnItemDetached += HandleDetachedFromBlanket;
        blanket.OnTap += HandleBlanketTap;
        // Also while the child is elsewhere: the hunt goes on, unheard.
        collectibles.OnDisplayComplete += HandleCollectibleDisplayCountComplete;
        // Nobody reads a number that comes while the view is elsewhere or on its way.
        collectibles.OnMaxCountReached += () =>
        {
            if (!collectibles.IsActiveScene) HandleCollectibleDisplayCountComplete(isMaxCount: true);
        };
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        confetti.SetConfettiPosition();
        if (collectionState == CollectionState.Transitioning) collectibles.IsActiveScene = true;
        else collectibles.HandleTransitionComplete();
        if (shouldShowInvitationToPlay)
        {
            shouldShowInvitationToPlay = false;
            StartRoutine(Utils.DoAfter(invitationDelay, () =>
            {
                foreach (var tottle in Tottles) tottle.WhenIdle(() => tottle.WaveAt());
            }));
        }
        SetUpDirtMounds();
    }

    public override void HandleTransitionAway()
    {
        collectibles.HandleTransitionAway();
        foreach (var mound in Mounds) mound.CancelDigging();
        base.HandleTransitionAway();
    }

    /// <summary>Seven mounds pop up one after the other: five hide a shell, two a surprise.</summary>
    private void SetUpDirtMounds()
    {
        if (!isRoundComplete) return;
        isRoundComplete = false;
        (collectibles.coutnerCollectableUI.ImageUI.Picture, collectibles.coutnerCollectableUI.ImageEmptyUI.Picture) =
            (Shell.Picture, CountCollectableUI.Outlined(Shell.Picture));
        collectibles.ResetCount();
        collectibles.SetupCollectableCounters();
        if (IsActiveScene) collectibles.RevealCounterUI();
        collectionState = CollectionState.Collecting;

        int left = Dice.Value <= .5f ? 4 : 3;
        SeashellIslandDirtMound[] chosen = [.. dirtMoundsLeft.Shuffle().Take(left), .. dirtMoundsRight.Shuffle().Take(shells + surprises - left)];
        foreach (var mound in chosen)
        {
            mound.ResetType();
            mound.IsTouchable = true;
        }
        foreach (var mound in chosen.Shuffle().Take(surprises)) mound.SetSurpriseType();
        StartRoutine(RevealMounds([.. chosen.Shuffle()]));
    }

    private IEnumerator RevealMounds(SeashellIslandDirtMound[] mounds)
    {
        foreach (var mound in mounds)
        {
            mound.Reveal();
            yield return Wait.Seconds(moundInterval);
        }
        ResetTimeout();
    }

    private void HandleCollectibleDisplayCountComplete(bool isMaxCount)
    {
        ResetTimeout();
        StartRoutine(Utils.DoNextFrame(() =>
        {
            if (isMaxCount) EndHunt();
            StartRoutine(CelebrateTogether());
        }));
    }

    private IEnumerator CelebrateTogether()
    {
        foreach (var tottle in Tottles.Shuffle())
        {
            tottle.ClearWhenIdleActions();
            tottle.WhenIdle(() => tottle.TurnTo(Camera.Main, doOnComplete: () => tottle.WhenIdle(() => tottle.Celebrate())));
            yield return Wait.Seconds(cheerInterval);
        }
    }

    private void EndHunt()
    {
        collectionState = CollectionState.Transitioning;
        this.PlayFlat(SFX.emb_fireworks_mixed);
        this.PlayFlat(SFX.emb_kids_cheer);
        confetti.PlayAllConfetti();
        foreach (var tottle in Tottles.Where(tottle => blanketAttachPoint.IsOccupiedBy(tottle)))
        {
            tottle.ClearWhenIdleActions();
            tottle.TrySetState(new IdleState());
            tottle.JumpFromBlanket();
        }
        foreach (var mound in Mounds) mound.Close();
        StartRoutine(WashBeach());
    }

    /// <summary>A wave smooths the sand, and leaves new shells.</summary>
    private IEnumerator WashBeach()
    {
        yield return Wait.Seconds(cheering);
        collectibles.HideCounterUI();
        ResetTimeout();
        this.PlayFlat(SFX.bot_seawave_in);
        water.Splash(direction: -1);
        yield return water.MoveTo(Axis.Z, seaLevelLine + waveReach, waveComes);
        foreach (var mound in Mounds) mound.Hide();
        sandPile.ClearSand();
        foreach (var tottle in Tottles) tottle.WhenIdle(() => tottle.Laugh());
        yield return Wait.Seconds(waveStays);
        isRoundComplete = true;
        round = (round + 1) % shellKinds.Length;
        SetUpDirtMounds();
        this.PlayFlat(SFX.bot_seawave_out);
        water.Splash(direction: 1);
        yield return water.MoveTo(Axis.Z, seaLevelLine, waveLeaves);
        // Else the sand would fall onto an empty towel.
        if (blanketAttachPoint.IsAvailable && ShovelHolder != null)
            Array.Find(Tottles, tottle => tottle is { IsHoldingShovel: false, IsDragging: false })?.GotoBlanket(blanketAttachPoint);
    }

    /// <summary>Whoever has the shovel invites, or a mound that is still there; a shovel that lies about calls for itself.</summary>
    public override void HandleTimeOut()
    {
        var mound = Mounds.Where(mound => mound.IsAvailable).RandomElement();
        if (ShovelHolder is not { } holder) CallForShovel();
        else if (mound == null || Dice.Value <= .5f) holder.WhenIdle(() => holder.WaveAt());
        else Call(mound);
    }

    private static void Call(SeashellIslandDirtMound mound)
    {
        Sounds.Play(SFX.emb_prompt, mound);
        mound.DoTap();
    }

    /// <summary>There is nothing left in it, but over there.</summary>
    private void HandleHoleTap(ITouchable hole)
    {
        ResetTimeout();
        if (DistanceUtils.GetNearestObject(((Component)hole).Transform.Position, Mounds.Where(mound => mound.IsAvailable)) is { } mound) Call(mound);
    }

    private void CallForShovel()
    {
        Sounds.Play(SFX.emb_prompt, shovel);
        shovel.Wobble(shovel.Transform.Right);
    }

    private void HandleTappableTap(ITouchable touchable) => ResetTimeout();
    private void HandleDraggableDragBegin(ITouchable touchable, Finger finger) => CancelTimeout();
    private void HandleDraggableDragEnd(ITouchable touchable, Finger finger) => ResetTimeout();
}
