using Quillamar.UI;

namespace Mabbo.UI;

/// <summary>Lets a picture appear, waits a while or for a touch, lets it fade and goes on to the next scene.</summary>
public class SplashScreen : Component
{
    public const string SceneName1 = "SCN_01_Splash_MabboZindleHobbin", SceneName2 = "SCN_02_Splash_Quillamar";

    private const float splashDuration = 5, fadeInDuration = .5f, fadeDuration = 1.5f;

    public string nextSceneAddress = "";
    public Group splashGroup;

    private bool isLoadingNextScene;
    private bool isSkippable;

    /// <summary>It begins to fade, for so many seconds.</summary>
    public event Action<float>? OnFadeOut;

    protected override void Start()
    {
        StartRoutine(Utils.DoAfter(splashDuration, FadeOutAndLoadNextScene));
        // When it has faded, what follows is there at once.
        Scene.Expect(nextSceneAddress);
        splashGroup.Alpha = 0;
        splashGroup.FadeTo(1, fadeInDuration).OnComplete(() => isSkippable = true);
    }

    protected override void Update()
    {
        if (isSkippable && Touch.HasBegun) FadeOutAndLoadNextScene();
    }

    public void FadeOutAndLoadNextScene()
    {
        if (isLoadingNextScene) return;
        isLoadingNextScene = true;
        OnFadeOut?.Invoke(fadeDuration);
        splashGroup.FadeTo(0, fadeDuration).OnComplete(() =>
        {
            StopAllRoutines();
            Scene.LoadAlone(nextSceneAddress);
        });
    }
}
