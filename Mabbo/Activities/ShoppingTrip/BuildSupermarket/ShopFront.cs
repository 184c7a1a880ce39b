namespace Mabbo.ShoppingTrip;

/// <summary>The supermarket behind the square. Its windows are calm and pale, so that what the children build stands out before them.</summary>
internal static class ShopFront
{
    private const uint paving = 0xD9CDE8, wall = 0xFFF0C2, glass = 0xBFE6F6;

    private static readonly Model shop = new("Supermarket", kit =>
    {
        kit.Paint(wall, .4f).At(0, 4.2f, -1).Box(19, 8.4f, 2, .3f, 4).Paint(Palette.Teal, .5f).At(0, .45f, .1f).Box(19.2f, .9f, .4f, .14f, 3);
        foreach (float x in new[] { -5.9f, 0, 5.9f })
        {
            kit.Paint(Palette.White, .6f).At(x, 3.5f, .02f).Extrude(Outline.RoundRect(5.4f, 4.9f, .4f, 6), .3f, .1f, 3).Paint(glass, .8f).At(x, 3.5f, .12f).Extrude(Outline.RoundRect(4.8f, 4.3f, .3f, 6), .16f, .04f);
            kit.Paint(0xD6F0FA, .8f).At(x - .9f, 3.7f, .22f, roll: -28).Box(.5f, 3.2f, .02f, .01f).At(x - .1f, 3.7f, .22f, roll: -28).Box(.2f, 3.2f, .02f, .01f);
        }
        for (int i = 0; i < 17; i++) kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At((i - 8) * 1.16f, 6.9f, 1.1f, pitch: 30).Box(1.14f, .3f, 2.7f, .14f, 3);
        kit.Paint(Palette.Teal, .55f).At(0, 9.2f, .2f).Box(8, 2, .7f, .4f, 5);
        kit.Paint(Palette.White, .6f).At(-2.2f, 9.2f, .6f).Ball(.6f, 7).Paint(Palette.Sunflower, .6f).At(0, 9.2f, .6f).Ball(.6f, 7).Paint(Palette.Coral, .6f).At(2.2f, 9.2f, .6f).Ball(.6f, 7);
    });

    public static void Build(SetBuilder set)
    {
        set.Place(shop, new(0, 0, 6.5f), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Fern, Palette.Coral)), new(-11, 0, 2), yaw: 180);
        foreach (var (x, z, size) in new[] { (-13.6f, 6f, 1.2f), (13.6f, 6f, 1.2f), (-17.5f, 8f, 1.1f), (17.5f, 8, 1.1f) }) set.Place(Plants.SmallTree(), new(x, 0, z), yaw: 180, scale: size);
        var hasRoom = set.StandingRoom();
        set.Place(new Model("Square", kit => kit
            .Paint(paving, .25f).Lawn(52, 24, (x, z) => (z < -5.5f || MathF.Abs(x) > 10.5f) && z < 7 && hasRoom(x, z)).Hills(Palette.Leaf, 0x7CCB58)));
    }
}
