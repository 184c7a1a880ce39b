/*
 * Plays the super slide scene in a simulated game and checks the ways a rider gets up and down: by
 * the stairs from window to window, on balloons, set somewhere by hand, and on the slide. The
 * constructor waits until all five riders stand in the queue, so a test begins with a full line,
 * zindle at its head and tobble next. Small helpers bring a rider to the tower top or hand out
 * balloons. The tests then mix finger input with direct calls on the controllers and wait, within
 * a limit, for the state they expect.
 */
using System.Numerics;
using Diorama;
using Mabbo.DayAtTheFair;
using Mabbo.AttachPoints;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Tests.DayAtTheFair;

public sealed class SuperSlideTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SuperSlideSet>(seed: 7);
    private readonly SuperSlideSceneController scene;
    private readonly SuperSlideTottle[] riders;

    public SuperSlideTests()
    {
        scene = game.Find<SuperSlideSceneController>();
        riders = [scene.zindle, scene.tobble, scene.daddy, scene.velka, scene.fennick];
        game.RunUntil(() => riders.All(scene.tottleQueue.Contains), within: 6);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_is_tapped_the_first_one_climbs_from_window_to_window_slides_down_and_stands_in_line_again()
    {
        // Fennick is tapped but zindle must climb, because a tap on somebody in line sends up the
        // head of the queue.
        game.Finger.Tap(scene.fennick);
        ClimbToTheTop(scene.zindle);
        Assert.True(Camera.Main.Transform.Position.Y > scene.towerTopPoint.Position.Y);

        game.Finger.Tap(scene.zindle);
        game.RunUntil(() => scene.slideController.IsSliding(scene.zindle), within: 3);
        // Having stopped sliding does not yet prove that he is down, so his height must be near
        // the ground too.
        game.RunUntil(() => !scene.slideController.IsSliding(scene.zindle) && scene.zindle.Transform.Position.Y < .5f, within: 10);
        game.RunUntil(() => scene.tottleQueue.Contains(scene.zindle), within: 12);
        Assert.Equal(scene.cameraController.bottomPoint.Position.Y, Camera.Main.Transform.Position.Y, tolerance: .01f);
        // Zindle has joined again behind the others, which leaves tobble at the head.
        Assert.Equal(scene.tobble, scene.tottleQueue.FirstInQueue);
    }

    [Fact]
    public void Whoever_is_let_go_among_those_who_wait_hops_into_line()
    {
        game.Finger.Drag(scene.zindle, onto: scene.daddy, seconds: .5f);
        // Zindle was first before he was picked up and must get that place back, not one at the
        // end of the line.
        game.RunUntil(() => scene.tottleQueue.FirstInQueue == scene.zindle, within: 1.2f);
    }

    /// <summary>
    /// Takes zindle out of the queue and sets him aside, so that tobble is the head and the tap
    /// sends him up. It relies on the full line the constructor waited for.
    /// </summary>
    private void SendTobbleUp()
    {
        scene.tottleQueue.TryDequeueTottle(out _);
        scene.zindle.Transform.Position = new(6, 0, -4);
        game.Finger.Tap(scene.tobble);
        ClimbToTheTop(scene.tobble);
    }

    [Fact]
    public void Daddy_does_not_stay_up_there_when_Tobble_has_slid_down_before_he_came()
    {
        SendTobbleUp();
        // Unlike the next test, this one does not wait for IsOnTop, so tobble can leave while
        // daddy is still on his way.
        game.RunUntil(() => scene.daddy.IsAttached, within: 8);
        game.Finger.Tap(scene.tobble);
        game.RunUntil(() => scene.slideController.IsSliding(scene.tobble), within: 4);
        game.RunUntil(() => scene.tottleQueue.Contains(scene.tobble) && scene.tottleQueue.Contains(scene.daddy), within: 30);
    }

    [Fact]
    public void Daddy_runs_up_to_frightened_Tobble_and_both_slide_down()
    {
        SendTobbleUp();
        // Both must have come to rest at the top before the tap, since that single tap on tobble
        // has to send the two of them down.
        game.RunUntil(() => scene.daddyHobbinController.IsOnTop && scene.daddy.IsIdle, within: 12);
        game.RunUntil(() => scene.tobble.IsIdle, within: 8);

        game.Finger.Tap(scene.tobble);
        game.RunUntil(() => scene.slideController.IsSliding(scene.tobble) && scene.slideController.IsSliding(scene.daddy), within: 8);
        game.RunUntil(() => scene.tottleQueue.Contains(scene.tobble) && scene.tottleQueue.Contains(scene.daddy), within: 25);
    }

    [Fact]
    public void Tobble_who_is_put_back_onto_the_tower_follows_Daddy_down_the_slide()
    {
        SendTobbleUp();
        game.RunUntil(() => scene.daddyHobbinController.IsOnTop && scene.daddy.IsIdle && scene.tobble.IsIdle, within: 20);
        // Daddy is sent by the controller and not by a tap, so that tobble stays behind.
        scene.slideController.PerformSlide(scene.daddy);
        game.Run(seconds: 2);
        // Detaching and attaching stands in for a finger that lifts tobble and sets him back on a
        // free place.
        scene.tobble.Detach();
        scene.tobble.AttachToPoint(scene.towerTopAttachPoints.Find(point => point.IsAvailable));
        game.RunUntil(() => scene.slideController.IsSliding(scene.tobble), within: 5);
        // Daddy must still be under way, which shows that tobble followed him and did not wait for
        // his arrival.
        Assert.True(scene.slideController.IsSliding(scene.daddy));
    }

    [Fact]
    public void Two_balloons_carry_a_rider_up_the_camera_flies_along_and_a_tap_sets_him_on_the_tower()
    {
        // Fennick stands right behind her.
        for (int i = 0; i < 2; i++)
        {
            // Takes a balloon that is fastened somewhere but not in a hand, so the second pass
            // does not pick the one already given.
            var balloon = game.Scene.FindAll<SuperSlideBalloon>().First(one => one.AttachPoint is not (null or PropHoldPoint));
            game.Finger.Press(balloon);
            // Each balloon needs a hand of its own, and IsAvailable leaves out the one that was
            // filled in the first pass.
            game.Finger.MoveTo(scene.velka.AllInChildren<PropHoldPoint>().First(hand => hand.IsAvailable && balloon.Contains(hand)));
            game.Run(seconds: .5f);
            game.Finger.Lift();
        }
        game.RunUntil(() => scene.velka.IsFloating && scene.velka.Transform.Position.Y > scene.towerTopPoint.Position.Y, within: 15);
        game.Run(seconds: 1);
        Assert.True(Camera.Main.IsPointInViewport(scene.velka.HeadTransform.Position));

        scene.HandleTottleTapped(scene.velka);
        game.RunUntil(() => scene.towerTopAttachPoints.Contains(scene.velka.AttachPoint!), within: 4);
        game.Run(seconds: .5f);
        // Landing on the tower must also take the balloons from her, or she would still be holding
        // a prop here.
        Assert.False(scene.velka.IsHoldingProp);
    }

    [Fact]
    public void The_camera_flies_along_although_somebody_waits_at_a_window()
    {
        game.Finger.Tap(scene.zindle);
        // Being in the tower and touchable at once is taken as the sign that zindle waits at a
        // window.
        game.RunUntil(() => scene.stairsController.IsTottleAscendingTower(scene.zindle) && scene.zindle.IsTouchable, within: 12);
        Give(scene.velka, balloons: 2);
        game.Run(seconds: 5);
        Assert.True(Camera.Main.IsPointInViewport(scene.velka.HeadTransform.Position));
    }

    [Fact]
    public void Whoever_flies_stays_on_the_tower_when_he_is_put_there()
    {
        Give(scene.velka, balloons: 2);
        game.RunUntil(() => scene.velka.Transform.Position.Y > scene.towerTopPoint.Position.Y, within: 15);
        game.Run(seconds: 3);
        game.Finger.Drag(scene.velka, scene.towerTopAttachPoints[1]);
        // These two seconds give her the time to float off again, so the check shows that she
        // really stays.
        game.Run(seconds: 2);
        Assert.Contains(scene.velka.AttachPoint, scene.towerTopAttachPoints);
    }

    [Fact]
    public void Whoever_is_left_up_there_comes_down_after_the_one_who_slid()
    {
        Give(scene.velka, balloons: 2);
        game.RunUntil(() => scene.velka.Transform.Position.Y > scene.towerTopPoint.Position.Y, within: 15);
        scene.fennick.AttachToPoint(scene.towerTopAttachPoints[1]);
        scene.slideController.PerformSlide(scene.zindle);
        scene.cameraController.Down(duration: 1, shouldForce: false);
        // Nobody is tapped, so the one who floats and the one set on the tower must both come down
        // by themselves before all five are below 1.
        game.RunUntil(() => riders.All(rider => rider.Transform.Position.Y < 1), within: 45);
    }

    [Fact]
    public void Who_loses_his_balloons_high_up_comes_down_softly_on_a_new_one()
    {
        Give(scene.velka, balloons: 2);
        game.RunUntil(() => scene.velka.Transform.Position.Y > 12, within: 15);
        scene.velka.LetGoOfAll();
        game.RunUntil(() => scene.velka.IsHoldingProp, within: 1);
        game.Run(seconds: .5f);
        // She let go above 12, so still being above 6 half a second after the new balloon came
        // shows that she is not plunging.
        Assert.True(scene.velka.Transform.Position.Y > 6);
        game.RunUntil(() => !scene.velka.IsInAir && scene.velka.IsIdle, within: 10);
    }

    [Fact]
    public void A_climber_who_is_pulled_out_of_the_window_leaves_the_tower_to_the_next_one()
    {
        game.Finger.Tap(scene.zindle);
        // The height above 4 makes sure he is at a window well off the ground, and idle means he
        // is not moving between two of them.
        game.RunUntil(() => scene.stairsController.IsTottleAscendingTower(scene.zindle) && scene.zindle.IsTouchable && scene.zindle.IsIdle
            && scene.zindle.Transform.Position.Y > 4, within: 12);
        game.Run(seconds: .5f);
        game.Finger.Press(scene.zindle);
        game.Finger.MoveTo(new Vector2(300, 500), seconds: .5f);
        game.Finger.Lift();
        game.RunUntil(() => !scene.zindle.IsInAir && scene.zindle.IsIdle, within: 12);
        // Pulling him out must clear the tower's occupant. The rest of the test proves it by
        // letting tobble in.
        Assert.False(scene.stairsController.IsAnyoneInTower);

        // Tobble can be tapped only when he is at rest and the camera has come back down to him.
        game.RunUntil(() => scene.tobble.IsIdle && Camera.Main.Transform.Position.Y < 7, within: 12);
        game.Finger.Tap(scene.tobble);
        game.RunUntil(() => scene.stairsController.IsAnyoneInTower, within: 8);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_waits_at_a_window_is_seen_again_when_the_camera_has_followed_somebody_down(bool areOthersThere)
    {
        game.Finger.Tap(scene.zindle);
        game.RunUntil(() => scene.stairsController.IsTottleAscendingTower(scene.zindle) && scene.zindle.IsTouchable, within: 12);
        game.Finger.Tap(scene.zindle);
        game.Run(seconds: 5);
        // Sends the camera down by hand, as if it had followed somebody. The run of .3 seconds
        // outlasts the move of .2.
        scene.cameraController.Down(duration: .2f, shouldForce: false);
        game.Run(seconds: .3f);
        // With true the others stay on the ground and tobble is tapped. With false all four fly
        // off on two balloons each, so no one is left below. The camera must find zindle again in
        // both cases.
        if (areOthersThere) game.Finger.Tap(scene.tobble);
        else foreach (var rider in riders.Except([scene.zindle])) Give(rider, balloons: 2);
        game.RunUntil(() => Camera.Main.IsPointInViewport(scene.zindle.HeadTransform.Position), within: 10);
    }

    [Fact]
    public void The_camera_comes_down_to_the_riders_even_if_it_still_sees_an_ear_of_somebody()
    {
        scene.daddy.Detach();
        scene.daddy.Transform.Position = new(4, 0, 1);
        scene.cameraController.MoveTo(scene.stairsController.windowPaths[0].CameraPoint, duration: .5f, shouldForce: false);
        game.Run(seconds: .6f);
        // Confirms the premise: daddy is still partly in view from the first window, and the
        // camera must go down to the bottom all the same.
        Assert.True(scene.daddy.IsVisible);
        game.RunUntil(() => Vector3.Distance(Camera.Main.Transform.Position, scene.cameraController.bottomPoint.Position) < .01f, within: 5);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whoever_is_set_onto_the_slide_slides_down_from_there(int seat)
    {
        // Tobble is let go right on a seat without climbing first, and that alone must start the
        // slide.
        game.Finger.Drag(scene.tobble, onto: scene.slideController.seats[seat].Seat, seconds: 1);
        game.RunUntil(() => scene.slideController.IsSliding(scene.tobble), within: 2);
        game.RunUntil(() => scene.tottleQueue.Contains(scene.tobble), within: 20);
    }

    [Fact]
    public void Who_stands_where_riders_land_gets_into_line_before_one_comes_down()
    {
        scene.fennick.Detach();
        // This is the spot where riders come off the slide, so fennick stands in daddy's way.
        scene.fennick.Transform.Position = scene.slideController.departurePoint.Position;
        scene.slideController.PerformSlide(scene.daddy);
        // The limit is the length of the slide itself, so fennick has to be gone before daddy
        // arrives, as the last check confirms.
        game.RunUntil(() => scene.tottleQueue.Contains(scene.fennick), within: scene.slideController.SlideDuration);
        Assert.True(scene.slideController.IsSliding(scene.daddy));
    }

    [Fact]
    public void Two_who_come_down_after_each_other_cheer_side_by_side_and_in_nobody_who_was_just_put_there()
    {
        scene.slideController.PerformSlide(scene.tobble);
        game.Run(seconds: .5f);
        scene.slideController.PerformSlide(scene.daddy);
        game.RunUntil(() => !scene.slideController.IsSliding(scene.tobble), within: 10);
        // Fennick is put there only after tobble has landed and while daddy is still sliding, so
        // daddy's landing place has to take a newcomer into account.
        scene.fennick.Detach();
        scene.fennick.Transform.Position = scene.slideController.departurePoint.Position;
        game.RunUntil(() => !scene.slideController.IsSliding(scene.daddy), within: 2);
        game.Run(seconds: 1);
        foreach (var other in new[] { scene.tobble, scene.fennick })
            Assert.True(Vector3.Distance(scene.daddy.Transform.Position, other.Transform.Position) > 1.3f);
    }

    [Fact]
    public void Whoever_is_put_before_the_door_climbs_up_whoever_stands_first_in_line()
    {
        // Velka is not the head of the queue, so this differs from a tap, which sends up whoever
        // is first.
        game.Finger.Drag(scene.velka, onto: scene.doorTapComponent, seconds: .5f);
        game.RunUntil(() => scene.stairsController.IsTottleAscendingTower(scene.velka), within: 8);
    }

    [Fact]
    public void After_a_wild_minute_everybody_gets_into_line_again()
    {
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        // The script plays 60 seconds of random input, and the limit leaves ten to spare.
        game.RunUntil(() => fingers.IsDone, within: 70);
        game.Run(seconds: 12);
        // Random play can leave riders attached at places other than the queue. They are freed,
        // and all balloons are let go, because the check is about finding the way back into line
        // from there.
        foreach (var rider in riders.Where(rider => rider.IsAttached && !scene.tottleQueue.Contains(rider))) rider.Detach();
        foreach (var rider in riders) rider.LetGoOfAll();
        game.RunUntil(() => riders.All(scene.tottleQueue.Contains), within: 120);
        // Standing in line is not enough: a rider left hidden or deaf to touch would still count
        // as queued.
        game.RunUntil(() => riders.All(rider => rider is { IsTouchable: true, IsVisible: true }), within: 10);
    }

    /// <summary>
    /// Takes a rider from the start of his climb to a place on the tower top by tapping him on at
    /// each window. The loop taps once less than there are window paths, so four paths would mean
    /// three taps. He must already have been sent up, or the first wait runs out.
    /// </summary>
    private void ClimbToTheTop(SuperSlideTottle rider)
    {
        game.RunUntil(() => scene.stairsController.IsTottleAscendingTower(rider), within: 8);
        for (int window = 0; window < scene.stairsController.windowPaths.Length - 1; window++)
        {
            // Without this pause the rider could still look idle and touchable from the stop
            // before, and the tap would come too early.
            game.Run(seconds: .5f);
            game.RunUntil(() => rider is { IsTouchable: true, IsIdle: true }, within: 6);
            game.Run(seconds: .5f);
            game.Finger.Tap(rider);
        }
        game.RunUntil(() => scene.towerTopAttachPoints.Contains(rider.AttachPoint!) && rider.IsIdle, within: 10);
    }

    /// <summary>
    /// Hands out balloons without any finger input. Two are what the tests use to make a rider
    /// float.
    /// </summary>
    private void Give(SuperSlideTottle rider, int balloons)
    {
        for (int i = 0; i < balloons; i++) rider.Get<SuperSlideBalloonBehaviour>()!.GiveBalloon();
    }
}
