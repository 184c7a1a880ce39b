/*
 * Feeds a Leisure with made-up drawing times and shares of movement, and checks that HasTime is
 * withdrawn at once when everything starts to move and is granted again after 120 quick pictures
 * in that state.
 */
namespace Diorama.Tests;

public sealed class LeisureTests
{
    [Fact]
    public void When_nearly_all_begins_to_move_nobody_waits_for_soft_shadows()
    {
        var leisure = new Leisure(isUnlimited: false);
        Draw(120, milliseconds: 7, moving: .3f);
        Assert.True(leisure.HasTime);

        leisure.HandleMoving(1);
        Assert.False(leisure.HasTime);

        Draw(120, milliseconds: 7, moving: 1);
        Assert.True(leisure.HasTime); // this machine draws that in no time

        void Draw(int pictures, double milliseconds, float moving)
        {
            for (int i = 0; i < pictures; i++)
            {
                leisure.HandleMoving(moving);
                leisure.HandleDrawn(milliseconds);
            }
        }
    }
}
