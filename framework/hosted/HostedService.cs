/*
 * Puts switches, logging and events in front of HostedLibrary, which does the sending and
 * fetching. On waking, the service gives the library a stored user id, or makes and stores one. A
 * fetch runs in the background, activates what came and then raises OnRemoteConfigData, after
 * which GetValue answers with the new values. The switches start as false, so they must be set
 * before the calls they guard. The small component at the end runs through this path and logs the
 * outcome.
 */
namespace Quillamar.Hosted;

/// <summary>A name without meaning for this installation, by which statistics are counted.</summary>
public static class HostedIdentifier
{
    private const string key = "com.quillamar.hosted.hosted_user_id";

    /// <summary>
    /// The id is handed out even when the answer is false; it is then empty, and the caller has to
    /// make one.
    /// </summary>
    public static bool GetUserId(out string id) => (id = StoredSettings.GetText(key)) != "";
    public static void SetUserId(string id) => StoredSettings.SetText(key, id);
}

/// <summary>
/// The one gateway to statistics and values from afar. Every call passes its switch first; all are off at the beginning. A desktop has no
/// messages from the studio: what asks for them says so and does nothing.
/// </summary>
public class HostedService : HostedSingleton<HostedService>
{
    private readonly HostedLibrary library = new();

    /// <summary>A fetch has ended: well, or with this message.</summary>
    public event Action<bool, string?>? OnRemoteConfigData;

    public bool IsInitialized { get; private set; }
    public bool IsRemoteConfigEnabled { get; set; }
    public bool IsMessagingEnabled { get; set; }
    public bool IsMessagingEnabledOnAppStart { get; set; }
    public bool IsMessagingPermissionAuthorized { get; private set; }
    public bool IsAnalyticsEnabled { get; set; }
    public bool IsInAppMessagingEnabled { get; set; }
    public bool IsSandbox { get; set; }
    public string UserId => library.UserId;

    protected override void OnAwake()
    {
        // The new id is stored at once, so that the next run finds it and counts as the same
        // installation.
        if (!HostedIdentifier.GetUserId(out string id)) HostedIdentifier.SetUserId(id = Guid.NewGuid().ToString());
        library.UserId = id;
    }

    protected override void Start()
    {
        // Both switches must be set before Start runs, else nothing is asked here;
        // RequestMessagingPermission can still be called later.
        if (IsMessagingEnabled && IsMessagingEnabledOnAppStart) RequestMessagingPermission();
        IsInitialized = true;
    }

    public void InitializeRemoteConfigDefaultWithValues(IReadOnlyDictionary<string, object> defaults)
    {
        // Defaults given while the switch is off are dropped, not kept for later, so the switch
        // comes first.
        if (!IsRemoteConfigEnabled) return;
        library.SetDefaults(defaults);
        Log.Info("RemoteConfig configured and ready!");
    }

    /// <summary>The value of the moment: fetched, else the default, else null.</summary>
    public object? GetValue(string key) => library.Value(key);

    /// <summary>
    /// Nobody can await this method: the outcome comes through OnRemoteConfigData. With the switch
    /// off, or with no address set, no event comes at all.
    /// </summary>
    public async void FetchRemoteData()
    {
        if (!IsRemoteConfigEnabled) return;
        Log.Info("Fetching data...");
        var status = await library.Fetch();
        // The service may have been destroyed while the answer was on its way, and then nobody is
        // told.
        if (!this.Exists() || status == FetchStatus.NotAsked) return;
        if (status == FetchStatus.Success)
        {
            // Activation comes before the event, so that a listener who calls GetValue already
            // reads the fetched values.
            library.Activate();
            Log.Info($"Remote data loaded and ready (last fetch time {library.LastFetch:s})");
            Log.Raise(OnRemoteConfigData, listener => listener(true, null));
            return;
        }
        string problem = status == FetchStatus.Throttled ? "Fetch throttled" : "Fetch failed for Unknown Reasons";
        Log.Info(problem);
        Log.Raise(OnRemoteConfigData, listener => listener(false, problem));
    }

    /// <summary>
    /// A key without a value leaves its line empty after the colon, as in "config_test_int: ".
    /// </summary>
    public void DisplayDefaultData() =>
        Log.Info("Current Data:\n"
            + string.Join('\n', new[] { "string", "int", "float", "bool" }.Select(kind => $"config_test_{kind}: {GetValue("config_test_" + kind)}")));

    public void DisplayAllKeys()
    {
        const string some = "config_test_s";
        // The heading is joined like a key, so every key gets a line of its own, and without keys
        // the heading stands alone.
        Log.Info(string.Join("\n    ", library.Keys.Prepend("Current Keys:")));
        Log.Info(string.Join("\n    ", library.Keys.Where(key => key.StartsWith(some, StringComparison.Ordinal)).Prepend($"GetKeysByPrefix(\"{some}\"):")));
    }

    public void LogEvent(string name, params IEnumerable<KeyValuePair<string, object>> parameters)
    {
        if (!IsAnalyticsEnabled) return;
        Log.Info("LogEvent " + name);
        library.Send(name, parameters);
    }

    public void TrackScreenviews(string screenName, string? className)
    {
        if (!IsAnalyticsEnabled) return;
        Log.Info($"TrackScreenviews {Name} Screen Name {screenName} Class {className}");
        Dictionary<string, object> parameters = new() { ["screen_name"] = screenName };
        if (!string.IsNullOrEmpty(className)) parameters["screen_class"] = className;
        library.Send("screen_view", parameters);
    }

    public void RequestMessagingPermission()
    {
        if (IsMessagingEnabled) Log.Info("Messages from the studio do not exist on this device");
    }
}

/// <summary>Tries the service out in a scene.</summary>
public sealed class RemoteConfigTest : Component
{
    protected override void Start()
    {
        if (HostedService.Instance is not { } service) return;
        // Listening starts before the fetch, so the outcome cannot be missed.
        service.OnRemoteConfigData += Display;
        service.FetchRemoteData();
    }

    /// <summary>
    /// While the application quits, Instance is null and the unsubscribing is skipped.
    /// </summary>
    protected override void OnDestroy() => HostedService.Instance?.OnRemoteConfigData -= Display;

    /// <summary>
    /// The outcome is not looked at: after a failed fetch the log shows the earlier values or the
    /// defaults.
    /// </summary>
    private static void Display(bool success, string? message)
    {
        HostedService.Instance?.DisplayDefaultData();
        HostedService.Instance?.DisplayAllKeys();
    }
}
