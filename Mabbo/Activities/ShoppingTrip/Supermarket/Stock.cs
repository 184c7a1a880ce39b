/*
 * Makes the goods for the shelves and fills a rack with them. Packets, tins and jars become
 * musical rows, whose list order sets the notes; crates become rocking things. Models are shared
 * under a name and a key, so whatever a recipe takes from its parameters must be in that key, or
 * different goods would get the same look. FullRack puts it all together, board by board.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>What fills the shelves. Packets, tins and jars make music, crates rattle.</summary>
public static class Stock
{
    /// <summary>Packets side by side with a picture on their front.</summary>
    public static ITemplate<MusicalRow> Packets(int count, uint colour, uint sign) => MusicalRow.Of("Packets", SFX.sho_goods_packet,
        [.. Enumerable.Range(0, count).Select(i => (Packet(i % 2 == 0 ? colour : Palette.Mix(colour, Palette.White, .25f), sign, hasStar: i % 2 == 0),
            new Vector3((i - (count - 1) / 2f) * .74f, 0, 0), i * 5f - 4))]);

    /// <summary>
    /// The box is .4 deep, so its front lies at z = .2, where the white disc and then the sign are
    /// laid on. Their backs are hidden there and are left out.
    /// </summary>
    public static Model Packet(uint colour, uint sign, bool hasStar) => Model.Shared("Packet", (colour, sign, hasStar), kit => kit
        .Paint(colour, .6f).At(0, .56f, 0).Box(.68f, 1.12f, .4f, .08f)
        .AsDetail().Paint(Palette.White, .4f).At(0, .6f, .2f).Extrude(Outline.Circle(.24f, 16), .05f, .015f, 1, back: false)
        .Paint(sign, .6f).At(0, .6f, .23f).Extrude(hasStar ? Outline.Star(.17f) : Outline.Heart(.13f), .06f, .02f, 1, back: false).AsDetail(false));

    /// <summary>Tins in a pyramid.</summary>
    public static ITemplate<MusicalRow> Tins(uint colour, uint band) => MusicalRow.Of("Tins", SFX.sho_goods_tin,
        [.. new Vector3[] { new(-.62f, 0, 0), new(0, 0, 0), new(.62f, 0, 0), new(-.31f, .58f, 0), new(.31f, .58f, 0) }.Select(at => (Tin(colour, band), at, 0f))]);

    /// <summary>
    /// The label (.295) and its band (.302) are each a little wider than the tin (.28), so that
    /// neither sinks into what is below it. Both are centred at .28, half the tin's height.
    /// </summary>
    public static Model Tin(uint colour, uint band) => Model.Shared("Little tin", (colour, band), kit => kit
        .Paint(Palette.Silver, .9f).At(0, 0, 0).Cylinder(.28f, .56f, .04f, 14)
        .AsDetail().Paint(colour, .5f).At(0, .28f, 0).Lathe(14, Label(.295f, .4f)).Paint(band, .5f).Lathe(14, Label(.302f, .12f)).AsDetail(false));

    /// <summary>Around a tin, without the ends that nobody sees.</summary>
    private static Vector2[] Label(float radius, float height) =>
        [new(radius - .02f, -height / 2), new(radius, -height / 2 + .02f), new(radius, height / 2 - .02f), new(radius - .02f, height / 2)];

    /// <summary>
    /// The row is centred on its place: three jars stand at -.66, 0 and .66. The scale has five
    /// notes, so a sixth jar would repeat the first one's.
    /// </summary>
    public static ITemplate<MusicalRow> Jars(params uint[] contents) => MusicalRow.Of("Jars", SFX.sho_goods_jar,
        [.. contents.Select((colour, i) => (Jar(colour, i % 2 == 0 ? Palette.White : Palette.Butter), new Vector3((i - (contents.Length - 1) / 2f) * .66f, 0, 0), 0f))]);

    /// <summary>
    /// The outline runs from the middle of the bottom to the middle of the top, narrowing from .29
    /// to .2 at the shoulder. The lid starts at .7, just below the top at .72, so no gap shows.
    /// </summary>
    public static Model Jar(uint content, uint lid) => Model.Shared("Jar", (content, lid), kit => kit
        .Paint(content, .9f).At(0, 0, 0).Lathe(16, Outline.Fillet([new(0, 0), new(.29f, 0), new(.29f, .62f), new(.2f, .72f), new(0, .72f)], .1f, 2, closed: false))
        .Paint(lid, .5f).At(0, .7f, 0).Cylinder(.25f, .17f, .05f, 16));

    /// <summary>A wooden crate with a heap of something.</summary>
    public static ITemplate<RockingThing> Crate(Model fruit, float size, int across = 4) => RockingThing.Of(Model.Shared("Crate", (fruit.Name, size, across), kit =>
    {
        const float width = 2.1f;
        // What lies in it darkens nothing but the crate.
        kit.AsDetail();
        // The upper row has one fruit less and so lies over the gaps: with four across, the lower
        // row is at about -.73, -.24, .24 and .73, the upper at -.49, 0 and .49. The uneven yaw
        // keeps the fruit from looking alike.
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < across - row; i++) kit.Add(fruit, (i - (across - row - 1) / 2f) * width / (across + .3f), .28f + row * .24f, row * -.3f + .12f, yaw: i * 67 + row * 30, scale: size);
        // Detail ends before the wood is drawn. There is a front, two sides and a floor, but no
        // back.
        kit.AsDetail(false).Paint(Palette.Wood, .4f).At(0, .22f, .5f).Box(width, .4f, .12f, .05f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * width / 2, .24f, 0).Box(.12f, .48f, 1.1f, .05f);
        kit.Paint(Palette.Bark, .3f).At(0, .06f, 0).Box(width, .1f, 1, .04f);
    }), SFX.emb_brick_click, lean: 5);

    /// <summary>As many corners as a thing needs that is one of seventy.</summary>
    private static readonly Vector2[] roundSide =
        [.. Enumerable.Range(0, 7).Select(i => Outline.Angle((i / 6f - .5f) * MathF.PI) * new Vector2(.36f, .34f))];

    /// <summary>A plum, a lemon or a lime for the crates.</summary>
    public static Model RoundFruit(uint colour) => Model.Shared($"Fruit of colour {colour:X}", colour, kit => kit
        .Paint(colour, .7f).At(0, .34f, 0).Lathe(14, roundSide).Paint(Palette.Leaf, .4f).At(.1f, .7f, 0, roll: 18).Ball(.15f, .03f, .08f, 2));

    /// <summary>A whole rack, filled with everything.</summary>
    public static void FullRack(SetBuilder set, Vector3 at)
    {
        // The rack is turned to look along -z, so the goods are turned as well and stand at
        // negative z, .85 into its depth of 1.5.
        set.Place(Shelves.Rack(6.4f, Palette.Teal), at, yaw: 180);
        foreach (int side in new[] { -1, 1 })
        {
            Put(Packets(3, side < 0 ? Palette.Coral : Palette.Sky, Palette.Sunflower), Shelves.HIGH);
            Put(side < 0 ? Jars(Palette.Sunflower, Palette.Berry, Palette.Sky) : Tins(Palette.Coral, Palette.Butter), Shelves.MIDDLE);
            Put(Crate(side < 0 ? Foods.Apple() : Foods.Orange, 1), Shelves.LOW);

            // A crate is 2.22 wide with its sides, so at 1.45 it reaches from .34 to 2.56 and
            // stays within the rack's half width of 3.2.
            void Put(ITemplate<Component> goods, float board) => set.Place(goods, at + new Vector3(side * 1.45f, board, -.85f), yaw: 180);
        }
    }
}
