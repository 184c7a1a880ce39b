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
        set.Loops(ambience: SFX.zuk_ambience_scene_01_loop, music: Music.zuk_01_feel, environment: AbstractSceneAudioPlayer.SceneEnvironment.Indoors);

        var scene = set.Place<LetsTakeALookSceneController>();
        var checkup = scene.auscultationController = set.Place<AuscultationController>();
        RockingThing[] chairs = [set.Place(WaitingChair.Of(Palette.Coral), new(-8.7f, 0, 3), yaw: 168), set.Place(WaitingChair.Of(Palette.Sky), new(-6.7f, 0, 3.3f), yaw: 172)];
        var chart = set.Place(HeightChart.Template, new(-4.1f, 0, 4.7f), yaw: 180);
        var lounger = set.Place(Lounger.Template, new(1.3f, 0, 2.9f), yaw: 180);
        var poster = set.Place(WallChart.Template, new(-.6f, 5.3f, Rooms.Back), yaw: 180);
        var clock = set.Place(LetsTakeALookClock.Template, new(-6.8f, 6, Rooms.Back), yaw: 180);
        var scales = set.Place(Scales.Template, new(3.8f, 0, -.6f), yaw: 180);
        var cupboard = set.Place(MedicineCupboard.Template, new(7, 0, 3.9f), yaw: 184);

        scene.heartBeat = checkup.heartBeat = set.Place(HeartBeat.Template, new(.6f, 5.9f, -1));
        scene.scaleAttachPoint = scales.InChildren<ScalesAttachPoint>()!;
        scene.seaAttachPoint = chairs[1].InChildren<AttachPoint>()!;
        var beds = lounger.AllInChildren<AuscultationAttachPoint>();
        scene.loungeAttachPoint = checkup.loungerAttachPoint = beds[0];
        foreach (var bed in beds) bed.auscultationController = checkup;
        lounger.Get<LoungerTappingStrategy>()!.auscultationController = checkup;

        AttachPoint[] places = [.. chairs.Select(chair => chair.InChildren<AttachPoint>()!), chart.InChildren<HeightChartAttachPoint>()!, beds[0], scene.scaleAttachPoint];
        LetsTakeALookTottle[] everybody =
        [
            scene.drGorrelTottle = checkup.drGorrelTottle = Cast<DrGorrelTottle>(Friends.DrGorrel, new(-1.8f, 0, .1f), yaw: 168),
            scene.mummyHobbinTottle = Cast<PatientTottle>(Hobbins.Mummy, new(-5, 0, .4f)),
            scene.daddyHobbinTottle = Cast<PatientTottle>(Hobbins.Daddy, new(-5, 0, .4f)),
            scene.zindleHobbinTottle = Cast<ChildPatientTottle>(Hobbins.Zindle, new(-3, 0, 0)),
            scene.tobbleHobbinTottle = Cast<ChildPatientTottle>(Hobbins.Tobble, new(-3, 0, 0)),
        ];
        AttachPoint[] stations = [chart.InChildren<HeightChartAlternateParentAttachPoint>()!, beds[1], scene.scaleAttachPoint];
        GiveTeddy(scene.zindleHobbinTottle, Toys.Teddy());
        GiveTeddy(scene.tobbleHobbinTottle, Toys.Teddy(Palette.Sky, Palette.Sunflower));

        var stethoscope = scene.stethoscopeProp = set.Place(StethoscopeProp.Template, new(-1.7f, 1.6f, -1));
        var neck = scene.drGorrelTottle.neck;
        (stethoscope.originPoint, stethoscope.worn, stethoscope.draggingPlane, neck.meantFor) = (neck, scene.drGorrelTottle.wornStethoscope, new(0, 0, front), stethoscope);
        scene.stethoscopePropAttachPoint = neck;
        stethoscope.AddAttachPoint(neck);

        var medicine = set.Place(MedicineBottleAdjustedBaseProp.Template, new(6.1f, MedicineCupboard.Top, 3.8f), yaw: 180);
        var syringe = scene.syringeProp = set.Place(SyringeProp.Template, new(6.95f, MedicineCupboard.Top, 3.9f), yaw: 180);
        var lollipop = set.Place(LollipopProp.Template, new(7.75f, MedicineCupboard.Top, 3.9f), yaw: 180);
        medicine.screenSplatEffect = set.Place(ScreenSplatEffect.Template);
        medicine.screenSplatEffect.splatColor = Palette.Berry;
        foreach (BaseProp prop in new BaseProp[] { medicine, syringe, lollipop })
        {
            prop.draggingPlane = new(0, 0, front);
            prop.AddAttachPoints(stations);
            prop.AddHandsOf(everybody);
        }
        syringe.AddAttachPoint(medicine.syringeAttachPoint);
        var middle = set.Spot("Middle of the room", new(1.8f, 0, -1));
        foreach (BaseProp prop in new BaseProp[] { medicine, lollipop })
        {
            prop.Transform.Add<BaseSeekTapAction>(way => (way.stoppingDistance, way.shouldReleaseCurrentProps) = (1.8f, false));
            prop.Transform.Add<LetsTakeALookHoldAndMoveInteraction>(interaction => interaction.moveToTarget = middle);
            prop.Transform.Add<LetsTakeALookTapPlayObject>();
        }

        poster.Get<PerformHeartCheckInteraction>()!.target = scene.drGorrelTottle;
        var drawers = cupboard.Get<MedicineCupboardTapStrategy>()!;
        (drawers.syringe, drawers.lollipop) = (syringe, lollipop);
        scene.poppingBubbleController = drawers.bubbleController = set.Place(PoppingBubbleController.Of(LetsTakeALookPoppingBubble.Template));
        drawers.bubbleEmmiter = drawers.bubbleController.emitterDirection;

        scene.tapPlayObjects = set.Scene.FindAll<LetsTakeALookTapPlayObject>();
        scene.timeoutTouchables = set.Scene.FindAll<AbstractTouchable>().FindAll(thing => thing is not PoppingBubble);
        scene.timeoutComponents = [scene.scaleAttachPoint, scene.loungeAttachPoint, scene.drGorrelTottle, chart.InChildren<HeightChartMarker>()!, drawers, lollipop];

        set.Place<WalkableGround>().With(ground => (ground.width, ground.depth, ground.margin) = (40, 14, .3f));
        set.Place<WalkObstacle>("Lounger", new(1.3f, 0, 3)).size = new(4.6f, 1.8f);
        set.Place<WalkObstacle>("Cupboard", new(7, 0, 3.9f)).size = new(3, 1.6f);
        set.Place(PracticeFurniture.PottedPlant(), new(9.7f, 0, 3.5f), yaw: 180);
        // Only wide screens show these.
        set.Place(Furniture.Bookcase(), new(13.6f, 0, 3.9f), yaw: 180);
        set.Place(PracticeFurniture.PottedPlant(Palette.Sunflower), new(-11, 0, 3.5f), yaw: 180);
        set.Place(Furniture.Painting(Palette.Teal), new(-12.6f, 5.6f, Rooms.Back), yaw: 180);
        set.Place(Rooms.Rug(2.5f, 0x78CBC2, 0xB4E5DC, 0x78CBC2, 0xB4E5DC), new(-.6f, 0, -1.7f));
        Practice.Walls(set, windowLeft: 3);

        T Cast<T>(Figure figure, Vector3 at, float yaw = 180) where T : LetsTakeALookTottle, new()
        {
            var tottle = set.Figure<T>(figure, at, yaw);
            tottle.auscultationController = checkup;
            tottle.AddAttachPoints(places);
            foreach (var hand in tottle.AllInChildren<PropHoldPoint>()) hand.snapDistance = .14f;
            tottle.Transform.Add<LetsTakeALookTapPlayTottle>();
            tottle.Transform.Add<NavmeshAiAgent>(agent => agent.agent = tottle.Transform.Add<GroundWalker>());
            set.Place(NonFleeTottlePouringTarget.Template, under: tottle.HeadTransform);
            set.Place<StethoscopeInteractionTarget>("Heart", new(0, .6f, .5f), under: tottle.HeadTransform.Parent);
            return tottle;
        }

        void GiveTeddy(ChildPatientTottle child, Model look)
        {
            (child.tottleSize, child.isAdult) = (.8f, false);
            var teddy = child.toyProp = set.Place(LetsTakeALookTeddyProp.Of(look), new(-3, 0, -1.2f), yaw: 180);
            child.toyHoldPoint.meantFor = teddy;
            teddy.draggingPlane = new(0, 0, front);
            teddy.AddAttachPoints(stations);
            teddy.AddAttachPoint(child.toyHoldPoint);
            teddy.SetOriginPoint(child.toyHoldPoint);
            set.Place<StethoscopeInteractionTarget>("Heart", new(0, .4f, .3f), under: teddy);
        }
    }
}
