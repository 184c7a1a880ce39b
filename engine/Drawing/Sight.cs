namespace Diorama;

/// <summary>Knows everything that can be seen, and tells things when the main camera begins or ceases to see them. Works without a window too.</summary>
internal sealed class Sight : GameModule
{
    private readonly List<Renderer> renderers = [];

    public List<Renderer> Renderers => renderers;

    /// <summary>The light round lamps, for scenes in the dark.</summary>
    public List<Glow> Glows { get; } = [];

    /// <summary>Those that are switched on.</summary>
    public List<Camera> Cameras { get; } = [];

    /// <summary>Those that shall draw one picture, switched on or not.</summary>
    public List<Camera> Asked { get; } = [];

    public void Join(Renderer renderer)
    {
        renderer.SightIndex = renderers.Count;
        renderers.Add(renderer);
    }

    public void Leave(Renderer renderer)
    {
        int index = renderer.SightIndex;
        if (index < 0) return;
        renderers[index] = renderers[^1];
        renderers[index].SightIndex = index;
        renderers.RemoveAt(renderers.Count - 1);
        renderer.SightIndex = -1;
    }

    protected internal override void EndStep()
    {
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            if (!IsWatched(renderer.Transform)) continue;
            bool sees = renderer.IsVisible;
            if (sees == renderer.WasVisible) continue;
            renderer.WasVisible = sees;
            Tell(renderer.Transform, sees);
        }
    }

    private static bool IsWatched(Transform thing)
    {
        // Counted, since walking through an interface leaves garbage behind.
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i].kind is var kind && (kind.Has(Hooks.OnBecameVisible) || kind.Has(Hooks.OnBecameInvisible))) return true;
        return false;
    }

    internal static void Tell(Transform thing, bool sees)
    {
        if (sees) thing.Tell(Hooks.OnBecameVisible, static (c, _) => c.OnBecameVisible(), sees);
        else thing.Tell(Hooks.OnBecameInvisible, static (c, _) => c.OnBecameInvisible(), sees);
    }
}
