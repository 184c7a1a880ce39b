/*
 * Plays the baby's sound board as a player would, with scripted taps and drags in a game opened
 * with a fixed seed, and checks lit bricks, beats, tempo, pitch, the hiding tottles and the
 * mirror. xUnit builds a new instance for each test, so the constructor opens a new game, finds
 * the scene controller and subscribes to the sequencer, and Dispose closes the game. Time passes
 * only as the tests let the game run. Most tests first wait in SeeTheInvitation until the baby has
 * shown its row and the board is quiet, and then act and compare.
 */
using System.Numerics;
using Diorama;
using Mabbo.ZindleMeetsBabyMimbi;

namespace Mabbo.Tests;

public sealed class SillySoundsTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SillySoundsSet>(seed: 4);
    private readonly SillySoundsSceneController scene;
    /// <summary>
    /// Beat numbers pile up here from the constructor on. A test that cares only about what follows
    /// must clear the list first.
    /// </summary>
    private readonly List<int> beats = [];
    private double interval;

    public SillySoundsTests()
    {
        scene = game.Find<SillySoundsSceneController>();
        scene.sequencer.OnBeat += (beat, seconds) =>
        {
            beats.Add(beat);
            interval = seconds;
        };
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Evaluated anew on each use, so it gives the places lit at that moment, in ascending order.
    /// </summary>
    private IEnumerable<int> Lit => Enumerable.Range(0, 12).Where(place => scene.sequenceBricks[place].IsActive);

    /// <summary>
    /// Two waits in this order: the music must have begun before resting tottles mean anything,
    /// because they are also down and touchable on a silent board.
    /// </summary>
    private void SeeTheInvitation()
    {
        game.RunUntil(() => scene.sequencer.IsPlaying, within: 4);
        game.RunUntil(() => scene.tottles.TrueForAll(tottle => !tottle.IsUp && tottle.IsTouchable && tottle.IsIdle), within: 8);
    }

    [Fact]
    public void The_baby_switches_on_a_row_and_whoever_leaves_finds_a_silent_board_again()
    {
        var home = new Vector3(0, SoundBoard.TOP + .9f, .5f);
        // 1.5 seconds stop the baby halfway, with two of its four bricks lit, so leaving has
        // something to undo.
        game.Run(seconds: 1.5f);
        Assert.Equal([0, 1], Lit);
        scene.HandleTransitionAway();
        Assert.Empty(Lit);
        Assert.Equal(home, scene.mimbiHand.Transform.Position);
        // Four more seconds would be enough for the baby to go on if leaving had not stopped it;
        // no brick and no beat may come.
        game.Run(seconds: 4);
        Assert.Empty(Lit);
        Assert.Empty(beats);
        Assert.True(scene.tottles.TrueForAll(tottle => !tottle.IsUp && tottle.IsTouchable));

        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        SeeTheInvitation();
        Assert.Equal([0, 1, 2, 3], Lit);
        // The list was still empty when the player left, so these are the first beats since the
        // return: a bar counts to 4 and starts again at 1.
        Assert.Equal([1, 2, 3, 4, 1], beats[..5]);
    }

    [Fact]
    public void Whoever_is_back_soon_hears_the_same_tune_and_later_the_baby_begins_anew()
    {
        // Leaves, checks that the beats stop and the bus pitch falls back to 1, and returns. At
        // 135 beats a minute a beat lasts .444 seconds, so the .95 seconds after the return hold
        // the beats at 0, .444 and .889: 1, 2, 3.
        void LeaveFor(float seconds)
        {
            scene.HandleTransitionAway();
            beats.Clear();
            game.Run(seconds);
            Assert.Empty(beats);
            Assert.Equal(1, Sounds.Bus("SoundBoard").Pitch);
            scene.HandleTransitionIn();
            scene.HandleTransitionInComplete();
            game.Run(seconds: .95f);
        }

        SeeTheInvitation();
        game.Finger.Tap(scene.sequenceBricks[6]);
        game.Finger.Tap(scene.pitchTouchable);
        game.Run(seconds: 1);
        LeaveFor(seconds: 2);
        Assert.Equal([0, 1, 2, 3, 6], Lit);
        Assert.Equal([1, 2, 3], beats);
        Assert.Equal(1.1f, Sounds.Bus("SoundBoard").Pitch, tolerance: 1e-4f);
        Assert.All(scene.tottles, tottle => Assert.False(tottle.IsUp));

        // One second past the remembered time the old tune is gone, and .95 seconds are too short
        // for the baby to have lit its first brick.
        LeaveFor(TransitionData.REMEMBERED_SECONDS + 1);
        Assert.Empty(Lit);
        Assert.Empty(beats);
    }

    [Fact]
    public void The_last_brick_ends_the_music_and_any_brick_begins_it_anew()
    {
        SeeTheInvitation();
        // ToArray takes a snapshot, since Lit reads the bricks while it is enumerated and these
        // taps switch them off.
        foreach (int place in Lit.ToArray()) game.Finger.Tap(scene.sequenceBricks[place]);
        Assert.False(scene.sequencer.IsPlaying);
        beats.Clear();
        game.Run(seconds: 1);
        Assert.Empty(beats);
        game.Finger.Tap(scene.sequenceBricks[6]);
        game.Run(seconds: 1);
        Assert.Equal([1, 2, 3], beats);
    }

    [Fact]
    public void Whoever_switches_off_what_the_baby_switches_on_still_hears_the_next_brick()
    {
        // Each brick is put out as soon as the baby lights it, so the row is never complete.
        foreach (int place in new[] { 0, 1, 2, 3 })
        {
            game.RunUntil(() => scene.sequenceBricks[place].IsActive, within: 4);
            game.Finger.Tap(scene.sequenceBricks[place]);
        }
        game.Run(seconds: 2);
        Assert.Empty(Lit);
        beats.Clear();
        game.Finger.Tap(scene.sequenceBricks[6]);
        game.Run(seconds: 1);
        Assert.Equal([1, 2, 3], beats);
    }

    [Fact]
    public void A_hand_that_wipes_off_a_brick_has_switched_it_once()
    {
        SeeTheInvitation();
        // The finger starts on brick 6 and ends on brick 9; only 6 may change, and 9 stays dark.
        game.Finger.Drag(scene.sequenceBricks[6], to: Aim.At(scene.sequenceBricks[9]), seconds: .15f);
        Assert.Equal([0, 1, 2, 3, 6], Lit);
    }

    [Fact]
    public void Sliders_change_tempo_and_pitch_by_taps_and_by_drags()
    {
        SeeTheInvitation();
        Assert.Equal(60.0 / 135, interval, tolerance: 1e-9);
        // Taps step through the settings in a circle: 135 to 180 to 90 and back to 135, with pitch
        // 1.1, .9 and 1. The slowest beat lasts .667 seconds, so one second is enough for a beat
        // to report the new interval.
        foreach (var (beatsPerMinute, pitch) in new[] { (180, 1.1f), (90, .9f), (135, 1) })
        {
            game.Finger.Tap(scene.tempoTouchable);
            game.Finger.Tap(scene.pitchTouchable);
            game.Run(seconds: 1);
            Assert.Equal(60.0 / beatsPerMinute, interval, tolerance: 1e-9);
            Assert.Equal(pitch, Sounds.Bus("SoundBoard").Pitch, tolerance: 1e-4f);
        }
        game.Finger.Drag(scene.tempoTouchable, to: new Vector2(1466, 1000));
        game.Run(seconds: 1);
        Assert.Equal(60.0 / 180, interval, tolerance: 1e-9);
    }

    [Fact]
    public void Whoever_hides_pops_up_cheers_and_ducks()
    {
        SeeTheInvitation();
        var brick = game.Scene.FindAll<SillySoundsWhackamoleBrick>()[1];
        game.Finger.Tap(brick);
        game.Run(seconds: 1.5f);
        Assert.True(brick.tottle.IsUp);
        // The same brick that called the tottle up makes it celebrate when tapped while it is up.
        game.Finger.Tap(brick);
        Assert.IsType<Tottle.States.CelebratingState>(brick.tottle.CurrentState);
        game.Finger.Tap(Aim.At(brick.tottle.HeadTransform) + new Vector2(0, 30));
        game.Run(seconds: 1.5f);
        Assert.False(brick.tottle.IsUp);
        Assert.False(brick.tottle.IsVisible);
    }

    [Fact]
    public void The_mirror_spins_on_and_comes_to_rest_again()
    {
        var mirror = game.Find<SillySoundsMirrorDragStrategy>();
        var rest = mirror.Transform.Rotation;
        game.Finger.Drag(mirror, to: Aim.At(mirror) + new Vector2(0, 200), seconds: .3f);
        var then = mirror.Transform.Rotation;
        game.Run(seconds: .2f);
        Assert.NotEqual(then, mirror.Transform.Rotation);
        // Timing out brings the mirror back to the rotation it had before the drag.
        mirror.HandleTimeOut();
        game.Run(seconds: 1.2f);
        // A quaternion and its negative describe the same rotation, so the absolute dot product is
        // compared; 1 means the same orientation.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(rest, mirror.Transform.Rotation)), tolerance: 1e-4f);
        Assert.True(mirror.Get<Input.MabboTouchInput>()!.IsDraggable);

        // However often it was sent spinning, at last it shows one of its sides.
        for (int i = 0; i < 3; i++)
        {
            game.Finger.Tap(mirror);
            game.Run(seconds: 6);
            // Forward.Z near 1 or -1 means that front or back faces along the Z axis, so either
            // side will do but no edge.
            Assert.Equal(1, MathF.Abs(mirror.Transform.Forward.Z), tolerance: .01f);
        }
    }
}
