/*
 * Plays the harbour scene with a scripted finger and checks how luggage gets from the wobbling
 * tower into the boat, and how the boat then sails. xUnit builds a new instance for each case, so
 * the game opened in the field is never shared, and Dispose closes it. The constructor waits until
 * zindle holds her first thing, on which several tests rely. Some tests act by finger alone,
 * others place things or call the scene directly to reach a rare situation; game time passes in
 * the Run calls, so results are read after them.
 */
using System.Numerics;
using Diorama;
using Mabbo.AttachPoints;
using Mabbo.BoatTrip;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class SetSailTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<SetSailSet>(seed: 5);
    private readonly SetSailSceneController scene;

    public SetSailTests()
    {
        scene = game.Find<SetSailSceneController>();
        // Tests read HeldProps[0] without a check, which would throw if she were still
        // empty-handed.
        game.RunUntil(() => scene.zindle.IsHoldingProp, within: 8);
    }

    public void Dispose() => game.Dispose();

    [Theory, InlineData(6), InlineData(9)]
    public void Taps_alone_pack_the_boat_and_send_it_off(int seed)
    {
        // The scene was already opened with seed 5; this changes the dice from here on, so both
        // cases begin alike and then part.
        Dice.Seed = seed;
        // Ninety rounds of two seconds give up after three minutes of play. The loop ends quietly
        // then, hence the assertion behind it.
        for (int i = 0; i < 90 && !scene.IsFullyLoaded; i++)
        {
            var holder = new[] { scene.zindle, scene.grandpa }.FirstOrDefault(tottle => tottle.IsHoldingProp);
            // Whoever is on her way to one thing must not be sent to another.
            if (!scene.AllItemsAboard && (holder != null || scene.zindle.IsIdle))
                game.Finger.Tap(holder ?? (IPart)scene.ActiveProps.Last(prop => prop.IsTouchable));
            game.Run(seconds: 2);
        }
        Assert.True(scene.IsFullyLoaded);
        game.RunUntil(() => scene.grandpaDrivingAttachPoint.IsOccupiedBy(scene.grandpa), within: 5);
        game.Finger.Tap(scene.zindle);
        // Read right after the tap, before any time has passed, so it is still the place where the
        // boat lay.
        float berth = scene.boat.Transform.Position.X;
        game.Run(seconds: 3);
        Assert.True(scene.boat.Transform.Position.X > berth + 2);

        // The boat's position lies ahead of its stern, so this length is taken off before
        // comparing: with the picture's edge at X 9, the boat must have passed 13.6 to be wholly
        // out of sight.
        const float stern = 4.6f;
        game.Run(seconds: 8);
        Assert.True(scene.boat.Transform.Position.X - stern > Utils.ScreenRightPosition(Camera.Main, scene.boat.Transform.Position).X);
    }

    [Fact]
    public void Each_thing_in_the_tower_is_taken_where_it_is_seen()
    {
        // What zindle holds is still among the active props but no longer in the tower, so it is
        // left out.
        foreach (var prop in scene.ActiveProps.Except(scene.zindle.HeldProps.OfType<SetSailProp>()))
        {
            game.Finger.Press(prop);
            // Has to be read while the finger is down: the press must have reached this very prop
            // and not one in front of it.
            Assert.True(prop.TouchInput.TouchData != null, prop.Name);
            game.Finger.Lift();
        }
    }

    [Fact]
    public void Taps_on_the_two_figures_alone_pack_the_boat_too()
    {
        for (int i = 0; i < 30 && !scene.AllItemsAboard; i++)
        {
            // Even rounds tap zindle, odd ones grandpa, and no round touches a thing directly.
            game.Finger.Tap(i % 2 == 0 ? scene.zindle : scene.grandpa);
            game.Run(seconds: 3);
        }
        Assert.True(scene.AllItemsAboard);
    }

    [Fact]
    public void Whoever_holds_the_eighth_thing_puts_it_down_and_jumps_aboard()
    {
        // The thing she holds from the start is never dragged by the loop below, so it is the one
        // left over at the end.
        var eighth = (SetSailProp)scene.zindle.HeldProps[0];
        var eye = Camera.Main.Transform.Position;
        // A prop on its way may not be touchable, so one round can find fewer than two; the pause
        // lets the holes take theirs before the next round.
        while (!scene.AllItemsAboard)
        {
            // Two at a time, so that each port hole has to take its own.
            foreach (var hole in scene.portHoleAttachPoints)
                // Not one that lies behind the eighth.
                if (scene.ActiveProps.Where(prop => prop != eighth && prop.IsTouchable).MaxBy(FromEighth) is { } prop) DragInto(hole, prop);
            game.Run(seconds: 2.5f);
        }
        game.RunUntil(() => scene.IsFullyLoaded, within: 10);
        // Closer up nobody would have seen her come.
        Assert.Equal(eye, Camera.Main.Transform.Position);

        // The thing that is left over hops after them, and the boat sails.
        game.Run(seconds: 3);
        // The boat counts as fully loaded before the last thing has hopped in, so this needs the
        // three seconds above.
        Assert.Empty(scene.ActiveProps);
        Assert.False(eighth.Exists());
        game.Finger.Tap(scene.boat);
        game.Run(seconds: 1);
        Assert.True(scene.bell.IsAttached);

        // Leaving and coming back must undo all of the trip: eight things are active and stacked
        // again, even the one that no longer existed, the bell is hidden and zindle stands free.
        scene.HandleTransitionAway();
        scene.HandleTransitionIn();
        Assert.False(scene.AllItemsAboard);
        Assert.Equal(8, scene.ActiveProps.Count);
        Assert.Equal(8, scene.wobblingTowerActivity.Count);
        Assert.False(scene.bell.Transform.Active);
        Assert.False(scene.zindle.IsAttached);

        // Measured between aim points, not positions. MaxBy picks the farthest thing, and gives
        // null when none is left to touch, so that the hole is passed over.
        float FromEighth(SetSailProp prop) => Vector2.Distance(Aim.At(prop), Aim.At(eighth));
    }

    /// <summary>
    /// Screen points in pixels: at x 1380 a height of 600 still counts as the deck, while 300 is
    /// too low.
    /// </summary>
    [Theory, InlineData(1073, 500, true), InlineData(1380, 600, true), InlineData(1380, 300, false)]
    public void Whoever_is_let_go_over_the_deck_gets_aboard(float x, float y, bool isAboard)
    {
        game.Finger.Drag(scene.zindle, to: new Vector2(x, y), seconds: .8f);
        game.Run(seconds: 2);
        Assert.Equal(isAboard, scene.zindleBoatAttachPoint.IsOccupiedBy(scene.zindle));
    }

    [Theory, InlineData(1420, 640), InlineData(950, 700)]
    public void What_is_let_go_over_the_boat_is_packed(float x, float y)
    {
        // The top one can be dragged off without bringing others down.
        var prop = (SetSailProp)scene.wobblingTowerActivity.TopStackable!;
        game.Finger.Drag(prop, to: new Vector2(x, y), seconds: .8f);
        game.Run(seconds: 2);
        Assert.DoesNotContain(prop, scene.ActiveProps);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_somebody_gives_up_for_the_next_thing_leaps_aside_or_through_a_port_hole(bool isAboard)
    {
        MabboTottle taker = isAboard ? scene.grandpa : scene.zindle;
        // On the quay zindle already holds something, so even this first gift replaces a thing;
        // what counts is what she holds after it.
        GiveNext();
        var first = taker.HeldProps[0];
        GiveNext();
        Assert.NotEqual(first, Assert.Single(taker.HeldProps));
        // Aboard, the thing given up is packed and leaves the active props, so there is no place
        // on the quay to check.
        if (isAboard)
        {
            Assert.DoesNotContain(first, scene.ActiveProps);
            return;
        }
        var place = first.Transform.Position;
        // The ground is at height 0: the thing must have landed, and more than 1.2 to one side of
        // her so that it does not lie at her feet.
        Assert.Equal(0, place.Y, tolerance: .15f);
        Assert.True(MathF.Abs(place.X - scene.zindle.Transform.Position.X) > 1.2f, $"{first} lies at {place}");

        void GiveNext()
        {
            game.Finger.Drag((SetSailProp)scene.wobblingTowerActivity.TopStackable!, onto: taker, seconds: .7f);
            game.Run(seconds: 2);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_somebody_aboard_still_holds_as_the_boat_casts_off_comes_along(bool isGrandpa)
    {
        var held = (SetSailProp)scene.zindle.HeldProps[0];
        // Both attach directly, without a finger, so that the thing is still in hand when the rest
        // is packed.
        scene.zindle.AttachToPoint(scene.zindleBoatAttachPoint);
        // The thing passes straight from her hand to his, so the same prop is followed in both
        // cases.
        if (isGrandpa) Assert.True(scene.grandpa.TryPickUp(held));
        while (!scene.IsFullyLoaded)
        {
            // Everything but the held thing goes through the first port hole, one at a time: the
            // next must wait until the hole is available again.
            if (scene.ActiveProps.FirstOrDefault(prop => prop != held) is { } prop) prop.AttachToPoint(scene.portHoleAttachPoints[0]);
            game.RunUntil(() => scene.portHoleAttachPoints[0].IsAvailable, within: 2);
        }
        Assert.True((isGrandpa ? scene.grandpa : scene.zindle).IsHoldingProp);
        game.Finger.Tap(scene.grandpa);
        // The held thing has to be gone before he drives; he needs to be free of it to reach the
        // driving loop.
        game.RunUntil(() => !held.Exists(), within: 5);
        game.RunUntil(() => scene.grandpa.CurrentState is DrivingLoopState, within: 2);
        Assert.True(scene.grandpaDrivingAttachPoint.IsOccupiedBy(scene.grandpa));
    }

    [Fact]
    public void What_a_finger_keeps_from_the_full_boat_hops_aboard_as_soon_as_it_is_let_go()
    {
        while (scene.ActiveProps.FirstOrDefault(prop => prop != scene.suitcase) is { } prop)
        {
            // With two left, the suitcase is taken in hand before the other one goes in. Earlier
            // it would be held through the whole packing, later the full boat could already have
            // fetched it.
            if (scene.ActiveProps.Count == 2)
            {
                game.Finger.Press(scene.suitcase);
                game.Finger.MoveTo(new Vector2(300, 500), seconds: .5f);
            }
            prop.AttachToPoint(scene.portHoleAttachPoints[0]);
            game.Run(seconds: 2);
        }
        game.RunUntil(() => scene.IsFullyLoaded, within: 5);
        game.Run(seconds: 1);
        // A second after the boat is full, the suitcase is still the one active prop, because the
        // finger holds it.
        Assert.Equal([scene.suitcase], scene.ActiveProps);

        game.Finger.Lift();
        game.Run(seconds: 1.5f);
        Assert.Empty(scene.ActiveProps);
        Assert.False(scene.suitcase.Transform.Active);
    }

    [Fact]
    public void What_is_pulled_out_of_the_tower_brings_down_all_above_it_and_comes_back_from_the_water()
    {
        int reactions = 0;
        scene.wobblingTowerActivity.OnTriggerReaction += () => reactions++;
        var tower = scene.wobblingTowerActivity.WobblingProps;
        scene.wobblingTowerActivity.RemoveFromTower(tower[^3]);
        // The third from the top goes and takes the two above it along: of seven, four would stay.
        // The list fetched before the pull must keep its old length for this to hold.
        Assert.Equal((2, tower.Count - 3), (reactions, scene.wobblingTowerActivity.Count));

        var lost = (SetSailProp)tower[^1];
        // Dropped over the water, it must first sink below -.5 and then come up again on the quay,
        // at a depth in front of -1.
        lost.Transform.Position = new(1, .5f, .4f);
        game.RunUntil(() => lost.Transform.Position.Y < -.5f, within: 2);
        game.RunUntil(() => lost.Transform.Position is { Y: > -.1f, Z: < -1 }, within: 3);
    }

    [Fact]
    public void Whoever_runs_from_the_falling_tower_into_luggage_soon_turns_to_the_child()
    {
        // One thing lies on the ground in her way, on the far side of the tower from where she is
        // put next.
        TakeOffTop().Transform.Position = new(-1.6f, 0, Harbour.PlayDepth);
        scene.zindle.Transform.Position = new(Harbour.Tower + 1, 0, Harbour.PlayDepth);
        scene.wobblingTowerActivity.RemoveFromTower(scene.suitcase);
        // Asserted before any time passes: the fall must send her fleeing at once.
        Assert.IsType<FleeState>(scene.zindle.CurrentState);
        game.Run(seconds: 2);
        Assert.True(scene.zindle.Transform.Forward.Z < -.8f, $"She is in {scene.zindle.CurrentState}");
    }

    /// <summary>
    /// The offset in depth decides: .9 before or behind the middle ends on the ground at height 0,
    /// while .3 off the middle rests on the lid at .65.
    /// </summary>
    [Theory, InlineData(-.9f, 0), InlineData(.9f, 0), InlineData(-.3f, .65f)]
    public void What_falls_onto_the_rim_of_the_suitcase_slips_to_the_ground_and_else_it_lies_on_the_lid(float depth, float height)
    {
        SetSailProp below = scene.suitcase, above = scene.ActiveProps.First(prop => prop is SetSailPropBucket);
        foreach (var prop in new[] { above, below })
        {
            scene.wobblingTowerActivity.RemoveFromTower(prop);
            prop.Release();
        }
        below.Transform.Position = new(2, 0, -3.5f);
        // Starts one unit up, above the lid, so that it really falls onto the suitcase.
        above.Transform.Position = new(2, 1, -3.5f + depth);
        game.Run(seconds: 2);
        Assert.Equal(height, above.Transform.Position.Y, tolerance: .1f);
    }

    [Fact]
    public void What_is_pulled_quickly_past_other_things_hurls_none_away()
    {
        // Both are taken from the top one after the other, so the tower stays as it is.
        var (pulled, other) = (TakeOffTop(), TakeOffTop());
        (pulled.Transform.Position, other.Transform.Position) = (new(-1, 0, -3.5f), new(.8f, 0, Harbour.PlayDepth));
        game.Run(seconds: .5f);
        game.Finger.Press(pulled);
        game.Finger.MoveTo(new Vector2(1500, 800), seconds: .3f);
        game.Finger.Lift();
        game.Run(seconds: .2f);
        // The finger sweeps from -1 towards the right in .3 seconds; the other may be nudged by no
        // more than .1 from where it lay.
        Assert.Equal(.8f, other.Transform.Position.X, tolerance: .1f);
    }

    /// <summary>
    /// The first case hangs at height 1.2 inside the tower, the second lies on the ground 1.6
    /// behind it.
    /// </summary>
    [Theory, InlineData(0, 1.2f), InlineData(1.6f, 0)]
    public void What_sticks_in_the_tower_or_lies_behind_it_hops_out_onto_the_quay(float depth, float height)
    {
        var lost = TakeOffTop();
        lost.Transform.Position = new(Harbour.Tower + .3f, height, Harbour.PlayDepth + depth);
        game.Run(seconds: 7);
        Assert.Equal(0, lost.Transform.Position.Y, tolerance: .15f);
        Assert.True(MathF.Abs(lost.Transform.Position.X - Harbour.Tower) > 1.1f, $"{lost} lies at {lost.Transform.Position}");
    }

    [Fact]
    public void What_is_wholly_seen_at_the_edge_of_the_picture_stays_there()
    {
        while (scene.wobblingTowerActivity.Count > 1)
        {
            var prop = TakeOffTop();
            // X 20 is asked for, and the test goes by the place that InsidePicture gives back. It
            // is the assigned value that is kept, not one read again later.
            var place = prop.Transform.Position = Utils.InsidePicture(prop, new(20, .1f, -2.9f));
            game.Run(seconds: 1.5f);
            Assert.Equal(place.X, prop.Transform.Position.X, tolerance: .2f);
            // It must be gone before the next one comes down there.
            prop.Transform.Destroy();
            game.Run(steps: 1);
        }
    }

    [Theory, InlineData(1), InlineData(2)]
    public void After_ten_wild_minutes_the_boat_can_still_be_packed(int seed)
    {
        Dice.Seed = seed;
        var fingers = FingerScript.Parse(["random 600"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 610);
        game.Run(seconds: 8);
        // The wild fingers may have packed everything by chance. Then the boat only has to fill
        // up; otherwise the figures and all things left must still be in reach.
        if (scene.AllItemsAboard)
        {
            game.RunUntil(() => scene.IsFullyLoaded, within: 15);
            return;
        }
        foreach (var tottle in new[] { scene.zindle, scene.grandpa })
        {
            game.RunUntil(() => tottle.IsIdle, within: 20);
            Assert.True(tottle.IsTouchable, $"{tottle} cannot be touched");
        }
        Assert.All(scene.ActiveProps, prop =>
        {
            Assert.True(prop.IsTouchable, $"{prop} cannot be touched");
            Assert.True(Camera.Main.IsPointInViewport(prop.Transform.Position), $"{prop} lies at {prop.Transform.Position}");
        });
    }

    /// <summary>One from the top of the tower, which stays as it is below it.</summary>
    private SetSailProp TakeOffTop()
    {
        var prop = (SetSailProp)scene.wobblingTowerActivity.WobblingProps[^1];
        // Nothing lies above the last of the list, so none falls with it. Release then leaves it
        // free to be placed by the test.
        scene.wobblingTowerActivity.RemoveFromTower(prop);
        prop.Release();
        return prop;
    }

    private void DragInto(AttachPoint hole, SetSailProp prop)
    {
        game.Finger.Press(prop);
        game.Finger.MoveTo(hole, seconds: .4f);
        // Keeps the thing over the hole for a moment, so that it is not let go in the middle of
        // the movement.
        game.Run(seconds: .5f);
        game.Finger.Lift();
    }
}
