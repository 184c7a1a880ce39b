/*
 * Plays the whole boat trip instead of a single scene: it waits for the ring of scenes, packs the
 * boat by taps alone and checks that a full boat stays where it is until a tap on a figure moves
 * the ring on by one.
 */
using Diorama;
using Mabbo.BoatTrip;

namespace Mabbo.Tests;

public sealed class CastingOffTests
{
    [Theory, InlineData(false), InlineData(true)]
    public void The_boat_takes_the_child_along_to_the_next_scene(bool cameByArrow)
    {
        using var game = TestGame.Open<BoatTripSet>(seed: 5);
        var ring = game.Find<TransitionSystem>();
        game.RunUntil(() => ring.IsReady, within: 20);
        // One step left and one right lead away and back, so that packing is also tried in a scene
        // that has been left and entered again.
        if (cameByArrow)
            foreach (var go in new Action[] { ring.TransitionLeft, ring.TransitionRight })
            {
                go();
                game.Run(seconds: 3);
            }
        var scene = game.Find<SetSailSceneController>();
        int harbour = ring.CurrentTransitionIndex;
        for (int i = 0; i < 90 && !scene.IsFullyLoaded; i++)
        {
            var holder = new[] { scene.zindle, scene.grandpa }.FirstOrDefault(tottle => tottle.IsHoldingProp);
            if (!scene.AllItemsAboard && (holder != null || scene.zindle.IsIdle))
                game.Finger.Tap(holder ?? (IPart)scene.ActiveProps.Last(prop => prop.IsTouchable));
            game.Run(seconds: 2);
        }
        game.Run(seconds: 3);
        Assert.Equal((true, harbour), (scene.IsFullyLoaded, ring.CurrentTransitionIndex));
        game.Finger.Tap(scene.zindle);
        game.RunUntil(() => ring.CurrentTransitionIndex == harbour + 1, within: 8);
    }
}
