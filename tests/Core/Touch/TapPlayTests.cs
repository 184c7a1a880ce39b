/*
 * Taps a stool or a ball and checks which of two figures comes, and what happens when the visit is
 * disturbed. Both toys know both players, and Zindle at X 0 is nearer to either toy than Tobble at
 * X 7. While a visitor is under way the stool is not touchable, and an interruption has to unlock
 * it again.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Input;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class TapPlayTests : IDisposable
{
    private sealed class NurserySet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            List<MabboTottle> figures = [set.Figure<MabboTottle>(Hobbins.Zindle, new(0, 0, 0)), set.Figure<MabboTottle>(Hobbins.Tobble, new(7, 0, 0))];
            List<TapPlayTottleBehaviour> players = [.. figures.Select(figure => figure.Transform.Add<TapPlayTottleBehaviour>())];
            set.Place(TappableSeat.Of(Furniture.Stool(), new Vector3(0, 1.1f, 0)), new(-5, 0, 0)).tapPlay.tottles = players;

            var ball = set.Place(Toys.Ball().As<BaseProp>((_, parts) =>
            {
                parts.With<TapPlayBaseProp>().tottles = players;
                parts.With<BaseSeekTapAction>();
                parts.With<BaseHoldableInteraction>();
            }), new(3, 0, -2));
            ball.holdPosition = HoldPosition.EitherHand;
            ball.AddHandsOf(figures);
        }
    }

    private readonly TestGame game = TestGame.Open<NurserySet>();
    private readonly MabboTottle zindle, tobble;
    private readonly TappableSeat stool;
    private readonly BaseProp ball;

    public TapPlayTests()
    {
        var figures = game.Scene.FindAll<MabboTottle>();
        // Relies on FindAll giving the figures in the order in which the set made them.
        zindle = figures[0];
        tobble = figures[1];
        stool = game.Find<TappableSeat>();
        ball = game.Find<BaseProp>();
        game.Run(steps: 2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tapped_stool_calls_the_nearest_who_is_there_and_nobody_else_while_it_is_taken()
    {
        game.Finger.Tap(stool);
        game.Run(seconds: 3);
        Assert.True(zindle.IsSitting);

        game.Finger.Tap(stool);
        game.Run(seconds: 1);
        // An exact 7: Tobble has not taken a single step towards the occupied stool.
        Assert.Equal(7, tobble.Transform.Position.X);

        zindle.Transform.Active = false;
        // Hiding Zindle takes him out of the choice and Detach empties the stool, so the tap goes
        // to Tobble, twelve units away.
        zindle.Detach();
        game.Finger.Tap(stool);
        game.Run(seconds: 5);
        Assert.True(tobble.IsSitting);
    }

    [Fact]
    public void Nobody_comes_to_a_stool_onto_which_somebody_else_jumps()
    {
        game.Finger.Tap(stool);
        // The awkward moment is the jump itself, when the stool is spoken for but nobody sits on
        // it yet.
        game.RunUntil(() => zindle.CurrentState is JumpingState, within: 3);
        game.Finger.Tap(stool);
        game.Run(seconds: 2);
        Assert.Equal((true, 7), (zindle.IsSitting, tobble.Transform.Position.X));
    }

    [Fact]
    public void Whoever_is_called_elsewhere_before_he_sits_down_does_not_fly_back_to_the_stool()
    {
        // The cheer keeps him busy, so the interaction has to wait; moving him meanwhile must make
        // it lapse.
        zindle.Cheer();
        stool.Get<BaseAttachPointInteraction>()!.PerformInteraction(stool.tapPlay, zindle.Get<TapPlayTottleBehaviour>()!);
        zindle.Transform.Position = new(4, 0, 0);
        game.Run(seconds: 5);
        Assert.Equal((true, false), (zindle.IsIdle, zindle.IsAttached));
    }

    [Fact]
    public void Whoever_is_busy_comes_once_however_often_a_toy_is_tapped()
    {
        int visits = 0;
        stool.tapPlay.OnTapPlayInteraction += (_, _) => visits++;
        zindle.Cheer();
        for (int i = 0; i < 4; i++) game.Finger.Tap(stool);
        // A busy figure has not set out yet, so the stool stays open to taps; the four taps must
        // still add up to one visit.
        Assert.True(stool.IsTouchable);
        game.RunUntil(() => zindle.IsSitting, within: 6);
        game.Run(seconds: 3);
        Assert.Equal((1, true), (visits, zindle.IsSitting));
    }

    [Fact]
    public void Whoever_cheers_before_he_takes_a_toy_takes_it_afterwards()
    {
        game.Finger.Tap(ball);
        zindle.WhenIdle(() => zindle.Cheer());
        // There is no other assertion: the ball must be in his hand before the six seconds are
        // over.
        game.RunUntil(() => zindle.HeldProps.Contains(ball), within: 6);
    }

    [Fact]
    public void Whoever_is_caught_on_the_way_stays_where_the_child_puts_him()
    {
        game.Finger.Tap(stool);
        game.Run(seconds: .4f);
        Assert.False(stool.IsTouchable);
        game.Finger.Drag(zindle, to: new Vector2(900, 500));
        game.Run(seconds: 4);
        Assert.False(zindle.IsSitting);
        // The stool is at X -5, so X above -1 shows that he did not walk on to it after the drag.
        Assert.True(zindle.IsIdle && zindle.Transform.Position.X > -1);
        Assert.True(stool.IsTouchable);
    }

    [Fact]
    public void What_is_taken_away_meanwhile_stays_with_whoever_has_it()
    {
        game.Finger.Tap(ball);
        game.Run(seconds: .5f);
        // Tobble takes the ball while Zindle is under way; Zindle must give up, not snatch it.
        Assert.True(tobble.TryPickUp(ball));
        game.Run(seconds: 3);
        Assert.True(tobble.IsHoldingProp && zindle.IsIdle && ball.IsTouchable);
    }

    [Fact]
    public void A_toy_is_free_again_when_its_visitor_is_hidden_and_nobody_waits_for_one_that_is_gone()
    {
        game.Finger.Tap(stool);
        game.Run(seconds: .4f);
        zindle.Transform.Active = false;
        game.Run(steps: 2);
        Assert.True(stool.IsTouchable);

        zindle.Transform.Active = true;
        game.RunUntil(() => zindle.IsIdle, within: 3);
        game.Finger.Tap(stool);
        game.Run(seconds: .4f);
        stool.Transform.Destroy();
        game.Run(steps: 1);
        // With the stool gone he must neither wait nor hang in mid-jump.
        game.RunUntil(() => zindle.IsIdle && !zindle.IsInAir, within: 6);
    }
}
