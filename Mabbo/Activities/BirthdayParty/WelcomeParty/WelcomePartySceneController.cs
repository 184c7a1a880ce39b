namespace Mabbo.BirthdayParty;

/// <summary>
/// Zindle's party begins. A tap opens the invitation, Harlo and Lomira bring their presents, and everybody may shake them, take a balloon,
/// blow bubbles and let visitors in. Guests arrive once; after that it is free play without an end.
/// </summary>
public sealed partial class WelcomePartySceneController : AbstractSceneController<WelcomePartySceneController>
{
    private const float introFade = 1.3f, partyDelay = 1.05f, cameoDelay = 10;

    public WelcomePartyInvitation welcomeInvitation;
    public MabboTottle zindle, tobble;
    public MabboTottle harlo, lomira;
    public BaseProp harloGift, lomiraGift;
    /// <summary>Where each guest stops, and what he turns to before he puts his present down.</summary>
    public Transform harloEntryPoint, lomiraEntryPoint, tableTransform;
    public CameoDoor cameoDoor;
    public AbstractTappable invitationTappable;
    public VodoRiderController vodoRiderController;
    public VodoRiderCamera vodoRiderCamera;
    public BalloonGroupDispenser balloonGroupDispenser;
    public PoppingBubbleController poppingBubbleController;
    /// <summary>All of them, the two that the guests bring included.</summary>
    public List<BaseProp> presents = [];
    public Transform presentTable;
    /// <summary>What else counts as play.</summary>
    public List<AbstractTouchable> sceneProps = [];

    private readonly List<MabboTottle> tottles = [];
    /// <summary>Also who still waits behind the door.</summary>
    private readonly List<MabboTottle> everybody = [];
    private Camera mainCam = null!;
    private bool hasInviteBeenDisplayed, hasGuestIntroHappened;

    private IEnumerable<ITouchable> Touchables => [.. everybody, .. presents, .. poppingBubbleController.Bubbles, .. sceneProps];

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        tottles.AddRange([zindle, tobble, harlo, lomira]);
        everybody.AddRange([.. tottles, .. cameoDoor.cameoTottles]);
        // Earlier than all the rest: the card, which hears the same tap, still waits then, and the first balloons are not yet tied on.
        invitationTappable.OnTap += HandleInvitationTapped;
        balloonGroupDispenser.OnSpawn += HandleNewBalloonSpawned;
    }

    protected override void Start()
    {
        // The guests stand beside the picture until it is their turn.
        harlo.Transform.Active = lomira.Transform.Active = false;
        base.Start();
    }

    protected override void Listen()
    {
        AddTimeoutHandlers(Touchables);
        welcomeInvitation.OnInvitationSequenceComplete += HandleInvitationRead;
        poppingBubbleController.OnPop += HandleBubblePopped;
        vodoRiderCamera.OnTap += HandleCameraTapped;
        foreach (var present in presents) ListenTo(present);
        foreach (var tottle in tottles)
        {
            tottle.OnDragEnd += HandleTottleDragEnd;
            if (tottle.Get<BalloonHoldingBehavior>() is not { } balloons) continue;
            balloons.OnSpin += HandleTottleBalloonSpin;
            balloons.OnFloatBegin += HandleTottleBalloonFloating;
        }
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (!hasInviteBeenDisplayed || !welcomeInvitation.IsInvitationOpened)
        {
            PlayMusic(Music.ywj_zindles_club_intro_loop);
            hasInviteBeenDisplayed = true;
            welcomeInvitation.Reveal();
            return;
        }
        PlayMusic(Music.ywj_zindles_club_loop);
        if (!hasGuestIntroHappened) IntroSequenceComplete();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (!hasGuestIntroHappened) return;
        cameoDoor.StartCameoTimer();
        // Whoever is there turns to the child, and two of them wave.
        var visible = tottles.FindAll(tottle => tottle.IsVisible);
        foreach (var tottle in visible) Soon(.6f, () => tottle.TurnTo(mainCam));
        foreach (var tottle in visible.Shuffle().Take(2)) Soon(.6f, () => tottle.WhenIdle(() => tottle.WaveAt()));
    }

    public override void HandleTransitionAway()
    {
        foreach (var present in presents) StopPresentSFX(present);
        Sounds.Stop(Music.ywj_zindles_club_intro_loop);
        Sounds.Stop(Music.ywj_zindles_club_loop);
        // The card slides away with the room, but catches no more taps.
        welcomeInvitation.onTapCollider.Enabled = false;
        WhenOutOfSight(welcomeInvitation.Hide);
        cameoDoor.StopCameoTimer();
        base.HandleTransitionAway();
    }

    private void HandleInvitationTapped(ITouchable _)
    {
        if (!welcomeInvitation.IsInvitationDisplayed) return;
        if (IsActiveScene) Sounds.FadeOut(Music.ywj_zindles_club_intro_loop, introFade);
        StartRoutine(Utils.DoAfter(partyDelay, () => { if (IsActiveScene) PlayMusic(Music.ywj_zindles_club_loop); }));
    }

    private static void PlayMusic(string loop)
    {
        if (GlobalAudio.ShouldPlayBackgroundMusic) Sounds.Play(loop);
    }

    /// <summary>At a moment of its own within this time: nobody moves like his neighbour.</summary>
    private void Soon(float seconds, Action action) => StartRoutine(Utils.DoAfter(Dice.Range(0, seconds), action));

    private void HandleNewBalloonSpawned(Balloon balloon)
    {
        Sounds.Play(SFX.rem_balloon_spawn, this);
        balloon.Prop.DraggingPlane = GeometryClasses.PlaneFacingViewer(harloEntryPoint.Position);
        balloon.Prop.AddHandsOf(everybody);
        balloon.Prop.OnTap += HandleBalloonTapped;
        balloon.OnPop += HandleBalloonPopped;
        AddTimeoutHandlers(balloon.Prop);
    }

    private void HandleBalloonTapped(ITouchable _) => Sounds.Play(SFX.rem_balloon_on_tap, this);

    private void HandleBalloonPopped(Balloon balloon) => Sounds.Play(SFX.rem_balloon_pop, this);

    private void HandleTottleBalloonSpin(MabboTottle tottle)
    {
        Sounds.Play(LineOf(tottle, VO.emb_tobble_fun, VO.rem_harlo_fun, VO.rem_lomira_fun, VO.emb_zindle_fun), tottle);
        Sounds.Play(SFX.rem_balloon_spin, tottle);
    }

    private void HandleTottleBalloonFloating(MabboTottle tottle) =>
        Sounds.Play(LineOf(tottle, VO.emb_tobble_amazed_woo, VO.rem_harlo_amazed_woo, VO.rem_lomira_amazed_woo, VO.emb_zindle_amazed_woo), tottle);

    private string LineOf(MabboTottle tottle, string ofTobble, string ofHarlo, string ofLomira, string ofZindle) =>
        tottle == tobble ? ofTobble : tottle == harlo ? ofHarlo : tottle == lomira ? ofLomira : ofZindle;

    private void HandleBubblePopped(Transform bubble) => Sounds.Play(SFX.rem_bubble_pop, bubble, follow: false);

    private void HandleCameraTapped(ITouchable _)
    {
        // A visitor who takes photos from the doorway comes in to see more.
        if (cameoDoor.DoorAttachPoint.Attached is MabboTottle visitor && visitor.HeldProps.Contains(vodoRiderCamera)) cameoDoor.CameoJumpOut();
    }
}
