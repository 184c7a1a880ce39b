/*
 * Checks what water does to the things it meets: a bare stream against a wall, a can that a finger
 * carries over earth, and a figure that takes fright. Earth builds a target with a trigger ball
 * that water can hit, and the tests count hits through its events or the stream's. The stream test
 * calls UpdateStream itself before each game step, while the can is moved through the simulated
 * finger.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Props;
using Mabbo.Tottle;
using Mabbo.Tottle.AI;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class WaterTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    private GrowingPouringTarget Earth(Vector3 at) => Scene.Main.Create(new Template<GrowingPouringTarget>("earth", (target, parts) =>
    {
        // The offset and the trigger ball go in through the template, so they are in place before
        // the target is first updated.
        target.targetOffset = 3.2f;
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.7f, true));
    }), at: at);

    [Fact]
    public void A_jet_reaches_what_stands_in_its_way_and_dries_up_once_it_is_turned_off()
    {
        var nozzle = Scene.Main.Create("nozzle", new(0, 3, 0));
        nozzle.LocalEulerAngles = new(0, 90, 0);
        var stream = Scene.Main.Create(WaterStream.Template, before: water => water.startPosition = nozzle);
        var wall = Earth(new(2, 2.6f, 0));
        int hits = 0;
        long garbage = 0;
        stream.OnStreamHit += thing => hits += thing == wall.Transform ? 1 : 0;
        var line = stream.Get<LineRenderer>()!;

        stream.SetActive(true);
        for (int i = 0; i < 60; i++) Step();
        // The jet needs some updates to cover the way, so fewer than 60 of the 60 can hit.
        Assert.InRange(hits, 40, 59);
        // The wall's ball spans 1.3 to 2.7 along X. A last point short of 1.6 shows that the line
        // ends near its front and does not run through it.
        Assert.True(line[line.Count - 1].X < 1.6f);
        // The first 60 updates may allocate while things warm up, so counting starts afresh. A
        // single small object per update, at 24 bytes, would already make 1440 and break the limit
        // of 500.
        garbage = 0;
        for (int i = 0; i < 60; i++) Step();
        Assert.InRange(garbage, 0, 500);

        stream.SetActive(false);
        hits = 0;
        for (int i = 0; i < 60; i++) Step();
        Assert.Equal((0, false), (line.Count, stream.IsActive));

        void Step()
        {
            // Measured around UpdateStream alone, so that what the game step allocates does not
            // count.
            long before = GC.GetAllocatedBytesForCurrentThread();
            stream.UpdateStream();
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            game.Run(steps: 1);
        }
    }

    [Fact]
    public void A_can_held_over_earth_waters_it_until_the_finger_leaves_and_then_goes_home()
    {
        var earth = Earth(new(3, .5f, 0));
        var can = Scene.Main.Create(WateringCan.Template, at: new(-4, .5f, 0), before: can => can.pouringWaterTargets = [earth]);
        int hits = 0;
        earth.OnHandleHitByWater += _ => hits++;
        game.Run(steps: 2);

        game.Finger.Press(can);
        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(2.6f, 2, 0)).XY(), seconds: .5f);
        game.Run(seconds: 1.5f);
        Assert.True(can.IsPouring);
        Assert.True(hits > 30);

        game.Finger.MoveTo(Camera.Main.WorldToScreen(new(-2, 3, 0)).XY(), seconds: .3f);
        game.Run(seconds: .3f);
        // The finger is still down here, so it is leaving the earth that ends the pouring, not
        // letting go.
        Assert.False(can.IsPouring);
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.True(Vector3.Distance(new(-4, .5f, 0), can.Transform.Position) < .01f);
    }

    [Fact]
    public void An_invitation_ends_where_the_prop_stands_now_even_if_a_finger_cuts_it_short()
    {
        var can = Scene.Main.Create(WateringCan.Template, at: new(-4, .5f, 0));
        game.Run(steps: 2);
        // Moved after the can has started up, so an invitation that went back to the place of
        // creation would end at -4.
        can.Transform.Position = new(1, .5f, 0);
        can.HandleTimeOut();
        game.Run(seconds: 1);
        Assert.True(Vector3.Distance(new(1, .5f, 0), can.Transform.Position) < .01f);

        can.HandleTimeOut();
        game.Run(seconds: .25f);
        // Proves that the can is still swollen when the finger cuts in. Otherwise the scale of 1
        // at the end would show nothing.
        Assert.True(can.Transform.LocalScale.X > 1.01f);
        game.Finger.Drag(can, to: Aim.At(can) + new Vector2(200, 100), seconds: .2f);
        game.Run(seconds: 1);
        Assert.Equal(1, can.Transform.LocalScale.X, tolerance: .001f);
    }

    [Fact]
    public void Who_is_watered_gets_a_fright_and_then_runs()
    {
        var zindle = Scene.Main.Create(Hobbins.Zindle.As<MabboTottle>((_, parts) =>
        {
            parts.With<SteeredAiAgent>();
            parts.With<TottleFleeHandler>();
        }), at: new(1, 0, 0));
        var target = Scene.Main.Create(TottlePouringTarget.Template, under: zindle);
        var can = Scene.Main.Create("can", new(2, 1, 0));
        game.Run(steps: 3);

        target.HandleHitByWater(can);
        Assert.IsType<FreakingState>(zindle.CurrentState);
        // Goes on watering at every check, because the flight has to come while the water keeps
        // hitting.
        game.RunUntil(() => { target.HandleHitByWater(can); return zindle.CurrentState is FleeState; }, within: 5);
    }
}
