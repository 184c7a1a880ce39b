/*
 * Plays the checkout scene with a scripted finger and simulated time, and checks where groceries,
 * basket, trolley and figures end up. The constructor opens the set with a fixed seed and looks up
 * the scene controller, through which the tests reach tower, jobs and figures. All tests but one
 * begin with Arrive, since before that Daddy is still on his way with the trolley. A test then
 * acts through the finger or directly on a job or prop, lets time pass with Run or RunUntil, and
 * reads the controller's state. xUnit makes a new instance for each case, so no state passes from
 * one to the next.
 */
using System.Numerics;
using Diorama;
using Mabbo.ShoppingTrip;

namespace Mabbo.Tests;

public sealed class CheckItOutTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<CheckItOutSet>(seed: 5);
    /// <summary>
    /// Set in the constructor because a field initializer cannot read another instance field such
    /// as game.
    /// </summary>
    private readonly CheckItOutSceneController scene;

    public CheckItOutTests() => scene = game.Find<CheckItOutSceneController>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_alone_fill_the_basket_and_send_the_family_shopping_again()
    {
        Arrive();
        // The second round shows that the scene can be played again after the basket has been
        // emptied.
        for (int round = 0; round < 2; round++)
        {
            // The taps go round the four hobbins by i % 4, one a second. The limit of 120 turns a
            // tower that never fills into a failed count below instead of an endless loop.
            for (int i = 0; i < 120 && scene.wobblingTower.Count < 4; i++)
            {
                // Compared before every tap, so a grocery that is counted as collected but is
                // missing from the tower is noticed within a second or so, not only at the end.
                Assert.Equal(scene.wobblingTower.Count, scene.collectedGroceries.Count);
                game.Finger.Tap(scene.hobbins[i % 4].fig);
                game.Run(seconds: 1);
            }
            Assert.Equal(4, scene.wobblingTower.Count);
            game.RunUntil(() => scene.wobblingTower.Count == 0, within: 40);

            // The positions below are compared exactly, without a tolerance, so they are read
            // shortly after the tower has become empty.
            game.Run(seconds: .1f);
            Assert.All(scene.hobbins, hobbin => Assert.Equal(hobbin.startPoint.Position, hobbin.fig.Transform.Position));
            Assert.NotNull(scene.hiddenGroceryPoint.Attached);
            game.Run(seconds: 4);
        }
    }

    [Fact]
    public void A_finger_alone_builds_the_tower_too()
    {
        Arrive();
        for (int i = 1; i <= 4; i++)
        {
            // The next grocery needs time to reach the hidden point; without this pause the line
            // below could read null there.
            game.Run(seconds: 1);
            var next = (CheckItOutProp)scene.hiddenGroceryPoint.Attached!;
            // An empty tower has no top stackable, so the first grocery aims at the base point and
            // later ones at the stack point of the topmost.
            var top = scene.wobblingTower.TopStackable?.StackPoint ?? scene.wobblingTower.baseAttachPoint;
            game.Finger.Press(next);
            game.Finger.MoveTo(top, seconds: 1);
            game.Run(seconds: .6f);
            game.Finger.Lift();
            // No time runs between the lift and this check, so the grocery must count as bought by
            // the moment the finger lets go.
            Assert.True(next.IsBought);
            game.Run(seconds: .5f); // a bottle below it hops on top
            Assert.Equal(i, scene.wobblingTower.Count);
        }
    }

    [Fact]
    public void Daddy_brings_the_trolley_also_if_the_child_leaves_him_on_his_way()
    {
        // One second is short enough that he still holds the trolley, which the next check makes
        // sure of. Only then does leaving interrupt him on his way.
        game.Run(seconds: 1);
        Assert.Contains(scene.trolley, scene.daddy.fig.HeldProps);
        // The three calls follow each other without any time between them, so whatever he was
        // doing must be settled by the handlers themselves.
        scene.HandleTransitionAway();
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.Run(seconds: 8);
        Assert.False(scene.trolley.IsAttached);
        Assert.True(scene.daddy.fig is { IsTouchable: true, IsHoldingProp: false, IsVisible: true });
    }

    [Fact]
    public void A_child_put_on_the_belt_is_scanned_and_one_beside_it_stands_on_the_floor()
    {
        Arrive();
        var tobble = scene.tobble.fig;
        var till = game.Find<CheckItOutTill>();
        // The goal is a point in the world above the belt, projected to the screen; XY drops the
        // depth, as the finger moves in two dimensions.
        game.Finger.Drag(tobble, to: Camera.Main.WorldToScreen(scene.conveyorTransform.Position + new Vector3(-2.2f, 3, 0)).XY(), seconds: 1);
        game.RunUntil(() => till.signs[3].Active, within: 5);
        game.Run(seconds: 1);
        // Height .75 means that he stands on the belt; the second half of the test expects 0 for
        // the floor.
        Assert.Equal(.75f, tobble.Transform.Position.Y, tolerance: .01f);

        game.Finger.Drag(tobble, to: Camera.Main.WorldToScreen(new(-3, 1.2f, -2)).XY(), seconds: 1);
        game.Run(seconds: 1);
        Assert.Equal(0, tobble.Transform.Position.Y, tolerance: .01f);
    }

    [Fact]
    public void Whoever_rings_at_the_till_lets_mummy_unpack_scan_and_pack()
    {
        Arrive();
        var till = game.Find<CheckItOutTill>();
        var first = scene.hiddenGroceryPoint.Attached!;
        for (int i = 0; i < 60 && !scene.throwJob.propsInArea.Contains(first); i++)
        {
            // She is called only when she has nothing to do, so no tap falls into a running job.
            // Each tap may bring just one step of the work, hence the loop.
            if (scene.mummy.fig.HasNothingToDo) game.Finger.Tap(till);
            game.Run(seconds: 1);
        }
        // The loop also ends when its 60 rounds are used up, so the result has to be checked once
        // more.
        Assert.Contains(first, scene.throwJob.propsInArea);
    }

    [Fact]
    public void Mummy_takes_a_snack_back_instead_of_throwing_it()
    {
        Arrive();
        // Kept before the job starts, so that the very same object can be checked at the end.
        var snack = scene.fetchSnackJob.props[0];
        Assert.True(scene.fetchSnackJob.IsReady);
        // Starting the job directly makes Daddy fetch the snack now, without waiting for him to
        // think of it.
        scene.fetchSnackJob.Work(scene.daddy.fig);
        game.RunUntil(() => scene.throwJob.propsInArea.Count > 0, within: 30);
        game.Finger.Tap(scene.mummy.fig);
        // The job is ready again only once the snack is back; the empty tower then shows that it
        // was not thrown on the way.
        game.RunUntil(() => scene.fetchSnackJob.IsReady, within: 20);
        Assert.Equal(0, scene.wobblingTower.Count);
        Assert.False(snack.IsVisible);
    }

    [Fact]
    public void What_mummy_holds_does_not_keep_her_from_taking_a_snack_back()
    {
        Arrive();
        scene.fetchSnackJob.Work(scene.daddy.fig);
        game.RunUntil(() => scene.throwJob.propsInArea.Count > 0, within: 30);
        // Her hand is filled after the snack has reached the throwing area, so she has to deal
        // with the grocery as well. The single item on the tower at the end goes with a snack job
        // that is ready again.
        Assert.True(scene.mummy.fig.TryPickUp((CheckItOutProp)scene.hiddenGroceryPoint.Attached!));
        game.RunUntil(() => scene.fetchSnackJob.IsReady, within: 40);
        Assert.Equal(1, scene.wobblingTower.Count);
    }

    [Fact]
    public void A_snack_that_a_child_takes_back_from_mummy_stays_in_the_basket()
    {
        Arrive();
        scene.fetchSnackJob.Work(scene.daddy.fig);
        game.RunUntil(() => scene.throwJob.propsInArea.Count > 0, within: 30);
        game.Finger.Tap(scene.mummy.fig);
        game.RunUntil(() => scene.mummy.fig.IsHoldingProp, within: 20);
        // A short wait after she has picked it up, so the child takes the snack out of her hand
        // while she is busy returning it.
        game.Run(seconds: .3f);
        game.Finger.Drag((CheckItOutProp)scene.mummy.fig.HeldProps[0], onto: scene.basket, seconds: .4f);
        // Eight seconds leave her time to go on with the return; the snack must still be visible
        // and bought at the foot of the tower.
        game.Run(seconds: 8);
        Assert.True(scene.basket.wobblingTower.baseAttachPoint.Attached is CheckItOutProp { IsVisible: true, IsBought: true });
    }

    [Fact]
    public void Nothing_stands_on_the_cap_of_the_milk_bottle()
    {
        Arrive();
        var milk = scene.groceries.Find(grocery => grocery.tip == 2)!;
        // Attached groceries are left out, so the one waiting at the hidden point is not torn away
        // from it.
        var others = scene.groceries.FindAll(grocery => grocery != milk && !grocery.IsAttached);
        foreach (var grocery in new[] { milk, others[0], others[1] })
        {
            grocery.ThrowOnto(scene.wobblingTower);
            game.Run(seconds: 2);
        }
        // The milk is thrown first and yet expected last: each later grocery has to go in below
        // it. The two checks that follow prove that the attachments agree with this list.
        Assert.Equal([others[0], others[1], milk], scene.collectedGroceries);
        Assert.Same(scene.wobblingTower.baseAttachPoint, others[0].AttachPoint);
        Assert.Same(others[1].stackPoint, milk.AttachPoint);
    }

    [Fact]
    public void Whoever_is_tapped_twice_throws_once_and_onto_the_top()
    {
        Arrive();
        // The first is unattached and the second hangs at the hidden point, so the two can never
        // be the same grocery.
        var (first, second) = (scene.groceries.Find(grocery => !grocery.IsAttached)!, (CheckItOutProp)scene.hiddenGroceryPoint.Attached!);
        Assert.True(scene.tobble.fig.TryPickUp(first) && scene.zindle.fig.TryPickUp(second));
        game.Finger.Tap(scene.tobble.fig);
        game.Finger.Tap(scene.zindle.fig);
        // The second tap comes before any Run, while her first throw is at its start; it must not
        // start another one.
        game.Finger.Tap(scene.zindle.fig);
        game.Run(seconds: 2);
        // The exact position on the first grocery's stack point shows that the second throw aimed
        // at the new top and not at the base.
        Assert.Equal(first.stackPoint.Transform.Position, second.Transform.Position);
    }

    [Fact]
    public void Daddy_carries_the_basket_home_whatever_he_is_given_on_the_way()
    {
        Arrive();
        // The query is lazy, so IsAttached is read for each grocery just before its own throw, not
        // for all four beforehand.
        foreach (var grocery in scene.groceries.Where(grocery => !grocery.IsAttached).Take(4)) grocery.ThrowOnto(scene.wobblingTower);
        game.RunUntil(() => scene.wobblingTower.Count == 4, within: 3);
        game.Run(seconds: 2);
        // He gets the snack into his hand after the tower is full, when the way home is due; the
        // basket must still end up among the things he holds.
        Assert.True(scene.daddy.fig.TryPickUp(scene.fetchSnackJob.props[0]));
        game.RunUntil(() => scene.daddy.fig.HeldProps.Contains(scene.basket), within: 10);
    }

    [Fact]
    public void Daddy_takes_out_what_the_child_has_asked_for_before_he_thinks_of_a_snack()
    {
        Arrive();
        game.Run(seconds: 22);
        game.Finger.Tap(scene.trolley);
        game.Run(seconds: 1);
        // Nine time-outs in a row give him every occasion to turn to a snack, yet the job asked
        // for by the tap must remain his.
        for (int i = 0; i < 9; i++) scene.HandleTimeOut();
        Assert.True(scene.unpackPropJob.IsDoneBy(scene.daddy.fig));
    }

    [Fact]
    public void Quick_hands_fill_the_basket_however_high_the_tower_is()
    {
        Arrive();
        for (int i = 1; i <= 4; i++)
        {
            // The goal is the basket itself and not the top of the tower, and .3 seconds leaves no
            // time to aim. Each drag must still add exactly one.
            game.Finger.Drag((CheckItOutProp)scene.hiddenGroceryPoint.Attached!, onto: scene.basket, seconds: .3f);
            game.Run(seconds: 1);
            Assert.Equal(i, scene.wobblingTower.Count);
        }
    }

    [Fact]
    public void Who_is_held_before_Mummy_stays_below_the_finger_and_hops_off_the_counter_when_it_lets_go()
    {
        Arrive();
        var tobble = scene.tobble.fig;
        game.Finger.Press(tobble);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(1, 2.5f, CheckoutPlanes.BeltDepth)).XY(), seconds: 1);
        game.Run(seconds: .2f);
        // Taken after a short rest, so the comparison a second later measures drifting under a
        // finger that stands still, not the end of the drag.
        float held = tobble.Transform.Position.X;
        game.Run(seconds: 1);
        Assert.Equal(held, tobble.Transform.Position.X, tolerance: .01f);

        game.Finger.Lift();
        // Read right after the lift: at that moment the counter is his ground, and only then does
        // he hop down to height 0.
        Assert.Equal(CheckItOutConveyor.Top, tobble.GroundLevel);
        game.RunUntil(() => tobble.Transform.Position.Y == 0, within: 1.5f);
    }

    [Fact]
    public void Who_is_left_alone_on_the_belt_rides_to_its_end_and_walks_home_around_the_counter()
    {
        Arrive();
        var tobble = scene.tobble.fig;
        game.Finger.Drag(tobble, to: Camera.Main.WorldToScreen(scene.conveyorTransform.Position + new Vector3(-2.2f, 3, 0)).XY(), seconds: 1);
        // The condition carries an assertion, so his place is tested each time it is evaluated and
        // a short cut through the counter fails at once. The box ends at height .5, so riding on
        // the belt at .75 is allowed while walking at 0 within it is not.
        game.RunUntil(() =>
        {
            var place = tobble.Transform.Position;
            Assert.False(place is { X: > -3 and < 2.3f, Z: > -.3f, Y: < .5f }, $"He is inside the counter at {place}");
            return tobble.IsIdle && Vector3.Distance(place, scene.tobble.startPoint.Position) < 1;
        }, within: 30);
    }

    [Fact]
    public void What_lies_about_when_the_trolley_is_empty_finds_its_way_onto_the_tower()
    {
        Arrive();
        // With the store cleared, the grocery at the hidden point is the last one and nothing
        // takes its place, as the null check below confirms.
        scene.hiddenGroceries.Clear();
        var last = (CheckItOutProp)scene.hiddenGroceryPoint.Attached!;
        game.Finger.Drag(last, to: Camera.Main.WorldToScreen(new(-1, .3f, -1.9f)).XY(), seconds: 1);
        Assert.Null(scene.hiddenGroceryPoint.Attached);
        game.RunUntil(() => scene.wobblingTower.Count == 1, within: 90);
    }

    /// <summary>
    /// A tap on Mummy must bring the throw within 3 seconds; without it, the holder has 10 seconds
    /// to do it of his own accord.
    /// </summary>
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 10)]
    public void When_all_is_paid_whoever_still_holds_something_throws_it_at_a_tap_on_Mummy_or_soon_by_himself(bool isMummyTapped, float within)
    {
        Arrive();
        scene.hiddenGroceries.Clear();
        var last = (CheckItOutProp)scene.hiddenGroceryPoint.Attached!;
        // It is released from the hidden point first, so that Tobble takes up a free prop.
        last.Detach();
        Assert.True(scene.tobble.fig.TryPickUp(last));
        game.Run(seconds: 1);
        if (isMummyTapped) game.Finger.Tap(scene.mummy.fig);
        game.RunUntil(() => last.IsBought, within);
    }

    [Fact]
    public void Tobble_picks_up_what_lies_behind_him_where_no_finger_reaches_it()
    {
        Arrive();
        var tobble = scene.tobble.fig;
        var grocery = (CheckItOutProp)scene.hiddenGroceryPoint.Attached!;
        grocery.Detach();
        // Put .5 farther back than Tobble, so his own body covers it and the tap has to go to him
        // instead of to the grocery.
        grocery.Transform.Position = tobble.Transform.Position + new Vector3(.2f, .1f, .5f);
        game.Run(seconds: 1);
        game.Finger.Tap(tobble);
        game.RunUntil(() => tobble.HeldProps.Contains(grocery), within: 5);
        // The same tap means something else now that his hands are full: he throws.
        game.Finger.Tap(tobble);
        game.RunUntil(() => scene.wobblingTower.Count == 1, within: 5);
    }

    [Fact]
    public void Zindle_does_not_stay_before_Tobble_when_she_has_picked_up_what_lies_there()
    {
        Arrive();
        var zindle = scene.zindle.fig;
        var grocery = (CheckItOutProp)scene.hiddenGroceryPoint.Attached!;
        grocery.Detach();
        grocery.Transform.Position = scene.tobble.fig.Transform.Position + new Vector3(-.8f, .1f, -.8f);
        game.Run(seconds: 1);
        game.Finger.Tap(zindle);
        game.RunUntil(() => zindle.HeldProps.Contains(grocery), within: 5);
        // Her own place must be reached within 3.5 seconds of the pick-up, without another tap.
        game.RunUntil(() => Vector3.Distance(zindle.Transform.Position, scene.zindle.startPoint.Position) < 1, within: 3.5f);
    }

    [Fact]
    public void Zindle_gets_her_teddy_whatever_else_is_tapped_while_she_runs_for_it()
    {
        Arrive();
        scene.hiddenGroceries.Clear();
        var (zindle, grocery) = (scene.zindle.fig, (CheckItOutProp)scene.hiddenGroceryPoint.Attached!);
        grocery.Detach();
        grocery.Transform.Position = scene.tobble.fig.Transform.Position + new Vector3(-.8f, .1f, -.8f);
        game.Run(seconds: 1);
        scene.fetchTeddyJob.Work(zindle);
        game.Run(seconds: .3f);
        // The tap on the grocery comes .3 seconds into her run, as a rival errand that must not
        // replace the teddy.
        game.Finger.Tap(grocery);
        game.RunUntil(() => zindle.HeldProps.Contains(scene.fetchTeddyJob.Toy), within: 5);
    }

    /// <summary>Daddy is there with the trolley, and all have waved.</summary>
    private void Arrive() => game.Run(seconds: 8);
}
