namespace Quillamar.Core;

/// <summary>A component of which one lives as long as the app. It makes itself when somebody first asks for it.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    private static T? instance;

    /// <summary>Raised once, right after its set-up.</summary>
    public event Action? Initialized;

    public bool IsInitialized { get; private set; }

    public static T Instance => instance.Exists() ? instance : instance = Scene.Permanent.Create<T>($"(Singleton) {typeof(T).Name}");

    protected override void Awake() => Initialize();

    protected override void OnDestroy() => instance = null;

    public void Initialize()
    {
        if (IsInitialized) return;
        OnInitialize();
        IsInitialized = true;
        Initialized?.Invoke();
    }

    /// <summary>The one-time set-up. The instance is not known yet: don't ask for it here.</summary>
    protected virtual void OnInitialize() { }
}
