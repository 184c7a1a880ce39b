/*
 * Furnishes the three pieces of the far bank and the water before them. BuildCamp, BuildNest and
 * BuildMeadow each fill one piece, and BuildLilies adds pads to the piece it is given. Everything
 * is placed under the caller's transform, so the coordinates are local and the scenery moves with
 * its piece. Isle lays the plates at lawn height for the trees and bushes, while reeds, ducks and
 * pads are set at height 0, the level of the river.
 */
namespace Mabbo.CampingAdventure;

/// <summary>The far bank in three pieces that come round again and again. Each stands on green plates of its own.</summary>
public static class RiverBank
{
    /// <summary>Two of them fill the widest screen.</summary>
    public const float WIDTH = 20;
    public const float DEPTH = 6.8f;
    /// <summary>
    /// Height of the stage's upper face: the planks are .20 thick and centred at STAGE - .1, so
    /// their tops lie at 1.
    /// </summary>
    public const float STAGE = 1;

    private const float lawn = .62f;

    /// <summary>Planks along the water, so that four can stand in a row.</summary>
    private static readonly Model landingStage = new("Landing stage", kit =>
    {
        const int planks = 16;
        // Centred on the origin: 16 planks at steps of .72 run from -5.4 to 5.4, and a width of
        // .68 leaves gaps of .04.
        for (int i = 0; i < planks; i++) kit.Paint(i % 2 == 0 ? Palette.Wood : 0xD9A368, .35f).At((i - (planks - 1) / 2f) * .72f, STAGE - .1f, 0).Box(.68f, .20f, 2.2f, .07f, 2);
        // Posts start .4 under water. The outer pair is 2 long and ends at 1.6, where the white
        // knobs sit; the inner pair ends at 1.1, just above the planks.
        foreach (float x in new[] { -5.7f, -1.9f, 1.9f, 5.7f }) kit.Paint(Palette.Bark, .3f).At(x, -.4f, -.95f).Cylinder(.18f, MathF.Abs(x) > 4 ? 2 : STAGE + .5f, .07f, 12, 2);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .4f).At(side * 5.7f, 1.62f, -.95f).Ball(.2f, .12f, .2f, 3);
    });

    /// <summary>The camp, before which the canoes wait.</summary>
    public static void BuildCamp(SetBuilder set, Transform piece)
    {
        set.Place(landingStage, new(1.2f, 0, -2.7f), under: piece);
        Isle(set, piece, -8, 7);
        set.Place(TappableTree.Of(Plants.Tree()), new(-8, lawn, .6f), yaw: 180, scale: .95f, under: piece);
        Isle(set, piece, 7.6f, 6);
        set.Place(Buildings.Tent(Palette.Sunflower, Palette.Butter, 3), new(8.3f, lawn + .2f, .3f), yaw: 200, scale: .85f, under: piece);
        set.Place(Plants.Reeds(), new(-6.6f, 0, -3.2f), yaw: 180, scale: 1.1f, under: piece);
    }

    /// <summary>A duck and her ducklings among the reeds.</summary>
    public static Transform BuildNest(SetBuilder set, Transform piece)
    {
        Isle(set, piece, -5, 7);
        set.Place(TappableTree.Of(Plants.Fir(Palette.Leaf)), new(-6.4f, lawn + .2f, .8f), under: piece);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(-3.6f, lawn + .1f, 0), yaw: 180, scale: .9f, under: piece);
        Isle(set, piece, 5.5f, 6);
        set.Place(TappableTree.Of(Plants.Tree()), new(5.8f, lawn, .8f), yaw: 180, scale: .85f, under: piece);
        set.Place(TappableTree.Of(Plants.Sunflower(2.6f), lean: 8), new(3.4f, lawn + .1f, -.2f), yaw: 180, under: piece);
        set.Place(Plants.Reeds(), new(-5, 0, -3.1f), yaw: 180, scale: 1.1f, under: piece);
        set.Place(Plants.Reeds(), new(3.6f, 0, -3.1f), yaw: 180, scale: 1.2f, under: piece);
        // The ducks hang under this spot, which is returned so that the caller can handle the
        // family as one.
        var family = set.Spot("Duck family", new(1, 0, -3.4f), under: piece);
        foreach (var (x, z, size) in new[] { (0f, 0f, .85f), (1.15f, -.3f, .45f), (1.75f, .1f, .42f), (2.3f, -.2f, .4f) })
            set.Place(Duck.Of(size), new(x, 0, z), yaw: -70, under: family);
        return family;
    }

    /// <summary>A meadow with toadstools, a stump and the ladybug's brick.</summary>
    public static void BuildMeadow(SetBuilder set, Transform piece)
    {
        Isle(set, piece, -6, 6);
        set.Place(TappableTree.Of(Plants.Fir()), new(-7, lawn + .2f, 1.2f), under: piece);
        set.Place(TappableTree.Of(Plants.Fir(Palette.Leaf)), new(-5, lawn + .2f, .4f), scale: .75f, under: piece);
        set.Place(Stones.Stump(), new(-2.2f, lawn, -.6f), yaw: 180, under: piece);
        Isle(set, piece, 6.5f, 7);
        set.Place(TappableTree.Of(Plants.Tree()), new(7.5f, lawn, .8f), yaw: 180, scale: .9f, under: piece);
        set.Place(TappableBush.Of(Plants.Bush()), new(4.8f, lawn + .1f, 0), yaw: 180, scale: .9f, under: piece);
        set.Place(Plants.Reeds(), new(-8.4f, 0, -3.1f), yaw: 180, scale: 1.1f, under: piece);
    }

    /// <summary>Lily pads near the viewer.</summary>
    public static void BuildLilies(SetBuilder set, Transform piece, int index)
    {
        // Index shifts and turns the pads so that the pieces differ: 0, 1 and 2 put them at x -5,
        // -3 and -1. The smaller second patch lies at 3 for index 0 and at 1 for index 2.
        set.Place(Plants.LilyPads, new(index * 2 - 5, 0, 0), yaw: 180 + index * 70, scale: 1.1f, under: piece);
        if (index != 1) set.Place(Plants.LilyPads, new(3 - index, 0, .7f), yaw: index * 50, scale: .8f, under: piece);
    }

    /// <summary>
    /// Width is the key of the shared model. Whatever else should vary the plate must join that
    /// key, or different plates would share one.
    /// </summary>
    private static void Isle(SetBuilder set, Transform piece, float x, int width) =>
        set.Place(Model.Shared("Isle", width, kit => kit.Plate(width, 4, Palette.Lawn)), new(x, lawn, .6f), under: piece);
}
