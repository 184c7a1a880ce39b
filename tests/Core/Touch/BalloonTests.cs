/*
 * Checks balloons on their bunch, in the air and in the hands of figures, with the physics running
 * in simulated time. The set holds a bunch, Zindle with a BalloonHoldingBehavior, and Tobble
 * without one, so the behaviour tells the two apart. Tests make loose balloons with Free, hand
 * them over with Give or by finger, and look at states, positions and the diary of pops and
 * departures. Because the balloons swing and push each other, most positions are compared with a
 * range and after a wait.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class BalloonTests : IDisposable
{
    private sealed class PartySet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            set.Place(BalloonGroupDispenser.Template, new(-4, 0, 0));
            set.Figure<MabboTottle>(Hobbins.Zindle, new(4, 0, 0)).Transform.Add<BalloonHoldingBehavior>();
            set.Figure<MabboTottle>(Hobbins.Tobble, new(8, 0, 5));
            // Almost in line with Zindle at x 4 as seen from the camera, and behind him, so a
            // floating Zindle would cover whoever stands here.
            set.Place<AttachPoint>("On the chest", new(3.8f, 1.6f, 2));
        }
    }

    private readonly TestGame game = TestGame.Open<PartySet>();
    private readonly BalloonGroupDispenser bunch;
    private readonly MabboTottle zindle;
    private readonly List<string> diary = [];
    private int born;

    public BalloonTests()
    {
        (bunch, zindle) = (game.Find<BalloonGroupDispenser>(), game.Scene.FindAll<MabboTottle>().Single(figure => figure.Get<BalloonHoldingBehavior>() != null));
        // Added when the bunch already stands, so born counts only the balloons that grow later.
        bunch.OnSpawn += _ => born++;
        game.Run(seconds: 1.5f);
    }

    public void Dispose() => game.Dispose();

    private List<Balloon> Balloons => game.Scene.FindAll<Balloon>();

    /// <summary>
    /// Records both ways in which a balloon can end. The three steps let it start before a test
    /// touches it.
    /// </summary>
    private Balloon Free(Vector3 at)
    {
        var balloon = game.Scene.Create(Balloon.Template, at: at);
        balloon.OnPop += _ => diary.Add("pop");
        balloon.OnFloatedAway += _ => diary.Add("away");
        game.Run(steps: 3);
        return balloon;
    }

    private void Give(Balloon balloon)
    {
        // The balloon has to know the figure's hands before it can be picked up.
        balloon.Prop.AddHandsOf(zindle);
        Assert.True(zindle.TryPickUp(balloon.Prop));
    }

    [Fact]
    public void A_balloon_pulled_off_the_bunch_rises_and_is_gone_and_exactly_one_grows_in_its_place()
    {
        var bow = bunch.connectedRigidbody.Transform;
        // The position of a balloon is its lower end, so all of them meet at the bow while their
        // middles are apart.
        foreach (var balloon in Balloons) Assert.InRange(Vector3.Distance(balloon.Transform.Position, bow.Position), 0, .1f);

        // Whichever is in front.
        game.Finger.Press(Balloons[0]);
        game.Finger.MoveTo(new Vector2(700, 800));
        var pulled = Balloons.Single(balloon => balloon.Prop.IsDragging);
        pulled.OnFloatedAway += _ => diary.Add("away");
        game.Finger.Lift();
        // The new balloon is born as soon as one is pulled off, and not when that one has gone.
        Assert.Equal(1, born);
        Assert.True(pulled.IsFloating);
        float height = pulled.Transform.Position.Y;
        game.Run(seconds: 1);
        // The free balloon rises steadily at about .65 a second.
        Assert.Equal(.65f, pulled.Transform.Position.Y - height, tolerance: .02f);
        game.RunUntil(() => !pulled.Exists(), within: 15);
        Assert.Equal((4, "away"), (Balloons.Count, string.Join(",", diary)));
    }

    [Fact]
    public void Whoever_floats_before_somebody_who_stands_on_something_drifts_aside()
    {
        var tobble = game.Scene.FindAll<MabboTottle>().Single(figure => figure != zindle);
        tobble.AttachToPoint(game.Scene.FindAll<AttachPoint>().Single(place => place.Name == "On the chest"));
        // It takes two balloons to lift Zindle.
        for (int i = 0; i < 2; i++) Give(Free(zindle.Transform.Position.Add(y: 3)));
        game.Run(seconds: 6);
        Assert.True(tobble.IsAttached);
        Assert.IsType<FloatWithBalloonState>(zindle.CurrentState);
        // Tobble's place is projected along the line of sight to depth 0, where Zindle floats.
        // More than 1.3 to the side means that he no longer hides Tobble.
        Assert.True(MathF.Abs(Utils.InSightLine(tobble.Transform.Position, 0).X - zindle.Transform.Position.X) > 1.3f, $"{zindle.Transform.Position}");
    }

    [Fact]
    public void At_a_tap_the_whole_bunch_opens_and_after_many_none_lies_down()
    {
        game.Run(seconds: 3);
        float width = Width();
        game.Finger.Tap(Balloons[0]);
        game.Run(seconds: .6f);
        // Width measures how far the middles spread from left to right; a tap has to add at least
        // half a unit.
        Assert.True(Width() > width + .5f, $"{width} {Width()}");
        for (int i = 0; i < 20; i++) game.Finger.Tap(Balloons[i % 4]);
        // An upward part of .6 allows a tilt of about 53 degrees, so a balloon that lies down
        // fails.
        Assert.All(Balloons, balloon => Assert.True(balloon.Transform.Up.Y > .6f, $"{balloon.Transform.Up}"));

        float Width() => Balloons.Max(balloon => balloon.Middle.X) - Balloons.Min(balloon => balloon.Middle.X);
    }

    [Fact]
    public void A_balloon_goes_once()
    {
        var balloon = Free(at: new(0, 3, 0));
        // This handler sends the balloon away in the middle of its pop, and a second pop follows.
        // Whichever ending comes first has to shut out the others.
        balloon.OnPop += one => one.FloatingAway();
        balloon.Pop();
        balloon.Pop();
        game.Run(steps: 2);
        Assert.Equal(["pop"], diary);
    }

    [Fact]
    public void Two_balloons_lift_a_figure_and_it_comes_down_as_they_go()
    {
        Balloon one = Free(at: new(0, 3, 0)), other = Free(at: new(2, 3, 0));
        Give(one);
        game.Run(seconds: .5f);
        // One balloon is too weak, so the figure is still on the ground.
        Assert.False(zindle.IsInAir);

        Give(other);
        game.Run(seconds: 4);
        Assert.InRange(zindle.Transform.Position.Y, 1.2f, 1.8f);
        game.Finger.Tap(zindle);
        // A tap in the air starts a spin, which ends by itself in less than 3 seconds and gives
        // way to floating.
        Assert.IsType<FloatSpinWithBalloonState>(zindle.CurrentState);
        game.Run(seconds: 3);
        Assert.IsType<FloatWithBalloonState>(zindle.CurrentState);

        one.Pop();
        Assert.IsType<FallingWithBalloonState>(zindle.CurrentState);
        game.RunUntil(() => zindle.IsIdle, within: 4);
        // The figure is back at height 0 and still holds the balloon that was not popped.
        Assert.Equal((0, 1), (zindle.Transform.Position.Y, zindle.NumPropsHeld));
    }

    [Fact]
    public void A_balloon_that_the_child_still_holds_lifts_nobody()
    {
        Give(Free(at: new(0, 3, 0)));
        var other = Free(at: new(2, 3, 0));
        other.Prop.AddHandsOf(zindle);
        game.Finger.Press(other);
        game.Finger.MoveTo(zindle, seconds: 1);
        game.Run(seconds: 1);
        // The second balloon is already in the hand and counts as held, but while the finger has
        // it too it gives no lift.
        Assert.Equal((2, false), (zindle.NumPropsHeld, zindle.IsInAir));
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.True(zindle.IsInAir);
    }

    [Fact]
    public void The_balloons_of_two_who_stand_side_by_side_are_not_in_each_other()
    {
        var friend = game.Scene.Create(Hobbins.Tobble.As<MabboTottle>(), at: new(5.7f, 0, 0));
        List<Balloon> held = [Free(at: new(4, 3, 0)), Free(at: new(6, 3, 0))];
        // Each takes the balloon in the hand nearest to x 4.85, halfway between 4 and 5.7, so the
        // two balloons begin as close together as possible.
        foreach (var (figure, balloon) in new[] { zindle, friend }.Zip(held))
            balloon.Prop.AttachToPoint(figure.AllInChildren<PropHoldPoint>().MinBy(hand => MathF.Abs(hand.Transform.Position.X - 4.85f))!);
        game.Run(seconds: .1f);
        Assert.InRange(Apart(), 0, .9f);
        game.Run(seconds: 4);
        // After starting within .9 of each other they have pushed themselves at least 1.1 apart,
        // and the hands keep them within 3.
        Assert.InRange(Apart(), 1.1f, 3);

        float Apart() => Vector3.Distance(held[0].Middle, held[1].Middle);
    }

    [Fact]
    public void A_figure_catches_a_balloon_that_is_let_go_beside_its_hand()
    {
        var balloon = Free(at: new(0, 3, 0));
        balloon.Prop.AddHandsOf(zindle);
        // The finger lets go over the figure after only .3 seconds, so the catch has to happen at
        // the release.
        game.Finger.Drag(balloon, onto: zindle, seconds: .3f);
        Assert.Equal((true, false), (balloon.IsHeldByTottle, balloon.IsFloating));
    }

    [Fact]
    public void Whom_a_scene_wants_idle_in_the_air_comes_down_and_whom_others_push_stays_near()
    {
        Give(Free(at: new(0, 3, 0)));
        Give(Free(at: new(2, 3, 0)));
        // The friend stands .4 behind Zindle and pushes him towards the camera, yet he may not go
        // beyond z -4.
        var other = game.Scene.Create(Hobbins.Tobble.As<MabboTottle>(), at: new(4, 0, .4f));
        game.Run(seconds: 8);
        Assert.InRange(zindle.Transform.Position.Z, -4, 0);

        // With the other gone, nothing but the change of state acts on Zindle.
        other.Transform.Active = false;
        // Idle is asked for in mid-air; he has to come down first and be idle on the ground within
        // 5 seconds.
        zindle.TrySetState(new IdleState());
        game.RunUntil(() => zindle.IsIdle && !zindle.IsInAir, within: 5);
    }
}
