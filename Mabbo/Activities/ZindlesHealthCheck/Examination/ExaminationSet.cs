using Mabbo.AI;
using Mabbo.Audio;
using Mabbo.Tottle.AI;

namespace Mabbo.ZindlesHealthCheck;

/// <summary>The examination room, from left to right: waiting chairs, the giraffe that measures, the lounger, the scales, the medicine cupboard.</summary>
public sealed class ExaminationSet : SceneSet
{
    /// <summary>Props are played with before everybody.</summary>
    private const float front = -2.4f;

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.1f, -17.6f), lookAt: new(0, 3f, 0));
        set.Light(Practice.Light);
        set.Title("ZindlesHealthCheck/LL_header");
        set.Loops(ambience: SFX.zuk_ambience_scene_01_loop, music: Music.zuk_01_feel, environment: AbstractSceneAudioPlayer.SceneEnvironment.Indoors,
            loudness: -1).fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<LetsTakeALookSceneController>();
        var checkup = scene.auscultationController = set.Place<AuscultationController>();
        // Close together: whoever waits there has his lollipop in the picture, too.
        RockingThing[] chairs =
            [set.Place(WaitingChair.Of(Palette.Coral), new(-8.25f, 0, 3), yaw: 168), set.Place(WaitingChair.Of(Palette.Sky), new(-6.5f, 0, 3.3f), yaw: 172)];
        var giraffe = set.Place(HeightChart.Template, new(-4.1f, 0, 4.7f), yaw: 180);
        set.Place(LetsTakeALookClock.Template, new(-2, 6.7f, Rooms.Back), yaw: 180);
        var poster = set.Place(WallChart.Template, new(.75f, 5.5f, Rooms.Back), yaw: 180);
        scene.heartBeat = checkup.heartBeat = set.Place(HeartBeat.Template, new(.6f, 5.9f, -1));
        // Between it and the scales two can pass each other.
        var lounger = set.Place(Lounger.Template, new(1.3f, 0, 3.2f), yaw: 180);
        poster.Get<PatientSeekTapAction>()!.standPoints =
            [set.Spot("Before the shape chart", new(.4f, 0, 0)), set.Spot("Beside whoever sits on the lounger", new(2, 0, 0))];
        var scales = set.Place(Scales.Template, new(3.4f, 0, -1.3f), yaw: 180);
        scene.scaleAttachPoint = scales.InChildren<ScalesAttachPoint>()!;
        var drawers = set.Place(MedicineCupboard.Template, new(7, 0, 3.9f), yaw: 184).Get<MedicineCupboardTapStrategy>()!;

        set.WalkAround([.. chairs, lounger, scales, drawers]);

        var beds = lounger.AllInChildren<AuscultationAttachPoint>();
        foreach (var bed in beds) bed.auscultationController = checkup;
        lounger.Get<LoungerTappingStrategy>()!.auscultationController = checkup;
        scene.loungeAttachPoint = checkup.loungerAttachPoint = beds[0];
        // The far one leaves room beside the giraffe; on a narrow screen the picture ends before it.
        scene.seaAttachPoint = chairs[Screen.Aspect > 1.6f ? 0 : 1].InChildren<AttachPoint>()!;

        Cast(set, scene, [.. chairs.Select(chair => chair.InChildren<AttachPoint>()!), giraffe.InChildren<HeightChartAttachPoint>()!, beds[0],
            scene.scaleAttachPoint]);
        FillCupboard(set, scene, drawers, [giraffe.InChildren<HeightChartAlternateParentAttachPoint>()!, beds[1], scene.scaleAttachPoint]);
        poster.Get<PerformHeartCheckInteraction>()!.target = scene.drGorrelTottle;

        scene.tapPlayObjects = set.Scene.FindAll<LetsTakeALookTapPlayObject>();
        scene.timeoutTouchables = set.Scene.FindAll<AbstractTouchable>().FindAll(thing => thing is not PoppingBubble);
        scene.timeoutComponents = [scene.scaleAttachPoint, scene.loungeAttachPoint, scene.drGorrelTottle, giraffe.InChildren<HeightChartMarker>()!, drawers,
            (LollipopProp)drawers.lollipop];
        Furnish(set);
    }

    /// <summary>The doctor, and two parents with a child each, of whom one pair comes.</summary>
    /// <param name="places">Where they can be put.</param>
    private static void Cast(SetBuilder set, LetsTakeALookSceneController scene, AttachPoint[] places)
    {
        scene.drGorrelTottle = scene.auscultationController.drGorrelTottle = Play<DrGorrelTottle>(Friends.DrGorrel, new(-1.9f, 0, .1f), yaw: 168);
        scene.mummyHobbinTottle = Play<PatientTottle>(Hobbins.Mummy, new(-5, 0, .4f));
        scene.daddyHobbinTottle = Play<PatientTottle>(Hobbins.Daddy, new(-5, 0, .4f));
        scene.zindleHobbinTottle = Play<ChildPatientTottle>(Hobbins.Zindle, new(-3, 0, 0));
        scene.tobbleHobbinTottle = Play<ChildPatientTottle>(Hobbins.Tobble, new(-3, 0, 0));

        T Play<T>(Figure figure, Vector3 at, float yaw = 180) where T : LetsTakeALookTottle, new()
        {
            var tottle = set.Figure<T>(figure, at, yaw);
            (tottle.auscultationController, tottle.scales) = (scene.auscultationController, scene.scaleAttachPoint.Transform);
            tottle.AddAttachPoints(places);
            tottle.Transform.Add<LetsTakeALookTapPlayTottle>();
            tottle.Transform.Add<NavmeshAiAgent>(agent => agent.agent = tottle.Transform.Add<GroundWalker>());
            set.Place(NonFleeTottlePouringTarget.Template, under: tottle.HeadTransform);
            return tottle;
        }
    }

    /// <summary>All that can be carried about.</summary>
    /// <param name="places">Where it can be examined.</param>
    private static void FillCupboard(SetBuilder set, LetsTakeALookSceneController scene, MedicineCupboardTapStrategy drawers, AttachPoint[] places)
    {
        var doctor = scene.drGorrelTottle;
        var stethoscope = scene.stethoscopeProp = Put(StethoscopeProp.Template, new(-1.7f, 1.6f, -1));
        scene.stethoscopePropAttachPoint = stethoscope.originPoint = doctor.neck;
        (stethoscope.worn, doctor.neck.meantFor) = (doctor.wornStethoscope, stethoscope);
        stethoscope.AddAttachPoint(doctor.neck);

        var sill = set.Spot("Window sill", new(5.6f, 3.66f, 4.55f), yaw: 180);
        foreach (var (child, look) in new[] { (scene.zindleHobbinTottle, Toys.Teddy()),
            (scene.tobbleHobbinTottle, Toys.Teddy(Palette.Sky, Palette.Sunflower)) })
        {
            (child.tottleSize, child.tottleMass, child.isAdult) = (.8f, .25f, false);
            // Beside the picture, where its child takes it along.
            var teddy = child.toyProp = Put(LetsTakeALookTeddyProp.Of(look), new(-14, 0, -1.2f));
            child.toyHoldPoint.meantFor = teddy;
            teddy.AddAttachPoints([.. places, child.toyHoldPoint]);
            teddy.AddHandsOf(scene.mummyHobbinTottle, scene.daddyHobbinTottle);
            (teddy.arm, teddy.waitingPlace) = (child.toyHoldPoint, sill);
        }

        var syringe = scene.syringeProp = Put(SyringeProp.Template, new(6, MedicineCupboard.Top, 3.9f));
        var lollipop = Put(LollipopProp.Template, new(6.8f, MedicineCupboard.Top, 3.9f));
        // Farther left it would be a hat for whoever stands beside the scales.
        var medicine = Put(MedicineBottleAdjustedBaseProp.Template, new(7.9f, MedicineCupboard.Top, 3.8f));
        var splash = medicine.screenSplatEffect = set.Place(ScreenSplatEffect.Template);
        // Small and around the bottle: one sees where it comes from, and still all faces.
        (splash.source, splash.splatColor, splash.splatSize) = (medicine.dripParticles, Palette.Pink, .15f);
        foreach (BaseProp prop in new BaseProp[] { medicine, syringe, lollipop })
        {
            prop.AddAttachPoints(places);
            prop.AddHandsOf(doctor, scene.mummyHobbinTottle, scene.daddyHobbinTottle, scene.zindleHobbinTottle, scene.tobbleHobbinTottle);
        }
        syringe.AddAttachPoint(medicine.syringeAttachPoint);

        // A tap on these, and somebody fetches them. On the way he passes before neither the lounger nor the doctor beside it, and there his tail is
        // behind the scales, not in them.
        var middle = set.Spot("Middle of the room", new(1.9f, 0, .5f));
        foreach (var prop in new Transform[] { medicine, lollipop })
        {
            prop.Add<BaseSeekTapAction>(way => (way.stoppingDistance, way.shouldReleaseCurrentProps) = (1.8f, false));
            prop.Add<LetsTakeALookHoldAndMoveInteraction>(interaction => interaction.moveToTarget = middle);
            prop.Add<LetsTakeALookTapPlayObject>();
        }

        set.Spot("On the cupboard", new(7, MedicineCupboard.Top + .6f, 3.9f)).Add<StaysInSight>(things => things.half = 2.3f);
        (drawers.syringe, drawers.lollipop) = (syringe, lollipop);
        scene.poppingBubbleController = drawers.bubbleController = set.Place(PoppingBubbleController.Of(LetsTakeALookPoppingBubble.Template));
        drawers.bubbleEmmiter = drawers.bubbleController.emitterDirection;

        T Put<T>(Template<T> template, Vector3 at) where T : BaseProp, new()
        {
            var prop = set.Place(template, at, yaw: 180);
            prop.draggingPlane = new(0, 0, front);
            return prop;
        }
    }

    private static void Furnish(SetBuilder set)
    {
        set.Place(Rooms.Rug(2.9f, Palette.Lavender, 0xDCCFF8, Palette.Lavender, 0xDCCFF8), new(-.6f, 0, -1.7f));
        set.Place(Aquarium.Template, new(-8.5f, 5.05f, Rooms.Back), yaw: 180, scale: .88f);
        set.Place(PracticeFurniture.Plant(Palette.Coral), new(9.7f, 0, 3.5f), yaw: 180);
        // Only wide screens show these.
        set.Place(Furniture.Bookcase(), new(13.6f, 0, 3.9f), yaw: 180);
        set.Place(PracticeFurniture.Plant(Palette.Sunflower), new(-11, 0, 3.5f), yaw: 180);
        Practice.Walls(set, windowLeft: 3);
    }
}
