using Mabbo.AI;
using Mabbo.UI;
using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.SnowDay;

/// <summary>A sunny garden under snow: room for a snowman in the middle, the family to both sides of it, and a pile of snowballs.</summary>
public sealed class BuildSnowmanSet : SceneSet
{
    /// <summary>Before the bricks, where nobody stands in the snowman.</summary>
    private const float lane = -1.9f;

    protected override void Build(SetBuilder set)
    {
        // Under the arrow of the cloud there is room for a whole snowman with his hat.
        set.Camera(at: new(0, 9.2f, -30.2f), lookAt: new(0, 6.3f, 0));
        set.Light(Moods.Snow);
        set.Title("SnowDay/BAS_header");
        var transition = set.Loops(ambience: SFX.sno_ambience_buildsnowman_loop, music: Music.sno_carrot_nose_buildsnowman_loop, loudness: -1.5f);

        var scene = set.Place<BuildASnowmanController>();
        set.Place(SkyBirds.Goose, new(0, 6.5f, 11), scale: 1.3f).activeSceneCheckObject = scene;
        var board = set.Place<BrickBuildingController>("Board");
        // Whoever runs home goes around the bricks that lie there, but not into the wood.
        set.Place<WalkableGround>("Snow", new(0, 0, 2 * lane)).With(ground => (ground.width, ground.depth, ground.margin) = (40, 7.5f, .6f));
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 20)));
        var plate = set.Place(BuildingPlate.Of(6, Palette.Ice));
        // What is let go right in the snowman hops onto him: before him it would hide him.
        (board.basePlates, board.stepsBeforeHeap, board.farthestHop) = ([plate], 2, 3.5f);
        // Whoever is put down before the snowman steps aside.
        plate.Transform.Add<StaysInSight>(snowman => snowman.half = 3);

        var snowballs = set.Place<BuildASnowmanSnowballingController>();
        // Nobody sees a snowball before a hand takes it up.
        snowballs.Transform.Position -= 2 * Vector3.UnitY;
        (snowballs.snowballTemplate, snowballs.snowpile) =
            (BuildASnowmanSnowball.Template, set.Place(BuildASnowmanSnowpile.Template, new(5.95f, 0, -5.3f), scale: .8f));
        snowballs.snowpile.Transform.Add<WalkObstacle>(pile => pile.size = new(2.2f, 1.6f));
        scene.snowballPile = snowballs.snowpile;
        scene.tottles =
        [
            Builder(set, board, FamilyInWool.Zindle, -4.7f), Builder(set, board, FamilyInWool.Tobble, 4.7f),
            Builder(set, board, FamilyInWool.Daddy, -7.3f), Builder(set, board, FamilyInWool.Mummy, 7.2f),
        ];
        foreach (var tottle in scene.tottles)
        {
            tottle.Thrower.targetTottles = [.. scene.tottles.Where(other => other != tottle)];
            (tottle.Thrower.snowballingController, tottle.Thrower.turnToTarget) = (snowballs, set.Spot("Straight ahead", new(0, 0, -20)));
            snowballs.throwers.Add(tottle.Thrower);
        }

        var cloud = set.CloudFor<SnowmanUIElement>(board, scene, transition, Toys());
        set.StepBackFrom(board, transition, farthest: .5f);
        board.brickBuildingClearBricksUI!.clearBricksSFX = SFX.sno_hoover_snowy_oneshot;

        scene.brickBuildingController = board;
        scene.dispenserController = cloud;
        scene.firstElementToSpawn = cloud.UIElements[0];
        scene.basePlate = plate.Transform;
        scene.basePlateAttachPoint =
            plate.attachPointVariations.First(places => places.BaseTypeID == BaseType.Six).BuildAttachPoints.MinBy(point =>
                MathF.Abs(point.Transform.LocalPosition.X))!;
        scene.basePlateAttachPointsToReserve = [.. plate.attachPointVariations.SelectMany(places => places.BuildAttachPoints).Distinct()];
        scene.propToReserveAttachPointsFor = plate.Get<BaseProp>()!;

        // Their tips are seen between the heads of the family, not on them.
        SnowyFir.Wood(set, (-18.6f, 4.4f, 1.3f), (-12.6f, 3.0f, 1.5f), (-11.8f, 8.0f, .9f), (-7.7f, 6.2f, 1.2f), (8.0f, 7.6f, 1), (11.1f, 5.4f, 1.3f),
            (13.2f, 3.0f, 1.5f), (18.4f, 5.2f, 1.2f));
        set.Place(SceneEffects.Snowfall(width: 14), new(0, 12, 2));
        set.Place(SnowyGround.UnderFinger);
        set.Place(SnowyGround.Around(set, (new(0, -3), new(30, 12))));
    }

    private static BuildASnowmanTottle Builder(SetBuilder set, BrickBuildingController board, Figure figure, float x)
    {
        var builder = set.Figure<BuildASnowmanTottle>(figure, new(x, 0, lane));
        builder.draggingPlane = new(0, 0, lane);
        builder.snowMound = set.Place(BuildASnowmanSnowMound.Template, new(x, 0, lane));
        SnowDayFootstepComponent.Of(builder);
        var component = builder.Get<BuildComponentTottle>()!;
        component.home = set.Spot($"{figure.Name}'s place", new(x, 0, lane));
        board.permenentTottles.Add(component);
        board.looseBricks.Add(component);
        return builder;
    }

    private static IEnumerable<Spawnable[]> Toys() => SnowmanBrick.All.Select(brick => new Spawnable[] { new(brick.Template, brick.Picture) });
}
