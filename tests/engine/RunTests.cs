/*
 * Checks how start options and finger scripts are read, how a played script acts on the game, and
 * how Pace turns uneven picture times into whole steps. Both parsers answer null to wrong input
 * and give the reason through an out parameter.
 */
using Diorama;

namespace Mabbo.Tests;

/// <summary>How a run is started and how its time passes.</summary>
public sealed class RunTests
{
    [Theory]
    [InlineData("--frobnicate", "unknown option")]
    [InlineData("--scene", "a value is missing")]
    [InlineData("--size 3", "1280x720")]
    [InlineData("--quality 7", "from 0 to 6")]
    [InlineData("--seed x", "--seed")]
    [InlineData("--script nowhere.txt", "there is no file")]
    [InlineData("--log .", "--log")]
    [InlineData("--headless", "needs an end")]
    [InlineData("--headless --quit-after 1 --screenshot a.png", "needs a window")]
    public void A_wrong_word_is_explained(string words, string explanation)
    {
        Assert.Null(StartOptions.Parse(words.Split(' '), out string problem));
        Assert.Contains(explanation, problem);
    }

    [Theory]
    [InlineData("dance")]
    [InlineData("wait a bit")]
    [InlineData("wait NaN")]
    [InlineData("swipe Zindle sideways")]
    [InlineData("wait2 1")]
    public void A_wrong_line_of_a_script_is_named(string line)
    {
        // Comments count as lines, so the wrong one is the third. A hand's number is refused after
        // wait, though press2 and move2 are understood.
        Assert.Null(FingerScript.Parse(["wait 1", "# a comment", line], out string problem));
        Assert.Contains($"Line 3 of the script makes no sense: {line}", problem);
    }

    [Theory]
    [InlineData("tap Nobody")]
    [InlineData("press Nobody")]
    [InlineData("drag 10,10 to Nobody in 1")]
    public void A_script_that_misses_a_thing_ends_the_game(string line)
    {
        using var game = TestGame.Empty();
        // The long wait keeps the script from running out, so it is the missing thing that ends
        // the game.
        FingerScript.Parse([line, "wait 100"], out _)!.Play();
        game.Run(seconds: .1f);
        Assert.True(Game.Current.IsQuitting);
        Assert.NotEqual(0, Game.Current.ExitCode);
    }

    [Fact]
    public void Two_hands_of_a_script_play_at_once()
    {
        using var game = TestGame.Empty();
        // The lift waits for the move to end: after .1 seconds both fingers are down, after .5 the
        // first is gone and the second has arrived.
        FingerScript.Parse(["press 100,100", "press2 500,100", "move2 to 500,300 in 0.2", "lift", "wait 100"], out _)!.Play();
        game.Run(seconds: .1f);
        Assert.Equal(2, Finger.All.Count);
        game.Run(seconds: .4f);
        Assert.Equal(new(500, 300), Assert.Single(Finger.All).Position);
    }

    [Theory]
    [InlineData(60, 1, 1)]
    [InlineData(59.94, 1, 2)]
    [InlineData(30, 2, 2)]
    [InlineData(144, 0, 1)]
    [InlineData(2, 5, 5)]
    public void Pictures_share_the_steps_evenly_though_they_are_never_quite_on_time(double picturesASecond, int fewest, int most)
    {
        var pace = new Pace();
        var chance = new Random(1);
        double late = 0;
        int steps = 0, pictures = (int)(picturesASecond * 60);
        for (int i = 0; i < pictures; i++)
        {
            // Time is handed over in steps, up to .08 too long or too short; at 60 pictures a
            // second each must still get exactly one step.
            double before = late;
            late = chance.NextDouble() * .08;
            int due = pace.Take(60 / picturesASecond + late - before);
            Assert.InRange(due, fewest, most);
            steps += due;
        }
        // A minute has 3600 steps. At 2 pictures a second 30 would be due each time but 5 are the
        // limit, so that sum is not checked.
        if (most < 5) Assert.InRange(steps, 3598, 3602);
    }
}
