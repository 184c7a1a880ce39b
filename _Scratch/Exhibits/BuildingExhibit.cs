/*
 * Sets up a board for building freely. Build fills the board with a plate, a few bricks, a door
 * and Zindle, then makes the cloud that hands out what Toys lists, and ties board, cloud and scene
 * together. Playground does nothing but pass a timeout on to the cloud.
 */
using Mabbo.UI;
using static Mabbo.BuildingBrick;

namespace Mabbo.Scratch;

/// <summary>Building with bricks: a plate, a cloud full of bricks, a hoover, and somebody who wants to stand on top.</summary>
public sealed class BuildingExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -19), lookAt: new(0, 4.1f, 0));
        set.Place(Meadow.Ground);
        // Two high and centred at -1, so its top lies at 0, where the figure and the base plate
        // are placed.
        set.Place<BoxCollider>("Floor").With(floor => (floor.Center, floor.Size) = (new(0, -1, 0), new(60, 2, 20)));

        var scene = set.Place<Playground>();
        var board = set.Place<BrickBuildingController>("Board");
        board.basePlates = [set.Place(BuildingPlate.Of(12), new(0, 0, 0))];
        // Heights count from the top of the base plate: the second brick sits one Bricks.Height
        // above the first.
        foreach (var (brick, x, y) in new[] { (Two(Palette.Coral), 0f, 0), (Two(Palette.Sunflower), 1, 1) })
            board.anchoredBricks.Add(set.Place(brick.Template, new(x, Bricks.Plate + y * Bricks.Height, 0)).Get<BuildComponent>()!);
        var door = set.Place(OpeningBrick.Doors[0].Template, new(4, Bricks.Plate, 0));
        door.Get<BrickBuildingWindowOpener>()!.ignoreFirstTransferTap = false;
        board.anchoredBricks.Add(door.Get<BuildComponent>()!);
        var zindle = set.Figure<BrickBuildingTottle>(Hobbins.Zindle, new(7.6f, 0, 0));
        // She is entered twice, with the same component: as a permanent figure and among the loose
        // bricks.
        board.permenentTottles.Add(zindle.Get<BuildComponentTottle>()!);
        board.looseBricks.Add(zindle.Get<BuildComponentTottle>()!);

        // Comes after scene and board, which it needs, and before the control for clearing, which
        // goes onto its canvas.
        var cloud = set.Cloud<BrickBuildingDispenserController, BrickBuildingUIElement>(scene, Toys());
        (cloud.brickBuildingController, cloud.zSpawnPlane) = (board, 0);
        scene.cloud = cloud;
        board.brickBuildingClearBricksUI = BrickBuildingClearBricksUI.In(cloud.canvasScaler);
        (board.brickBuildingClearBricksUI.sceneCheckObject, board.brickBuildingClearBricksUI.brickBuildingController) = (scene, board);
    }

    private static IEnumerable<CloudDispenserUIElement.Spawnable[]> Toys()
    {
        // The roofs need a side besides the colour, so a lambda settles it and leaves one argument
        // for all kinds.
        Func<uint, BuildingBrick>[] kinds = [Two, Four, One, colour => SmallRoof(colour, isLeft: true), colour => SmallRoof(colour, isLeft: false), Arch, Six,
            Turret, colour => LargeRoof(colour, isLeft: true), colour => LargeRoof(colour, isLeft: false)];
        uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Lavender];
        // Each kind comes in all five colours, starting one further than the kind before: kind 3
        // begins with Sky, then Lavender, Coral, Sunflower and Teal.
        for (int i = 0; i < kinds.Length; i++)
            yield return [.. Enumerable.Range(i, colours.Length).Select(turn => kinds[i](colours[turn % colours.Length]))
                .Select(brick => new CloudDispenserUIElement.Spawnable(brick.Template, brick.Picture))];
        yield return [.. OpeningBrick.Doors.Select(brick => new CloudDispenserUIElement.Spawnable(brick.Template, brick.Picture))];
        yield return [.. OpeningBrick.Windows.Select(brick => new CloudDispenserUIElement.Spawnable(brick.Template, brick.Picture))];
    }

    private sealed class Playground : AbstractSceneController<Playground>
    {
        public BrickBuildingDispenserController cloud;

        /// <summary>
        /// Needs the cloud, which Build hands over as soon as it is made.
        /// </summary>
        public override void HandleTimeOut() => cloud.HandleTimeout();
    }
}
