namespace Mabbo.Audio;

/// <summary>All sounds of the game: which ids there are says data/sounds/ids.txt, how they sound their recipes.</summary>
public sealed class MabboSounds : SoundBank
{
    private static readonly Lazy<HashSet<string>> ids = new(() =>
    {
        using var file = new StreamReader(typeof(MabboSounds).Assembly.GetManifestResourceStream("sounds/ids.txt")!);
        return [.. SoundList.Parse(file.ReadToEnd()).Playsets.SelectMany(playset => playset.Tables).SelectMany(table => table.Ids)];
    });

    private readonly Dictionary<string, SoundGroup> groups = [];

    /// <summary>The ids of all playsets, each once.</summary>
    public static IReadOnlyCollection<string> Ids => ids.Value;

    protected override SoundGroup? Find(string id)
    {
        if (groups.TryGetValue(id, out var group)) return group;
        return Ids.Contains(id) ? groups[id] = new SoundGroup(id) : null;
    }
}
