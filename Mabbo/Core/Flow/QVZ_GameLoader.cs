using Mabbo.Commercial;
using Mabbo.Settings;
using Quillamar.Configuration.Local;
using Quillamar.Core;

/// <summary>Start-up of the game: everything that its scenes can ask for is registered here, in this order.</summary>
public sealed class QVZ_GameLoader : GameLoader<QVZ_GameLoader>
{
    private const string StagingDeployment = "staging";
    private const int leastMegabytesForHighQuality = 1100;

    /// <summary>Where logs may be sent to; nowhere as long as it is empty.</summary>
    public static string ebsserviceuri = "";

    public static string DeploymentTarget { get; private set; } = "production";
    public static bool IsStaging => string.Equals(DeploymentTarget, StagingDeployment, StringComparison.OrdinalIgnoreCase);

    /// <summary>Call it once, before the first scene.</summary>
    public static void InitializeGameLoader() => Instance.Initialize();

    /// <summary>Opens the game as a child finds it.</summary>
    public static void Open() => Scene.LoadAlone(Mabbo.Bootstrap.SceneName);

    protected override void AppSetup()
    {
        Log.Info("App Setup...");
        Step(IAPHelper.Initialize);
        Step(SetDeviceQualitySettings);
        Step(() => ServiceContainer.AddService<IConfigurationService>(ConfigurationService.Instance));
        Step(() => DeploymentTarget = ConfigurationService.Instance.DeploymentTarget);
        Step(() => ServiceContainer.AddService<SettingsService>(MabboSettingsService.Instance));
    }

    protected override void InitRemoteServices(string message)
    {
    }

    protected override void OnSceneChange() { }

    // Whatever stumbles, the services after it are still registered.
    private void Step(Action step) => Log.Guard(step, this);

    private static void SetDeviceQualitySettings()
    {
        Quality.Ask(QualityFor(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20));
        Log.Info($"The quality setting used by this {System.Runtime.InteropServices.RuntimeInformation.OSDescription} are {Quality.LevelName}");
    }

    public static int QualityFor(long megabytes) => megabytes < leastMegabytesForHighQuality ? Quality.LOWEST : Quality.HIGHEST;
}
