/*
 * Puts its own fields in place of the base game's fixed sounds; each is read when played, so later
 * changes count.
 */
namespace Mabbo.Stickers;

/// <summary>Its sounds are chosen by the set.</summary>
public class StickerGameWithSerializedSounds : StickerGame
{
    public string openPanelSFX = "", clickSFX = "", clearStickersSFX = "";

    protected override string transitionOpenSFX => openPanelSFX;
    protected override string toggleClickSFX => clickSFX;
    protected override string ClearAllStickersSFX => clearStickersSFX;
}
