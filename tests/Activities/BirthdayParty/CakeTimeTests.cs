/*
 * Plays the cake scene through a simulated finger and simulated time, and checks where the guests,
 * the cake, the guitar and the light end up. The test framework makes a new instance for each
 * test, so each has its own game with the same seed, already one second old, and closes it
 * afterwards. A test brings about a situation by dragging and tapping, lets the game run, and then
 * looks at the scene. Several first assert that the awkward situation really came about, since the
 * last check would mean little without it.
 */
using System.Numerics;
using Diorama;
using Mabbo.BirthdayParty;
using Mabbo.Props;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class CakeTimeTests : IDisposable
{
    /// <summary>
    /// A fixed seed lets chance in the scene fall alike in each run, on which the screen points and
    /// time limits below lean.
    /// </summary>
    private readonly TestGame game = TestGame.Open<CakeTimeSet>(seed: 5);
    private readonly CakeTimeSceneController scene;

    public CakeTimeTests()
    {
        scene = game.Find<CakeTimeSceneController>();
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Single throws unless exactly one guest has the id.
    /// </summary>
    private CakeTimeTottle Guest(CakeTimeTottle.FigID id) => scene.tottles.Single(guest => guest.ID == id);
    /// <summary>
    /// The song is over and the guests, the stool and the guitar can be touched again. The candle
    /// and the teddy are not asked.
    /// </summary>
    private bool IsFree => !scene.IsInHappyBirthdaySequence && scene.tottles.All(guest => guest.IsTouchable) && scene.stool.IsTouchable
        && scene.guitar.IsTouchable;

    [Fact]
    public void The_birthday_child_on_the_stool_never_shows_the_back_of_her_head()
    {
        var zindle = Guest(CakeTimeTottle.FigID.Zindle);
        game.RunUntil(() => zindle.IsSitting, within: 15);
        for (int i = 0; i < 60; i++)
        {
            game.Run(seconds: 1);
            // Looked at once a second for a minute, as the head may turn at any time; a negative Z
            // counts as showing the face.
            Assert.True(zindle.HeadTransform.Forward.Z < 0);
        }
    }

    [Fact]
    public void Nobody_stays_between_the_table_and_whoever_sits_on_the_stool()
    {
        var harlo = Guest(CakeTimeTottle.FigID.Harlo);
        game.Finger.Drag(harlo, to: new Vector2(1110, 502));
        game.Run(seconds: 5);
        Assert.True(scene.stoolAttachPoint.Attached is CakeTimeTottle);
        // Harlo must be at least 1.9 to the left of the stool: with the stool at 5, he may stand
        // at 3.1 but not at 3.5.
        Assert.InRange(scene.stool.Transform.Position.X - harlo.Transform.Position.X, 1.9f, 9);
        Assert.True(harlo.CanStandAt(harlo.Transform.Position));
    }

    [Fact]
    public void The_song_ends_although_everybody_was_elsewhere_and_then_the_cake_is_eaten()
    {
        // The stool is empty, somebody is on the way to it, and nobody has the guitar.
        game.Finger.Drag(Guest(CakeTimeTottle.FigID.Zindle), to: new Vector2(1440, 330), seconds: .5f);
        game.Finger.Drag(scene.guitar, to: new Vector2(300, 700), seconds: .3f);
        game.Run(seconds: .3f);
        game.Finger.Tap(scene.stool);
        game.Finger.Tap(scene.candle);
        // The sequence has to begin with the tap itself, while the light has a second to go out.
        Assert.True(scene.IsInHappyBirthdaySequence);
        game.Run(seconds: 1);
        Assert.False(scene.IsRoomLightOn);
        game.RunUntil(() => scene.tottles.Any(guest => guest.IsPlayingGuitar), within: 12);
        game.RunUntil(() => scene.candle.IsBlowingOut, within: 10);
        // The stool was empty at the tap, so somebody must have sat down before the candle is
        // blown out.
        Assert.NotNull(scene.stoolAttachPoint.Attached);
        game.RunUntil(() => IsFree, within: 8);
        Assert.True(scene.IsRoomLightOn);

        // Kept apart from scene.Cake, which is asked for the next cake further down, while this
        // one must still tell that it is destroyed.
        var cake = scene.Cake!;
        // Forty taps are the limit, so a cake that cannot be finished fails the test instead of
        // holding it up for ever.
        for (int tap = 0; tap < 40 && !cake.IsDestroyed; tap++)
        {
            game.Finger.Tap(cake);
            game.Run(seconds: 1);
        }
        Assert.True(cake.IsDestroyed);
        // For a while there may be no cake, hence the question mark. Waiting for both to be
        // touchable makes sure that the tap on the candle counts.
        game.RunUntil(() => scene.Cake?.AttachPoint == scene.table.CakeAttachPoint && scene.Cake!.IsTouchable && scene.candle.IsTouchable, within: 30);
        // The candle finds the new cake.
        game.Run(seconds: 1);
        game.Finger.Tap(scene.candle);
        game.Run(seconds: 1);
        Assert.Equal(scene.Cake!.CandleAttachPoint, scene.candle.AttachPoint);
    }

    [Fact]
    public void Whoever_leaves_in_mid_song_leaves_no_darkness_and_comes_back_into_the_song()
    {
        game.Finger.Tap(scene.candle);
        game.Run(seconds: 4);
        // Read while the guitar is being played, because the player is found by that and the song
        // is needed after the return.
        string song = scene.tottles.Single(guest => guest.IsPlayingGuitar).FullBirthdaySong;
        scene.HandleTransitionAway();
        game.Run(seconds: 2);
        Assert.True(scene.IsRoomLightOn);
        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        // No time has run since the return, so the room must be dark at once and not after a fade.
        Assert.False(scene.IsRoomLightOn);
        game.Run(seconds: 1);
        // A voice that is still fading from the departure does not count as the song having come
        // back.
        Assert.Contains(Sounds.Playing(song), voice => !voice.IsFadingOut);
        game.RunUntil(() => IsFree, within: 20);
        Assert.True(scene.IsRoomLightOn);
    }

    [Fact]
    public void Guitar_and_teddy_answer_in_whoever_holds_them()
    {
        var player = scene.tottles.Single(guest => guest.IsHoldingGuitar);
        List<string> heard = [];
        for (int i = 0; i < 5; i++)
        {
            game.Finger.Tap(player);
            Assert.True(player.IsPlayingGuitar);
            // Four tunes take turns: the taps use 0, 1, 2, 3 and then 0 again, so the fifth proves
            // that the row starts over.
            heard.Add(player.oneShotAudios[i % 4].Id);
            Assert.True(Sounds.IsPlaying(heard[^1], player));
            // Playing and holding are separate states; the next tap waits until the tune is over.
            game.RunUntil(() => player.IsHoldingGuitar, within: 7);
            game.Run(steps: 3);
        }
        game.Finger.Tap(scene.teddy);
        game.RunUntil(() => scene.tottles.Any(guest => guest.IsHoldingTeddy), within: 8);
        game.Run(seconds: 2);
        game.Finger.Tap(scene.teddy);
        Assert.IsType<Mabbo.Tottle.States.FartingState>(scene.tottles.Single(guest => guest.IsHoldingTeddy).CurrentState);
    }

    [Fact]
    public void A_guitar_that_swings_a_little_drives_nobody_away()
    {
        var harlo = Guest(CakeTimeTottle.FigID.Harlo);
        // Harlo is set down 2.3 to the right of the guitar, close enough for its swinging to
        // matter. Three seconds let him settle before his place is noted.
        harlo.Transform.Position = new(scene.guitar.Transform.Position.X + 2.3f, 0, -.6f);
        game.Run(seconds: 3);
        var place = harlo.Transform.Position;
        game.Run(seconds: 60);
        // Compared without tolerance: in a whole minute he may not take even a small step.
        Assert.Equal(place, harlo.Transform.Position);
    }

    [Fact]
    public void Whoever_is_pulled_at_while_he_plays_comes_along_after_his_tune()
    {
        var player = scene.tottles.Single(guest => guest.IsHoldingGuitar);
        game.Finger.Tap(player);
        game.Finger.Press(player);
        game.Finger.MoveTo(new Vector2(600, 500), seconds: .5f);
        // The finger is still down here and has moved for half a second, yet the tune goes on. It
        // is lifted only at the end, so the drag can take over once the tune is done.
        Assert.True(player.IsPlayingGuitar);
        game.Run(seconds: 6);
        Assert.True(player.IsHoldingGuitar);
        Assert.IsType<Mabbo.Tottle.States.DraggingState>(player.CurrentState);
        game.Finger.Lift();
    }

    [Fact]
    public void Whoever_stands_at_home_makes_room_for_the_guitar_of_whoever_is_put_beside_him()
    {
        var (harlo, tobble) = (Guest(CakeTimeTottle.FigID.Harlo), Guest(CakeTimeTottle.FigID.Tobble));
        game.Finger.Drag(scene.guitar, onto: harlo, seconds: .5f);
        // The goal is worked out from where Tobble stands, 2 to his right and 2 up, and turned
        // into a point on the screen.
        game.Finger.Drag(harlo, to: Camera.Main.WorldToScreen(tobble.Transform.Position + new Vector3(2, 2, 0)).XY(), seconds: .5f);
        game.Run(seconds: 8);
        Assert.True(harlo.IsHoldingGuitar);
        // Measured from the guitar and not from Harlo. He was let go about 2 away, so a gap above
        // 2.1 shows that room was made.
        Assert.True(scene.guitar.Transform.Position.X - tobble.Transform.Position.X > 2.1f);
    }

    [Fact]
    public void Nobody_stays_before_the_cake()
    {
        var tobble = Guest(CakeTimeTottle.FigID.Tobble);
        var cake = game.Find<CakeTimeTable>().CakeAttachPoint;
        game.Finger.Drag(tobble, to: Camera.Main.WorldToScreen(cake.Transform.Position - Vector3.UnitZ * 3).XY(), seconds: .5f);
        // Shows that Tobble really stood before the cake; otherwise the last check could pass
        // without his moving. With the cake at 0, he has to leave the span from -.7 to .7.
        Assert.InRange(tobble.Transform.Position.X, cake.Transform.Position.X - .7f, cake.Transform.Position.X + .7f);
        game.Run(seconds: 10);
        Assert.NotInRange(tobble.Transform.Position.X, cake.Transform.Position.X - .7f, cake.Transform.Position.X + .7f);
    }

    [Fact]
    public void Put_down_before_the_cake_as_the_candle_is_lit_nobody_stays_there_for_the_song()
    {
        var lomira = Guest(CakeTimeTottle.FigID.Lomira);
        game.Run(seconds: 3);
        game.Finger.Drag(lomira, to: new Vector2(700, 560), seconds: .6f);
        game.Run(seconds: .3f);
        // The candle must be lit while she is still in the air, before she could have stepped
        // aside by herself.
        Assert.True(lomira.IsFalling);
        game.Finger.Tap(scene.candle);
        game.RunUntil(() => lomira.CurrentState is CakeTimeStates.SwayingState, within: 12);
        // Asked once she sways, when she has taken her place for the song.
        Assert.True(lomira.Get<TottleManners>()!.IsSeenAt(lomira.Transform.Position));
    }

    [Fact]
    public void Whoever_is_put_behind_the_table_with_a_cake_does_not_hold_it_in_the_table()
    {
        var harlo = Guest(CakeTimeTottle.FigID.Harlo);
        var (table, cake) = (game.Find<CakeTimeTable>(), scene.Cake!);
        scene.candle.Release();
        game.Run(seconds: 1);
        game.Finger.Drag(cake, onto: harlo, seconds: .5f);
        game.Run(seconds: 1);
        // First makes sure that Harlo has the cake, so that the same check after the drag shows he
        // kept it.
        Assert.Same(harlo.CakeHoldPoint, cake.AttachPoint);
        game.Finger.Drag(harlo, to: Camera.Main.WorldToScreen(table.Transform.Position + new Vector3(.5f, 2, 2)).XY(), seconds: .5f);
        game.Run(seconds: 8);
        Assert.Same(harlo.CakeHoldPoint, cake.AttachPoint);
        // Keeping the cake is not enough: where he ends up, it must not reach into the table
        // either.
        Assert.False(table.IsInWayOfCakeAt(harlo.Transform.Position));
    }

    [Fact]
    public void Whoever_squeezes_the_teddy_on_the_way_blushes_before_the_child()
    {
        var lomira = Guest(CakeTimeTottle.FigID.Lomira);
        game.Finger.Drag(scene.teddy, onto: lomira, seconds: .5f);
        game.Run(seconds: 1);
        Assert.True(lomira.IsHoldingTeddy);
        // The goal lies 3 further back, so she walks with her back to the viewer, which the check
        // on Forward below confirms.
        lomira.StepAside(lomira.Transform.Position + new Vector3(-1, 0, 3));
        game.Run(seconds: 1);
        Assert.True(lomira.Transform.Forward.Z > 0);
        game.Finger.Tap(lomira);
        game.Run(seconds: .6f);
        Assert.IsType<Mabbo.Tottle.States.FartingState>(lomira.CurrentState);
        // She has .6 seconds to turn round. Below -.8 means within about 37 degrees of straight
        // ahead, so a half turn is not enough.
        Assert.True(lomira.Transform.Forward.Z < -.8f);
    }
}
