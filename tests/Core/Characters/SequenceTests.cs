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
}
