namespace Mabbo;

/// <summary>What swings out of a door or a window. Whoever stands there is seen before it, and steps aside as soon as he has time.</summary>
public sealed class DoorLeaf : Component
{
    /// <summary>Any nearer, it would go through a head or the brim of a hat.</summary>
    private const float room = 1;
    private const float bodyHeight = 3, ajar = 10;

    private Transform hinge = null!;
    private BuildComponent? brick;

    /// <summary>Whoever is before this plane is before all of it.</summary>
    public float Front => Looks.Bounds.Least.Z - room;

    public Renderer Looks { get; private set; } = null!;

    // In the child's hand it is before everybody.
    public bool IsOpen => Motion.Angle(Quaternion.Identity, hinge.LocalRotation) > ajar && brick is { IsDragging: false };

    protected override bool MovesItsThing => false;

    protected override void Awake() => (hinge, Looks, brick) = (Transform.Parent!, Get<Renderer>()!, this.InParents<BuildComponent>());

    /// <summary>Whoever stood there would have it in him.</summary>
    public bool IsAt(Vector3 place)
    {
        if (!IsOpen || Looks.Bounds is var box && (box.Least.Y > place.Y + bodyHeight || box.Most.Y < place.Y)) return false;
        Vector2 start = hinge.Position.XZ(), way = 2 * (Transform.Position.XZ() - start);
        float share = Math.Clamp(Vector2.Dot(place.XZ() - start, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(start + share * way, place.XZ()) < room;
    }
}
