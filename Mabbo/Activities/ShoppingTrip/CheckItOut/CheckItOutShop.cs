namespace Mabbo.ShoppingTrip;

/// <summary>What stands around the checkout.</summary>
public static class CheckItOutShop
{
    private static readonly Model shell = new("Shop", kit =>
    {
        var window = new Opening(-3, 6, 3, 5);
        kit.Room(new(0xC9CFF6, 0xA9AEEA, 0xFFF3DC, 0xF9DDBE, Tiled: true), window).RoomWindow(window, Palette.White, Palette.Sunflower);
    });

    public static void Build(SetBuilder set)
    {
        set.Place(shell);
    }
}
