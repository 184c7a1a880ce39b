/*
 * Builds ball and hinge joints out of the library's constraints and keeps these parts so that Cut
 * can take them out again. Both kinds go through Ready, which checks the bodies and brings the
 * solver up to date before a constraint is made.
 */
using Jitter2.Dynamics.Constraints;

namespace Diorama;

/// <summary>What ties a body to another one or to the world. It ends with either body, or when it is cut.</summary>
public sealed class Joint
{
    private readonly Constraint[] parts;

    private Joint(params Constraint[] parts) => this.parts = parts;

    public void Cut()
    {
        // PhysicsWorld disposes its solver when it closes, so nothing may be removed from it
        // afterwards.
        if (!Game.IsOpen) return;
        foreach (var part in parts)
            if (part.IsValid) PhysicsWorld.Now.Solver.Remove(part);
    }

    internal static Joint Ball(Body body, Body? other, Vector3 anchor, Vector3 axis, float swing, float leastTwist, float mostTwist)
    {
        var (world, a, b) = Ready(body, other);
        var socket = world.CreateConstraint<BallSocket>(b, a);
        socket.Initialize(anchor);
        var cone = world.CreateConstraint<ConeLimit>(b, a);
        cone.Initialize(axis, AngularLimit.FromDegree(0, swing));
        var twist = world.CreateConstraint<TwistAngle>(b, a);
        twist.Initialize(axis, axis, AngularLimit.FromDegree(leastTwist, mostTwist));
        return new(socket, cone, twist);
    }

    internal static Joint Hinge(Body body, Body? other, Vector3 anchor, Vector3 axis, float spring, float damper, float limit)
    {
        var (world, a, b) = Ready(body, other);
        var hinge = new HingeJoint(world, b, a, anchor, axis, limit >= 180 ? AngularLimit.Full : AngularLimit.FromDegree(-limit, limit), JointDrive.Servo);
        // Spring 60 and damper 1 give 1 + 60/60 = 2, hence softness .5 and bias .5. Without a
        // spring the bias is 0 and only damping is left. The two must not both be 0, as the sum
        // divides.
        float stiffness = damper + PhysicsWorld.StepTime * spring;
        hinge.Servo!.MaximumTorque = float.PositiveInfinity;
        hinge.Servo.Softness = 1 / stiffness;
        hinge.Servo.Bias = PhysicsWorld.StepTime * spring / stiffness;
        return new(hinge.HingeAngle, hinge.BallSocket, hinge.Servo);
    }

    /// <summary>A joint remembers the places that both have at this moment.</summary>
    private static (Jitter2.World, Jitter2.Dynamics.RigidBody, Jitter2.Dynamics.RigidBody) Ready(Body body, Body? other)
    {
        // No other body means the world, for which the solver's NullBody stands in.
        if (body.Rigid == null || other is { Rigid: null }) throw new InvalidOperationException("Only bodies that are awake can be joined");
        var physics = PhysicsWorld.Now;
        physics.Sync();
        return (physics.Solver, body.Rigid, other?.Rigid ?? physics.Solver.NullBody);
    }
}
