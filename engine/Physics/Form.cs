using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Diorama;

/// <summary>The library's side of a collider: a placed shape that knows its owner.</summary>
internal sealed class Form(Collider owner) : TransformedShape(owner.MakeShape(), JVector.Zero)
{
    private Vector3 size;
    private Quaternion turn = Quaternion.Identity;
    private bool isResized;

    public Collider Owner { get; } = owner;

    /// <summary>Its place in the body that carries it.</summary>
    public Vector3 At { get; private set; }

    public bool Fit(Vector3 newSize)
    {
        if (size == newSize) return false;
        size = newSize;
        switch (OriginalShape)
        {
            case BoxShape box: box.Size = size; break;
            case SphereShape sphere: sphere.Radius = size.X; break;
            case CapsuleShape capsule: (capsule.Radius, capsule.Length) = (size.X, size.Y); break;
        }
        return isResized = true;
    }

    /// <summary>True when anything has changed since the last time.</summary>
    public bool Put(Vector3 at, Quaternion newTurn)
    {
        if (!isResized && Carrier.IsNear(at, At) && Carrier.IsNear(newTurn, turn)) return false;
        (At, turn, isResized) = (at, newTurn, false);
        var matrix = JMatrix.CreateFromQuaternion(newTurn);
        if (Owner is ConvexCollider) matrix *= JMatrix.CreateScale(size.X, size.Y, size.Z);
        Transformation = matrix;
        Translation = at;
        return true;
    }

    public void Shift(Vector3 by) => Put(At + by, turn);
}
