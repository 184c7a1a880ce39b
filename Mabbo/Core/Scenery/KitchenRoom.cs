namespace Mabbo;

/// <summary>
/// The family's kitchen, for every scene that plays in it: walls, window, cupboards and fridge. Say first what stands where in the scene
/// itself.
/// </summary>
public static class KitchenRoom
{
    /// <summary>The smallest can look over the table.</summary>
    public const float TableTop = 1.3f;
    /// <summary>Of the cupboards along the back wall, which end at <see cref="WorktopEnd"/>.</summary>
    public const float Worktop = 2.62f, WorktopEnd = 4.7f;

    private const float rod = 7.45f;

    private static Model Shell(int windowLeft) => Model.Shared("Kitchen", windowLeft, kit =>
    {
        var pane = new Opening(windowLeft, 4, 3, 5);
        kit.Room(new(0xC6F0EE, 0x7DD2CE, 0xFFF1DC, 0xF9CD98, Tiled: true), pane).RoomWindow(pane, Palette.White, Palette.Wood).CurtainRod(pane.Middle.X, rod, 5.6f)
            .AsDetail().Paint(0xF0C48E, .35f).At(0, rod + .6f, 0).Box(34, 1.9f, 1.6f, .12f, 2).AsDetail(false);
    });

    /// <summary>Only the walls, with a window and its curtains.</summary>
    public static void Walls(SetBuilder set, int windowLeft = -1)
    {
        set.Place(Shell(windowLeft));
        foreach (int side in new[] { -1, 1 })
            set.Place(RockingThing.Of(Rooms.Curtain(1.5f, 3.7f, Palette.Coral, Palette.White, side), SFX.emb_swish_small, lean: 7),
                new(windowLeft + 2 + side * 2.2f, rod, Rooms.Back - 1));
    }

    public static void Furnish(SetBuilder set)
    {
        Walls(set);
        set.Place(Furniture.Counter(7), new(WorktopEnd - 5.3f, 0, 4), yaw: 180);
        set.Place(RockingThing.Of(Furniture.Fridge(), SFX.emb_clickselect_02, lean: 7), new(-7.3f, 0, 3.7f), yaw: 180);
        set.Place(RockingThing.Of(Furniture.Shelf(3.2f, Palette.Berry, Palette.Sunflower, Palette.Leaf, Palette.Tangerine), SFX.emb_brick_click, lean: 4),
            new(-6.1f, 6.2f, Rooms.Back), yaw: 180);
    }
}
