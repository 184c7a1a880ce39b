using Mabbo.Effects;

namespace Mabbo.ShoppingTrip;

/// <summary>The stand itself: a counter with little cake stands for the fruits, an awning on two poles, and the shop around it.</summary>
internal static class SmoothieBar
{
    public const float TOP = 1.72f;

    private const float left = -6.9f, right = 2.5f, front = -.25f, depth = 2;
    private const float middle = (left + right) / 2, width = right - left, standHeight = .34f;

    /// <summary>Where the fruits lie, from left to right.</summary>
    public static readonly Vector3[] Stands = [.. Enumerable.Range(0, 4).Select(i => new Vector3(-6.1f + i * 1.4f, TOP + standHeight * (i % 2 == 0 ? 1 : 1.9f), i % 2 == 0 ? .2f : .75f))];

    private static readonly Model counter = new("Smoothie counter", kit =>
    {
        const int panels = 9;
        const float step = width / panels;
        for (int i = 0; i < panels; i++)
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At(left + (i + .5f) * step, TOP / 2 - .1f, front + depth / 2).Box(step - .03f, TOP - .2f, depth - .2f, .12f, 2);
        kit.Paint(Palette.Butter, .6f).At(middle, TOP - .14f, front + depth / 2).Box(width + .4f, .28f, depth + .2f, .12f, 3)
            .Paint(Palette.Teal, .5f).At(middle, .12f, front + depth / 2).Box(width + .1f, .26f, depth - .05f, .1f, 2);
        uint[] plates = [Palette.Teal, Palette.Coral, Palette.Lavender, Palette.Sky];
        for (int i = 0; i < Stands.Length; i++)
        {
            var (x, y, z) = (Stands[i].X, Stands[i].Y, Stands[i].Z);
            kit.Paint(plates[i], .7f).At(x, TOP, z).Lathe(24, new(.34f, 0), new(.34f, .05f), new(.1f, .1f), new(.1f, y - TOP - .1f), new(.5f, y - TOP - .05f), new(.58f, y - TOP + .02f), new(.55f, y - TOP + .03f), new(.5f, y - TOP), new(0, y - TOP));
        }
    });

    private static readonly Model awning = new("Awning", kit =>
    {
        const int stripes = 11;
        const float step = (width + .9f) / stripes, high = 6.5f;
        foreach (float x in new[] { left + .1f, right - .1f }) kit.Paint(Palette.Teal, .6f).At(x, TOP, front + .3f).Cylinder(.13f, high - TOP, .05f, 14).At(x, TOP, front + depth - .2f).Cylinder(.13f, high + .7f - TOP, .05f, 14);
        for (int i = 0; i < stripes; i++)
        {
            float x = middle + (i - (stripes - 1) / 2f) * step;
            kit.Paint(i % 2 == 0 ? Palette.Berry : Palette.White, .5f).At(x, high + .38f, front + .85f, pitch: 24).Box(step - .03f, .2f, 2.6f, .09f, 2)
                .At(x, high - .32f, front - .36f).Extrude(Outline.Fillet([new(-step / 2 + .015f, -.3f), new(step / 2 - .015f, -.3f), new(step / 2 - .015f, .3f), new(-step / 2 + .015f, .3f)], .2f, 4, closed: true), .16f, .06f);
        }
    });

    private static readonly Opening window = new(4, 7, 2, 5);

    private static readonly Model shop = new("Smoothie shop", kit => kit
        .Room(new(0xC6F0EE, 0x8FDAD5, 0xFFF3DE, 0xF9DDB8, Tiled: true), window).RoomWindow(window, Palette.White, Palette.Butter));

    public static void Furnish(SetBuilder set)
    {
        set.Place(shop);
        set.Place(counter);
        set.Place(awning);
        set.Place(RockingThing.Of(Furniture.Shelf(4.2f, Palette.Coral, Palette.Sunflower, Palette.Lavender, Palette.Leaf, Palette.Tangerine), SFX.emb_brick_click, lean: 3), new(-3.8f, 4.3f, Rooms.Back), yaw: 180);
        set.Place(RockingThing.Of(Furniture.Fridge(Palette.Coral), SFX.emb_clickselect_02, lean: 1.5f), new(8.6f, 0, 3.6f), yaw: 180);
    }
}
