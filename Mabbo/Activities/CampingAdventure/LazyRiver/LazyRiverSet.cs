/*
 * Assembles the scene and wires its parts to the controller. Build places controller and canoes
 * first, then Flow lays out three scrolling layers of three pieces each and returns the bank piece
 * on which the passengers start. Passenger, TakePhotos and Invite then add the family, the cameras
 * and the visitors. The order is binding: passengers need the canoes' seats, and the toy camera
 * needs the passengers' hands.
 */
namespace Mabbo.CampingAdventure;

/// <summary>A landing stage on the far bank, two canoes before it, and a river that carries logs, rocks and white water towards them.</summary>
public sealed class LazyRiverSet : SceneSet
{
    /// <summary>
    /// Three such pieces lie at x -13, 0 and 13, which makes 39 of river.
    /// </summary>
    private const float pieceOfRiver = 13;

    /// <summary>
    /// The same eye serves as the scene's camera and as the place from which sailing is seen;
    /// nearer is where the camera goes when the river stops.
    /// </summary>
    private static readonly Vector3 eye = new(0, 6, -18.2f), nearer = new(0, 5.2f, -15.8f);

    private static readonly Model river = new("River", kit => kit.Water(-26, 26, -10, River.BANK, level: -.08f).Bank(River.BANK).Hills(Palette.Leaf, 0x7CCB58));

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: eye, lookAt: new(0, 1.9f, 0));
        set.Light(Moods.River with { Water = new(Level: 0, Left: -26, Back: River.BANK, Right: 26, Front: -10) });
        set.Title("CampingAdventure/LRR_header");
        set.Loops(ambience: SFX.cmp_ambience_lazyriver_loop, loudness: -3);
        set.Place(river);

        var scene = set.Place<LazyRiverSceneController>();
        set.Place(ScreenCrosserWhirrabel.Template, new(0, 5.9f, 11), scale: .8f).activeSceneCheckObject = scene;
        (scene.cameraZoomOutPosition, scene.cameraZoomInPosition) = (eye, nearer);
        scene.waterRipples = set.Place(SceneEffects.Ripples(32, 11, speed: 1.3f), new(0, .07f, -3.5f), yaw: 180);
        scene.canoeAudioLoopPoint = set.Spot("Water's sound", new(0, 0, River.MIDDLE));

        // So far from the middle a canoe is still wholly in the picture.
        float room = Utils.IsWideScreenDevice ? 3.8f : 2.9f;
        var red = set.Place(LazyRiverCanoe.Of("Red canoe", Palette.Coral, Palette.Sunflower), new(-2.7f, 0, -4));
        // Starts exactly on the right edge of the box below, which is twice the room wide around x
        // 0: from -3.8 to 3.8 on a wide screen, otherwise from -2.9 to 2.9.
        var teal = set.Place(LazyRiverCanoe.Of("Teal canoe", Palette.Teal, Palette.White), new(room, 0, -1.6f));
        // Red lies at z -4, nearer to the viewer than teal at -1.6.
        red.canoeBehind = teal;
        // It ends before the posts of the landing stage.
        red.dragBoundingBox = teal.dragBoundingBox = set.Place<BoxCollider>("Navigable water", new(0, .5f, -1.2f));
        (red.dragBoundingBox.Size, red.dragBoundingBox.Enabled) = (new(2 * room, 1, 6), false);
        // Must be set before Passenger and TakePhotos, which take seats and prop points from it.
        // The first canoe is the one that gets the toy camera.
        scene.canoes = [red, teal];

        // The piece in the middle, at x 0, so an x on it is also an x in the scene.
        var land = Flow(set, scene);
        scene.mummy = Passenger(set, scene, land, Hobbins.Mummy, FamilyMemberEnum.Mummy, -4.1f, VO.rem_mummyhobbin_catchphrase_cheese);
        scene.zindle = Passenger(set, scene, land, Hobbins.Zindle, FamilyMemberEnum.Zindle, -.4f, VO.emb_zindle_catchphrase_photo_cheese);
        // Without a phrase of his own, Tobble stays silent when he takes a photo.
        scene.tobble = Passenger(set, scene, land, Hobbins.Tobble, FamilyMemberEnum.Tobble, 1.5f);
        scene.daddy = Passenger(set, scene, land, Hobbins.Daddy, FamilyMemberEnum.Daddy, 4.9f, VO.rem_daddyhobbin_catchphrase_cheese);
        TakePhotos(set, scene, land);
        Invite(set, scene);
    }

    /// <summary>What passes by: the bank with the landing stage, the river with all that lies in it, and lilies before the viewer.</summary>
    /// <returns>The piece of the bank before which they start.</returns>
    private static ParallaxingElement Flow(SetBuilder set, LazyRiverSceneController scene)
    {
        var flow = scene.parallaxingController = set.Place<LazyRiverParallaxingController>();
        (flow.activeSceneCheckObject, flow.isScrolling) = (scene, false);
        (flow.distantBuffer, flow.zDepthMultiplier) = (30, .085f);
        // Bank and lilies share one width, the river has its own.
        var bank = Layer(set, "Bank", RiverBank.DEPTH, RiverBank.WIDTH);
        var water = Layer(set, "River", 0, pieceOfRiver);
        var lilies = Layer(set, "Lilies", -6.3f, RiverBank.WIDTH);
        flow.parallaxingLayers = [bank, water, lilies];

        // The bank's pieces differ: meadow on the left, camp in the middle, and on the right the
        // nest, which TakePhotos adds.
        RiverBank.BuildMeadow(set, bank.parallaxingElements[0]);
        for (int i = 0; i < 3; i++) RiverBank.BuildLilies(set, lilies.parallaxingElements[i], i);
        RiverBank.BuildCamp(set, bank.parallaxingElements[1]);
        scene.beehives = [set.Place(Beehive.Template, new(-8.1f, 3.1f, -.7f), under: bank.parallaxingElements[1])];
        set.Place(LazyRiverLadybugIncidental.Template, new(1.6f, .62f, -.9f), under: bank.parallaxingElements[0]);
        // Each piece of river gets its own spawner, but all choose from the same four templates. A
        // new kind of obstacle has to be listed here.
        foreach (var piece in water.parallaxingElements)
        {
            var spawner = set.Place<LazyRiverObstacleSpawner>("Surprise", under: piece);
            spawner.parallaxingParent = piece;
            spawner.obstacles = [LazyRiverLogObstacle.Template, LazyRiverRockObstacle.Template, LazyRiverRapidRockObstacle.Template,
                LazyRiverRapidsObstacle.Template];
        }
        return bank.parallaxingElements[1];
    }

    private static ParallaxingLayer Layer(SetBuilder set, string name, float depth, float width)
    {
        var layer = set.Place<ParallaxingLayer>(name, new(0, 0, depth));
        layer.elementWidth = width;
        // Counts from 1 to 3 and subtracts 2, so the pieces stand one width to the left, in the
        // middle, and one width to the right.
        layer.parallaxingElements = [.. Enumerable.Range(1, 3)
            .Select(i => set.Place<ParallaxingElement>($"{name} {i}", new((i - 2) * width, 0, 0), under: layer))];
        return layer;
    }

    private static LazyRiverTottle Passenger(SetBuilder set, LazyRiverSceneController scene, Transform land, Figure figure, FamilyMemberEnum member, float x,
        string cheese = "")
    {
        // The place hangs under the bank and scrolls away with it. Its yaw turns with x: 192.3
        // degrees for Mummy at -4.1, 165.3 for Daddy at 4.9.
        var place = set.Place<AttachPoint>($"{figure.Name}'s place", new(x, RiverBank.STAGE, -2.7f), yaw: 180 - x * 3, under: land);
        // Placed in the scene, not under the bank, hence the bank's depth is added here: both come
        // to the same point.
        var passenger = set.Figure<LazyRiverTottle>(figure, new(x, RiverBank.STAGE, RiverBank.DEPTH - 2.7f));
        passenger.familyMember = member;
        passenger.cheeseID = cheese;
        passenger.portStandPoint = place;
        // The link is needed in both directions: the passenger knows where home is, and the place
        // knows from the start that it is taken.
        place.attachedItem = passenger;
        // Touched, but in nobody's way.
        passenger.Get<CapsuleCollider>()!.IsTrigger = true;
        // Each may go to its own place on the bank and to any seat, but not to the place of
        // another.
        passenger.AddAttachPoints([place, .. scene.canoes.SelectMany(canoe => new[] { canoe.frontSeat, canoe.backSeat })]);
        return passenger;
    }

    private static void TakePhotos(SetBuilder set, LazyRiverSceneController scene, ParallaxingElement land)
    {
        // Climbs from the piece to its layer to reach the third piece, so the land must stay
        // directly under the layer.
        var ducks = RiverBank.BuildNest(set, land.Transform.Parent!.Get<ParallaxingLayer>()!.parallaxingElements[2]);
        // One fixed camera comes first, then one that follows each canoe.
        var photos = scene.vodoRiderController = set.Photos<LazyRiverVodoRiderController>(
            [set.SnapCamera(at: new(0, 4.6f, -15), lookAt: new(0, 1.6f, -1), fieldOfView: 32),
                .. scene.canoes.Select(canoe => set.FollowingCamera(canoe, from: new(1.2f, 3.4f, -9.5f), fieldOfView: 36))]);
        // On the water, beside the arrow: in the sky it would hide those who wait on the landing stage.
        (photos.photoEffect.framedPicture, photos.photoEffect.pile) = (RenderTexturePhoto.Small, new(.7f, .04f));
        // From the bank, so that no passenger hides them, however near he sails.
        var nature = set.SnapCamera(at: new(RiverBank.WIDTH - 1.6f, 2.6f, 5.6f), lookAt: new(RiverBank.WIDTH + 2, .4f, RiverBank.DEPTH - 3.6f),
            fieldOfView: 32);
        // Under the nest it scrolls along with the ducks. The controller also measures from this
        // parent whether a canoe is too close, so it must have one.
        nature.Transform.SetParent(ducks);
        // Goes into both lists, in the same order: the controller counts on from the ordinary
        // cameras by the index in natureCameras to find it in the effect.
        photos.natureCameras.Add(nature);
        photos.photoEffect.snapCameras.Add(nature);

        var camera = scene.vodoRiderCamera = set.Place(LazyRiverVodoRiderProp.Template, scale: .72f);
        // Before both canoes, so that it never gets lost behind one.
        camera.draggingPlane = new(0, 0, -5.4f);
        // Read here, so all four must have been placed before.
        camera.AddHandsOf([scene.zindle, scene.tobble, scene.mummy, scene.daddy]);
        camera.AddAttachPoints(scene.canoes.SelectMany(canoe => new[] { canoe.frontPropPoint, canoe.backPropPoint }));
        // At first it lies at the front of the red canoe.
        scene.canoes[0].frontPropPoint.attachedItem = camera;
    }

    /// <summary>Those who come by while nobody plays.</summary>
    private static void Invite(SetBuilder set, LazyRiverSceneController scene)
    {
        var visitors = scene.incidentalsController = set.Place<LazyRiverIncidentalsController>();
        visitors.birds = [Flyer(RiverBird.Of(Palette.Sky, Palette.White), new(-3, 5.4f, -3.5f)),
            Flyer(RiverBird.Of(Palette.Coral, Palette.Butter), new(2.5f, 5.6f, -3))];
        visitors.butterflies = [Flyer(IncidentalButterfly.Of(Palette.Lavender, Palette.Sunflower), new(0, 5, -3.5f))];
        // The fish crosses from right to left before the canoes: it comes from x 16, leaps at 4.6,
        // lands at .6 and leaves at -16.
        var fish = visitors.fish = set.Place(LazyRiverIncidentalFish.Template);
        (fish.offScreenStartPoint, fish.target) = (set.Spot("Fish comes from here", new(16, -.1f, -5.6f)), set.Spot("Fish leaps here", new(4.6f, -.1f, -5.6f)));
        (fish.jumpTarget, fish.offScreenEndPoint) = (set.Spot("Fish lands here", new(.6f, -.1f, -5.6f)), set.Spot("Fish leaves here", new(-16, -.1f, -5.6f)));

        // Places a flyer and puts its target at the very same point, so that the target stays
        // behind when the flyer moves.
        IncidentalButterfly Flyer(ITemplate<IncidentalButterfly> template, Vector3 at)
        {
            var flyer = set.Place(template, at);
            flyer.target = set.Spot($"{template.Name}'s place", at);
            return flyer;
        }
    }
}
