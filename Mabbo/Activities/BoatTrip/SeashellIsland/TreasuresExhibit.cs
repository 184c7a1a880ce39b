namespace Mabbo.BoatTrip;

/// <summary>All that lies hidden on the seashell island, and the four kinds of shells.</summary>
public sealed class TreasuresExhibit : Exhibit
{
    public override void Build(SetBuilder set)
    {
        set.Place(Beach.Sand(shore: 40));
        int i = 0;
        foreach (var (type, treasure) in Treasures.All)
            if (type != SeashellIslandDirtMound.Type.Shell) set.Place(treasure, new(-6.3f + i++ * 1.8f, 0, 3));
        for (int k = 0; k < Seashells.All.Length; k++) set.Place(Seashells.All[k].Look, new(-3.6f + k * 2.4f, .8f, -4));
    }
}
