namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Three plots on Grandpa's lawn, in which pumpkins grow as big as he is.</summary>
public sealed class GrowOffSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.7f, 0));
        set.Light(Allotment.Light);
        set.Loops(ambience: SFX.tqw_ambience_scene_03_loop, music: Music.tqw_04_garden);

        set.Figure<HandyTottle>(GardenFolk.Grandpa, new(-2.4f, 0, -.6f));
        set.Figure<HandyTottle>(GardenFolk.Zindle, new(2.4f, 0, -.6f));
        Allotment.Behind(set);
        set.Place(Allotment.Ground(set, (new(0, -2), new(21, 9))));
        set.Place(TappableLawn.Template);
    }
}
