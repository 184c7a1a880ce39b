/*
 * Checks how an Animator chooses, times and announces its clips. The constructor gives one
 * animator six clips and lets a step pass; then a test sets triggers and flags, steps the game and
 * reads what was played. Names of clips and of events go into the same list, in the order they
 * come. Dispose ends the game, which fails the test if an unexpected error was logged.
 */
using Diorama;

namespace Mabbo.Tests;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    /// <summary>
    /// Fields are filled from top to bottom, so the game is there before its permanent scene is
    /// asked for.
    /// </summary>
    private readonly Animator animator = Scene.Permanent.Create<Animator>("puppet");
    private readonly List<string> played = [];

    public AnimatorTests()
    {
        animator.Repertoire.Add(new("Idling", seconds: 2, loops: true));
        animator.Repertoire.Add(new("Sitting", seconds: 2, when: "IsSitting", loops: true));
        animator.Repertoire.Add(new Clip("Laughing", seconds: 1, on: "Laugh").At(.5f, "ha"));
        animator.Repertoire.Add(new("Sitting-Laughing", seconds: 2, on: "Laugh", when: "IsSitting"));
        animator.Repertoire.Add(new("Rolling", seconds: 1, on: "Roll", when: "!IsSitting", speed: 2));
        animator.Repertoire.Add(new("Falling", seconds: 1, on: "Fall", loops: true) { Until = "IsIdle" });
        animator.OnClip += (clip, _) => played.Add(clip.Name);
        animator.OnEvent += played.Add;
        game.Run(steps: 1);
        // Whatever began by itself in the first step is forgotten, so the lists in the tests hold
        // only what they cause.
        played.Clear();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Triggers_are_obeyed_in_order_and_movements_end_in_the_pose_that_fits()
    {
        animator.Trigger("Roll");
        animator.Trigger("Laugh");
        game.Run(steps: 2);
        Assert.Equal(["Rolling", "Laughing"], played);

        game.Run(seconds: 1.2f);
        Assert.Equal(["ha", "Idling"], played[2..]);
    }

    [Fact]
    public void Whoever_sits_down_laughing_laughs_on_from_the_same_moment()
    {
        animator.Trigger("Laugh");
        game.Run(seconds: .4f);
        animator.Set("IsSitting", true);
        game.Run(steps: 1);
        Assert.Equal("Sitting-Laughing", animator.Playing()!.Name);
        // 24 steps into a clip of one second is .4 of it. That share is kept although the new clip
        // lasts two seconds; keeping the seconds instead would give .2.
        Assert.Equal(.4f, animator.NormalisedTime(), tolerance: .03f);
        Assert.True(animator.Is("IsSitting"));
    }

    [Fact]
    public void A_trigger_that_nothing_answers_to_lapses()
    {
        animator.Set("IsSitting", true);
        animator.Trigger("Roll");
        game.Run(seconds: .2f);
        Assert.True(animator.Has("Roll"));
        // The trigger still waits after 12 steps and must be gone after 24, before the flag
        // changes and Rolling could answer.
        game.Run(seconds: .2f);
        animator.Set("IsSitting", false);
        game.Run(steps: 2);
        Assert.DoesNotContain("Rolling", played);
    }

    [Fact]
    public void A_fall_lasts_until_somebody_says_so()
    {
        animator.Trigger("Fall");
        game.Run(seconds: 5);
        Assert.Equal(["Falling"], played);
        animator.Set("IsIdle", true);
        game.Run(steps: 1);
        Assert.Equal("Idling", played[^1]);
    }

    [Fact]
    public void A_pendulum_still_swings_evenly_after_a_week()
    {
        float now = 0;
        var clock = Scene.Permanent.Create<Animator>("clock");
        clock.Repertoire.Add(new Clip("Swinging", seconds: 1, (_, t) => now = t, loops: true) { SpeedBy = "Haste" });
        // One step of 1/60 s now moves the clock on by a week, 604800 s. Floats of that size lie
        // .0625 apart, more than a step, so a plain running total would jerk or stand still.
        clock.Set("Haste", 7 * 24 * 3600 * 60f);
        game.Run(steps: 2);
        clock.Set("Haste", 1);
        for (int i = 0; i < 100; i++)
        {
            float before = now;
            game.Run(steps: 1);
            // Repeat turns the fall at the end of a swing, such as from .99 to .007, back into a
            // small step forward.
            Assert.Equal(Time.StepSeconds, Motion.Repeat(now - before, 1), tolerance: 1e-4f);
        }
    }

    [Fact]
    public void Of_two_clips_that_answer_in_the_same_moments_the_later_is_told()
    {
        string told = "";
        Log.OnLine += line => told += line.Kind == Log.WARNING ? line.What : "";
        animator.Repertoire.Add(new("Rolling over", seconds: 1, on: "Roll", when: "IsSitting"));
        Assert.Equal("", told);
        animator.Repertoire.Add(new("Tumbling", seconds: 1, on: "Roll", when: "!IsSitting"));
        Assert.Contains("\"Tumbling\" never answers", told);
    }

    [Fact]
    public void An_unknown_clip_counts_as_a_second_and_is_told_once()
    {
        int warnings = 0;
        Log.OnLine += line => warnings += line.Kind == Log.WARNING ? 1 : 0;
        // The lengths are looked up only while this line compares them, so the warnings must be
        // counted after it. Rolling lasts 1 s at speed 2, hence .5.
        Assert.Equal([1, 1, .5f], new[] { "Flying", "Flying", "Rolling" }.Select(animator.LengthOf));
        Assert.Equal(1, warnings);
    }
}
