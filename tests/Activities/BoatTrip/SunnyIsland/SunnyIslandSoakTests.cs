/*
 * Lets random fingers loose on the beach for ten minutes and then checks that nobody is stuck,
 * hanging in the air or out of the picture, and that the things can still be reached. At the end
 * it follows one whole errand, from the dropped sunscreen to the open panel, to show that the
 * scene still answers.
 */
using Diorama;
using Mabbo.BoatTrip;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class SunnyIslandSoakTests
{
    /// <summary>Random fingers hardly ever find the way out of the panel: each half minute it is closed for them.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_ten_wild_minutes_everything_is_in_reach_and_everybody_answers(int seed)
    {
        using var game = TestGame.Open<SunnyIslandSet>(seed);
        var scene = game.Find<SunnyIslandSceneController>();
        // Twenty rounds of thirty seconds make the ten minutes.
        for (int i = 0; i < 20; i++)
        {
            var fingers = FingerScript.Parse(["random 30"], out _)!;
            fingers.Play();
            game.RunUntil(() => fingers.IsDone, within: 60);
            if (scene.sunscreenpanel.Transform.IsActive) scene.sunscreenpanel.Close();
        }
        game.Run(seconds: 25);

        foreach (var fig in new[] { scene.zindle.fig, scene.grandpa.fig })
        {
            Assert.True(fig.HasTime || fig.IsSleeping, $"{fig.Name} is stuck in {fig.CurrentState}");
            Assert.False(fig.IsInAir, $"{fig.Name} hangs in the air");
            Assert.InRange(Camera.Main.WorldToScreen(fig.Transform.Position).X, 0, Screen.Width);
        }
        foreach (var prop in new Mabbo.Props.BaseProp[] { scene.sunscreen, scene.flippers, scene.parasol })
        {
            Assert.True(prop.IsTouchable, $"{prop.Name} is dead");
            // A thing held or planted counts as present; a loose one must be seen by the camera.
            Assert.True(prop.IsAttached || Camera.Main.Sees(Layers.Default, prop.InChildren<MeshRenderer>()!.Bounds), $"{prop.Name} is gone");
        }
        // Frees her and drops the bottle first, so that the tap must start the fetching afresh.
        scene.zindle.fig.Detach();
        game.Run(seconds: 1);
        scene.sunscreen.Drop();
        game.Run(seconds: 2);
        game.Finger.Tap(scene.sunscreen);
        game.RunUntil(() => scene.sunscreenpanel.Transform.IsActive, within: 15);
    }
}
