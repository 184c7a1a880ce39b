using System.IO.Compression;

namespace Quillamar.Archiver;

/// <summary>Packs files small. A folder becomes a zip archive, a single file one gzip stream, as the service that takes our reports expects it.</summary>
public static class Archiver
{
    public const string Extension = ".zip";

    public static void Compress(FileSystemInfo source, FileInfo destination, bool replaceExisting)
    {
        if (source == null) throw new ArgumentNullException(nameof(source), "Source file is null.");
        if (destination == null) throw new ArgumentNullException(nameof(destination), "Destination file is null.");
        Compress(source.FullName, destination.FullName, replaceExisting);
    }

    public static void Compress(string source, string destination, bool replaceExisting)
    {
        if (string.IsNullOrEmpty(source)) throw new ArgumentNullException(nameof(source), "Source path is null or empty.");
        if (string.IsNullOrEmpty(destination)) throw new ArgumentNullException(nameof(destination), "Destination path is null or empty.");
        if (Path.GetExtension(destination) != Extension)
            throw new ArgumentException("Destination path is not valid. You need to specify the name of a zip file, instead.", nameof(destination));
        bool isFolder = File.GetAttributes(source).HasFlag(FileAttributes.Directory);
        if (replaceExisting) File.Delete(destination);
        if (isFolder)
        {
            ZipFile.CreateFromDirectory(source, destination);
            return;
        }
        if (Path.GetExtension(source) == Extension) return;
        using var from = File.Open(source, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var to = new GZipStream(File.Create(destination), CompressionLevel.Optimal);
        from.CopyTo(to);
    }

    public static void Decompress(FileInfo source, DirectoryInfo destination)
    {
        if (source == null) throw new ArgumentNullException(nameof(source), "Source file is null.");
        if (destination == null) throw new ArgumentNullException(nameof(destination), "Destination directory is null.");
        Decompress(source.FullName, destination.FullName);
    }

    /// <summary>Unpacks an archive; nothing of it can land outside the folder.</summary>
    public static void Decompress(string source, string destination)
    {
        if (string.IsNullOrEmpty(source)) throw new ArgumentNullException(nameof(source), "Source file path is null or empty.");
        if (string.IsNullOrEmpty(destination)) throw new ArgumentNullException(nameof(destination), "Destination path is null or empty.");
        if (File.GetAttributes(source).HasFlag(FileAttributes.Directory))
            throw new ArgumentException("Source is a directory. You need to specify the name of a zip file, instead.", nameof(source));
        if (!File.GetAttributes(destination).HasFlag(FileAttributes.Directory))
            throw new ArgumentException("Destination is not a directory. You need to specify the name of a directory, instead.", nameof(destination));
        ZipFile.ExtractToDirectory(source, destination);
    }
}
