using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Diorama;

/// <summary>
/// Leads one of the library's bodies after its thing. In a step it is driven by speed, so that it pushes and carries what it meets;
/// for a question between two steps it is shown at its new place, and goes back before the next step to make up the way.
/// </summary>
internal sealed class Carrier(RigidBody rigid)
{
    /// <summary>More than a stud in one step is a jump and pushes nothing.</summary>
    public const float TopSpeed = 60;

    private Vector3 from;
    private Quaternion fromTurn;
    private bool isShown, isMoving;

    public RigidBody Rigid => rigid;

    /// <summary>The next step has to look at it even if its thing rests.</summary>
    public bool IsBusy => isShown || isMoving;

    public static bool IsNear(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool IsNear(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > 1 - 1e-7f;

    public void Put(Vector3 at, Quaternion turn)
    {
        rigid.Data.Orientation = turn;
        rigid.Position = at; // also tells the library's search tree
    }

    public void Show(Vector3 at, Quaternion turn)
    {
        if (IsNear(at, rigid.Position) && IsNear(turn, rigid.Orientation)) return;
        if (!isShown) (from, fromTurn, isShown) = (rigid.Position, rigid.Orientation, true);
        Put(at, turn);
    }

    /// <summary>From here on it goes its own way.</summary>
    public void LetGo(Vector3 at, Quaternion turn)
    {
        Put(at, turn);
        isShown = isMoving = false;
    }

    public void Drive(Vector3 at, Quaternion turn)
    {
        if (isShown) Put(from, fromTurn);
        isShown = false;
        JVector speed = default, spin = default;
        isMoving = !IsNear(at, rigid.Position) || !IsNear(turn, rigid.Orientation);
        if (isMoving)
        {
            var way = (at - (Vector3)rigid.Position) / PhysicsWorld.StepTime;
            if (way.LengthSquared() > TopSpeed * TopSpeed)
            {
                Put(at, turn);
                isMoving = false;
            }
            else
            {
                speed = way;
                var change = turn * Quaternion.Inverse((Quaternion)rigid.Orientation);
                if (change.W < 0) change = Quaternion.Negate(change);
                var axis = new Vector3(change.X, change.Y, change.Z);
                float sine = axis.Length();
                if (sine > 1e-7f) spin = axis * (2 * MathF.Atan2(sine, change.W) / sine / PhysicsWorld.StepTime);
            }
        }
        if (rigid.Velocity != speed) rigid.Velocity = speed;
        if (rigid.AngularVelocity != spin) rigid.AngularVelocity = spin;
    }
}
