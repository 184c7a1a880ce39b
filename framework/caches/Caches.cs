namespace Quillamar.Caches;

public interface IReadCache<T, TKey>
{
    bool TryGet(TKey key, [MaybeNullWhen(false)] out T data);
}

public interface IWriteCache<T, TKey>
{
    /// <summary>Replaces what was stored under the key.</summary>
    void Add(TKey key, T data);
    void Remove(TKey key);
    /// <summary>Lets go of what has been of the least use until no more than this many are left.</summary>
    void Prune(int maximumNumberOfElements);
}

/// <summary>Keeps things by their keys. It may be written one kind and read another: bytes become pictures.</summary>
public interface ICache<TReadType, TWriteType, TKey> : IReadCache<TReadType, TKey>, IWriteCache<TWriteType, TKey>;

public static class KeyTransformations
{
    public static string AsString<TKey>(TKey key) => key?.ToString() ?? "";
}

/// <summary>Layers that can be laid around a cache.</summary>
public static class CacheExtensions
{
    public static ICache<TTo, TFrom, TKey> Convert<TTo, TFrom,
        TKey>(this ICache<TFrom, TFrom, TKey> me, ICache<TTo, TTo, TKey> convertedCache, Func<TFrom, TTo> conversion) =>
        new CacheAdapter<TTo, TFrom, TKey>(me, convertedCache, conversion);

    public static ICache<TReadType, TWriteType, TKey> AddPruneOnWriteLayer<TReadType, TWriteType,
        TKey>(this ICache<TReadType, TWriteType, TKey> me, int maximumNumberOfElements) =>
        new PruneOnWriteDecorator<TReadType, TWriteType, TKey>(me, maximumNumberOfElements);

    public static ICache<TTo, TFrom, TKey> AddInMemoryEngineLayer<TTo, TFrom, TKey>(this ICache<TFrom, TFrom, TKey> me, Func<TFrom, TTo> conversion)
        where TTo : class where TKey : notnull =>
        me.Convert(new InMemoryEngineObjectCache<TTo, TKey>(), conversion);

    public static IReadCache<T, TKey> AddInMemoryEngineLayer<T, TKey>(this IReadCache<T, TKey> me) where T : class where TKey : notnull =>
        new CompositeReadReadDecorator<T, TKey>(me, new InMemoryEngineObjectCache<T, TKey>());

    public static void Prune<T, TKey>(this IDictionary<TKey, T> dict, int maximumNumberOfElements)
    {
        foreach (var key in dict.Keys.Take(dict.Count - Math.Max(0, maximumNumberOfElements)).ToList()) dict.Remove(key);
    }
}
