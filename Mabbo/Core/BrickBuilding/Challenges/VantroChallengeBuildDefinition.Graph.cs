/*
 * Turns the bricks on the board into a graph of which stands on which, for taking and comparing
 * models. BuildGraph first gathers the places that the bricks offer, by base type and grid cell,
 * then joins each brick to what is attached in a cell where it offers a fitting place. The map
 * goes back to the caller as well, because PlacesBelow looks up in it what lies under a brick.
 * Filling and look-up must use the same cell hash.
 */
using PlaceMap = System.Collections.Generic.Dictionary<Mabbo.BuildComponent.BaseType, System.Collections.Generic.Dictionary<int, System.Collections.Generic.List<Mabbo.BuildAttachPoint>>>;

namespace Mabbo;

// Which brick stands on which. Places of several bricks that lie in the same tenth of a stud are one place.
public sealed partial class VantroChallengeBuildDefinition
{
    /// <summary>Below this child of a brick hang the places for others, from left to right.</summary>
    public const string ATTACH_POINT_BRICK_PARENT_ID = "AttachPoints_Brick";

    /// <summary>
    /// The order of the bricks sets the order of vertices and neighbours, and so the way a model is
    /// walked: snapshot and comparison must both pass them as InOrder sorts them.
    /// </summary>
    private static Graph<IChallengeBrick> BuildGraph(IReadOnlyList<IChallengeBrick> bricks, out PlaceMap places)
    {
        var graph = new Graph<IChallengeBrick>(isDirected: false);
        places = BuildAttachmentTypeMap(bricks.Select(brick => brick.BuildComponent));
        foreach (var brick in bricks)
        {
            // It offers no places here and enters the graph only as the upper end of an edge.
            if (brick.BuildComponent is BuildComponentTottle) continue;
            graph.AddVertex(brick);
            foreach (var place in GetBuildAttachPointsFromBuildComponent(brick.BuildComponent))
                foreach (var samePlaces in places.Values)
                {
                    if (!samePlaces.TryGetValue(GetAttachPointHash(place), out var here)) continue;
                    // The item may be attached to another brick's place in this cell: lying across
                    // two bricks it is attached to one, yet is joined to both.
                    if (here.Find(point => !point.IsAvailable)?.Attached is not { } item || !item.TryGetComponent<IChallengeBrick>(out var upper)) continue;
                    var offer = brick.BuildComponent.AttachPointVariations.FirstOrDefault(variation => variation.BaseTypeID == upper.BuildComponent.BaseTypeID);
                    // Sharing a cell is not enough: this brick itself must offer the place to the
                    // upper one's base type. A pair found more than once is joined more than once,
                    // which the visited sets of the searches absorb.
                    if (offer?.BuildAttachPoints.Contains(place) == true) graph.AddEdge(brick, upper);
                }
        }
        return graph;
    }

    private static PlaceMap BuildAttachmentTypeMap(IEnumerable<BuildComponent> buildComponents)
    {
        PlaceMap map = [];
        foreach (var variation in buildComponents.SelectMany(brick => brick.AttachPointVariations))
        {
            if (!map.TryGetValue(variation.BaseTypeID, out var places)) map[variation.BaseTypeID] = places = [];
            foreach (var point in variation.BuildAttachPoints)
            {
                int hash = GetAttachPointHash(point);
                if (!places.TryGetValue(hash, out var same)) places[hash] = same = [];
                same.Add(point);
            }
        }
        return map;
    }

    /// <summary>All places on which a brick stands at once; null if it stands on the plate alone.</summary>
    private static List<BuildAttachPoint>? PlacesBelow(IChallengeBrick brick, PlaceMap places) =>
        brick.BuildComponent.Attachable.AttachPoint is { } point && places.TryGetValue(brick.BuildComponent.BaseTypeID, out var own)
        ? own.GetValueOrDefault(GetAttachPointHash(point)) : null;

    /// <summary>
    /// Depth plays no part. The product may wrap: at X = 3 it is 30 * 73856093, already beyond an
    /// int.
    /// </summary>
    private static int GetAttachPointHash(AttachPoint attachPoint) =>
        unchecked((Cell(attachPoint.Transform.Position.X) * 73856093) ^ (Cell(attachPoint.Transform.Position.Y) * 83492791));

    /// <summary>
    /// 1.96 and 2.04 both give 20. InOrder sorts by these cells too, so a finer or coarser grid
    /// also changes the order of a model.
    /// </summary>
    private static int Cell(float place) => (int)MathF.Round(place * 10);

    private static IEnumerable<BuildAttachPoint> GetBuildAttachPointsFromBuildComponent(BuildComponent buildComponent) =>
        buildComponent.Transform.Children.FirstOrDefault(child => child.Name == ATTACH_POINT_BRICK_PARENT_ID)?.Children.Select(child =>
            child.Get<BuildAttachPoint>()).OfType<BuildAttachPoint>() ?? [];

    /// <summary>
    /// Two steps up, from the place past the child that holds it to the brick. Without a challenge
    /// brick there it gives "", the name that models use for the plate.
    /// </summary>
    private static string GetBrickIdFromAttachPoint(AttachPoint attachPoint) => attachPoint.Transform.Parent?.Parent?.Get<IChallengeBrick>()?.BrickID ?? "";
}
