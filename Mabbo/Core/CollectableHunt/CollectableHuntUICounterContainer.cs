/*
 * Shows the finds as a row of counters that slides into view and out again. The container moves
 * the row as a whole, while a counter only switches its own picture on or off. The two are
 * independent, so a find can be entered while the row is out of sight.
 */
namespace Mabbo.CollectableHunt;

/// <summary>A place in the row for one find.</summary>
public class CollectableHuntUICounter : InterfacePart
{
    public Image collectedImage;

    public void Reveal(Picture s)
    {
        collectedImage.Transform.Active = true;
        collectedImage.Picture = s;
    }

    public void Hide() => collectedImage.Transform.Active = false;
}

/// <summary>The row of finds at the top of the screen.</summary>
public class CollectableHuntUICounterContainer : InterfacePart
{
    private const float revealSeconds = 1.2f, hideSeconds = .8f;

    public RectTransform counterContainer;
    public List<CollectableHuntUICounter> uiCounters = [];
    public Vector2 hiddenPosition = new(0, 130), revealPosition;

    private bool isVisible;
    private Routine? sliding;

    public IReadOnlyList<CollectableHuntUICounter> UICounters => uiCounters;

    protected override void Awake()
    {
        counterContainer.AnchoredPosition = hiddenPosition;
        HideCounters();
    }

    public void Reveal()
    {
        if (!isVisible) Slide(revealPosition, revealSeconds);
    }

    public void Hide()
    {
        if (isVisible) Slide(hiddenPosition, hideSeconds);
    }

    public void HideCounters() => uiCounters.ForEach(static counter => counter.Hide());
    public void RevealCounter(int pointer, Picture s) => uiCounters[pointer].Reveal(s);

    private void Slide(Vector2 target, float seconds)
    {
        // Holds where the row is heading, and so flips at the start of the slide. A call the other
        // way in mid-slide then turns the row round from where it is.
        isVisible = !isVisible;
        var start = counterContainer.AnchoredPosition;
        StartRoutine(ref sliding, Utils.DoActionForDuration(seconds, t => counterContainer.AnchoredPosition = start + (target - start) * Easing.Back.Out(t)));
    }
}
