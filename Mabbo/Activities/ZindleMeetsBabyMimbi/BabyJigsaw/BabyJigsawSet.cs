using Mabbo.Jigsaw;
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A felt board on the wall of the nursery, and two toys that wait beside it.</summary>
public sealed class BabyJigsawSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Title("ZindleMeetsBabyMimbi/J_header");
        set.Light(Nursery.Day());
        set.Loops(SFX.vyb_ambience_scene04_loop, Music.vyb_scene04_loop, SceneEnvironment.Indoors);
        set.Place(Nursery.Room());
        var scene = set.JigsawScene<ZindleMeetsBabyMimbiJigsawSceneController>(BabyPictures.Jigsaws, felt: 0xFFF0CE, frame: Palette.Sky, studs: Palette.Pink);
        scene.sceneProps.Add(set.Place(RockingThing.Of(Toys.Teddy(), SFX.vyb_seat_ontap, lean: 9), new(-7.3f, .5f, 1.5f), yaw: 165, scale: 2f));
        scene.sceneProps.Add(set.Place(RockingThing.Of(Toys.Duck(), SFX.vyb_couch_ontap, lean: 9), new(7.3f, .5f, 1.5f), yaw: 195, scale: 2f));
    }
}
