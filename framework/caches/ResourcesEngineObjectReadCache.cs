/*
 * Looks up built-in resources by root and key, read-only; what cannot be loaded is a miss, and
 * nothing found is remembered here.
 */
namespace Quillamar.Caches;

/// <summary>Pictures and texts that ship with the game.</summary>
public class ResourcesEngineObjectReadCache<T, TKey>(string root, Func<TKey, string>? keyToPath = null) : IReadCache<T, TKey> where T : class
{
    private readonly Func<TKey, string> keyToPath = keyToPath ?? KeyTransformations.AsString;

    public virtual bool TryGet(TKey key, [MaybeNullWhen(false)] out T data) => (data = BuiltInResources.Load<T>($"{root}/{keyToPath(key)}")) != null;
}
