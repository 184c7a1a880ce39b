using System.Security.Cryptography;
using System.Text;

namespace Quillamar.Caches;

/// <summary>
/// One file for each key in a folder. Keys may come from anywhere, so a file is named by the fingerprint of its key. Files of others in
/// the folder are left alone.
/// </summary>
public class FileSystemDataCache<TKey>(string basePath, Func<TKey, string> keyToPath) : ICache<byte[], byte[], TKey>
{
    private const string ending = ".cached";

    private bool directoryCreated;

    public virtual bool TryGet(TKey key, [MaybeNullWhen(false)] out byte[] data)
    {
        string path = PathOf(key);
        data = null;
        if (!File.Exists(path)) return false;
        data = File.ReadAllBytes(path);
        MarkUsed(path);
        return true;
    }

    public virtual void Add(TKey key, byte[] data)
    {
        if (!directoryCreated) Directory.CreateDirectory(basePath);
        directoryCreated = true;
        string path = PathOf(key);
        // Written beside and moved, so that nobody ever finds half a file.
        string beside = path + ".new";
        try
        {
            File.WriteAllBytes(beside, data);
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
        MarkUsed(path);
    }

    public virtual void Remove(TKey key)
    {
        // Without its folder even deleting nothing fails.
        if (File.Exists(PathOf(key))) File.Delete(PathOf(key));
    }

    public virtual void Prune(int maximumNumberOfElements)
    {
        if (!Directory.Exists(basePath)) return;
        string[] files = Directory.GetFiles(basePath, "*" + ending);
        int surplus = files.Length - Math.Max(0, maximumNumberOfElements);
        foreach (string file in files.OrderBy(File.GetLastAccessTimeUtc).Take(surplus)) File.Delete(file);
    }

    private string PathOf(TKey key) =>
        Path.Combine(basePath, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(keyToPath(key)))) + ending);

    // Few desktops note by themselves when a file was read.
    private static void MarkUsed(string path)
    {
        try
        {
            File.SetLastAccessTimeUtc(path, DateTime.UtcNow);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // It may then be thrown away earlier than others.
        }
    }
}
