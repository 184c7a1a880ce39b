/*
 * Sets the game up before its first scene: device settings, configuration, storage, logs, then the
 * services that scenes later look up in ServiceContainer. InitializeGameLoader hands over to the
 * base class, and AppSetup and InitRemoteServices fill in its hooks. Both run their work through
 * Step, which guards one action at a time, so a failure costs that action and the list goes on.
 * Order matters in AppSetup, because later steps read what earlier ones left behind, above all
 * DeploymentTarget, the quality level and the persistent data stream. CreateDebugServices stands
 * apart and builds on the results of AppSetup.
 */
using Mabbo;
using Mabbo.Analytics;
using Mabbo.Commercial;
using Mabbo.RemoteConfigurations;
using Mabbo.Settings;
using Mabbo.UI;
using Quillamar.AgeGate;
using Quillamar.AppStore;
using Quillamar.AssetValidation;
using Quillamar.Bundles;
using Quillamar.Configuration.Local;
using Quillamar.Configuration.Remote;
using Quillamar.DebugServer;
using Quillamar.DebugUtility;
using Quillamar.DebugWindow;
using Quillamar.FileUtilities;
using Quillamar.Inputs;
using Quillamar.Linking;
using Quillamar.Logs;
using Quillamar.LogUtilities;
using Quillamar.UI;

/// <summary>Start-up of the game: everything that its scenes can ask for is registered here, in this order.</summary>
public sealed class QVZ_GameLoader : GameLoader<QVZ_GameLoader>
{
    private const string StagingDeployment = "staging";
    private const int leastMegabytesForHighQuality = 1100;

    /// <summary>
    /// Stays at "production" until the configuration step in AppSetup has run, and also if that
    /// step fails, so IsStaging is false till then.
    /// </summary>
    public static string DeploymentTarget { get; private set; } = "production";
    /// <summary>
    /// Case does not matter, so "Staging" counts too; any other name is treated as not staging.
    /// </summary>
    public static bool IsStaging => string.Equals(DeploymentTarget, StagingDeployment, StringComparison.OrdinalIgnoreCase);

    /// <summary>Call it once, before the first scene.</summary>
    public static void InitializeGameLoader() => Instance.Initialize();

    /// <summary>Opens the game as a child finds it.</summary>
    public static SceneLoading Open() => Scene.LoadAlone(Mabbo.Bootstrap.SceneName);

    protected override void AppSetup()
    {
        Log.Info("App Setup...");
        Step(IAPHelper.Initialize);
        // At 326 dpi this gives 326 / 160 * 20 = 40.75, cut to 40; a screen that reports 0 dpi
        // gets the minimum of 1.
        Step(() => Finger.DragThreshold = DragThresholdFor(Screen.Dpi));
        // Has to come before SetLegacyConsole, which reads the quality level.
        Step(SetDeviceQualitySettings);
        Step(CameraRig.Instance.Initialize);
        Step(() => ServiceContainer.AddService<IConfigurationService>(ConfigurationService.Instance));
        // Needed before the remote configuration, the console and the file service, which all
        // depend on the deployment.
        Step(() => DeploymentTarget = ConfigurationService.Instance.DeploymentTarget);
        Step(() => PersistantDataUtilities.InitializePersistentDataUtilities(UserData.Folder));
        // Uses the stream that the step before prepares, so the two cannot change places. The
        // setting only travels along as isWanted; the step itself runs either way.
        Step(() => ServiceContainer.AddService(EngineLogUtilities.InitEngineLogFileWriter(PersistantDataUtilities.PersistentDataFileStreamService!,
            isWanted: IsOn("App.LogFiles"))));
        Step(() => ServiceContainer.AddService<IEngineServiceLoggerBuilder>(new EngineServiceLoggerBuilder()));
        Step(() => ServiceContainer.AddService(RemoteConfigFactory.Create(DeploymentTarget, Configured("App.RemoteConfigAddress"))));
        Step(() => AppStoreHandlerFactory.ConstructService("AppStoreHandler"));
        Step(() => AgeGateHandlerFactory.ConstructService("AgeGate"));
        Step(() => DeepLinkSystemFactory.ConstructService("DeepLinkSystem"));
        Step(FollowLinks);
        Step(() => ContentPacks.Open(Configured("App.ContentAddress")));
        Step(SetLegacyConsole);
        Step(() => ServiceContainer.AddService<IDialogService>(DialogService.Instance));
        Step(() => ServiceContainer.AddService<SettingsService>(MabboSettingsService.Instance));
        // TransitionSystem.NavigateHome finds its way back through this interface; without the
        // service the home button only raises its event.
        Step(() => ServiceContainer.AddService<INavigationService>(NavigationService.Instance));
        Step(() => SupportIdentifierService.Instance.Initialize());
        Step(() => ServiceContainer.AddService<IFileSystemService>(CreateFileLogService()));
        Step(() => ServiceContainer.AddService<ISceneLoadingService>(SceneLoadingService.Instance));
        Step(() => ServiceContainer.AddService<IHardwareButtonService>(NullHardwareButtonService.Instance));
    }

    // Statistics first: they switch on what the values come through.
    protected override void InitRemoteServices(string message)
    {
        Log.Info("[GameLoader::InitRemoteServices] Hosted services");
        Step(() => ServiceContainer.AddService<AnalyticsService>(new HostedAnalyticsService()));
        Step(() => ServiceContainer.AddService<IRemoteConfigurationService>(new HostedRemoteConfigurationService()));
    }

    protected override void OnSceneChange() { }

    /// <summary>The address at which this machine serves its pages for developers, if it does.</summary>
    [ShowInDebugWindow] public string? DebugServerIp => ServiceContainer.GetService<IWebServiceContainer>()?.LanAddress;

    // Waits for its first user.
    /// <summary>For whoever works on the game; a game that is played does without.</summary>
    public void CreateDebugServices()
    {
        // The stream and the log writer come from AppSetup, so call this only after it.
        ServiceContainer.AddService(DebugServerUtility.CreateWebServiceContainer(Configured("App.BuildNumber"),
            PersistantDataUtilities.PersistentDataFileStreamService, ServiceContainer.GetService<IEngineLogFileWriter>()));
        DebugServiceFactory.Create(logHistoryLength: 200, canvasSortingOrder: 100);
        Transform.Add<RuntimeSceneValidator>();
    }

    private static void FollowLinks()
    {
        // Asked anew at each call, so the scene open at that moment decides: true in the main
        // menu, false in any other. It is set before the manager is constructed.
        DeepLinksManager.CanFollow = () => Scene.Main.Name == MainMenu.SceneName;
        DeepLinksFactory.Construct("DeepLinksManager");
    }

    private static FileSystemService CreateFileLogService()
    {
        // This is the shared instance, set up here before AppSetup registers it. IsStaging is
        // copied once, so a later change of DeploymentTarget would not reach it.
        var service = FileSystemService.Instance;
        (service.IsSandbox, service.baseUri) = (IsStaging, Configured("App.SupportHost"));
        return service;
    }

    // Whatever stumbles, the services after it are still registered.
    private void Step(Action step) => Log.Guard(step, this);

    /// <summary>
    /// A missing key becomes an empty string, so callers need no null check but cannot tell a
    /// missing value from an empty one.
    /// </summary>
    private static string Configured(string key) => ConfigurationService.Instance.TryGetValue(key, out string? value) ? value : "";
    private static bool IsOn(string key) => Configured(key).ToBoolean();

    private static void SetLegacyConsole()
    {
        // There may be no console view at all; then only the log line remains.
        if (ConsoleView.Instance is { } console) console.Transform.Active = false;
        Log.Info(!IsStaging ? "GameLoader::SetConsole - NOT staging build. Should NOT show the debug console"
            : Quality.Level == Quality.LOWEST ? "GameLoader::SetConsole - Quality level is set to 0. Should NOT show the debug console"
            : $"GameLoader::SetConsole - Should SHOW the debug console, quality level is {Quality.Level}");
    }

    private static void SetDeviceQualitySettings()
    {
        // Shifting by 20 bits turns bytes into whole megabytes of 1,048,576 bytes: 2 GiB becomes
        // 2048. The figure is the memory that the garbage collector may count on, which can be
        // less than the machine has.
        Quality.Ask(QualityFor(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20));
        Log.Info($"The quality setting used by this {System.Runtime.InteropServices.RuntimeInformation.OSDescription} are {Quality.LevelName}");
    }

    /// <summary>A finger may slide an eighth of an inch before its touch becomes a drag.</summary>
    public static float DragThresholdFor(float dpi) => float.IsPositiveInfinity(dpi) ? 1 : MathF.Max(1, MathF.Truncate(dpi / 160 * 20));

    /// <summary>
    /// The limit itself belongs to the upper side: 1024 and 1099 give the lowest level, 1100 the
    /// highest, and nothing in between is ever chosen.
    /// </summary>
    public static int QualityFor(long megabytes) => megabytes < leastMegabytesForHighQuality ? Quality.LOWEST : Quality.HIGHEST;
}
