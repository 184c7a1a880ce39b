using Mabbo.CollectableHunt;

namespace Mabbo.Scratch;

/// <summary>Five smiling daisies on a meadow. For all of them there are presents, and then they smile elsewhere.</summary>
public sealed class HuntExhibit : Exhibit
{
    private static readonly Vector3[] places = [.. Enumerable.Range(0, 9).Select(i => new Vector3((i - 4) * 1.75f, 0, i % 2 * 3 - 1.5f))];

    public override void Build(SetBuilder set)
    {
        set.Place(Meadow.Ground);
        foreach (var place in places) set.Place(Stones.Step(.7f), place);
        set.Hunt(shownIn: [], places);
    }
}
