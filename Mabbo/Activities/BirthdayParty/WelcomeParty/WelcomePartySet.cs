/*
 * Builds the room of the welcome party and hands its pieces to WelcomePartySceneController. Build
 * first makes the room and then the guests, since the presents, the toy camera, the group picture
 * and the seats are all wired to the finished list of guests. That list keeps the four main guests
 * in front and the visitors from the garden door behind them, and the selfie cameras rely on this
 * order. Guest gives main guests and visitors alike the same components, which the later steps
 * look up without asking whether they are there.
 */
using Mabbo.AI;
using Mabbo.Tottle.AI;

namespace Mabbo.BirthdayParty;

/// <summary>From left to right: the door to the garden, a bunch of balloons, the window, and the table with the presents.</summary>
public sealed class WelcomePartySet : SceneSet
{
    /// <summary>
    /// Presents are placed by their middle, so half their height is added to let them rest on the
    /// table top.
    /// </summary>
    private const float tableTop = 1.9f, onTable = tableTop + PartyPresents.HALF_HEIGHT;
    private static readonly Opening door = new(-9, 3, 0, 2), window = new(0, 4, 2, 4);

    protected override void Build(SetBuilder set)
    {
        set.Title("BirthdayParty/WP_header");
        // The first wing that comes back is taken for the window's; its attach point, on the
        // chest, becomes a seat for the guests below.
        var windowWing = PartyRoom.Build(set, SFX.ywj_ambience_welcomeparty_loop, music: "", loudness: -1, door, window)[0];
        // On a narrow screen all guests find room, too.
        if (!Utils.IsWideScreenDevice) set.Scene.Viewpoint = set.Scene.Viewpoint with { FieldOfView = 35 };
        var scene = set.Place<WelcomePartySceneController>();
        scene.sceneProps.AddRange([.. PartyRoom.HangFlags(set), .. PartyRoom.FurnishCorners(set, books: 1)]);
        scene.sceneProps.Add(set.Place(SecretPuppy.Template, new(7.0f, 5.1f, Rooms.Back - .1f)));

        // Between Harlo and Zindle there is just room for one of those who come in through the door; any nearer, and one hides behind another for good.
        scene.zindle = Guest(set, Hobbins.Zindle, new(1.5f, 0, -2.2f), yaw: 174);
        scene.tobble = Guest(set, Hobbins.Tobble, new(3.3f, 0, -2), yaw: 186);
        // Harlo and Lomira begin far out on the left and right, each turned inwards; their entry
        // points below are where they belong once inside.
        scene.harlo = Guest(set, Friends.Harlo, new(-14, 0, -3), yaw: 90);
        scene.lomira = Guest(set, Friends.Lomira, new(14, 0, -3.2f), yaw: -90);
        (scene.harloEntryPoint, scene.lomiraEntryPoint) = (set.Spot("Harlo's place", new(-1.75f, 0, -2.9f)), set.Spot("Lomira's place", new(5.1f, 0, -2.8f)));
        MabboTottle[] guests = [scene.zindle, scene.tobble, scene.harlo, scene.lomira];

        scene.cameoDoor = Door(set);
        // The visitors are appended, never put in front, because guests[..4] must go on meaning
        // the four main guests.
        guests = [.. guests, .. scene.cameoDoor.cameoTottles];
        LayTable(set, scene, guests);
        // From beside the picture on both sides, but never out of it towards the viewer.
        var floor = set.Place<AgentBounds>("Dance floor", new(0, 0, -1.2f));
        (floor.width, floor.depth) = (31, 6.2f);
        foreach (var guest in guests) guest.Get<SteeredAiAgent>()!.Bounds = floor;

        scene.vodoRiderCamera = set.Place(VodoRiderCamera.Template, new(-3.15f, .48f, -4.9f), yaw: 170);
        scene.vodoRiderCamera.AddHandsOf(guests);
        // The cast holds because each guest was made by Guest. WelcomePartyTottle asks toyCamera
        // in IsTaken without a null check, so nobody may be left out here.
        foreach (var guest in guests.Cast<WelcomePartyTottle>()) guest.toyCamera = scene.vodoRiderCamera;
        scene.vodoRiderCamera.draggingPlane = new(0, 0, -2.4f);
        var groupCamera = set.SnapCamera(at: new(1.5f, 3.8f, -15), lookAt: new(1.5f, 2.2f, 0));
        // The group camera comes first, then one selfie camera for each of the four main guests.
        // The visitors get none, though they are in the group picture.
        scene.vodoRiderCamera.vodoRiderController = scene.vodoRiderController = set.Photos<VodoRiderController>(
            [groupCamera, .. guests[..4].Select(guest => set.SelfieCamera(guest).Camera!)]);
        groupCamera.Transform.Add<GroupPicture>(picture => (picture.guests, picture.photos) = (guests, scene.vodoRiderController.PhotoEffect));
        scene.sceneProps.Add(scene.vodoRiderCamera);

        // Higher than all heads, within reach of a finger.
        set.WalkAround(set.Place(Furniture.Table(2.1f, 1.9f, 1.4f, Palette.Lavender), new(-4.3f, 0, 3.5f)));
        scene.balloonGroupDispenser = set.Place(BalloonGroupDispenser.Template, new(-4.3f, 1.4f, 3.5f));
        // TryGoToSeat picks the nearest of these that is free and in sight when the floor is full,
        // so a guest without them would have nowhere to go.
        foreach (var guest in guests) guest.AddAttachPoints([windowWing.attachPoint, ((WelcomePartyCameoDoor)scene.cameoDoor).attachPoint]);
        scene.sceneProps.AddRange([scene.cameoDoor, windowWing]);

        scene.welcomeInvitation = set.Place(InvitationCard.Template, new(0, 4.5f, -9.6f));
        scene.welcomeInvitation.Transform.LocalEulerAngles = new(10.5f, 0, 0);
        scene.invitationTappable = scene.welcomeInvitation.invitationTappable;
        scene.welcomeInvitation.confettiCelebration = set.Place(ConfettiCelebration.Template);
        scene.welcomeInvitation.confettiCelebration.activeSceneCheckObject = scene;
    }

    /// <summary>
    /// The collision handler has to be there when WelcomePartyTottle's Awake looks for it: it looks
    /// only once, and without it the guest would not come back to the middle after making room.
    /// </summary>
    private static WelcomePartyTottle Guest(SetBuilder set, Figure figure, Vector3 at, float yaw)
    {
        var guest = set.Figure<WelcomePartyTottle>(figure, at, yaw);
        PartyHat.PutOn(guest, figure);
        guest.Transform.Add<WelcomePartyBalloonBehaviour>();
        guest.Transform.Add<SteeredAiAgent>();
        guest.Transform.Add<TottleCollisionHandler>();
        return guest;
    }

    private static void LayTable(SetBuilder set, WelcomePartySceneController scene, MabboTottle[] guests)
    {
        // Six wide around x = 6.4, the table reaches from 3.4 to 9.4; the four places for
        // presents, from 4.3 to 8.6, lie about 1.45 apart on it.
        var table = set.Place(Furniture.Table(6, 2.1f, tableTop, Palette.Butter), new(6.4f, 0, 2.8f));
        set.WalkAround(table);
        scene.presentTable = set.Spot("Before the presents", new(6.4f, 0, .6f));
        // Who looks there looks towards the table, and still not away from the child.
        scene.tableTransform = set.Spot("Towards the table", new(11, 0, -3.2f));
        var bubbles = set.Place(PartyPresents.Bubbles(Palette.Sky, Palette.White), new(4.3f, onTable, 2.5f));
        scene.poppingBubbleController = bubbles.poppingBubbleController;
        // Both gifts start out with their guests, so Harlo and Lomira must have been placed before
        // this.
        scene.harloGift = Bring(set, scene.harlo, PartyPresents.Confetti(Palette.Lavender, Palette.Sunflower), home: new(5.75f, onTable, 2.5f));
        scene.lomiraGift = Bring(set, scene.lomira, PartyPresents.Confetti(Palette.Teal, Palette.Pink), home: new(7.2f, onTable, 2.5f));
        scene.presents = [bubbles, set.Place(PartyPresents.Confetti(Palette.Sunflower, Palette.Sky), new(8.6f, onTable, 2.5f)), scene.harloGift,
            scene.lomiraGift];
        foreach (var present in scene.presents)
        {
            present.AddHandsOf(guests);
            // The same depth as the toy camera's plane, so whatever a finger drags moves at one
            // distance, in front of the table.
            present.draggingPlane = new(0, 0, -2.4f);
        }
    }

    /// <summary>A present that waits beside somebody who is still outside, and its place on the table.</summary>
    private static BaseProp Bring(SetBuilder set, MabboTottle guest, ITemplate<BaseProp> template, Vector3 home)
    {
        // The guest's position includes the scene's origin, while Place counts from that origin;
        // without the subtraction it would be added twice.
        var gift = set.Place(template, guest.Transform.Position - set.Scene.Origin);
        gift.SetOriginPoint(set.Place<AttachPoint>($"Place for {guest.Name}'s present", home));
        return gift;
    }

    private static WelcomePartyCameoDoor Door(SetBuilder set)
    {
        var cameoDoor = set.Place(GardenDoor.Template, new(door.Left, 0, Rooms.Back));
        cameoDoor.cameoExitPosition = set.Spot("Inside the door", new(-5.4f, 0, -1.6f));
        cameoDoor.whoLooksIn = set.Spot("Who looks in", new(door.Left + 2.6f, .8f, Rooms.Back + .8f));
        cameoDoor.whoLooksIn.Add<StaysInSight>(sight => sight.half = 2);
        // All visitors share one spot, the same as the door's exit position, so moving one means
        // moving the other.
        foreach (var visitor in new[] { Friends.Velka, Friends.Fennick, Bystanders.Fox })
            cameoDoor.cameoTottles.Add(Guest(set, visitor, new(-5.4f, 0, -1.6f), yaw: 180));
        return cameoDoor;
    }
}
