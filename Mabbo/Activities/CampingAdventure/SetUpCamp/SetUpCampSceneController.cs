namespace Mabbo.CampingAdventure;

/// <summary>
/// The family has arrived. A tap on the car or on a parent brings the next thing to its place in the camp, and when the car is empty everybody
/// rejoices. In between there are trees to plant, a radio to dance to, a camera, and a tent for tired ones.
/// </summary>
public sealed partial class SetUpCampSceneController : AbstractSceneController<SetUpCampSceneController>
{
    private const int NUMBER_OF_TOTTLES = 4;
    private const float waveInterval = .25f, invitationDelay = 2.5f, treeLook = 4, lookAtToy = 2.5f, incidentalPause = 30, incidentalStay = 10;

    public SetUpCampTottle zindle, tobble, daddy, mummy;
    public SetUpCampBoombox boombox;
    public SetUpCampProp teddyBear, dinosaur;
    /// <summary>All that is packed, in the order in which it is fetched.</summary>
    public SetUpCampProp[] props = [];
    public SetUpCampCar car;
    public SetUpCampTent tent;
    public Transform sceneCenter;
    public IncidentalButterfly[] incidentals = [];
    public SetUpCampBrickBuildingHeldProp[] treeProps = [];
    public ConfettiCelebration confetti;

    private readonly SetUpCampTottle[] tottles = new SetUpCampTottle[NUMBER_OF_TOTTLES];
    private bool hasInvitationToPlayTriggered, hasFirstBuildTriggered;
    private Transform mainCamera = null!;
    private Routine? incidentalsRoutine;

    private SetUpCampProp? NextPacked => Array.Find(props, prop => prop.IsLoaded);
    private IEnumerable<ITouchable> Touchables => [.. props, .. tottles, .. treeProps, car];

    protected override void Awake()
    {
        base.Awake();
        mainCamera = Camera.Main;
        tottles[0] = daddy;
        tottles[1] = mummy;
        tottles[2] = zindle;
        tottles[3] = tobble;
    }

    protected override void Listen()
    {
        car.OnTap += HandleCarTapped;
        zindle.OnTap += HandleZindleTapped;
        tobble.OnTap += HandleTobbleTapped;
        daddy.OnTap += HandleAdultTapped;
        mummy.OnTap += HandleAdultTapped;
        teddyBear.OnAttached += HandleTeddyAttached;
        dinosaur.OnAttached += HandleDinoAttached;
        boombox.OnTap += HandleBoomboxTapped;
        boombox.OnBoomboxStart += BoomboxStateChange;
        boombox.OnBoomboxStop += BoomboxStateChange;
        foreach (var tree in treeProps)
        {
            tree.OnDragBegin += HandleTreeDragBegin;
            tree.OnAttached += HandleTreeAttached;
        }
        foreach (var prop in props)
        {
            prop.OnTap += HandlePropTapped;
            prop.OnDetached += HandlePropDetached;
            prop.OnReturnedToOriginalPosition += HandlePropReturned;
        }
        AddTimeoutHandlers(Touchables);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (!hasInvitationToPlayTriggered) TriggerInvitationToPlay();
        if (boombox.IsPlaying) boombox.Unmute();
        // It may have gone silent in the meantime.
        else BoomboxStateChange();
        StartRoutine(ref incidentalsRoutine, IncidentalsRoutine());
    }

    /// <summary>Whoever has turned to the camera meanwhile looks where it has been.</summary>
    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        foreach (var tottle in tottles.Where(tottle => tottle.IsIdle)) tottle.TurnTo(mainCamera);
    }

    public override void HandleTransitionAway()
    {
        base.HandleTransitionAway();
        if (boombox.IsPlaying) boombox.Mute();
        StopRoutine(ref incidentalsRoutine);
    }

    /// <summary>Everybody waves, and one of the children runs for its favourite toy.</summary>
    private void TriggerInvitationToPlay()
    {
        hasInvitationToPlayTriggered = true;
        StartRoutine(Arrive());
        OneAfterTheOther(waveInterval, tottle => tottle.WhenIdle(() => tottle.WaveAt(mainCamera)));
        bool isZindle = Dice.Value < .5f;
        StartRoutine(Utils.DoAfter(invitationDelay, () => FetchToy(isZindle ? zindle : tobble, isZindle ? teddyBear : dinosaur)));
    }

    public override void HandleTimeOut()
    {
        if (Array.TrueForAll(tottles, tottle => tottle.IsAttached)) tent.AnimateTent();
        else if (teddyBear.IsLoaded && zindle is { IsIdle: true, IsAttached: false }) Ask(zindle, teddyBear, VO.emb_zindle_catchphrase_teddy);
        else if (dinosaur.IsLoaded && tobble is { IsIdle: true, IsAttached: false }) Ask(tobble, dinosaur, VO.emb_tobble_catchphrase_dinosaur_a);
        else if (NextPacked is { } packed)
        {
            this.PlayFlat(SFX.emb_prompt);
            packed.Wobble();
        }
        else InviteToStay();

        void Ask(SetUpCampTottle child, SetUpCampProp toy, string line)
        {
            child.TurnTo(toy);
            StartRoutine(Utils.DoAfter(lookAtToy, () => child.WhenIdle(() => child.TurnTo(mainCamera))));
            child.Say(line);
        }
    }

    /// <summary>All is unpacked. Whoever has his hands free waves, else somebody shows what he has; and if all sleep, the tent stirs.</summary>
    private void InviteToStay()
    {
        var awake = tottles.Where(tottle => tottle.Transform.IsActive && !tottle.IsAttached).ToList();
        if (awake.FindAll(tottle => !tottle.IsHoldingProp).RandomElement() is { } free) free.WhenIdle(() => free.WaveAt(mainCamera));
        else if (awake.RandomElement() is not { } host) tent.AnimateTent();
        else if (host.HeldProps.Contains(teddyBear)) host.WhenIdle(TriggerZindleTossAndCatch);
        else host.WhenIdle(() => host.Celebrate());
    }

    private void HandleBoomboxTapped(ITouchable touchable)
    {
        if (boombox.BaseProp is SetUpCampProp { IsLoaded: false }) boombox.IterateTracks();
    }

    private void BoomboxStateChange()
    {
        foreach (var tottle in tottles)
        {
            if (boombox.IsPlaying) StartRoutine(JoinDance(tottle));
            else if (tottle.CurrentState is SetUpCampDanceState) tottle.TrySetState(new IdleState());
        }
    }

    /// <summary>
    /// Whoever unpacks comes back to his place first: behind the luggage he would dance with his back to the child. And whoever has to step aside does
    /// so before, as nobody leaves a dance.
    /// </summary>
    private IEnumerator JoinDance(SetUpCampTottle tottle)
    {
        yield return Wait.Until(() => tottle.HasNothingToDo || !boombox.IsPlaying);
        yield return tottle.Get<TottleManners>()!.StepOutOfTheView();
        if (boombox.IsPlaying) tottle.Dance();
    }

    private void HandleTreeDragBegin(ITouchable tree, Finger finger)
    {
        foreach (var tottle in tottles) tottle.SetTemporaryObjectOfInterest(tree.Transform, treeLook, overrideCurrent: true);
    }

    private void HandleTreeAttached(IAttachable item, AttachPoint point)
    {
        // One that stands behind it would be out of sight.
        foreach (var tree in treeProps) tree.MakeRoom();
        if (hasFirstBuildTriggered || !Array.TrueForAll(treeProps, tree => tree.IsAttachedInCorrectPlace)) return;
        hasFirstBuildTriggered = true;
        OneAfterTheOther(waveInterval, tottle => tottle.Celebrate());
    }

    private IEnumerator IncidentalsRoutine()
    {
        var pause = Wait.Seconds(incidentalPause);
        while (true)
        {
            yield return pause;
            var visitor = Dice.Pick(incidentals);
            visitor.Enter();
            StartRoutine(Utils.DoAfter(incidentalStay, visitor.Exit));
        }
    }

    private void OneAfterTheOther(float interval, Action<SetUpCampTottle> act)
    {
        for (int i = 0; i < tottles.Length; i++)
        {
            var tottle = tottles[i];
            if (i == 0) act(tottle);
            else StartRoutine(Utils.DoAfter(i * interval, () => act(tottle)));
        }
    }
}
