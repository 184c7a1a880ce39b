using Mabbo.Paths;

namespace Mabbo.Scratch;

/// <summary>Ducks swim round after each other, a sled goes up a hill and back.</summary>
public sealed class PathFollowerExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);

        var ring = set.Place<WayPath>("Ring", new(0, .1f, 0));
        ring.LeadThrough(new(-6, 0, 0), new(-2, 0, 2.5f), new(3, 0, 1), new(6, 0, 2), new(6.5f, 0, -1.5f), new(1, 0, -2.5f), new(-4, 0, -2.5f), new(-6, 0, 0));
        ring.IsLoop = true;
        uint[] colours = [Palette.Sunflower, Palette.Coral, Palette.Sky, Palette.Berry];
        for (int i = 0; i < colours.Length; i++)
            Follow(ring, set.Place(Toys.Duck(colours[i]), scale: i == 0 ? 1.1f : .7f), seconds: 12, PathFollowMode.Loop).progress = .36f - .09f * i;

        var hill = set.Place<WayPath>("Hill", new(0, .2f, 4.5f));
        hill.LeadThrough(new(-7, 0, 0), new(-3, .3f, 0), new(0, 2.6f, 0), new(3, .3f, 0), new(7, 0, 0));
        Follow(hill, set.Place(Toys.Sled()), seconds: 4, PathFollowMode.PingPong);
    }

    private static PathFollowerController Follow(WayPath path, Transform thing, float seconds, PathFollowMode mode)
    {
        var controller = thing.Add<PathFollowerController>();
        (controller.path, controller.pathFollower, controller.duration, controller.mode, controller.rotateToPath) = (path, thing, seconds, mode, true);
        return controller;
    }
}
