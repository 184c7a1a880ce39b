/*
 * Keeps the library's solver in line with the things on the stage and steps it. Follow places
 * every changed collider in the rigid of its body, or in a kinematic carrier of its own when no
 * body carries it. StepPhysics then pushes the bodies, runs the solver, lets the bodies take over
 * the result, and reports meetings through Encounters. Solid contacts with a dynamic body arrive
 * through the narrow phase filter during the solver's step, other pairs through HandlePair after
 * it. Changes to colliders and bodies are only marked when they happen and take effect at the next
 * Follow.
 */
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Diorama;

/// <summary>All bodies and colliders on the stage, and the questions that can be asked about them.</summary>
public sealed partial class PhysicsWorld : GameModule, IBroadPhaseFilter, INarrowPhaseFilter
{
    internal const float StepTime = 1 / 60f;
    private static readonly Vector3 gravity = new(0, -9.81f, 0);
    private const Hooks triggerHooks = Hooks.HandleTriggerEnter | Hooks.HandleTriggerStay | Hooks.HandleTriggerExit;

    private readonly List<Collider> colliders = [];
    private readonly List<Body> bodies = [];
    private readonly int[] meetings = new int[32];
    private readonly Encounters encounters = new();
    private readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> onPair;
    private readonly Func<ulong, ulong, bool> stillTouch;
    /// <summary>
    /// Follow places all colliders anew when these two differ, since any of them may have got
    /// another body.
    /// </summary>
    private int changes, seenChanges;

    public PhysicsWorld()
    {
        Solver = new()
        {
            // Resting pairs would vanish from the search tree, and runs would differ from process to process.
            AllowDeactivation = false,
            SolveMode = SolveMode.Deterministic,
            Gravity = default,
            BroadPhaseFilter = this,
            NarrowPhaseFilter = this,
        };
        onPair = HandlePair;
        // Asked for solid pairs that no filter call reported in this step: while the solver keeps
        // an arbiter for them, they still touch.
        stillTouch = (a, b) => Solver.GetArbiter(a, b, out _);
        // One mask per layer, a bit for each layer it meets. Interface meets only itself and the
        // others meet all but Interface, so the table reads the same from both sides.
        Array.Fill(meetings, ~(1 << Layers.Interface));
        meetings[Layers.Interface] = 1 << Layers.Interface;
    }

    internal static PhysicsWorld Now { get; private set; } = null!;
    internal World Solver { get; }

    /// <summary>Lets two colliders pass through each other unnoticed.</summary>
    public static void Ignore(Collider a, Collider b)
    {
        (a.strangers ??= []).Add(b);
        (b.strangers ??= []).Add(a);
        // A contact belongs to both bodies, so clearing it from one side is enough.
        a.form?.RigidBody?.ClearContactCache();
    }

    protected internal override void Open() => Now = this;

    protected internal override void Close() => Solver.Dispose();

    protected internal override void StepPhysics()
    {
        // Must come first, so that the solver works with the current places and bodies.
        Follow(isStep: true);
        foreach (var body in bodies) body.Push(gravity);
        // Before the solver's step, because the narrow phase filter already calls See during it,
        // and See stamps pairs with the step's number.
        encounters.Begin();
        // Measured before the solver changes the velocities; Lead needs the value afterwards.
        float fastest = FindFastest();
        Solver.Step(StepTime, multiThread: false);
        foreach (var body in bodies) body.Lift();
        foreach (var body in bodies) body.Lead(fastest);
        // Runs on the places after the step and on this thread, as Encounters takes no locks.
        Solver.DynamicTree.EnumerateOverlaps(onPair, false);
        encounters.Tell(stillTouch);
    }

    private float FindFastest()
    {
        float fastest = 0;
        foreach (var body in bodies) fastest = MathF.Max(fastest, body.OwnSpeed);
        foreach (var collider in colliders)
            if (collider.carrier is { } carrier) fastest = MathF.Max(fastest, ((Vector3)carrier.Rigid.Velocity).Length());
        return fastest;
    }

    /// <summary>Takes over every move so far, for a question between two steps.</summary>
    internal void Sync() => Follow(isStep: false);

    /// <summary>
    /// The caller owns the rigid and has to remove it from the solver. For carriers of colliders
    /// Release does so.
    /// </summary>
    internal Carrier Hire(Vector3 at, Quaternion turn, MotionType motion)
    {
        var rigid = Solver.CreateRigidBody();
        (rigid.Position, rigid.Orientation, rigid.MotionType) = (at, turn, motion);
        // Gravity comes from us: the library's own arrives a step late.
        (rigid.AffectedByGravity, rigid.Friction) = (false, .6f);
        return new(rigid);
    }

    internal void Add(Body body)
    {
        bodies.Add(body);
        changes++;
    }

    /// <summary>Colliders may belong to other bodies now.</summary>
    internal void Shuffle() => changes++;

    internal void Remove(Body body)
    {
        // A body that is not listed, or was removed before, changes nothing.
        if (!bodies.Remove(body)) return;
        changes++;
        // Its colliders live on without it.
        foreach (var collider in colliders)
            if (collider.body == body) Release(collider);
        if (body.Rigid is { } rigid) Solver.Remove(rigid);
    }

    internal void Add(Collider collider)
    {
        // The form is made once and outlives Remove, so a collider that comes back uses it again.
        // It enters the solver only at the next Follow.
        collider.form ??= new Form(collider);
        collider.isDirty = true;
        colliders.Add(collider);
    }

    internal void Remove(Collider collider)
    {
        if (colliders.Remove(collider)) Release(collider);
    }

    private void Follow(bool isStep)
    {
        foreach (var body in bodies) body.Follow(isStep);
        bool isShuffled = changes != seenChanges;
        seenChanges = changes;
        foreach (var collider in colliders)
        {
            var thing = collider.Transform;
            // A collider that stood still is skipped, but during a step a busy carrier is placed
            // again even if its thing has not moved. IsTrigger is not compared here, so a change
            // of it has to come with isDirty.
            if (!isShuffled && !collider.isDirty && thing.Moves == collider.seenMoves && thing.Layer == collider.seenLayer
                && !(isStep && collider.carrier is { IsBusy: true })) continue;
            Place(collider, isStep);
            collider.seenMoves = thing.Moves;
        }
        // After all colliders are placed, so that a body with many changed ones is weighed once.
        foreach (var body in bodies)
            if (body.NeedsWeighing) body.Weigh();
    }

    private void Release(Collider collider)
    {
        var form = collider.form!;
        // Preserve leaves the mass as it is; the body is marked for weighing instead.
        form.RigidBody?.RemoveShape(form, MassInertiaUpdateMode.Preserve);
        if (collider.body != null) collider.body.NeedsWeighing = true;
        if (collider.carrier != null) Solver.Remove(collider.carrier.Rigid);
        collider.body = null;
        collider.listener = null;
        collider.carrier = null;
        collider.isDirty = true;
    }

    private void Place(Collider collider, bool isStep)
    {
        var form = collider.form!;
        var body = collider.Transform.CarryingBody();
        if (collider.IsTrigger != collider.wasTrigger || collider.Transform.Layer != collider.seenLayer)
        {
            // Contacts that the library has kept would go on carrying.
            (collider.wasTrigger, collider.seenLayer) = (collider.IsTrigger, collider.Transform.Layer);
            form.RigidBody?.ClearContactCache();
            if (body != null) body.NeedsWeighing = true;
        }
        // Leaving a body or a carrier comes before the new body is noted, since Release still
        // needs the old one and sets isDirty, which the next line clears. The form then has no
        // rigid and is added to the new one below.
        if (form.RigidBody != null && body != collider.body) Release(collider);
        (collider.body, collider.listener, collider.isDirty) = (body, collider.Body, false);

        collider.Measure(out var at, out var turn, out var size);
        // Fit stands first because it must also run for colliders without a body.
        if (form.Fit(size) && body != null) body.NeedsWeighing = true;
        if (body != null)
        {
            // From world to body, measured from the mass centre: a body at (0, 5, 0), unturned,
            // with its mass centre at (0, .5, 0) holds a collider at (0, 6, 0) at (0, .5, 0).
            var back = Quaternion.Inverse(body.Turn);
            (at, turn) = (Vector3.Transform(at - body.At, back) - body.MassCenter, back * turn);
        }
        else
        {
            if (collider.carrier == null) collider.carrier = Hire(at, turn, MotionType.Kinematic);
            else if (isStep) collider.carrier.Drive(at, turn);
            else collider.carrier.Show(at, turn);
            (at, turn) = (default, Quaternion.Identity);
        }
        // Before AddShape, so that a new shape enters the solver in its right place and size.
        bool hasChanged = form.Put(at, turn);
        if (form.RigidBody == null)
        {
            (body?.Rigid ?? collider.carrier!.Rigid).AddShape(form, MassInertiaUpdateMode.Preserve);
            if (body != null) body.NeedsWeighing = true;
        }
        else if (hasChanged)
        {
            Solver.DynamicTree.Update(form);
            // It has moved within its body: what lay on it would go on lying where it was.
            form.RigidBody.ClearContactCache();
        }
    }

    /// <summary>
    /// Only one side is asked: Ignore writes to both lists, and the meetings table is symmetrical.
    /// </summary>
    private bool DoMeet(Form a, Form b) =>
        (meetings[a.Owner.Transform.Layer] >> b.Owner.Transform.Layer & 1) != 0 && a.Owner.strangers?.Contains(b.Owner) != true;

    /// <summary>Pairs that the library's solver does not look at: triggers, and solid ones that only the game moves.</summary>
    private void HandlePair(IDynamicTreeProxy x, IDynamicTreeProxy y)
    {
        var (a, b) = ((Form)x, (Form)y);
        // The lower id goes first, so a pair has the same key in Encounters in every step.
        if (b.ShapeId < a.ShapeId) (a, b) = (b, a);
        RigidBody p = a.RigidBody, q = b.RigidBody;
        if (p == q || !DoMeet(a, b)) return;
        bool hasBody = a.Owner.body != null || b.Owner.body != null;
        if (a.Owner.IsTrigger || b.Owner.IsTrigger)
        {
            // Without bodies somebody has to ask for it, and a thing does not meet its own parts.
            if (!hasBody && (!(a.Owner.Transform.Hears(triggerHooks) || b.Owner.Transform.Hears(triggerHooks))
                || AreOne(a.Owner.Transform, b.Owner.Transform))) return;
            if (NarrowPhase.Overlap(a, b, p.Orientation, q.Orientation, p.Position, q.Position)) encounters.See(a, b, true, default, default);
            return;
        }
        // With a dynamic rigid the solver has already reported the pair, and two colliders without
        // a body do not hear of solid contact.
        if (!hasBody || p.MotionType == MotionType.Dynamic || q.MotionType == MotionType.Dynamic) return;
        if (NarrowPhase.MprEpa(a, b, p.Orientation, q.Orientation, p.Position, q.Position, out var onA, out var onB, out var normal, out _))
            encounters.See(a, b, false, (onA + onB) * .5f, normal);
    }

    private static bool AreOne(Transform a, Transform b) => a == b || a.IsPartOf(b) || b.IsPartOf(a);

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy x, IDynamicTreeProxy y)
    {
        var (a, b) = ((Form)x, (Form)y);
        // Triggers get no contacts from the solver; HandlePair finds them instead.
        return !a.Owner.IsTrigger && !b.Owner.IsTrigger && DoMeet(a, b);
    }

    bool INarrowPhaseFilter.Filter(RigidBodyShape a, RigidBodyShape b, ref JVector onA, ref JVector onB, ref JVector normal, ref float depth)
    {
        Form one = (Form)a, other = (Form)b;
        // Noted before the verdict: a contact that is refused below pushes nobody but is still
        // told to both sides.
        encounters.See(one, other, false, (onA + onB) * .5f, normal);
        return !FallsBy(one, other) && !FallsBy(other, one) && !IsSpared(one, other, normal) && !IsSpared(other, one, -normal)
            && CanPart(one, other, normal);
    }

    /// <summary>
    /// Two bricks that may only move in their own layers, and overlap a little from layer to layer, cannot be pushed apart: the solver would make them
    /// spin instead, and throw them about for ever.
    /// </summary>
    private static bool CanPart(Form one, Form other, Vector3 normal)
    {
        // Only axes that both hold count. What is not moved by the solver holds its whole
        // position, so against it the other one's freezes decide.
        var held = HeldAxes(one) & HeldAxes(other);
        if ((held & Freeze.Position) == 0) return true;
        if ((held & Freeze.X) != 0) normal.X = 0;
        if ((held & Freeze.Y) != 0) normal.Y = 0;
        if ((held & Freeze.Z) != 0) normal.Z = 0;
        // More than half of the squared normal must lie along free axes. With Z held, (0, .8, .6)
        // keeps .64 and is solved, while (0, .6, .8) keeps .36 and is not.
        return normal.LengthSquared() > .5f;

        static Freeze HeldAxes(Form form) => form.Owner.body is { IsKinematic: false } body ? body.Freeze : Freeze.Position;
    }

    /// <summary>It lies below something gentle.</summary>
    /// <param name="way">From the thing to the other one.</param>
    private static bool IsSpared(Form thing, Form other, Vector3 way) =>
        way.Y > .5f && other.Owner.body is { IsKinematic: true, IsGentle: true } && thing.Owner.body is { IsKinematic: false, UseGravity: true };

    /// <summary>
    /// A body under gravity passes through a collider that lets fall, as long as the solver does
    /// not move that one.
    /// </summary>
    private static bool FallsBy(Form thing, Form other) =>
        other.Owner.LetsFall && other.RigidBody.MotionType != MotionType.Dynamic && thing.Owner.body is { IsKinematic: false, UseGravity: true };
}
