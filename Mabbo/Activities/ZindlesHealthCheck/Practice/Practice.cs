namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// Dr Gorrel's practice, for every scene that plays there: mint tiles, a sunny window, cheerful pictures. Say first what stands where in the scene
/// itself, then <see cref="Walls"/>.
/// </summary>
public static class Practice
{
    private const float rod = 7.45f;
    private const uint relief = 0xD6F5E8;

    public static Mood Light { get; } = Moods.Room;

    /// <summary>Walls, floor and ceiling.</summary>
    /// <param name="windowLeft">The left edge of a window four studs wide, in whole studs; without one the wall is closed.</param>
    public static void Walls(SetBuilder set, int? windowLeft = null)
    {
        set.Place(Shell(windowLeft));
        if (windowLeft is not { } left) return;
        foreach (int side in new[] { -1, 1 })
            set.Place(RockingThing.Of(Rooms.Curtain(1.4f, 3.5f, Palette.Sunflower, Palette.White, side), SFX.emb_swish_small, lean: 14),
                new(left + 2 + side * 2.2f, rod, Rooms.Back - 1));
    }

    private static Model Shell(int? windowLeft) => Model.Shared("Practice", windowLeft ?? int.MinValue, kit =>
    {
        Opening[] panes = windowLeft is { } left ? [new(left, 4, 3, 5)] : [];
        kit.Room(Rooms.Decor.Surgery, panes);
        // Machines are taller than people, and so is the room.
        kit.Group(-16, 8 * Bricks.Height, Rooms.Back, 0, () => kit.Wall(32, 2, 1, (_, _) => false, (_, _) => Rooms.Decor.Surgery.Wall));
        kit.Paint(Rooms.Decor.Surgery.Wall, .3f).At(0, 9 * Bricks.Height, Rooms.Back + .07f, pitch: -90).Sheet(32, 2 * Bricks.Height, Bricks.Height);
        foreach (var pane in panes) kit.RoomWindow(pane).CurtainRod(pane.Middle.X, rod, 5.4f);
        Frieze(kit, panes);
    });

    /// <summary>Hearts and plasters in relief, one in the middle of every other brick, just to be felt.</summary>
    private static void Frieze(ModelKit kit, Opening[] panes)
    {
        kit.Paint(relief, .3f).AsDetail();
        for (int row = 3; row < 8; row++)
            for (int i = 0; i < 8; i++)
            {
                float x = -15 + 4 * i + row % 4 switch { 0 => 0, 1 => 1, 2 => 2, _ => 3 }, y = (row + .5f) * Bricks.Height;
                if (panes.Any(pane => MathF.Abs(x - pane.Middle.X) < pane.Width / 2f + 1 && row >= pane.Bottom - 1 && row <= pane.Top + 1)) continue;
                kit.At(x, y, Rooms.Back - .01f, yaw: 180);
                if ((i + row) % 2 == 0) kit.Extrude(Outline.Heart(.2f), .06f, .02f, 1);
                else foreach (int side in new[] { -1, 1 }) kit.At(x, y, Rooms.Back - .01f, yaw: 180, roll: side * 45).Extrude(Outline.RoundRect(.56f, .2f, .1f), .06f, .02f, 1);
            }
        kit.AsDetail(false);
    }
}
