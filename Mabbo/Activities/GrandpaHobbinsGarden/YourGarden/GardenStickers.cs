/*
 * Builds the toys of the garden, has them photographed onto paper, and hands the pictures on in
 * two ways. Models from here and from other classes go into the list all, whose Find entries pair
 * a toy with its sound, file name, size and angle. Photos gives out the snapshots themselves, and
 * All makes YourGardenSticker templates from the same ones. Static fields are filled from top to
 * bottom, so the models must come first, then all, then Photos.
 */
using Mabbo.Stickers;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>All that belongs into a garden, in the order in which it lies in the tray.</summary>
public static class GardenStickers
{
    /// <summary>One toy, photographed onto paper, and what it says.</summary>
    private sealed record Find(ITemplate<object> Toy, string Sound, string File, float Size = 220, float Yaw = 160)
    {
        /// <summary>
        /// Made once, as the Find is constructed, so Photos and All share one Snapshot per toy.
        /// Size plays no part here: it goes to Sticker.Of.
        /// </summary>
        public Snapshot Photo { get; } = Snapshot.Sticker($"GrandpaHobbinsGarden/stickers/{File}", Toy, yaw: Yaw);
    }

    private static readonly Model grapes = new("Grapes", kit =>
    {
        // Seventeen grapes in rows of 4, 5, 4, 3 and 1. Taking off half of count - 1 centres a
        // row: with five, x runs from -.88 to .88 in steps of .44. Odd ones stand .14 further
        // along z, so that a row is not flat.
        foreach (var (row, count) in new[] { (0, 4), (1, 5), (2, 4), (3, 3), (4, 1) })
            for (int i = 0; i < count; i++) kit.Paint((i + row) % 3 == 0 ? 0x9C62CCu : 0x8450B8u, .8f).At((i - (count - 1) / 2f) * .44f, 2 - row * .4f, i % 2 * .14f).Ball(.28f, 6);
        kit.Paint(Palette.Bark, .4f).At(0, 0, 0).Tube([new(0, 2.1f, 0), new(.06f, 2.5f, 0), new(.3f, 2.72f, 0)], .08f, 9).Paint(Palette.Leaf, .4f).At(-.44f, 2.46f, .1f, roll: 24).Ball(.5f, .32f, .09f, 5);
    });

    /// <summary>So close together that the white rim leaves no gaps in their leaves.</summary>
    private static readonly Model carrots = new("Bunch of carrots", kit =>
    {
        foreach (var (x, z, roll) in new[] { (-.42f, 0f, 17f), (.42f, 0f, -17f), (0f, .3f, 0f) })
            kit.Group(ModelKit.PlaceOf(new(x, 0, z), roll: roll, scale: 2), () =>
            {
                // The last Paint colours nothing in this chain. It is for the two side leaves of
                // the loop below, which set no paint of their own.
                kit.Add(Foods.Carrot).Paint(Palette.Leaf, .4f).At(0, 1.08f, 0).Ball(.15f, .3f, .1f, 5).Paint(Palette.Fern, .4f);
                foreach (int side in new[] { -1, 1 }) kit.At(side * .13f, 1.02f, .03f, roll: -side * 28).Ball(.09f, .24f, .08f, 5);
            });
    });

    private static readonly Model rake = new("Rake", kit =>
    {
        kit.Paint(Palette.Wood, .4f).At(0, 0, 0).Tube([new(0, .5f, 0), new(0, 3.5f, 0)], .1f, 10).Paint(Palette.Teal).At(0, 3.1f, 0).Cylinder(.16f, .6f, .08f, 14).Paint(Palette.Coral).At(0, .5f, 0).Box(1.9f, .22f, .22f, .09f, 2);
        // Six tines from x = -.85 to .85, which keeps them under the bar of 1.9.
        for (int i = 0; i < 6; i++) kit.Paint(Palette.Silver, .8f).At((i - 2.5f) * .34f, .2f, 0).Box(.11f, .5f, .11f, .04f);
        foreach (var (x, roll, colour) in new[] { (-.8f, 20f, Palette.Tangerine), (.1f, -14f, Palette.Sunflower), (.85f, 30f, Palette.Coral) }) kit.Paint(colour, .4f).At(x, .16f, .2f, roll: roll).Ball(.4f, .24f, .09f, 5);
    });

    private static readonly Model strawberryPlant = new("Strawberry plant", kit =>
    {
        // Sine and cosine with unlike steps scatter the nine leaves without chance, so the plant
        // looks the same at each build: the first lies at x 0, y 1.67, the second at about .78,
        // 1.20.
        for (int i = 0; i < 9; i++) kit.Paint(i % 2 == 0 ? Palette.Leaf : Palette.Fern, .4f).At(MathF.Sin(i * 2.1f) * .9f, 1.25f + MathF.Cos(i * 1.7f) * .42f, -.1f, roll: i * 40).Ball(.55f, .38f, .2f, 5);
        foreach (var (x, y, roll) in new[] { (-.85f, .1f, 10f), (.05f, -.1f, -5f), (.9f, .15f, -12f) }) kit.Group(ModelKit.PlaceOf(new(x, y, .4f), roll: roll, scale: 1.35f), () => kit.Add(Foods.Strawberry));
        kit.Group(ModelKit.PlaceOf(new(.35f, 1.65f, .3f), pitch: -12), () => kit.Blossom(Palette.White, .26f));
    });

    /// <summary>
    /// The shaft has no At of its own and keeps the blade's, so it runs from y = 1.35 to 2.05 and
    /// joins blade and handle.
    /// </summary>
    private static readonly Model trowel = new("Trowel", kit => kit
        .Paint(Palette.Silver, .8f).At(0, .85f, 0).Extrude(Outline.Fillet([new(0, -.95f), new(.55f, -.2f), new(.5f, .6f), new(-.5f, .6f), new(-.55f, -.2f)], .2f, 4, closed: true), .16f, .06f, 2).Tube([new(0, .5f, 0), new(0, 1.2f, 0)], .1f, 9)
        .Paint(Palette.Coral).At(0, 1.9f, 0).Cylinder(.21f, 1.2f, .1f, 18, 2).Paint(Palette.Mud, .2f).At(-.1f, .35f, .12f).Ball(.36f, .26f, .16f, 5));

    private static readonly Template<SpinningWheels> wheelbarrow = new("Wheelbarrow on paper", (_, parts) => parts.Barrow());

    /// <summary>
    /// A model declared below this list would still be null when its Find takes the photo.
    /// </summary>
    private static readonly Find[] all =
    [
        new(Foods.Pumpkin, SFX.tqw_sticker_pumpkin, "pumpkin", 260),
        new(carrots, SFX.tqw_sticker_carrot_patch, "carrots", 270),
        new(Bugs.Butterfly(Palette.Lavender, Palette.Berry, Palette.Butter), SFX.tqw_sticker_butterfly, "butterfly", 230),
        new(strawberryPlant, SFX.tqw_sticker_strawberry_plant, "strawberries", 270),
        new(Toys.WateringCan(), SFX.tqw_sticker_wateringcan_pickup, "watering-can", 250, Yaw: 115),
        new(Bugs.Snail, SFX.tqw_sticker_snail, "snail", 200),
        new(Plants.Flower(Palette.Pink), SFX.tqw_sticker_flower_spin, "flower", 230),
        new(GardenThings.Lettuces, SFX.tqw_sticker_lettuce, "lettuces", 330),
        new(Bugs.Ladybird, SFX.tqw_sticker_ladybug, "ladybird", 180),
        new(wheelbarrow, SFX.tqw_sticker_wheelbarrow_wiggle, "wheelbarrow", 330, Yaw: 120),
        new(grapes, SFX.tqw_sticker_grape, "grapes", 240),
        new(Bugs.Worm, SFX.tqw_sticker_worm, "worm", 180),
        new(rake, SFX.tqw_sticker_rake_leaf, "rake", 300),
        new(Bugs.Spider, SFX.tqw_sticker_spider, "spider", 190),
        new(trowel, SFX.tqw_sticker_trowel_dig, "trowel", 230),
        new(Toys.Pitchfork, SFX.tqw_sticker_pitchfork, "pitchfork", 260),
    ];

    public static readonly Snapshot[] Photos = [.. all.Select(find => find.Photo)];

    /// <summary>
    /// Evaluated lazily: running through it again makes new templates, but from the same photos.
    /// The callback gives the sticker the sound that it plays when tapped.
    /// </summary>
    public static IEnumerable<ITemplate<Sticker>> All =>
        all.Select(find => Sticker.Of<YourGardenSticker>(find.File, find.Photo.Picture,
            sticker => sticker.soundGroup = find.Sound, find.Size));
}
