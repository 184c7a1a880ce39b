/*
 * Lets a stream of glowing particles run along a curved path between two sunflowers. Build lays
 * the path from head to head, then adds a particle system and a WayPathParticleSystem to the same
 * object. The first says how a spark looks and lives, the second how the stream flows.
 */
using Mabbo.Paths;

namespace Mabbo.Scratch;

/// <summary>Sparks fly from one flower to the other.</summary>
public sealed class PathParticlesExhibit : Exhibit
{
    private static readonly Model spark = new("Spark", kit => kit.Paint(Palette.Tangerine, .7f, glow: .4f).Ball(.5f, arc: 2));

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(Plants.Sunflower(), new(-5.5f, 0, 0), yaw: 150);
        set.Place(Plants.Sunflower(3), new(5.5f, 0, 0), yaw: 200);

        var path = set.Place<WayPath>();
        path.LeadThrough(new(-5.5f, 2.4f, 0), new(-2, 4.5f, 0), new(1, 1.6f, 0), new(5.5f, 3, 0));
        var sparks = path.Transform.Add<ParticleSystem>();
        sparks.Mesh = spark.Mesh;
        sparks.Lifetime = 2.2f;
        sparks.Size = .2f;
        // 45 sparks a second, each living 2.2 seconds, make about 99 at once, so 120 leaves room.
        sparks.MostParticles = 120;
        var stream = path.Transform.Add<WayPathParticleSystem>();
        (stream.emissionRate, stream.pathWidth, stream.isPrewarmed) = (45, .35f, true);
    }
}
