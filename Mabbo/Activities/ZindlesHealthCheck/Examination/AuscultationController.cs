namespace Mabbo.ZindlesHealthCheck;

/// <summary>Brings a patient onto the lounger and the doctor beside it, and lets the heart be heard.</summary>
public class AuscultationController : Component
{
    /// <summary>How far to the right of the patient the doctor stands, within reach, and how far back: seen from the side he shows his face.</summary>
    private const float beside = 1.88f, back = .5f;
    /// <summary>So far before his place that he never stands before it himself.</summary>
    private static readonly Vector3 doctorsFront = new(0, 1.8f, -.8f);
    private const float doctorsHalf = 1.3f;

    public DrGorrelTottle drGorrelTottle;
    /// <summary>Belongs to a group: whatever lies on one of its places is listened to.</summary>
    public AttachPoint loungerAttachPoint;
    public HeartBeat heartBeat;

    private readonly List<PatientTottle> patientTottles = [];
    private Transform seekTarget, doctorInSight;

    public event Action? OnCheckupBegin;
    public event Action? OnCheckupComplete;

    public bool IsPerforming { get; private set; }
    public IReadOnlyList<PatientTottle> Patients => patientTottles;

    /// <summary>The doctor gets up for a patient.</summary>
    private bool IsLoungerFree => loungerAttachPoint.IsAvailable || loungerAttachPoint.IsOccupiedBy(drGorrelTottle);

    /// <summary>The doctor on his way to a patient or beside him, and the patient who waits for him.</summary>
    public bool IsExamining(LetsTakeALookTottle tottle) => (IsPerforming || drGorrelTottle.IsOnCall)
        && (tottle == drGorrelTottle || loungerAttachPoint.IsOccupiedBy(tottle));

    protected override void Awake()
    {
        heartBeat.OnHeartbeatComplete += EndAuscultation;
        var lounger = loungerAttachPoint.Transform;
        seekTarget = Scene.Create("Doctor_seek_target_heartcheck",
            (lounger.Position + beside * lounger.Right - back * lounger.Forward) with { Y = drGorrelTottle.GroundLevel });
        // Nobody else stays before him while he is there: from his nose to the lounger there is something to see.
        doctorInSight = Scene.Create("Doctor at the lounger", seekTarget.Position + doctorsFront);
        doctorInSight.Add<StaysInSight>(doctor => doctor.half = doctorsHalf);
        doctorInSight.Active = false;
    }

    protected override void OnDestroy()
    {
        seekTarget.Destroy();
    }

    public void AddPatientTottle(PatientTottle patient)
    {
        if (!patientTottles.Contains(patient)) patientTottles.Add(patient);
    }

    // Waits for its first user.
    public void ClearPatientTottles() => patientTottles.Clear();

    /// <summary>Whoever has time is examined, unless something lies on the lounger already.</summary>
    public void PerformHeartbeatCheck()
    {
        if (IsPerforming) return;
        if (!IsLoungerFree) CallDoctor();
        else if (patientTottles.Where(HasFreeHands).OrderByDescending(patient => patient.IsOnWayTo(loungerAttachPoint))
            .ThenByDescending(patient => patient.IsIdle).FirstOrDefault() is { } patient) CallBoth(patient);
    }

    /// <summary>False if this one cannot be examined now.</summary>
    public bool PerformHeartbeatCheck(PatientTottle patient)
    {
        if (!HasFreeHands(patient)) return false;
        if (IsPerforming) return true;
        if (IsLoungerFree) CallBoth(patient);
        else if (loungerAttachPoint.IsOccupiedBy(patient)) CallDoctor();
        else return false;
        return true;
    }

    /// <summary>The patient has come. The doctor may have been taken away meanwhile, or is still on his way.</summary>
    public void BeginAuscultation()
    {
        if (IsPerforming) return;
        LetHeartBeat();
        if (IsPerforming) CallDoctor();
    }

    /// <summary>The doctor has come.</summary>
    private void Listen()
    {
        LetHeartBeat();
        if (!IsPerforming) return;
        EmptyHands(drGorrelTottle);
        if (loungerAttachPoint.Attached is PatientTottle patient) EmptyHands(patient);
        drGorrelTottle.TrySetState(new AuscultationState());
    }

    /// <summary>Else the medicine would listen, or a lollipop hide the doctor's face. The teddy stays.</summary>
    private static void EmptyHands(MabboTottle tottle)
    {
        foreach (var prop in tottle.HeldProps.OfType<BaseProp>())
            if (prop is not LetsTakeALookTeddyProp) prop.Release();
    }

    private void LetHeartBeat()
    {
        // Without a patient it waits for him. And no heart beats while the child is elsewhere.
        if (IsPerforming || !this.IsShown || loungerAttachPoint.Group!.GroupAttachPoints.Select(point => point.Attached).OfType<IAuscultative>()
            .FirstOrDefault() is not { } patient) return;
        heartBeat.PlayHeartbeatAnimation(patient);
        // All eyes on the heart, which floats before them: so the child sees their faces.
        drGorrelTottle.SetTemporaryObjectOfInterest(heartBeat, HeartBeat.seconds, overrideCurrent: true);
        (patient as MabboTottle)?.SetTemporaryObjectOfInterest(heartBeat, HeartBeat.seconds, overrideCurrent: true);
        foreach (var other in patientTottles) other.Get<TottleManners>()?.ClearTheView();
        IsPerforming = true;
        OnCheckupBegin?.Invoke();
    }

    /// <summary>The heart was heard long enough.</summary>
    public void EndAuscultation()
    {
        IsPerforming = doctorInSight.Active = false;
        OnCheckupComplete?.Invoke();
    }

    /// <summary>Breaks it off. True if none goes on afterwards.</summary>
    public bool EndHeartbeatCheck()
    {
        doctorInSight.Active = false;
        if (!IsPerforming) return true;
        IsPerforming = false;
        heartBeat.Kill();
        drGorrelTottle.HandleCancelledAuscultation();
        OnCheckupComplete?.Invoke();
        return !IsPerforming;
    }

    private void CallBoth(PatientTottle patient)
    {
        patient.MoveToAuscultation(loungerAttachPoint, BeginAuscultation);
        CallDoctor();
    }

    private void CallDoctor()
    {
        doctorInSight.Active = true;
        drGorrelTottle.MoveToAuscultation(seekTarget, loungerAttachPoint, Listen);
    }

    /// <summary>The teddy may come along.</summary>
    private static bool HasFreeHands(PatientTottle patient) => !patient.IsHoldingProp || patient.HeldProps.Exists(prop => prop is LetsTakeALookTeddyProp);
}
