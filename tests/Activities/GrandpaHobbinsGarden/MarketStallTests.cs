/*
 * Plays the market stall with a simulated finger: customers come one at a time, wish for a food,
 * and Zindle and Grandpa or the child bring it from the carts. Most tests start with
 * WaitForCustomer, choose a right or wrong food with OnSale, and hand it over by dragging (Give),
 * by a tap, or directly with TryPickUp. A sale is over when CurrentCustomer changes. Further tests
 * cover the carts: once something is sold, Grandpa can take them away and return with four foods.
 * Others check that nobody hides, blocks or walks into somebody else.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.GrandpaHobbinsGarden;
using Mabbo.Props;
using Mabbo.Props.AddOns;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests.GrandpaHobbinsGarden;

public sealed class MarketStallTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<MarketStallSet>(seed: 3);
    private readonly MarketStallSceneController scene;
    private readonly ZindleShopKeeperCarts carts;

    /// <summary>
    /// Nothing is run here, so each test starts at the very opening of the scene and has to wait
    /// for its customer itself.
    /// </summary>
    public MarketStallTests() => (scene, carts) = (game.Find<MarketStallSceneController>(), game.Find<ZindleShopKeeperCarts>());

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_customer_eats_what_he_wished_for_until_Grandpa_fetches_a_new_harvest()
    {
        // Null at first, so that the comparison below holds for the first customer; from then on
        // it proves that the same one does not come twice running.
        ZindleShopKeeperCustomer? last = null;
        // The stock is checked before each sale, so it goes 4, 3, 2, 1. After the fourth sale
        // nothing is left, and the next customer may appear only with a full stock again, without
        // anybody having tapped Grandpa.
        for (int left = 4; left > 0; left--)
        {
            Assert.Equal(left, carts.stockCount);
            var customer = WaitForCustomer();
            Assert.NotSame(last, customer);
            last = customer;
            Give(OnSale(customer.IsFoodItemCorrect), to: customer);
            game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
        }
        game.RunUntil(() => scene.CurrentCustomer != null, within: 40);
        Assert.Equal(4, carts.stockCount);
        Assert.All(carts.AvailableFoodProps, food => Assert.True(carts.IsFoodPropAttachedToCart(food)));
    }

    /// <summary>
    /// With true, the customer has first been handed something wrong, which must not spoil the way
    /// by taps that follows.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Food_reaches_a_customer_by_taps_alone(bool hasRefusedSomething)
    {
        var customer = WaitForCustomer();
        if (hasRefusedSomething) customer.TryPickUp(OnSale(food => !customer.IsFoodItemCorrect(food)));
        // Gives a refused food time to get out of the customer's hands.
        game.Run(seconds: 4);
        var food = OnSale(customer.IsFoodItemCorrect);

        game.Finger.Tap(food);
        // The first tap only has the food fetched. It then hangs at a hand, and either keeper may
        // be the one who went, so both are accepted below.
        game.RunUntil(() => food.AttachPoint is PropHoldPoint, within: 10);
        Assert.True(food.Transform.IsBelow(scene.zindle.Transform) || food.Transform.IsBelow(scene.grandpa.Transform));
        game.Run(seconds: 1);
        // The second tap goes to the food in the keeper's hand and sends it on to the customer.
        game.Finger.Tap(food);

        game.RunUntil(() => customer.IsSatisfied, within: 15);
        // Being satisfied comes before the food is used up, so its disappearance is awaited
        // separately.
        game.RunUntil(() => !carts.AvailableFoodProps.Contains(food), within: 20);
    }

    [Fact]
    public void Whoever_holds_what_a_customer_waits_for_brings_it_though_nobody_taps_him()
    {
        var customer = WaitForCustomer();
        // No finger is used in this test; holding the right food must be reason enough to set off.
        scene.grandpa.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        game.RunUntil(() => customer.IsSatisfied, within: 15);
    }

    [Fact]
    public void Whoever_fetches_what_a_customer_waits_for_goes_straight_on_to_him()
    {
        var customer = WaitForCustomer();
        // Zindle sits on the roof, so that Grandpa is the one who goes.
        scene.zindle.AttachToPoint(carts.roofAttachPoints[1]);
        game.Finger.Tap(OnSale(customer.IsFoodItemCorrect));
        game.RunUntil(() => scene.grandpa.IsHoldingProp, within: 10);
        // Remembers where he took the food. Checked at each step below, he may drift back by no
        // more than .5, so a detour to his own place before serving would fail even if he arrived
        // in time.
        float stall = scene.grandpa.Transform.Position.X;
        game.RunUntil(() =>
        {
            Assert.True(scene.grandpa.Transform.Position.X > stall - .5f);
            return customer.IsSatisfied;
        }, within: 10);
    }

    [Fact]
    public void She_who_has_made_room_for_Grandpa_walks_before_nobody_who_is_eating()
    {
        var customer = WaitForCustomer();
        // Puts her close to the customer on the side from which Grandpa comes, so that she has to
        // make room.
        scene.zindle.Transform.Position = customer.Transform.Position + new Vector3(1.9f, 0, -1.2f);
        Assert.True(scene.grandpa.TryPickUp(OnSale(customer.IsFoodItemCorrect)));
        game.RunUntil(() => customer.IsSatisfied, within: 20);
        game.RunUntil(() =>
        {
            // Checked during the whole meal: she may do anything but walk. Only after the customer
            // has gone must she be back at her place, which the last line waits for.
            Assert.IsNotAssignableFrom<AbstractWalkingState>(scene.zindle.CurrentState);
            return scene.CurrentCustomer != customer;
        }, within: 20);
        game.RunUntil(() => Vector3.Distance(scene.zindle.Transform.Position, scene.zindleStandPoint.Transform.Position) < .5f, within: 10);
    }

    [Fact]
    public void She_who_waves_while_Grandpa_comes_makes_room_before_he_gives_what_he_brings()
    {
        var customer = WaitForCustomer();
        scene.grandpa.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        game.RunUntil(() =>
        {
            // Waving is started again at each check while he approaches, so she is busy just when
            // she should step aside. The test shows that making room takes precedence over a
            // greeting.
            if (scene.grandpa.Transform.Position.X < 2.5f) scene.zindle.WaveAt(Camera.Main);
            return customer.IsHoldingProp;
        }, within: 20);
        // Measured at the moment the food changes hands: he must stand more than 1.5 to her right,
        // which also fixes the side to which she has gone.
        Assert.True(scene.grandpa.Transform.Position.X - scene.zindle.Transform.Position.X > 1.5f);
    }

    [Fact]
    public void Whoever_brings_a_customer_his_wish_goes_on_when_the_customer_is_tapped()
    {
        var customer = WaitForCustomer();
        // Both keepers hold something, but only Grandpa has what is wished for. A tap on the
        // customer could call either of them.
        scene.zindle.TryPickUp(OnSale(food => !customer.IsFoodItemCorrect(food)));
        scene.grandpa.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        // The tap must come when he is already under way, more than 2 from his place; earlier it
        // could simply have started him.
        game.RunUntil(() => Vector3.Distance(scene.grandpaStandPoint.standPoint.Position, scene.grandpa.Transform.Position) > 2, within: 10);
        game.Finger.Tap(customer);

        game.RunUntil(() => customer.IsSatisfied, within: 10);
        // Zindle still has her food, so she did not push in with the wrong one.
        Assert.True(scene.zindle.IsHoldingProp);
    }

    [Fact]
    public void Whoever_brings_a_customer_his_wish_goes_on_when_somebody_else_is_sent_to_him_with_something()
    {
        var customer = WaitForCustomer();
        scene.zindle.TryPickUp(OnSale(food => !customer.IsFoodItemCorrect(food)));
        scene.grandpa.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        // Grandpa is sent first and Zindle a second later with the wrong food. Her errand must not
        // cancel his.
        game.Finger.Tap(scene.grandpa);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.zindle);

        game.RunUntil(() => customer.IsSatisfied, within: 10);
    }

    [Fact]
    public void Of_two_who_walk_along_the_stall_abreast_one_falls_behind_so_that_he_does_not_hide_her()
    {
        var customer = WaitForCustomer();
        scene.grandpa.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        game.Finger.Tap(scene.grandpa);
        // She stands at -4.5 and is called when he passes -4.9, so they start out almost side by
        // side, .4 apart. Two seconds later the gap must have grown beyond 1.2, with her in front.
        scene.zindle.Transform.Position = new(-4.5f, 0, -.4f);
        game.RunUntil(() => scene.grandpa.Transform.Position.X > -4.9f, within: 5);
        scene.zindleStandPoint.CallTottle();
        game.Run(seconds: 2);
        Assert.True(scene.zindle.Transform.Position.X - scene.grandpa.Transform.Position.X > 1.2f);
    }

    [Fact]
    public void Whoever_is_tapped_while_he_comes_does_not_walk_into_her_who_brings_him_something()
    {
        // Catches the customer while he is still walking in; WaitForCustomer would be too late, as
        // it waits until he stands.
        game.RunUntil(() => scene.CurrentCustomer is { Transform.Position.X: < 8 }, within: 10);
        var customer = scene.CurrentCustomer!;
        scene.zindle.TryPickUp(OnSale(food => !customer.IsFoodItemCorrect(food)));
        game.Finger.Tap(customer);
        game.RunUntil(() => customer.IsHoldingProp, within: 10);
        // The hand-over has to happen at arm's length: below 1.8 they would run into each other,
        // above 2.2 the food would cross a gap.
        Assert.InRange(Vector3.Distance(customer.Transform.Position, scene.zindle.Transform.Position), 1.8f, 2.2f);
    }

    /// <summary>
    /// On the bench and on foot the wrong food gets back to the cart in different ways, so both are
    /// played.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Whoever_gets_something_else_goes_on_waiting(bool isSeated)
    {
        var customer = WaitForCustomer();
        if (isSeated) customer.AttachToPoint(customer.possibleSeats[0]);
        var food = OnSale(food => !customer.IsFoodItemCorrect(food));
        Give(food, to: customer);
        game.Run(seconds: 5);

        Assert.False(customer.IsSatisfied);
        // On the bench it lets go of it; else the child takes it away.
        if (!isSeated) game.Finger.Drag(food, to: new(900, 950));
        game.Run(seconds: 1);
        // The refused food must lie on a cart again before the right one is brought, or it would
        // be lost to later customers.
        Assert.True(carts.IsFoodPropAttachedToCart(food));

        Give(OnSale(customer.IsFoodItemCorrect), to: customer);
        game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
    }

    /// <summary>
    /// One tap is the plain case; eight in a row must not throw the food several times or disturb
    /// its flight.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(8)]
    public void Somebody_on_the_roof_catches_his_food_and_comes_down_to_eat_it(int taps)
    {
        var customer = WaitForCustomer();
        // Customers on the roof cannot be reached on foot, so the food has to be thrown to them.
        // That the customer finally leaves proves the catch, the way down and the meal together.
        customer.AttachToPoint(carts.roofAttachPoints[0]);
        scene.zindle.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        for (int i = 0; i < taps; i++) game.Finger.Tap(scene.zindle);
        game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
    }

    [Fact]
    public void Whoever_stands_behind_somebody_in_the_puddle_steps_out_before_she_laughs()
    {
        var customer = WaitForCustomer();
        customer.AttachToPoint(scene.puddleJumping.attachPoints[0]);
        // Grandpa is put on the roof so that he neither covers the two nor takes part.
        scene.grandpa.AttachToPoint(carts.roofAttachPoints[0]);
        // Same X as the customer and 1.2 behind, hence fully hidden. The taps on the tree then
        // give her something to laugh about, and by the time her joy begins she must have moved
        // more than 1.2 to the side.
        scene.zindle.Transform.Position = customer.Transform.Position.Add(z: 1.2f);
        for (int i = 0; i < 4; i++) game.Finger.Tap(scene.tappableTrees[0]);
        game.RunUntil(() => scene.zindle.CurrentState is AbstractJoyState, within: 6);
        Assert.True(MathF.Abs(scene.zindle.Transform.Position.X - customer.Transform.Position.X) > 1.2f);
    }

    [Fact]
    public void Whoever_jumps_off_a_roof_lands_before_the_cart()
    {
        var customer = WaitForCustomer();
        customer.AttachToPoint(carts.roofAttachPoints[0]);
        Assert.True(customer.TryJumpFromAttachPoint());
        game.RunUntil(() => customer.IsIdle, within: 2);
        // The landing spot must not lie inside the cart or another obstacle, where the customer
        // would be stuck or unseen.
        Assert.False(customer.IsWithinSomething(customer.Transform.Position));
    }

    [Fact]
    public void What_a_customer_has_wished_for_stays_with_him_when_he_is_tapped_as_he_hops_off_the_bench()
    {
        var customer = WaitForCustomer();
        customer.AttachToPoint(customer.possibleSeats[0]);
        var food = OnSale(customer.IsFoodItemCorrect);
        Give(food, to: customer);
        // The short hop between bench and ground is the moment aimed at: the customer already has
        // the food but is neither seated nor standing. A tap and a pull at the food in that
        // instant must not take it away, or he would never finish and leave.
        game.RunUntil(() => customer.IsInAir, within: 2);
        game.Finger.Tap(customer);
        game.Finger.Drag(food, to: new(900, 950));
        game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
    }

    [Fact]
    public void What_a_customer_has_refused_and_eats_after_all_nobody_pulls_out_of_his_mouth()
    {
        var customer = WaitForCustomer();
        var food = OnSale(food => !customer.IsFoodItemCorrect(food));
        customer.TryPickUp(food);
        // The tap has to fall into the shaking of the head; it makes him eat what he was about to
        // give back.
        game.RunUntil(() => customer.CurrentState is ShakeHeadState, within: 5);
        game.Finger.Tap(customer);
        // The drag lasts three seconds, longer than a quick tug, so the food is pulled at while he
        // eats. That it is no longer available shows that it was eaten and did not return to the
        // cart.
        game.Finger.Drag(food, to: new(900, 950), seconds: 3);
        Assert.DoesNotContain(food, carts.AvailableFoodProps);
    }

    [Fact]
    public void Two_foods_that_go_home_at_once_find_a_place_each()
    {
        var (first, second) = (carts.AvailableFoodProps[0], carts.AvailableFoodProps[1]);
        scene.zindle.TryPickUp(first);
        scene.grandpa.TryPickUp(second);
        // On its way to a customer who needs it no longer.
        first.Detach();
        // Both are let go without any time in between, so the second looks for a place while the
        // first is still on none. If they chose by what is free without regard to each other, both
        // could end on the same tray.
        second.Release();
        first.Release();
        game.Run(seconds: 1);
        Assert.All([first, second], food => Assert.True(carts.IsFoodPropAttachedToCart(food)));
    }

    [Fact]
    public void Whoever_falls_off_the_roof_lands_also_if_food_reaches_him_in_the_air()
    {
        var customer = WaitForCustomer();
        customer.AttachToPoint(carts.roofAttachPoints[0]);
        // The flight takes .3 seconds. After .2 the customer starts to fall, and .2 later, at .4,
        // the food has had time to arrive. The state must still be the fall: catching in mid-air
        // would otherwise replace it and leave the customer hanging.
        OnSale(customer.IsFoodItemCorrect).ThrowToTottle((PropHoldPoint)Hand(customer), duration: .3f, throwDelay: 0);
        game.Run(seconds: .2f);
        customer.Detach();
        customer.TrySetState(new FallingState(customer.Transform.Rotation));
        game.Run(seconds: .2f);
        Assert.IsType<FallingState>(customer.CurrentState);
    }

    [Fact]
    public void What_a_child_is_bringing_a_customer_as_the_carts_leave_is_eaten()
    {
        var customer = WaitForCustomer();
        game.Finger.Press(OnSale(customer.IsFoodItemCorrect));
        game.Finger.MoveTo(Hand(customer), seconds: .5f);
        // The carts go while the finger still holds the food, which therefore must not leave with
        // them. The finger is not lifted afterwards; the customer has to take the food by himself.
        carts.Leave();
        game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
    }

    [Fact]
    public void A_customer_stays_at_his_place_while_Grandpa_sits_on_the_bench()
    {
        var customer = WaitForCustomer();
        game.Finger.Drag(scene.grandpa, onto: game.Find<GardenBench>(), seconds: .5f);
        game.Run(seconds: 6);

        // First makes sure that the drag succeeded; otherwise the customer would have had no
        // reason to move, and the next check would prove nothing.
        Assert.True(scene.grandpa.IsAttached);
        Assert.InRange(Vector3.Distance(scene.customerStandPoint.Position, customer.Transform.Position), 0, 1);
    }

    [Fact]
    public void Even_Grandpa_is_wholly_in_the_picture_when_he_stands_on_the_roof()
    {
        scene.grandpa.AttachToPoint(carts.roofAttachPoints[1]);
        game.Run(seconds: 1);
        // The cap reaches above the head's own position, so 1.4 is added before projecting. The
        // second roof place is used, and the Y on the screen must stay within the picture.
        var cap = scene.grandpa.HeadTransform.Position + new Vector3(0, 1.4f, 0);
        Assert.InRange(Camera.Main.WorldToScreen(cap).Y, 0, Screen.Height);
    }

    [Fact]
    public void When_little_is_left_a_tap_on_Grandpa_brings_a_new_harvest_as_soon_as_nobody_wishes_for_what_lies_there()
    {
        var first = WaitForCustomer();
        // The tap comes while a customer waits for something that is there, so the carts must not
        // stir. Two seconds later their position is compared exactly, not with a tolerance.
        game.Finger.Tap(scene.grandpa);
        game.Run(seconds: 2);
        Assert.Equal(carts.cartPoint.Position, carts.Transform.Position);

        SellTo(first);
        var second = WaitForCustomer();
        // Now something has been sold, but the second customer's wish still lies on a cart, so the
        // tap may only be remembered. After that sale the stock fills up to four without another
        // tap.
        game.Finger.Tap(scene.grandpa);
        game.Run(seconds: 4);
        Assert.Equal(carts.cartPoint.Position, carts.Transform.Position);

        SellTo(second);
        game.RunUntil(() => carts.stockCount == 4, within: 20);
        SellTo(WaitForCustomer());
    }

    [Fact]
    public void Grandpa_fetches_again_what_was_eaten_while_a_child_held_him_back()
    {
        SellTo(WaitForCustomer());
        game.Finger.Tap(scene.grandpa);
        game.RunUntil(() => carts.stockCount == 4, within: 20);
        // He is taken hold of on his way back in, shortly after the carts are full again.
        game.RunUntil(() => scene.grandpa.Transform.Position.X > -7.5f, within: 20);
        // While the finger holds him the carts are sold empty, so the usual moment for setting off
        // passes without him. Once let go he has to notice the empty carts by himself.
        game.Finger.Press(scene.grandpa);
        game.Finger.MoveTo(new Vector2(300, 900), seconds: .5f);
        Assert.True(scene.grandpa.IsDragging);
        while (carts.HasAnyStock) SellTo(WaitForCustomer());
        game.Finger.Lift();
        game.RunUntil(() => carts.stockCount == 4, within: 30);
        SellTo(WaitForCustomer());
    }

    [Fact]
    public void The_next_customer_comes_only_when_there_are_carts_again()
    {
        var customer = WaitForCustomer();
        customer.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        // Food counts as missing only once it is used up, so the tap waits for that and not merely
        // for the hand-over.
        game.RunUntil(() => carts.IsAnyFoodMissing, within: 30);
        game.Finger.Tap(scene.grandpa);
        // The pattern leaves out both the pause without a customer and the one who is still
        // eating. At the moment a new one appears the stock must already be full.
        game.RunUntil(() => scene.CurrentCustomer is { } next && next != customer, within: 60);
        Assert.Equal(4, carts.stockCount);
    }

    [Fact]
    public void A_customer_rests_while_Grandpa_is_away_with_the_carts_and_wishes_when_he_is_back()
    {
        SellTo(WaitForCustomer());
        game.RunUntil(() => scene.CurrentCustomer != null, within: 20);
        var customer = scene.CurrentCustomer!;
        game.Finger.Tap(scene.grandpa);
        // Any of his seats will do, as the test does not fix which one is free.
        game.RunUntil(() => customer.possibleSeats.Exists(seat => seat.IsOccupiedBy(customer)), within: 10);
        // While there is nothing to buy no wish may be shown; it appears only with the new
        // harvest, and then for something that really is on sale.
        Assert.False(customer.thoughtBubble.group.Active);
        game.RunUntil(() => customer.thoughtBubble.group.Active, within: 20);
        Assert.True(carts.IsOnSale(customer.TargetFoodType));
        game.Run(seconds: 4);
        SellTo(customer);
    }

    [Fact]
    public void Grandpa_comes_back_only_with_the_new_harvest_also_when_a_child_taps_what_he_still_holds()
    {
        SellTo(WaitForCustomer());
        game.Finger.Tap(scene.grandpa);
        // He has already been sent off when he picks this up, so he leaves with food in his hand.
        // The tap on it would normally send him to a customer and must not call him back into the
        // picture.
        Assert.True(scene.grandpa.TryPickUp(carts.AvailableFoodProps[0]));
        game.Finger.Tap(carts.AvailableFoodProps[0]);
        game.RunUntil(() => scene.grandpa.Transform.Position.X < -10, within: 10);
        // Two seconds more show that he stays out there and has not merely passed the edge on his
        // way back.
        game.Run(seconds: 2);
        Assert.True(scene.grandpa.Transform.Position.X < -10);
    }

    [Fact]
    public void Grandpa_waits_outside_the_picture_also_before_something_that_a_child_has_just_put_back()
    {
        SellTo(WaitForCustomer());
        // The food farthest to the right is farthest from the side where Grandpa leaves. Its tray
        // is noted before the finger takes it, since AttachPoint changes as soon as it is carried.
        var food = carts.AvailableFoodProps.MaxBy(one => one.Transform.Position.X)!;
        var tray = food.AttachPoint!;
        game.Finger.Press(food);
        // The finger goes by way of Zindle and back to the same tray, so the food has just been
        // put down when Grandpa is tapped.
        game.Finger.MoveTo(scene.zindle);
        game.Finger.MoveTo(tray);
        game.Finger.Lift();
        game.Finger.Tap(scene.grandpa);
        game.RunUntil(() => scene.grandpa.Transform.Position.X < -10, within: 15);
        game.RunUntil(() =>
        {
            // Holds for the whole wait: he may not show himself before the stock is back at four.
            Assert.True(scene.grandpa.Transform.Position.X < -10);
            return carts.stockCount == 4;
        }, within: 20);
    }

    [Fact]
    public void Grandpa_arrives_with_the_carts_whatever_there_is_to_see_meanwhile()
    {
        SellTo(WaitForCustomer());
        game.Finger.Tap(scene.grandpa);
        game.RunUntil(() => scene.grandpa.Transform.Position.X < -10, within: 10);
        // Twelve taps, half a second apart, keep up the distraction for at least six seconds while
        // he should be travelling with the carts.
        for (int i = 0; i < 12; i++)
        {
            game.Finger.Tap(scene.tappableTrees[0]);
            game.Run(seconds: .5f);
        }
        game.RunUntil(() => Vector3.Distance(carts.cartPoint.Position, carts.Transform.Position) < .1f, within: 20);
        // Checked as soon as the carts are in place. A Grandpa delayed by watching the tree would
        // still be far from his own spot.
        Assert.True(Vector3.Distance(scene.grandpaStandPoint.standPoint.Position, scene.grandpa.Transform.Position) < 1);
    }

    [Fact]
    public void Whoever_still_has_something_to_sell_nods_when_he_is_tapped_while_the_customer_eats()
    {
        var customer = WaitForCustomer();
        scene.zindle.TryPickUp(OnSale(food => !customer.IsFoodItemCorrect(food)));
        customer.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        game.Run(seconds: 1);
        game.Finger.Tap(scene.zindle);
        // No time passes after the tap, so the nod has to be the immediate answer and not
        // something that follows a walk.
        Assert.IsType<NodHeadState>(scene.zindle.CurrentState);
    }

    [Fact]
    public void Whoever_brings_food_too_late_does_not_stay_before_the_carts()
    {
        var customer = WaitForCustomer();
        scene.grandpa.TryPickUp(OnSale(food => !customer.IsFoodItemCorrect(food)));
        game.Finger.Tap(scene.grandpa);
        game.Run(seconds: 1);
        // The wish is fulfilled while Grandpa is on the way, so his errand loses its purpose
        // before he arrives.
        customer.TryPickUp(OnSale(customer.IsFoodItemCorrect));

        GoesHome(scene.grandpa, scene.grandpaStandPoint);
    }

    [Fact]
    public void Whoever_fetches_food_too_late_does_not_stay_before_the_carts()
    {
        var customer = WaitForCustomer();
        // Grandpa's hands are full, so it is Zindle who sets off for the tapped food. The customer
        // then gets that very food before she reaches it.
        scene.grandpa.TryPickUp(carts.AvailableFoodProps[1]);
        game.Finger.Tap(carts.AvailableFoodProps[0]);
        game.Run(seconds: 1);
        customer.TryPickUp(carts.AvailableFoodProps[0]);

        GoesHome(scene.zindle, scene.zindleStandPoint);
    }

    /// <summary>
    /// The first check is needed for the second to mean anything: a keeper who had never left home
    /// would pass at once. He then has six seconds to come within .5 of his place.
    /// </summary>
    private void GoesHome(MabboTottle keeper, TottleStandPoint place)
    {
        var home = place.standPoint.Position;
        Assert.True(Vector3.Distance(home, keeper.Transform.Position) > 1);
        game.RunUntil(() => Vector3.Distance(home, keeper.Transform.Position) < .5f, within: 6);
    }

    /// <summary>
    /// Waits in two steps, because a customer who has just arrived is idle for a moment and then
    /// starts greeting. The seven seconds cover that, and the last wait catches a gesture still
    /// running. X below 7 leaves out one who stands still at the edge. The customer returned is the
    /// current one at the end of all this.
    /// </summary>
    private ZindleShopKeeperCustomer WaitForCustomer()
    {
        game.RunUntil(() => scene.CurrentCustomer is { } customer && customer.IsIdle && customer.Transform.Position.X < 7, within: 30);
        // All have greeted each other.
        game.Run(seconds: 7);
        game.RunUntil(() => scene.CurrentCustomer!.IsIdle, within: 5);
        return scene.CurrentCustomer!;
    }

    /// <summary>
    /// The short way to a sale: the food goes straight into the customer's hand, without finger or
    /// keeper. Returns as soon as CurrentCustomer is somebody else or null, so the next customer
    /// need not be there yet.
    /// </summary>
    private void SellTo(ZindleShopKeeperCustomer customer)
    {
        customer.TryPickUp(OnSale(customer.IsFoodItemCorrect));
        game.RunUntil(() => scene.CurrentCustomer != customer, within: 40);
    }

    /// <summary>
    /// Takes the first food that fits, in the order of the carts' list, and throws if none does. A
    /// test that wants a wrong food therefore needs stock beyond what the customer wishes for.
    /// </summary>
    private BaseProp OnSale(Func<ZindleShopKeeperFood, bool> isWanted) => carts.AvailableFoodProps.First(prop => isWanted(prop.Get<ZindleShopKeeperFood>()!));

    /// <summary>
    /// Carries the food as a child would. The finger rests .8 seconds at the hand before it lifts,
    /// so the one who is to get it has time to reach for it.
    /// </summary>
    private void Give(BaseProp food, MabboTottle to)
    {
        game.Finger.Press(food);
        game.Finger.MoveTo(Hand(to), seconds: 1);
        game.Run(seconds: .8f);
        game.Finger.Lift();
    }

    /// <summary>
    /// Names the right hand expressly, since the search may also find hold points for other
    /// positions. First throws if there is no right hand.
    /// </summary>
    private static AttachPoint Hand(MabboTottle tottle) => tottle.AllInChildren<PropHoldPoint>().First(hand => hand.HoldPosition == HoldPosition.RightHand);
}
