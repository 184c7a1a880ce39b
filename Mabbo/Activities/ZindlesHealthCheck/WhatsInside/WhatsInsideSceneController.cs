/*
 * Runs the round of patients around the door, the viewfinder and the doctor. A patient walks up
 * and jumps in; attaching him makes the door zoom in, and HandleOnDoorZoomedIn hides an item and
 * starts the search. When the viewfinder reports the item revealed, he hops out, celebrates and
 * leaves while the next one walks up. Steps wait in WhenIdle callbacks, so several methods copy
 * currentTottle into a local first: the field may point to someone else by the time they run.
 */
using Mabbo.Tottle.States.Builder;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// Patients come one after the other, jump into the machine, and the child looks for what is in them. Found, it is gone, and everybody celebrates.
/// </summary>
public sealed class WhatsInsideSceneController : AbstractSceneController<WhatsInsideSceneController>
{
    private const float stoppingDistance = .2f, jumpSeconds = .5f, beyondEdge = 2, restBeyondEdge = 1;
    private const int timeOutsBeforeHint = 3;

    public WhatsInsideViewFinder viewFinder;
    public List<WhatsInsideItem> items = [];
    public List<WhatsInsideTottle> patients = [];
    public WhatsInsideXRayDoor door;
    public WhatsInsideDoctor doctorGorrel;
    public ConfettiCelebration confettiCelebration;
    public Transform leftScreenTransform, rightScreenTransform;
    /// <summary>From here patients jump into the machine.</summary>
    public Transform doorJumpTransform;
    public WhatsInsideXRayTappableArea tappableArea;

    private WhatsInsideTottle currentTottle;
    private bool invitationPlayed, isFirstZoomIn = true;
    private int patientsIndex, timeoutCounter;

    private bool IsMachineFree => door.tottleAttachPoint.IsAvailable;
    private IEnumerable<ITouchable> Touchables => [viewFinder, tappableArea, door, .. patients];

    protected override void Start()
    {
        base.Start();
        foreach (var patient in patients) patient.Transform.Active = false;
        foreach (var item in items) item.Hide();
        patients.Shuffle();
        currentTottle = patients[0];
    }

    protected override void Listen()
    {
        door.OnZoomedIn += HandleOnDoorZoomedIn;
        door.OnZoomedOut += HandleOnDoorZoomedOut;
        door.OnTap += HandleDoorTapped;
        viewFinder.OnItemRevealed += HandleOnItemRevealed;
        foreach (var patient in patients) patient.OnTap += HandleTottleTapped;
        AddTimeoutHandlers(Touchables);
    }

    public override void HandleTransitionIn()
    {
        base.HandleTransitionIn();
        if (!IsMachineFree) viewFinder.ResetLoopAudio(turnOff: false);
    }

    public override void HandleTransitionInComplete()
    {
        base.HandleTransitionInComplete();
        // On a later visit only the zoom is repeated, and it waits until here because ZoomIn does
        // nothing while the camera travels.
        if (invitationPlayed)
        {
            if (!IsMachineFree) door.ZoomIn();
            return;
        }
        invitationPlayed = true;
        doctorGorrel.WhenIdle(() => doctorGorrel.WaveAt());
        confettiCelebration.SetConfettiPosition();
        rightScreenTransform.Position = Utils.RightOfPicture(currentTottle, rightScreenTransform.Position);
        leftScreenTransform.Position = Utils.LeftOfPicture(doctorGorrel, leftScreenTransform.Position);
        currentTottle.Transform.Position = rightScreenTransform.Position;
        // The first patient only waves on arrival and waits for a tap; later ones are sent on to
        // JumpInsideXRayMachine.
        WalkToXrayMachine(Camera.Main, () => currentTottle.WhenIdle(() => currentTottle.WaveAt()));
    }

    public override void HandleTransitionAway()
    {
        door.ResetCameraFOVInstant();
        viewFinder.ResetLoopAudio(turnOff: true);
        base.HandleTransitionAway();
        // Whoever comes back sees the room first, and not the dark from afar.
        WhenOutOfSight(viewFinder.HidePanel);
    }

    public override void HandleTimeOut()
    {
        if (IsMachineFree || viewFinder.CurrentItem == null)
        {
            currentTottle.WhenIdle(() => currentTottle.WaveAt());
            return;
        }
        // The counter rises only once the child has begun to search. Time-outs 1 and 2 pulsate,
        // the 3rd shows the hint; from 0 the next hint then takes three more, from 1 only two.
        if (viewFinder.UserSearchingStarted && ++timeoutCounter >= timeOutsBeforeHint)
        {
            viewFinder.ShowHint();
            timeoutCounter = Dice.Value < .5f ? 0 : 1;
            return;
        }
        viewFinder.PulsateOutline();
    }

    private void HandleTottleTapped(ITouchable tottle) => EnterXRayRequested();
    private void HandleDoorTapped(ITouchable machine) => EnterXRayRequested();

    private void EnterXRayRequested()
    {
        if (!IsMachineFree)
        {
            if (viewFinder.CurrentItem != null) viewFinder.PulsateOutline();
            return;
        }
        var patient = currentTottle;
        // Whoever is still coming in goes straight on into the machine.
        if (patient.CurrentState is DefaultSeekState) patient.TrySetState(new IdleState());
        patient.WhenIdle(() => WalkToXrayMachine(door, JumpInsideXRayMachine));
    }

    /// <summary>
    /// Wakes the current patient for his turn, since Start and Leave switch patients off and the
    /// machine makes them untouchable; then he walks, turns to turnTarget and doOnComplete follows.
    /// </summary>
    private void WalkToXrayMachine(Transform turnTarget, Action doOnComplete)
    {
        ResetTimeout();
        var patient = currentTottle;
        (patient.Transform.Active, patient.IsTouchable) = (true, true);
        patient.WhenIdle(() => patient.Seek(doorJumpTransform, stoppingDistance,
            doOnComplete: () => patient.WhenIdle(() => patient.TurnTo(turnTarget, doOnComplete))));
    }

    private void JumpInsideXRayMachine()
    {
        ResetTimeout();
        var patient = currentTottle;
        patient.WhenIdle(() =>
        {
            // Touch goes off only when the jump is accepted; refused, the patient stays tappable,
            // and a tap sends him again.
            if (patient.JumpToAttachPoint(door.tottleAttachPoint, jumpSeconds, Utils.JumpCurve, 1,
                () => Sounds.Play(SFX.zuk_fb_drawer_ontap, door.tottleAttachPoint))) patient.IsTouchable = false;
        });
    }

    private void HandleOnDoorZoomedIn()
    {
        if (door.CurrentTottle is not { } patient) return;
        // Somebody other than the one called up can be dragged in, so whoever is attached becomes
        // the current patient.
        currentTottle = patient;
        patient.IsTouchable = false;
        // Must be set before the panel is shown, because ShowPanel reads it to choose the starting
        // height.
        viewFinder.isForChild = patient.IsChild;
        if (viewFinder.CurrentItem != null)
        {
            // The child has come back to a search.
            viewFinder.ShowPanel();
            return;
        }
        var item = isFirstZoomIn ? items[0] : items.RandomElement()!;
        isFirstZoomIn = false;
        patient.PutItemIntoHidingSpot(item);
        viewFinder.StartSearch(item, patient.hideSpots);
    }

    private void HandleOnDoorZoomedOut()
    {
        // BreakOff comes first to stop a pending confirmation and clear CurrentItem; HidePanel
        // alone would leave it set, and the next patient would get no item of his own.
        viewFinder.BreakOff();
        viewFinder.HidePanel();
    }

    private void HandleOnItemRevealed()
    {
        ResetTimeout();
        timeoutCounter = 0;
        var patient = currentTottle;
        patient.WhenIdle(() => patient.TrySetState(new SingleJumpState(new IdleState(), doAlways: () => LeaveMachine(patient))));
    }

    private void LeaveMachine(WhatsInsideTottle patient)
    {
        door.Open();
        patient.WhenIdle(() =>
        {
            ResetTimeout();
            // Detaching makes the door zoom out, which leads to HandleOnDoorZoomedOut, and frees
            // the machine for the next patient.
            patient.Detach();
            if (!patient.JumpTo(door.JumpTarget, jumpSeconds, Utils.JumpCurve, doAlways: Rejoice)) Rejoice();
        });

        void Rejoice() => StartRoutine(CelebrateAndLeave(patient));
    }

    private IEnumerator CelebrateAndLeave(WhatsInsideTottle patient)
    {
        ResetTimeout();
        if (IsActiveScene)
        {
            confettiCelebration.PlayAllConfetti();
            Sounds.Play(SFX.emb_kids_cheer);
            Sounds.Play(SFX.emb_fireworks_mixed);
        }
        doctorGorrel.WhenIdle(() => doctorGorrel.Celebrate());
        yield return patient.CelebrateWithBuilder().WhenIdle();
        // Has to come before the walk, which sends whoever is currentTottle.
        LeaveXRayScene(patient);
        WalkToXrayMachine(door, JumpInsideXRayMachine);
    }

    private void LeaveXRayScene(WhatsInsideTottle leaving)
    {
        // With four patients, index 3 gives (3 + 1) % 4 = 0, so the round starts over in the same
        // order.
        patientsIndex = (patientsIndex + 1) % patients.Count;
        currentTottle = patients[patientsIndex];
        currentTottle.Transform.Position = rightScreenTransform.Position;
        StartRoutine(Leave(leaving));
    }

    private IEnumerator Leave(WhatsInsideTottle leaving)
    {
        yield return leaving.SeekWithBuilder(leftScreenTransform).SetStoppingDistance(stoppingDistance)
            .SetCancelCondition(IsBack).AsErrand();
        yield return Wait.Seconds(restBeyondEdge);
        // Asked again after the walk and the rest, since he may have become the current patient or
        // been put inside meanwhile; switched off then, he would vanish in the middle of his turn.
        if (!IsBack()) leaving.Transform.Active = false;

        // The child may put him into the machine once more.
        bool IsBack() => leaving == currentTottle || leaving.IsAttached;
    }
}
