namespace Mabbo.ZindlesHealthCheck;

/// <summary>The doctor: a tap, and he listens to somebody's heart.</summary>
public class DrGorrelTottle : LetsTakeALookTottle, ITimeOutHandler
{
    /// <summary>From farther away his hand would not reach a chest.</summary>
    private const float stoppingDistance = .3f;

    /// <summary>Where the stethoscope hangs.</summary>
    public DoctorsNeck neck;
    /// <summary>What one sees of it there.</summary>
    public Renderer wornStethoscope;
    /// <summary>In his hand while he listens.</summary>
    public Transform bell;

    /// <summary>On his way to a patient.</summary>
    public bool IsOnCall { get; private set; }

    public override bool IsAvailableToHoldProp => true;
    // What hangs around the neck fills no hand.
    public override List<IAttachable> HeldProps => base.HeldProps.FindAll(prop => prop.AttachPoint != neck);

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        wornStethoscope = body.Look(BodyPart.Trim);
        bell = StethoscopeProp.Bell.Furnish(body.RightHand.Add("Bell", new(0, 0, .1f)));
        neck = body.Torso.Add("Neck", new(0, .45f, .55f)).Add<DoctorsNeck>();
        (neck.holdPosition, neck.alternateParent) = (HoldPosition.EitherHand, neck);
    }

    /// <summary>Beside a brave patient he would have a lollipop for a nose, and beside one on the scales a bottle.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face)
        && !auscultationController.Patients.Any(patient => patient.IsAttached && patient.HeldProps.Exists(prop =>
            prop.Transform.AllInChildren<MeshRenderer>().Exists(thing => IsHiddenBy(thing, place, face))));

    protected override void Awake()
    {
        base.Awake();
        bell.Active = false;
    }

    /// <summary>Walks to his place beside the lounger and turns to whoever lies there.</summary>
    public void MoveToAuscultation(Transform seekTarget, Transform lookTarget, Action? onComplete) => Do(Go(seekTarget, lookTarget, onComplete));

    private IEnumerator Go(Transform seekTarget, Transform lookTarget, Action? onComplete)
    {
        IsOnCall = true;
        try
        {
            yield return GetDown();
            if (IsAttached)
            {
                WhenIdle(() => Fret());
                yield break;
            }
            yield return Wait.Until(() => IsIdle);
            var walk = this.SeekWithBuilder(seekTarget).SetStoppingDistance(stoppingDistance);
            yield return walk;
            if (!walk.IsComplete) yield break;
            yield return Wait.Until(() => IsIdle);
            var turn = this.TurnToWithBuilder(lookTarget);
            yield return turn;
            if (turn.IsComplete) onComplete?.Invoke();
        }
        finally
        {
            IsOnCall = false;
        }
    }

    /// <summary>The patient is gone, or he himself was carried off: what a pity.</summary>
    public void HandleCancelledAuscultation()
    {
        TrySetState(new IdleState());
        Do(Regret());
    }

    private IEnumerator Regret()
    {
        yield return Wait.Until(() => IsIdle && !IsDragging);
        yield return this.TurnToWithBuilder(Camera.Main);
        WhenIdle(() => Fret());
    }

    protected override void HandleTap()
    {
        if (!IsAttached) auscultationController.PerformHeartbeatCheck();
        base.HandleTap();
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        // First he hangs from the finger and forgets what he was about to do, then he regrets that.
        if (auscultationController.IsPerforming) TrySetState(NewDraggingState());
        auscultationController.EndHeartbeatCheck();
    }

    protected override bool CanEnterState(ITottleState? state) => state is CheeringState ? !IsDragging : base.CanEnterState(state);

    public void HandleTimeOut() => WhenIdle(() => WaveAt(Camera.Main));
}

/// <summary>Carries the stethoscope, and leaves both hands free.</summary>
public class DoctorsNeck : LetsTakeALookHoldingPoint
{
    public override bool CanHoldProp(BaseProp prop) => CanPotentiallyHoldProp(prop);
    protected override void TellAttached(IAttachable item) { }
    protected override void TellDetached(IAttachable item) { }
}

/// <summary>Listens as long as the heart beats.</summary>
public class AuscultationState() : AbstractPoseState("IsExamining", canBeDragged: true, standsUpright: true)
{
    protected override void HandleEnter()
    {
        base.HandleEnter();
        HoldBell(true);
    }

    protected override void HandleExit()
    {
        HoldBell(false);
        base.HandleExit();
    }

    private void HoldBell(bool isListening) => (tottle as DrGorrelTottle)?.bell.Active = isListening;
}
