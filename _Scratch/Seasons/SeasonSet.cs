/*
 * Builds a season's clearing from a Season record: camera, light, sounds, ground, background
 * trees, and then the scene controller with its tree, ball and rewards. SeasonTree and SeasonBall
 * wrap whatever model the season brings in a template that adds a collider for the finger.
 */
using Mabbo.Props;

namespace Mabbo.Scratch;

/// <summary>How a season looks.</summary>
public sealed record Season(Mood Mood, Model Ground, Model Tree, Model Ball, string Ambience = "", string Music = "");

/// <summary>A clearing with a tree that dances when it is tapped, and a ball with three places to put it.</summary>
public abstract class SeasonSet<T>(Season season) : SceneSet where T : SeasonSceneController<T>, new()
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.5f, 0));
        set.Light(season.Mood);
        set.Loops(season.Ambience, season.Music);
        set.Place(season.Ground);
        // Position and size of the trees behind. The yaw comes from x, so that copies of one model
        // do not all look the same way: 5.2 gives 208 degrees.
        foreach (var (x, z, size) in new[] { (-8.5f, 6, 1f), (8.8f, 7.5f, 1.1f), (-12.5f, 8.5f, .8f), (13, 5, .9f), (5.2f, 10, .7f) })
            set.Place(season.Tree, new(x, 0, z), yaw: x * 40, scale: size);

        var scene = set.Place<T>();
        scene.tree = set.Place(SeasonTree.For(season.Tree), new(0, 0, 3));
        scene.ball = set.Place(SeasonBall.For(season.Ball));
        scene.rewards = set.Place(CollectableObject.Template);
        scene.rewards.activeSceneCheckObject = scene;
        // The spread runs the lambda at once, so each turn places a stone as well as the point .15
        // above it.
        scene.ball.attachPoints = [.. new[] { -5f, 0, 5 }.Select((x, i) =>
        {
            set.Place(Stones.Step(), new(x, 0, -1));
            return set.Place<AttachPoint>($"Stone {i + 1}", new(x, .15f, -1));
        })];
        // The ball begins on the left stone, at x = -5; the points must exist by now.
        scene.ball.attachPoints[0].attachedItem = scene.ball;
    }
}

public sealed class SeasonTree : AbstractTappable
{
    public static Template<SeasonTree> For(Model look) => new("Tree", (tree, parts) =>
    {
        parts.Add(look);
        parts.With<CapsuleCollider>(box => (box.Center, box.Radius, box.Height) = (new(0, 2.5f, 0), 1.6f, 5));
    });

    protected override void HandleTap() => Dance();

    /// <summary>
    /// The target is its own position, so it hops twice on the spot.
    /// </summary>
    public void Dance() => Transform.JumpTo(Transform.Position, height: 1, count: 2, seconds: .8f);
}

public sealed class SeasonBall : BaseProp
{
    public static Template<SeasonBall> For(Model look) => new("Ball", (_, parts) =>
    {
        parts.Add(look);
        parts.With<SphereCollider>(round => (round.Center, round.Radius) = (new(0, .7f, 0), .9f));
    });
}
