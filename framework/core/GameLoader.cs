using Quillamar.Configuration.Local;
using Quillamar.UI;

/// <summary>
/// Turns the bare engine into an app, before the first scene: the console, the configuration, then whatever the app itself sets up.
/// A step that fails is logged; the others still happen.
/// </summary>
public abstract class GameLoader<T> : Singleton<T> where T : GameLoader<T>, new()
{
    private string sceneBefore = "";

    /// <summary>Start-up runs once.</summary>
    public static bool SceneInitialized { get; private set; }

    protected override void Awake()
    {
        Name = "(Singleton) GameLoader";
        base.Awake();
    }

    protected override void OnInitialize()
    {
        if (SceneInitialized) return;
        Log.Guard(ConfigureKonsole, this);
        Log.Guard(AppSetup, this);
        Log.Info("[GameLoader::OnInitialize] Calling InitRemoteServices");
        Log.Guard(() => InitRemoteServices(""), this);
        SceneInitialized = true;
        Game.OnClosing += () => SceneInitialized = false;
        base.OnInitialize();
        sceneBefore = Scene.Main.Name;
        Scene.OnMainChanged += ActiveSceneChangedEventHandler;
    }

    protected override void OnDestroy()
    {
        Scene.OnMainChanged -= ActiveSceneChangedEventHandler;
        base.OnDestroy();
    }

    protected abstract void AppSetup();
    protected abstract void OnSceneChange();
    protected abstract void InitRemoteServices(string message);

    private static void ConfigureKonsole()
    {
        Scene.Permanent.Create(ConsoleView.Template, before: console => console.HideConsoleView());
        Scene.Permanent.Create<ConsoleOpener>("Console Opener");
        ConfigurationService.Instance.Initialize();
    }

    private void ActiveSceneChangedEventHandler(Scene to)
    {
        Log.Info($"GAME LOADER - Active Scene Changed from {sceneBefore} to {to.Name} ");
        sceneBefore = to.Name;
        OnSceneChange();
    }
}
