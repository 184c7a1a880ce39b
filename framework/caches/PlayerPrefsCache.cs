/*
 * Stores texts in the settings under the cache's name and the key, and keeps these full keys in
 * allKeys, the longest unused first. The list is read once, in the constructor. Reading or writing
 * a value moves its key to the end, Prune takes keys from the front, and the changed list is
 * stored under metaKey as JSON.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillamar.Caches;

/// <summary>Texts among the stored settings. A list beside them says which was used last.</summary>
public class PlayerPrefsCache : ICache<string, string, string>
{
    private readonly string name, metaKey;
    private readonly List<string> allKeys;

    public PlayerPrefsCache(string name)
    {
        if (string.IsNullOrEmpty(name)) throw new ArgumentException("PlayerPrefsCache Name cannot be null or empty");
        // Otherwise the key "meta" in a cache "a_" would become "a__meta", which is where the
        // cache "a" keeps its list.
        if (name.EndsWith('_')) throw new ArgumentException("PlayerPrefsCache Name cannot end with an underscore");
        this.name = name;
        metaKey = name + "__meta";
        allKeys = ReadMeta();
    }

    /// <summary>
    /// A key "_meta" would give the name of the list itself, and its text would overwrite the list.
    /// </summary>
    public string GetCacheKey(string key) =>
        key.StartsWith('_') ? throw new ArgumentException("PlayerPrefsCache key cannot start with an underscore") : $"{name}_{key}";

    public virtual bool TryGet(string key, [MaybeNullWhen(false)] out string data)
    {
        string full = GetCacheKey(key);
        data = null;
        if (!StoredSettings.Has(full)) return false;
        data = StoredSettings.GetText(full);
        RefreshKey(full);
        return true;
    }

    public virtual void Add(string key, string data)
    {
        string full = GetCacheKey(key);
        StoredSettings.SetText(full, data);
        RefreshKey(full);
    }

    public virtual void Remove(string key)
    {
        Forget(GetCacheKey(key));
        SaveMeta();
    }

    public virtual void Prune(int maximumNumberOfElements)
    {
        int surplus = allKeys.Count - Math.Max(0, maximumNumberOfElements);
        if (surplus < 1) return;
        // With three keys and a maximum of 2 the surplus is 1, and only the first key goes. The
        // copy is needed because Forget changes allKeys during the loop.
        foreach (string full in allKeys.Take(surplus).ToList()) Forget(full);
        SaveMeta();
    }

    private void Forget(string full)
    {
        StoredSettings.Delete(full);
        allKeys.Remove(full);
    }

    private void RefreshKey(string full)
    {
        // Taken out first, so that a key is listed once and its place shows its last use.
        allKeys.Remove(full);
        allKeys.Add(full);
        SaveMeta();
    }

    private void SaveMeta() => StoredSettings.SetText(metaKey, JsonSerializer.Serialize(allKeys, KeysForm.Default.ListString));

    private List<string> ReadMeta()
    {
        if (!StoredSettings.Has(metaKey)) return [];
        try
        {
            return JsonSerializer.Deserialize(StoredSettings.GetText(metaKey), KeysForm.Default.ListString) ?? [];
        }
        catch (JsonException damage)
        {
            // The values are still found by their keys, which then join the list again.
            Log.Warning($"The list of keys of the cache \"{name}\" is damaged: {damage.Message}");
            return [];
        }
    }
}

[JsonSerializable(typeof(List<string>))]
internal sealed partial class KeysForm : JsonSerializerContext;
