using Mabbo.UI;

namespace Mabbo.Stickers;

/// <summary>The row of stickers in the tray. A finger that goes sideways scrolls it, one that goes down pulls a sticker out and keeps it.</summary>
public class StickerScrollViewController : Component
{
    public MultiEventMultiTouchScrollRect scrollRect;
    /// <summary>A finger that leaves it takes its sticker along.</summary>
    public RectTransform parentRect;
    public StickerGame game;
    /// <summary>What the buttons hang below.</summary>
    public Transform content;

    private const float dragTreshold = 50;

    protected StickerUIElement? selectedElement;
    private bool scrollDragInited;
    private Vector2 initInputPos;
    private float canvasToScrennRatio;

    private List<StickerUIElement> Elements => content.AllInChildren<StickerUIElement>();

    protected override void OnEnable() => ResetScroll();

    protected override void Start()
    {
        scrollRect.onBeginDrag += HandleBeginDrag;
        scrollRect.onDrag += HandleDrag;
        scrollRect.onEndDrag += HandleEndDrag;
        canvasToScrennRatio = game.Scaler.ReferenceHeight / Screen.Height;
    }

    public void ResetScroll() => scrollRect.Place = scrollRect.Place with { X = 0 };

    /// <summary>Invites the child to take something: neighbours wiggle to different sides.</summary>
    public virtual void HandleTimeOut()
    {
        int direction = 1;
        foreach (var element in Elements)
        {
            element.Signal(direction);
            direction = -direction;
        }
    }

    public void ForceOutFirstSticker()
    {
        if (content.Children.Count > 0) content.Children[0].Get<StickerUIElement>()?.HandleButtonClick();
    }

    /// <summary>Fills the tray anew, in any order.</summary>
    public void AddAndRandomizeUIElements<T>(IEnumerable<ITemplate<T>> elements) where T : StickerUIElement
    {
        RemoveAllStickerUIElements();
        foreach (var element in elements.ToList().Shuffle()) Create(element, under: content, before: made => made.game = game);
    }

    public void RemoveAllStickerUIElements()
    {
        foreach (var element in Elements)
        {
            element.Transform.SetParent(null);
            element.Transform.Destroy();
        }
    }

    protected virtual void DragOutSelectedElement(Finger finger)
    {
        var element = selectedElement!;
        selectedElement = null;
        // First, so that the idle time stands still while the sticker is dragged.
        scrollRect.TakeBack(finger);
        element.DragOut(finger);
    }

    private void HandleBeginDrag(Finger finger)
    {
        game.HandleUIDragBegin(finger);
        // A quick pull has left its sticker before it counts as one.
        initInputPos = finger.PressPosition;
        selectedElement = Elements.Find(element => element.IsInteractable && element.Get<Graphic>()!.IsHit(initInputPos));
        scrollDragInited = false;
    }

    private void HandleDrag(Finger finger)
    {
        if (selectedElement == null) return;
        var way = (finger.Position - initInputPos) * canvasToScrennRatio;
        if (scrollRect.PullsOut(finger, way, -Vector2.UnitY, dragTreshold, parentRect, ref scrollDragInited)) DragOutSelectedElement(finger);
    }

    private void HandleEndDrag(Finger finger) => game.HandleUIDragEnd(finger);
}
