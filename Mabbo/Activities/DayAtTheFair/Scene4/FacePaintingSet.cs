using Mabbo.AI;
using Mabbo.Composable;
using Mabbo.Tottle.AI;

namespace Mabbo.DayAtTheFair;

/// <summary>The face painter's stall: Miss Pimble with her camera on the left, the chair before the mirror, and from the right comes the queue.</summary>
public sealed class FacePaintingSet : SceneSet
{
    private static readonly Vector3 chairPlace = new(0, 0, -.3f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17.2f), lookAt: new(0, 2.6f, 0));
        set.Light(Fairground.Light);
        set.Title("DayattheFair/FP_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_03, music: Music.daf_paintyfaces_loop);

        var scene = set.Place<FacePaintingSceneController>();
        var floor = set.Place<AgentBounds>("Before the stall", new(0, 0, -1.7f));
        (floor.width, floor.depth) = (14, 4.6f);
        var queue = scene.tottleQueue = set.Place<TottleQueue>();
        queue.startOfQueue = set.Spot("Front of the queue", chairPlace);
        queue.queuePoints = [Waiting(3.6f, -.5f), Waiting(5.4f, -.1f), Waiting(7.2f, -.4f)];

        var panel = scene.facePaintingPanel = set.Place(FacePaintingMirror.Template);
        panel.facePaintingScreen.splatParticles = set.Place(PaintDrops);
        var brush = set.Place(PaintersStall.PaintBrush);
        brush.Layer = Layers.OverInterface;
        panel.facePaintingScreen.brush = brush.Get<MeshRenderer>()!;
        var chair = scene.chair = set.Place(FacePaintingChairs.Template, chairPlace, yaw: 0);
        (chair.facePaintingPanel, chair.tottleQueue, chair.postPaintingBounds) = (panel, queue, floor);
        chair.standingLocation = set.Spot("Before the chair", new(-.5f, 0, -2.3f));
        chair.facePaintingBrick = set.Place(FacePaintingChairs.Brick, new(1.95f, 0, .5f), scale: .8f);
        chair.celebrationPlaces = [set.Spot("First place to celebrate", new(-5, 0, -2)), set.Spot("Second place to celebrate", new(-2.2f, 0, -2.9f)), set.Spot("Third place to celebrate", new(2.4f, 0, -2.8f))];

        FacePaintingTottle zindle = Guest(Hobbins.Zindle), tobble = Guest(Hobbins.Tobble), velka = Guest(Friends.Velka), fennick = Guest(Friends.Fennick),
            mummy = Guest(Hobbins.Mummy, isAdult: true), daddy = Guest(Hobbins.Daddy, isAdult: true);
        scene.facePaintingCharacterMappings =
        [
            new() { keyTottle = zindle, tottlePairs = [velka, tobble, daddy] },
            new() { keyTottle = tobble, tottlePairs = [fennick, mummy, zindle] },
            new() { keyTottle = velka, tottlePairs = [zindle, fennick, daddy] },
            new() { keyTottle = fennick, tottlePairs = [velka, tobble, mummy] },
        ];
        scene.dragPlanes = [set.Spot("First row", new(0, 0, -1.6f)), set.Spot("Second row", new(0, 0, -1.1f)), set.Spot("Third row", new(0, 0, -.6f))];
        var dance = set.Place<SimpleRotator>("Round dance", new(0, 0, -1.9f));
        (dance.axis, dance.speed, dance.shouldRotate) = (Vector3.UnitY, 70, true);
        scene.fairyChasePoints = [.. Enumerable.Range(0, 3).Select(i => set.Spot("In the round dance", new(Outline.Angle(i * MathF.Tau / 3).X * 2.4f, 0, Outline.Angle(i * MathF.Tau / 3).Y * 2.4f), under: dance.Transform))];

        TakePhotos(set, scene, [zindle, tobble, velka, fennick, mummy, daddy]);
        Decorate(set);

        AttachPoint Waiting(float x, float z) => set.Place<AttachPoint>("Place in the queue", new(x, 0, z), yaw: 200);

        FacePaintingTottle Guest(Figure figure, bool isAdult = false)
        {
            var guest = set.Figure<FacePaintingTottle>(figure, new(12, 0, -1));
            (guest.isAdult, guest.centerStage) = (isAdult, chair.standingLocation);
            guest.Transform.Add<SteeredAiAgent>(agent => agent.Bounds = floor);
            guest.Transform.Add<TottleCollisionHandler>(handler => handler.fleeDistance = 1.1f);
            guest.AddAttachPoints([chair.seatAttachPoint, .. queue.queuePoints]);
            guest.Transform.Active = false;
            panel.Reflects(guest, figure, set);
            return guest;
        }
    }

    private static void TakePhotos(SetBuilder set, FacePaintingSceneController scene, FacePaintingTottle[] guests)
    {
        Camera stall = set.SnapCamera(at: new(0, 4, -14), lookAt: new(0, 2, 0), fieldOfView: 30), chase = set.SnapCamera(at: new(-3, 3, -13), lookAt: new(.6f, 1.3f, -1.8f), fieldOfView: 30),
            dance = set.SnapCamera(at: new(3, 5, -12), lookAt: new(0, 1.2f, -1.9f), fieldOfView: 28);
        VodoRiderCameraShot[] selfies = [.. guests.Select(set.SelfieCamera)];
        var photos = scene.vodoRiderController = set.Photos<FacePaintingVodoRiderController>([stall, chase, dance, .. selfies.Select(shot => shot.Camera!)]);
        (photos.sceneCameras, photos.tigerCameras, photos.fairyCameras, photos.selfieCameras) = ([stall], [chase, stall], [dance, stall], [.. selfies]);
        scene.photoEffect = photos.photoEffect;

        var pimble = scene.missPimble = set.Figure<PhotographerTottle>(Friends.MissPimble, new(-5.3f, 0, .8f), yaw: 165);
        (pimble.vodoRiderController, pimble.facePaintingChair) = (photos, scene.chair);
        set.Place(PaintersStall.CameraTable, new(-2.9f, 0, 1.1f));
        var camera = set.Place(VodoRiderCamera.Template, new(-2.9f, 1.5f, 1.1f), yaw: 180);
        camera.vodoRiderController = photos;
        camera.AddHandsOf(pimble);
        scene.cameraProp = camera;
    }

    private static readonly Model drop = new("Drop of paint", kit => kit.Paint(Palette.White, .8f).Tinted().At(0, 0, 0).Ball(.5f, 3));
    private static readonly Template<ParticleSystem> PaintDrops = new("Drops of paint", (drops, _) =>
    {
        drops.Transform.Layer = Layers.OverInterface;
        (drops.Mesh, drops.RateOverTime, drops.RateOverDistance) = (drop.Mesh, 0, 0);
        (drops.Size, drops.Speed, drops.Angle, drops.Gravity, drops.Lifetime) = ((.05f, .13f), (.5f, 1.6f), 70, 4, (.35f, .6f));
    });

    private static void Decorate(SetBuilder set)
    {
        set.Place(PaintersStall.Stall, new(0, 0, 3), yaw: 180);
        Fairground.Behind(set);
        set.Place(TappableLawn.Template);
        set.Place(Fairground.Ground(set, (new(0, -2.2f), new(24, 8))));
    }
}
