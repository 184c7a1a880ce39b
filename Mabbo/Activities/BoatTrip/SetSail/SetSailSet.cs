namespace Mabbo.BoatTrip;

/// <summary>A harbour on a sunny morning: the boat lies at the pier, and somebody has to pack.</summary>
public sealed class SetSailSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.9f, 0));
        set.Light(Moods.River);
        set.Loops(ambience: SFX.bot_ambience_setsail_loop, music: Music.qvz_02_all_aboard);
        set.Place(Toys.SailingBoat, new(2.5f, 0, 2), yaw: 90);
        set.Figure<MabboTottle>(Hobbins.Zindle, new(-3.4f, 0, -1));
    }
}
