/*
 * Lets a digger work on a hole and compares a finished dig with one given up after a second; both
 * must leave nothing visible in the end.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;
using Mabbo.Tottle;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class DiggingTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Somebody_looks_out_of_a_finished_hole_and_nobody_out_of_one_that_was_given_up(bool isGivenUp)
    {
        var digger = Scene.Main.Create(Hobbins.Grandpa.As<MabboTottle>(), at: new(-3, 0, 0));
        var hole = Scene.Main.Create(DiggingHole.Template);
        int revealed = 0, canceled = 0;
        foreach (var bug in hole.Bugs) bug.OnReveal += () => revealed++;
        hole.OnDiggingCanceled += () => canceled++;
        game.Run(steps: 3);
        digger.TrySetState(new DiggingState(new IdleState()));
        hole.Reveal(digger);
        game.Run(seconds: 1);
        // The hole itself is told nothing: the digger's change of state alone must cancel the dig.
        if (isGivenUp) digger.TrySetState(new IdleState());
        game.Run(seconds: 3.2f);
        // In order: bugs revealed, digs cancelled, hole still visible. The check comes 4.2 seconds
        // after the start.
        Assert.Equal(isGivenUp ? (0, 1, false) : (1, 0, true), (revealed, canceled, hole.IsVisible));
        game.Run(seconds: 10);
        Assert.False(hole.IsVisible || hole.Bugs.Any(bug => bug.group.Active));
    }
}
