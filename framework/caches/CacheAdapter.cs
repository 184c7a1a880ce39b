/*
 * Joins a store of raw data with a second cache for the converted form. Reading tries the
 * converted form first and converts only on a miss, while writing goes to the raw store alone.
 */
namespace Quillamar.Caches;

/// <summary>Converts what it reads, once, and remembers the result.</summary>
public class CacheAdapter<TToo, TFrom, TKey>(ICache<TFrom, TFrom, TKey> dataCache, ICache<TToo, TToo, TKey> secondaryCache, Func<TFrom, TToo> conversion)
    : ICache<TToo, TFrom, TKey>
{
    public virtual bool TryGet(TKey key, [MaybeNullWhen(false)] out TToo data)
    {
        if (secondaryCache.TryGet(key, out data)) return true;
        if (!dataCache.TryGet(key, out var source)) return false;
        data = conversion(source);
        secondaryCache.Add(key, data);
        return true;
    }

    public virtual void Add(TKey key, TFrom data)
    {
        // Without this the next TryGet would still return what was converted from the old data.
        secondaryCache.Remove(key);
        dataCache.Add(key, data);
    }

    public virtual void Remove(TKey key)
    {
        dataCache.Remove(key);
        secondaryCache.Remove(key);
    }

    public virtual void Prune(int maximumNumberOfElements)
    {
        // Each cache chooses by its own order, so the two may keep different keys.
        dataCache.Prune(maximumNumberOfElements);
        secondaryCache.Prune(maximumNumberOfElements);
    }
}
