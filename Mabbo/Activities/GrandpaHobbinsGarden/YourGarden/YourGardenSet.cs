/*
 * Lays out the garden scene and wires up the sticker game in it. Build places the controller
 * first, because the bird and the game are given it, then the game, whose hoover, places and faces
 * are filled in afterwards. The spots for stickers are set by hand to match the scenery placed
 * further down, so moving a bed or the pond means moving its spots too.
 */
using Mabbo.Stickers;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>A garden in which nothing grows yet. A scarecrow looks after its empty beds, which wait for stickers as fence, pond and lawn do.</summary>
public sealed class YourGardenSet : SceneSet
{
    private const float bedWidth = 4.7f, bedDepth = 2.6f;

    /// <summary>Dark earth in furrows, in a frame of coloured bricks.</summary>
    private static Model Bed(uint colour) => Model.Shared("Empty bed", colour, kit =>
    {
        // A brick is centred at half of high and so stands on the ground, its top at .5. The
        // furrows below reach .34 + .15 = .49 and stay just under the rim.
        const float brick = .58f, thick = .36f, high = .5f;
        kit.Paint(Palette.Chestnut, .15f).At(0, .18f, 0).Box(bedWidth, .36f, bedDepth, .12f, 2);
        for (int i = 0; i < 3; i++) kit.Paint(Palette.Mud, .15f).At(0, .34f, (i - 1) * .72f).Box(bedWidth - .5f, .3f, .46f, .14f, 3);
        foreach (int side in new[] { -1, 1 })
        {
            Row(new(0, side * bedDepth / 2), new(1, 0), bedWidth);
            Row(new(side * bedWidth / 2, 0), new(0, 1), bedDepth);
        }

        // Lays bricks along one side; the Y of these vectors is the z of the scene. The long side
        // gives 4.7 / .58, rounded to 8, so nine bricks .5875 apart; the short side gives 4, so
        // five bricks .65 apart.
        void Row(Vector2 middle, Vector2 along, float length)
        {
            int count = (int)MathF.Round(length / brick);
            for (int i = 0; i <= count; i++)
            {
                // Runs from -.5 to .5 of the length, so the first and last brick sit on the
                // corners, where two rows meet. Both counts are even, so the corner bricks of both
                // rows have the plain colour; an odd count would mix them.
                var at = middle + along * ((float)i / count - .5f) * length;
                kit.Paint(i % 2 == 0 ? colour : Palette.Mix(colour, Palette.White, .45f)).At(at.X, high / 2, at.Y, yaw: along.Y * 90).Box(brick - .03f, high, thick, .12f, 3);
            }
        }
    });

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 7.2f, -18), lookAt: new(0, 2.4f, 0));
        set.Light(Allotment.Light);
        set.Title("GrandpaHobbinsGarden/YG_header");
        set.Loops(ambience: SFX.tqw_ambience_scene_04_loop, music: Music.tqw_04_garden);

        var scene = set.Place<StickerSceneController>();
        set.Place(SkyBirds.CarrotThief, new(0, 4, 2.4f), scale: .8f).activeSceneCheckObject = scene;
        // The cast below relies on the hoover template given here. Its wind must be set, as
        // HooverStickers plays it.
        scene.stickerGame = set.StickerGame(scene, YourGardenHoover.Template, GardenStickers.All);
        ((YourGardenHoover)scene.stickerGame.stickerHooverObject).wind = set.Place(YourGardenHoover.Wind, new(11, 3.5f, -5));

        // Also the spot from which the controller has the first sticker come out, so it leads the
        // list of places.
        scene.firstBed = set.Spot("In the first bed", new(-5.2f, 1.2f, .7f));
        // On both sides of the scarecrow they lie lower: one sees his arms.
        var beds = new Vector3[] { new(-1.75f, .7f, .7f), new(1.75f, .7f, .7f), new(4.2f, 1.2f, .7f), new(6.6f, 1.2f, .7f) };
        scene.stickerGame.places = [scene.firstBed, .. beds.Select(at => set.Spot("In a bed", at))];
        // On both sides of the pond.
        scene.stickerGame.sparePlaces = [.. new Vector3[] { new(-5.2f, 0, -3), new(-2, 0, -4), new(5.6f, 0, -3) }.Select(at => set.Spot("On the lawn", at))];
        // The scarecrow's.
        scene.stickerGame.faces = [new(0, 85)];

        Allotment.Behind(set, hasBeds: false, sky: 5.5f);
        // Beds of 4.7 at these distances leave gaps of .8. The left one holds one spot, the others
        // two each.
        foreach (var (x, colour) in new[] { (-5.5f, Palette.Sunflower), (0, Palette.Coral), (5.5f, Palette.Sky) }) set.Place(Bed(colour), new(x, 0, .7f));
        // Sunk by .75, so that the foot of his pole is below the ground and the hem of his coat
        // hangs at about .27. At z 2.3 he stands just behind the middle bed, which ends near 2.
        set.Place(Scarecrow.Template, new(0, -.75f, 2.3f), scale: 1.02f);
        foreach (var (x, z, height) in new[] { (-10.4f, 4.4f, 4.2f), (-9.3f, 4.9f, 3.2f), (10.6f, 4.2f, 3.6f) })
            set.Place(TappableTree.Of(Plants.Sunflower(height), lean: 7), new(x, 0, z), yaw: 180);
        foreach (float x in new[] { -3.4f, 3.5f }) set.Place(TappableTree.Of(GardenThings.Beans, lean: 9, seconds: 1.6f), new(x, 0, 4.4f), yaw: 180);
        set.Place(GardenPond.Template, new(2.4f, 0, -3.3f));
        foreach (var (x, z, colour) in new[] { (-7.2f, -2.6f, Palette.Pink), (-6.2f, -3.3f, Palette.White), (7.4f, -2.2f, Palette.White) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180);
        foreach (var (x, z) in new[] { (-1.7f, -1.9f), (-2.4f, -3.3f), (-1.7f, -4.7f) }) set.Place(Stones.Step(.66f), new(x, 0, z));
        set.Place(Allotment.Ground(set, (new(0, -3.6f), new(20, 5))));
        set.Place(TappableLawn.Template);
    }
}
