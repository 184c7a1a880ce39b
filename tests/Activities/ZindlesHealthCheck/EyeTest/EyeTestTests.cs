/*
 * Plays the eye test, where pictures that match the one in the thought bubble are tapped on a
 * chart, and checks its rounds, drags, mistakes, patients and interruptions. The constructor opens
 * a seeded game, counts wins and wrong guesses through the minigame's events and waits until the
 * first game runs and the bubble shows. PlayUntil is the player of most tests: it taps whatever
 * Wanted finds until a condition holds, so that a test can reach a given round or win. Time passes
 * only while the game is run.
 */
using System.Numerics;
using Mabbo.ZindlesHealthCheck;

namespace Mabbo.Tests.ZindlesHealthCheck;

public sealed class EyeTestTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<EyeTestSet>(seed: 5);
    private readonly EyetestSceneController scene;
    private readonly EyetestMinigame chart;
    private int gamesWon, mistakes;

    public EyeTestTests()
    {
        scene = game.Find<EyetestSceneController>();
        chart = scene.eyetestMinigame;
        chart.GameWon += () => gamesWon++;
        chart.IncorrectGuess += () => mistakes++;
        game.RunUntil(() => scene.IsGameInProgress && scene.eyetestMinigame.thoughtBubble.group.IsActive, within: 8);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up afresh on each use: an unticked picture with the ID now sought. It is null when
    /// none is left, as between two toys. Wrong is its counterpart for the other IDs.
    /// </summary>
    private EyetestGridTouchable? Wanted => chart.ObjectsInGrid.FirstOrDefault(picture => !picture.IsSelected && picture.ID == chart.TargetObject?.ID);
    private EyetestGridTouchable? Wrong => chart.ObjectsInGrid.FirstOrDefault(picture => !picture.IsSelected && picture.ID != chart.TargetObject?.ID);

    private void PlayUntil(Func<bool> isEnough)
    {
        // 400 rounds of .1 seconds allow at least 40 seconds of play. When nothing is wanted, only
        // time passes, which carries the game over its pauses.
        for (int i = 0; i < 400 && !isEnough(); i++)
        {
            if (Wanted is { } picture) game.Finger.Tap(picture);
            game.Run(seconds: .1f);
        }
        Assert.True(isEnough());
    }

    [Fact]
    public void The_pyramids_grow_and_the_next_patient_gets_only_the_last_one()
    {
        List<(int Round, int Pictures, int Kinds)> rounds = [];
        PlayUntil(() =>
        {
            // Adds each round once, at the first look after its grid is filled: in round 2 the
            // list holds 1 entry, then 2, and the condition is false until round 3.
            if (rounds.Count < chart.CurrentRound && chart.ObjectsInGrid.Count > 0)
                rounds.Add((chart.CurrentRound, chart.ObjectsInGrid.Count, chart.ObjectsInGrid.Select(picture => picture.ID).Distinct().Count()));
            return gamesWon == 1;
        });
        Assert.Equal([(1, 5, 1), (2, 6, 2), (3, 9, 4), (4, 10, 4)], rounds);

        var first = scene.CurrentPatient;
        game.RunUntil(() => !scene.IsGameInProgress, within: 10);
        // The next patient's game starts directly in round 4, the last of the four recorded above.
        game.RunUntil(() => scene.IsGameInProgress && chart.ObjectsInGrid.Count > 0, within: 20);
        Assert.NotEqual(first, scene.CurrentPatient);
        Assert.True(scene.CurrentPatient.IsSitting);
        Assert.False(first.Transform.Active);
        Assert.Equal(4, chart.CurrentRound);
    }

    [Fact]
    public void Whoever_is_carried_behind_the_chart_is_seen_through_it()
    {
        float Alpha() => chart.glass.group.Alpha;
        Assert.Equal(1, Alpha());
        game.Finger.Press(scene.drTottle);
        // The finger stays down, so the doctor is held behind the chart while the glass fades
        // below half.
        game.Finger.MoveTo(new Vector2(960, 600), seconds: .6f);
        game.Run(seconds: .5f);
        Assert.True(Alpha() < .5f);
        game.Finger.Lift();
        // With one leap he is back beside it.
        game.RunUntil(() => Alpha() == 1, within: 2);
    }

    [Fact]
    public void What_the_bubble_shows_can_be_dragged_onto_the_chart()
    {
        // Round 1 has one kind of picture and so no wrong one; round 2 is the first with two.
        PlayUntil(() => chart.CurrentRound == 2 && Wrong != null);
        var (right, wrong) = (Wanted!, Wrong!);

        game.Finger.Drag(chart.thoughtBubble, onto: wrong, seconds: .4f);
        Assert.Equal(1, mistakes);
        // A wrong drop counts as a mistake but must leave the picture unticked, also after a
        // moment.
        game.Run(seconds: .6f);
        Assert.False(wrong.IsSelected);

        game.Finger.Drag(chart.thoughtBubble, onto: right, seconds: .4f);
        Assert.True(right.IsSelected);
        Assert.Equal(1, mistakes);
        PlayUntil(() => gamesWon == 1);
    }

    [Fact]
    public void A_wrong_picture_shakes_its_head_while_the_right_one_hops()
    {
        PlayUntil(() => chart.CurrentRound == 2 && Wrong != null);
        // Lets the pictures come to rest, because the height read next is the measure for the hop
        // and for the return.
        game.Run(seconds: 1);
        var (right, wrong) = (Wanted!.Transform, Wrong!.Transform);
        float rest = right.Position.Y, highest = rest, turned = 0;
        game.Finger.Tap(wrong);
        for (int i = 0; i < 60; i++)
        {
            // Single steps catch the highest point and the widest turn, which longer runs could
            // jump over. Signed angles let a turn to either side count by its size.
            game.Run(steps: 1);
            highest = MathF.Max(highest, right.Position.Y);
            turned = MathF.Max(turned, MathF.Abs(GeometryClasses.SignedAngles(wrong.LocalEulerAngles).Z));
        }
        Assert.InRange(highest - rest, 30, 80);
        Assert.InRange(turned, 20, 40);
        Assert.Equal(rest, right.Position.Y, tolerance: .1f);
    }

    [Fact]
    public void Nobody_stays_hidden_behind_the_chart()
    {
        var (patient, doctor) = (scene.CurrentPatient, scene.drTottle);
        var place = doctor.Transform.Position;
        game.Finger.Drag(patient, to: new Vector2(960, 300));
        game.Finger.Drag(doctor, to: new Vector2(1100, 300));
        // The patient must be seated again and the doctor idle within 1 unit of where he stood
        // before.
        game.RunUntil(() => patient.IsSitting && doctor.IsIdle && Vector3.Distance(doctor.Transform.Position, place) < 1, within: 15);
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_goes_on_there_and_later_finds_a_new_chart_without_a_second_welcome()
    {
        // One full absence: the chart is hidden while away, and both transition calls are needed
        // to come back in.
        void LeaveFor(float seconds)
        {
            scene.HandleTransitionAway();
            game.Run(seconds);
            Assert.False(chart.Transform.Active);
            scene.HandleTransitionIn();
            scene.HandleTransitionInComplete();
        }
        int Unread() => chart.ObjectsInGrid.Count(picture => !picture.IsSelected);

        var toy = chart.TargetObject!.ID;
        game.Finger.Tap(Wanted!);
        LeaveFor(seconds: 2);
        // Round 1 has five pictures, so one tap leaves four, and a short absence keeps both them
        // and the toy. After a longer one all five are unread again.
        Assert.Equal((4, toy), (Unread(), chart.TargetObject.ID));
        LeaveFor(TransitionData.REMEMBERED_SECONDS + 1);
        Assert.Equal(5, Unread());

        // Between two toys, too.
        PlayUntil(() => chart.CurrentRound == 2 && Wanted == null && Wrong != null);
        // Here no picture is wanted, so a return must bring up the next toy by itself, or the game
        // could not be won.
        LeaveFor(seconds: 2);
        PlayUntil(() => gamesWon == 1);
    }

    [Fact]
    public void While_the_child_is_elsewhere_patients_change_places()
    {
        PlayUntil(() => gamesWon == 1);
        var first = scene.CurrentPatient;
        scene.HandleTransitionAway();
        // The change of patients goes on while nobody watches: 12 seconds are enough for the first
        // to leave and the next to sit down.
        game.Run(seconds: 12);
        Assert.NotEqual(first, scene.CurrentPatient);
        Assert.False(first.Transform.Active);
        Assert.True(scene.CurrentPatient.IsSitting);

        scene.HandleTransitionIn();
        scene.HandleTransitionInComplete();
        // The count was 1 before leaving, so 2 means that the new patient's game can be played to
        // its end.
        PlayUntil(() => gamesWon == 2);
    }
}
