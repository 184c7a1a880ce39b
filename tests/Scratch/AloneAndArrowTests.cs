/*
 * Plays one finger script in the summer scene twice, opened alone and reached from the seasons by
 * the arrow, and expects the same diary both times. Play notes attachments and sounds while the
 * script runs, then the place and parent of the things in the scene. The diaries are compared as
 * text, so a difference shows as a line.
 */
using Diorama;
using Mabbo.Scratch;

namespace Mabbo.Tests;

/// <summary>A scene that is opened alone and the same scene reached by the arrow must answer a child alike.</summary>
public sealed class AloneAndArrowTests
{
    /// <summary>
    /// The waits let things come to rest, so that neither the next step nor the final places depend
    /// on a movement still under way.
    /// </summary>
    private static readonly string[] script =
    [
        "press Ball",
        "move to \"Stone 2\" in 1",
        "wait .5",
        "lift",
        "wait 1",
        "tap Tree",
        "drag Ball to \"Stone 3\" in .6",
        "wait 1",
        "drag Ball to 960,1000 in .8",
        "wait 1",
        "swipe Ball left",
        "wait 2",
    ];

    [Theory]
    [InlineData(16, 9)]
    [InlineData(4, 3)]
    public void One_finger_script_ends_with_the_same_things_in_the_same_places(int width, int height)
    {
        string alone, byArrow;
        // The first game is disposed before the second opens, as Play finds the scene through a
        // static instance.
        using (var game = TestGame.Open<SummerSet>(size: (width, height))) alone = Play(game);
        using (var game = TestGame.Open<SeasonsSet>(size: (width, height)))
        {
            var carousel = game.Find<TransitionSystem>();
            game.RunUntil(() => carousel.IsReady, within: 3);
            carousel.TransitionRight();
            game.RunUntil(() => !carousel.IsTransitionInProgress, within: 3);
            // Some steps more after the transition, so that the script starts in a scene at rest.
            game.Run(steps: 10);
            byArrow = Play(game);
        }
        // Two diaries in which nothing happened would be equal too, so the ball must be seen to
        // reach the stone.
        Assert.Contains("Ball to Stone 2", alone);
        Assert.Equal(alone, byArrow);
    }

    private static string Play(TestGame game)
    {
        var diary = new List<string>();
        Log.OnLine += line => { if (line.Kind is "attach" or "sound") diary.Add($"{line.Kind} {line.What}"); };
        var fingers = FingerScript.Parse(script, out string problem) ?? throw new InvalidOperationException(problem);
        fingers.Play();
        game.RunUntil(() => fingers.IsDone, within: 20);
        var scene = SummerSceneController.Instance!.Scene;
        foreach (var thing in scene.FindAll<Transform>().Where(thing => thing.Components.Count > 0))
        {
            // Places are taken from the origin of the scene, so that it does not matter where the
            // scene itself lies.
            var place = thing.Position - scene.Origin;
            // Two decimals hide tiny differences in arithmetic, and the invariant format keeps the
            // text the same on every machine.
            diary.Add(FormattableString.Invariant($"{thing.Name} {place.X:0.00} {place.Y:0.00} {place.Z:0.00} on {thing.Parent?.Name}"));
        }
        return string.Join("\n", diary);
    }
}
