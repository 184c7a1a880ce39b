namespace Mabbo.BoatTrip;

/// <summary>
/// An afternoon at the beach: sunscreen on noses, a towel in the shade, a nap, and a splash that ends it. There is no goal and no end.
/// This file tells who listens to whom; the others tell of the sunscreen, of the play on the beach, and of shade and sea.
/// </summary>
public sealed partial class SunnyIslandSceneController : AbstractSceneController<SunnyIslandSceneController>
{
    private const float wantsSunscreen = .6f, wantsFlippers = .5f;

    /// <summary>One of the two, and what belongs to him.</summary>
    public sealed class Hobbin
    {
        public SunnyIslandTottle fig;
        /// <summary>Where he lands when he jumps into the sea.</summary>
        public AttachPoint waterSpot;
        /// <summary>To the right of it he is in the water.</summary>
        public Transform waterLine;
        public SunnyIslandPaintingScreen screenHead, screenTorso;

        /// <summary>The first tap has sent him to the sunscreen.</summary>
        public bool HasBeenTapped { get; set; }
        /// <summary>His pages in the panel.</summary>
        public int Tab { get; set; }

        public IEnumerable<SunnyIslandPaintingScreen> Screens => [screenHead, screenTorso];
    }

    public Hobbin zindle, grandpa;
    public SunnyIslandSunscreen sunscreen;
    public SunnyIslandParasol parasol;
    public SunnyIslandTowel towel1, towel2;
    public SunnyIslandFlippers flippers;
    public SunnyIslandPanel sunscreenpanel;
    /// <summary>Here the parasol stands upright.</summary>
    public AttachPoint parasolPlanted;
    public Renderer parasolShade;
    /// <summary>The seats in its shade.</summary>
    public AttachPoint parasolShaded1, parasolShaded2;
    public SunnyIslandPuddle ocean;
    public ConfettiCelebration confetti;
    public List<SunnyIslandScreenSplash> screenSplashes;

    /// <summary>Who waved last while nobody played.</summary>
    private Hobbin? timeOutHobbin;

    private Hobbin[] Hobbins => [zindle, grandpa];
    private Hobbin? HobbinInFlippers => Hobbins.FirstOrDefault(hobbin => hobbin.fig.HasFlippersOn);

    protected override void Awake()
    {
        base.Awake();
        sunscreenHobbin = zindle;
        (zindle.Tab, grandpa.Tab) = (SunnyIslandPanel.ZINDLE, SunnyIslandPanel.GRANDPA);
        parasolShadowAlpha = parasolShade.Colour.A;
        HideShade();
    }

    protected override void Start()
    {
        // While the child is still in the scene next door, the panel must not catch its fingers.
        WhenAllHaveStarted(HideSunscreenPanel);
        base.Start();
    }

    protected override void Listen()
    {
        foreach (var hobbin in Hobbins)
        {
            hobbin.fig.OnTap += HandleFigTap;
            hobbin.fig.OnAttached += HandleFigAttached;
            hobbin.fig.OnDetached += HandleFigDetached;
            hobbin.fig.OnDragBegin += HandleFigDragBegin;
            hobbin.fig.OnDragEnd += HandleFigDragEnd;
            hobbin.fig.OnLotionAbsorbed += HandleFigLotionAbsorbed;
            foreach (var screen in hobbin.Screens)
            {
                screen.OnDragBegin += HandleLotionStart;
                screen.OnDragEnd += HandleLotionStop;
                screen.OnTap += HandleLotionTap;
            }
        }
        sunscreen.OnTap += HandleSunscreenTap;
        sunscreen.OnAttached += HandleSunscreenAttached;
        parasol.OnTap += HandleParasolTap;
        parasol.OnAttached += HandleParasolAttached;
        parasol.OnDetached += HandleParasolDetached;
        towel1.OnTap += HandleTowelTap;
        towel2.OnTap += HandleTowelTap;
        flippers.OnTap += HandleFlippersTap;
        flippers.OnReturnedToOriginalPosition += HandleFlippersReturned;
        ocean.OnSplash += HandleOceanSplash;
        ocean.OnCollide += HandleOceanCollide;
        sunscreenpanel.OnClose += HandlePanelClose;
        sunscreenpanel.OnSelect += HandlePanelSelect;
    }

    public override void HandleTransitionIn()
    {
        TidyUp();
        canSplash = true;
        base.HandleTransitionIn();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        InviteToPlay();
    }

    public override void HandleTransitionAway()
    {
        StopApplicationSound();
        WhenOutOfSight(TidyUp);
        base.HandleTransitionAway();
    }

    /// <summary>Every visit begins with clean faces and a dry lens.</summary>
    private void TidyUp()
    {
        HideSunscreenPanel();
        WipeAllSunscreenOff();
        foreach (var splash in screenSplashes) splash.Init();
    }

    /// <summary>Both look up and wave, and the bottle makes itself heard.</summary>
    private void InviteToPlay()
    {
        foreach (var (hobbin, delay) in new[] { (zindle, .8f), (grandpa, 1.1f) })
            hobbin.fig.WhenIdle(() => StartRoutine(Utils.DoAfter(delay, () => hobbin.fig.WaveAt())));
        StartRoutine(Utils.DoAfter(2.2f, () => Call(sunscreen)));
    }

    /// <summary>Invites the child, each time another way.</summary>
    public override void HandleTimeOut()
    {
        if (sunscreenpanel.Transform.IsActive)
        {
            // No finger finds the last dot.
            bool IsDone(SunnyIslandPaintingScreen screen) => screen.GetPercentCovered() >= sunscreenpanel.ContentCompleteThreshold;
            if (!sunscreenpanel.Prompt(IsDone(sunscreenHobbin.screenHead), IsDone(sunscreenHobbin.screenTorso), ResetTimeout)) selected?.Prompt();
            this.PlayFlat(SFX.emb_prompt);
        }
        else if (!sunscreen.IsAttached && !fullyLotioned && Dice.Value < wantsSunscreen) Call(sunscreen);
        else if (!parasol.IsAttached) Call(parasol);
        else if (Dice.Value < wantsFlippers && HobbinInFlippers == null) Call(flippers);
        else
        {
            timeOutHobbin = timeOutHobbin == zindle ? grandpa : zindle;
            timeOutHobbin.fig.WaveAt();
        }
    }

    private void Call(BaseProp prop)
    {
        if (!IsActiveScene || prop.IsDragging || prop.IsAttached && prop == sunscreen) return;
        prop.Wobble();
        Sounds.Play(SFX.emb_prompt, prop);
    }

    private void HandleFigDragBegin(ITouchable touchable, Finger finger)
    {
        if (GetHobbin(touchable) is not { } hobbin) return;
        if (hobbin.fig.IsHoldingProp) sunscreen.Drop();
        CancelTimeout();
    }

    private void HandleFigDragEnd(ITouchable touchable, Finger finger)
    {
        ResetTimeout();
        // Woken by the child's hand and put down on the same seat, he dozes off again.
        if (GetHobbin(touchable) == grandpa) TryMakeGrandpaDrowsy();
    }

    private Hobbin? GetHobbin(object figure) => Hobbins.FirstOrDefault(hobbin => hobbin.fig == figure);

    private Hobbin? GetClosestHobbin(Vector3 point, bool onlyAvailable) =>
        DistanceUtils.GetNearestObject(point, Hobbins.Select(hobbin => hobbin.fig).Where(fig => !onlyAvailable || !fig.IsAttached)) is { } nearest
        ? GetHobbin(nearest) : null;

    /// <summary>Whoever is free, or else who sits nearest.</summary>
    private Hobbin? WhoGoesTo(IPart thing) =>
        GetClosestHobbin(thing.Transform.Position, onlyAvailable: true) ?? GetClosestHobbin(thing.Transform.Position, onlyAvailable: false);

    private static bool IsHobbinInWater(Hobbin hobbin) => hobbin.fig.Transform.Position.X > hobbin.waterLine.Position.X;
    private bool IsHobbinOnTowel(Hobbin hobbin) => hobbin.fig.AttachPoint is { } seat && (seat == towel1.SitAttachPoint || seat == towel2.SitAttachPoint);

    /// <summary>Nobody talks over himself.</summary>
    private void PlayCatchphrase(string id, Component? speaker = null)
    {
        if (!Sounds.IsPlaying(id)) (speaker ?? this).Say(id);
    }
}
