/*
 * Builds the scene of the great slide: the tower with its door, the stairs, the slide, the line
 * with its riders, the balloons and the fair behind them. Build runs once through its helpers, and
 * they pass parts on to each other through the public fields of the scene controller, so their
 * order matters. Stairs come before the slide, both before the riders, and the riders before
 * balloons, tracking and photos. Nothing is played here; the controllers do that later with the
 * points, paths and times set down here.
 */
using Mabbo.AI;
using Mabbo.Composable;
using static Mabbo.DayAtTheFair.SuperSlideSlideController;

namespace Mabbo.DayAtTheFair;

/// <summary>From left to right: balloons, the line of those who wait, the tower with its door, and the end of the slide.</summary>
public sealed class SuperSlideSet : SceneSet
{
    /// <summary>
    /// What is placed under the tower counts from its foot. Whatever is placed straight into the
    /// scene but belongs to the tower must add foot itself, as the lamps, the pieces of the slide
    /// and the bunting do.
    /// </summary>
    private static readonly Vector3 foot = new(1.2f, 0, 4.5f), eye = new(0, 6.4f, -18.5f);
    /// <summary>
    /// Stairs and slide share this bare point. The slide controller makes its ride points from it
    /// in Awake and moves them along the path with the rider attached.
    /// </summary>
    private static readonly Template<AttachPoint> ridePoint = new("Ride", (_, _) => { });

    /// <summary>From the top one looks over the whole country.</summary>
    private static Sky View => Sky.Clear
        .House(318, 372, 44, 0xF08A72).Tree(282, 380, 42, 0x74BF6C).Tree(356, 386, 50, 0x68B560).Tree(520, 330, 34, 0x86C97A).Tree(548, 336, 40, 0x7CC272)
        .House(1240, 318, 38, 0x7FB0E8).Tree(1206, 326, 38, 0x7CC272).Tree(1272, 328, 44, 0x74BF6C).House(1404, 412, 54, 0xF5B04C).Tree(1356, 426, 56, 0x62B05A)
        .Tree(1450, 424, 50, 0x6AB862)
        .Tree(236, 500, 74, 0x5CAB55).Tree(300, 520, 62, 0x66B45E).House(398, 520, 70, 0xB79AE6).Tree(1180, 520, 72, 0x5CAB55).Tree(1240, 545, 84, 0x55A550)
        .Tree(470, 640, 92, 0x519F4C).Tree(1330, 660, 100, 0x519F4C);

    /// <summary>
    /// The controller's Awake gathers the riders and sets up the balloon audio, and Listen
    /// subscribes to the door, the stairs, the slide and the points on top. So those fields must be
    /// filled before either of them runs.
    /// </summary>
    protected override void Build(SetBuilder set)
    {
        // The same eye serves as bottomPoint below, so the view from below is the one the scene
        // opens with.
        set.Camera(at: eye, lookAt: new(0, 2.9f, 0));
        // The sun stands behind the child: in the line nobody has somebody else's shadow across half his face.
        set.Light(Fairground.Light with { Backdrop = View, Sun = new(-.16f, .7f, -.8f),
            Lamps = [.. SlideTower.WindowSills.Select(sill => FaceLight(sill + 1.5f, 1.7f)), FaceLight(SlideTower.TOP + 3)] });
        set.Title("DayattheFair/HS_header");
        set.Loops(ambience: SFX.daf_ambience_fair_loop_04, music: Music.daf_helterskelter_loop, loudness: -1.5f).fourToThreeScreenCamOffset = 4.5f;

        var scene = set.Place<SuperSlideSceneController>();
        var helicopter = set.Place(ScreenCrosserHelicopter.With(Friends.DrGorrel), new(0, 5.2f, 11), scale: .8f);
        // Up there it flies below the roof.
        (helicopter.activeSceneCheckObject, helicopter.climbsWithView) = (scene, .72f);
        var tower = set.Spot("Tower", foot);
        var walls = set.Place(SlideTower.Tower, under: tower);
        var chute = set.Place(SlideChute.Template, under: tower);
        HangDoor(set, scene, tower);
        set.WalkAround(walls, chute);

        scene.towerTopPoint = set.Spot("Top of the tower", new(0, SlideTower.TOP - .3f, 0), under: tower);
        // The two areas tell the controller whether a rider is on the lawn or on top. A tap asks
        // for the lawn first, so where they overlapped, somebody on top would be treated as
        // waiting below.
        scene.groundBoundsCollider = Area(set, "Lawn", new(0, 1, 0), new(60, 5, 40));
        scene.towerTopBoundsCollider = Area(set, "Above the tower", new(0, SlideTower.TOP + 4, 0), new(60, 10, 40));
        var camera = scene.cameraController = set.Place<SuperSlideCameraController>();
        (camera.bottomPoint, camera.topPoint) = (set.Spot("View from below", eye), set.Spot("View of the top", new(foot.X, SlideTower.TOP + 5.4f, -12.5f)));

        // BuildSlide hangs the slide on the stairs controller made here. Line then gives the
        // riders the places on top and the seats, and the balloons use the riders as keys. In
        // another order one of these would still be null or empty.
        BuildStairs(set, scene, tower);
        BuildSlide(set, scene, tower);
        Line(set, scene);
        HandOutBalloons(set, scene);

        var tracking = scene.characterTracking = set.Place<SuperSlideCharacterTracking>();
        (tracking.cameraController, tracking.stairsController, tracking.towerTopPoint) = (camera, scene.stairsController, scene.towerTopPoint);
        // The list takes the riders as they are at this moment, so it has to come after Line. The
        // photo mappings below are made from it, one for each rider in it.
        tracking.tottlesToTrack = [scene.zindle, scene.tobble, scene.velka, scene.fennick, scene.daddy];
        scene.photoController = set.Place<SuperSlidePhotoController>();
        scene.photoController.photoEffect = set.Place(PreRenderedTexturePhotoEffect.Template);
        // Beside the slide, on which the next one rides already.
        (scene.photoController.photoEffect.framedPicture, scene.photoController.photoEffect.pile) = (RenderTexturePhoto.Small, new(.21f, .6f));
        scene.photoController.photoMappings =
            [.. tracking.tottlesToTrack.Select(rider => new SuperSlidePhotoController.TottlePhotoMapping(rider, SlidePhotos.Of(rider.Name)))];
        Surround(set);
        set.Place(TappableLawn.Template);
        // On a squarer screen between the arrows.
        if (Utils.IsWideScreenDevice) Fairground.Daisies(set, 5.2f, -5.4f);
        else Fairground.Daisies(set, 2, -6.4f);
        set.Place(Fairground.Ground(set, (new(-.6f, -2.6f), new(19, 8.4f))));
    }

    /// <summary>Who looks out of a window or stands under the roof would have a dark face.</summary>
    private static Lamp FaceLight(float height, float strength = 1) =>
        new(foot + new Vector3(-.3f, height, -4.2f), strength * new Vector3(2, 1.7f, 1.3f), Reach: 2.4f);

    /// <summary>
    /// Only the bounds are read, by IsWithin in the controller, so the collider itself stays
    /// switched off.
    /// </summary>
    private static BoxCollider Area(SetBuilder set, string name, Vector3 middle, Vector3 size)
    {
        var area = set.Place<BoxCollider>(name, middle);
        (area.Size, area.Enabled) = (size, false);
        return area;
    }

    private static void HangDoor(SetBuilder set, SuperSlideSceneController scene, Transform tower)
    {
        // The hinge sits at the side of the doorway, and opening, closing and rattling all turn
        // this one transform. Opening goes to 105 degrees, closing back to zero.
        var hinge = set.Spot("Hinge of the door", new(-1.1f, 0, -SlideTower.RADIUS + .1f), under: tower);
        scene.doorTapComponent = set.Place(SlideDoor.Template, under: hinge);
        (scene.doorOpenRotater, scene.doorCloseRotater, scene.doorWiggleComponent) =
            (hinge.Add<TweenRotation>(), hinge.Add<TweenRotation>(), hinge.Add<PunchRotation>());
        // Nobody stands where it swings, nor where it is when it stands open.
        set.Place<WalkObstacle>("Way of the door", new(-.4f, 0, -3.5f), under: tower).size = new(3.6f, 2.2f);
        (scene.doorOpenRotater.target, scene.doorOpenRotater.ease) = (new(0, 105, 0), Ease.OutBack);
        (scene.doorCloseRotater.target, scene.doorCloseRotater.ease) = (Vector3.Zero, Ease.OutBounce);
        (scene.doorWiggleComponent.target, scene.doorWiggleComponent.duration) = (new(0, 14, 0), .7f);
        (scene.stairsEntrance, scene.stairsBase) =
            (set.Spot("Before the door", new(0, 0, -5), under: tower), set.Spot("Behind the door", new(0, 0, -.9f), under: tower));
    }

    private static void BuildStairs(SetBuilder set, SuperSlideSceneController scene, Transform tower)
    {
        // Feet stand so far below the sill that the face is in the middle of the window.
        const float belowSill = 1.1f;
        var stairs = scene.stairsController = set.Place<SuperSlideStairsController>();
        (stairs.attachPointTemplate, stairs.cameraController) = (ridePoint, scene.cameraController);
        // Two floors more than there are windows, and one path between each floor and the next.
        // With three sills that makes five floors and four paths, the last of which, i = 3, ends
        // on top.
        float[] floors = [0, .. SlideTower.WindowSills.Select(sill => sill - belowSill), SlideTower.TOP];
        stairs.windowPaths = [.. Enumerable.Range(0, floors.Length - 1).Select(i =>
        {
            bool isTop = i == floors.Length - 2;
            // The last path shares the camera's own view of the top. The others look from 5.5
            // above the feet, which is 4.4 above the sill.
            var view = isTop ? scene.cameraController.topPoint : set.Spot($"View of window {i + 1}", new(foot.X, floors[i + 1] + 5.5f, -12));
            return new SuperSlideStairsController.WindowPath(Winding(set, tower, floors[i], floors[i + 1], isTop), view);
        })];

        var daddy = scene.daddyHobbinController = set.Place<SuperSlideDaddyHobbinController>();
        // Daddy's way is one single turn from the ground to the top, nine points, with his place
        // on top as the tenth. It begins at the same angle as the stairs of the others.
        daddy.pathPoints = [.. Winding(set, tower, 0, SlideTower.TOP, isTop: true), set.Spot("Daddy's place", new(1, SlideTower.TOP, 1.1f), under: tower)];
        // The same spot as the one behind the door, to which riders hop before they enter the
        // tower.
        daddy.attachPoint = set.Place<AttachPoint>("Daddy's way up", new(0, 0, -.9f), yaw: 180, under: tower);
        scene.towerTopAttachPoints = [.. new Vector2[] { new(-1.85f, -.5f), new(-.75f, -1.85f), new(.9f, -1.8f), new(1.85f, -.4f), new(-1, 1.1f) }
            .Select((place, i) => set.Place<AttachPoint>($"Place {i + 1} on the tower", new(place.X, SlideTower.TOP, place.Y), yaw: 180 - place.X * 4,
                under: tower))];
    }

    /// <summary>Once around inside the tower; the last steps lead up through the middle of the hatch, head first.</summary>
    private static Transform[] Winding(SetBuilder set, Transform tower, float low, float high, bool isTop) => [.. Enumerable.Range(0, 9).Select(i =>
    {
        // Only a path to the top moves to the middle, and only for points less than this far below
        // the floor. On a path from 8 below it, the points climb by 1: the first four keep to .9,
        // and from the fifth, 4 below, they are at .1.
        const float tallest = 4.6f;
        // Nine points make eight steps of 45 degrees, so both ends are included and a path ends
        // above its own start. The next path begins there, at the same height and angle.
        float height = float.Lerp(low, high, i / 8f);
        return set.Spot("Stair", SlideTower.OnRing(i * 45, isTop && height > SlideTower.TOP - tallest ? .1f : .9f, height), under: tower);
    })];

    private static void BuildSlide(SetBuilder set, SuperSlideSceneController scene, Transform tower)
    {
        // The stairs controller needs the slide as well, so it must exist already.
        var slide = scene.slideController = scene.stairsController.slide = set.Place<SuperSlideSlideController>();
        slide.attachPointTemplate = ridePoint;
        slide.entryPoint = set.Spot("Start of the slide", SlideTower.OnSlide(0), under: tower);
        // In scene coordinates, not under the tower. Whoever stands loose within 3 of it is sent
        // back into line when a slide starts. The spot before the door, at (1.2, 0, -.5), is about
        // 3.8 away and so stays out of that circle.
        slide.departurePoint = set.Spot("End of the slide", new(3.7f, 0, -3.4f), yaw: 180);
        // Each piece must begin where the one before ends, or the rider would leap. From the top
        // the ride takes 7.5 seconds; half is 3.75, and as this is checked only after a whole
        // piece, the photo flashes after the third, at 4.6. From piece 3 the ride takes 2.9
        // seconds, and 1.3 is still less than half, so the flash comes only at the very end.
        slide.slideSegments =
        [
            Piece(SegmentType.Slide, 0, .2f, 2, Ease.InSine), Piece(SegmentType.Connector, .2f, .4f, 1.3f, Ease.Linear),
            Piece(SegmentType.Slide, .4f, .6f, 1.3f, Ease.Linear),
            Piece(SegmentType.Slide, .6f, .66f, .4f, Ease.Linear), Piece(SegmentType.Connector, .66f, .8f, .9f, Ease.Linear),
            Piece(SegmentType.EndPiece, .8f, 1, 1.6f, Ease.OutSine),
        ];
        // At the top, and right and left on the turn that passes before the tower.
        slide.seats = [(Seat(0), 0), (Seat(3), 3), (Seat(4), 4)];

        // Reads the pieces, so they must be set first. The number beside each seat must be that of
        // its piece, for the slide starts from that number, and with another one the rider would
        // leap to a different place.
        AttachPoint Seat(int piece)
        {
            var path = slide.slideSegments[piece].Path;
            var seat = set.Place<AttachPoint>($"Seat on the slide, piece {piece + 1}", path[0]);
            seat.BecomeSeat();
            // Looks towards the second point of the path, so a piece with a seat needs two points
            // that differ.
            seat.Transform.Forward = path[1] - path[0];
            return seat;
        }

        // The curve counts from the tower, hence foot. The origin of the scene is not added here,
        // because the slide controller adds it when somebody rides.
        static SlideSegment Piece(SegmentType type, float from, float to, float seconds, Ease ease) =>
            new(type, [.. SlideTower.Slide(from, to).Select(point => point + foot)], seconds, ease);
    }

    private static void Line(SetBuilder set, SuperSlideSceneController scene)
    {
        // The controller sends the riders into line as Zindle, Tobble, Daddy, Velka, Fennick, the
        // same order as their numbers here. The first place is 1.3 to the side of the door's
        // middle, just outside the 1.1 that counts as standing before it.
        var line = scene.tottleQueue = set.Place<TottleQueue>("Line");
        line.startOfQueue = scene.stairsEntrance;
        // It winds to and fro, so that one sees each face.
        line.queuePoints = [.. new Vector2[] { new(-.1f, -1), new(-1.75f, -2.6f), new(-3.75f, -.9f), new(-5, -2.6f), new(-7.35f, -.9f) }
            .Select((place, i) => set.Place<AttachPoint>($"Place {i + 1} in the line", new(place.X, 0, place.Y), yaw: 165))];
        (scene.zindle, scene.tobble, scene.daddy) = (Rider(set, Hobbins.Zindle, 0), Rider(set, Hobbins.Tobble, 1), Rider(set, Hobbins.Daddy, 2));
        (scene.velka, scene.fennick) = (Rider(set, Friends.Velka, 3), Rider(set, Friends.Fennick, 4));
        scene.daddy.isAdult = true;
        (scene.daddyHobbinController.daddy, scene.daddyHobbinController.tobble) = (scene.daddy, scene.tobble);
        // Either way she is more than 4.8 from the end of the slide, well outside the 3 within
        // which riders land.
        Vector3 welcome = new(Utils.IsWideScreenDevice ? 8.25f : 7.5f, 0, -.4f);
        var host = set.Figure<SuperSlideHost>(Friends.MissPimble, welcome, yaw: 190);
        (host.home, scene.mrsPimble) = (set.Spot("Where one is welcomed", welcome), host);

        SuperSlideTottle Rider(SetBuilder set, Figure figure, int place)
        {
            // Points know their place in the world, while figures are placed within the scene, so
            // the origin is taken off. Each starts to the left of his place, farther the later he
            // comes: 2.5 for the first, 4.9 for the fifth. From there he runs into line when the
            // scene comes in.
            var rider = set.Figure<SuperSlideTottle>(figure,
                line.queuePoints[place].Transform.Position - set.Scene.Origin - new Vector3(2.5f + place * .6f, 0, 0), yaw: 120);
            // The lists are copied into one here, so places added to them afterwards would stay
            // unknown to the rider.
            rider.AddAttachPoints([.. line.queuePoints, .. scene.towerTopAttachPoints, .. scene.slideController.seats.Select(one => one.Seat)]);
            return rider;
        }
    }

    /// <summary>The fair goes on behind the tower, which holds its bunting.</summary>
    private static void Surround(SetBuilder set)
    {
        set.Place(FarWheel.Template, new(9.2f, 0, 8.6f), yaw: 180, scale: .92f);
        set.Place(FairTents.BigTop(Palette.Berry), new(-8.4f, 0, 9.4f), yaw: 170, scale: 1.1f);
        set.Place(FairTents.BigTop(Palette.Teal, pennant: Palette.Coral), new(-16, 0, 8.6f), yaw: 160, scale: 1.2f);
        set.Place(FairTents.BigTop(Palette.Sky, pennant: Palette.Tangerine), new(16.4f, 0, 9), yaw: 200, scale: 1.1f);
        foreach (var (x, y, half) in new[] { (foot.X - 4.7f, 8.2f, 5.2f), (foot.X + 5.05f, 5.65f, 4.6f) })
        {
            // Points away from the tower: -1 on the left, 1 on the right. The left rope starts at
            // -3.5, has its middle at -8.7 and its pole at -13.9. At foot.X itself the sign would
            // be 0, and rope and pole would stand in the tower.
            float side = MathF.Sign(x - foot.X);
            set.Place(Buildings.Bunting(half * 2, 10, 1), new(x + side * half, y, foot.Z + .6f), yaw: 180);
            set.Place(Fairground.Pole, new(x + side * half * 2, 0, foot.Z + .6f), scale: y / 7);
        }
        set.Place(SkyBalloon.Of(Palette.Berry, Palette.Butter), new(-7.4f, 14.6f, 12));
        set.Place(SkyBalloon.Of(Palette.Teal, Palette.White), new(10.8f, 16.4f, 14), scale: .85f);
        set.Place(DriftingCloud.Template, new(-9, 12.4f, 14), scale: 1.3f);
        set.Place(DriftingCloud.Template, new(9, 17.5f, 14), scale: 1.1f);
        set.Place(DriftingCloud.Template, new(-5, 20, 15), scale: 1.2f);
    }

    private static void HandOutBalloons(SetBuilder set, SuperSlideSceneController scene)
    {
        var clipping = set.Place<SuperSlideBalloonFloatClippingManager>();
        (clipping.leftPoint, clipping.rightPoint, clipping.towerTopPoint) =
            (set.Spot("Left end of the sky", new(-2.2f, 0, 0)), set.Spot("Right end of the sky", new(4.8f, 0, 0)), scene.towerTopPoint);
        Vector3 stand = new(-6.6f, 0, 2);
        set.Place(Furniture.Table(2.1f, 1.9f, 1.4f, Palette.Lavender), stand);
        // The height matches the 1.4 given to the table; change both together.
        var bunch = set.Place(BalloonGroupDispenser.Template, stand with { Y = 1.4f });
        bunch.balloonTemplate = SuperSlideBalloon.Template;
        scene.balloonAudioController = set.Place<SuperSlideBalloonAudioController>();
        // The controller subscribes to this dispenser in Awake, so it must be set by then.
        scene.balloonAudioController.balloonDispenser = bunch;

        // Each rider needs an entry, as only those listed get the balloon behaviour, and Listen
        // subscribes to it on all five.
        var voices = new Dictionary<SuperSlideTottle, (string Ascend, string Spin)>
        {
            [scene.zindle] = (VO.emb_zindle_surprised, VO.emb_zindle_happy_rofl), [scene.tobble] = (VO.emb_tobble_fun_woohoo, VO.emb_tobble_happy_rofl),
            [scene.velka] = (VO.rem_velkacat_surprised, VO.rem_velkacat_happy_rofl),
            [scene.fennick] = (VO.rem_fennickdog_surprised, VO.rem_fennickdog_happy_rofl),
            [scene.daddy] = (VO.rem_daddyhobbin_catchphrase_ohno, VO.rem_daddyhobbin_happy_rofl),
        };
        foreach (var (rider, voice) in voices)
        {
            var balloons = rider.Transform.Add<SuperSlideBalloonBehaviour>();
            balloons.clippingManager = clipping;
            balloons.balloonPropTemplate = SuperSlideBalloon.Template;
            balloons.randomColors = bunch.randomColors;
            // Above the floor on top and inside the area over the tower, so whoever has floated up
            // counts as being there.
            balloons.floatHeight = SlideTower.TOP + .8f;
            (balloons.ascendVO, balloons.spinVO) = voice;
        }
    }
}
