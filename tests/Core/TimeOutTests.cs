/*
 * Checks that a time-out handler which throws does not stop the idle timer.
 */
using Diorama;

namespace Mabbo.Tests;

public sealed class TimeOutTests
{
    [Fact]
    public void Whoever_fails_to_invite_the_child_is_asked_again_after_the_next_idle_time()
    {
        using var game = TestGame.Empty();
        game.ExpectsErrors = true;
        var clumsy = new Clumsy();
        var idle = new TimeOutManager();
        idle.Register(clumsy);
        idle.ResetTimer();
        // Two idle periods fit into 17 seconds, and the second invitation comes although the first
        // one threw.
        game.Run(seconds: 17);
        Assert.Equal(2, clumsy.Invitations);
    }

    private sealed class Clumsy : ITimeOutHandler
    {
        public int Invitations { get; private set; }

        public void HandleTimeOut()
        {
            Invitations++;
            throw new InvalidOperationException("stumbled");
        }
    }
}
