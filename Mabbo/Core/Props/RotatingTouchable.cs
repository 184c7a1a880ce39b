namespace Mabbo.Props;

/// <summary>Turns with the finger and spins on when it is let go: a globe, a whirligig, a wheel of fortune.</summary>
public class RotatingTouchable : AbstractTouchable
{
    public enum Axis { X, Y }

    /// <summary>Degrees for each stud that the finger moves.</summary>
    private const float angleDragMultiplier = 35;
    /// <summary>Slower than this, in degrees a step, it stands still.</summary>
    private const float leastVelocity = .1f;

    /// <summary>What is left of its speed after each step.</summary>
    public float angularFriction = .95f;
    // Degrees a step.
    public float tapSpinVelocity = 5;
    public float maxVelocity = 20;
    /// <summary>From the last movement of the finger to the spin that follows.</summary>
    public float rotationBoost = 25;
    public bool allowFreeRotation = true;
    public Axis rotationAxis = Axis.Y;

    private Plane draggingPlane;
    private Vector3 previousDragPosition;
    private Vector3 eulerRotation;
    private bool isRotatingFreely;
    private float velocityX, velocityY;

    public event Action<RotatingTouchable>? OnFreeRotationEnd;
    /// <summary>Hears the degrees of every step.</summary>
    public event Action<RotatingTouchable, float>? OnRotate;

    public bool AllowFreeRotation { get => allowFreeRotation; set => allowFreeRotation = value; }

    protected override void Awake()
    {
        base.Awake();
        eulerRotation = Transform.LocalEulerAngles;
        draggingPlane = GeometryClasses.PlaneFacingViewer(Transform.Position);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        finger.TryGetPointOn(draggingPlane, ref previousDragPosition);
        isRotatingFreely = false;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        var point = previousDragPosition;
        finger.TryGetPointOn(draggingPlane, ref point);
        velocityX = previousDragPosition.X - point.X;
        velocityY = point.Y - previousDragPosition.Y;
        Rotate(velocityX * angleDragMultiplier, velocityY * angleDragMultiplier);
        previousDragPosition = point;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        isRotatingFreely = true;
        velocityX = Math.Clamp(velocityX * rotationBoost, -maxVelocity, maxVelocity);
        velocityY = Math.Clamp(velocityY * rotationBoost, -maxVelocity, maxVelocity);
    }

    protected override void HandleTap()
    {
        isRotatingFreely = true;
        velocityX = velocityY = MathF.Min(tapSpinVelocity, maxVelocity);
    }

    protected override void LateUpdate()
    {
        if (!allowFreeRotation) isRotatingFreely = false;
        if (!isRotatingFreely) return;
        Rotate(velocityX, velocityY);
        velocityX *= angularFriction;
        velocityY *= angularFriction;
        if (MathF.Abs(rotationAxis == Axis.Y ? velocityX : velocityY) >= leastVelocity) return;
        isRotatingFreely = false;
        OnFreeRotationEnd?.Invoke(this);
    }

    /// <summary>What moves from side to side turns it about y, what moves up and down about x.</summary>
    public virtual void Rotate(float xDegrees, float yDegrees) => Rotate(rotationAxis == Axis.Y ? xDegrees : yDegrees);

    public virtual void Rotate(float degrees)
    {
        if (rotationAxis == Axis.Y) eulerRotation.Y += degrees;
        else eulerRotation.X += degrees;
        Transform.LocalRotation = Motion.Euler(eulerRotation);
        OnRotate?.Invoke(this, degrees);
    }
}
