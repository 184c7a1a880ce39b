/*
 * Checks how sounds start, merge, stop, fade and mix, using a bank of made tones instead of
 * recordings from disk. Some tests ask the voices and ids whether they play after a number of
 * steps. Others record the mix on a tape while the game runs and measure its loudness between two
 * moments, counted in seconds since the tape began. The limiter is tried alone on a made signal.
 */
using Diorama;

namespace Mabbo.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    /// <summary>
    /// The game is made by the field initialiser, which runs before this body, so it stands when
    /// the bank is added.
    /// </summary>
    public SoundTests() => Sounds.AddBank(new Whistles());

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_sound_plays_for_its_length_in_steps_and_a_higher_one_is_shorter()
    {
        var voice = Sounds.Play("second");
        // The bell makes this a voice of its own; without it the call would return the first one,
        // and the pitch would change both.
        var high = Sounds.Play("second", Scene.Permanent.Create("Bell"));
        high.Pitch = 2;
        Sounds.Play("loop");

        // At double pitch one second lasts 30 steps, so the high voice is over at step 31 while
        // the other needs 60.
        game.Run(steps: 31);
        Assert.True(voice.IsPlaying);
        Assert.False(high.IsPlaying);
        game.Run(steps: 30);
        Assert.False(Sounds.IsPlaying("second"));
        game.Run(seconds: 5);
        Assert.True(Sounds.IsPlaying("loop"));
    }

    [Fact]
    public void What_is_asked_for_twice_in_one_moment_is_heard_once()
    {
        var bell = Scene.Permanent.Create("Bell");
        var (first, loop) = (Sounds.Play("second"), Sounds.Play("loop", bell));
        Assert.Same(first, Sounds.Play("second"));
        // The same id at another place counts as another sound.
        Assert.NotSame(first, Sounds.Play("second", bell));

        game.Run(seconds: .2f);
        // The first voice still sounds, as it lasts a second, but the moment is over and a new one
        // begins beside it. A loop, in contrast, is handed back as long as it plays.
        Assert.NotSame(first, Sounds.Play("second"));
        Assert.Same(loop, Sounds.Play("loop", bell));
        Sounds.Stop("loop", bell);
        // Stopping ends the claim of the old voice at once, even if its tone has yet to fade, so a
        // new one must begin within the same moment.
        Assert.NotSame(loop, Sounds.Play("loop", bell));
    }

    [Fact]
    public void Sounds_are_stopped_and_asked_for_by_id_and_by_thing()
    {
        var bell = Scene.Permanent.Create("Bell");
        var horn = Scene.Permanent.Create("Horn");
        Sounds.Play("loop", bell);
        Sounds.Play("loop", horn);

        Sounds.Stop("loop", bell);
        Assert.False(Sounds.IsPlaying("loop", bell));
        Assert.True(Sounds.IsPlaying("loop", horn));

        Sounds.FadeOut("loop", seconds: 1);
        game.Run(seconds: .5f);
        Assert.True(Sounds.IsPlaying("loop"));
        // Called halfway through the fade, this takes the fade back: 1.5 seconds after its start
        // the horn still plays.
        Assert.True(Sounds.KeepPlaying("loop"));
        game.Run(seconds: 1);
        Assert.True(Sounds.IsPlaying("loop", horn));

        // The loop has no end of its own; it ends because the thing it belongs to is gone.
        horn.Destroy();
        game.Run(seconds: 1);
        Assert.False(Sounds.IsPlaying("loop"));
    }

    [Fact]
    public void What_plays_ends_with_the_scenes_that_were_there_when_it_began()
    {
        var curtain = Scene.Load("SCN_Island");
        var island = Scene.Load("SCN_Island");
        game.Run(steps: 2);
        Sounds.Play("loop");
        // One of the two scenes that were there when the loop began remains, and that is enough to
        // keep it.
        curtain.Scene!.Unload();
        game.Run(seconds: 1);
        Assert.True(Sounds.IsPlaying("loop"));

        // Now the second one goes too. The new scene has the same name but came after the loop
        // began, so it doesn't hold it.
        Scene.LoadAlone("SCN_Island");
        game.Run(seconds: 1);
        Assert.True(island.Scene!.IsUnloaded);
        Assert.False(Sounds.IsPlaying("loop"));
    }

    [Fact]
    public void An_unknown_id_is_silent()
    {
        // The bank finds no group, yet the caller still gets a voice that can be asked, not null.
        Assert.False(Sounds.Play("nonsense").IsPlaying);
        Assert.False(Sounds.IsPlaying("nonsense"));
    }

    [Fact]
    public void A_recording_of_nothing_is_over_at_once()
    {
        using var tape = Sounds.Record();
        Sounds.Play("nothing");
        game.Run(steps: 3);
        Assert.False(Sounds.IsPlaying("nothing"));
        Assert.Equal(0, tape.Loudness());
    }

    [Fact]
    public void The_mix_follows_volume_side_and_fades_without_a_click()
    {
        using var tape = Sounds.Record();
        game.Run(seconds: .1f);
        Assert.Equal(0, tape.Loudness());

        // A tenth of the way across the view, 15 before the camera, lies clearly left of the
        // middle.
        var left = Scene.Permanent.Create("On the left", Camera.Main.ViewportToWorld(new(.1f, .5f, 15)));
        Sounds.Play("loop", left);
        game.Run(seconds: .5f);
        var (l, r) = Sides(tape, from: .2f);
        Assert.True(l > 2 * r, $"left {l}, right {r}");

        float before = tape.Loudness(from: .2f);
        // The loop names no bus, and this one governs it. The change comes at .6 seconds and is
        // measured from .7, which leaves a tenth of a second to glide.
        Sounds.Bus("Effects").Volume = .5f;
        game.Run(seconds: .5f);
        Assert.Equal(before / 2, tape.Loudness(from: .7f), tolerance: .01f);

        // Stopped at 1.1 seconds, the tone must have faded to nothing by 1.2, but not in one jump,
        // which the last check would notice.
        Sounds.Stop("loop");
        game.Run(seconds: .2f);
        Assert.Equal(0, tape.Loudness(from: 1.2f));
        AssertNoClick(tape);
    }

    [Fact]
    public void The_parts_of_a_long_piece_follow_each_other_without_a_gap()
    {
        using var tape = Sounds.Record();
        var voice = Sounds.Play("long");
        Assert.Equal("first", voice.Take);
        // Each part lasts a second: at 1.5 the second one plays, at 2.5 the first has come round
        // again.
        game.Run(seconds: 1.5f);
        Assert.Equal("second", voice.Take);
        game.Run(seconds: 1);
        Assert.Equal("first", voice.Take);

        // Windows of .05 seconds hold 15 whole waves of 300 Hz, so their loudness is even; a gap
        // would lower it and an overlap raise it.
        for (float from = .1f; from < 2.4f; from += .05f) Assert.InRange(tape.Loudness(from, from + .05f), .2f, .23f);
        AssertNoClick(tape);
    }

    [Fact]
    public void All_that_sounds_is_turned_down_together()
    {
        using var tape = Sounds.Record();
        Sounds.Play("loop");
        game.Run(seconds: 1);
        // Six decibels less is about half the amplitude. It is measured two seconds later, so the
        // change may glide slowly.
        Sounds.Loudness = -6;
        game.Run(seconds: 3);
        Assert.Equal(tape.Loudness(from: .5f, to: 1) / 2, tape.Loudness(from: 3), tolerance: .002f);
        AssertNoClick(tape);
    }

    [Fact]
    public void Too_much_at_once_steps_back_softly_and_what_is_soft_stays_as_it_is()
    {
        var limiter = new Limiter();
        // Left and right take turns, so this is one second, and i / 2 is the moment that both
        // sides share.
        float[] heard = new float[2 * Mixer.Rate];
        // A quarter of the rate, between whose samples the curve rises highest: soft, then far too loud, then soft again.
        float Wanted(int i) => (i / 2 is > 12000 and < 20000 ? 3 : .1f) * MathF.Sin(MathF.Tau * (i / 2 * .25f + .125f));
        for (int i = 0; i < heard.Length; i++) heard[i] = Wanted(i);
        limiter.Limit(heard);

        // Its samples lie at .7 of the curve.
        float highest = heard.Max(MathF.Abs) / MathF.Sqrt(.5f);
        // The samples alone would hide the true peak, which is what must stay under the limit.
        Assert.InRange(highest, .8f, .891f);
        // These are the first 10000 moments, before the loud part begins at 12001: the limiter may
        // not touch them.
        Assert.Equal(.1f * MathF.Sqrt(.5f), heard[..20000].Max(MathF.Abs), tolerance: 1e-4f);
        // The last 1000 moments show that the volume has come back after the loud part.
        Assert.Equal(.1f * MathF.Sqrt(.5f), heard[^2000..].Max(MathF.Abs), tolerance: 1e-3f);
    }

    /// <summary>
    /// Compares each sample with the one two places before, which is the same side one moment
    /// earlier. The tone itself rises by at most 10000 * 2π * 300 / 24000 = 785 of 32768 from
    /// sample to sample, about .024, so only a break in the curve goes beyond .05.
    /// </summary>
    private static void AssertNoClick(Tape tape)
    {
        float step = 0;
        for (int i = 2; i < tape.Samples.Count; i++) step = Math.Max(step, Math.Abs(tape.Samples[i] - tape.Samples[i - 2]));
        Assert.True(step < .05f, $"a step of {step} is heard as a click");
    }

    /// <summary>
    /// Returns the highest peak of each side. The cast comes before the doubling, so the start is
    /// even and falls on a left sample.
    /// </summary>
    private static (float, float) Sides(Tape tape, float from)
    {
        float left = 0, right = 0;
        for (int i = (int)(from * Tape.Rate) * 2; i < tape.Samples.Count; i += 2)
        {
            left = Math.Max(left, Math.Abs(tape.Samples[i]));
            right = Math.Max(right, Math.Abs(tape.Samples[i + 1]));
        }
        return (left, right);
    }

    /// <summary>One second of 300 Hz under two names.</summary>
    [Fact]
    public void The_band_steps_back_while_somebody_speaks()
    {
        using var tape = Sounds.Record();
        // Only the band is measured.
        Sounds.Bus("Voices").Volume = 0;
        // The voices' bus is silent, yet the band must still yield: what counts is that a voice
        // plays, not that it is heard.
        Sounds.Play("band");
        game.Run(seconds: 1);
        Sounds.Play("line");
        game.Run(seconds: 3);
        float alone = tape.Loudness(from: .5f, to: 1);
        // The line sounds from 1 to 2 seconds. Within it the band is at .4 of its volume, and by
        // 3.5 it is back in full.
        Assert.Equal(alone * .4f, tape.Loudness(from: 1.5f, to: 1.9f), tolerance: .01f);
        Assert.Equal(alone, tape.Loudness(from: 3.5f), tolerance: .01f);
    }

    private sealed class Whistles : SoundBank
    {
        private readonly SoundGroup second = new("second", [new Take("a", Whistle)]);
        private readonly SoundGroup loop = new("loop", [new Take("a", Whistle)]) { Loops = true };
        /// <summary>
        /// Looping in parts plays the takes in turn and begins again with the first, where the
        /// other loops repeat one take.
        /// </summary>
        private readonly SoundGroup parts = new("long", [new Take("first", Whistle), new Take("second", Whistle)]) { Loops = true, IsInParts = true };
        private readonly SoundGroup band = new("band", [new Take("a", Whistle)]) { Loops = true, YieldsTo = "Voices" };
        private readonly SoundGroup line = new("line", [new Take("a", Whistle)]) { Bus = "Voices" };
        private readonly SoundGroup nothing = new("nothing", [new Take("a", () => new Recording([], null, 24000))]);

        /// <summary>
        /// The groups are kept in fields, so the same id yields the same object each time; an
        /// unknown id yields null.
        /// </summary>
        protected internal override SoundGroup? Find(string id) =>
            id switch { "second" => second, "loop" => loop, "long" => parts, "nothing" => nothing, "band" => band, "line" => line, _ => null };

        /// <summary>
        /// One second at 24000 samples holds exactly 300 waves, so the end runs into the beginning
        /// without a jump and a loop has no click of its own.
        /// </summary>
        private static Recording Whistle()
        {
            var samples = new short[24000];
            for (int i = 0; i < samples.Length; i++) samples[i] = (short)(10000 * MathF.Sin(MathF.Tau * 300 * i / samples.Length));
            return new(samples, null, 24000);
        }
    }
}
