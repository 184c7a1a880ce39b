/*
 * Opens the whole fair, moves one scene to the left until the slide is active, and samples a
 * rider's position once a second on his way down to see that he keeps near the tower.
 */
using System.Numerics;
using Diorama;
using Mabbo.DayAtTheFair;

namespace Mabbo.Tests.DayAtTheFair;

/// <summary>Whoever comes to the slide from another scene finds it beside that one.</summary>
public sealed class SlideNextDoorTests : IDisposable
{
    private const float besideTower = 10;

    private readonly TestGame game = TestGame.Open<DayAtTheFairSet>(seed: 7);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Riders_stay_on_the_slide()
    {
        var carousel = game.Find<TransitionSystem>();
        game.RunUntil(() => carousel.IsReady && !carousel.IsTransitionInProgress, within: 30);
        carousel.TransitionLeft();
        game.RunUntil(() => SuperSlideSceneController.Instance is { IsActiveScene: true }, within: 30);
        var scene = game.Find<SuperSlideSceneController>();
        // The test is worth something only away from the origin, where mixing up local and world
        // positions would carry the rider off.
        Assert.NotEqual(Vector3.Zero, scene.Transform.Scene.Origin);

        scene.slideController.PerformSlide(scene.zindle);
        for (int second = 0; second < scene.slideController.SlideDuration; second++)
        {
            game.Run(seconds: 1);
            // Height is set to zero on both sides, so only the level distance from the tower
            // counts.
            Assert.InRange(Vector3.Distance(scene.zindle.Transform.Position with { Y = 0 }, scene.towerTopPoint.Position with { Y = 0 }), 0, besideTower);
        }
    }
}
