/*
 * Leads the visit from the first arrival to the farewell. On the first visit the loader's signal,
 * or the next frame if there is no loader, starts the walk in; once isInvitationPlayed is set,
 * HandleTransitionIn puts the characters straight at their places instead. When the wheel comes to
 * rest empty, someone idle gets in, and GetIn lets only one at a time do so. Leaving stops the
 * walk in and, once out of sight, resets and hides everybody. HandleTimeOut chooses a hint when
 * nothing happens.
 */
namespace Mabbo.DayAtTheFair;

/// <summary>
/// The family comes to the fair, waves, and Zindle takes the first seat. From then on everybody can ride, whirl and drink as long as the child
/// likes. Whoever comes back meets two of them and their friends.
/// </summary>
public class RoundWeGoSceneController : AbstractSceneController<RoundWeGoSceneController>
{
    private const int PROMPT_ITEM_COUNT = 2;
    private const float fewestSeconds = .25f, mostSeconds = .5f, stoppingDistance = .2f, nearSeat = 2, jumpTime = .33f, lookTime = 5;

    public RoundWeGoFerrisWheelMusic ferrisWheelMusic;
    public RoundWeGoTottle zindle, tobble, mummy, daddy;
    public RoundWeGoTottle velka, fennick;
    public float walkingInLeftXOffset = -4, walkingInRightXOffset = 4, walkingInZOffset = 5.5f;
    /// <summary>Where Zindle sits first.</summary>
    public AttachPoint intoFerrisWheelSeat;
    public FerrisWheelSeatPrompter ferrisWheelSeatPrompter;
    public FerrisWheelStar star;
    public RoundWeGoSmoothieMachine smoothieMachine;
    /// <summary>What they turn to, so that they form a circle with the child.</summary>
    public Transform centralPoint;

    /// <summary>
    /// Moved on before it is used, so the first hint has index 0 and is about the wheel.
    /// </summary>
    private int promptIndex = 1;
    private List<RoundWeGoTottle> familyTottles = [], additionalTottles = [], currentTottles = [];
    /// <summary>
    /// The first is set by the first one to arrive, or by leaving, even if nobody had arrived. The
    /// second keeps two from heading for the same seat.
    /// </summary>
    private bool isInvitationPlayed, isSomebodyGettingIn;
    private Transform mainCamera = null!;
    private SceneLoader? sceneLoader;
    private Routine? walkingIn;

    private IEnumerable<RoundWeGoTottle> Tottles => [.. familyTottles, .. additionalTottles];

    protected override void Awake()
    {
        base.Awake();
        familyTottles = [zindle, tobble, mummy, daddy];
        additionalTottles = [velka, fennick];
        ferrisWheelMusic.ferrisWheel.OnToggleFerrisWheelRotating += HandleWheelRotating;
        foreach (var tottle in Tottles) tottle.Transform.Active = false;
        sceneLoader = Scene.FindAnywhere<SceneLoader>();
        sceneLoader?.OnComplete += HandleLoadingSceneComplete;
        mainCamera = Camera.Main;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The loader was looked for anywhere and may outlive this scene; it must not go on calling
        // a controller that is gone.
        if (sceneLoader.Exists()) sceneLoader.OnComplete -= HandleLoadingSceneComplete;
    }

    protected override void Listen() => AddTimeoutHandlers(
        [ferrisWheelMusic.ferrisWheel, .. ferrisWheelMusic.ferrisWheel.additionalDragComponents, smoothieMachine, .. smoothieMachine.splashyDrinks,
            .. Tottles]);

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        ferrisWheelMusic.Announce(FairBand.PLAY_BACKGROUND);
        if (!isInvitationPlayed) return;
        // A child who is back at once finds everybody still there, and those who were on their way.
        if (!Tottles.Any(tottle => tottle.Transform.IsActive))
        {
            familyTottles.Shuffle();
            // A new list, so that familyTottles keeps all four for the next draw.
            currentTottles = [.. familyTottles.Take(2), .. additionalTottles];
        }
        TottlesShowInScene(currentTottles.Where(tottle => !tottle.Transform.IsActive));
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // Without a loader nobody would report that loading is complete, and the family would
        // never set out.
        if (!sceneLoader.Exists()) StartRoutine(Utils.DoNextFrame(HandleLoadingSceneComplete));
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        ferrisWheelMusic.Announce(FairBand.STOP);
        // Whoever has not come yet stays at home.
        StopRoutine(ref walkingIn);
        WhenOutOfSight(() =>
        {
            foreach (var tottle in Tottles) DetachAndDisable(tottle);
        });
        isInvitationPlayed = true;
        ferrisWheelMusic.Stop();
    }

    /// <summary>The child sees the scene.</summary>
    private void HandleLoadingSceneComplete()
    {
        // Nobody walks in twice: not after the invitation, not while the scene is inactive, and
        // not when a walk has already been started.
        if (isInvitationPlayed || !IsActiveScene || walkingIn != null) return;
        currentTottles = familyTottles;
        StartRoutine(ref walkingIn, TottlesComeIntoScene(currentTottles));
    }

    private IEnumerator TottlesComeIntoScene(List<RoundWeGoTottle> tottles)
    {
        // Drawn once, so the same pause follows each of them.
        var pause = Wait.Seconds(Dice.Range(fewestSeconds, mostSeconds));
        foreach (var tottle in tottles)
        {
            // An offset from where it stands, not a place: it starts to the side that is nearer to
            // its goal, and 5.5 back along Z.
            tottle.Transform.Position += new Vector3(GetCloserXOffset(tottle.SeekPoint.Position), 0, -walkingInZOffset);
            tottle.Transform.Active = true;
            tottle.Do(Arrive(tottle));
            yield return pause;
        }
    }

    private IEnumerator Arrive(RoundWeGoTottle tottle)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        var walk = tottle.SeekWithBuilder(tottle.SeekPoint).SetStoppingDistance(stoppingDistance);
        yield return walk;
        // A walk broken off, perhaps by the child's hand, ends the greeting here, and this one
        // does not count as having arrived.
        if (!walk.IsComplete) yield break;
        isInvitationPlayed = true;
        yield return tottle.TurnToWithBuilder(mainCamera);
        var wave = tottle.WaveAtWithBuilder().SetTarget(mainCamera);
        yield return wave;
        if (tottle == zindle && wave.IsComplete) yield return GetIn(tottle);
    }

    /// <summary>An empty wheel is no fun: whoever is nearest takes the chair that hangs lowest.</summary>
    private void HandleWheelRotating(bool isRotating)
    {
        var wheel = ferrisWheelMusic.ferrisWheel;
        // Only a wheel that has just come to rest without riders calls for somebody.
        if (isRotating || !IsActiveScene || wheel.ReactiveAttached.Count > 0) return;
        if (currentTottles.Where(tottle => tottle.Transform.IsActive && tottle.HasNothingToDo)
            .MinBy(tottle => Vector3.Distance(tottle.Transform.Position, wheel.LowestSeat.Transform.Position)) is { } nearest) nearest.Do(GetIn(nearest));
    }

    private IEnumerator GetIn(RoundWeGoTottle tottle)
    {
        if (isSomebodyGettingIn) yield break;
        isSomebodyGettingIn = true;
        try
        {
            // The child may turn the wheel meanwhile.
            var wheel = ferrisWheelMusic.ferrisWheel;
            yield return Wait.While(() => wheel.IsRotating);
            var wayToWheel = tottle.SeekWithBuilder(wheel.LowestSeat).SetStoppingDistance(nearSeat);
            yield return wayToWheel;
            // Asked again, since the wheel may have been turned during the walk.
            yield return Wait.While(() => wheel.IsRotating);
            // Looked up anew for the same reason: after a fifth of a turn another chair hangs
            // lowest than the one walked to.
            intoFerrisWheelSeat = wheel.LowestSeat;
            if (wayToWheel.IsComplete) yield return tottle.JumpToPointWithBuilder(intoFerrisWheelSeat, jumpTime, Utils.JumpCurve);
        }
        finally
        {
            // Freed in any case, also when the walk was broken off; otherwise nobody could get in
            // by themselves again.
            isSomebodyGettingIn = false;
        }
    }

    private void TottlesShowInScene(IEnumerable<RoundWeGoTottle> tottles)
    {
        foreach (var tottle in tottles)
        {
            tottle.Transform.SetPlace(tottle.SeekPoint.Position, tottle.SeekPoint.Rotation);
            tottle.Transform.Active = true;
            // Turning waits until it is idle, and waving until it is idle again after the turn, so
            // neither cuts the other off.
            tottle.WhenIdle(() => tottle.TurnTo(centralPoint, doOnComplete: () => tottle.WhenIdle(() => tottle.WaveAt(mainCamera))));
        }
    }

    /// <summary>
    /// Undoes what a visit leaves behind, so that the next one begins afresh. Drag and waiting
    /// actions go first, lest they act on one that is already idle and detached. A cup in hand is
    /// let go before it is reset.
    /// </summary>
    private static void DetachAndDisable(RoundWeGoTottle tottle)
    {
        if (!tottle.Transform.IsActive) return;
        tottle.CancelDrag();
        tottle.ClearWhenIdleActions();
        tottle.TrySetState(new IdleState());
        tottle.Detach();
        if (tottle.HeldProps.FirstOrDefault() is RoundWeGoSplashyDrink drink)
        {
            drink.Detach();
            drink.ResetCup();
        }
        tottle.CleanMessyMouth();
        tottle.Transform.Active = false;
    }

    private float GetCloserXOffset(Vector3 place)
    {
        float x = place.X - Scene.Origin.X;
        // For a place 1 to the right of the origin the distances are 5 and 3, so it comes from the
        // right, at 4. In the very middle both are 4, and the right wins.
        return MathF.Abs(x - walkingInLeftXOffset) < MathF.Abs(x - walkingInRightXOffset) ? walkingInLeftXOffset : walkingInRightXOffset;
    }

    /// <summary>
    /// Hints at the wheel and at the smoothies take turns. On the wheel's turn the star drums half
    /// the time, if the wheel rests with riders; otherwise a free chair swings. If none is free,
    /// the smoothie machine steps in.
    /// </summary>
    public override void HandleTimeOut()
    {
        promptIndex = (promptIndex + 1) % PROMPT_ITEM_COUNT;
        TottleStandPoint.CallStrays(Scene);
        // If all are busy, the first who holds something without riding waves at the child, and
        // that is hint enough. If all ride, nobody is found, and the usual hints follow, as they
        // do when the new state is refused.
        if (currentTottles.TrueForAll(tottle => tottle.IsHoldingProp || tottle.IsAttached)
            && currentTottles.Find(tottle => !tottle.IsAttached) is { } standing && standing.TrySetState(new WavingHoldingState(new IdleState(), null, null)))
        {
            standing.SetTemporaryObjectOfInterest(mainCamera, lookTime, overrideCurrent: true);
            return;
        }
        // Whoever rides already knows the chairs.
        if (promptIndex == 0 && Dice.Value < .5f && ferrisWheelMusic.ferrisWheel is { IsRotating: false, ReactiveAttached.Count: > 0 }) star.Drum();
        else if (promptIndex != 0 || !ferrisWheelSeatPrompter.TryPrompt()) smoothieMachine.Prompt();
    }
}
