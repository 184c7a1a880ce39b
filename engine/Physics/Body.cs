using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Diorama;

/// <summary>What a body may not do.</summary>
[Flags]
public enum Freeze { None = 0, X = 1, Y = 2, Z = 4, Position = 7, RotationX = 8, RotationY = 16, RotationZ = 32, Rotation = 56 }

/// <summary>
/// Makes a thing, with all colliders at and below it, one physical thing: it falls, rolls and is pushed, or (kinematic) is moved by
/// the game and pushes others. While its thing is hidden it stands still. What is moved by the game and hangs on another body is a part of that one.
/// </summary>
[Order(-1001)]
public sealed class Body : Component
{
    /// <summary>In studs a second, for what stuck in another thing: out of the far side of it, or only apart.</summary>
    private const float wayOutSpeed = 10, apartSpeed = 3;

    private Carrier? carrier;
    private bool isKinematic;
    private Freeze freeze;
    private float mass = 1;
    private bool isFast;
    private Vector3 velocity, spin, force;
    private bool isPushedApart, isLifted;

    // What the physics saw last: only a place that the game has set since then counts as new.
    private Vector3 seenAt, seenLocal;
    private Quaternion seenTurn, seenLocalTurn;
    private Transform? seenParent;

    public bool UseGravity { get; set; } = true;

    /// <summary>Turns no faster than this many radians in a second.</summary>
    public float MaxAngularVelocity { get; set; } = 7;

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = .05f;

    /// <summary>Moved by the game alone; keeps no speed of its own.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            if (isKinematic == value) return;
            isKinematic = value;
            velocity = spin = force = default;
            if (Rigid is not { } rigid) return;
            PhysicsWorld.Now.Shuffle();
            rigid.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            rigid.Velocity = rigid.AngularVelocity = default;
            // The game's last move counts, though no step has seen it yet.
            if (!value) carrier!.LetGo(Transform.Position + Vector3.Transform(MassCenter, Transform.Rotation), Transform.Rotation);
            ApplyFreeze();
            See();
        }
    }

    /// <summary>
    /// Where the game moves it, it pushes things aside and up, but not down: a hand is stronger than any floor. However fast it leaps, it flings nothing away.
    /// </summary>
    public bool IsGentle { get; set; }

    public float Mass
    {
        get => mass;
        set
        {
            mass = MathF.Max(.001f, value);
            NeedsWeighing = true;
        }
    }

    public Freeze Freeze
    {
        get => freeze;
        set
        {
            freeze = value;
            ApplyFreeze();
        }
    }

    public Vector3 Velocity
    {
        get => Rigid is { } rigid ? rigid.Velocity : velocity;
        set
        {
            if (isKinematic) return;
            if (Rigid is { } rigid) rigid.Velocity = value;
            else velocity = value;
        }
    }

    /// <summary>Radians in a second about x, y and z.</summary>
    public Vector3 AngularVelocity
    {
        get => Rigid is { } rigid ? rigid.AngularVelocity : spin;
        set
        {
            if (isKinematic) return;
            if (Rigid is { } rigid) rigid.AngularVelocity = value;
            else spin = value;
        }
    }

    /// <summary>For what is thrown hard: it does not slip through thin walls.</summary>
    public bool IsFast
    {
        get => isFast;
        set
        {
            isFast = value;
            if (Rigid is { } rigid) rigid.EnableCcd = value;
        }
    }

    /// <summary>A knock: its speed changes at once, by this much over its mass.</summary>
    public void AddImpulse(Vector3 impulse) => Velocity += impulse / mass;

    /// <summary>Pushes during the coming step only.</summary>
    public void AddForce(Vector3 push)
    {
        if (!isKinematic) force += push;
    }

    /// <summary>Ties it to another body, or to its place in the world, like a ball in its socket.</summary>
    /// <param name="axis">The direction in which it hangs or stands now.</param>
    /// <param name="swing">How far it may lean from there, in degrees.</param>
    public Joint Ball(Body? other, Vector3 anchor, Vector3 axis, float swing = 40, float leastTwist = -20, float mostTwist = 70) =>
        Joint.Ball(this, other, anchor, axis, swing, leastTwist, mostTwist);

    /// <summary>Lets it turn about an axis only; a spring brings it back to the angle that it has now.</summary>
    /// <param name="spring">Torque for each radian.</param>
    /// <param name="damper">Torque for each radian in a second.</param>
    public Joint Hinge(Body? other, Vector3 anchor, Vector3 axis, float spring, float damper, float limit = 180) =>
        Joint.Hinge(this, other, anchor, axis, spring, damper, limit);

    /// <summary>Takes the body away at once, so that the next line can give the thing another one.</summary>
    public override void Destroy() => Vanish();

    internal RigidBody? Rigid => carrier is { Rigid.Handle.IsZero: false } ? carrier.Rigid : null;
    internal Vector3 MassCenter { get; private set; }
    internal Vector3 At { get; private set; }
    internal Quaternion Turn { get; private set; } = Quaternion.Identity;
    internal bool NeedsWeighing { get; set; } = true;
    /// <summary>How fast it is by itself, not because it stuck in something, and may make others.</summary>
    internal float OwnSpeed => isPushedApart || IsGentleHand ? 0 : ((Vector3)carrier!.Rigid.Velocity).Length();
    private bool IsGentleHand => isKinematic && IsGentle;

    protected internal override void Awake()
    {
        carrier = PhysicsWorld.Now.Hire(Transform.Position, Transform.Rotation, isKinematic ? MotionType.Kinematic : MotionType.Dynamic);
        var rigid = carrier.Rigid;
        (rigid.Tag, rigid.Velocity, rigid.AngularVelocity, rigid.EnableCcd) = (this, velocity, spin, isFast);
        ApplyFreeze();
        See();
        Transform.Body = this;
        PhysicsWorld.Now.Add(this);
    }

    protected internal override void OnDestroy()
    {
        if (Transform.Body == this) Transform.Body = null;
        PhysicsWorld.Now.Remove(this);
        carrier = null;
    }

    /// <summary>Takes over where the game has put it.</summary>
    internal void Follow(bool isStep)
    {
        (At, Turn) = (Transform.Position, Transform.Rotation);
        var middle = At + Vector3.Transform(MassCenter, Turn);
        if (isKinematic)
        {
            if (isStep) carrier!.Drive(middle, Turn);
            else carrier!.Show(middle, Turn);
            return;
        }
        if (Carrier.IsNear(At, seenAt) && Carrier.IsNear(Turn, seenTurn)) return;
        // A parent that creeps along takes nothing with it: joints and friction do that. One that jumps does.
        if (!IsSetByGame && (At - seenAt).Length() <= Carrier.TopSpeed * PhysicsWorld.StepTime) return;
        carrier!.Put(middle, Turn);
        See();
    }

    internal void Push(Vector3 gravity)
    {
        if (isKinematic) return;
        var rigid = carrier!.Rigid;
        if (!isListening)
        {
            rigid.Velocity = rigid.AngularVelocity = default;
            return;
        }
        rigid.Damping = (MathF.Min(1, Drag * PhysicsWorld.StepTime), MathF.Min(1, AngularDrag * PhysicsWorld.StepTime));
        rigid.Velocity += (force / mass + (UseGravity ? gravity : default)) * PhysicsWorld.StepTime;
        force = default;
        LimitSpin();
    }

    /// <summary>What a gentle hand lifts, with all that lies on it, rises hardly further than the hand.</summary>
    internal void Lift()
    {
        if (IsGentleHand) LiftNeighbours();
    }

    private void LiftNeighbours()
    {
        var rigid = carrier!.Rigid;
        foreach (var contact in rigid.Contacts)
        {
            if ((contact.Body1 == rigid ? contact.Body2 : contact.Body1).Tag is not Body { isKinematic: false, isLifted: false } other) continue;
            other.isLifted = true;
            other.LiftNeighbours();
        }
    }

    /// <summary>Puts the thing where the step has taken the body.</summary>
    /// <param name="fastest">As fast as anything was before the step. Whatever is much faster now was let go within something solid.</param>
    internal void Lead(float fastest)
    {
        if (isKinematic || !isListening) return;
        LimitSpin();
        var rigid = carrier!.Rigid;
        float speed = ((Vector3)rigid.Velocity).Length(), most = fastest + apartSpeed;
        isPushedApart = speed > most;
        if (isPushedApart) rigid.Velocity *= most / speed;
        if (isLifted) rigid.Velocity = rigid.Velocity with { Y = MathF.Min(rigid.Velocity.Y, apartSpeed) };
        isLifted = false;
        Quaternion turn = rigid.Orientation;
        var at = (Vector3)rigid.Position - Vector3.Transform(MassCenter, turn);
        if (!float.IsFinite(at.Length() + turn.Length()))
        {
            // The library has lost count. The body stays where it was, and begins anew from there.
            rigid.ClearContactCache();
            rigid.Velocity = rigid.AngularVelocity = rigid.Data.DeltaVelocity = rigid.Data.DeltaAngularVelocity = default;
            carrier.Put(seenAt + Vector3.Transform(MassCenter, seenTurn), seenTurn);
            NeedsWeighing = true;
            return;
        }
        var way = at - seenAt;
        if (!IsSetByGame && way.Length() > Carrier.TopSpeed * PhysicsWorld.StepTime)
        {
            // Set free within something solid, it would be shot out of the world.
            rigid.Velocity = way.Normalised() * wayOutSpeed;
            at = seenAt + way.Normalised() * wayOutSpeed * PhysicsWorld.StepTime;
            carrier.Put(at + Vector3.Transform(MassCenter, turn), turn);
        }
        if (!Carrier.IsNear(turn, Transform.Rotation)) Transform.Rotation = turn;
        if (!Carrier.IsNear(at, Transform.Position)) Transform.Position = at;
        See();
    }

    /// <summary>The library turns a body about its origin, so that is moved to the middle of its solid colliders' mass.</summary>
    internal void Weigh()
    {
        NeedsWeighing = false;
        var rigid = carrier!.Rigid;
        Vector3 middle = default;
        float all = 0;
        foreach (var shape in rigid.Shapes)
        {
            if (((Form)shape).Owner.IsTrigger) continue;
            shape.CalculateMassInertia(out _, out var center, out float weight);
            middle += (Vector3)center * weight;
            all += weight;
        }
        if (all > 0 && !Carrier.IsNear(middle / all, default))
        {
            middle /= all;
            MassCenter += middle;
            foreach (var shape in rigid.Shapes) ((Form)shape).Shift(-middle);
            rigid.Position += JVector.Transform(middle, rigid.Orientation);
        }
        JSymmetricMatrix inertia = default;
        foreach (var shape in rigid.Shapes)
        {
            if (((Form)shape).Owner.IsTrigger) continue;
            shape.CalculateMassInertia(out var own, out _, out _);
            inertia += own;
        }
        rigid.SetMassInertia(all > 0 ? inertia * (mass / all) : JSymmetricMatrix.Identity * (mass * .1f), mass);
    }

    private bool IsSetByGame => Transform.Parent != seenParent || Transform.LocalPosition != seenLocal || Transform.LocalRotation != seenLocalTurn;

    private void See()
    {
        (seenAt, seenTurn) = (Transform.Position, Transform.Rotation);
        (seenParent, seenLocal, seenLocalTurn) = (Transform.Parent, Transform.LocalPosition, Transform.LocalRotation);
    }

    // A frozen axis would also hold back a body that the game drags along it.
    private void ApplyFreeze()
    {
        if (Rigid is { } rigid) rigid.AllowedMotion = isKinematic ? MotionAxes.All : MotionAxes.All & ~(MotionAxes)freeze;
    }

    private void LimitSpin()
    {
        var rigid = carrier!.Rigid;
        float speed = ((Vector3)rigid.AngularVelocity).Length();
        if (speed > MaxAngularVelocity) rigid.AngularVelocity *= MaxAngularVelocity / speed;
    }
}
