/*
 * Slides a hint picture in from above and switches it between small and large. OnEnable parks it
 * at hiddenHeight, Show brings it down, and taps count only once it has arrived. HandleTap grows
 * it or hands over to ContractHintPanel, and Hide makes it small before sending it up.
 */
namespace Mabbo.Jigsaw;

/// <summary>A small picture of what the pieces make, at the top of the screen. A tap makes it large, another one small again.</summary>
public sealed class JigsawHintPanel : InterfacePart
{
    private const float hiddenHeight = 300, shownHeight = -30, smallSize = 256, largeSize = 1200, seconds = .5f;

    /// <summary>As large as the screen, behind the picture.</summary>
    public Transform fullScreenCloseButton;
    public Image hintImage;
    public RectTransform parentTransform;

    private Vector2 originalAnchor, originalSize;
    private bool isExpanded, isInteractable;
    private Sequence? expandSequence;

    public event Action? OnExpand;
    public event Action? OnContract;

    public bool IsShown { get; set; }

    /// <summary>Where on the screen its lower left corner is while it is small.</summary>
    public Vector2 SmallCorner => parentTransform.ToScreen(parentTransform.Area.High + new Vector2(originalAnchor.X, shownHeight) - originalSize);

    protected override void Awake()
    {
        fullScreenCloseButton.Active = false;
        Rect.Size = originalSize = new(smallSize);
        originalAnchor = Rect.AnchoredPosition;
    }

    protected override void OnEnable()
    {
        Rect.AnchoredPosition = new(originalAnchor.X, hiddenHeight);
        IsShown = false;
    }

    public void Show(Picture picture)
    {
        hintImage.Picture = picture;
        IsShown = true;
        // Copies IsShown instead of setting true: a Hide during the slide has cleared it, and the
        // panel must not take taps then.
        Rect.AnchoredMoveTo(new(originalAnchor.X, shownHeight), seconds).OnComplete(() => isInteractable = IsShown);
    }

    public void Hide(Action? onComplete = null)
    {
        // Must come before the next line, since HandleTap does nothing once isInteractable is
        // false.
        if (isExpanded) HandleTap();
        isInteractable = IsShown = false;
        Rect.AnchoredMoveTo(new(originalAnchor.X, hiddenHeight), seconds).OnComplete(() => onComplete?.Invoke());
    }

    public void HandleTap()
    {
        if (!isInteractable) return;
        if (isExpanded)
        {
            ContractHintPanel();
            return;
        }
        OnExpand?.Invoke();
        fullScreenCloseButton.Active = isExpanded = true;
        // The place is that of the upper right corner, measured from the parent's. In a parent
        // 2000 wide X is 600 - 1000 = -400, so the picture spans 400 to 1600 and sits in the
        // middle.
        ResizeTo(new(largeSize), new Vector2(largeSize / 2) - parentTransform.Size / 2);
    }

    public void ContractHintPanel()
    {
        if (!isExpanded) return;
        OnContract?.Invoke();
        fullScreenCloseButton.Active = isExpanded = false;
        ResizeTo(originalSize, originalAnchor);
    }

    public void SetEnabled(bool value)
    {
        // Contracts while taps still count; the other way round it would stay large.
        if (!value && isExpanded) HandleTap();
        isInteractable = value;
    }

    private void ResizeTo(Vector2 size, Vector2 place)
    {
        // A tap during the last resize would otherwise leave two sequences pulling at the same
        // size and place.
        expandSequence?.Kill();
        expandSequence = new Sequence(this).Join(Rect.SizeTo(size, seconds)).Join(Rect.AnchoredMoveTo(place, seconds));
    }
}
