using Mabbo.AI;
using Mabbo.Tottle.AI;
using static Mabbo.KitchenFun.GrowYourOwnController;

namespace Mabbo.KitchenFun;

/// <summary>The vegetable garden: three beds in front, and behind them a lane for the wheelbarrow.</summary>
public sealed class GrowYourOwnSet : SceneSet
{
    private const float lane = 1.6f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.5f), lookAt: new(0, 2.55f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("FoodFun/GYO_header");
        set.Loops(ambience: SFX.rem_ambience_outdoor_garden_loop, music: Music.ffn_04_green_fingers, loudness: -1);

        var scene = set.Place<GrowYourOwnController>();
        set.Place(ScreenCrosserWhirrabel.Template, new(0, 6, 11), scale: 1.1f).activeSceneCheckObject = scene;
        scene.sowingMounds =
        [
            set.Place(GrowYourOwnHarvestItemBase.Of(Vegetables.Carrot, Vegetables.Onion, Vegetables.Turnip), new(-4.3f, 0, -2.4f)),
            set.Place(GrowYourOwnHarvestItemBase.Of(Vegetables.Tomato, Vegetables.Corn, Vegetables.Aubergine), new(0, 0, -2.1f)),
            set.Place(GrowYourOwnHarvestItemBase.Of(Vegetables.Beetroot, Vegetables.Pumpkin, Vegetables.Radish), new(4.3f, 0, -2.4f)),
        ];
        // The children stand beside the outer beds.
        (scene.sowingMounds[0].pouringTarget.openSide, scene.sowingMounds[^1].pouringTarget.openSide) = (1, -1);
        // Farther to the left: whoever stands there has the tail and a vegetable on his right.
        foreach (var mound in scene.sowingMounds) mound.Transform.Add("In the bed", new(-.6f, 0, -.4f)).Add<StaysInSight>(bed => bed.half = 1.5f);
        scene.wheelBarrow = set.Place(GrowYourOwnWheelBarrow.Template);
        // Vegetables have faces, too.
        scene.wheelBarrow.vegetableAttachPoints[0].Transform.Add<StaysInSight>(load => load.half = 1.1f);
        scene.wateringCan = set.Place(WateringCan.Template, new(-1.8f, .5f, -5.3f), yaw: 90);

        // Outside the beds: between them the child's can would hang before her face while it waters.
        scene.zindle = Child(set, scene, Hobbins.Zindle, Tottles.Zindle, new(-6.65f, 0, -.4f));
        // Before the lane the barrow does not drive over him, and so far to the right no can that a finger holds over the last bed lands in his hand.
        scene.tobble = Child(set, scene, Hobbins.Tobble, Tottles.Tobble, new(6.65f, 0, -.4f));
        // The second one comes first.
        scene.wheelBarrow.tottleDrivers = [Driver(set, scene, Hobbins.Mummy, Tottles.Mummy), Driver(set, scene, Hobbins.Daddy, Tottles.Daddy)];
        Load(set, scene);
        HandOut(set, scene);
        set.WalkAround([.. scene.sowingMounds, scene.wheelBarrow.group]);
        scene.wheelBarrow.ground = scene.wheelBarrow.group.InChildren<WalkObstacle>()!;
        // Measured while its handles lay on the ground.
        scene.wheelBarrow.ground.height = 1.6f;
        Plant(set);
        set.Place(GardenLawn.Around(set, (new(0, -2), new(21, 9))));
        set.Place(TappableLawn.Template);
    }

    private static GrowYourOwnTottle Child(SetBuilder set, GrowYourOwnController scene, Figure figure, Tottles name, Vector3 home)
    {
        var child = set.Figure<GrowYourOwnTottle>(figure, home);
        child.Transform.Add<SteeredAiAgent>();
        (child.hobbinName, child.wheelBarrow, child.jumpOutTransform) = (name, scene.wheelBarrow, set.Spot($"Home of {figure.Name}", home));
        child.fleeHandler = child.Transform.Add<TottleFleeHandler>();
        // The way around the outer bed is long.
        child.gardener = child.Transform.Add<Gardener>(gardener => gardener.shouldRun = true);
        child.AddAttachPoint(scene.wheelBarrow.sittingAttachPoint);
        // Beds and barrow are near: only a finger right over a hand means that.
        foreach (var hand in child.AllInChildren<PropHoldPoint>()) hand.snapDistance = .05f;
        set.Place(NonFleeTottlePouringTarget.Template, under: child.HeadTransform);
        scene.tottles.Add(child);
        return child;
    }

    private static GrowYourOwnDriverTottle Driver(SetBuilder set, GrowYourOwnController scene, Figure figure, Tottles name)
    {
        var driver = set.Figure<GrowYourOwnDriverTottle>(figure, new(-14, 0, lane), yaw: 90);
        (driver.hobbinName, driver.wheelBarrow) = (name, scene.wheelBarrow);
        set.Place(GrowYourOwnDriverPouringTarget.Template, under: driver.HeadTransform);
        return driver;
    }

    /// <summary>On the floor of the barrow, or on top of any vegetable that is in there.</summary>
    private static void Load(SetBuilder set, GrowYourOwnController scene)
    {
        var barrow = scene.wheelBarrow;
        (barrow.tobble, barrow.tottles) = (scene.tobble, scene.tottles);
        (barrow.stopWheelbarrowTransform, barrow.hideWheelbarrowTransform) =
            (set.Spot("Wheelbarrow stops", new(1.5f, 0, lane)), set.Spot("Wheelbarrow leaves", new(14, 0, lane)));
        barrow.lookTransform = set.Spot("Driver looks", new(9, 0, lane));
        List<GrowYourOwnVegetable> vegetables = [.. scene.sowingMounds.Select(mound => mound.vegetable)];
        barrow.vegetableAttachPoints.AddRange(vegetables.Select(vegetable => vegetable.topAttachPoint));
        foreach (var place in barrow.vegetableAttachPoints) place.snapDistance = .2f;
        foreach (var vegetable in vegetables)
        {
            (vegetable.wheelBarrow, vegetable.tottleSittingAttachPoint) = (barrow, barrow.sittingAttachPoint);
            vegetable.AddAttachPoints(barrow.vegetableAttachPoints.Where(place => place != vegetable.topAttachPoint));
            vegetable.AddHandsOf(scene.tottles);
            vegetable.Get<TapPlayBaseProp>()!.tottles = [.. scene.tottles.Select(tottle => tottle.gardener)];
        }
    }

    private static void HandOut(SetBuilder set, GrowYourOwnController scene)
    {
        var can = scene.wateringCan;
        List<TapPlayTottleBehaviour> players = [.. scene.tottles.Select(tottle => tottle.gardener)];
        (can.holdPosition, can.draggingPlane) = (HoldPosition.RightHand, new(0, 0, -3.6f));
        foreach (var tottle in scene.tottles)
        {
            tottle.wateringCanHoldPoint.meantFor = can;
            can.AddAttachPoint(tottle.wateringCanHoldPoint);
        }
        can.pouringWaterTargets = [.. scene.sowingMounds.Select(mound => mound.PouringTarget), .. scene.tottles.Cast<MabboTottle>()
            .Concat(scene.wheelBarrow.tottleDrivers).Select(tottle => tottle.Transform.InChildren<PouringTarget>()!)];
        can.Transform.Add<BaseSeekTapAction>(way => way.shouldRun = way.shouldTurnToCameraAfter = true);
        can.Transform.Add<BaseHoldableInteraction>();
        can.Transform.Add<TapPlayBaseProp>(tapPlay => tapPlay.tottles = players);

        // As far away as the water flies, and behind the beds, where one sees the gardener's face and nobody stands before it.
        Vector3[] places = [new(-2, 0, 2.85f), new(-3.4f, 0, 1.7f), new(1.55f, 0, 3.25f)];
        foreach (var (mound, place) in scene.sowingMounds.Zip(places))
        {
            var area = mound.Get<GrowYourOwnTapPlayArea>()!;
            area.tottles = players;
            mound.seekWateringTarget.Position = mound.Transform.Position + place;
            // The can is in the right hand: to hit the middle one aims a little to the left of it.
            mound.wateringLookTransform.Position += Vector3.Normalize(new(place.Z, 0, -place.X)) * .45f;
            scene.tapPlaySowingMounds.Add(area);
        }
    }

    private static void Plant(SetBuilder set)
    {
        foreach (var (x, y, size) in new[] { (-11.5f, 7.2f, 1), (-.5f, 7.6f, .8f), (9.5f, 7.0f, 1) })
            set.Place(DriftingCloud.Template, new(x, y, 16), yaw: 180, scale: size);
        set.Place(TappableTree.Of(Buildings.Shed(), lean: 1.2f, isPlant: false), new(-7.8f, 0, 6.4f), yaw: 180, scale: 1.3f);
        set.Place(Buildings.Fence(50), new(20, 0, 5.4f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Tree()), new(10.2f, 0, 4.2f), yaw: 180);
        // Beside the shed's door, and between the barrow and whoever waters the last bed: behind a head they would be a part of it.
        foreach (var (x, z, height) in new[] { (-9.5f, 3.7f, 2.6f), (-5.6f, 3.7f, 2.9f), (3.65f, 4.8f, 3.1f) })
            set.Place(TappableTree.Of(Plants.Sunflower(height), lean: 8), new(x, 0, z), yaw: 180);
        set.Place(TappableBush.Of(Plants.Bush(Palette.Leaf, Palette.Coral)), new(5.4f, 0, 4.4f), yaw: 180, scale: .9f);
        set.Place(TappableBush.Of(Plants.Bush()), new(-10.8f, 0, 2.4f), yaw: 180, scale: .9f);
        foreach (var (x, z, colour) in new[] { (-9.6f, -1.4f, Palette.Pink), (-8.0f, -3, Palette.White), (8.6f, -3, Palette.Pink),
            (9.8f, -.8f, Palette.White) })
            set.Place(TappableFlower.Of(Plants.Flower(colour)), new(x, 0, z), yaw: 180).Transform.Add<WalkObstacle>(flower => flower.size = new(.6f));
        foreach (var (x, z) in new[] { (-5.2f, -6.4f), (5.6f, -6.6f), (-8.0f, 1.2f), (8.0f, 1.6f) }) set.Place(Plants.Grass(), new(x, 0, z), yaw: 180);
    }
}
