/*
 * Drives a figure through taps, drags, seats, jumps, walks and turns, and checks which state it
 * ends up in and what its callers hear. Each test opens a new parlour with Zindle between two
 * seats and acts through the simulated finger or the figure's own methods, then lets the game run
 * for the time the reaction needs. Many tests hand over callbacks made by Hear, which write into
 * the shared list heard, so that the order of calls and missing calls can both be checked. The
 * camera stands at negative Z, so a figure that faces the child has a forward Z near -1.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

/// <summary>A figure between a seat and a stool, with a child's finger.</summary>
public sealed class FigureTests : IDisposable
{
    private sealed class ParlourSet : SceneSet
    {
        protected override void Build(SetBuilder set)
        {
            set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.4f, 0));
            var zindle = set.Figure<MabboTottle>(Hobbins.Zindle);
            // The seat at -5 is added first and the one at 5 second; the constructor relies on
            // this order when it names them left and right.
            foreach (float x in new[] { -5f, 5f })
            {
                var seat = set.Place<AttachPoint>("seat", new(x, 1, 0), yaw: 180);
                seat.shouldTriggerSit = true;
                zindle.AddAttachPoint(seat);
            }
        }
    }

    private readonly TestGame game = TestGame.Open<ParlourSet>();
    private readonly List<string> heard = [];
    private readonly MabboTottle zindle;
    private readonly AttachPoint left, right;

    public FigureTests()
    {
        zindle = game.Find<MabboTottle>();
        (left, right) = (zindle.AttachPoints[0], zindle.AttachPoints[1]);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The word is noted when the returned action is called, not here. Each call makes a separate
    /// delegate, which matters where WhenIdle recognises one it already has.
    /// </summary>
    private Action Hear(string what) => () => heard.Add(what);

    /// <summary>Where the finger must go for the figure to be held at a place.</summary>
    private Vector2 FingerFor(Vector3 place) => Aim.At(zindle) + (Camera.Main.WorldToScreen(place) - Camera.Main.WorldToScreen(zindle.Transform.Position)).XY();

    [Fact]
    public void A_tap_makes_it_laugh_or_wave_and_then_it_has_time_again()
    {
        game.Finger.Tap(zindle);
        Assert.True(zindle.CurrentState is LaughingState or WavingState);
        game.RunUntil(() => zindle.IsIdle, within: 5);

        // A listener that sets the flag during the tap keeps the figure from answering. The flag
        // must be down again afterwards, or it would swallow later taps.
        zindle.OnTap += _ => zindle.IsTapHandled = true;
        game.Finger.Tap(zindle);
        Assert.True(zindle.IsIdle);
        Assert.False(zindle.IsTapHandled);
    }

    [Fact]
    public void Whoever_has_answered_a_tap_on_what_he_holds_still_answers_the_next_one_on_himself()
    {
        // The flag is raised before the tap begins. Such a leftover must not count; only one set
        // while the tap is being reported does.
        zindle.IsTapHandled = true;
        game.Finger.Tap(zindle);
        Assert.True(zindle.CurrentState is LaughingState or WavingState);
    }

    [Fact]
    public void Dragged_low_it_walks_and_let_go_it_turns_to_the_child()
    {
        game.Finger.Press(zindle);
        // The target is at ground level, so the figure stays at exactly 0 and walks instead of
        // hanging in the air.
        game.Finger.MoveTo(FingerFor(new(2, 0, 0)), seconds: 1);
        Assert.IsType<DraggingState>(zindle.CurrentState);
        Assert.Equal(0, zindle.Transform.Position.Y);
        Assert.True(zindle.Transform.Forward.X > .5f, "it faces its way");
        Assert.True(zindle.animator.WalkingSpeed > 0);

        game.Finger.Lift();
        game.RunUntil(() => zindle.IsIdle, within: 3);
        Assert.True(zindle.Transform.Forward.Z < -.8f, "it faces the child");
    }

    [Fact]
    public void Dropped_from_high_it_falls_lands_and_gets_up()
    {
        game.Finger.Press(zindle);
        game.Finger.MoveTo(FingerFor(new(1, 3, 0)), seconds: .5f);
        game.Run(seconds: .2f);
        Assert.True(zindle.animator.IsInAir);
        game.Finger.Lift();
        // Letting go must lead to the fall almost at once, then to a landing at exactly 0, and
        // only then to getting up.
        game.RunUntil(() => zindle.CurrentState is FallingState, within: .1f);
        game.RunUntil(() => zindle.CurrentState is LandingState, within: 1);
        Assert.Equal(0, zindle.Transform.Position.Y);
        game.RunUntil(() => zindle.IsIdle, within: 5);
        Assert.False(zindle.animator.IsInAir);
    }

    [Fact]
    public void Whoever_was_let_go_beside_a_seat_walks_on_its_feet()
    {
        game.Finger.Press(zindle);
        game.Finger.MoveTo(FingerFor(left.Transform.Position.Add(x: 1.2f)), seconds: .5f);
        // The quick second move ends below the seat's height and close beside it, with the figure
        // still in the air. The seat is switched off before the finger lifts, so it can't catch
        // the figure, which must come to rest on the ground.
        game.Finger.MoveTo(FingerFor(left.Transform.Position.Add(x: .6f, y: -.6f)), seconds: .05f);
        Assert.True(zindle.animator.IsInAir);
        left.Transform.Active = false;
        game.Finger.Lift();
        game.RunUntil(() => zindle.IsIdle, within: 3);
        Assert.False(zindle.IsAttached);

        zindle.Seek(right);
        game.Run(seconds: .5f);
        // The animation itself is checked, as a pose left over from hanging or sitting would not
        // show in the state.
        Assert.Equal("Walking", zindle.animator.animator.Playing()!.Name);
    }

    /// <summary>
    /// The finger stays down from the first seat to the second, so sitting down can't depend on
    /// letting go. Lifting it then must not add another event, and a tap on the seated figure
    /// brings the sitting kind of wave.
    /// </summary>
    [Fact]
    public void It_sits_down_while_the_finger_is_still_there_and_changes_seats()
    {
        zindle.OnAttached += (_, point) => heard.Add(point == left ? "left" : "right");
        zindle.OnDetached += (_, point) => heard.Add(point == left ? "up from left" : "up from right");
        game.Finger.Press(zindle);
        game.Finger.MoveTo(FingerFor(left.Transform.Position), seconds: .6f);
        game.Run(seconds: .7f);
        Assert.Equal(["left"], heard);
        Assert.True(zindle.IsSitting);

        game.Finger.MoveTo(FingerFor(right.Transform.Position), seconds: 1);
        game.Run(seconds: .7f);
        game.Finger.Lift();
        game.Run(seconds: .1f);
        Assert.Equal(["left", "up from left", "right"], heard);
        Assert.True(zindle.IsIdle && zindle.IsSitting);

        game.Finger.Tap(zindle);
        Assert.IsType<SittingWavingState>(zindle.CurrentState);
    }

    [Fact]
    public void Whoever_walks_on_under_a_finger_comes_back_to_it_and_stays_in_the_picture()
    {
        game.Finger.Press(zindle);
        // The walk carries the figure away from a finger that rests. Once the finger moves, the
        // figure must follow it again, but stop near the edge although the finger goes 50 beyond
        // it.
        zindle.Seek(game.Scene.Create("far", new(5, 0, 0)), doRun: true);
        game.Run(seconds: .8f);
        game.Finger.MoveTo(Aim.At(zindle) with { X = Screen.Width + 50 }, seconds: .5f);
        game.Run(seconds: .2f);
        Assert.InRange(Aim.At(zindle).X, Screen.Width - 200, Screen.Width + 30);
    }

    /// <summary>
    /// Time spent hidden doesn't count towards the two seconds. After .5 seconds before and 1
    /// after, 1.5 are used up and the bird is still watched; one more second makes 2.5 and it is
    /// let go.
    /// </summary>
    [Fact]
    public void Whoever_was_hidden_while_watching_something_looks_about_again()
    {
        var bird = game.Scene.Create("bird", new(-5, 3, -5));
        zindle.SetTemporaryObjectOfInterest(bird, timeOut: 2, overrideCurrent: true);
        game.Run(seconds: .5f);
        zindle.Transform.Active = false;
        game.Run(seconds: 3);
        zindle.Transform.Active = true;
        game.Run(seconds: 1);
        Assert.Equal(bird, zindle.Head.ObjectOfInterest);
        game.Run(seconds: 1);
        Assert.Null(zindle.Head.ObjectOfInterest);
    }

    [Fact]
    public void Whoever_sits_sideways_never_looks_about_with_its_face_hidden()
    {
        right.Transform.Rotation = Motion.Around(Vector3.UnitY, 112);
        zindle.AttachToPoint(right);
        // Where it looks changes over time, so the head is checked once a second for a minute. A
        // clearly positive Z would turn the face away from the camera.
        for (int i = 0; i < 60; i++)
        {
            game.Run(seconds: 1);
            Assert.True(zindle.Head.HeadTransform.Forward.Z < .15f, "at most its profile is seen");
        }
    }

    /// <summary>
    /// A second laugh during the first is refused, and neither of its callbacks is called. A laugh
    /// that runs out calls the one for completion first and then the other; one replaced after five
    /// steps calls only the latter.
    /// </summary>
    [Fact]
    public void Callbacks_tell_complete_ends_from_others()
    {
        Assert.True(zindle.Laugh(Hear("complete"), Hear("always")));
        Assert.False(zindle.Laugh(Hear("refused"), Hear("refused")));
        game.RunUntil(() => zindle.IsIdle, within: 5);
        Assert.Equal(["complete", "always"], heard);

        heard.Clear();
        zindle.Laugh(Hear("complete"), Hear("always"));
        game.Run(steps: 5);
        zindle.TrySetState(new IdleState());
        Assert.Equal(["always"], heard);
    }

    [Fact]
    public void What_waits_is_done_in_one_step_and_a_drag_discards_it_audibly()
    {
        void Laugh() => heard.Add("again");
        // An idle figure has nothing to wait for, so the action runs within the call.
        zindle.WhenIdle(Hear("now"));
        Assert.Equal(["now"], heard);

        zindle.Laugh();
        zindle.WhenIdle(Laugh);
        // Both uses of the local function make equal delegates, and of two equal ones waiting only
        // one is run.
        zindle.WhenIdle(Laugh);
        zindle.WhenIdle(() => zindle.Cheer());
        zindle.WhenIdle(Hear("last"), Hear("over"));
        game.RunUntil(() => heard.Count > 1, within: 5);
        // All of this happened in the step that ended the wait: what followed the cheer was still
        // done, although the cheer had made the figure busy again.
        Assert.Equal(["now", "again", "last", "over"], heard);
        Assert.IsType<CheeringState>(zindle.CurrentState);

        heard.Clear();
        zindle.WhenIdle(Hear("never"), Hear("cut short"));
        game.Finger.Drag(zindle, to: FingerFor(new(1, 0, 0)));
        game.Run(seconds: 1);
        // The drag drops the waiting action but still calls its second callback, so whoever waits
        // learns that it is over.
        Assert.Equal(["cut short"], heard);
    }

    [Fact]
    public void What_is_asked_for_by_something_that_waited_waits_for_the_next_idle_moment()
    {
        // The outer action runs at once, as the figure is idle. The inner one is added while it
        // laughs and has to wait; run in the same round, it would replace the laugh with the cheer
        // immediately.
        zindle.WhenIdle(() =>
        {
            zindle.Laugh();
            zindle.WhenIdle(() => zindle.Cheer());
        });
        Assert.IsType<LaughingState>(zindle.CurrentState);
        game.RunUntil(() => zindle.CurrentState is CheeringState, within: 5);
    }

    [Fact]
    public void Everybody_who_asks_for_the_same_hears_that_it_is_done()
    {
        var wave = Hear("wave");
        zindle.Laugh();
        // The same delegate is handed over three times and runs once, but the callbacks for the
        // end are kept apart. The first one throws, and the second must be called all the same.
        // ExpectsErrors is set before the game runs into this.
        zindle.WhenIdle(wave, () => throw new InvalidOperationException("a mishap of the first"));
        zindle.WhenIdle(wave, Hear("second"));
        zindle.WhenIdle(wave);
        game.ExpectsErrors = true;
        game.RunUntil(() => heard.Count > 0, within: 5);
        Assert.Equal(["wave", "second"], heard);
    }

    [Fact]
    public void Under_a_finger_that_stops_at_once_it_still_turns_all_the_way()
    {
        game.Finger.Press(zindle);
        game.Finger.MoveTo(FingerFor(new(2, 0, 0)), seconds: .6f);
        // The last move to the left takes only .05 seconds, too short for a whole turn. The turn
        // must go on after the finger rests, until the figure faces fully along negative X.
        game.Finger.MoveTo(FingerFor(new(1, 0, 0)), seconds: .05f);
        game.Run(seconds: 1);
        Assert.Equal(-1, zindle.Transform.Forward.X, tolerance: .01f);
    }

    [Fact]
    public void A_listener_to_the_end_of_a_state_may_ask_for_another()
    {
        // The listener is called when the amazed state takes over, and asks for a surprise in the
        // middle of that change. The surprise wins, and the amazed state still has its own end
        // reported.
        zindle.Celebrate(doAlways: () => zindle.TrySetState(new SurpriseState(new IdleState())));
        zindle.TrySetState(new AmazedState(new IdleState(), doAlways: Hear("amazed over")));
        Assert.IsType<SurpriseState>(zindle.CurrentState);
        Assert.Equal(["amazed over"], heard);

        // Nothing takes it from the child's hand.
        zindle.TrySetState(new CelebratingState(new IdleState(), doAlways: () => zindle.TrySetState(new SurpriseState(new IdleState()))));
        game.Finger.Press(zindle);
        game.Finger.MoveTo(FingerFor(new(1, 0, 0)), seconds: .3f);
        Assert.IsType<DraggingState>(zindle.CurrentState);
        Assert.False(zindle.TrySetState(new IdleState()));
    }

    [Fact]
    public void One_feeling_leads_to_the_next()
    {
        // Each state is given the one that follows it: cheering, then laughing, then idle. The
        // callback belongs to the laugh and so proves that the middle one was really played.
        zindle.TrySetState(new CheeringState(new LaughingState(new IdleState(), Hear("laughed"))));
        game.RunUntil(() => heard.Count > 0 && zindle.IsIdle, within: 6);
    }

    [Fact]
    public void A_drag_that_is_over_at_once_leaves_nothing_behind()
    {
        var middle = Aim.At(zindle);
        // Press, move and lift arrive without a step between them, so the drag is over before the
        // game has run at all.
        InputFeed.Down(middle, 0);
        InputFeed.Move(middle + new Vector2(60, 0), 0);
        InputFeed.Up(middle + new Vector2(60, 0), 0);
        game.Run(seconds: .5f);
        Assert.True(zindle.IsIdle);

        // No finger at all.
        zindle.TrySetState(new DraggingState());
        game.Run(seconds: .5f);
        Assert.True(zindle.IsIdle);
    }

    [Fact]
    public void Jumps_and_walks_keep_their_seat_free_for_them()
    {
        Assert.True(zindle.JumpToAttachPoint(left, duration: .5f, Utils.JumpCurve, doOnComplete: Hear("sits")));
        // The seat is taken from the moment of the jump, not from the landing, so nobody else can
        // claim it in between.
        Assert.False(left.IsAvailable);
        game.RunUntil(() => heard.Count > 0, within: 3);
        Assert.True(left.IsOccupiedBy(zindle));

        // A refusal, a mistake and a child that has other plans: the seat is free again.
        Assert.False(zindle.SeekAttachPoint(right));
        Assert.True(right.IsAvailable);
        // A duration of 0 is rejected with an exception, and the seat must not stay reserved by
        // the failed call.
        Assert.Throws<ArgumentOutOfRangeException>(() => zindle.JumpToAttachPoint(right, duration: 0, Utils.JumpCurve));
        Assert.True(right.IsAvailable);
        zindle.JumpToAttachPoint(right, duration: 2, Utils.JumpCurve, doAlways: Hear("over"));
        game.Run(seconds: 1);
        // The drag comes halfway through a jump of two seconds. It frees the seat and ends the
        // jump, so only "over" is added.
        game.Finger.Drag(zindle, to: FingerFor(new(0, 0, 0)));
        Assert.True(right.IsAvailable);
        Assert.Equal(["sits", "over"], heard);
    }

    [Fact]
    public void A_seat_that_vanishes_under_a_jump_takes_nobody_along()
    {
        zindle.JumpToAttachPoint(left, duration: .6f, Utils.JumpCurve);
        game.Run(seconds: .5f);
        // At this point .5 of .6 seconds have passed. With the goal gone, the figure has to land
        // on its own feet.
        left.Transform.Destroy();
        game.RunUntil(() => zindle.CurrentState is LandingState, within: 3);
    }

    [Theory]
    [InlineData(0f)]
    [InlineData(1f)]
    public void Whoever_is_taken_off_a_seat_gets_up_and_walks(float height)
    {
        left.Transform.Position = left.Transform.Position with { Y = height };
        zindle.AttachToPoint(left);
        game.Run(seconds: .5f);
        zindle.Detach();
        // It no longer counts as sitting right after the call, though it may still be getting up.
        Assert.False(zindle.IsSitting);
        // The condition itself asks for the walk, once more at each check, until the figure
        // accepts it. Seek is refused until the figure is ready.
        game.RunUntil(() => zindle.Seek(right), within: 5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_jumps_off_a_seat_stays_where_it_meant_to_land(bool laughsBefore)
    {
        Vector3 ledge = new(0, 2, 0);
        zindle.AttachToPoint(left);
        if (laughsBefore) zindle.Laugh(JumpOff);
        else JumpOff();
        // The comparison is exact, and two seconds later the place must be the same: nothing lies
        // under the ledge, yet the figure may not sink to the ground.
        game.RunUntil(() => zindle.Transform.Position == ledge, within: 6);
        game.Run(seconds: 2);
        Assert.Equal(ledge, zindle.Transform.Position);

        void JumpOff()
        {
            // The jump is asked for before the detaching, which therefore must not cancel it or
            // put the figure on its feet beside the seat.
            zindle.JumpTo(ledge, duration: .5f, Utils.JumpCurve);
            zindle.Detach();
        }
    }

    [Fact]
    public void It_arrives_below_what_is_out_of_reach()
    {
        // The shelf is 4 high, so the distance is measured on the ground: .5 from (3, 1) is near
        // enough.
        var shelf = game.Scene.Create("shelf", new(3, 4, 1));
        Assert.True(zindle.Seek(shelf, stoppingDistance: .5f, doRun: true, doOnComplete: Hear("there")));
        game.RunUntil(() => zindle.IsIdle, within: 3);
        Assert.Equal(["there"], heard);
        Assert.True(Vector2.Distance(new(3, 1), zindle.Transform.Position.XZ()) <= .5f);

        // The walk leads from about 3 towards -5 and is called off as soon as X falls below 0.
        // That is no arrival, so only the second callback may be heard.
        zindle.Seek(game.Scene.Create("far", new(-5, 0, 0)), cancelCondition: () => zindle.Transform.Position.X < 0, doOnComplete: Hear("wrong"),
            doAlways: Hear("gave up"));
        game.RunUntil(() => zindle.IsIdle, within: 5);
        Assert.Equal(["there", "gave up"], heard);
    }

    [Fact]
    public void Who_is_seated_while_getting_up_does_not_freeze()
    {
        // Attaching comes while the figure is still getting up, and it must reach idle all the
        // same.
        zindle.TrySetState(new StandUpState());
        zindle.AttachToPoint(left);
        game.RunUntil(() => zindle.IsIdle, within: 4);
    }

    [Fact]
    public void Before_its_first_step_a_figure_waits_or_hangs_from_the_finger_already()
    {
        var early = game.Scene.Create(Bystanders.Fox.As<MabboTottle>(), at: new(3, 0, 0));
        // A new figure isn't ready before it has had a step, so the action waits here, unlike with
        // a figure that is already idle.
        early.WhenIdle(Hear("ready"));
        Assert.Empty(heard);
        game.Run(steps: 2);
        Assert.Equal(["ready"], heard);

        // A tray gives it to a finger that has pressed something else.
        game.Finger.Press(zindle);
        var taken = game.Scene.Create(Bystanders.Frog.As<MabboTottle>(), at: new(-3, 0, 0));
        // The finger is already down on Zindle when it is handed on. From then on its moves must
        // carry the frog.
        Finger.All[0].HandTo(taken);
        game.Finger.MoveTo(FingerFor(new(2, 0, 0)), seconds: .5f);
        Assert.IsType<DraggingState>(taken.CurrentState);
        Assert.True(taken.Transform.Position.X > -2);
        game.Finger.Lift();
        game.RunUntil(() => taken.IsIdle && zindle.IsIdle, within: 4);
    }

    [Fact]
    public void Whoever_jumps_off_a_tilted_seat_stands_upright()
    {
        left.Transform.EulerAngles = new(20, 180, 15);
        zindle.AttachToPoint(left);
        game.Run(steps: 2);
        zindle.Detach();
        // The ground is raised to the height of the goal before the jump, so the figure lands on
        // it at 1 instead of falling further.
        zindle.GroundLevel = 1;
        Assert.True(zindle.JumpTo(new Vector3(0, 1, 0), .5f, Utils.JumpCurve));
        game.RunUntil(() => zindle.IsIdle, within: 3);
        Assert.Equal(1, zindle.Transform.Up.Y, tolerance: 1e-4f);
        Assert.True(zindle.Transform.Forward.Z < -.9f);
    }

    /// <summary>
    /// Seen from the middle of the room the goals lie about 11, 66 and 102 degrees off positive Z,
    /// the last one on the other side, while the figure starts at 15.
    /// </summary>
    [Theory]
    [InlineData(2, 10)]
    [InlineData(20, 9)]
    [InlineData(-9, -2)]
    public void An_exact_turn_ends_exactly(float x, float z)
    {
        var goal = game.Scene.Create("goal", new(x, 3, z));
        zindle.Transform.EulerAngles = new(0, 15, 0);
        Assert.True(zindle.TurnExactlyTo(goal));
        game.RunUntil(() => zindle.IsIdle, within: 3);
        // The goal's position serves as the direction, which holds only because the figure stands
        // at the origin. Its height of 3 is left out, as the figure turns on the spot without
        // tilting.
        Assert.True(Motion.Angle(zindle.Transform.Forward, goal.Position with { Y = 0 }) < .2f);
    }
}
