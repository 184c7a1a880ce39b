/*
 * Builds the models of the smoothie stand and its surroundings, and sets them into the scene
 * through Furnish. Counter and awning are drawn straight in scene coordinates from the shared
 * measures below, so they move and grow together. Sign, cooler and tree are drawn about their own
 * origin and get their place in Furnish. Stands ties the fruits to the counter: the cake stands
 * are turned up to exactly those points.
 */
using Mabbo.Effects;

namespace Mabbo.ShoppingTrip;

/// <summary>The stand itself: a counter with little cake stands for the fruits, an awning with a sign, and the shop around it.</summary>
internal static class SmoothieBar
{
    /// <summary>
    /// Height of the counter's surface. The slab, the cake stands and the front poles of the awning
    /// are reckoned from it; eaves is not, so a higher counter leaves less room under the awning.
    /// </summary>
    public const float TOP = 1.6f;
    /// <summary>She who serves stands on a step.</summary>
    public const float STEP = .55f;

    /// <summary>
    /// The counter's ends along x, and its extent along z, where larger values lie further back.
    /// </summary>
    private const float left = -6.3f, right = 2.3f, front = -.25f, depth = 2;
    /// <summary>
    /// Here middle is (-6.3 + 2.3) / 2 = -2 and width is 8.6. The x values in Stands are numbers of
    /// their own and do not follow when left or right changes.
    /// </summary>
    private const float middle = (left + right) / 2, width = right - left, eaves = 5.55f;

    /// <summary>Where the fruits lie, from left to right.</summary>
    public static readonly Vector3[] Stands =
        [.. Enumerable.Range(0, 4).Select(i => new Vector3(-5.6f + i * 1.08f, TOP + (i % 2 == 0 ? .3f : .62f), i % 2 == 0 ? .15f : .7f))];

    private static readonly Model counter = new("Smoothie counter", kit =>
    {
        const int panels = 9;
        const float step = width / panels;
        // Each panel is 8.6 / 9, about .96, wide less a gap of .03. The count is odd, so that both
        // ends are berry-coloured.
        for (int i = 0; i < panels; i++)
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At(left + (i + .5f) * step, TOP / 2 - .1f, front + depth / 2).Box(step - .03f, TOP - .2f, depth - .2f, .12f, 2);
        // A box is set by its centre: the slab, .28 high at TOP - .14, ends exactly at TOP and
        // covers the upper edge of the panels, which stop at 1.4. In the same way the step rises
        // from 0 to STEP, and begins at z = 1.75, right where the counter's depth ends.
        kit.Paint(Palette.Butter, .6f).At(middle, TOP - .14f, front + depth / 2).Box(width + .4f, .28f, depth + .2f, .12f, 3)
            .Paint(Palette.Teal, .5f).At(middle, .12f, front + depth / 2).Box(width + .1f, .26f, depth - .05f, .1f, 2)
            .Paint(Palette.Wood, .4f).At(middle, STEP / 2, front + depth + 1.1f).Box(width, STEP, 2.2f, .1f, 2);
        // One colour for each entry of Stands; a fifth stand would need a fifth colour, or the
        // index runs out.
        uint[] plates = [Palette.Teal, Palette.Coral, Palette.Lavender, Palette.Sky];
        for (int i = 0; i < Stands.Length; i++)
        {
            float high = Stands[i].Y - TOP;
            // The outline climbs from the counter to high, where its last point closes the plate
            // on the axis. For the second stand high is .62, so the fruit lies at 1.6 + .62 =
            // 2.22, inside a rim that stands .03 higher.
            kit.Paint(plates[i], .7f).At(Stands[i] with { Y = TOP })
                .Lathe(28, new(.34f, 0), new(.34f, .05f), new(.1f, .1f), new(.1f, high - .1f), new(.5f, high - .05f), new(.6f, high + .02f), new(.57f, high + .03f), new(.5f, high), new(0, high));
        }
    });

    /// <summary>Without a shadow: her face is the brightest thing under it.</summary>
    private static readonly Model awning = new("Awning", kit =>
    {
        kit.AsDetail();
        const int stripes = 11;
        // The awning is .8 wider than the counter, so it juts out by .4 at each end.
        const float step = (width + .8f) / stripes;
        // The front pair stands on the counter and ends at the eaves; the back pair stands on the
        // floor and goes .9 higher, because the roof slopes up to the back.
        foreach (float x in new[] { left + .1f, right - .1f }) kit.Paint(Palette.Teal, .6f).At(x, TOP, front + .3f).Cylinder(.13f, eaves - TOP, .05f, 14).At(x, 0, front + depth + 1).Cylinder(.13f, eaves + .9f, .05f, 14);
        // One outline serves all the stripes. It is .015 narrower on each side, which leaves the
        // same .03 gap as between the roof boxes.
        Vector2[] flap = Outline.Fillet([new(-step / 2 + .015f, -.34f), new(step / 2 - .015f, -.34f), new(step / 2 - .015f, .3f), new(-step / 2 + .015f, .3f)],
            .24f, 4, closed: true);
        for (int i = 0; i < stripes; i++)
        {
            // Counted from the middle one: with a step of about .855, stripe 0 is at -6.27, stripe
            // 5 at -2 and stripe 10 at 2.27.
            float x = middle + (i - (stripes - 1) / 2f) * step;
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At(x, eaves + .62f, front + 1.1f, pitch: -30).Box(step - .03f, .2f, 3.1f, .09f, 2).At(x, eaves - .2f, front - .36f).Extrude(flap, .16f, .06f);
        }
    });

    /// <summary>A drink as large as a child, with a slice of orange on its rim. It looks along +z.</summary>
    private static readonly Model sign = new("Smoothie sign", kit => kit.AsDetail()
        .Paint(Palette.Teal, .6f).At(0, .95f, 0).Extrude(Outline.Circle(1.12f, 44), .24f, .1f, 3).Paint(Palette.White, .5f).At(0, .95f, .08f).Extrude(Outline.Circle(.95f, 40), .2f, .06f)
        .Paint(Palette.Pink, .7f).At(0, .86f, .22f).Extrude(Outline.Fillet([new(-.3f, -.6f), new(.3f, -.6f), new(.44f, .36f), new(-.44f, .36f)], .12f, 4, closed: true), .24f, .1f, 3)
        .Paint(Palette.White, .7f).At(0, 1.2f, .25f).Extrude(Outline.RoundRect(.98f, .2f, .1f, 5), .26f, .09f, 3)
        .Paint(Palette.Coral, .6f).At(0, 0, 0).Tube([new(.06f, 1.24f, .25f), new(.22f, 1.78f, .25f), new(.52f, 1.94f, .25f)], .065f, 10)
        .Paint(Palette.Tangerine, .6f).At(-.36f, 1.36f, .36f).Extrude(Outline.Circle(.27f, 28), .1f, .035f).Paint(Palette.Butter, .5f).At(-.36f, 1.36f, .39f).Extrude(Outline.Circle(.2f, 24), .1f, .03f));

    /// <summary>A lit cabinet full of bottles.</summary>
    private static readonly Model cooler = new("Drinks cooler", kit =>
    {
        const float wide = 3, high = 5;
        uint[] drinks = [Palette.Pink, Palette.Sunflower, Palette.Lavender, 0x9BD65C, Palette.Tangerine, Palette.Coral, Palette.Sky];
        kit.Paint(Palette.Coral, .6f).At(0, high / 2, -.5f).Box(wide, high, .5f, .2f, 3);
        foreach (int side in new[] { -1, 1 }) kit.At(side * (wide / 2 - .13f), high / 2, 0).Box(.28f, high, 1.5f, .12f, 3);
        kit.At(0, high - .3f, 0).Box(wide, .62f, 1.5f, .16f, 3).At(0, .26f, 0).Box(wide, .52f, 1.5f, .16f, 3)
            .Paint(0xDDF6FC, .3f, .45f).At(0, high / 2, -.24f).Box(wide - .4f, high - .9f, .1f, .03f)
            .Paint(Palette.White, .5f).At(0, high - .3f, .74f).Extrude(Outline.RoundRect(1.7f, .36f, .17f, 5), .08f, .03f);
        // In C# -1 % 7 is -1, which is no index; with 7 added first, i = -1 picks the last colour.
        // The 7 is the length of drinks and must change with it.
        for (int i = -1; i <= 1; i++) kit.Paint(drinks[(i + 7) % 7], .7f).At(i * .45f, high - .3f, .79f).Ball(.12f, .12f, .05f, 4);
        for (int row = 0; row < 3; row++)
        {
            // The rows stand at .55, 1.88 and 3.21. Each board is .1 thick and centred .05 lower,
            // so its top is where the bottles begin.
            float y = .55f + row * 1.33f;
            kit.Paint(Palette.White, .5f).At(0, y - .05f, .18f).Box(wide - .4f, .1f, .9f, .04f);
            // Colours go on by two along a row and by three from row to row: 0, 2, 4, 6, then 3,
            // 5, 0, 2, then 6, 1, 3, 5. So no colour comes twice in a column.
            for (int i = 0; i < 4; i++)
                kit.Paint(drinks[(i * 2 + row * 3) % drinks.Length], .9f).At((i - 1.5f) * .62f, y, .25f).Lathe(18, Outline.Fillet([new(0, 0), new(.24f, 0), new(.24f, .55f), new(.11f, .74f), new(.11f, .86f), new(0, .86f)], .07f, 3, closed: false))
                    .Paint(Palette.White, .6f).At((i - 1.5f) * .62f, y + .82f, .25f).Cylinder(.14f, .12f, .04f, 12);
        }
    });

    /// <summary>It stands where the picture ends, and is heavy with fruit.</summary>
    private static readonly Model orangeTree = new("Orange tree", kit =>
    {
        // The trunk begins at .9, a little below the filling of the pot, and ends at 2.6, inside
        // the crown, which reaches down to 2.3; no gap shows at either end.
        kit.Paint(Palette.Sunflower, .6f).At(0, 0, 0).Lathe(28, Outline.Fillet([new(0, 0), new(.52f, 0), new(.68f, .95f), new(.76f, .95f), new(.76f, 1.15f), new(.6f, 1.15f), new(.58f, 1), new(0, 1)], .05f, 3, closed: false))
            .Paint(Palette.Bark, .3f).At(0, .9f, 0).Cylinder(.15f, 1.7f, .05f, 12).Paint(Palette.Fern, .35f).At(0, 3.3f, 0).Ball(1.1f, 1, 1.1f, 8).Paint(Palette.Leaf, .35f).At(-.45f, 3.9f, .2f).Ball(.66f, 6).At(.5f, 2.9f, .5f).Ball(.6f, 6);
        // All the oranges hang on the +z side. Furnish turns the tree by 180 degrees, which brings
        // that side to the front.
        foreach (var (x, y, z) in new[] { (-.62f, 3.1f, .92f), (.1f, 3.75f, 1.02f), (.75f, 3.6f, .8f), (-.75f, 4.2f, .74f), (.35f, 2.75f, 1.06f),
            (-.1f, 2.6f, .86f) })
            kit.Paint(Palette.Tangerine, .6f).At(x, y, z).Ball(.2f, 5);
    });

    /// <summary>
    /// Shared by the wall and the window set into it, so that the two fit.
    /// </summary>
    private static readonly Opening window = new(3, 4, 3, 5);

    private static readonly Model shop = new("Smoothie shop", kit => kit
        .Room(new(0xC6F0EE, 0x8FDAD5, 0xFFF3DE, 0xF9DDB8, Tiled: true), window).RoomWindow(window, Palette.White, Palette.Butter));

    /// <summary>
    /// Only the rug depends on customers; everything else has its fixed place.
    /// </summary>
    public static void Furnish(SetBuilder set, Vector3 customers)
    {
        // Shop, counter and awning get no position, since their models already hold scene
        // coordinates.
        set.Place(shop);
        set.Place(counter);
        set.Place(awning);
        // Drawn looking along +z, the sign is turned by 180 degrees to face the customers, over
        // the middle of the counter and just before its front.
        set.Place(RockingThing.Of(sign, SFX.emb_brick_click, lean: 8), new(middle, eaves - .02f, front - .2f), yaw: 180, scale: .86f);
        set.Place(RockingThing.Of(Furniture.Shelf(4.2f, Palette.Coral, Palette.Sunflower, Palette.Lavender, Palette.Leaf, Palette.Tangerine),
            SFX.emb_brick_click, lean: 3), new(-3.8f, 3.7f, Rooms.Back), yaw: 180);
        set.Place(RockingThing.Of(orangeTree, SFX.emb_tree_rustle_tap, lean: 5), new(-7.9f, 0, 1.6f), yaw: 180);
        // Only wide screens show these.
        foreach (int side in new[] { -1, 1 }) Stock.FullRack(set, new(side * 13.7f, 0, Rooms.Back - .1f));
        set.Place(Buildings.Bunting(7.5f, 9, .7f), new(6.2f, 7, 4.4f), yaw: 180);
        set.Place(Rooms.Rug(1.7f, Palette.Pink, Palette.White, Palette.Pink), customers);
        set.Place(RockingThing.Of(cooler, SFX.sho_smoothie_icecube_tap, lean: 1.5f), new(7.9f, 0, 3.7f), yaw: 180);
    }
}
