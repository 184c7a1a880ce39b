/*
 * Carries the shopping list to its last item, lets that item be taken just before the carousel
 * turns to the neighbour, and checks that the list is completed only once the carousel has turned
 * back.
 */
using Diorama;
using Mabbo.ShoppingTrip;
using static Mabbo.ShoppingTrip.AisleStyleSceneController;

namespace Mabbo.Tests;

/// <summary>What happens in the aisle while the child is next door.</summary>
public sealed class AwayAndBackTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<ShoppingTripSet>(seed: 4);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_last_thing_on_the_list_goes_into_the_trolley_when_the_child_is_back()
    {
        var (scene, carousel) = (game.Find<AisleStyleSceneController>(), game.Find<TransitionSystem>());
        game.RunUntil(() => carousel.IsReady && scene.gameplayState == GameplayState.Scrolling && !scene.checklistPanel.IsVisible(), within: 30);
        AisleStyleSequenceItem[] wanted = [.. scene.checklistController.Missing.Select(id => scene.Scene.FindAll<AisleStyleSequenceItem>().First(item => item.ID == id))];
        // Two items are attached to the trolley directly, so the shopper has to fetch only
        // wanted[2]; the list therefore needs at least three missing items at the start.
        foreach (var item in wanted[..2])
        {
            scene.trolley.itemPoint.Attach(item);
            game.Run(seconds: .2f);
        }
        scene.walkInPlaceController.StopWalking();
        game.RunUntil(() => scene.shopperController.CurrentShopper!.TryPickUp(wanted[2]), within: 5);

        carousel.TransitionRight();
        game.Run(seconds: 8);
        Assert.Single(scene.checklistController.Missing);
        carousel.TransitionLeft();
        game.RunUntil(() => scene.gameplayState == GameplayState.Celebrating, within: 15);
    }
}
