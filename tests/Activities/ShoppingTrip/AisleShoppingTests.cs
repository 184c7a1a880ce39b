using Diorama;
using Mabbo.AttachPoints;
using Mabbo.ShoppingTrip;
using static Mabbo.ShoppingTrip.AisleStyleSceneController;

namespace Mabbo.Tests;

public sealed class AisleShoppingTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<AisleShoppingSet>(seed: 4);
    private readonly AisleStyleSceneController scene;

    public AisleShoppingTests()
    {
        scene = game.Find<AisleStyleSceneController>();
        game.RunUntil(() => scene.gameplayState == GameplayState.Scrolling && !scene.checklistPanel.IsVisible(), within: 25);
    }

    public void Dispose() => game.Dispose();

    private AisleStyleTottle Shopper => scene.shopperController.CurrentShopper!;

    /// <summary>Waits until it comes by between the trolley and the child.</summary>
    private AisleStyleSequenceItem Reachable(Func<AisleStyleSequenceItem, bool> suits)
    {
        AisleStyleSequenceItem? found = null;
        game.RunUntil(() => (found = game.Scene.FindAll<AisleStyleSequenceItem>().Find(item => suits(item) && item.IsAttached && MathF.Abs(item.Transform.Position.X - .5f) < 1.2f)) != null, within: 60);
        return found!;
    }

    [Fact]
    public void A_child_fetches_the_list_and_then_it_is_the_other_ones_turn()
    {
        Assert.Equal(scene.zindle, Shopper);
        List<Mabbo.SequenceGame.SequenceItemID> left = [.. scene.checklistController.IndexMappings.Select(entry => entry.Id)];
        while (left.Count > 0)
        {
            var item = Reachable(one => left.Contains(one.ID));
            left.Remove(item.ID);
            game.Finger.Tap(item);
            game.RunUntil(() => !item.Exists(), within: 15);
            if (left.Count > 0) game.Run(seconds: 6); // the list comes, is ticked and goes
        }
        game.RunUntil(() => Shopper == scene.tobble && scene.gameplayState == GameplayState.Scrolling, within: 30);
        Assert.Equal(3, scene.checklistController.IndexMappings.Count);
    }
}
