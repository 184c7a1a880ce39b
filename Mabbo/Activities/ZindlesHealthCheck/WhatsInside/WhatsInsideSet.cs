using Mabbo.Audio;
using Mabbo.Materials;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>Dr Gorrel's machine knows what everybody has eaten. It stands a little to the right, so that there is room for whoever waits.</summary>
public sealed class WhatsInsideSet : SceneSet
{
    /// <summary>So far to both sides one would stand in the picture of whoever is inside.</summary>
    private const float beforeMachine = 5;
    /// <summary>When the viewer comes near, the picture ends just beside her. The doctor passes before the round glass.</summary>
    private static readonly Vector3 machineAt = new(2.5f, 0, 2.1f), doctorsPlace = new(-4.2f, 0, -3);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.2f, -17.8f), lookAt: new(0, 3.7f, 0));
        set.Light(Practice.Light);
        set.Title("ZindlesHealthCheck/XR_header");
        set.Loops(ambience: SFX.zuk_ambience_scene_02_loop, music: Music.zuk_02_xray, AbstractSceneAudioPlayer.SceneEnvironment.Indoors, loudness: -.6f)
            .fourToThreeScreenCamOffset = 4;

        var scene = set.Place<WhatsInsideSceneController>();
        scene.door = set.Place(XRayMachine.Template, machineAt, yaw: 180);
        scene.door.sceneController = scene;
        scene.doorJumpTransform = set.Spot("Before the machine", machineAt with { Y = 0, Z = -3 });
        // Behind the doctor, whose face would be hidden otherwise.
        scene.leftScreenTransform = set.Spot("Way out", new(-11, 0, 1));
        scene.rightScreenTransform = set.Spot("Way in", new(11, 0, -3.4f));
        scene.patients = [.. new[] { Hobbins.Zindle, Hobbins.Tobble, Hobbins.Mummy, Hobbins.Daddy }.Select(figure => Patient(set, scene.door, figure))];
        scene.items = [.. HiddenFoods.All.Select(food => set.Place(food))];
        scene.confettiCelebration = set.Place(ConfettiCelebration.Template);
        scene.confettiCelebration.activeSceneCheckObject = scene;

        var doctor = scene.doctorGorrel = set.Figure<WhatsInsideDoctor>(Friends.DrGorrel, doctorsPlace, yaw: 165);
        doctor.standingSpot = set.Spot("Doctor's place", doctorsPlace);
        doctor.xRayBounds = new(machineAt.X - beforeMachine, machineAt.X + beforeMachine);
        scene.viewFinder = DarkRoom.Build(set, machineAt, scene.door, [doctor, .. scene.patients]);
        set.WalkAround(scene.viewFinder.exteriorXRayPanel.AllInChildren<RockingThing>(withInactive: true));
        scene.tappableArea = scene.viewFinder.xrayTappableArea;
        Furnish(set);
        Practice.Walls(set, windowLeft: -9);
    }

    private static WhatsInsideTottle Patient(SetBuilder set, WhatsInsideXRayDoor door, Figure figure)
    {
        var patient = set.Figure<WhatsInsideTottle>(figure, new(11, 0, -3.4f));
        patient.AddAttachPoints([door.tottleAttachPoint]);
        return patient;
    }

    private static void Furnish(SetBuilder set)
    {
        set.Place(XRayDesk.Template, new(-7.6f, 0, 3.1f), yaw: 176);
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
        foreach (var (x, food, sound,
            size) in new[] { (-1.15f, Foods.Apple(), SFX.zuk_xray_apple_prompt, 1f), (-.2f, Foods.Milk, SFX.zuk_xray_milk_prompt, 1),
                (.95f, Foods.Banana, SFX.zuk_xray_banana_prompt, 1.1f) })
            set.Place(RockingThing.Of(food, sound, lean: 12), at + new Vector3(x, high, -.1f), yaw: 180, scale: size);
    }
}
