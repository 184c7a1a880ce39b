using Mabbo.Jigsaw;

namespace Mabbo.BirthdayParty;

/// <summary>A felt board on the wall of the party room, flags at its corners and balloons at its sides.</summary>
public sealed class PartyJigsawSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Title("BirthdayParty/BJ_header");
        PartyRoom.Build(set, SFX.ywj_ambience_loop_04, Music.ywj_cake_and_candles_loop);
        var scene = set.JigsawScene<BirthdayPartyJigsawSceneController>(PartyPictures.Jigsaws, felt: 0xBFE8EE, frame: Palette.Pink, studs: Palette.Sunflower);
        foreach (int side in new[] { -1, 1 })
        {
            // Between them there is room for the stars. A narrow screen has none for flags.
            if (Utils.IsWideScreenDevice)
                scene.sceneProps.Add(set.Place(WelcomePartyBunting.Of(3.4f, flags: 3, sag: .35f), new(side * 5.3f, 10.6f, Rooms.Back - 1.3f)));
            scene.sceneProps.Add(set.Place(WallBalloons.Template, new(side * 8.9f, 5.4f, 4)));
        }
    }
}
