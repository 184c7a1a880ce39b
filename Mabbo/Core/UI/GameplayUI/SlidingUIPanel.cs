/*
 * Slides a panel between two positions with a tween, both directions going through Slide. The
 * visible flag turns when a slide begins, so IsVisible tells where the panel is heading.
 */
namespace Mabbo.UI;

/// <summary>A panel that slides in and out. Called back half-way, it turns round where it is.</summary>
public class SlidingUIPanel : Component, IHideableUIElement
{
    public RectTransform panelGroup;
    public bool visibleOnStart;
    public float hideDuration = 1;
    public Vector2 hiddenPosition = new(250, 250);
    public Ease hideEase = Ease.Linear;
    public Action? onHideEngineEvent;
    public float revealDuration = 1;
    public Vector2 revealPosition;
    public Ease revealEase = Ease.Linear;
    public Action? onRevealEngineEvent;

    private bool isVisible;

    protected override void Start() => isVisible = visibleOnStart;

    public bool IsVisible() => isVisible;
    public void Reveal() => Reveal(null);
    public void Hide() => Hide(null);

    /// <summary>
    /// The caller's callback runs before the panel's own event; either may be null.
    /// </summary>
    public virtual void Reveal(Action? onComplete) => Slide(true, revealPosition, revealDuration, revealEase, onComplete + onRevealEngineEvent);
    public virtual void Hide(Action? onComplete) => Slide(false, hiddenPosition, hideDuration, hideEase, onComplete + onHideEngineEvent);

    private void Slide(bool shows, Vector2 place, float seconds, Ease ease, Action? then)
    {
        // A repeated request stops here, so its callback is not run.
        if (isVisible == shows) return;
        isVisible = shows;
        // Ends the opposite slide, which would otherwise pull at the same position.
        Tween.KillAll(panelGroup);
        panelGroup.AnchoredMoveTo(place, seconds, ease).OnComplete(() => then?.Invoke());
    }
}
