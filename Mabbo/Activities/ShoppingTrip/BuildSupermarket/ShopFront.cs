namespace Mabbo.ShoppingTrip;

/// <summary>The supermarket behind the square. What stands in its windows is pale, so that what the children build stands out before them.</summary>
internal static class ShopFront
{
    private const uint paving = 0xDCD0EA, wall = 0xFFE9A8, light = 0xFFF6DF;
    private const int windows = 3, stripes = 19;
    private const float windowWidth = 5.2f, windowHeight = 4.6f, windowMiddle = 3.35f, step = 6.1f;

    private static readonly uint[] goods = [Palette.Coral, Palette.Sunflower, Palette.Teal, Palette.Pink, Palette.Sky, Palette.Tangerine, Palette.Lavender, Palette.Leaf];

    private static readonly Model shop = new("Supermarket", kit =>
    {
        kit.Paint(wall, .4f).At(0, 4.2f, -1).Box(20, 8.4f, 2, .35f, 5).Paint(Palette.Teal, .55f).At(0, .4f, .1f).Box(20.3f, .8f, .5f, .16f, 3);
        for (int i = 0; i < windows; i++) kit.Group((i - 1) * step, windowMiddle, 0, 0, () => Window(kit, i));
        for (int i = 0; i < stripes; i++) kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At((i - (stripes - 1) / 2f) * 1.1f, 6.75f, .95f, pitch: 32).Box(1.08f, .3f, 2.3f, .14f, 4);
        kit.Paint(Palette.Teal, .6f).At(0, 9.1f, -.2f).Box(8.4f, 2.3f, .8f, .4f, 6).Paint(Palette.White, .7f).At(-2.4f, 9.1f, .3f).Ball(.66f, 8).Paint(Palette.Sunflower, .7f).At(0, 9.1f, .3f).Ball(.66f, 8).Paint(Palette.Coral, .7f).At(2.4f, 9.1f, .3f).Ball(.66f, 8);
    });

    /// <summary>Warm light, two boards, and goods as pale as things behind glass.</summary>
    private static void Window(ModelKit kit, int number)
    {
        kit.Paint(Palette.White, .6f).At(0, 0, .02f).Extrude(Outline.RoundRect(windowWidth + .5f, windowHeight + .5f, .45f, 7), .36f, .12f, 3)
            .Paint(light, .3f, .5f).At(0, 0, .14f).Extrude(Outline.RoundRect(windowWidth, windowHeight, .3f, 6), .16f, .03f);
        foreach (int board in new[] { 0, 1 })
        {
            float y = board * 1.9f - 1.75f;
            kit.Paint(0xF6E2C0, .3f, .35f).At(0, y, .26f).Box(windowWidth - .4f, .14f, .12f, .05f, 2);
            for (int i = 0; i < 6; i++)
            {
                int kind = (i + board * 2 + number * 3) % goods.Length;
                float x = (i - 2.5f) * .78f, high = kind % 3 == 0 ? .95f : .6f;
                kit.Paint(Palette.Mix(goods[kind], light, .62f), .3f, .35f);
                if (kind % 3 == 1) kit.At(x, y + .38f, .24f).Ball(.32f, .32f, .08f, 5);
                else kit.At(x, y + .07f + high / 2, .24f).Box(.5f, high, .14f, .07f, 3);
            }
        }
    }

    public static void Build(SetBuilder set)
    {
        set.Place(shop, new(0, 0, 6.5f), yaw: 180);
        set.Place(BuildASupermarketTappableSign.Template, new(-10.2f, 0, 1.2f));
        foreach (var (x, z, colour) in new[] { (-9.2f, 4.2f, Palette.Coral), (9.4f, 4.2f, Palette.Pink), (12.6f, 1.4f, Palette.Sunflower), (-13, 1.8f, Palette.Pink) }) set.Place(TappableBush.Of(Plants.Bush(Palette.Fern, colour)), new(x, 0, z), yaw: 180, scale: .8f);
        foreach (var (x, z, size) in new[] { (-13.8f, 6.2f, 1.5f), (13.8f, 6.2f, 1.5f), (-18, 8, 1.3f), (18, 8, 1.3f) }) set.Place(TappableTree.Of(Plants.SmallTree()), new(x, 0, z), yaw: 180, scale: size);
        var hasRoom = set.StandingRoom();
        set.Place(new Model("Square", kit => kit
            .Paint(paving, .25f).Lawn(52, 24, (x, z) => (z < -5 || MathF.Abs(x) > 10.5f) && z < 7 && hasRoom(x, z)).Hills(Palette.Leaf, 0x7CCB58)));
    }
}
