using System.Net.Http;
using System.Net.Http.Headers;
using Quillamar.Configuration.Local;
using Quillamar.Configuration.Remote;
using R3;

namespace Quillamar.Logs;

public interface IFileSystemService
{
    string Uuid { get; }
    /// <summary>Whether a parent is offered to send a report.</summary>
    bool IsEnabled { get; set; }
    bool IsSandbox { get; set; }
    /// <summary>The host that takes the reports; nobody does as long as it is empty.</summary>
    string baseUri { get; set; }
    /// <summary>Publishes true and completes, or ends with the reason.</summary>
    Observable<bool> UploadBugReport();
}

/// <summary>Sends the log of this run to the studio, when a parent asks for it and only then.</summary>
public sealed class FileSystemService : Singleton<FileSystemService>, IFileSystemService
{
    private const string _sKey_FileSystemLogEnabled = "Common.Support.FileSystemLog.Enabled";
    private const string unknown = "unknown";
    private const int mostBytes = 2 << 20;

    private string mUUID = "";
    private bool remoteConfigReady, isUploading;
    private FileSystemLog fileSystemLog = null!;

    public string Uuid => mUUID != "" ? mUUID : mUUID = SupportIdentifierService.GetUUID();
    public bool IsEnabled { get; set; }
    public bool IsSandbox { get; set; }
    public string baseUri { get; set; } = "";

    protected override void Start()
    {
        fileSystemLog = FileSystemLog.Instance;
        if (ServiceContainer.GetService<IRemoteConfig>() is { } config) config.RemoteConfigUpdatedEvent += HandleRemoteConfig;
    }

    protected override void OnDestroy()
    {
        if (ServiceContainer.GetService<IRemoteConfig>() is { } config) config.RemoteConfigUpdatedEvent -= HandleRemoteConfig;
        base.OnDestroy();
    }

    private void HandleRemoteConfig(IRemoteConfig config)
    {
        remoteConfigReady = true;
        IsEnabled = !config.TryGetValue(_sKey_FileSystemLogEnabled, out bool isWanted) || isWanted;
        if (IsEnabled && Uuid is not ("" or unknown)) Log.Info($"FileSystemService::OnInitialize - initializing with UUID: {Uuid}.");
    }

    public Observable<bool> UploadBugReport() => Observable.Create<bool>(observer =>
    {
        StartRoutine(Upload(observer));
        return Disposable.Empty;
    });

    /// <summary>Answers always, and once.</summary>
    private IEnumerator Upload(Observer<bool> observer)
    {
        // The identifier of the moment: it may have been read since.
        mUUID = SupportIdentifierService.GetUUID();
        if (Refusal() is { } refusal)
        {
            End(refusal);
            yield break;
        }
        isUploading = true;
        string packed = UserData.At($"file-{ConfigurationService.Instance.BundleId}{Archiver.Archiver.Extension}");
        string address = $"https://{baseUri}/filesys/{mUUID}{(IsSandbox ? "&Sandbox" : "&PROD")}";
        string[] folders = [UserData.Folder, AppContext.BaseDirectory, Environment.GetFolderPath(Environment.SpecialFolder.UserProfile)];
        var answer = Task.Run(() => Send(packed, address, folders));
        fileSystemLog.DisposeFileStream();
        yield return Wait.Until(() => answer.IsCompleted);
        isUploading = false;
        if (answer.Result is { } problem)
        {
            Log.Error("FileSystemService::PrepareFile Network Error - " + problem);
            End("Internet Error");
            yield break;
        }
        Log.Info("FileSystemService::PrepareFile - Uploaded log file Successfully");
        observer.OnNext(true);
        observer.OnCompleted();

        void End(string reason) => observer.OnCompleted(Result.Failure(new InvalidOperationException(reason)));
    }

    private string? Refusal()
    {
        if (baseUri == "") return "Invalid URL";
        if (!Network.Reaches(baseUri)) return "Internet Error";
        if (mUUID is "" or unknown) return "Invalid UUID";
        if (!remoteConfigReady) return "Invalid Remote service";
        if (isUploading) return "Upload in progress";
        var log = new FileInfo(FileSystemLog.Path);
        if (!log.Exists) return "File not found";
        Log.Info($"FileSystemService::PrepareFile - GetFile {log.Name} and Size {GetFileSize(log.Length)}");
        return log.Length > mostBytes ? "File Size too big" : null;
    }

    /// <summary>Packs the log and sends it, on a worker; says what went wrong.</summary>
    /// <param name="folders">They are left out: one of them mostly has the name of somebody in the family.</param>
    private static async Task<string?> Send(string packed, string address, string[] folders)
    {
        string discreet = packed + ".txt";
        try
        {
            string text;
            using (var log = new StreamReader(File.Open(FileSystemLog.Path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite))) text =
                await log.ReadToEndAsync();
            foreach (string folder in folders.Select(Path.TrimEndingDirectorySeparator).Where(folder => folder.Length > 1))
                text = text.Replace(folder, "...", StringComparison.OrdinalIgnoreCase);
            await File.WriteAllTextAsync(discreet, text);
            Archiver.Archiver.Compress(discreet, packed, replaceExisting: true);
            var file = new ByteArrayContent(await File.ReadAllBytesAsync(packed));
            file.Headers.ContentType = new MediaTypeHeaderValue("application/zip");
            var form = new MultipartFormDataContent { { file, "file", Path.GetFileName(packed) } };
            return (await Web.Ask(HttpMethod.Post, address, form)).Problem;
        }
        catch (Exception mishap) when (mishap is IOException or UnauthorizedAccessException)
        {
            return $"An unhandled exception of type '{mishap.GetType().Name}' occured trying to compress log file. Message: '{mishap.Message}'.";
        }
        finally
        {
            File.Delete(discreet);
            File.Delete(packed);
        }
    }

    public static string GetFileSize(long size) => size < 1 << 10 ? $"{size}B" : size < 1 << 20 ? $"{size >> 10}KB" : $"{size >> 20}MB";
}
