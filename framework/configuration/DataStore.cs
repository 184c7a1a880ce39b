namespace Quillamar.Collections;

public interface IReadOnlyDataStore
{
    IEnumerable<KeyValuePair<string, string?>> Items { get; }
    bool TryGetValue(string key, [MaybeNullWhen(false)] out string value);
}

public interface IDataStore : IReadOnlyDataStore
{
    string? this[string key] { get; set; }
}

/// <summary>Texts by their keys, in the order in which they came. A missing one reads as the empty text.</summary>
public sealed class DataStore : IDataStore
{
    private readonly OrderedDictionary<string, string?> meta = [];

    public string? this[string key]
    {
        get => meta.TryGetValue(key, out string? value) ? value : "";
        set => meta[key] = value;
    }

    public IEnumerable<KeyValuePair<string, string?>> Items => meta;
    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => meta.TryGetValue(key, out value!);
    public void Clear() => meta.Clear();
}
