/*
 * Waters a flower patch in simulated time and checks how its pieces grow, stack, wither and
 * recover. Water hits the patch's first target in each step, while the other test calls Grow and
 * Wither directly. Both read the result from CurrentItems, which runs from the lowest piece to the
 * top.
 */
using System.Numerics;
using Diorama;
using Mabbo.Effects;

namespace Mabbo.Tests;

public sealed class GrowthTests : IDisposable
{
    private readonly TestGame game = TestGame.Empty();
    private readonly FlowerPatch patch;
    private readonly Transform can;

    public GrowthTests()
    {
        patch = Scene.Main.Create(FlowerPatch.Of(Palette.Pink));
        can = Scene.Main.Create("can", new(0, 3, 0));
        game.Run(steps: 2);
    }

    public void Dispose() => game.Dispose();

    private void Water(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            // Several jets reach the earth in one step.
            for (int jet = 0; jet < 3; jet++) patch.pouringWaterTargets[0].HandleHitByWater(can);
            game.Run(steps: 1);
        }
    }

    [Fact]
    public void A_flower_grows_by_the_time_that_it_is_watered_and_withers_from_its_top()
    {
        int full = 0;
        patch.OnMaxFlowersReached += () => full++;
        // The first piece comes between 1.6 and 1.9 seconds. If each of the three jets counted its
        // own time, it would be there long before.
        Water(seconds: 1.6f);
        Assert.Empty(patch.CurrentItems);
        Water(seconds: .3f);
        Assert.Single(patch.CurrentItems);
        Water(seconds: 10);
        Assert.Equal((3, 1), (patch.CurrentItems.Count, full));
        // Pieces are stacked: the third is fixed to the top of the second.
        Assert.Equal(patch.CurrentItems[1].AttachPointTop, patch.CurrentItems[2].AttachPoint);

        var head = patch.CurrentItems[2];
        game.Run(seconds: 6);
        // The tapped flower is still whole six seconds later, twelve after the watering ended; ten
        // seconds after the tap its head is gone.
        game.Finger.Tap(head);
        game.Run(seconds: 6);
        Assert.Equal(3, patch.CurrentItems.Count);
        game.Run(seconds: 4);
        Assert.False(patch.CurrentItems.Contains(head) || head.Exists());
        game.Run(seconds: 20);
        Assert.Empty(patch.CurrentItems);
    }

    [Fact]
    public void A_withering_piece_can_be_saved_and_one_that_was_hidden_is_not_stuck()
    {
        patch.Grow();
        game.Run(seconds: 3);
        var stem = patch.CurrentItems[0];
        patch.Wither();
        game.Run(seconds: .5f);
        patch.Grow();
        game.Run(seconds: 3);
        // Growing during the withering brings back the same stem and adds no second one.
        Assert.Equal([stem], patch.CurrentItems);
        Assert.True(stem.Exists() && stem.IsTouchable && !stem.IsWithering && stem.IsAttached);

        patch.Grow();
        game.Run(seconds: .2f);
        patch.Transform.Active = false;
        game.Run(seconds: 1);
        patch.Transform.Active = true;
        game.Run(seconds: 2);
        Assert.True(patch.CurrentItems[1].IsTouchable);
        patch.Grow();
        // A third piece is accepted, so the growth interrupted by hiding does not block the patch.
        Assert.Equal(3, patch.CurrentItems.Count);
    }
}
