namespace Mabbo.Outfits;

/// <summary>Clothes for the children's bodies, sewn to measure.</summary>
public static class Wardrobe
{
    private const uint night = 0x7F8FE0, mint = 0xA5E0CE;

    public static TottleOutfitSO Pyjamas(Figure figure) =>
        figure.Sew(Clothes.Romper, night, night, Palette.Butter, Palette.Butter, Prints.Stars, NightCap(night, Palette.Butter));

    /// <summary>For a head that lies on a pillow.</summary>
    public static TottleOutfitSO PyjamasWithoutCap(Figure figure, uint cloth = night) =>
        figure.Sew(Clothes.Romper, cloth, cloth, Palette.Butter, Palette.Butter, Prints.Stars);

    /// <summary>What it was made with.</summary>
    public static TottleOutfitSO Everyday(Figure figure) => figure.Sew(figure.Clothes, figure.Top, figure.Bottom, figure.Boots, figure.Trim);

    public static TottleOutfitSO Sailor(Figure figure) =>
        figure.Sew(Clothes.Shirt, Palette.Navy, Palette.White, Palette.Coral, Palette.Sunflower, Prints.Stripes, Scarf(figure, Palette.Coral));

    public static TottleOutfitSO Rain(Figure figure) => figure.Sew(Clothes.Shirt, Palette.Sunflower, Palette.Sunflower, Palette.Teal, Palette.White, null,
        Tailor.Hat("Rain hat", kit => kit.Paint(Palette.Sunflower).At(0, 1.04f, -.10f, pitch: -12)
            .Lathe(24, Outline.Fillet([new(.60f, -.02f), new(.98f, -.12f), new(.98f, -.04f), new(.66f, .12f), new(.52f, .46f), new(0, .54f)], .08f, 2, closed: false))));

    public static TottleOutfitSO Party(Figure figure) =>
        figure.Sew(Clothes.Pinafore, Palette.White, Palette.Pink, Palette.Berry, Palette.Sunflower, Prints.Hearts,
        Tailor.Item(OutfitPieceTag.Hat, "Party hat", kit =>
        {
            kit.Paint(Palette.Teal).At(.20f, 1.20f, .06f, roll: -12).Lathe(20, new(.30f, -.04f), new(.31f, 0), new(.02f, .62f), new(0, .64f));
            kit.Paint(Palette.Sunflower).At(.34f, 1.84f, .06f).Ball(.11f, 3);
        }));

    public static TottleOutfitSO Explorer(Figure figure) =>
        figure.Sew(Clothes.Shirt, mint, Palette.Wood, Palette.Chestnut, Palette.Coral, null, SunHat(Palette.Sand, Palette.Coral),
            Backpack(figure, Palette.Coral));

    public static TottleOutfitSO Winter(Figure figure) => figure.Sew(Clothes.Jumper, Palette.Coral, Palette.Navy, Palette.Cocoa, Palette.White, Prints.Dots,
        Tailor.Hat("Wool hat", kit => kit.WoolHat(Palette.Teal, Palette.White)), Scarf(figure, Palette.Teal));

    public static TottleOutfitSO.ClothingItem NightCap(uint colour, uint bobble) => Tailor.Hat("Nightcap", kit =>
    {
        // A cone whose tip flops over to one side.
        kit.Paint(colour, .25f).Deform(p => new(p.X - .62f * p.Y * p.Y, 1.0f + .95f * p.Y - .55f * p.Y * p.Y, p.Z - .06f), () => kit.At(0, 0, 0)
            .Lathe(22, [.. Enumerable.Range(0, 11).Select(i => new Vector2(.70f * MathF.Sqrt(1 - i / 10.4f), i / 10f * 1.15f)), new(0, 1.16f)]));
        kit.Paint(bobble, .25f).At(0, 1.04f, -.03f, yaw: 180).Tube(ModelKit.Ring(.66f, .60f, 0, 22), .10f, 8, 0);
        kit.At(-.86f, 1.36f, -.06f).Ball(.16f, 3);
    });

    public static TottleOutfitSO.ClothingItem SunHat(uint straw, uint ribbon) => Tailor.Hat("Sun hat", kit => kit.StrawHat(straw, ribbon));

    public static TottleOutfitSO.ClothingItem Scarf(Figure figure, uint colour) => Tailor.Item(OutfitPieceTag.Miscellaneous2, "Scarf", kit =>
    {
        float height = figure.Size.Torso, girth = figure.Size.Girth;
        kit.Paint(colour, .25f).At(0, height - .03f, 0, yaw: 180).Tube(ModelKit.Ring(.37f * girth, .33f * girth, 0, 20), .11f, 8, 0);
        kit.At(0, height, 0).Tube(ModelKit.Curve(new(-.16f, -.04f, .34f * girth), new(-.22f, -.22f, .52f * girth), new(-.18f, -.46f, .50f * girth), 5), .09f, 8, 2);
    });

    public static TottleOutfitSO.ClothingItem Backpack(Figure figure, uint colour) => Tailor.Item(OutfitPieceTag.Backpack, "Backpack", kit =>
    {
        float height = figure.Size.Torso, girth = figure.Size.Girth;
        kit.Paint(colour).At(0, height * .50f, -.56f * girth).Box(.62f, .66f, .34f, .14f, 3);
        kit.Paint(Palette.Sunflower).At(0, height * .40f, -.74f * girth).Box(.40f, .28f, .12f, .05f, 2);
        foreach (int side in new[] { 1, -1 })
            kit.Paint(colour).At(0, 0, 0).Tube(ModelKit.Curve(new(side * .24f, height * .82f, -.40f * girth), new(side * .30f, height * 1.18f, .16f), new(side * .30f, height * .42f, .40f * girth), 8), .05f, 6, 1);
    });
}
