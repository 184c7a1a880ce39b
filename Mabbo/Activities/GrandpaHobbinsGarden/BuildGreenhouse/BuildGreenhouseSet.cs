using Mabbo.AI;
using Mabbo.UI;
using static Mabbo.BuildingBrick;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>The lawn in Grandpa's garden: a plate with the door of a greenhouse, a sign that shows what it could become, and a child on each side.</summary>
public sealed class BuildGreenhouseSet : SceneSet
{
    /// <summary>Before the plate, where the children stand and where tapped bricks fall.</summary>
    private const float lane = -2.3f;

    /// <summary>Sunny tiles, from which the green plate stands out.</summary>
    private static readonly Model terrace = new("Terrace", kit =>
    {
        const float tile = 1.42f, gap = .07f;
        kit.Paint(Palette.Sand, .2f).At(0, 0, 0).Slab(Outline.RoundRect(9 * tile + .3f, 3 * tile + .3f, .4f, 5), .07f, .03f);
        for (int i = 0; i < 27; i++)
            kit.Paint((i + i / 9) % 2 == 0 ? 0xF8E0B4u : 0xFBEBCBu, .35f).At((i % 9 - 4) * tile, .05f, (i / 9 - 1) * tile).Slab(Outline.RoundRect(tile - gap, tile - gap, .16f, 4), .07f, .03f);
    });

    private static readonly uint[] colours = [Palette.Coral, Palette.Sunflower, Palette.Sky, Palette.Lavender];

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.6f, -23), lookAt: new(0, 4.6f, 0));
        set.Light(Allotment.Light);
        set.Title("GrandpaHobbinsGarden/BG_header");
        var transition = set.Loops(ambience: SFX.tqw_ambience_scene_01_loop, music: Music.tqw_01_build_greenhouse, loudness: -1);
        // On a narrow screen the children stand beside the arrows, not behind them.
        transition.fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<BuildAGreenhouseSceneController>();
        set.Place(SkyBirds.CarrotThief, new(0, 7, 11), scale: 1.2f).activeSceneCheckObject = scene;
        scene.soundBank = set.Place<BrickBuildingSoundBank>();
        var board = scene.brickBuildingController = set.Place<ChallengeBrickBuildingController>("Board");
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 20)));
        board.basePlates = [set.Place(BuildingPlate.Of(10, Palette.Leaf))];
        // Whoever walked past a door on the lawn any nearer would walk in it, and any farther off the edge of the picture would cut off his boots.
        set.Place<WalkableGround>("Lawn", new(0, 0, -2.2f)).With(lawn => (lawn.width, lawn.depth, lawn.margin) = (40, 14, .85f));
        set.WalkAround(board.basePlates);
        board.challengeBuildDefinitions = [.. GreenhouseModels.All.Select(model => model.Definition)];

        var door = set.Place(BuildAGreenhouseDoorProp.Template, new(0, Bricks.Plate, 0));
        board.anchoredBricks.Add(door.Get<BuildComponent>()!);
        // Whoever has dug before it, or fetched a brick, steps aside.
        set.Spot("House", new(0, 1.8f, 0)).Add<StaysInSight>(house => house.half = 5);

        scene.tobbleTottle = Builder(set, board, GardenFolk.Tobble, -1, GreenhousePieces.LeftRoof, GreenhousePieces.Tulip);
        scene.zindleTottle = Builder(set, board, GardenFolk.Zindle, 1, GreenhousePieces.RightRoof, GreenhousePieces.Cactus);

        var cloud = set.CloudFor<BuildAGreenhouseBrickBuildingUIElement>(board, scene, transition, Pieces());
        cloud.zSpawnPlane = lane;
        (scene.dispenser, scene.brickBuildingClearBricksUI) = (cloud, board.brickBuildingClearBricksUI!);

        var sign = scene.sign = set.Place(GreenhouseSign.Template, new(-8.2f, 0, 3.4f));
        (sign.brickBuildingController, board.inspirationPrompt) = (board, sign);
        sign.inspirationSprite.Sprite = BuildAGreenhouseInspirationSign.PictureOf(board.challengeBuildDefinitions[0]);
        sign.screenTransform = set.Spot("Across the screen", new(0, 4.15f, -8));
        sign.screenTransform.LocalScale = new(1.8f);
        sign.screenBG.Transform.Position = sign.screenTransform.Position + new Vector3(0, 0, .1f);

        Fork(set, scene, door);
        (scene.confettiCelebration, scene.confettiParticlesLeft, scene.confettiParticlesRight) =
            (set.Place(ConfettiCelebration.Template), set.Place(SceneEffects.Confetti, new(-4, 5, -1.5f)), set.Place(SceneEffects.Confetti, new(4, 5, -1.5f)));
        scene.confettiCelebration.activeSceneCheckObject = scene;

        set.Place(terrace, new(0, 0, .1f));
        Allotment.Behind(set, hasGreenhouse: false);
        set.Place(Allotment.Ground(set, (new(0, -2), new(22, 8))));
        set.Place(TappableLawn.Template);
    }

    /// <param name="side">-1 for the left.</param>
    private static BuildAGreenhouseTottle Builder(SetBuilder set, ChallengeBrickBuildingController board, Figure figure, int side,
        params GreenhousePiece[] pieces)
    {
        const float home = 6.9f, beside = 18.5f;
        var builder = set.Figure<BuildAGreenhouseTottle>(figure, new(side * home, 0, lane));
        builder.draggingPlane = new(0, 0, lane);
        // The child can take them as soon as they have brought their bricks.
        builder.IsTappable = builder.IsDraggable = false;
        builder.stackingTower = set.Place<WobblingTowerActivity>($"Where {figure.Name} brings bricks", new(side * home, 0, lane));
        builder.stackingTower.baseAttachPoint = builder.TopOfHead;
        // A straw hat is higher than a tuft of hair.
        if (figure == GardenFolk.Zindle) builder.TopOfHead.Transform.LocalPosition += Vector3.UnitY * .34f;
        foreach (var (piece, i) in pieces.Select((piece, i) => (piece, i)))
        {
            var brick = set.Place(piece.Template, new(side * (beside + i * 5), 0, 0));
            // From the head towards the house. The pot flies on over the roof: on its slope nothing would stand.
            (brick.IsTouchable, brick.dropPropVelocity) = (false, i == 0 ? new(side * -4.8f, 2, 0) : new(side * -9, 6, 0));
            var component = brick.Get<BuildComponent>()!;
            component.Enabled = false;
            board.looseBricks.Add(component);
            builder.bricksForCollection.Add(brick);
        }
        var own = builder.Get<BuildComponentTottle>()!;
        board.permenentTottles.Add(own);
        board.looseBricks.Add(own);
        return builder;
    }

    private static void Fork(SetBuilder set, BuildAGreenhouseSceneController scene, BuildAGreenhouseDoorProp door)
    {
        List<MabboTottle> builders = [scene.tobbleTottle, scene.zindleTottle];
        var fork = scene.pitchfork = set.Place(Toys.Pitchfork.As<DiggingProp>(), new(0, 2, .2f), yaw: 180);
        fork.holdPosition = HoldPosition.BothHands;
        fork.groundLevel = 1.45f;
        fork.dragRotation = new(0, 180, 0);
        fork.draggingPlane = new(0, 0, lane);
        fork.AddHandsOf(builders);
        fork.Transform.Add<BaseSeekTapAction>(way => (way.shouldRun, way.shouldTurnToCameraAfter) = (true, true));
        fork.Transform.Add<BaseHoldableInteraction>();
        fork.Transform.Add<TapPlayBaseProp>(tapPlay => tapPlay.tottles = [.. builders.Select(builder => builder.Get<TapPlayTottleBehaviour>()!)]);

        scene.doorInvitation = door.Transform.Add<BuildAGreenhouseDoorInvitationToPlay>();
        (scene.doorInvitation.pitchforkProp, scene.doorInvitation.pitchforkOrigin) = (fork, set.Spot("Place of the fork", new(2.8f, .3f, -3.9f)));

        var digging = set.Place<BuildAGreenhouseIncidentalDiggingActivity>();
        digging.reactiveTottles = builders;
        foreach (var at in new Vector3[] { new(-4.6f, 0, -4.4f), new(-.6f, 0, -5), new(5.6f, 0, -4.4f) })
        {
            var hole = set.Place(BuildAGreenhouseDiggingHole.Template, at);
            (hole.BrickBuildingController, hole.bricks) = (scene.brickBuildingController, [.. GreenhousePieces.All.Select(piece => piece.Template)]);
            digging.diggingHoles.Add(hole);
            foreach (var builder in builders.OfType<BuildAGreenhouseTottle>()) builder.holes.Add(hole);
            fork.attachPoints.Add(hole.forkPoint);
        }
        scene.diggingHoleActivity = digging;
    }

    private static IEnumerable<Spawnable[]> Pieces() =>
    [
        [GreenhousePieces.LeftRoof, GreenhousePieces.LargeLeftRoof], [GreenhousePieces.RightRoof, GreenhousePieces.LargeRightRoof],
        [GreenhousePieces.Tomatoes, GreenhousePieces.Sunflower],
        // What the houses are made of comes first, and a narrow pot where the cloud ends: a long brick would stick out there.
        [new(BuildAGreenhouseDoorProp.Template, BuildAGreenhouseDoorProp.Portrait.Picture), Plain(Six, 1)[0]],
        [GreenhousePieces.Tulip, GreenhousePieces.Cactus], Plain(Six, 1), Plain(Four, 0), Plain(Two, 1), Plain(One, 2),
        Plain(Arch, 3),
    ];

    /// <summary>One kind in all colours, beginning with the given one.</summary>
    private static Spawnable[] Plain(Func<uint, BuildingBrick> kind, int first) =>
        [.. Enumerable.Range(first, colours.Length).Select(turn => kind(colours[turn % colours.Length]))
            .Select(brick => new Spawnable(BuildAGreenhouseStackableProp.Of(brick), brick.Picture))];
}
