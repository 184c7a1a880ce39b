/*
 * Runs the visit to the doctor. When the transition in is complete, one of two pairs is drawn by
 * chance, made known to the stethoscope, syringe and auscultation controller, and sent walking in.
 * After that the scene mostly reacts to events: a stethoscope let go, a heartbeat heard, somebody
 * on the scales, or a timeout. Invite fills the two lists that these handlers read, so until then
 * they find nobody.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// Mummy and Zindle or Daddy and Tobble come to see the doctor: the parent sits down to wait, the child runs to the lounger. Then all of them
/// can be weighed, measured and listened to as long as the child likes.
/// </summary>
public class LetsTakeALookSceneController : AbstractSceneController<LetsTakeALookSceneController>
{
    private const float greetingAfter = .4f, apart = 1.6f;

    public PatientTottle mummyHobbinTottle, daddyHobbinTottle;
    public ChildPatientTottle zindleHobbinTottle, tobbleHobbinTottle;
    public DrGorrelTottle drGorrelTottle;
    public StethoscopeProp stethoscopeProp;
    public SyringeProp syringeProp;
    /// <summary>Where the parent waits.</summary>
    public AttachPoint seaAttachPoint;
    public AttachPoint loungeAttachPoint;
    public PropHoldPoint stethoscopePropAttachPoint;
    public ScalesAttachPoint scaleAttachPoint;
    public HeartBeat heartBeat;
    public AuscultationController auscultationController;
    public PoppingBubbleController poppingBubbleController;
    public List<LetsTakeALookTapPlayObject> tapPlayObjects = [];
    /// <summary>Touching them counts as play.</summary>
    public List<AbstractTouchable> timeoutTouchables = [];
    /// <summary>They invite the child in turn.</summary>
    public List<Component> timeoutComponents = [];

    private readonly List<PatientTottle> activePatients = [];
    private readonly List<LetsTakeALookTottle> allTottles = [];
    /// <summary>
    /// Keeps a second HandleTransitionInComplete from inviting another pair.
    /// </summary>
    private bool sceneSet;

    private IEnumerable<ITouchable> Touchables => [.. timeoutTouchables, .. poppingBubbleController.Bubbles];
    /// <summary>
    /// Worked out anew at each use, so it must be read after Invite has filled allTottles.
    /// </summary>
    private IEnumerable<LetsTakeALookTapPlayTottle> TapPlayTottles => allTottles.Select(tottle => tottle.Get<LetsTakeALookTapPlayTottle>()!);

    protected override void Listen()
    {
        heartBeat.OnHeartbeatComplete += HandleHeartBeatComplete;
        scaleAttachPoint.OnItemAttached += HandleScaleAttached;
        AddTimeoutHandlers(Touchables);
        // Components that handle no timeout are passed over.
        foreach (var handler in timeoutComponents.OfType<ITimeOutHandler>()) RegisterTimeOutHandler(handler);
        stethoscopeProp.OnLetGoInHaste += HandleStethoscopeLetGo;
        // No invitation shall interrupt a checkup; the waiting starts afresh when it is complete.
        auscultationController.OnCheckupBegin += CancelTimeout;
        auscultationController.OnCheckupComplete += ResetTimeout;
    }

    public override void HandleTransitionInComplete()
    {
        if (!sceneSet)
        {
            if (Dice.Value > .5f) Invite(mummyHobbinTottle, zindleHobbinTottle);
            else Invite(daddyHobbinTottle, tobbleHobbinTottle);
        }
        // Only now, as before Invite there is nobody to hand over.
        foreach (var thing in tapPlayObjects) thing.AddTappableTottles(TapPlayTottles);
        base.HandleTransitionInComplete();
    }

    public override void HandleTransitionAway()
    {
        // Ends a check that is still going on before the scene is left.
        auscultationController.EndHeartbeatCheck();
        foreach (var thing in tapPlayObjects) thing.RemoveTappableTottles(TapPlayTottles);
        base.HandleTransitionAway();
    }

    private void Invite(PatientTottle parent, ChildPatientTottle child)
    {
        activePatients.AddRange([parent, child]);
        foreach (var patient in activePatients)
        {
            auscultationController.AddPatientTottle(patient);
            patient.Transform.Active = true;
        }
        allTottles.AddRange([parent, child, drGorrelTottle]);
        foreach (var tottle in allTottles)
            if (tottle.PouringTarget is { } target) syringeProp.AddPouringTarget(target);
        // One chest for each figure, the doctor included, and those on the child's toy. OfType
        // drops the nulls of figures without one.
        stethoscopeProp.interactionTargets = [.. allTottles.Select(tottle => tottle.InChildren<StethoscopeInteractionTarget>())
            .OfType<StethoscopeInteractionTarget>(), .. child.toyProp.AllInChildren<StethoscopeInteractionTarget>()];
        // Comes last, as the patients must be active and known to everything before they set out.
        SetTheScene(parent, child);
    }

    /// <summary>The two walk in from beside the picture.</summary>
    public void SetTheScene(PatientTottle parentTottle, ChildPatientTottle childTottle)
    {
        sceneSet = true;
        stethoscopeProp.AttachToPoint(stethoscopePropAttachPoint);
        childTottle.Transform.Position = Utils.LeftOfPicture(childTottle, childTottle.Transform.Position);
        // Puts the parent 1.6 further out, so that the two do not start in the same place.
        parentTottle.Transform.Position = Utils.LeftOfPicture(parentTottle, parentTottle.Transform.Position) - apart * Vector3.UnitX;
        childTottle.WhenIdle(childTottle.GiveToy);
        parentTottle.GoTo(seaAttachPoint, doRun: false);
        childTottle.GoTo(loungeAttachPoint, doRun: true);
        // The doctor waits .4 seconds, and longer if he is still busy.
        StartRoutine(Utils.DoAfter(greetingAfter, () => drGorrelTottle.WhenIdle(() => drGorrelTottle.WaveAt(childTottle))));
    }

    /// <summary>Then the doctor listens himself.</summary>
    private void HandleStethoscopeLetGo(StethoscopeInteractionTarget chest)
    {
        // The doctor has a chest too but is not among the patients, so letting go there starts no
        // check.
        if (activePatients.Find(patient => chest.Transform.IsBelow(patient)) is { } patient) auscultationController.PerformHeartbeatCheck(patient);
    }

    private void HandleHeartBeatComplete()
    {
        // Rejoice waits until a figure is idle, so the doctor is asked to leave his present state
        // first.
        drGorrelTottle.TrySetState(new IdleState());
        // A routine for each, so that a busy one does not hold up the others.
        foreach (var tottle in allTottles) StartRoutine(Rejoice(tottle));
    }

    private static IEnumerator Rejoice(LetsTakeALookTottle tottle)
    {
        yield return Wait.Until(() => tottle.IsIdle);
        // Whoever is attached to a place celebrates there, without stepping aside or turning.
        if (!tottle.IsAttached)
        {
            yield return tottle.Get<TottleManners>()!.StepOutOfTheView();
            yield return tottle.TurnToWithBuilder(Camera.Main);
        }
        // Asks again, since he may have been given something to do while he stepped aside and
        // turned.
        tottle.WhenIdle(() => tottle.Celebrate());
    }

    private void HandleScaleAttached(IAttachable item, AttachPoint point)
    {
        // Things can be weighed too, but nobody marvels at them.
        if (item is not LetsTakeALookTottle) return;
        // Whoever is on his way goes on: at the beginning he would stay outside the picture.
        foreach (var other in allTottles.Where(tottle => tottle != item && tottle.HasNothingToDo)) other.Marvel();
    }

    /// <summary>When it is not the turn of a thing, a patient waves.</summary>
    public override void HandleTimeOut()
    {
        // Does nothing while no patient has been invited.
        if (activePatients.RandomElement() is { } patient) patient.WhenIdle(() => patient.WaveAt(Camera.Main));
    }
}
