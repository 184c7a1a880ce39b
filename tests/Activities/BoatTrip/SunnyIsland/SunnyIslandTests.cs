/*
 * Checks the beach scene through its figures, parasol, flippers and sea. The constructor finds
 * both figures and lets four seconds pass, so tests begin with a settled beach. Most actions go
 * through the finger, and the tests then wait for a state or let a fixed time run, because sleep,
 * shade and jumps develop over time. Shade leads to sleep, and the sunscreen in a hand or zindle
 * in the sea keeps it away.
 */
using System.Numerics;
using Diorama;
using Mabbo.BoatTrip;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class SunnyIslandTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SunnyIslandSet>(seed: 4);
    private readonly SunnyIslandSceneController scene;
    private readonly SunnyIslandTottle zindle, grandpa;
    /// <summary>
    /// A screen point in pixels, used both to drop her into the water and to tap the sea itself.
    /// </summary>
    private readonly Vector2 inTheSea = new(1560, 420);

    public SunnyIslandTests()
    {
        scene = game.Find<SunnyIslandSceneController>();
        (zindle, grandpa) = (scene.zindle.fig, scene.grandpa.fig);
        game.Run(seconds: 4);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void In_the_shade_he_sighs_and_falls_asleep_until_she_falls_into_the_sea()
    {
        game.Finger.Drag(grandpa, onto: scene.towel1, seconds: 1);
        game.Finger.Tap(scene.parasol);
        game.RunUntil(() => grandpa.CurrentState is SittingRelievedState, within: 3);
        game.RunUntil(() => grandpa.IsSleeping, within: 12);
        Assert.True(scene.parasolShade.Transform.IsActive && scene.parasolShade.Colour.A > .1f);

        game.Finger.Drag(zindle, to: inTheSea, seconds: 1);
        game.RunUntil(() => grandpa.CurrentState is WakeUpStartledState, within: 1);

        // He does not doze off again while she is in there, and can be carried away asleep.
        game.Run(seconds: 20);
        // Twenty seconds are longer than the twelve in which he fell asleep above, so it is her
        // being in the water that keeps him awake.
        Assert.False(grandpa.IsSleeping);
        // Takes her out of the sea, without which he would not fall asleep again.
        game.Finger.Drag(zindle, to: new Vector2(1000, 300), seconds: 1);
        game.RunUntil(() => grandpa.IsSleeping, within: 10);
        // A hand that only lifts him a little wakes him for a while.
        game.Finger.Drag(grandpa, onto: scene.towel1, seconds: .5f);
        Assert.False(grandpa.IsSleeping);
        game.RunUntil(() => grandpa.IsSleeping, within: 10);
        game.Finger.Drag(grandpa, to: new Vector2(1000, 600), seconds: 1);
        game.RunUntil(() => grandpa.IsIdle && !grandpa.IsAttached, within: 5);
    }

    [Fact]
    public void Whoever_stands_before_the_head_of_the_sleeper_steps_aside()
    {
        game.Finger.Drag(grandpa, onto: scene.towel2, seconds: 1);
        game.Finger.Tap(scene.parasol);
        game.RunUntil(() => grandpa.IsSleeping, within: 15);
        // Set down directly before the towel. She stood at X -4, so the sum below is her distance
        // from there: at -4.6 it is .6 and enough.
        zindle.Transform.Position = new(-4, 0, -2.9f);
        game.RunUntil(() => zindle.IsIdle && MathF.Abs(zindle.Transform.Position.X + 4) > .5f, within: 5);
    }

    [Fact]
    public void Nobody_sleeps_with_the_sunscreen_in_his_hand()
    {
        game.Finger.Drag(grandpa, onto: scene.towel1, seconds: 1);
        game.Finger.Tap(scene.parasol);
        game.RunUntil(() => grandpa.CurrentState is SittingRelievedState, within: 3);
        // After the sigh he is idle for a while before he dozes off; the bottle must reach him in
        // that gap.
        game.RunUntil(() => grandpa.IsIdle, within: 5);
        Assert.True(grandpa.TryPickUp(scene.sunscreen));
        // As long as he was given to fall asleep in the shade, so staying awake is due to the
        // bottle.
        game.Run(seconds: 12);
        Assert.Equal((true, false), (grandpa.IsHoldingProp, grandpa.IsSleeping));

        scene.sunscreen.Release();
        game.RunUntil(() => grandpa.IsSleeping, within: 12);
        // The result is left open: he may refuse the bottle or wake up to take it. Only holding it
        // while asleep is ruled out below.
        grandpa.TryPickUp(scene.sunscreen);
        game.Run(seconds: 1);
        Assert.False(grandpa is { IsHoldingProp: true, IsSleeping: true });
    }

    [Fact]
    public void The_shade_stands_and_falls_with_the_parasol()
    {
        game.Finger.Press(scene.parasol);
        game.Finger.MoveTo(scene.parasolPlanted, seconds: .6f);
        // The parasol is held over its place for a moment before it is let go there.
        game.Run(seconds: .5f);
        game.Finger.Lift();
        game.Run(seconds: 2);
        Assert.True(scene.parasol.IsAttached);
        float shade = scene.parasolShade.Colour.A;
        Assert.True(shade > .1f);
        game.Finger.Tap(scene.parasol); // hops on the spot
        // In the middle of the hop the parasol is off the ground, yet the shade must not flicker;
        // the second look comes after the landing.
        game.Run(seconds: .35f);
        Assert.Equal(shade, scene.parasolShade.Colour.A, tolerance: .01f);
        game.Run(seconds: 2.5f);
        Assert.Equal(shade, scene.parasolShade.Colour.A, tolerance: .01f);
        game.Finger.Drag(scene.parasol, to: new Vector2(1000, 800), seconds: 1);
        game.Run(seconds: 1);
        Assert.False(scene.parasol.IsAttached);
        Assert.Equal(0, scene.parasolShade.Colour.A, tolerance: .01f);
    }

    [Fact]
    public void Taken_by_its_canopy_the_parasol_stays_in_the_hand_and_is_planted_where_it_is_let_go()
    {
        // A point on the canopy instead of the part itself, since pressing the prop would choose
        // its own aim point.
        game.Finger.Press(new Vector2(430, 490));
        game.Finger.MoveTo(new Vector2(1000, 760), seconds: .6f);
        game.Run(seconds: .3f);
        Assert.True(scene.parasol.IsDragging && !scene.parasol.IsAttached);
        // Within 20 pixels of the finger's X, so the parasol follows the hand although it was
        // taken far from its foot.
        Assert.Equal(1000, Camera.Main.WorldToScreen(scene.parasol.Transform.Position).X, tolerance: 20f);
        game.Finger.MoveTo(new Vector2(400, 420), seconds: .6f);
        game.Finger.Lift();
        game.Run(seconds: 1);
        Assert.True(scene.parasolPlanted.IsOccupiedBy(scene.parasol));
    }

    [Fact]
    public void In_flippers_she_jumps_into_the_sea_and_sooner_or_later_makes_a_great_splash()
    {
        game.Finger.Tap(scene.flippers);
        // Either figure may have fetched them, so the rest of the test goes by whoever wears them.
        game.RunUntil(() => zindle.HasFlippersOn || grandpa.HasFlippersOn, within: 10);
        // She puts them on where one sees her and him.
        Assert.All([zindle, grandpa], fig => Assert.True(fig.Get<TottleManners>()!.IsSeenAt(fig.Transform.Position)));
        game.Run(seconds: 2);
        var wearer = zindle.HasFlippersOn ? scene.zindle : scene.grandpa;
        game.Finger.Tap(wearer.fig);
        game.RunUntil(() => wearer.fig.AttachPoint == wearer.waterSpot, within: 3);
        game.Run(seconds: 4);

        int greatSplashes = 0;
        // A magnitude of 2 or more is a great splash; an ordinary one adds nothing.
        scene.ocean.OnSplash += (_, _, magnitude) => greatSplashes += magnitude >= 2 ? 1 : 0;
        for (int i = 0; i < 8; i++)
        {
            game.Finger.Tap(wearer.fig);
            game.Run(seconds: 3);
        }
        // Of eight jumps at least one must be great, but not all of them: it has to stay a
        // surprise.
        Assert.InRange(greatSplashes, 1, 7);

        // Whoever sits down takes them off, and they lie ready again.
        game.Finger.Drag(wearer.fig, onto: scene.towel2, seconds: 1);
        game.Run(seconds: 2);
        Assert.False(wearer.fig.HasFlippersOn);
        Assert.True(scene.flippers.IsTouchable);
    }

    [Fact]
    public void Nobody_stays_on_the_flippers_that_come_back_nor_goes_into_the_surf()
    {
        zindle.PutOnFlippers(scene.flippers);
        // He is put .8 beside the spot where the flippers will land, so he must move to be more
        // than 1 away from them.
        grandpa.Transform.Position = scene.flippers.JumpToPoint.Position.Add(x: .8f);
        game.Run(seconds: 1);
        zindle.TakeOffFlippers();
        game.Run(seconds: 4);
        var place = grandpa.Transform.Position;
        Assert.True(Vector3.Distance(place, scene.flippers.Transform.Position) > 1, $"{place}");
        // The shore runs at a different X for each depth, so it is asked for at his own. The sea
        // begins beyond it, and he must keep .3 short of it.
        Assert.True(place.X < Beach.ShoreAt(grandpa.shore.Position.X, place.Z) - .3f, $"{place}");
    }

    [Fact]
    public void Only_those_who_belong_to_it_make_the_sea_splash_and_quick_taps_are_counted()
    {
        List<float> splashes = [];
        List<int> counts = [];
        scene.ocean.OnSplash += (_, _, magnitude) => splashes.Add(magnitude);
        scene.ocean.OnConcurrentTap += (_, count) => counts.Add(count);
        // Each number is the pause after a tap. The first three follow within .6 seconds and
        // report 2 and 3; after 1.4 the count starts over, and a lone tap reports none. All four
        // still splash.
        foreach (float pause in new[] { .6f, .6f, 1.4f, 0 })
        {
            game.Finger.Tap(inTheSea);
            game.Run(pause);
        }
        Assert.Equal([2, 3], counts);
        Assert.Equal(4, splashes.Count);
        Assert.All(splashes, magnitude => Assert.InRange(magnitude, .5f, 1));
    }
}
