/*
 * Supplies configuration values from a copy on the disk and from a document on the web. Awake
 * builds the address and starts Load, which parses the copy, compares ETags by a HEAD request and,
 * if needed, downloads, parses and keeps the new document. Both sources pass through Parse, which
 * replaces the values and tells the listeners, so these may hear twice in one run. Environment and
 * Storage must be set before Awake, because the address is built only there. Two console commands
 * show the values and override them in memory.
 */
using System.Net.Http;
using Quillamar.Configuration.Local;
using Quillamar.LogUtilities;
using Quillamar.UI;

namespace Quillamar.Configuration.Remote;

/// <summary>
/// Reads its values from a small document in the studio's storage. The copy of last time counts at once; it is fetched anew only when it
/// has changed. Without an address it asks nobody and has no values.
/// </summary>
public class S3RemoteConfig : Component, IRemoteConfig
{
    public const string remoteConfigFileName = "app.remoteconfig.xml";
    public const string remoteConfigETagKey = "Quillamar.RemoteConfigETag";

    private const int downloadTimeout = 60;
    private const float downloadRetryWaitTime = 60, networkCheckTime = 1;

    /// <summary>
    /// True only while the copy on the disk is known to be usable; without that a matching ETag
    /// proves nothing.
    /// </summary>
    private bool isOnDisk;
    private string? remoteETag;
    private string remoteConfigUrl = "";
    private OrderedDictionary<string, object> configVars = [];
    private Action<IRemoteConfig>? updated;

    public event Action<IRemoteConfig> RemoteConfigUpdatedEvent
    {
        add
        {
            // Before the first values a listener is merely added and Parse tells it later, so it
            // does not matter whether loading or subscribing comes first.
            if (IsReady) value(this);
            updated += value;
        }
        remove => updated -= value;
    }

    /// <summary>It has values, be they those of last time.</summary>
    protected bool IsReady { get; private set; }

    public virtual string Environment { get; set; } = "production";

    /// <summary>The address of the studio's storage.</summary>
    public string Storage { get; set; } = "";

    protected static string RemoteConfigPath => UserData.At(remoteConfigFileName);

    public virtual bool TryGetValue<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        // The type was settled when the document was read: "1" is stored as an int, so asking for
        // a float returns false. It would have to be written "1.0".
        bool isThere = configVars.TryGetValue(key, out object? stored) && stored is T;
        value = isThere ? (T)stored! : default;
        return isThere;
    }

    public override string ToString() => configVars.Count > 0
        ? string.Join('\n', configVars.Select(pair => $"[{pair.Key}: {RemoteConfigDocument.TextOf(pair.Value)} ({pair.Value.GetType().Name})]"))
        : IsReady ? "Empty remote config." : "Remote config not ready.";

    protected override void Awake()
    {
        // Registered before the check of Storage, so that values can be shown and added by hand
        // even without an address.
        ConsoleView.RegisterCommand("remote_cfg_info", _ => Tell());
        ConsoleView.RegisterCommand("remote_cfg_add", Add);
        if (Storage == "") return;
        remoteConfigUrl = $"{Storage.TrimEnd('/')}/qm-ols-ctrl/{ConfigurationService.Instance.BundleId}.{Environment}.remoteconfig/{remoteConfigFileName}";
        Log.Info("Remote Config URL: " + remoteConfigUrl);
        StartRoutine(Load());
    }

    private IEnumerator Load()
    {
        // The copy comes first: the game has values while the network is slow or away, and
        // isOnDisk is settled before the ETags are compared.
        yield return ReadCopy();

        WebAnswer? head = null;
        // Tries until it succeeds, without a limit. Ask has called back by the time it ends, so
        // head is set after it.
        while (head is not { IsSuccess: true })
        {
            yield return Ask(HttpMethod.Head, answer => head = answer);
            if (!head!.IsSuccess)
            {
                Log.Warning(Failure(head));
                yield return RetryPause();
            }
        }
        TakeETag(head);
        // All three must hold. If the stored ETag matches but the copy is missing or invalid, the
        // document is downloaded all the same.
        if (isOnDisk && remoteETag != null && StoredSettings.GetText(remoteConfigETagKey) == remoteETag) yield break;

        WebAnswer? document = null;
        while (document is not { IsSuccess: true })
        {
            yield return Ask(HttpMethod.Get, answer => document = answer);
            if (!document!.IsSuccess)
            {
                Log.Error(Failure(document));
                yield return RetryPause();
            }
        }
        // Taken again, because the document may have changed since the HEAD request; the ETag that
        // is kept must belong to this body.
        TakeETag(document);
        // Parse stands last: a document without ETag or body is dropped before it can touch the
        // current values, and only one that could be read is kept.
        if (remoteETag == null || document.Body.Length == 0 || !Parse(document.Text)) yield break;
        yield return KeepCopy(document.Text);
    }

    protected IEnumerator ReadCopy()
    {
        string text = "";
        // Only the reading happens on the other thread; Parse, and with it the listeners, run in
        // the routine afterwards. If reading fails, text stays empty and counts as no copy.
        yield return ThreadWrapper.CreateThread(() =>
        {
            try
            {
                if (File.Exists(RemoteConfigPath)) text = File.ReadAllText(RemoteConfigPath);
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The remote config of last time cannot be read: {refusal.Message}");
            }
        }).Done;
        // An empty copy is none: with a matching ETag it would leave the game without values for ever.
        isOnDisk = text != "";
        if (!isOnDisk || Parse(text)) yield break;
        Log.Error("Local remoteconfig.xml is invalid!");
        // Makes Load fetch the document whatever the stored ETag says. The values from before
        // stay, as Parse changes nothing when it fails.
        isOnDisk = false;
    }

    /// <summary>Written beside the old one and then put in its place, so that there is always a whole one.</summary>
    private IEnumerator KeepCopy(string text)
    {
        bool isWritten = false;
        yield return ThreadWrapper.CreateThread(() =>
        {
            try
            {
                File.WriteAllText(RemoteConfigPath + ".new", text);
                File.Move(RemoteConfigPath + ".new", RemoteConfigPath, overwrite: true);
                isWritten = true;
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The remote config cannot be kept: {refusal.Message}");
            }
        }).Done;
        // The ETag is stored only once the file is in place. The other way round, a failed write
        // would leave the old copy under the new ETag, and the next start would take it for
        // current.
        if (!isWritten) yield break;
        StoredSettings.SetText(remoteConfigETagKey, remoteETag!);
        isOnDisk = true;
    }

    /// <summary>
    /// A routine cannot return a value, so the answer goes to hear, once it is complete.
    /// </summary>
    private IEnumerator Ask(HttpMethod method, Action<WebAnswer> hear)
    {
        var answer = Web.Ask(method, remoteConfigUrl, seconds: downloadTimeout);
        yield return Wait.Until(() => answer.IsCompleted);
        hear(answer.Result);
    }

    /// <summary>
    /// Looks every second until the host can be reached, then still waits the full 60 seconds:
    /// after 10 seconds offline the next try comes after about 70.
    /// </summary>
    private IEnumerator RetryPause()
    {
        while (!Network.Reaches(new Uri(remoteConfigUrl).Host)) yield return Wait.RealSeconds(networkCheckTime);
        yield return Wait.RealSeconds(downloadRetryWaitTime);
    }

    private void TakeETag(WebAnswer answer)
    {
        // A missing ETag overwrites too, so that the one from the HEAD request cannot pass for
        // that of the download.
        remoteETag = answer.ETag;
        if (remoteETag == null) Log.Error($"ETag not found for url: {remoteConfigUrl}");
    }

    private static string Failure(WebAnswer answer) => $"Error downloading remote config:{answer.Problem}, trying again in {downloadRetryWaitTime:0} seconds";

    /// <summary>
    /// Replaces all values instead of merging: names absent from the new text disappear, and so
    /// does whatever remote_cfg_add put in. The new values are in place before the listeners are
    /// called.
    /// </summary>
    private bool Parse(string text)
    {
        if (RemoteConfigDocument.Read(text) is not { } values) return false;
        (configVars, IsReady) = (values, true);
        Log.Raise(updated, listener => listener(this));
        return true;
    }

    private void Tell() => ConsoleView.Echo(string.Join('\n',
        [new string('v', 22), "remote config url: " + remoteConfigUrl, "remote config local path: " + RemoteConfigPath, "remote config vars:", ToString(),
            new string('^', 22)]), LogType.Log);

    private void Add(string[] words)
    {
        // Execute splits at each space, so a value containing one arrives as three words or more
        // and is refused.
        if (words is not [var name, var text])
        {
            ConsoleView.Echo("Expecting arguments in the form key <\"value\">.", LogType.Error);
            return;
        }
        object value = RemoteConfigDocument.Typed(text);
        // Asked before the value is stored; afterwards each key would seem to be a replacement.
        ConsoleView.Echo(configVars.ContainsKey(name)
            ? $"Temporarily replacing existing key \"{name}\" with value \"{text}\" of type \"{value.GetType().Name}\""
            : $"Temporarily added new key \"{name}\" with value \"{text}\" of type \"{value.GetType().Name}\"", LogType.Log);
        configVars[name] = value;
        Log.Raise(updated, listener => listener(this));
    }
}
