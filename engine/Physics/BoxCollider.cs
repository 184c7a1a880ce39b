using Jitter2.Collision.Shapes;

namespace Diorama;

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One;

    /// <summary>From side to side, in the measures of its thing.</summary>
    public Vector3 Size { get => size; set => Set(ref size, value); }

    public override Bounds Bounds
    {
        get
        {
            Measure(out _, out var turn, out var s);
            return Around((Reach(new(s.X, 0, 0)) + Reach(new(0, s.Y, 0)) + Reach(new(0, 0, s.Z))) / 2);
            Vector3 Reach(Vector3 side) => Vector3.Abs(Vector3.Transform(side, turn));
        }
    }

    internal override RigidBodyShape MakeShape() => new BoxShape(1f);

    internal override Vector3 Fit(Vector3 scale, ref Quaternion rotation) => size * scale;
}
