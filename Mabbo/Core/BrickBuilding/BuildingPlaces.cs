using static Mabbo.BuildComponent;

namespace Mabbo;

/// <summary>
/// Where bricks and figures can stand on something with studs. As with real bricks one stud is enough to hold, so walls can be laid in
/// bond, beams can lie on two pillars and roofs can hang over.
/// </summary>
public static class BuildingPlaces
{
    /// <summary>Below these the places hang, for bricks on a brick and on a base plate.</summary>
    public const string ON_BRICK = VantroChallengeBuildDefinition.ATTACH_POINT_BRICK_PARENT_ID, ON_PLATE = "AttachPoints_Bricks";

    /// <summary>What each foot stands on: the middles of its studs, seen from its own middle.</summary>
    private static readonly (BaseType Foot, float[] Sockets)[] feet =
    [
        (BaseType.Misc, [0]), (BaseType.One, [0]), (BaseType.Two, Row(2)), (BaseType.Three_L, Row(3)), (BaseType.Three_R, Row(3)), (BaseType.Four, Row(4)),
        (BaseType.Five_L, Row(5)), (BaseType.Five_R, Row(5)), (BaseType.Six, Row(6)), (BaseType.Arch, [-1.5f, 1.5f]), (BaseType.CenterOnePeg, [0]),
    ];

    /// <param name="studs">Their middles, seen from the front.</param>
    public static void OfferStuds(this BuildComponent brick, Parts parts, string holder, IReadOnlyCollection<float> studs, float height)
    {
        var onBricks = parts.Spot(holder);
        var places = feet.SelectMany(foot => PlacesFor(foot.Sockets)).Distinct().Order().ToDictionary(x => x, x => Place(x, onBricks, yaw: 0));
        foreach (var (foot, sockets) in feet)
            brick.attachPointVariations.Add(new() { Name = foot.ToString(), BaseTypeID = foot,
                BuildAttachPoints = [.. PlacesFor(sockets).Select(x => places[x])] });

        // Figures stand on the front studs: between them one would not see their boots, and further back a wall beside them would hide half a face.
        var forFigures = parts.Spot("AttachPoints_Tottle", new(0, Bricks.StudHeight, -.5f));
        brick.attachPointVariations.Add(new() { Name = "Figures", BaseTypeID = BaseType.Tottle,
            BuildAttachPoints = [.. studs.Select(x => Place(x, forFigures, yaw: 180))] });

        IEnumerable<float> PlacesFor(float[] sockets) => studs.SelectMany(stud => sockets.Select(socket => stud - socket)).Distinct().Order();

        BuildAttachPoint Place(float x, Transform under, float yaw) => parts.Add<BuildAttachPoint>($"Stud {x}", new(x, height, 0), yaw, under: under);
    }

    private static float[] Row(int width) => [.. Enumerable.Range(0, width).Select(i => i + .5f - width / 2f)];
}
