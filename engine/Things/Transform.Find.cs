namespace Diorama;

// Looking for parts by class or interface: in the order of components, then of children.
public partial class Transform
{
    /// <summary>The topmost thing above it, or itself.</summary>
    public Transform Root => parent?.Root ?? this;

    public bool TryGetComponent<T>([NotNullWhen(true)] out T? found) where T : class => (found = Get<T>()) != null;

    /// <summary>The first part of this class or interface on the thing itself.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T me) return me;
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The nearest one on the thing or above it.</summary>
    public T? InParents<T>() where T : class
    {
        for (var thing = this; thing != null; thing = thing.parent)
            if (thing.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first one on the thing or below it.</summary>
    public T? InChildren<T>(bool withInactive = false) where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if ((withInactive || child.active) && child.InChildren<T>(withInactive) is { } found) return found;
        return null;
    }

    public List<T> All<T>() where T : class
    {
        var found = new List<T>();
        foreach (var component in components)
            if (component is T match) found.Add(match);
        return found;
    }

    /// <summary>All on the thing and below it.</summary>
    public List<T> AllInChildren<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    internal void Collect<T>(List<T> found, bool withInactive) where T : class
    {
        if (this is T me) found.Add(me);
        foreach (var component in components)
            if (component is T match) found.Add(match);
        foreach (var child in children)
            if (withInactive || child.active) child.Collect(found, withInactive);
    }

    /// <summary>The first thing of this name below it, at any depth.</summary>
    public Transform? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }
}
