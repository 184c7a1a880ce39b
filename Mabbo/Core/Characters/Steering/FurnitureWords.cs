using Mabbo.AI;

namespace Mabbo;

/// <summary>How a set says what nobody can walk through.</summary>
public static class FurnitureWords
{
    /// <summary>What is higher hangs over the heads of those who walk.</summary>
    private const float headHeight = 2;
    private const float margin = .3f;
    /// <summary>As far as the back wall, and as near to the viewer as anybody comes.</summary>
    private const float width = 40, front = -9;

    /// <summary>Whoever walks in this scene goes around these things. Their size is that of their looks, and where they roll it goes along.</summary>
    public static void WalkAround(this SetBuilder set, params IEnumerable<IPart> furniture)
    {
        if (set.Scene.Find<WalkableGround>() == null)
            set.Place<WalkableGround>("Floor", new(0, 0, (front + Rooms.Back) / 2))
                .With(ground => (ground.width, ground.depth, ground.margin) = (width, Rooms.Back - front, margin));
        foreach (var thing in furniture)
        {
            // Measured as it stands: what is turned takes no more room than it needs.
            Vector3 right = (thing.Transform.Right with { Y = 0 }).Normalised(), forward = (thing.Transform.Forward with { Y = 0 }).Normalised();
            var outline = Bounds.None;
            float height = 0;
            foreach (var look in thing.Transform.AllInChildren<MeshRenderer>(withInactive: true))
                foreach (ref readonly var vertex in (look.Mesh?.Vertices ?? []).AsSpan())
                {
                    var corner = Vector3.Transform(vertex.Position, look.Transform.ToWorldMatrix);
                    height = MathF.Max(height, corner.Y);
                    if (corner.Y < headHeight) outline = outline.With(new Vector3(Vector3.Dot(corner, right), 0, Vector3.Dot(corner, forward)));
                }
            if (outline.IsEmpty) continue;
            var around = set.Place<WalkObstacle>($"Around {thing.Transform.Name}", under: thing.Transform);
            around.Transform.Position = right * outline.Middle.X + forward * outline.Middle.Z;
            (around.size, around.height) = (outline.Size.XZ(), height);
        }
    }
}
