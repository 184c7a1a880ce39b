/*
 * Lays out the market stall in code and gives the controller what it works with. Build places the
 * carts, the bench and the puddle first, because its local function Figure passes their attach
 * points to each figure. Then come the figures with their stand, leave and entry points, and last
 * the background, from which the controller's tappable things are gathered.
 */
using Mabbo.Tottle.AI;

namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Market day in Grandpa's garden. From left to right: Grandpa, the two carts, Zindle, and the customer before the bench.</summary>
public sealed class MarketStallSet : SceneSet
{
    /// <summary>All walk between the carts and Zindle: over her hat one sees who it is.</summary>
    private const float lane = -.8f, zindlesLane = -2;

    /// <summary>
    /// The camera looks from z = -18 towards larger z, so Zindle at -2 is nearest, walkers at -.8
    /// pass behind her, and the carts at 1.5 stand behind them.
    /// </summary>
    private static readonly Vector3 cartsPlace = new(-2.3f, 0, 1.5f), zindlesPlace = new(2.5f, 0, zindlesLane), customersPlace = new(4.8f, 0, lane);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.3f, -18), lookAt: new(0, 3.3f, 0));
        set.Light(Allotment.Light);
        set.Title("GrandpaHobbinsGarden/MS_header");
        set.Loops(ambience: SFX.tqw_ambience_scene_02_loop, music: Music.tqw_02_zindle_shopkeeper, loudness: -1).fourToThreeScreenCamOffset = 6;

        var scene = set.Place<MarketStallSceneController>();
        set.Place(SkyBirds.CarrotThief, new(0, 7.1f, 11), scale: 1.1f).activeSceneCheckObject = scene;
        scene.foodThoughtMappings = MarketFoods.Place(set);
        var carts = scene.carts = set.Place(ZindleShopKeeperCarts.Template, cartsPlace);
        // Restock shuffles these and pairs them with the trays: what is left over stays out of
        // that harvest, and with too few the last trays would get nothing new.
        carts.foodProps = [.. MarketFoods.Harvest];
        (carts.cartPoint, carts.cartLeavePoint, carts.cartEntryPoint) =
            (set.Spot("Carts' place", cartsPlace), set.Spot("Carts leave", cartsPlace), set.Spot("Carts come", cartsPlace));

        var bench = set.Place(GardenBench.Template, new(7.6f, 0, 2.2f), yaw: 180);
        set.WalkAround(carts, bench);
        // Whoever stands in it leaves the customer's face free.
        scene.puddleJumping = set.Place(PuddleAttachPointJumping.Of(3.6f, 1.5f, -.75f, .75f), new(.3f, 0, -3.2f));

        scene.zindle = Figure<ZindleShopKeeperZindle>(GardenFolk.Zindle, zindlesPlace, yaw: 190);
        scene.grandpa = Figure<ZindleShopKeeperGrandpa>(GardenFolk.Grandpa, new(-6.7f, 0, lane), yaw: 165);
        // The spread runs the Select at once, so all customers exist before the list of eaters
        // below is put together.
        scene.customers = [.. new[] { Friends.Lomira, GardenFolk.Tobble, Friends.MissPimble, Friends.Fennick, Friends.Velka }.Select(figure =>
        {
            // Each customer looks for a free seat on the same bench, and compares a roof's x with
            // that of the carts to put its thought on the outer side.
            var customer = Figure<ZindleShopKeeperCustomer>(figure, new(12, 0, lane), yaw: -90);
            (customer.possibleSeats, customer.carts) = (bench.seats, carts.Transform);
            set.StandPoint(customer, customersPlace);
            return customer;
        })];
        // Restock passes this list to each new prop as the hands that can take it, so it must be
        // filled before a harvest is laid out.
        carts.eaters = [scene.zindle, scene.grandpa, .. scene.customers];

        scene.zindleStandPoint = set.StandPoint(scene.zindle, zindlesPlace);
        // Same numbers as where he is placed above, so change both together.
        scene.grandpaStandPoint = set.StandPoint(scene.grandpa, new(-6.7f, 0, lane));
        (scene.grandpaLeavePoint, scene.grandpaEntryPoint) = (set.Spot("Grandpa leaves", new(-12, 0, lane)), set.Spot("Grandpa comes", new(-12, 0, lane)));
        (scene.customerStandPoint, scene.customerLeavePoint, scene.customerEntryPoint) = (set.Spot("Customer's place", customersPlace),
            set.Spot("Customer leaves", new(12, 0, lane)), set.Spot("Customer comes", new(12, 0, lane), yaw: -90));

        // Call it only after scene.puddleJumping is set, as its attach points are read here.
        T Figure<T>(Figure figure, Vector3 at, float yaw) where T : ZindleShopKeeperTottle, new()
        {
            var one = set.Figure<T>(figure, at, yaw);
            one.Transform.Add<SteeredAiAgent>();
            if (one is ZindleShopKeeperGrandpa) one.Transform.Add<TottleCollisionHandler>();
            one.AddAttachPoints([.. carts.roofAttachPoints, .. bench.seats, .. scene.puddleJumping.attachPoints]);
            return one;
        }

        Allotment.Behind(set, hasBeds: false);
        foreach (var (x, z, height) in new[] { (2.9f, 4.2f, 4.4f), (3.9f, 4.7f, 3.5f) })
            set.Place(TappableTree.Of(Plants.Sunflower(height), lean: 7), new(x, 0, z), yaw: 180);
        // From the gable of the greenhouse to the roof of the shed.
        set.Place(TappableTree.Of(Buildings.Bunting(7.5f, 9, sag: .25f), lean: 1.5f, isPlant: false), new(-.85f, 4.9f, 7), yaw: 180, scale: 1.45f);
        // This finds only what is already placed: a tree added further down would be missing from
        // the list.
        scene.tappableTrees = [.. set.Scene.FindAll<TappableTree>()];
        scene.otherBackgroundTappables = [set.Place(TappableBush.Of(Plants.Bush()), new(10.8f, 0, 3.4f), yaw: 180), bench];
        set.Place(Allotment.Ground(set, (new(0, -2.2f), new(22, 9))));
        set.Place(TappableLawn.Template);
    }
}
