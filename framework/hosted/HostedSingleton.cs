/*
 * Gives a component type one shared instance that is looked up on first use and remembered.
 * Instance returns the remembered one while it exists; otherwise it searches the main scene, and
 * creates one in the permanent scene if the search finds none. Once the application quits, the
 * answer is null, so callers must check for it.
 */
namespace Quillamar.Hosted;

/// <summary>
/// The flag lives in this class without a type parameter because a static member of a generic class
/// exists once per T; here all singletons share it.
/// </summary>
public abstract class HostedSingleton : Component
{
    /// <summary>From now on nobody gets an instance any more.</summary>
    public static bool Quitting { get; private set; }

    protected override void Awake()
    {
        Game.OnClosing += static () => Quitting = false;
        OnAwake();
    }

    /// <summary>
    /// Subclasses put their own waking here, so that Awake keeps its closing handler.
    /// </summary>
    protected virtual void OnAwake() { }

    protected override void OnApplicationQuit() => Quitting = true;
}

/// <summary>One for the whole run: found among the scenes, or made when somebody first asks for it.</summary>
public abstract class HostedSingleton<T> : HostedSingleton where T : HostedSingleton<T>, new()
{
    private static readonly Lock gate = new();
    private static T? _instance;

    public static T? Instance
    {
        get
        {
            if (Quitting)
            {
                Log.Warning($"[{nameof(HostedSingleton)}<{typeof(T).Name}>] Instance will not be returned because the application is quitting.");
                return null;
            }
            // The lock also covers the search, so two threads asking together cannot each create
            // an instance.
            lock (gate) return _instance.Exists() ? _instance : _instance = Find();
        }
    }

    protected override void OnDestroy() => _instance = null;

    private static T Find()
    {
        string name = typeof(T).Name;
        var found = Scene.Main.FindAll<T>();
        if (found.Count > 1)
        {
            Log.Warning($"[{nameof(HostedSingleton)}<{name}>] There should never be more than one {nameof(HostedSingleton)} of type {name} in the scene, but {found.Count} were found. The first instance found will be used, and all others will be destroyed.");
            // Of three found, the first stays and two are destroyed.
            foreach (var other in found.Skip(1)) other.Destroy();
        }
        if (found.Count > 0) return found[0];
        Log.Info($"[{nameof(HostedSingleton)}<{name}>] An instance is needed in the scene and no existing instances were found, so a new instance will be created.");
        return Scene.Permanent.Create<T>($"({nameof(HostedSingleton)}){name}");
    }
}
