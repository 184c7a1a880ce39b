namespace Mabbo.Stickers;

/// <summary>There is only one of each stamp: as long as it is out, its place in the tray is pale.</summary>
public class SnowStampsStickerUIElement : StickerUIElement
{
    /// <summary>The place of a stamp: a sticker with a <see cref="SnowStampsReturnable"/>.</summary>
    public static Template<SnowStampsStickerUIElement> Of(ITemplate<Sticker> stamp) => new(stamp.Name, (element, parts) =>
    {
        Of<SnowStampsStickerUIElement>(stamp).Begin(element, parts);
        element.image = parts.Thing.Get<Image>()!;
    });

    private const float goneAlpha = .25f, lowestPlace = .23f, highestPlace = .6f;

    public Image image;

    private Sticker? stamp;
    private bool isStampOut;

    protected override void Awake()
    {
        base.Awake();
        // The picture alone says it.
        button.unavailableAlpha = 1;
    }

    public override void DragOut(Finger finger)
    {
        var sticker = CreateNewSticker(game.DragContainer);
        SetupReturnable(sticker);
        sticker.TransferTouch(finger);
    }

    public override void SetButtonInteractable(bool isInteractable)
    {
        base.SetButtonInteractable(isInteractable);
        image.Alpha = isInteractable ? 1 : goneAlpha;
    }

    public override void HandleButtonClick()
    {
        if (DropSticker() is { } sticker) SetupReturnable(sticker);
    }

    protected override void OnPointerDown(Finger finger) => isStampOut = !IsInteractable;

    /// <summary>Its place is empty: the stamp says where it is.</summary>
    protected override void OnPointerClick(Finger finger)
    {
        if (!isStampOut || stamp == null) return;
        stamp.Signal();
        // One looks at the tray, and has to find it.
        stamp.BlendPunchScale(new(.35f, .35f, 0), seconds: .8f, vibrato: 4);
    }

    /// <summary>Where the snow lies.</summary>
    protected override Vector2 GenerateRandomPoint() =>
        base.GenerateRandomPoint() with { Y = Dice.Range(lowestPlace, highestPlace) * Screen.Height };

    private void SetupReturnable(Sticker sticker)
    {
        if (sticker.Get<SnowStampsReturnable>() is not { } returnable) return;
        stamp = sticker;
        SetButtonInteractable(false);
        returnable.OnReturned += HandleReturn;
        returnable.OnRemoved += HandleRemoved;
        (returnable.Sticker, returnable.ReturnablePanel) = (sticker, game.UIRect);
    }

    private void HandleReturn(SnowStampsReturnable returnable)
    {
        SetButtonInteractable(true);
        game.RemoveSticker(returnable.Sticker);
        returnable.OnReturned -= HandleReturn;
    }

    /// <summary>However it has gone, there is a new one.</summary>
    private void HandleRemoved(SnowStampsReturnable returnable)
    {
        HandleReturn(returnable);
        returnable.OnRemoved -= HandleRemoved;
    }
}
