/*
 * Plays the brick building exhibit with a simulated finger and checks what becomes of bricks, food
 * and figure. xUnit makes a new instance for each test, so the constructor opens a fresh gallery
 * and Dispose closes it. Most of the work with bricks goes through Pull, after which a test reads
 * the board's lists of anchored and loose parts. Nothing moves unless the game's clock is
 * advanced, hence the Run calls between an act and its check.
 */
using System.Numerics;
using Diorama;
using Mabbo.Props;
using Mabbo.Scratch;
using Mabbo.Tottle.States;

namespace Mabbo.Tests;

public sealed class BuildingTests : IDisposable
{
    private readonly TestGame game;
    private readonly BrickBuildingController board;

    public BuildingTests()
    {
        // Shown is static and still holds what an earlier test left there, so it is set before the
        // gallery opens.
        GallerySet.Shown = new BuildingExhibit();
        game = TestGame.Open<GallerySet>();
        board = game.Find<BrickBuildingController>();
        game.Run(seconds: 1.5f);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The end of the anchored list is the brick just pulled only if that brick has clicked on;
    /// after a refused one it is something older.
    /// </summary>
    private BuildComponent Newest => board.AnchoredBricks[^1];

    /// <summary>Pulls a brick out of the cloud.</summary>
    private void Pull(string toy, Vector2 to)
    {
        game.Finger.Press(game.Find<BrickBuildingDispenserController>().AvailableUIElements.First(element => element.Name == toy));
        game.Finger.MoveTo(to, seconds: .6f);
        // The finger rests before it lifts, so the brick is let go at the target and not flung
        // past it.
        game.Run(seconds: .4f);
        game.Finger.Lift();
        game.Run(seconds: .3f);
    }

    private static Vector2 OnScreen(float x, float y) => Camera.Main.WorldToScreen(new(x, y, 0)).XY();

    [Fact]
    public void A_brick_pulled_out_of_the_cloud_clicks_onto_the_plate_and_whoever_lifts_it_lifts_all_above()
    {
        Pull("Two brick", to: OnScreen(-4, 1.2f));
        var lower = Newest;
        Assert.Equal(new Vector3(-4, Bricks.Plate, 0), lower.Transform.Position);
        Pull("Four brick", to: OnScreen(-4, 2.6f));
        var upper = Newest;
        Assert.Equal(Bricks.Plate + Bricks.Height, upper.Transform.Position.Y, .001f);

        game.Finger.Drag(lower, to: OnScreen(3, 5), seconds: .6f);
        // Only the lower brick was dragged, so an unchanged gap of one brick height shows that the
        // upper one hangs on it.
        Assert.Equal(Bricks.Height, upper.Transform.Position.Y - lower.Transform.Position.Y, .01f);
        Assert.Equal(lower, upper.ParentModuleBrick);
        Assert.False(lower.IsAnchored || upper.IsAnchored);
    }

    [Fact]
    public void The_hoover_leaves_the_plate_and_the_figure_of_the_scene()
    {
        Pull("Two brick", to: OnScreen(-4, 1.2f));
        Pull("One brick", to: OnScreen(-7, 4));
        game.Run(seconds: 4);
        game.Finger.Tap(game.Find<BrickBuildingClearBricksUI>());
        game.Run(seconds: 1.5f);
        Assert.Equal<BuildComponent>(board.BasePlates, board.AnchoredBricks);
        Assert.Equal<BuildComponent>(board.PermenentTottles, board.LooseBricks);
        // The plate and the figure make two: the bricks must be gone from the scene and not just
        // from the two lists.
        Assert.Equal(2, board.Scene.FindAll<BuildComponent>().Count);
    }

    [Fact]
    public void The_hoover_takes_a_tower_higher_than_the_picture()
    {
        // Builds from the bottom up, so that each brick finds the one below already fastened. Row
        // 0 lies at Bricks.Plate, row 11 eleven brick heights above it.
        for (int row = 0; row < 12; row++)
        {
            var brick = game.Scene.Create(BuildingBrick.Two(Palette.Teal).Template, at: new Vector3(-4, Bricks.Plate + row * Bricks.Height, 0))
                .Get<BuildComponent>()!;
            brick.SetData(board);
            board.SetComponentAttachPoints(brick);
            brick.TransferAttach();
        }
        game.Run(seconds: 5);
        // Secures the premise: if the top brick were still in the picture, the test would say
        // nothing about high towers.
        Assert.False(Newest.IsVisible);
        game.Finger.Tap(game.Find<BrickBuildingClearBricksUI>());
        game.Run(seconds: 1.5f);
        Assert.Equal<BuildComponent>(board.BasePlates, board.AnchoredBricks);
        Assert.Equal(2, board.Scene.FindAll<BuildComponent>().Count);
    }

    [Fact]
    public void Where_others_stand_a_brick_is_refused_and_falls_down_in_front_of_them()
    {
        // A copy, as the live list compared with itself would always be equal.
        var wall = board.AnchoredBricks.ToArray();
        Pull("Two brick", to: OnScreen(4, 1.8f));
        game.Run(seconds: 2);
        Assert.Equal(wall, board.AnchoredBricks);
        // The scene's figure is among the loose ones too, so the type picks out the brick.
        var refused = Assert.Single(board.LooseBricks, brick => brick is BuildComponentProp);
        Assert.True(refused.IsVisible && refused.Transform.Position is { Y: < .1f, Z: < -BuildingBrick.DEPTH });
    }

    [Fact]
    public void Whoever_eats_among_the_bricks_gets_a_messy_mouth()
    {
        var zindle = game.Find<BrickBuildingTottle>();
        var cake = game.Scene.Create(new Template<BrickBuildingHeldProp>("Cake", (cake, parts) =>
        {
            cake.holdPosition = HoldPosition.RightHand;
            parts.With<BuildComponentProp>();
            parts.With<Food>().color1 = Colour.Hex(Palette.Pink);
        }));
        cake.Get<BuildComponent>()!.SetData(board);
        cake.AddHandsOf(zindle);
        Assert.True(zindle.TryPickUp(cake));
        game.Run(seconds: 1);
        Assert.True(zindle.TrySetState(new EatingState(new IdleState(), cake.Get<Food>()!, _ => { })));
        game.Run(seconds: .6f);
        Assert.Equal(Colour.Hex(Palette.Pink), zindle.face!.faceRenderer.GetColour("_SecondaryTexColor"));
    }

    [Fact]
    public void A_figure_of_the_scene_that_is_thrown_out_of_the_picture_comes_running_back()
    {
        var zindle = game.Find<BrickBuildingTottle>();
        bool isThrown = false;
        zindle.OnThrownAway += _ => isThrown = true;
        // 500 in a quarter of a second is a speed of 2000, quick enough for the release to count
        // as a throw.
        game.Finger.Drag(zindle, to: Aim.At(zindle) + new Vector2(0, 500), seconds: .25f);
        game.Run(seconds: 10);
        // Without isThrown the test would also pass for a figure that had never left.
        Assert.True(isThrown && zindle.IsVisible && zindle.IsTouchable && !zindle.IsInAir);
    }
}
