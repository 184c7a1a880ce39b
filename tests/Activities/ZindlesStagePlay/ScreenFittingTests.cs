using Diorama;
using Mabbo.ZindlesStagePlay;

namespace Mabbo.Tests.ZindlesStagePlay;

public sealed class ScreenFittingTests
{
    [Theory]
    [InlineData(960, 720), InlineData(1280, 720), InlineData(1680, 720)]
    public void On_every_screen_the_curtain_closes_in_the_middle_and_one_can_build_on_what_is_seen(int width, int height)
    {
        using var game = TestGame.Open<ZindlesStagePlaySet>(size: (width, height));
        game.Run(seconds: .5f);
        var stage = game.Find<ZindlesStagePlaySceneController>();
        foreach (var curtain in new[] { stage.curtainL, stage.curtainR }) Assert.Equal(0, curtain.group.Position.X, tolerance: .05f);
        var plate = Assert.Single(stage.brickBuildingController.BasePlates);
        Assert.True(plate.Transform.Active);
        foreach (float end in new[] { plate.polygonCollider2D.Min(corner => corner.X), plate.polygonCollider2D.Max(corner => corner.X) })
            Assert.InRange(Camera.Main.WorldToViewport(new(end, 0, 0)).X, .08f, .92f);
    }
}
