/*
 * Puts the whole scene together in code and hands the controller the objects its fields need.
 * Build goes from camera, light and sound to the car, tent, walking bounds and board, which have
 * to exist before Camper, Pack and PlantTrees, as these read them. Pack then fills the
 * controller's boombox, toys and props, and PlantTrees its treeProps, which each camper is given
 * afterwards. Positions that depend on the shape of the screen are chosen through
 * Utils.IsWideScreenDevice, so a place often has two values to keep in step.
 */
using Mabbo.AI;
using Mabbo.Outfits;
using Mabbo.Tottle.AI;

namespace Mabbo.CampingAdventure;

/// <summary>A sunny clearing in the woods: the round tent on the left, the family before it, and the car on the right, packed high.</summary>
public sealed class SetUpCampSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        // The camera stands at z -18.5 and looks towards z 0, so in all the positions below a
        // lower z is nearer to the child, and a negative x is on the left.
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.75f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("CampingAdventure/SUC_header");
        var transition = set.Loops(ambience: SFX.cmp_ambience_camping_day_loop);

        var scene = set.Place<SetUpCampSceneController>();
        set.Place(ScreenCrosserWhirrabel.Template, new(0, 5.9f, 11), scale: .8f).activeSceneCheckObject = scene;
        var board = set.Place<BrickBuildingController>("Board");
        transition.OnTransitionIn += board.HandleTransitionIn;
        transition.OnTransitionComplete += board.HandleTransitionComplete;
        transition.OnTransitionAway += board.HandleTransitionAway;
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.confetti.activeSceneCheckObject = scene;
        bool isWide = Utils.IsWideScreenDevice;
        // Between Daddy and Tobble: a child that comes from the car and jumps for joy there hides nobody.
        scene.sceneCenter = set.Spot("Middle of the camp", isWide ? new(.2f, 0, -3.5f) : new(.1f, 0, -3.8f));

        // This is the parked pose. Arrive reads it, moves the car 18 units along its forward and
        // drives it back here, so a change here moves the whole drive.
        scene.car = set.Place(SetUpCampCar.Template, new(4.5f, 0, 2.1f), yaw: 110);
        scene.car.carPickerPosition = set.Spot("Beside the luggage", new(isWide ? .6f : 0, 0, -.9f));
        var tent = scene.tent = Pitch(set);

        var floor = set.Place<AgentBounds>("Clearing", new(0, 0, .1f));
        (floor.width, floor.depth) = (30, 7.4f);
        scene.daddy = Camper(set, board, tent, floor, Hobbins.Daddy, new(-1.7f, 0, -.3f), 178, VO.rem_daddyhobbin_sleeping_snoring,
            VO.rem_daddyhobbin_catchphrase_cheese, VO.rem_daddyhobbin_startled_wakeup);
        scene.mummy = Camper(set, board, tent, floor, Hobbins.Mummy, new(-3.85f, 0, -.2f), 170, VO.rem_mummyhobbin_sleeping_snoring,
            VO.rem_mummyhobbin_catchphrase_cheese, VO.rem_mummyhobbin_startled_wakeup);
        scene.zindle = Camper(set, board, tent, floor, Hobbins.Zindle, new(-5.1f, 0, -2.6f), 180, VO.emb_zindle_sleeping_snoring,
            VO.emb_zindle_catchphrase_photo_cheese, VO.emb_zindle_startled_wakeup);
        scene.tobble = Camper(set, board, tent, floor, Hobbins.Tobble, isWide ? new(1.8f, 0, -3.7f) : new(1.4f, 0, -3.1f), 185,
            VO.emb_tobble_sleeping_snoring, VO.emb_tobble_fun_woohoo, VO.emb_tobble_startled_wakeup);
        // Daddy starts in the car although he was placed at his home in the camp. GetOut runs only
        // while his attach point is one of car.seats, and then lets him jump to that home.
        scene.car.seats[0].attachedItem = scene.daddy;
        SetUpCampTottle[] family = [scene.daddy, scene.mummy, scene.zindle, scene.tobble];

        Pack(set, scene, family, tent);
        PlantTrees(set, scene, board);
        // Must follow PlantTrees, which assigns a new array: a reference taken earlier would be to
        // the empty one.
        foreach (var camper in family) camper.trees = scene.treeProps;
        Decorate(set, scene);
        // The box is 2 high with its centre at -1, so its top lies at exactly 0, the height at
        // which the figures are placed.
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 30)));
        ForestClearing.Firs(set);
        set.Place(ForestClearing.Ground(set, [(new(0, -4), new(27, 12))]));
    }

    private static SetUpCampTent Pitch(SetBuilder set)
    {
        var tent = set.Place(SetUpCampTent.Template, new(-6.7f, 0, 3.2f), yaw: 163);
        tent.jumpOutTarget = set.Spot("Before the tent", new(-4.2f, 0, -1.8f));
        // Not the controller's field of the same name, which has a spot of its own near x 0;
        // moving one leaves the other where it is.
        tent.sceneCenter = set.Spot("Where one wakes up", new(-1.6f, 0, -3.2f));
        // Nobody makes room for somebody by standing in the cloth.
        tent.Transform.Add<AgentObstacle>(cloth => cloth.radius = RoundTent.RADIUS + .8f);
        return tent;
    }

    /// <summary>
    /// Places one of the family and enters it with the board; the point given is both where it is
    /// placed and its home. The three voice lines are all strings, so a swapped pair would compile
    /// and only be heard in play.
    /// </summary>
    private static SetUpCampTottle Camper(SetBuilder set, BrickBuildingController board, SetUpCampTent tent, AgentBounds floor, Figure figure, Vector3 at,
        float yaw, string snoring, string photo, string wakeUp)
    {
        var camper = set.Figure<SetUpCampTottle>(figure, at, yaw);
        (camper.snoringVO, camper.takePhotoVO, camper.wakeUpVO) = (snoring, photo, wakeUp);
        // Takes in hold points that are switched off at this moment, which would otherwise be
        // missing from the list.
        camper.holdPoints = [.. camper.AllInChildren<PropHoldPoint>(withInactive: true)];
        // Everyday clothes have to stay first, as the next line takes index 0 for what is worn at
        // the start.
        camper.skinnedMeshes = [Wardrobe.Everyday(figure), Wardrobe.Pyjamas(figure), Wardrobe.Explorer(figure)];
        camper.outfits = camper.Wears(new() { Current = camper.skinnedMeshes[0] });
        camper.Transform.Add<SteeredAiAgent>(agent => agent.Bounds = floor);
        camper.Transform.Add<SetUpCampCollisionHandler>(handler => handler.fleeDistance = 1.1f);
        // The home must stay put while its owner walks about: FindPlaceBeside compares distances
        // to it, and GoHome needs somewhere to return to.
        camper.home = set.StandPoint(camper, at, () => camper.IsAstray).With(place => place.isActiveOnStart = true).Transform;

        // The figure has to bring this component along; the ! only quiets the compiler, and
        // without the component the next line would throw.
        var component = camper.Get<BuildComponentTottle>()!;
        component.home = camper.home;
        component.SetBaseAttachPoints([tent.entranceAttachPoint]);
        board.permenentTottles.Add(component);
        board.looseBricks.Add(component);
        return camper;
    }

    /// <summary>
    /// Places the luggage and ties each piece to its packing point in the car, its place in the
    /// camp, the family's hands and the tent. In each row of the table the number is an index into
    /// car.packingAttachPoints: 0 to 7, each used once. A repeated one would raise the same point
    /// twice and overwrite its attachedItem.
    /// </summary>
    private static void Pack(SetBuilder set, SetUpCampSceneController scene, SetUpCampTottle[] family, SetUpCampTent tent)
    {
        var camera = set.Place(CampingGear.Camera);
        // Five cameras: one fixed view, then a selfie camera for each of the family, in the order
        // of the family array.
        camera.vodoRiderController =
            set.Photos<VodoRiderController>([set.SnapCamera(at: new(0, 4, -14), lookAt: new(0, 2.2f, 0), fieldOfView: 30),
                .. family.Select(one => set.SelfieCamera(one).Camera!)]);
        scene.boombox = set.Place(CampingGear.Boombox);
        scene.teddyBear = set.Place(CampingGear.Teddy);
        scene.dinosaur = set.Place(CampingGear.Dinosaur);

        // On a squarer screen all that lies in front has to be seen between and above the arrows.
        bool isWide = Utils.IsWideScreenDevice;
        (SetUpCampProp Prop, int Packed, Vector3 Place)[] luggage =
        [
            (set.Place(CampingGear.SleepingBag(Palette.Tangerine, Palette.Butter)), 4, isWide ? new(-7, 0, -1.4f) : new(-6.6f, 0, -1.2f)),
            (scene.boombox.Get<SetUpCampProp>()!, 2, isWide ? new(4.25f, 0, -4.8f) : new(2.35f, 0, -4.9f)),
            (set.Place(CampingGear.CoolBox), 3, isWide ? new(7.2f, 0, -1.7f) : new(.05f, 0, -5.5f)),
            (camera, 7, isWide ? new(2.75f, 0, -4.8f) : new(3.8f, 0, -4.8f)),
            (set.Place(CampingGear.SleepingBag(Palette.Lavender, Palette.Pink)), 5, isWide ? new(-7.9f, 0, -.2f) : new(-3.4f, 0, -2.2f)),
            (set.Place(CampingGear.Lantern), 6, isWide ? new(-.95f, 0, -2.2f) : new(6.8f, 0, -1.7f)),
            (scene.teddyBear, 0, isWide ? new(.15f, 0, -4.6f) : new(-1.05f, 0, -3.4f)),
            (scene.dinosaur, 1, isWide ? new(1.2f, 0, -4.8f) : new(.3f, 0, -2.3f)),
        ];
        // The order of the rows is the order of fetching, as NextPacked finds the first prop still
        // loaded. It is independent of the packing index: the teddy lies at point 0 but comes
        // seventh, while the camera lies at point 7 and comes fourth.
        scene.props = [.. luggage.Select(item => item.Prop)];
        set.WalkAround(scene.props);
        foreach (var (prop, packed, place) in luggage)
        {
            // SetUpCampProp.Update uses this without a null check, and keeps it switched off while
            // the prop is attached or dragged.
            prop.ground = prop.InChildren<WalkObstacle>()!;
            prop.ground.Transform.Add<StaysInSight>(thing => thing.half = 1.2f);
            // The Y of the table is replaced by the prop's groundLevel, which also raises its
            // packing point below. Start makes this spot the origin to which Release sends the
            // prop back.
            prop.transformReference = set.Spot($"{prop.Name}'s place", place with { Y = prop.groundLevel }, yaw: 180);
            var point = scene.car.packingAttachPoints[packed];
            point.Transform.LocalPosition += Vector3.UnitY * prop.groundLevel;
            point.attachedItem = prop;
            prop.AddHandsOf(family);
            // Of the car's points only its own is added, not those of the other luggage.
            prop.AddAttachPoints([point, .. tent.attachPoints]);
        }
    }

    private static void PlantTrees(SetBuilder set, SetUpCampSceneController scene, BrickBuildingController board)
    {
        // Beside Tobble's tail; on a squarer screen the arrow is near.
        Vector3 crate = new(Utils.IsWideScreenDevice ? 4.55f : 4.2f, 0, -2.4f);
        set.WalkAround(set.Place(SetUpCampBrickBuildingHeldProp.Crate, crate));
        // The trees stand 1.05 apart around the middle of the crate: on a wide screen at x 3.5,
        // 4.55 and 5.6.
        Vector3[] nursery = [crate + new Vector3(-1.05f, .3f, 0), crate.Add(y: .3f), crate + new Vector3(1.05f, .3f, 0)],
            holes = [new(-3.65f, .08f, -5.1f), new(-2.6f, .08f, -5.1f), new(-1.55f, .08f, -5.1f)];
        // The hole itself lies at height 0, while the attach points made from the same list keep
        // their .08.
        foreach (var hole in holes) set.Place(SetUpCampBrickBuildingHeldProp.Hole, hole with { Y = 0 });
        // Both lists are arrays so that each point is placed once and shared by the trees; a lazy
        // query would place new ones at every pass.
        SetUpCampBuildAttachPoint[] inCrate = [.. nursery.Select(place => Point("In the crate", place))],
            inGround = [.. holes.Select(place => Point("Hole", place))];
        // Tree i takes colours i and i + 1, so there must be one more colour than trees: the third
        // tree uses entries 2 and 3.
        uint[] greens = [Palette.Fern, Palette.Leaf, 0x7CCB58, Palette.Fern];
        scene.treeProps = [.. nursery.Select((place, i) =>
        {
            var tree = set.Place(SetUpCampBrickBuildingHeldProp.Of(greens[i], greens[i + 1]), place, yaw: 180);
            // Only the holes are listed as valid, whereas the base points below take in the crate
            // as well. Each tree gets all three holes, not one of its own.
            tree.validAttachPoints = [.. inGround];
            tree.Transform.Add<StaysInSight>();
            var component = tree.Get<BuildComponentProp>()!;
            component.SetBaseAttachPoints([.. inGround, .. inCrate]);
            board.anchoredBricks.Add(component);
            return tree;
        })];

        SetUpCampBuildAttachPoint Point(string name, Vector3 place)
        {
            var point = set.Place<SetUpCampBuildAttachPoint>(name, place, yaw: 180);
            point.SetBuildController(board);
            return point;
        }
    }

    private static void Decorate(SetBuilder set, SetUpCampSceneController scene)
    {
        set.Place(SetUpCampFlower.Of(Palette.Sunflower, Palette.Tangerine), new(-8.6f, 0, -1.6f), yaw: 180);
        set.Place(SetUpCampFlower.Of(Palette.Pink, Palette.Sunflower), new(8.5f, 0, -1.2f), yaw: 180);
        foreach (var (x, y, size) in new[] { (-12f, 7.6f, .9f), (-1.5f, 8.2f, 1.05f), (7.4f, 8.4f, .75f), (17f, 7.4f, .95f) })
            set.Place(DriftingCloud.Template, new(x, y, 16), yaw: 180, scale: size);
        set.Place(TappableTree.Of(Plants.Fir(Palette.Leaf)), new(10, 0, 5), scale: 1.15f);
        set.Place(TappableTree.Of(Plants.Fir()), new(-10.8f, 0, 3.6f), scale: 1.1f);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Sunflower)), new(.2f, 0, 5.4f), yaw: 180, scale: .8f);
        set.Place(TappableLawn.Template);
        // IncidentalsRoutine picks one of these after each pause of 30 seconds and calls its Exit
        // 10 seconds after its Enter.
        scene.incidentals = [Butterfly(Palette.Tangerine, -2), Butterfly(Palette.Lavender, 3)];

        IncidentalButterfly Butterfly(uint colour, float x)
        {
            var butterfly = set.Place(IncidentalButterfly.Of(colour), new(x, 4.5f, -3));
            butterfly.target = set.Spot("In the air", new(x, 4.8f, -3));
            // Both fields are set within Add because the component's Awake needs the renderer. The
            // first MeshRenderer found, even an inactive one, stands for the whole butterfly; with
            // none, the index would throw.
            butterfly.Transform.Add<SetUpCampFlyingIncidentalAudio>(wings =>
                (wings.audioId, wings.visibilityRenderer) =
                (SFX.cmp_incidentals_butterfly_flying_loop, butterfly.AllInChildren<MeshRenderer>(withInactive: true)[0]));
            return butterfly;
        }
    }
}
