using Diorama;
using Mabbo.KitchenFun;
using static Mabbo.KitchenFun.KitchenCleanupSceneController;

namespace Mabbo.Tests;

public sealed class KitchenCleanupTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<KitchenCleanupSet>(seed: 8);
    private readonly KitchenCleanupSceneController scene;

    public KitchenCleanupTests()
    {
        scene = game.Find<KitchenCleanupSceneController>();
        WaitForDishes();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_alone_wash_tower_after_tower_and_each_is_brought_by_the_next_one()
    {
        var carriers = new List<string>();
        for (int round = 0; round < 4; round++)
        {
            carriers.Add(scene.Carrier!.Name);
            var dishes = scene.Dishes.ToList();
            Assert.Equal(scene.cupboardSystem.cupboards.Length, dishes.Count);
            FinishRound();
            WaitForDishes();
            Assert.All(dishes, dish => Assert.False(dish.Exists()));
        }
        Assert.Equal(carriers[0], carriers[3]);
        Assert.Equal(3, carriers.Distinct().Count());
        Assert.DoesNotContain(scene.Cleaner.Name, carriers);
    }

    private void WaitForDishes()
    {
        game.RunUntil(() => scene.State == GameState.Play && scene.Carrier is { IsHoldingProp: true }, within: 20);
        game.Run(seconds: 6);
    }

    /// <summary>Taps whoever holds something until all is clean.</summary>
    private void FinishRound()
    {
        for (int i = 0; i < 80 && scene.State == GameState.Play; i++)
        {
            if (scene.Carrier is { IsHoldingProp: true } carrier) game.Finger.Tap(carrier);
            else game.Finger.Tap(scene.Cleaner);
            game.Run(seconds: 2);
        }
        Assert.Equal(GameState.ReadyForReplay, scene.State);
    }
}
