namespace Mabbo;

/// <summary>What a lawn learns from its set: studs grow only where nothing stands.</summary>
public static class GroundWords
{
    private const float reach = Bricks.StudRadius + .05f;

    /// <summary>Answers whether a stud fits at x and z. Ask when everything else has its place: what comes later is not seen.</summary>
    public static Func<float, float, bool> StandingRoom(this SetBuilder set)
    {
        var taken = set.Scene.FindAll<MeshRenderer>(withInactive: true).Select(Trace).Where(outline => outline.Length > 2).ToList();
        return (x, z) => !taken.Exists(outline => Outline.Contains(outline, new(x, z)));

        Vector2[] Trace(MeshRenderer thing)
        {
            var place = thing.Transform.ToWorldMatrix * Matrix4x4.CreateTranslation(-set.Scene.Origin);
            var onGround = (thing.Mesh?.Vertices ?? []).Select(vertex => Vector3.Transform(vertex.Position, place))
                .Where(p => p.Y is > -Bricks.StudHeight and < Bricks.StudHeight);
            var outline = Outline.Band(onGround.Select(p => new Vector2(p.X, p.Z)));
            // As much larger as a stud is wide.
            return Outline.Band(outline.SelectMany(p => Outline.Circle(reach, 8).Moved(p.X, p.Y)));
        }
    }
}
