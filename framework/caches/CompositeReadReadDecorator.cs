namespace Quillamar.Caches;

/// <summary>Asks the quick cache first, and lets it remember what only the main one knew.</summary>
public class CompositeReadReadDecorator<T, TKey>(IReadCache<T, TKey> mainCache, ICache<T, T, TKey> auxiliaryCache) : IReadCache<T, TKey>
{
    public virtual bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        if (auxiliaryCache.TryGet(key, out data)) return true;
        if (!mainCache.TryGet(key, out data)) return false;
        auxiliaryCache.Add(key, data);
        return true;
    }
}
