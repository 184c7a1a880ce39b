/*
 * Moves the list page between two poses: small and faded at its corner, and full size in the
 * middle. Reveal and Hide switch at once whether it catches fingers, then start Fly; when the
 * flight completes they set isVisible, run the caller's action and raise their event, in that
 * order. Taps, swipes, long presses and the background button go through HideChecklist, which
 * respects the first look, while a direct Hide does not.
 */
using Mabbo.UI;

namespace Mabbo.ShoppingTrip;

/// <summary>The shopping list: it flies from its button in the corner to the middle of the picture, and back as soon as it is touched.</summary>
public class AisleStyleChecklistPage : AbstractTouchable, IHideableUIElement
{
    /// <summary>Seconds from the corner to the middle.</summary>
    public const float FLIGHT = .33f;
    /// <summary>
    /// Fading takes three quarters of the flight, .75 × .33, so on the way back the page is gone
    /// before it reaches the corner.
    /// </summary>
    private const float fadeDuration = .2475f, smallSize = .2f;
    /// <summary>So long it stays in any case: a quick finger has meant what it has just covered.</summary>
    private const float firstLook = 1;

    private static readonly Vector2 corner = new(.96f), besideCorner = new(-100);

    /// <summary>The scene.</summary>
    public Component sceneCheckObject;
    public Button checklistButton;
    public Image image;
    /// <summary>Darkens the picture behind it.</summary>
    public Image backgroundImage;
    public Colour backgroundColor = Style.Veil;

    private IActiveSceneCheck sceneCheck = null!;
    private Button backgroundButton = null!;
    private Group group = null!;
    /// <summary>
    /// Changes only when a flight is complete: still false while the page comes out, still true
    /// while it goes back.
    /// </summary>
    private bool isVisible;
    private float calledAt;
    private Sequence? flight;

    public event Action? OnRevealed;
    public event Action? OnHidden;

    // It flies away instead.
    protected override bool GivesWay => false;

    protected override void Awake()
    {
        IsSwipeable = true;
        base.Awake();
        sceneCheck = (IActiveSceneCheck)sceneCheckObject;
        backgroundButton = backgroundImage.Get<Button>()!;
        group = Get<Group>()!;
        checklistButton.OnClick += RevealChecklist;
        backgroundButton.OnClick += HideChecklist;
        checklistButton.Transform.Active = false;
        // Open uses the group and the background button, so both have to be fetched before this.
        Open(false);
        (group.Alpha, backgroundImage.Colour) = (0, backgroundColor.Fade(0));
        image.Rect.AnchorMin = image.Rect.AnchorMax = corner;
        (image.Rect.AnchoredPosition, Transform.LocalScale) = (besideCorner, new(smallSize));
    }

    public bool IsVisible() => isVisible;
    public void Reveal() => Reveal(null);
    public void Hide() => Hide(null);

    /// <summary>
    /// In an inactive scene nothing happens and the action is not called, so callers must not count
    /// on it.
    /// </summary>
    public void Reveal(Action? doOnRevealComplete)
    {
        if (!sceneCheck.IsActiveScene) return;
        calledAt = Time.Now;
        this.PlayFlat(SFX.emb_brick_dispenser_open);
        checklistButton.Transform.Active = false;
        Open(true);
        Fly(Side.Middle, Vector2.Zero, size: 1, alpha: 1, backgroundColor).OnComplete(() =>
        {
            isVisible = true;
            doOnRevealComplete?.Invoke();
            OnRevealed?.Invoke();
        });
    }

    public void Hide(Action? doOnHideComplete)
    {
        this.PlayFlat(SFX.emb_clickselect_02);
        Open(false);
        Fly(corner, besideCorner, smallSize, alpha: 0, backgroundColor.Fade(0)).OnComplete(() =>
        {
            isVisible = false;
            // Hide also works when the scene is no longer active, but then the button stays away.
            checklistButton.Transform.Active = sceneCheck.IsActiveScene;
            doOnHideComplete?.Invoke();
            OnHidden?.Invoke();
        });
    }

    public void RevealChecklist() => Reveal();
    public void HideChecklist()
    {
        // Counted from the call, flight included: called at 10.0, a touch at 10.8 only shakes the
        // page, one at 11.1 sends it back.
        if (Time.Now - calledAt > firstLook) Hide();
        else image.PunchRotation(new(0, 0, 5), seconds: .4f, vibrato: 6);
    }

    protected override void HandleTap() => HideChecklist();
    protected override bool HearsLongPress => true;
    protected override void HandleLongPressBegin() => HideChecklist();
    protected override void HandleSwipe(float distance, MabboTouchInputType kind) => HideChecklist();

    /// <summary>Whether it catches fingers.</summary>
    private void Open(bool value) => group.CatchesFingers = backgroundImage.CatchesFingers = backgroundButton.IsUsable = value;

    private Sequence Fly(Vector2 anchor, Vector2 place, float size, float alpha, Colour background)
    {
        // Ends the flight before, so that two do not pull at the same values. The new one starts
        // from wherever the page is, even halfway.
        flight?.Kill();
        var rect = image.Rect;
        flight = new Sequence(this);
        // All parts run side by side. Both anchors get the same point at each step, so the page
        // hangs on one point the whole way.
        flight.Join(this.ScaleTo(size, FLIGHT)).Join(rect.AnchoredMoveTo(place, FLIGHT))
            .Join(Tweens.To(() => rect.AnchorMin, point => rect.AnchorMin = rect.AnchorMax = point, anchor, FLIGHT, target: rect))
            .Join(backgroundImage.ColourTo(background, FLIGHT)).Join(group.FadeTo(alpha, fadeDuration));
        return flight;
    }
}
