/*
 * Puts together a heap of earth and the flower pieces that GrowingItemBase grows on it. Water
 * reaches the patch through its pouring target; the base class counts the seconds, asks for the
 * next piece here and attaches it to the root or to the top of the piece below. Each piece is a
 * GrowingFlower whose animator answers the triggers of GrowingItem, and the lengths of its clips
 * decide when growing and withering are over.
 */
namespace Mabbo.Effects;

/// <summary>A heap of earth on which a smiling flower grows: two pieces of stem, then its head.</summary>
public class FlowerPatch : GrowingItemBase
{
    private static readonly Model earth = new("Heap of earth", kit => kit
        .Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(1.05f, .36f, .8f, 5).Paint(Palette.Cocoa, .15f).At(0, .24f, 0).Ball(.52f, .16f, .42f, 4));

    /// <summary>Its flower faces +z.</summary>
    public static Template<FlowerPatch> Of(uint petals) => new("Flower patch", (patch, parts) =>
    {
        parts.Add(earth);
        patch.startingAttachPoint = parts.Add<AttachPoint>("Root", new(0, .34f, 0));
        patch.growingItemTemplates = [GrowingFlower.Stem, GrowingFlower.Stem, GrowingFlower.Head(petals)];
        var wet = parts.Add<GrowingPouringTarget>("Thirsty earth", new(0, .5f, 0));
        wet.targetOffset = 3.5f;
        wet.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, -.2f, 0), new(2.2f, .7f, 1.7f), true));
        // The base class subscribes to the targets of this list in Awake, so one added later would
        // not water anything.
        patch.pouringWaterTargets = [wet];
        parts.TouchBox(new(0, .2f, 0), new(2, .5f, 1.5f));
    });

    /// <summary>
    /// Asked before the new piece joins the list, so the count is its place: 0 and 1 give stems, 2
    /// the head. Beyond that the last template repeats.
    /// </summary>
    protected override GrowingItem CreateNewGrowingItem() => Create(growingItemTemplates[Math.Min(CurrentItems.Count, growingItemTemplates.Count - 1)]);

    protected override void HandleTap()
    {
        // Only for show: a tap on the earth doesn't put off withering, as a tap on a piece does.
        Sounds.Play(SFX.emb_item_spawn, Transform);
        this.Wobble();
    }
}

/// <summary>A piece of a flower. It springs up, sways, and twirls when it is tapped.</summary>
public class GrowingFlower : GrowingItem
{
    private static readonly Model stem = new("Stem piece", kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Cylinder(.15f, 1, .05f, 16, 2);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Leaf, .4f).At(side * .45f, .52f + side * .12f, 0, roll: side * 26).Ball(.42f, .09f, .22f, 4);
    });

    private static Model Blossom(uint petals) => Model.Shared("Smiling blossom", petals, kit =>
    {
        kit.Paint(Palette.Fern).At(0, 0, 0).Cylinder(.15f, .5f, .05f, 16, 2);
        kit.Group(ModelKit.PlaceOf(new(0, 1.05f, .12f), pitch: -8), () =>
        {
            kit.Paint(petals).At(0, 0, 0).Extrude(Outline.Petals(8, .62f, 1.02f, 7), .26f, .11f, 3).Paint(Palette.Sunflower).At(0, 0, .1f).Ball(.56f, .56f, .22f, 6);
            foreach (int side in new[] { -1, 1 })
                kit.Paint(Palette.Cocoa, .9f).At(side * .19f, .09f, .29f).Ball(.065f, .095f, .04f, 4).Paint(Palette.Coral, .3f).At(side * .33f, -.06f, .25f).Ball(.075f, .05f, .03f, 3);
            kit.Paint(Palette.Cocoa, .6f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.14f, -.10f, .30f), new(0, -.22f, .32f), new(.14f, -.10f, .30f)), .025f, 6);
        });
    });

    private static readonly Repertoire movements = Movements("Sprouting", "Withering");

    /// <summary>
    /// Reads stem while the class is initialised, so stem must be declared above it.
    /// </summary>
    public static readonly Template<GrowingFlower> Stem = Piece("Stem", stem, height: 1);

    public static Template<GrowingFlower> Head(uint petals) => Piece("Blossom", Blossom(petals), height: 2);

    /// <summary>
    /// These names must match clips in the repertoire: the base class takes .9 and 1.3 seconds from
    /// them, and would keep its .5 if it found none.
    /// </summary>
    protected override string growing { get; set; } = "Sprouting";
    protected override string withering { get; set; } = "Withering";

    protected override void PlayGrowingSound() => Sounds.Play(SFX.rem_flower_spin, Transform);

    protected override void HandleTap()
    {
        base.HandleTap();
        Sounds.Play(SFX.rem_flower_spin, Transform);
    }

    private static Template<GrowingFlower> Piece(string name, Model look, float height) => new(name, (piece, parts) =>
    {
        // Must be the first child, because the clips move Children[0]. The top attach point stays
        // outside it, so a twirl or squash does not shake the pieces above.
        piece.group = parts.Spot("Look");
        parts.Add(look, under: piece.group);
        piece.attachPointTop = parts.Add<AttachPoint>("Top", new(0, height, 0));
        parts.With<Animator>().Repertoire = movements;
        parts.TouchBox(new(0, height / 2, 0), new(1.3f, height, .5f));
    });

    /// <summary>How a piece of any flower moves; its first child is what is seen.</summary>
    /// <param name="growing">The names of its clips.</param>
    public static Repertoire Movements(string growing, string withering)
    {
        var all = new Repertoire();
        all.Add(new Clip("Swaying", 3.2f, (piece, t) => Show(piece, Vector3.One, new(0, 0, 2.5f * Beat.Swing(t))), loops: true));
        all.Add(new Clip(growing, .9f, (piece, t) =>
        {
            // The width is full at t = .625, ahead of the height, and the elastic curve lets the
            // height spring past 1 before it settles.
            float up = Easing.Elastic.Out(t), wide = Easing.Back.Out(MathF.Min(1, t * 1.6f));
            Show(piece, new(wide, up, wide), new(0, 90 * (1 - wide), 0));
        }, on: "Grow"));
        // Squashes to .88 at t = .25, stretches to 1.04 at .75 and is back at 1 in the end; a
        // whole turn ends where it began.
        all.Add(new Clip("Twirling", .8f,
            (piece, t) => Show(piece, new(1, 1 - .16f * MathF.Sin(t * MathF.Tau) * (1 - t), 1), new(0, 360 * Beat.Rise(t, 0, .8f), 0)), on: "Tap"));
        // It hangs its head, and shrinks away.
        all.Add(new Clip(withering, 1.3f, (piece, t) => Show(piece, new(1 - Beat.Rise(t, .45f, 1)), new(0, 0, 55 * Beat.Rise(t, 0, .6f))), on: "Wither"));
        return all;

        // Sets size and turn outright, so nothing of the clip before is left over.
        static void Show(Transform piece, Vector3 size, Vector3 turn) => (piece.Children[0].LocalScale, piece.Children[0].LocalEulerAngles) = (size, turn);
    }
}
