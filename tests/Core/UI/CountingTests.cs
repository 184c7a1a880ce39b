/*
 * Tests the row that counts finds up to three, reads the number out and starts again. The
 * constructor notes the controller's four events as words in one list, so the tests can check both
 * which events came and in what order. It then waits 1.5 seconds, so a test begins with the row
 * already revealed.
 */
using Diorama;
using Mabbo.UI;

namespace Mabbo.Tests;

public sealed class CountingTests : IDisposable
{
    private sealed class CounterSet : SceneSet
    {
        protected override void Build(SetBuilder set) => set.Counter(new(64, 64), amount: 3);
    }

    private readonly TestGame game = TestGame.Open<CounterSet>();
    private readonly CountCollectableController counter;
    private readonly List<string> diary = [];

    public CountingTests()
    {
        counter = game.Find<CountCollectableController>();
        counter.OnIncreaseCount += () => diary.Add("one more");
        counter.OnMaxCountReached += () => diary.Add("all");
        counter.OnDisplayComplete += hasAll => diary.Add(hasAll ? "read all" : "read");
        counter.OnResetCount += () => diary.Add("anew");
        game.Run(seconds: 1.5f);
    }

    public void Dispose() => game.Dispose();

    private int Filled => counter.AllInChildren<CountCollectableUI>().Count(place => place.ImageUI.Transform.Active);
    private bool IsRowShown => counter.counterUIGroup.AnchoredPosition == counter.revealPosition;

    [Fact]
    public void Finds_are_counted_aloud_and_the_last_one_begins_anew()
    {
        Assert.True(IsRowShown);
        counter.IncrementCount();
        game.Run(seconds: 1.2f);
        Assert.Equal(1, Filled);
        Assert.True(counter.countCollectableNumber.numberImage.Transform.IsActive);
        // The pictures of the numbers are counted from zero, so one find shows the picture at
        // index 0.
        Assert.Same(counter.countCollectableNumber.numberSprites[0], counter.countCollectableNumber.numberImage.Picture);
        game.Run(seconds: 2);

        // With one find already in, the second of these three fills the row and the third must
        // change nothing. The last find says "all" in place of "one more", and the "read" of the
        // find before it is left out because the next one overtakes it.
        counter.IncrementCount();
        counter.IncrementCount();
        counter.IncrementCount(); // one too many
        game.Run(seconds: 3.1f);
        Assert.Equal(["one more", "read", "one more", "all", "read all", "anew"], diary);
        Assert.Equal((0, false), (Filled, IsRowShown));
    }

    [Fact]
    public void What_is_found_while_the_child_is_elsewhere_counts_silently()
    {
        // Once the child has gone elsewhere the count still runs, fills up and returns to zero,
        // but neither "read" nor "read all" may be noted.
        counter.HandleTransitionAway();
        for (int i = 0; i < 3; i++) counter.IncrementCount();
        game.Run(seconds: 4);
        Assert.Equal(["one more", "one more", "all", "anew"], diary);
        Assert.Equal(0, counter.CollectableCount);
    }

    [Fact]
    public void Another_kind_of_find_makes_the_row_anew()
    {
        var shell = new Picture(32, 32);
        // The new picture and amount take effect when the row is set up again. Exactly 5 places
        // must be left, not 8, so the 3 old ones have to go.
        counter.coutnerCollectableUI.ImageUI.Picture = shell;
        counter.collectableAmount = 5;
        counter.SetupCollectableCounters();
        game.Run(steps: 2);
        Assert.Equal(5, counter.AllInChildren<CountCollectableUI>().Count);
        Assert.All(counter.AllInChildren<CountCollectableUI>(), place => Assert.Same(shell, place.ImageUI.Picture));
    }
}
