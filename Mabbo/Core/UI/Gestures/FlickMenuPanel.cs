namespace Mabbo.UI;

/// <summary>A panel of a <see cref="FlickNavigation"/>: leads the carousel's touches to its own buttons.</summary>
public class FlickMenuPanel : InterfacePart
{
    /// <summary>Buttons and other things to touch; later ones lie on top.</summary>
    public List<Pressable> interactiveElements = [];

    private Pressable? draggedUIElement;

    public void BoxFingerDown(Vector2 point)
    {
        draggedUIElement = ElementAt(point);
        draggedUIElement?.ShowPressed(true);
    }

    public void BoxFingerUp(Vector2 point) => draggedUIElement?.ShowPressed(false);

    public void BoxTapped(Vector2 point) => ElementAt(point)?.Press();

    private Pressable? ElementAt(Vector2 point) => interactiveElements.FindLast(element => element.Transform.IsActive && element.Rect.Contains(point));
}
