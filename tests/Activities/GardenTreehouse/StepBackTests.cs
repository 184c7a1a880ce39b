/*
 * Moves the camera away with an offset, goes to the next scene of the carousel and checks that the
 * camera then stands within .1 of that scene's own viewpoint.
 */
using System.Numerics;
using Diorama;
using Mabbo.GardenTreehouse;

namespace Mabbo.Tests;

public sealed class StepBackTests
{
    [Fact]
    public void Whoever_has_stepped_back_from_a_tall_house_stands_at_the_right_distance_as_soon_as_he_is_next_door()
    {
        using var game = TestGame.Open<GardenTreehouseSet>(seed: 3);
        var carousel = game.Find<TransitionSystem>();
        game.RunUntil(() => carousel.IsReady, within: 30);
        CameraEffects.Instance.SetCameraOffset(new(0, 1, -6), duration: .1f);
        game.Run(seconds: .5f);

        carousel.TransitionRight();
        // Two steps let the transition begin, as the wait below would end at once if it were not
        // yet in progress.
        game.Run(steps: 2);
        game.RunUntil(() => !carousel.IsTransitionInProgress, within: 10);
        var place = game.Find<TeeehouseBuildingSceneController>().Scene.SeenFrom.Position;
        Assert.True(Vector3.Distance(place, Camera.Main.Transform.Position) < .1f, $"{Camera.Main.Transform.Position} instead of {place}");
    }
}
