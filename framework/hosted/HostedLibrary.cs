using System.Net.Http;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Quillamar.Configuration.Local;

namespace Quillamar.Hosted;

public enum FetchStatus { Success, Throttled, Failure, NotAsked }

/// <summary>
/// Statistics and values of the studio's own service, as plain JSON: each event is posted as {"user", "event", "parameters"}, the values are one object.
/// Each has an address of its own; where none is set, nothing is sent and nobody is asked.
/// </summary>
public sealed partial class HostedLibrary
{
    public const string STATISTICS = "App.StatisticsAddress", VALUES = "App.HostedValuesAddress";

    private const int tooMany = 429;

    // What a parameter may be.
    [JsonSerializable(typeof(string)), JsonSerializable(typeof(bool)), JsonSerializable(typeof(int)), JsonSerializable(typeof(long))]
    [JsonSerializable(typeof(float)), JsonSerializable(typeof(double))]
    [JsonSerializable(typeof(Dictionary<string, object>)), JsonSerializable(typeof(Dictionary<string, JsonElement>))]
    private sealed partial class HostedForm : JsonSerializerContext;

    private Dictionary<string, object> defaults = [], values = [], fetched = [];

    public string UserId { get; set; } = "";
    public DateTime LastFetch { get; private set; }

    /// <summary>All keys that have a value now.</summary>
    public IEnumerable<string> Keys => defaults.Keys.Union(values.Keys);

    public void SetDefaults(IReadOnlyDictionary<string, object> items) => defaults = new(items);

    /// <summary>What was fetched last, else the default, else null.</summary>
    public object? Value(string key) => values.GetValueOrDefault(key) ?? defaults.GetValueOrDefault(key);

    public void Send(string name, IEnumerable<KeyValuePair<string, object>> parameters)
    {
        if (Address(STATISTICS) is not { } address) return;
        string text = JsonSerializer.Serialize(new Dictionary<string, object> { ["user"] = UserId, ["event"] = name,
            ["parameters"] = new Dictionary<string, object>(parameters) }, HostedForm.Default.DictionaryStringObject);
        // What does not arrive is lost: no play waits for a number.
        _ = Web.Ask(HttpMethod.Post, address, new StringContent(text, Encoding.UTF8, "application/json"));
    }

    /// <summary>The new values count once they are activated.</summary>
    public async Task<FetchStatus> Fetch()
    {
        if (Address(VALUES) is not { } address) return FetchStatus.NotAsked;
        var answer = await Web.Ask(HttpMethod.Get, address);
        if (answer.Status == tooMany) return FetchStatus.Throttled;
        if (!answer.IsSuccess) return FetchStatus.Failure;
        try
        {
            if (JsonSerializer.Deserialize(answer.Body, HostedForm.Default.DictionaryStringJsonElement) is not { } items) return FetchStatus.Failure;
            fetched = items.Where(pair => Plain(pair.Value) != null)
                .ToDictionary(pair => pair.Key, pair => Plain(pair.Value)!);
            LastFetch = DateTime.Now;
            return FetchStatus.Success;
        }
        catch (JsonException)
        {
            return FetchStatus.Failure;
        }
    }

    public void Activate() => values = fetched;

    private static object? Plain(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number => value.TryGetInt64(out long whole) ? whole : value.GetDouble(),
        _ => null,
    };

    private static string? Address(string setting) => ConfigurationService.Instance.TryGetValue(setting, out string? address) && address != "" ? address : null;
}
