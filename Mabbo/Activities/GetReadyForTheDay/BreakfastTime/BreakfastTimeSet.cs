/*
 * Builds the whole kitchen in code and hands the controller, the pan, the syrup and the figures
 * the references they need. The order in Build matters: pan and syrup come first, because LayPlace
 * adds each plate to them; the plates come next, because Member gives the children every chair
 * laid so far. Only then are the cook tied to his oven, two children recorded on their chairs, and
 * Mummy given her fruit and her waiting place.
 */
using Mabbo.Audio;
using Mabbo.Outfits;
using static Mabbo.GetReadyForTheDay.BreakfastTimeTottle;

namespace Mabbo.GetReadyForTheDay;

/// <summary>The kitchen in the morning: the family's table in the middle, the cook at his oven on the right, Mummy on the left.</summary>
public sealed class BreakfastTimeSet : SceneSet
{
    /// <summary>
    /// lane is the depth at which figures are dragged and from which they jump to their chairs. It
    /// lies nearer to the camera than the table at tableZ. roofPitch turns both the ceiling and the
    /// spots on it, so the two stay parallel.
    /// </summary>
    private const float tableTop = 1.4f, tableZ = -1.55f, lane = -4.1f, roofPitch = 42;
    /// <summary>The cook's left hand is exactly at the handle.</summary>
    private static readonly Vector3 beforeOven = new(2.8f, 0, -1.4f), handle = new(3.87f, 1.82f, -1.93f);
    /// <summary>
    /// besideTable is used twice, for where Mummy starts and for where she waits, so she begins at
    /// her own place.
    /// </summary>
    private static readonly Vector3 besideTable = new(-6.45f, 0, .4f), slope = new(0, 7.6f, -1.2f);
    /// <summary>
    /// The order counts: Build seats Zindle at the first place and Tobble at the second, and their
    /// starting X of -3.7 and -1.7 repeats the values here. The third chair starts empty.
    /// </summary>
    private static readonly (float X, uint Colour)[] places = [(-3.7f, Palette.Berry), (-1.7f, Palette.Sunflower), (.3f, Palette.Teal)];

    /// <summary>The roof slopes down over the table: one sees what sticks there.</summary>
    private static readonly Model ceiling = new("Ceiling", kit => kit.AsDetail().Group(ModelKit.PlaceOf(slope, pitch: roofPitch), () =>
    {
        kit.Paint(0xFFF6E2, .3f, glow: .5f).At(0, 0, 0).Box(40, .3f, 3, .1f, 2).Paint(0xFFC860, .35f, glow: .25f).At(0, -.08f, 1.5f).Box(40, .46f, .3f, .12f, 2);
        // Eleven beams, 2.1 apart, from -10.85 to 10.15. The shift of -.35 puts beams at -4.55,
        // -2.45, -.35 and 1.75, so the ceiling spots at -3.7, -1.7 and .3 lie between them and not
        // on them.
        for (int i = -5; i <= 5; i++) kit.At(-.35f + i * 2.1f, -.17f, 0).Box(.3f, .3f, 3, .1f, 2);
    }).AsDetail(false));

    protected override void Build(SetBuilder set)
    {
        // A squarer picture shows more of the floor, and no more of the ceiling.
        set.Camera(at: new(0, 6, -17.5f), lookAt: new(0, Utils.IsWideScreenDevice ? 3.15f : 2.8f, 0));
        // Steeper than in other rooms: whoever stands beside the table must not darken those who sit there.
        set.Light(Moods.Room with { Sun = new(-.24f, .62f, -.74f) });
        set.Title("LetsGetReady/BT_header");
        set.Loops(ambience: SFX.rfd_ambience_breakfasttime_loop, music: Music.rfd_08_pancake_hop, AbstractSceneAudioPlayer.SceneEnvironment.Indoors);

        var scene = set.Place<BreakfastTimeSceneController>();
        Furnish(set);
        var table = set.Place(Furniture.Table(6.9f, 1.9f, tableTop), new(-1.5f, 0, tableZ));

        // Kept in the scene at once, because LayPlace and Member both read scene.fryingPan.
        var pan = scene.fryingPan = set.Place(BreakfastTimeFryingPan.Template, handle, yaw: 130);
        pan.fryingPanNewFoods = [BreakfastFoods.Pancake, BreakfastFoods.BlueberryPancake, BreakfastFoods.Pancake, BreakfastFoods.FriedEgg];
        pan.fryingPanOvenAttachPoint = set.Place<AttachPoint>("Pan's place", handle, yaw: 130);
        // The pan starts out attached to its place on the oven; the place has the same position
        // and yaw, so the record agrees with where the pan stands.
        pan.fryingPanOvenAttachPoint.attachedItem = pan;
        var oven = set.Place(BreakfastTimeOven.Template, new(5, 0, -1.9f));
        set.Spot("What is in the pan", new(5.1f, 2, -1.9f)).Add<StaysInSight>(sight => sight.half = 1.6f);
        set.WalkAround(table, oven);
        var syrup = scene.mapleSyrup = set.Place(BreakfastTimeMapleSyrup.Template, new(1.15f, tableTop, tableZ + .5f), yaw: 180);
        // Pan and bottle are dragged at depth -3, in front of the table at -1.55 but behind the
        // figures' lane at -4.1.
        pan.draggingPlane = syrup.draggingPlane = new(0, 0, -3);
        set.Spot("Empty chair and syrup", new(.85f, 2, tableZ)).Add<StaysInSight>(sight => sight.half = 1.3f);

        // Must come after pan and syrup, which receive the plates, and before the family, whose
        // children receive the chairs.
        foreach (var (x, colour) in places) LayPlace(set, scene, x, colour);

        var zindle = Member(set, scene, Hobbins.Zindle, Minihobbins.Zindle, new(-3.7f, 0, 0));
        var tobble = Member(set, scene, Hobbins.Tobble, Minihobbins.Tobble, new(-1.7f, 0, 0));
        (scene.zindleOutfitComponent, scene.tobbleOutfitComponent) = (MorningClothes.Zindle.WornBy(zindle), MorningClothes.Tobble.WornBy(tobble));
        var mummy = Member(set, scene, Hobbins.Mummy, Minihobbins.Mummy, besideTable);
        var daddy = Member(set, scene, Hobbins.Daddy, Minihobbins.Daddy, beforeOven);
        daddy.minihobbinOvenAttachPoint = set.Place<AttachPoint>("Cook's place", beforeOven, yaw: 178);
        // Daddy counts as being at the oven from the outset, which his Start asks before he
        // reaches for the pan.
        daddy.minihobbinOvenAttachPoint.attachedItem = daddy;
        daddy.AddAttachPoint(daddy.minihobbinOvenAttachPoint);
        oven.Get<BaseAttachPointInteraction>()!.attachPoint = daddy.minihobbinOvenAttachPoint;
        oven.tottles.Add(daddy.Get<TapPlayTottleBehaviour>()!);
        pan.responsibleTottles = [daddy];
        // Every figure has a hand meant for the pan, but only Daddy's is added to the pan's own
        // attach points here.
        pan.AddAttachPoint(daddy.fryingPanHoldPoint);

        (scene.plateAttachPoints[0].chairAttachPoint.attachedItem, scene.plateAttachPoints[1].chairAttachPoint.attachedItem) = (zindle, tobble);
        // Listen subscribes to the taps and drags of those in this list, so it has to be filled
        // before that.
        scene.healthyFoodTottles = [mummy];
        scene.healthyFoods = [BreakfastFoods.Banana, BreakfastFoods.Apple, BreakfastFoods.Strawberry];
        scene.healthyFoodCollectionPoint = set.Spot("Larder", new(-12, 0, lane));
        // One spot serves both as the place Mummy goes back to and as the point where she waits
        // with her fruit.
        mummy.ownPlace = scene.healthyFoodWaitingPoint = set.Spot("Mummy waits here", besideTable);

        var clock = set.Place(BreakfastTimeClock.Template, new(7.1f, 4.75f, Rooms.Back), yaw: 180);
        scene.oven = oven.Get<AbstractTouchable>()!;
        // Added to the figures when the controller sets up its timeout handlers, so playing with
        // these counts too.
        scene.sceneProps = [pan, syrup, clock, scene.oven];
        MakeReady();
    }

    private static void Furnish(SetBuilder set)
    {
        KitchenRoom.Walls(set);
        set.Place(ceiling);
        // No fridge: Mummy fetches her fruit from the larder.
        set.Place(Furniture.Counter(15), new(-.6f, 0, 4), yaw: 180);
        set.Place(RockingThing.Of(Furniture.Shelf(3, Palette.Berry, Palette.Leaf, Palette.Tangerine), SFX.emb_brick_click, lean: 4),
            new(-6, 4.7f, Rooms.Back), yaw: 180);
        set.Place(RockingThing.Of(Foods.Milk, SFX.emb_brick_click, lean: 9), new(5.6f, KitchenRoom.Worktop, 3.7f), yaw: 180);
        set.Place(RockingThing.Of(Foods.Honey, SFX.emb_brick_click, lean: 9), new(8.2f, KitchenRoom.Worktop, 3.7f), yaw: 180, scale: 1.3f);
    }

    /// <summary>A pancake bends in many steps: all of them are made while the scene is built.</summary>
    private static void MakeReady()
    {
        // Reading the property is what gets the mesh made; the value itself is not needed here.
        foreach (var shape in BreakfastFoods.FloppyShapes) _ = shape.Mesh;
    }

    /// <summary>A plate, its chair, the ceiling above, and room for the syrup.</summary>
    private static void LayPlace(SetBuilder set, BreakfastTimeSceneController scene, float x, uint colour)
    {
        Vector3 at = new(x, tableTop, tableZ - .1f);
        // The point for food lies .07 above the crockery, at height 1.47, so that a dish rests on
        // the plate and not in it.
        var plate = set.Place<BreakfastTimePlateAttachPoint>("Plate", at + new Vector3(0, .07f, 0), yaw: 180);
        plate.crockery = set.Place(RockingThing.Of(Foods.Plate(), SFX.emb_brick_click, lean: 4), at, scale: 1.25f);
        plate.dishInSight = set.Spot("What is on the plate", at);
        plate.dishInSight.Add<StaysInSight>(dish => dish.half = 1);
        plate.splatterParticleSystem = set.Place(BreakfastEffects.Splatter, at);

        // Plate and seat are then linked both ways: TryToEatFood goes from a seated guest to the
        // plate, and from a plate to the chair for a hungry child.
        var chair = set.Place(BreakfastTimeTapPlayChair.Of(colour), new(x, 0, .1f), yaw: 180);
        (plate.chairAttachPoint, chair.chairAttachPoint.plateAttachPoint) = (chair.chairAttachPoint, plate);
        // In line with the chair, but on the viewer's side of the table: ComeToTable runs here
        // first and jumps over from this point.
        chair.chairAttachPoint.jumpingPoint = set.Spot("Before the table", new(x, 0, lane));

        // The neck of the bottle ends over the plate.
        plate.syrupAttachPoint = set.Place<BreakfastTimePouringAttachPoint>("Over the plate", at + new Vector3(1.45f, 1.1f, -.3f));
        plate.syrupAttachPoint.Transform.LocalEulerAngles = new(0, 180, -104);

        Vector3 above = new(x, 7.17f, -1);
        var spot = set.Place<BreakfastTimeCeilingAttachPoint>("Ceiling", above);
        // 42 - 180 gives -138 degrees: parallel to the slope, but turned over, so that the spot's
        // upper side looks down into the room.
        spot.Transform.LocalEulerAngles = new(roofPitch - 180, 0, 0);
        spot.plateAttachPoint = plate;
        spot.splatterParticleSystem = set.Place(BreakfastEffects.Splatter, above);
        spot.shadow = set.Place(BreakfastEffects.Shadow, above);
        spot.shadow.Transform.LocalEulerAngles = spot.Transform.LocalEulerAngles;

        // Each place gives the pan two targets, so three places make six. Introduce later opens
        // the same list to pancakes, which is how they may stick to the ceiling.
        scene.fryingPan.targetAttachPoints.AddRange([plate, spot]);
        // Appended in the order of places; Build relies on it when it seats the children by index.
        scene.plateAttachPoints.Add(plate);
        scene.mapleSyrup.plateAttachPoints.Add(plate);
        scene.mapleSyrup.AddAttachPoint(plate.syrupAttachPoint);
    }

    private static BreakfastTimeTottle Member(SetBuilder set, BreakfastTimeSceneController scene, Figure figure, Minihobbins kind, Vector3 at)
    {
        var member = set.Figure<BreakfastTimeTottle>(figure, at);
        (member.minihobbin, member.dragPlane, member.fryingPan) = (kind, new(0, 0, lane), scene.fryingPan);
        // Must be there before the chairs below and the oven in Build ask for it with Get.
        member.Transform.Add<TapPlayTottleBehaviour>();
        member.Transform.Add<BreakfastTimeTottleReturnOnScreen>(home => home.sceneCheckObject = scene);
        member.mapleSyrupHoldPoint.meantFor = scene.mapleSyrup;
        member.fryingPanHoldPoint.meantFor = scene.fryingPan;
        scene.mapleSyrup.AddAttachPoint(member.mapleSyrupHoldPoint);
        scene.tottles.Add(member);
        // IsChild reads the kind set above. Parents are given no chairs, so only children can sit
        // down at the table.
        if (member.IsChild)
            foreach (var plate in scene.plateAttachPoints)
            {
                member.AddAttachPoint(plate.chairAttachPoint);
                plate.chairAttachPoint.InParents<BreakfastTimeTapPlayChair>()!.tottles.Add(member.Get<TapPlayTottleBehaviour>()!);
            }
        return member;
    }
}
