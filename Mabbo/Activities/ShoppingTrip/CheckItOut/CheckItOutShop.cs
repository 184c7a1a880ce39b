namespace Mabbo.ShoppingTrip;

/// <summary>What stands around the checkout: a wide window onto the street, shelves to its left and right, and a smiling lamp that says "come here".</summary>
public static class CheckItOutShop
{
    private const float shelves = 5.8f, high = 11.2f;

    private static readonly Opening window = new(-3, 6, 3, 4);

    private static readonly Model wall = new("Shop front", kit =>
    {
        float bottom = window.Middle.Y - window.Height / 2, top = window.Middle.Y + window.Height / 2, half = window.Width / 2f;
        kit.Paint(ShopFloor.WALL, .3f);
        foreach (int side in new[] { -1, 1 }) kit.At(side * (half + 7), high / 2, Rooms.Back, pitch: -90).Sheet(14, high, .8f);
        kit.At(0, bottom / 2, Rooms.Back, pitch: -90).Sheet(window.Width, bottom, .6f).At(0, (top + high) / 2, Rooms.Back, pitch: -90).Sheet(window.Width, high - top, .6f);
        kit.RoomWindow(window, Palette.White, Palette.Sunflower);
        kit.Paint(Palette.White, .5f).At(0, .24f, Rooms.Back - .1f).Box(window.Width + 28, .48f, .24f, .1f, 2);
        // The awning over the window, as on the shop's outside.
        for (int i = 0; i < 9; i++)
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At((i - 4) * .86f, top + .55f, Rooms.Back - .7f, pitch: 28).Box(.83f, .2f, 1.5f, .09f, 2)
                .At((i - 4) * .86f, top + .12f, Rooms.Back - 1.36f).Ball(.41f, .3f, .09f, 4);
    });

    /// <summary>Here the sweets live, and into this go back those that Daddy has fetched.</summary>
    public static readonly Template<RockingThing> SnackTub = RockingThing.Of(new Model("Snack tub", kit =>
    {
        kit.Paint(Palette.Lavender, .6f).At(0, 0, 0).Lathe(28, new(0, 0), new(.4f, 0), new(.44f, .04f), new(.5f, .74f), new(.44f, .74f), new(.38f, .08f), new(0, .08f));
        kit.Paint(Palette.White, .5f).At(0, .74f, 0).Tube(ModelKit.Ring(.48f, .48f, 0, 28), .055f, 8);
        kit.Add(Goods.Doughnut, 0, .1f, .4f, scale: .54f);
        kit.Add(Goods.Cupcake, -.17f, .44f, .02f, scale: .6f).Add(Goods.Doughnut, .2f, .46f, -.08f, scale: .62f);
    }), SFX.emb_brick_click, lean: 6);

    /// <summary>On the window sill: too high for children, and one sees past whoever works at the till.</summary>
    public static readonly Vector3 PlaceForSnacks = new(3, window.Bottom * Bricks.Height + .06f, Rooms.Back + .5f);

    /// <summary>A round sticker on the floor for whoever stands in line.</summary>
    private static Model PleaseWait(uint colour) => Model.Shared("Place in line", colour, kit =>
    {
        kit.Paint(colour, .4f).At(0, 0, 0).Slab(Outline.Circle(.62f, 36), .03f, .01f, 1).Paint(Palette.White, .4f).Slab(Outline.Circle(.5f, 36), .04f, .01f, 1);
        foreach (int side in new[] { -1, 1 }) kit.Paint(colour, .4f).At(side * .17f, 0, -.08f).Slab(Outline.Oval(.11f, .17f, 18), .05f, .01f, 1).At(side * .17f, 0, .2f).Slab(Outline.Oval(.1f, .08f, 14), .05f, .01f, 1);
    });

    /// <summary>Returns what stands in somebody's way.</summary>
    public static IPart[] Build(SetBuilder set)
    {
        // Behind the till two get past each other before its window sill.
        set.Place(wall, new(0, 0, .9f));
        set.Place(ShopFloor.Tiles(40));
        for (int i = 0; i < 4; i++)
            set.Place(PleaseWait(new[] { Palette.Coral, Palette.Teal, Palette.Sunflower, Palette.Berry }[i]), new(-4.6f + i * 2.5f, 0, -3.1f));
        foreach (var (x, size, colour) in new[] { (-3.4f, .9f, Palette.Leaf), (2.9f, 1.1f, Palette.Fern) })
            set.Place(Plants.SmallTree(colour), new(x, 2.4f, 10), scale: size);

        var left = set.Place(Shelves.Rack(6.4f, Palette.Coral), new(-7.1f, 0, shelves), yaw: 180);
        var right = set.Place(Shelves.Rack(6.4f, Palette.Sunflower), new(7.1f, 0, shelves), yaw: 180);
        // Only wide screens show these.
        foreach (int side in new[] { -1, 1 }) Stock.FullRack(set, new(side * 14.5f, 0, shelves));
        Put(Stock.Packets(3, Palette.Sky, Palette.Sunflower), -8.6f, Shelves.HIGH);
        Put(Stock.Jars(Palette.Berry, Palette.Tangerine, Palette.Sunflower), -5.6f, Shelves.HIGH);
        Put(Stock.Tins(Palette.Teal, Palette.White), -6.15f, Shelves.MIDDLE);
        Put(Stock.Packets(2, Palette.Lavender, Palette.Tangerine), -8.9f, Shelves.MIDDLE);
        var apples = Put(Stock.Crate(Foods.Apple(), 1), -8.2f, Shelves.LOW);
        var strawberries = Put(Stock.Crate(Foods.Strawberry, 1), -5.4f, Shelves.LOW);
        Put(Stock.Packets(3, Palette.Pink, Palette.Berry), 8.6f, Shelves.HIGH);
        Put(Stock.Tins(Palette.Coral, Palette.Butter), 5.7f, Shelves.HIGH);
        Put(Stock.Jars(Palette.Leaf, Palette.Coral, Palette.Lavender), 8.7f, Shelves.MIDDLE);
        Put(Stock.Packets(3, Palette.Teal, Palette.Coral), 5.5f, Shelves.MIDDLE);
        var oranges = Put(Stock.Crate(Foods.Orange, 1), 5.6f, Shelves.LOW);
        return [left, right, apples, strawberries, oranges];

        Component Put(ITemplate<Component> goods, float x, float board) => set.Place(goods, new(x, board, shelves - .85f), yaw: 180);
    }
}
