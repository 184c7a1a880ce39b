using Mabbo.Audio;
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A bright tiled bathroom: on the left the toilet behind a little wall, on the right the washstand, and somebody at the door.</summary>
public sealed class BusyBathroomSet : SceneSet
{
    private const float toiletX = -5.1f, sinkX = 2.9f, sinkZ = 3.1f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -15.5f), lookAt: new(0, 2.55f, 0));
        set.Light(Moods.Room);
        set.Title("LetsGetReady/BB_header");
        set.Loops(ambience: SFX.rfd_ambience_busybathroom_loop, music: Music.rfd_07_splish_splash, AbstractSceneAudioPlayer.SceneEnvironment.Indoors);

        var scene = set.Place<BathroomController>();
        var pane = new Opening(-3, 3, 3, 5);
        set.Place(new Model("Bathroom", kit => kit.Room(Rooms.Decor.Bathroom, pane).RoomWindow(pane)));
        set.Place(Rooms.Rug(1.9f, Palette.Coral, Palette.White, Palette.Coral, Palette.Butter), new(-.6f, 0, -1.2f));

        var toilet = scene.toilet = set.Place(BathroomFixtures.Toilet, new(toiletX, 0, 2.6f), yaw: 172);
        toilet.bathroomController = scene;
        toilet.lookAtTransform = set.Spot("Looks at the toilet", new(-3.3f, 4.3f, -9));
        toilet.lookAtTransform.Forward = new Vector3(toiletX, 2.1f, 1.4f) - new Vector3(-3.3f, 4.3f, -9);
        set.Place(BathroomFixtures.Screen, new(toiletX - .3f, 0, .35f));
        set.Place(BathroomFixtures.ToiletRoll, new(toiletX + 1.9f, 2.1f, Rooms.Back - .1f), yaw: 180);

        var sink = scene.sink = set.Place(BathroomFixtures.Sink, new(sinkX, 0, sinkZ), yaw: 180);
        set.Place(BathroomFixtures.BubbleDrawer, BathroomFixtures.DrawerPlace, under: sink);
        scene.soap = set.Place(BathroomFixtures.Soap, BathroomFixtures.SoapPlace, under: sink);
        scene.toothBrushCup = set.Place(BathroomFixtures.Cup, BathroomFixtures.CupPlace, under: sink);
        set.Place(BathroomFixtures.Mirror, new(sinkX, 4.6f, Rooms.Back - .1f), yaw: 180);

        scene.queueTransform = set.Spot("Behind the door", new(14, 0, .3f));
        scene.zindleTottle = Person(set, scene, Hobbins.Zindle, TottleNames.Zindle);
        scene.tobbleTottle = Person(set, scene, Hobbins.Tobble, TottleNames.Tobble);
        Person(set, scene, Hobbins.Mummy, TottleNames.Mummy);
        Person(set, scene, Hobbins.Daddy, TottleNames.Daddy);

        var confetti = set.Place(ConfettiCelebration.Template);
        confetti.activeSceneCheckObject = scene;
        var rewards = set.Place(CollectableObject.Of(Toys.Star(), Toys.StarPlace, amount: 2));
        rewards.activeSceneCheckObject = scene;
        var hands = scene.handWashingActivity = set.Place(HandWashingCloseUp.Of(scene));
        var teeth = scene.brushingTeethActivity = set.Place(TeethBrushingCloseUp.Of(scene));
        (hands.confettiCelebration, teeth.confettiCelebration) = (confetti, confetti);
        (hands.collectableObject, teeth.collectableObject) = (rewards, rewards);
        hands.Transform.Active = teeth.Transform.Active = false;
    }

    private static BusyBathroomTottle Person(SetBuilder set, BathroomController scene, Figure figure, TottleNames name)
    {
        var person = set.Figure<BusyBathroomTottle>(figure, new(-1.3f, 0, .3f), yaw: 180);
        person.tottleName = name;
        person.AddAttachPoints([scene.toilet.toiletAttachPoint, scene.sink.SinkAttachPoint]);
        scene.tottles.Add(person);
        return person;
    }
}
