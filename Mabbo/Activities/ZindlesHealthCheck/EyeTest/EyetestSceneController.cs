namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// Dr Gorrel tests eyes. Whoever sits on the chair thinks of a toy, and the child finds it on the chart. After the last chart the doctor rejoices, the
/// patient goes home, and the next one comes. There is no end.
/// </summary>
public sealed class EyetestSceneController : AbstractSceneController<EyetestSceneController>
{
    private const int winsForReward = 3;
    private const float leaveDistance = 1, beyondEdge = 2, nextPatientInterest = 2;

    public EyetestMinigame eyetestMinigame;
    public EyetestTottle drTottle;
    /// <summary>They come in this order, again and again.</summary>
    public List<EyetestTottle> patients = [];
    public EyetestChart eyetestChart;
    public Transform whereTheyRead;
    public AttachPoint chairAttachPoint;
    /// <summary>Where a tested patient goes, and from where one hops onto the chair.</summary>
    public Transform tottleLeavePoint, tottleSitPoint;
    /// <summary>Where the doctor stands, beside the chart.</summary>
    public Transform doctorsPlace;
    public AbstractTouchable thoughtBubble;
    public ConfettiCelebration confetti;
    public CollectableObject collectableObject;

    private EyetestTottle currentPatient;
    private Camera mainCam;
    private Routine? celebration, doctorsWay;
    private int currentPatientIndex, wins;
    private bool gameInProgress, introPlayed, sceneActive;

    public EyetestTottle CurrentPatient => currentPatient;
    public bool IsGameInProgress => gameInProgress;

    private IEnumerable<ITouchable> Touchables => [.. patients, drTottle, thoughtBubble];
    private IEnumerable<IEyetestGameStarter> Starters => [.. patients, drTottle, eyetestChart];

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        currentPatient = patients[0];
    }

    protected override void Listen()
    {
        eyetestMinigame.GameWon += HandleGameWon;
        eyetestMinigame.RoundWon += HandleRoundWon;
        eyetestMinigame.ObjectSpawned += AddTimeoutHandlers;
        collectableObject.OnObjectAppear += HandleRewardAppears;
        eyetestMinigame.IncorrectGuess += HandleIncorrectGuess;
        foreach (var starter in Starters) starter.StartEyetestMinigame += HandleStartGame;
        foreach (var patient in patients) patient.OnDragEnd += HandlePatientPutDown;
        drTottle.OnDragEnd += HandleDoctorPutDown;
        AddTimeoutHandlers(Touchables);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        collectableObject.HandleTransitionIn();
        sceneActive = true;
        gameInProgress = IsBackSoon && eyetestMinigame.TryGoOn();
        if (!gameInProgress) eyetestMinigame.CloseGameWindow(shouldPlayAnimation: false);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        if (introPlayed) HandleStartGame();
        else DoIntro();
        confetti.SetConfettiPosition();
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        StopRoutine(ref celebration);
        gameInProgress = false;
        eyetestMinigame.BreakOff();
        WhenOutOfSight(() => eyetestMinigame.Transform.Active = false);
        collectableObject.HandleTransitionAway();
        sceneActive = false;
    }

    public override void HandleTimeOut()
    {
        if (gameInProgress) eyetestMinigame.WobbleTargetObjects(idleTimeout: true);
        else eyetestChart.Wobble();
        DrGorrelWave();
    }

    private void DoIntro()
    {
        introPlayed = true;
        currentPatient.WaveThenLookAtObject(mainCam, whereTheyRead);
        DrGorrelWave();
        // Also if a child takes him away while he waves.
        drTottle.WhenIdle(HandleStartGame, doAlways: HandleStartGame);
    }

    private void DrGorrelWave() => drTottle.WaveThenLookAtObject(mainCam, whereTheyRead);

    private void HandleStartGame()
    {
        // Whoever comes next starts the test himself, as soon as he sits.
        if (gameInProgress || !sceneActive || chairAttachPoint.IsAvailable) return;
        gameInProgress = true;
        ResetTimeout();
        eyetestMinigame.StartGame();
    }

    private void HandleRewardAppears() => this.PlayFlat(SFX.emb_minigame_collectable_daisy_collection);

    private void HandleRoundWon()
    {
        currentPatient.Cheer();
        drTottle.Cheer();
    }

    private void HandleIncorrectGuess()
    {
        if (drTottle.CurrentState is IdleState) drTottle.WhenIdle(() => drTottle.TrySetState(new ShakeHeadState(new IdleState())));
    }

    // Behind the chart nobody would see them: they come back to where they belong.

    private void HandlePatientPutDown(ITouchable touchable, Finger finger)
    {
        if (touchable is EyetestTottle { IsTouchable: true, IsAttached: false } patient) patient.EnterSceneAndSit(patient, tottleSitPoint, chairAttachPoint);
    }

    private void HandleDoctorPutDown(ITouchable touchable, Finger finger) => StartRoutine(ref doctorsWay, BringBackDoctor());

    private IEnumerator BringBackDoctor()
    {
        yield return drTottle.LeapBack(doctorsPlace);
        yield return drTottle.ReturnTo(doctorsPlace);
    }

    private void HandleGameWon()
    {
        if (++wins == winsForReward) collectableObject.RevealCollectableObject();
        confetti.PlayAllConfetti();
        StartRoutine(ref celebration, CelebrateEndOfGame(currentPatient));
        StartRoutine(SeeOff(currentPatient));
    }

    // A child may hold the doctor at that moment: the next game must not wait for a celebration that never comes.
    private IEnumerator CelebrateEndOfGame(EyetestTottle tested)
    {
        yield return Wait.Until(() => drTottle.IsIdle);
        yield return drTottle.CelebrateWithBuilder();
        yield return Wait.Until(() => !chairAttachPoint.IsOccupiedBy(tested));
        gameInProgress = false;
        // The next one may sit there already.
        HandleStartGame();
    }

    private IEnumerator SeeOff(EyetestTottle patient)
    {
        patient.IsTouchable = false;
        patient.CallOff();
        yield return Wait.Until(() => patient.IsIdle);
        if (patient.IsAttached && patient.TryJumpFromAttachPoint()) yield return Wait.Until(() => patient.IsIdle);
        yield return patient.CheerWithBuilder();
        yield return Wait.Until(() => patient.IsIdle);
        // Where the picture ends is known only while the child looks at it. If it is elsewhere, they have changed places when it comes back.
        if (sceneActive && !mainCam.IsTravelling)
        {
            tottleLeavePoint.Position = Utils.RightOfPicture(patient, tottleLeavePoint.Position) + Vector3.UnitX * leaveDistance;
            var way = patient.SeekWithBuilder(tottleLeavePoint).SetStoppingDistance(leaveDistance).AsErrand();
            NextPatientEnter(patient);
            yield return way;
        }
        else SitDown(CallNextPatient());
        patient.Transform.Active = false;
        currentPatient = patients[currentPatientIndex];
    }

    private void NextPatientEnter(EyetestTottle leaving)
    {
        ResetTimeout();
        var nextPatient = CallNextPatient();
        nextPatient.Transform.Position = Utils.ScreenLeftPosition(mainCam, leaving.Transform.Position) - Vector3.UnitX * beyondEdge;
        nextPatient.EnterSceneAndSit(nextPatient, tottleSitPoint, chairAttachPoint);
        drTottle.SetTemporaryObjectOfInterest(nextPatient, nextPatientInterest, overrideCurrent: true);
    }

    private EyetestTottle CallNextPatient()
    {
        currentPatientIndex = (currentPatientIndex + 1) % patients.Count;
        var nextPatient = patients[currentPatientIndex];
        nextPatient.Transform.Active = true;
        nextPatient.IsTouchable = false;
        return nextPatient;
    }

    private void SitDown(EyetestTottle patient)
    {
        patient.AttachToPoint(chairAttachPoint);
        patient.TrySetState(new IdleState());
    }
}
