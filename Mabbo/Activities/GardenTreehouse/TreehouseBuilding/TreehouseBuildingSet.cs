using Mabbo.AI;
using Mabbo.UI;
using static Mabbo.BuildingBrick;
using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.GardenTreehouse;

/// <summary>A great tree with three floors for a house, and the family at its foot.</summary>
public sealed class TreehouseBuildingSet : SceneSet
{
    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Sky, Palette.Lavender];

    protected override void Build(SetBuilder set)
    {
        // Whoever stands on the first brick still shows his face below the tray.
        set.Camera(at: new(0, 7.5f, -25), lookAt: new(0, 6, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("GardenTreehouse/BAT_header");
        var transition = set.Loops(ambience: SFX.gth_ambience_buildtreehouse_loop, music: Music.emb_build_a_treehouse_loop, loudness: -1);
        transition.fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<TeeehouseBuildingSceneController>();
        var board = set.Place<BrickBuildingController>("Board");
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 20)));
        set.Place(TreehouseTree.Model);
        // Whoever stood behind it would be hidden.
        set.Place<AgentObstacle>("The trunk and all behind it", new(0, 0, 12)).radius = 11.9f;
        board.basePlates = [.. TreehouseTree.Floors.Select(floor => set.Place(BuildingPlate.Of(floor.Width, Palette.Wood), new(floor.X, floor.Y, 0)))];

        scene.tottles =
        [
            Watcher(set, board, Hobbins.Daddy, new(-7.4f, 0, 0)),
            Watcher(set, board, Hobbins.Zindle, new(-4.2f, 0, 0)),
            Watcher(set, board, Hobbins.Tobble, new(4.0f, 0, 0)),
            Watcher(set, board, Hobbins.Mummy, new(7.0f, 0, 0)),
        ];

        var cloud = set.CloudFor(board, scene, transition, Toys());

        // Whatever grows higher is soon seen from farther away.
        board.cloud = null;
        scene.view = set.StepBackFrom(board, transition, farthest: 2.6f);
        // From up there it is a long way down to the lawn.
        board.farthestHop = 3.5f;
        var floor = board.basePlates[1];
        (scene.brickBuildingController, scene.brickDispenserController, scene.brickToSpawn) = (board, cloud, (BrickBuildingUIElement)cloud.UIElements[0]);
        scene.treeAttachPoint =
            floor.attachPointVariations.First(places => places.BaseTypeID == BaseType.Four).BuildAttachPoints.MinBy(point =>
                MathF.Abs(point.Transform.LocalPosition.X))!;
        scene.treeAttachPointsToReserve = [.. floor.attachPointVariations.SelectMany(places => places.BuildAttachPoints).Distinct()];
        scene.propForReservingAttachPoints = floor.Get<BaseProp>()!;
        // Before the bricks, which would hide it, and between two floors, where it hides no door. Above, all of it is behind the tray.
        scene.incidentalSpider = set.Place(TreehouseIncidentalSpider.Template, new(-4, 9.2f, -3), yaw: 180, scale: 5);

        Plant(set);
        set.Place(GardenLawn.Around(set, (new(0, -1.4f), new(22, 6))));
        set.Place(TappableLawn.Template);
    }

    private static void Plant(SetBuilder set)
    {
        // Behind whoever comes back into the picture.
        set.Place(TreehouseTappableSign.Template, new(10.3f, 0, 2.6f));
        var bugs = set.Place<BugIncidentalsController>();
        bugs.tappableBush = set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(-9.5f, 0, 2.2f), yaw: 180);
        // From there they pass before the feet of the family.
        bugs.incidentalHolder = set.Spot("In the bush", new(-8.9f, 0, -1.2f));
        bugs.bugIncidentalsTemplateList = [TreehouseBeeIncidental.Template, TreehouseLadybirdIncidental.Template, TreehouseSnailIncidental.Template];
        // Its ends are out of sight on the widest screen, however far away one stands.
        set.Place(Buildings.Fence(96), new(38.4f, 0, 6.5f), yaw: 180);
    }

    private static TreehouseBuildingTottle Watcher(SetBuilder set, BrickBuildingController board, Figure figure, Vector3 at)
    {
        var watcher = set.Figure<TreehouseBuildingTottle>(figure, at);
        var component = watcher.Get<BuildComponentTottle>()!;
        board.permenentTottles.Add(component);
        board.looseBricks.Add(component);
        return watcher;
    }

    private static IEnumerable<Spawnable[]> Toys() =>
    [
        Bricks(Four, 0), Bricks(Two, 1), Openings(OpeningBrick.Doors), Openings(OpeningBrick.Windows),
        Bricks(colour => SmallRoof(colour, isLeft: true), 2), Bricks(colour => SmallRoof(colour, isLeft: false), 2),
        [new(TreehouseSpinningFlower.Template, TreehouseSpinningFlower.Portrait.Picture)],
        [new(TreehouseWavingFlag.Template, TreehouseWavingFlag.Portrait.Picture)],
        Bricks(Arch, 3), Bricks(One, 4), Bricks(Six, 0), Bricks(Turret, 1),
    ];

    /// <summary>One kind in all colours, beginning with the given one.</summary>
    private static Spawnable[] Bricks(Func<uint, BuildingBrick> kind, int first) =>
        [.. Enumerable.Range(first, colours.Length).Select(turn => kind(colours[turn % colours.Length]))
            .Select(brick => new Spawnable(brick.Template, brick.Picture))];

    private static Spawnable[] Openings(IEnumerable<OpeningBrick> bricks) => [.. bricks.Select(brick => new Spawnable(brick.Template, brick.Picture))];
}
