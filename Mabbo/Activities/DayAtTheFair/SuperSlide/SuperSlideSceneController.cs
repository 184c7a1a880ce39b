using Mabbo.Composable;

namespace Mabbo.DayAtTheFair;

/// <summary>
/// The great slide. A tap sends the first of the line into the tower; he climbs from window to window, and from the top he slides down. Two balloons
/// lift a rider up there, too. Two more files tell what happens on top, and how the scene invites to play.
/// </summary>
public partial class SuperSlideSceneController : AbstractSceneController<SuperSlideSceneController>
{
    public enum SceneState { Waiting_bottom = 0, Ascending = 1, Waiting_top = 2, Sliding = 3 }

    private const float ontoSlide = .35f, hopIn = .33f, follow = .5f, photoDelay = 2, backToTower = 2, halfDoor = 1.1f;

    public SuperSlideTottle zindle, tobble, velka, fennick, daddy;
    public MabboTottle mrsPimble;
    public SuperSlideCameraController cameraController;
    public SuperSlideSlideController slideController;
    public SuperSlideStairsController stairsController;
    public SuperSlideCharacterTracking characterTracking;
    public SuperSlideDaddyHobbinController daddyHobbinController;
    public TweenRotation doorOpenRotater, doorCloseRotater;
    public TottleQueue tottleQueue;
    public SuperSlidePhotoController photoController;
    public OnTapEngineEvent doorTapComponent;
    public PunchRotation doorWiggleComponent;
    public SuperSlideBalloonAudioController balloonAudioController;
    /// <summary>Before the door, and behind it.</summary>
    public Transform stairsEntrance, stairsBase;
    public Transform towerTopPoint;
    public List<AttachPoint> towerTopAttachPoints = [];
    public Collider groundBoundsCollider, towerTopBoundsCollider;

    private List<SuperSlideTottle> tottles = [];
    private Routine? callRoutine;
    private bool isDoorOpen;

    /// <summary>Where the riders are now. Several may be on their way at once.</summary>
    private SceneState State =>
        tottles.Exists(slideController.IsSliding) ? SceneState.Sliding
        : stairsController.IsAnyoneInTower ? SceneState.Ascending
        : tottles.Exists(tottle => tottle.IsFloating || IsWithin(towerTopBoundsCollider, tottle)) ? SceneState.Waiting_top
        : SceneState.Waiting_bottom;

    private bool IsTowerFree => !stairsController.IsAnyoneInTower && !isDoorOpen;

    protected override void Awake()
    {
        base.Awake();
        tottles = [zindle, tobble, daddy, velka, fennick];
        balloonAudioController.Setup();
        // The bunch is there before the scene comes into view.
        balloonAudioController.balloonDispenser.OnSpawn += HandleNewBalloon;
    }

    protected override void Listen()
    {
        AddTimeoutHandlers([.. tottles, mrsPimble, doorTapComponent]);
        doorTapComponent.OnTap += HandleDoorTapped;
        stairsController.OnTottleAscendedTower += HandleTottleClimbedTower;
        slideController.OnSlideStarted += _ => ClearLanding();
        slideController.OnSlideHalfWay += HandleSlideHalfwayComplete;
        slideController.OnSlideComplete += HandleSlideComplete;
        foreach (var point in towerTopAttachPoints) point.OnItemAttached += HandleTottleAscendedTower;
        foreach (var tottle in tottles)
        {
            tottle.OnTap += HandleTottleTapped;
            tottle.OnDragEnd += HandleTottleDragEnd;
            var balloons = tottle.Get<SuperSlideBalloonBehaviour>()!;
            balloons.OnBalloonGiven += HandleBalloonGiven;
            balloons.OnFloatBegin += HandleFloatBegin;
        }
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        characterTracking.SetupTracking();
        foreach (var tottle in tottles) tottleQueue.EnterQueue(tottle, shouldRun: true);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (stairsController.IsAnyoneInTower) cameraController.MoveTo(stairsController.CurrentCameraPoint, backToTower, shouldForce: true);
        else if (tottles.Exists(tottle => IsWithin(towerTopBoundsCollider, tottle))) cameraController.Up(backToTower, shouldForce: true);
        else characterTracking.CheckVisibility();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        cameraController.Stop();
        characterTracking.CloseDownTracking();
    }

    private static bool IsWithin(Collider bounds, MabboTottle tottle) => bounds.Bounds.Contains(tottle.Transform.Position);

    public void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not SuperSlideTottle tottle) return;
        if (slideController.SegmentUnder(tottle) != null) SlideFromSeat(tottle);
        else if (IsWithin(groundBoundsCollider, tottle)) HandleGroundedTottleTap(tottle);
        else if (IsWithin(towerTopBoundsCollider, tottle)) HandleTowerTopTottleTap(tottle);
    }

    /// <summary>Whoever is set onto the slide slides, whoever is put before the door climbs up, and among those who wait he gets into line.</summary>
    private void HandleTottleDragEnd(ITouchable touchable, Finger finger)
    {
        var tottle = (SuperSlideTottle)touchable;
        if (!tottle.IsAttached && slideController.SeatBelow(tottle.Transform.Position) is { } seat) StartRoutine(Catch(tottle, seat));
        else if (IsBeforeDoor(tottle)) tottle.WhenIdle(() =>
        {
            if (IsBeforeDoor(tottle) && IsTowerFree) StartRoutine(GoIn(tottle));
        });
        else if (!tottle.IsAttached && !tottle.HasBothHandsFull && IsWithin(groundBoundsCollider, tottle)
            && tottleQueue.PlaceFor(tottle) is { } place) StartRoutine(Catch(tottle, place));
        else if (slideController.IsInUse && slideController.IsInTheWay(tottle)) MakeWay(tottle);
        else SlideFromSeat(tottle);
    }

    /// <summary>He hops there at once. The picture may have climbed up with somebody else meanwhile: he would fall past the slide and out of it.</summary>
    private IEnumerator Catch(SuperSlideTottle tottle, AttachPoint place)
    {
        yield return Wait.NextStep;
        tottle.JumpToAttachPoint(place, ontoSlide, Utils.JumpCurve, .5f, doOnComplete: () => SlideFromSeat(tottle));
    }

    private bool IsBeforeDoor(SuperSlideTottle tottle) => !tottle.IsAttached && IsWithin(groundBoundsCollider, tottle)
        && MathF.Abs(tottle.Transform.Position.X - stairsEntrance.Position.X) < halfDoor;

    private void SlideFromSeat(SuperSlideTottle tottle)
    {
        if (slideController.SegmentUnder(tottle) == null) return;
        tottle.WhenIdle(() =>
        {
            if (slideController.SegmentUnder(tottle) is { } segment) BeginSlide(tottle, segment);
        });
    }

    /// <summary>It opens for the first of the line. If nobody can come now, it rattles.</summary>
    private void HandleDoorTapped(ITouchable _)
    {
        bool wasOpen = isDoorOpen;
        CallNext();
        if (isDoorOpen && !wasOpen) return;
        Sounds.Play(SFX.emb_brick_click, doorTapComponent);
        if (!isDoorOpen) doorWiggleComponent.Perform();
    }

    /// <summary>Whoever was tapped: it is the first one's turn. If he is just waving, he comes afterwards.</summary>
    private void HandleGroundedTottleTap(MabboTottle _) => CallNext();

    private void CallNext()
    {
        if (!IsTowerFree) characterTracking.ShowClimber();
        else if (tottleQueue.TryDequeueTottle(out var next)) StartRoutine(GoIn(next));
        else if (tottleQueue.FirstInQueue is { } first) first.WhenIdle(CallNext);
        else ResolveQueue();
    }

    private IEnumerator GoIn(MabboTottle tottle)
    {
        OpenDoor(true);
        var walk = tottle.SeekWithBuilder(stairsEntrance).SetStoppingDistance(.4f);
        tottleQueue.ResolveQueue(shouldRun: false);
        yield return walk;
        if (walk.IsComplete)
        {
            (tottle as SuperSlideTottle)?.LetGoOfAll();
            var hop = tottle.JumpToWithBuilder(stairsBase, hopIn, Utils.JumpCurve).SetHeightMultiplier(.25f);
            yield return hop;
            if (hop.IsComplete)
            {
                stairsController.EnterTower(tottle);
            }
        }
        OpenDoor(false);
    }

    private void OpenDoor(bool isOpen)
    {
        isDoorOpen = isOpen;
        (isOpen ? doorOpenRotater : doorCloseRotater).Perform();
        Sounds.Play(isOpen ? SFX.emb_door_open : SFX.emb_door_close, doorTapComponent);
    }

    private void BeginSlide(SuperSlideTottle tottle, int segment = 0)
    {
        slideController.PerformSlide(tottle, segment);
        // Both arms up! In the photo, too.
        tottle.LetGoOfAll();
        cameraController.Down(slideController.DurationFrom(segment), shouldForce: false);
        // Father and son stay together.
        if (tottle != tobble && tottle != daddy) return;
        var other = tottle == tobble ? daddy : tobble;
        StartRoutine(Utils.DoAfter(follow, () =>
        {
            if (IsWithin(towerTopBoundsCollider, other) && !slideController.IsSliding(other)) other.WhenIdle(() => HandleTowerTopTottleTap(other));
        }));
    }

    /// <summary>Before the end of the slide they would hide who comes down, or have him in their bellies.</summary>
    private void ClearLanding()
    {
        mrsPimble.TryGoToSeat();
        foreach (var tottle in tottles.FindAll(slideController.IsInTheWay)) MakeWay(tottle);
    }

    private void MakeWay(SuperSlideTottle tottle) => tottle.WhenIdle(() =>
    {
        if (slideController.IsInTheWay(tottle)) tottleQueue.EnterQueue(tottle, shouldRun: true);
    });

    private void HandleSlideHalfwayComplete(MabboTottle _) => photoController.Flash();

    private void HandleSlideComplete(MabboTottle tottle)
    {
        if (!IsActiveScene) return;
        StartRoutine(ShowPhoto(tottle));
        StartRoutine(ref callRoutine, CallDownTheRest());
    }

    private IEnumerator ShowPhoto(MabboTottle tottle)
    {
        yield return Wait.Seconds(photoDelay);
        // Whoever is carried about would be behind it.
        yield return Wait.Until(() => !tottle.IsDragging);
        photoController.DisplayPhotoOfFig(tottle);
        // Once more! Whoever has made way for the next one is in line already.
        tottle.WhenIdle(() =>
        {
            if (!tottleQueue.Contains(tottle)) tottleQueue.EnterQueue(tottle, shouldRun: true);
        });
    }

    private void HandleNewBalloon(Balloon balloon) => Offer(balloon.Prop);
    private void HandleBalloonGiven(SuperSlideBalloon balloon) => Offer(balloon);

    private void Offer(BaseProp balloon)
    {
        balloon.AddHandsOf(tottles);
        AddTimeoutHandlers(balloon);
    }
}
