/*
 * Two pictures of one toy lie on top of each other, white and coloured, and only one is enabled at
 * a time. Of builds them with the coloured one off; Init then opens the item to touches but not to
 * dragging, and Select swaps the pictures and closes it again. A toy dropped here arrives through
 * DragSelect, which only tells the listeners: choosing whether it matches, and calling Select, is
 * left to them.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A picture on the chart: white until it is found.</summary>
public class EyetestGridTouchable : AbstractTouchable
{
    public static Template<EyetestGridTouchable> Of(EyetestItem item) => new(item.ID.ToString(), (touchable, parts) =>
    {
        touchable.eyetestItemId = item.ID;
        touchable.rectTransform = (RectTransform)parts.Thing;
        touchable.whiteSprite = Print("White", item.Plain);
        touchable.colourSprite = Print("Coloured", item.Coloured);
        touchable.colourSprite.Enabled = false;

        Image Print(string name, Snapshot photo)
        {
            var image = parts.Add<Image>(name);
            (image.Picture, image.KeepsShape) = (photo.Picture, true);
            return image;
        }
    }) { IsFlat = true };

    public EyetestItemID eyetestItemId;
    public Image colourSprite, whiteSprite;
    public RectTransform rectTransform;

    /// <summary>
    /// Goes from false to true in Select and never back; Init does not reset it.
    /// </summary>
    private bool isSelected;

    /// <summary>What the child has dragged out of the thought bubble was let go here.</summary>
    public event Action<EyetestGridTouchable>? TargetObjectDraggedOver;

    public EyetestItemID ID => eyetestItemId;
    public bool IsSelected => isSelected;
    public RectTransform RectTransform => rectTransform;

    public void Init() => (IsTouchable, IsDraggable) = (true, false);

    public void Resize(float size) => Resize(size, size);
    /// <summary>
    /// Both pictures and the touchable share one size, so nothing jumps when Select swaps them.
    /// </summary>
    public void Resize(float width, float height) => rectTransform.Size = colourSprite.Rect.Size = whiteSprite.Rect.Size = new(width, height);

    /// <summary>It is found, and shows its colours.</summary>
    public void Select()
    {
        isSelected = true;
        this.BlendPunchScale(new(.2f), seconds: .2f, elasticity: .4f);
        (whiteSprite.Enabled, colourSprite.Enabled) = (false, true);
        IsTouchable = false;
    }

    public void DragSelect() => TargetObjectDraggedOver?.Invoke(this);
}
