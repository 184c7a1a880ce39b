using System.IO.Compression;
using System.Reflection;
using System.Runtime.Loader;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillamar.Bundles;

/// <summary>A playset that can be fetched: its project and its data in one archive.</summary>
public sealed record ContentPack(string Name, long Size, string Sha256);

/// <summary>A pack on its way.</summary>
public sealed class PackDownload
{
    public Task Task { get; internal set; } = Task.CompletedTask;

    /// <summary>How much has come, from 0 to 1.</summary>
    public float Progress { get; internal set; }
}

/// <summary>
/// Playsets that do not lie beside the program come as packs from the content address into the user's folder. A pack holds code:
/// the catalog that ships with the program knows the size and the fingerprint of each, and what does not match is never used.
/// </summary>
public static partial class ContentPacks
{
    public const string CATALOG = "Config/ContentPacks.json";
    public const string ENDING = ".pack";

    [JsonSerializable(typeof(ContentPack[]))]
    private sealed partial class PacksForm : JsonSerializerContext;

    private static readonly Lock gate = new();
    private static readonly Dictionary<string, Assembly> opened = [];
    private static readonly Dictionary<string, PackDownload> coming = [];

    /// <summary>A web address, or a folder to try it with; nothing is fetched as long as it is empty.</summary>
    public static string Address { get; set; } = "";

    public static IReadOnlyDictionary<string, ContentPack> Catalog { get; private set; } = new Dictionary<string, ContentPack>();

    private static string Folder => UserData.At("Packs");

    /// <summary>From now on scenes are also looked for in packs.</summary>
    public static void Open(string address, string? catalog = null)
    {
        Address = address;
        catalog ??= GameData.At(CATALOG);
        if (File.Exists(catalog))
            Catalog = JsonSerializer.Deserialize(File.ReadAllText(catalog), PacksForm.Default.ContentPackArray)!.ToDictionary(pack => pack.Name);
        SceneSet.FindElsewhere = FindProject;
        Game.OnClosing += () =>
        {
            (SceneSet.FindElsewhere, Address) = (null, "");
            coming.Clear();
        };
    }

    /// <summary>How much has to be fetched before this content can be used; 0 if it is here.</summary>
    public static async Task<long> BytesToFetch(string name)
    {
        if (File.Exists(Path.Combine(AppContext.BaseDirectory, name + ".dll"))) return 0;
        var pack = Known(name);
        return await Task.Run(() => IsSound(pack, FileOf(pack))) ? 0 : pack.Size;
    }

    /// <summary>Fetches a pack; it is there when its fingerprint is right, not before. Whoever asks again meanwhile waits for the same one.</summary>
    public static PackDownload Fetch(string name)
    {
        if (coming.TryGetValue(name, out var running) && !running.Task.IsCompleted) return running;
        var download = coming[name] = new PackDownload();
        download.Task = Fetch(name, download);
        return download;
    }

    private static async Task Fetch(string name, PackDownload download)
    {
        if (await BytesToFetch(name) == 0) return;
        var pack = Known(name);
        if (Address == "") throw new InvalidOperationException($"There is no address to fetch \"{name}\" from");
        Directory.CreateDirectory(Folder);
        string file = FileOf(pack), part = file + ".part";
        try
        {
            await Task.Run(() => Copy(pack, part, download));
            if (!await Task.Run(() => IsSound(pack, part))) throw new InvalidDataException($"What came for \"{name}\" is not what was expected");
            File.Move(part, file, overwrite: true);
        }
        finally
        {
            File.Delete(part);
        }
    }

    private static async Task Copy(ContentPack pack, string to, PackDownload download)
    {
        using var client = new HttpClient();
        string from = $"{Address.TrimEnd('/')}/{pack.Name}{ENDING}";
        await using var source = from.StartsWith("https://") ? await client.GetStreamAsync(from) : File.OpenRead(from);
        await using var target = File.Create(to);
        byte[] buffer = new byte[81920];
        long sum = 0;
        // Nobody can fill the disk with more than was promised.
        for (int count; sum <= pack.Size && (count = await source.ReadAsync(buffer)) > 0;)
        {
            await target.WriteAsync(buffer.AsMemory(0, count));
            download.Progress = Math.Min(1, (sum += count) / (float)pack.Size);
        }
    }

    private static Assembly? FindProject(string name)
    {
        lock (gate)
        {
            if (opened.TryGetValue(name, out var project)) return project;
            if (!Catalog.TryGetValue(name, out var pack)) return null;
            // The very bytes that were checked are used: nobody can exchange the file in between.
            byte[]? bytes = ReadSound(pack);
            if (bytes == null) return null;
            using var archive = new ZipArchive(new MemoryStream(bytes));
            var entry = archive.GetEntry(name + ".dll") ?? throw new InvalidDataException($"The pack \"{name}\" has no project");
            string data = UserData.At("Packs", pack.Sha256);
            archive.ExtractToDirectory(data, overwriteFiles: true);
            GameData.Add(Path.Combine(data, "data"));
            using var code = new MemoryStream();
            using (var stream = entry.Open()) stream.CopyTo(code);
            code.Position = 0;
            return opened[name] = AssemblyLoadContext.Default.LoadFromStream(code);
        }
    }

    private static byte[]? ReadSound(ContentPack pack)
    {
        string file = FileOf(pack);
        if (!File.Exists(file) || new FileInfo(file).Length != pack.Size) return null;
        byte[] bytes = File.ReadAllBytes(file);
        return Matches(pack, SHA256.HashData(bytes)) ? bytes : null;
    }

    private static bool IsSound(ContentPack pack, string file)
    {
        if (!File.Exists(file) || new FileInfo(file).Length != pack.Size) return false;
        using var stream = File.OpenRead(file);
        return Matches(pack, SHA256.HashData(stream));
    }

    private static bool Matches(ContentPack pack, byte[] hash) => Convert.ToHexString(hash).Equals(pack.Sha256, StringComparison.OrdinalIgnoreCase);

    private static ContentPack Known(string name) =>
        Catalog.TryGetValue(name, out var pack) ? pack : throw new KeyNotFoundException($"There is no content \"{name}\"");

    private static string FileOf(ContentPack pack) => Path.Combine(Folder, pack.Name + ENDING);
}
