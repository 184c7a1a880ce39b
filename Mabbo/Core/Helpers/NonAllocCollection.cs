namespace Mabbo;

/// <summary>
/// A ring with a fixed number of places, for small values that come and go in every step. It is a value itself: keep it in a field,
/// and change its elements where they are.
/// </summary>
public struct NonAllocCollection<T>(int capacity)
{
    private readonly T[] data = new T[capacity];
    private int head;

    public int Capacity { get; } = capacity;
    public int Count { get; private set; }

    public readonly int LastIndex => Count > 0 ? Count - 1 : throw new IndexOutOfRangeException();

    public readonly ref T this[int index]
    {
        get
        {
            if ((uint)index >= (uint)Count) throw new IndexOutOfRangeException();
            return ref data[(index + head) % Capacity];
        }
    }

    public readonly ref T First => ref this[0];
    public readonly ref T Last => ref this[LastIndex];

    /// <summary>Adds at the end.</summary>
    public void Push(T item)
    {
        MakeRoom();
        Last = item;
    }

    /// <summary>Adds at the front.</summary>
    public void Unshift(T item)
    {
        MakeRoom();
        head = (head + Capacity - 1) % Capacity;
        First = item;
    }

    /// <summary>Takes the last one away.</summary>
    public void Pop()
    {
        Last = default!;
        Count--;
    }

    /// <summary>Takes the first one away.</summary>
    public void Shift()
    {
        First = default!;
        Count--;
        head = (head + 1) % Capacity;
    }

    /// <summary>Keeps all up to this one.</summary>
    public void PopFrom(int index)
    {
        for (int surplus = Count - index - 1; surplus > 0; surplus--) Pop();
    }

    /// <summary>Keeps all from this one on.</summary>
    public void PopTo(int index)
    {
        for (; index > 0; index--) Shift();
    }

    public void Clear()
    {
        while (Count > 0) Pop();
    }

    private void MakeRoom()
    {
        if (Count >= Capacity) throw new IndexOutOfRangeException();
        Count++;
    }
}
