/*
 * Answers rays, overlaps and point tests against the solver's search tree. Each question first
 * calls Sync, so that moves made since the last step count. The tree then offers candidates, and
 * layers, a filter or an exact shape test decide among them. The ray's mask and filter travel to
 * MayHit in fields, and overlaps share one list of candidates, so questions must not run side by
 * side.
 */
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Diorama;

// Rays and overlaps. They see every move up to the moment of the question, and leave the next step its push.
public sealed partial class PhysicsWorld
{
    private readonly List<IDynamicTreeProxy> found = [];
    private DynamicTree.RayCastFilterPre? mayHit;
    private static readonly DynamicTree.RayCastFilterPost isAhead = static hit => hit.Lambda > 0; // 0: the ray begins inside
    private Func<Collider, bool>? isWanted;
    private int wantedLayers;

    /// <summary>What the ray meets first, on the layers of the mask.</summary>
    /// <param name="wanted">Passes over what it says no to.</param>
    public static bool RayCast(Ray ray, out RayHit hit, float length = 1000, int mask = Layers.All, Func<Collider, bool>? wanted = null)
    {
        var world = Now;
        world.Sync();
        // Made once and kept, so that a ray does not allocate a new delegate.
        world.mayHit ??= world.MayHit;
        (world.wantedLayers, world.isWanted) = (mask, wanted);
        bool any = world.Solver.DynamicTree.RayCast(ray.Origin, ray.Direction, length, world.mayHit, isAhead, out var proxy, out var normal,
            out float distance);
        hit = any ? new(((Form)proxy!).Owner, ray.At(distance), normal, distance) : default;
        return any;
    }

    /// <summary>
    /// The direction has length 1, so distances along the ray are world units: from the origin to
    /// (0, 0, 5) it looks 5 far along Z.
    /// </summary>
    public static bool LineCast(Vector3 from, Vector3 to, out RayHit hit, int mask = Layers.All, Func<Collider, bool>? wanted = null) =>
        RayCast(new(from, (to - from).Normalised()), out hit, Vector3.Distance(from, to), mask, wanted);

    /// <summary>Fills the list with what a ball touches.</summary>
    public static int OverlapSphere(Vector3 at, float radius, List<Collider> hits, int mask = Layers.All) =>
        Now.Overlap(SupportPrimitives.CreateSphere(radius), at, Quaternion.Identity, new Vector3(radius), hits, mask);

    /// <summary>Fills the list with what a box touches.</summary>
    public static int OverlapBox(Vector3 at, Vector3 halfSize, List<Collider> hits, Quaternion? turn = null, int mask = Layers.All)
    {
        var rotation = turn ?? Quaternion.Identity;
        // A turned box may reach as far as its half diagonal on any axis: (1, 2, 2) searches 3
        // each way.
        var reach = turn == null ? halfSize : new Vector3(halfSize.Length());
        return Now.Overlap(SupportPrimitives.CreateBox(halfSize), at, rotation, reach, hits, mask);
    }

    internal bool Contains(Collider collider, Vector3 point)
    {
        if (!collider.isListening) return false;
        Sync();
        var form = collider.form!;
        return NarrowPhase.Overlap(SupportPrimitives.CreateSphere(1e-4f), form, Quaternion.Identity, form.RigidBody.Orientation, point,
            form.RigidBody.Position);
    }

    private bool MayHit(IDynamicTreeProxy proxy)
    {
        var collider = ((Form)proxy).Owner;
        // The shift binds before the &: layer 3 passes a mask of 8, since 8 >> 3 is 1. The filter
        // is asked only about colliders on wanted layers.
        return (wantedLayers >> collider.Transform.Layer & 1) != 0 && (isWanted == null || isWanted(collider));
    }

    private int Overlap<T>(in T shape, Vector3 at, Quaternion turn, Vector3 reach, List<Collider> hits, int mask) where T : ISupportMappable
    {
        Sync();
        hits.Clear();
        found.Clear();
        // The tree compares bounding boxes only; the loop below tests the shapes themselves.
        Solver.DynamicTree.Query(found, new JBoundingBox(at - reach, at + reach));
        foreach (var proxy in found)
        {
            var form = (Form)proxy;
            if ((mask >> form.Owner.Transform.Layer & 1) != 0
                && NarrowPhase.Overlap(shape, form, turn, form.RigidBody.Orientation, at, form.RigidBody.Position)) hits.Add(form.Owner);
        }
        // Sorted by number, so that the answer does not depend on the order inside the tree.
        hits.Sort(static (a, b) => a.number.CompareTo(b.number));
        return hits.Count;
    }
}
