/*
 * Checks the daisy hunt in the garden set, playing it with a simulated finger and simulated time.
 * One test takes a single daisy round the hiding places, turning the ring of scenes to each place
 * first, and asks whether a touch reaches it. The other collects a daisy and turns the ring while
 * the star shows. xUnit builds a new instance for each test, so both open their own game and must
 * wait for the ring to be ready.
 */
using System.Numerics;
using Diorama;
using Mabbo.CollectableHunt;
using Mabbo.GrandpaHobbinsGarden;

namespace Mabbo.Tests;

public sealed class DaisyHuntTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<GrandpaHobbinsGardenSet>(seed: 5);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_daisy_can_be_touched_wherever_it_hides_and_no_row_of_finds_covers_the_bricks()
    {
        var (hunt, ring) = (game.Find<CollectableHuntController>(), game.Find<TransitionSystem>());
        game.RunUntil(() => ring.IsReady, within: 30);
        game.Run(seconds: 8);
        Assert.Equal(hunt.uiCounterContainer.hiddenPosition, hunt.uiCounterContainer.counterContainer.AnchoredPosition);

        // With all items hidden, the one daisy moved below is the only one that can be felt.
        foreach (var item in hunt.items) item.Hide();
        var daisy = hunt.items[0];
        bool isFelt = false;
        daisy.OnTouchBegin += (_, _) => isFelt = true;
        foreach (var place in hunt.hiddenPositions)
        {
            // The place's X, divided by the width of one scene and rounded, gives the index to
            // turn to: 2.1 widths mean index 2.
            while (ring.CurrentTransitionIndex != (int)MathF.Round(place.Position.X / ring.loopTransitionDistance))
            {
                ring.TransitionRight();
                game.Run(seconds: 9);
            }
            daisy.SetPosition(place);
            game.Run(seconds: 1.5f);
            // The flag may still be true from the place before, which would skip the tries here
            // and pass unproven.
            isFelt = false;
            // Whoever passes may stand before it for a moment.
            for (int tries = 0; tries < 8 && !isFelt; tries++)
            {
                // The finger slips off, so that the daisy is not picked.
                game.Finger.Press(daisy);
                game.Finger.MoveTo(new Vector2(960, 20), seconds: .2f);
                game.Finger.Lift();
                game.Run(seconds: 1);
            }
            Assert.True(isFelt, $"Nobody can touch the daisy at {place.Name}");
        }
    }

    [Fact]
    public void The_star_does_not_stay_over_the_next_scene()
    {
        var (hunt, ring) = (game.Find<CollectableHuntController>(), game.Find<TransitionSystem>());
        game.RunUntil(() => ring.IsReady, within: 30);
        game.Run(seconds: 8);
        hunt.items[0].Collect();
        game.Run(seconds: 2);
        Assert.True(hunt.IsShowingStar);
        ring.TransitionRight();
        game.Run(seconds: 1.5f);
        Assert.False(hunt.IsShowingStar);
        Assert.False(hunt.blackoutFade.Transform.IsActive);
    }
}
