using Mabbo.Audio;
using Mabbo.Outfits;
using static Mabbo.GetReadyForTheDay.BusyBathroomTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>A bright tiled bathroom: the toilet behind a little wall, the washstand, and on the right the door, where the next one waits.</summary>
public sealed class BusyBathroomSet : SceneSet
{
    private const float toiletX = -4.3f, sinkX = 2.5f, sinkZ = 3.2f, queueZ = .2f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.2f, -13.9f), lookAt: new(0, 2.55f, 0));
        set.Light(Moods.Room);
        set.Title("LetsGetReady/BB_header");
        set.Loops(SFX.rfd_ambience_busybathroom_loop, Music.rfd_07_splish_splash, AbstractSceneAudioPlayer.SceneEnvironment.Indoors, loudness: 1);

        var scene = set.Place<BathroomController>();
        BathroomRoom.Build(set, doorZ: queueZ);

        var toilet = scene.toilet = set.Place(BathroomFixtures.Toilet, new(toiletX, 0, 2.6f), yaw: 172);
        toilet.bathroomController = scene;
        toilet.lookAtTransform = set.Spot("Looks at the toilet", new(-2.6f, 4.1f, -8));
        toilet.lookAtTransform.Forward = new(-1.1f, -1.75f, 10);
        var wall = set.Place(BathroomFixtures.Screen, new(toiletX - .3f, 0, .55f));

        var sink = scene.sink = set.Place(BathroomFixtures.Sink, new(sinkX, 0, sinkZ), yaw: 180);
        set.WalkAround(wall, sink);
        set.Place(BathroomFixtures.BubbleDrawer, BathroomFixtures.DrawerPlace, under: sink);
        scene.soap = set.Place(BathroomFixtures.Soap, BathroomFixtures.SoapPlace, under: sink);
        scene.toothBrushCup = set.Place(BathroomFixtures.Cup, BathroomFixtures.CupPlace, under: sink);
        set.Place(BathroomFixtures.Mirror, new(sinkX, 4.75f, Rooms.Back - .1f), yaw: 180);

        scene.queueTransform = set.Spot("Behind the door", new(14, 0, queueZ));
        scene.passingTransform = set.Spot("Before the washstand", new(3, 0, -1.6f));
        scene.zindleTottle = Person(set, scene, Hobbins.Zindle, TottleNames.Zindle);
        scene.tobbleTottle = Person(set, scene, Hobbins.Tobble, TottleNames.Tobble);
        MorningClothes.Zindle.WornBy(scene.zindleTottle);
        MorningClothes.Tobble.WornBy(scene.tobbleTottle);
        Person(set, scene, Hobbins.Mummy, TottleNames.Mummy);
        Person(set, scene, Hobbins.Daddy, TottleNames.Daddy);

        var confetti = set.Place(ConfettiCelebration.Template);
        // One star for clean hands, one for clean teeth.
        var rewards = set.Place(CollectableObject.Of(Toys.Star(), Toys.StarPlace, amount: 2));
        // They dance beside the face with the clean teeth, not on its eyes.
        rewards.gap = 1200;
        // One wants to see the hands and the teeth that have earned it: it pops up beside them, where the next step's thing was.
        rewards.ShowAtCornerOf(admired: new(870), corner: new(560, -40), scale: .42f);
        (confetti.activeSceneCheckObject, rewards.activeSceneCheckObject) = (scene, scene);
        var hands = scene.handWashingActivity = set.Place(HandWashingCloseUp.Of(scene));
        var teeth = scene.brushingTeethActivity = set.Place(TeethBrushingCloseUp.Of(scene));
        (hands.confettiCelebration, teeth.confettiCelebration) = (confetti, confetti);
        (hands.collectableObject, teeth.collectableObject) = (rewards, rewards);
        hands.Transform.Active = teeth.Transform.Active = false;
    }

    private static BusyBathroomTottle Person(SetBuilder set, BathroomController scene, Figure figure, TottleNames name)
    {
        var person = set.Figure<BusyBathroomTottle>(figure, new(-.9f, 0, -.2f), yaw: 180);
        person.tottleName = name;
        person.AddAttachPoints([scene.toilet.toiletAttachPoint, scene.sink.SinkAttachPoint]);
        scene.tottles.Add(person);
        return person;
    }
}
