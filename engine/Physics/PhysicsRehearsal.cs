using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Diorama;

/// <summary>
/// The physics library is compiled as it is first used, which takes longer than a picture may. So a small heap of all shapes, tied to each
/// other, falls beforehand, where nobody waits for it.
/// </summary>
internal static class PhysicsRehearsal
{
    private static bool isOver;

    public static void Play()
    {
        if (Interlocked.Exchange(ref isOver, true)) return;
        using var world = new World { AllowDeactivation = false, SolveMode = SolveMode.Deterministic };
        RigidBodyShape[] shapes = [new BoxShape(1f), new SphereShape(1f), new CapsuleShape(1f, 1f),
            new PointCloudShape([default, JVector.UnitX, JVector.UnitY, JVector.UnitZ])];
        var above = world.NullBody;
        foreach (var shape in shapes)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new TransformedShape(shape, JVector.Zero));
            world.CreateConstraint<BallSocket>(above, body).Initialize(JVector.Zero);
            above = body;
        }
        for (int step = 0; step < 2; step++) world.Step(PhysicsWorld.StepTime, multiThread: false);
    }
}
