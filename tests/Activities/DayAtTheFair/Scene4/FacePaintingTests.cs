using Diorama;
using Mabbo.DayAtTheFair;

namespace Mabbo.Tests.DayAtTheFair;

public sealed class FacePaintingTests : IDisposable
{
    private readonly TestGame game = TestGame.Open<FacePaintingSet>(seed: 5);
    private readonly FacePaintingSceneController scene;

    public FacePaintingTests() => scene = game.Find<FacePaintingSceneController>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_three_are_painted_run_wild_and_leave_and_the_next_three_come()
    {
        var guests = scene.ActiveTottles.ToArray();
        foreach (var guest in guests)
        {
            game.RunUntil(() => scene.chair.SeatedTransform != null || scene.tottleQueue.FirstInQueue is { IsIdle: true }, within: 12);
            game.RunUntil(() =>
            {
                if (scene.chair.SeatAttachPoint.IsAvailable) game.Tap(scene.chair);
                return scene.chair.SeatedTransform != null;
            }, within: 12);
            game.Tap(scene.chair.facePaintingBrick);
            Assert.True(scene.facePaintingPanel.IsOpen);
            scene.facePaintingPanel.Close();
        }
        Assert.All(guests, guest => Assert.True(guest.IsFacePainted));
        game.RunUntil(() => scene.ActiveTottles.Count == 0, within: 45);
        Assert.All(guests, guest => Assert.False(guest.IsFacePainted || guest.Transform.Active));
        game.RunUntil(() => scene.ActiveTottles.Count == 3, within: 3);
    }
}
