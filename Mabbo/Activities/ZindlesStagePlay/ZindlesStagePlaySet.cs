namespace Mabbo.ZindlesStagePlay;

/// <summary>A little theatre with a red curtain. Behind it is another world for each play.</summary>
public sealed class ZindlesStagePlaySet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -24), lookAt: new(0, 3.4f, 0), fieldOfView: 31);
        set.Light(Moods.Room with { Beam = null });
        set.Title("ZindlesStagePlay/TQZ_header");
        set.Loops(ambience: SFX.tqz_ambience_audience_quiet, environment: Audio.AbstractSceneAudioPlayer.SceneEnvironment.Indoors);
        set.LearningGoals();

        var scene = set.Place<ZindlesStagePlaySceneController>();
        var board = scene.brickBuildingController = set.Place<BrickBuildingController>("Board");
        scene.stagePlayMusicController = set.Place<StagePlayMusicController>();
        set.Place<BoxCollider>("Boards to stand on").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 20)));
        set.Place(Playhouse.Boards);
        set.Place(Playhouse.BackWall);
        board.basePlates = [set.Place(BuildingPlate.Of(18, Palette.Wood))];

        var chest = scene.stagePlayDispenserController = set.Chest(scene, board);
        var garden = set.Place<StagePlayStageElement>("Garden");
        (garden.stageMusic, garden.stageAmbience, garden.light) = (Music.tqz_05_garden_stroll, SFX.tqz_ambience_garden_loop, Moods.Garden);
        (garden.viewport, garden.backgroundGroup) = (chest.Row("Garden", StageToys.Garden), set.Spot("Garden scenery"));
        garden.backgroundUISprite = Decals.Flower();
        scene.stageElements = [garden];
    }
}
