using Mabbo.Stickers;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A garden in which nothing grows yet: three beds of dark earth wait for stickers.</summary>
public sealed class YourGardenSet : SceneSet
{
    private static readonly Model bed = new("Empty bed", kit =>
    {
        kit.Paint(Palette.Wood, .4f).At(0, .2f, 0).Box(5.4f, .44f, 3, .14f, 2).Paint(Palette.Chestnut, .15f).At(0, .28f, 0).Box(5, .44f, 2.6f, .14f, 2);
        for (int i = 0; i < 3; i++) kit.Paint(Palette.Mud, .15f).At(0, .46f, (i - 1) * .82f).Box(4.6f, .26f, .5f, .12f, 3);
    });

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 7.2f, -18), lookAt: new(0, 2.4f, 0));
        set.Light(Allotment.Light);
        set.Title("GrandpaHobbinsGarden/YG_header");
        set.Loops(ambience: SFX.tqw_ambience_scene_04_loop, music: Music.tqw_04_garden);

        var scene = set.Place<StickerSceneController>();
        scene.stickerGame = set.StickerGame(scene, YourGardenHoover.Template, GardenStickers.All);
        ((YourGardenHoover)scene.stickerGame.stickerHooverObject).wind = set.Place(YourGardenHoover.Wind, new(11, 3.5f, -5));

        Allotment.Behind(set, hasBeds: false);
        foreach (var (x, z) in new[] { (-6.2f, .9f), (0f, .9f), (6.2f, .9f) }) set.Place(bed, new(x, 0, z));
        foreach (var (x, z, height) in new[] { (-10.4f, 4.4f, 4.2f), (-9.3f, 4.9f, 3.2f), (2.2f, 5f, 3.3f), (10.6f, 4.2f, 3.6f) }) set.Place(TappableTree.Of(Plants.Sunflower(height), lean: 7), new(x, 0, z), yaw: 180);
        set.Place(Allotment.Ground(set, (new(0, -3.6f), new(20, 5))));
        set.Place(TappableLawn.Template);
    }
}
