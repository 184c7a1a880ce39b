/*
 * Lets several threads append text to one stream through a single StreamWriter. Both public writes
 * meet in one private method that, under the lock, seeks to the end of the last text, writes,
 * flushes and notes the new end. The first text goes where the stream stood when it was handed
 * over.
 */
using System.Text;

namespace Quillamar.FileUtilities;

/// <summary>One open file for several writers on several threads. Each text begins where the last one ended.</summary>
public class SharedStream : IDisposable
{
    private readonly Lock streamLock = new();
    private readonly Stream stream;
    private readonly StreamWriter streamWriter;
    private long writePosition;

    public SharedStream(Stream stream)
    {
        if (!stream.CanRead || !stream.CanWrite || !stream.CanSeek) throw new ArgumentException("Stream must support, reading writing and seeking.");
        this.stream = stream;
        streamWriter = new(stream);
        writePosition = stream.Position;
    }

    public void Write(StringBuilder text) => Write(text, FileUtilities.WriteToStreamNoAlloc);
    public void WriteLine(string line) => Write(line, static (writer, text) => writer.WriteLine(text));

    public virtual void Dispose()
    {
        // The lock lets a write in progress finish before the writer, and with it the stream, is
        // closed.
        lock (streamLock) streamWriter.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Write<T>(T text, Action<TextWriter, T> write)
    {
        lock (streamLock)
        {
            stream.Seek(writePosition, SeekOrigin.Begin);
            write(streamWriter, text);
            // Without the flush the text could still sit in the writer's buffer, and Position
            // would not count it.
            streamWriter.Flush();
            writePosition = stream.Position;
        }
    }
}

public static class FileUtilities
{
    private const int longestChunk = 1024;

    /// <summary>Writes the text piece by piece, without making a string of it.</summary>
    public static void WriteToStreamNoAlloc(TextWriter streamWriter, StringBuilder stringBuilder)
    {
        // A text of 2500 characters goes out as 1024, 1024 and 452; an empty one skips the loop.
        Span<char> buffer = stackalloc char[Math.Min(stringBuilder.Length, longestChunk)];
        for (int at = 0; at < stringBuilder.Length; at += longestChunk)
        {
            var chunk = buffer[..Math.Min(longestChunk, stringBuilder.Length - at)];
            stringBuilder.CopyTo(at, chunk, chunk.Length);
            streamWriter.Write(chunk);
        }
    }
}
