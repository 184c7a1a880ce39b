namespace Diorama;

/// <summary>The files that come with the game: tables, texts, fonts, pictures, voices.</summary>
public static class GameData
{
    private static readonly Lazy<string> folder = new(Find);

    public static string Folder => folder.Value;

    public static string At(params ReadOnlySpan<string> names) => Path.Combine([Folder, .. names]);

    private static string Find()
    {
        // Beside the program, or, while it is being made, in a folder above it.
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
        {
            string data = Path.Combine(above.FullName, "data");
            if (Directory.Exists(Path.Combine(data, "fonts"))) return data;
        }
        Log.Warning("The folder \"data\" is missing");
        return Path.Combine(AppContext.BaseDirectory, "data");
    }
}
