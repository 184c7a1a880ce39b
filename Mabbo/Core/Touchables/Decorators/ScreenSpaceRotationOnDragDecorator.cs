namespace Mabbo.Touchables.Decorators;

/// <summary>Turns with a finger that circles around it: a wheel, a dial.</summary>
public class ScreenSpaceRotationOnDragDecorator : DraggingStrategyDecorator
{
    public Transform target;
    public Vector3 rotationAxis = Vector3.UnitY;

    private Vector2 primeDirection;
    private Vector2 objectScreenPosition;

    /// <summary>Degrees since the finger took hold; counter-clockwise counts up.</summary>
    public float AngleDelta { get; private set; }

    public override void Begin(Finger finger)
    {
        objectScreenPosition = Camera.Main.WorldToScreen(target.Position).XY();
        primeDirection = (finger.Position - objectScreenPosition).Normalised();
        AngleDelta = 0;
        base.Begin(finger);
    }

    public override void Execute(Finger finger)
    {
        var direction = finger.Position - objectScreenPosition;
        float step = Motion.SignedAngle(primeDirection, direction);
        AngleDelta += step;
        target.LocalRotation *= Motion.Around(rotationAxis, step);
        primeDirection = direction;
        base.Execute(finger);
    }
}
