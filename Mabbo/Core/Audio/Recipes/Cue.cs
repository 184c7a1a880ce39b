namespace Mabbo.Audio.Recipes;

/// <summary>What a recipe knows of the sound that it makes: the words of its id, and chances that are always the same for it.</summary>
public sealed class Cue(string id, int take = 0)
{
    private static readonly (string Word, float Size)[] sizes =
        [("verysmall", .45f), ("verybig", 2), ("small", .65f), ("short", .75f), ("big", 1.5f), ("heavy", 1.5f), ("long", 1.6f)];

    private readonly Random random = new(Hash(id) + take * 7919);

    public string Id { get; } = id;

    /// <summary>The id without its kind, in small letters.</summary>
    public string Name { get; } = NameOf(id);

    public int Take { get; } = take;

    /// <summary>A number by which this id differs from others: for noises.</summary>
    public int Seed { get; } = Hash(id) % 100000 + take * 31;

    /// <summary>Its sound has no end.</summary>
    public bool Loops => IsLoop(Name);

    /// <summary>The last number in it, such as 3 for "snowflake_03"; 1 if there is none.</summary>
    public int Number => int.TryParse(Name.Split('_').Select(word => word.TrimStart([.. "abcdefghijklmnopqrstuvwxyz"]))
        .LastOrDefault(digits => digits != ""), out int number) ? number : 1;

    /// <summary>1, or what words such as "small" and "verybig" make of it.</summary>
    public float Size => sizes.FirstOrDefault(size => Name.Contains(size.Word), ("", 1)).Size;

    public bool Has(string word) => Name.Contains(word);

    public float Vary(float from, float to) => from + (to - from) * random.NextSingle();
    public int Pick(int count) => random.Next(count);

    public static string NameOf(string id) => id[(id.IndexOf('_') + 1)..].ToLowerInvariant();

    public static bool IsLoop(string name) => name.Contains("loop");

    // The same on every machine, unlike that of the runtime.
    private static int Hash(string text) => (int)(text.Aggregate(2166136261u, static (hash, c) => (hash ^ c) * 16777619u) >> 1);
}
