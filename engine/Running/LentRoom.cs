using System.Buffers;
using System.Runtime.InteropServices;

namespace Diorama;

/// <summary>
/// Much room for a short work, all zero at first. It lies beside the memory that is cleared up, where so much that comes and goes would
/// leave large holes.
/// </summary>
internal sealed unsafe class LentRoom<T>(int length) : MemoryManager<T> where T : unmanaged
{
    private T* first = (T*)NativeMemory.AllocZeroed((nuint)length, (nuint)sizeof(T));

    public override Span<T> GetSpan()
    {
        ObjectDisposedException.ThrowIf(first == null, this);
        return new(first, length);
    }

    public override MemoryHandle Pin(int elementIndex = 0) => new(first + elementIndex);

    // It never moves.
    public override void Unpin() { }

    protected override void Dispose(bool disposing)
    {
        NativeMemory.Free(first);
        first = null;
    }
}
