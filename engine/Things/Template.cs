namespace Diorama;

/// <summary>How to make a new thing. A list of templates of a base class takes those of its subclasses.</summary>
public interface ITemplate<out T> where T : class
{
    string Name { get; }

    /// <summary>Whether it makes a thing of the interface.</summary>
    bool IsFlat => false;

    /// <summary>An example that never wakes, for reading its kind or size before anything is made.</summary>
    T Sample { get; }

    /// <summary>Puts everything that belongs to it on an empty thing that does not yet live.</summary>
    T Furnish(Transform thing);
}

/// <summary>A recipe for a thing with one leading component. It runs anew for each thing made.</summary>
public class Template<T>(string name, Action<T, Parts> recipe) : ITemplate<T> where T : Component, new()
{
    private T? sample;

    public string Name => name;

    /// <summary>Known by itself of parts of the interface; any other component may lead a flat thing too.</summary>
    public bool IsFlat { get; init; } = InterfacePart.Leads<T>();

    public T Sample => sample ??= Samples.Make(this, () => sample = null);

    public T Furnish(Transform thing)
    {
        var part = thing.Add<T>();
        recipe(part, new Parts(thing));
        return part;
    }

    /// <summary>Lets the recipe of a subclass begin with this one.</summary>
    public void Begin(T part, Parts parts) => recipe(part, parts);
}

/// <summary>Keeps the examples of templates in a scene that never wakes.</summary>
internal static class Samples
{
    private static readonly Lock gate = new();
    private static Scene? shelf;

    public static T Make<T>(ITemplate<T> template, Action forget) where T : class
    {
        Game.OnClosing += () => { shelf = null; forget(); };
        Transform thing;
        // Scenes that are built side by side may ask at the same time.
        lock (gate) thing = Transform.Make(template.Name, shelf ??= new Scene("Samples"), isFlat: template.IsFlat);
        return template.Furnish(thing);
    }
}
