namespace Quillamar.Core;

/// <summary>Who provides what: one object for each service type. A missing service is no reason to stop: callers skip that step.</summary>
public static class ServiceContainer
{
    private static Dictionary<Type, object?>? collection;
    private static SceneTracker? sceneTracker;

    private static Dictionary<Type, object?> Collection
    {
        get
        {
            if (collection != null) return collection;
            Game.OnClosing += () => (collection, sceneTracker) = (null, null);
            return collection = [];
        }
    }

    /// <summary>Replaces whoever provided it before.</summary>
    public static void AddService<T>(T? provider) where T : class => Collection[typeof(T)] = provider;

    public static T? GetService<T>() where T : class
    {
        if (Collection.TryGetValue(typeof(T), out object? provider)) return (T?)provider;
        Log.Warning($"No service exists for type {typeof(T).FullName}");
        return null;
    }

    public static void RemoveService<T>() where T : class => RemoveService(typeof(T));

    public static void RemoveService(Type type)
    {
        if (!Collection.Remove(type)) Log.Warning($"No service of type {type.FullName} to remove");
    }

    /// <summary>The service goes with the scene that its provider belongs to; a provider without a scene goes with the main one.</summary>
    public static void AddServiceForActiveSceneDuration<T>(T provider) where T : class
    {
        AddService(provider);
        (sceneTracker ??= new()).RemoveServiceOnSceneEnd<T>(provider);
    }

    private sealed class SceneTracker
    {
        private readonly List<(Scene Scene, Type Type, object Provider)> activeSceneCollection = [];

        public SceneTracker() => Scene.OnUnloaded += HandleSceneUnloaded;

        public void RemoveServiceOnSceneEnd<T>(T provider) where T : class
        {
            var scene = provider is IPart part && part.Transform.Scene != Scene.Permanent ? part.Transform.Scene : Scene.Waking ?? Scene.Main;
            activeSceneCollection.Add((scene, typeof(T), provider));
        }

        private void HandleSceneUnloaded(Scene scene)
        {
            foreach (var (_, type, provider) in activeSceneCollection.FindAll(entry => entry.Scene == scene))
            {
                // The next scene may already have its own provider.
                if (!Collection.TryGetValue(type, out object? current) || current == provider) RemoveService(type);
            }
            activeSceneCollection.RemoveAll(entry => entry.Scene == scene);
        }
    }
}
