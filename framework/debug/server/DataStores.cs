using System.Net;

namespace Quillamar.DebugServer;

/// <summary>A file of the game, read when somebody needs it.</summary>
/// <param name="Path">As <see cref="BuiltInResources"/> knows it.</param>
public sealed record TextAsset(string Path)
{
    public byte[] Bytes
    {
        get
        {
            using var stream = BuiltInResources.Open(Path) ?? throw new FileNotFoundException($"The game has no file {Path}");
            using var copy = new MemoryStream();
            stream.CopyTo(copy);
            return copy.ToArray();
        }
    }

    public string Text => new StreamReader(new MemoryStream(Bytes)).ReadToEnd();
}

/// <summary>Files by their keys, as any thread can ask for them.</summary>
public abstract class TextAssetDataStore<K, V> where K : notnull
{
    public readonly record struct WebAsset(K Key, TextAsset? TextAsset);

    public List<WebAsset> assets = [];

    private readonly Dictionary<K, V> encodedFileMap = [];
    private readonly Lock readLock = new();

    protected virtual void OnInit() { }
    protected abstract bool IsKeyValid(K key);
    protected abstract V GetStoredValue(TextAsset textAsset);

    public void Init()
    {
        GetThreadSafeCopy();
        OnInit();
    }

    /// <summary>Reads all files anew.</summary>
    public void GetThreadSafeCopy()
    {
        lock (readLock)
        {
            encodedFileMap.Clear();
            foreach (var (key, asset) in assets)
            {
                if (!IsKeyValid(key) || asset == null) Log.Error($"Asset {key} is not configured correctly.");
                else encodedFileMap.Add(key, GetStoredValue(asset));
            }
        }
    }

    // Waits for its first user.
    /// <summary>For whoever edits the files while the game runs: they are read again every second.</summary>
    public IEnumerator HotReloadTask()
    {
        yield return Wait.NextStep;
        while (true)
        {
            GetThreadSafeCopy();
            yield return Wait.RealSeconds(1);
        }
    }

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value)
    {
        lock (readLock) return encodedFileMap.TryGetValue(key, out value);
    }

    public bool ContainsKey(K key)
    {
        lock (readLock) return encodedFileMap.ContainsKey(key);
    }
}

/// <summary>The frames into which pages are written.</summary>
public sealed class ServerAssetStore : TextAssetDataStore<ServerAssetStore.Key, string>
{
    public enum Key { Invalid, ErrorPage, TemplatePage, LogPageBody, PerformanceMonitorBody, LiveViewBody }

    private const string folder = "Quillamar/DebugServer/ServerAssetStore/";

    public TextAsset? favicon;

    public static ServerAssetStore? Instance { get; private set; }
    public byte[] Favicon { get; private set; } = [];

    /// <summary>Takes what the game brought with it.</summary>
    public static void Setup()
    {
        if (Instance == null) Game.OnClosing += static () => Instance = null;
        Instance = new() { assets = [.. Enum.GetValues<Key>().Where(key => BuiltInResources.Find(folder + key) != null)
            .Select(key => new WebAsset(key, new(folder + key)))] };
        Instance.Init();
    }

    protected override bool IsKeyValid(Key key) => key != Key.Invalid;
    protected override string GetStoredValue(TextAsset textAsset) => textAsset.Text;
    protected override void OnInit() => Favicon = favicon?.Bytes ?? [];
}

/// <summary>Hands out files, and only those that it has been given.</summary>
public sealed class ContentWebService(string endpoint) : TextAssetDataStore<string, byte[]>, IWebService
{
    public string Endpoint => endpoint;

    protected override bool IsKeyValid(string key) => key != "";
    protected override byte[] GetStoredValue(TextAsset textAsset) => textAsset.Bytes;

    public async Task HandleRequest(HttpMethod method, HttpListenerContext context, HttpListenerRequest request)
    {
        if (method != HttpMethod.Get)
        {
            await HtmlUtilities.WriteUnhandledMethodPage(context, method);
            return;
        }
        string key = this.GetPathFromEndpoint(request.Url!).TrimStart('/');
        if (!TryGetValue(key, out byte[]? content))
        {
            Log.Error($"Could not find content for key '{key}'");
            await HtmlUtilities.WriteErrorPage(context, HttpStatusCode.NotFound, key + " not found!");
            return;
        }
        context.Response.ContentType = GetMimeType(key);
        await context.Response.OutputStream.WriteAsync(content);
    }

    public static string GetMimeType(string key) => Path.GetExtension(key).ToLowerInvariant() switch
    {
        ".css" => "text/css",
        ".js" => "text/javascript",
        ".png" => "image/png",
        ".jpg" or ".jpeg" => "image/jpeg",
        _ => "text/plain",
    };
}
