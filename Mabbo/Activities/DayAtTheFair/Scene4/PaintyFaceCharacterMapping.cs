using Quillamar;

namespace Mabbo.DayAtTheFair;

/// <summary>Who comes first, and who may come along.</summary>
public sealed class PaintyFaceCharacterMapping
{
    public FacePaintingTottle keyTottle;
    public List<FacePaintingTottle> tottlePairs = [];

    public FacePaintingTottle KeyTottle => keyTottle;
    /// <summary>Two of the others, each time different ones.</summary>
    public IEnumerable<FacePaintingTottle> TakeTwo => tottlePairs.Shuffle().Take(2);
}
