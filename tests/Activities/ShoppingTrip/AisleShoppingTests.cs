/*
 * Plays the shopping scene and checks the children's turns, the shelves, the trolley and the list.
 * The constructor waits until the shelves scroll and the list is out of view. Tests then fetch
 * things with the finger, often through Reachable, or attach them straight to
 * scene.trolley.itemPoint where the way there does not matter. What is on the list vanishes there
 * and is ticked off; what is not goes back to its shelf. IndexMappings holds the current list and
 * is filled anew for the next turn, so loops that complete it run over a copy.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.ShoppingTrip;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using Mabbo.UI;
using static Mabbo.ShoppingTrip.AisleStyleSceneController;

namespace Mabbo.Tests;

public sealed class AisleShoppingTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<AisleShoppingSet>(seed: 4);
    private readonly AisleStyleSceneController scene;

    public AisleShoppingTests()
    {
        scene = game.Find<AisleStyleSceneController>();
        // Both conditions are needed: a list still in view would disturb the tests that wait for
        // it to appear.
        game.RunUntil(() => scene.gameplayState == GameplayState.Scrolling && !scene.checklistPanel.IsVisible(), within: 25);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asked anew at each use, so it yields the other child once the turn has changed. There has to
    /// be a current shopper.
    /// </summary>
    private AisleStyleTottle Shopper => scene.shopperController.CurrentShopper!;

    /// <summary>Waits until it comes by between the trolley and the child.</summary>
    private AisleStyleSequenceItem Reachable(Func<AisleStyleSequenceItem, bool> suits)
    {
        AisleStyleSequenceItem? found = null;
        // The search is repeated as the shelves go by, and the item that ends the wait is the one
        // returned. It must be attached, with X between -.7 and 1.7.
        game.RunUntil(() => (found = game.Scene.FindAll<AisleStyleSequenceItem>()
            .Find(item => suits(item) && item.IsAttached && MathF.Abs(item.Transform.Position.X - .5f) < 1.2f)) != null, within: 60);
        return found!;
    }

    [Fact]
    public void A_child_fetches_the_list_and_then_it_is_the_other_ones_turn()
    {
        Assert.Equal(scene.zindle, Shopper);
        // A copy of the wanted kinds, from which the loop strikes what it has tapped; the scene's
        // own list is left alone.
        List<Mabbo.SequenceGame.SequenceItemID> left = [.. scene.checklistController.IndexMappings.Select(entry => entry.Id)];
        while (left.Count > 0)
        {
            // Whichever wanted kind comes by first is taken, as the order on the shelves need not
            // be that of the list.
            var item = Reachable(one => left.Contains(one.ID));
            left.Remove(item.ID);
            game.Finger.Tap(item);
            game.RunUntil(() => !item.Exists(), within: 15);
            if (left.Count > 0) game.Run(seconds: 6); // the list comes, is ticked and goes
        }
        // The turn changes before the scrolling resumes, so both are awaited before the new list
        // is examined.
        game.RunUntil(() => Shopper == scene.tobble && scene.gameplayState == GameplayState.Scrolling, within: 30);
        Assert.Equal(3, scene.checklistController.IndexMappings.Count);
        Assert.True(scene.checklistPanel.IsVisible());
        Assert.True(Shopper.IsDraggable);
    }

    [Fact]
    public void Whose_turn_is_over_leaves_also_if_all_walk_on_already()
    {
        Assert.True(scene.zindle.IsWalkingInPlace);
        // Zindle is taken out of the common walk while the others go on, and must still get out of
        // view.
        scene.walkInPlaceController.UnregisterTottle(scene.zindle);
        scene.zindle.MoveOffScreen();
        game.RunUntil(() => !scene.zindle.IsVisible, within: 10);
    }

    [Fact]
    public void One_sees_how_a_child_jumps_for_what_is_behind_Daddy()
    {
        const float aboveHisHead = 3.5f;
        var daddy = scene.daddy.Transform.Position;
        AisleStyleSequenceItem? behind = null;
        // The item hangs above 3.5 and, seen at Daddy's depth, within .4 of his X, so he covers
        // it. With him at -4, one seen at -4.3 suits and one at -4.5 does not.
        game.RunUntil(() => (behind = game.Scene.FindAll<AisleStyleSequenceItem>().Find(item => item.IsAttached && item.Transform.Position.Y > aboveHisHead
            && MathF.Abs(Utils.InSightLine(item.Transform.Position, daddy.Z).X - daddy.X) < .4f)) != null, within: 60);
        game.Finger.Tap(behind!);
        game.RunUntil(() => Shopper.CurrentState is JumpInPlaceState, within: 10);
        // Checked as soon as the jump has begun, at the very spot where the child jumps.
        Assert.True(Shopper.Get<TottleManners>()!.IsSeenAt(Shopper.Transform.Position));
    }

    [Fact]
    public void Nobody_catches_from_the_other_end_of_the_shelf()
    {
        const float leftOfDaddy = -6.2f, near = 4;
        AisleStyleSequenceItem? item = null;
        // The wait stops while an item passes the narrow strip from -6.3 to -6.1, so the tap comes
        // when it is at the far end.
        game.RunUntil(() => (item = game.Scene.FindAll<AisleStyleSequenceItem>().Find(item => item.IsAttached
            && MathF.Abs(item.Transform.Position.X - leftOfDaddy) < .1f)) != null, within: 60);
        game.Finger.Tap(item!);
        game.RunUntil(() => Shopper.CurrentState is JumpInPlaceState, within: 10);
        // The height is levelled out first, so only the distance on the floor counts: 3 aside and
        // 2 in depth make about 3.6, which is near enough.
        Assert.True(Vector3.Distance(Shopper.Transform.Position with { Y = item!.Transform.Position.Y }, item.Transform.Position) < near);
    }

    [Fact]
    public void Whoever_has_caught_two_things_brings_both()
    {
        scene.walkInPlaceController.StopWalking();
        // Both are put into the child's hands directly; the second call must succeed although the
        // hands are no longer empty.
        foreach (var item in game.Scene.FindAll<AisleStyleSequenceItem>().Take(2)) Assert.True(Shopper.TryPickUp(item));
        game.RunUntil(() => !Shopper.IsHoldingProp, within: 20);
    }

    [Fact]
    public void Two_things_that_land_at_nearly_the_same_time_are_both_ticked_off()
    {
        // With .2 seconds between them, the second lands while the scene is still busy with the
        // first.
        foreach (var wanted in scene.checklistController.IndexMappings.Take(2).ToArray())
        {
            scene.trolley.itemPoint.Attach(game.Scene.FindAll<AisleStyleSequenceItem>().First(one => one.ID == wanted.Id && one.IsAttached));
            game.Run(seconds: .2f);
        }
        game.Run(seconds: 5);
        // The list may have gone again after five seconds, so hidden entries are searched as well.
        Assert.Equal(2, game.Scene.FindAll<IconChecklistItem>(withInactive: true).Count(item => item.checkMark.Active));
    }

    /// <summary>
    /// Without a pause all five set off together; .1 and .5 seconds spread them, so that some land
    /// while others are being dealt with. Reversing changes which of each pair comes first.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(.1f, false)]
    [InlineData(.5f, false)]
    [InlineData(.5f, true)]
    public void What_is_on_the_list_counts_whatever_else_lands_with_it(float pause, bool isReversed)
    {
        scene.walkInPlaceController.StopWalking();
        var basket = scene.trolley.itemPoint;
        // Only what is attached now can be chosen, which gives each unwanted thing a shelf to
        // return to.
        var onShelves = game.Scene.FindAll<AisleStyleSequenceItem>().FindAll(one => one.IsAttached);
        var wanted = scene.checklistController.IndexMappings.Take(2).Select(entry => onShelves.First(one => one.ID == entry.Id)).ToArray();
        var unwanted = onShelves.Where(one => !scene.checklistController.IndexMappings.Exists(entry => entry.Id == one.ID)).Take(2).ToArray();
        // The shelves are noted before the hops, as AttachPoint changes on the way to the trolley.
        var shelves = unwanted.Select(one => one.AttachPoint).ToArray();
        var toy = scene.toyController.SetupToyForFig(Shopper)!;
        // Unwanted things come first and last, so the wanted ones and the toy land among them in
        // either direction.
        AisleStyleSequenceItem[] landing = [unwanted[0], wanted[0], toy, wanted[1], unwanted[1]];
        foreach (var item in isReversed ? landing.Reverse() : landing)
        {
            Assert.True(item.TryHopToAttachPoint(basket));
            game.Run(seconds: pause);
        }
        game.Run(seconds: 3);
        Assert.All(wanted.Append(toy), item => Assert.False(item.Exists()));
        // Compared in order, so each must be back at its own place and not merely on some shelf.
        Assert.Equal(shelves, unwanted.Select(one => one.AttachPoint));
    }

    [Fact]
    public void What_a_child_throws_counts_also_while_a_finger_holds_something_else_in_the_trolley()
    {
        var wanted = Reachable(one => scene.checklistController.IndexMappings.Exists(entry => entry.Id == one.ID));
        game.Finger.Tap(wanted);
        game.RunUntil(() => Shopper.HeldProps.Contains(wanted), within: 10);
        // The other item is the one nearest to x 1, whether or not it is on the list, because the
        // finger keeps it from being counted.
        var held = game.Scene.FindAll<AisleStyleSequenceItem>().Where(one => one.IsAttached && one != wanted)
            .MinBy(one => MathF.Abs(one.Transform.Position.X - 1))!;
        game.Finger.Press(held);
        game.Finger.MoveTo(scene.trolley.itemPoint, seconds: .5f);
        // The thrown item must be counted while the finger still holds the other one in the
        // trolley.
        game.RunUntil(() => !wanted.Exists(), within: 10);
        game.Run(seconds: .2f);
        // An item can hang at the trolley's point and be dragged at once; here both must hold, so
        // the finger has not lost it.
        Assert.True(held.IsDragging && held.AttachPoint == scene.trolley.itemPoint);
    }

    [Fact]
    public void A_toy_that_one_sees_stays_when_it_is_the_other_ones_turn()
    {
        var toy = scene.toyController.SetupToyForFig(Shopper)!;
        // Taken from its point and laid 4 to the right of the trolley, the toy is in nobody's
        // hands when the turn ends.
        toy.Detach();
        toy.Transform.Position = scene.trolley.Transform.Position.Add(x: 4);
        foreach (var wanted in scene.checklistController.IndexMappings.ToArray())
        {
            // Attaching the listed things directly ends the turn quickly, while the toy still lies
            // in view.
            scene.trolley.itemPoint.Attach(game.Scene.FindAll<AisleStyleSequenceItem>().First(one => one.ID == wanted.Id && one.IsAttached));
            game.Run(seconds: .2f);
        }
        game.RunUntil(() => Shopper == scene.tobble, within: 20);
        Assert.True(toy.Exists());
    }

    [Fact]
    public void The_list_waits_until_the_child_has_let_go_of_the_next_thing()
    {
        var wanted = scene.checklistController.IndexMappings.Select(entry => entry.Id).ToArray();
        var next = Reachable(one => wanted.Contains(one.ID));
        // A different listed item lands first and gives the list a reason to come; the finger then
        // holds the next one.
        scene.trolley.itemPoint.Attach(game.Scene.FindAll<AisleStyleSequenceItem>().First(one => one.ID != next.ID && wanted.Contains(one.ID) && one.IsAttached));
        game.Finger.Press(next);
        game.Finger.MoveTo(scene.trolley.itemPoint, seconds: 3);
        // The finger is still down after a three-second drag, and the list must have waited that
        // long.
        Assert.False(scene.checklistPanel.IsVisible());
        game.Finger.Lift();
        game.RunUntil(() => scene.checklistPanel.IsVisible(), within: 1);
        game.Run(seconds: 4);
        // Both must be ticked: the one that landed before the drag and the one let go after it.
        Assert.Equal(2, game.Scene.FindAll<IconChecklistItem>(withInactive: true).Count(item => item.checkMark.Active));
    }

    [Fact]
    public void What_nobody_wants_hops_back_to_its_shelf_and_all_walk_on()
    {
        var item = Reachable(one => !scene.checklistController.IndexMappings.Exists(entry => entry.Id == one.ID));
        // Noted before the drag, as AttachPoint will name the trolley after it.
        var shelf = item.AttachPoint;
        game.Finger.Drag(item, onto: scene.trolley.itemPoint, seconds: .4f);
        game.RunUntil(() => item.AttachPoint == scene.trolley.itemPoint, within: 1);
        // The reactions are awaited one after the other: landing, Daddy's shaking head, then the
        // list button growing beyond 1.1. A change to their order or timing can make these short
        // waits fail.
        game.RunUntil(() => scene.daddy.CurrentState is ShakeHeadState, within: .5f);
        game.RunUntil(() => scene.checklistButton.LocalScale.X > 1.1f, within: 1);
        game.Run(seconds: 3);
        Assert.Equal(shelf, item.AttachPoint);
        game.RunUntil(() => scene.gameplayState == GameplayState.Scrolling, within: 10);
    }

    [Fact]
    public void What_nobody_wants_hops_back_also_if_a_finger_has_held_it_in_the_trolley()
    {
        var item = Reachable(one => !scene.checklistController.IndexMappings.Exists(entry => entry.Id == one.ID));
        var shelf = item.AttachPoint;
        game.Finger.Drag(item, onto: scene.trolley.itemPoint, seconds: .4f);
        game.Run(seconds: .3f);
        game.Finger.Press(item);
        // The finger takes the item up again in the trolley and moves it slightly for a second,
        // which must not cancel its return.
        game.Finger.MoveTo(Camera.Main.WorldToScreen(item.Transform.Position).XY() + new Vector2(40, 30), seconds: 1);
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.Equal(shelf, item.AttachPoint);
    }

    [Fact]
    public void Daddy_leaves_the_trolley_where_it_is_and_comes_back_for_it()
    {
        var parking = scene.trolley.Transform.Position;
        game.Finger.Drag(scene.daddy, to: new(1500, 300), seconds: 1);
        Assert.False(scene.daddy.IsHoldingWheelbarrow);
        Assert.False(scene.parallaxingController.isScrolling);
        // He may nudge the trolley a little as he is lifted off, but it must stay within .8 of its
        // place.
        Assert.Equal(0, Vector3.Distance(parking, scene.trolley.Transform.Position), tolerance: .8f);
        float nearest = float.MaxValue;
        game.RunUntil(() =>
        {
            // The condition also keeps the smallest distance so far, so the whole way back is
            // measured and not just its end. Height is left out by XZ.
            nearest = MathF.Min(nearest, Vector2.Distance(scene.daddy.Transform.Position.XZ(), scene.trolley.itemPoint.Transform.Position.XZ()));
            return scene.gameplayState == GameplayState.Scrolling && scene.daddy.IsHoldingWheelbarrow;
        }, within: 25);
        Assert.True(nearest > 1.4f, $"He walked through it: {nearest}");
    }

    [Fact]
    public void Daddy_takes_hold_of_the_trolley_again_while_a_child_fetches_something()
    {
        // Dropping Daddy on Zindle takes him from the trolley, so that he has to go back to it.
        game.Finger.Drag(scene.daddy, onto: scene.zindle, seconds: .6f);
        game.Run(seconds: 1);
        // An item near x 6 is chosen so that the child is still fetching when Daddy takes hold
        // again, as the last assertion demands.
        game.Finger.Tap(game.Scene.FindAll<AisleStyleSequenceItem>().Where(item => item.IsAttached).MinBy(item => MathF.Abs(item.Transform.Position.X - 6))!);
        game.RunUntil(() => scene.daddy.IsHoldingWheelbarrow, within: 5);
        Assert.Equal(GameplayState.Fetching, scene.gameplayState);
    }

    [Fact]
    public void Whoever_steps_aside_past_the_trolley_walks_around_it()
    {
        game.Finger.Drag(scene.daddy, to: new(1080, 300), seconds: 1);
        game.RunUntil(() => scene.daddy.IsIdle, within: 10);
        // He stays away from it.
        scene.SetGameplayState(GameplayState.OffScreen);
        var place = scene.daddy.onScreenPoint.Position;
        scene.daddy.StepAside(place);
        // The distance to the basket is asserted inside the condition, so it holds at each moment
        // it is asked; the wait ends within .1 of the goal.
        game.RunUntil(() =>
        {
            var basket = scene.trolley.itemPoint.Transform.Position;
            Assert.True(Vector2.Distance(scene.daddy.Transform.Position.XZ(), basket.XZ()) > 1.4f);
            return Vector2.Distance(scene.daddy.Transform.Position.XZ(), place.XZ()) < .1f;
        }, within: 10);
    }

    [Fact]
    public void Whoever_is_let_go_over_the_trolley_comes_down_behind_it()
    {
        game.Finger.Press(scene.daddy);
        game.Finger.MoveTo(scene.trolley.itemPoint, seconds: .8f);
        game.Finger.Lift();
        // The place is judged after the landing and a short moment more, since he is let go right
        // above the trolley.
        game.RunUntil(() => !scene.daddy.IsInAir, within: 2);
        game.Run(seconds: .2f);
        Assert.False(scene.trolley.IsOver(scene.daddy.Transform.Position));
    }

    [Fact]
    public void Given_the_trolley_at_the_edge_Daddy_pushes_it_back_into_the_picture()
    {
        game.Finger.Drag(scene.daddy, to: new(1700, 420), seconds: .6f);
        // He must have landed and come to rest before the trolley is brought to his handlebar.
        game.RunUntil(() => scene.daddy.IsIdle, within: 2);
        game.Finger.Drag(scene.trolley, onto: scene.daddy.handlebar, seconds: 1);
        Assert.True(scene.daddy.IsHoldingWheelbarrow);
        game.RunUntil(() => scene.gameplayState == GameplayState.Scrolling, within: 15);
        // By the time the shelves scroll again he must have pushed it to the left of x 0.
        Assert.True(scene.trolley.Transform.Position.X < 0);
    }

    [Fact]
    public void Whoever_leaves_at_any_moment_finds_all_that_is_on_the_list()
    {
        // The scene is left for 0, 1, 2 and 3 seconds in turn, so the return meets it at different
        // stages of changing the turn.
        for (int i = 0; i < 4; i++)
        {
            // As if the last thing had just landed in the trolley.
            foreach (var wanted in scene.checklistController.IndexMappings.ToArray())
            {
                var item = game.Scene.FindAll<AisleStyleSequenceItem>().First(one => one.ID == wanted.Id && one.IsAttached);
                scene.trolley.itemPoint.Attach(item);
                game.Run(seconds: .2f);
            }
            // The three calls stand for a visit elsewhere and must keep this order: away, in, in
            // complete.
            scene.HandleTransitionAway();
            game.Run(seconds: i);
            scene.HandleTransitionIn();
            scene.HandleTransitionInComplete();
            game.Run(seconds: 12);
            // A full list of three shows that the finished one was replaced although the change of
            // turn was interrupted.
            Assert.Equal(3, scene.checklistController.IndexMappings.Count);
            // What is not there yet comes with the next shelves.
            foreach (var wanted in scene.checklistController.IndexMappings.ToArray())
                game.RunUntil(() => game.Scene.FindAll<AisleStyleSequenceItem>().Exists(item => item.ID == wanted.Id && item.IsTouchable), within: 30);
        }
    }

    /// <summary>
    /// The pauses place the second wish at different moments of the first item's return, from just
    /// landed to well on its way.
    /// </summary>
    [Theory]
    [InlineData(.1f)]
    [InlineData(.8f)]
    [InlineData(1.5f)]
    public void Whoever_wants_the_next_thing_before_the_first_is_back_on_its_shelf_gets_it(float pause)
    {
        // Asks the list at the moment of the call, so it stays right if the list changes
        // meanwhile.
        bool IsUnwanted(AisleStyleSequenceItem one) => !scene.checklistController.IndexMappings.Exists(entry => entry.Id == one.ID);
        var first = Reachable(IsUnwanted);
        game.Finger.Tap(first);
        game.RunUntil(() => first.AttachPoint == scene.trolley.itemPoint, within: 15);
        game.Run(seconds: pause);
        // The first item is excluded because it may hang on its shelf again by now and would suit
        // as well.
        var second = Reachable(one => one != first && IsUnwanted(one));
        game.Finger.Tap(second);
        game.RunUntil(() => second.AttachPoint == scene.trolley.itemPoint, within: 15);
        game.RunUntil(() => scene.gameplayState == GameplayState.Scrolling, within: 15);
    }

    [Fact]
    public void A_packet_leaps_when_it_is_tapped_and_at_the_third_tap_so_do_its_neighbours()
    {
        scene.walkInPlaceController.StopWalking();
        var row = game.Scene.FindAll<MusicalRow>().MinBy(one => MathF.Abs(one.Transform.Position.X - 1))!;
        // The places are noted before the first tap, both to recognise a leap and to check the
        // return at the end.
        var homes = row.Transform.Children.ToDictionary(one => one, one => one.LocalPosition);
        HashSet<Transform> leapt = [];
        for (int tap = 1; tap <= 3; tap++)
        {
            // Looked at before each tap: after the first and the second no more than one packet
            // may have leapt, so the neighbours have to wait for the third.
            Assert.True(leapt.Count < 2);
            game.Finger.Tap(row.Transform.Children[0]);
            // Ninety steps of a sixtieth make 1.5 seconds; a leap is short, so it is looked for at
            // each step and not just at the end.
            for (int step = 0; step < 90; step++)
            {
                game.Run(seconds: 1 / 60f);
                // More than 1 beyond its place in Z counts as a leap, and the set counts a packet
                // once however often it is seen there.
                leapt.UnionWith(homes.Keys.Where(one => one.LocalPosition.Z > homes[one].Z + 1));
            }
        }
        Assert.Equal(homes.Count, leapt.Count);
        // Each packet must come to rest within .01 of where it started, so that repeated taps do
        // not shift the row.
        Assert.All(homes, home => Assert.Equal(0, Vector3.Distance(home.Value, home.Key.LocalPosition), tolerance: .01f));
    }
}
