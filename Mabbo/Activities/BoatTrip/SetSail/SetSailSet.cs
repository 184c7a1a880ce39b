/*
 * Builds the quay scene and wires it up by filling the fields of one SetSailSceneController, which
 * is placed before anything that refers to it. Build runs its helpers in a fixed order: Moor makes
 * the boat, the window and the places aboard, Sailor needs those places and the quay's bounds, and
 * Pack makes the suitcase that the list of resetables takes in. Decorate adds scenery and hands
 * nothing to the controller. Swapping these steps would pass on fields that are still unset.
 */
using Mabbo.AI;
using Mabbo.Tottle.AI;
using static Mabbo.BoatTrip.Harbour;
using static Mabbo.BoatTrip.TripBoat;

namespace Mabbo.BoatTrip;

/// <summary>A harbour on a sunny morning: a tower of luggage on the quay, and the boat that waits for it.</summary>
public sealed class SetSailSet : SceneSet
{
    private static readonly Vector3 berth = new(2.9f, WaterLevel, 2.2f);

    private static readonly Sky sky = new Sky(330, 0x6CC8F6, 0x98DBFA, 0xC3EBFA, 0xFFF4DC).Cloud(610, 90, .9f).Cloud(1090, 60, .7f).Cloud(190, 120)
        .Cloud(1500, 110, .8f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -19), lookAt: new(0, 2.75f, 0));
        // The with expression makes a changed copy, so Moods.River keeps its own backdrop for
        // others who use it.
        set.Light(Moods.River with { Backdrop = sky });
        set.Title("BoatTrip/SS_header");
        set.Loops(ambience: SFX.bot_ambience_setsail_loop, music: Music.qvz_02_all_aboard, loudness: -2);

        var scene = set.Place<SetSailSceneController>();
        set.Place(SkyBirds.Pelican, new(0, 5.4f, 11), scale: .9f).activeSceneCheckObject = scene;
        scene.pierEdgePosition = set.Spot("Edge of the quay", new(0, 0, Edge));
        scene.jumpTarget = set.Spot("Ashore", new(-.4f, 0, PlayDepth));
        scene.exitCameraRef = set.Spot("Look at the boat", new(1.6f, 5.6f, -15.2f));
        // Direction is target minus eye, here (1, -3.3, 15.2): ahead, somewhat down and a little
        // to the right. The second vector repeats the spot set just before, so both must change
        // together.
        scene.exitCameraRef.Rotation = Motion.LookRotation(new Vector3(2.6f, 2.3f, 0) - new Vector3(1.6f, 5.6f, -15.2f));
        scene.confettiCelebration = set.Place(ConfettiCelebration.Template);
        scene.confettiCelebration.activeSceneCheckObject = scene;

        // Farther back one would stand in the bollards.
        scene.quay = set.Place<AgentBounds>("Where one walks", new(0, 0, PlayDepth - .2f));
        scene.quay.depth = 1.2f;

        // Has to come before the sailors: their places aboard are read from the scene as arguments
        // in the calls that follow.
        Moor(set, scene);
        scene.zindle = Sailor(set, scene, Hobbins.Zindle, new(-2.5f, 0, PlayDepth), scene.zindleBoatAttachPoint);
        // Nobody is set down at the wheel: what he loads would stick in it.
        scene.grandpa = Sailor(set, scene, Hobbins.Grandpa, new(1.6f, 0, PlayDepth), scene.grandpaBoatAttachPoint);
        Pack(set, scene);
        // Collected only after Pack, because the list takes the references as they are now; a
        // field filled later would be in it as null.
        scene.resetables = [scene.boat, scene.window, scene.zindle, scene.grandpa, scene.suitcase];

        set.Place(Quay);
        // The box reaches from z = -12 to exactly Edge: its centre is (Edge - 12) / 2 and half its
        // depth (12 + Edge) / 2. Its top lies at y = 0, the height at which the crew and the
        // luggage are set down.
        set.Place<BoxCollider>("Planks").With(ground => (ground.Center, ground.Size) = (new(0, -1, (Edge - 12) / 2), new(60, 2, 12 + Edge)));
        // Shares x and z with the first bollard in Decorate, so the two must be moved together.
        scene.boat.mooring = set.Place(Rope(new(1.2f, .9f, 1.9f), .3f), new(-1.3f, .5f, -1.05f));
        scene.boat.mooring.Still = false;
        Decorate(set);
    }

    private static void Moor(SetBuilder set, SetSailSceneController scene)
    {
        var boat = scene.boat = set.Place(SetSailBoat.Template, berth, yaw: 90);
        // What is placed under this pivot moves along with it, as the window, the crew's places
        // and the bell post do.
        var aboard = boat.tappablePivot;
        scene.window = set.Place(SetSailWindow.Template, WindowHinge, under: aboard);
        // Towards the viewer; whoever drives looks ahead.
        scene.zindleBoatAttachPoint = Place<AttachPoint>("Zindle's place", new(3.4f, Deck, 0), yaw: 90);
        scene.grandpaBoatAttachPoint = Place<AttachPoint>("Grandpa's place", new(-.15f, Deck, -.3f), yaw: 90);
        scene.grandpaDrivingAttachPoint = Place<AttachPoint>("At the wheel", new(.3f, Deck, 0), yaw: 25);
        // Sailor gives this same list to both of the crew, and whoever is attached to a place in
        // it counts as off the ground. A further place aboard must be added here too.
        scene.boatAttachPoints = [scene.zindleBoatAttachPoint, scene.grandpaBoatAttachPoint, scene.grandpaDrivingAttachPoint];
        scene.bellAttachPoint = set.Place<AttachPoint>("Bell hook", BellHook, under: aboard);
        scene.bell = set.Place(ShipsBell.Template);
        scene.bellPost = set.Place(BellPost, under: aboard);
        // They come as the boat leaves.
        scene.bell.Transform.Active = scene.bellPost.Active = false;

        scene.portHoleTappable = set.Place<SetSailPortHoleTappable>("Port holes", under: aboard);
        foreach (var hole in PortHoles)
        {
            // A trigger, so luggage passes through it instead of bouncing off.
            set.Place<BoxCollider>("Port hole", hole, under: scene.portHoleTappable).With(area => (area.Size, area.IsTrigger) = (new(.9f, 1.5f, 1.5f), true));
            scene.portHoleAttachPoints.Add(set.Place<AttachPoint>("Into the port hole", hole + new Vector3(.36f, -.18f, 0), yaw: 90, under: aboard));
        }
        // Nobody stands between them either: his arms and his tail would hide both.
        foreach (var hole in scene.portHoleAttachPoints) hole.Transform.Add<StaysInSight>(sight => sight.half = 1.2f);
        // Under the boat itself and not under the pivot, unlike the places above.
        scene.swallowedTargetPosition = set.Spot("Behind the rail", Aboard(.6f, 1.3f, -.85f), under: boat);

        boat.textureScroller = set.Place(Swell, new(0, WaterLevel, 0));
        var water = set.Place<SetSailWater>("Water", new(0, WaterLevel - .4f, 2.5f));
        // The near side lies at the quay's edge: the water stands at z = 2.5 and half the box's
        // depth is 2.5 - Edge. Whoever moves the water must change both. The top is .4 below
        // WaterLevel, so a thing sinks in a little before SetSailWater hears of it.
        water.Transform.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, -1, 0), new(60, 2, 2 * (2.5f - Edge)), true));
        // SetSailWater uses this without a null check at the first splash.
        water.splashController = water.Transform.Add<SplashController>(splashes => splashes.splashTemplate = Splashes.Water);
        set.Place(Bay);

        // Runs the position through Aboard before placing it under the pivot; the yaw is passed on
        // unchanged.
        T Place<T>(string name, Vector3 at, float yaw) where T : Component, new() => set.Place<T>(name, Aboard(at.X, at.Y, at.Z), yaw, under: aboard);
    }

    private static SetSailTottle Sailor(SetBuilder set, SetSailSceneController scene, Figure figure, Vector3 at, AttachPoint place)
    {
        var sailor = set.Figure<SetSailTottle>(figure, at);
        // Luggage is not kicked about on the way.
        sailor.Get<CapsuleCollider>()!.IsTrigger = true;
        sailor.boatAttachPoints = scene.boatAttachPoints;
        // Only his own place is added to those he can take when let go over the deck; the wheel is
        // not among them.
        sailor.AddAttachPoints([place]);
        sailor.Transform.Add<TapPlayTottleBehaviour>();
        sailor.Transform.Add<SteeredAiAgent>(agent => agent.Bounds = scene.quay);
        return sailor;
    }

    private static void Pack(SetBuilder set, SetSailSceneController scene)
    {
        var tower = scene.wobblingTowerActivity = set.Place<WobblingTowerActivity>("Tower", new(Tower, 0, PlayDepth));
        // WobblingTowerActivity copies this point in its Awake, so it must be set before the tower
        // wakes. It has the position and yaw of the suitcase, which therefore neither shifts nor
        // turns when attached.
        tower.startingAttachPoint = set.Place<AttachPoint>("Foot of the tower", new(Tower, 0, PlayDepth), yaw: 180);
        tower.startingProp = scene.suitcase = set.Place(Luggage.Suitcase, new(Tower, 0, PlayDepth), yaw: 180);
        tower.wobbleMax = .45f;
        scene.propRespawnActivity = set.Place<PropRespawnActivity>();
        // The z of 1 matters: the arc bends towards the viewer only while this object is not
        // nearer than the quay's edge. A height of 1.8 then shifts the prop by (0, 1.8, -1.8).
        var throwing = set.Place<SetSailThrowingActivity>("Throwing", new(0, 0, 1));
        throwing.pierEdgePosition = scene.pierEdgePosition;
        scene.throwingActivity = throwing;
        (scene.permentantProps, scene.randomProps) = ([.. Luggage.Always], [.. Luggage.Sometimes]);
        scene.MakeReady(scene.suitcase);
    }

    private static void Decorate(SetBuilder set)
    {
        set.Place(Bollard, new(-1.3f, 0, -1.05f)).Add<StaysInSight>();
        // A narrow picture would end in the middle of the gull.
        float post = Utils.IsWideScreenDevice ? 8.2f : 9.6f;
        set.Place(Bollard, new(post, 0, -1.05f));
        // Takes x and z from the bollard before it, so the gull stays on its post at either screen
        // width.
        set.Place(Gull.Template, new(post, 1.05f, -1.05f), yaw: 205);
        // Behind all luggage: nothing falls into it, and nobody steps back into it.
        set.Place(Coil, new(5.3f, 0, -1.2f)).Add<AgentObstacle>(coil => coil.radius = 1.05f);
        set.Place(Starfish, new(4.5f, 0, -3.7f), yaw: 20);
        set.Place(Island(1), new(-13, WaterLevel, 24));
        set.Place(Island(2), new(5, WaterLevel, 30));
        set.Place(Lighthouse.Template, new(13.6f, WaterLevel, 13), yaw: 180);
    }
}
