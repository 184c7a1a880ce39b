using Mabbo.UI;

namespace Mabbo.Stickers;

// The tray that comes and goes, and the backgrounds.
public partial class StickerGame
{
    private const float revealSeconds = 1.05f, minimizeSeconds = .65f, hideSeconds = .35f, fadeInSeconds = .75f, fadeOutSeconds = .25f, away = 9;

    private Vector3 arrowBaseScale = Vector3.One;
    private int backgroundIndex;
    private float staysAwayUntil;
    private Routine? sliding, fading;

    /// <summary>Only the lower edge of the tray is to be seen, or soon will be.</summary>
    public bool IsMinimized { get; set; }

    protected virtual string transitionOpenSFX => SFX.emb_brick_dispenser_open;
    protected virtual string toggleClickSFX => SFX.emb_clickselect_02;

    public virtual void Reveal(bool minimizedState)
    {
        canvasGroup.Alpha = 1;
        IsMinimized = minimizedState;
        HandleTransition(dispenserGroup.AnchoredPosition, revealPosition, revealSeconds, HandlePlacements);
        Sounds.Play(transitionOpenSFX);
    }

    private void HandlePlacements()
    {
        // Under the tray some may vanish.
        foreach (var sticker in placedStickers.ToArray()) sticker.HandlePlacement();
    }

    public virtual void Hide(bool minimizedState)
    {
        IsMinimized = minimizedState;
        var (place, seconds) = minimizedState ? (minimizedPostion, minimizeSeconds) : (hiddenPanelPosition, hideSeconds);
        HandleTransition(dispenserGroup.AnchoredPosition, place, seconds, null);
    }

    public virtual void Toggle()
    {
        Sounds.Play(toggleClickSFX);
        // Whoever taps while it comes out wants to have it.
        if (!IsMinimized && sliding is { IsRunning: true }) return;
        staysAwayUntil = Time.Now + away;
        if (IsMinimized) Reveal(minimizedState: false);
        else Hide(minimizedState: true);
    }

    /// <summary>The arrow points where the tray will go next.</summary>
    public virtual void HandleTransition(Vector2 startPosition, Vector2 targetPosition, float duration, Action? callback)
    {
        arrowImage.LocalScale = arrowImage.LocalScale with { Y = IsMinimized ? arrowBaseScale.Y : -arrowBaseScale.Y };
        StartRoutine(ref sliding, dispenserGroup.Swoop(startPosition, targetPosition, duration, callback));
    }

    private void CycleBG()
    {
        backgroundIndex = (backgroundIndex + 1) % backgrounds.Length;
        OnBackgroundCycled?.Invoke(backgroundIndex);
        SetBackground();
    }

    private void SetBackground()
    {
        var picture = backgrounds[backgroundIndex];
        var colour = picture == null ? transparent : Colour.White;
        // Whatever a picture covers is out of reach.
        (backgroundImage.Picture, backgroundImage.CatchesFingers) = (picture, picture != null);
        scrollView.ResetScroll();
        swapBGButton.IsUsable = false;
        StartRoutine(ref fading,
            Utils.DoActionForDuration(fadeInSeconds, t => backgroundImage.Colour = Colour.Mix(transparent, colour, t),
                () => swapBGButton.IsUsable = true));
    }

    /// <summary>Where the page slides away with its scene, all stays on it until nobody sees it.</summary>
    private IEnumerator FadeOut()
    {
        yield return Wait.NextStep;
        yield return Wait.While(() => Camera.Main.IsTravelling);
        var colour = backgroundImage.Colour;
        yield return Utils.DoActionForDuration(fadeOutSeconds, t =>
        {
            backgroundImage.Colour = Colour.Mix(colour, transparent, t);
            canvasGroup.Alpha = 1 - t;
        }, () => Transform.Active = false);
    }
}
