/*
 * Plays the breakfast scene with simulated touches and stepped game time, then checks what has
 * become of the family, the pan, the plates and the syrup. xUnit builds a new instance for each
 * test, so every test in the first class starts with its own set, a single kind of pan food and a
 * filled pan in Daddy's hand. The usual course is to land a dish with Toss, let the children
 * settle with Calm, touch something and wait for a state within a limit. The second class opens
 * the larger ring of rooms instead, to see that breakfast survives a visit elsewhere.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.GetReadyForTheDay;
using Mabbo.Tottle.States;
using static Mabbo.GetReadyForTheDay.BreakfastTimeTottle;

namespace Mabbo.Tests;

public sealed class BreakfastTimeTests : IDisposable
{
    /// <summary>
    /// Opened in a field initialiser, which runs before the constructor body, so the controller can
    /// already be looked up there.
    /// </summary>
    private readonly TestGame game = TestGame.Open<BreakfastTimeSet>(seed: 8);
    private readonly BreakfastTimeSceneController scene;
    private readonly BreakfastTimeFryingPan pan;
    private readonly BreakfastTimeTottle zindle, tobble, mummy, daddy;

    public BreakfastTimeTests()
    {
        scene = game.Find<BreakfastTimeSceneController>();
        pan = scene.fryingPan;
        // Only plain pancakes.
        pan.fryingPanNewFoods = [pan.fryingPanNewFoods[0]];
        zindle = Who(Minihobbins.Zindle);
        tobble = Who(Minihobbins.Tobble);
        mummy = Who(Minihobbins.Mummy);
        daddy = Who(Minihobbins.Daddy);
        // Several tests read the pan's Attached with "!" in their first lines, so a pancake must
        // be lying there before any of them begins.
        WaitForPan();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Pancakes_come_out_of_the_pan_for_as_long_as_somebody_eats_them()
    {
        // Rounds 0, 2 and 4 tap Zindle, rounds 1 and 3 tap the dish itself; both must lead to the
        // same meal.
        for (int i = 0; i < 5; i++)
        {
            WaitForPan();
            // The first plate is Zindle's.
            Toss(onto: scene.plateAttachPoints[0]);
            Calm();
            game.Finger.Tap(i % 2 == 0 ? zindle : scene.plateAttachPoints[0].Attached!);
            // Cheering also follows a toss, so eating has to be seen first; only then does the
            // cheer waited for next belong to the meal.
            game.RunUntil(() => zindle.CurrentState is EatingState, within: 1);
            game.RunUntil(() => zindle.CurrentState is CheeringState, within: 4);
            // The plate must be bare again, because Toss in the next round waits for something to
            // lie on it and would end at once on a leftover.
            Assert.Null(scene.plateAttachPoints[0].Attached);
        }
    }

    [Fact]
    public void Between_the_back_of_an_empty_chair_and_its_plate_no_touch_is_lost()
    {
        var plate = scene.plateAttachPoints[2];
        // Two screen points: the plate itself, and a spot one unit above the place on its chair.
        // The depth is dropped, as a finger has none.
        var (low, high) = (Camera.Main.WorldToScreen(plate.Transform.Position).XY(), Camera.Main.WorldToScreen(plate.chairAttachPoint.Transform.Position + Vector3.UnitY).XY());
        // Walks the line between them in steps of a fiftieth and asks at each point what a finger
        // there would mean.
        for (float t = 0; t <= 1; t += .02f) Assert.NotNull(Aim.MeantAt(Vector2.Lerp(low, high, t)));
    }

    [Fact]
    public void A_pan_that_is_let_go_over_a_free_plate_leaves_its_pancake_there_and_goes_home()
    {
        // The pancake is remembered now, because once it lies on the plate the pan no longer leads
        // to it.
        var (pancake, plate, finger) = (pan.fryingPanFoodAttachPoint.Attached!, scene.plateAttachPoints[0], Aim.For(pan));
        game.Finger.Press(finger);
        // Shifts the finger by the gap between pan food and plate, so that the pancake and not the
        // grip ends up over the plate. With the grip at x = 500, the food at 560 and the plate at
        // 800, the finger goes to 740.
        game.Finger.MoveTo(finger + OnScreen(plate) - OnScreen(pan.fryingPanFoodAttachPoint), seconds: .6f);
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.Equal((IAttachable)pancake, plate.Attached);
        Assert.True(pan.IsOnOven);

        static Vector2 OnScreen(IPart place) => Camera.Main.WorldToScreen(place.Transform.Position).XY();
    }

    [Fact]
    public void A_tap_on_an_empty_plate_or_the_oven_lets_a_pancake_fly()
    {
        // The plate has its turn first, while it is still empty; the pancake it sets flying may
        // land anywhere. WaitForPan then refills the pan for the oven's turn.
        foreach (var hint in new[] { scene.plateAttachPoints[0].crockery, scene.oven })
        {
            WaitForPan();
            Calm();
            game.Finger.Tap(hint);
            game.RunUntil(() => pan.fryingPanFoodAttachPoint.Attached == null, within: 2);
        }
    }

    [Fact]
    public void Whoever_a_pancake_is_held_before_gets_it_though_his_neighbours_hand_is_nearer()
    {
        Calm();
        game.Finger.Drag(pan.fryingPanFoodAttachPoint.Attached!, onto: zindle, seconds: .3f);
        Assert.True(zindle.IsHoldingProp);
        Assert.False(tobble.IsHoldingProp);
    }

    [Fact]
    public void A_child_that_was_put_before_the_stove_goes_back_to_the_table()
    {
        game.Finger.Drag(zindle, to: new Vector2(1640, 700));
        // Proves that Zindle has really left the chair; otherwise the wait for sitting could be
        // over before it began.
        Assert.False(zindle.IsAttached);
        game.RunUntil(() => zindle.IsSitting, within: 12);
    }

    [Fact]
    public void Never_are_there_more_than_two_dishes_from_the_pan_and_a_tap_on_the_empty_pan_has_one_eaten()
    {
        Toss(onto: scene.plateAttachPoints[0]);
        WaitForPan();
        Toss(onto: scene.plateAttachPoints[1]);
        // Six seconds are given for a third pancake to turn up, so the empty pan below means that
        // none is coming and not that it is late.
        game.Run(seconds: 6);
        Assert.Equal(2, pan.ActiveCookedFoods.Count);
        Assert.Null(pan.fryingPanFoodAttachPoint.Attached);
        game.Finger.Tap(pan);
        // With two dishes as the limit, a new pancake in the pan shows that one of them has been
        // eaten.
        WaitForPan();
    }

    /// <summary>
    /// The first row leaves the pancake alone and expects it to hang for 2.7 to 4 seconds; the
    /// second taps it and wants it down within 1.2. The upper bound serves as the limit of the wait
    /// too.
    /// </summary>
    [Theory]
    [InlineData(false, 2.7f, 4)]
    [InlineData(true, 0, 1.2f)]
    public void A_pancake_on_the_ceiling_drops_onto_the_plate_below_at_the_latest_when_it_is_tapped(bool isTapped, float earliest, float latest)
    {
        var spot = pan.targetAttachPoints.OfType<BreakfastTimeCeilingAttachPoint>().First();
        pan.FlipFood(spot);
        game.RunUntil(() => spot.Attached != null, within: 2);
        // The plate below counts as taken while the pancake still hangs above it, so nothing else
        // can be sent there meanwhile.
        Assert.False(spot.PlateAttachPoint.IsAvailable);
        Assert.IsType<FreakingState>(daddy.CurrentState);
        if (isTapped) game.Finger.Tap(spot.Attached!);
        // Read after the tap, so the time the tap itself needs does not count towards the fall.
        float since = Time.Now;
        game.RunUntil(() => spot.PlateAttachPoint.Attached != null, within: latest);
        Assert.InRange(Time.Now - since, earliest, latest);
        Assert.IsType<LaughingState>(zindle.CurrentState);
        game.RunUntil(() => daddy.IsHoldingFryingPan, within: 3);
    }

    [Fact]
    public void Only_pancakes_fly_to_the_ceiling_and_never_the_first_one()
    {
        // Asks for targets without flipping anything and without letting game time pass, and
        // counts how many are on the ceiling.
        int Flights(int tosses) => Enumerable.Range(0, tosses).Count(_ => pan.GetTargetAttachPoint() is BreakfastTimeCeilingAttachPoint);
        Assert.Equal(0, Flights(tosses: 1));
        // The choice is random, hence the wide range. The single request above has to come before
        // these, since it alone stands for the first toss.
        Assert.InRange(Flights(tosses: 100), 30, 80);
        // With the pancake gone the pan has nothing in it that may stick to the ceiling. The first
        // toss is long past here, so the zero below comes from the empty pan.
        pan.fryingPanFoodAttachPoint.Attached!.Transform.Destroy();
        game.Run(steps: 1);
        Assert.Equal(0, Flights(tosses: 100));
    }

    [Fact]
    public void A_child_without_a_seat_runs_to_a_tapped_plate_and_eats()
    {
        game.Finger.Drag(tobble, to: new Vector2(300, 200));
        game.Run(seconds: 1.5f);
        Toss(onto: scene.plateAttachPoints[2]);
        game.Finger.Tap(scene.plateAttachPoints[2].Attached!);
        game.RunUntil(() => tobble.CurrentState is EatingState, within: 8);
        // It must be the chair that belongs to the tapped plate, not just any free one.
        Assert.Equal(scene.plateAttachPoints[2].ChairAttachPoint, tobble.AttachPoint);
    }

    [Fact]
    public void Daddy_finds_the_last_free_plate_and_from_there_it_hops_to_whoever_has_a_hand_free()
    {
        game.RunUntil(() => mummy.IsHoldingFood, within: 15);
        Toss(onto: scene.plateAttachPoints[0]);
        // Mummy's food serves as a filler: with the pancake on plate 0 and this on plate 1, plate
        // 2 is left for Daddy to find.
        var fruit = (BreakfastTimeFoodProp)mummy.HeldProps[0];
        // Taken out of her hand and put down directly, without a finger, so that no throw can
        // choose another plate.
        fruit.Detach();
        scene.plateAttachPoints[1].Attach(fruit);
        WaitForPan();
        Calm();
        game.Finger.Tap(daddy);
        game.RunUntil(() => scene.plateAttachPoints[2].Attached != null, within: 8);
        var last = (BreakfastTimeFoodProp)scene.plateAttachPoints[2].Attached!;
        Calm();
        game.Finger.Tap(last);
        // Either child may catch it. Afterwards it must cease to exist, which is how these tests
        // recognise that something was eaten.
        game.RunUntil(() => zindle.HeldProps.Contains(last) || tobble.HeldProps.Contains(last), within: 2);
        game.RunUntil(() => !last.Exists(), within: 4);
    }

    [Fact]
    public void Whoever_has_a_pancake_in_the_hand_eats_it_and_then_the_tapped_one_on_the_plate()
    {
        Calm();
        var first = pan.fryingPanFoodAttachPoint.Attached!;
        game.Finger.Drag(first, onto: zindle, seconds: .3f);
        WaitForPan();
        Toss(onto: scene.plateAttachPoints[0]);
        Calm();
        var second = scene.plateAttachPoints[0].Attached!;
        // The first pancake must still be in the hand when the second is tapped, or there would be
        // no order to check.
        Assert.Contains(first, zindle.HeldProps);
        game.Finger.Tap(second);
        game.RunUntil(() => !first.Exists(), within: 4);
        // The wait above ends as soon as the first is gone, so this look falls between the two
        // meals and would catch them in the wrong order.
        Assert.True(second.Exists());
        game.RunUntil(() => !second.Exists(), within: 4);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cook_puts_the_pan_down_when_he_is_taken_away_and_comes_running_when_it_is_tapped_even_in_his_hand(bool isBroughtToHim)
    {
        // Emptied beforehand, so that the last WaitForPan needs a fresh pancake as well as the
        // returned cook.
        pan.fryingPanFoodAttachPoint.Attached!.Transform.Destroy();
        game.Finger.Drag(daddy, to: new Vector2(500, 300));
        game.Run(seconds: 2);
        Assert.Equal(pan.fryingPanOvenAttachPoint, pan.AttachPoint);
        if (isBroughtToHim) game.Finger.Drag(pan, onto: daddy, seconds: .6f);
        // One check for both rows: the pan is in his hand where it was brought to him, and still
        // out of it where it was left on the oven.
        Assert.Equal(isBroughtToHim, daddy.IsHoldingFryingPan);
        game.Finger.Tap(pan);
        // Both conditions are needed. In the second row he holds the pan from the start, so only
        // the place tells that he came running.
        game.RunUntil(() => daddy.IsAtOven && daddy.IsHoldingFryingPan, within: 6);
        WaitForPan();
    }

    [Fact]
    public void Whoever_is_put_down_before_a_dish_does_not_hide_it_for_long()
    {
        // Nobody sits there whose face he would hide.
        game.Finger.Drag(tobble, onto: scene.plateAttachPoints[2].chairAttachPoint, seconds: .6f);
        Toss(onto: scene.plateAttachPoints[1]);
        Calm();
        game.Finger.Drag(daddy, to: new Vector2(767, 456), seconds: .6f);
        game.Run(seconds: 1);
        // After one second he must still be away, which shows that the drag took him from the oven
        // at all.
        Assert.False(daddy.IsAtOven);
        game.Run(seconds: 10);
        Assert.True(daddy.IsAtOven || !HidesPlate(1));

        // Brings the plate along the line of sight to Daddy's depth and compares sideways there;
        // less than one unit counts as hidden. A plate seen at x = 2.3 is hidden by him at 1.5,
        // but not at 1.2.
        bool HidesPlate(int number) =>
            MathF.Abs(Utils.InSightLine(scene.plateAttachPoints[number].Transform.Position, daddy.Transform.Position.Z).X - daddy.Transform.Position.X) < 1;
    }

    [Fact]
    public void The_syrup_pours_three_times_over_what_is_served_and_goes_home()
    {
        var syrup = scene.mapleSyrup;
        var home = syrup.Transform.Position;
        Toss(onto: scene.plateAttachPoints[0]);
        Calm();
        int shakes = 0;
        // Subscribed before the tap, so that the first shake is counted too.
        syrup.OnPourSyrup += () => shakes++;
        game.Finger.Tap(syrup);
        // Stops at the first shake, because the bottle is only over the plate while it pours;
        // three seconds later it has to be home.
        game.RunUntil(() => shakes > 0, within: 2);
        Assert.Equal(scene.plateAttachPoints[0].SyrupAttachPoint, syrup.AttachPoint);
        game.Run(seconds: 3);
        Assert.Equal(3, shakes);
        Assert.True(Vector3.Distance(home, syrup.Transform.Position) < .01f);
        // The fourth time on the same plate is too much for whoever sits there.
        game.Finger.Tap(syrup);
        game.RunUntil(() => shakes == 4, within: 2);
        Assert.True(zindle.CurrentState is LaughingState or CheeringState);
    }

    [Fact]
    public void The_syrup_stops_when_the_child_lets_go_of_the_bottle()
    {
        var syrup = scene.mapleSyrup;
        Toss(onto: scene.plateAttachPoints[0]);
        Calm();
        // Pressed and moved by hand instead of dragged, as the finger must stay down while the
        // syrup is seen to flow.
        game.Finger.Press(syrup);
        game.Finger.MoveTo(scene.plateAttachPoints[0]);
        game.Run(seconds: 1.2f);
        Assert.True(syrup.syrupParticleSystem.IsPlaying);
        game.Finger.Lift();
        // Only a twentieth of a second is allowed, so the flow must end with the lift and not with
        // the end of a pour.
        game.Run(seconds: .05f);
        Assert.False(syrup.syrupParticleSystem.IsPlaying);
    }

    [Fact]
    public void Mummy_brings_one_healthy_thing_after_the_other_and_throws_it_onto_a_plate()
    {
        game.RunUntil(() => mummy.IsHoldingFood, within: 15);
        game.Run(seconds: 12);
        // Twelve seconds after the first thing arrived there must still be exactly one, so Mummy
        // does not gather a second.
        var food = Assert.IsType<BreakfastTimeHealthyFoodProp>(Assert.Single(mummy.HeldProps));
        game.Finger.Tap(mummy);
        game.RunUntil(() => food.AttachPoint is BreakfastTimePlateAttachPoint, within: 3);
        game.Run(seconds: 15);
        // As long as her food lies uneaten she fetches nothing more; the end of the test shows
        // that she does once it is gone.
        Assert.False(mummy.IsHoldingFood);

        // Whoever gets it into the hand eats it; then comes the next.
        game.Finger.Press(food);
        game.Finger.MoveTo(zindle.HeadTransform);
        game.Run(seconds: 1);
        game.Finger.Lift();
        game.Finger.Tap(zindle);
        game.RunUntil(() => !food.Exists(), within: 6);
        game.RunUntil(() => mummy.IsHoldingFood, within: 20);
    }

    [Fact]
    public void Daddy_takes_what_he_is_given_and_throws_it_onto_a_plate_without_letting_go_of_the_pan()
    {
        Toss(onto: scene.plateAttachPoints[0]);
        var food = (BreakfastTimeFoodProp)scene.plateAttachPoints[0].Attached!;
        game.Finger.Drag(food, onto: daddy);
        game.RunUntil(() => daddy.HeldProps.Contains(food), within: 2);
        game.Finger.Tap(food);
        game.RunUntil(() => food.AttachPoint is BreakfastTimePlateAttachPoint, within: 3);
        // Also checks the second half of the test's name, since it is met only with the pan in
        // Daddy's hand.
        WaitForPan();
        game.RunUntil(() => daddy.CurrentState is FryingFoodIdleState, within: 2);
    }

    [Fact]
    public void Food_that_is_let_go_in_the_air_never_stays_there()
    {
        Toss(onto: scene.plateAttachPoints[0]);
        var food = (BreakfastTimeFoodProp)scene.plateAttachPoints[0].Attached!;
        // The same food is carried to three places in turn, each time from wherever it landed
        // before, and has one second to find a hold.
        foreach (var place in new Vector2[] { new(1700, 900), new(960, 60), new(60, 500) })
        {
            game.Finger.Drag(food, to: place);
            game.Run(seconds: 1);
            Assert.True(food.IsAttached);
        }
        // A hand that must let go of it sends it to a plate.
        food.Detach();
        food.AttachToPoint(tobble.GetHoldPointFor(food, onlyIfAvailable: true));
        Assert.True(tobble.IsHoldingFood);
        food.Release();
        game.Run(seconds: 1);
        Assert.IsType<BreakfastTimePlateAttachPoint>(food.AttachPoint);
    }

    private BreakfastTimeTottle Who(Minihobbins kind) => scene.tottles.First(tottle => tottle.Minihobbin == kind);
    /// <summary>
    /// Both halves matter: a pancake can be ready in a pan that nobody holds. If both are true
    /// already, no time passes.
    /// </summary>
    private void WaitForPan() => game.RunUntil(() => pan.IsFoodInPanReady && daddy.IsHoldingFryingPan, within: 8);

    /// <summary>The children have cheered about a toss.</summary>
    private void Calm()
    {
        // A cheer may not have begun at the moment a dish lands, and both children would still
        // look idle. The short run lets it start, so the wait below catches its end.
        game.Run(seconds: .6f);
        game.RunUntil(() => zindle.IsIdle && tobble.IsIdle, within: 4);
    }

    /// <summary>
    /// Needs a pancake in the pan and an empty target. It does not wait for the pan itself, so
    /// callers that toss twice call WaitForPan in between.
    /// </summary>
    private void Toss(AttachPoint onto)
    {
        pan.FlipFood(onto);
        game.RunUntil(() => onto.Attached != null, within: 3);
    }
}

/// <summary>What happens at breakfast while the child is in another room.</summary>
public sealed class BreakfastInTheRingTests
{
    [Fact]
    public void Everybody_stays_in_the_kitchen_and_breakfast_goes_on_when_the_child_comes_back()
    {
        using var game = TestGame.Open<GetReadyForTheDaySet>(seed: 3);
        var ring = game.Find<TransitionSystem>();
        game.RunUntil(() => ring.IsReady, within: 5);
        while (BreakfastTimeSceneController.Instance is not { IsActiveScene: true }) Go(ring.TransitionRight);
        var scene = BreakfastTimeSceneController.Instance!;
        var tobble = scene.tottles.First(tottle => tottle.Minihobbin == Minihobbins.Tobble);
        // Mummy is on her way to the larder.
        game.Run(seconds: 8.2f);
        game.Finger.Drag(tobble, to: new Vector2(1500, 300));
        // One step right and one step left: away and back again, with six seconds spent at either
        // end.
        foreach (var arrow in new[] { ring.TransitionRight, ring.TransitionLeft })
        {
            Go(arrow);
            game.Run(seconds: 6);
        }
        Assert.True(scene.IsActiveScene);
        // Measured from the scene's own origin, because a scene in the ring need not lie at zero.
        Assert.All(scene.tottles, tottle => Assert.InRange(tottle.Transform.Position.X - scene.Scene.Origin.X, -8, 8));
        Assert.Contains(scene.tottles, tottle => tottle.IsHoldingFood);
        game.RunUntil(() => scene.fryingPan.IsFoodInPanReady, within: 8);
        Assert.True(Sounds.IsPlaying("sfx_rfd_pancake_frying_loop"));

        // Waits before the arrow so that it is not pressed in the middle of a transition, and
        // after it so that the caller goes on in the new room.
        void Go(Action arrow)
        {
            game.RunUntil(() => !ring.IsTransitionInProgress, within: 5);
            arrow();
            game.RunUntil(() => !ring.IsTransitionInProgress, within: 5);
        }
    }
}
