using Mabbo.Jigsaw;

namespace Mabbo.BirthdayParty;

/// <summary>A cream felt board on the wall of the party room, flags above it and balloons at its sides.</summary>
public sealed class PartyJigsawSet : SceneSet
{
    private const float eyeLevel = 3.2f;
    private static readonly Vector3 middle = new(0, eyeLevel, 0);

    private static readonly Model board = new("Felt board", kit =>
    {
        kit.Paint(Palette.White).At(0, 0, 0).Box(18.6f, 10.2f, .5f, .2f, 3);
        kit.Paint(0xFFF1DC, 0).At(0, 0, -.2f).Box(17.8f, 9.4f, .3f, .1f, 2);
    });

    protected override void Build(SetBuilder set)
    {
        set.Title("BirthdayParty/BJ_header");
        PartyRoom.Build(set, Music.ywj_cake_and_candles_loop);
        // Pieces lie flat before the eye.
        set.Camera(at: middle - new Vector3(0, 0, 17), lookAt: middle);
        set.Place(board, middle + new Vector3(0, 1, 4.4f));

        var scene = set.Place<BirthdayPartyJigsawSceneController>();
        scene.controller = new();
        scene.jigsawContainer = set.Jigsaw(scene.controller, [.. PartyPictures.Jigsaws.Select(snapshot => snapshot.Picture)], middle);
        (scene.puzzleBoard, scene.jigsawHintPanel) = (scene.jigsawContainer.puzzleBoard, scene.jigsawContainer.jigsawHintPanel);
        scene.collectableObject = set.Place(CollectableObject.Template);
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.collectableObject.activeSceneCheckObject = scene.confetti.activeSceneCheckObject = scene;

        scene.sceneProps.AddRange(PartyRoom.HangFlags(set));
        foreach (int side in new[] { -1, 1 }) scene.sceneProps.Add(set.Place(WallBalloons.Template, new(side * 10.4f, 3.5f, 4)));
    }
}
