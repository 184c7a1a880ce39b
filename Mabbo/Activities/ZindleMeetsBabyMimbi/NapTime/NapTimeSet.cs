using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>The baby in its cradle under a mobile, in the middle of the nursery; around it all that makes a baby sleepy.</summary>
public sealed class NapTimeSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.2f, -16.4f), lookAt: new(0, 2.6f, 0));
        set.Title("ZindleMeetsBabyMimbi/KN_header");
        var scene = set.Place<NaptimeSceneController>();
        scene.transitionData = set.Loops(SFX.vyb_ambience_scene03_loop, environment: SceneEnvironment.Indoors);
        set.Light(Nursery.Day(Nursery.Window));

        set.Place(Nursery.Room(Nursery.Window));
        set.Place(Nursery.Rug(3.4f), new(0, 0, -.6f));
        set.Place(BabyMobile.Template, new(0, 7, .6f));
        set.Place(Furniture.Bookcase(), new(9, 0, 3.6f), yaw: 190);
        set.Place(MimbiBasket.Template, new(0, 0, -.4f), yaw: 180);
        scene.zindle = set.Figure<HandyTottle>(Hobbins.Zindle, new(-3.2f, 0, -.6f), yaw: 165);
        scene.daddyHobbin = set.Figure<HandyTottle>(Hobbins.Daddy, new(3.4f, 0, .2f), yaw: 195);
    }
}
