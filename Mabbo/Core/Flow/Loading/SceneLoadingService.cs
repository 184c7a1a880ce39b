using Mabbo.Commercial;
using Quillamar.Core;
using Quillamar.Messaging;

namespace Mabbo;

/// <summary>What the loading scene is asked for.</summary>
public sealed record SceneLoadRequest(string SceneName, bool ShowLoadingAnimation, bool IsRemoteContent, string? LabelReference);

public interface ISceneLoadingService
{
    void LoadScene(string sceneName, bool showLoadingAnimation, bool isRemoteContent, IAPProductData? pack);
}

/// <summary>Leads from the menu to a playset and back, by way of the loading scene.</summary>
public sealed class SceneLoadingService : Singleton<SceneLoadingService>, ISceneLoadingService
{
    private SceneLoadRequest? running;
    private SceneLoading? loadingScene;

    public void LoadScene(string sceneName, bool showLoadingAnimation, bool isRemoteContent, IAPProductData? pack)
    {
        // A double tap asks twice; whoever wants something else meanwhile gets it.
        if (running?.SceneName == sceneName) return;
        running = new SceneLoadRequest(sceneName, showLoadingAnimation, isRemoteContent, pack?.LabelReference);
        var messages = MessagingManager.Instance;
        messages.CreateChannel(SceneLoader.MessageChannel);
        messages.ClearChannel(SceneLoader.MessageChannel);
        messages.QueueMessage(SceneLoader.MessageChannel, new SimpleBroadcast(0, running));
        // A loading scene that is still on its way will take the newest request.
        if (loadingScene is not { IsDone: false }) StartRoutine(OpenLoadingScene());
    }

    private IEnumerator OpenLoadingScene()
    {
        var loading = loadingScene = Scene.LoadAlone(SceneLoader.SceneName);
        yield return loading;
        if (loading.Scene?.Find<SceneLoader>() is not { } loader)
        {
            running = null;
            yield break;
        }
        loader.OnComplete += () =>
        {
            running = null;
            loading.Scene.Unload();
        };
    }
}
