namespace Mabbo.DayAtTheFair;

/// <summary>A stream before a stall of the fair, with two towers for flowers beside it.</summary>
public sealed class HookAFlowerSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17.2f), lookAt: new(0, 2.6f, 0));
        set.Light(Fairground.Light);
        set.Title("DayattheFair/HF_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_01, music: Music.daf_hookaflower_loop);
        set.Place<HookAFlowerController>();
        Fairground.Behind(set);
        set.Place(FairTents.Stall(Palette.Coral), new(-6, 0, 2), yaw: 170);
        set.Figure<MabboTottle>(Hobbins.Zindle, new(-1, 0, -2));
        set.Figure<MabboTottle>(Friends.Velka, new(2, 0, -2));
        set.Place(TappableLawn.Template);
        set.Place(Fairground.Ground(set, (new(0, -3), new(22, 10))));
    }
}
