/*
 * Plays the camp scene with a simulated finger and checks the unpacking of the car, the tent, the
 * radio, the trees and how the family keep out of each other's way. The constructor opens the
 * scene from a fixed seed and lets 12.5 seconds pass, by which time the car is parked and one toy
 * has been fetched. Tests then tap, drag, release or attach things, let time run and assert.
 * IsLoaded tells what is still in the car, and car.IsBusy whether somebody is occupied with it.
 * The test of the arrows closes this scene and opens the whole ring of scenes instead.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.CampingAdventure;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class SetUpCampTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SetUpCampSet>(seed: 3);
    private readonly SetUpCampSceneController scene;
    private readonly SetUpCampTent tent;

    public SetUpCampTests()
    {
        scene = game.Find<SetUpCampSceneController>();
        tent = game.Find<SetUpCampTent>();
        // Daddy has parked, and one of the children has run for its toy and back.
        game.Run(seconds: 12.5f);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_on_the_car_alone_unpack_everything_and_put_it_in_its_place()
    {
        // One thing is out already, the toy that a child ran for. The loop below has to bring the
        // others.
        Assert.Single(scene.props, prop => !prop.IsLoaded);
        // Sixty taps are the upper bound; the loop stops as soon as nothing is loaded, so the
        // assertion after it tells the two endings apart.
        for (int i = 0; i < 60 && scene.props.Any(prop => prop.IsLoaded); i++)
        {
            // Something may lie before one of its wheels by now.
            game.Finger.Tap(scene.car.Get<SpinningWheels>()!.wheelTransforms[i % 4]);
            game.Run(seconds: 3);
        }
        Assert.DoesNotContain(scene.props, prop => prop.IsLoaded);
        // The last thing to leave the car may still be carried, and its carrier needs time to put
        // it down.
        game.Run(seconds: 12);
        Assert.False(scene.car.IsBusy);
        Assert.False(scene.daddy.IsHoldingProp || scene.mummy.IsHoldingProp);
        // What is attached, such as a toy in a child's hand, is left out. The rest must lie within
        // .1 of its reference place.
        foreach (var prop in scene.props.Where(prop => !prop.IsAttached))
            Assert.True(Vector3.Distance(prop.Transform.Position, prop.TransformReference.Position) < .1f, prop.Name);
    }

    [Fact]
    public void Whoever_is_taken_away_on_the_way_to_the_car_leaves_it_to_others()
    {
        game.Finger.Tap(scene.mummy);
        // The car counts as busy from the tap on, not only from her arrival.
        Assert.True(scene.car.IsBusy);
        game.Run(seconds: .4f);
        game.Finger.Drag(scene.mummy, tent);
        // If the car stayed reserved for her after she was carried off, nobody else could unpack
        // it and this wait would run out.
        game.RunUntil(() => !scene.car.IsBusy, within: 7);
    }

    [Fact]
    public void Whoever_comes_too_late_for_the_luggage_goes_back_to_the_others()
    {
        game.Finger.Tap(scene.mummy);
        // She must be well on her way, more than 2 from home, before the luggage goes. Otherwise
        // being near home at the end would prove nothing.
        game.RunUntil(() => FromHome() > 2, within: 6);
        scene.props.First(prop => prop.IsLoaded).Release();
        game.RunUntil(() => FromHome() < .5f, within: 8);

        float FromHome() => Vector3.Distance(scene.mummy.Transform.Position, scene.mummy.home.Position);
    }

    [Fact]
    public void What_is_given_to_Mummy_she_takes_with_the_hand_that_is_not_behind_Zindle()
    {
        var lantern = scene.props.Single(prop => prop.Name == "Lantern");
        // The hand behind Zindle is Mummy's right one. The lantern is dropped exactly there, so
        // ending in the left hand shows that the choice isn't made by distance alone.
        var behindZindle = scene.mummy.AllInChildren<PropHoldPoint>().Single(hand => hand.HoldPosition == HoldPosition.RightHand);
        game.Finger.Drag(lantern, onto: behindZindle, seconds: .6f);
        Assert.Equal(HoldPosition.LeftHand, Assert.IsType<PropHoldPoint>(lantern.AttachPoint).HoldPosition);
    }

    [Fact]
    public void What_is_given_to_Zindle_stays_out_of_the_tent_behind_her()
    {
        var lantern = scene.props.Single(prop => prop.Name == "Lantern");
        // The tent stands behind her, so the drop could be taken for one into the tent; half a
        // second later she must still hold the lantern.
        game.Finger.Drag(lantern, onto: scene.zindle, seconds: .6f);
        game.Run(seconds: .5f);
        Assert.Contains(lantern, scene.zindle.HeldProps);
    }

    [Fact]
    public void Packed_toys_fly_to_the_children_and_other_things_to_their_places()
    {
        // One of the toys has already been fetched, so the test takes whichever is still in the
        // car and the child it belongs to.
        var toy = scene.teddyBear.IsLoaded ? scene.teddyBear : scene.dinosaur;
        var child = toy == scene.teddyBear ? scene.zindle : scene.tobble;
        game.Finger.Tap(toy);
        game.RunUntil(() => child.HeldProps.Contains(toy), within: 3);

        var bag = scene.props[0];
        game.Finger.Tap(bag);
        game.Run(seconds: 1);
        Assert.False(bag.IsAttached);
        // Unlike a toy, the bag goes to nobody's hand: it must be unattached and on its reference
        // place.
        Assert.True(Vector3.Distance(bag.Transform.Position, bag.TransformReference.Position) < .1f);
    }

    [Fact]
    public void Somebody_invites_also_when_the_parents_sleep_and_the_children_have_their_hands_full()
    {
        // With nothing left in the car and both parents out of the scene, the invitation can only
        // come from the children.
        foreach (var prop in scene.props.Where(prop => prop.IsLoaded)) prop.Release();
        foreach (var parent in new[] { scene.mummy, scene.daddy }) parent.Transform.Active = false;
        // One child may hold its toy already; attaching it again is skipped for that one.
        foreach (var (child, toy) in new[] { (scene.zindle, scene.teddyBear), (scene.tobble, scene.dinosaur) })
            if (!child.HeldProps.Contains(toy)) toy.AttachToPoint(child.GetHoldPointForProp(toy)!);
        // Both must have come to rest with full hands, or the movement awaited below could be left
        // over from the attaching.
        game.RunUntil(() => scene.zindle.IsIdle && scene.tobble.IsIdle && scene.zindle.IsHoldingProp && scene.tobble.IsHoldingProp, within: 5);
        game.Run(seconds: 4);
        // The children stay idle until the scene's time-out is over. One second more leaves room
        // for the invitation to begin.
        game.RunUntil(() => !scene.zindle.IsIdle || !scene.tobble.IsIdle, within: scene.timeOutPeriod + 1);
    }

    [Fact]
    public void Sleepers_come_out_one_by_one_in_other_clothes()
    {
        SetUpCampTottle[] tired = [scene.mummy, scene.daddy];
        foreach (var tottle in tired)
        {
            game.Finger.Press(tottle);
            game.Finger.MoveTo(tent.entranceAttachPoint);
            // The finger lifts only after the entrance has caught the sleeper, so the drop can't
            // miss the tent.
            game.RunUntil(() => tottle.IsAttached, within: 2);
            game.Finger.Lift();
            game.RunUntil(() => !tottle.Transform.IsActive, within: 3);
        }
        game.Run(seconds: 2);
        foreach (var tottle in tired)
        {
            var before = tottle.outfits.outfitContainer.Current;
            game.Finger.Tap(tent);
            game.RunUntil(() => tottle.Transform.IsActive, within: 1);
            // The outfit is compared by reference as soon as the sleeper appears, so the change
            // must have happened inside the tent.
            Assert.NotSame(before, tottle.outfits.outfitContainer.Current);
            // Coming out ends only when the sleeper is idle, free of the tent, collides again and
            // stands at a negative Z. The next tap waits for that, which keeps them one by one.
            game.RunUntil(() => tottle.IsIdle && !tottle.IsAttached && !tottle.ShouldIgnoreCollision && tottle.Transform.Position.Z < 0, within: 8);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void Whoever_has_gone_to_bed_gets_up_to_cheer_the_empty_car(int sleepers)
    {
        SetUpCampTottle[] family = [scene.daddy, scene.mummy, scene.zindle, scene.tobble];
        // Zip pairs each sleeper with a place in the tent. With 1 only Daddy goes to bed; with 4
        // nobody is left outside.
        foreach (var (tottle, place) in family.Take(sleepers).Zip(tent.attachPoints)) tottle.AttachToPoint(place);
        var last = scene.props[0];
        // All but one are released directly, so that the tap on the last one empties the car and
        // sets off the cheering.
        foreach (var prop in scene.props.Where(prop => prop.IsLoaded && prop != last)) prop.Release();
        game.Finger.Tap(last);
        // Sleepers need time to get up, so the cheers may not overlap. Each is collected when
        // seen, and all four must have cheered within the time.
        var cheering = new HashSet<SetUpCampTottle>();
        game.RunUntil(() =>
        {
            cheering.UnionWith(family.Where(tottle => tottle.CurrentState is CelebratingState));
            return cheering.Count == family.Length;
        }, within: 8);
    }

    [Fact]
    public void Everybody_with_a_free_hand_dances_until_the_radio_is_silent()
    {
        // The radio is playing when the test begins, so this first tap silences it.
        game.Finger.Tap(scene.boombox);
        game.Run(seconds: 1);
        Assert.False(scene.boombox.IsPlaying);

        // With both hands full Mummy must stay out of the dance, while Daddy, with a free hand,
        // joins in.
        scene.props[0].AttachToPoint(scene.mummy.holdPoints.First(hand => hand.HoldPosition == HoldPosition.BothHands));
        game.Run(seconds: .5f);
        game.Finger.Tap(scene.boombox);
        game.Run(seconds: 1);
        Assert.True(scene.daddy.CurrentState is SetUpCampDanceState);
        Assert.False(scene.mummy.CurrentState is SetUpCampDanceState);
        // Each tap switches the radio over. Three taps on a playing one go off, on, off, so it
        // ends silent.
        for (int i = 0; i < 3; i++) game.Finger.Tap(scene.boombox);
        Assert.False(scene.boombox.IsPlaying);
        game.Run(seconds: .1f);
        Assert.True(scene.daddy.IsIdle);

        game.Finger.Tap(scene.boombox);
        // Left alone it stops by itself: still playing after 9 seconds, silent after 10.2.
        game.Run(seconds: 9);
        Assert.True(scene.boombox.IsPlaying);
        game.Run(seconds: 1.2f);
        Assert.False(scene.boombox.IsPlaying);
    }

    [Fact]
    public void What_somebody_holds_hops_when_it_is_tapped()
    {
        var bag = scene.props[0];
        bag.AttachToPoint(scene.zindle.GetHoldPointForProp(bag)!);
        game.Run(seconds: 1);
        game.Finger.Tap(bag);
        game.Run(seconds: .2f);
        // The local position is the distance from the hold point, so this catches the bag in
        // mid-hop. A second later it must be back within .01.
        Assert.True(bag.Transform.LocalPosition.Length() > .2f);
        game.Run(seconds: 1);
        Assert.True(bag.Transform.LocalPosition.Length() < .01f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Nobody_dances_hidden_by_a_friend(float secondsBefore)
    {
        game.Finger.Tap(scene.boombox);
        game.Run(seconds: 1);
        // After a while one of them steps aside: when the radio begins he is halfway there, or has not set out yet.
        scene.mummy.Transform.Position = Utils.InSightLine(scene.daddy.Transform.Position, -2.5f) with { Y = 0 };
        // The wait comes before the radio is switched on, so the dance meets the stepping aside at
        // two different stages.
        game.Run(seconds: secondsBefore);
        game.Finger.Tap(scene.boombox);
        game.RunUntil(() => scene.mummy.CurrentState is SetUpCampDanceState && scene.daddy.CurrentState is SetUpCampDanceState, within: 5);
        // Both are dancing by now, and Daddy must be visible from the camera at the place where he
        // dances.
        Assert.True(scene.daddy.Get<TottleManners>()!.IsSeenAt(scene.daddy.Transform.Position));
    }

    [Fact]
    public void Whoever_stands_before_the_lantern_goes_out_of_its_way()
    {
        var lantern = scene.props.First(prop => prop.Name == "Lantern");
        lantern.Release();
        game.Run(seconds: 2);
        var (place, tobble) = (lantern.Transform.Position, scene.tobble.Transform);
        // Tobble is put in front of the lantern, .6 beside the line of sight to it, which is close
        // enough to cover it.
        tobble.Position = Utils.InSightLine(place, -3.3f).Add(x: .6f) with { Y = 0 };
        // The gap is measured against the sight line at his own depth, since that line's X changes
        // with the distance from the camera. It has to grow from .6 to more than 1.1.
        game.RunUntil(() => MathF.Abs(tobble.Position.X - Utils.InSightLine(place, tobble.Position.Z).X) > 1.1f, within: 8);
    }

    [Fact]
    public void Trees_can_be_planted_and_never_get_lost()
    {
        var tree = scene.treeProps[0];
        var hole = tree.validAttachPoints[2];
        game.Finger.Press(tree);
        game.Finger.MoveTo(hole);
        game.RunUntil(() => tree.IsAttached, within: 2);
        game.Finger.Lift();
        Assert.True(tree.IsAttachedInCorrectPlace);

        // Dropped far to the right, the tree must come back to an X from -8 to 8 and down to the
        // ground.
        game.Finger.Drag(scene.treeProps[1], new Vector2(1915, 300));
        game.Run(seconds: 4);
        var place = scene.treeProps[1].Transform.Position;
        Assert.InRange(place.X, -8, 8);
        Assert.InRange(place.Y, -.1f, 1);

        // Pushed there by another one.
        scene.treeProps[1].Transform.Position = new(-8.2f, 0, -4.45f);
        // It was set just beyond the left limit without any touch, so the return can't depend on a
        // finger letting go.
        game.RunUntil(() => scene.treeProps[1].Transform.Position.X > -7, within: 2);

        // The radio comes to where it stands.
        game.Run(seconds: 1);
        var radio = scene.boombox.Get<SetUpCampProp>()!;
        // The tree stands exactly where the radio belongs. When the radio comes, the tree must
        // give way by going to an attach point.
        scene.treeProps[1].Transform.Position = radio.TransformReference.Position with { Y = 0 };
        game.Finger.Tap(radio);
        game.RunUntil(() => scene.treeProps[1].IsAttached, within: 3);
    }

    [Fact]
    public void Planted_trees_hide_neither_another_tree_nor_what_Zindle_holds()
    {
        var (planted, other) = (scene.treeProps[0], scene.treeProps[1]);
        var hole = planted.validAttachPoints[0];
        planted.AttachToPoint(hole);
        other.Detach();
        // The other tree is set on the sight line to the planted one, in front of it. It must
        // leave by planting itself in a proper place.
        other.Transform.Position = Utils.InSightLine(hole.Transform.Position, -3.3f) with { Y = 0 };
        game.RunUntil(() => other.IsAttachedInCorrectPlace, within: 3);

        // Only the hands that accept the dinosaur are tried, one after the other. It is detached
        // each time so that the move is a real one.
        foreach (var hand in scene.zindle.holdPoints.Where(hand => scene.dinosaur.AttachPoints.Contains(hand)))
        {
            scene.dinosaur.Detach();
            scene.dinosaur.AttachToPoint(hand);
            game.Run(seconds: 1);
            var (toy, tree) = (scene.dinosaur.InChildren<MeshRenderer>()!.Bounds, planted.InChildren<MeshRenderer>()!.Bounds);
            // The sight line to the toy's middle is taken at the tree's depth. If it passes above
            // the treetop there, the tree can't cover the toy's middle.
            Assert.True(Utils.InSightLine(toy.Middle, tree.Middle.Z).Y > tree.Most.Y, $"{hand.HoldPosition}");
        }
    }

    [Theory]
    [InlineData(960, 720)]
    [InlineData(1152, 720)]
    [InlineData(1280, 720)]
    public void No_arrow_hides_what_stands_in_its_place(int width, int height)
    {
        // The scene from the field initialiser has no arrows of the ring and another size, so it
        // is closed before the whole adventure is opened.
        game.Dispose();
        using var other = TestGame.Open<CampingAdventureSet>(size: (width, height));
        var ring = other.Find<TransitionSystem>();
        other.RunUntil(() => ring.IsReady, within: 30);
        while (ring.SceneNames[ring.CurrentTransitionIndex] != "CampingAdventure/SetUpCamp")
        {
            ring.TransitionRight();
            // Two steps let the transition get under way. Without them the wait could see none in
            // progress and end before it began.
            other.Run(steps: 2);
            other.RunUntil(() => !ring.IsTransitionInProgress, within: 10);
        }
        var luggage = other.Find<SetUpCampSceneController>().props;
        // All the luggage is set down at its places, as the arrows could cover any of it.
        foreach (var prop in luggage) prop.Release();
        other.Run(seconds: 3);
        foreach (var prop in luggage)
        {
            var seen = prop.InChildren<MeshRenderer>()!.Bounds;
            // The left and right ends are tested at middle height. Nothing of the interface may
            // lie at either point on the screen.
            foreach (float x in new[] { seen.Least.X, seen.Most.X })
                Assert.True(Interfaces.At(Camera.Main.WorldToScreen(seen.Middle with { X = x }).XY()) == null, prop.Name);
        }
    }

    [Fact]
    public void After_a_wild_minute_and_a_trip_to_the_neighbours_the_car_still_gets_unpacked()
    {
        // The script touches at random for 60 seconds, which leaves the scene in a state no other
        // test sets up. The wait allows 5 more.
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 65);
        scene.HandleTransitionAway();
        game.Run(seconds: 8);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        // Each of the family must end up idle or out of sight in the tent. One who stays stuck in
        // some other state fails here, before the car is checked.
        foreach (var tottle in new[] { scene.zindle, scene.tobble, scene.mummy, scene.daddy })
            game.RunUntil(() => tottle.IsIdle || !tottle.Transform.IsActive, within: 20);
        // A car still busy with nobody coming would block the unpacking, so it has to become free
        // within 10 seconds.
        game.RunUntil(() => !scene.car.IsBusy, within: 10);
    }
}
