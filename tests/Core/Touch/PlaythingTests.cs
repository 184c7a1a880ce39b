/*
 * Plays with spades, balls, a globe and bubbles in a simulated game and checks how they behave
 * over time. xUnit makes a new instance for every test case, so each starts with its own empty
 * game and empty diary, and Dispose ends that game. A test builds its objects, hooks up callbacks
 * that write in the diary or count, and drives game.Run and the scripted finger before it
 * compares.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Props.AddOns;

namespace Mabbo.Tests;

public sealed class PlaythingTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly List<string> diary = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second and third case hold the spade for the same .8 seconds. A plain lift then lets the
    /// dig go on to its end, so it is the dragging away that cancels.
    /// </summary>
    [Theory]
    [InlineData(3f, false, "begin, end")]
    [InlineData(.8f, false, "begin, end")]
    [InlineData(.8f, true, "begin, cancel")]
    public void A_spade_on_the_spot_digs_to_the_end_unless_it_is_dragged_away_and_then_goes_home(float secondsHeld, bool isDraggedAway, string expected)
    {
        var spot = Scene.Permanent.Create<DiggingAttachPoint>("spot", new(0, 1, 0));
        var spade = Scene.Permanent.Create<DiggingProp>("spade", new(-4, 1, 0), prop =>
        {
            prop.attachPoints = [spot];
            prop.Transform.Add<BoxCollider>();
        });
        spade.OnBeginDiggingIsolated += place => diary.Add("begin");
        spade.OnEndDiggingIsolated += place => diary.Add("end");
        spade.OnCancelDiggingIsolated += place => diary.Add("cancel");
        game.Run(steps: 2);

        game.Finger.Press(spade);
        game.Finger.MoveTo(spot, seconds: 1);
        game.Run(secondsHeld);
        if (isDraggedAway) game.Finger.MoveTo(new Vector2(300, 200), seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.Equal(expected, string.Join(", ", diary));
        Assert.Null(spot.Attached);
        Assert.True(Vector3.Distance(new(-4, 1, 0), spade.Transform.Position) < .01f);
    }

    [Fact]
    public void A_thrown_prop_flies_in_an_arc_to_a_point_that_waits_for_it()
    {
        var point = Scene.Permanent.Create<AttachPoint>("point", new(4, 1, 0));
        var ball = Scene.Permanent.Create<BaseProp>("ball", new(-4, 1, 0));
        game.Run(steps: 1);
        float highest = 0;
        // The words depend on IsTouchable at the moment of each call: doOnComplete must run while
        // the ball is still locked, doAlways after it is free again. Any other order puts a
        // different word into the diary.
        ball.ThrowToAttachPoint(point, doDuring: _ => highest = MathF.Max(highest, ball.Transform.Position.Y),
            doOnComplete: () => diary.Add(ball.IsTouchable ? "free" : "arrived"), doAlways: () => diary.Add(ball.IsTouchable ? "free" : "held"));
        // Checked before any step: the throw itself reserves the point and locks the ball.
        Assert.False(point.IsAvailable || ball.IsTouchable);

        game.Run(seconds: 1.2f);
        Assert.Equal(["arrived", "free"], diary);
        Assert.Equal(point, ball.AttachPoint);
        // Both ends lie at height 1, so the top of the arc is 2 to 2.2 above them.
        Assert.InRange(highest, 3, 3.2f);

        diary.Clear();
        // The condition holds from the start, so the throw is canceled and doOnComplete stays
        // silent, but doAlways still follows doOnCanceled.
        ball.ThrowToTarget(Scene.Permanent.Create("bin"), cancelCondition: () => true, doOnComplete: () => diary.Add("arrived"),
            doOnCanceled: () => diary.Add("canceled"), doAlways: () => diary.Add("always"));
        game.Run(seconds: 2);
        Assert.Equal(["canceled", "always"], diary);
    }

    [Fact]
    public void What_is_being_thrown_is_not_thrown_a_second_time()
    {
        AttachPoint first = Scene.Permanent.Create<AttachPoint>("first", new(4, 1, 0)), second = Scene.Permanent.Create<AttachPoint>("second", new(0, 1, 0));
        var ball = Scene.Permanent.Create<BaseProp>("ball", new(-4, 1, 0));
        game.Run(steps: 1);
        ball.ThrowToAttachPoint(first);
        game.Run(seconds: .2f);
        // This throw is refused, yet its doAlways runs once, at a time when the ball belongs to
        // first. The name is read without a null check, so a call with no point would throw.
        ball.ThrowToAttachPoint(second, doAlways: () => diary.Add(ball.AttachPoint!.Name));
        Assert.True(second.IsAvailable);

        game.Run(seconds: 2);
        Assert.Equal(["first"], diary);
        Assert.Equal(first, ball.AttachPoint);
    }

    private sealed class LostBall : Component, IRespawnable
    {
        public int Times { get; private set; }
        public void Respawn()
        {
            Times++;
            Get<Physics>()!.ResetPhysics();
            Transform.Position = new(0, 3, 0);
        }
    }

    [Fact]
    public void A_ball_thrown_out_of_the_picture_comes_back()
    {
        var ball = Scene.Permanent.Create(new Template<BaseProp>("ball", (prop, parts) =>
        {
            parts.With<SphereCollider>();
            parts.With<Body>(body => (body.IsKinematic, body.Freeze) = (true, Freeze.Z));
            parts.With<Physics>();
            parts.With<LostBall>();
        }), at: new(0, 3, 0));
        Scene.Permanent.Create<PropRespawnController>("watch", before: watch => watch.respawnableProps = [ball]);
        game.Run(steps: 2);

        // 500 pixels in a quarter of a second, 2000 a second, make this a throw and not a carry:
        // the body must still have speed after the release.
        game.Finger.Drag(ball, to: Aim.At(ball) + new Vector2(500, 100), seconds: .25f);
        Assert.True(ball.Get<Body>()!.Velocity.X > 5);
        game.Run(seconds: .2f);
        Assert.True(ball.Transform.Position.X > 4);
        game.RunUntil(() => ball.Get<LostBall>()!.Times == 1, within: 4);
        game.Run(steps: 2);
        Assert.InRange(ball.Transform.Position.Y, 2.9f, 3.01f);
    }

    [Fact]
    public void A_tap_spins_a_globe_until_it_is_caught_or_tired()
    {
        var globe = Scene.Permanent.Create<RotatingTouchable>("globe", new(0, 3, 0), globe => globe.Transform.Add<BoxCollider>());
        int steps = 0, ends = 0;
        globe.OnRotate += (_, _) => steps++;
        globe.OnFreeRotationEnd += _ => ends++;
        game.Finger.Tap(globe);
        game.Run(seconds: 2);
        // The exact count of OnRotate calls ties down how the spin runs out, so a change of its
        // speed, slowing or step length can show here.
        Assert.Equal((77, 1), (steps, ends));

        game.Finger.Tap(globe);
        // The drag catches the second spin. Tap and catch together add one end to the one counted
        // before.
        game.Finger.Drag(globe, to: Aim.At(globe) + new Vector2(0, 60), seconds: .1f);
        game.Run(seconds: 2);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void Bubbles_come_in_the_number_asked_for_and_pop_under_a_finger()
    {
        var blower = Scene.Permanent.Create(new Template<PoppingBubbleController>("blower", (controller, parts) =>
        {
            controller.emitterDirection = parts.Spot("mouth", new(0, 3, 0));
            // Eight bubbles for five asked: the count below then comes from the request and not
            // from an empty store.
            for (int i = 0; i < 8; i++) controller.bubbles.Add(parts.Add<PoppingBubble>($"bubble {i}"));
            foreach (var bubble in controller.bubbles) bubble.Transform.Add<BoxCollider>();
        }));
        int pops = 0;
        blower.OnPop += _ => pops++;
        game.Run(steps: 1);
        blower.SpawnBubblesAmount(5);
        game.Run(seconds: 1);
        var flying = blower.Bubbles.Where(bubble => bubble.Transform.Active).ToList();
        Assert.Equal((5, false, 0), (flying.Count, blower.IsEmitting, pops));

        game.Finger.Tap(flying[0]);
        Assert.True(pops >= 1);
        game.Run(seconds: 9);
        Assert.DoesNotContain(blower.Bubbles, bubble => bubble.Transform.Active);
    }

    [Fact]
    public void A_spade_that_comes_to_a_heap_by_itself_digs_and_goes_home()
    {
        var heap = Scene.Permanent.Create<DiggingAttachPoint>("heap", new(2, 1, 0));
        var spade = Scene.Permanent.Create<DiggingProp>("spade", new(-4, 1, 0));
        game.Run(steps: 2);
        spade.AttachToPoint(heap);
        game.RunUntil(() => !spade.IsAttached, within: 2);
        game.Run(seconds: 1);
        Assert.Equal((new Vector3(-4, 1, 0), null), (spade.Transform.Position, heap.Attached));

        // One that stands in its heap from the beginning has no other home.
        spade.SetOriginPoint(heap);
        spade.AttachToPoint(heap);
        // Three seconds are the two for the dig and the one for the way home that were allowed
        // above, so a spade that left would be seen gone.
        game.Run(seconds: 3);
        Assert.Equal((heap, false), (spade.AttachPoint, spade.IsDigging));
    }
}
