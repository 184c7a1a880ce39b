/*
 * Follows a visiting figure from its entrance to a seat, through the time it can be touched, to
 * its exit, and checks a tap on a basket that carries a baby. The visitor, its seat and the way
 * out live in the permanent scene and are built anew for each case. Tests call EnterScene or
 * ExitScene and run the game until the visitor's flags report the next stage.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.AI;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class VisitorTests : IDisposable
{
    private sealed class Visitor : AbstractCameoMabboTottle
    {
        /// <summary>
        /// Counts arrivals: 0 after a visit that was cut short, and one more for each completed
        /// entrance.
        /// </summary>
        public int visits;

        protected override void WhenReadyToInteract() => visits++;
    }

    private readonly TestGame game = TestGame.Empty();
    private readonly Visitor visitor;
    private readonly AttachPoint seat;
    private readonly Transform wayOut;

    public VisitorTests()
    {
        var stage = Scene.Permanent;
        seat = stage.Create<AttachPoint>("seat", new(0, 1, 2), point => point.shouldTriggerSit = true);
        wayOut = stage.Create("way out", new(4, 0, 0));
        visitor = stage.Create(Hobbins.Grandpa.As<Visitor>(), at: new(4, 0, 0));
        visitor.ResetCameo();
        game.Run(steps: 2);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_visitor_comes_sits_down_leaves_and_comes_again(bool doesSteer)
    {
        if (doesSteer) visitor.Transform.Add<SteeredAiAgent>();
        // Leaving hangs on the timeout: 7.5 seconds after becoming ready the visitor has not begun
        // to go, and within 8 more it is inactive. The second round proves that seat and flags
        // were left ready for reuse.
        visitor.OnTimeout = _ => visitor.ExitScene(wayOut, doRun: true, immediate: false);
        for (int visit = 1; visit <= 2; visit++)
        {
            visitor.EnterScene(seat);
            game.Run(seconds: 1);
            Assert.Equal((true, false), (visitor.IsEntering, visitor.IsTouchable));
            game.RunUntil(() => visitor.IsReadyToInteract, within: 6);
            Assert.Equal((visit, true, true), (visitor.visits, visitor.IsSitting, visitor.IsTouchable));
            game.Run(seconds: 7.5f);
            Assert.False(visitor.IsExiting);
            game.RunUntil(() => !visitor.Transform.Active, within: 8);
            Assert.False(visitor.IsTransitioning || seat.Attached != null);
        }
    }

    [Fact]
    public void A_visitor_whose_seat_is_taken_is_ready_beside_it()
    {
        // The cushion occupies the seat's attach point, so the visitor still becomes ready but
        // must not sit.
        seat.Attach(Scene.Permanent.Create<BaseProp>("cushion"));
        visitor.EnterScene(seat);
        game.RunUntil(() => visitor.IsReadyToInteract, within: 6);
        Assert.False(visitor.IsSitting);
    }

    /// <summary>
    /// Sent off after one second of walking in, the visitor must never report readiness, whether it
    /// leaves at once or not.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_visitor_who_is_sent_away_on_his_way_in_never_arrives(bool immediate)
    {
        visitor.EnterScene(seat);
        game.Run(seconds: 1);
        visitor.ExitScene(wayOut, doRun: false, immediate);
        game.RunUntil(() => !visitor.Transform.Active, within: 12);
        Assert.Equal(0, visitor.visits);
    }

    [Fact]
    public void A_tap_on_the_basket_is_a_tap_on_the_baby()
    {
        var basket = Scene.Permanent.Create(MimbiBasket.Template, at: new(-4, 0, 0));
        List<string> diary = [];
        // Notes the state at the moment of the tap. IdleState in the diary and waving afterwards
        // show that listeners hear of the tap before the baby reacts.
        basket.baby.OnTap += touched => diary.Add($"{touched.Transform.Name} is {basket.baby.CurrentState!.GetType().Name}");
        game.Run(steps: 3);
        game.Finger.Tap(basket.baby.HeadTransform);
        Assert.Equal(["Mimbi is IdleState"], diary);
        Assert.IsType<SittingWavingState>(basket.baby.CurrentState);
    }
}
