using Mabbo.Jigsaw;

namespace Mabbo.BirthdayParty;

/// <summary>A cream felt board on the wall of the party room, flags above it and balloons at its sides.</summary>
public sealed class PartyJigsawSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Title("BirthdayParty/BJ_header");
        PartyRoom.Build(set, SFX.ywj_ambience_loop_04, Music.ywj_cake_and_candles_loop);
        var scene = set.JigsawScene<BirthdayPartyJigsawSceneController>(PartyPictures.Jigsaws);
        scene.sceneProps.AddRange(PartyRoom.HangFlags(set));
        foreach (int side in new[] { -1, 1 }) scene.sceneProps.Add(set.Place(WallBalloons.Template, new(side * 10.4f, 3.5f, 4)));
    }
}
