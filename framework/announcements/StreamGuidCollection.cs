/*
 * Finds out which ids have not been seen yet and stores them once the caller asks for it.
 * GetNewGuidsSet reads all records and strikes the known ids from the given ones; the set it
 * returns holds the rest and passes them to Write when Save is called. Reading and writing each
 * get their own stream from streamGetter, which must be able to seek.
 */
using System.Buffers.Binary;

namespace Quillamar.Announcements;

public interface IGuidCollection
{
    INewGuidsSet GetNewGuidsSet(IEnumerable<Guid> ids);
}

public interface INewGuidsSet
{
    int Count { get; }
    IEnumerable<Guid> Ids { get; }
    bool Contains(Guid id);

    /// <summary>From now on they are known.</summary>
    void Save();
}

/// <summary>Remembers which announcements have been seen: two bytes that say where the next one goes, then sixteen for each, in a ring.</summary>
public sealed class StreamGuidCollection(Func<Stream> streamGetter, int maxLength = 3200, int maxGuids = 200) : IGuidCollection
{
    private const int header = 2, record = 16;

    public INewGuidsSet GetNewGuidsSet(IEnumerable<Guid> ids)
    {
        var unknown = new HashSet<Guid>(ids);
        using var stream = streamGetter();
        if (stream.Length < record) return new NewGuidsSet(unknown, this);
        stream.Position = header;
        using var buffered = new BufferedStream(stream, 4096);
        Span<byte> one = stackalloc byte[record];
        while (buffered.ReadAtLeast(one, record, throwOnEndOfStream: false) == record) unknown.Remove(new Guid(one));
        return new NewGuidsSet(unknown, this);
    }

    private void Write(IReadOnlyCollection<Guid> ids)
    {
        using var stream = streamGetter();
        int place = PlaceOfNext(stream);
        Span<byte> one = stackalloc byte[record];
        // Of more than maxGuids ids only the last in the set's order are written; with fewer the
        // count is negative and nothing is skipped.
        foreach (var id in ids.Skip(ids.Count - maxGuids))
        {
            stream.Position = place;
            id.TryWriteBytes(one);
            stream.Write(one);
            place += record;
            // With the default 3200 the last place is 3186, so a full ring has 200 records and is
            // 3202 bytes long.
            if (place >= maxLength) place = header;
        }
        stream.Position = 0;
        BinaryPrimitives.WriteUInt16LittleEndian(one, (ushort)place);
        stream.Write(one[..header]);
    }

    /// <summary>Always the beginning of a record: a file that was cut off or damaged must not push later ones out of their places.</summary>
    private int PlaceOfNext(Stream stream)
    {
        if (stream.Length < header) return header;
        int place = (int)Math.Min(stream.Length, maxLength);
        // As long as the ring is not full, the length alone gives the place; the stored one counts
        // only from maxLength on.
        if (stream.Length >= maxLength)
        {
            Span<byte> kept = stackalloc byte[header];
            stream.Position = 0;
            stream.ReadExactly(kept);
            place = BinaryPrimitives.ReadUInt16LittleEndian(kept);
            if (place < header || place >= maxLength) return header;
        }
        // A length of 60 gives 60 - 58 % 16 = 50, so the record cut off at 50 is overwritten.
        return place - (place - header) % record;
    }

    private sealed class NewGuidsSet(HashSet<Guid> guids, StreamGuidCollection collection) : INewGuidsSet
    {
        private bool saved;

        public int Count => guids.Count;
        public IEnumerable<Guid> Ids => guids;
        public bool Contains(Guid id) => guids.Contains(id);

        public void Save()
        {
            // A second call must not enter the same ids in the ring again.
            if (saved) return;
            saved = true;
            collection.Write(guids);
        }
    }
}
