/*
 * Checks the rhythm in which ratings are asked for, and that the store's review flow runs once in
 * a run of the game. The first test moves the schedule's clock through 400 days, the second puts a
 * counting store in place of the real one.
 */
using Diorama;
using Mabbo.InAppReview;
using Quillamar.InAppReview;

namespace Mabbo.Tests;

public sealed class ReviewTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Ratings_are_asked_for_three_times_and_then_not_for_a_year()
    {
        var schedule = Mabbo.InAppReview.InAppReview.Instance;
        var start = DateTime.UtcNow;
        var asked = new List<int>();
        for (int day = 0; day < 400; day++)
        {
            // The extra minute puts each question just past a full number of days since the start.
            schedule.clock = () => start.AddDays(day).AddMinutes(1);
            if (schedule.ShowInAppReview(null) != 0) asked.Add(day);
        }
        // Questions come two days apart, and after the third on day 5 there are 365 days of rest
        // until day 370.
        Assert.Equal([1, 3, 5, 370, 372, 374], asked);
    }

    [Fact]
    public void The_store_is_asked_once_in_a_run()
    {
        var store = new Store();
        InAppReviewStoreController.Store = () => store;
        var first = InAppReviewFactory.Create(new InAppReviewConfiguration());
        Assert.Same(first, InAppReviewFactory.Create(new InAppReviewConfiguration()));
        first!.ShowInAppReview();
        game.Run(steps: 5);
        Assert.Equal((1, 1), (store.Requests, store.Launches));
        // Once the flow has been launched the factory gives null, where before it gave the same
        // controller twice.
        Assert.Null(InAppReviewFactory.Create(new InAppReviewConfiguration()));
    }

    private sealed class Store : IReviewManager
    {
        public int Requests, Launches;

        public Task<string?> RequestReviewFlow()
        {
            Requests++;
            // With null as the answer the controller goes on from the request to the launch.
            return Task.FromResult<string?>(null);
        }

        public Task<string?> LaunchReviewFlow()
        {
            Launches++;
            return Task.FromResult<string?>(null);
        }
    }
}
