/*
 * Makes the lasting stores, bytes as files in a folder or texts among the settings, as caches that
 * layers can wrap.
 */
namespace Quillamar.Caches;

/// <summary>The stores that outlive the program.</summary>
public static class BaseCaches
{
    public static ICache<byte[], byte[], TKey> FileSystem<TKey>(string basePath, Func<TKey, string>? keyToPath = null) =>
        new FileSystemDataCache<TKey>(basePath, keyToPath ?? KeyTransformations.AsString);

    public static ICache<string, string, string> PlayerPrefs(string name) => new PlayerPrefsCache(name);
}
