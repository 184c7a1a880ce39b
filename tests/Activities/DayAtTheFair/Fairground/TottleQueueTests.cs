/*
 * Tests a TottleQueue on an otherwise empty stage, with three places at 1.5, 3 and 4.5 from the
 * front and three figures waiting farther off. Figures enter with EnterQueue and walk to their
 * places, TryDequeueTottle takes out the first, and ResolveQueue lets the rest move up.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.DayAtTheFair;
using Mabbo.Tottle;

namespace Mabbo.Tests.DayAtTheFair;

public sealed class TottleQueueTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly TottleQueue queue;
    private readonly AttachPoint first, second, third;
    private readonly MabboTottle zindle, tobble, mummy;

    public TottleQueueTests()
    {
        var stage = Scene.Permanent;
        var front = stage.Create("front", new(0, 0, 0));
        (third, first, second) = (Point(4.5f), Point(1.5f), Point(3));
        // The places are handed over out of order on purpose, as 4.5, 1.5, 3, so a queue that
        // simply filled its list from the start would fail.
        queue = stage.Create<TottleQueue>("queue", default, queue => (queue.startOfQueue, queue.queuePoints) = (front, [third, first, second]));
        (zindle, tobble, mummy) = (Figure(Hobbins.Zindle, 6), Figure(Hobbins.Tobble, 8), Figure(Hobbins.Mummy, 10));
        game.Run(steps: 2);

        AttachPoint Point(float x) => stage.Create<AttachPoint>($"place {x}", new(x, 0, 0), _ => { });
        MabboTottle Figure(Figure who, float x) => stage.Create(who.As<MabboTottle>(), at: new(x, 0, -2));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_comes_stands_nearest_the_front_and_everybody_moves_up()
    {
        foreach (var one in new[] { zindle, tobble, mummy }) queue.EnterQueue(one, shouldRun: true);
        game.RunUntil(() => queue.Contains(zindle) && queue.Contains(tobble) && queue.Contains(mummy), within: 8);
        Assert.Equal((zindle, tobble, mummy), (first.Attached, second.Attached, third.Attached));

        Assert.True(queue.TryDequeueTottle(out var next));
        Assert.Equal(zindle, next);
        // Moving up is a step of its own after the dequeue: here the second goes from 3 to 1.5 and
        // the third from 4.5 to 3.
        queue.ResolveQueue(shouldRun: true);
        game.RunUntil(() => first.Attached == tobble && second.Attached == mummy, within: 4);
        Assert.Equal((tobble, false), (queue.FirstInQueue, queue.Contains(zindle)));

        // Being first is not enough to be taken out: while he laughs the queue refuses.
        tobble.Laugh();
        Assert.False(queue.TryDequeueTottle(out _));
    }

    [Fact]
    public void A_place_that_nobody_reaches_is_free_again()
    {
        // Four broken-off attempts are one more than there are places, so if each kept its place
        // reserved, none would be left for the next figure.
        for (int i = 0; i < 4; i++)
        {
            queue.EnterQueue(zindle, shouldRun: true);
            game.Run(seconds: .2f);
            // Something else comes up.
            zindle.TrySetState(new Tottle.States.IdleState());
            game.Run(steps: 2);
        }
        queue.EnterQueue(tobble, shouldRun: true);
        game.RunUntil(() => first.Attached == tobble, within: 6);
    }
}
