/*
 * Plays the puddle scene with a simulated finger and checks how the two children jump, get muddy,
 * are dragged about and splash the screen. The constructor waits until both stand in their small
 * puddles, and each test starts from there. Mud on the screen takes the finger for wiping, so the
 * helpers and many tests wait for ScreenIsClear before they touch a child or a puddle. CallInto
 * taps a puddle three times to call both children, while Tap makes one child jump and waits until
 * it stands again.
 */
using System.Numerics;
using Diorama;
using Mabbo.GardenTreehouse;
using Mabbo.Tottle.States;
using static Mabbo.Tottle.States.PuddleJumpingStates.PuddleJumpState;

namespace Mabbo.Tests;

public sealed class MuddyPuddlesTests : IDisposable
{
    /// <summary>
    /// The fixed seed lets the same random choices come up in each run.
    /// </summary>
    private readonly TestGame game = TestGame.Open<MuddyPuddlesSet>(seed: 3);
    private readonly Scene1SceneController scene;

    public MuddyPuddlesTests()
    {
        scene = game.Find<Scene1SceneController>();
        // Leaves Zindle in the first small puddle and Tobble in the third, with the one between
        // them free. Several tests count on these places.
        game.RunUntil(() => Stands(scene.Zindle) && Stands(scene.Tobble), within: 15);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_children_come_running_and_get_muddy()
    {
        Assert.True(scene.PuddlesSmall[0].HasAttachPoint(scene.Zindle.fig.AttachPoint));
        Assert.True(scene.PuddlesSmall[2].HasAttachPoint(scene.Tobble.fig.AttachPoint));
        Assert.Equal(scene.PuddlesSmall[0], scene.Zindle.standingOnPuddle);
        Assert.Equal(3, scene.Zindle.fig.MudLevel);
        game.RunUntil(() => scene.Zindle.fig.MudLevel == 0, within: 12);

        // Fresh mud ends nothing but the old mud.
        bool isDone = false;
        // Runs on the same figure as the mud. It was started before the mud is renewed and is due
        // after .5 seconds, so at .6 seconds it must be done although the mud routine was
        // restarted.
        scene.Zindle.fig.StartRoutine(Utils.DoAfter(.5f, () => isDone = true));
        scene.Zindle.fig.RestartMuddyRoutine(2);
        game.Run(seconds: .6f);
        Assert.Equal((3, true), (scene.Zindle.fig.MudLevel, isDone));

        // Nor does she come clean out of a puddle into which she jumps while it dries.
        game.Run(seconds: 7.5f);
        // More mud comes while the old is drying. The 20 looks, .1 seconds apart, cover two
        // seconds in which the old routine must not bring the level to 0.
        scene.Zindle.fig.MoreMuddy(1);
        for (int i = 0; i < 20; i++)
        {
            game.Run(seconds: .1f);
            Assert.NotEqual(0, scene.Zindle.fig.MudLevel);
        }
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2520, 1080)]
    public void On_every_screen_they_soon_come_in_from_beside_the_picture(int width, int height)
    {
        // This test needs a game of its own size, so the one from the constructor is closed first.
        // xUnit calls Dispose again afterwards, which means that TestGame must bear being disposed
        // of twice.
        game.Dispose();
        using var other = TestGame.Open<MuddyPuddlesSet>(size: (width, height));
        var zindle = other.Find<Scene1SceneController>().Zindle.fig;
        other.RunUntil(() => zindle.Transform.Active, within: 1);
        var start = zindle.Transform.Position;
        // The edge of the picture depends on the shape of the screen, so the start is compared
        // with the edge worked out for this size, not with a fixed number.
        Assert.Equal(Utils.LeftOfPicture(zindle, start).X, start.X, tolerance: .5f);
        other.RunUntil(() => Aim.IsOnScreen(zindle), within: 2);
    }

    [Fact]
    public void Tapped_children_jump_along_the_small_puddles_and_make_room_for_each_other()
    {
        // Zindle goes from puddle 0 to 1. Tobble then goes from 2 to 1 as well, and Zindle must
        // give way and be back in 0.
        Tap(scene.Zindle);
        Assert.True(scene.PuddlesSmall[1].HasAttachPoint(scene.Zindle.fig.AttachPoint));
        Tap(scene.Tobble);
        Assert.True(scene.PuddlesSmall[1].HasAttachPoint(scene.Tobble.fig.AttachPoint));
        Assert.True(scene.PuddlesSmall[0].HasAttachPoint(scene.Zindle.fig.AttachPoint));
    }

    [Fact]
    public void A_finger_pulls_both_children_into_the_large_puddle()
    {
        game.Finger.Drag(scene.Zindle.fig, onto: scene.PuddleLarge, seconds: 1);
        // Right onto her: there is room for both.
        game.Finger.Drag(scene.Tobble.fig, onto: scene.Zindle.fig, seconds: 1);
        game.RunUntil(() => scene.PuddleLarge.HasAttachPoint(scene.Zindle.fig.AttachPoint) && scene.PuddleLarge.HasAttachPoint(scene.Tobble.fig.AttachPoint),
            within: 3);
    }

    [Theory]
    [InlineData(.2f)]
    [InlineData(1.5f)]
    public void A_child_lands_where_the_finger_lets_go_though_its_feet_hang_lower(float seconds)
    {
        var zindle = scene.Zindle.fig;
        // She begins in puddle 0, so the ways are 0 to 1, 1 to 0, 0 to the large one and from
        // there to 1: to both sides, and into and out of the large puddle.
        foreach (var puddle in new[] { scene.PuddlesSmall[1], scene.PuddlesSmall[0], scene.PuddleLarge, scene.PuddlesSmall[1] })
        {
            // While there is mud on the screen a drag would wipe it and leave the child where it
            // is.
            game.RunUntil(() => scene.Screen.ScreenIsClear && Stands(scene.Zindle), within: 12);
            game.Finger.Drag(zindle, onto: puddle, seconds);
            Assert.True(puddle.HasAttachPoint(zindle.AttachPoint), $"Not in {puddle.Name}");
        }
        game.Run(seconds: 1);
        // A place near the lower edge, given in pixels and not by a puddle. She must still come
        // down at about the depth of the large puddle.
        game.Finger.Drag(zindle, to: new Vector2(1600, 65), seconds);
        Assert.Equal(scene.PuddleLarge.Transform.Position.Z, zindle.Transform.Position.Z, tolerance: 1f);
    }

    [Fact]
    public void Whoever_is_held_in_a_puddle_until_the_mud_is_dry_gets_muddy_again_when_the_finger_lets_go()
    {
        var tobble = scene.Tobble.fig;
        game.RunUntil(() => tobble.MudLevel == 0 && scene.Screen.ScreenIsClear, within: 15);
        game.Finger.Press(tobble);
        game.Finger.MoveTo(scene.PuddleLarge, seconds: 2);
        // The first test gives mud 12 seconds to dry. After as long a time in the hand, level 3
        // can only come from letting go.
        game.Run(seconds: 12);
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.Equal((true, 3), (scene.PuddleLarge.HasAttachPoint(tobble.AttachPoint), tobble.MudLevel));
    }

    [Fact]
    public void Three_quick_taps_call_both_children_into_the_large_puddle()
    {
        CallInto(scene.PuddleLarge);
        game.RunUntil(() => Stands(scene.Zindle) && Stands(scene.Tobble), within: 10);
        Assert.All([scene.Zindle, scene.Tobble], child =>
        {
            Assert.True(scene.PuddleLarge.HasAttachPoint(child.fig.AttachPoint));
            Assert.Equal(scene.PuddleLarge, child.standingOnPuddle);
        });
    }

    [Fact]
    public void Whoever_finds_a_puddle_full_turns_round_to_the_child()
    {
        CallInto(scene.PuddlesSmall[1]);
        game.RunUntil(() => scene.PuddlesSmall[1].attachPoints[0].Attached != null && scene.Zindle.fig.IsIdle && scene.Tobble.fig.IsIdle, within: 10);
        game.Run(seconds: 1.5f);
        // Either child may be the first to arrive, so the late one is whichever is not attached.
        var late = scene.Zindle.fig.IsAttached ? scene.Tobble : scene.Zindle;
        Assert.False(late.fig.IsAttached);
        // Facing the viewer is -Z. Below -.8 she is turned less than about 37 degrees away from
        // it.
        Assert.True(late.fig.Transform.Forward.Z < -.8f);
    }

    [Fact]
    public void A_child_that_is_carried_off_on_its_way_stays_where_it_is_put()
    {
        CallInto(scene.PuddleLarge);
        // She must be caught while the call is still being followed. Four seconds after she is put
        // down, the walk to the large puddle must not have been taken up again.
        game.RunUntil(() => scene.Zindle.fig.CurrentState is AbstractWalkingState, within: 2);
        game.Finger.Drag(scene.Zindle.fig, onto: scene.PuddlesSmall[0], seconds: .5f);
        game.Run(seconds: 4);
        Assert.False(scene.PuddleLarge.HasAttachPoint(scene.Zindle.fig.AttachPoint));
        Assert.True(scene.Zindle.fig.IsIdle);
    }

    [Fact]
    public void Great_jumps_cover_the_screen_and_whoever_wipes_it_makes_both_roll_about()
    {
        CallIntoLargePuddle();
        float strongest = 0;
        scene.PuddleLarge.OnSplash += (_, _, magnitude) => strongest = MathF.Max(strongest, magnitude);
        // The size of a jump varies, so she is tapped up to 20 times, until one of them has thrown
        // a large splat.
        for (int i = 0; i < 20 && scene.Screen.LastSplatSize != PaintScreen.SplatSize.large; i++)
        {
            game.RunUntil(() => scene.Screen.ScreenIsClear && Stands(scene.Zindle), within: 12);
            game.Finger.Tap(scene.Zindle.fig);
            // Only a large jump is followed by a wait for mud on the screen. After a smaller one
            // this wait could run out in vain.
            if (scene.Zindle.jumpSize == JumpSize.large) game.RunUntil(() => !scene.Screen.ScreenIsClear, within: 2);
        }
        Assert.Equal(PaintScreen.SplatSize.large, scene.Screen.LastSplatSize);
        Assert.Equal(2, strongest);
        Assert.DoesNotContain(scene.Zindle.leftFoot, scene.PuddleLarge.collidersLarge);

        game.Run(seconds: .5f);
        var place = scene.Zindle.fig.AttachPoint;
        // The finger starts on her, but the screen is covered: the drag must wipe the mud and
        // leave her at the same attach point.
        game.Finger.Drag(scene.Zindle.fig, to: new Vector2(300, 700), seconds: .4f);
        Assert.Equal(place, scene.Zindle.fig.AttachPoint);
        Assert.True(scene.Screen.ScreenHasChanged);
        game.RunUntil(() => scene.Zindle.fig.CurrentState is RoflState, within: 8);
        game.RunUntil(() => Stands(scene.Zindle), within: 8);
        // After rolling about she must look at the viewer again, 15 degrees more or less.
        Assert.Equal(180, scene.Zindle.fig.Transform.EulerAngles.Y, 15f);
    }

    [Fact]
    public void Cleaning_the_screen_in_the_middle_of_a_wipe_ends_the_wipe()
    {
        game.RunUntil(() => scene.Screen.ScreenIsClear, within: 6);
        scene.Screen.SplatScreen(PaintScreen.SplatSize.large);
        game.Run(seconds: .5f);
        game.Finger.Press(scene.PuddleLarge);
        game.Finger.MoveTo(scene.PuddlesSmall[1], seconds: .2f);
        Assert.True(scene.Screen.ScreenHasChanged);
        Assert.True(scene.Screen.splashDrag.particles.IsPlaying);
        // The finger is still down and goes on moving after the reset. Without an end to the wipe,
        // that move would start the particles again or mark the clean screen as changed.
        scene.Screen.ResetCanvas();
        game.Finger.MoveTo(scene.PuddleLarge, seconds: .2f);
        Assert.False(scene.Screen.splashDrag.particles.IsPlaying);
        Assert.False(scene.Screen.ScreenHasChanged);
        game.Finger.Lift();
    }

    [Fact]
    public void An_idle_child_is_invited()
    {
        game.RunUntil(() => scene.Screen.ScreenIsClear, within: 6);
        // Nobody touches anything here, so the waving must come from idleness alone.
        game.RunUntil(() => scene.Zindle.fig.CurrentState is WavingState, within: 10);
    }

    [Fact]
    public void After_ten_wild_minutes_both_children_still_jump_when_they_are_tapped()
    {
        var fingers = FingerScript.Parse(["random 600"], out _)!;
        fingers.Play();
        int crowded = 0, outside = 0;
        game.RunUntil(() =>
        {
            Vector3 zindle = scene.Zindle.fig.Transform.Position, tobble = scene.Tobble.fig.Transform.Position;
            // Both counters hold an unbroken run of checks and fall back to 0 as soon as the
            // children part or are both in view. The limit of 8 * 60 is 480 checks, eight seconds
            // at 60 steps a second, so a short crowding passes.
            crowded = Vector2.Distance(zindle.XZ(), tobble.XZ()) < .95f ? crowded + 1 : 0;
            outside = Camera.Main.IsPointInViewport(zindle) && Camera.Main.IsPointInViewport(tobble) ? 0 : outside + 1;
            Assert.True(crowded < 8 * 60 && outside < 8 * 60, $"For long they stand at {zindle} and {tobble}");
            return fingers.IsDone;
        }, within: 610);
        foreach (var (child, other) in new[] { (scene.Zindle, scene.Tobble), (scene.Tobble, scene.Zindle) })
        {
            // Asks for idle and not for Stands, since the random fingers may have left a child
            // outside the puddles.
            game.RunUntil(() => scene.Screen.ScreenIsClear && child.fig.IsIdle, within: 20);
            // The other one may stand before it.
            other.fig.Transform.Active = false;
            game.Finger.Tap(child.fig);
            game.RunUntil(() => !child.fig.IsIdle, within: 1);
            other.fig.Transform.Active = true;
        }
    }

    /// <summary>
    /// Waits for Zindle alone; Tobble may still be on the way when this returns.
    /// </summary>
    private void CallIntoLargePuddle()
    {
        CallInto(scene.PuddleLarge);
        game.RunUntil(() => scene.PuddleLarge.HasAttachPoint(scene.Zindle.fig.AttachPoint) && Stands(scene.Zindle), within: 10);
    }

    /// <summary>
    /// Both children must stand and the screen must be clear before the first tap, or the taps
    /// would wipe mud or meet a child that is busy. Returns right after the taps, so the caller has
    /// to wait for the arrival.
    /// </summary>
    private void CallInto(MuddyPuddle puddle)
    {
        game.RunUntil(() => scene.Screen.ScreenIsClear && Stands(scene.Zindle) && Stands(scene.Tobble), within: 12);
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(puddle);
            game.Run(seconds: .2f);
        }
    }

    private void Tap(Scene1SceneController.Hobbin child)
    {
        game.RunUntil(() => scene.Screen.ScreenIsClear && Stands(child), within: 12);
        game.Finger.Tap(child.fig);
        // Right after the tap the child may still count as standing. The second lets the jump
        // begin, so that the next wait sees its end and not its start.
        game.Run(seconds: 1);
        game.RunUntil(() => Stands(child), within: 6);
    }

    /// <summary>
    /// Both parts are needed: a child that found a puddle full is idle without being attached, and
    /// an attached one may still be busy.
    /// </summary>
    private static bool Stands(Scene1SceneController.Hobbin child) => child.fig.IsAttached && child.fig.IsIdle;
}
