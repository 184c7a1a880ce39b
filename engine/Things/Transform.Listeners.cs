namespace Diorama;

// Who on it listens, and telling them.
public partial class Transform
{
    internal bool Hears(Hooks any)
    {
        foreach (var component in components)
            if (component.isListening && component.kind.Has(any)) return true;
        return false;
    }

    /// <summary>Tells every component on it that listens, whatever they do to each other meanwhile.</summary>
    internal void Tell<T>(Hooks hook, Action<Component, T> call, T news)
    {
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.isListening || !component.kind.Has(hook)) continue;
            try
            {
                call(component, news);
            }
            catch (Exception mishap)
            {
                Log.Mishap(mishap, component);
            }
        }
    }
}
