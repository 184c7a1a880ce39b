namespace Diorama;

/// <summary>How a game is started.</summary>
public record GameOptions
{
    /// <summary>Names the folder in which the app keeps its things.</summary>
    public string AppName { get; init; } = "Mabbo";
    /// <summary>The exhibit with which the gallery opens.</summary>
    public string? Exhibit { get; init; }
    /// <summary>No window: as many steps as the machine can do.</summary>
    public bool Headless { get; init; }
    /// <summary>Everything is drawn but nobody sees it: for commands that take photographs.</summary>
    public bool HidesWindow { get; init; }
    public int? Seed { get; init; }
    /// <summary>Sixtieths of a second that pass in one: for watching slowly or quickly.</summary>
    public float Speed { get; init; } = 1;
    /// <summary>The window's size; it also settles the shape of the logical screen.</summary>
    public (int Width, int Height)? Size { get; init; }
    /// <summary>0 to 6; null lets the engine and the game choose.</summary>
    public int? Quality { get; init; }
    /// <summary>Where settings, logs and caches are kept; null for the user's own folder.</summary>
    public string? DataFolder { get; init; }
    /// <summary>Nothing is stored and nothing was: each run is like the first.</summary>
    public bool IsFresh { get; init; }
    /// <summary>Waits for worker threads, so that a run takes the same steps each time.</summary>
    public bool Repeatable { get; init; }
    /// <summary>Projects whose scenes are asked for without a front part.</summary>
    public string[] Rooms { get; init; } = [];

    /// <summary>With which the game was called, such as "mabbo://showproduct/name".</summary>
    public string Link { get; init; } = "";

    /// <summary>The picture that the system shows for the window; none if it is empty.</summary>
    public string Icon { get; init; } = "";
}
