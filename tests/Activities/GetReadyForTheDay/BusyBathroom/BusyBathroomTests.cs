/*
 * Leads the family through the bathroom with taps and drags: toilet, washing hands, brushing
 * teeth, then the next one's turn. Each test opens its own set, and the helpers SitDown, WashHands
 * and BrushTeeth each carry one stage to its end. WashHands and BrushTeeth work on close-ups that
 * a tap must have opened before; LeaveAndReturn imitates a visit to another room by calling the
 * controller's transition handlers itself. Tests that start at the sink first tap the soap and
 * wait until the current tottle has arrived there.
 */
using System.Numerics;
using Diorama;
using Mabbo.GetReadyForTheDay;
using static Mabbo.GetReadyForTheDay.BathroomController;

namespace Mabbo.Tests;

public sealed class BusyBathroomTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<BusyBathroomSet>(seed: 4);
    private readonly BathroomController scene;
    private readonly HandWashingActivity hands;
    private readonly BrushingTeethActivity teeth;

    public BusyBathroomTests()
    {
        scene = game.Find<BathroomController>();
        (hands, teeth) = (scene.handWashingActivity, scene.brushingTeethActivity);
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_alone_lead_the_whole_family_through_the_bathroom()
    {
        var turns = new List<BusyBathroomTottle>();
        for (int turn = 0; turn < 5; turn++)
        {
            var tottle = scene.CurrentTottle;
            turns.Add(tottle);
            // Somebody who urgently has to go may be playing that animation instead of standing
            // idle; a tap is welcome in either case.
            game.RunUntil(() => tottle.IsIdle || tottle.IsNeedingToiletAnimationPlaying, within: 15);
            game.Finger.Tap(tottle);
            // The activity alone is not enough: he must also have arrived at the sink before the
            // tap on him can open the washing.
            game.RunUntil(() => scene.CurrentActivity == BathroomActivity.HandWashing && tottle.AttachPoint == scene.sink.SinkAttachPoint, within: 25);
            game.Finger.Tap(tottle);
            WashHands();
            Assert.Equal(BathroomActivity.TeethBrushing, scene.CurrentActivity);
            game.RunUntil(() => tottle.IsIdle, within: 6);
            game.Finger.Tap(tottle);
            BrushTeeth();
            Assert.NotEqual(tottle, scene.CurrentTottle);
        }
        // Five turns with four different tottles, the fifth being the first again: A, B, C, D, A.
        Assert.Equal(4, turns.Distinct().Count());
        Assert.Equal(turns[0], turns[4]);
    }

    [Fact]
    public void Whoever_has_to_go_says_so_even_when_a_child_has_led_him_to_the_sink_first()
    {
        var tottle = scene.CurrentTottle;
        game.RunUntil(() => tottle.IsIdle, within: 15);
        // Put at the sink directly, past the toilet, while the toilet is still his current
        // activity.
        tottle.AttachToPoint(scene.sink.SinkAttachPoint);
        game.RunUntil(() => tottle.IsNeedingToiletAnimationPlaying, within: 15);
    }

    [Fact]
    public void Called_to_the_sink_on_another_way_he_turns_round()
    {
        var tottle = scene.CurrentTottle;
        game.RunUntil(() => tottle.IsIdle, within: 15);
        tottle.AttachToPoint(scene.sink.SinkAttachPoint);
        // He leaves the sink of his own accord. A moment later he is under way, which is when the
        // soap calls him back.
        game.RunUntil(() => !tottle.IsAttached, within: 15);
        game.Run(seconds: .3f);
        game.Finger.Tap(scene.soap);
        // Three seconds are enough only if he turns round where he is.
        game.RunUntil(() => tottle.AttachPoint == scene.sink.SinkAttachPoint, within: 3);
    }

    [Fact]
    public void Whoever_is_taken_off_the_toilet_has_to_go_again()
    {
        var tottle = SitDown();
        game.Finger.Drag(tottle, to: new Vector2(900, 420), seconds: .8f);
        game.Run(seconds: 6);
        // Six seconds after being carried off he has neither been counted as done nor sat down
        // again by himself.
        Assert.Equal(BathroomActivity.Toilet, scene.CurrentActivity);
        Assert.True(scene.toilet.ToiletAttachPoint.IsAvailable);
        // An impatient finger does not keep him from it.
        for (int i = 0; i < 20; i++)
        {
            game.Finger.Tap(scene.toilet);
            game.Run(seconds: .1f);
        }
        game.RunUntil(() => scene.CurrentActivity == BathroomActivity.HandWashing, within: 15);
    }

    [Fact]
    public void What_the_child_leaves_behind_goes_on_when_it_returns()
    {
        var tottle = SitDown();
        LeaveAndReturn();
        // Whoever was left on the toilet is done.
        Assert.Equal(BathroomActivity.HandWashing, scene.CurrentActivity);
        game.RunUntil(() => tottle.AttachPoint == scene.sink.SinkAttachPoint, within: 12);

        game.Finger.Tap(scene.soap);
        Press("Turn on the water");
        LeaveAndReturn();
        // Leaving in the middle of washing closes the close-up but keeps the activity, so
        // WashHands below starts again from the water.
        Assert.False(hands.Transform.IsActive);
        Assert.Equal(BathroomActivity.HandWashing, scene.CurrentActivity);
        game.Finger.Tap(scene.soap);
        WashHands();
        // A finger that still taps the confetti does not begin all over again.
        game.Finger.Tap(scene.soap);
        Assert.False(hands.Transform.IsActive);

        game.Finger.Tap(scene.toothBrushCup);
        // Stops as soon as the teeth are clean instead of waiting for the close-up to shut,
        // because the child is to leave during the celebration.
        BrushTeeth(untilSeen: () => teeth.brushingStep.dirt.TrueForAll(corner => corner.IsClean));
        game.RunUntil(() => !teeth.brushingStep.bathroomToothbrush.Transform.IsActive, within: 5);
        // What is being celebrated counts, and the next one comes to the toilet by itself.
        LeaveAndReturn(seconds: 1);
        Assert.NotEqual(tottle, scene.CurrentTottle);
        // Nobody has tapped the toilet here; the next one must come near it unasked.
        game.RunUntil(() => Vector3.Distance(scene.CurrentTottle.Transform.Position, scene.toilet.Transform.Position) < 3.5f, within: 7);
    }

    [Fact]
    public void Hands_stay_together_under_the_water_whatever_a_finger_does()
    {
        // The first tap on the soap calls the tottle to the sink, the second, once he is attached
        // there, opens the washing.
        game.Finger.Tap(scene.soap);
        game.RunUntil(() => scene.CurrentTottle.IsAttached, within: 12);
        game.Finger.Tap(scene.soap);
        Press("Turn on the water");
        game.Run(seconds: 1);
        game.Finger.Tap(hands.handsController.hands[0]);
        game.Finger.Drag(hands.handsController.hands[1], to: new Vector2(1500, 500), seconds: .3f);
        game.Run(seconds: .2f);
        // One hand was tapped and the other pulled away, yet the animation for both together must
        // still be playing.
        Assert.Equal("Rubbing", hands.handsController.handsAnimator.Playing()!.Name);
    }

    [Fact]
    public void A_towel_that_is_brought_to_one_hand_dries_both()
    {
        game.Finger.Tap(scene.soap);
        game.RunUntil(() => scene.CurrentTottle.IsAttached, within: 12);
        game.Finger.Tap(scene.soap);
        // Ends before the towel is asked for, unlike WashHands, so that the test can bring it to a
        // hand itself.
        SoapAndRinseHands();
        var towel = hands.handWashingSteps.OfType<DryingHandsStep>().Single().towel;
        game.RunUntil(() => towel.Transform.IsActive, within: 12);
        game.Finger.Drag(towel, onto: hands.handsController.hands[1]);
        game.RunUntil(() => towel.IsTowelDryingHands, within: 2);
        // Though it was dropped on one hand, the towel must have moved to its own drying place.
        Assert.True(Vector3.Distance(towel.destinationTransform.Position, towel.Transform.Position) < .01f);
    }

    [Fact]
    public void Teeth_get_clean_only_under_a_brush_that_scrubs_and_are_dirty_again_the_next_time()
    {
        game.Finger.Tap(scene.soap);
        game.RunUntil(() => scene.CurrentTottle.IsAttached, within: 12);
        game.Finger.Tap(scene.toothBrushCup);
        game.Run(seconds: 1);
        var (brush, corner) = (teeth.brushingStep.bathroomToothbrush, teeth.brushingStep.dirt[0]);
        var home = brush.Transform.Position;
        game.Finger.Drag(brush, onto: corner, seconds: .5f);
        // The brush rests on the corner for five seconds without scrubbing; that must clean
        // nothing, nor send the brush home.
        game.Run(seconds: 5);
        Assert.False(corner.IsClean);
        Assert.NotEqual(home, brush.Transform.Position);
        for (int i = 0; i < 4; i++)
        {
            game.Finger.Tap(corner);
            game.Run(seconds: 2);
        }
        Assert.True(corner.IsClean);
        game.Run(seconds: 1);
        Assert.Equal(home, brush.Transform.Position); // not before the nose

        // Closing and opening again brings the dirt back, both in the flag and in the picture,
        // whose opacity is checked as well.
        game.Finger.Tap(teeth.closeButton);
        game.Finger.Tap(scene.toothBrushCup);
        game.Run(seconds: 1);
        Assert.False(corner.IsClean);
        Assert.True(corner.dirtImagesFood[0].Colour.A > .9f);
    }

    /// <summary>
    /// Fractions of the picture's width and height: .08 and .92 lie near its sides at the ears, and
    /// .5 with .8 is the forehead.
    /// </summary>
    [Theory, InlineData(.08f, .62f), InlineData(.92f, .62f), InlineData(.5f, .8f)]
    public void A_tap_on_an_ear_or_the_forehead_makes_the_head_shake_with_laughter(float x, float y)
    {
        game.Finger.Tap(scene.soap);
        game.RunUntil(() => scene.CurrentTottle.IsAttached, within: 12);
        game.Finger.Tap(scene.toothBrushCup);
        game.Run(seconds: 1);
        var picture = teeth.mouthImage.Rect;
        game.Finger.Tap(picture.ToScreen(picture.Area.At(new(x, y))));
        game.Run(seconds: .1f);
        Assert.NotEqual(Quaternion.Identity, teeth.face.Transform.LocalRotation);
    }

    /// <summary>
    /// Presumes that the current tottle still has the toilet before him; the extra second lets him
    /// settle before he is disturbed.
    /// </summary>
    private BusyBathroomTottle SitDown()
    {
        game.Finger.Tap(scene.toilet);
        game.RunUntil(() => scene.CurrentTottle.IsSitting, within: 12);
        game.Run(seconds: 1);
        return scene.CurrentTottle;
    }

    /// <summary>
    /// Away, in and in complete must be called in this order. The game runs on in between, so the
    /// scene lives through the absence.
    /// </summary>
    private void LeaveAndReturn(float seconds = 6)
    {
        scene.HandleTransitionAway();
        game.Run(seconds);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.Run(seconds: 1);
    }

    /// <summary>
    /// Waits for a button of that name which exists and is active, then a little longer before
    /// tapping it.
    /// </summary>
    private void Press(string button)
    {
        game.RunUntil(() => Aim.Find(button) is { IsActive: true }, within: 12);
        game.Run(seconds: .2f);
        game.Finger.Tap(Aim.Find(button)!);
    }

    private void WashHands()
    {
        SoapAndRinseHands();
        Press("Towel");
        game.RunUntil(() => !hands.Transform.IsActive, within: 20);
    }

    private void SoapAndRinseHands()
    {
        Press("Turn on the water");
        Press("Soap bottle");
        game.RunUntil(() => hands.CurrentStep is SoapingHandsStep, within: 8);
        // Rubs left and right in turn until the step changes. The limit of twenty keeps a step
        // that does not end from holding the test for ever.
        for (int i = 0; hands.CurrentStep is SoapingHandsStep && i < 20; i++)
        {
            game.Finger.Tap(hands.handsController.hands[i % 2]);
            game.Run(seconds: .6f);
        }
        Press("Turn on the water again");
    }

    /// <summary>
    /// Gives each corner up to six scrubs of two seconds and stops early once it is clean. Without
    /// an argument it returns only when the close-up has shut.
    /// </summary>
    private void BrushTeeth(Func<bool>? untilSeen = null)
    {
        game.Run(seconds: 1);
        foreach (var corner in teeth.brushingStep.dirt)
            for (int i = 0; i < 6 && !corner.IsClean; i++)
            {
                game.Finger.Tap(corner);
                game.Run(seconds: 2);
            }
        Assert.All(teeth.brushingStep.dirt, corner => Assert.True(corner.IsClean, corner.Name));
        // First the stars dance.
        game.RunUntil(untilSeen ?? (() => !teeth.Transform.IsActive), within: 16);
    }
}
