namespace Mabbo.ZindlesHealthCheck;

/// <summary>The doctor or a patient. A tap on them asks for an eye test.</summary>
public class EyetestTottle : MabboTottle, IEyetestGameStarter
{
    private const float cameraInterest = 5, targetInterest = 20, sitJump = .5f, leap = .4f;

    private Routine? coming;

    public Action? StartEyetestMinigame { get; set; }

    protected override void HandleTap()
    {
        base.HandleTap();
        StartEyetestMinigame?.Invoke();
    }

    /// <summary>Greets the child and shows it where to look.</summary>
    public void WaveThenLookAtObject(Camera cam, Transform target)
    {
        SetTemporaryObjectOfInterest(cam, cameraInterest, overrideCurrent: false);
        WhenIdle(() => WaveAt(cam, doOnComplete: () => SetTemporaryObjectOfInterest(target, targetInterest, overrideCurrent: true)));
    }

    /// <summary>Comes to the chair, hops onto it and wants to be tested.</summary>
    public void EnterSceneAndSit(EyetestTottle nextPatient, Transform sitPoint, AttachPoint chairAttachPoint) =>
        StartRoutine(ref coming, ComeAndSit(nextPatient, sitPoint, chairAttachPoint));

    /// <summary>Whoever was on the way back to the chair is no longer wanted there.</summary>
    public void CallOff() => StopRoutine(ref coming);

    /// <summary>Let go behind the large chart, where one would see him like a ghost, he is back with one leap.</summary>
    public IEnumerator LeapBack(Transform place)
    {
        yield return Wait.While(() => IsDragging || CurrentState is DraggingState);
        animator.IsInAir = false;
        yield return this.JumpToWithBuilder(place, leap, Utils.JumpCurve);
    }

    protected override bool CanEnterState(ITottleState? state) =>
        state is JumpingState && CurrentState is FallingState ? !IsDragging : base.CanEnterState(state);

    private IEnumerator ComeAndSit(EyetestTottle nextPatient, Transform sitPoint, AttachPoint chair)
    {
        if (CurrentState is DraggingState) yield return LeapBack(sitPoint);
        yield return nextPatient.SeekWithBuilder(sitPoint).AsErrand();
        var jump = nextPatient.JumpToPointWithBuilder(chair, sitJump, Utils.JumpCurve).AsErrand();
        yield return jump;
        if (jump.IsComplete) StartEyetestMinigame?.Invoke();
    }
}
