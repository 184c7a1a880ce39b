namespace Quillamar.FileUtilities;

public interface IFileStreamService
{
    /// <summary>The one stream of this file, opened if need be. Give it back with <see cref="ReleaseFileStream"/>.</summary>
    bool TryGetFileStream(string path, [NotNullWhen(true)] out SharedStream? sharedStream);
    void ReleaseFileStream(SharedStream stream);
}

/// <summary>Opens each file below a folder once, however many want to write into it, and closes it when the last one has gone.</summary>
public class FileStreamService(string rootDirectory) : IFileStreamService
{
    private readonly Lock collectionLock = new();
    private readonly Dictionary<string, SharedStream> activeFileStreams = [];
    private readonly Dictionary<SharedStream, int> activeReferences = [];

    public virtual bool TryGetFileStream(string path, [NotNullWhen(true)] out SharedStream? sharedStream)
    {
        string full = Path.GetFullPath(Path.Combine(rootDirectory, path));
        lock (collectionLock)
        {
            if (!activeFileStreams.TryGetValue(full, out sharedStream))
            {
                Directory.CreateDirectory(Path.GetDirectoryName(full)!);
                // Without a buffer nothing waits for a full disk when the file is closed.
                sharedStream = new(new FileStream(full, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read, bufferSize: 0));
                activeFileStreams[full] = sharedStream;
                activeReferences[sharedStream] = 0;
            }
            activeReferences[sharedStream]++;
            return true;
        }
    }

    public virtual void ReleaseFileStream(SharedStream stream)
    {
        lock (collectionLock)
        {
            if (--activeReferences[stream] > 0) return;
            activeReferences.Remove(stream);
            activeFileStreams.Remove(activeFileStreams.First(entry => entry.Value == stream).Key);
            stream.Dispose();
        }
    }
}
