using System.Collections.Concurrent;
using System.Reflection;
using Mabbo.Audio.Songs;
using Mabbo.Audio.Recipes;

namespace Mabbo.Audio;

/// <summary>
/// All sounds of the game: which ids there are says data/sounds/ids. Spoken lines are recorded clips, music has its tunes, and
/// everything else is made by the recipe whose words fit the id best. Recipes and songs are found by their type: those in Core make
/// any sound, those of a playset the sounds that its own file spells out.
/// </summary>
public sealed class MabboSounds : SoundBank
{
    private const string clipFolder = "voices";

    private const string core = "Core";

    private static readonly Lazy<SoundList> list = new(() =>
        SoundList.Parse(Directory.EnumerateFiles(GameData.At("sounds", "ids"), "*.txt").OrderBy(file => Path.GetFileNameWithoutExtension(file) != core)
            .Select(File.ReadAllText)));

    private static readonly Lazy<HashSet<string>> ids =
        new(() => [.. list.Value.Playsets.SelectMany(playset => playset.Tables).SelectMany(table => table.Ids)]);

    // What is often heard has several clips.
    private static readonly Lazy<ILookup<string, string>> clips = new(() =>
        File.ReadLines(GameData.At("sounds", clipFolder, "clips.tsv")).Select(line => line.Split('\t')).ToLookup(line => line[0], line => line[1]));

    private static readonly ConcurrentDictionary<Assembly, Books> books = [];
    private static readonly ConcurrentDictionary<string, SoundGroup> groups = [];

    /// <summary>The ids of all playsets, each once.</summary>
    public static IReadOnlyCollection<string> Ids => ids.Value;

    /// <summary>The ids in the table of a playset.</summary>
    public static IEnumerable<string> IdsOf(string playset) =>
        list.Value.Playsets.Find(other => other.Name == playset)?.Tables.SelectMany(table => table.Ids) ?? [];

    /// <summary>Whether this is a recorded line rather than a laugh, an effect or a tune.</summary>
    public static bool IsSpoken(string id) => clips.Value.Contains(id);

    /// <summary>The ids of the recorded clips of a folder, such as "VO/English".</summary>
    public static IReadOnlyList<string> ClipsIn(string folder)
    {
        string path = GameData.At("sounds", folder);
        return Directory.Exists(path)
            ? [.. Directory.EnumerateFiles(path, "*.ogg").Order().Select(file => $"{folder}/{Path.GetFileNameWithoutExtension(file)}")] : [];
    }

    /// <summary>The recipes that fit an id best; one, if their words are well chosen. Recorded clips and music have none.</summary>
    public static IReadOnlyList<Recipe> RecipesFor(string id)
    {
        string name = Cue.NameOf(id);
        var fitting = BooksFor(id).SelectMany(some => some.Recipes[id.StartsWith("vo_")]).Select(recipe => (recipe, Fit: recipe.Fits(name)))
            .Where(entry => entry.Fit > 0).ToList();
        int best = fitting.Select(entry => entry.Fit).DefaultIfEmpty().Max();
        return [.. fitting.Where(entry => entry.Fit == best).Select(entry => entry.recipe)];
    }

    public static SoundGroup? GroupOf(string id) => groups.TryGetValue(id, out var known) ? known : Make(id) is { } made ? groups.GetOrAdd(id, made) : null;

    protected override SoundGroup? Find(string id) => GroupOf(id);

    protected override void Prepare(string playset)
    {
        // The effects of a playset take a second in all; loops and voices are made when they are first heard.
        foreach (string id in list.Value.Playsets.Find(other => other.Name == playset)?.Tables[0].Ids ?? [])
            if (GroupOf(id) is { Loops: false } group)
                foreach (var take in group.Takes) take.Prepare().Wait();
    }

    protected override void HandleEvent(string name, Transform? from)
    {
        // Indoors the world outside is heard through the walls.
        if (name == "switchto_indoor_mixer") Sounds.Bus("Ambience").Volume = .7f;
        if (name == "switchto_outdoor_mixer") Sounds.Bus("Ambience").Volume = 1;
    }

    private static SoundGroup? Make(string id)
    {
        if (id.Contains('/')) return File.Exists(FileOf(id)) ? new SoundGroup(id, [new Take(id, () => Recording.Load(FileOf(id)))]) { Bus = "Voices" } : null;
        if (!Ids.Contains(id)) return null;
        // These ids stand for moments that have no sound of their own.
        if (id.Contains("silenttrigger")) return new SoundGroup(id);

        var kind = Family.Of(id);
        if (clips.Value.Contains(id))
            return kind.Group(id, [.. clips.Value[id].Select(clip => new Take(clip, () => Recording.Load(FileOf($"{clipFolder}/{clip}"))))], 1, .02f);
        if (BooksFor(id).SelectMany(some => some.Songs[id]).ToList() is { Count: > 0 } tunes)
            return kind.Group(id, [.. tunes.SelectMany(song => song.Rounds)], 1, 0, tunes[0].Loops, isInParts: tunes.Count == 1);
        if (RecipesFor(id) is not [var recipe, ..])
        {
            // The sounds of a playset come with it.
            if (OwnersOf(id).Any(playset => SceneSet.Room(playset) == null)) return null;
            Log.Error($"No recipe makes the sound \"{id}\"");
            return new SoundGroup(id);
        }
        return kind.Group(id, [.. Enumerable.Range(0, recipe.Takes).Select(take => new Take($"{id} {take + 1}", () => Play(recipe, id, take)))],
            recipe.Volume * Strength(id), recipe.Spread);
    }

    private static IEnumerable<Books> BooksFor(string id) =>
        OwnersOf(id).Select(SceneSet.Room).OfType<Assembly>().Prepend(typeof(MabboSounds).Assembly)
        .Select(room => books.GetOrAdd(room, static room => new Books(room)));

    private static IEnumerable<string> OwnersOf(string id) =>
        list.Value.Playsets.Where(playset => playset.Name != core && playset.Own.Contains(id)).Select(playset => playset.Name);

    // What is big is also louder.
    private static float Strength(string id) => Math.Clamp(MathF.Sqrt(new Cue(id).Size), .65f, 1.2f);

    private static Recording Play(Recipe recipe, string id, int take)
    {
        using var room = new Workshop();
        if (!recipe.IsWide) return recipe.Make(new Cue(id, take)).Loud().Record();
        return recipe.Make(new Cue(id, 0)).Loud().Record(recipe.Make(new Cue(id, 1)).Loud());
    }

    private static string FileOf(string clip) => GameData.At("sounds", clip + ".ogg");

    /// <summary>What a project says about its sounds.</summary>
    private sealed class Books(Assembly room)
    {
        public ILookup<bool, Recipe> Recipes { get; } = Found<RecipeBook>(room)
            .SelectMany(book => book.Recipes.Select(recipe => (IsVoice: book is VoiceSounds, recipe)))
            .ToLookup(entry => entry.IsVoice, entry => entry.recipe);

        public ILookup<string, Song> Songs { get; } = Found<SongBook>(room).SelectMany(book => book.Songs).ToLookup(song => song.Id);

        private static IEnumerable<T> Found<T>(Assembly room) =>
            room.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract).Select(type => (T)Activator.CreateInstance(type, nonPublic: true)!);
    }
}
