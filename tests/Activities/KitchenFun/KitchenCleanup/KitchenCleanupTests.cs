/*
 * Plays the dish-washing scene with a simulated finger and checks what becomes of the tower, its
 * carrier and the cleaner. The constructor opens the set with a fixed seed and waits until
 * somebody holds dishes, so a test body starts with a tower in somebody's hands. FinishRound taps
 * through TapOn until the scene leaves GameState.Play. Another round needs WaitForDishes after it,
 * since the next carrier can be read only once the new tower has come.
 */
using Diorama;
using Mabbo.KitchenFun;
using Mabbo.Props;
using static Mabbo.KitchenFun.KitchenCleanupSceneController;

namespace Mabbo.Tests;

public sealed class KitchenCleanupTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test, so no test sees the dishes another
    /// one has moved.
    /// </summary>
    private readonly TestGame game = TestGame.Open<KitchenCleanupSet>(seed: 8);
    private readonly KitchenCleanupSceneController scene;

    public KitchenCleanupTests()
    {
        scene = game.Find<KitchenCleanupSceneController>();
        WaitForDishes();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Taps_alone_wash_tower_after_tower_and_each_is_brought_by_the_next_one()
    {
        var carriers = new List<string>();
        // Four rounds show the rotation: names such as A, B, C, A pass, because the fourth equals
        // the first and three distinct names remain.
        for (int round = 0; round < 4; round++)
        {
            carriers.Add(scene.Carrier!.Name);
            // The copy keeps hold of this round's dishes, which must be gone once the next tower
            // is there.
            var dishes = scene.Dishes.ToList();
            Assert.Equal(scene.cupboardSystem.cupboards.Length, dishes.Count);
            FinishRound();
            WaitForDishes();
            Assert.All(dishes, dish => Assert.False(dish.Exists()));
        }
        Assert.Equal(carriers[0], carriers[3]);
        Assert.Equal(3, carriers.Distinct().Count());
        Assert.DoesNotContain(scene.Cleaner.Name, carriers);
    }

    [Fact]
    public void A_dirty_dish_in_a_cupboard_is_taken_out_again()
    {
        var dish = scene.Dishes.Last();
        game.Finger.Drag(dish, onto: scene.cupboardSystem.cupboards[1].AttachPoint, seconds: 1);
        game.RunUntil(() => scene.Cleaner.HeldProps.Contains(dish), within: 20);
        Assert.False(scene.cupboardSystem.HasDirtyDish);
        // The dish taken out again must still be washable, or the round could not end.
        FinishRound();
    }

    [Fact]
    public void A_tap_on_the_foam_washes_what_was_taken_out_of_a_cupboard()
    {
        var dish = scene.Dishes.Last();
        game.Finger.Drag(dish, onto: scene.cupboardSystem.cupboards[1].AttachPoint, seconds: 1);
        // Waiting for IsIdle as well makes sure that the tap on the foam starts the washing, not
        // something still under way.
        game.RunUntil(() => scene.Cleaner.HeldProps.Contains(dish) && scene.Cleaner.IsIdle, within: 20);
        game.Finger.Tap(scene.suds);
        game.RunUntil(() => scene.Cleaner.IsWashing, within: 8);
    }

    [Fact]
    public void Whoever_loses_the_lowest_dish_holds_the_next_one_as_it_is_held()
    {
        var carrier = (KitchenCleanupTottle)scene.Carrier!;
        var lowest = scene.stack.BottomStackable!.Prop;
        game.Finger.Drag(lowest, onto: scene.cupboardSystem.cupboards[1].AttachPoint, seconds: 1);
        game.Run(seconds: 1);
        // Without a second dish there would be no next one to hold, and the check below would mean
        // nothing.
        Assert.True(scene.stack.Count > 1);
        // The hold point is chosen by the dish now lowest, but what occupies it is the stack
        // itself, as a prop.
        Assert.True(carrier.GetPointForDish(scene.stack.BottomStackable!.Prop)!.IsOccupiedBy(scene.stack.Get<BaseProp>()!));
    }

    [Fact]
    public void Whoever_is_put_down_at_the_sink_lets_the_whole_tower_hop_in()
    {
        game.Finger.Drag(scene.Carrier!, onto: scene.sinkDishSystem, seconds: .5f);
        game.RunUntil(() => scene.stack.IsEmpty, within: 8);
        FinishRound();
    }

    [Fact]
    public void Nobody_hops_before_whoever_empties_the_tower_into_the_sink()
    {
        var carrier = scene.Carrier!;
        game.Finger.Drag(carrier, onto: scene.sinkDishSystem, seconds: .5f);
        game.RunUntil(() => scene.sinkAttachPoint.IsOccupiedBy(scene.Cleaner), within: 12);
        Assert.True(scene.stack.IsEmpty);
        Assert.True(MathF.Abs(carrier.Transform.Position.X - scene.Cleaner.Transform.Position.X) > 2);
    }

    [Fact]
    public void Whoever_washes_goes_on_washing_beside_the_stool_too()
    {
        game.Finger.Tap(scene.Carrier!);
        game.RunUntil(() => scene.Cleaner.IsWashing, within: 8);
        game.Finger.Drag(scene.Cleaner, onto: scene.sinkDishSystem, seconds: .5f);
        // Right after the drop the cleaner is off the sink's point, so the washing awaited next
        // happens without it.
        Assert.False(scene.sinkAttachPoint.IsOccupiedBy(scene.Cleaner));
        game.RunUntil(() => scene.Cleaner.IsWashing, within: 8);
    }

    [Fact]
    public void A_tower_hides_nobody_wherever_its_carrier_is_put_down()
    {
        game.Finger.Drag(scene.Carrier!, onto: scene.cupboardSystem.cupboards[1].AttachPoint, seconds: .5f);
        game.Run(seconds: 4);
        float away = scene.Cleaner.Transform.Position.X - scene.Carrier!.Transform.Position.X;
        Assert.True(MathF.Abs(scene.Carrier.Transform.Forward.X) > .8f);
        // The cleaner is either more than 2.8 aside or on the side the carrier turns away from.
        // With away = 2, a Forward.X of -.9 gives -1.8 and passes, while .9 fails.
        Assert.True(MathF.Abs(away) > 2.8f || away * scene.Carrier.Transform.Forward.X < 0);
    }

    [Fact]
    public void Nobody_stays_behind_the_tap()
    {
        const float halfHead = .6f;
        var tap = scene.sinkDishSystem.tap.Bounds.Middle;
        // Nearer to the stool he would hop onto it.
        game.Finger.Drag(scene.Cleaner, to: Camera.Main.WorldToScreen(tap.Add(x: -.5f)).XY());
        game.Run(seconds: 4);
        // Head and tap are compared at the tap's depth, because it matters what the camera sees in
        // line, not how far apart they stand.
        Assert.True(MathF.Abs(Utils.InSightLine(scene.Cleaner.HeadTransform.Position, tap.Z).X - tap.X) > halfHead);
    }

    private void WaitForDishes()
    {
        // A null Carrier or empty hands fail the pattern, so the wait goes on.
        game.RunUntil(() => scene.State == GameState.Play && scene.Carrier is { IsHoldingProp: true }, within: 20);
        game.Run(seconds: 6);
    }

    /// <summary>Taps whoever holds something until all is clean.</summary>
    private void FinishRound()
    {
        // At most 80 taps, 160 seconds of game time; the assertion then tells a finished round
        // from one that ran out of taps.
        for (int i = 0; i < 80 && scene.State == GameState.Play; i++) TapOn();
        Assert.Equal(GameState.ReadyForReplay, scene.State);
    }

    private void TapOn()
    {
        // Once the carrier is gone or has empty hands, the cleaner is tapped instead.
        game.Finger.Tap(scene.Carrier is { IsHoldingProp: true } carrier ? carrier : scene.Cleaner);
        game.Run(seconds: 2);
    }
}
