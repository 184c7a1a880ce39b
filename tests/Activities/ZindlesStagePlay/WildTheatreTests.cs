/*
 * Lets a random finger script loose on the theatre, repeatable by its seed, and then checks that
 * both curtain halves agree, the remaining actors are in view and can be touched, and particle
 * systems have not piled up.
 */
using Diorama;
using Mabbo.ZindlesStagePlay;

namespace Mabbo.Tests.ZindlesStagePlay;

public sealed class WildTheatreTests
{
    [Theory]
    [InlineData(1), InlineData(4)]
    public void After_wild_minutes_everybody_is_seen_and_answers(int seed)
    {
        using var game = TestGame.Open<ZindlesStagePlaySet>(seed);
        var fingers = FingerScript.Parse(["random 240"], out _)!;
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 250);
        game.Run(seconds: 8);
        var scene = game.Find<ZindlesStagePlaySceneController>();
        Assert.Equal(scene.curtainL.IsOpen, scene.curtainR.IsOpen);
        foreach (var figure in game.Scene.FindAll<StagePlayTottle>())
        {
            // A destroyed figure counts as settled and is not checked further; the others get up
            // to 12 seconds to have a state and be touchable.
            game.RunUntil(() => figure.IsDestroyed || figure.CurrentState != null && figure.IsTouchable, within: 12);
            if (!figure.IsDestroyed)
                Assert.True(Camera.Main.IsPointInViewport(figure.Transform.Position),
                    $"{figure.Name} is at {figure.Transform.Position}, {figure.CurrentState}");
        }
        Assert.True(game.Scene.FindAll<ParticleSystem>().Count < 60);
    }
}
