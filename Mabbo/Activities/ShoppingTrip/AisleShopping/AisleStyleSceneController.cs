/*
 * Drives the aisle scene through one field, gameplayState, which the timers and handlers consult
 * before they set anybody walking. Arrival prepares a list, registers Daddy and a child, and leads
 * to the trolley; Daddy takes hold of it, and walking makes the shelves scroll. A fetched or
 * rejected thing, a tap, a drag or a time-out leads back to StartMovingAgain. A finished list
 * stops the walk, and after the celebration the next list and the other child are set up. Delays
 * go through After, so a callback may find the scene in another state than when it was ordered.
 */
using Mabbo.Composable;
using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>
/// Daddy pushes the trolley along the shelves, and a child fetches what is on the list. With the third thing everybody celebrates; then there
/// is a new list, and the other child's turn.
/// </summary>
public sealed class AisleStyleSceneController : AbstractSceneController<AisleStyleSceneController>
{
    /// <summary>
    /// All in seconds. introWave and introList both count from the start of the intro, so the list
    /// comes three seconds after the waving begins.
    /// </summary>
    private const float arrivalWave = 2, introWave = 3, introList = 6, celebration = 3, trolleyPause = .5f, breather = 2.5f;
    private const float acceptReaction = .27f, acceptPause = 1, rejectedLook = 2;

    public enum GameplayState { Intro = 0, OffScreen = 1, Idle = 2, Fetching = 3, Celebrating = 4, Scrolling = 5 }

    public ToggleableParallaxingController parallaxingController;
    public SequenceController sequenceController;
    public AisleStyleWalkInPlaceController walkInPlaceController;
    public AisleStyleGroceryShopperController shopperController;
    public OnTimerEngineEvent hideDoorsTimer;
    public AisleStyleChecklistController checklistController;
    public AisleStyleChecklistPage checklistPanel;
    public Transform checklistButton;
    public AisleStyleToyController toyController;
    public Transform doorsObject;
    public AisleStyleZindle zindle, tobble;
    public AisleStyleDaddy daddy;
    /// <summary>
    /// Awake replaces whatever is in here with zindle, tobble and daddy.
    /// </summary>
    public List<AisleStyleTottle> tottles = [];
    public AisleStyleTrolley trolley;
    /// <summary>Whoever has left the picture comes back here.</summary>
    public Transform returnPoint;
    public GameplayState gameplayState = GameplayState.Intro;

    private Transform mainCameraTransform = null!;
    /// <summary>
    /// Taps and drag ends of all three share this one handle for GoOn.
    /// </summary>
    private Routine? goingOn;

    /// <summary>Whoever was sent for something may have been kept from it.</summary>
    private bool IsStandingStill => gameplayState == GameplayState.Idle || gameplayState == GameplayState.Fetching && !shopperController.IsFetchingItem;

    protected override void Awake()
    {
        base.Awake();
        mainCameraTransform = Camera.Main;
        tottles = [zindle, tobble, daddy];
        doorsObject.Active = false;
        // A scene that is not active at this point never gets the intro by itself:
        // HandleTransitionInComplete finds OffScreen and takes the short greeting instead.
        if (!IsActiveScene) gameplayState = GameplayState.OffScreen;
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(tottles);
        checklistPanel.OnRevealed += ResetTimeout;
        checklistPanel.OnHidden += ResetTimeout;
        foreach (var tottle in tottles)
        {
            tottle.OnVisibilityChanged += HandleTottleVisibilityChanged;
            tottle.OnTap += _ => StartRoutine(ref goingOn, GoOn());
            tottle.OnDragEnd += (_, _) => StartRoutine(ref goingOn, GoOn());
        }
        trolley.OnReturn += HandleTrolleyReturned;
        trolley.OnTap += HandleTrolleyTapped;
        sequenceController.OnSequenceComplete += HandleSequenceComplete;
        sequenceController.OnItemAccepted += HandleItemAccepted;
        sequenceController.OnItemRejected += HandleItemRejected;
        shopperController.OnShopperFetching += HandleShopperFetchingItem;
        walkInPlaceController.OnWalkingChanged += HandleWalkingInPlaceChanged;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        walkInPlaceController.RegisterTottle(daddy);
        // A list already begun survives a visit elsewhere; only without one are the shelves filled
        // anew.
        if (!sequenceController.IsInProgress) sequenceController.Setup();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (gameplayState == GameplayState.Intro)
        {
            doorsObject.Active = true;
            Intro();
            SetupChildShopper(zindle, null);
        }
        else
        {
            // Leaving the scene does not unregister the child, so its turn goes on after a return.
            // Zindle steps in only where nobody is registered.
            if (shopperController.CurrentShopper == null) SetupChildShopper(zindle, null);
            daddy.WaveAt(mainCameraTransform);
            shopperController.CurrentShopper?.WaveAt(mainCameraTransform);
            After(arrivalWave, StartMovingAgain);
        }
        checklistButton.Active = !checklistPanel.IsVisible();
        // Taken from the shelves, not simply set to Idle, so that a walk already begun still
        // counts. It also ends Intro, and the next arrival takes the other branch.
        gameplayState = parallaxingController.isScrolling ? GameplayState.Scrolling : GameplayState.Idle;
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        walkInPlaceController.StopWalking();
        walkInPlaceController.UnregisterTottle(daddy);
        // Has to follow StopWalking: if that raises OnWalkingChanged while the scene still counts
        // as active, the handler writes Idle or Fetching over this.
        gameplayState = GameplayState.OffScreen;
        checklistPanel.Hide(() => checklistButton.Active = false);
    }

    public override void HandleTimeOut()
    {
        // Intro, Celebrating, OffScreen and an errand still under way fall through both tests, so
        // a time-out disturbs none of them.
        if (gameplayState == GameplayState.Scrolling) RemindOfList();
        else if (IsStandingStill) StartMovingAgain();
    }

    private void RemindOfList()
    {
        if (checklistPanel.IsVisible()) checklistController.HighlightList();
        else checklistButton.PunchScale(new(.25f), seconds: .33f, vibrato: 4, elasticity: .45f);
        this.PlayFlat(SFX.emb_prompt);
    }

    /// <summary>Whoever was tapped or carried about has had his moment.</summary>
    private IEnumerator GoOn()
    {
        // The state is read only after both waits, since 2.5 seconds and a long drag leave time
        // for it to change.
        yield return Wait.Seconds(breather);
        yield return Wait.While(() => tottles.Exists(tottle => tottle.IsDragging));
        if (IsStandingStill) StartMovingAgain();
        // While the child fetches something, he takes hold of the trolley already.
        else if (gameplayState == GameplayState.Fetching && !daddy.IsHoldingWheelbarrow) daddy.ReturnToTrolley(trolley, onComplete: null);
    }

    // Waits for its first user.
    public void SetGameplayState(GameplayState newState) => gameplayState = newState;

    protected override void Update()
    {
        // Speed times the length of the step gives the distance; Roll divides it by the wheel's
        // radius to get the angle.
        if (parallaxingController.isScrolling) trolley.Roll(AisleShelves.SPEED * Time.StepSeconds);
    }

    private void Intro()
    {
        hideDoorsTimer.Perform();
        After(introWave, () =>
        {
            // Handing over ReturnToWheelbarrow links the intro to the first walk: Daddy goes from
            // his wave to the trolley, and from there to Walk.
            daddy.WaveAt(mainCameraTransform, ReturnToWheelbarrow);
            zindle.WaveAt(mainCameraTransform);
        });
        // Whoever has looked at it already need not put it away twice.
        bool isKnown = false;
        checklistPanel.OnRevealed += () => isKnown = true;
        StartRoutine(ShowList());

        IEnumerator ShowList()
        {
            yield return Wait.Seconds(introList);
            // Whoever the child carries would hang before it.
            yield return Wait.While(() => Finger.All.Count > 0);
            // Read last, so a look at the list during either wait counts too.
            if (!isKnown) checklistController.HighlightList();
        }
    }

    /// <summary>
    /// Passes the turn on. The former child is taken out of both controllers before the new one
    /// enters; doOnComplete runs at once if the new one is in the picture, otherwise it is left to
    /// MoveOnScreen.
    /// </summary>
    private void SetupChildShopper(AisleStyleZindle newShopper, Action? doOnComplete)
    {
        if (shopperController.CurrentShopper is { } former)
        {
            // Asks who had the turn, but calls the one who comes: after zindle it is tobble. On
            // the very first turn there is no former child and nobody is called.
            daddy.Say(former == zindle ? VO.rem_daddyhobbin_catchphrase_callout_tobble_a : VO.rem_daddyhobbin_catchphrase_callout_zindle_a);
            walkInPlaceController.UnregisterTottle(former);
            (former as AisleStyleZindle)?.MoveOffScreen();
        }
        shopperController.UnregisterShopper();
        shopperController.RegisterShopper(newShopper);
        walkInPlaceController.RegisterTottle(newShopper);
        if (newShopper.IsVisible)
        {
            // It may still be on its way out, or the child passes it on the way to another scene.
            newShopper.IsDraggable = true;
            doOnComplete?.Invoke();
        }
        else newShopper.MoveOnScreen(doOnComplete);
        HideToyFor(newShopper);
    }

    private void HideToyFor(AisleStyleZindle newShopper)
    {
        // What one sees does not vanish: whoever comes next fetches it as gladly.
        if (toyController.Current is { } toyBefore && Camera.Main.IsPointInViewport(toyBefore.Transform.Position)) return;
        // SetupToyForFig overwrites the current toy without removing it, so the old one must be
        // cleared away first.
        toyController.CleanupToy();
        // A roll of .3 hides nothing; .7 hides a toy, provided one of its places lies outside the
        // picture.
        if (Dice.Value <= .5f || toyController.SetupToyForFig(newShopper) is not { } toy) return;
        // The toy controller subscribed before this, so its Current is already empty when the
        // handler here runs.
        toy.OnCollect += HandleToyCollected;
        shopperController.RegisterItem(toy);
    }

    private void HandleShopperFetchingItem(AisleStyleTottle shopper)
    {
        if (IsActiveScene) gameplayState = GameplayState.Fetching;
    }

    private void HandleWalkingInPlaceChanged(bool isWalking)
    {
        if (!IsActiveScene) return;
        parallaxingController.isScrolling = isWalking;
        // Walking outranks an errand. When it stops, an errand still under way gives Fetching,
        // otherwise Idle.
        gameplayState = isWalking ? GameplayState.Scrolling : shopperController.IsFetchingItem ? GameplayState.Fetching : GameplayState.Idle;
    }

    /// <summary>
    /// Groceries come here through the sequence controller, a toy through HandleToyCollected once
    /// its celebration is over.
    /// </summary>
    private void HandleItemAccepted(ISequenceItem item)
    {
        if (!IsActiveScene) return;
        After(acceptReaction, () =>
        {
            if (shopperController.CurrentShopper == zindle) zindle.Say(VO.emb_zindle_catchphrase_ohgoody);
            // A toy already lies in the trolley, put there by HandleToyCollected, and needs no
            // place among the groceries.
            if (item.ID == SequenceItemID.L) return;
            trolley.ItemAdded();
            var grocery = ListedGrocery.All.First(one => one.ID == item.ID);
            trolley.Keep(grocery.Look, grocery.Size);
        });
        After(acceptPause, () =>
        {
            // Counts from the acceptance, not from the reaction at .27. If this was the last thing
            // on the list, the state is Celebrating by now and nobody sets off.
            if (gameplayState is GameplayState.Idle or GameplayState.Fetching) StartMovingAgain();
        });
    }

    private void HandleItemRejected(ISequenceItem item)
    {
        if (!IsActiveScene) return;
        foreach (var tottle in tottles) tottle.SetTemporaryObjectOfInterest(((AisleStyleSequenceItem)item).Transform, rejectedLook, overrideCurrent: true);
        // One sees why it flies back. Whoever walks on has no time for that.
        walkInPlaceController.StopWalking();
        daddy.TrySetState(new ShakeHeadState(new IdleState()));
        // As it leaves the trolley, the list hops: that is where one sees what is wanted.
        After(AisleStyleSequenceItemReceiver.SHAKE_TIME, () =>
        {
            // With the panel hidden RemindOfList takes its other branch, so it is the button that
            // hops.
            if (IsActiveScene && !checklistPanel.IsVisible()) RemindOfList();
        });
        StartMovingAgain();
    }

    private void HandleToyCollected(AisleStyleSequenceItem toy)
    {
        // OnCollect is raised just before the toy is destroyed, so its look and size are handed to
        // the trolley here.
        trolley.ToyAdded();
        trolley.KeepToy(toy.shape, toy.size);
        // Whoever walks on has no time to rejoice.
        walkInPlaceController.StopWalking();
        // Written after StopWalking, whose handler may have chosen Fetching for an errand not yet
        // closed.
        gameplayState = GameplayState.Idle;
        // The toy may be destroyed before the celebration ends; HandleItemAccepted needs no more
        // than its ID.
        if (shopperController.CurrentShopper is { } shopper) shopper.WhenIdle(() => shopper.Celebrate(doAlways: () => HandleItemAccepted(toy)));
    }

    private void HandleSequenceComplete()
    {
        // Unseen nobody celebrates: whoever comes back finds the same list again.
        if (!IsActiveScene) return;
        walkInPlaceController.StopWalking();
        trolley.Release();
        // Holds off time-outs, GoOn and the pause after an accepted item for the three seconds of
        // celebration. Set before StopWalking, it could be overwritten by the walking handler.
        gameplayState = GameplayState.Celebrating;
        this.PlayFlat(SFX.sho_shoppinglist_celebration_01);
        daddy.Say(VO.rem_daddyhobbin_catchphrase_welldone);
        foreach (var tottle in tottles)
            tottle.WhenIdle(() => tottle.TurnTo(mainCameraTransform, doOnComplete: () => tottle.WhenIdle(() => tottle.Celebrate())));
        After(celebration, () =>
        {
            sequenceController.Next();
            sequenceController.Setup();
            // Must precede SetupChildShopper: a child already in the picture runs the callback at
            // once, and a later Idle would cover the Scrolling it may bring.
            gameplayState = GameplayState.Idle;
            SetupChildShopper(shopperController.CurrentShopper == zindle ? tobble : zindle, () =>
            {
                StartRoutine(Utils.WaitUntil(() => Finger.All.Count == 0, checklistController.HighlightList));
                StartMovingAgain();
            });
        });
    }

    private void StartMovingAgain()
    {
        if (daddy.IsHoldingWheelbarrow) walkInPlaceController.Walk();
        else ReturnToWheelbarrow();
    }

    private void ReturnToWheelbarrow() => daddy.ReturnToTrolley(trolley, walkInPlaceController.Walk);

    private void HandleTrolleyTapped(ITouchable touchable)
    {
        if (!trolley.IsAttached) ReturnToWheelbarrow();
    }

    private void HandleTrolleyReturned(AisleStyleTrolley returned)
    {
        walkInPlaceController.StopWalking();
        After(trolleyPause, () =>
        {
            // Asked after the half second, in which the scene may have been left.
            if (IsActiveScene) ReturnToWheelbarrow();
        });
    }

    private void HandleTottleVisibilityChanged(MabboTottle tottle, bool isVisible)
    {
        // Whose turn is over may go.
        if (tottle != daddy && tottle != shopperController.CurrentShopper) return;
        // A tottle in the aisle refuses Seek unless idle or walking on the spot, hence the wait.
        if (!isVisible && gameplayState is not (GameplayState.Intro or GameplayState.OffScreen)) tottle.WhenIdle(() => tottle.Seek(returnPoint, doRun: true));
    }

    /// <summary>
    /// No handle is kept, so nothing here can call an action off; callbacks that depend on the
    /// scene test it themselves.
    /// </summary>
    private void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));
}
