namespace Mabbo.Tottle.States;

/// <summary>Crouches, then flies along a curve and lands exactly where it meant to.</summary>
public class JumpingState : AbstractTottleState
{
    private readonly float duration;
    private readonly Curve curve;
    private readonly float curveMultiplier;
    private readonly Vector3 targetPosition;
    private readonly Transform? seat;
    private readonly Action? doOnComplete, doAlways;
    private Flight? flight;
    private bool didComplete;

    public JumpingState(Vector3 targetPosition, float duration, Curve curve, float curveMultiplier = 1, Action? doOnComplete = null, Action? doAlways = null)
    {
        if (!(duration > 0)) throw new ArgumentOutOfRangeException(nameof(duration), "Duration cannot be less than or equal to zero");
        this.targetPosition = targetPosition;
        this.duration = duration;
        this.curve = curve;
        this.curveMultiplier = curveMultiplier;
        (this.doOnComplete, this.doAlways) = (doOnComplete, doAlways);
    }

    public JumpingState(Transform target, float duration, Curve curve, float curveMultiplier = 1, Action? doOnComplete = null, Action? doAlways = null)
        : this(target.Position, duration, curve, curveMultiplier, doOnComplete, doAlways) => seat = target.Get<AttachPoint>()?.Seat;

    /// <summary>Where it will land.</summary>
    public Vector3 Goal => targetPosition;
    /// <summary>How it will be turned then; without that it keeps its heading.</summary>
    protected virtual Quaternion? Landing => seat?.Rotation;

    protected override void HandleEnter()
    {
        flight = new(tottle.Transform, targetPosition, duration, curve, curveMultiplier, crouch: Flight.CrouchOf(animator, "Jumping"), Landing);
        tottle.CanLookAround = false;
        // Let go high up, it no longer hangs, nor does it when it has landed.
        animator.IsInAir = false;
        animator.Jump();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (!flight!.Advance(deltaTime)) return;
        didComplete = true;
        returnState = new IdleState();
    }

    protected override void HandleExit()
    {
        tottle.ResetNeck();
        tottle.CanLookAround = true;
        TellListeners(didComplete, doOnComplete, doAlways);
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();
}

/// <summary>
/// The way through the air: first the crouch, then swiftly off and softly down. Whoever jumps onto a seat turns as he will sit there, and
/// whoever sat crooked is upright when he lands.
/// </summary>
internal sealed class Flight(Transform body, Vector3 to, float duration, Curve height, float multiplier, float crouch, Quaternion? landing = null)
{
    private const float crooked = 1;

    private readonly Vector3 from = body.Position;
    private readonly Quaternion turned = body.Rotation;
    private readonly Quaternion? landed = landing ?? (Motion.Angle(body.Up, Vector3.UnitY) > crooked ? Upright(body.Rotation) : null);
    private float time;

    /// <summary>The first fifth of the clip, in which the figure is still on the ground.</summary>
    public static float CrouchOf(BaseTottleAnimator animator, string clip) => .2f * animator.LengthOf(clip);

    /// <summary>The same heading, without any lean.</summary>
    public static Quaternion Upright(Quaternion rotation) => Motion.LookRotation(Vector3.Transform(Vector3.UnitZ, rotation) with { Y = 0 });

    /// <summary>True when it has landed.</summary>
    public bool Advance(float deltaTime)
    {
        time += deltaTime;
        float way = (time - crouch) / duration;
        if (way < 0) return false;
        bool hasLanded = time - crouch >= duration;
        body.Position = hasLanded ? to : Vector3.Lerp(from, to, Easing.Quadratic.Out(way)).Add(y: height.At(way) * multiplier);
        if (landed is { } turn) body.Rotation = Quaternion.Slerp(turned, turn, MathF.Min(1, way));
        return hasLanded;
    }
}
