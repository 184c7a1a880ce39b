/*
 * Holds objects by weak references, so an entry alone does not keep its object in memory, and a
 * key may miss although it was added.
 */
namespace Quillamar.Caches;

/// <summary>Remembers objects as long as somebody else keeps them alive.</summary>
public class InMemoryEngineObjectCache<T, TKey> : ICache<T, T, TKey> where T : class where TKey : notnull
{
    private readonly OrderedDictionary<TKey, WeakReference<T>> cachedObjects = [];

    public virtual bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        data = null;
        if (!cachedObjects.TryGetValue(key, out var reference) || !reference.TryGetTarget(out var found)) return false;
        // A part can still be in memory after it has ceased to exist; it counts as a miss.
        if (found is IPart part && !part.Exists())
        {
            cachedObjects.Remove(key);
            return false;
        }
        data = found;
        return true;
    }

    public virtual void Add(TKey key, T data) => cachedObjects[key] = new(data);
    public virtual void Remove(TKey key) => cachedObjects.Remove(key);
    /// <summary>
    /// The earliest added go first; replacing an object keeps its key's place.
    /// </summary>
    public virtual void Prune(int maximumNumberOfElements) => cachedObjects.Prune(maximumNumberOfElements);
}
