using Jitter2.Collision.Shapes;

namespace Diorama;

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One;

    /// <summary>From side to side, in the measures of its thing.</summary>
    public Vector3 Size { get => size; set => Set(ref size, value); }

    /// <summary>Takes the size of the models and flat pictures at and below its thing.</summary>
    /// <returns>False if there is nothing to see.</returns>
    public bool Fit() => Fit(LookOf(Transform));

    /// <summary>Takes a place and a size in the measures of its thing; false if there is none.</summary>
    public bool Fit(Bounds look)
    {
        if (look.IsEmpty) return false;
        (Center, Size) = (look.Middle, look.Size);
        return true;
    }

    /// <summary>The room that the models and flat pictures at and below a thing take, in its own measures.</summary>
    /// <param name="leaveOut">Things that do not count, nor what hangs below them.</param>
    public static Bounds LookOf(Transform whole, Func<Transform, bool>? leaveOut = null)
    {
        var seen = Bounds.None;
        Look(whole, Matrix4x4.Identity);
        return seen;

        void Look(Transform thing, Matrix4x4 toHere)
        {
            if (thing.Get<MeshRenderer>() is { Mesh: { } mesh, Parts.Count: 0 }) seen = seen.With(mesh.Bounds.Moved(toHere));
            else if (thing.Get<PartRenderer>() is { Extent: { } extent }) seen = seen.With(extent.Moved(toHere));
            else if (thing.Get<SpriteRenderer>() is { Sprite.Corners: var (least, most) })
                seen = seen.With(new Bounds(new(least, 0), new(most, 0)).Moved(toHere));
            foreach (var child in thing.Children)
            {
                if (leaveOut != null && leaveOut(child)) continue;
                var place = Matrix4x4.CreateScale(child.LocalScale) * Matrix4x4.CreateFromQuaternion(child.LocalRotation);
                place.Translation = child.LocalPosition;
                Look(child, place * toHere);
            }
        }
    }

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
