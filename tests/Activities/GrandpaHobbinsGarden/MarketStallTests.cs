using Mabbo.AttachPoints;
using Mabbo.GrandpaHobbinsGarden;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Tests.GrandpaHobbinsGarden;

public sealed class MarketStallTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<MarketStallSet>(seed: 3);
    private readonly MarketStallSceneController scene;
    private readonly ZindleShopKeeperCarts carts;

    public MarketStallTests() => (scene, carts) = (game.Find<MarketStallSceneController>(), game.Find<ZindleShopKeeperCarts>());

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_customer_eats_what_he_wished_for_until_Grandpa_fetches_a_new_harvest()
    {
        ZindleShopKeeperCustomer? last = null;
        for (int left = 4; left > 0; left--)
        {
            Assert.Equal(left, carts.stockCount);
            var customer = WaitForCustomer();
            Assert.NotSame(last, customer);
            last = customer;
            Give(OnSale(food => customer.IsFoodItemCorrect(food)), to: customer);
            game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
        }
        game.RunUntil(() => scene.CurrentCustomer != null, within: 40);
        Assert.Equal(4, carts.stockCount);
        Assert.All(carts.AvailableFoodProps, food => Assert.True(carts.IsFoodPropAttachedToCart(food)));
    }

    private ZindleShopKeeperCustomer WaitForCustomer()
    {
        game.RunUntil(() => scene.CurrentCustomer is { } customer && customer.IsIdle && customer.Transform.Position.X < 7, within: 30);
        game.Run(seconds: 4);
        return scene.CurrentCustomer!;
    }

    private BaseProp OnSale(Func<ZindleShopKeeperFood, bool> isWanted) => carts.AvailableFoodProps.First(prop => isWanted(prop.Get<ZindleShopKeeperFood>()!));

    private void Give(BaseProp food, MabboTottle to)
    {
        game.Finger.Press(food);
        game.Finger.MoveTo(Hand(to), seconds: 1);
        game.Run(seconds: .8f);
        game.Finger.Lift();
    }

    private static AttachPoint Hand(MabboTottle tottle) => tottle.AllInChildren<PropHoldPoint>().First(hand => hand.HoldPosition == HoldPosition.RightHand);
}
