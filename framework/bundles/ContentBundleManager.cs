using Quillamar.Bundles;

/// <summary>Tells whether content is on the device, and fetches it. Every answer comes once, on the game's own thread.</summary>
public static class ContentBundleManager
{
    private const string LOG_TAG = $"QM {nameof(ContentBundleManager)}: ";

    public static async Task<bool> IsCachedOnDevice(string key)
    {
        var size = ContentPacks.BytesToFetch(key);
        return await Succeeds(size) && size.Result == 0;
    }

    public static async void IsCachedOnDevice(string key, Action<bool> resultCallback)
    {
        bool isCached = await IsCachedOnDevice(key);
        Log.Guard(() => resultCallback(isCached));
    }

    public static Task<bool> Download(string key) => Succeeds(ContentPacks.Fetch(key).Task);

    /// <summary>Reports the progress from 0 to 1 once a step, then the result.</summary>
    public static void Download(string key, Action<bool>? resultCallback, Action<float>? progressCallback) =>
        CoroutineService.Service.InitializeCoroutine(DownloadRoutine(key, resultCallback, progressCallback));

    /// <summary>Packs stay on the device until they are replaced.</summary>
    public static void Release(string key) { }

    // Waits for its first user.
    public static async void RegisterAsyncCallback<T>(Task<T> operation, Action<T>? onComplete, Action<Exception>? onFail)
    {
        try
        {
            var result = await operation;
            Log.Guard(() => onComplete?.Invoke(result));
        }
        catch (Exception failure)
        {
            Log.Guard(() => onFail?.Invoke(failure));
        }
    }

    private static IEnumerator DownloadRoutine(string key, Action<bool>? resultCallback, Action<float>? progressCallback)
    {
        Log.Info(LOG_TAG + "Downloading asset via coroutine");
        var download = ContentPacks.Fetch(key);
        var result = Succeeds(download.Task);
        while (!result.IsCompleted)
        {
            progressCallback?.Invoke(download.Progress);
            yield return Wait.NextStep;
        }
        resultCallback?.Invoke(result.Result);
    }

    private static async Task<bool> Succeeds(Task operation)
    {
        try
        {
            await operation;
            Log.Info(LOG_TAG + "Operation completed with success");
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"{LOG_TAG}Operation failed\nException: {failure.Message}");
            return false;
        }
    }
}

public interface ICoroutineService
{
    Routine InitializeCoroutine(IEnumerator routine);
    void CancelCoroutine(Routine routine);
}

/// <summary>Runs routines of those who have no thing of their own.</summary>
public sealed class CoroutineService : Singleton<CoroutineService>, ICoroutineService
{
    public static ICoroutineService Service => Instance;

    public Routine InitializeCoroutine(IEnumerator routine) => StartRoutine(routine);
    public void CancelCoroutine(Routine routine) => routine.Stop();
}
