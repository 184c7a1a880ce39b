/*
 * Checks small behaviours once they are joined on one object: touch strategies with their effects,
 * a repeated punch rotation, timers, tweens and a chooser. The tests build objects in the
 * permanent scene, drive them through the finger or by calling Perform, and step the game by hand
 * before they look at the result. The nested strategies report to a static list, since they are
 * made by type alone and hold no reference to the test.
 */
using System.Numerics;
using Diorama;
using Mabbo.Composable;
using Mabbo.Touchables;
using Mabbo.Touchables.Decorators;

namespace Mabbo.Tests;

/// <summary>Things that a set puts together from small behaviours.</summary>
public sealed class WiringTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    /// <summary>
    /// Shared by all instances of the class, so the constructor must empty it: xUnit makes a new
    /// instance for each test, but a static list would keep the lines of the last one.
    /// </summary>
    private static readonly List<string> diary = [];

    public WiringTests() => diary.Clear();

    public void Dispose() => game.Dispose();

    private class First : TapStrategyDecorator
    {
        /// <summary>
        /// The name is written before the call goes on to the base, so the diary shows the order of
        /// entry. GetType gives "Second" for the derived class, which has no code of its own.
        /// </summary>
        public override void Execute() { diary.Add(GetType().Name); base.Execute(); }
    }
    private sealed class Second : First;
    private sealed class Ring : AbstractTappingStrategy
    {
        public override void Execute() => diary.Add("Ring");
    }

    [Fact]
    public void Effects_beside_a_strategy_are_called_from_the_last_to_the_first()
    {
        var bell = Scene.Permanent.Create(new Template<StrategyTouchable>("bell", (touchable, parts) =>
        {
            parts.With<BoxCollider>();
            touchable.tappingStrategy = parts.With<Ring>();
            parts.With<First>();
            parts.With<Second>();
            touchable.touchStrategy = touchable.longPressStrategy = parts.With<NullTouchStrategy>();
            parts.With<WobbleOnTouchDecorator>();
            touchable.draggingStrategy = parts.With<NullDragStrategy>();
            touchable.swipeStrategy = parts.With<NullSwipeStrategy>();
        }), at: new(0, 3, 0));
        game.Finger.Tap(bell);
        Assert.Equal(["Second", "First", "Ring"], diary);
        // The finger lifts in the middle of a wobble, and then once more after somebody has moved the bell.
        Assert.True(Vector3.Distance(new(0, 3, 0), bell.Transform.Position) < 1e-4f);
        // The bell is moved while the finger is still down. Lifting must leave it at (1, 2, 0) and
        // not carry it back to (0, 3, 0), where the wobble began.
        game.Finger.Press(bell);
        game.Run(steps: 5);
        bell.Transform.SetPlace(new(1, 2, 0), Quaternion.Identity);
        game.Run(steps: 5);
        game.Finger.Lift();
        Assert.Equal((new Vector3(1, 2, 0), Quaternion.Identity), (bell.Transform.Position, bell.Transform.Rotation));
    }

    [Fact]
    public void What_is_knocked_again_while_it_still_swings_stands_as_before()
    {
        var thing = Scene.Permanent.Create("armchair");
        var knock = thing.Add<PunchRotation>(punch => punch.target = new(0, 0, 20));
        // Five knocks come .15 seconds apart, each during the swing of the one before. If a knock
        // took the tilted pose as its rest, the errors would add up and the last comparison, which
        // has no tolerance, would fail.
        for (int i = 0; i < 5; i++)
        {
            knock.Perform();
            game.Run(seconds: .15f);
        }
        game.Run(seconds: 1);
        Assert.Equal(Quaternion.Identity, thing.LocalRotation);
    }

    [Fact]
    public void Timers_tweens_and_choosers()
    {
        var thing = Scene.Permanent.Create("thing");
        int rings = 0, ends = 0;
        // A repeating timer of zero length must ring about once a step and not loop within one:
        // ten steps give nine or ten rings.
        var timer = thing.Add<OnTimerEngineEvent>(t => (t.isRepeating, t.defaultDuration, t.onTimeout) = (true, 0, () => rings++));
        timer.Perform();
        game.Run(steps: 10);
        Assert.InRange(rings, 9, 10);
        timer.Cancel();

        var swing = thing.Add<PingPongScale>(o =>
        {
            o.target = new(2);
            o.duration = .5f;
            o.cancelType = CancelType.Complete;
            o.onComplete = () => ends++;
        });
        // One second is twice the duration, there and back, so the scale is near 1 again.
        // Cancelling with Complete then jumps to the target of 2 and calls onComplete once.
        swing.Perform();
        game.Run(seconds: 1);
        Assert.Equal(1, thing.LocalScale.X, tolerance: .1f);
        swing.Cancel();
        game.Run(seconds: 1);
        Assert.Equal((new Vector3(2), 1), (thing.LocalScale, ends));

        var chooser = thing.Add<ActivateFromList>(list =>
            (list.activationType, list.gameObjects) = (ActivationType.Iterative, [thing.Add("a"), thing.Add("b"), thing.Add("c")]));
        string shown = "";
        for (int i = 0; i < 4; i++)
        {
            chooser.Perform();
            // Single throws unless exactly one object is active, so this also proves that the
            // previous one was switched off. The fourth call wraps round to "a".
            shown += chooser.gameObjects.Single(other => other.Active).Name;
        }
        Assert.Equal("abca", shown);
    }
}
