/*
 * Leaves a kitchen scene through the carousel while something in it is unfinished, and checks that
 * it is held back until the child returns. Both tests move with Go, which returns once the
 * transition is over, so what follows it happens in a scene that is fully left or entered.
 */
using Diorama;
using Mabbo.KitchenFun;
using static Mabbo.KitchenFun.KitchenCleanupSceneController;

namespace Mabbo.Tests;

/// <summary>What happens in the kitchen while the child is next door.</summary>
public sealed class AwayAndBackTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<KitchenFunSet>(seed: 8);
    private readonly TransitionSystem carousel;

    public AwayAndBackTests() => carousel = game.Find<TransitionSystem>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_ripens_as_the_child_leaves_still_calls_the_wheelbarrow_later()
    {
        var scene = game.Find<GrowYourOwnController>();
        game.Run(seconds: 4);
        Go(carousel.TransitionRight);
        scene.sowingMounds[1].GrowInstantly();
        game.Run(seconds: 1);
        Assert.True(scene.wheelBarrow.IsAway);
        // Quick hands give it to somebody before the scene has come to rest.
        scene.zindle.TryPickUp(scene.sowingMounds[1].Vegetable);
        Go(carousel.TransitionLeft);
        game.Run(seconds: 1);
        Assert.False(scene.wheelBarrow.IsAway);
    }

    [Fact]
    public void The_last_dish_is_celebrated_when_the_child_returns()
    {
        Go(carousel.TransitionLeft);
        var scene = game.Find<KitchenCleanupSceneController>();
        game.RunUntil(() => scene.Carrier is { IsHoldingProp: true }, within: 20);
        game.Run(seconds: 6);
        // Prepares the last step but one: three cupboards filled and another clean dish in the
        // cleaner's hands. A carrier who holds something is tapped first, otherwise the cleaner.
        while (scene.cupboardSystem.cupboards.Count(cupboard => cupboard.HasCleanDish) < 3 || !scene.Cleaner.IsHoldingCleanProp || !scene.Cleaner.IsTouchable)
        {
            if (scene.Cleaner.IsTouchable) game.Finger.Tap(scene.Carrier is { IsHoldingProp: true } carrier ? carrier : scene.Cleaner);
            game.Run(seconds: 1);
        }
        // Go waits for a ready carousel too. Waiting before the last tap lets the child leave
        // right after it, before the celebration.
        game.RunUntil(() => carousel.IsReady, within: 30);
        game.Finger.Tap(scene.Cleaner);
        game.RunUntil(() => !scene.Cleaner.IsHoldingProp, within: 1);
        Go(carousel.TransitionRight);
        game.Run(seconds: 5);
        Assert.Equal(GameState.Play, scene.State);
        Go(carousel.TransitionLeft);
        Assert.Equal(GameState.ReadyForReplay, scene.State);
    }

    private void Go(Action direction)
    {
        game.RunUntil(() => carousel.IsReady && !carousel.IsTransitionInProgress, within: 30);
        direction();
        // Gives the transition time to begin; otherwise the next wait could find none in progress
        // and end at once.
        game.Run(seconds: .2f);
        game.RunUntil(() => !carousel.IsTransitionInProgress, within: 10);
    }
}
