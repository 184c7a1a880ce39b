/*
 * Plays the bedroom scene as a whole: a simulated finger taps and drags, simulated seconds pass,
 * and the tests then read the state of the scene, the children and the parent. xUnit builds a new
 * instance for each test, so the constructor starts a fresh game, waits until it can be played and
 * finds out which parent is there, and Dispose ends it. WakeAll brings the scene to its awake
 * stage, and Visit steps between the bedroom and breakfast. RunUntil also serves as a check, since
 * some tests end with nothing but a condition that has to come true in time.
 */
using Diorama;
using Mabbo.GetReadyForTheDay;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class WakeUpTests : IDisposable
{
    /// <summary>
    /// The fixed seed makes what the game draws at random come out alike on each run, so that a
    /// failure can be repeated.
    /// </summary>
    private readonly TestGame game = TestGame.Show(new Ring(), seed: 3);
    private readonly WakeUpSceneController scene;
    /// <summary>
    /// These are the figures themselves. The scene's entries of the same names are wider and also
    /// hold the bed, toy, wardrobe, blanket and clothes of each child.
    /// </summary>
    private readonly WakeUpTottle zindle, tobble;
    private readonly MabboTottle parent;

    /// <summary>The bedroom, and somewhere else to go.</summary>
    private sealed class Ring : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Carousel("GetReadyForTheDay/WakeUp", "GetReadyForTheDay/BreakfastTime");
    }

    public WakeUpTests()
    {
        // Nothing is looked up before the transition system is ready, because the fields below are
        // read from the scene once and kept for the whole test.
        game.RunUntil(() => TransitionSystem.Instance!.IsReady, within: 20);
        scene = game.Find<WakeUpSceneController>();
        (zindle, tobble) = (scene.zindle.tottle, scene.tobble.tottle);
        // One of the two parents is active in a game. If it is not the mother, the father is taken
        // without a further look, so tests have to use this field and not a fixed parent.
        parent = scene.mummyHobbin.Transform.Active ? scene.mummyHobbin : scene.daddyHobbin;
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// This is one step to the side and not a jump to a named page: right leads to breakfast and
    /// left back again. Callers therefore alternate, beginning with breakfast. The two seconds let
    /// the change of page finish.
    /// </summary>
    private void Visit(bool breakfast)
    {
        if (breakfast) TransitionSystem.Instance!.TransitionRight();
        else TransitionSystem.Instance!.TransitionLeft();
        game.Run(seconds: 2);
    }

    /// <summary>
    /// Awake is a stage of the scene, not a pose. Tests that need the children sitting up run
    /// another two seconds afterwards.
    /// </summary>
    private void WakeAll()
    {
        game.Finger.Tap(scene.cuckooClock);
        game.RunUntil(() => scene.Progress == WakeUpSceneController.GameplayProgress.Awake, within: 6);
    }

    [Fact]
    public void Nothing_but_the_clock_wakes_the_children_and_then_a_parent_opens_the_curtains()
    {
        foreach (IPart thing in new IPart[] { scene.curtains, scene.boomBox, zindle, scene.tobble.blanket, scene.zindle.wardrobe }) game.Finger.Tap(thing);
        Assert.True(Tween.IsMoving(scene.boomBox)); // it only stirs
        // Three seconds give a late reaction time to show, as the checks below are for things that
        // must not happen.
        game.Run(seconds: 3);
        Assert.False(scene.curtains.IsOpen || scene.boomBox.IsPlaying);
        Assert.All(new[] { zindle, tobble }, child => Assert.IsType<SleepingState>(child.CurrentState));

        WakeAll();
        game.Run(seconds: 2);
        // The children sit up while the curtains are still shut, which shows that opening them is
        // a later step.
        Assert.True(zindle.IsSitting && tobble.IsSitting && !scene.curtains.IsOpen);
        game.RunUntil(() => scene.curtains.IsOpen, within: 30);
        Assert.Equal(scene.daylight, scene.curtains.Scene.Mood);
        game.RunUntil(() => !parent.IsVisible, within: 20);
        // It stands well out of sight, and does not clear its throat at the edge of the picture.
        game.Run(seconds: 3);
        int appearances = 0;
        // The counting starts three seconds after the parent has gone out of sight, so its own way
        // out is not counted, and a single return within the next fifteen seconds fails the test.
        parent.OnVisibilityChanged += (_, _) => appearances++;
        game.Run(seconds: 15);
        Assert.Equal(0, appearances);

        // Shut again, it brings the parent back.
        game.Finger.Tap(scene.curtains);
        Assert.Equal(scene.darkness, scene.curtains.Scene.Mood);
        game.RunUntil(() => scene.curtains.IsOpen, within: 30);
    }

    [Fact]
    public void The_toys_stay_in_the_bedroom_when_the_parent_goes_with_full_hands()
    {
        WakeAll();
        game.RunUntil(() => scene.curtains.IsOpen, within: 30);
        // The condition itself does the work: TryPickUp is called again and again until the parent
        // is able to take the toy. Both toys are taken in turn, so that it leaves with something
        // in its hands.
        foreach (var toy in new[] { scene.zindle.toy, scene.tobble.toy }) game.RunUntil(() => parent.TryPickUp(toy), within: 5);
        game.RunUntil(() => !parent.IsVisible, within: 20);
        game.Run(seconds: 1);
        Assert.Empty(parent.HeldProps);
    }

    [Fact]
    public void Nobody_goes_without_a_good_morning_although_the_curtains_are_tapped_in_the_middle_of_it()
    {
        WakeAll();
        game.RunUntil(() => parent.CurrentState is WavingState, within: 15);
        game.Run(seconds: .3f);
        // The tap falls .3 seconds into the wave, so shutting the curtains competes with the
        // greeting. The spoken line must still follow, and which one it is depends on the parent
        // of this game.
        game.Finger.Tap(scene.curtains);
        string line = parent == scene.daddyHobbin ? "vo_rem_daddyhobbin_catchphrase_goodmorning" : "vo_rem_mummyhobbin_catchphrase_goodmorning";
        game.RunUntil(() => Sounds.IsPlaying(line), within: 4);
    }

    [Fact]
    public void The_clothes_from_the_wardrobe_are_worn_at_breakfast_and_pyjamas_never()
    {
        WakeAll();
        var chosen = scene.tobble.clothes.Daytime[1];
        // Two taps lead from the pyjamas to Daytime[1]. Zindle's wardrobe is left alone, so he is
        // still in pyjamas here and has to turn up at breakfast in Daytime[0].
        for (int i = 0; i < 2; i++)
        {
            game.Finger.Tap(scene.tobble.wardrobe);
            game.Run(seconds: 2);
        }
        Assert.Equal(chosen, scene.tobble.clothes.Now.Current);
        Assert.Equal(scene.zindle.clothes.Pyjamas, scene.zindle.clothes.Now.Current);

        Visit(breakfast: true);
        Assert.Equal(chosen, scene.tobble.clothes.Now.Current);
        Assert.Equal(scene.zindle.clothes.Daytime[0], scene.zindle.clothes.Now.Current);
    }

    [Fact]
    public void Whoever_leaves_while_the_clock_still_calls_finds_the_children_awake_and_where_they_were()
    {
        // The first round trip is made before the clock is touched and must leave the pyjamas on.
        // The second begins one second after the tap, so that the waking has to be completed
        // although the bedroom is left.
        Visit(breakfast: true);
        Visit(breakfast: false);
        Assert.Equal(scene.zindle.clothes.Pyjamas, scene.zindle.clothes.Now.Current);

        game.Finger.Tap(scene.cuckooClock);
        game.Run(seconds: 1);
        Visit(breakfast: true);
        game.Run(seconds: 6);
        Visit(breakfast: false);
        Assert.Equal(WakeUpSceneController.GameplayProgress.Awake, scene.Progress);

        // Put down on the floor, a child does not look for a place in somebody else's picture.
        game.Finger.Drag(zindle, to: new(900, 250), seconds: 1);
        game.Run(seconds: 3);
        float place = zindle.Transform.Position.X;
        Visit(breakfast: true);
        game.Run(seconds: 5);
        Assert.Equal(place, zindle.Transform.Position.X, tolerance: 1);
    }

    [Fact]
    public void Music_brings_the_children_to_their_feet_and_out_of_bed()
    {
        WakeAll();
        game.Run(seconds: 2);
        game.Finger.Tap(scene.boomBox);
        game.Run(seconds: 2.5f);
        // Attached but not sitting means that he stands on the bed. The tap that follows has to
        // bring him off it and into one of three exercises.
        Assert.True(zindle.IsAttached && !zindle.IsSitting);
        Assert.IsType<DancingIdleState>(zindle.CurrentState);

        game.Finger.Tap(zindle);
        game.RunUntil(() => zindle.CurrentState is StarJumpState or ReachForSkyState or TouchToesState, within: 2);
        Assert.False(zindle.IsAttached || zindle.IsInAir);

        game.Finger.Tap(scene.boomBox);
        game.Run(seconds: 3);
        Assert.IsType<IdleState>(zindle.CurrentState);
    }

    [Fact]
    public void A_parent_in_a_childs_bed_jumps_off_to_see_to_the_curtains()
    {
        WakeAll();
        game.RunUntil(() => parent.IsVisible && parent.IsIdle, within: 20);
        // Zindle is taken out first, as the parent is to become the occupant of his bed.
        game.Finger.Drag(zindle, to: new(960, 250), seconds: 1);
        game.Run(seconds: 2);
        game.Finger.Press(parent);
        game.Finger.MoveTo(scene.zindle.bed.attachPoint, seconds: .8f);
        game.Run(seconds: 1);
        game.Finger.Lift();
        Assert.Equal(parent, scene.zindle.bed.Occupant);

        game.RunUntil(() => scene.curtains.IsOpen, within: 40);
        Assert.Null(scene.zindle.bed.Occupant);
    }

    [Fact]
    public void A_toy_hops_to_its_child_in_bed()
    {
        WakeAll();
        game.Run(seconds: 2);
        game.Finger.Tap(scene.tobble.toy);
        game.RunUntil(() => tobble.HeldProps.Contains(scene.tobble.toy), within: 1);
        Assert.False(tobble.IsSitting || scene.tobble.blanket.on.Active);
    }

    [Fact]
    public void A_child_does_not_wear_the_night_light_as_a_hat_and_a_parent_waves_beside_the_bed_not_before_it()
    {
        WakeAll();
        game.RunUntil(() => scene.curtains.IsOpen, within: 30);
        // Waits for the moment in which the walking parent passes in front of the bed, and taps it
        // there. To wave it must first have moved more than 1.2 to the side.
        game.RunUntil(() => AsideOf(scene.zindle.bed.occupantInSight, parent) < .3f, within: 10);
        Assert.IsAssignableFrom<AbstractWalkingState>(parent.CurrentState);
        game.Finger.Tap(parent);
        game.RunUntil(() => parent.CurrentState is WavingState or LaughingState, within: 4);
        Assert.True(AsideOf(scene.zindle.bed.occupantInSight, parent) > 1.2f);

        var light = game.Find<WakeUpNightLight>().Transform;
        game.RunUntil(() => !parent.IsVisible, within: 30);
        // The child is let go at the point of the screen where the night light is seen, which is
        // found by following the line of sight to a depth of -1.9.
        game.Finger.Drag(zindle, to: Camera.Main.WorldToScreen(Utils.InSightLine(light.Position, -1.9f)).XY(), seconds: 1);
        game.Run(seconds: 4);
        Assert.False(zindle.IsAttached);
        Assert.True(AsideOf(light, zindle) > .8f);

        // Follows the line of sight through the seen thing to the depth of the figure and measures
        // sideways there, since comparing X at different depths would not tell what covers what.
        // If the line passes X 2 at that depth and the figure stands at 2.9, the result is .9.
        static float AsideOf(Transform seen, MabboTottle tottle) =>
            MathF.Abs(Utils.InSightLine(seen.Position, tottle.Transform.Position.Z).X - tottle.Transform.Position.X);
    }
}
