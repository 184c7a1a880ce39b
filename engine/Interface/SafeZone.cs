namespace Diorama;

/// <summary>The part of the screen that no notch, rounded corner or bar of the system covers. On a desktop that is all of it.</summary>
public static class SafeZone
{
    private static Area? reported;

    /// <summary>In points of the screen.</summary>
    public static Area Area => reported ?? new(Vector2.Zero, Screen.Size);

    /// <summary>For whoever knows the device, and for tests.</summary>
    public static void Report(Area? area)
    {
        if (reported == null && area != null) Game.OnClosing += static () => reported = null;
        reported = area;
    }
}
