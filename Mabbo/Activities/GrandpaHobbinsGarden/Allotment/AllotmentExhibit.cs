namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Grandpa's garden with all that its scenes share, and the family as it works there.</summary>
public sealed class AllotmentExhibit : Exhibit
{
    public override Mood Mood => Allotment.Light;

    public override void Build(SetBuilder set)
    {
        Allotment.Behind(set);
        Figure[] family = [GardenFolk.Daddy, GardenFolk.Zindle, GardenFolk.Grandpa, GardenFolk.Tobble, GardenFolk.Mummy];
        for (int i = 0; i < family.Length; i++) set.Figure<MabboTottle>(family[i], new((i - 2) * 2.4f, 0, -1.2f - i % 2));
        set.Place(TappableBush.Of(GardenThings.Pumpkin), new(-8, 0, 1), yaw: 180);
        set.Place(Allotment.Ground(set, (new(0, -1), new(20, 8))));
    }
}
