/*
 * Answers requests for configuration values, whose type follows from a marker in the key. The
 * hosted version gives the HostedService its defaults and starts a fetch when it is constructed;
 * GetData then converts whatever the service holds at the moment of the call. The editor version
 * logs the key and returns null, so callers need a value of their own to fall back on.
 */
using System.Globalization;
using Quillamar.Hosted;

namespace Mabbo.RemoteConfigurations;

public interface IRemoteConfigurationService
{
    /// <summary>The key says what comes: "_string" a text, "_int" a long, "_float" a double, "_bool" a bool; else null.</summary>
    object? GetData(string key);
}

/// <summary>A value that can be changed from afar, and what it is until then.</summary>
public sealed record RemoteConfigurationItem(string Key, object Data);

public static class RemoteConfigurationData
{
    /// <summary>
    /// A key needs a marker that GetData knows and a value of the type it returns, hence 1L for
    /// "_int".
    /// </summary>
    public static readonly RemoteConfigurationItem[] DefaultData =
        [new("config_test_string", "default"), new("config_test_int", 1L), new("config_test_float", 1.0), new("config_test_bool", false)];
}

public abstract class RemoteConfigurationService : IRemoteConfigurationService
{
    public abstract object? GetData(string key);

    /// <summary>
    /// A key listed twice in DefaultData would make ToDictionary throw.
    /// </summary>
    protected static Dictionary<string, object> GetDefaultData() => RemoteConfigurationData.DefaultData.ToDictionary(item => item.Key, item => item.Data);
}

public class HostedRemoteConfigurationService : RemoteConfigurationService
{
    private readonly HostedService service = HostedService.Instance!;

    public HostedRemoteConfigurationService()
    {
        // Subscribed before the fetch begins, so that an answer arriving at once is still heard.
        service.OnRemoteConfigData += HandleRemoteConfig;
        service.InitializeRemoteConfigDefaultWithValues(GetDefaultData());
        service.FetchRemoteData();
    }

    public override object? GetData(string key)
    {
        // Writing and parsing both use the invariant culture, so 1.5 survives the way through
        // text. A null ends as 0, 0.0 or false, depending on the marker.
        string text = Convert.ToString(service.GetValue(key), CultureInfo.InvariantCulture) ?? "";
        // A marker counts anywhere in the key, and the first that matches in this order wins.
        if (key.Contains("_string")) return text;
        // Tried before double, which cannot hold every large whole number exactly:
        // 9007199254740993 would lose its last digit.
        if (key.Contains("_int") && long.TryParse(text, CultureInfo.InvariantCulture, out long exact)) return exact;
        // Text with a fraction lands here and is cut towards zero, "2.9" to 2; what is no number
        // gives 0.
        if (key.Contains("_int")) return double.TryParse(text, CultureInfo.InvariantCulture, out double whole) ? (long)whole : 0L;
        if (key.Contains("_float")) return double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0.0;
        if (key.Contains("_bool")) return text.Trim().ToLowerInvariant() is "true" or "1" or "yes" or "on";
        Log.Warning($"The key {key} uses an unrecognised format");
        return null;
    }

    private void HandleRemoteConfig(bool success, string? error)
    {
        if (!success)
        {
            Log.Error("The values from afar did not come: " + error);
            return;
        }
        service.DisplayDefaultData();
        service.DisplayAllKeys();
    }
}

public class EditorRemoteConfigurationService : RemoteConfigurationService
{
    public override object? GetData(string key)
    {
        Log.Info($"[EditorRemoteConfigurationService::GetData] Key == ({key})");
        return null;
    }
}
