using Diorama;
using Mabbo.BoatTrip;

namespace Mabbo.Tests;

/// <summary>
/// Checks how long the sailing scene between two stops lasts and what delays its end. The
/// constructor moves the carousel one step to the right and waits until the scene reports
/// InComplete, so the times in the tests count from there. IsHere turns false as soon as the
/// carousel's index moves on from the crossing.
/// </summary>
public sealed class SailingTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<BoatTripSet>(seed: 4);
    private readonly int crossing;

    public SailingTests()
    {
        game.RunUntil(() => Carousel.IsReady, within: 5);
        Carousel.TransitionRight();
        crossing = Carousel.CurrentTransitionIndex;
        game.RunUntil(() => BoatTransition1SceneController.SceneChangeObservable.Value == SceneChangeState.InComplete, within: 5);
    }

    public void Dispose() => game.Dispose();

    private static TransitionSystem Carousel => TransitionSystem.Instance!;
    private bool IsHere => Carousel.CurrentTransitionIndex == crossing;

    [Fact]
    public void Nobody_plays_and_the_trip_goes_on()
    {
        // Left alone, the crossing must end between 6.4 and 6.7 seconds.
        game.Run(seconds: 6.4f);
        Assert.True(IsHere);
        game.RunUntil(() => !IsHere, within: .3f);
    }

    [Fact]
    public void Taps_on_the_boat_hold_it_for_a_while_but_not_for_ever()
    {
        var boat = BoatTransition1SceneController.Instance!.boat;
        float start = Time.Now;
        for (int i = 0; i < 3; i++)
        {
            game.Run(seconds: 3.9f);
            game.Finger.Tap(boat);
        }
        game.RunUntil(() => !IsHere, within: 10);
        // The last tap falls at 3 * 3.9 = 11.7 seconds, so it buys only about 3.8 more.
        Assert.Equal(15.5f, Time.Now - start, .2f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Nothing_moves_on_while_a_finger_steers(bool pullsAtCrew)
    {
        var scene = BoatTransition1SceneController.Instance!;
        game.Finger.Press(pullsAtCrew ? scene.zindle : scene.boat);
        game.Finger.MoveTo(new System.Numerics.Vector2(1100, 420), seconds: .5f);
        // Longer than the 15.5 seconds that taps alone can reach. Once the finger lifts, the trip
        // goes on after 1.3 to 1.7 seconds.
        game.Run(seconds: 16);
        Assert.True(IsHere);
        game.Finger.Lift();
        game.Run(seconds: 1.3f);
        Assert.True(IsHere);
        game.RunUntil(() => !IsHere, within: .4f);
    }

    [Fact]
    public void However_quickly_they_are_tapped_one_dolphin_stays_up()
    {
        var school = BoatTransition1SceneController.Instance!.Scene.FindAll<SeaAnimal>();
        Assert.Equal(2, school.Count);
        // Only the taps advance the game here, so they follow one another as quickly as possible
        // until the crossing ends.
        while (IsHere)
            foreach (var animal in school)
            {
                game.Finger.Tap(animal);
                Assert.Contains(school, one => one.group.LocalPosition.Y > -.3f);
            }
    }
}
