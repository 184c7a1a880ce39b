using Mabbo.Audio;
using Mabbo.Materials;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Dr Gorrel's machine knows what everybody has eaten. It stands a little to the right, so that there is room for whoever waits.</summary>
public sealed class WhatsInsideSet : SceneSet
{
    /// <summary>So far to both sides one would stand in the picture of whoever is inside.</summary>
    private const float beforeMachine = 5;
    private static readonly Vector3 machineAt = new(2.5f, 0, 2.1f);
    private static readonly Picture white = new(8, 8, static canvas => canvas.Clear(SkiaSharp.SKColors.White));

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.2f, -17.8f), lookAt: new(0, 3.7f, 0));
        set.Light(Practice.Light);
        set.Title("ZindlesHealthCheck/XR_header");
        set.Loops(ambience: SFX.zuk_ambience_scene_02_loop, music: Music.zuk_02_xray, environment: AbstractSceneAudioPlayer.SceneEnvironment.Indoors);

        var scene = set.Place<WhatsInsideSceneController>();
        scene.door = set.Place(XRayMachine.Template, machineAt, yaw: 180);
        scene.door.sceneController = scene;
        scene.doorJumpTransform = set.Spot("Before the machine", machineAt with { Y = 0, Z = -3 });
        scene.leftScreenTransform = set.Spot("Way out", new(-11, 0, -3.4f));
        scene.rightScreenTransform = set.Spot("Way in", new(11, 0, -3.4f));
        scene.patients = [.. new[] { Hobbins.Zindle, Hobbins.Tobble, Hobbins.Mummy, Hobbins.Daddy }.Select(figure => Patient(set, scene.door, figure))];
        scene.items = [.. HiddenFoods.All.Select(food => set.Place(food))];
        scene.confettiCelebration = set.Place(ConfettiCelebration.Template);
        scene.confettiCelebration.activeSceneCheckObject = scene;

        var doctor = scene.doctorGorrel = set.Figure<WhatsInsideDoctor>(Friends.DrGorrel, new(-3.6f, 0, -.6f), yaw: 165);
        doctor.standingSpot = set.Spot("Doctor's place", new(-3.6f, 0, -.6f));
        doctor.xRayBounds = new(machineAt.X - beforeMachine, machineAt.X + beforeMachine);
        PlaceViewFinder(set, scene);
        Furnish(set);
        Practice.Walls(set, windowLeft: -9);
    }

    private static WhatsInsideTottle Patient(SetBuilder set, WhatsInsideXRayDoor door, Figure figure)
    {
        var patient = set.Figure<WhatsInsideTottle>(figure, new(11, 0, -3.4f));
        patient.AddAttachPoints([door.tottleAttachPoint]);
        return patient;
    }

    private static void PlaceViewFinder(SetBuilder set, WhatsInsideSceneController scene)
    {
        float front = machineAt.Z - XRayMachine.Radius, middle = XRayMachine.Floor + XRayMachine.Height / 2;
        var finder = scene.viewFinder = set.Place(ViewFinder, new(machineAt.X + 1.45f, XRayMachine.Floor + 1.15f, front - .9f));
        finder.doorOverlay = Sheet("Curtain", 0x07182B, new(2 * XRayMachine.Radius + .2f, XRayMachine.Height), new(machineAt.X, middle, front - .45f));
        finder.panelSprite = finder.doorOverlay;
        finder.blackBackground = Sheet("Dark room", 0x0A2038, new(40, 24), new(machineAt.X, middle, front + .5f));
        finder.blackBackground.Masking = Masking.OutsideMasks;
        var opening = set.Place<SpriteMask>("Opening", new(machineAt.X, middle, front + .5f));
        opening.Sprite = new(white, dotsPerUnit: 8);
        opening.Transform.LocalScale = new(2 * XRayMachine.Radius + .3f, XRayMachine.Height, 1);

        finder.exteriorXRayPanel = set.Spot("X-ray light");
        var light = finder.exteriorXRayPanel.Add<XRayLight>(one => (one.door, one.viewFinder, one.doctor) = (scene.door, finder, scene.doctorGorrel));
        // Who else waits in the dark? Their hearts shine through.
        foreach (var (toy, x, yaw, size, chest) in new[] { (Toys.Teddy(), -3.85f, 165, 1.65f, .6f), (Toys.Dinosaur(), 3.9f, 240, 1.3f, .85f) })
        {
            var other = set.Place(RockingThing.Of(toy, SFX.zuk_teddy_ontap, lean: 10), new(machineAt.X + x, 0, front), yaw, size, under: light);
            other.Get<MeshRenderer>()!.Material = XRayLight.Seen;
            var toViewer = Vector3.Transform(Vector3.UnitZ, Motion.Euler(new(0, 180 - yaw, 0)));
            set.Place(XRayInsides.Heart, chest * Vector3.UnitY + .5f * toViewer, 180 - yaw, under: other);
        }
        scene.tappableArea = finder.xrayTappableArea = set.Place<WhatsInsideXRayTappableArea>("Screen", new(machineAt.X, middle, front - .5f), under: light);
        scene.tappableArea.Transform.Add<BoxCollider>(box => box.Size = new(2 * XRayMachine.Radius, XRayMachine.Height, .1f));

        SpriteRenderer Sheet(string name, uint colour, Vector2 size, Vector3 at)
        {
            var sheet = set.Place<SpriteRenderer>(name, at);
            sheet.Sprite = new(white, dotsPerUnit: 8);
            sheet.Colour = colour;
            sheet.Transform.LocalScale = new(size, 1);
            return sheet;
        }
    }

    private static readonly Template<WhatsInsideViewFinder> ViewFinder = new("Viewfinder", (finder, parts) =>
    {
        const float rim = WhatsInsideViewFinder.Radius + .1f;
        parts.Add(new Model("Handle", kit => kit.Paint(Palette.White).At(rim * .72f, -rim * .72f, 0, roll: 45).Cylinder(.12f, .25f, .04f).Paint(Palette.Teal).At(0, 0, 0)
            .Tube([new(rim * .8f, -rim * .8f, 0), new(rim * 1.35f, -rim * 1.35f, 0)], .17f, 14, 4)));
        var glass = parts.Add(new Model("Glass", kit => kit.Paint(Palette.White, 1).Tinted().At(0, 0, 0).Extrude(Outline.Circle(WhatsInsideViewFinder.Radius, 40), .02f, .005f))).Get<MeshRenderer>()!;
        (glass.Material, finder.viewFinderRenderer) = (Material.Clear, glass);
        glass.Colour = Colour.Hex(0xCFF4FF, .1f);
        var ring = parts.Add(new Model("Rim", kit => kit.Paint(Palette.White, .9f).Tinted().At(0, 0, 0).Tube(ModelKit.Path(48, t => new(Outline.Angle(t * MathF.Tau) * rim, 0)), .13f, 12, 0)));
        finder.viewFinderOutline = ring.Add<VantroPlasticMaterial>(look => look.color = 0xFF9ECD);
        parts.With<SphereCollider>(ball => ball.Radius = rim + .25f);
        finder.puffParticleSystem = parts.Add(SceneEffects.Smoke(Palette.White));
        finder.hintParticleSystem = parts.Add(SceneEffects.Glitter);
        finder.puffParticleSystem.PlaysAtOnce = finder.hintParticleSystem.PlaysAtOnce = false;
        (finder.puffParticleSystem.Loops, finder.puffParticleSystem.RateOverTime, finder.puffParticleSystem.Bursts, finder.puffParticleSystem.Lifetime) = (false, 0, [(0, 9)], (.5f, .9f));
    });

    private static void Furnish(SetBuilder set)
    {
        set.Place(XRayDesk.Template, new(-7, 0, 3.1f), yaw: 176);
        set.Place(RockingThing.Of(LightBox.Teddy, SFX.zuk_wall_poster_ontap, lean: 3), new(7.6f, 6.2f, Rooms.Back), yaw: 180);
        set.Place(RockingThing.Of(LightBox.Duck, SFX.zuk_wall_poster_ontap, lean: 3), new(-2.1f, 5.9f, Rooms.Back), yaw: 180);
        LayTable(set, new(7.7f, 0, 2.9f));
        set.Place(PracticeFurniture.Plant(Palette.Coral), new(-10.9f, 0, 3.4f), yaw: 180, scale: 1.35f);
        set.Place(PracticeFurniture.Plant(Palette.Sunflower), new(11.4f, 0, 3.4f), yaw: 180);
    }

    /// <summary>Lunch for all who wait. Each thing says its name, as it does inside somebody.</summary>
    private static void LayTable(SetBuilder set, Vector3 at)
    {
        const float high = 1.7f;
        set.Place(Furniture.Table(3.6f, 1.7f, high, Palette.Sunflower), at);
        foreach (var (x, food, sound, size) in new[] { (-1.15f, Foods.Apple(), SFX.zuk_xray_apple_prompt, 1f), (-.2f, Foods.Milk, SFX.zuk_xray_milk_prompt, 1), (.95f, Foods.Banana, SFX.zuk_xray_banana_prompt, 1.1f) })
            set.Place(RockingThing.Of(food, sound, lean: 12), at + new Vector3(x, high, -.1f), yaw: 180, scale: size);
    }
}
