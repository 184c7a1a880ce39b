namespace Quillamar;

/// <summary>Files that ship with the game, asked for by their path without its ending: "Data/Config/AppConfig".</summary>
public static class BuiltInResources
{
    private const string root = "Data/";

    /// <summary>What the game reads; copies that an editor leaves beside a file are none of it.</summary>
    private static readonly string[] endings = [".xml", ".txt", ".tsv", ".json", ".webp", ".png", ".ogg", ".ttf"];

    /// <summary>The file, or null if the game has none of this name.</summary>
    public static Stream? Open(string path) => Find(path) is { } file ? File.OpenRead(file) : null;

    /// <summary>A picture or a text; null if the game has none of this name.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (Find(path) is not { } file) return null;
        if (typeof(T) == typeof(Picture)) return (T)(object)Picture.Load(Path.GetRelativePath(GameData.Folder, file));
        if (typeof(T) == typeof(string)) return (T)(object)File.ReadAllText(file);
        throw new NotSupportedException($"Files do not become a {typeof(T).Name}");
    }

    /// <summary>Names may come from outside: whatever they say, only files of the game are found.</summary>
    public static string? Find(string path)
    {
        if (path.StartsWith(root)) path = path[root.Length..];
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains("..")) return null;
        return endings.Select(ending => GameData.At(path + ending)).FirstOrDefault(File.Exists);
    }
}
