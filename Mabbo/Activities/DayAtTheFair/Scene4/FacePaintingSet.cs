/*
 * Builds the face painting scene and wires its objects together. Build places the queue, the
 * mirror, the chair and six guests and hands them to the scene controller; TakePhotos then adds
 * the cameras and the photographer, and Decorate the surroundings. The order counts: the local
 * function Guest reads chair, queue and panel, and TakePhotos reads scene.chair and takes the
 * finished guests. Smaller z is nearer to the viewer, as the main camera stands at z -17.2.
 */
using Mabbo.AI;
using Mabbo.Composable;
using Mabbo.Tottle.AI;

namespace Mabbo.DayAtTheFair;

/// <summary>The face painter's stall: Miss Pimble with her camera on the left, the chair before the mirror, and from the right comes the queue.</summary>
public sealed class FacePaintingSet : SceneSet
{
    /// <summary>
    /// Shared by the chair and the front of the queue, so that both stay on one spot when it is
    /// moved.
    /// </summary>
    private static readonly Vector3 chairPlace = new(0, 0, -.3f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.6f, -17.2f), lookAt: new(0, 2.6f, 0));
        set.Light(Fairground.Light);
        set.Title("DayattheFair/PF_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_03, music: Music.daf_paintyfaces_loop, loudness: -1.5f).fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<FacePaintingSceneController>();
        set.Place(ScreenCrosserHelicopter.With(Friends.DrGorrel), new(0, 5.2f, 7.5f), scale: .8f).activeSceneCheckObject = scene;
        var queue = scene.tottleQueue = set.Place<TottleQueue>();
        queue.startOfQueue = set.Spot("Front of the queue", chairPlace);
        // The places lead away from the chair to the right, nearest first. Guest turns them into
        // attach points of the guest it makes, so the list must be full before the first guest.
        queue.queuePoints = [Waiting(3.6f, -.5f), Waiting(5.3f, -.8f), Waiting(7.2f, -.4f)];

        var panel = scene.facePaintingPanel = set.Place(FacePaintingMirror.Template);
        var drops = panel.facePaintingScreen.splatParticles = set.Place(PaintSplash.Drops);
        var brush = set.Place(PaintersStall.PaintBrush);
        brush.Layer = drops.Transform.Layer = Layers.OverInterface;
        panel.facePaintingScreen.brush = brush.Get<MeshRenderer>()!;
        // Nobody waits for a picture when the mirror opens.
        panel.facePaintingScreen.brush.OtherPictures =
            [.. FacePaints.All.Select(static design => design.icon).OfType<Picture>(), FaceAtlas.EyesOpenOnPaint, FaceAtlas.EyesClosedOnPaint];
        var chair = scene.chair = set.Place(FacePaintingChairs.Template, chairPlace, yaw: 0);
        set.WalkAround(chair);
        // A child looks for the free chair.
        chair.seatAttachPoint.Transform.Add<StaysInSight>();
        (chair.facePaintingPanel, chair.tottleQueue, chair.postPaintingBounds) = (panel, queue, Stage("Before the chair", new(-.8f, 0, -2.9f), 10, 3));
        // Also the centerStage of the guests: LeaveSeat jumps here, and Leave compares x with it
        // to choose an exit. From x -1.8 a guest runs out on the left, from 2.7 on the right.
        chair.standingLocation = set.Spot("Before the chair", new(-.5f, 0, -2.3f));
        chair.facePaintingBrick = set.Place(FacePaintingChairs.Brick, new(1.95f, 0, .5f), scale: .8f);
        // Without it no painting begins.
        chair.facePaintingBrick.Transform.Add<StaysInSight>(brush => brush.half = 1.2f);
        chair.celebrationPlaces =
        [
            Stage("First place to celebrate", new(-1.8f, 0, -4.6f), .1f, .8f),
            // On the left one would hide the toy camera, and farther in front one would stand behind the spilled pot.
            Stage("Second place to celebrate", new(5.5f, 0, -1.2f), .4f, .8f),
            Stage("Third place to celebrate", new(2.7f, 0, -4.3f), 1.2f, .8f),
        ];

        FacePaintingTottle zindle = Guest(Hobbins.Zindle), tobble = Guest(Hobbins.Tobble), velka = Guest(Friends.Velka), fennick = Guest(Friends.Fennick),
            mummy = Guest(Hobbins.Mummy, isAdult: true), daddy = Guest(Hobbins.Daddy, isAdult: true);
        // Each child is the key once, with two other children and one grown-up beside it, and is
        // not in its own list. The grown-ups are never the key.
        scene.facePaintingCharacterMappings =
        [
            new() { keyTottle = zindle, tottlePairs = [velka, tobble, daddy] },
            new() { keyTottle = tobble, tottlePairs = [fennick, mummy, zindle] },
            new() { keyTottle = velka, tottlePairs = [zindle, fennick, daddy] },
            new() { keyTottle = fennick, tottlePairs = [velka, tobble, mummy] },
        ];
        // Three depths half a unit apart, all nearer to the viewer than the chair at z -.3, so a
        // guest dragged along one of them passes before it.
        scene.dragPlanes = [set.Spot("First row", new(0, 0, -1.6f)), set.Spot("Second row", new(0, 0, -1.1f)), set.Spot("Third row", new(0, 0, -.6f))];
        var dance = set.Place<SimpleRotator>("Round dance", new(0, 0, -2.8f));
        (dance.axis, dance.speed, dance.shouldRotate) = (Vector3.UnitY, 110, true);
        // A third of a turn apart, at 0, 120 and 240 degrees; way.Y becomes depth. They hang under
        // the dance and circle with it, so whoever follows one runs in a ring.
        scene.fairyChasePoints = [.. Enumerable.Range(0, 3).Select(i => Outline.Angle(i * MathF.Tau / 3) * 1.5f)
            .Select(way => set.Spot("In the round dance", new(way.X, 0, way.Y), under: dance.Transform))];

        TakePhotos(set, scene, [zindle, tobble, velka, fennick, mummy, daddy]);
        Decorate(set);

        AgentBounds Stage(string name, Vector3 middle, float width, float depth) =>
            set.Place<AgentBounds>(name, middle).With(bounds => (bounds.width, bounds.depth) = (width, depth));

        AttachPoint Waiting(float x, float z) => set.Place<AttachPoint>("Place in the queue", new(x, 0, z), yaw: 200);

        FacePaintingTottle Guest(Figure figure, bool isAdult = false)
        {
            var guest = set.Figure<FacePaintingTottle>(figure, new(12, 0, -1));
            (guest.isAdult, guest.centerStage) = (isAdult, chair.standingLocation);
            // Awake of the guest fetches this agent and the collision handler added next, and
            // later steps use both without a null check, so a guest needs the two.
            guest.Transform.Add<SteeredAiAgent>();
            guest.Transform.Add<TottleCollisionHandler>(handler => handler.fleeDistance = 1.1f);
            guest.AddAttachPoints([chair.seatAttachPoint, .. queue.queuePoints]);
            // Hidden at x 12, beyond the last place in the queue, until it is activated. TakePhoto
            // passes over the selfie of an inactive guest.
            guest.Transform.Active = false;
            panel.Reflects(guest, figure, set);
            return guest;
        }
    }

    private static void TakePhotos(SetBuilder set, FacePaintingSceneController scene, FacePaintingTottle[] guests)
    {
        Camera stall = set.SnapCamera(at: new(0, 4, -14), lookAt: new(0, 2, 0), fieldOfView: 30),
            chase = set.SnapCamera(at: new(-3, 3, -13), lookAt: new(.6f, 1.3f, -1.8f), fieldOfView: 30),
            dance = set.SnapCamera(at: new(3, 5, -12), lookAt: new(0, 1.2f, -1.9f), fieldOfView: 28);
        VodoRiderCameraShot[] selfies = [.. guests.Select(set.SelfieCamera)];
        var photos = scene.vodoRiderController = set.Photos<FacePaintingVodoRiderController>([stall, chase, dance, .. selfies.Select(shot => shot.Camera!)]);
        // None of these three lists may be empty: the loop in TakePhoto that passes over selfies
        // can count on an end only if some active camera is no selfie. With three selfies and the
        // two tiger views there are five cameras, and index 5 is the first selfie again.
        photos.sceneCameras = [stall];
        photos.tigerCameras = [chase, stall];
        photos.fairyCameras = [dance, stall];
        photos.selfieCameras = [.. selfies];
        scene.photoEffect = scene.chair.photoEffect = photos.photoEffect;
        // Over the photographer: whoever sits on the high chair shows his face beside it.
        (photos.photoEffect.framedPicture, photos.photoEffect.pile) = (RenderTexturePhoto.Small, new(.3f, .62f));

        Vector3 place = new(-6.5f, 0, 1.9f);
        var pimble = scene.missPimble = set.Figure<PhotographerTottle>(Friends.MissPimble, place, yaw: 165);
        (pimble.vodoRiderController, pimble.facePaintingChair, pimble.ownPlace) =
            (photos, scene.chair, set.Spot("Photographer's place", place));
        set.WalkAround(set.Place(PaintersStall.CameraTable, new(-4.6f, 0, 1.2f)));
        // Stands on the table: x and z are the same, so move both together.
        var camera = set.Place(VodoRiderCamera.Template, new(-4.6f, 1.5f, 1.2f), yaw: 180);
        camera.vodoRiderController = photos;
        camera.AddHandsOf(pimble);
        // Whoever has just been painted wants a photo.
        camera.Transform.Add<StaysInSight>(sight => sight.half = 1.1f);
        scene.cameraProp = camera;
    }

    private static void Decorate(SetBuilder set)
    {
        set.PlaceStall(new(0, 0, 3));
        // The pot's obstacle hangs under it and moves along. The second and third places to
        // celebrate lie to its right and left, so check them before moving it.
        var spilled = set.Place(PaintersStall.SpilledPaint, new(4.8f, 0, -3.3f), yaw: 200);
        // One may run through the paint, but not through its pot.
        set.Place<WalkObstacle>("Around the pot", new(-.42f, 0, -.1f), under: spilled).With(pot => (pot.size, pot.height) = (new(1), .85f));
        Fairground.Behind(set);
        set.Place(TappableLawn.Template);
        Fairground.Daisies(set, 5.9f, -4.6f);
        // A squarer picture shows more of the lawn.
        Fairground.Daisies(set, 2.6f, -6.95f);
        set.Place(Fairground.Ground(set, (new(-.5f, -2.2f), new(15.5f, 7.4f))));
    }
}
