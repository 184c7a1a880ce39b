namespace Mabbo;

/// <summary>
/// One thing to look at in the gallery, alone on a plate in front of a quiet sky. A new subclass in any project, a playset's own too, is a new
/// exhibit: nothing else has to know of it.
/// Its name is that of its class without "Exhibit".
/// </summary>
public abstract class Exhibit
{
    public string Name => GetType().Name.Replace("Exhibit", "");

    public virtual Mood Mood => Moods.Garden;

    /// <summary>Puts up what is shown.</summary>
    public abstract void Build(SetBuilder set);

    /// <summary>All there are, in the order of their names.</summary>
    public static IReadOnlyList<Exhibit> All { get; } = [.. Projects.FindAll<Exhibit>().OrderBy(exhibit => exhibit.Name)];
}
