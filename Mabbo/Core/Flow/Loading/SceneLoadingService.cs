using Mabbo.Commercial;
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
    private SceneLoadRequest? newest;
    private SceneLoading? loadingScene;

    private bool IsOnItsWay => loadingScene is { IsDone: false };

    public void LoadScene(string sceneName, bool showLoadingAnimation, bool isRemoteContent, IAPProductData? pack)
    {
        var request = new SceneLoadRequest(sceneName, showLoadingAnimation, isRemoteContent, pack?.LabelReference);
        // A double tap asks twice; whoever wants something else meanwhile gets it.
        if (request == newest && (IsOnItsWay || SceneLoader.Instance.Exists())) return;
        newest = request;
        var messages = MessagingManager.Instance.CreateChannel(SceneLoader.MessageChannel);
        messages.ClearChannel();
        messages.QueueMessage(new SimpleBroadcast(0, request));
        // A loading scene that is still on its way will take the newest request.
        if (!IsOnItsWay) StartRoutine(OpenLoadingScene());
    }

    private IEnumerator OpenLoadingScene()
    {
        yield return loadingScene = Scene.LoadAlone(SceneLoader.SceneName);
        if (loadingScene.Scene is { } scene && scene.Find<SceneLoader>() is { } loader) loader.OnComplete += () => scene.Unload();
    }
}
