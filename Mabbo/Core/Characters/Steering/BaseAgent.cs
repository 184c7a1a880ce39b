/*
 * Moves an agent along its velocity once per call of UpdateBehavior: the speed is capped, the
 * position advances, and the bounds may correct both before the Transform is written. The position
 * field leads, so a Transform moved from elsewhere is overwritten at the next call.
 */
namespace Mabbo.AI;

/// <summary>Moves straight on within its bounds and looks where it goes.</summary>
public class BaseAgent : Component
{
    public AgentBounds? Bounds;
    public AgentBounds.EdgeBehavior edgeBehavior;
    public float MaxSpeed = 2;
    public float TurnSpeed = 5;
    public float GroundY;

    protected Vector3 velocity, position;

    public Vector3 Position { get => position; set => position = value with { Y = GroundY }; }
    public Vector3 Velocity => velocity;
    public bool IgnoreBounds { get; set; }

    protected override void Start() => Position = Transform.Position;

    public void ResetVelocityAndPosition(Vector3 vel, Vector3 pos) => (velocity, Position) = (vel, pos);

    public virtual void UpdateBehavior()
    {
        SteeringUtils.TruncateVector(ref velocity, MaxSpeed);
        var before = position;
        position += velocity * Time.StepSeconds;
        if (!IgnoreBounds) Bounds?.Keep(edgeBehavior, before, ref position, ref velocity);
        Transform.Position = position;
        Transform.FaceAlong(velocity, TurnSpeed);
    }
}

internal static class FacingExtensions
{
    /// <summary>Turns a little towards where it is going; what stands still keeps its direction.</summary>
    public static void FaceAlong(this Transform thing, Vector3 velocity, float turnSpeed)
    {
        if (velocity.LengthSquared() < 1e-10f) return;
        // With a turnSpeed of 5 and a step of 0.02 seconds a tenth of the remaining turn is made.
        // The cap of 1 keeps a long step from turning too far.
        thing.Rotation = Quaternion.Slerp(thing.Rotation, Motion.LookRotation(velocity), MathF.Min(1, Time.StepSeconds * turnSpeed));
    }
}
