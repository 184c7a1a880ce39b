/*
 * Slides a panel with a picture in from above and out again, and passes on what is chosen there.
 * Show and Hide share isAnimating, which also keeps taps on the picture from counting while the
 * panel moves. Choices of difficulty come from buttonPanel and go out through
 * OnDifficultySelected; a tap on the picture goes out through OnPuzzleSet.
 */
namespace Mabbo.Jigsaw;

/// <summary>Offers a picture and the numbers of pieces into which it can be cut.</summary>
public sealed class JigsawPuzzleBoard : InterfacePart
{
    private const float above = 1550;

    public Image borderImage;
    public JigsawSelectionButtonPanel buttonPanel;
    public Image puzzleImage;

    private bool isAnimating;

    public event Action<JigsawSelectionData>? OnDifficultySelected;
    public event Action<Picture>? OnPuzzleSet;

    public bool IsShown { get; private set; }

    /// <summary>
    /// Every number without a case of its own, such as 9, gets the last colour.
    /// </summary>
    public static Colour GetColorForDifficultyLevel(int level) => Utils.ColorFromHex(level switch
    {
        4 => "ED6A70",
        16 => "A5CA5E",
        25 => "1BB8D2",
        _ => "F8AC00",
    });

    /// <summary>
    /// Paired with OnDisable, so that a panel enabled again does not report each choice twice.
    /// </summary>
    protected override void OnEnable() => buttonPanel.OnDifficultySelected += HandleDifficultySet;
    protected override void OnDisable() => buttonPanel.OnDifficultySelected -= HandleDifficultySet;

    public void HandleDifficultySet(JigsawSelectionData data) => OnDifficultySelected?.Invoke(data);

    public void SetBorderColorAndLevel(Colour colour, int level)
    {
        buttonPanel.SetDifficultyLevel(level);
        borderImage.ColourTo(colour, seconds: .25f);
    }

    public void Show(Picture picture)
    {
        // A call during a slide is dropped, not queued: the picture stays as it was.
        if (isAnimating) return;
        isAnimating = IsShown = true;
        puzzleImage.Picture = picture;
        Rect.AnchoredPosition = new(Rect.AnchoredPosition.X, above);
        Rect.AnchoredMoveTo(Vector2.Zero, seconds: .75f, Ease.OutQuad).OnComplete(() => isAnimating = false);
    }

    /// <param name="doAlways">Also while it is still moving.</param>
    public void Hide(Action? onComplete, bool doAlways)
    {
        // On this early return onComplete is not called.
        if (isAnimating && !doAlways) return;
        isAnimating = true;
        // Already false when the slide out begins, not only at its end.
        IsShown = false;
        Tween.KillAll(this);
        Rect.AnchoredMoveTo(new(0, above), seconds: .25f, Ease.InQuad).OnComplete(() =>
        {
            onComplete?.Invoke();
            isAnimating = false;
        });
    }

    public void HandleImageTap()
    {
        if (!isAnimating && puzzleImage.Picture is { } picture) OnPuzzleSet?.Invoke(picture);
    }
}
