namespace Mabbo.ZindlesHealthCheck;

/// <summary>Brings a patient onto the lounger and the doctor beside it, and lets the heart be heard.</summary>
public class AuscultationController : Component
{
    /// <summary>How far to the right of the patient the doctor stands, and how far back: seen from the side he shows his face.</summary>
    private const float beside = 2, back = .9f;

    public DrGorrelTottle drGorrelTottle;
    /// <summary>Belongs to a group: whatever lies on one of its places is listened to.</summary>
    public AttachPoint loungerAttachPoint;
    public HeartBeat heartBeat;

    private readonly List<PatientTottle> patientTottles = [];
    private Transform seekTarget;

    public event Action? OnCheckupBegin;
    public event Action? OnCheckupComplete;

    public bool IsPerforming { get; private set; }

    protected override void Awake()
    {
        heartBeat.OnHeartbeatComplete += EndAuscultation;
        var lounger = loungerAttachPoint.Transform;
        seekTarget = Scene.Create("Doctor_seek_target_heartcheck",
            (lounger.Position + beside * lounger.Right - back * lounger.Forward) with { Y = drGorrelTottle.GroundLevel });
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
        if (!loungerAttachPoint.IsAvailable) CallDoctor(BeginAuscultation);
        else if (patientTottles.OrderByDescending(patient => patient.IsIdle).FirstOrDefault() is { } patient && HasFreeHands(patient)) CallBoth(patient);
    }

    /// <summary>False if this one cannot be examined now.</summary>
    public bool PerformHeartbeatCheck(PatientTottle patient)
    {
        if (!HasFreeHands(patient)) return false;
        if (IsPerforming) return true;
        if (loungerAttachPoint.IsAvailable) CallBoth(patient);
        else if (loungerAttachPoint.IsOccupiedBy(patient)) CallDoctor(BeginAuscultation);
        else return false;
        return true;
    }

    public void BeginAuscultation()
    {
        // Whoever is on the way here begins it himself once he has arrived. And no heart beats while the child is elsewhere.
        if (IsPerforming || !this.IsShown || loungerAttachPoint.Group!.GroupAttachPoints.Select(point => point.Attached).OfType<IAuscultative>()
            .FirstOrDefault() is not { } patient) return;
        heartBeat.PlayHeartbeatAnimation(patient);
        // All eyes on the heart, which floats before them: so the child sees their faces.
        drGorrelTottle.SetTemporaryObjectOfInterest(heartBeat, HeartBeat.seconds, overrideCurrent: true);
        (patient as MabboTottle)?.SetTemporaryObjectOfInterest(heartBeat, HeartBeat.seconds, overrideCurrent: true);
        IsPerforming = true;
        drGorrelTottle.WhenIdle(() =>
        {
            // The patient may have been taken away before he came.
            if (IsPerforming) drGorrelTottle.TrySetState(new AuscultationState());
        });
        OnCheckupBegin?.Invoke();
    }

    /// <summary>The heart was heard long enough.</summary>
    public void EndAuscultation()
    {
        IsPerforming = false;
        OnCheckupComplete?.Invoke();
    }

    /// <summary>Breaks it off. True if none goes on afterwards.</summary>
    public bool EndHeartbeatCheck()
    {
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
        CallDoctor(null);
    }

    private void CallDoctor(Action? onComplete) => drGorrelTottle.MoveToAuscultation(seekTarget, loungerAttachPoint, onComplete);

    /// <summary>The teddy may come along.</summary>
    private static bool HasFreeHands(PatientTottle patient) => !patient.IsHoldingProp || patient.HeldProps.Exists(prop => prop is LetsTakeALookTeddyProp);
}
