/*
 * Plays the campfire scene with a simulated finger and simulated time, and checks how sticks,
 * children, parents, guitar and rain cloud answer. xUnit builds a new instance for each test, so
 * each opens its own scene from the same seed and closes it in Dispose. The constructor waits
 * until one of the five sticks has burnt and both children are idle. From there a test acts by
 * touch, by attaching things directly or by calling the scene, lets time run, and then asserts.
 * HiddenSticks is the shared measure of progress: a stick leaves it when it is carried or burnt.
 */
using System.Numerics;
using Diorama;
using Mabbo.CampingAdventure;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class CozyCampfireTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the scene is already open when the
    /// controllers are looked up.
    /// </summary>
    private readonly TestGame game = TestGame.Open<CozyCampfireSet>(seed: 7);
    private readonly CozyCampfireSceneController scene;
    private readonly CozyCampfire fire;
    private readonly CozyCampfireCollectSticksController hunt;

    public CozyCampfireTests()
    {
        scene = game.Find<CozyCampfireSceneController>();
        (fire, hunt) = (scene.campfire, scene.sticksController);
        // Tobble shows how: one stick is in the fire.
        game.RunUntil(() => hunt.HiddenSticks.Count == 4 && scene.tobble.IsTouchable && scene.tobble.IsIdle && scene.zindle.IsIdle, within: 20);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_stick_counts_when_it_is_let_go_over_the_fire()
    {
        // The stick hovers over the fire for half a second and is carried off again before the
        // finger lifts. Passing over the flames must not burn it.
        game.Finger.Press(hunt.HiddenSticks[0]);
        game.Finger.MoveTo(fire);
        game.Run(seconds: .5f);
        game.Finger.MoveTo(new Vector2(300, 600));
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.Equal(4, hunt.HiddenSticks.Count);
        // Let go elsewhere, the stick must be back among those that wait to be found, or the drag
        // below would have nothing to take.
        Assert.True(hunt.HiddenSticks[0].IsWaiting);

        game.Finger.Drag(hunt.HiddenSticks[0], onto: fire);
        game.Run(seconds: 3);
        Assert.Equal(3, hunt.HiddenSticks.Count);
        // A stick is worth .2 of the fire: the one burnt before the test and this one make .4.
        Assert.Equal(.4f, fire.CurrentFireLevel, tolerance: .01f);
    }

    [Fact]
    public void The_flames_duck_below_whoever_the_child_holds_over_them()
    {
        // Measured before anybody is held there, because the end of the test compares the
        // recovered flames with it.
        float high = fire.fireTransform.LocalScale.Y;
        game.Finger.Press(scene.tobble);
        game.Finger.MoveTo(fire, seconds: .5f);
        game.Run(seconds: .5f);
        Assert.True(fire.fireTransform.LocalScale.Y < high / 4);
        game.Finger.Lift();
        game.Run(seconds: 3);
        Assert.Equal(high, fire.fireTransform.LocalScale.Y, tolerance: .01f);
    }

    [Fact]
    public void By_taps_alone_a_child_fetches_a_stick_and_throws_it()
    {
        game.Finger.Tap(hunt.HiddenSticks[0]);
        // The walk to the stick has no fixed length, so the test waits for a carrier instead of a
        // set time.
        game.RunUntil(() => Carrier() != null, within: 10);
        game.Run(seconds: 1.5f);
        game.Finger.Tap(fire);
        // The fire starts at .2 and a second stick lifts it to .4, so .3 lies between the two and
        // can't be passed without the throw.
        game.RunUntil(() => fire.CurrentFireLevel > .3f, within: 5);
        Assert.Null(Carrier());
    }

    [Fact]
    public void Of_two_sticks_in_a_childs_arms_the_upper_one_flies_first()
    {
        var (lower, upper) = (hunt.HiddenSticks[0], hunt.HiddenSticks[1]);
        // The lower stick has to be in her arms first, since the upper one hangs on its stack
        // point. WobblingProps lists them from the bottom up.
        lower.AttachToPoint(scene.zindle.logHoldPoint);
        upper.AttachToPoint(lower.stackPoint);
        Assert.Equal([lower, upper], scene.zindle.towerActivity.WobblingProps);
        // A stick with another on top can't be pulled out. It becomes draggable again once the
        // upper one has flown, which the last line checks.
        Assert.False(lower.IsDraggable);
        Assert.DoesNotContain(lower, hunt.HiddenSticks);

        game.Finger.Tap(scene.zindle);
        // A burnt stick shows itself by its inactive transform, so this waits for the upper one to
        // reach the fire.
        game.RunUntil(() => !upper.Transform.IsActive, within: 6);
        Assert.Equal([lower], scene.zindle.towerActivity.WobblingProps);
        Assert.True(lower.IsDraggable);
    }

    [Fact]
    public void Whoever_carries_two_sticks_burns_both_before_fetching_the_next()
    {
        // All four are picked before any is attached: attaching takes a stick out of HiddenSticks,
        // and the later indices would then point at other sticks.
        var (lower, upper, other, wanted) = (hunt.HiddenSticks[0], hunt.HiddenSticks[1], hunt.HiddenSticks[2], hunt.HiddenSticks[3]);
        lower.AttachToPoint(scene.zindle.logHoldPoint);
        upper.AttachToPoint(lower.stackPoint);
        other.AttachToPoint(scene.tobble.logHoldPoint);
        // So it is she who is called.
        scene.tobble.Transform.Position = wanted.Transform.Position + new Vector3(30, 0, 0);

        game.Finger.Tap(wanted);
        // She can only take the wanted stick with the other two gone, so both must have burnt by
        // the time this holds.
        game.RunUntil(() => scene.zindle.towerActivity.ContainsLog(wanted), within: 20);
        Assert.False(lower.Transform.IsActive || upper.Transform.IsActive);
        // One stick from the start and her two make three of five, which is .6. Tobble's stick
        // must not have been thrown.
        Assert.Equal(.6f, fire.CurrentFireLevel, tolerance: .01f);
    }

    [Fact]
    public void Between_the_fire_and_the_stump_two_who_meet_pass_each_other()
    {
        // Counts both callbacks, so the wait below ends only when both have reached their goals.
        int arrived = 0;
        float nearest = float.MaxValue;
        scene.zindle.Transform.Position = new(2.1f, 0, .85f);
        scene.zindle.Seek(hunt.hidePlacesTransforms[^1], 1.5f, doRun: false, () => arrived++);
        // Zindle walks ahead for 1.4 seconds, so that Tobble, who runs, sets out while she is on
        // her way.
        game.Run(seconds: 1.4f);
        scene.tobble.Seek(scene.Scene.Create("Log", new Vector3(2.5f, 0, 2)), 1, doRun: true, () => arrived++);
        game.RunUntil(() =>
        {
            // The smallest distance is kept over the whole wait, because a collision halfway would
            // not show in the final places.
            nearest = MathF.Min(nearest, Vector3.Distance(scene.zindle.Transform.Position, scene.tobble.Transform.Position));
            return arrived == 2;
        }, within: 1.5f);
        Assert.True(nearest > 1);
    }

    [Fact]
    public void Nobody_walks_through_anybody_when_the_parents_come_and_when_all_run_from_the_rain()
    {
        // Shared by both waits below: the smallest distance from the parents' arrival still counts
        // when all run from the rain.
        float nearest = float.MaxValue;
        (scene.zindle.Transform.Position, scene.tobble.Transform.Position) = (new(2.2f, 0, -4), new(5, 0, -3.5f));
        BurnAll();
        RunUntil(() => scene.tottles.TrueForAll(tottle => tottle.IsSitting), within: 14);
        // The touch handler is called directly, so the test doesn't depend on where the cloud is
        // in the picture.
        scene.sky.Cloud.TouchInput.OnTouch?.Invoke(null, 0, Input.MabboTouchInputType.Tap);
        RunUntil(() => scene.tottles.TrueForAll(tottle => !tottle.Transform.IsActive), within: 14);

        void RunUntil(Func<bool> condition, float within)
        {
            game.RunUntil(() =>
            {
                // Those who are inactive are left out, or two who have vanished into the same
                // place would count as a collision.
                var here = scene.tottles.FindAll(tottle => tottle.Transform.IsActive);
                foreach (var one in here)
                    foreach (var other in here)
                        if (one != other) nearest = MathF.Min(nearest, Vector3.Distance(one.Transform.Position, other.Transform.Position));
                return condition();
            }, within);
            Assert.True(nearest > .9f, $"{nearest}");
        }
    }

    [Fact]
    public void The_last_stick_brings_the_parents_a_song_and_a_cloud_whose_rain_begins_it_all_anew()
    {
        BurnAll();
        // Waiting for the guitar to be unattached as well makes sure that its bringer has put it
        // down before it is tapped.
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => tottle.IsSitting) && !scene.guitar.IsAttached, within: 25);
        Assert.Equal(1, fire.CurrentFireLevel, tolerance: .01f);

        game.Finger.Tap(scene.guitar);
        // State and seat must hold for the same tottle at once; one who plays on the way to the
        // seat doesn't count.
        game.RunUntil(() => scene.tottles.Exists(tottle => tottle is { CurrentState: PlayingSongState, IsSitting: true }), within: 12);
        game.RunUntil(() => !scene.guitar.IsAttached, within: 7);

        game.RunUntil(() => scene.sky.Cloud.IsVisible || scene.sky.Cloud.Transform.IsActive, within: 1);
        scene.sky.Cloud.TouchInput.OnTouch?.Invoke(null, 0, Input.MabboTouchInputType.Tap);
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => !tottle.Transform.IsActive), within: 14);
        Assert.False(fire.HasFire);
        game.RunUntil(() => scene.zindle.IsSitting && scene.tobble.IsSitting, within: 20);
        // All five are hidden again, one more than at the start of a test, because none has been
        // burnt yet in the new round.
        Assert.Equal(5, hunt.HiddenSticks.Count);
        Assert.False(scene.mummy.Transform.IsActive);
    }

    [Fact]
    public void When_it_rains_again_at_once_the_children_stay_in_the_tent()
    {
        BurnAll();
        game.RunUntil(() => scene.sky.Cloud.Transform.IsActive, within: 25);
        TapCloud();
        // The second tap comes as soon as the first shower stops, before the children have had
        // time to come out.
        game.RunUntil(() => !scene.sky.rainParticleSystem.IsPlaying, within: 11);
        TapCloud();
        game.Run(seconds: 6);
        Assert.DoesNotContain(scene.tottles, tottle => tottle.Transform.IsActive);

        void TapCloud() => scene.sky.Cloud.TouchInput.OnTouch?.Invoke(null, 0, Input.MabboTouchInputType.Tap);
    }

    [Fact]
    public void Whoever_comes_with_the_guitar_to_a_seat_that_is_taken_plays_on_another()
    {
        BurnAll();
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => tottle.IsSitting) && !scene.guitar.IsAttached, within: 25);
        game.Finger.Tap(scene.guitar);
        game.RunUntil(() => scene.guitar.IsAttached, within: 8);

        var player = scene.tottles.Single(tottle => tottle.IsHoldingGuitar);
        var other = scene.tottles.First(tottle => tottle != player);
        // Single also asserts that just one seat is free: the others sit, and the player is up
        // with the guitar.
        var seat = scene.sittingAttachPoints.Single(seat => seat.IsAvailable);
        // Detaching first frees the other's own seat. With the last free seat then taken, that is
        // the one left for the player.
        other.Detach();
        other.AttachToPoint(seat);
        game.RunUntil(() => player is { CurrentState: PlayingSongState, IsSitting: true }, within: 12);
    }

    [Fact]
    public void However_quickly_the_last_stick_came_both_children_are_glad_and_look_at_the_child()
    {
        // The two needn't be glad at the same moment, so each is noted when seen and the wait ends
        // with both in the set.
        HashSet<Tottle.MabboTottle> glad = [];
        while (hunt.HiddenSticks.Count > 0)
        {
            game.Finger.Drag(hunt.HiddenSticks[0], onto: fire, seconds: .6f);
            game.Run(seconds: 1.2f);
        }
        game.RunUntil(() =>
        {
            // A forward Z below -.7 means turned to within about 45 degrees of the negative Z
            // direction, as the cosine of 45 degrees is about .707.
            foreach (var child in new[] { scene.zindle, scene.tobble })
                if (child.CurrentState is CelebratingState && child.Transform.Forward.Z < -.7f) glad.Add(child);
            return glad.Count == 2;
        }, within: 12);
    }

    [Fact]
    public void A_second_stick_that_is_let_go_on_the_first_lies_on_top_of_it()
    {
        var (lower, upper) = (hunt.HiddenSticks[0], hunt.HiddenSticks[1]);
        game.Finger.Drag(lower, onto: scene.zindle, seconds: .7f);
        game.Run(seconds: 2);
        // The first stick must lie in her arms before the second is dropped on it, or there would
        // be no stack to join.
        Assert.Equal(scene.zindle.logHoldPoint, lower.AttachPoint);
        game.Finger.Drag(upper, onto: lower, seconds: .8f);
        game.Run(seconds: 1.5f);
        Assert.Equal([lower, upper], scene.zindle.towerActivity.WobblingProps);
    }

    [Fact]
    public void Whoever_leaves_in_a_shower_finds_the_children_and_new_sticks()
    {
        BurnAll();
        game.Run(seconds: 8);
        scene.sky.Cloud.TouchInput.OnTouch?.Invoke(null, 0, Input.MabboTouchInputType.Tap);
        game.Run(seconds: 3);
        // The scene is left three seconds into the shower, and the long wait after it shows that
        // the hunt doesn't start while away.
        scene.HandleTransitionAway();
        game.Run(seconds: 15);
        Assert.False(hunt.IsInProgress);

        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        game.RunUntil(() => scene.zindle.IsSitting && scene.tobble.IsSitting, within: 15);
        Assert.Equal(5, hunt.HiddenSticks.Count);
    }

    /// <summary>
    /// Null while neither holds a stick; if both do, Zindle is returned.
    /// </summary>
    private CozyCampfireCollectingTottle? Carrier() => new[] { scene.zindle, scene.tobble }.FirstOrDefault(child => child.IsHoldingStick);

    /// <summary>
    /// Skips the dragging: each stick is attached straight to a fire point. The loop ends because
    /// an attached stick drops out of HiddenSticks, so the first entry is a new one each time.
    /// </summary>
    private void BurnAll()
    {
        while (hunt.HiddenSticks.Count > 0)
        {
            hunt.HiddenSticks[0].AttachToPoint(hunt.firePoints[0]);
            game.Run(seconds: .2f);
        }
    }
}
