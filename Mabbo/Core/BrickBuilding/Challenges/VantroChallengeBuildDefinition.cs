using PlaceMap = System.Collections.Generic.Dictionary<Mabbo.BuildComponent.BaseType, System.Collections.Generic.Dictionary<int, System.Collections.Generic.List<Mabbo.BuildAttachPoint>>>;

namespace Mabbo;

/// <summary>A model that the child copies: its picture, and its bricks in the order in which one meets them from the first on the plate.</summary>
public sealed partial class VantroChallengeBuildDefinition
{
    public Picture inspirationImage;
    public List<ConnectionDefinition> buildOrder = [];

    public Picture InspirationImage => inspirationImage;

    /// <summary>Whether the bricks on the board form the model.</summary>
    /// <param name="basePlateBricks">Those that stand on the plate, from left to right.</param>
    /// <param name="bricks">All of them, in the order of <see cref="InOrder"/>.</param>
    public bool ValidateBuild(IReadOnlyList<IChallengeBrick> basePlateBricks, IReadOnlyList<IChallengeBrick> bricks)
    {
        var graph = BuildGraph(bricks, out var places);
        return basePlateBricks.Any(first => Matches(first, graph, places));
    }

    /// <summary>Takes what stands on the board as the model.</summary>
    public void SnapshotBuild(IReadOnlyList<IChallengeBrick> basePlateBricks, IReadOnlyList<IChallengeBrick> bricks)
    {
        var graph = BuildGraph(bricks, out var places);
        buildOrder.Clear();
        foreach (var brick in graph.DepthFirstSearchIterative(basePlateBricks[0]))
        {
            var step = new ConnectionDefinition(brick.BrickID);
            if (PlacesBelow(brick, places) is { } studs)
                foreach (var stud in studs) step.AddConnection(GetBrickIdFromAttachPoint(stud), stud.Transform.Index);
            else step.AddConnection(GetBrickIdFromAttachPoint(brick.BuildComponent.Attachable.AttachPoint!), -1);
            buildOrder.Add(step);
        }
    }

    /// <summary>The order in which models are taken and compared: on the grid, from left to right, then upwards. No screen changes it.</summary>
    public static List<IChallengeBrick> InOrder(IEnumerable<IChallengeBrick> bricks) =>
        [.. bricks.OrderBy(brick => Cell(brick.BuildComponent.Transform.Position.X)).ThenBy(brick => Cell(brick.BuildComponent.Transform.Position.Y))];

    private bool Matches(IChallengeBrick first, Graph<IChallengeBrick> graph, PlaceMap places)
    {
        if (buildOrder.Count == 0 || !graph.Vertices.Contains(first)) return false;
        int step = 0;
        HashSet<IChallengeBrick> visited = [];
        Stack<IChallengeBrick> stack = new([first]);
        while (stack.TryPop(out var brick))
        {
            if (!visited.Add(brick) || !IsStep(brick, buildOrder[step], places)) continue;
            if (++step == buildOrder.Count) return true;
            graph.PushNeighbours(stack, brick, visited);
        }
        return false;
    }

    private static bool IsStep(IChallengeBrick brick, ConnectionDefinition step, PlaceMap places)
    {
        if (brick.BrickID != step.BrickID) return false;
        if (!step.BrickInfos.Any(info => info.AttachPointIndex >= 0)) return true;
        if (PlacesBelow(brick, places) is not { } studs) return false;
        // Each stud is named once. It may rest on more: what the child has added beside the model takes nothing away from it.
        var found = studs.Select(stud => new ConnectionDefinition.BaseBrickInfo(GetBrickIdFromAttachPoint(stud), stud.Transform.Index)).ToList();
        return step.BrickInfos.All(found.Remove);
    }
}
