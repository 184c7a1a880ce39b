/*
 * Builds and runs the pieces of a sunflower, which a bed stacks up to four high: a lowest stem,
 * two middle ones and the head. The templates share Furnish for the common parts and Leaf for
 * whatever unfolds. When a piece grows, the inherited movement comes first, and its callback then
 * starts the StemGrower, which has the green filling and the leaves. Sounds depend on how many
 * pieces the bed holds, so a piece must be in the bed's list before it plays its growing sound.
 */
using Mabbo.Audio;

namespace Mabbo.GardenTreehouse;

/// <summary>A piece of a sunflower: it springs up, turns green from below and unfolds its leaves. The last one is the flower.</summary>
public class GrowingItemSunflower : GrowingItem
{
    /// <summary>Of each piece.</summary>
    public const float HEIGHT = 1.25f;
    private const float thickness = .17f;
    private const float flourishDelay = 1.4f;

    /// <summary>
    /// These names have to match those in growing and withering below, because the Animator gets
    /// its movements from here.
    /// </summary>
    private static readonly Repertoire movements = GrowingFlower.Movements("ani_gth_GrowingItem_Sunflower_Growing", "ani_gth_GrowingItem_Sunflower_Withering");

    /// <summary>
    /// Shared by colour and radius: the lowest and the middle stem ask for the same two pairs, so
    /// they can use the same models.
    /// </summary>
    private static Model Stem(uint colour, float radius) => Model.Shared("Sunflower stem", (colour, radius), kit => kit.Paint(colour, .45f).At(0, 0, 0).Cylinder(radius, HEIGHT, .05f, 18, 2));

    private static readonly Model leaf = new("Sunflower leaf", kit => kit
        .Paint(Palette.Leaf, .4f).At(.62f, .05f, 0).Ball(.58f, .10f, .30f, 6).Paint(Palette.Fern, .4f).At(.55f, .13f, 0).Ball(.42f, .04f, .04f, 3));

    private static readonly Model petals = new("Sunflower petals", kit => kit
        .Paint(Palette.Tangerine, .5f).At(0, 0, -.10f, roll: 11).Extrude(Outline.Petals(14, .9f, 1.48f, 6), .16f, .07f, 2)
        .Paint(Palette.Sunflower, .5f).At(0, 0, .04f).Extrude(Outline.Petals(14, .9f, 1.42f, 6), .2f, .08f, 2));

    /// <summary>A friendly face: it looks at the child.</summary>
    private static readonly Model face = new("Sunflower face", kit =>
    {
        // Its own stem, as the head gets none from Piece. The blossom sits 1.15 up and this starts
        // 1.15 below it, so the foot meets the top of the piece underneath.
        kit.Paint(Palette.Fern).At(0, -1.15f, -.12f).Cylinder(thickness, 1, .05f, 18, 2);
        kit.Paint(Palette.Chestnut, .35f).At(0, 0, .08f).Ball(.80f, .80f, .30f, 8);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White, .8f).At(side * .27f, .14f, .33f).Ball(.15f, .19f, .07f, 5).Paint(Palette.Cocoa, .9f).At(side * .25f, .13f, .39f).Ball(.085f, .12f, .04f, 5)
                .Paint(Palette.Rose, .3f).At(side * .47f, -.12f, .28f).Ball(.11f, .07f, .04f, 4);
        kit.Paint(Palette.Cocoa, .6f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.22f, -.16f, .37f), new(0, -.36f, .38f), new(.22f, -.16f, .37f)), .04f, 8);
    });

    /// <summary>
    /// Heights are fractions of HEIGHT: .35 puts a leaf at .35 * 1.25 = .4375. The sides are
    /// swapped between the two pieces, so that leaves alternate up the flower.
    /// </summary>
    public static readonly Template<GrowingItemSunflower> Bottom = Piece("Lowest stem", (-1, .35f, .3f), (1, .6f, .6f)),
        Middle = Piece("Stem", (1, .25f, .25f), (-1, .75f, .7f));

    public static readonly Template<GrowingItemSunflower> Head = new("Sunflower", (piece, parts) =>
    {
        Furnish(piece, parts, new(0, 1.1f, .1f), new(2.5f, 2.6f, .7f));
        var blossom = parts.Spot("Blossom", new(0, 1.15f, .12f), under: piece.group);
        blossom.LocalEulerAngles = new(-6, 0, 0);
        parts.Add(face, under: blossom);
        // An empty spot, because the head has no pale stem to turn green, but the StemGrower still
        // gets a filling.
        piece.stemGrower.filling = parts.Spot("Filling", under: piece.group);
        piece.stemGrower.leafs = [Leaf<LeafGrowerSunflowerHead>(parts, petals, blossom, default, roll: 0, spawnTime: 0)];
        // Its shade would lie on the face of whoever waters it.
        blossom.CastNoShadow();
    });

    public StemGrower stemGrower;
    public AudioPlayer audioPlayer;

    protected override string growing { get; set; } = "ani_gth_GrowingItem_Sunflower_Growing";
    protected override string withering { get; set; } = "ani_gth_GrowingItem_Sunflower_Withering";

    /// <summary>
    /// True only for the fourth piece of a full flower. Without a bed, or with fewer than four
    /// pieces, the pattern fails and the answer is false; the lower pieces of a full flower fail
    /// the comparison.
    /// </summary>
    private bool IsHead => GrowingBase is { CurrentItems: { Count: 4 } pieces } && pieces[3] == this;

    protected override void Awake()
    {
        base.Awake();
        // It grows here: no finger pulls it off.
        IsDraggable = false;
    }

    /// <summary>
    /// Wraps the caller's callback: the stem starts first, then the caller hears of it. The base is
    /// given only this wrapper, so without the inner call the caller would never be told.
    /// </summary>
    public override void Grow(GrowingItemBase growingBase, Action callback) => base.Grow(growingBase, () =>
    {
        stemGrower.Grow(1);
        callback();
    });

    /// <summary>The next thing begins shortly before a movement is over.</summary>
    protected override void SetAnimationClipDurations()
    {
        // Has to come first: the subtractions below shorten the durations that are set here.
        base.SetAnimationClipDurations();
        growingDuration -= .125f;
        witheringDuration -= .05f;
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        if (IsHead) Sounds.Play(SFX.gth_sunflower_spin_flourish);
        else audioPlayer.PlayAudio3D();
    }

    /// <summary>
    /// Needs a bed. The count includes this piece, so the first one finds 1; the second finds 2 and
    /// takes the default sound.
    /// </summary>
    protected override void PlayGrowingSound()
    {
        int pieces = GrowingBase!.CurrentItems.Count;
        Sounds.Play(pieces switch { 1 => SFX.gth_sunflower_grow_stage_01, 3 => SFX.gth_sunflower_grow_stage_03, 4 => SFX.gth_sunflower_grow_stage_final_04,
            _ => SFX.gth_sunflower_grow_stage_02 });
        // The flourish follows 1.4 seconds after the final growing sound has begun.
        if (pieces == 4) StartRoutine(Utils.DoAfter(flourishDelay, () => Sounds.Play(SFX.gth_sunflower_spin_flourish)));
    }

    private static Template<GrowingItemSunflower> Piece(string name, params (int Side, float Height, float SpawnTime)[] leaves) => new(name, (piece, parts) =>
    {
        Furnish(piece, parts, new(0, HEIGHT / 2, 0), new(1.5f, HEIGHT, .7f));
        // The pale stem has radius .15 and the green filling .17, so the green one covers it
        // instead of flickering in the same surface.
        parts.Add(Stem(0xB9DC7A, thickness - .02f), under: piece.group);
        piece.stemGrower.filling = parts.Add(Stem(Palette.Fern, thickness), under: piece.group);
        // The leaf model points along +x. A roll of 24 lifts it to the right, and 156, which is
        // 180 - 24, lifts it just as far to the left.
        piece.stemGrower.leafs =
            [.. leaves.Select(one => Leaf<LeafGrower>(parts, leaf, piece.group, new(0, one.Height * HEIGHT, 0), roll: one.Side > 0 ? 24 : 156, one.SpawnTime))];
    });

    /// <summary>
    /// Has to run before anything else in a template: the rest hangs its models under group and
    /// fills in stemGrower, both of which are set here.
    /// </summary>
    private static void Furnish(GrowingItemSunflower piece, Parts parts, Vector3 middle, Vector3 size)
    {
        piece.group = parts.Spot("Look");
        // The next piece stands here. The bed reckons with the same HEIGHT when it moves its
        // pouring target: with two pieces, 2 * 1.25 - .5 = 2 above the root.
        piece.attachPointTop = parts.Add<AttachPoint>("Top", new(0, HEIGHT, 0));
        piece.stemGrower = parts.With<StemGrower>();
        piece.audioPlayer = parts.With<AudioPlayer>();
        piece.audioPlayer.oneshotSFX = SFX.mhc_flower_spin;
        parts.With<Animator>().Repertoire = movements;
        parts.TouchBox(middle, size);
    }

    /// <summary>
    /// The look hangs under the grower and so takes on its place and roll. For the head, T is a
    /// grower of its own kind and the look is the ring of petals.
    /// </summary>
    private static T Leaf<T>(Parts parts, Model look, Transform under, Vector3 at, float roll, float spawnTime) where T : LeafGrower, new()
    {
        var grower = parts.Add<T>("Leaf", at, under: under);
        grower.Transform.LocalEulerAngles = new(0, 0, roll);
        (grower.spawnTime, grower.group) = (spawnTime, parts.Add(look, under: grower));
        return grower;
    }
}
