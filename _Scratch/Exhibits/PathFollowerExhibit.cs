/*
 * Sends things along two paths: four ducks round a closed ring on the pond, and a sled to and fro
 * over a hill. Build draws the ground, lays a WayPath for each and calls Follow, which puts a
 * controller on the thing and makes it its own follower. The hill model and its path are reckoned
 * from the same two measures, so the sled keeps to the slope when they change.
 */
using Mabbo.Paths;

namespace Mabbo.Scratch;

/// <summary>Ducks swim round a pond after each other, Tobble rides over a hill and back.</summary>
public sealed class PathFollowerExhibit : Exhibit
{
    private const float hillLength = 8, hillHeight = 2.7f;

    private static readonly Model pondAndHill = new("Pond and hill", kit => kit
        .Patch(0, -.6f, 16.4f, 7.6f, Palette.Sand, height: .1f).Patch(0, -.6f, 15, 6.4f, 0x6CCBE0, height: .14f, wobble: .05f)
        .Paint(Palette.Leaf, .3f).At(0, 0, 7).Ball(hillLength, hillHeight, 3.2f, 10));

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        set.Place(pondAndHill);
        set.Place(Plants.LilyPads, new(.8f, .12f, -.6f), yaw: 180);
        set.Place(Plants.Reeds(), new(-7.6f, 0, 1.6f), yaw: 180);

        var ring = set.Place<WayPath>("Ring", new(0, .12f, -.6f));
        // The last point repeats the first, so the ring closes without a gap.
        ring.LeadThrough(new(-5.6f, 0, 0), new(-2, 0, 2), new(3, 0, 1.6f), new(5.8f, 0, .6f), new(4.6f, 0, -1.8f), new(0, 0, -2.1f), new(-4, 0, -1.8f),
            new(-5.6f, 0, 0));
        ring.IsLoop = true;
        uint[] colours = [Palette.Sunflower, Palette.Coral, Palette.Sky, Palette.Berry];
        for (int i = 0; i < colours.Length; i++)
            Follow(ring, set.Place(Toys.Duck(colours[i]), scale: i == 0 ? 1.1f : .7f), seconds: 12, PathFollowMode.Loop).progress = .36f - .09f * i;

        var hill = set.Place<WayPath>("Hill", new(0, -.2f, 7));
        // Nine angles from .1π to .9π, so the ride leaves out the steep ends at the foot of the
        // hill.
        hill.LeadThrough([.. Enumerable.Range(0, 9).Select(i => Outline.Angle(MathF.PI * (.1f + i * .1f)))
            .Select(way => new Vector3(-way.X * hillLength, way.Y * hillHeight, 0))]);
        var sled = set.Place(Toys.Sled());
        Follow(hill, sled, seconds: 5, PathFollowMode.PingPong);
        var rider = set.Extra(Hobbins.Tobble, new(0, .5f, -.35f), yaw: 0, "Sitting-Cheering", "IsSitting");
        // Without keeping its place, the rider's position counts from the sled and travels with
        // it.
        rider.Transform.SetParent(sled, keepPlace: false);
    }

    private static PathFollowerController Follow(WayPath path, Transform thing, float seconds, PathFollowMode mode)
    {
        var controller = thing.Add<PathFollowerController>();
        controller.path = path;
        controller.pathFollower = thing;
        controller.duration = seconds;
        controller.mode = mode;
        controller.rotateToPath = true;
        return controller;
    }
}
