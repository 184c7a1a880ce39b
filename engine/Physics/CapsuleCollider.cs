/*
 * Turns radius, height and axis into the thickness, straight length and turn that the base class's
 * Measure asks of Fit, and boxes them in for Bounds.
 */
using Jitter2.Collision.Shapes;

namespace Diorama;

/// <summary>A rod with round ends: figures, sticks, ropes.</summary>
public sealed class CapsuleCollider : Collider
{
    private float radius = .5f, height = 2;
    private Axis axis = Axis.Y;

    public float Radius { get => radius; set => Set(ref radius, value); }

    /// <summary>From tip to tip.</summary>
    public float Height { get => height; set => Set(ref height, value); }

    /// <summary>The direction of its length.</summary>
    public Axis Axis { get => axis; set => Set(ref axis, value); }

    public override Bounds Bounds
    {
        get
        {
            Measure(out _, out var turn, out var size);
            // Only the length is halved; the radius reaches equally far along x, y and z however
            // the rod is turned.
            return Around(new Vector3(size.X) + Vector3.Abs(Vector3.Transform(new(0, size.Y, 0), turn)) / 2);
        }
    }

    internal override RigidBodyShape MakeShape() => new CapsuleShape(1f, 1f);

    /// <summary>x: radius, y: length between the round ends.</summary>
    internal override Vector3 Fit(Vector3 scale, ref Quaternion rotation)
    {
        int along = (int)axis;
        float thickness = radius * MathF.Max(scale[(along + 1) % 3], scale[(along + 2) % 3]);
        // The rod lies along y by itself, so this turn comes before the thing's own.
        if (axis == Axis.X) rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        else if (axis == Axis.Z) rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
        // Radius .5, height 2 and scale 1 leave 1; a height below the width goes negative, and
        // Measure raises it to its least size, almost a ball.
        return new(thickness, height * scale[along] - 2 * thickness, 0);
    }
}
