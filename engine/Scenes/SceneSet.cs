using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Diorama;

/// <summary>Gives a set the name by which the game asks for it, where that is not the name of its class.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SceneNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>
/// A scene written down: what stands where, and who knows whom. Runs on a worker thread and touches nothing that lives.
/// Found by name: "SnowDay/SledAndSlide" is the class SledAndSlideSet of the project SnowDay, "SnowDay" its SnowDaySet.
/// </summary>
public abstract class SceneSet
{
    /// <summary>False for a scene that is only passed through, on the way to another.</summary>
    public virtual bool StandsAlone => true;

    protected abstract void Build(SetBuilder set);

    internal void BuildInto(Scene scene)
    {
        var set = new SetBuilder(scene);
        Build(set);
        set.Finish();
    }

    /// <summary>The set of this name, if there is one. Loads its playset.</summary>
    public static Type? Find(string name)
    {
        string[] parts = name.Split('/', 2);
        if (Room(parts[0]) is { } playset) return SetsOf(playset).FirstOrDefault(set => set.Name == parts[^1] + "Set");
        if (parts.Length > 1) return null;
        return Game.Current.Options.Rooms.Select(Room).OfType<Assembly>().SelectMany(SetsOf).FirstOrDefault(set => NameOf(set) == name);
    }

    /// <summary>Whether there is a set of this name; asks a playset's file without loading it.</summary>
    public static bool Exists(string name)
    {
        string[] parts = name.Split('/', 2);
        string file = FileOf(parts[0]);
        if (!File.Exists(file)) return parts.Length == 1 && Find(name) != null;
        using var reader = new PEReader(File.OpenRead(file));
        var content = reader.GetMetadataReader();
        return content.TypeDefinitions.Any(type => content.StringComparer.Equals(content.GetTypeDefinition(type).Name, parts[^1] + "Set"));
    }

    /// <summary>The names of all scenes that lie beside the program.</summary>
    public static IEnumerable<string> Names() =>
        Projects.All.SelectMany(SetsOf).Select(NameOf);

    /// <summary>The name by which a set is asked for.</summary>
    public static string NameOf(Type set)
    {
        if (set.GetCustomAttribute<SceneNameAttribute>() is { } given) return given.Name;
        string room = set.Assembly.GetName().Name!, place = set.Name.EndsWith("Set") ? set.Name[..^3] : set.Name;
        return place == room || Game.Current.Options.Rooms.Contains(room) ? place : $"{room}/{place}";
    }

    /// <summary>Finds projects that do not lie beside the program; called on any thread.</summary>
    public static Func<string, Assembly?>? FindElsewhere { get; set; }

    /// <summary>The project of this name, wherever it lies; loads it.</summary>
    public static Assembly? Room(string name)
    {
        if (name.IndexOfAny(Path.GetInvalidFileNameChars()) >= 0) return null;
        return File.Exists(FileOf(name)) ? Assembly.Load(name) : FindElsewhere?.Invoke(name);
    }

    private static string FileOf(string room) => Path.Combine(AppContext.BaseDirectory, Path.GetFileName(room) + ".dll");

    private static IEnumerable<Type> SetsOf(Assembly room) =>
        room.GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet)) && !type.IsAbstract).OrderBy(type => type.Name);
}
