/*
 * Runs the nap room by turning events of props, baby and needs into light, sound and the figures'
 * reactions. Listen ties the events to their handlers, HandleTransitionIn sets the room up, and
 * HandleTransitionInComplete starts Zindle's entrance the first time. From then on taps arrive
 * through the handlers, while HandleTimeOut prompts a child who does nothing. IsAsleep, read from
 * the needs controller, is asked again inside some delayed callbacks, because the baby may fall
 * asleep between a request and its turn.
 */
using Mabbo;
using Mabbo.ZindleMeetsBabyMimbi;

/// <summary>
/// The baby is tired. Dark curtains, stars, a lullaby, warm milk and a rocking cradle make it sleepier and sleepier; asleep, it is admired
/// by all, until somebody wakes it and everything begins anew.
/// </summary>
public sealed partial class NaptimeSceneController : AbstractSceneController<NaptimeSceneController>
{
    private const float lightFade = .75f, breath = 1;

    public NaptimeTottle daddyHobbin, zindle, tobblePeeking;
    public NaptimeMimbiTottle mimbi;
    public NaptimeMimbiWrapperProp mimbiWrapper;
    public NaptimeCurtains curtains;
    public NaptimeBoomboxProp naptimeBoombox;
    public NaptimeCuckooClock cuckooClock;
    public NaptimeCradle cradle;
    public BaseProp dinosaur;
    public NaptimeBottle drinkBottle;
    public NaptimeStarProjector starProjector;
    /// <summary>Where Tobble looks round the corner, where he waits, and Zindle's place in the middle of the room.</summary>
    public Transform peekInTransform, hideTransform, midSeekTransform;
    public NaptimeJumpingGround jumpingGround;
    public NaptimeNeedsController needsController;
    public MoonLamp moonLamp;
    /// <summary>The light with open curtains; behind closed ones, and under the projector's stars, each with and without the moon lamp.</summary>
    public Mood daylight;
    public (Mood WithLamp, Mood Without) darkness, starlight;

    /// <summary>
    /// What a timeout may point at; GetAvailableInteractable shuffles it, so the order in which
    /// Awake fills it means nothing.
    /// </summary>
    private readonly List<INaptimeInteractable> interactables = [];
    private readonly List<NaptimeTottle> characters = [];
    /// <summary>
    /// Becomes true when Zindle's first walk ends, even one broken off; until then
    /// HandleTransitionIn hides her and the entrance starts afresh.
    /// </summary>
    private bool invitationPlayed;
    private Routine? invitation, rescue;

    private bool IsAsleep => needsController.AllNeedsFilled;
    private ITouchable[] Touchables => [zindle, daddyHobbin, mimbiWrapper, cradle, naptimeBoombox, curtains, starProjector, drinkBottle];

    protected override void Awake()
    {
        base.Awake();
        interactables.AddRange([curtains, starProjector, drinkBottle, naptimeBoombox, cradle]);
        characters.AddRange([zindle, daddyHobbin]);
    }

    protected override void Listen()
    {
        naptimeBoombox.OnSpamTapped += OnHandleSpamTapped;
        needsController.OnAllNeedsFilled += HandleOnAllNeedsFilled;
        needsController.OnInteractionCannotComplete += HandleOnInteractionCannotComplete;
        mimbiWrapper.OnDragBegin += OnMimbiDragBegin;
        mimbiWrapper.OnDragEnd += OnMimbiDragEnd;
        drinkBottle.OnTapReactionStarted += OnBottleConsumed;
        cradle.OnTapReactionStarted += OnCradleTapReactionStarted;
        starProjector.OnTapReactionStarted += OnProjectorTapReactionStarted;
        starProjector.OnTapReactionCancelled += UpdateLight;
        moonLamp.OnSwitched += UpdateLight;
        mimbi.OnBurp += HandleOnMimbiReact;
        mimbi.OnSneeze += HandleOnMimbiReact;
        mimbi.OnNeedPickUp += HandleOnNeedPickUp;
        curtains.OnCurtainsChanged += HandleCurtainChanged;
        jumpingGround.OnCollided += OnGroundCollided;
        AddTimeoutHandlers(Touchables);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (!invitationPlayed) zindle.Transform.Active = false;
        // Tobble takes the dinosaur before he is hidden, and only if it is not attached somewhere
        // already.
        if (!dinosaur.IsAttached) tobblePeeking.TryPickUp(dinosaur);
        tobblePeeking.Transform.Active = false;
        EndVisitOfTobble();
        UpdateLight();
        mimbi.CleanMessyMouth();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        hideTransform.Position = Utils.LeftOfPicture(tobblePeeking, hideTransform.Position);
        peekInTransform.Position = Utils.ScreenLeftPosition(Camera.Main, peekInTransform) + Vector3.UnitX * peekIn;
        if (invitationPlayed) return;
        ResetTimeout();
        StartRoutine(ref invitation, PlayInvitationToPlay());
    }

    /// <summary>
    /// While the baby is awake, a lullaby first brings a word from Zindle or a yawn from
    /// DaddyHobbin, unless he sleeps. Independently of that comes one hint: a standing bottle
    /// holder waves; failing that, a random usable prop prompts; failing that, Zindle waves.
    /// </summary>
    public override void HandleTimeOut()
    {
        if (IsAsleep) return;
        if (naptimeBoombox.IsPlaying && !naptimeBoombox.IsPlayingPartyMusic)
        {
            if (Dice.Value < .5f) Sounds.Play(VO.emb_zindle_idle, this);
            else if (daddyHobbin.CurrentState is not NaptimeSleepingState) daddyHobbin.BoomboxReaction();
        }
        if (drinkBottle.IsAttached && characters.Find(figure => figure.IsHoldingBottle && !figure.IsSitting) is { } waiter)
            waiter.WhenIdle(() => waiter.WaveAt());
        else if (GetAvailableInteractable() is { } interactable) interactable.TimeOut();
        else zindle.WaveAt();
    }

    private INaptimeInteractable? GetAvailableInteractable() => interactables.Shuffle().FirstOrDefault(interactable => interactable.CanBeUsed);

    /// <summary>
    /// Zindle enters from beyond the right edge, greets the viewer and leaves a hint at a prop. She
    /// is moved before she becomes active, so that she does not flash up at her old place.
    /// </summary>
    private IEnumerator PlayInvitationToPlay()
    {
        zindle.Transform.Position = Utils.RightOfPicture(zindle, zindle.Transform.Position);
        zindle.Transform.Active = true;
        mimbi.Babble();
        yield return Wait.Until(() => zindle.IsIdle);
        var way = zindle.SeekWithBuilder(midSeekTransform).SetCancelCondition(() => IsAsleep);
        yield return way;
        // She is in the room now, wherever a child has put her meanwhile.
        invitationPlayed = true;
        // A broken-off walk skips the greeting, but the flag above is already set, so the entrance
        // is not repeated at the next visit.
        if (!way.IsComplete) yield break;
        yield return zindle.TurnToWithBuilder(Camera.Main);
        yield return Wait.Until(() => zindle.IsIdle);
        var hello = zindle.WaveAtWithBuilder();
        yield return hello;
        if (!hello.IsComplete || !this.IsShown) yield break;
        ResetTimeout();
        GetAvailableInteractable()?.TimeOut();
    }

    private void HandleCurtainChanged(bool areOpen)
    {
        // A change missed here is made up for by HandleTransitionIn, which calls UpdateLight
        // itself.
        if (IsActiveScene) UpdateLight();
    }

    /// <summary>
    /// Open curtains win over everything. With closed ones the projector picks the pair and the
    /// moon lamp the half: projector on and lamp off give starlight.Without.
    /// </summary>
    private void UpdateLight()
    {
        var dusk = starProjector.IsTurnedOn ? starlight : darkness;
        Scene.Dissolve(curtains.IsOpen ? daylight : moonLamp.IsOn ? dusk.WithLamp : dusk.Without, lightFade);
    }

    /// <summary>A small burp wakes a big man.</summary>
    private void HandleOnMimbiReact()
    {
        if (IsAsleep) return;
        if (daddyHobbin.CurrentState is NaptimeSleepingState) daddyHobbin.WakeUpStartled();
        else daddyHobbin.WhenIdle(() => daddyHobbin.Laugh());
        zindle.WhenIdle(() => zindle.Laugh());
    }

    /// <summary>
    /// The light follows even while the baby sleeps; the admiration does not. Amazed hands its
    /// second callback only to the clip, so a Zindle who sits or holds something just speaks and
    /// skips the excited waiting.
    /// </summary>
    private void OnProjectorTapReactionStarted()
    {
        UpdateLight();
        if (IsAsleep) return;
        daddyHobbin.Amazed(() => Sounds.Play(VO.rem_daddyhobbin_impressed_wow, daddyHobbin));
        zindle.Amazed(() => Sounds.Play(VO.emb_zindle_impressed_wow, zindle), () =>
        {
            if (!IsAsleep) zindle.ExcitedWaiting();
        });
    }

    private void OnCradleTapReactionStarted()
    {
        if (IsAsleep || !cradle.IsMimbiInCrib) return;
        // One of the two is drawn, and if that one is inactive, as Zindle is before her entrance,
        // nobody steps in. The routine stops short when the baby falls asleep or leaves the crib.
        var (admirer, sigh) = Dice.Value > .5f ? (daddyHobbin, VO.rem_daddyhobbin_admire_cute_awww) : (zindle, VO.emb_zindle_admire_cute_awww);
        if (admirer.Transform.IsActive)
            admirer.StartRoutine(admirer.LookAtMimbiInCrib(() => IsAsleep || !cradle.IsMimbiInCrib, () => Sounds.Play(sigh, admirer)));
    }

    private void HandleOnNeedPickUp() => StartRoutine(ref rescue, BringMimbiBack());
    private void HandleOnInteractionCannotComplete() => StartRoutine(ref rescue, BringMimbiBack());

    private IEnumerator BringMimbiBack()
    {
        // However often a child carries him off on his way.
        while (mimbiWrapper.AttachPoint is not NaptimeCribAttachPoint)
        {
            yield return Wait.Until(() => !mimbiWrapper.IsDragging);
            yield return daddyHobbin.PickUpMimbi();
            // PickUpMimbi may end with empty hands, for instance when a child grabs the baby
            // first, so the result is checked. If he holds it but could not lay it down, the next
            // round finds it in his arms and only tries the cradle again.
            if (daddyHobbin.IsHoldingMimbi) yield return daddyHobbin.PutMimbiToCrib();
            yield return Wait.Seconds(breath);
        }
    }

    private void OnBottleConsumed()
    {
        if (IsAsleep) return;
        daddyHobbin.WhenIdle(() => daddyHobbin.Cheer());
        zindle.WhenIdle(() =>
        {
            if (!IsAsleep) zindle.Cheer(PraiseMimbi);
        });
    }

    private void PraiseMimbi()
    {
        if (Dice.Value < .5f) Sounds.Play(VO.emb_zindle_eating_yumyum, zindle);
        else daddyHobbin.Say(VO.rem_daddyhobbin_catchphrase_welldone);
    }

    /// <summary>
    /// Both figures, but not Tobble, drop what they were looking at and watch the baby until
    /// OnMimbiDragEnd lets their heads wander again.
    /// </summary>
    private void OnMimbiDragBegin(ITouchable touchable, Finger finger) =>
        characters.ForEach(figure => figure.Head.SetObjectOfInterest(mimbi, overrideCurrent: true));
    private void OnMimbiDragEnd(ITouchable touchable, Finger finger) => characters.ForEach(figure => figure.Head.LookAround());

    /// <summary>That is no lullaby!</summary>
    private void OnHandleSpamTapped() =>
        daddyHobbin.StartRoutine(daddyHobbin.FreakOutAndRun(naptimeBoombox, stoppingDistance: 1, () => !naptimeBoombox.IsPlayingPartyMusic,
            naptimeBoombox.SwitchMusic));
}
