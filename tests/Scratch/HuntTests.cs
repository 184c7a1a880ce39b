/*
 * Plays the collectable hunt across a carousel of scenes, from the first find to the presents and
 * the next round. The constructor writes the controller's three events into a diary as found, all
 * and anew, and waits for the carousel to be ready. Tests then find items by finger or by direct
 * call, and compare the diary with the items still active.
 */
using Diorama;
using Mabbo.CollectableHunt;
using Mabbo.Scratch;

namespace Mabbo.Tests;

/// <summary>A hunt through a whole ring of scenes.</summary>
public sealed class HuntTests : IDisposable
{
    /// <summary>
    /// The seed is fixed so that chance falls out the same on each run.
    /// </summary>
    private readonly TestGame game = TestGame.Open<SeasonsSet>(seed: 11);
    private readonly TransitionSystem carousel;
    private readonly CollectableHuntController hunt;
    private readonly List<string> diary = [];

    public HuntTests()
    {
        (carousel, hunt) = (game.Find<TransitionSystem>(), game.Find<CollectableHuntController>());
        hunt.OnItemCollected += () => diary.Add("found");
        hunt.OnAllCollected += () => diary.Add("all");
        hunt.OnRewardSequenceFinished += () => diary.Add("anew");
        game.RunUntil(() => carousel.IsReady, within: 3);
        game.Run(seconds: 1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Makes a new list at each read, so a loop over it keeps its items while they are found and
    /// switched off.
    /// </summary>
    private List<CollectableHuntItem> Hidden => hunt.items.FindAll(item => item.Transform.IsActive);
    /// <summary>
    /// Equal only once the row has arrived; while it still slides this is false.
    /// </summary>
    private bool IsRowShown => hunt.uiCounterContainer.counterContainer.AnchoredPosition == hunt.uiCounterContainer.revealPosition;

    private void GoTo(int scene)
    {
        // Goes to the right only, so from 3 to 0 in a ring of four is one step, from 0 to 3 three.
        // The number must be one of the ring's, or the loop does not end.
        while (carousel.CurrentTransitionIndex != scene)
        {
            carousel.TransitionRight();
            game.RunUntil(() => !carousel.IsTransitionInProgress, within: 4);
            game.Run(steps: 10);
        }
    }

    [Fact]
    public void All_daisies_are_found_and_the_presents_opened_twice()
    {
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal(5, Hidden.Count);
            foreach (var daisy in Hidden)
            {
                Assert.All(Hidden.Where(other => other != daisy), other => Assert.True((other.Transform.Position - daisy.Transform.Position).Length() > 2.2f));
                // Scenes stand side by side at a fixed distance: with 50 between them, a daisy at
                // X 103 gives 2.06 and so scene 2.
                GoTo((int)MathF.Round(daisy.Transform.Position.X / carousel.loopTransitionDistance));
                game.Finger.Tap(daisy);
                // Long enough for the star to end, as another daisy is refused while it lasts.
                game.Run(seconds: 7.6f);
            }
            Assert.Equal("all", diary[^1]);
            game.Run(seconds: 4);
            foreach (var present in hunt.rewardContainers) game.Finger.Tap(present.group);
            Assert.Equal("anew", diary[^1]);
            game.Run(seconds: 4);
        }
        Assert.Equal(10, diary.Count(word => word == "found"));
    }

    [Fact]
    public void A_second_finger_during_a_star_takes_nothing_away()
    {
        var (first, second) = (Hidden[0], Hidden[1]);
        first.Collect();
        game.Run(seconds: 1);
        // Calls the handler itself, since the second daisy may lie in another scene where no
        // finger reaches it.
        second.TouchInput.OnTouch!(null, 0, Mabbo.Input.MabboTouchInputType.Tap);
        Assert.True(second.Transform.IsActive);
        game.Run(seconds: 7);
        Assert.Equal(["found"], diary);
        Assert.Equal(4, Hidden.Count);
    }

    [Fact]
    public void The_row_of_finds_is_seen_only_where_something_hides()
    {
        Assert.False(IsRowShown);
        game.Run(seconds: 7);
        Assert.True(IsRowShown);
        GoTo(3);
        game.Run(seconds: 1.5f);
        Assert.False(IsRowShown);
        GoTo(0);
        game.Run(seconds: 1.5f);
        Assert.True(IsRowShown);
    }

    [Fact]
    public void Where_there_are_few_places_fewer_daisies_are_all()
    {
        // The five daisies of this round are hidden already; the shorter list counts from the next
        // round on, which therefore has two.
        hunt.hiddenPositions = hunt.hiddenPositions[..2];
        foreach (var daisy in Hidden)
        {
            daisy.Collect();
            game.Run(seconds: 7.6f);
        }
        game.Run(seconds: 4);
        foreach (var present in hunt.rewardContainers) present.TouchInput.OnTouch!(null, 0, Mabbo.Input.MabboTouchInputType.Tap);
        game.Run(seconds: 1);
        Assert.Equal(2, Hidden.Count);
        foreach (var daisy in Hidden)
        {
            daisy.Collect();
            game.Run(seconds: 7.6f);
        }
        Assert.Equal("all", diary[^1]);
    }
}
