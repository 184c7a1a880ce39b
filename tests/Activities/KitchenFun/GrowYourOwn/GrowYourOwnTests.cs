/*
 * Plays the vegetable garden with a simulated finger and simulated time, from watering the beds to
 * the wheelbarrow's departure with its load. The constructor opens the game, keeps its controller
 * and wheelbarrow and lets four seconds pass before a test begins. A test then brings the scene to
 * some stage, often through GrowAndWait, acts by finger or by placing figures and props directly,
 * and lets time run on. Many checks are waits: a RunUntil whose condition must come true within
 * its limit.
 */
using System.Numerics;
using Diorama;
using Mabbo.KitchenFun;
using Mabbo.Props;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class GrowYourOwnTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for every test and every InlineData row, so each case gets a
    /// garden of its own and may leave it in any state.
    /// </summary>
    private readonly TestGame game = TestGame.Open<GrowYourOwnSet>(seed: 5);
    private readonly GrowYourOwnController scene;
    private readonly GrowYourOwnWheelBarrow barrow;

    public GrowYourOwnTests()
    {
        scene = game.Find<GrowYourOwnController>();
        barrow = scene.wheelBarrow;
        game.Run(seconds: 4);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Water_lets_a_vegetable_pop_out_in_three_steps_and_calls_the_wheelbarrow()
    {
        var bed = scene.sowingMounds[0];
        Assert.False(scene.tobble.Transform.Active);
        game.Finger.Press(scene.wateringCan);
        game.Finger.MoveTo(bed);
        // The finger stays down until Lift, so the can hangs over the bed all this time. Three
        // seconds must not be enough for full growth, ten at most must be.
        game.Run(seconds: 3);
        Assert.False(bed.IsFullyGrown);
        game.RunUntil(() => bed.IsFullyGrown, within: 7);
        game.Finger.Lift();
        // Checked right after the finger lifts, with no further run, so the barrow has to be on
        // its way as soon as the bed is fully grown.
        Assert.False(barrow.IsAway);
        game.RunUntil(() => barrow.IsWaiting, within: 15);
        game.Run(seconds: 3);
        // He came along and has jumped out.
        Assert.True(scene.tobble.Transform.Active);
        Assert.False(scene.tobble.IsAttached);
        Assert.True(scene.tobble.IsIdle);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_stops_before_a_vegetable_that_pops_out_to_cheer(bool isOnHisWay)
    {
        var bed = scene.sowingMounds[1];
        // Both cases begin short of x = 1, which she must have passed when she cheers. She either
        // stands at .2 or is already walking from -2.4 towards 5.3 and has just passed -.4 when
        // the vegetable ripens.
        scene.zindle.Transform.Position = new(isOnHisWay ? -2.4f : .2f, 0, -4.1f);
        if (isOnHisWay)
        {
            Assert.True(scene.zindle.StepAside(new(5.3f, 0, -4.1f)));
            game.RunUntil(() => scene.zindle.Transform.Position.X > -.4f, within: 3);
        }
        bed.GrowInstantly();
        game.RunUntil(() => scene.zindle.CurrentState is CheeringState, within: 6);
        Assert.True(scene.zindle.Transform.Position.X > 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_can_is_fetched_for_a_bed_that_is_tapped_or_over_which_it_was_let_go_too_soon(bool isTapped)
    {
        var bed = scene.sowingMounds[2];
        if (isTapped) game.Finger.Tap(bed);
        else game.Finger.Drag(scene.wateringCan, onto: bed, seconds: .2f);
        // In both cases nothing is being poured at this point, so the growth awaited below has to
        // come from somebody who fetches the can.
        Assert.False(scene.wateringCan.IsPouring);
        game.RunUntil(() => bed.GrowthPhase > GrowYourOwnHarvestItemBase.GrowthPhasesEnum.Seed, within: 15);
        Assert.True(scene.zindle.IsHoldingWateringCan);
    }

    [Fact]
    public void Whoever_leaves_in_the_wheelbarrow_leaves_the_can_to_the_others()
    {
        scene.GrowAllVegetables();
        game.RunUntil(() => barrow.IsWaiting, within: 15);
        game.Run(seconds: 3);
        // The free place is looked up anew for each vegetable, after the one before has been
        // attached, so that no two get the same.
        foreach (var bed in scene.sowingMounds) bed.Vegetable.AttachToPoint(bed.Vegetable.GetAvailableAttachPoint());
        scene.zindle.AttachToPoint(barrow.SittingAttachPoint);
        // She gets the can only when she is already seated, so she holds it as the barrow is about
        // to leave.
        scene.wateringCan.AttachToPoint(scene.zindle.wateringCanHoldPoint);
        Assert.True(scene.zindle.IsHoldingWateringCan);
        game.RunUntil(() => barrow.IsAway, within: 20);
        // She must still be aboard when the barrow is away; without this check, getting out with
        // the can and putting it down would pass as well.
        Assert.True(scene.zindle.IsAttached);
        Assert.False(scene.zindle.IsHoldingWateringCan);
    }

    [Fact]
    public void Whoever_waters_hits_every_bed_long_enough_for_two_steps()
    {
        game.Finger.Tap(scene.wateringCan);
        // She must have the can and be idle before the first bed is tapped, so that fetching it
        // does not count towards the time limits below.
        game.RunUntil(() => scene.zindle.IsHoldingWateringCan && scene.zindle.IsIdle, within: 4);
        foreach (var bed in scene.sowingMounds)
        {
            game.Finger.Tap(bed);
            // Two waits, for the start and for the end of the pouring. With the second alone, the
            // test would go on at once, because nothing is poured yet when the bed is tapped.
            game.RunUntil(() => scene.wateringCan.IsPouring, within: 10);
            game.RunUntil(() => !scene.wateringCan.IsPouring, within: 6);
            Assert.True(bed.sprout2.LocalScale.X > .4f);
        }
    }

    [Fact]
    public void Whoever_stands_between_the_last_bed_and_the_edge_of_the_picture_lets_the_gardener_pass()
    {
        // A ripe vegetable brings the barrow, and Tobble with it; he is not active in the garden
        // before that.
        scene.sowingMounds[0].GrowInstantly();
        game.RunUntil(() => barrow.IsWaiting, within: 20);
        game.Run(seconds: 3);
        scene.wateringCan.AttachToPoint(scene.zindle.wateringCanHoldPoint);
        (scene.zindle.Transform.Position, scene.tobble.Transform.Position) = (new(-2, 0, -4.5f), new(6.6f, 0, -1.1f));
        game.Finger.Tap(scene.sowingMounds[2]);
        float nearest = float.MaxValue;
        game.RunUntil(() =>
        {
            // The condition also measures: each check keeps the smallest distance so far, so that
            // a brief brush on the way counts even if the two are far apart when the pouring
            // starts.
            nearest = MathF.Min(nearest, Vector3.Distance(scene.zindle.Transform.Position, scene.tobble.Transform.Position));
            return scene.wateringCan.IsPouring;
        }, within: 5);
        Assert.True(nearest > 1.3f);
    }

    [Fact]
    public void Whoever_is_called_to_an_empty_bed_waters_one_where_something_grows()
    {
        game.Finger.Tap(scene.wateringCan);
        game.RunUntil(() => scene.zindle.IsHoldingWateringCan && scene.zindle.IsIdle, within: 4);
        scene.sowingMounds[0].GrowInstantly();
        game.RunUntil(() => barrow.IsWaiting && scene.zindle.IsIdle, within: 20);
        // Takes the ripe vegetable off its bed, so that the tap below calls her to a bed where
        // there is nothing to water.
        scene.sowingMounds[0].Vegetable.AttachToPoint(scene.sowingMounds[0].Vegetable.GetAvailableAttachPoint());
        game.Finger.Tap(scene.sowingMounds[0]);
        // It does not matter which bed she picks, as long as it is not fully grown and its second
        // sprout gets beyond .4.
        game.RunUntil(() => scene.sowingMounds.Exists(bed => !bed.IsFullyGrown && bed.sprout2.LocalScale.X > .4f), within: 12);
    }

    [Fact]
    public void Beds_tapped_in_a_hurry_are_watered_one_after_the_other_though_the_gardener_is_carried_off()
    {
        game.Finger.Tap(scene.wateringCan);
        game.RunUntil(() => scene.zindle.IsHoldingWateringCan && scene.zindle.IsIdle, within: 4);
        // The first bed is left out; the others are tapped .4 seconds apart, without waiting for
        // any of them to be watered.
        var beds = scene.sowingMounds[1..];
        foreach (var bed in beds)
        {
            game.Finger.Tap(bed);
            game.Run(seconds: .4f);
        }
        // Carries her off with the tapped beds still ahead of her. The wait below needs all of
        // them watered, so neither tap may be forgotten because of the interruption.
        game.Finger.Drag(scene.zindle, to: new Vector2(960, 300), seconds: .4f);
        game.RunUntil(() => beds.TrueForAll(bed => bed.sprout2.LocalScale.X > .4f), within: 30);
    }

    /// <summary>
    /// xUnit gathers the numbers of a row into the params array; they are the indices of the beds
    /// in the order of loading.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2)]
    [InlineData(2, 0, 1)]
    public void Vegetables_pile_up_in_any_order_and_when_they_have_left_others_grow(params int[] order)
    {
        GrowAndWait();
        foreach (int i in order)
        {
            var vegetable = scene.sowingMounds[i].vegetable;
            // Let go at once, on the barrow or on the heap.
            game.Finger.Drag(vegetable, onto: barrow, seconds: .5f);
            game.RunUntil(() => vegetable.IsLoadedInWheelbarrow, within: 2);
        }
        game.RunUntil(() => barrow.IsAway, within: 25);
        game.Run(seconds: 4);
        // Four seconds after the departure the beds have to be back at the start: nothing ripe,
        // and no vegetable still attached to a place in the barrow.
        Assert.All(scene.sowingMounds, bed => Assert.False(bed.IsFullyGrown || bed.vegetable.IsAttached));
        // The second round has to show the model at index 1.
        Assert.All(scene.sowingMounds, bed => Assert.True(bed.vegetable.vegetableModels[1].Active));
        Assert.All(barrow.vegetableAttachPoints, place => Assert.True(place.IsAvailable));

        // A second round shows that the barrow can be called again after it has been emptied, and
        // that the first driver in the list comes with it.
        GrowAndWait();
        Assert.Equal(barrow.tottleDrivers[0], barrow.CurrentDriver);
    }

    [Theory]
    [InlineData(300)]
    [InlineData(1500)]
    public void Wherever_the_driver_is_carried_he_comes_back_to_where_the_barrow_is_in_nobodys_way(float x)
    {
        GrowAndWait();
        game.Run(seconds: 3);
        var driver = barrow.CurrentDriver;
        // Taken three seconds after GrowAndWait, when he has had time to settle, as this is the
        // spot he is measured against later.
        var place = driver.Transform.Position;
        game.Finger.Drag(driver, to: new Vector2(x, 600), seconds: .6f);
        // Makes sure that the drag has really moved him; if he were still in place, the wait below
        // could be over at once.
        Assert.True(Vector3.Distance(driver.Transform.Position, place) > 2);
        game.RunUntil(() => driver.IsReadyToPush && Vector3.Distance(driver.Transform.Position, place) < .2f, within: 15);
    }

    [Fact]
    public void Nobody_is_in_the_barrow_when_it_turns_to_the_child()
    {
        var zindle = scene.zindle;
        barrow.DriveIn();
        game.RunUntil(() => barrow.IsWaiting, within: 15);
        zindle.Transform.Position = new(.8f, 0, -.4f);
        zindle.WaveAt();
        // Looks fifty times, a tenth of a second apart, so five seconds of the turn are covered
        // and not just its end.
        for (int i = 0; i < 50; i++)
        {
            game.Run(seconds: .1f);
            // In the barrow's own space the forbidden box turns along with it: less than 1 to
            // either side and between 0 and 3.5 along Z. At (.5, 0, 2) she would be in it, at
            // (1.2, 0, 2) beside it.
            var there = barrow.Transform.ToLocal(zindle.Transform.Position);
            Assert.False(MathF.Abs(there.X) < 1 && there.Z is > 0 and < 3.5f, $"She stands in it at {there}");
        }
        // Shows that the driver has really turned; the loop would not notice if he had not.
        Assert.True(barrow.CurrentDriver.Transform.Forward.Z < -.4f);
    }

    [Theory]
    [InlineData(2.6f, 1)]
    [InlineData(4.5f, .2f)]
    [InlineData(5.1f, 1)]
    public void Whoever_stands_behind_the_barrow_with_the_can_steps_aside_until_it_is_not_in_there(float x, float z)
    {
        barrow.DriveIn();
        game.RunUntil(() => barrow.IsWaiting, within: 15);
        game.Run(seconds: 3);
        // The can is put in her hand before she is placed, so that she has to find room for it as
        // well as for herself.
        scene.wateringCan.AttachToPoint(scene.zindle.wateringCanHoldPoint);
        (scene.zindle.Transform.Position, scene.zindle.Transform.EulerAngles) = (new(x, 0, z), new(0, 240, 0));
        scene.zindle.TurnTo(Camera.Main);
        game.Run(seconds: 5);
        // Both the can and the point where its first stream starts have to be outside, since the
        // spout can reach in where the can itself does not.
        foreach (var part in new[] { scene.wateringCan.Transform, scene.wateringCan.waterStreams[0].startPosition })
        {
            var there = barrow.Transform.ToLocal(part.Position);
            Assert.False(MathF.Abs(there.X) < 1.2f && there.Z is > 0 and < 4, $"It is in there at {there}, she at {scene.zindle.Transform.Position}");
        }
        // She has to solve it by stepping aside; letting go of the can would clear the box too.
        Assert.True(scene.zindle.IsHoldingWateringCan);
    }

    [Fact]
    public void Nobody_stays_behind_what_is_piled_up_in_the_barrow()
    {
        GrowAndWait();
        var (carrot, top) = (scene.sowingMounds[0].vegetable, scene.sowingMounds[1].vegetable);
        foreach (var vegetable in new[] { carrot, top })
        {
            game.Finger.Drag(vegetable, onto: barrow, seconds: .5f);
            game.RunUntil(() => vegetable.IsLoadedInWheelbarrow, within: 2);
        }
        game.Run(seconds: 3);
        var tobble = scene.tobble.Transform;
        // Puts him on the ground in the line of sight through the upper vegetable, at depth 1.6,
        // where the load hides him.
        tobble.Position = Utils.InSightLine(top.Transform.Position, 1.6f) with { Y = 0 };
        // The line is worked out again for the depth he has reached, because he may move in Z as
        // well; he has to be more than .9 to the side of it.
        game.RunUntil(() => MathF.Abs(tobble.Position.X - Utils.InSightLine(top.Transform.Position, tobble.Position.Z).X) > .9f, within: 8);
    }

    [Fact]
    public void The_barrow_waits_for_whoever_waters_a_bed_on_its_way()
    {
        game.Finger.Tap(scene.wateringCan);
        game.RunUntil(() => scene.zindle.IsHoldingWateringCan && scene.zindle.IsIdle, within: 4);
        var bed = scene.sowingMounds[0];
        // Standing at the watering place already, she is in the barrow's way from the moment it is
        // called.
        scene.zindle.Transform.Position = bed.SeekWateringTarget.Position;
        game.Finger.Tap(bed);
        barrow.DriveIn();
        game.RunUntil(() =>
        {
            // Asserting inside the condition makes the test fail at any check that finds her
            // stepping aside, even if she came back to pour later.
            Assert.IsNotType<StepAsideState>(scene.zindle.CurrentState);
            return scene.wateringCan.IsPouring;
        }, within: 4);
    }

    [Fact]
    public void Taps_alone_fill_the_wheelbarrow()
    {
        GrowAndWait();
        foreach (var bed in scene.sowingMounds)
        {
            // The first tap calls somebody, the second one sends it on its way.
            for (int i = 0; i < 8 && !bed.vegetable.IsLoadedInWheelbarrow; i++)
            {
                game.Finger.Tap(bed.vegetable);
                game.Run(seconds: 2.5f);
            }
            Assert.True(bed.vegetable.IsLoadedInWheelbarrow);
        }
        game.RunUntil(() => barrow.IsAway, within: 25);
    }

    [Fact]
    public void Impatient_taps_on_the_barrow_bring_in_what_somebody_holds()
    {
        GrowAndWait();
        var carrot = scene.sowingMounds[0].vegetable;
        carrot.AttachToPoint(scene.zindle.GetHoldPointFor(carrot, onlyIfAvailable: true));
        // Eight taps within 1.6 seconds: those that come after the throw has begun must not spoil
        // it.
        for (int i = 0; i < 8; i++)
        {
            game.Finger.Tap(barrow);
            game.Run(seconds: .2f);
        }
        game.RunUntil(() => carrot.IsLoadedInWheelbarrow, within: 4);
        game.Run(seconds: 4);
        // After four more seconds the carrot has to rest in the first place, so it was neither
        // thrown back out nor moved on.
        Assert.Equal(barrow.vegetableAttachPoints[0], carrot.AttachPoint);
    }

    [Fact]
    public void Whoever_is_on_his_way_home_throws_from_where_he_is()
    {
        scene.sowingMounds[1].GrowInstantly();
        game.RunUntil(() => barrow.IsWaiting, within: 20);
        game.Run(seconds: 3);
        var (tobble, tomato) = (scene.tobble, scene.sowingMounds[1].vegetable);
        tomato.AttachToPoint(tobble.GetHoldPointFor(tomato, onlyIfAvailable: true));
        (tobble.Transform.Position, scene.zindle.Transform.Position) = (new(1.3f, 0, -3.8f), new(-3.2f, 0, -.4f));
        // The tap must come while he is walking, so wait for the state in which he does.
        game.RunUntil(() => tobble.CurrentState is SeekState, within: 9);
        game.Finger.Tap(barrow);
        game.RunUntil(() => tomato.IsLoadedInWheelbarrow, within: 2);
        // He was put down at x = 1.3. Being short of 4 when the tomato is loaded shows that he
        // threw it without walking on first.
        Assert.True(tobble.Transform.Position.X < 4);
    }

    [Fact]
    public void A_driver_who_is_carried_off_at_every_stage_goes_on_with_the_barrow()
    {
        scene.GrowAllVegetables();
        // The driver is fetched once and used throughout, so it is the same one who has to resume
        // after each of the four interruptions: coming in, waiting, cheering and driving off.
        var driver = barrow.CurrentDriver;
        game.RunUntil(() => driver.IsVisible, within: 10);
        game.Run(seconds: 2);
        CarryOff(driver);
        game.RunUntil(() => barrow.IsWaiting, within: 25);
        game.Run(seconds: 4);
        CarryOff(driver);
        foreach (var bed in scene.sowingMounds)
        {
            // The driver has just been carried off, so the barrow may not be waiting yet; a
            // vegetable is only brought when it is.
            game.RunUntil(() => barrow.IsWaiting, within: 20);
            game.Finger.Drag(bed.vegetable, onto: barrow, seconds: .5f);
            game.Run(seconds: 1);
        }
        game.RunUntil(() => driver.CurrentState is CheeringState, within: 3);
        CarryOff(driver);
        // Being picked up has to loosen his grip on the barrow at once, even while he cheers.
        Assert.False(driver.IsHoldingWheelBarrow);
        game.RunUntil(() => barrow.IsInMotion, within: 20);
        game.Run(seconds: 1);
        CarryOff(driver);
        game.RunUntil(() => barrow.IsAway, within: 30);
    }

    [Fact]
    public void Somebody_in_the_barrow_gets_a_ride_and_makes_room_for_vegetables()
    {
        GrowAndWait();
        scene.zindle.AttachToPoint(barrow.sittingAttachPoint);
        game.RunUntil(() => scene.zindle.CurrentState is GrowYourOwnRideStates.GetRide, within: 2);
        game.Run(seconds: 4);
        // A tap on the driver's head starts the ride; the state is checked before any more time
        // runs.
        game.Finger.Tap(barrow.CurrentDriver.HeadTransform);
        Assert.IsType<GrowYourOwnRideStates.GiveRide>(barrow.CurrentDriver.CurrentState);
        game.Run(seconds: 4);
        // The vegetable is dragged to a point in the picture, not explicitly onto the barrow; that
        // alone has to make her get out within two seconds.
        game.Finger.Drag(scene.sowingMounds[0].vegetable, to: new Vector2(300, 700));
        game.Run(seconds: 2);
        Assert.False(scene.zindle.IsAttached);
    }

    [Fact]
    public void Whoever_is_put_on_somebody_in_the_barrow_leaps_home()
    {
        GrowAndWait();
        scene.zindle.AttachToPoint(barrow.sittingAttachPoint);
        game.Run(seconds: 1);
        game.Finger.Drag(scene.tobble, onto: barrow, seconds: .6f);
        game.Run(seconds: 1.2f);
        // The one who was there first keeps the seat; the newcomer must no longer be over the
        // barrow after 1.2 seconds.
        Assert.True(scene.zindle.IsAttached);
        Assert.False(barrow.IsOver(scene.tobble.Transform.Position));
    }

    [Fact]
    public void Whoever_sits_in_the_barrow_keeps_his_feet_in_there_while_somebody_walks_past_with_the_can()
    {
        GrowAndWait();
        scene.zindle.AttachToPoint(barrow.sittingAttachPoint);
        game.Run(seconds: 4);
        scene.wateringCan.AttachToPoint(scene.tobble.wateringCanHoldPoint);
        var seat = barrow.sittingAttachPoint.Transform.Position;
        // He starts 3 to one side of the seat and is sent 3 to the other at the same depth, so his
        // way with the can leads right past her.
        scene.tobble.Transform.Position = new(seat.X + 3, 0, seat.Z + 1.5f);
        Assert.True(scene.tobble.StepAside(new(seat.X - 3, 0, seat.Z + 1.5f)));
        // Sixty steps of .05 seconds cover three seconds of his walk, and SeenAt has to stay at 1
        // in each of them.
        for (int step = 0; step < 60; step++)
        {
            game.Run(seconds: .05f);
            Assert.Equal(1, scene.zindle.Transform.SeenAt, tolerance: .001f);
        }
    }

    [Fact]
    public void Whoever_is_called_over_as_the_barrow_comes_in_does_not_leap_across_the_garden()
    {
        scene.sowingMounds[0].GrowInstantly();
        // Stops the game while he is still riding in and is further out in X than the point where
        // Zindle jumps out. A landing asked for now must still lie below x = 0.
        game.RunUntil(() => scene.tobble.IsAttached && scene.tobble.Transform.Position.X > scene.zindle.jumpOutTransform.Position.X, within: 10);
        Assert.True(scene.tobble.FindLanding().X < 0);
    }

    [Fact]
    public void Whoever_finds_somebody_at_home_leaps_out_beside_him_and_stays_inside_the_picture()
    {
        GrowAndWait();
        scene.zindle.AttachToPoint(barrow.sittingAttachPoint);
        // Occupies the very spot she would choose, so that asking again has to give another one.
        scene.tobble.Transform.Position = scene.zindle.FindLanding();
        var landing = scene.zindle.FindLanding();
        Assert.NotEqual(scene.tobble.Transform.Position, landing);
        // InsidePicture has to hand the landing back unchanged, which means that it needed no
        // correction.
        Assert.Equal(Utils.InsidePicture(scene.zindle, landing), landing);
    }

    [Fact]
    public void Whoever_is_lifted_into_the_barrow_with_a_vegetable_leaves_it_there()
    {
        GrowAndWait();
        var carrot = scene.sowingMounds[0].vegetable;
        carrot.AttachToPoint(scene.tobble.GetHoldPointFor(carrot, onlyIfAvailable: true));
        Assert.True(scene.tobble.IsHoldingVegetable);
        scene.tobble.AttachToPoint(barrow.sittingAttachPoint);
        game.Run(seconds: 1);
        // The carrot changes from his hand to the first place in the barrow, while he himself
        // stays seated.
        Assert.Equal(barrow.vegetableAttachPoints[0], carrot.AttachPoint);
        Assert.True(scene.tobble.IsAttached);
    }

    [Fact]
    public void Whoever_sits_in_the_barrow_with_the_can_jumps_out_before_he_waters()
    {
        scene.sowingMounds[0].GrowInstantly();
        game.RunUntil(() => barrow.IsWaiting, within: 15);
        game.Run(seconds: 3);
        scene.tobble.AttachToPoint(barrow.SittingAttachPoint);
        game.Run(seconds: 4);
        scene.wateringCan.AttachToPoint(scene.tobble.wateringCanHoldPoint);
        game.Run(seconds: 1);
        // Having the can in his hand is not yet a reason to get out; only the tap below is.
        Assert.True(scene.tobble.IsAttached);

        game.Finger.Tap(scene.wateringCan);
        game.RunUntil(() => !scene.tobble.IsAttached, within: 3);
        // Checked as soon as he is detached, so he has to leave by jumping and not by just being
        // set down.
        Assert.IsType<JumpingState>(scene.tobble.CurrentState);
        game.RunUntil(() => scene.wateringCan.IsPouring, within: 15);
        Assert.True(scene.tobble.IsHoldingWateringCan);
    }

    private void GrowAndWait()
    {
        scene.GrowAllVegetables();
        game.RunUntil(() => barrow.IsWaiting, within: 20);
        // IsWaiting comes before everybody has settled: Tobble still has to jump out, and the
        // first test finds him idle three seconds later.
        game.Run(seconds: 4);
    }

    private void CarryOff(GrowYourOwnDriverTottle driver)
    {
        game.Finger.Press(driver.HeadTransform);
        game.Finger.MoveTo(new Vector2(960, 700));
        // Asserted before the finger lifts, so that a grip that missed him shows here and not in
        // some later wait.
        Assert.True(driver.IsDragging);
        game.Finger.Lift();
    }
}
