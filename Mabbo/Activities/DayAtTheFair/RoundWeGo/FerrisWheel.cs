using R3;

namespace Mabbo.DayAtTheFair;

/// <summary>
/// Turns at a tap and under a dragging finger, goes on for a while, and glides to the next place at which one of its seats hangs right above
/// the ground. The seats stay upright.
/// </summary>
public partial class FerrisWheel : AbstractTouchable
{
    private const float arrived = 1;
    /// <summary>Lets it glide to the nearest place at which it rests.</summary>
    private const float leastMomentum = .1f;

    public List<Transform> seatHinges = [];
    public List<AttachPoint> seatAttachPoints = [];
    public float momentumAddedOnTap = 90;
    public float acceleration = 3.75f;
    /// <summary>Momentum lost in a second.</summary>
    public float deceleration = 60;
    public float maxMomentum = 180;
    public float maxSpeed = 120;
    /// <summary>So slow that it only glides to where it rests.</summary>
    public float minimumMomentumThreshold = 45;
    public float zeroMomentumAngleCorrectionSpeed = 90;
    /// <summary>The angles at which it rests.</summary>
    public List<float> preferredZRotations = [];
    /// <summary>Whoever drags these turns the wheel.</summary>
    public AbstractTouchable[] additionalDragComponents = [];

    private float momentum;
    /// <summary>Where it is gliding to. Chosen once: on its last step it may be a hair past it.</summary>
    private Vector3? restingAngles;

    /// <summary>It begins to turn, or has come to rest.</summary>
    public event Action<bool>? OnToggleFerrisWheelRotating;

    public ReactiveProperty<float> ReactiveMomentum { get; } = new(0);
    /// <summary>Degrees turned in the last step.</summary>
    public ReactiveProperty<float> ReactiveSpeed { get; } = new(0);
    /// <summary>Whoever sits on it.</summary>
    public ReactiveCollection<IAttachable> ReactiveAttached { get; } = [];
    public bool IsRotating { get; private set; }
    /// <summary>Where one gets in while it rests.</summary>
    public AttachPoint LowestSeat => seatAttachPoints.MinBy(seat => seat.Transform.Position.Y)!;

    // Nobody squeezes a whole wheel.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        base.Awake();
        mainCam = Camera.Main;
        foreach (var seat in seatAttachPoints)
        {
            seat.OnItemAttached += HandleItemAttached;
            seat.OnItemDetached += HandleItemDetached;
        }
        foreach (var component in additionalDragComponents)
        {
            component.OnTap += HandleAdditionalTap;
            component.OnDragBegin += HandleAdditionalDragBegin;
            component.OnDragUpdate += HandleAdditionalDragUpdate;
            component.OnDragEnd += HandleAdditionalDragEnd;
        }
    }

    protected override void Start()
    {
        SetMomentum(leastMomentum);
        MoveToNearestPreferredAngle();
    }

    protected override void Update()
    {
        if (MathF.Abs(momentum) > minimumMomentumThreshold) RotateWithMomentum();
        else if (momentum != 0) MoveToNearestPreferredAngle();
    }

    /// <summary>The first tap sets it going, others push it on.</summary>
    protected override void HandleTap()
    {
        Sounds.Play(IsRotating ? SFX.emb_clickselect_02 : SFX.daf_ferriswheel_start, Transform);
        float half = momentumAddedOnTap / 2, push = MathF.Abs(momentum) > half ? half : momentumAddedOnTap;
        SetMomentum(Math.Clamp(momentum + (momentum > 1 ? push : -push), -maxMomentum, maxMomentum));
    }

    public void SetMomentum(float value) => ReactiveMomentum.Value = momentum = value;
    // Waits for its first user.
    public void AddMomentum(float amount) => SetMomentum(Math.Clamp(momentum + amount, -maxMomentum, maxMomentum));

    public void RotateWithMomentum()
    {
        RotateWheel(acceleration * Time.StepSeconds * Math.Clamp(momentum, -maxSpeed, maxSpeed));
        SlowDown();
    }

    public void RotateWheel(float degrees)
    {
        restingAngles = null;
        Transform.Rotation = Motion.Around(Transform.Forward, degrees) * Transform.Rotation;
        ReactiveSpeed.Value = degrees;
        foreach (var hinge in seatHinges) hinge.Rotation = Motion.Around(hinge.Forward, -degrees) * hinge.Rotation;
        SetRotating(true);
    }

    /// <summary>The nearest angle at which it rests; with some momentum the next one that way.</summary>
    public Vector3 GetPreferredAngle(Vector3 current)
    {
        var nearest = preferredZRotations.OrderBy(z => MathF.Abs(z - MathF.Abs(current.Z))).Take(2).ToArray();
        return current with { Z = MathF.Abs(momentum) < 1 ? nearest[0] : momentum > 0 ? nearest.Max() : nearest.Min() };
    }

    /// <summary>Turns towards an angle, seats included. True when it was there already.</summary>
    public bool MoveToAngle(Vector3 target, float speed)
    {
        // A full turn reads as none.
        if (MathF.Abs(Motion.DeltaAngle(target.Z, Transform.LocalEulerAngles.Z)) < arrived)
        {
            ReactiveSpeed.Value = 0;
            // Under a finger it has not come to rest.
            if (!isHeld) SetRotating(false);
            return true;
        }
        float most = speed * Time.StepSeconds;
        Transform.LocalRotation = Towards(Transform.LocalRotation, Motion.Euler(target), most);
        foreach (var hinge in seatHinges) hinge.LocalRotation = Towards(hinge.LocalRotation, Motion.Euler(0, 0, -target.Z), most);
        ReactiveSpeed.Value = most;
        return false;
    }

    public void MoveToNearestPreferredAngle()
    {
        restingAngles ??= GetPreferredAngle(Transform.LocalEulerAngles);
        if (!MoveToAngle(restingAngles.Value, zeroMomentumAngleCorrectionSpeed)) return;
        restingAngles = null;
        SetMomentum(0);
    }

    private static Quaternion Towards(Quaternion from, Quaternion to, float mostDegrees)
    {
        float way = Motion.Angle(from, to);
        return way <= mostDegrees ? to : Quaternion.Slerp(from, to, mostDegrees / way);
    }

    private void SlowDown() => SetMomentum(momentum + (momentum > 0 ? -deceleration : deceleration) * Time.StepSeconds);

    private void SetRotating(bool isRotating)
    {
        if (IsRotating == isRotating) return;
        IsRotating = isRotating;
        OnToggleFerrisWheelRotating?.Invoke(isRotating);
    }

    private void HandleItemAttached(IAttachable item, AttachPoint seat) => ReactiveAttached.Add(item);
    private void HandleItemDetached(IAttachable item, AttachPoint seat) => ReactiveAttached.Remove(item);
}
