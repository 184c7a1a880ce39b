/*
 * Clears the page on the spot: each sticker that Take claims shrinks to scale 0, and SendOff has
 * it removed when that ends.
 */
namespace Mabbo.Stickers;

/// <summary>The stickers spin and shrink to nothing.</summary>
public class ShrinkStickerHoover : StickerHoover
{
    public static readonly Template<ShrinkStickerHoover> Template = new("Hoover", (_, _) => { });

    public override void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker)
    {
        foreach (var sticker in Take(placedStickers)) SendOff(sticker, sticker.ScaleTo(0, Dice.Range(1f, 2)), mostTurn: 90, removeSticker);
    }
}
