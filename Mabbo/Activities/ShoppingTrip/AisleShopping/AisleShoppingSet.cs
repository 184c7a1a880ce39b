/*
 * Builds the supermarket aisle and wires its parts together by filling their fields. Build sets
 * the camera, light and sound, places the scene controller, Daddy, the two children and the
 * trolley, then hands the controller to PlaceGame, which adds shelves, puddle, shopping list and
 * item sequence. The scene controller is the meeting point: PlaceGame reads the trolley and the
 * children from it, so they have to be placed before it is called. Several parts refer to each
 * other, so they are created first and joined afterwards.
 */
using Mabbo.Audio;
using Mabbo.Composable;
using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>An aisle of the supermarket that passes by: shelves full of food, and before them Daddy with the trolley and a child with the list.</summary>
public sealed class AisleShoppingSet : SceneSet
{
    /// <summary>
    /// Where a child waits out of the picture, measured sideways; Tobble also starts here.
    /// </summary>
    private const float beyondPicture = 12.6f;

    private static readonly Vector3 parking = new(-2.5f, Trolley.HANDLE, AisleShelves.LANE);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17.4f), lookAt: new(0, 2.75f, 0));
        set.Light(ShopFloor.Light);
        set.Title("ShoppingTrip/SS_header");
        set.Loops(ambience: SFX.sho_ambience_scene01_loop, music: Music.sho_scene01_loop, environment: AbstractSceneAudioPlayer.SceneEnvironment.Indoors,
            loudness: -1);
        set.Place(ShopFloor.Wall);

        var scene = set.Place<AisleStyleSceneController>();
        var walking = scene.walkInPlaceController = set.Place<AisleStyleWalkInPlaceController>();
        walking.rightSide = set.Spot("Where all are going", new(10.6f, 0, AisleShelves.LANE - 5.65f));
        scene.returnPoint = set.Spot("Back here", new(2.4f, 0, AisleShelves.LANE));
        // The doors are looked up when the 22 seconds are over, not now. So scene.doorsObject may
        // still be empty at this point, but must hold a ShopDoors by then.
        var doorTimer = scene.hideDoorsTimer = set.Place<OnTimerEngineEvent>("Doors are out of sight");
        (doorTimer.defaultDuration, doorTimer.onTimeout) = (22, () => scene.doorsObject.Get<ShopDoors>()!.Leave());

        scene.daddy = set.Figure<AisleStyleDaddy>(Hobbins.Daddy, new(-5.4f, 0, AisleShelves.LANE), yaw: 150);
        scene.daddy.onScreenPoint = set.Spot("Daddy's place", new(-3.4f, 0, AisleShelves.LANE));
        scene.zindle = Child(set, Hobbins.Zindle, new(3.9f, 0, AisleShelves.LANE), home: 3.9f);
        // Tobble has the same home as Zindle, 3.9, but starts at 12.6, so at first only one child
        // stands there.
        scene.tobble = Child(set, Hobbins.Tobble, new(beyondPicture, 0, AisleShelves.LANE), home: 3.9f);
        var trolley = scene.trolley = set.Place(AisleStyleTrolley.Template, parking, yaw: 111);
        foreach (var tottle in new AisleStyleTottle[] { scene.daddy, scene.zindle, scene.tobble }) tottle.trolley = trolley;
        // Handlebar and trolley are told of each other, one line for each direction.
        // AisleStyleDaddy.TakeBody creates the handlebar, so Daddy must have his body by now.
        scene.daddy.handlebar.meantFor = trolley;
        trolley.AddAttachPoint(scene.daddy.handlebar);
        trolley.draggingPlane = new(0, 0, AisleShelves.LANE);
        PlaceGame(set, scene);
    }

    private static AisleStyleZindle Child(SetBuilder set, Figure figure, Vector3 at, float home)
    {
        var child = set.Figure<AisleStyleZindle>(figure, at, yaw: 180);
        child.onScreenPoint = set.Spot($"{figure.Name}'s place", new(home, 0, AisleShelves.LANE));
        child.offscreenPoint = set.Spot($"{figure.Name} waits here", new(beyondPicture, 0, AisleShelves.LANE));
        return child;
    }

    private static void PlaceGame(SetBuilder set, AisleStyleSceneController scene)
    {
        var places = set.Place<AisleStyleShelfAttachPointCollection>();
        var toys = scene.toyController = set.Place<AisleStyleToyController>();
        // Takes the places and the toy controller, so both are made before it. Puddle and warning
        // hang on the parallax elements it returns.
        var aisle = AisleShelves.Build(set, scene, places, toys);

        var basket = scene.trolley.itemPoint;
        var shopper = scene.shopperController = set.Place<AisleStyleGroceryShopperController>();
        (shopper.trolleyAttachPoint, shopper.trolleyThrowPoint, shopper.catchPoint) = (basket, set.Spot("Before the trolley"), set.Spot("Before the shelf"));
        (shopper.sceneCheckObject, shopper.shoppers) = (scene, [scene.zindle, scene.tobble]);

        // Puddle and warning go under the same element, so they keep their distance as it passes:
        // the warning is 1.4 to the left and 2.2 nearer the camera.
        var wet = set.Place(SplashPuddleTrigger.Template, new(-4.5f, 0, AisleShelves.LANE), under: aisle.parallaxingElements[2]);
        foreach (var child in shopper.shoppers) wet.AddCollider(child.Get<CapsuleCollider>()!, small: true, large: false);
        // Whoever stands in the puddle, and his trolley, do not hide the warning. Before somebody it covers only the boots.
        var warning = set.Place<AttachPoint>("Beside the puddle", new(-5.9f, 0, AisleShelves.LANE - 2.2f), under: aisle.parallaxingElements[2]);
        var cone = set.Place(AisleStylePuddleCone.Template);
        (cone.startAttachPoint, cone.shopperController) = (warning, shopper);

        var game = scene.sequenceController = set.Place<SequenceController>();
        var list = scene.checklistController = set.Place<AisleStyleChecklistController>();
        list.sequenceController = game;
        // Has to come before the next line, which already reads list.checklistHideablePanel.
        set.ShoppingList(scene, list);
        (scene.checklistPanel, scene.checklistButton) = (list.checklistHideablePanel, list.checklistHideablePanel.checklistButton.Transform);

        var lists = set.Place<AisleStyleSequenceProvider>();
        (lists.ids, lists.shelfAttachPointCollection) = ([.. ListedGrocery.All.Select(one => one.ID)], places);
        var setup = set.Place<AisleStyleSequenceSetup>();
        (setup.checklistController, setup.shelfAttachPointCollection, setup.shopperController) = (list, places, shopper);
        // Taken from the same source as the provider's IDs, so each ID it can put on the list has
        // a template here.
        setup.sequenceItems = [.. ListedGrocery.All.Select(one => one.Template)];
        var restocking = set.Place<AisleStyleRestocking>();
        (restocking.passing, restocking.list, restocking.setup) = (scene.parallaxingController, list, setup);
        var receiver = set.Place<AisleStyleSequenceItemReceiver>();
        (receiver.sequenceController, receiver.checklistController, receiver.trolleyAttachPoint) = (game, list, basket);
        var end = set.Place<AisleStyleSequenceCloseDown>();
        end.checklistController = list;
        // List and receiver already point at the sequence controller; now it gets its helpers in
        // return, which closes the circle.
        game.sequenceProvider = lists;
        game.sequenceSetup = setup;
        game.itemReceiver = receiver;
        game.sequenceCloseDown = end;
        toys.zindle = scene.zindle;
        // Teddy and dinosaur carry the same ID, so code that goes by the ID cannot tell them
        // apart.
        toys.teddyTemplate = AisleStyleSequenceItem.Of(Toys.Teddy(), SequenceItemID.L, size: 1);
        toys.dinoTemplate = AisleStyleSequenceItem.Of(Goods.Dinosaur, SequenceItemID.L, size: .8f);
    }
}
