/*
 * Checks the night scene, where two sleepers lie beneath stars that a finger joins into pictures.
 * A tap on the star brick opens a picture and, once it is complete, the next one; the star gazing
 * controller holds the current level and the line renderers below it. The helpers read that state
 * anew at each use, so they follow a change of picture. Lines drawn by the finger and the moving
 * invitation are both found among the same renderers.
 */
using System.Numerics;
using Diorama;
using Mabbo.BoatTrip;
using Mabbo.BoatTrip.StarGazing;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class StarryIslandTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<StarryIslandSet>(seed: 5);
    private readonly StarryIslandController scene;
    private readonly StarGazingController gazing;

    public StarryIslandTests()
    {
        scene = game.Find<StarryIslandController>();
        gazing = scene.starGazingController;
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Needs an open picture: before the first tap on the brick there may be no level. After a
    /// change it gives the new stars, so an array to be compared must be kept beforehand.
    /// </summary>
    private StarGazingStar[] Stars => gazing.CurrentLevel!.Stars;

    private static Vector2 On(StarGazingStar star) => Camera.Main.WorldToScreen(star.Transform.Position).XY();

    /// <summary>
    /// A renderer with fewer than two points shows no line and is not counted. The query runs again
    /// at every use.
    /// </summary>
    private IEnumerable<LineRenderer> Lines => gazing.Transform.AllInChildren<LineRenderer>().Where(line => line.Count > 1);

    [Fact]
    public void They_fall_asleep_and_only_then_laugh_or_snort()
    {
        game.Run(seconds: 2);
        game.Finger.Tap(scene.grandpaTappable);
        game.Run(seconds: .2f);
        // Two seconds in, he is still awake, and the tap must not bring on a laugh or a snort.
        Assert.True(scene.grandpaTottle.IsIdle);

        game.RunUntil(() => scene.grandpaTottle.CurrentState is SleepingState && scene.zindleTottle.CurrentState is SleepingState, within: 12);
        for (int i = 0; i < 6; i++)
        {
            game.Finger.Tap(scene.grandpaTappable);
            game.RunUntil(() => scene.grandpaTottle.CurrentState is SleepingLaughState or SleepingSnortState, within: .5f);
            game.RunUntil(() => scene.grandpaTottle.CurrentState is SleepingState, within: 4);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Joined_stars_keep_their_lines_and_the_brick_invites_to_the_next_picture(bool inOneDrag)
    {
        game.Finger.Tap(scene.starBrick);
        game.Run(seconds: .4f); // before the first invitation there is no line yet
        game.Finger.Press(On(Stars[0]));
        foreach (var star in Stars[1..])
        {
            // In one drag the finger runs on through all stars; otherwise it lifts at each star
            // and starts again from there, so every join is a stroke of its own.
            game.Finger.MoveTo(On(star), seconds: .3f);
            if (inOneDrag) continue;
            game.Finger.Lift();
            game.Run(seconds: .5f);
            game.Finger.Press(On(star));
        }
        game.Finger.Lift();
        Assert.True(Tween.IsMoving(scene.shootingStar));
        game.Run(seconds: 1);

        Assert.Equal(1, gazing.CompletionPercent);
        // A line of n points holds n - 1 joins. Five stars give four, be it one line of five
        // points or four lines of two.
        Assert.Equal(Stars.Length - 1, Lines.Sum(line => line.Count - 1));
        game.RunUntil(() => scene.progress == StarryIslandController.GameplayProgress.FullConstellation && Tween.IsMoving(scene.starBrick), within: 9);

        var picture = gazing.CurrentLevel;
        game.Finger.Tap(scene.starBrick);
        Assert.NotEqual(picture, gazing.CurrentLevel);
        // The new picture begins with one star already counted: with five stars that is .2, not 0.
        Assert.Equal(1f / Stars.Length, gazing.CompletionPercent, tolerance: .001f);
        game.Run(seconds: .1f);
        Assert.Empty(Lines);
    }

    [Fact]
    public void Invitations_point_to_what_is_not_joined_and_leave_a_drawing_finger_alone()
    {
        game.Finger.Tap(scene.starBrick);
        game.Run(seconds: .5f);
        game.Finger.Press(On(Stars[0]));
        game.Finger.MoveTo(On(Stars[1]), seconds: .3f);
        // The finger stays down 130 pixels away from the star it reached last, which leaves one
        // line open while an invitation would be due.
        game.Finger.MoveTo(On(Stars[1]) + new Vector2(0, -130), seconds: .3f);
        game.Run(seconds: 2);
        Assert.Single(Lines);
        game.Finger.Lift();

        game.RunUntil(() => Lines.Count() == 2, within: 10);
        // The invitation grows over time; its end is near the next star only after this wait.
        game.Run(seconds: 1.9f);
        var invitation = Lines.Last();
        Assert.Equal(Stars[1].Transform.Position, invitation[0]);
        Assert.True(Vector3.Distance(invitation[1], Stars[2].Transform.Position) < .3f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_ten_wild_minutes_they_still_sleep_and_stars_can_be_joined(int seed)
    {
        // The constructor has already opened a game with its own seed, which must be closed before
        // the wild one opens. xUnit calls Dispose once more afterwards.
        Dispose();
        using var wild = TestGame.Open<StarryIslandSet>(seed);
        var fingers = FingerScript.Parse(["random 600"], out _)!;
        fingers.Play();
        wild.RunUntil(() => fingers.IsDone, within: 700);
        wild.Run(seconds: 5);

        var island = wild.Find<StarryIslandController>();
        Assert.All([island.zindleTottle, island.grandpaTottle], sleeper => Assert.IsType<SleepingState>(sleeper.CurrentState));
        wild.Finger.Tap(island.starBrick);
        wild.Run(seconds: 2);
        var stars = island.starGazingController.CurrentLevel!.Stars;
        wild.Finger.Tap(On(stars[2]));
        Assert.True(stars[2].IsConnected);
    }
}
