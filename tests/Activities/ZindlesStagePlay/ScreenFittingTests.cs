/*
 * Plays the theatre set at chosen window sizes and measures through the main camera's viewport,
 * where X runs from 0 at the left edge to 1 at the right, whether curtain, board and actors fit.
 * Every test opens its own game and runs it for half a second before looking or touching. In the
 * narrow tests a tap at (760, 620) then opens the curtain, and the simulated seconds after it must
 * pass before the actors are used.
 */
using System.Numerics;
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
        // The outermost corners of the plate are projected at height 0, so both ends must keep 8
        // percent of the picture's width free beside them.
        foreach (float end in new[] { plate.polygonCollider2D.Min(corner => corner.X), plate.polygonCollider2D.Max(corner => corner.X) })
            Assert.InRange(Camera.Main.WorldToViewport(new(end, 0, 0)).X, .08f, .92f);
    }

    [Fact]
    public void On_a_full_narrow_stage_newcomers_find_a_place_on_the_roof_and_nobody_hides_behind_the_curtain()
    {
        using var game = TestGame.Open<ZindlesStagePlaySet>(size: (960, 720));
        var stage = game.Find<ZindlesStagePlaySceneController>();
        game.Run(seconds: .5f);
        game.Finger.Tap(new Vector2(760, 620));
        game.Run(seconds: 3);
        // The index i % 2 runs 0, 1, 0, 1, so the first two actor places in the chest are tapped
        // twice each, with five seconds for each newcomer to settle.
        for (int i = 0; i < 4; i++)
        {
            game.Finger.Tap(stage.stagePlayDispenserController.UIElements.OfType<StagePlayTottleUIElement>().ElementAt(i % 2).Transform);
            game.Run(seconds: 5);
        }
        var players = game.Scene.FindAll<StagePlayTottle>();
        Assert.Contains(players, player => player.AttachPoint is BuildAttachPoint);
        Assert.All(players, player => Assert.InRange(Camera.Main.WorldToViewport(player.Transform.Position).X, .15f, .85f));
        Assert.All(players, player => Assert.True(player.IsIdle));
    }

    [Fact]
    public void Whoever_is_let_go_before_the_curtain_of_a_narrow_stage_comes_out_from_behind_it()
    {
        using var game = TestGame.Open<ZindlesStagePlaySet>(size: (960, 720));
        game.Run(seconds: .5f);
        game.Finger.Tap(new Vector2(760, 620));
        game.Run(seconds: 3);
        var lomira = game.Scene.FindAll<StagePlayTottle>().First(player => player.Name == "Lomira");
        game.Finger.Press(lomira);
        // The X of 1250 is larger than the window's width of 960, so the actor is let go far to
        // the right of the visible stage.
        game.Finger.MoveTo(new Vector2(1250, 600), seconds: .7f);
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: 8);
        Assert.InRange(Camera.Main.WorldToViewport(lomira.Transform.Position).X, .15f, .85f);
    }
}
