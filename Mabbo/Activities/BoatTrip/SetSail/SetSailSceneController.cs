using Mabbo.AI;

namespace Mabbo.BoatTrip;

/// <summary>
/// Packing the boat: a tap sends things from the tower into Zindle's hand, on to Grandpa and through a port hole; fingers may do the same.
/// Seven of them fill the boat, everybody jumps aboard, and the next tap sends it out to sea. Whoever comes back finds a new tower.
/// </summary>
public sealed partial class SetSailSceneController : AbstractSceneController<SetSailSceneController>
{
    private const int swallowedMaxProps = 7, spawningMaxProps = 6;
    private const float margin = 1.6f;

    public ThrowingPropActivity throwingActivity;
    public PropRespawnActivity propRespawnActivity;
    public WobblingTowerActivity wobblingTowerActivity;
    public ConfettiCelebration confettiCelebration;
    public SetSailTottle zindle, grandpa;
    public AttachPoint zindleBoatAttachPoint, grandpaBoatAttachPoint, grandpaDrivingAttachPoint;
    public SetSailBoat boat;
    public SetSailWindow window;
    public SetSailPortHoleTappable portHoleTappable;
    /// <summary>The first free one is taken.</summary>
    public List<AttachPoint> portHoleAttachPoints = [];
    /// <summary>The figures' places aboard.</summary>
    public List<AttachPoint> boatAttachPoints = [];
    /// <summary>Deep in the hold.</summary>
    public Transform swallowedTargetPosition;
    /// <summary>In every game.</summary>
    public List<ITemplate<SetSailProp>> permentantProps = [];
    /// <summary>The others change from game to game.</summary>
    public List<ITemplate<SetSailProp>> randomProps = [];
    public SetSailSuitcase suitcase;
    public ShipsBell bell;
    public Transform bellPost;
    public AttachPoint bellAttachPoint;
    public List<Transform> resetables = [];
    /// <summary>Where the full boat is best seen from.</summary>
    public Transform exitCameraRef;
    /// <summary>The edge of the quay, and where somebody lands who jumps ashore.</summary>
    public Transform pierEdgePosition, jumpTarget;
    /// <summary>Where the crew may walk: as wide as the picture.</summary>
    public AgentBounds quay;

    private readonly List<SetSailProp> activeProps = [];
    private List<SetSailTottle> tottles = [];
    private Camera mainCam = null!;
    private SceneLoader? sceneLoader;
    private Routine? intro;
    private bool hasTransitionedAway, isSailingAway;
    private int swallowedPropsCount;

    /// <summary>What can be packed now, with the suitcase.</summary>
    public IReadOnlyList<SetSailProp> ActiveProps => activeProps;
    public bool AllItemsAboard => swallowedPropsCount >= swallowedMaxProps;
    public bool IsFullyLoaded => AllItemsAboard && zindle.IsAttached && grandpa.IsAttached;
    /// <summary>The edges of the picture, as deep as the quay.</summary>
    public Vector3 ScreenLeftPosition { get; private set; }
    public Vector3 ScreenRightPosition { get; private set; }
    public Vector3 ScreenTopPosition { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        tottles = [zindle, grandpa];
        sceneLoader = Scene.FindAnywhere<SceneLoader>();
        if (sceneLoader != null) sceneLoader.OnComplete += HandleLoadingSceneComplete;
    }

    protected override void Start()
    {
        base.Start();
        MeasurePicture();
        grandpa.AttachToPoint(grandpaBoatAttachPoint);
        foreach (var element in Resetables) element.SetResetElement();
        ResetLevel();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (sceneLoader != null) sceneLoader.OnComplete -= HandleLoadingSceneComplete;
    }

    protected override void Listen()
    {
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandleObjectTapped;
            tottle.OnDragBegin += HandleObjectDragBegin;
            tottle.OnDragEnd += HandleObjectDragEnd;
            tottle.OnAttached += HandleItemAtatched;
        }
        boat.OnTap += HandleBoatTapped;
        window.OnTap += HandleObjectTapped;
        portHoleTappable.OnTap += HandlePortHoleTapped;
        foreach (var point in portHoleAttachPoints)
        {
            point.OnItemAttached += HandleItemAtatched;
            point.OnItemDetached += HandleItemDetatched;
        }
        wobblingTowerActivity.OnRemoveProp += HandleWobbleTowerRemoveProp;
        wobblingTowerActivity.OnTriggerReaction += HandleWobbleTowerReaction;
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        // After a departure the game is always new, also if somebody was left behind.
        if (IsFullyLoaded || isSailingAway) ResetLevel();
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        MeasurePicture();
        propRespawnActivity.OnTransitionComplete();
        // On the first visit the curtain of the loading scene must be gone.
        if (!sceneLoader.Exists() || hasTransitionedAway) StartRoutine(Utils.DoNextFrame(IntroSequence));
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        Sounds.Stop(SFX.bot_boat_engine_idle_loop);
        intro?.Stop();
        hasTransitionedAway = true;
    }

    private void HandleLoadingSceneComplete() => IntroSequence();

    private void MeasurePicture()
    {
        var here = new Vector3(Transform.Position.X, 0, Harbour.PlayDepth);
        (ScreenLeftPosition, ScreenRightPosition, ScreenTopPosition) =
            (Utils.ScreenLeftPosition(mainCam, here), Utils.ScreenRightPosition(mainCam, here), Utils.ScreenTopPosition(mainCam, here));
        quay.width = ScreenRightPosition.X - ScreenLeftPosition.X - margin;
    }

    private void IntroSequence()
    {
        if (IsFullyLoaded) return;
        isSailingAway = false;
        Sounds.Stop(SFX.bot_boat_engine_idle_loop);
        StartRoutine(ref intro, Intro());
    }

    /// <summary>The window opens, the tower shivers, Zindle marvels at it and takes the first thing.</summary>
    private IEnumerator Intro()
    {
        int height = wobblingTowerActivity.Count;
        bool IsUntouched() => wobblingTowerActivity.Count == height;
        yield return Wait.Seconds(.4f);
        window.OpenWindow();
        yield return Wait.Seconds(.8f);
        wobblingTowerActivity.HandleTimeouts();
        yield return Wait.Seconds(.4f);
        if (zindle.IsIdle && IsUntouched()) zindle.Amazed();
        yield return Wait.Seconds(1.3f);
        zindle.WhenIdle(() =>
        {
            if (IsUntouched()) CatchTopWoblingProp();
        });
    }

    private void CatchTopWoblingProp()
    {
        if (zindle.IsDragging || wobblingTowerActivity.TopStackable is not SetSailProp top) return;
        ResetTimeout();
        if (zindle.IsHoldingProp)
        {
            grandpa.WaveAt(mainCam);
            return;
        }
        // One that is still on its way keeps her hands.
        if (zindle.GetHoldPointFor(top, onlyIfAvailable: true) is not { IsAvailable: true }) return;
        wobblingTowerActivity.RemoveFromTower(top);
        top.GoToTottle(zindle);
    }

    private void HandleObjectTapped(ITouchable touchable)
    {
        ResetTimeout();
        if (IsFullyLoaded)
        {
            Exit();
            return;
        }
        if (touchable is SetSailProp { AttachPoint: PropHoldPoint hand } prop)
        {
            if (tottles.Find(tottle => hand.Transform.IsBelow(tottle)) is { } owner) ThrowProp(owner, prop);
        }
        else if (touchable is SetSailTottle tottle)
        {
            var thrower = tottle.IsHoldingProp ? tottle : tottle.IsAttached ? tottles.Find(other => other != tottle && other.IsHoldingProp) : null;
            if (thrower != null)
            {
                tottle.IsTapHandled = true;
                ThrowProp(thrower, FirstHeldBy(thrower));
            }
            else if (IsTottleOnPier(tottle)) tottle.IsTapHandled = FetchNext(tottle);
        }
    }

    /// <summary>With empty hands: off the tower, or else what lies about. False if all is aboard.</summary>
    private bool FetchNext(SetSailTottle tottle)
    {
        if (tottle == zindle && wobblingTowerActivity.Count > 1)
        {
            zindle.WhenIdle(CatchTopWoblingProp);
            return true;
        }
        var loose = activeProps.Where(prop => !prop.IsBusy && prop.IsVisible && !prop.IsBehindPier && !wobblingTowerActivity.Contains(prop));
        if (DistanceUtils.GetNearestObject(tottle.Transform.Position, loose)?.Get<SetSailTapPlayProp>() is not { } call) return false;
        call.PerformTapAction(tottle.Get<TapPlayTottleBehaviour>()!);
        return true;
    }

    private void HandlePortHoleTapped(ITouchable touchable)
    {
        ResetTimeout();
        // Whoever is busy throws nothing.
        boat.BounceTap();
        if (tottles.Find(tottle => tottle.IsHoldingProp) is { } thrower) ThrowProp(thrower, FirstHeldBy(thrower));
    }

    private void HandleBoatTapped(ITouchable touchable)
    {
        ResetTimeout();
        if (IsFullyLoaded) Exit();
        else foreach (var tottle in tottles.Where(tottle => tottle.IsAttached && tottle.IsIdle)) tottle.Laugh();
    }

    /// <summary>From the quay to whoever stands aboard, and from there through a port hole.</summary>
    private void ThrowProp(SetSailTottle thrower, BaseProp? prop)
    {
        if (prop == null) return;
        var partner = tottles.Find(other => other != thrower && other.IsAttached && !other.IsDragging && other.CurrentState is not CelebratingState);
        if (thrower.IsAttached || !thrower.HeldProps.Contains(prop) || partner == null)
        {
            ThrowIntoBoat(thrower, prop);
            return;
        }
        if (partner.IsHoldingProp) ThrowIntoBoat(partner, FirstHeldBy(partner));
        else if (thrower.IsDragging) return;
        if (partner.GetHoldPointFor(prop, onlyIfAvailable: false) is { } hand) throwingActivity.Throw(thrower, prop, partner, hand);
    }

    private void ThrowIntoBoat(SetSailTottle thrower, BaseProp? prop)
    {
        if (prop != null && GetAvailableAttachPoint(prop) is { } hole) throwingActivity.Throw(thrower, prop, hole);
    }

    private AttachPoint? GetAvailableAttachPoint(BaseProp prop) => portHoleAttachPoints.Find(hole => prop.Contains(hole) && hole.IsAvailable);
    private static BaseProp? FirstHeldBy(SetSailTottle tottle) => tottle.HeldProps.OfType<BaseProp>().FirstOrDefault();

    private void HandleVisibilityChanged(SetSailProp prop, bool isVisible)
    {
        if (!isVisible && IsActiveScene && activeProps.Contains(prop)) prop.ComeBack();
    }

    private void HandleWobbleTowerRemoveProp()
    {
        // The suitcase alone is no tower.
        if (wobblingTowerActivity.Count == 1) wobblingTowerActivity.RemoveFromTower(wobblingTowerActivity.WobblingProps[0]);
    }
}
