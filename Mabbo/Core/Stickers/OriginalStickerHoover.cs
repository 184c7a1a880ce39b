/*
 * Clears the page upwards: Take claims the stickers that are not leaving yet, and SendOff hands
 * each to removeSticker when its flight ends.
 */
namespace Mabbo.Stickers;

/// <summary>The stickers fly up, out of the picture.</summary>
public class OriginalStickerHoover : StickerHoover
{
    public static readonly Template<OriginalStickerHoover> Template = new("Hoover", (_, _) => { });

    public override void HooverStickers(List<Sticker> placedStickers, Action<Sticker> removeSticker)
    {
        // On the page's own scale, as LocalMoveTo needs it.
        float top = AbovePicture;
        foreach (var sticker in Take(placedStickers))
            SendOff(sticker, sticker.LocalMoveTo(sticker.Transform.LocalPosition with { Y = top, Z = 0 }, Dice.Range(1f, 2), Ease.InExpo), mostTurn: 90,
                removeSticker);
    }
}
