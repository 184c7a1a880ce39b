/*
 * Plays the scene in which a mother and a child look after a baby with milk, a teddy, a pram and a
 * camera. The constructor opens a fresh game for each test case and waits until Zindle holds the
 * teddy, so tests start from a settled room. They act through the simulated finger or, where only
 * the outcome matters, place characters and props directly. RunUntil then waits for a state within
 * a limit of game seconds, and assertions check places, held props and the size of the baby's
 * heart. Several tests guard what the picture shows: nobody may end up hidden, overlapping or out
 * of view.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using Mabbo.ZindleMeetsBabyMimbi;

namespace Mabbo.Tests;

public sealed class EntertainBabyTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<EntertainBabySet>(seed: 3);
    private readonly EntertainingMimbiSceneController scene;
    private readonly EntertainingMimbiHeartController heart;

    public EntertainBabyTests()
    {
        scene = game.Find<EntertainingMimbiSceneController>();
        heart = scene.mimbiHeartController;
        game.RunUntil(() => scene.zindle.HeldProps.Contains(scene.teddyProp), within: 12);
        // Zindle has the teddy by now. The extra second lets the movement around it come to rest.
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_children_take_turns_and_whoever_leaves_puts_the_teddy_back()
    {
        scene.HandleTransitionAway();
        game.Run(seconds: 1);
        Assert.False(scene.zindle.Transform.IsActive);
        Assert.False(scene.teddyProp.IsAttached);
        scene.HandleTransitionIn();
        Assert.True(scene.tobble.Transform.IsActive);
        // Tobble has taken Zindle's turn after a second away. Below, no time passes between
        // leaving and returning, and the turn must stay where it is.
        Assert.Equal([scene.mummy, scene.tobble], scene.CurrentTottles);
        // Whoever is back at once finds the same one.
        scene.HandleTransitionAway();
        scene.HandleTransitionIn();
        Assert.Equal([scene.mummy, scene.tobble], scene.CurrentTottles);
    }

    [Fact]
    public void Mummy_brings_the_milk_and_the_empty_bottle_comes_back_full()
    {
        var home = scene.milkProp.Transform.Position;
        Give(scene.milkProp, scene.mummy);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.mummy);
        game.RunUntil(() => scene.mimbiTottle.CurrentState is DrinkingState, within: 8);
        game.RunUntil(() => heart.HeartSize == 1, within: 6);
        game.Run(seconds: 1);
        // Compared without tolerance: the bottle has to return to exactly where it stood.
        Assert.Equal(home, scene.milkProp.Transform.Position);
        Assert.Equal(0, scene.milkProp.Get<Drink>()!.NumDrinksTaken);
        Assert.True(scene.milkProp.IsTouchable);
    }

    /// <summary>
    /// There is no Assert here. The two waits with their limits are the whole check.
    /// </summary>
    [Fact]
    public void Two_taps_on_the_milk_and_the_baby_drinks()
    {
        game.Finger.Tap(scene.milkProp);
        // Waits for Mummy to be idle as well, so that the second tap finds her ready to pass the
        // milk on.
        game.RunUntil(() => scene.mummy.HeldProps.Contains(scene.milkProp) && scene.mummy.IsIdle, within: 8);
        game.Finger.Tap(scene.milkProp);
        game.RunUntil(() => scene.mimbiTottle.CurrentState is DrinkingState, within: 8);
    }

    [Fact]
    public void Whoever_has_fetched_the_milk_waits_beside_the_baby()
    {
        game.Finger.Drag(scene.pram, to: Aim.At(scene.pram) + new Vector2(600, 0), seconds: .3f);
        game.Run(seconds: 8);
        game.Finger.Tap(scene.milkProp);
        game.RunUntil(() => scene.mummy.HeldProps.Contains(scene.milkProp), within: 8);
        game.Run(seconds: 6);
        // The difference is signed: Mummy must stand 1 to 4 units to the right of the baby,
        // neither on top of it nor on its other side.
        Assert.InRange(scene.mummy.Transform.Position.X - scene.mimbiTottle.Transform.Position.X, 1, 4);
    }

    [Fact]
    public void Whoever_brings_the_teddy_to_a_baby_in_Mummy_s_arms_stands_beside_it()
    {
        Give(scene.mimbiPropWrapper, scene.mummy);
        // From the child's side the nearest way ends before the baby.
        scene.zindle.Transform.Position = scene.mummy.Transform.Position - new Vector3(1, 0, 4);
        // The condition itself makes the attempt, so it is repeated until Zindle accepts or 2
        // seconds are over.
        game.RunUntil(() => scene.zindle.TryGivePropToMimbi(), within: 2);
        game.RunUntil(() => scene.mimbiTottle.HeldProps.Contains(scene.teddyProp), within: 8);
        Assert.True(MathF.Abs(scene.zindle.Transform.Position.X - scene.mimbiTottle.Face().X) > 1.4f);
    }

    [Fact]
    public void Whoever_holds_the_bottle_by_its_lower_end_to_the_baby_s_face_lets_it_drink_too()
    {
        // The finger takes the bottle .1 above its origin and goes to .6 above the origin of the
        // baby's head. It is not lifted afterwards: drinking has to begin while the bottle is
        // still held.
        game.Finger.Press(Camera.Main.WorldToScreen(scene.milkProp.Transform.Position.Add(y: .1f)).XY());
        game.Finger.MoveTo(Camera.Main.WorldToScreen(scene.mimbiTottle.HeadTransform.Position.Add(y: .6f)).XY(), seconds: .8f);
        game.RunUntil(() => scene.mimbiTottle.CurrentState is DrinkingState, within: 1.5f);
    }

    [Fact]
    public void Behind_the_pram_nobody_stays_even_where_furniture_stands_beside_it()
    {
        game.Finger.Drag(scene.pram, to: Aim.At(scene.pram) + new Vector2(600, 0), seconds: .3f);
        game.Run(seconds: 8);
        // Compares X alone, because someone standing behind the pram is near it in the picture
        // whatever the depth.
        Assert.True(MathF.Abs(scene.mummy.Transform.Position.X - scene.pram.Transform.Position.X) > 2);
    }

    [Fact]
    public void A_baby_with_its_teddy_drinks_too()
    {
        Give(scene.teddyProp, scene.mimbiTottle);
        // Leaves time between the two joys, as the heart ignores one that follows another at once.
        // The teddy makes 1 and the milk makes 2.
        game.Run(seconds: 3);
        game.Finger.Drag(scene.milkProp, onto: scene.mimbiTottle, seconds: .8f);
        game.RunUntil(() => heart.HeartSize == 2, within: 4);
        // The bottle must neither push out the teddy nor stay in the baby's hands.
        Assert.Equal([scene.teddyProp], scene.mimbiTottle.HeldProps);
    }

    [Fact]
    public void Whoever_lets_go_in_haste_over_a_hand_means_it()
    {
        game.Finger.Drag(scene.cameraProp, onto: scene.mummy, seconds: .3f);
        // Checked with no game time in between: the hand takes the prop at the moment the finger
        // lets go, even after a drag of .3 seconds.
        Assert.Contains(scene.cameraProp, scene.mummy.HeldProps);
        game.Finger.Drag(scene.mimbiPropWrapper, onto: scene.mummy, seconds: .3f);
        game.Run(seconds: 1);
        // Taking the baby makes Mummy give up the camera, so the wrapper is the one thing left in
        // her hands.
        Assert.Equal([scene.mimbiPropWrapper], scene.mummy.HeldProps);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_an_empty_pram_makes_room_for_a_photo(bool isEmpty)
    {
        // Mummy takes the baby out of the pram. In the other case it stays in, and the pram must
        // remain in the picture.
        if (isEmpty) game.Finger.Drag(scene.mimbiPropWrapper, onto: scene.mummy, seconds: .8f);
        game.Run(seconds: 1);
        var photos = ((VodoRiderCamera)scene.cameraProp).vodoRiderController.PhotoEffect;
        bool wasLeftOut = false;
        game.Finger.Tap(scene.cameraProp);
        game.RunUntil(() =>
        {
            // The pram leaves the default layer for a short time, so this is gathered at each
            // check while waiting. Looking afterwards would find the layer already restored.
            wasLeftOut |= scene.pram.Transform.Layer != Layers.Default;
            return photos.IsShowing;
        }, within: 5);
        Assert.Equal(isEmpty, wasLeftOut);
        Assert.Equal(Layers.Default, scene.pram.Transform.Layer);
    }

    [Fact]
    public void The_fourth_joy_bursts_the_heart_and_one_at_a_time_counts()
    {
        int bursts = 0;
        heart.OnHeartBurst += () => bursts++;
        for (int joy = 1; joy <= 4; joy++)
        {
            heart.GrowHeart();
            // The second call comes at once and must not count. After 2.6 seconds the next one
            // does.
            heart.GrowHeart();
            // The sizes run 1, 2, 3, 0. At the fourth joy the size is already 0 while the burst
            // has not yet been announced, which is why bursts is still 0 here.
            Assert.Equal(joy % 4, heart.HeartSize);
            Assert.Equal(0, bursts);
            game.Run(seconds: 2.6f);
        }
        Assert.Equal(1, bursts);
        Assert.Equal(Vector3.Zero, heart.heartTransform.LocalScale);
    }

    [Fact]
    public void Pushing_the_pram_pleases_the_baby_once_in_each_ride()
    {
        for (int push = 0; push < 3; push++)
        {
            // Goes to 1300, then 500, then 1300, so each push moves the pram a long way.
            game.Finger.Drag(scene.pram, to: new Vector2(push % 2 == 0 ? 1300 : 500, 250), seconds: 1.5f);
            game.Run(seconds: 2.6f);
        }
        // The pauses of 2.6 seconds would let the heart grow again, as the joy test shows. The
        // size of 1 therefore comes from the pram counting once, not from the heart refusing.
        Assert.Equal(1, heart.HeartSize);
        Assert.True(scene.pramMimbiPoint.IsOccupiedBy(scene.mimbiPropWrapper));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_hides_behind_the_pram_pops_up_or_is_uncovered(bool isPushedAway)
    {
        Give(scene.mimbiPropWrapper, scene.mummy);
        game.Run(seconds: 1);
        // Attached directly, which spares the way there and starts the hiding at a known moment.
        scene.pramHidePoint.Attach(scene.zindle);
        game.Run(seconds: 1);
        if (isPushedAway) game.Finger.Drag(scene.pram, to: new Vector2(1500, 250), seconds: .8f);
        // With the pram pushed away Zindle must be startled within 1 second. Left alone, Zindle
        // moves up to the waving point within 3. Either way the heart grows once, and Zindle ends
        // unattached on the ground.
        game.RunUntil(() => isPushedAway ? scene.zindle.CurrentState is FreakingState : scene.pramWavePoint.IsOccupiedBy(scene.zindle),
            within: isPushedAway ? 1 : 3);
        game.RunUntil(() => heart.HeartSize == 1, within: 8);
        Assert.False(scene.zindle.IsAttached);
        Assert.Equal(scene.zindle.GroundLevel, scene.zindle.Transform.Position.Y, .01f);
    }

    [Fact]
    public void Whoever_is_carried_past_a_hiding_place_hides_only_where_the_finger_rests()
    {
        var places = new List<AttachPoint>();
        // Records each place Mummy is attached to on the way, since looking at the end would miss
        // one she had already left.
        scene.mummy.OnAttached += (_, place) => places.Add(place);
        // The finger holds Mummy at her aim point, not at her origin. Adding the distance between
        // the two on the screen brings her origin, and not the finger, over the hiding place.
        var behindArmchair = Aim.At(scene.armchairHidePoint) + Aim.At(scene.mummy) - Camera.Main.WorldToScreen(scene.mummy.Transform.Position).XY();
        game.Finger.Press(scene.mummy);
        game.Finger.MoveTo(behindArmchair, seconds: 1.5f);
        // Goes on without a pause, so the armchair is passed but never rested on. Later the finger
        // stays for a second, and then the place has to take her.
        game.Finger.MoveTo(behindArmchair with { X = 1750 }, seconds: .8f);
        Assert.DoesNotContain(scene.armchairHidePoint, places);
        game.Finger.MoveTo(behindArmchair, seconds: .8f);
        game.Run(seconds: 1);
        game.Finger.Lift();
        Assert.Equal(scene.armchairHidePoint, scene.mummy.AttachPoint);
    }

    [Fact]
    public void Nobody_pops_up_from_behind_the_pram_where_somebody_stands()
    {
        // Puts Zindle on the ground 2.3 units to the left of the hiding place, close to where
        // Mummy will come up.
        scene.zindle.Transform.Position = scene.pramHidePoint.Transform.Position with { Y = scene.zindle.GroundLevel } - 2.3f * Vector3.UnitX;
        scene.pramHidePoint.Attach(scene.mummy);
        game.RunUntil(() => scene.pramWavePoint.IsOccupiedBy(scene.mummy), within: 5);
        game.Run(seconds: .5f);
        Assert.True(Vector3.Distance(scene.mummy.Transform.Position, scene.zindle.Transform.Position) > 1.3f);
    }

    [Fact]
    public void Whoever_climbs_out_of_the_shelf_lands_beside_who_stands_before_it()
    {
        scene.zindle.Transform.Position = scene.shelfJumpOutPoint.Position;
        scene.mummy.AttachToPoint(scene.shelfhidePoint);
        // Both conditions are needed: Mummy is off the shelf while still in the air, and her place
        // counts only after landing.
        game.RunUntil(() => !scene.mummy.IsAttached && scene.mummy.CurrentState is not JumpingState, within: 8);
        Assert.True(Vector3.Distance(scene.mummy.Transform.Position, scene.zindle.Transform.Position) > 1.5f);
    }

    [Fact]
    public void Whoever_climbs_out_of_the_shelf_does_not_hide_the_baby_on_the_sofa()
    {
        scene.mimbiPropWrapper.AttachToPoint(scene.mimbiCouchSitPointLeft);
        scene.zindle.Transform.Position = scene.childStartPoint_onScreen.Position.Add(x: -.6f);
        scene.zindle.Get<TottleManners>()!.Enabled = false;
        scene.mummy.AttachToPoint(scene.shelfhidePoint);
        game.RunUntil(() => !scene.mummy.IsAttached && scene.mummy.CurrentState is not JumpingState, within: 8);
        var mummy = scene.mummy.Transform.Position;
        // Measured as the camera sees it. The baby's place is carried along the line of sight to
        // Mummy's depth, and there she has to be more than 1.3 units to the side. Their plain
        // distance in the room would not tell whether she covers the baby.
        Assert.True(MathF.Abs(Utils.InSightLine(scene.mimbiTottle.Transform.Position, mummy.Z).X - mummy.X) > 1.3f);
    }

    [Fact]
    public void Whoever_hides_with_the_baby_s_teddy_hops_over_the_armchair_and_not_into_it()
    {
        scene.zindle.AttachToPoint(scene.armchairHidePoint);
        game.RunUntil(() => scene.zindle.TryGivePropToMimbi(), within: 2);
        game.RunUntil(() => scene.zindle.CurrentState is not JumpingState, within: 2);
        Assert.False(scene.zindle.IsWithinSomething(scene.zindle.Transform.Position));
    }

    [Fact]
    public void Whoever_rides_along_on_the_pram_jumps_down_beside_it()
    {
        scene.pramStandAttachPoint.Attach(scene.mummy);
        game.RunUntil(() => !scene.mummy.IsAttached && scene.mummy.IsIdle && scene.mummy.IsTouchable, within: 8);
        // An exact match, so Mummy ends on the jump point itself and does not walk on before she
        // is idle.
        Assert.Equal(scene.pramJumpDetachPoint.Position, scene.mummy.Transform.Position);
    }

    [Fact]
    public void A_baby_on_the_floor_is_picked_up_and_carried_to_the_sofa()
    {
        game.Finger.Drag(scene.mimbiPropWrapper, to: new Vector2(700, 300), seconds: 1);
        game.Run(seconds: 3.2f);
        // Makes sure that the baby really lies on the floor. Had it slid into a seat or the pram,
        // the rest would test something else.
        Assert.False(scene.mimbiPropWrapper.IsAttached);
        game.Finger.Tap(scene.mimbiPropWrapper);
        game.RunUntil(() => scene.mummy.HeldProps.Contains(scene.mimbiPropWrapper), within: 10);
        game.Run(seconds: 1.5f);
        // The pram stands before its middle.
        scene.couch.TouchInput.OnTouch!(null, 0, MabboTouchInputType.Tap);
        game.RunUntil(() => scene.mimbiCouchSitPointRight.IsOccupiedBy(scene.mimbiPropWrapper), within: 10);
    }

    [Fact]
    public void Mummy_with_the_baby_steps_out_from_behind_the_pram_whose_rim_would_hide_its_mouth()
    {
        scene.mummy.TryPickUp(scene.mimbiPropWrapper);
        // Starts Mummy at a place behind the pram that she has to leave on her own, as nothing
        // touches her in the 8 seconds that follow.
        scene.mummy.Transform.Position = new(-1.4f, 0, .9f);
        game.Run(seconds: 8);
        // Takes the baby's face, not Mummy's position, because it is the mouth that has to be
        // seen. The sign asks for the right side of the pram.
        Assert.True(scene.mimbiTottle.Face().X - scene.pram.Transform.Position.X > 2);
    }

    [Fact]
    public void Whoever_has_brought_the_baby_a_toy_does_not_stay_behind_the_pram_as_if_she_sat_in_it()
    {
        scene.mummy.TryPickUp(scene.mimbiPropWrapper);
        game.Run(seconds: 2);
        Assert.True(scene.zindle.TryGivePropToMimbi());
        game.RunUntil(() => scene.mimbiTottle.HeldProps.Contains(scene.teddyProp), within: 10);
        game.Run(seconds: 5);
        // Fails only if both hold: Z below 1 and less than 1.8 to the side. Z 1.2 right at the
        // pram passes, and so does Z .5 at a distance of 2.
        Assert.False(scene.zindle.Transform.Position is { Z: < 1 } place && MathF.Abs(place.X - scene.pram.Transform.Position.X) < 1.8f);
    }

    [Fact]
    public void Whoever_fetches_the_baby_from_the_edge_of_the_picture_is_seen()
    {
        game.Finger.Drag(scene.mimbiPropWrapper, to: new Vector2(1900, 500), seconds: .3f);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.mimbiPropWrapper);
        game.RunUntil(() => scene.mummy.HeldProps.Contains(scene.mimbiPropWrapper), within: 10);
        // As she reaches for it her arms are wider.
        game.Run(seconds: 1);

        var place = scene.mummy.Transform.Position;
        // InsidePicture gives the place moved into view. If it hardly differs from where Mummy
        // stands, she was in view already.
        Assert.Equal(place.X, Utils.InsidePicture(scene.mummy, place).X, tolerance: .1f);
    }

    [Fact]
    public void A_tap_on_the_pram_brings_the_baby_back_into_it()
    {
        Give(scene.mimbiPropWrapper, scene.mummy);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.pram);
        game.RunUntil(() => scene.pramMimbiPoint.IsOccupiedBy(scene.mimbiPropWrapper), within: 4);
        // Nobody stands before it or behind it then.
        game.Run(seconds: 4);
        Assert.True(MathF.Abs(scene.mummy.Transform.Position.X - scene.pram.Transform.Position.X) > 2);
    }

    [Fact]
    public void Whoever_carries_the_baby_does_not_stop_on_the_way_to_wave()
    {
        scene.zindle.PutEverythingDown();
        Give(scene.mimbiPropWrapper, scene.mummy);
        game.Run(seconds: 1);
        scene.armchair.TouchInput.OnTouch!(null, 0, MabboTouchInputType.Tap);
        game.Run(seconds: .3f);
        // Called .3 seconds after the tap, while Mummy is on her way to the armchair. Whatever the
        // time-out sets off must not keep her from arriving within 4 seconds.
        scene.HandleTimeOut();
        game.RunUntil(() => scene.armchairSeat.IsOccupiedBy(scene.mimbiPropWrapper), within: 4);
    }

    [Fact]
    public void After_a_wild_minute_everybody_is_here_and_all_toys_can_be_had()
    {
        // Sixty seconds of random touches. The limit of 70 below leaves some room for the script
        // to end.
        var fingers = FingerScript.Parse(["random 60"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 70);
        foreach (var tottle in scene.CurrentTottles)
        {
            // Everyone gets up to 20 seconds to finish what the last touches began, so that a
            // place in the middle of a movement is not judged.
            game.RunUntil(() => tottle.IsIdle && tottle.IsTouchable, within: 20);
            Assert.True(Camera.Main.IsPointInViewport(tottle.Transform.Position), $"{tottle.Name} is at {tottle.Transform.Position}");
        }
        game.RunUntil(() => scene.mimbiTottle.IsIdle, within: 10);
        Assert.All([scene.teddyProp, scene.milkProp, scene.cameraProp, scene.mimbiPropWrapper],
            toy => Assert.True(toy.IsTouchable && Camera.Main.IsPointInViewport(toy.Transform.Position), toy.Name));
    }

    /// <summary>
    /// Hands over a prop without the finger. It waits until the receiver is idle and asserts the
    /// result, so a refusal shows up here and not as a puzzling failure later in the test.
    /// </summary>
    private void Give(BaseProp prop, MabboTottle to)
    {
        game.RunUntil(() => to.IsIdle, within: 4);
        Assert.True(to.TryPickUp(prop));
    }
}
