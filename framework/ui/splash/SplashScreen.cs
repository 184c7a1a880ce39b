using Quillamar.Inputs;

namespace Quillamar.UI;

/// <summary>Several panels one after another. A touch, a key or the back key lets the present one fade.</summary>
public class SplashScreen : Component, IHardwareButtonListener
{
    private const float fadeSeconds = 1.5f;

    public Group[] splashGroups = [];
    public float durationInterval = 4;
    public bool HandlesInput = true;

    private int pointer;
    private bool backPressed;
    private int nextSplashID;

    /// <summary>The last panel has faded.</summary>
    public event Action? Complete;

    public bool IsValid() => splashGroups.Length > 0;

    protected override void Start()
    {
        if (!IsValid()) return;
        ServiceContainer.GetService<IHardwareButtonService>()?.PushListener(this);
        for (int i = 0; i < splashGroups.Length; i++) Show(i, i == 0);
        StartRoutine(NextSplash(durationInterval));
    }

    protected override void Update()
    {
        if (HandlesInput && pointer < splashGroups.Length && Touch.HasBegun) StartRoutine(NextSplash(0));
    }

    public void BackButton()
    {
        if (backPressed || pointer >= splashGroups.Length) return;
        backPressed = true;
        StartRoutine(NextSplash(0));
    }

    private IEnumerator NextSplash(float waitTime)
    {
        int id = ++nextSplashID;
        if (waitTime > 0) yield return Wait.Seconds(waitTime);
        if (pointer >= splashGroups.Length) yield break;
        var panel = splashGroups[pointer];
        float startAlpha = panel.Alpha, fadeTime = MathF.Abs(startAlpha) * fadeSeconds;
        for (float elapsed = 0; elapsed < fadeTime && id == nextSplashID; elapsed += Time.StepSeconds)
        {
            // Aims a little below zero, so that the panel is gone before the time is over.
            panel.Alpha = MathF.Max(0, startAlpha + Math.Clamp(elapsed / fadeTime, 0, 1) * (-.2f - startAlpha));
            yield return null;
        }
        if (id != nextSplashID) yield break;
        Show(pointer, false);
        if (++pointer < splashGroups.Length)
        {
            Show(pointer, true);
            StartRoutine(NextSplash(durationInterval));
            yield break;
        }
        Complete?.Invoke();
        ServiceContainer.GetService<IHardwareButtonService>()?.PopListener(this);
    }

    private void Show(int index, bool isShown)
    {
        splashGroups[index].Alpha = isShown ? 1 : 0;
        splashGroups[index].Transform.Active = isShown;
    }
}

/// <summary>Any sign of life: a finger that has just come down, or a key.</summary>
public static class Touch
{
    public static bool HasBegun => Keys.AnyPressed || Finger.All.Any(finger => finger.HasJustCome);
}
