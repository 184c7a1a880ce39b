/*
 * Builds each wanted model in an unseen game, writes its definition to a file, reads the order
 * back and tries it in a second game. Only a model that passes is photographed; one that fails is
 * named and turns the exit code to 1, while the others still get their turn. WriteDown and
 * IsRecognised both put the model up through Build, but at different places on the plate.
 */
using Diorama;

namespace Mabbo.Bench;

/// <summary>Builds the models that children copy, writes down their build orders and photographs them.</summary>
public sealed class BuildingModels : Command
{
    public override string About => "writes build orders and pictures of the models that children copy into data: [part of a name]";

    public override int Run(string[] arguments)
    {
        string wanted = arguments.Length > 0 ? arguments[0] : "";
        var models = NamedByPlaysets<BuildingModel>().Where(model => model.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)).ToList();
        // Finding no model counts as failure, so a mistyped name does not look like success.
        bool isAllWell = models.Count > 0;
        foreach (var model in models)
        {
            if (WriteDown(model))
            {
                Snapshots.Take(model.Picture, GameData.Folder);
                continue;
            }
            Console.WriteLine($"{model.Name} cannot be built like this");
            isAllWell = false;
        }
        return isAllWell ? 0 : 1;
    }

    private static bool WriteDown(BuildingModel model)
    {
        var definition = new VantroChallengeBuildDefinition();
        // This game is closed before IsRecognised opens the next one.
        using (var game = OpenUnseenGame())
        {
            // The anchored bricks include the base plate, so a model of 12 bricks must show 13.
            // With fewer, nothing is written.
            var board = Build(game, model, shift: 0);
            // Whatever finds no hold has fallen off.
            if (board.AnchoredBricks.Count != model.Bricks.Count + 1) return false;
            board.SnapshotBuild(definition);
        }
        string file = Path.Combine(GameData.Folder, model.File);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        definition.Write(file);
        // Read back from the file, so that what follows tests what was really written.
        definition.buildOrder = VantroChallengeBuildDefinition.Read(file);
        Console.WriteLine($"{model.File} {definition.buildOrder.Count} bricks");
        return definition.buildOrder.Count == model.Bricks.Count && IsRecognised(model, definition);
    }

    /// <summary>Takes it apart elsewhere on the plate and builds it anew: it must be complete with its last brick, and not before.</summary>
    private static bool IsRecognised(BuildingModel model, VantroChallengeBuildDefinition definition)
    {
        using var game = OpenUnseenGame();
        var board = Build(game, model, shift: 2);
        // Copied into an array, because detaching changes the board's own list. The lowest come
        // first, so that each brick finds its hold when it is put back.
        var bricks = board.AnchoredBricks.Where(brick => brick is not BasePlate).OrderBy(brick => brick.Transform.Position.Y).ToArray();
        // From the top down, so that no brick is taken away beneath another.
        foreach (var brick in bricks.Reverse()) brick.Attachable.Detach();
        board.challengeBuildDefinitions = [definition];
        foreach (var brick in bricks)
        {
            // Asked before each brick goes on, the last one too: a yes here comes too early.
            if (board.BuildCompleted) return false;
            board.SetComponentAttachPoints(brick);
            brick.TransferAttach();
        }
        return board.BuildCompleted;
    }

    private static ChallengeBrickBuildingController Build(Game game, BuildingModel model, int shift)
    {
        var scene = game.Show(new Workshop(model, shift));
        // A second of steps lets the bricks find their hold or fall before anyone counts them.
        Play(game, 1);
        return scene.FindAll<ChallengeBrickBuildingController>()[0];
    }

    private sealed class Workshop(BuildingModel model, int shift) : SceneSet
    {
        protected override void Build(SetBuilder set) => model.PutUp(set, shift);
    }
}
