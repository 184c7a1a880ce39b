/*
 * Builds the whole scene in code and hands the controller everything it works with: car, door,
 * window, family, things and places. Build first creates the controller and then passes it through
 * Park, BuildHouse, Member, Pack and Plant, each of which places its part and writes the results
 * into the controller's fields. Later steps read what earlier ones have written, so their order
 * matters. What happens in play is decided by the controller; here lie the positions, links and
 * limits it depends on.
 */
using Mabbo.AI;
using Mabbo.Audio;
using Mabbo.Outfits;
using Mabbo.Paths;

namespace Mabbo.GetReadyForTheDay;

/// <summary>
/// Before the Hobbins' house in the morning: the door on the left, the family car at the kerb on the right, and room for all that is to come
/// along.
/// </summary>
public sealed class TimeToGoSet : SceneSet
{
    /// <summary>
    /// Depth is Z and grows away from the camera, which stands at -18.5. The things at -3.9
    /// therefore lie nearer to the viewer than the family at -2.2.
    /// </summary>
    private const float playDepth = -2.2f, thingsDepth = -3.9f, beyondPicture = 20;
    private const float doorstep = HomeStreet.ROAD + 2.65f;
    /// <summary>
    /// farInHall is worked out from hall and must stay behind it, since static fields are filled in
    /// the order in which they are written. The 1.2 between them gives the two children separate
    /// places indoors.
    /// </summary>
    private static readonly Vector3 hall = new(HomeStreet.CROSSING, 0, HomeStreet.ROAD + 6.8f), farInHall = hall + Vector3.UnitZ * 1.2f;
    private static readonly Vector3 house = new(HomeStreet.CROSSING - 2, 0, HomeStreet.ROAD + 6.3f), kerb = new(3.5f, 0, HomeStreet.ROAD);
    private static readonly Vector2 reach = new(-8.4f, 8.4f);

    /// <summary>
    /// The car and the house come before the family, because Member needs the doorstep and the
    /// seats are dealt out right after it. Pack needs the finished family and the car, and Plant
    /// needs the door and the car; moved forward, they would find these fields still empty.
    /// </summary>
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.75f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("LetsGetReady/TTG_header");
        set.Loops(ambience: SFX.rfd_ambience_timetogo_loop, music: Music.rfd_07_splish_splash);

        // What the car does not take comes back around here.
        var scene = set.Place<TimeToGoSceneController>("Scene", new(.4f, 0, 0));
        set.Place(ScreenCrosserWhirrabel.Template, new(0, 6.4f, 11), scale: 1.1f).activeSceneCheckObject = scene;
        scene.checkListUI = set.Place(TimeToGoCheckListUI.Template);
        Park(set, scene);
        BuildHouse(set, scene);

        // The edge of a narrow picture would cut her off.
        float left = Utils.IsWideScreenDevice ? -6.3f : -5;
        scene.zindle = Member(set, scene, Hobbins.Zindle, TimeToGoTottle.Minihobbins.Zindle, at: hall, home: new(left, 0, playDepth));
        scene.tobble = Member(set, scene, Hobbins.Tobble, TimeToGoTottle.Minihobbins.Tobble, at: farInHall, home: new(-1.2f, 0, playDepth));
        scene.mummy = Member(set, scene, Hobbins.Mummy, TimeToGoTottle.Minihobbins.Mummy, at: new(-4.7f, 0, doorstep), home: new(-4.7f, 0, doorstep));
        scene.daddy = Member(set, scene, Hobbins.Daddy, TimeToGoTottle.Minihobbins.Daddy, at: new(-.4f, 0, doorstep), home: new(-.4f, 0, doorstep));
        scene.zindleOutfitComponent = MorningClothes.Zindle.WornBy(scene.zindle);
        scene.tobbleOutfitComponent = MorningClothes.Tobble.WornBy(scene.tobble);
        // The children get the first two seats and the window, the parents the remaining seats.
        // The search for a free seat looks through a tottle's own points, so this split decides
        // who can sit where. The doorstep is given to all four in Member.
        foreach (var child in new[] { scene.zindle, scene.tobble }) child.AddAttachPoints([.. scene.car.seatAttachPoints.Take(2), scene.windowBRAttachPoint]);
        foreach (var parent in new[] { scene.mummy, scene.daddy }) parent.AddAttachPoints(scene.car.seatAttachPoints.Skip(2));
        // They lie beyond the pavement.
        foreach (var place in (AttachPoint[])[.. scene.car.seatAttachPoints, scene.windowBRAttachPoint, scene.doorAttachPoint]) place.isBehindThings = true;

        Pack(set, scene, [scene.zindle, scene.tobble, scene.mummy, scene.daddy]);
        Plant(set, scene);
        set.Place(HomeStreet.Road);
        set.Place(HomeStreet.Pavement);
        set.Place(HomeStreet.MownLawn);
        // The box is 2 high with its middle at -1, so its top lies at height 0, where the figures
        // are placed.
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 30)));
        set.Place(GardenLawn.Around(set, (new(0, -5), new(26, 9))));
    }

    private static void Park(SetBuilder set, TimeToGoSceneController scene)
    {
        var car = scene.car = set.Place(TimeToGoCar.Template, kerb, yaw: 90);
        set.WalkAround(car);
        // What is to come along goes there.
        car.boot.Add<StaysInSight>();
        car.throwingAttachPoints[1].Transform.Add<StaysInSight>(middle => middle.half = 1.6f);
        scene.zoomedCameraPosition = set.Spot("Look at the car", new(4.6f, 2.2f, HomeStreet.ROAD));
        // Car and follower point at each other, so both have to exist before the links can be set.
        var driving = car.pathFollower = set.Place<TimeToGoPathFollower>();
        (driving.pathFollower, driving.duration) = (car, 2.6f);
        // Off with a spurt, and gently to the kerb.
        driving.exitWayPath = Lane("Way out", 0, .9f, 6, beyondPicture);
        // The points count from the kerb at 3.5. The way home thus begins at -20 - 3.5 = -23.5,
        // which is -20 in the scene, and ends at 0, where the car is parked. The way out ends at
        // 20, or 23.5 in the scene: the car leaves on the right and comes back from the left.
        driving.enterWayPath = Lane("Way home", -beyondPicture - kerb.X, -9, -.9f, 0);

        WayPath Lane(string name, params float[] along)
        {
            var lane = set.Place<WayPath>(name, kerb);
            lane.points = [.. along.Select(x => new Vector3(x, 0, 0))];
            return lane;
        }
    }

    /// <summary>
    /// House and panes are built without door and sash, because movable ones are hung in their
    /// places. The two obstacles reach from -8.7 to -3.5 and from -1.7 to -.5, which leaves a gap
    /// of 1.8 between them for the door.
    /// </summary>
    private static void BuildHouse(SetBuilder set, TimeToGoSceneController scene)
    {
        var home = set.Place(Buildings.House(hasSash: false, hasDoor: false), house, yaw: 180);
        // Whoever makes way for somebody does not step into its front; the door stays free.
        foreach (var (x, width) in new[] { (-6.1f, 5.2f), (-1.1f, 1.2f) })
            set.Place<WalkObstacle>("Front wall", new(x, 0, house.Z - 2.7f)).size = new(width, 1.2f);
        set.Place(Buildings.HousePanes(lit: true, hasSash: false, hasDoor: false), under: home);
        set.Place(TappableChimney.Of(Buildings.ChimneyMouth, new(new(-2.9f, 5.6f, -2.4f), new(2.9f, 8.2f, 2.4f))), under: home);
        scene.door = set.Place(door, Buildings.HouseDoorHinges, under: home);
        // The house is turned by 180, so its own +Z points to the road and the .7 puts this place
        // in front of the threshold, not behind it.
        scene.doorAttachPoint = set.Place<AttachPoint>("Doorstep", Buildings.HouseThreshold + new Vector3(0, .22f, .7f), under: home);
        var window = set.Place(TimeToGoWindow.Template, Buildings.HouseHinges, under: home);
        scene.windowBRAttachPoint = window.attachPoint;
        // Listen passes all of sceneProps to AddTimeoutHandlers. Door and car join the list in
        // Plant.
        scene.sceneProps.Add(window);
    }

    private static readonly Template<TappableWindowOrDoor> door = new("Door", (door, parts) =>
    {
        // OpenDoor in the controller waits while this transform is being tweened, so it has to be
        // the part that really swings.
        door.swingingTransform = parts.Add(Buildings.HouseDoor());
        door.OpenRotation = new(0, 98, 0);
        (door.openSFX, door.closeSFX) = (Sound(SFX.emb_door_open), Sound(SFX.emb_door_close));
        // Measured from the hinge: the box runs from -.06 to 1.74 across and from 0 to 3.2 in
        // height, so it covers the whole leaf.
        parts.TouchBox(new(.84f, 1.6f, 0), new(1.8f, 3.2f, .5f));

        AudioPlayer Sound(string id) => parts.With<AudioPlayer>(player => player.oneshotSFX = id);
    });

    /// <summary>
    /// Places one of the family at the starting point and marks the spots between which the game
    /// sends it. For the parents start and home are the same; the children start in the hall and
    /// have their home in the foreground.
    /// </summary>
    private static TimeToGoTottle Member(SetBuilder set, TimeToGoSceneController scene, Figure figure, TimeToGoTottle.Minihobbins who, Vector3 at, Vector3 home)
    {
        var member = set.Figure<TimeToGoTottle>(figure, at, yaw: 180);
        (member.minihobbin, member.dragPlane, member.horizontalMinMax) = (who, new(0, 0, playDepth), reach);
        member.insideHousePosition = set.Spot($"{figure.Name} in the hall", who == TimeToGoTottle.Minihobbins.Zindle ? hall : farInHall);
        member.outsideHousePosition = set.Spot($"{figure.Name} before the door", new(HomeStreet.CROSSING, 0, doorstep));
        // IntroSequence measures each child's distance to this spot, and the nearer one goes into
        // the house first.
        member.crossingPosition = set.Spot($"{figure.Name} has crossed the road", new(HomeStreet.CROSSING, 0, HomeStreet.ROAD - 2.8f));
        member.foregroundPosition = set.Spot($"{figure.Name}'s place", home);
        member.windowBRExitPosition = set.Spot($"{figure.Name} below the window", new(house.X - 2, 0, doorstep));
        member.AddAttachPoint(scene.doorAttachPoint);
        // Things are not kicked about on the way.
        member.Get<CapsuleCollider>()!.IsTrigger = true;
        member.Transform.Add<TapPlayTottleBehaviour>();
        member.Transform.Add<TimeToGoUmbrellaBehaviour>();
        return member;
    }

    /// <summary>
    /// ThingsForTheDay must offer at least six things: each of the two towers takes three out of
    /// the pool, and the list does not appear before six are out.
    /// </summary>
    private static void Pack(SetBuilder set, TimeToGoSceneController scene, TimeToGoTottle[] family)
    {
        // In two rows, clear of the arrows in the corners.
        float[] alongKerb = [-3.4f, -2.1f, -.8f, .5f, 1.8f, 3.1f];
        // Six places, one for each thing of both towers. Even ones lie at -3.9 + .6 = -3.3 and odd
        // ones at -4.5, so that neighbours 1.3 apart along the kerb do not crowd each other.
        scene.propPositions = [.. alongKerb.Select((x, i) => set.Spot($"Place {i + 1}", new(x, 0, thingsDepth + (i % 2 == 0 ? .6f : -.6f)), yaw: 180))];
        var lostAndFound = set.Place<TimeToGoRespawnPropController>();
        // An active thing deeper than this counts as lost, unless it is just being thrown.
        lostAndFound.farthestDepth = HomeStreet.ROAD - 2.6f;
        foreach (var template in ThingsForTheDay.All)
        {
            // They all begin on one spot, which does not matter: HandleTransitionIn hides them
            // before the first game, and the towers bring them out.
            var prop = set.Place(template, new(0, 0, thingsDepth), yaw: 180);
            (prop.draggingPlane, prop.horizontalMinMax, prop.carAttachPoint) = (new(0, 0, thingsDepth), reach, scene.car.throwingAttachPoints[0]);
            prop.AddHandsOf(family);
            // FindPlaceInCar accepts a point that the prop itself knows, so without this line
            // nothing could be thrown into the car.
            prop.AddAttachPoints(scene.car.throwingAttachPoints);
            prop.Get<TimeToGoTapPlayProp>()!.tottles = [.. family.Select(member => member.Get<TapPlayTottleBehaviour>()!)];
            // Height and depth are used as they stand here. The X of 0 is replaced at each return
            // by a random one between the edges of the picture.
            prop.Get<TimeToGoRespawnable>()!.safeRespawnPosition = new(0, .8f, thingsDepth);
            lostAndFound.AddProp(prop);
            scene.avilableProps.Add(prop);
        }
    }

    /// <summary>
    /// Adds to sceneProps and does not replace it, because BuildHouse has already put the window
    /// there.
    /// </summary>
    private static void Plant(SetBuilder set, TimeToGoSceneController scene)
    {
        foreach (var (x, y, size) in new[] { (-10.2f, 7.7f, .9f), (2.5f, 7.2f, 1.1f), (9.4f, 8, .75f), (18f, 7.2f, .95f) })
            set.Place(DriftingCloud.Template, new(x, y, 16), yaw: 180, scale: size);
        set.Place(Buildings.Fence(12), new(-8.8f, 0, HomeStreet.ROAD + 5.9f), yaw: 180);
        set.Place(Buildings.Fence(24), new(18.6f, 0, HomeStreet.ROAD + 5.9f), yaw: 180);
        scene.sceneProps.AddRange(
        [
            scene.door, scene.car,
            set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(-9.6f, 0, HomeStreet.ROAD + 3.6f), yaw: 180, scale: .9f),
            // Higher up its petals would be a crown on whoever steps before it.
            set.Place(TappableTree.Of(Plants.Sunflower(2.65f), lean: 7), new(1.3f, 0, HomeStreet.ROAD + 4.9f), yaw: 180),
            set.Place(TappableBush.Of(Plants.Bush()), new(4.4f, 0, HomeStreet.ROAD + 4.7f), yaw: 180),
            set.Place(TappableTree.Of(Plants.Tree()), new(9.6f, 0, HomeStreet.ROAD + 4.7f), yaw: 180),
        ]);
        // Not in the corners, where the arrows are.
        foreach (var (x, z, colour) in new[] { (-11.6f, 4.5f, Palette.White), (-8.0f, 4.4f, Palette.Pink), (7.0f, 4.5f, Palette.Tangerine),
            (12.6f, 4.4f, Palette.White) })
            scene.sceneProps.Add(set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180));
    }
}
