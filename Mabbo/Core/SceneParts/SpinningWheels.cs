/*
 * Start notes the first position and the circumference; LateUpdate turns the wheels by the way
 * covered since prevPos. A wheelRadius set after Start has no effect.
 */
namespace Mabbo;

/// <summary>Turns the wheels of a vehicle by the way it has rolled, forwards or backwards; sliding sideways turns nothing.</summary>
public class SpinningWheels : Component
{
    public Transform[] wheelTransforms = [];
    public float wheelRadius = .4585274f;
    public Vector3 wheelAxisLocalOrientation = Vector3.UnitX;
    public Vector3 vehicleForwardOrientation = Vector3.UnitZ;

    private Vector3 prevPos;
    private float wheelCircumference;

    protected override void Start()
    {
        prevPos = Transform.Position;
        wheelCircumference = wheelRadius * MathF.Tau;
    }

    protected override void LateUpdate()
    {
        var way = Transform.Position - prevPos;
        // Leaves prevPos alone, so that tiny steps add up until they count, and a zero way is not
        // normalised.
        if (way.LengthSquared() < 1e-10f) return;
        float rolled = way.Length() * Vector3.Dot(Transform.ToWorldDirection(vehicleForwardOrientation), way.Normalised());
        // With a radius of .5, rolling 1.57 forwards turns by 180 degrees, backwards by -180.
        var turn = Motion.Around(wheelAxisLocalOrientation, rolled / wheelCircumference * 360);
        foreach (var wheel in wheelTransforms) wheel.LocalRotation *= turn;
        prevPos = Transform.Position;
    }
}
