/*
 * Checks routines, intervals, tweens and reactive collections by the order in which their
 * callbacks speak. Each callback writes into heard, the game is run for an exact number of steps
 * or seconds, and the list is compared. Some entries must be there before the game runs at all, so
 * the comparisons between the runs matter as much as the last one.
 */
using Diorama;
using R3;

namespace Mabbo.Tests;

public sealed class TimingTests : IDisposable
{
    /// <summary>
    /// Has no behaviour of its own; routines and tweens need a component to run on.
    /// </summary>
    private sealed class Owner : Component;

    private sealed class StageSet : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Place<Owner>();
    }

    private readonly TestGame game = TestGame.Open<StageSet>();
    private readonly List<object?> heard = [];
    private readonly Owner owner;

    public TimingTests() => owner = game.Find<Owner>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_duration_reports_0_at_once_and_1_once_at_its_end()
    {
        owner.StartRoutine(Utils.DoActionForDuration(.05f, progress => heard.Add(progress), () => heard.Add("done")));
        Assert.Equal([0f], heard);
        // At 60 steps a second .05 seconds are 3 steps: 0 at the start, two values between, then 1
        // and "done", which makes 5 entries.
        game.Run(steps: 10);
        Assert.Equal(5, heard.Count);
        Assert.Equal([1f, "done"], heard[3..]);

        heard.Clear();
        // Without a duration there is no 0, and everything happens inside StartRoutine.
        owner.StartRoutine(Utils.DoActionForDuration(0, progress => heard.Add(progress), () => heard.Add("done")));
        Assert.Equal([1f, "done"], heard);
    }

    [Fact]
    public void Delayed_actions_keep_their_time()
    {
        owner.StartRoutine(Utils.DoAfter(0, () => heard.Add("now")));
        Assert.Equal(["now"], heard);
        owner.StartRoutine(Utils.DoAfter(.5f, () => heard.Add("later")));
        owner.StartRoutine(Utils.RepeatActionAtInterval(i => heard.Add(i), interval: .2f, count: 3));
        // 29 steps are just short of .5 seconds. The repeated action waits one interval before its
        // first call, so it speaks at .2, .4 and .6 seconds, the last at step 36.
        game.Run(steps: 29);
        Assert.Equal(["now", 0, 1], heard);
        game.Run(steps: 1);
        Assert.Equal(["now", 0, 1, "later"], heard);
        game.Run(steps: 6);
        Assert.Equal(["now", 0, 1, "later", 2], heard);
    }

    [Fact]
    public void An_interval_gives_each_element_in_turn_and_completes()
    {
        new[] { "a", "b" }.SetInterval(.1f, loopCount: 2).Subscribe(heard.Add, _ => heard.Add("end"));
        Assert.Empty(heard);
        game.Run(seconds: 1);
        Assert.Equal(["a", "b", "a", "b", "end"], heard);

        heard.Clear();
        // An empty list still gives one null and completes at once, without a step of the game.
        Array.Empty<string>().SetInterval(.1f).Subscribe(heard.Add, _ => heard.Add("end"));
        Assert.Equal([null, "end"], heard);
    }

    [Fact]
    public void A_tween_as_a_stream_speaks_once_and_is_killed_with_its_listener()
    {
        owner.MoveTo(new(1, 0, 0), seconds: .1f).ToObservable().Subscribe(_ => heard.Add("over"), _ => heard.Add("end"));
        game.Run(seconds: .5f);
        Assert.Equal(["over", "end"], heard);

        var tween = owner.MoveTo(new(5, 0, 0), seconds: .1f);
        // Disposing the subscription ends the tween before it has moved, so it is done but "over"
        // is not heard a third time.
        tween.ToObservable().Subscribe(_ => heard.Add("over")).Dispose();
        Assert.True(tween.IsDone);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void A_reactive_collection_tells_who_comes_and_goes()
    {
        var balloons = new ReactiveCollection<string> { "red" };
        balloons.ObserveAdd().Subscribe(balloon => heard.Add("+" + balloon));
        balloons.ObserveRemove().Subscribe(balloon => heard.Add("-" + balloon));
        balloons.ObserveCountChanged(notifyCurrentCount: true).Subscribe(count => heard.Add(count));
        // Adding the collection to itself must take in only what it held beforehand: one balloon
        // becomes two.
        balloons.AddRange(balloons);
        // Clearing reports each removed element, but the new count only once, after them.
        balloons.Clear();
        Assert.Equal([1, "+red", 2, "-red", "-red", 0], heard);
    }

    [Fact]
    public void However_often_it_wobbles_it_comes_back()
    {
        owner.Wobble();
        game.Run(steps: 10);
        Assert.True(owner.Transform.Position.Y > .2f);
        // The second wobble starts while the first has it in the air; it must still end at the
        // resting place and not at that height.
        owner.Wobble();
        game.Run(seconds: 1);
        Assert.True(owner.Transform.Position.Length() < 1e-3f);
        Assert.True(Motion.Angle(owner.Transform.Rotation, System.Numerics.Quaternion.Identity) < .2f);
    }
}
