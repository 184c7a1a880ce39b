/*
 * Builds the tent scene of the shadow guessing game and ties its parts to one
 * ShadowGameSceneController. Build places the controller and the shadow's attach point first,
 * because later steps fetch the attach point from the controller. Seat has to run before
 * HangTorch, which finds the hands for the torch through scene.tottles. PlayGame then joins the
 * cloud of toys, the riddle provider, the setup, the receiver and the close-down to a
 * SequenceController. The toy buttons, the setup and the receiver share the one attach point, so
 * they deal with the same shadow.
 */
using Mabbo.Outfits;
using Mabbo.SequenceGame;
using Mabbo.Tottle.AI;
using Mabbo.AI;
using Mabbo.UI;
using static Mabbo.Audio.AbstractSceneAudioPlayer;

namespace Mabbo.CampingAdventure;

/// <summary>Inside a tent at night: a torch shines at the back cloth, and the family sits around the light in its pyjamas.</summary>
public sealed class ShadowPuppetsSet : SceneSet
{
    /// <summary>
    /// Half a unit before the cloth: BACK is 5, so the shadow hangs at z 4.5. The camera stands at
    /// z -17.5 and looks towards rising z, so a smaller z is nearer to it and the shadow stays in
    /// front of the cloth.
    /// </summary>
    private static readonly Vector3 shadowPlace = new(0, 3.25f, TentInside.BACK - .5f);

    /// <summary>
    /// The lamp is measured from shadowPlace and lands at (0, 2.95, 2.3). That is 2.7 before the
    /// cloth, well within its reach of 5. If the shadow moves, the lamp moves along.
    /// </summary>
    private static readonly Mood torchlight = new()
    {
        Key = new(.34f, .26f, .40f), Below = new(.62f, .36f, .24f), Above = new(.24f, .17f, .32f), Fill = new(.62f, .44f, .32f), Sun = new(-.25f, .5f, -.83f),
        MirrorLow = new(.60f, .40f, .42f), MirrorHigh = new(.40f, .46f, .85f), Corners = .55f,
        Lamps = [new(shadowPlace - new Vector3(0, .3f, 2.2f), new(1.3f, .75f, .34f), Reach: 5)],
    };

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17.5f), lookAt: new(0, 3.4f, 0));
        set.Light(torchlight);
        set.Title("CampingAdventure/SPuppets_header");
        set.Loops(ambience: SFX.cmp_ambience_camping_night_loop, music: Music.cmp_shadowpuppets_loop, SceneEnvironment.Indoors, loudness: -1.5f);

        var scene = set.Place<ShadowGameSceneController>();
        var cloth = set.Place(TentInside.Cloth);
        set.Place(TentInside.Walls);

        // The local variable and the controller hold the same object. It is given the cloth's own
        // renderer for its bounds, so another shape of cloth needs no second set of numbers here.
        var shadow = scene.shadowAttachPoint = set.Place(ShadowGameShadowAttachPoint.Template, shadowPlace);
        shadow.boundsSpriteRenderer = cloth.Get<MeshRenderer>()!;
        Furnish(set);
        Seat(set, scene);
        HangTorch(set, scene);
        PlayGame(set, scene);
    }

    private static void Furnish(SetBuilder set)
    {
        set.Place(Rooms.Rug(3.1f, Palette.Berry, Palette.Butter, Palette.Berry, Palette.Pink), new(0, 0, -.6f));
        set.Place(RockingThing.Of(Toys.Teddy(), SFX.emb_swish_small, lean: 14), new(-1.4f, 0, 3.5f), yaw: 165);
        foreach (int side in new[] { -1, 1 })
        {
            Hang(new(side * 5.0f, 7.1f, 3.4f), thread: 1.1f);
            Hang(new(side * 7.3f, 5.2f, 3.0f), thread: .5f);
        }

        // They shine on when the torch is out.
        void Hang(Vector3 at, float thread)
        {
            // The glow has to hang level with the star, which HangingStar draws at -thread - .42.
            // A thread of 1.1 from height 7.1 puts the light at 5.6. Change both offsets together.
            var star = set.Place(TentInside.HangingStar(thread, SFX.cmp_shadowpuppet_star), at, yaw: 180);
            star.Transform.Add("Shine").Add<Glow>(shine => (shine.Transform.LocalPosition, shine.Radius) = (new(0, -thread - .4f, 0), 2));
        }
    }

    /// <summary>
    /// Seats come before campers: Camper hands scene.sittingAttachPoints to each figure, so that
    /// array must be filled by then. There are four cushions for four campers, and each camper is
    /// given all four to choose from.
    /// </summary>
    private static void Seat(SetBuilder set, ShadowGameSceneController scene)
    {
        // Squarer screens show them whole, too.
        float side = Utils.IsWideScreenDevice ? 6.2f : 5.75f;
        scene.sittingAttachPoints =
        [
            Cushion(set, new(-side, 0, 1), yaw: 142, Palette.Coral),
            Cushion(set, new(-2.25f, 0, -2.2f), yaw: 155, Palette.Sunflower),
            Cushion(set, new(2.25f, 0, -2.2f), yaw: 205, Palette.Teal),
            // One sees the torch in a right hand past the child in front.
            Cushion(set, new(side, 0, 1), yaw: 178, Palette.Lavender),
        ];
        // One spot for all four campers, at z 4.4 and so a little before the shadow at 4.5.
        // Whoever holds the torch points it to the same place.
        var aim = set.Spot("Where the torch points", new(0, 3.5f, 4.4f));
        scene.tottles =
        [
            Camper(Hobbins.Zindle, ShadowGameTottle.Minihobbins.Zindle, Palette.Lavender, inDark: new(-4, 0, -2.2f)),
            Camper(Hobbins.Tobble, ShadowGameTottle.Minihobbins.Tobble, Palette.Sky, inDark: new(4, 0, -2.2f)),
            Camper(Hobbins.Mummy, ShadowGameTottle.Minihobbins.Mummy, Palette.Pink, inDark: new(-2.1f, 0, .8f)),
            Camper(Hobbins.Daddy, ShadowGameTottle.Minihobbins.Daddy, Palette.Teal, inDark: new(2.1f, 0, .8f)),
        ];

        // The figure passed in stays as it is, since "with" makes a changed copy. That copy serves
        // both the body and the pyjamas, so the two belong to the same figure.
        ShadowGameTottle Camper(Figure figure, ShadowGameTottle.Minihobbins name, uint cloth, Vector3 inDark)
        {
            // Else the bib of the everyday clothes would leave its shade on them.
            figure = figure with { Clothes = Clothes.Romper };
            var camper = set.Figure<ShadowGameTottle>(figure, inDark);
            camper.minihobbin = name;
            camper.cupHoldPoint.lookAtPosition = aim;
            // Everybody runs about around there, or all would be one knot.
            var corner = set.Place<AgentBounds>($"Where {figure.Name} runs", inDark);
            (corner.width, corner.depth) = (3, 2.4f);
            // The same corner is the camper's place in the dark and the bounds of its agent below.
            // With two separate areas it could be steered away from where it is expected.
            camper.placeInDark = corner;
            camper.Transform.Add<SteeredAiAgent>(agent => agent.Bounds = corner);
            camper.AddAttachPoints(scene.sittingAttachPoints);
            camper.Wears(new() { Current = Wardrobe.PyjamasWithoutCap(figure, cloth) }).GetDressed();
            return camper;
        }
    }

    /// <summary>
    /// Places two things with one position and one yaw: the cushion one sees, and a seat .55 above
    /// its foot. Only the seat is returned, for the list that the campers receive.
    /// </summary>
    private static AttachPoint Cushion(SetBuilder set, Vector3 at, float yaw, uint colour)
    {
        set.Place(TentInside.Cushion(colour, Palette.White), at, yaw);
        var seat = set.Place<ShadowGameSittingAttachPoint>("Cushion", at + new Vector3(0, .55f, 0), yaw);
        seat.BecomeSeat();
        return seat;
    }

    private static void HangTorch(SetBuilder set, ShadowGameSceneController scene)
    {
        var torch = scene.torch = set.Place(ShadowGameTorch.Template, new(0, .6f, -2.6f));
        // At z 4.8 the light falls between the shadow at 4.5 and the cloth at 5, so it lies behind
        // the one and before the other.
        torch.aimLightTransform = set.Spot("Light on the cloth", shadowPlace + new Vector3(0, 0, .3f));
        scene.shadowAttachPoint.pool = torch.billboard;
        // The link goes both ways: here the torch learns of the four hold points, and the loop
        // below tells each hold point that it is meant for this torch.
        torch.AddAttachPoints(scene.tottles.Select(tottle => tottle.cupHoldPoint));
        foreach (var tottle in scene.tottles) tottle.cupHoldPoint.meantFor = torch;

        torch.torchButton = TorchLook.Button(set.Place<Canvas>("Light"));
        scene.torchButton = torch.torchButton.Transform;
        scene.darknessCamera = set.Spot("Darkness", new(0, 4, -16));
        scene.darknessCamera.Add<Darkness>(night => night.Colour = new(.05f, .08f, .30f, .55f));
        // Off at the start, so the scene opens without the blue of the night over it.
        scene.darknessCamera.Active = false;
    }

    private static void PlayGame(SetBuilder set, ShadowGameSceneController scene)
    {
        // Each shape goes in as a group of its own with a single toy, which gives the cloud one
        // option for each shape, in the order of All.
        var cloud = scene.cloudDispenserController =
            set.Cloud<CloudDispenserController, ShadowGameOptionUIElement>(scene, ShadowShapes.All.Select(shape => new[] { shape.AsToy }));
        cloud.zSpawnPlane = ShadowOptionProp.DEPTH;
        // Three at a time fill the cloud, on narrow screens too.
        float third = (cloud.scrollRect.Rect.Width - 180) / 3;
        // The Zip below pairs by position, so the buttons must stand in the order of All. It ends
        // without a word at the shorter of the two lists, while Cast throws if the cloud holds
        // another kind of element.
        var buttons = cloud.UIElements.Cast<ShadowGameOptionUIElement>().ToList();
        foreach (var (button, shape) in buttons.Zip(ShadowShapes.All))
        {
            button.shadowAttachPoint = scene.shadowAttachPoint;
            button.id = shape.ID;
            button.soundGroupName = shape.Sound;
            button.shadow = shape.Shadow;
            // Only the width changes. A scroll area 1080 wide gives (1080 - 180) / 3 = 300 for
            // each button.
            button.Rect.Size = button.Rect.Size with { X = third };
        }
        scene.shadowAttachPoint.shadowSpriteRenderer.OtherPictures = [.. ShadowShapes.All.Select(shape => shape.Shadow.Picture)];

        var game = scene.sequenceController = set.Place<SequenceController>();
        var provider = set.Place<ShadowSequenceProvider>();
        // A new array, because the provider shuffles it in place and All must keep its order. It
        // may not be empty, since the provider takes a remainder by its length.
        provider.allIDs = [.. ShadowShapes.All.Select(shape => shape.ID)];
        var setup = set.Place<ShadowGameMatchingSetup>();
        (setup.shadowProps, setup.sequenceShadow, setup.cloudDispenserController) = (buttons, scene.shadowAttachPoint, cloud);
        var receiver = set.Place<ShadowGameReceiver>();
        (receiver.shadowAttachPoint, receiver.cloudDispenserController) = (scene.shadowAttachPoint, cloud);
        var closeDown = set.Place<ShadowGameSequenceCloseDown>();
        closeDown.cloudDispenserController = cloud;
        game.sequenceProvider = provider;
        game.sequenceSetup = setup;
        game.itemReceiver = receiver;
        game.sequenceCloseDown = closeDown;
    }
}
