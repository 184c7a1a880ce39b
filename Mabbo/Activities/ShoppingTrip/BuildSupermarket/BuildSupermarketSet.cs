/*
 * Lays out the scene in which children build their own shop. Build goes from camera, light and
 * sound to the controller and the brick board, then to the plate, the barrow, both children and
 * the cloud of toys. That order counts: the children and the cloud are handed the board, and the
 * controller gets its references from things already placed. Child prepares one figure and enters
 * it on the board, while Toys and Bricks list what the cloud offers.
 */
using Mabbo.AI;
using Mabbo.Tottle.AI;
using Mabbo.UI;
using static Mabbo.BrickBuildingHeldProp;
using static Mabbo.BuildingBrick;
using static Mabbo.BuildComponent;
using static Mabbo.UI.CloudDispenserUIElement;

namespace Mabbo.ShoppingTrip;

/// <summary>The square before the great shop: a plate for a small one, the children to both sides of it, and a barrow.</summary>
public sealed class BuildSupermarketSet : SceneSet
{
    /// <summary>Before the plate, where nobody stands in the shop.</summary>
    private const float lane = -2;

    private static readonly uint[] colours = [Palette.Sunflower, Palette.Sky, Palette.Coral, Palette.Lavender, Palette.Teal];

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.6f, -23), lookAt: new(0, 4.7f, 0));
        set.Light(Moods.Garden with { Backdrop = Sky.Clear });
        set.Title("ShoppingTrip/BYOS_header");
        var transition = set.Loops(ambience: SFX.sho_ambience_scene02_loop, music: Music.sho_buildyourown_loop);
        transition.fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<BuildASupermarketSceneController>();
        var board = set.Place<BrickBuildingController>("Board");
        // The centre lies at -1 and the height is 2, so the top is at 0, the height at which
        // children, plate and barrow are placed.
        set.Place<BoxCollider>("Ground").With(ground => (ground.Center, ground.Size) = (new(0, -1, 0), new(60, 2, 20)));
        // What rolls towards the child stays in the picture. Nothing lands so high, and so deep a wall presses no trolley into the ground.
        set.Place<BoxCollider>("Lower edge").With(edge => (edge.Center, edge.Size) = (new(0, 0, -10.3f), new(60, 40, 10)));
        var plate = set.Place(BuildingPlate.Of(8, Palette.Leaf), new(-.8f, 0, 0));
        board.basePlates = [plate];
        board.anchoredBricks.Add(set.Place(BuildASupermarketWheelBarrow.Template, new(8.4f, 0, .4f)));

        var square = set.Place<AgentBounds>("Square", new(0, 0, -2.6f));
        (square.width, square.depth) = (13, 3);
        // Where a trolley stands, others walk around it.
        set.Place<WalkableGround>("Pavement", new(0, 0, -2.9f)).With(ground => (ground.width, ground.depth, ground.margin) = (40, 4.3f, .25f));
        scene.zindle = Child(set, board, square, Hobbins.Zindle, -6.8f, VO.emb_zindle_fun);
        scene.tobble = Child(set, board, square, Hobbins.Tobble, 4.7f, VO.emb_tobble_fun_woohoo);

        // Positions 0 and 2 count on the order in Toys: the drawer comes first and the trolley
        // third. Whoever moves a row there has to change these numbers too.
        var cloud = set.CloudFor(board, scene, transition, Toys());
        scene.brickBuildingDispenser = cloud;
        (scene.firstElementToSpawn, scene.trolleyElement) = ((BrickBuildingUIElement)cloud.UIElements[0], (BrickBuildingUIElement)cloud.UIElements[2]);
        // Of the plate's places for a brick of type Four, the one nearest to the plate's own
        // middle. If two are equally near, the first one wins; without a variation of type Four,
        // First throws.
        scene.middleAttachPoint = plate.attachPointVariations.First(places => places.BaseTypeID == BaseType.Four).BuildAttachPoints
            .MinBy(point => MathF.Abs(point.Transform.LocalPosition.X))!;

        scene.beforePlate = set.Spot("Before the plate", new(-3.2f, 0, lane));
        scene.besidePlate = set.Spot("Beside the plate", new(-6.2f, 0, lane));

        ShopFront.Build(set);
    }

    /// <summary>
    /// The two far spots lie at x -40 and 40 and z -30, behind the camera. From the middle of the
    /// lane that is a turn of about 55 degrees away from it, and a few steps aside change this
    /// little.
    /// </summary>
    private static BuildASupermarketTottle Child(SetBuilder set, BrickBuildingController board, AgentBounds square, Figure figure, float x, string flick)
    {
        var child = set.Figure<BuildASupermarketTottle>(figure, new(x, 0, lane));
        (child.flickAudio, child.draggingPlane) = (flick, new(0, 0, lane));
        (child.halfLeft, child.halfRight) = (set.Spot("Half to the left", new(-40, 0, -30)), set.Spot("Half to the right", new(40, 0, -30)));
        // A child gives things to somebody, not to a hand.
        foreach (var hand in child.AllInChildren<PropHoldPoint>(withInactive: true)) hand.snapDistance = .15f;
        // The same kinds and the same hold as in the template of Grocery. Whatever is missing in
        // Grocery.All is not registered here.
        foreach (var grocery in Grocery.All) child.Holds(grocery.Kind, HoldPosition.EitherHand);
        child.Transform.Add<SteeredAiAgent>(agent => agent.Bounds = square);
        var component = child.Get<BuildComponentTottle>()!;
        // One and the same component goes into both lists.
        board.permenentTottles.Add(component);
        board.looseBricks.Add(component);
        return child;
    }

    private static IEnumerable<Spawnable[]> Toys() =>
    [
        [ShopFittings.Drawer], [ShopFittings.Shelf], [BuildASuperMarketTrolley.InCloud], [Grocery.Melon, Grocery.Milkshake, Grocery.Cupcake, Grocery.Pumpkin],
        [ShopFittings.Freezer], [ShopFittings.Till], [ShopFittings.Awning],
        [ShopFittings.IceCream], [ShopFittings.Flower], [Grocery.Bread], Bricks(Four, 0), Bricks(Two, 1), Bricks(Arch, 2), Bricks(One, 3),
    ];

    /// <summary>One kind in all colours, beginning with the given one.</summary>
    private static Spawnable[] Bricks(Func<uint, BuildingBrick> kind, int first) =>
        [.. Enumerable.Range(first, colours.Length).Select(turn => kind(colours[turn % colours.Length]))
            .Select(brick => new Spawnable(brick.Template, brick.Picture))];
}
