namespace Mabbo.Audio;

/// <summary>All sounds of the game: which ids there are says data/sounds/ids.txt, how they sound their recipes.</summary>
public sealed class MabboSounds : SoundBank
{
    private static readonly Lazy<HashSet<string>> ids = new(() =>
        [.. SoundList.Parse(File.ReadAllText(GameData.At("sounds", "ids.txt"))).Playsets.SelectMany(playset => playset.Tables).SelectMany(table => table.Ids)]);

    private static readonly Dictionary<string, SoundGroup> groups = [];

    /// <summary>The ids of all playsets, each once.</summary>
    public static IReadOnlyCollection<string> Ids => ids.Value;

    /// <summary>The ids of the recorded clips of a folder, such as "VO/English".</summary>
    public static IReadOnlyList<string> ClipsIn(string folder)
    {
        string path = GameData.At("sounds", folder);
        return Directory.Exists(path) ? [.. Directory.EnumerateFiles(path, "*.ogg").Order().Select(file => $"{folder}/{Path.GetFileNameWithoutExtension(file)}")] : [];
    }

    protected override SoundGroup? Find(string id)
    {
        if (groups.TryGetValue(id, out var group)) return group;
        return Ids.Contains(id) ? groups[id] = new SoundGroup(id) : null;
    }
}
