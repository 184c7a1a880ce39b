namespace Mabbo.Tottle;

/// <summary>The figures of one kind among a scene's many things.</summary>
public sealed class TottleCollection<T> : IEnumerable<T> where T : MabboTottle
{
    private readonly T[] collection;

    private TottleCollection(IEnumerable tottles) => collection = [.. tottles.OfType<T>()];

    public static TottleCollection<T> Create(IEnumerable tottles) => new(tottles);

    /// <summary>False if there is none; the collection is then empty.</summary>
    public static bool TryGetCollection(IEnumerable tottles, out TottleCollection<T> collection)
    {
        collection = new(tottles);
        return !collection.IsEmpty;
    }

    public T? Tottle => collection.Length > 0 ? collection[0] : null;
    public int Count => collection.Length;
    public bool IsEmpty => collection.Length == 0;

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)collection).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
