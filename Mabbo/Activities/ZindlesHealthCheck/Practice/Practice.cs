namespace Mabbo.ZindlesHealthCheck;

/// <summary>
/// Dr Gorrel's practice, for every scene that plays there: mint tiles, a sunny window, cheerful pictures. Say first what stands where in the scene
/// itself, then <see cref="Walls"/>.
/// </summary>
public static class Practice
{
    private const float rod = 7.45f;

    public static Mood Light { get; } = Moods.Room;

    /// <summary>Walls, floor and ceiling.</summary>
    /// <param name="windowLeft">The left edge of a window four studs wide, in whole studs; without one the wall is closed.</param>
    public static void Walls(SetBuilder set, int? windowLeft = null)
    {
        set.Place(Shell(windowLeft));
        if (windowLeft is not { } left) return;
        foreach (int side in new[] { -1, 1 })
            set.Place(RockingThing.Of(Rooms.Curtain(1.4f, 3.5f, Palette.Sunflower, Palette.White, side), SFX.emb_swish_small, lean: 7), new(left + 2 + side * 2.2f, rod, Rooms.Back - 1));
    }

    private static Model Shell(int? windowLeft) => Model.Shared("Practice", windowLeft ?? int.MinValue, kit =>
    {
        Opening[] panes = windowLeft is { } left ? [new(left, 4, 3, 5)] : [];
        kit.Room(new(0xE3F4E4, 0x9EDCBE, 0xFBF1E0, 0xE3E9DC, Tiled: true), panes);
        foreach (var pane in panes) kit.RoomWindow(pane).CurtainRod(pane.Middle.X, rod, 5.4f);
    });
}
