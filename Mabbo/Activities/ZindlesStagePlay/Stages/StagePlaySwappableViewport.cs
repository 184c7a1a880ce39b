using Mabbo.UI;

namespace Mabbo.ZindlesStagePlay;

/// <summary>The toys of one stage in the chest. They come up from below, and leave upwards when those of the next stage come.</summary>
public class StagePlaySwappableViewport : InterfacePart
{
    private const float revealTime = .8f, hideTime = .3f;

    /// <summary>The row in which they lie: it can be longer than the chest.</summary>
    public RectTransform content;
    public List<CloudDispenserUIElement> uiElements = [];
    public Vector2 revealedPosition = new(110, 110.5f), hiddenPosition = new(110, 300);

    private Routine? transition;

    public RectTransform Content => content;
    public IReadOnlyList<CloudDispenserUIElement> UIElements => uiElements;

    public virtual void Reveal()
    {
        Transform.Active = true;
        Vector2 below = new(revealedPosition.X, revealedPosition.Y - hiddenPosition.Y);
        StartRoutine(ref transition, Utils.DoActionForDuration(revealTime, t => Place = below + (revealedPosition - below) * Easing.Back.Out(t)));
    }

    public virtual void Hide()
    {
        var start = Place;
        StartRoutine(ref transition, Utils.DoActionForDuration(hideTime, t => Place = Vector2.Lerp(start, hiddenPosition, t), () => Transform.Active = false));
    }

    private Vector2 Place
    {
        get => Rect.LocalPosition.XY();
        set => Rect.LocalPosition = new(value, 0);
    }
}
