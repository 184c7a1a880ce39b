using Mabbo.Paths;

namespace Mabbo.SnowDay;

/// <summary>
/// The hill. While the sled slides, the hill passes below it; what has passed is cleared away, and a new run grows after the level ground on which
/// each one ends.
/// </summary>
public partial class SledAndSlideSlopeController : Component
{
    public enum SlopeStates { None = 0, StartSequence = 1, Looping = 2, EndSequence = 3 }

    private const float startSeconds = .5f, endSeconds = 6.8f;

    public SledAndSlideSled sled;
    public SledAndSlideCameraController cameraController;
    public Transform cameraRef, sleddingCameraRefPosition;
    public List<SledAndSlideTottle> tottles = [];
    public Transform slopeGroup;
    /// <summary>Where the level ground begins before a run and after it.</summary>
    public Transform startSequencePosition, endSequencePosition;
    public SledAndSlideSlope_Flat firstSlope;
    public List<ITemplate<AbstractSledAndSlideSlope>> slopes = [];
    public SledAndSlideSlope_FinalSlope finalSlope;
    public SlopeStates slopeState;

    private Routine? mainSlopeMove;
    private AbstractSledAndSlideSlope? activeSlope;

    public event Action? OnStartSequence;
    public event Action<WayPath>? OnEndSequence;

    public SledAndSlideSlope_Flat FirstSlope => firstSlope;
    public SledAndSlideSlope_FinalSlope FinalSlope => finalSlope;

    protected override void Awake()
    {
        sled.OnSlopeChange += HandleSlopeChanged;
        sled.OnStartSledding += HandleStartSledding;
        finalSlope.Transform.Active = false;
        baseSpeed = speed;
    }

    protected override void Start()
    {
        AddToChain(firstSlope, "first slope", slopeGroup.Position);
        CreateSlope();
        AddToChain(finalSlope, "final slope", activeSlopes[^1].EndPoint.Position);
        foreach (var slope in activeSlopes.ToList()) slope.Begin();
        sled.SetupSled();
        foreach (var tottle in tottles) tottle.AttachToPoint(firstSlope.startupAttachPoints.Find(point => point.IsAvailable));
        cameraRef.SetPlace(firstSlope.cameraTarget.Position, firstSlope.cameraTarget.Rotation);
        StartSequence();
    }

    protected override void Update()
    {
        if (slopeState == SlopeStates.Looping && activeSlope is { } slope and not SledAndSlideSlope_Flat)
        {
            slopeGroup.Position -= slope.Transform.Forward * (Time.StepSeconds * speed);
            KeepHeight();
        }
        // From another scene the nearer piece may seem higher: none overtakes the one above it.
        while (activeSlopes[0].HasPassed) activeSlopes[0].Clear();
        ShowWhatIsNear();
    }

    public void StartSequence()
    {
        slopeState = SlopeStates.StartSequence;
        MoveFirstSlopeTo(startSequencePosition, startSeconds, () => SledAndSlideSceneController.Instance?.ResetTottlesGroundPosition());
        OnStartSequence?.Invoke();
        SetCameraState();
    }

    public void EndSequence()
    {
        slopeState = SlopeStates.EndSequence;
        // On a very high screen the level ground may still be behind: it must lie ahead for the landing.
        if (activeSlopes.IndexOf(firstSlope) < activeSlopes.IndexOf(finalSlope)) firstSlope.Clear();
        // From the air one sees how it goes on beyond the level ground.
        CreateSlope();
        MoveFirstSlopeTo(endSequencePosition, endSeconds, () =>
        {
            foreach (var slope in activeSlopes.ToList()) slope.Begin();
            StartSequence();
        });
        OnEndSequence?.Invoke(finalSlope.JumpingPath);
        SetCameraState();
    }

    /// <summary>The camera goes with the sled: before it, beside it, or after it through the air.</summary>
    public void SetCameraState()
    {
        if (SledAndSlideSceneController.Instance is not { IsActiveScene: true }) return;
        CameraEffects.Instance.StopCoroutines();
        switch (sled.SledState)
        {
            case SledAndSlideSled.SledStates.StartSeqeunce:
                cameraController.MoveToTarget(firstSlope.cameraTarget, 3);
                cameraController.RotateToTarget(firstSlope.cameraTarget, 2.6f);
                break;
            case SledAndSlideSled.SledStates.Waiting or SledAndSlideSled.SledStates.Override:
                break;
            case SledAndSlideSled.SledStates.EndSequence:
                cameraController.FollowTarget(sled, () => slopeState != SlopeStates.EndSequence);
                break;
            default:
                cameraController.MoveToTarget(sleddingCameraRefPosition, 2.2f);
                cameraController.RotateToTarget(sleddingCameraRefPosition, 1.8f);
                break;
        }
    }

    /// <summary>The sled is back: everybody may be carried about again, and the driver jumps off.</summary>
    public void JumpOutDriver()
    {
        var driver = sled.Driver;
        foreach (var tottle in tottles)
        {
            tottle.StandOn(firstSlope.startupAttachPoints[0].Transform.Position.Y);
            tottle.IsDraggable = true;
            if (tottle != driver && driver is { IsSnowmanEnabled: true }) StartRoutine(Utils.DoAfter(1, () => tottle.Laugh()));
        }
        if (driver != null && GetAvailableAttachPoint() is { } place) driver.JumpOffSled(place);
    }

    /// <summary>A free place on the level ground where nobody stands in the way.</summary>
    public AttachPoint? GetAvailableAttachPoint() =>
        firstSlope.startupAttachPoints.Where(point => point.IsAvailable
            && !tottles.Exists(tottle => Vector3.Distance(tottle.Transform.Position, point.Transform.Position) < 1)).RandomElement();

    public void StartSledding() => sled.ForceTap();

    private void HandleSlopeChanged(AbstractSledAndSlideSlope newSlope)
    {
        activeSlope = newSlope;
        if (slopeState == SlopeStates.StartSequence) slopeState = SlopeStates.Looping;
        else if (newSlope == finalSlope && slopeState == SlopeStates.Looping) EndSequence();
    }

    private void HandleStartSledding()
    {
        slopeState = SlopeStates.Looping;
        SetCameraState();
        foreach (var tottle in tottles)
        {
            // The ground leaves with those who wait, and with nobody who still runs about or hangs from another finger.
            tottle.CancelDrag();
            tottle.IsDraggable = false;
            var free = firstSlope.startupAttachPoints.FindAll(point => point.IsAvailable);
            if (!tottle.IsAttached && free.MinBy(point => Vector3.Distance(point.Transform.Position, tottle.Transform.Position)) is { } place) tottle.HopTo(place);
            // They would hang in the air where the ground was.
            tottle.footsteps.footstepParticles.Clear();
        }
    }

    private void HandleLeftLaneTapped() => sled.MoveToLeft();
    private void HandleRightLaneTapped() => sled.MoveToRight();

    private void MoveFirstSlopeTo(Transform place, float seconds, Action then)
    {
        var start = Transform.Position;
        var target = start + place.Position - firstSlope.StartPoint.Position;
        StartRoutine(ref mainSlopeMove, Utils.DoActionForDuration(seconds, t => Transform.Position = Vector3.Lerp(start, target, t), then));
    }
}
