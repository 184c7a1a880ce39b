/*
 * Lets random hands play for minutes of game time, then brings the scene to rest and checks that
 * figures still answer a tap and toys still draw a visit. Both tests first free the figures of
 * what they hold and wait until they are idle, because a busy figure could neither prove nor
 * disprove anything. Fixed seeds make a wild run repeatable.
 */
using Diorama;
using Mabbo.Input;
using Mabbo.Scratch;
using Mabbo.Tottle;

namespace Mabbo.Tests;

public sealed class SoakTests
{
    /// <summary>Ten minutes of random fingers take the game a few seconds.</summary>
    [Fact]
    public void After_ten_wild_minutes_every_figure_still_answers_a_tap()
    {
        // Single throws unless exactly one exhibit is of this kind.
        GallerySet.Shown = Exhibit.All.Single(exhibit => exhibit is SoakExhibit);
        using var game = TestGame.Open<GallerySet>(seed: 11);
        game.Run(seconds: 600);

        game.Find<RestlessHands>().Rest();
        // What the hands let go last may land in somebody's own.
        game.Run(seconds: 1);
        var figures = game.Scene.FindAll<MabboTottle>();
        foreach (var held in figures.SelectMany(figure => figure.HeldProps)) held.Detach();
        // Idle is the starting point, as the loss of it right after the tap counts as the answer.
        game.RunUntil(() => figures.TrueForAll(figure => figure.IsIdle), within: 20);
        game.Run(seconds: 5);
        // Nor must a toy lie before it.
        foreach (var toy in game.Scene.FindAll<Mabbo.Props.BaseProp>()) toy.Transform.Active = false;
        foreach (var figure in figures)
        {
            Assert.False(figure.IsInAir, $"{figure.Name} hangs in the air");
            // The others may stand before it.
            foreach (var other in figures) other.Transform.Active = other == figure;
            // It may have run out of the picture.
            figure.Transform.Position = default;
            game.Finger.Tap(Aim.At(figure));
            Assert.False(figure.IsIdle, $"{figure.Name} does not answer");
        }
    }

    [Fact]
    public void After_five_wild_minutes_every_toy_still_calls_somebody()
    {
        GallerySet.Shown = Exhibit.All.Single(exhibit => exhibit is TapPlayExhibit);
        using var game = TestGame.Open<GallerySet>(seed: 5);
        // This exhibit gets its hands from the test, while the other test finds them in the scene.
        var hands = game.Scene.Create<RestlessHands>("hands");
        game.Run(seconds: 300);
        hands.Rest();

        var (figures, toys) = (game.Scene.FindAll<MabboTottle>(), game.Scene.FindAll<BaseTapPlayObject>());
        foreach (var toy in toys)
        {
            game.RunUntil(() => figures.TrueForAll(figure => figure.IsIdle), within: 20);
            foreach (var figure in figures)
            {
                foreach (var held in figure.HeldProps) held.Detach();
                // Frees the figure from whatever it is attached to, so that the next toy is not
                // judged by where the last one left it.
                figure.Detach();
            }
            game.Run(seconds: 5); // down from their seats
            Assert.True(toy.Touchable.IsTouchable && toy.IsAvailable, $"{toy.Name} is dead");
            int visits = 0;
            toy.OnTapPlayInteraction += (_, _) => visits++;
            toy.PerformTapAction(figures[0].Get<TapPlayTottleBehaviour>()!);
            // Waits for the visit itself; the call above only sends the figure on its way.
            game.RunUntil(() => visits == 1, within: 12);
        }
    }
}
