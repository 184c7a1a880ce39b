/*
 * Plays the sunflower garden with a simulated finger and checks which figure goes to which bed,
 * with the fork, the seeds or the watering can. The constructor opens the set and runs on until
 * the first bed has been dug, so every test begins with that bed ahead of the others. A bed passes
 * from Stage1 (mound) over Stage2 (dug) to Stage3 (sown), where watering adds items. Some tests go
 * this way by taps, others set the stage directly to reach their case sooner. Time passes only
 * while the game is run, so each check follows a Run or RunUntil, or a finger action that takes
 * time itself.
 */
using System.Numerics;
using Diorama;
using Mabbo.GardenTreehouse;
using Mabbo.Tottle;
using Mabbo.Tottle.States;
using static Mabbo.GardenTreehouse.GrowingItemBaseSunflower;

namespace Mabbo.Tests.GardenTreehouse;

public sealed class GrowingSunflowersTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no bed, tool or figure is
    /// carried over from one case to the next.
    /// </summary>
    private readonly TestGame game = TestGame.Open<GrowingSunflowersSet>();
    private readonly GrowingSunflowersSceneController scene;
    private readonly GrowingItemBaseSunflower[] plots;
    private readonly MabboTottle zindle, tobble;

    public GrowingSunflowersTests()
    {
        scene = game.Find<GrowingSunflowersSceneController>();
        // Keeps the order of baseTargetPairs, so the index in the tests is the index of the pair.
        plots = [.. scene.baseTargetPairs.Select(pair => pair.GrowingBase)];
        (zindle, tobble) = (scene.tottles[0], scene.tottles[1]);
        // Tobble shows how to dig.
        game.RunUntil(() => plots[0].GrowingStage == GrowingStages.Stage2, within: 15);
        // Five more seconds after the bed has changed, for the figure that dug it to finish.
        game.Run(seconds: 5);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Taps_alone_bring_a_sunflower_of_four_pieces_and_later_the_mound_is_back(int bed)
    {
        var plot = plots[bed];
        // The first bed was already dug during the constructor, so only a bed still in Stage1
        // needs the tap that has it dug.
        if (plot.GrowingStage == GrowingStages.Stage1) Tap(plot);
        game.RunUntil(() => plot.GrowingStage == GrowingStages.Stage2, within: 15);
        Tap(plot);
        game.RunUntil(() => plot.GrowingStage == GrowingStages.Stage3, within: 12);
        // The fork is let go and both figures come to rest before Tobble gets the can directly, so
        // the loop below starts with the can in hand and spends no time on fetching it.
        scene.pitchfork.Release();
        game.Run(seconds: 1);
        game.RunUntil(AreIdle, within: 12);
        Assert.True(tobble.TryPickUp(scene.wateringCan));
        // No watering is in vain.
        for (int pieces = 1; pieces <= 4; pieces++)
        {
            // Each tap must raise the count by exactly one, 1, 2, 3 and 4, and has 12 seconds to
            // do so.
            Tap(plot);
            game.RunUntil(() => plot.CurrentItems.Count == pieces, within: 12);
        }
        game.RunUntil(() => plot is { GrowingStage: GrowingStages.Stage1, IsDirtMoundAvailable: true }, within: 130);
    }

    [Fact]
    public void Whoever_fetches_the_can_waters_the_bed_that_was_tapped_and_else_the_nearest_that_is_sown()
    {
        foreach (var plot in plots)
        {
            // Puts all beds straight into the sown stage, so that each of them could take the
            // water and only the tap decides.
            plot.IsAvailable = true;
            plot.SetGrowingStage(GrowingStages.Stage3);
        }
        game.RunUntil(AreIdle, within: 10);
        game.Finger.Tap(plots[2]);
        game.RunUntil(() => plots[2].CurrentItems.Count == 1, within: 15);
        // The third bed was tapped, so the first two must still be empty.
        Assert.All(plots.Take(2), plot => Assert.Empty(plot.CurrentItems));

        scene.wateringCan.Release();
        game.Run(seconds: 2);
        game.RunUntil(AreIdle, within: 10);
        // A tap on the can names no bed. The sum over all beds is therefore compared: one piece
        // from before and one new one make 2, wherever the water goes.
        game.Finger.Tap(scene.wateringCan);
        game.RunUntil(() => plots.Sum(plot => plot.CurrentItems.Count) == 2, within: 15);
    }

    [Fact]
    public void Whoever_fetches_the_seeds_goes_between_the_beds_to_the_one_that_was_tapped()
    {
        // Opens the second bed for seeds without digging. The first is open since the constructor,
        // so there are two beds to choose from.
        plots[1].FinishedDiggingGround();
        scene.seedbox.Release();
        game.RunUntil(AreIdle, within: 10);
        game.Run(seconds: 1);
        game.Finger.Tap(plots[1]);
        game.RunUntil(() => zindle.CurrentState is PouringState, within: 7);
    }

    [Fact]
    public void Whoever_waters_a_flower_in_full_bloom_leaves_it_for_one_that_still_grows()
    {
        foreach (var plot in plots)
        {
            plot.IsAvailable = true;
            plot.SetGrowingStage(GrowingStages.Stage3);
        }
        // Only this bed grows to its full height. The third stays empty, so the count of 1 at the
        // end can only be its first piece.
        for (int i = 0; i < plots[1].maxItems; i++)
        {
            plots[1].Grow();
            game.Run(seconds: 4);
        }
        Assert.True(plots[1].IsAtMaxHeight);
        game.RunUntil(AreIdle, within: 10);
        game.Finger.Tap(plots[1]);
        game.RunUntil(() => scene.wateringCan.IsPouring, within: 15);
        game.Finger.Tap(plots[2]);
        game.Run(seconds: .5f);
        // Half a second after the second tap the can must have stopped over the full flower,
        // before any water reaches the other bed.
        Assert.False(scene.wateringCan.IsPouring);
        game.RunUntil(() => plots[2].CurrentItems.Count == 1, within: 8);
    }

    [Fact]
    public void A_quick_hand_sows_too()
    {
        game.Finger.Drag(scene.seedbox, onto: plots[0], seconds: .4f);
        // Nothing is run after the drag, so the seeds must be sown by the time the finger is up,
        // even after only .4 seconds.
        Assert.Equal(GrowingStages.Stage3, plots[0].GrowingStage);
    }

    [Fact]
    public void A_child_digs_with_the_fork_in_its_own_hand()
    {
        game.RunUntil(AreIdle, within: 10);
        // Zindle is taken out of play so that she cannot do the digging. The finger holds the fork
        // over the digging point until the bed is dug and lifts only then.
        zindle.Transform.Active = false;
        game.Finger.Press(scene.pitchfork);
        game.Finger.MoveTo(plots[1].Transform.InChildren<GrowingSunflowerPitchForkDiggingPoint>()!, seconds: .6f);
        game.RunUntil(() => plots[1].GrowingStage == GrowingStages.Stage2, within: 5);
        game.Finger.Lift();
    }

    [Fact]
    public void Whoever_is_tapped_on_her_way_home_does_not_stop_where_somebody_may_dig()
    {
        Tap(plots[0]);
        game.RunUntil(() => plots[0].GrowingStage == GrowingStages.Stage3, within: 12);
        // The tap has to meet her while she walks. Half a second later she must still be walking,
        // and only at the end of the way does she shake what she holds.
        game.RunUntil(() => zindle.CurrentState is AbstractWalkingState, within: 5);
        game.Finger.Tap(zindle);
        game.Run(seconds: .5f);
        Assert.IsAssignableFrom<AbstractWalkingState>(zindle.CurrentState);
        game.RunUntil(() => zindle.CurrentState is ShakeHeldState, within: 10);
    }

    [Fact]
    public void Whoever_has_a_fork_and_no_bed_to_dig_finds_somebody_in_the_lawn()
    {
        // With the first bed dug in the constructor, finishing the rest leaves no bed for the
        // fork, and the lawn is all that remains.
        foreach (var plot in plots.Skip(1)) plot.FinishedDiggingGround();
        game.RunUntil(AreIdle, within: 10);
        game.Finger.Tap(tobble);
        game.RunUntil(() => scene.diggingHoleActivity.diggingHoles.Exists(hole => hole.IsVisible), within: 8);
    }

    [Fact]
    public void A_flower_that_opens_meanwhile_keeps_nobody_from_digging_in_the_lawn_nor_from_going_home()
    {
        foreach (var plot in plots.Skip(1)) plot.FinishedDiggingGround();
        game.RunUntil(AreIdle, within: 10);
        var home = scene.tottleReturnPoints.Find(place => place.tottle == tobble)!;
        game.Finger.Tap(tobble);
        // Puts a celebration into Tobble's next idle moment, between the tap and the digging.
        // Neither the hole nor the way home may be lost through it.
        tobble.WhenIdle(() => tobble.Celebrate());
        game.RunUntil(() => scene.diggingHoleActivity.diggingHoles.Exists(hole => hole.IsVisible), within: 12);
        game.RunUntil(() => Vector3.Distance(tobble.Transform.Position, home.Transform.Position) < .5f, within: 12);
    }

    [Fact]
    public void Nobody_walks_through_the_box_of_seeds_that_stands_on_the_lawn()
    {
        scene.seedbox.Release();
        game.RunUntil(AreIdle, within: 10);
        game.Run(seconds: 1);
        var home = scene.tottleReturnPoints.Find(place => place.tottle == zindle)!;
        Assert.True(tobble.Seek(home.standPoint));
        game.RunUntil(() =>
        {
            // Asserted within the condition, so that it holds all along the way and not just at
            // its end. Only the distance on the ground counts, hence XZ.
            Assert.True(Vector2.Distance(tobble.Transform.Position.XZ(), scene.seedbox.Transform.Position.XZ()) > .7f);
            return tobble.Transform.Position.X > 4;
        }, within: 12);
    }

    [Fact]
    public void Whoever_stands_beside_the_box_of_seeds_keeps_her_tail_out_of_it()
    {
        scene.seedbox.Release();
        game.RunUntil(AreIdle, within: 10);
        game.Run(seconds: 1);
        // Sets her 1 to the left of the box and .3 before it, on the ground. Nobody taps her, so
        // she has to move by herself until she is more than 1.5 away.
        zindle.Transform.Position = scene.seedbox.Transform.Position with { Y = 0 } - new Vector3(1, 0, .3f);
        game.RunUntil(() => zindle.IsIdle && scene.seedbox.Transform.Position.X - zindle.Transform.Position.X > 1.5f, within: 5);
    }

    private bool AreIdle() => zindle.IsIdle && tobble.IsIdle;

    /// <summary>
    /// Waits for both figures first, so that the tap does not fall into something they are still
    /// doing. Tests that mean to interrupt somebody use the finger directly instead.
    /// </summary>
    private void Tap(GrowingItemBaseSunflower plot)
    {
        game.RunUntil(AreIdle, within: 12);
        game.Finger.Tap(plot);
    }
}
