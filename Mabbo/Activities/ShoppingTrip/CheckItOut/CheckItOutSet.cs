/*
 * Builds the checkout scene and wires its controller, which finds nothing by itself: its places,
 * props, figures, jobs and timers are assigned here. Build sets up the stage and then calls four
 * helpers whose order matters. Invite places the family and needs the till and the trolley; Fill
 * gives groceries and snacks to that family; Employ connects the jobs to the stand points and
 * snacks made before; Scan needs the toys from Fill. The helpers hand their results on through the
 * fields of the scene controller.
 */
using Mabbo.AI;
using Mabbo.Audio;
using Mabbo.Composable;
using Mabbo.Tottle.AI;
using static Mabbo.ShoppingTrip.CheckItOutSceneController;

namespace Mabbo.ShoppingTrip;

/// <summary>The checkout of the supermarket: from left to right the trolley, the belt with the till, and the basket for the tower.</summary>
public sealed class CheckItOutSet : SceneSet
{
    /// <summary>
    /// Depths shared with other classes, so that figures, belt and groceries stay in line with each
    /// other; trolleyLane serves the trolley, its obstacle and Daddy's place alike.
    /// </summary>
    private const float lane = CheckItOutParent.Lane, belt = CheckoutPlanes.BeltDepth, trolleyLane = 1.6f;
    /// <summary>The basket stands just before the belt; groceries rest where nobody sees them.</summary>
    private static readonly Vector3 basketPlace = new(4.87f, 0, -1.15f), atRest = new(0, -9, 4);
    /// <summary>Between it and the till.</summary>
    private static readonly Vector3 behindTrolley = new(-2.9f, 0, 2.9f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -16.8f), lookAt: new(0, 2.5f, 0), fieldOfView: 31);
        set.Light(ShopFloor.Light with { Backdrop = Sky.Outside });
        set.Title("ShoppingTrip/CIO_header");
        set.Loops(ambience: SFX.sho_ambience_scene03_loop, music: Music.sho_scene03_loop,
            AbstractSceneAudioPlayer.SceneEnvironment.Indoors, loudness: -1.5f).fourToThreeScreenCamOffset = 5.6f;

        // Its Awake reads the four hobbins and hiddenGroceryPoint, and its Start the groceries and
        // the basket, so these have to be assigned before those run.
        var scene = set.Place<CheckItOutSceneController>();
        var shelves = CheckItOutShop.Build(set);
        scene.conveyorTransform = set.Place(CheckItOutConveyor.Template, new(0, 0, belt));
        var till = scene.till = set.Place(CheckItOutTill.Template, new(CheckItOutConveyor.ScannerAt, 0, 1.75f));
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 30)));

        scene.trolley = set.Place(CheckItOutTrolley.Template, new(-6.3f, Trolley.HANDLE, trolleyLane), yaw: 90);
        // The trolley's own point, so the waiting grocery comes along when Daddy pushes the
        // trolley in.
        scene.hiddenGroceryPoint = scene.trolley.groceryPoint;
        scene.basket = set.Place(CheckItOutBasketProp.Template, basketPlace);
        scene.basket.draggingPlane = basketPlace;
        // The tower belongs to the basket: whoever carries the basket home carries the tower too.
        scene.wobblingTower = scene.basket.wobblingTower;
        scene.basketStartPoint = set.Spot("Basket", basketPlace);

        // Tilted by -40 degrees, and given to the children, groceries and snacks as their
        // dragOverrideTransform.
        var low = set.Spot("Nearer the lower", new(0, CheckoutPlanes.High, -1));
        low.EulerAngles = new(-40, 0, 0);
        Invite(set, scene, low);
        set.Place<WalkableGround>("Floor", new(0, 0, -2.15f)).With(ground => (ground.width, ground.depth, ground.margin) = (40, 13.2f, .25f));
        // The basket is not among these; it has an obstacle of its own behind it, and a footprint
        // that the controller switches off for the way home.
        set.WalkAround([scene.conveyorTransform, till, .. shelves]);
        // Only where it is parked: Daddy pushes it before him.
        set.Place<WalkObstacle>("Place of the trolley", new(-5.15f, 0, trolleyLane)).size = new(3.5f, Trolley.WIDTH);
        // The till is thinner than a head: whoever went close behind it would look out of its screen.
        set.Place<WalkObstacle>("Behind the till", till.Transform.Position with { Z = lane + .2f }).size = new(1.9f, 1);
        // Who goes past the basket passes before it: behind it Tobble stands in the way.
        set.Place<WalkObstacle>("Behind the basket", new(5.4f, 0, .65f)).size = new(1);
        // Daddy passes behind them. Farther to the right Tobble would hide Mummy, who comes round the belt there.
        scene.mummyForegroundPoint = set.Spot("Before the belt", new(-.3f, 0, -4.1f));
        scene.tobbleForegroundPoint = set.Spot("Beside Mummy", new(-2.3f, 0, -3.5f));
        // Nearer to the child: on the way there one sees their faces.
        scene.offscreenPoint = set.Spot("Way home", new(14, 0, -6));
        // At depth -2.2, while the others leave at -6: Daddy walks farther from the camera than
        // they do.
        scene.basketWayHome = set.Spot("Way home behind them", new(14, 0, -2.2f));
        scene.groceryHidePoint = set.Spot("Groceries at rest", atRest);
        scene.propReturnToScreenPoint = set.Spot("Back on the belt", new(-2.2f, 2.6f, belt));

        // Keep this order: Fill reads the four figures, Employ the props of returnSnackJob, and
        // Scan the toys of both fetch jobs.
        Fill(set, scene, low);
        Employ(set, scene);
        Scan(set, scene, till);

        // At depth -9.2 the doors stand between the camera at -16.8 and everything the family
        // does, so closed they can cover the reset.
        var doors = set.Place(CheckItOutDoors.Template, new(0, 4.1f, -9.2f));
        // Mind the names: revealDoorTimer closes the doors at the end of a round, and
        // hideDoorTimer opens them after the reset.
        scene.revealDoorTimer = Timer("Doors close", 1.7f, doors.Close);
        scene.hideDoorTimer = Timer("Doors open", .6f, doors.Open);

        // Makes a timer that calls the given action when its time is up; nothing starts it here,
        // the controller does so with Perform.
        OnTimerEngineEvent Timer(string name, float seconds, Action then)
        {
            var timer = set.Place<OnTimerEngineEvent>(name);
            (timer.defaultDuration, timer.onTimeout) = (seconds, then);
            return timer;
        }
    }

    private static void Invite(SetBuilder set, CheckItOutSceneController scene, Transform low)
    {
        var overBelt = set.Place<BoxCollider>("Over the belt", new(0, 0, belt));
        // Box over the whole counter: the middle of its two ends, and their distance as width.
        // Ends at -2 and 4 would give centre 1 and width 6. In height it reaches from .5 to 9.5.
        overBelt.Center = new((CheckItOutConveyor.CounterLeft + CheckItOutConveyor.CounterRight) / 2, 5, 0);
        overBelt.Size = new(CheckItOutConveyor.CounterRight - CheckItOutConveyor.CounterLeft, 9, CheckItOutConveyor.Width);
        overBelt.IsTrigger = true;

        scene.zindle = Child(Hobbins.Zindle, new(6.7f, 0, -.7f), yaw: 200);
        scene.tobble = Child(Hobbins.Tobble, new(3.3f, 0, -.8f), yaw: 165);
        scene.mummy = Parent<CheckItOutParent>(Hobbins.Mummy, new(1.2f, 0, lane), yaw: 175, out scene.mummyHobbinStandPoint);
        scene.daddy = Parent<CheckItOutTrolleyDriver>(Hobbins.Daddy, new(-7.3f, 0, trolleyLane), yaw: 160, out scene.daddyHobbinStandPoint);
        // Behind the till there is room for one: they go back one after the other.
        WaitsFor(scene.daddy.fig, scene.mummyHobbinStandPoint);
        // The same rule the other way round: Daddy's place looks at whether Mummy is walking, hers
        // at whether he is.
        WaitsFor(scene.mummy.fig, scene.daddyHobbinStandPoint);

        // Holds because Daddy was made as a CheckItOutTrolleyDriver just above; another type there
        // would make this cast throw.
        var driver = (CheckItOutTrolleyDriver)scene.daddy.fig;
        // The hand that pushes is made known to the trolley and reserved for it.
        scene.trolley.AddAttachPoint(driver.trolleyHoldPoint);
        driver.trolleyHoldPoint.meantFor = scene.trolley;
        // First throws when the figure has no hold point for both hands, so a model without one
        // fails here and not on the way home.
        scene.daddyHobbinBasketHoldPoint = driver.AllInChildren<PropHoldPoint>().First(hand => hand.HoldPosition == HoldPosition.BothHands);

        // Makes a child with its place, and enters its stand point in childStandPoints, where
        // ComeBack looks it up by its figure. The same spot and yaw go into the Hobbin, from which
        // ResetScene puts the child back.
        Hobbin Child(Figure figure, Vector3 at, float yaw)
        {
            var child = set.Figure<CheckItOutChild>(figure, at, yaw);
            (child.conveyorBounds, child.dragOverrideTransform) = (overBelt, low);
            FindsItsWay(child);
            child.Transform.Add<HeldPropTapComponent>();
            // It rides on the belt, and kicks nothing about.
            child.Transform.Add<Body>(body => body.IsKinematic = true);
            // A trigger, like the parents' capsules: it reports who touches it, but pushes nobody
            // aside.
            child.Get<CapsuleCollider>()!.IsTrigger = true;
            var home = set.Spot($"{figure.Name}'s place", at);
            scene.childStandPoints.Add(child.home = CallBack(child, home));
            // A step beside it the tower hides a face.
            child.home.distanceThreshold = .6f;
            return new(child, home, new(0, yaw, 0));
        }

        // Makes a parent of the wanted type. The stand point goes out separately, since the
        // controller keeps one field for each parent and no list as for the children.
        Hobbin Parent<T>(Figure figure, Vector3 at, float yaw, out TottleStandPoint standing) where T : CheckItOutParent, new()
        {
            var parent = set.Figure<T>(figure, at, yaw);
            parent.till = scene.till;
            FindsItsWay(parent);
            parent.Transform.Add<HeldPropTapComponent>();
            parent.Get<CapsuleCollider>()!.IsTrigger = true;
            var place = set.Spot($"{figure.Name}'s place", at);
            standing = CallBack(parent, place);
            return new(parent, place, new(0, yaw, 0));
        }

        // Whoever is left alone somewhere else would hide the belt, or what lies on it.
        TottleStandPoint CallBack(MabboTottle figure, Transform place)
        {
            // Joins figure, place and the camera as the point to look at; distanceThreshold keeps
            // its default unless the caller changes it, as Child does.
            var standing = set.Place<TottleStandPoint>($"{figure.Name} is called");
            (standing.tottle, standing.standPoint, standing.lookPoint) = (figure, place, Camera.Main);
            return standing;
        }

        // True when the owner of the place is farther from it than the threshold while the other
        // one is not walking. With a threshold of 1 and Mummy 3 away from her place, it is true
        // while Daddy stands and false while he walks. Being a lambda, it is worked out afresh
        // whenever it is asked.
        static void WaitsFor(MabboTottle other, TottleStandPoint standing) => standing.isInTheWay = () =>
            Vector3.Distance(standing.tottle.Transform.Position, standing.standPoint.Position) > standing.distanceThreshold
            && other.CurrentState is not AbstractWalkingState;

        // The walker moves the figure over the ground, and the agent steers through it, so the two
        // are added together and in this order.
        static void FindsItsWay(MabboTottle figure)
        {
            var walker = figure.Transform.Add<GroundWalker>();
            figure.Transform.Add<NavmeshAiAgent>(agent => agent.agent = walker);
        }
    }

    private static void Fill(SetBuilder set, CheckItOutSceneController scene, Transform low)
    {
        MabboTottle[] family = [scene.zindle.fig, scene.tobble.fig, scene.mummy.fig, scene.daddy.fig];
        var teddy = Thing(CheckItOutGroceries.Teddy, atRest);
        var dino = Thing(CheckItOutGroceries.Dino, atRest);
        // The toys are listed with the groceries, so the shuffle may deal them into the trolley
        // and they too count on the tower.
        scene.groceries = [.. CheckItOutGroceries.Groceries.Select(one => Thing(one, atRest)), teddy, dino];

        scene.fetchTeddyJob = set.Place<FetchToyJob>("Zindle fetches her teddy");
        scene.fetchDinoJob = set.Place<FetchToyJob>("Tobble fetches his dinosaur");
        (scene.fetchTeddyJob.toy, scene.fetchDinoJob.toy) = (teddy, dino);
        // One spot for both children, before the trolley and nearer to the camera than the belt.
        scene.fetchTeddyJob.fetchTransform = scene.fetchDinoJob.fetchTransform = set.Spot("Before the trolley", new(-2.2f, 0, -1.6f));

        Vector3 snacksPlace = new(-16.5f, 0, lane);
        var pantry = set.Spot("Snacks", snacksPlace);
        // Kept out of scene.groceries, so SetupGroceries neither deals them into the trolley nor
        // hides them.
        List<CheckItOutProp> snacks = [.. CheckItOutGroceries.Snacks.Select((one, i) => Thing(one, snacksPlace))];
        var fetch = scene.fetchSnackJob = set.Place<FetchSnackJob>();
        fetch.props = snacks;
        fetch.fetchPoint = set.Spot("Beyond the picture", new(-15, 0, 3.4f));
        fetch.returnPoint = set.Spot("Beside the belt", behindTrolley);
        fetch.dropPoint = set.Spot("Snack drops", new(-2.2f, 1.9f, belt));
        var back = scene.returnSnackJob = set.Place<RemoveSnackJob>();
        // The same list that fetchSnackJob has, not a copy: what Daddy may bring is what Mummy may
        // take back.
        back.props = snacks;
        back.startPoint = scene.mummyHobbinStandPoint.standPoint;
        back.returnPoint = set.Spot("Snacks go back", new(.6f, 0, lane));
        back.snackTub = set.Place(CheckItOutShop.SnackTub, CheckItOutShop.PlaceForSnacks, yaw: 180);
        // Also the spot where the snacks were placed at first, at X -16.5.
        back.propHidePoint = pantry;

        // Places a grocery, toy or snack and tells it about the tower, both children and the hands
        // of the whole family. It needs scene.wobblingTower and the figures, hence its place after
        // Invite.
        CheckItOutProp Thing(Template<CheckItOutProp> template, Vector3 at)
        {
            var prop = set.Place(template, at, yaw: 180);
            (prop.dragOverrideTransform, prop.wobblingTower, prop.children) = (low, scene.wobblingTower, [scene.zindle.fig, scene.tobble.fig]);
            prop.AddHandsOf(family);
            // What lies under a button cannot be fetched.
            prop.Transform.Add<UIBlockingProp>().OnBlocked += _ => prop.DropFrom(scene.propReturnToScreenPoint);
            return prop;
        }
    }

    private static void Employ(SetBuilder set, CheckItOutSceneController scene)
    {
        // Daddy's way of unpacking: from the waiting point in the trolley to a drop above the
        // start of the belt. Its stand point is used again below for Mummy's work at the trolley.
        var unpack = scene.unpackPropJob = set.Place<UnpackPropJob>();
        (unpack.attachPoint, unpack.standPoint, unpack.dropPoint) =
            (scene.hiddenGroceryPoint, set.Spot("Beside the trolley", behindTrolley), set.Spot("Start of the belt", new(-2.2f, 1.6f, belt)));

        var toss = scene.throwJob = set.Place<CheckItOutThrowPropJob>();
        // Reaches from X .4 to 2.6, so the point "Packed" at 1.9 lies within its width.
        toss.propArea = Area("End of the belt", new(1.5f, 1.3f, belt), new(2.2f, 1, 1.2f));
        toss.snacksToBeReturned = scene.returnSnackJob.props;
        toss.returnSnackJob = scene.returnSnackJob;
        toss.wobblingTower = scene.wobblingTower;
        toss.standPoint = scene.mummyHobbinStandPoint.standPoint;
        toss.catchers = [scene.tobble.fig, scene.zindle.fig];

        var pickUp = scene.frontPickupJob = set.Place<PickUpPropJob>();
        // A flat box over the floor, 22 wide and .6 high, from depth -6.6 to .6. Snacks, basket
        // and trolley may lie or stand in it too, and are therefore excluded.
        pickUp.propArea = Area("Floor", new(0, .3f, -3), new(22, .6f, 7.2f));
        (pickUp.shouldRun, pickUp.shouldTurnToCameraOnComplete, pickUp.excludedProps) =
            (true, true, [.. scene.returnSnackJob.props, scene.basket, scene.trolley]);

        var jobs = scene.tillJobs = set.Place<CheckItOutJobController>();
        // On the cap, which does not run; and what drops onto the belt comes down beside it.
        var beltStart = set.Place<AttachPoint>("Ready to be scanned", new(CheckItOutConveyor.Left - .05f, CheckItOutConveyor.Top + .06f, belt), yaw: 180);
        // Placed under the till, so it belongs to the till and moves with it.
        var scale = set.Place<AttachPoint>("Scanned", CheckItOutTill.Scales, yaw: 180, under: scene.till);
        var packed = set.Place<AttachPoint>("Packed", new(1.9f, CheckItOutConveyor.Top + .1f, belt), yaw: 180);
        var byTrolley = unpack.standPoint;
        var byTill = set.Spot("At the till", new(.5f, 0, lane + .4f));
        var byEnd = set.Spot("At the end of the belt", new(1.8f, 0, lane));
        // Three jobs hand a grocery along: trolley to beltStart, beltStart to scale, scale to
        // packed. The last point of one is the first of the next, so a point changed in one job
        // must be changed in its neighbour too.
        jobs.unpackingJob = set.Place<RepositionPropJob>("Unpacking");
        (jobs.unpackingJob.firstPointData, jobs.unpackingJob.finalPointData) =
            (new(scene.hiddenGroceryPoint, byTrolley, .33f, false), new(beltStart, byTrolley, .33f, false));
        jobs.scanningJob = set.Place<CheckItOutScanItemJob>("Scanning");
        (jobs.scanningJob.firstPointData, jobs.scanningJob.finalPointData, jobs.scanningJob.scannerPoint) =
            (new(beltStart, byTrolley, .33f, false), new(scale, byTill, .33f, false), byTill);
        jobs.packingBoxJob = set.Place<RepositionPropJob>("Packing");
        (jobs.packingBoxJob.firstPointData, jobs.packingBoxJob.finalPointData) = (new(scale, byTill, .33f, false), new(packed, byEnd, .33f, false));

        ColliderEvents Area(string name, Vector3 at, Vector3 size)
        {
            var area = set.Place<ColliderEvents>(name, at);
            area.Transform.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (size, true));
            return area;
        }
    }

    private static void Scan(SetBuilder set, CheckItOutSceneController scene, CheckItOutTill till)
    {
        // Stands across the belt at ScannerAt and is only .2 thick, so things are noticed one
        // after the other as they ride through.
        var scanner = set.Place<CheckItOutScanner>("Scanner", new(CheckItOutConveyor.ScannerAt, 1.4f, belt));
        scanner.Transform.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new(.2f, 1.3f, 1.2f), true));
        (scanner.teddy, scanner.dino) = (scene.fetchTeddyJob.toy, scene.fetchDinoJob.toy);
        // CheckItOutScanner picks one of these four by comparing what enters with teddy and dino,
        // and the till shows the matching picture .1 seconds later.
        scanner.teddyScanEvent = Then(till.ShowTeddy);
        scanner.dinoScanEvent = Then(till.ShowDino);
        scanner.groceryScanEvent = Then(till.ShowGrocery);
        scanner.tottleScanEvent = Then(till.ShowTottle);

        OnTimerEngineEvent Then(Action show) => scanner.Transform.Add<OnTimerEngineEvent>(timer => (timer.defaultDuration, timer.onTimeout) = (.1f, show));
    }
}
