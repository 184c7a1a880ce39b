/*
 * Tests the Ferris wheel and the guests and smoothie stand around it. Taps and drags give the
 * wheel momentum, it glides to a resting angle, and it reports start and stop through
 * OnToggleFerrisWheelRotating. Guests ride, feel sick, climb in and fetch cups, while the stand
 * puts out a new cup when one is taken. The constructor waits until Zindle sits in the boarding
 * seat, and several tests depend on having that rider from the start.
 */
using System.Numerics;
using Diorama;
using Mabbo.DayAtTheFair;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests.DayAtTheFair;

public sealed class RoundWeGoTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<RoundWeGoSet>(seed: 5);
    private readonly RoundWeGoSceneController scene;
    private readonly FerrisWheel wheel;

    public RoundWeGoTests()
    {
        scene = game.Find<RoundWeGoSceneController>();
        wheel = game.Find<FerrisWheel>();
        game.RunUntil(() => scene.intoFerrisWheelSeat.IsOccupiedBy(scene.zindle), within: 20);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_whirl_the_wheel_and_it_comes_to_rest_with_upright_seats()
    {
        Assert.True(Sounds.IsPlaying(FairBand.WALTZ));
        int starts = 0, ends = 0;
        // The assignment to _ is there only to make the conditional a statement. What counts is
        // which of the two counters goes up.
        wheel.OnToggleFerrisWheelRotating += isRotating => _ = isRotating ? starts++ : ends++;
        game.Finger.Tap(wheel);
        // One tap gives between 80 and 90 in the negative direction. After five, counting the
        // star, it is at most 180 and not over 400, so the pushes do not simply add up.
        Assert.InRange(wheel.ReactiveMomentum.Value, -90, -80);
        for (int i = 0; i < 3; i++) game.Finger.Tap(wheel);
        game.Finger.Tap(scene.star);
        Assert.InRange(wheel.ReactiveMomentum.Value, -180, -160);

        Assert.True(Sounds.IsPlaying(FairBand.GALLOP));

        game.RunUntil(() => !wheel.IsRotating, within: 8);
        game.Run(seconds: 3);
        Assert.False(Sounds.IsPlaying(FairBand.GALLOP));
        // Five taps in a row make one start and one end, because the wheel never stopped in
        // between, and the momentum ends at exactly 0.
        Assert.Equal((1, 1, 0f), (starts, ends, wheel.ReactiveMomentum.Value));
        Assert.Contains(wheel.preferredZRotations, angle => MathF.Abs(angle - wheel.Transform.LocalEulerAngles.Z) < 1.1f);
        // An upward part above .999 allows a seat to lean by about two and a half degrees.
        Assert.All(wheel.seatAttachPoints, seat => Assert.True(seat.Transform.Up.Y > .999f));
    }

    /// <summary>
    /// From 100 a clear push decides the direction: 30 leads up to 180 and -30 down to 90. With
    /// next to none the angle below is expected: .5 gives 90, and 359.5 gives 270 although 0 is
    /// only half a degree further round.
    /// </summary>
    [Theory]
    [InlineData(100, 30, 180)]
    [InlineData(100, -30, 90)]
    [InlineData(100, .5f, 90)]
    [InlineData(359.5f, 0, 270)]
    public void It_glides_on_to_the_next_resting_angle(float angle, float momentum, float expected)
    {
        // Its own list of angles keeps the expected numbers independent of how the scene's wheel
        // is set up.
        wheel.preferredZRotations = [0, 90, 180, 270];
        wheel.SetMomentum(momentum);
        Assert.Equal(expected, wheel.GetPreferredAngle(new(0, 0, angle)).Z);
    }

    [Fact]
    public void A_finger_takes_the_wheel_along_and_one_that_holds_it_still_makes_no_noise()
    {
        var hub = Camera.Main.WorldToScreen(wheel.Transform.Position).XY();
        var chair = wheel.additionalDragComponents[4].Transform;
        var before = chair.Position;
        game.Finger.Press(hub + new Vector2(120, 0));
        // From (120, 0) to (85, 85) is an eighth of a turn at nearly the same distance from the
        // hub, about 120, so the finger follows the rim and the chair on that side rises.
        game.Finger.MoveTo(hub + new Vector2(85, 85), seconds: .4f);
        Assert.True(chair.Position.Y > before.Y + .5f);

        int ends = 0;
        wheel.OnToggleFerrisWheelRotating += isRotating => ends += isRotating ? 0 : 1;
        game.Run(seconds: 4);
        // Four seconds of holding still must not report a stop. The wheel may come to rest only
        // after the finger has gone.
        Assert.Equal(0, ends);
        game.Finger.Lift();
        game.RunUntil(() => !wheel.IsRotating, within: 3);

        // Also pulls from one chair straight to another, which does not follow the rim, and
        // expects the wheel to stop after that too.
        game.Finger.Drag(wheel.additionalDragComponents[4], wheel.seatAttachPoints[3], seconds: .3f);
        game.RunUntil(() => !wheel.IsRotating, within: 6);
    }

    [Fact]
    public void Riders_have_fun_until_it_is_too_much()
    {
        var skin = scene.zindle.sickRenderers[0].Colour;
        game.Finger.Tap(wheel);
        game.RunUntil(() => scene.zindle.CurrentState is LaughingState or CheeringState, within: 3);
        // Taps quickly enough to keep the wheel whirling until he has had too much. The loop may
        // also end by its count, hence the assertion after it.
        for (int i = 0; i < 60 && scene.zindle.CurrentState is not (DizzyState or SickState); i++)
        {
            game.Finger.Tap(wheel);
            game.Run(seconds: .3f);
        }
        Assert.True(scene.zindle.CurrentState is DizzyState or SickState);
        // Somebody who is dizzy or sick already cannot be made sick again. The same call succeeds
        // once he is idle.
        Assert.False(scene.zindle.Sick(new IdleState()));
        game.RunUntil(() => scene.zindle.IsIdle, within: 5);

        Assert.True(scene.zindle.Sick(new IdleState()));
        game.Run(seconds: 1.3f);
        // The colour is compared with the one stored before the first tap, first to see it change
        // and then to see it return within two seconds.
        Assert.NotEqual(skin, scene.zindle.sickRenderers[0].Colour);
        game.RunUntil(() => scene.zindle.sickRenderers[0].Colour == skin, within: 2);
    }

    [Fact]
    public void Who_is_let_go_before_a_chair_sits_down_on_it()
    {
        foreach (var (guest, seat) in new[] { (scene.tobble, 1), (scene.daddy, 2), (scene.mummy, 3) })
        {
            game.Finger.Drag(guest, wheel.seatAttachPoints[seat]);
            Assert.True(wheel.seatAttachPoints[seat].IsOccupiedBy(guest));
        }
        game.Run(seconds: .2f);
        Assert.True(scene.daddy.IsSitting && scene.daddy.IsIdle);
    }

    [Fact]
    public void Who_is_held_while_the_wheel_turns_and_let_go_hangs_beside_no_chair()
    {
        var held = Camera.Main.WorldToScreen(scene.zindle.HeadTransform.Position).XY();
        game.Finger.Press(held);
        game.Finger.MoveTo(held + new Vector2(0, 60), seconds: .2f);
        // The finger returns to where it took hold of him, so he is held right before the chair he
        // came from when the wheel starts.
        game.Finger.MoveTo(held, seconds: .2f);
        game.Run(seconds: .2f);
        // With the other hand.
        wheel.TouchInput.OnTouch!.Invoke(null, 0, Mabbo.Input.MabboTouchInputType.Tap);
        game.Run(seconds: .25f);
        game.Finger.Lift();
        game.Run(seconds: 3);
        // Either he has no seat, or he is exactly at it. The pattern gives seat a value only when
        // there is one, and only then is the distance measured.
        Assert.True(scene.zindle.AttachPoint is not { } seat || Vector3.Distance(seat.Transform.Position, scene.zindle.Transform.Position) < .01f);
    }

    [Fact]
    public void When_the_wheel_has_turned_empty_one_guest_gets_in()
    {
        // Takes the rider out first, so that the three turns below are made with an empty wheel.
        game.Finger.Drag(scene.zindle, scene.zindle.SeekPoint);
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(scene.star);
            game.RunUntil(() => !wheel.IsRotating, within: 8);
            game.Run(seconds: .5f);
        }
        game.RunUntil(() => wheel.ReactiveAttached.Count > 0, within: 8);
        // Four more seconds would show a second guest following the first, and exactly one is
        // allowed.
        game.Run(seconds: 4);
        Assert.Single(wheel.ReactiveAttached);
    }

    [Fact]
    public void A_cup_is_fetched_emptied_and_filled_again()
    {
        var stand = scene.smoothieMachine;
        var cup = stand.CurrentDrink!;
        game.Finger.Tap(cup);
        game.RunUntil(() => cup.AttachPoint is Mabbo.AttachPoints.PropHoldPoint, within: 8);
        // The stand must already offer another cup by the time the first is in somebody's hand.
        Assert.True(stand.HasDrink && stand.CurrentDrink != cup);

        // Single makes sure that exactly one of the four has fetched it, whoever that was.
        var guest = new[] { scene.tobble, scene.mummy, scene.daddy, scene.zindle }.Single(guest => guest.HeldProps.Contains(cup));
        for (int i = 0; i < 3; i++)
        {
            // Each tap waits until he is idle, so that it starts a new sip and does not fall into
            // the last one.
            game.RunUntil(() => guest.IsIdle, within: 5);
            game.Finger.Tap(guest);
            game.Run(seconds: .2f);
        }
        game.RunUntil(() => cup.ReadyToSpawn, within: 5);
        Assert.False(guest.IsHoldingProp);
        // The counter is back at 0, so the cup that returns to the stand is a full one.
        Assert.Equal(0, cup.Get<Mabbo.Props.Drink>()!.NumDrinksTaken);
    }

    [Fact]
    public void A_smoothie_spills_only_while_the_wheel_turns()
    {
        var cup = scene.smoothieMachine.CurrentDrink!;
        Assert.True(scene.zindle.TryPickUp(cup));
        game.Run(seconds: 1);
        // Being held by a rider is not enough to spill, as the second before the tap shows.
        Assert.False(cup.splashEffect.IsPlaying);
        game.Finger.Tap(wheel);
        game.Run(seconds: .5f);
        Assert.True(cup.splashEffect.IsPlaying);
    }

    [Fact]
    public void Of_the_cups_in_the_grass_only_one_hops_back_to_the_empty_stand()
    {
        var stand = scene.smoothieMachine;
        // Detaching a cup changes CurrentDrink, so the loop empties the stand cup by cup until it
        // is null. They land two apart at -5, -3, -1 and so on, clear of each other.
        for (int i = 0; stand.CurrentDrink is { } cup; i++)
        {
            cup.Detach();
            cup.Transform.Position = new(2 * i - 5, 0, -3.8f);
        }
        game.RunUntil(() => stand.HasDrink, within: 8);
        // After the first cup has returned, the extra eight seconds would reveal a second one that
        // hops back as well. All but one must still lie about.
        game.Run(seconds: 8);
        Assert.Equal(stand.splashyDrinks.Count - 1, stand.splashyDrinks.Count(cup => cup.IsLyingAbout));
    }

    [Fact]
    public void Whoever_walks_by_does_not_push_a_full_glass_along()
    {
        var (daddy, cup) = (scene.daddy, scene.smoothieMachine.CurrentDrink!);
        game.RunUntil(() => daddy.IsIdle, within: 5);
        daddy.Transform.Position = new(-7, 0, -3.9f);
        cup.Detach();
        cup.Transform.Position = new(-5, 0, -3.8f);
        game.Run(seconds: .5f);
        // The way from -7 towards -2 passes the glass at -5, with a depth only .1 different. The
        // checks below want him beyond it and the glass within .2 of its place.
        daddy.Seek(scene.Scene.Create("Beyond the glass", new Vector3(-2, 0, -3.9f)), stoppingDistance: .5f, doRun: true);
        game.RunUntil(() => daddy.IsIdle, within: 5);
        Assert.True(daddy.Transform.Position.X > -4);
        Assert.Equal(-5, cup.Transform.Position.X, tolerance: .2f);
        // The glass must have stayed put as a body that physics can still move, and not because it
        // was frozen.
        Assert.False(cup.Get<Body>()!.IsKinematic);
    }

    [Fact]
    public void A_glass_that_falls_onto_another_one_hops_off()
    {
        var stand = scene.smoothieMachine;
        // Both get the same X and Z, one on the ground and one two units above it, so the second
        // falls onto the first. CurrentDrink is read again in each pass, since the first cup has
        // left the stand.
        foreach (float height in new[] { 0, 2 })
        {
            var cup = stand.CurrentDrink!;
            cup.Detach();
            cup.Transform.Position = new(7, height, -3.8f);
        }
        game.Run(seconds: 2);
        // Lying on top of another glass would put one of them above .2.
        Assert.All(stand.splashyDrinks.Where(cup => cup.IsLyingAbout), cup => Assert.InRange(cup.Transform.Position.Y, -.2f, .2f));
    }

    [Fact]
    public void Whoever_has_a_glass_before_his_feet_steps_beside_it()
    {
        var (daddy, cup) = (scene.daddy, scene.smoothieMachine.CurrentDrink!);
        game.RunUntil(() => daddy.IsIdle, within: 5);
        cup.Detach();
        cup.Transform.Position = daddy.Transform.Position + new Vector3(.3f, 0, -.6f);
        // They start .3 apart, so a distance above 1 shows that he has moved aside on his own.
        game.RunUntil(() => daddy.IsIdle && MathF.Abs(daddy.Transform.Position.X - cup.Transform.Position.X) > 1, within: 5);
    }

    [Fact]
    public void Who_takes_a_sip_on_the_way_back_goes_on_afterwards()
    {
        var mummy = scene.mummy;
        game.RunUntil(() => mummy.IsIdle, within: 5);
        mummy.Transform.Position = scene.smoothieMachine.way.counter.Position;
        var cup = scene.smoothieMachine.CurrentDrink!;
        Assert.True(mummy.TryPickUp(cup));
        game.RunUntil(() => mummy.IsIdle && mummy.HeldProps.Contains(cup), within: 3);
        TottleStandPoint.CallStrays(game.Scene);
        // The tap must catch her while she is still walking, because the test is about a way that
        // is broken off and taken up again.
        game.Run(seconds: .6f); // not yet behind Tobble
        game.Finger.Tap(cup);
        Assert.IsType<DrinkingState>(mummy.CurrentState);
        // Being idle alone would also fit somebody who stopped where she drank, so her distance to
        // her own SeekPoint is checked too.
        game.RunUntil(() => mummy.IsIdle && Vector3.Distance(mummy.Transform.Position, mummy.SeekPoint.Position) < .5f, within: 10);
    }

    [Fact]
    public void Who_comes_back_meets_two_of_the_family_and_their_friends()
    {
        var cup = scene.smoothieMachine.CurrentDrink!;
        Assert.True(scene.tobble.TryPickUp(cup));
        scene.HandleTransitionAway();
        game.Run(steps: 2);
        // Leaving takes the cup out of the guest's hand and frees the boarding seat within two
        // steps, before anybody returns.
        Assert.True(cup.ReadyToSpawn);
        Assert.True(scene.intoFerrisWheelSeat.IsAvailable);

        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.Run(seconds: 1);
        Assert.Equal(2, new[] { scene.zindle, scene.tobble, scene.mummy, scene.daddy }.Count(guest => guest.Transform.IsActive));
        Assert.True(scene.velka.Transform.IsActive && scene.fennick.Transform.IsActive);
    }

    [Fact]
    public void After_a_wild_minute_everybody_is_seen_and_there_is_something_to_drink()
    {
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 70);
        // Waits for the wheel and the stand first, since the last random touches may still be
        // having their effect.
        game.RunUntil(() => scene.smoothieMachine.HasDrink && !wheel.IsRotating, within: 8);
        foreach (var guest in new[] { scene.zindle, scene.tobble, scene.mummy, scene.daddy })
        {
            game.RunUntil(() => guest.IsIdle, within: 8);
            Assert.True(Camera.Main.IsPointInViewport(guest.Transform.Position), $"{guest.Name} is at {guest.Transform.Position}");
        }
    }

    [Fact]
    public void However_it_is_flung_it_comes_to_rest()
    {
        var hub = Camera.Main.WorldToScreen(wheel.Transform.Position).XY();
        for (int i = 0; i < 60; i++)
        {
            // The sixty flings vary in start, length and distance from the hub, which grows from
            // 60 to 237. The sine changes sign, so they go both ways round, in 1 to 20 steps.
            float begin = i * 2.4f, way = 1.5f * MathF.Sin(i), far = 60 + 3 * i;
            game.Finger.Press(hub + far * Outline.Angle(begin));
            for (int step = 1; step <= 1 + i % 20; step++) game.Finger.MoveTo(hub + far * Outline.Angle(begin + way * step / (1 + i % 20)), seconds: .034f);
            // In each third pass the finger rests for i steps before it is lifted, so the wheel is
            // also let go from a standstill.
            if (i % 3 == 0) game.Run(steps: i);
            game.Finger.Lift();
            game.RunUntil(() => !wheel.IsRotating, within: 8);
        }
    }
}
