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
        for (int i = 0; i < guests.Length; i++)
        {
            if (i > 0)
            {
                // The one before has hopped aside, and the next is waiting.
                game.Run(seconds: 3);
                game.RunUntil(() => scene.chair.SeatAttachPoint.IsAvailable && scene.tottleQueue.FirstInQueue is { IsIdle: true }, within: 12);
                game.Finger.Tap(scene.chair);
            }
            game.RunUntil(() => scene.chair.SeatedTransform != null, within: 8);
            game.Finger.Tap(scene.chair.facePaintingBrick);
            Assert.True(scene.facePaintingPanel.IsOpen);
            scene.facePaintingPanel.Close();
        }
        Assert.All(guests, guest => Assert.True(guest.IsFacePainted));
        game.RunUntil(() => scene.ActiveTottles.Count == 0, within: 45);
        Assert.All(guests, guest => Assert.False(guest.IsFacePainted || guest.Transform.Active));
        game.RunUntil(() => scene.ActiveTottles.Count == 3, within: 3);
    }
}
