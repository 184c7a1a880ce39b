/*
 * Checks how bottle and customer first appear in the smoothie scene. Unlike a test that starts
 * with everything in place, each one begins right after the set has opened and drives the time
 * itself.
 */
using System.Numerics;
using Mabbo.ShoppingTrip;

namespace Mabbo.Tests.ShoppingTrip;

public sealed class SmoothieMakerTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SmoothieMakerSet>(seed: 1);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_child_who_has_snatched_the_bottle_finds_the_same_customer_again()
    {
        var scene = game.Find<SmoothieMakerSceneController>();
        // The bottle is pressed before the opening has run its course and held for six seconds, so
        // the customer has to arrive meanwhile.
        game.Finger.Press(scene.smoothieBottle);
        game.Finger.MoveTo(new Vector2(1150, 650));
        game.Run(seconds: 6);
        game.Finger.Lift();
        var customer = scene.Customer;

        scene.HandleTransitionAway();
        scene.HandleTransitionIn();

        Assert.NotNull(customer);
        Assert.True(customer.Transform.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_bottle_comes_up_from_behind_the_counter_even_if_Mummy_has_her_hands_full(bool hasHandsFull)
    {
        var scene = game.Find<SmoothieMakerSceneController>();
        var (bottle, mummy) = (scene.smoothieBottle, scene.mummy);
        // Advances by single steps to catch the very step in which the bottle appears.
        while (!bottle.Transform.Active)
        {
            game.Run(steps: 1);
            if (!hasHandsFull) continue;
            // Repeated at every step, so no hand becomes free before the bottle comes.
            foreach (var fruit in game.Scene.FindAll<BasePropIngredient>().Where(fruit => !mummy.HeldProps.Contains(fruit))) mummy.TryPickUp(fruit);
        }
        // She holds the bottle exactly when her hands were not kept full.
        Assert.NotEqual(hasHandsFull, mummy.IsHoldingSmoothie);
        Assert.True(bottle.Transform.Position.Z > bottle.counterTransform.Position.Z + 1, $"It appears at {bottle.Transform.Position}");
        game.Run(seconds: 3);
        Assert.Equal(0, Vector3.Distance(bottle.counterTransform.Position, bottle.Transform.Position), tolerance: .1f);
    }
}
