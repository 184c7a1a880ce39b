/*
 * Overrides the hooks through which Collection passes its changes, and announces them through
 * subjects. The list is changed first and listeners are told afterwards, the item before the
 * count, so a listener that reads the list sees it as it now is.
 */
using System.Collections.ObjectModel;
using R3;

namespace Mabbo;

/// <summary>A list that tells who comes and who goes.</summary>
public sealed class ReactiveCollection<T> : Collection<T>
{
    private readonly Subject<T> added = new(), removed = new();
    private readonly Subject<int> countChanged = new();

    public Observable<T> ObserveAdd() => added;
    public Observable<T> ObserveRemove() => removed;

    /// <param name="notifyCurrentCount">Begins with the count as it is.</param>
    public Observable<int> ObserveCountChanged(bool notifyCurrentCount = false) =>
        notifyCurrentCount ? Observable.Defer(() => countChanged.Prepend(Count)) : countChanged;

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        added.OnNext(item);
        countChanged.OnNext(Count);
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        removed.OnNext(item);
        countChanged.OnNext(Count);
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        base.SetItem(index, item);
        // Replacing leaves the count as it was, so just the removal and the arrival are told.
        removed.OnNext(old);
        added.OnNext(item);
    }

    protected override void ClearItems()
    {
        // Copied first, because nothing is left to announce after clearing; listeners find the
        // list already empty.
        var gone = this.ToArray();
        base.ClearItems();
        foreach (var item in gone) removed.OnNext(item);
        if (gone.Length > 0) countChanged.OnNext(0);
    }
}

public static class ReactiveCollectionExtensions
{
    /// <summary>Each of them is announced.</summary>
    public static void AddRange<T>(this ReactiveCollection<T> target, IEnumerable<T> source)
    {
        // The copy lets a collection be added to itself, which would otherwise change while it is
        // enumerated.
        foreach (var item in source.ToArray()) target.Add(item);
    }
}
