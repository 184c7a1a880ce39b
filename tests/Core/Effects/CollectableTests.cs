/*
 * Follows a reward from its appearance through its flight to the top row to the celebration of a
 * full row. Create subscribes to the events, which write words into one list, so a test can
 * compare the whole order at once. Watch stands in for the scene check and lets a test decide
 * whether the child sees the scene. Leaving a scene takes two steps in these tests: the rewards
 * are told of the transition, then the watch is switched off.
 */
using Diorama;
using Mabbo.Effects;

namespace Mabbo.Tests;

public sealed class CollectableTests : IDisposable
{
    private sealed class Watch : IActiveSceneCheck
    {
        public bool IsActiveScene { get; set; } = true;
    }

    private readonly TestGame game = TestGame.Empty();
    private readonly Watch watch = new();
    private readonly List<string> told = [];

    public void Dispose() => game.Dispose();

    private CollectableObject Create(int amount, bool isLooped = true)
    {
        var rewards = Scene.Main.Create(CollectableObject.Of(Toys.Star(), Toys.StarPlace, amount),
            before: made => (made.activeSceneCheckObject, made.loopedCollectableExperience) = (watch, isLooped));
        rewards.OnObjectAppear += () => told.Add("appears");
        rewards.OnObjectToTopRow += () => told.Add("flies");
        rewards.OnCollectionComplete += () => told.Add("collected");
        rewards.OnCelebrationEvent += () => told.Add("dance");
        rewards.OnObjectDisappear += () => told.Add("leaves");
        rewards.OnCelebrationComplete += () => told.Add("over");
        game.Run(steps: 1);
        return rewards;
    }

    private void Collect(CollectableObject rewards, int times)
    {
        for (int i = 0; i < times; i++)
        {
            rewards.RevealCollectableObject();
            rewards.RevealCollectableObject(); // too early: one at a time
            // Long enough for a round to reach "collected". With a shorter wait the next reveal
            // could come too early and be ignored, and the row would stay short.
            game.Run(seconds: 4.4f);
        }
    }

    private static int InRow(CollectableObject rewards) => rewards.collectables.CollectedObjects.Count(item => item.IsActive);

    /// <summary>
    /// The last value is how many rewards remain visible after the dance: none in a looped row, all
    /// of them otherwise.
    /// </summary>
    [Theory]
    [InlineData(3, true, 0)]
    [InlineData(3, false, 3)]
    [InlineData(5, true, 0)]
    public void A_full_row_dances_and_leaves_or_returns_to_its_places(int amount, bool isLooped, int staying)
    {
        var rewards = Create(amount, isLooped);
        Collect(rewards, amount - 1);
        Assert.Equal(amount - 1, InRow(rewards));
        Assert.All(told.Chunk(3), round => Assert.Equal(["appears", "flies", "collected"], round));

        told.Clear();
        Collect(rewards, 1);
        Assert.True(rewards.IsCelebrating);
        game.RunUntil(() => !rewards.IsCelebrating, within: 9);
        game.RunUntil(() => told.Contains("over"), within: 4);
        // The reward that fills the row brings "dance" where the others brought "collected". Each
        // one then leaves, even in the row that is not looped: three rewards make seven words.
        Assert.Equal(["appears", "flies", "dance", .. Enumerable.Repeat("leaves", amount), "over"], told);
        Assert.Equal(staying, InRow(rewards));

        told.Clear();
        Collect(rewards, 1);
        // A single reward after the dance is merely collected, so the count has begun again in
        // both modes.
        Assert.Equal(["appears", "flies", "collected"], told);
    }

    [Fact]
    public void Left_in_the_middle_of_the_dance_it_is_over_once_and_the_next_one_is_danced_to_its_end()
    {
        var rewards = Create(amount: 2);
        Collect(rewards, 2);
        game.Run(seconds: 2);
        rewards.HandleTransitionAway();
        watch.IsActiveScene = false;
        game.Run(seconds: 1);
        Assert.Single(told, "over");
        Assert.Equal(0, InRow(rewards));

        watch.IsActiveScene = true;
        rewards.HandleTransitionIn();
        Collect(rewards, 2);
        // Still dancing at this point, the second celebration has not been cut short by anything
        // left over from the interrupted one.
        game.Run(seconds: 5.5f);
        Assert.True(rewards.IsCelebrating);
        game.Run(seconds: 4);
        Assert.Equal(2, told.Count(word => word == "over"));
    }

    [Fact]
    public void In_a_scene_that_the_child_does_not_see_a_reward_is_collected_at_once()
    {
        var rewards = Create(amount: 3);
        rewards.RevealCollectableObject();
        game.Run(seconds: 1);
        rewards.HandleTransitionAway();
        watch.IsActiveScene = false;
        rewards.RevealCollectableObject();
        // The first reward was on its way and is collected without "flies"; the second does not
        // even appear. No game step runs in between, so both are settled within the calls
        // themselves.
        Assert.Equal(["appears", "collected", "collected"], told);
        rewards.HandleTransitionIn();
        Assert.Equal(2, InRow(rewards));
    }

    [Fact]
    public void Without_a_row_the_reward_shows_itself_answers_taps_and_is_gone()
    {
        var rewards = Create(amount: 0);
        int taps = 0;
        rewards.OnObjectTapped += () => taps++;
        rewards.RevealCollectableObject();
        game.Run(seconds: 1);
        for (int i = 0; i < 2; i++) game.Finger.Tap(Screen.Size / 2);
        Assert.Equal(1, taps);
        game.Run(seconds: 3);
        // With an amount of zero there is no row to fly to, so neither "flies" nor "collected" is
        // told.
        Assert.Equal(["appears", "over"], told);
        Assert.False(rewards.collectables.CollectableObjectContainer.Active);
    }
}
