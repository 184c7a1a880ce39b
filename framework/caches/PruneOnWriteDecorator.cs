/*
 * Wraps a cache and prunes it once at the start and after each Add. Reading and removing are
 * passed on unchanged.
 */
namespace Quillamar.Caches;

/// <summary>Never lets a cache grow beyond a number of elements; 0 sets no limit.</summary>
public class PruneOnWriteDecorator<TReadType, TWriteType, TKey> : ICache<TReadType, TWriteType, TKey>
{
    private readonly ICache<TReadType, TWriteType, TKey> decoratee;
    private readonly int maximumNumberOfElements;

    public PruneOnWriteDecorator(ICache<TReadType, TWriteType, TKey> decoratee, int maximumNumberOfElements)
    {
        (this.decoratee, this.maximumNumberOfElements) = (decoratee, maximumNumberOfElements);
        PruneToLimit(); // an earlier run may have left more
    }

    public virtual bool TryGet(TKey key, [MaybeNullWhen(false)] out TReadType data) => decoratee.TryGet(key, out data);

    public virtual void Add(TKey key, TWriteType data)
    {
        decoratee.Add(key, data);
        // Pruned after adding, so the new element counts too: with a limit of 3, a fourth one
        // makes the cache let go of one.
        PruneToLimit();
    }

    public virtual void Remove(TKey key) => decoratee.Remove(key);
    /// <summary>
    /// The limit plays no part here: 0 is passed on as it is and does not mean "no limit".
    /// </summary>
    public virtual void Prune(int maximum) => decoratee.Prune(maximum);

    private void PruneToLimit()
    {
        if (maximumNumberOfElements > 0) decoratee.Prune(maximumNumberOfElements);
    }
}
