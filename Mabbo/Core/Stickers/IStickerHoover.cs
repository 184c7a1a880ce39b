namespace Mabbo.Stickers;

/// <summary>
/// Carries the stickers off the page. Those that are already on their way are left alone; the others are out of the child's reach at once, and
/// each is given back exactly once, when it has gone. The list belongs to the game: it is read during the call and never changed.
/// </summary>
public interface IStickerHoover
{
    void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker);
}
