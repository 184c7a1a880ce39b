/*
 * Tests the dialog that shows the learning goals of a playset, in a game that starts empty. Enter
 * puts a display for a playset into the permanent scene, and Dialog looks through the scenes for
 * the view that may come of it. The tests move simulated time on with game.Run, then check whether
 * the dialog is there and whether Time.Scale is 0 or 1. The navigation service is registered in
 * the constructor, which xUnit runs anew for each test.
 */
using System.Numerics;
using Diorama;
using Mabbo.Commercial;
using Mabbo.UI;
using Quillamar.Core;

namespace Mabbo.Tests;

public sealed class LearningGoalTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public LearningGoalTests() => ServiceContainer.AddService<INavigationService>(NavigationService.Instance);

    public void Dispose() => game.Dispose();

    private static LearningGoalView? Dialog => Scene.FindAnywhere<LearningGoalView>();

    private static ActivityLearningGoalDisplay Enter(string playset) => Scene.Permanent.Create<ActivityLearningGoalDisplay>(playset, before: goals =>
        (goals.activityId, goals.learningIcons, goals.backgroundColor) =
        (playset, [LearningGoal.LearnCounting, LearningGoal.PlayTogether, LearningGoal.Practice], LearningGoalBackgroundColor.Orange));

    [Fact]
    public void The_goals_of_a_playset_are_shown_once_and_time_stands_still_meanwhile()
    {
        Enter("BoatTrip").Transform.Destroy();
        game.Run(seconds: 2.5f);
        Assert.Null(Dialog); // gone before anybody could read it: it will be shown another time

        // BoatTrip is entered again because the display destroyed above must not count as a
        // showing. The dialog is missing after 1.9 s and there after 2.1 s.
        Enter("BoatTrip");
        game.Run(seconds: 1.9f);
        Assert.Null(Dialog);
        game.Run(seconds: .2f);
        // Enter hands over three goals, yet only the first two become icons, with "learning-and"
        // between them.
        Assert.Equal(["LearningIcon - Learn Counting", "learning-and", "LearningIcon - Play Together"],
            Dialog!.iconLayout.Children.Select(child => Path.GetFileName(child.Name)));
        Assert.Equal(0, Time.Scale);
        game.Press("Escape");
        Assert.Null(Dialog);
        Assert.Equal(1, Time.Scale);

        // BoatTrip has had its showing, so 3 s bring nothing, while SnowDay still gets a dialog:
        // showings are remembered for each playset.
        Enter("BoatTrip");
        game.Run(seconds: 3);
        Assert.Null(Dialog);
        Enter("SnowDay");
        game.Run(seconds: 3);
        game.Finger.Tap(Aim.Find("Close")!);
        Assert.Null(Dialog);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void The_goals_wait_until_the_child_holds_nothing()
    {
        Enter("BoatTrip");
        game.Finger.Press(new Vector2(960, 540));
        // 3 s is longer than the 2.1 s that suffice without a finger, so only the held finger can
        // keep the dialog away. After lifting, .1 s is enough: the wait does not begin again.
        game.Run(seconds: 3);
        Assert.Null(Dialog);
        game.Finger.Lift();
        game.Run(seconds: .1f);
        Assert.NotNull(Dialog);
    }

    [Fact]
    public void Time_runs_again_when_the_scene_goes_with_its_dialog()
    {
        var goals = Enter("BoatTrip");
        goals.DisplayLearningGoals();
        game.Run(steps: 2);
        Assert.Equal(0, Time.Scale);
        // The display is destroyed, not the dialog, and time must still run again one step later.
        goals.Transform.Destroy();
        game.Run(steps: 1);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void The_weakest_devices_are_spared()
    {
        Quality.Ask(Quality.LOWEST);
        Enter("BoatTrip").DisplayLearningGoals();
        Assert.Null(Dialog);
        Quality.Ask(Quality.HIGHEST);
        // The same playset is asked for again, so being turned away at the lowest quality must not
        // use up its showing.
        Enter("BoatTrip").DisplayLearningGoals();
        Assert.NotNull(Dialog);
    }

    [Fact]
    public void Every_playset_has_goals_with_pictures_and_a_tip()
    {
        // Both sides are in the order of the ids, so a playset that is missing or listed twice
        // fails here.
        Assert.Equal(Enum.GetValues<IAPProductID>().Where(id => id != IAPProductID.Invalid), Playset.All.Select(playset => playset.Id).Order());
        foreach (var playset in Playset.All)
        {
            Assert.Equal(2, playset.Goals.Length);
            Assert.NotEmpty(Quillamar.Localisation.Terms.Get($"{playset.Id}/activity_playtip_1"));
        }
        foreach (var goal in Enum.GetValues<LearningGoal>())
            Assert.True(File.Exists(GameData.At("interface", Path.GetFileName(LearningGoalView.MapPath(goal)) + ".webp")), $"{goal} has no picture");
    }
}
