using Diorama;
using Mabbo.Effects;
using Mabbo.GardenTreehouse;
using Mabbo.Incidentals;

namespace Mabbo.Tests;

public sealed class TreehouseBuildingTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<TreehouseBuildingSet>(seed: 3);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_brick_flies_onto_the_tree_while_the_family_waits()
    {
        var scene = game.Find<TeeehouseBuildingSceneController>();
        game.Run(seconds: 1.3f);
        Assert.DoesNotContain(scene.tottles, tottle => tottle.IsTouchable);
        game.Run(seconds: 1);
        Assert.True(scene.treeAttachPoint.Attached.Exists());
        Assert.All(scene.tottles, tottle => Assert.True(tottle.IsTouchable));
        // All other places are free again.
        Assert.All(scene.treeAttachPointsToReserve, point => Assert.True(point == scene.treeAttachPoint || point.IsAvailable));
    }

    [Fact]
    public void The_bush_hides_one_bug_at_a_time_and_then_another_kind()
    {
        game.Run(seconds: 2.5f);
        var bush = game.Find<TappableBush>();
        var seen = new List<string>();
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(bush);
            game.Run(seconds: 1);
            game.Finger.Tap(bush);
            var bug = Assert.Single(game.Scene.FindAll<AbstractTappableIncidental>());
            seen.Add(bug.Name);
            game.RunUntil(() => !bug.Exists(), within: 140);
        }
        Assert.NotEqual(seen[0], seen[1]);
        Assert.NotEqual(seen[1], seen[2]);
    }
}
