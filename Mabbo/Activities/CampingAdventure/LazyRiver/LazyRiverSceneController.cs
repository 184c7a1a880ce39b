/*
 * Runs the scene from the events of canoes, passengers and toy camera, which Listen connects to
 * the handlers below. Taps and drags bring passengers to seats; once no seat is free StartRiver
 * sets everything moving, and a long press or a lost passenger leads to StopRiver. Both go through
 * ToggleRiverMoving, which keeps sound, scrolling, canoes, state and toy camera in step. Nothing
 * starts before the transition in or after the transition away, because StartRiver and MoveCamera
 * first ask isOnStage.
 */
namespace Mabbo.CampingAdventure;

/// <summary>
/// Four Hobbins wait at the landing stage with two canoes. When the last seat is taken the river carries them away: past logs, rocks and
/// rapids, for as long as the child likes. A finger that rests on a canoe makes all stand still.
/// </summary>
public sealed partial class LazyRiverSceneController : AbstractSceneController<LazyRiverSceneController>
{
    /// <summary>
    /// Intro lasts until the first transition in is complete. IdleOnWater follows every stop, also
    /// one caused by leaving the scene before anybody has sailed.
    /// </summary>
    public enum SceneState { Intro = 0, Waiting = 1, Sailing = 2, IdleOnWater = 3 }

    private const float fastRipples = 1.5f, slowRipples = .75f;
    private const float hopTime = .4f;
    /// <summary>Dropped from higher than this it does not look like a fall into the water.</summary>
    private const float splashHeight = 2;

    public MabboTottle zindle, tobble, mummy, daddy;
    public LazyRiverVodoRiderProp vodoRiderCamera;
    public LazyRiverVodoRiderController vodoRiderController;
    public LazyRiverParallaxingController parallaxingController;
    public List<LazyRiverCanoe> canoes = [];
    public ParticleSystem waterRipples;
    public LazyRiverIncidentalsController incidentalsController;
    /// <summary>From here the water is heard.</summary>
    public Transform canoeAudioLoopPoint;
    public List<Transform> beehives = [];

    /// <summary>
    /// The order matters: when a canoe is tapped, the first in this list who is free to go hops in.
    /// </summary>
    private List<MabboTottle> tottles = [];
    private List<ITouchable> moveableObjects = [];
    private SceneState sceneState;
    private bool isOnStage;
    private SplashPool splashes = null!;

    public SceneState State => sceneState;
    /// <summary>
    /// Read from the scrolling itself, not from the state, so it changes in the middle of
    /// ToggleRiverMoving.
    /// </summary>
    public bool IsMoving => parallaxingController.isScrolling;

    private bool IsEverySeatTaken => !canoes.Exists(canoe => canoe.HasSeatAvailable);

    /// <summary>
    /// The four passengers and the toy camera must be assigned before this runs, as the lists are
    /// filled from them once.
    /// </summary>
    protected override void Awake()
    {
        base.Awake();
        mainCamera = Camera.Main;
        tottles = [zindle, tobble, mummy, daddy];
        moveableObjects = [vodoRiderCamera, .. tottles];
        splashes = new(this, Splashes.Water, size: 2);
    }

    protected override void Listen()
    {
        foreach (var canoe in canoes)
        {
            canoe.OnCollision += HandleCanoeCollision;
            canoe.OnPassengerAdded += HandlePassengerAdded;
            canoe.OnPassengerSettled += HandlePassengerSettled;
            canoe.OnPassengerRemoved += HandlePassengerRemoved;
            canoe.OnLongPressStart += HandleCanoeForceStop;
            canoe.OnLongPressFinish += HandleCanoeLongPressFinish;
            canoe.OnCanoeTapped += HandleCanoeTapped;
            canoe.OnSpin += HandleCanoeSpin;
        }
        foreach (var tottle in tottles)
        {
            tottle.OnDragEnd += HandleTottleDragEnd;
            tottle.OnTap += HandleTottleTapped;
        }
        vodoRiderCamera.OnTap += HandleCameraTapped;
        vodoRiderCamera.OnHeld += HandleCameraHeld;
        vodoRiderCamera.OnLandInWater += HandleCameraFallInWater;
        vodoRiderCamera.Get<UIBlockingProp>()!.OnBlocked += HandleCameraBlocked;
        AddTimeoutHandlers([.. moveableObjects, .. canoes]);
    }

    /// <summary>
    /// The stage counts as open from the start of the transition, so a passenger who takes the last
    /// seat during it already starts the river.
    /// </summary>
    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        isOnStage = true;
        foreach (var hive in beehives) Sounds.Play(SFX.cmp_incidentals_beeflying_loop, hive);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // Greets only once: leaving sets IdleOnWater, so on a return this is skipped.
        if (sceneState == SceneState.Intro)
        {
            daddy.WaveAt(mainCamera);
            StartRoutine(Utils.DoAfter(Dice.Value, () => zindle.Cheer()));
            StartRoutine(Utils.DoAfter(Dice.Value, () => tobble.Celebrate()));
            sceneState = SceneState.Waiting;
        }
        // Catches the seats that were filled while the stage was closed, and sails on when the
        // child returns to full canoes.
        if (IsEverySeatTaken) StartRiver();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        // Closed first, so that a hop which ends from here on cannot start the river again.
        isOnStage = false;
        ToggleRiverMoving(false);
        LetGoOfCamera();
        foreach (var hive in beehives) Sounds.Stop(SFX.cmp_incidentals_beeflying_loop, hive);
    }

    /// <summary>
    /// Every start and stop must pass through here. Setting isScrolling alone would leave the
    /// canoes, the sounds and the state behind.
    /// </summary>
    public void ToggleRiverMoving(bool shouldMove)
    {
        waterRipples.SimulationSpeed = shouldMove ? fastRipples : slowRipples;
        if (shouldMove && GlobalAudio.ShouldPlayBackgroundMusic)
        {
            // Asked before isScrolling changes, so a second call with true doesn't begin the loops
            // anew.
            if (!IsMoving)
            {
                this.PlayFlat(Music.cmp_lazyriver_loop);
                Sounds.Play(SFX.cmp_canoe_water_ripples_loop, canoeAudioLoopPoint);
            }
        }
        else
        {
            // Also reached when the river moves but background music is off: then the ripples are
            // silent too.
            Sounds.Stop(Music.cmp_lazyriver_loop);
            Sounds.Stop(SFX.cmp_canoe_water_ripples_loop, canoeAudioLoopPoint);
        }
        parallaxingController.isScrolling = shouldMove;
        foreach (var canoe in canoes) canoe.ToggleMoving(shouldMove);
        sceneState = shouldMove ? SceneState.Sailing : SceneState.IdleOnWater;
        // Comes after isScrolling is set, because the drift depends on IsMoving.
        LetCameraDrift();
    }

    public bool IsPassenger(MabboTottle tottle) => canoes.Exists(canoe => canoe.IsPassenger(tottle));

    private void StartRiver()
    {
        // Whoever lands in the canoe after the child has left waits for its return.
        if (!isOnStage) return;
        ToggleRiverMoving(true);
        MoveCamera(cameraZoomOutPosition);
        // Nobody is lifted out of a canoe that sails, also by a finger that holds him already: the bank passes by.
        foreach (var tottle in tottles)
        {
            // StopRiver doesn't undo this, nor the long press below: after the first start
            // passengers stay undraggable and canoes can be held, even while the river rests.
            tottle.CancelDrag();
            tottle.IsDraggable = false;
        }
        // From now on a hand that rests on a canoe holds back the river. At the landing stage that is a tap like any other: small hands press long.
        foreach (var canoe in canoes) canoe.IsLongPressable = true;
    }

    private void StopRiver()
    {
        ToggleRiverMoving(false);
        MoveCamera(cameraZoomInPosition);
    }

    /// <summary>
    /// When Daddy sits down all four laugh, each after a delay of their own; anybody else
    /// celebrates alone, once idle.
    /// </summary>
    private void HandlePassengerSettled(LazyRiverCanoe canoe, LazyRiverTottle tottle)
    {
        if (tottle.FamilyMember == FamilyMemberEnum.Daddy)
        {
            Sounds.Play(VO.rem_daddyhobbin_impact_oof, tottle);
            foreach (var one in tottles) StartRoutine(Utils.DoAfter(2 - Dice.Value, () => one.Laugh()));
        }
        else tottle.WhenIdle(() => tottle.Celebrate());
    }

    /// <summary>
    /// Starts the river as soon as the last seat is given away, without waiting for the passenger
    /// to settle.
    /// </summary>
    private void HandlePassengerAdded(LazyRiverCanoe canoe, LazyRiverTottle tottle)
    {
        if (!IsMoving && IsEverySeatTaken) StartRiver();
    }

    private void HandlePassengerRemoved(LazyRiverCanoe canoe, LazyRiverTottle tottle)
    {
        if (IsMoving) StopRiver();
    }

    /// <summary>
    /// Three cases. All seats taken and the river at rest: it sails. This canoe full, but the river
    /// moving or the other canoe not full: it only dips. A seat free here: the next one hops in;
    /// with Zindle aboard and Tobble in the child's fingers, that is Mummy.
    /// </summary>
    private void HandleCanoeTapped(LazyRiverCanoe tapped)
    {
        if (!IsMoving && IsEverySeatTaken)
        {
            StartRiver();
            // The tapped canoe is left out; only the other one tries to get out of the way.
            canoes.Find(canoe => canoe != tapped)?.TryAvoidObstacles();
        }
        else if (!tapped.HasSeatAvailable) tapped.Dip();
        else if (tottles.Find(tottle => !IsPassenger(tottle) && !tottle.IsDragging && tottle.CurrentState is not JumpingState) is { } next)
            HopToSeat(next, tapped.GetSeatTuple);
    }

    /// <summary>
    /// Somebody ashore hops to the first canoe with a free seat. A passenger reacts only while
    /// holding the toy camera.
    /// </summary>
    private void HandleTottleTapped(ITouchable touchable)
    {
        if (touchable is not LazyRiverTottle tottle) return;
        if (!IsPassenger(tottle))
        {
            if (canoes.Find(canoe => canoe.HasSeatAvailable) is { } canoe) HopToSeat(tottle, canoe.GetSeatTuple);
        }
        else if (tottle.HeldProps.FirstOrDefault() == vodoRiderCamera)
        {
            // Must be set before TakePhoto, which uses it to pass over a canoe in which nobody but
            // the photographer sits.
            vodoRiderController.PhotoEffect.photographer = tottle.Transform;
            vodoRiderController.TakePhoto(tottle.Transform.Position);
            tottle.SayCheese();
        }
    }

    /// <summary>
    /// A place without a seat means nothing is free, and nothing happens. If the place comes with
    /// the toy camera, the passenger takes it in hand after landing.
    /// </summary>
    private void HopToSeat(MabboTottle tottle, (AttachPoint? Seat, BaseProp? Prop) place)
    {
        if (place.Seat == null) return;
        tottle.JumpToAttachPoint(place.Seat, hopTime, Utils.JumpCurve, doOnComplete: () =>
        {
            if (place.Prop != vodoRiderCamera) return;
            // Drops what still waits for this passenger to be idle, so that the camera doesn't
            // queue behind it.
            tottle.ClearWhenIdleActions();
            tottle.WhenIdle(() =>
            {
                // Asked only now, because until the passenger is idle somebody else may have taken
                // the camera, or a finger may carry it.
                if (vodoRiderCamera.AttachPoint is PropHoldPoint || vodoRiderCamera.IsDragging) return;
                vodoRiderCamera.Detach();
                vodoRiderCamera.PickUp(tottle.GetHoldPointFor(vodoRiderCamera, onlyIfAvailable: false));
            });
        });
    }

    private void HandleTottleDragEnd(ITouchable touchable, Finger finger)
    {
        if (touchable is not LazyRiverTottle tottle || IsPassenger(tottle)) return;
        // Null when it was let go over no place at all; the place on the bank then serves as goal
        // for the question of room.
        var meant = tottle.AttachPoint ?? finger.FindPlaceFor(tottle.Transform.Position, tottle.AttachPoints);
        var goal = meant ?? tottle.portStandPoint;
        if (!tottle.HasRoomAt(goal))
        {
            // The goal is taken or hidden, so it hops to a free seat in the canoe nearest to that
            // goal.
            HopToSeat(tottle, FindSeatNear(goal));
            return;
        }
        // Let go over a seat it has not quite reached, it sits down all the same.
        tottle.AttachToPoint(meant);
        // Not attached means there was no place under the finger. Let go at height 1.5 it
        // splashes, laughs and goes home; at height 3 it goes home without a splash.
        if (tottle.IsAttached) return;
        if (tottle.Transform.Position is { Y: < splashHeight } place)
        {
            splashes.Show(place with { Y = 0 }, magnitude: 1);
            Sounds.Play(SFX.emb_water_splash_big, tottle);
            tottle.WhenIdle(() => tottle.Laugh());
        }
        tottle.GoHome();
    }

    /// <summary>There are as many seats as passengers. One in the same canoe comes first.</summary>
    private (AttachPoint? Seat, BaseProp? Prop) FindSeatNear(AttachPoint place) => canoes.FindAll(canoe => canoe.HasSeatAvailable)
        .MinBy(canoe => Vector3.Distance(canoe.Transform.Position, place.Transform.Position))?.GetSeatTuple ?? default;

    private void HandleCanoeCollision(LazyRiverCanoe canoe, Contact contact)
    {
        // The collider that was hit may sit below the obstacle, so its parents are searched.
        // Anything else, such as the other canoe, counts as a light bump.
        bool isObstacle = contact.Other.InParents<BaseLazyRiverObstacle>() != null;
        if (isObstacle)
            foreach (var passenger in canoe.Passengers.ToArray()) passenger.WhenIdle(() => passenger.Laugh());
        // While the camera travels it would come to rest where the shake began.
        if (canoes.Exists(other => other.IsShaking) || IsCameraMoving) return;
        // An obstacle shakes the picture with the default strength, a bump with a third of
        // magnitude.
        if (isObstacle) this.ShakeCamera();
        else this.ShakeCamera(magnitude: .33f, zoom: .1f);
    }

    private void HandleCanoeSpin(LazyRiverCanoe canoe)
    {
        float chance = Dice.Value;
        // The && binds first: Daddy in front brings the phrase at each spin, Daddy behind only
        // above .66. With a chance of .5 and Daddy behind, nobody speaks.
        if (canoe.FrontPassenger == daddy || canoe.BackPassenger == daddy && chance > .66f)
            GlobalAudio.PlayCatchphrase(VO.emb_zindle_catchphrase_sillydaddy, zindle);
    }

    private void HandleCanoeForceStop(LazyRiverCanoe canoe) => StopRiver();

    /// <summary>
    /// If a passenger left while the canoe was held, the river rests until the seat is filled
    /// again.
    /// </summary>
    private void HandleCanoeLongPressFinish(LazyRiverCanoe canoe)
    {
        if (IsEverySeatTaken) StartRiver();
    }

    /// <summary>On the water birds and fish come by; at the landing stage whoever still waits calls the child.</summary>
    public override void HandleTimeOut()
    {
        if (sceneState == SceneState.Sailing)
        {
            // One time serves for both, so that they gaze at the visitor for as long as it was
            // asked to stay.
            float time = Dice.Range(8f, 15f);
            var (isShown, visitor) = incidentalsController.TryDisplay(time);
            if (!isShown) Dice.Pick(tottles).Cheer();
            else foreach (var tottle in tottles) tottle.SetTemporaryObjectOfInterest(visitor!, time, overrideCurrent: true);
        }
        else if (sceneState != SceneState.Intro)
        {
            // The children come first: if both are ashore chance picks one, if one is, that one
            // cheers. Then comes Mummy or Daddy, whoever is still ashore. With all aboard and the
            // river held, anybody waves.
            bool isZindleAboard = IsPassenger(zindle), isTobbleAboard = IsPassenger(tobble);
            if (!isZindleAboard && !isTobbleAboard) (Dice.Value > .5f ? zindle : tobble).Cheer();
            else if (!isZindleAboard) zindle.Cheer();
            else if (!isTobbleAboard) tobble.Cheer();
            else if (tottles.Find(tottle => !IsPassenger(tottle)) is { } last) last.Cheer();
            else Dice.Pick(tottles).WaveAt();
        }
    }
}
