/*
 * Checks routines, tweens and time by the game's steps, sixty to a second. Each test hangs its
 * motions on one actor, runs a number of steps and compares the actor's transform or the diary,
 * where callbacks write in the order they come. Because time moves only when the game is run, step
 * numbers can be compared exactly.
 */
using System.Collections;
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed class TimingTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> diary = [];
    private readonly Actor actor;

    private sealed class Actor : Component;

    /// <summary>
    /// The step lets the actor begin its life, so that no test measures the start along with its
    /// motion.
    /// </summary>
    public TimingTests()
    {
        actor = Scene.Permanent.Create<Actor>("actor");
        game.Run(steps: 1);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_second_has_sixty_steps_and_the_tween_ends_first()
    {
        long start = Time.Step;
        actor.StartRoutine(Story());
        // Begun after the routine but expected before it in the diary: within one step tweens come
        // before routines.
        actor.MoveTo(Vector3.UnitX, seconds: 1).OnComplete(() => diary.Add($"tween {Time.Step - start}"));
        game.Run(seconds: 1);
        Assert.Equal(["begins", "tween 60", "routine 60"], diary);
        Assert.Equal(Vector3.UnitX, actor.Transform.Position);

        IEnumerator Story()
        {
            diary.Add("begins");
            yield return Wait.Seconds(1);
            diary.Add($"routine {Time.Step - start}");
        }
    }

    [Fact]
    public void Inner_stories_cost_no_step_and_finally_always_runs()
    {
        long start = Time.Step;
        Routine? running = null;
        actor.StartRoutine(ref running, Outer());
        game.Run(steps: 1);
        // The inner story ran to its first yield while it was being started, at step 0. One step
        // later it ended, and the outer one went on within that same step.
        Assert.Equal(["inner 0", "outer 1"], diary);

        // The ref holds the running routine, which is stopped before the new one begins: "finally"
        // stands at index 2, ahead of the second "inner".
        actor.StartRoutine(ref running, Outer());
        Assert.Equal("finally", diary[2]);
        actor.Transform.Active = false;
        Assert.Equal("finally", diary[^1]);
        Assert.False(running!.IsRunning);

        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
                diary.Add($"outer {Time.Step - start}");
                yield return Wait.Seconds(9);
            }
            finally
            {
                diary.Add("finally");
            }
        }

        IEnumerator Inner()
        {
            diary.Add($"inner {Time.Step - start}");
            yield return Wait.NextStep;
        }
    }

    [Fact]
    public void A_sequence_comes_round_and_kills_reach_into_it()
    {
        float x = 0;
        // A pass lasts a second: half for the tween, half for the pause, with the call between
        // them.
        var sequence = new Sequence()
            .Append(Tweens.To(() => x, v => x = v, 2, seconds: .5f, Ease.Linear, actor))
            .Append(() => diary.Add("call"))
            .Interval(.5f);
        sequence.Loops(2).OnPass(() => diary.Add("pass")).OnComplete(() => diary.Add("complete")).OnKill(() => diary.Add("kill"));
        // A quarter of a second into the second pass the tween is halfway from 0 to 2.
        game.Run(seconds: 1.25f);
        Assert.Equal(1, x, tolerance: .05f);
        Assert.True(Tween.IsMoving(actor));
        // The sequence doesn't belong to the actor, only the tween within it does. So x stays at 1
        // while the sequence runs on to its second call, pass and end.
        Tween.KillAll(actor);
        Assert.False(Tween.IsMoving(actor));
        game.Run(seconds: 1);
        Assert.Equal(1, x, tolerance: .05f);
        // The kill callback also comes after a natural end, as the last one.
        Assert.Equal(["call", "pass", "call", "pass", "complete", "kill"], diary);
    }

    [Fact]
    public void What_adds_up_goes_on_from_where_it_is_and_what_never_ends_can_be_completed()
    {
        // Each pass begins where the one before ended, so three moves of 1 lead to 3 and not three
        // times to 1.
        new Sequence().Append(actor.MoveBy(Vector3.UnitX, seconds: .2f)).Loops(3, Loop.AddUp);
        game.Run(seconds: 1);
        Assert.Equal(3, actor.Transform.Position.X, tolerance: 1e-4f);

        var endless = actor.MoveTo(Axis.Y, 5, seconds: 1).Loops(-1);
        game.Run(seconds: 1.5f);
        // There is no last pass to jump to, so completing leads to the end value of a pass.
        endless.Complete();
        Assert.Equal(new(3, 5, 0), actor.Transform.Position);
    }

    [Fact]
    public void What_never_ends_is_as_smooth_after_a_week_as_at_first()
    {
        actor.MoveTo(Axis.X, 1, seconds: 2, Ease.Linear).Loops(-1, Loop.ThereAndBack);
        game.Run(steps: 1);
        // A week is 36,288,000 steps. A float holds whole numbers exactly only up to 16,777,216,
        // so time kept in one would make the motion stutter.
        Time.Step += 7 * 24 * 3600 * 60;
        for (int i = 0; i < 200; i++)
        {
            float before = actor.Transform.Position.X;
            game.Run(steps: 1);
            // The way of 1 in 120 steps is .0083 a step. The first round is left out because it
            // spans the leap in time.
            if (i > 0) Assert.InRange(MathF.Abs(actor.Transform.Position.X - before), 0, .0085f);
        }
    }

    [Fact]
    public void What_is_killed_and_begun_anew_in_each_step_moves()
    {
        // Each tween lives for a single step. If its first step only noted the start, the actor
        // would never leave its place.
        for (int i = 0; i < 30; i++)
        {
            Tween.KillAll(actor);
            actor.MoveTo(Vector3.UnitX, seconds: .5f);
            game.Run(steps: 1);
        }
        Assert.InRange(actor.Transform.Position.X, .5f, 1);
    }

    [Fact]
    public void A_tween_that_fails_leaves_everything_as_it_is()
    {
        game.ExpectsErrors = true;
        actor.Transform.Position = Vector3.One;
        // The start value can't be read, so the tween must end without once calling its setter: y
        // and z stay 1. The other tween of the same step still reaches its end, and the error is
        // logged once, not in each step.
        Tweens.To(() => throw new InvalidOperationException("lost"), v => actor.Transform.Position = v, Vector3.Zero, seconds: 1)
            .OnKill(() => diary.Add("kill"));
        actor.MoveTo(Axis.X, 2, seconds: .5f);
        game.Run(seconds: 1);
        Assert.Equal(["kill"], diary);
        Assert.Equal(new(2, 1, 1), actor.Transform.Position);
        Assert.Equal(1, Log.Errors);
    }

    [Fact]
    public void A_knock_during_a_knock_comes_back_to_the_true_place()
    {
        actor.PunchPosition(Vector3.UnitY, seconds: .5f);
        game.Run(steps: 4);
        Assert.True(MathF.Abs(actor.Transform.Position.Y) > .1f);
        // Begins while the actor is off its place. Taking that place for home would leave it
        // crooked for good.
        actor.PunchPosition(Vector3.UnitY, seconds: .5f);
        game.Run(seconds: .6f);
        Assert.Equal(Vector3.Zero, actor.Transform.Position);
    }

    [Fact]
    public void A_knock_that_is_cut_short_leaves_the_thing_as_large_as_before()
    {
        actor.BlendPunchScale(new(.5f), seconds: .5f);
        game.Run(steps: 2);
        Assert.True(actor.Transform.LocalScale.X > 1.1f);
        Tween.KillAll(actor);
        // No step is run between: killing itself takes the added size away.
        Assert.Equal(1, actor.Transform.LocalScale.X, tolerance: 1e-4f);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void However_a_thing_is_made_to_swing_again_it_hangs_as_before(bool firstBlends, bool thenBlends)
    {
        // Turned about two axes, so that adding angles in the wrong order would show.
        var rest = actor.Transform.LocalRotation = Motion.Euler(20, 150, 0);
        Swing(firstBlends, new(0, 0, 40), seconds: .5f);
        // After .15 seconds the first swing is still out, and the second begins from there.
        game.Run(steps: 9);
        Swing(thenBlends, new(25, 0, 10), seconds: .8f);
        game.Run(seconds: 1);
        Assert.True(Motion.Angle(rest, actor.Transform.LocalRotation) < .1f);

        void Swing(bool blends, Vector3 degrees, float seconds) =>
            _ = blends ? actor.BlendPunchRotation(degrees, seconds) : actor.PunchRotation(degrees, seconds);
    }

    [Fact]
    public void Knocks_and_shakes_ride_on_a_walk_and_leave_nothing_behind()
    {
        actor.BlendPunchPosition(Vector3.UnitY, seconds: 1);
        actor.BlendPunchRotation(new(0, 0, 40), seconds: 1);
        actor.ShakeScale(new(.5f), seconds: 1);
        var (highest, crookedest, largest) = (0f, 0f, 0f);
        for (int step = 1; step <= 60; step++)
        {
            // This reads the place with the knock's share in it and writes it back. The knock must
            // therefore take away just what it added, or y would drift.
            actor.Transform.Position += new Vector3(1 / 15f, 0, 0);
            game.Run(steps: 1);
            var thing = actor.Transform;
            Assert.Equal(step / 15f, thing.Position.X, tolerance: .01f);
            (highest, crookedest, largest) = (MathF.Max(highest, thing.Position.Y), MathF.Max(crookedest, Motion.Angle(thing.Rotation, Quaternion.Identity)),
                MathF.Max(largest, thing.Scale.X));
        }
        Assert.True(highest > .5f && crookedest > 20 && largest > 1.1f, $"{highest}, {crookedest}, {largest}");
        Assert.True(Vector3.Distance(new(4, 0, 0), actor.Transform.Position) < 1e-4f);
        Assert.True(Motion.Angle(actor.Transform.Rotation, Quaternion.Identity) < .1f);
        Assert.Equal(Vector3.One, actor.Transform.LocalScale);
    }

    [Fact]
    public void A_path_leads_through_its_points_at_an_even_speed()
    {
        Vector3 corner = new(3, 0, 0), end = new(3, 0, 5);
        actor.MoveAlong([corner, end], seconds: 1, Ease.Linear, looksAhead: true);
        var (nearest, before, ways) = (9f, Vector3.Zero, new List<float>());
        for (int step = 0; step < 60; step++)
        {
            game.Run(steps: 1);
            nearest = MathF.Min(nearest, Vector3.Distance(corner, actor.Transform.Position));
            // The arguments are evaluated from left to right: the first is the old place, the
            // second stores the new one and passes it on.
            ways.Add(Vector3.Distance(before, before = actor.Transform.Position));
        }
        // The way is about 8 long, some .13 a step, so one of the steps has to come within .1 of
        // the corner.
        Assert.True(nearest < .1f && ways.Max() < 1.1f * ways.Min(), $"{nearest} beside the corner, from {ways.Min()} to {ways.Max()} in a step");
        Assert.Equal(end, actor.Transform.Position);
        Assert.True(actor.Transform.Forward.Z > .9f);
    }

    [Fact]
    public void Every_ease_leads_from_0_to_1()
    {
        // Finds the eases by reflection, so a newly added one is checked without a change here.
        foreach (var field in typeof(Ease).GetFields().Where(field => field.FieldType == typeof(Ease)))
        {
            var ease = (Ease)field.GetValue(null)!;
            Assert.Equal((0, 1), (MathF.Round(ease.At(0), 5), MathF.Round(ease.At(1), 5)));
            if (field.Name.StartsWith("InOut")) Assert.Equal(.5f, ease.At(.5f), tolerance: 1e-5f);
        }
    }

    [Fact]
    public void Standing_time_stops_all_but_what_is_unscaled()
    {
        float scaled = 0, real = 0;
        Tweens.To(() => scaled, v => scaled = v, 1, .1f);
        Tweens.To(() => real, v => real = v, 1, .1f).Unscaled();
        Time.Scale = 0;
        game.Run(seconds: .5f);
        Assert.Equal((0f, 1f), (scaled, real));
        // The script runs by real time too, else it could not finish while time stands still.
        var script = FingerScript.Parse(["tap 100,100", "wait .1"], out _)!;
        script.Play();
        game.Run(seconds: .5f);
        Assert.True(script.IsDone);
        Time.Scale = 2;
        long step = Time.Step;
        game.Run(steps: 10);
        // At double speed each run of a step moves time on by two.
        Assert.Equal(20, Time.Step - step);
    }

    [Fact]
    public async Task Awaited_things_come_back_in_a_step()
    {
        var thread = Thread.CurrentThread;
        var work = Work();
        // What follows an await is handed back to this thread and runs only within a step, so the
        // steps must go on here while the work is under way. Blocking on the task would wait
        // forever.
        Assert.True(SpinWait.SpinUntil(() => { game.Run(steps: 1); return work.IsCompleted; }, millisecondsTimeout: 5000));
        // The work is done by now; awaiting it brings out a failed check from inside.
        await work;

        async Task Work()
        {
            await Task.Run(() => Thread.Sleep(1));
            Assert.Same(thread, Thread.CurrentThread);
        }
    }
}
