/*
 * Moves a finger through a test's own game and steps that game until the movement is over, so a
 * test can read the result on its next line. TestGame makes one finger at its first use and keeps
 * it, so a press, a move and a lift in one test belong to the same hand. Press and Lift take one
 * step each; the longer movements go through Play.
 */
using System.Collections;
using System.Numerics;
using Diorama;

namespace Mabbo.Tests;

public sealed partial class TestGame
{
    private TestFinger? finger;

    /// <summary>Touches things as a child does; each call takes as long as the movement.</summary>
    public TestFinger Finger => finger ??= new(this);
}

public sealed class TestFinger(TestGame game, int number = InputFeed.MOUSE)
{
    private readonly Hand hand = new(number);

    public void Press(IPart thing)
    {
        hand.Press(Aim.For(thing));
        game.Run(steps: 1);
    }

    public void Press(Vector2 point)
    {
        hand.Press(point);
        game.Run(steps: 1);
    }

    public void MoveTo(IPart thing, float seconds = .5f) => Play(hand.MoveTo(() => Aim.At(thing), seconds));
    public void MoveTo(Vector2 point, float seconds = .5f) => Play(hand.MoveTo(() => point, seconds));

    public void Lift()
    {
        hand.Lift();
        game.Run(steps: 1);
    }

    public void Tap(IPart thing) => Play(hand.Tap(Aim.For(thing)));
    public void Tap(Vector2 point) => Play(hand.Tap(point));
    public void Hold(IPart thing, float seconds) => Play(hand.Hold(Aim.For(thing), seconds));
    public void Drag(IPart thing, IPart onto, float seconds = .5f) => Play(hand.Drag(Aim.For(thing), () => Aim.At(onto), seconds));
    public void Drag(IPart thing, Vector2 to, float seconds = .5f) => Play(hand.Drag(Aim.For(thing), () => to, seconds));
    public void Swipe(IPart thing, Vector2 direction) => Play(hand.Swipe(Aim.For(thing), direction));

    /// <summary>
    /// Each plain value a movement yields costs one step. A nested movement is played to its end
    /// and costs only the steps of its own values, so nested movements join without a pause.
    /// </summary>
    private void Play(IEnumerator movement)
    {
        while (movement.MoveNext())
        {
            if (movement.Current is IEnumerator inner) Play(inner);
            else game.Run(steps: 1);
        }
    }
}
