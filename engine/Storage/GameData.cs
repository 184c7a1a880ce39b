namespace Diorama;

/// <summary>The files that come with the game: tables, texts, fonts, pictures, voices.</summary>
public static class GameData
{
    private static readonly Lazy<string> folder = new(Find);

    /// <summary>Folders of data that were fetched later; asked where the game's own has nothing.</summary>
    private static readonly List<string> fetched = [];

    public static string Folder => folder.Value;

    public static string At(params ReadOnlySpan<string> names)
    {
        string path = Path.Combine([Folder, .. names]);
        if (fetched.Count == 0 || Path.Exists(path)) return path;
        lock (fetched)
            foreach (string other in fetched)
                if (Path.Combine([other, .. names]) is var there && Path.Exists(there)) return there;
        return path;
    }

    public static void Add(string fetchedFolder)
    {
        lock (fetched)
            if (!fetched.Contains(fetchedFolder)) fetched.Add(fetchedFolder);
    }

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
