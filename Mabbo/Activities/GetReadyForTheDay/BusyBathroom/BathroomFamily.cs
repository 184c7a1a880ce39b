/*
 * Finds the figure for a name in the bathroom; Daddy stands for any name not listed before him.
 */
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Who is who in the bathroom.</summary>
internal static class BathroomFamily
{
    public static Figure Of(TottleNames name) => name switch
    {
        TottleNames.Zindle => Hobbins.Zindle,
        TottleNames.Tobble => Hobbins.Tobble,
        TottleNames.Mummy => Hobbins.Mummy,
        _ => Hobbins.Daddy,
    };
}
