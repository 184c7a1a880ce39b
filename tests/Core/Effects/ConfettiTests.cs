/*
 * Checks that confetti starts only while the scene check says yes, that a running burst is not
 * prolonged, and that a forced stop ends it at once.
 */
using Diorama;
using Mabbo.Effects;

namespace Mabbo.Tests;

public sealed class ConfettiTests
{
    private sealed class Watch : IActiveSceneCheck
    {
        public bool IsActiveScene { get; set; }
    }

    [Fact]
    public void Confetti_flies_once_and_only_in_the_scene_that_the_child_sees()
    {
        using var game = TestGame.Empty();
        var watch = new Watch();
        var celebration = Scene.Permanent.Create(ConfettiCelebration.Template, before: made => made.activeSceneCheckObject = watch);
        celebration.PlayAllConfetti(duration: 1);
        game.Run(steps: 30);
        Assert.Equal(0, celebration.confettiLeft.Count);

        watch.IsActiveScene = true;
        celebration.PlayAllConfetti(duration: 1);
        Assert.True(Camera.Main.WorldToViewport(celebration.confettiLeft.Transform.Position).X < 0);
        game.Run(steps: 30);
        // Were this call accepted, the emitter would still play a second later. It has stopped by
        // then, so the first burst kept its own duration.
        celebration.PlayAllConfetti(duration: 9);
        game.Run(seconds: 1);
        Assert.True(celebration.confettiLeft is { IsPlaying: false, Count: > 10 });
        celebration.ForceStop();
        Assert.False(celebration.confettiRight.IsAlive);
    }
}
