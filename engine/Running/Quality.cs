namespace Diorama;

/// <summary>How much is drawn: 0 to 2 are low, 6 is everything. The start option --quality beats whatever the game asks for.</summary>
public static class Quality
{
    public const int LOWEST = 0, HIGHEST = 6;

    private static readonly string[] names = ["Lowest", "Low", "Low, smooth", "Medium", "High", "Higher", "Highest"];
    private static int wanted = HIGHEST;
    private static bool isSoftwareDrawn;

    public static int Level { get; private set; } = HIGHEST;
    public static string LevelName => names[Level];

    /// <summary>True where no graphics card helps: then 1 is drawn for 6. The module that draws says so when it opens.</summary>
    internal static bool IsSoftwareDrawn
    {
        get => isSoftwareDrawn;
        set
        {
            isSoftwareDrawn = value;
            Settle();
        }
    }

    public static void Ask(int level)
    {
        wanted = Math.Clamp(level, LOWEST, HIGHEST);
        Settle();
    }

    internal static void Reset()
    {
        (wanted, isSoftwareDrawn) = (HIGHEST, false);
        Settle();
    }

    private static void Settle() =>
        Level = (Game.IsOpen ? Game.Current.Options.Quality : null) ?? (isSoftwareDrawn ? Math.Min(1, wanted) : wanted);
}
