using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Diorama;

/// <summary>The tightest skin around a cloud of points: ramps, hulls of boats, wedges of cake.</summary>
public sealed class ConvexCollider : Collider
{
    /// <summary>The corners, in the measures of its thing. Fill them before it wakes.</summary>
    public Vector3[] points = [new(-.5f, 0, -.5f), new(.5f, 0, -.5f), new(0, 0, .5f), new(0, 1, 0)];

    public override Bounds Bounds
    {
        get
        {
            var bounds = Bounds.None;
            foreach (var point in points) bounds = bounds.With(Transform.ToWorld(point + Center));
            return bounds;
        }
    }

    internal override RigidBodyShape MakeShape() => new PointCloudShape(MemoryMarshal.Cast<Vector3, JVector>(points.AsSpan()));

    internal override Vector3 Fit(Vector3 scale, ref Quaternion rotation) => scale;
}
