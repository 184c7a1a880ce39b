using Mabbo.Jigsaw;
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A felt board on the wall of the nursery, and two toys that wait beside it.</summary>
public sealed class BabyJigsawSet : SceneSet
{
    private const float blockHeight = 2.3f;

    protected override void Build(SetBuilder set)
    {
        set.Title("ZindleMeetsBabyMimbi/J_header");
        set.Light(Nursery.Day());
        set.Loops(SFX.vyb_ambience_scene04_loop, Music.vyb_scene04_loop, SceneEnvironment.Indoors, loudness: 1);
        set.Place(Nursery.Room());
        var scene = set.JigsawScene<ZindleMeetsBabyMimbiJigsawSceneController>(BabyPictures.Jigsaws, felt: 0xFFF0CE, frame: Palette.Sky, studs: Palette.Pink);
        // On toy blocks, above the arrows. On a narrow screen only their edges would be seen: there they stand outside.
        float beside = Utils.IsWideScreenDevice ? 7.4f : 12;
        foreach (var (x, toy, block,
            sound) in new[] { (-beside, Toys.Teddy(), Palette.Lavender, SFX.vyb_seat_ontap), (beside, Toys.Duck(), Palette.Coral, SFX.vyb_couch_ontap) })
        {
            set.Place(Block(block), new(x, 0, 1.5f), yaw: 180 + x * 2);
            var onBlock = set.Place(RockingThing.Of(toy, sound, lean: 9), new(x, blockHeight, 1.5f), yaw: 180 + x * 2, scale: 1.7f);
            // It would lie on the board like a stain, and on a narrow screen nobody sees whose it is.
            onBlock.Transform.CastNoShadow();
            scene.sceneProps.Add(onBlock);
        }
    }

    private static Model Block(uint colour) => Model.Shared("Toy block", colour, kit => kit
        .Paint(colour, .5f).At(0, blockHeight / 2, 0).Box(2.7f, blockHeight, 2.2f, .2f, 3)
        .Paint(Palette.White, .3f).At(0, blockHeight / 2, 1.08f).Extrude(Outline.RoundRect(2.1f, blockHeight - .6f, .3f, 5), .08f, .03f));
}
