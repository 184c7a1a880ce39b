/*
 * Loads the garden scene through the loading service into an empty test world and steps the game
 * to check that Zindle stays inactive until the loader reports completion.
 */
using Mabbo.GardenTreehouse;
using Quillamar.Core;

namespace Mabbo.Tests;

public sealed class FirstVisitTests
{
    [Fact]
    public void On_the_first_visit_the_children_wait_until_the_curtain_is_gone()
    {
        using var game = TestGame.Empty();
        QVZ_GameLoader.InitializeGameLoader();
        ServiceContainer.GetService<ISceneLoadingService>()!.LoadScene("GardenTreehouse", true, false, null);
        game.RunUntil(() => SceneLoader.Instance != null, within: 1);
        bool isRevealed = false;
        // Subscribed before the wait for the scene change, so that a completion during that wait
        // is not missed.
        SceneLoader.Instance!.OnComplete += () => isRevealed = true;

        game.RunUntil(() => Scene1SceneController.SceneChangeObservable.Value == SceneChangeState.InComplete, within: 8);
        var zindle = game.Find<Scene1SceneController>().Zindle.fig;
        while (!isRevealed)
        {
            Assert.False(zindle.Transform.Active);
            game.Run(steps: 1);
        }
        Assert.True(zindle.Transform.Active);
        Assert.False(Scene1SceneController.IsFirstPlay);
    }
}
