using Mabbo.Audio;
using Mabbo.Materials;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Dr Gorrel's machine knows what everybody has eaten. It stands a little to the right, so that there is room for whoever waits.</summary>
public sealed class WhatsInsideSet : SceneSet
{
    private static readonly Vector3 machineAt = new(2.5f, 0, 2.1f);
    private static readonly Picture white = new(8, 8, static canvas => canvas.Clear(SkiaSharp.SKColors.White));

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.2f, -17.8f), lookAt: new(0, 3.9f, 0));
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
        doctor.xRayBounds = new(machineAt.X - 2, machineAt.X + 2);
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
        var finder = scene.viewFinder = set.Place(ViewFinder, new(machineAt.X + 1.25f, XRayMachine.Floor + 1.15f, front - .9f));
        finder.doorOverlay = Sheet("Curtain", 0x07182B, new(2 * XRayMachine.Radius + .2f, XRayMachine.Height), new(machineAt.X, middle, front - .45f));
        finder.panelSprite = finder.doorOverlay;
        finder.blackBackground = Sheet("Dark room", 0x0A2038, new(40, 24), new(machineAt.X, middle, front + .5f));
        finder.blackBackground.Masking = Masking.OutsideMasks;
        var opening = set.Place<SpriteMask>("Opening", new(machineAt.X, middle, front + .5f));
        opening.Sprite = new(white, dotsPerUnit: 8);
        opening.Transform.LocalScale = new(2 * XRayMachine.Radius + .3f, XRayMachine.Height, 1);

        finder.exteriorXRayPanel = set.Spot("X-ray light");
        var light = finder.exteriorXRayPanel.Add<XRayLight>(one => (one.door, one.viewFinder) = (scene.door, finder));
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
        set.Place(RockingThing.Of(PracticeFurniture.Couch(), SFX.emb_swish_small, lean: 2), new(-9.4f, 0, 2.6f), yaw: 180);
        set.Place(RockingThing.Of(PracticeFurniture.PottedPlant(), SFX.emb_swish_small, lean: 6), new(7.6f, 0, 3.2f), yaw: 180);
        set.Place(RockingThing.Of(PracticeFurniture.ShapeChart, SFX.zuk_wall_poster_ontap, lean: 4), new(-3.2f, 5.1f, Rooms.Back), yaw: 180);
        set.Place(RockingThing.Of(lightBox, SFX.zuk_wall_poster_ontap, lean: 3), new(7.4f, 5.9f, Rooms.Back), yaw: 180);
    }

    /// <summary>A picture that the machine took of a teddy: all bones are there, and one biscuit.</summary>
    private static readonly Model lightBox = new("Light box", kit =>
    {
        const uint bone = 0xC9F6FF;
        kit.Paint(Palette.White).At(0, 0, .1f).Extrude(Outline.RoundRect(3.1f, 3.5f, .25f), .2f, .08f);
        kit.Paint(0x123A5E, .8f, .2f).At(0, 0, .2f).Extrude(Outline.RoundRect(2.7f, 3.1f, .16f), .06f, .02f);
        kit.Paint(0x2C6C95, .3f, .4f).At(0, .52f, .24f).Extrude(Outline.Circle(.66f, 32), .03f, .01f).At(0, -.62f, .24f).Extrude(Outline.Oval(.6f, .72f), .03f, .01f);
        foreach (int side in new[] { -1, 1 })
        {
            kit.Paint(0x2C6C95, .3f, .4f).At(side * .6f, 1.02f, .24f).Extrude(Outline.Circle(.28f), .03f, .01f).At(side * .72f, -.45f, .24f, roll: side * 35).Extrude(Outline.Oval(.2f, .42f), .03f, .01f);
            kit.Paint(bone, .3f, .7f).At(side * .24f, .58f, .28f).Extrude(Outline.Circle(.09f), .03f, .01f);
        }
        for (int i = 0; i < 3; i++) kit.Paint(bone, .3f, .7f).At(0, -.3f - i * .24f, .28f).Extrude(Outline.RoundRect(.72f - .12f * i, .1f, .05f), .03f, .01f);
        kit.Paint(0xFFC773, .4f, .5f).At(.05f, -1.02f, .28f).Extrude(Outline.Petals(9, .15f, .18f, 4), .04f, .015f);
    });
}
