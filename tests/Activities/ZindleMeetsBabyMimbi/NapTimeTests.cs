/*
 * Plays the nursery, where stars, curtains, music, milk and rocking bring a baby to sleep until
 * Tobble or the clock wakes it. The constructor shows a carousel of two scenes, since some tests
 * leave and return, waits until transitions are ready and gives the nursery 8 seconds to settle.
 * Tests use the simulated finger or start Daddy's routines directly, then read the needs
 * controller, whose sleepy state rises with each thing that helps. LetMimbiSleep and LetTobbleCome
 * bring the game into the states that later steps build on.
 */
using System.Numerics;
using Diorama;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using Mabbo.ZindleMeetsBabyMimbi;
using static Mabbo.ZindleMeetsBabyMimbi.NaptimeNeedsController;

namespace Mabbo.Tests;

public sealed class NapTimeTests : IDisposable
{
    private readonly TestGame game = TestGame.Show(new Ring(), seed: 3);
    private readonly NaptimeSceneController scene;
    private readonly NaptimeNeedsController needs;

    /// <summary>The nursery, and somewhere else to go.</summary>
    private sealed class Ring : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("ZindleMeetsBabyMimbi/NapTime", "ZindleMeetsBabyMimbi/EntertainBaby");
    }

    public NapTimeTests()
    {
        game.RunUntil(() => TransitionSystem.Instance!.IsReady, within: 20);
        scene = game.Find<NaptimeSceneController>();
        needs = scene.needsController;
        game.Run(seconds: 8);
    }

    public void Dispose() => game.Dispose();

    private bool IsTobbleHere => scene.tobblePeeking.Transform.IsActive;

    /// <summary>
    /// Expects that nothing helps yet. The stars with the curtains count as two and lead to
    /// LyingSleepy, and the lullaby is the third, which fills the needs at the moment of the tap.
    /// </summary>
    private void LetMimbiSleep()
    {
        // The stars draw the curtains.
        game.Finger.Tap(scene.starProjector);
        game.Run(seconds: 1);
        game.Finger.Tap(scene.naptimeBoombox);
        Assert.True(needs.AllNeedsFilled);
    }

    /// <summary>
    /// Chance decides whether Tobble or the clock ends a nap, so naps are repeated, up to 8 times,
    /// until he is there. After a nap without him, 8 seconds pass so that the room is ready for the
    /// next one.
    /// </summary>
    private void LetTobbleCome()
    {
        for (int nap = 0; nap < 8 && !IsTobbleHere; nap++)
        {
            LetMimbiSleep();
            game.RunUntil(() => IsTobbleHere || !needs.AllNeedsFilled, within: 10);
            if (!IsTobbleHere) game.Run(seconds: 8);
        }
        Assert.True(IsTobbleHere);
    }

    /// <summary>
    /// Holds the prop over its target for .6 seconds before letting go, so that the target can
    /// react to it while the finger is still down.
    /// </summary>
    private void Put(BaseProp prop, IPart onto)
    {
        game.Finger.Press(prop);
        game.Finger.MoveTo(onto, seconds: .6f);
        game.Run(seconds: .6f);
        game.Finger.Lift();
    }

    [Fact]
    public void Whatever_helps_for_the_third_time_lets_the_baby_sleep_until_somebody_wakes_it()
    {
        bool hasTobbleCome = false, hasClockCalled = false;
        // Goes on until both endings have been seen, because one nap shows just one of them. The
        // last assertion fails if 8 naps were not enough.
        for (int nap = 0; nap < 8 && !(hasTobbleCome && hasClockCalled); nap++)
        {
            LetMimbiSleep();
            game.RunUntil(() => scene.mimbi.CurrentState is NaptimeSleepingState, within: 6);
            bool isTobble = false;
            // Keeps a sighting of Tobble even if he is gone at the next check. The single |
            // evaluates both sides, and the wait ends when he comes or when the baby is awake.
            game.RunUntil(() => (isTobble |= IsTobbleHere) | !needs.AllNeedsFilled, within: 10);
            // Waits for both, as with Tobble the nap is over only when he has left too.
            game.RunUntil(() => !needs.AllNeedsFilled && !IsTobbleHere, within: 40);
            (hasTobbleCome, hasClockCalled) = (hasTobbleCome | isTobble, hasClockCalled | !isTobble);

            Assert.Equal(SleepyStates.None, needs.CurrentSleepyState);
            Assert.True(scene.curtains.IsOpen && !scene.naptimeBoombox.IsPlaying && !scene.starProjector.IsTurnedOn);
            game.Run(seconds: 6);
            Assert.True(scene.zindle.IsTouchable && scene.drinkBottle.IsTouchable);
        }
        Assert.True(hasTobbleCome && hasClockCalled);
    }

    [Fact]
    public void What_helps_counts_outside_the_cradle_too_and_Daddy_brings_the_baby_back()
    {
        game.Finger.Drag(scene.mimbiWrapper, new Vector2(1260, 420));
        game.Run(seconds: 4);
        // The baby is on the floor, so neither the cradle nor its rocking can have a part in the
        // LyingSleepy below.
        Assert.False(scene.mimbiWrapper.IsAttached);

        game.Finger.Tap(scene.starProjector);
        Assert.Equal(SleepyStates.LyingSleepy, needs.CurrentSleepyState);
        game.RunUntil(() => scene.cradle.IsMimbiInCrib, within: 25);
        // The rocking, which ends again, does not last for a nap.
        game.Finger.Tap(scene.naptimeBoombox);
        Assert.True(needs.AllNeedsFilled);
    }

    [Fact]
    public void Daddy_holds_the_baby_before_him_even_while_he_turns_round()
    {
        var daddy = scene.daddyHobbin;
        game.Finger.Drag(scene.mimbiWrapper, new Vector2(1260, 420));
        game.Run(seconds: 4);
        daddy.StartRoutine(daddy.PickUpMimbi());
        game.RunUntil(() => daddy.IsHoldingMimbi, within: 15);
        game.Run(seconds: .4f);
        // Ensures that the measurement falls into the turn. If Daddy's timing changes, this line
        // fails first and the .4 seconds above need adjusting.
        Assert.IsType<TurnToObjectState>(daddy.CurrentState);
        var way = scene.mimbiWrapper.Transform.Position - daddy.Transform.Position;
        // The product is the distance to the baby along the way Daddy faces. A baby beside him
        // would give about 0 and one behind him a negative number.
        Assert.InRange(Vector3.Dot(way, daddy.Transform.Forward), .8f, 2);
    }

    [Fact]
    public void Whoever_gives_Daddy_the_baby_stays_there_instead_of_walking_before_it()
    {
        var (zindle, daddy) = (scene.zindle, scene.daddyHobbin);
        Vector3 besideCradle = new(-3.1f, 0, .1f);
        game.RunUntil(() => zindle.IsIdle, within: 8);
        (zindle.Transform.Position, daddy.Transform.Position) = (besideCradle, daddy.behindCradleTransform.Position);
        Put(scene.mimbiWrapper, zindle);
        game.Run(seconds: 2);
        Assert.True(zindle.IsHoldingMimbi);
        daddy.StartRoutine(daddy.PickUpMimbi());
        game.RunUntil(() => daddy.IsHoldingMimbi, within: 15);
        daddy.StartRoutine(daddy.PutMimbiToCrib());
        game.RunUntil(() => scene.cradle.IsMimbiInCrib, within: 15);
        // Compared exactly, so Zindle may not take even one small step during both of Daddy's
        // routines.
        Assert.Equal(besideCradle, zindle.Transform.Position);
    }

    [Fact]
    public void Milk_makes_sleepy_and_the_empty_bottle_comes_back_full()
    {
        Put(scene.drinkBottle, scene.mimbi);
        game.RunUntil(() => needs.CurrentSleepyState == SleepyStates.SittingSleepy, within: 6);
        game.RunUntil(() => scene.drinkBottle.CanBeUsed && scene.drinkBottle.IsTouchable, within: 3);
        // The sleepy state has risen by now, so the milk was drunk. This shows that the bottle was
        // filled again.
        Assert.False(scene.drinkBottle.Transform.Get<Drink>()!.IsConsumed);
    }

    [Fact]
    public void Whoever_is_to_fetch_the_milk_puts_down_the_music_first_and_it_plays_on()
    {
        Put(scene.naptimeBoombox, scene.zindle);
        game.Finger.Tap(scene.naptimeBoombox);
        Assert.True(scene.zindle.HeldProps.Contains(scene.naptimeBoombox) && scene.naptimeBoombox.IsPlaying);

        game.Finger.Tap(scene.drinkBottle);
        game.RunUntil(() => scene.zindle.IsHoldingBottle, within: 8);
        // Zindle now holds the bottle instead of the boombox, and putting the music down must not
        // have stopped it.
        Assert.True(scene.naptimeBoombox.IsPlaying);
        game.Finger.Tap(scene.drinkBottle);
        game.RunUntil(() => scene.mimbi.IsHoldingProp, within: 6);
    }

    [Fact]
    public void Party_music_brings_Daddy_running_and_he_puts_the_lullaby_back_on()
    {
        // Three taps without any game time between them start the party. The tests that want a
        // lullaby tap once.
        for (int i = 0; i < 3; i++) game.Finger.Tap(scene.naptimeBoombox);
        Assert.True(scene.naptimeBoombox.IsPlayingPartyMusic);
        Assert.Equal(SleepyStates.SittingSleepy, needs.CurrentSleepyState);
        game.RunUntil(() => !scene.naptimeBoombox.IsPlayingPartyMusic, within: 15);
        // Daddy has to change the tune, not switch the music off.
        Assert.True(scene.naptimeBoombox.IsPlaying);
    }

    [Fact]
    public void Switched_off_and_on_again_a_party_is_a_lullaby_that_helps()
    {
        for (int i = 0; i < 3; i++) game.Finger.Tap(scene.naptimeBoombox);
        // The first tap turns the party off and the second turns the music on again. A second
        // passes before each, so they do not join the quick taps above.
        for (int i = 0; i < 2; i++)
        {
            game.Run(seconds: 1);
            game.Finger.Tap(scene.naptimeBoombox);
        }
        Assert.True(scene.naptimeBoombox.IsPlaying && !scene.naptimeBoombox.IsPlayingPartyMusic);
        Assert.Equal(SleepyStates.SittingSleepy, needs.CurrentSleepyState);
    }

    [Fact]
    public void Who_comes_running_into_the_next_scene_starts_right_beside_its_picture()
    {
        TransitionSystem.Instance!.TransitionRight();
        var zindle = game.Find<EntertainingMimbiSceneController>().zindle;
        // The 6 seconds cover the transition as well, so Zindle has to start close to the edge to
        // be in view in time.
        game.RunUntil(() => zindle.Transform.IsActive && Camera.Main.IsPointInViewport(zindle.Transform.Position), within: 6);
    }

    [Fact]
    public void Whoever_leaves_while_Tobble_is_there_finds_him_gone_and_the_baby_awake()
    {
        LetTobbleCome();
        TransitionSystem.Instance!.TransitionRight();
        game.Run(seconds: 2);
        TransitionSystem.Instance.TransitionLeft();
        game.Run(seconds: 2);
        Assert.False(IsTobbleHere || needs.AllNeedsFilled);
        // Its own assertion is the check here: after the return the same two taps must fill the
        // needs again.
        LetMimbiSleep();
    }

    [Theory]
    [InlineData(3.3f)]
    [InlineData(4)]
    [InlineData(5)]
    public void Beside_the_baby_on_the_floor_Tobble_leaves_room_for_his_arms(float x)
    {
        LetTobbleCome();
        // Turns a place in the room into a point on the screen, so that the three cases drop the
        // baby at different distances to the side.
        game.Finger.Drag(scene.mimbiWrapper, Camera.Main.WorldToScreen(new(x, 1, -1.9f)).XY());
        var tobble = scene.tobblePeeking;
        game.RunUntil(() => tobble.CurrentState is NaptimeExcitedWaitingState, within: 20);
        // The lower limit keeps his arms off the baby, and the upper one keeps him from waiting
        // somewhere far away.
        Assert.InRange(Vector3.Distance(tobble.Transform.Position, scene.mimbiWrapper.Transform.Position), 1.7f, 3);
    }
}
