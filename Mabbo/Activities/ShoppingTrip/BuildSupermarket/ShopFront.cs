/*
 * Builds the square before the supermarket. Build places the shop, crates, sign, plants and lawn,
 * and last a model of the ground, whose grass is checked against the standing room taken after
 * those placements. The shop is one static model: its builder calls Window for each window, and
 * Window calls Put for each thing on the boards. They draw into one kit, so a paint or detail
 * setting holds until it is changed.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>
/// The supermarket behind the square. What stands in its windows is softer in colour, so that what the children build stands out before them.
/// </summary>
internal static class ShopFront
{
    private const uint paving = 0xDCD0EA, paving2 = 0xE6DDF1, joint = 0xC9BBDD, wall = 0xFFE9A8, light = 0xFFF3D2;
    private const int windows = 3, stripes = 19, tile = 3;
    /// <summary>
    /// A frame is 5.74 wide, .54 more than its window, so a step of 6.1 leaves .36 of wall between
    /// two frames.
    /// </summary>
    private const float windowWidth = 5.2f, windowHeight = 4.6f, windowMiddle = 3.35f, step = 6.1f;
    private const float squareHalf = 10.5f, squareFront = -5.5f, squareBack = 6.5f;

    private static readonly uint[] goods =
        [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky, Palette.Tangerine, Palette.Lavender, Palette.Leaf];

    private static readonly Model shop = new("Supermarket", kit =>
    {
        kit.Paint(wall, .4f).At(0, 4.2f, -1).Box(20, 8.4f, 2, .35f, 5).Paint(Palette.Teal, .55f).At(0, .4f, .1f).Box(20.3f, .8f, .5f, .16f, 3);
        // The callback holds the loop variable itself, not its value, so Group has to call it
        // before i moves on.
        for (int i = 0; i < windows; i++) kit.Group((i - 1) * step, windowMiddle, 0, 0, () => Window(kit, i));
        for (int i = 0; i < stripes; i++) kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At((i - (stripes - 1) / 2f) * 1.1f, 6.75f, .95f, pitch: 32).Box(1.08f, .3f, 2.3f, .14f, 4);
        // Whoever cannot read sees what is sold here. Higher up the cloud would hide it.
        foreach (var (x, fruit) in new[] { (-step, Foods.Apple()), (0, Foods.Orange), (step, Foods.Strawberry) })
            kit.Paint(Palette.Teal, .6f).At(x, 6.75f, 2).Extrude(Outline.Circle(1.16f, 36), .2f, .07f, 3)
                .Paint(Palette.White, .6f).At(x, 6.75f, 2.1f).Extrude(Outline.Circle(.96f, 36), .2f, .07f, 3).Add(fruit, x, 6.13f, 2.5f, scale: 2.1f);
    });

    /// <summary>A deep white frame, warm light, and three boards full of goods in softer colours than those of the bricks.</summary>
    private static void Window(ModelKit kit, int number)
    {
        const float boardGap = 1.5f, goodsAt = .46f, softer = .22f;
        kit.Paint(light, .3f, .5f).At(0, 0, .08f).Box(windowWidth, windowHeight, .16f, .04f);
        // The rest would darken the goods.
        kit.AsDetail().Paint(Palette.White, .6f, .22f);
        foreach (int side in new[] { -1, 1 })
            kit.At(side * (windowWidth / 2 + .1f), 0, .4f).Box(.34f, windowHeight + .54f, .95f, .15f, 3).At(0, side * (windowHeight / 2 + .1f), .4f).Box(windowWidth + .54f, .34f, .95f, .15f, 3);
        for (int board = 0; board < 3; board++)
        {
            // The rows stand at -2.2, -.7 and .8. The lowest needs no board: the lower bar of the
            // frame ends just beneath it, at -2.23.
            float y = board * boardGap - 2.2f;
            if (board > 0) kit.Paint(Palette.Butter, .5f).At(0, y - .07f, .42f).Box(windowWidth - .1f, .15f, .74f, .06f, 2);
            for (int i = 0; i < 6; i++)
            {
                // Window 1, board 2, place 5 gives (5 + 4 + 3) % 8 = 4, a round thing in Sky. With
                // six places and eight kinds no row shows a kind twice.
                int kind = (i + board * 2 + number * 3) % goods.Length;
                uint colour = Palette.Mix(goods[kind], light, softer);
                kit.Group((i - 2.5f) * .82f, y, goodsAt, 0, () => Put(kit, kind, colour));
            }
        }
        // The same kit goes on to the awning and the fruit signs, which would otherwise become
        // detail, too.
        kit.AsDetail(false);
    }

    /// <summary>A packet with a star, something round with a leaf, or a jar.</summary>
    private static void Put(ModelKit kit, int kind, uint colour)
    {
        const float glow = .12f;
        kit.Paint(colour, .7f, glow);
        // Kinds 0, 3 and 6 are packets, 1, 4 and 7 round, 2 and 5 jars. Each has its foot at y =
        // 0, so the caller's y is where it stands.
        if (kind % 3 == 0) kit.At(0, .5f, 0).Box(.62f, 1, .4f, .1f, 3).Paint(Palette.White, .5f, glow).At(0, .52f, .19f).Extrude(Outline.Star(.2f), .08f, .03f, 1);
        else if (kind % 3 == 1) kit.At(0, .36f, 0).Ball(.37f, .36f, .34f, 7).Paint(Palette.Leaf, .5f, glow).At(.1f, .74f, 0, roll: 20).Ball(.16f, .05f, .1f, 3);
        else
            kit.At(0, 0, 0).Lathe(20, Outline.Fillet([new(0, 0), new(.32f, 0), new(.32f, .66f), new(.22f, .78f), new(0, .78f)], .1f, 3, closed: false)).Paint(Palette.White, .6f, glow).At(0, .75f, 0).Cylinder(.27f, .18f, .06f, 18);
    }

    private static readonly Model petal = new("Petal", kit => kit.Paint(Palette.Pink, .4f).At(0, 0, 0).Ball(.5f, .08f, .3f, 3));

    public static void Build(SetBuilder set)
    {
        // The half turn makes the front face the square and swaps the sides: the apple built at x
        // = -6.1 hangs at 6.1.
        set.Place(shop, new(0, 0, 6.5f), yaw: 180);
        // On the ground: higher up the fruit would sit on the heads of those who stand before it.
        (float, Model, float)[] crates =
            [(-8.05f, Foods.Apple(), 1.25f), (-5.75f, Foods.Pumpkin, .8f), (5.75f, Foods.Apple(Palette.Leaf), 1.25f), (8.05f, Foods.Strawberry, 1.25f)];
        foreach (var (x, fruit, size) in crates) set.Place(Stock.Crate(fruit, size), new(x, 0, 5), yaw: 180);
        set.Place(BuildASupermarketTappableSign.Template, new(-10.2f, 0, 1.2f));
        foreach (var (x, z, colour) in new[] { (-13.2f, 1.8f, Palette.Pink), (12.6f, 1.6f, Palette.Sunflower) })
            set.Place(TappableBush.Of(Plants.Bush(Palette.Fern, colour)), new(x, 0, z), yaw: 180, scale: .9f);
        foreach (var (x, z, size) in new[] { (-13.8f, 6.2f, 1.5f), (13.8f, 6.2f, 1.5f), (-18, 8, 1.3f), (18, 8, 1.3f) })
            set.Place(TappableTree.Of(Plants.SmallTree()), new(x, 0, z), yaw: 180, scale: size);
        set.Place(TappableLawn.Of("Petals", petal, SFX.emb_bush_rustle_tap));
        var hasRoom = set.StandingRoom();
        set.Place(new Model("Square", kit =>
        {
            // Grass keeps off the paving and ends just behind the shop's front: (0, -6) and (12,
            // 0) pass if there is room, (0, 0) does not.
            kit.Paint(paving, .25f).Lawn(52, 24, (x, z) => (z < squareFront || MathF.Abs(x) > squareHalf) && z < 7 && hasRoom(x, z)).Hills(Palette.Leaf, 0x7CCB58);
            // Lies .012 below the tiles, so that the surfaces do not flicker, and shows through
            // their gaps as joints.
            kit.Paint(joint, .25f).At(0, .012f, (squareFront + squareBack) / 2).Sheet(2 * squareHalf, squareBack - squareFront, 1);
            // Gives 7 by 4 whole tiles; a square that is no multiple of tile would let the last
            // ones stick out.
            for (int x = 0; x < 2 * squareHalf / tile; x++)
                for (int z = 0; z < (squareBack - squareFront) / tile; z++)
                    kit.Paint((x + z) % 2 == 0 ? paving : paving2, .3f).At((x + .5f) * tile - squareHalf, .024f, (z + .5f) * tile + squareFront).Sheet(tile - .07f, tile - .07f, .5f);
        }));
    }
}
