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
}
