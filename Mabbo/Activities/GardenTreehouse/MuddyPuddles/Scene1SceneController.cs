using static Mabbo.Tottle.States.PuddleJumpingStates.PuddleJumpState;

namespace Mabbo.GardenTreehouse;

/// <summary>
/// Two children among muddy puddles. A tap sends a child to the next one; in the large puddle it makes it jump, until the mud flies
/// on the screen; three quick taps on a puddle call both. There is no goal and no end.
/// </summary>
public sealed partial class Scene1SceneController : AbstractSceneController<Scene1SceneController>
{
    private const float baseLargeSplashPercentage = .45f, increaseLargeSplashPercentage = .1f;
    /// <summary>So far from its middle there is mud.</summary>
    private const float inLargePuddle = 3.6f;
    private const int PuddleIndexL = 0, PuddleIndexC = 1, PuddleIndexR = 2;

    /// <summary>One of the children, and what the scene remembers of it.</summary>
    public sealed class Hobbin
    {
        public MuddyPuddleHobbin fig;
        /// <summary>Where it goes when the scene begins.</summary>
        public AttachPoint startAP;
        public Collider rightFoot, leftFoot, bum;
        /// <summary>It walks up to here and jumps the rest.</summary>
        public float startJumpDistance = 3;
        public float jumpSpeedMultiplier = .2f;

        /// <summary>The small puddle in which it was last, and the one before.</summary>
        public int PuddleIndex { get; set; } = -1;
        public int PuddleIndexPrev { get; set; }
        /// <summary>The puddle that it last touched, until it is picked up.</summary>
        public MuddyPuddle? standingOnPuddle;
        public JumpSize jumpSize;
        /// <summary>Where it is going, until a finger takes it away.</summary>
        public Routine? story;
    }

    public MuddyPuddle PuddleLarge;
    /// <summary>Left, centre, right.</summary>
    public List<MuddyPuddle> PuddlesSmall;
    public PaintScreen Screen;
    public Hobbin Zindle, Tobble;
    /// <summary>How long a child waits for the other one to leave the puddle in the centre.</summary>
    public float multijumpDelay = .7f;
    public (float From, float To) jumpDurationRange = (.5f, .8f);
    /// <summary>From the beginning of a jump to the moment at which the mud arrives on the screen.</summary>
    public float ScreenSplashDelayLarge = 1.5f, ScreenSplashDelayMedium = .8f;
    public int concurrentPuddleTapTrigger = 3;

    private SceneLoader? sceneLoader;
    private Routine? anticipation;
    private int timeoutStage = 1;
    private float largeSplashPercentage = .5f;

    /// <summary>The child has not yet seen this scene since the app began.</summary>
    public static bool IsFirstPlay { get; private set; } = true;

    private MuddyPuddle PuddleL => PuddlesSmall[PuddleIndexL];
    private MuddyPuddle PuddleC => PuddlesSmall[PuddleIndexC];
    private MuddyPuddle PuddleR => PuddlesSmall[PuddleIndexR];
    private IEnumerable<MuddyPuddle> Puddles => PuddlesSmall.Append(PuddleLarge);
    private Hobbin[] Children => [Zindle, Tobble];

    protected override void Awake()
    {
        base.Awake();
        Game.OnClosing += static () => IsFirstPlay = true;
        if (!IsFirstPlay) return;
        sceneLoader = Scene.FindAnywhere<SceneLoader>();
        if (sceneLoader != null) sceneLoader.OnComplete += HandleLoadingSceneComplete;
    }

    protected override void Start()
    {
        foreach (var child in Children) child.fig.Transform.Active = false;
        largeSplashPercentage = baseLargeSplashPercentage;
        base.Start();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (sceneLoader != null) sceneLoader.OnComplete -= HandleLoadingSceneComplete;
    }

    protected override void Listen()
    {
        foreach (var child in Children)
        {
            child.fig.OnTap += HandleFigTap;
            child.fig.OnAttached += HandleFigAttached;
            child.fig.OnDragBegin += HandleFigDragBegin;
            child.fig.OnDragEnd += HandleFigDragEnd;
        }
        foreach (var puddle in Puddles)
        {
            puddle.OnCollide += HandlePuddleCollide;
            puddle.OnSplash += HandlePuddleSplash;
            puddle.OnConcurrentTap += HandlePuddleConcurrentTap;
        }
        Screen.OnSplat += HandleScreenSplat;
        Screen.OnFade += HandleScreenFade;
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // On the first visit the curtain of the loading scene must be gone.
        if (!IsFirstPlay || !sceneLoader.Exists()) Enter();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        WhenOutOfSight(Screen.ResetCanvas);
    }

    private void HandleLoadingSceneComplete()
    {
        IsFirstPlay = false;
        Enter();
    }

    /// <summary>Both children come running to their first puddles, at first from right beside the picture: nobody waits before an empty garden.</summary>
    private void Enter()
    {
        if (!Zindle.fig.Transform.Active) Zindle.fig.Transform.Position = Utils.LeftOfPicture(Zindle.fig, Zindle.fig.Transform.Position);
        if (!Tobble.fig.Transform.Active) Tobble.fig.Transform.Position = Utils.RightOfPicture(Tobble.fig, Tobble.fig.Transform.Position);
        foreach (var child in Children)
        {
            child.fig.Transform.Active = true;
            child.fig.Detach();
        }
        StartRoutine(ref Zindle.story, HobbinSeekAndJump(Zindle, Zindle.startAP, onLanded: Play));
        StartRoutine(ref Tobble.story, HobbinSeekAndJump(Tobble, Tobble.startAP));
        Screen.ResetCanvas();
        LetChildrenBeDragged(true);
    }

    /// <summary>Zindle has landed, and some of the mud arrives on the screen.</summary>
    private void Play()
    {
        if (SceneChangeObservable.Value == SceneChangeState.Out) return;
        ResetTimeout();
        SplatScreen(PaintScreen.SplatSize.small, shake: .22f);
    }

    /// <summary>Alternately one child waves or goes to another puddle by itself.</summary>
    public override void HandleTimeOut()
    {
        var child = timeoutStage <= 2 ? Zindle : Tobble;
        if (timeoutStage % 2 == 1) child.fig.WaveAt();
        else if (FindFarthestAvailablePuddle(child)?.AvailableAttachPoint() is { } point)
        {
            child.fig.Detach();
            StartRoutine(ref child.story, HobbinSeekAndJump(child, point));
        }
        timeoutStage = timeoutStage % 4 + 1;
    }

    // While there is mud on the screen, nobody has to invite the child.
    private void HandleScreenSplat()
    {
        CancelTimeout();
        // A finger that wipes must not carry away a child behind the mud.
        if (Screen.LastSplatSize == PaintScreen.SplatSize.large) LetChildrenBeDragged(false);
    }

    private void HandleScreenFade()
    {
        ResetTimeout();
        LetChildrenBeDragged(true);
        if (!Screen.ScreenHasChanged || Screen.LastSplatSize != PaintScreen.SplatSize.large) return;
        foreach (var child in Children) StartRoutine(HobbinRofl(child));
    }

    private void HandlePuddleCollide(TappablePuddle touched, Collider collider)
    {
        ResetTimeout();
        if (touched is not MuddyPuddle puddle || GetHobbin(collider) is not { } child) return;
        child.standingOnPuddle = puddle;
        child.fig.MoreMuddy(1);
    }

    private void HandlePuddleSplash(TappablePuddle puddle, Vector2 position, float magnitude)
    {
        ResetTimeout();
        if (IsActiveScene) Sounds.Play(magnitude > 1 ? SFX.emb_muddypuddle_splash : SFX.emb_muddypuddle_splash_small, puddle);
    }

    private void HandlePuddleConcurrentTap(TappablePuddle tapped, int tapCount)
    {
        if (tapCount < concurrentPuddleTapTrigger || tapped is not MuddyPuddle puddle) return;
        // Each gets a place of its own. If there is but one, whoever is second stops beside it.
        var places = puddle.attachPoints.FindAll(place => place.IsAvailable);
        foreach (var child in Children)
        {
            if (child.standingOnPuddle == puddle) StartRoutine(Utils.DoAfter(child == Zindle ? .3f : 0, () => JumpSmall(child)));
            else if (places.MinBy(place => DistanceTo(child, place)) is { } nearest)
            {
                if (places.Count > 1) places.Remove(nearest);
                child.fig.Detach();
                StartRoutine(ref child.story, HobbinSeekAndJump(child, nearest));
            }
        }
    }

    private void HandleFigDragBegin(ITouchable touchable, Finger finger)
    {
        CancelTimeout();
        if (GetHobbin(touchable) is not { } child) return;
        child.standingOnPuddle = null;
        child.story?.Stop();
    }

    /// <summary>Whoever is put down in a puddle gets muddy. Where the other one stands in the large one, he hops to the free place there.</summary>
    private void HandleFigDragEnd(ITouchable touchable, Finger finger)
    {
        ResetTimeout();
        if (GetHobbin(touchable) is not { } child) return;
        if (Puddles.FirstOrDefault(puddle => puddle.HasAttachPoint(child.fig.AttachPoint)) is { } here) HandlePuddleCollide(here, child.leftFoot);
        else if (!child.fig.IsAttached) child.fig.WhenIdle(() =>
        {
            if (DistanceTo(child, PuddleLarge) < inLargePuddle) StartRoutine(ref child.story, HobbinJumpOn(child, PuddleLarge));
        });
    }

    private void HandleFigAttached(IAttachable item, AttachPoint point)
    {
        if (GetHobbin(item) is not { } child) return;
        int index = PuddlesSmall.FindIndex(puddle => puddle.HasAttachPoint(point));
        if (index >= 0) child.PuddleIndex = index;
    }

    private void LetChildrenBeDragged(bool value)
    {
        foreach (var child in Children) child.fig.IsDraggable = value;
    }

    private Hobbin? GetHobbin(object figure) => Children.FirstOrDefault(child => child.fig == figure);
    private Hobbin? GetHobbin(Collider collider) =>
        Children.FirstOrDefault(child => collider == child.rightFoot || collider == child.leftFoot || collider == child.bum);

    private void SplatScreen(PaintScreen.SplatSize size, float shake)
    {
        this.PlayFlat(SFX.emb_screensplash);
        Screen.SplatScreen(size);
        this.ShakeCamera(shake, .11f);
    }
}
