using Diorama;
using Mabbo.BoatTrip;

namespace Mabbo.Tests;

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
        game.RunUntil(() => fingers.IsDone, within: 660);
        game.Run(seconds: 25);

        foreach (var tottle in new[] { scene.zindle, scene.grandpa })
        {
            Assert.True(tottle.IsIdle, $"{tottle.Name} is stuck in {tottle.CurrentState}");
            Assert.False(tottle.IsInAir, $"{tottle.Name} hangs in the air");
            Assert.InRange(Camera.Main.WorldToScreen(tottle.Transform.Position).X, 0, Screen.Width);
        }
        Assert.True(scene.shovel.IsTouchable && scene.bucket.IsTouchable);
        Assert.Equal(SeashellIslandSceneController.CollectionState.Collecting, scene.State);

        // Somebody takes the shovel and digs, by taps alone.
        var mounds = scene.dirtMoundsLeft.Concat(scene.dirtMoundsRight).Where(mound => mound.IsAvailable).ToList();
        Assert.NotEmpty(mounds);
        if (scene.shovel.IsLyingAbout) game.Finger.Tap(scene.shovel);
        game.RunUntil(() => scene.zindle.IsHoldingShovel || scene.grandpa.IsHoldingShovel, within: 12);
        game.Run(seconds: 3);
        game.Finger.Tap(scene.shovel);
        game.RunUntil(() => mounds.Exists(mound => !mound.IsAvailable), within: 15);
    }
}
