using Mabbo.Audio;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>The examination room, from left to right: waiting chair, height chart, couch, scales, medicine cupboard.</summary>
public sealed class ExaminationSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -19), lookAt: new(0, 3.1f, 0));
        set.Light(Practice.Light);
        set.Loops(ambience: SFX.zuk_ambience_scene_01_loop, music: Music.zuk_01_feel, environment: AbstractSceneAudioPlayer.SceneEnvironment.Indoors);
        set.Figure<MabboTottle>(Friends.DrGorrel, new(-1.9f, 0, -.4f), yaw: 165);
        set.Figure<MabboTottle>(Hobbins.Zindle, new(-4.4f, 0, -.4f), yaw: 165);
        set.Place(PracticeFurniture.Couch(), new(1, 0, 2.6f), yaw: 180);
        set.Place(PracticeFurniture.ShapeChart, new(0, 5.2f, Rooms.Back), yaw: 180);
        set.Place(PracticeFurniture.PottedPlant(), new(-9, 0, 3.6f), yaw: 180);
        Practice.Walls(set, windowLeft: 3);
    }
}
