using Mabbo.UI;
using Quillamar;
using Quillamar.Messaging;
using Quillamar.UI;
using R3;

namespace Mabbo;

/// <summary>
/// Covers the screen while the next scene comes, and reveals it when the child can play there. Whatever goes wrong, the way leads back to the menu.
/// </summary>
public sealed class SceneLoader : Component
{
    public const string SceneName = "SCN_LoadingScene", MessageChannel = "ChannelSceneLoading";

    private const float fadeDuration = 1, shortestWait = .2f, longestWait = 1.6f;

    public Transform loadingAnimation;
    public Transform loadBarContainer;
    public Image loadBarImage;
    public Group canvasGroup;
    public SceneRevealTransition reveal;

    /// <summary>The new scene is revealed: intros may begin.</summary>
    public event Action? OnComplete;

    private SceneLoadRequest? currentRequest;
    private SceneLoading? target;
    private bool isComplete;

    public static SceneLoader? Instance { get; private set; }

    protected override void Awake()
    {
        if (Instance.Exists()) Transform.Destroy();
        else Instance = this;
    }

    protected override void Start()
    {
        if (Instance != this) return;
        var messages = MessagingManager.Instance.CreateChannel(MessageChannel);
        var message = messages.HasQueuedItens() ? messages.Dequeue() : null;
        messages.ClearChannel();
        if (message?.m_Data is SceneLoadRequest request) LoadScene(currentRequest = request);
        else
        {
            Log.Error("[SceneLoader] No SceneLoadRequest found in messaging queue!");
            ReturnToMainMenu();
        }
    }

    protected override void OnDestroy()
    {
        // Somebody wants another scene: this one must not come after it.
        if (!isComplete) target?.Cancel();
        if (Instance == this) Instance = null;
    }

    public void LoadScene(SceneLoadRequest request)
    {
        canvasGroup.Alpha = 1;
        loadingAnimation.Active = request.ShowLoadingAnimation;
        loadBarContainer.Active = false;
        if (request.IsRemoteContent && request.LabelReference != null) ContentBundleManager.IsCachedOnDevice(request.LabelReference, HandleCacheCheck);
        else StartRoutine(LoadSceneByAddress(request));
    }

    /// <summary>Nothing on the way back remains: the child begins anew.</summary>
    public void ReturnToMainMenu()
    {
        target?.Cancel();
        ServiceContainer.GetService<INavigationService>()?.PushNavigationCommand(new TerminatingNavigationCommand());
        LoadScene(new SceneLoadRequest(MainMenu.SceneName, false, false, null));
    }

    public void ShowGenericErrorThenExit() => Ask(ScriptLocalization.UI.ms_error_generic_download, DialogButtonOptions.Ok, _ => ReturnToMainMenu());

    private void HandleCacheCheck(bool isCached)
    {
        if (!this.Exists()) return;
        if (isCached) StartRoutine(LoadSceneByAddress(currentRequest!));
        else if (!Network.IsMetered) DownloadDependencies();
        else
        {
            Ask(ScriptLocalization.Messages.ms_error_wifi_warning, DialogButtonOptions.NoYes, answer =>
            {
                if (answer == DialogResult.Yes) DownloadDependencies();
                else ReturnToMainMenu();
            });
        }
    }

    private void DownloadDependencies()
    {
        loadBarImage.Fill = 0;
        loadBarContainer.Active = true;
        ContentBundleManager.Download(currentRequest!.LabelReference!, HandleDownloaded, part => loadBarImage.Fill = part);
    }

    private void HandleDownloaded(bool hasSucceeded)
    {
        if (!this.Exists()) return;
        if (hasSucceeded) StartRoutine(LoadSceneByAddress(currentRequest!));
        else ShowGenericErrorThenExit();
    }

    private IEnumerator LoadSceneByAddress(SceneLoadRequest request)
    {
        float start = Time.RealNow;
        target = Scene.Load(request.SceneName);
        yield return Wait.Until(() => target.IsBuilt || target.IsDone);
        float loadTime = Time.RealNow - start, earliest = Time.RealNow + Math.Clamp(loadTime / 1.6f, shortestWait, longestWait);
        yield return target;
        if (target.Scene is { } scene)
        {
            Scene.Main = scene;
            var carousel = scene.Find<TransitionSystem>();
            yield return Wait.Until(() => Time.RealNow >= earliest && (!carousel.Exists() || carousel.HasNearlyBegun));
            yield return Fade(request.ShowLoadingAnimation, carousel);
            if (carousel is not { HasFailed: true })
            {
                Reveal();
                yield break;
            }
        }
        // Without its menu the game has nowhere to return to.
        if (request.SceneName == MainMenu.SceneName)
            Ask(ScriptLocalization.UI.ms_error_generic_download, DialogButtonOptions.Ok, _ => Game.Current.Quit(exitCode: 1));
        else ShowGenericErrorThenExit();
    }

    private IEnumerator Fade(bool showEffect, TransitionSystem? carousel)
    {
        reveal.SetEffectMaterial(showEffect);
        // Behind the curtain the last touches can be made while the loading picture fades.
        if (!reveal.IsClosed) yield return Wait.Until(CanBeSeen);
        yield return Utils.DoActionForDuration(fadeDuration, t =>
        {
            canvasGroup.Alpha = 1 - t;
            // Whoever sees the menu already may tap there.
            canvasGroup.CatchesFingers = reveal.IsClosed || t < .5f;
        });
        yield return Wait.Until(CanBeSeen);

        // A playset can be seen when the first scene of its ring is ready to be played.
        bool CanBeSeen() => (!carousel.Exists() || carousel.HasBegun || carousel.HasFailed) && Game.Current.IsReadyToShow;
    }

    private void Reveal()
    {
        // What was built in the hope that somebody would want it was not wanted.
        Scene.Expect(null);
        // All that loading took goes back to the system; nobody sees the moment that it takes.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        QualityControl.ForceGarbageCollection("unloaded unref memory");
        // Where there is no effect, its stream fails: that is the end of the reveal too.
        reveal.RevealScene().Subscribe(static _ => { }, _ =>
        {
            isComplete = true;
            Log.Raise(OnComplete, static hear => hear());
        }).AddTo(this);
    }

    private static void Ask(string text, DialogButtonOptions buttons, Action<DialogResult> answer)
    {
        if (ServiceContainer.GetService<IDialogService>() is { } dialogs) dialogs.ShowUserDialog(text, buttons, answer);
        else answer(DialogResult.Cancel);
    }
}
