/*
 * Builds the shop aisle that moves past the walkers. Build makes two layers of three pieces each,
 * the shelves in front and the hanging signs behind, and gives both to a controller that scrolls
 * the nearer one faster. Furnish fills a piece of the shelves and returns its free places, which
 * Build puts in order for the shopping list; Hang fills a piece of the signs. Doors, fruit stand
 * and freezers stand at the joints between the pieces and are children of a piece, so they travel
 * with it.
 */
namespace Mabbo.ShoppingTrip;

/// <summary>What passes by: three pieces of the aisle that come round again and again, and the signs far behind them.</summary>
internal static class AisleShelves
{
    /// <summary>Studs a second at which the floor runs away below the feet.</summary>
    public const float SPEED = 1.5f;
    /// <summary>
    /// Length of a piece and distance from one to the next. Floor, joints and bunting are worked
    /// out from it; keep it a whole number, because the floor casts it to int.
    /// </summary>
    public const float WIDTH = 20;
    /// <summary>Where all walk.</summary>
    public const float LANE = -1.9f;

    /// <summary>
    /// A rack of 15 on a piece of 20 leaves a gap of 5 at each joint, for the doors and the
    /// freezers.
    /// </summary>
    private const float rackWidth = 15, back = 5.2f, shelf = back - .85f, signs = 5.25f;
    /// <summary>How far the controller counts beyond the farthest layer.</summary>
    private const float horizon = 20, pace = .6f;

    private const uint plum = 0xB58AE0, lemon = 0xFFD84A;

    /// <summary>
    /// One entry for each column of the rack, 2.35 apart. Every column gets a crate, a row of goods
    /// and a free place, so its length is also the number of places on a piece.
    /// </summary>
    private static readonly float[] columns = [-5.9f, -3.55f, -1.2f, 1.15f, 3.5f, 5.85f];

    public static ParallaxingLayer Build(SetBuilder set, AisleStyleSceneController scene, AisleStyleShelfAttachPointCollection places,
        AisleStyleToyController toys)
    {
        // The multiplier becomes 1.5 / .6 / 25.25, about .099, so that pace × multiplier ×
        // (horizon + signs) gives SPEED again for the shelves at depth 0. Changing pace, horizon
        // or signs thus leaves their speed as it is. The scrolling is off at first.
        var passing = scene.parallaxingController = set.Place<ToggleableParallaxingController>();
        (passing.activeSceneCheckObject, passing.isScrolling, passing.baseSceneMultiplier) = (scene, false, pace);
        (passing.distantBuffer, passing.zDepthMultiplier) = (horizon, SPEED / pace / (horizon + signs));
        var aisle = Layer(set, "Aisle", 0);
        var far = Layer(set, "Signs", signs);
        passing.parallaxingLayers = [aisle, far];

        // Select does nothing until the spread into the array runs it, and so Furnish is called
        // once for each piece. Going through the query a second time would furnish the pieces
        // twice.
        List<AttachPoint>[] points = [.. aisle.parallaxingElements.Select((piece, i) => Furnish(set, piece, i))];
        // The list stands on the last ones: two in sight, one around the corner.
        places.attachPoints = [.. points[0], .. points[2], .. points[1]];
        // Taking a place out and adding it again moves it to the end, so there are still 18 and
        // points[1][1] comes last. Pieces and places are picked by index: a new order in columns
        // or in Furnish would choose other ones.
        foreach (var next in new[] { points[2][3], points[1][4], points[1][1] })
        {
            places.attachPoints.Remove(next);
            places.attachPoints.Add(next);
        }
        for (int i = 0; i < 3; i++) Hang(set, far.parallaxingElements[i], i);

        // x -10 is the joint between the first and the middle piece. The racks end at -12.5 and
        // -7.5, and the doors, the stand before them and the two buckets of tulips share the gap.
        var doors = set.Place(ShopDoors.Template, new(-WIDTH / 2, 0, back - .4f), under: aisle.parallaxingElements[1]);
        (scene.doorsObject, doors.successor) =
            (doors, set.Place(FruitStand.Template, new(-WIDTH / 2, 0, back - 1.6f), yaw: 180, under: aisle.parallaxingElements[1]));
        set.Place(TulipBucket.Of(Palette.Teal, Palette.Coral), new(-WIDTH / 2 - 1.7f, 0, back - 2), yaw: 180, scale: 1.15f,
            under: aisle.parallaxingElements[1]);
        set.Place(TulipBucket.Of(Palette.Coral, Palette.Pink), new(-WIDTH / 2 + 1.8f, 0, back - 2), yaw: 180, scale: 1.15f,
            under: aisle.parallaxingElements[1]);
        // The freezers fill the other two joints: behind the middle piece, and behind the last
        // one, where the first follows when the pieces come round.
        foreach (int i in new[] { 1, 2 })
        {
            var freezer = set.Place(Freezer.Template, new(WIDTH / 2, 0, back - 1.2f), yaw: 180, under: aisle.parallaxingElements[i]);
            set.WalkAround(freezer);
            // A child of the freezer, so the toy's place is counted from its foot and moves along
            // with it.
            toys.attachPoints.Add(set.Place<AttachPoint>("Place for a toy", new(0, Freezer.TOP, 0), yaw: 180, under: freezer));
        }
        return aisle;
    }

    private static ParallaxingLayer Layer(SetBuilder set, string name, float depth)
    {
        var layer = set.Place<ParallaxingLayer>(name, new(0, 0, depth));
        layer.elementWidth = WIDTH;
        // The pieces stand at -20, 0 and 20, so index 1 is the one in the middle at the start. The
        // spacing must equal elementWidth for them to follow each other without a gap.
        layer.parallaxingElements = [.. Enumerable.Range(0, 3)
            .Select(i => set.Place<ParallaxingElement>($"{name} {i + 1}", new((i - 1) * WIDTH, 0, 0), under: layer))];
        return layer;
    }

    /// <summary>
    /// Returns the free places in the order of columns, on which Build relies. index chooses the
    /// colours and crates and must be 0 to 2.
    /// </summary>
    private static List<AttachPoint> Furnish(SetBuilder set, Transform piece, int index)
    {
        uint[] colours = [Palette.Teal, Palette.Coral, Palette.Lavender];
        set.Place(ShopFloor.Tiles((int)WIDTH), under: piece).Get<MeshRenderer>()!.CastsShadow = false;
        set.Place(Shelves.Rack(rackWidth, colours[index]), new(0, 0, back), yaw: 180, under: piece);

        uint[][] crates = [[plum, lemon, 0x9FD45E], [lemon, 0xF08FB0, plum], [0x9FD45E, plum, lemon]];
        for (int i = 0; i < columns.Length; i++)
            set.Place(Stock.Crate(Stock.RoundFruit(crates[index][i % 3]), .8f), new(columns[i], Shelves.LOW, shelf), yaw: 180, under: piece);

        List<AttachPoint> points = [];
        for (int i = 0; i < columns.Length; i++)
        {
            // Goods and free places change shelves from column to column: in even columns the
            // goods are high and the place is in the middle, in odd ones the reverse. The low
            // shelf is taken by the crates.
            var (goods, groceries) = i % 2 == 0 ? (Shelves.HIGH, Shelves.MIDDLE) : (Shelves.MIDDLE, Shelves.HIGH);
            // Starting two further on for each piece puts the same six goods in other columns:
            // piece 1 shows kinds 2, 3, 4, 5, 0, 1. They stand .2 further back than the free
            // places.
            set.Place(Goods(index * 2 + i), new(columns[i], goods, shelf + .1f), yaw: 180, under: piece);
            points.Add(set.Place<AttachPoint>($"Shelf {index + 1}, place {i + 1}", new(columns[i], groceries, shelf - .1f), under: piece));
        }
        return points;
    }

    /// <summary>
    /// The remainder lets any number from 0 up choose a kind; the last case then stands for 5.
    /// </summary>
    private static ITemplate<MusicalRow> Goods(int number) => (number % 6) switch
    {
        0 => Stock.Packets(3, Palette.Sunflower, Palette.Coral),
        1 => Stock.Tins(Palette.Teal, Palette.Butter),
        2 => Stock.Jars(Palette.Berry, Palette.Tangerine, Palette.Lavender),
        3 => Stock.Packets(3, Palette.Pink, Palette.Teal),
        4 => Stock.Tins(Palette.Coral, Palette.White),
        _ => Stock.Packets(3, Palette.Sky, Palette.Sunflower),
    };

    private static void Hang(SetBuilder set, Transform piece, int index)
    {
        foreach (float x in new[] { 0, WIDTH / 2 })
            set.Place(Buildings.Bunting(WIDTH / 2, 9, .8f), new(x, 8.9f, .4f), yaw: 180, under: piece).Get<MeshRenderer>()!.CastsShadow = false;
        // They pass by more slowly than the shelves: each shows what all of these have.
        (Model Goods, float Size, uint Colour)[] boards = [(Stock.RoundFruit(plum), 1.4f, Palette.Butter),
            (Stock.Packet(Palette.Sunflower, Palette.Coral, hasStar: true), .95f, Palette.Pink), (Stock.Jar(Palette.Berry, Palette.White), 1.2f, Palette.Sky),
            (Stock.RoundFruit(lemon), 1.4f, Palette.Lavender), (Stock.Tin(Palette.Coral, Palette.White), 1.7f, Palette.Sky),
            (Stock.Packet(Palette.Pink, Palette.Teal, hasStar: true), .95f, Palette.Butter)];
        for (int i = 0; i < 2; i++)
        {
            // Two boards for each piece, in order: piece 1 takes entries 2 and 3. Three pieces use
            // up all six, so another piece would need two more entries.
            var (goods, size, colour) = boards[index * 2 + i];
            // At -5 and 5 the signs are 10 apart, and across a joint as well, from 5 to 20 - 5 =
            // 15.
            set.Place(HangingSign.Of(goods, size, colour), new(-5 + i * 10, 9.4f, 0), yaw: 180, under: piece);
        }
    }
}
