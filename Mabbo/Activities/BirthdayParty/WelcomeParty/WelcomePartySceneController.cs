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
    private Camera mainCam = null!;
    private bool hasInviteBeenDisplayed, hasGuestIntroHappened;

    private IEnumerable<ITouchable> Touchables => [.. tottles, .. sceneProps];

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        tottles.AddRange([zindle, tobble, harlo, lomira]);
        invitationTappable.OnTap += HandleInvitationTapped;
        balloonGroupDispenser.OnSpawn += HandleNewBalloonSpawned;
        poppingBubbleController.OnPop += HandleBubblePopped;
        vodoRiderCamera.OnTap += HandleCameraTapped;
        vodoRiderController.photoEffect.OnPhotosCleared += HandlePhotoCleared;
        foreach (var present in presents) ListenTo(present);
        foreach (var tottle in tottles)
        {
            tottle.OnDragEnd += HandleTottleDragEnd;
            if (tottle.Get<BalloonHoldingBehavior>() is not { } balloons) continue;
            balloons.OnSpin += HandleTottleBalloonSpin;
            balloons.OnFloatBegin += HandleTottleBalloonFloating;
        }
    }

    protected override void Start()
    {
        // The guests stand beside the picture until it is their turn.
        harlo.Transform.Active = lomira.Transform.Active = false;
        base.Start();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var present in presents) StopListeningTo(present);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        AddTimeoutHandlers(Touchables);
        welcomeInvitation.OnInvitationSequenceComplete += IntroSequenceComplete;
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
        RemoveTimeoutHandlers(Touchables);
        foreach (var present in presents) StopPresentSFX(present);
        Sounds.Stop(Music.ywj_zindles_club_intro_loop);
        Sounds.Stop(Music.ywj_zindles_club_loop);
        welcomeInvitation.OnInvitationSequenceComplete -= IntroSequenceComplete;
        welcomeInvitation.Hide();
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
        balloon.Prop.DraggingPlane = GeometryClasses.PlaneFacingViewer(zindle.Transform.Position);
        balloon.Prop.AddHandsOf([.. tottles, .. cameoDoor.cameoTottles]);
        balloon.Prop.OnTap += HandleBalloonTapped;
        balloon.OnPop += HandleBalloonPopped;
        balloon.OnFloatedAway += HandleBalloonRemoved;
        AddTimeoutHandlers(balloon.Prop);
    }

    private void HandleBalloonTapped(ITouchable _) => Sounds.Play(SFX.rem_balloon_on_tap, this);

    private void HandleBalloonPopped(Balloon balloon)
    {
        Sounds.Play(SFX.rem_balloon_pop, this);
        HandleBalloonRemoved(balloon);
    }

    private void HandleBalloonRemoved(Balloon balloon)
    {
        balloon.Prop.OnTap -= HandleBalloonTapped;
        balloon.OnPop -= HandleBalloonPopped;
        balloon.OnFloatedAway -= HandleBalloonRemoved;
        RemoveTimeoutHandlers(balloon.Prop);
    }

    private void HandleTottleBalloonSpin(MabboTottle tottle)
    {
        Sounds.Play(tottle == tobble ? VO.emb_tobble_fun : tottle == harlo ? VO.rem_harlo_fun : tottle == lomira ? VO.rem_lomira_fun
            : VO.emb_zindle_fun, tottle);
        Sounds.Play(SFX.rem_balloon_spin, tottle);
    }

    private void HandleTottleBalloonFloating(MabboTottle tottle) =>
        Sounds.Play(tottle == tobble ? VO.emb_tobble_amazed_woo : tottle == harlo ? VO.rem_harlo_amazed_woo : tottle == lomira ? VO.rem_lomira_amazed_woo
            : VO.emb_zindle_amazed_woo, tottle);

    private void HandleBubblePopped(Transform bubble) => Sounds.Play(SFX.rem_bubble_pop, bubble, follow: false);

    private void HandleCameraTapped(ITouchable _)
    {
        Sounds.Play(SFX.rem_camera_click);
        // A visitor who takes photos from the doorway comes in to see more.
        if (vodoRiderCamera.AttachPoint is PropHoldPoint && cameoDoor.DoorAttachPoint.Attached is MabboTottle visitor
            && visitor.HeldProps.Contains(vodoRiderCamera)) cameoDoor.CameoJumpOut();
    }

    private void HandlePhotoCleared() => this.PlayFlat(SFX.rem_photo_swish);
}
