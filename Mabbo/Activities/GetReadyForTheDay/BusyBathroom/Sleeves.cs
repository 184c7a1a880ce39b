/*
 * Picks the sleeve colour: Zindle and Tobble show what they wear now, or else their usual top;
 * Mummy has a fixed colour, and other names get Daddy's.
 */
using Mabbo.Outfits;
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Whose sleeves are rolled up in the close-up.</summary>
internal static class Sleeves
{
    public static Colour Of(TottleNames name) => name switch
    {
        TottleNames.Zindle => Today(MorningClothes.Zindle) ?? Hobbins.Zindle.Top,
        TottleNames.Tobble => Today(MorningClothes.Tobble) ?? Hobbins.Tobble.Top,
        TottleNames.Mummy => Hobbins.Mummy.Top,
        _ => Hobbins.Daddy.Top,
    };

    /// <summary>
    /// Null without a current outfit or a piece tagged Arms.
    /// </summary>
    private static Colour? Today(MorningClothes clothes) => clothes.Now.Current?.OutfitData.Find(piece => piece.Tag == OutfitPieceTag.Arms)?.Color;
}
