/*
 * Checks that a figure's actions run one after the other and report how they ended, both as a
 * played sequence and as steps that a coroutine waits for. Callbacks and routines write words into
 * one shared list, and the tests compare its content and order. The constructor only assembles the
 * sequence; nothing happens until a test plays it.
 */
using System.Collections;
using Diorama;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using Mabbo.Tottle.States.Builder;

namespace Mabbo.Tests;

public sealed class SequenceTests : IDisposable
{
    private sealed class StageSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            set.Figure<MabboTottle>(Hobbins.Zindle);
        }
    }

    private readonly TestGame game = TestGame.Open<StageSet>();
    private readonly List<string> heard = [];
    private readonly MabboTottle zindle;
    private readonly TottleStateSequence sequence;

    public SequenceTests()
    {
        zindle = game.Find<MabboTottle>();
        // Lies on the far side of the figure from the camera, so a finished turn shows as a
        // forward direction with Z near 1.
        var behind = game.Scene.Create("behind", new(0, 0, 5));
        sequence = zindle.Sequence(zindle.LaughWithBuilder().DoOnComplete(() => heard.Add("laughed")))
            .Then(zindle.TurnToWithBuilder(behind).DoOnComplete(() => heard.Add("turned")))
            .Then(zindle.CheerWithBuilder().DoOnComplete(() => heard.Add("cheered")).DoAlways(() => heard.Add("cheer over")))
            .DoAlways(() => heard.Add("end"));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void One_thing_follows_the_other()
    {
        Assert.True(sequence.Play());
        game.RunUntil(() => heard.Contains("end"), within: 12);
        Assert.Equal(["laughed", "turned", "cheered", "cheer over", "end"], heard);
        Assert.True(zindle.Transform.Forward.Z > .9f);
    }

    /// <summary>
    /// Taking the figure away after the laugh skips the remaining steps and their callbacks, but
    /// the sequence's own DoAlways still runs. It runs even when Play is refused, as the second
    /// half shows during a celebration.
    /// </summary>
    [Fact]
    public void A_child_that_takes_the_figure_away_ends_it_audibly()
    {
        sequence.Play();
        game.RunUntil(() => heard.Count == 1, within: 5);
        game.Finger.Drag(zindle, to: Aim.At(zindle) + new System.Numerics.Vector2(200, 0));
        game.Run(seconds: 6);
        Assert.Equal(["laughed", "end"], heard);

        heard.Clear();
        zindle.TrySetState(new CelebratingState(new IdleState()));
        Assert.False(sequence.Play());
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void A_routine_waits_for_what_a_figure_does_and_hears_how_it_ended()
    {
        var far = game.Scene.Create("far", new(6, 0, 0));
        var walk = zindle.SeekWithBuilder(far).DoRun(true);
        zindle.StartRoutine(Story());
        game.RunUntil(() => heard.Count == 4, within: 15);
        Assert.Equal(["laughed", "refused", "there", "taken away"], heard);

        IEnumerator Story()
        {
            var laugh = zindle.LaughWithBuilder();
            yield return laugh;
            if (laugh.IsComplete && zindle.IsIdle) heard.Add("laughed");

            // The cheer keeps the figure busy, so the first attempt at the walk is refused. The
            // loop below offers the same builder again until the walk completes.
            zindle.Cheer();
            yield return walk;
            if (walk.IsRefused) heard.Add("refused");

            while (!walk.IsComplete) yield return walk;
            if (System.Numerics.Vector3.Distance(zindle.Transform.Position, far.Position) < 1.1f) heard.Add("there");

            // Back at the origin, the figure has 6 units to walk again, long enough for TakeAway
            // to break in after .2 seconds.
            zindle.Transform.Position = default;
            zindle.StartRoutine(TakeAway());
            yield return walk;
            if (walk.IsBrokenOff) heard.Add("taken away");
        }

        IEnumerator TakeAway()
        {
            yield return Wait.Seconds(.2f);
            zindle.TrySetState(new IdleState());
        }
    }

    [Fact]
    public void Nobody_waits_for_a_figure_that_is_gone()
    {
        var laugh = zindle.LaughWithBuilder();
        // The camera runs this routine, so it outlives the figure. The wait has to end by itself,
        // with the laugh marked as broken off.
        var story = Camera.Main.StartRoutine(Story());
        game.Run(seconds: .2f);
        zindle.Transform.Destroy();
        game.RunUntil(() => story.IsDone, within: 1);
        Assert.True(laugh.IsBrokenOff);

        IEnumerator Story() { yield return laugh; }
    }
}
