using Diorama;
using Mabbo.DayAtTheFair;

namespace Mabbo.Tests.DayAtTheFair;

/// <summary>Whoever takes the rod while the child is in the next scene waits for it with his face to it.</summary>
public sealed class FishingNextDoorTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<DayAtTheFairSet>(seed: 7);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_fishes_has_turned_to_where_the_child_comes_back()
    {
        var (carousel, scene) = (game.Find<TransitionSystem>(), game.Find<HookAFlowerController>());
        game.RunUntil(() => carousel.IsReady && !carousel.IsTransitionInProgress, within: 30);
        carousel.TransitionLeft();
        HookAFlowerFishingTottle? fisher = null;
        game.RunUntil(() => (fisher = scene.tottles.Find(tottle => tottle.FishingBehavior.IsHoldingFishingRod)) != null, within: 30);
        game.Run(seconds: 3);

        Assert.False(scene.IsActiveScene);
        Assert.InRange(fisher!.Transform.Forward.Z, -1, -.8f);
    }
}
