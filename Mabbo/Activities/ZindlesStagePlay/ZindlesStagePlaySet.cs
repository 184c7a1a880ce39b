/*
 * Puts the theatre together and hands its pieces to the scene controller. Build places the
 * controller first and then fills its fields, step by step, since later pieces need earlier ones:
 * the chest needs the board, the worlds need the chest, and the audience needs the curtains.
 * BuildBoard makes the ground and the building plates, BuildHouse the fixed scenery, and
 * HangCurtains both halves with the figure that peeps out between them.
 */
using Mabbo.AI;
using Mabbo.UI;
using static Mabbo.ZindlesStagePlay.StagePlayDynamicBasePlateWidth;

namespace Mabbo.ZindlesStagePlay;

/// <summary>A little theatre with a red curtain. Behind it is another world for each play.</summary>
public sealed class ZindlesStagePlaySet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        // On a narrow screen the whole cast finds room, too.
        set.Camera(at: new(0, 5.6f, -24), lookAt: new(0, 3.0f, 0), fieldOfView: Screen.Aspect < 1.6f ? 35 : 31);
        set.Light(StageLight.Summer);
        set.Title("ZindlesStagePlay/TQZ_header");
        set.Loops(ambience: SFX.tqz_ambience_audience_quiet, music: Music.tqz_04_curtain_up,
            environment: Audio.AbstractSceneAudioPlayer.SceneEnvironment.Indoors, loudness: -1.6f);
        set.LearningGoals();

        // Its Awake subscribes to the curtains, the postcards and the toys of every stage, so
        // these fields must be filled by the time it runs.
        var scene = set.Place<ZindlesStagePlaySceneController>();
        var board = scene.brickBuildingController = BuildBoard(set);
        var chest = scene.stagePlayDispenserController = set.Chest(scene, board);
        scene.stagePlayMusicController = set.Place<StagePlayMusicController>();
        scene.stagePlayPropRespawnController = set.Place<StagePlayPropRespawnController>().With(lost => lost.xEdgeOffset = 2.6f);
        // The width is an upper limit: the controller's Start narrows it on a small screen. With
        // the right edge at 9 and the area at 0 it becomes 2 * (9 - 3.6) = 10.8.
        scene.bounds = set.Place<AgentBounds>("Where figures walk").With(area => (area.width, area.depth) = (15, 2));
        // The order of World.All is the order in which NextStage goes round. The first one is the
        // stage that the play starts with, and FirstPlay fills the same one.
        scene.stageElements = [.. World.All.Select(world => world.Put(set, chest))];
        FirstPlay.SetUp(set, board, scene.stageElements[0].Viewport);
        // The mixer finds it.
        set.Place(ScreenSplatEffect.Template).splatColor = Palette.Pink;
        scene.backgroundUISwapper = Postcards.Pile(set, [.. scene.stageElements.Select(stage => stage.BackgroundUISprite)]);
        Postcards.WayHome(set);
        var hoover = BrickBuildingClearBricksUI.In<StagePlayClerBricksUI>(chest.canvasScaler);
        hoover.clearBricksImage.Rect.Pin(Side.LowerRight, new(-Style.EDGE, Style.EDGE), new(Style.SMALL));
        hoover.sceneCheckObject = scene;
        hoover.sceneController = scene;
        hoover.brickBuildingController = board;
        // Hoover and board know each other, so both sides have to be set.
        board.brickBuildingClearBricksUI = hoover;

        BuildHouse(set);
        HangCurtains(set, scene);
        // Must come after HangCurtains, which sets the two curtains that are put into this list.
        Spectator.Seat(set, set.Place<StagePlayCrowdController>("Audience").With(audience => audience.curtains = [scene.curtainL, scene.curtainR]));
    }

    private static StagePlayBrickBuildingController BuildBoard(SetBuilder set)
    {
        var board = set.Place<StagePlayBrickBuildingController>("Board");
        // Centred at -1 and 2 high, so its top lies at height 0, where the toys stand.
        set.Place<BoxCollider>("Boards to stand on").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 20)));
        // Water splashes on them, too.
        set.Place<BoxCollider>("Boards that get wet").With(ground => (ground.Center, ground.Size, ground.IsTrigger) = (new(0, -1, -.1f), new(60, 2, 9.4f), true))
            .Transform.Layer = Layers.Named(WaterStream.LAYER);
        // Sunk into the boards: only its studs stand out, and whoever walks there stands on them.
        BasePlate Plate(int width) => set.Place(BuildingPlate.Of(width, 0xE3AE74), new(0, -Bricks.Plate, 0));
        var fitting = set.Place<StagePlayDynamicBasePlateWidth>();
        fitting.brickBuildingController = board;
        fitting.basePlateOverrides = [new(AspectRatios.Small, Plate(12)), new(AspectRatios.Normal, Plate(16)), new(AspectRatios.Wide, Plate(22))];
        // The board is given the plates for all three screen shapes. They are read from the
        // overrides, so a further width has to be added only there.
        board.basePlates = [.. fitting.basePlateOverrides.SelectMany(data => data.BasePlates)];
        return board;
    }

    private static void BuildHouse(SetBuilder set)
    {
        set.Place(Playhouse.Boards);
        set.Place(Playhouse.Footlights);
        set.Place(Playhouse.Valance, new(0, 0, Playhouse.ARCH));
        foreach (var side in new[] { ScreenEdges.Left, ScreenEdges.Right })
            set.Place(Playhouse.Pillar, new(side == ScreenEdges.Left ? -9 : 9, 0, Playhouse.ARCH))
                .Add<StagePlayScreenEdgeComponent>(edge => (edge.screenEdge, edge.screenEdgeOffset) = (side, .2f));
    }

    private static void HangCurtains(SetBuilder set, ZindlesStagePlaySceneController scene)
    {
        // Whoever peeps out stands between the two halves.
        const float far = Playhouse.CURTAIN, between = far - .55f, near = far - 1;
        // The camera stands at z = -24, so a smaller z is nearer to the child. The left half hangs
        // 1 behind the right one, and the gap leaves room for the figure at .55 in front of the
        // left.
        var left = scene.curtainL = CurtainCloth.Hang(set, ScreenEdges.Left, inside: 2.1f, far);
        var right = scene.curtainR = CurtainCloth.Hang(set, ScreenEdges.Right, inside: 2.1f, near);
        (left.neighbourCurtain, right.neighbourCurtain) = (right, left);
        scene.stagePlayPropRespawnController.curtain = left;

        var peeping = scene.stagePlayIntroController = set.Place<StagePlayIntroController>("Between the curtains");
        (peeping.curtainL, peeping.curtainR) = (left, right);
        // At x = 1.7 she is behind the right half, the nearer one; at -.25 she has come out past
        // the middle.
        peeping.introHidingTransform = set.Spot("Hides", new(1.7f, .1f, between), yaw: 180);
        peeping.introRevealingTransform = set.Spot("Peeps out", new(-.25f, .1f, between), yaw: 180);
        // This replaces all three angles, so the 180 must be repeated or she would lose her turn
        // towards the child.
        peeping.introRevealingTransform.LocalEulerAngles = new(0, 180, -9);
        // She starts at the same place as introHidingTransform; move both together.
        peeping.introTottle = set.Figure<MabboTottle>(Hobbins.Zindle, new(1.7f, .1f, between));
        // Flat enough for so little room.
        peeping.introTottle.Transform.LocalScale = new(1, 1, .45f);
        // Carried off she would be seen from her side, and gone as soon as the hand opens.
        peeping.introTottle.IsDraggable = false;
    }
}
