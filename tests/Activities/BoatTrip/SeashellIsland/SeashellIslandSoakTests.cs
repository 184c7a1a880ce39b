using Diorama;
using Mabbo.BoatTrip;

namespace Mabbo.Tests;

/// <summary>
/// Puts the seashell hunt under strain and checks that it can still be played. One test lets random
/// fingers loose for ten minutes, with several seeds, and then digs once by taps alone. The other
/// leaves the island between the last find and the wave, and expects a fresh hunt on return.
/// </summary>
public sealed class SeashellIslandSoakTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_ten_wild_minutes_the_hunt_goes_on(int seed)
    {
        using var game = TestGame.Open<SeashellIslandSet>(seed);
        var scene = game.Find<SeashellIslandSceneController>();
        var fingers = FingerScript.Parse(["random 600"], out _)!;
        fingers.Play();
        // The script plays for 600 seconds and has 60 to spare. The pause after it lets jumps,
        // walks and a wave under way come to an end before anything is checked.
        game.RunUntil(() => fingers.IsDone, within: 660);
        game.Run(seconds: 25);

        foreach (var tottle in new[] { scene.zindle, scene.grandpa })
        {
            game.RunUntil(() => tottle.IsIdle, within: 10);
            Assert.False(tottle.IsInAir, $"{tottle.Name} hangs in the air");
            Assert.InRange(Camera.Main.WorldToScreen(tottle.Transform.Position).X, 0, Screen.Width);
        }
        Assert.True(scene.shovel.IsTouchable && scene.bucket.IsTouchable);
        Assert.Equal(SeashellIslandSceneController.CollectionState.Collecting, scene.State);

        // Somebody takes the shovel and digs, by taps alone.
        var mounds = scene.dirtMoundsLeft.Concat(scene.dirtMoundsRight).Where(mound => mound.IsAvailable).ToList();
        Assert.NotEmpty(mounds);
        // If the shovel is not lying about, somebody may already hold it, and no tap is needed.
        if (scene.shovel.IsLyingAbout) game.Finger.Tap(scene.shovel);
        game.RunUntil(() => scene.zindle.IsHoldingShovel || scene.grandpa.IsHoldingShovel, within: 12);
        game.Run(seconds: 3);
        game.Finger.Tap(scene.shovel);
        game.RunUntil(() => mounds.Exists(mound => !mound.IsAvailable), within: 15);
    }

    [Fact]
    public void Whoever_leaves_before_the_wave_finds_a_new_hunt_when_he_returns()
    {
        using var game = TestGame.Open<BoatTripSet>(seed: 5);
        var carousel = game.Find<TransitionSystem>();
        for (int i = 0; i < 3; i++) Go(carousel.TransitionLeft);
        var scene = game.Find<SeashellIslandSceneController>();
        game.Run(seconds: 4);
        var mounds = scene.dirtMoundsLeft.Concat(scene.dirtMoundsRight).ToList();
        // The filter is lazy: each mound is tested when its turn comes, after the one before has
        // been cleared.
        foreach (var mound in mounds.Where(mound => mound.IsAvailable))
        {
            mound.FinishedDiggingGround();
            game.Run(seconds: 4);
        }
        game.RunUntil(() => scene.State == SeashellIslandSceneController.CollectionState.Transitioning, within: 5);

        // The hunt is over but the wave has not come, so the reset has to happen on return: seven
        // mounds and the counter back in place.
        Go(carousel.TransitionRight);
        game.Run(seconds: 3);
        Go(carousel.TransitionLeft);
        game.RunUntil(() => scene.State == SeashellIslandSceneController.CollectionState.Collecting, within: 12);
        game.Run(seconds: 4);
        Assert.Equal(7, mounds.Count(mound => mound.IsAvailable));
        Assert.Equal(scene.collectibles.revealPosition, scene.collectibles.counterUIGroup.AnchoredPosition);

        void Go(Action direction)
        {
            game.RunUntil(() => carousel.IsReady && !carousel.IsTransitionInProgress, within: 30);
            direction();
            // Gives the transition time to begin; otherwise the wait below could succeed before it
            // had started.
            game.Run(seconds: .2f);
            game.RunUntil(() => !carousel.IsTransitionInProgress, within: 10);
        }
    }
}
