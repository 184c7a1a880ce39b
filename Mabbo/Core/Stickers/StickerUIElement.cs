using Mabbo.UI;

namespace Mabbo.Stickers;

/// <summary>A sticker in the tray: a tap drops another one onto the page, a pull brings it out under the finger.</summary>
public class StickerUIElement : InterfacePart
{
    public enum StickerFlipMode { Never, Random, Alternating }

    /// <summary>The button for a sticker; it looks like that.</summary>
    public static Template<T> Of<T>(ITemplate<Sticker> sticker) where T : StickerUIElement, new() => new(sticker.Name, (element, parts) =>
    {
        var image = parts.With<Image>();
        (image.Picture, image.KeepsShape) = (sticker.Sample.Get<Image>()!.Picture, true);
        image.Rect.Size = new(size);
        parts.With<Button>();
        element.prefab = sticker;
    });

    private const float size = 158, belowTray = 290;
    /// <summary>So many places are looked at, if none of them has so much room around it.</summary>
    private const int looks = 12;
    private const float enoughRoom = 260;

    /// <summary>What it hands out.</summary>
    public ITemplate<Sticker> prefab;
    public StickerGame game;
    public StickerFlipMode stickerFlipMode = StickerFlipMode.Alternating;
    /// <summary>The share of the screen that stays free at its edges, and the height of the tray.</summary>
    public float offsetPercentage = .17f, topOffset = 325;

    protected Button button;
    protected int stickerCount;

    public StickerGame Game { get => game; set => game = value; }
    public bool IsInteractable => button.IsUsable;

    protected override void Awake()
    {
        button = Get<Button>()!;
        button.OnClick += HandleButtonClick;
    }

    public virtual void DragOut(Finger finger) => CreateNewSticker(game.DragContainer).TransferTouch(finger);

    public virtual void SetButtonInteractable(bool isInteractable) => button.IsUsable = isInteractable;

    public virtual void HandleButtonClick() => DropSticker();

    public void ForceTap() => HandleButtonClick();

    // Waits for its first user.
    public void SetStickerPrefab(ITemplate<Sticker> sticker) => prefab = sticker;

    /// <summary>Wiggles: take me!</summary>
    /// <param name="direction">1 to the left, -1 to the right.</param>
    public void Signal(int direction) => this.PunchRotation(new(0, 0, 40 * direction), seconds: .65f, vibrato: 8);

    /// <summary>A new one somewhere on the page; none if that cannot be seen.</summary>
    protected Sticker? DropSticker()
    {
        game.HandleUIElementTapped(this);
        if (FindPlace() is not { } point) return null;
        var sticker = CreateNewSticker(game.StickerContainer);
        // The larger, the lower: a pizza fits below the tray, too.
        float highest = game.StickerContainer.Height / 2 - belowTray - ((RectTransform)sticker.Transform).Height / 2;
        sticker.Transform.LocalPosition = new(point with { Y = MathF.Min(point.Y, highest) }, 0);
        // A slice of toast slides below the tomatoes, but brings out none from below a pizza.
        sticker.Transform.Index = 0;
        sticker.ComeForward(Array.FindAll(game.FindToppings(sticker), topping => !game.IsBuried(topping)));
        sticker.HandlePlacement();
        return sticker;
    }

    protected virtual Sticker CreateNewSticker(Transform parent)
    {
        var sticker = Create(prefab, under: parent, before: made => made.Game = game);
        game.AddSticker(sticker);
        bool isTurned = stickerFlipMode switch
        {
            StickerFlipMode.Random => Dice.Value <= .5f,
            StickerFlipMode.Alternating => stickerCount % 2 == 1,
            _ => false,
        };
        if (isTurned) sticker.Transform.LocalScale *= new Vector3(-1, 1, 1);
        stickerCount++;
        return sticker;
    }

    /// <summary>On the page, where it covers little that the child wants to see.</summary>
    private Vector2? FindPlace()
    {
        if (game.FreePlace() is { } free) return free;
        (Vector2? Place, float Room) best = (null, float.MinValue);
        for (int i = 0; i < looks && best.Room < enoughRoom; i++)
            if (game.StickerContainer.FromScreen(GenerateRandomPoint(), out var place) && game.RoomAround(place) is var room && room > best.Room) best = (place, room);
        return best.Place;
    }

    /// <summary>A point of the screen, not too near to its edges and below the tray.</summary>
    protected virtual Vector2 GenerateRandomPoint()
    {
        var margin = Screen.Size * offsetPercentage;
        return new(Dice.Range(margin.X, Screen.Width - margin.X), Dice.Range(margin.Y, Screen.Height - topOffset));
    }
}
