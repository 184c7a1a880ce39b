namespace Mabbo.ShoppingTrip;

/// <summary>The supermarket's large bright tiles, and the light over them.</summary>
public static class ShopFloor
{
    public const uint WALL = 0xBFEBE6;

    private const int tile = 2;

    /// <summary>Warm light from the shop's front.</summary>
    public static readonly Mood Light = Moods.Room with { Beam = default, Key = new(.94f, .84f, .70f), Corners = .2f };

    /// <summary>From the viewer (-front) to the wall (back), around its middle; it joins itself after every four studs.</summary>
    public static Model Tiles(int width, int front = 10, int back = 6) => Model.Shared("Shop floor", (width, front, back), kit =>
    {
        kit.Paint(0xEFCB9E, .3f).At(0, -.02f, (back - front) / 2f).Sheet(width, front + back, tile);
        for (int x = 0; x < width / tile; x++)
            for (int z = 0; z < (front + back) / tile; z++)
                kit.Paint((x + z) % 2 == 0 ? 0xFFF3DE : 0xF9DDB8u, .55f).At((x + .5f) * tile - width / 2f, 0, (z + .5f) * tile - front).Sheet(tile - .04f, tile - .04f, tile);
    });

    /// <summary>The wall far behind the shelves: it looks the same wherever one stands.</summary>
    public static readonly Model Wall = new("Shop wall", kit => kit
        .Paint(WALL, .3f).At(0, 6, 5.7f, pitch: -90).Sheet(60, 12, 3).Paint(Palette.White, .5f).At(0, 6.5f, 5.65f).Box(60, .3f, .3f, .1f));
}
