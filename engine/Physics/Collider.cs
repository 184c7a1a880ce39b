using Jitter2.Collision.Shapes;

namespace Diorama;

/// <summary>
/// The part of a thing that can be touched, by fingers and by other colliders. It moves, turns and grows with its thing; below a
/// <see cref="Diorama.Body"/> it belongs to that body. Fingers find the nearest one and then whoever listens at or above it.
/// </summary>
[Order(-1000)]
public abstract class Collider : Component, ITouchArea
{
    /// <summary>Smaller sizes count as this: the library knows no shape without size, but toys pop in from scale 0.</summary>
    private const float least = .001f;

    private Vector3 center;
    private bool isTrigger;

    internal Form? form;
    internal Carrier? carrier;
    /// <summary>The one that it moves with, and the one that hears what it meets.</summary>
    internal Body? body, listener;
    /// <summary>Those that it passes through unnoticed.</summary>
    internal HashSet<Collider>? strangers;
    internal bool isDirty = true, wasTrigger;
    internal int seenMoves = -1, seenLayer;

    /// <summary>Its middle, in the measures of its thing.</summary>
    public Vector3 Center { get => center; set => Set(ref center, value); }

    /// <summary>Reports what overlaps it and lets everything pass.</summary>
    public bool IsTrigger { get => isTrigger; set => Set(ref isTrigger, value); }

    /// <summary>Where the game moves it, it feels what falls on it as a solid thing does, but neither carries it nor presses it down.</summary>
    public bool LetsFall { get; set; }

    /// <summary>The nearest body at or above it.</summary>
    public Body? Body => Transform.NearestBody();

    /// <summary>A box around it at its present place.</summary>
    public abstract Bounds Bounds { get; }

    public Vector2 ScreenMiddle => Camera.Main.WorldToScreen(Bounds.Middle).XY();

    protected internal override bool MovesItsThing => false;

    /// <summary>Whether a point of the world lies in it.</summary>
    public bool Contains(Vector3 point) => PhysicsWorld.Now.Contains(this, point);

    internal abstract RigidBodyShape MakeShape();

    /// <summary>Its place in the world and its measures there, at least <see cref="least"/>.</summary>
    internal void Measure(out Vector3 position, out Quaternion rotation, out Vector3 size)
    {
        position = Transform.ToWorld(center);
        rotation = Transform.Rotation;
        size = Vector3.Max(Fit(Vector3.Abs(Transform.Scale), ref rotation), new(least));
    }

    internal abstract Vector3 Fit(Vector3 scale, ref Quaternion rotation);

    protected internal override void OnEnable() => PhysicsWorld.Now.Add(this);

    protected internal override void OnDisable() => PhysicsWorld.Now.Remove(this);

    private protected void Set<T>(ref T field, T value)
    {
        field = value;
        isDirty = true;
    }

    private protected Bounds Around(Vector3 halfAlongAxes)
    {
        var at = Transform.ToWorld(center);
        return new(at - halfAlongAxes, at + halfAlongAxes);
    }
}
