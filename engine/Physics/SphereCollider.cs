/*
 * Gives a ball its size: the library's shape starts with radius 1, and Form sets the real one from
 * Fit.
 */
using Jitter2.Collision.Shapes;

namespace Diorama;

public sealed class SphereCollider : Collider
{
    private float radius = .5f;

    /// <summary>In the measures of its thing; the longest of uneven ones counts.</summary>
    public float Radius { get => radius; set => Set(ref radius, value); }

    public override Bounds Bounds
    {
        get
        {
            Measure(out _, out _, out var size);
            return Around(new(size.X));
        }
    }

    internal override RigidBodyShape MakeShape() => new SphereShape(1f);

    /// <summary>
    /// Radius .5 under a scale of (1, 3, 2) gives 1.5, on all axes.
    /// </summary>
    internal override Vector3 Fit(Vector3 scale, ref Quaternion rotation) => new(radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}
