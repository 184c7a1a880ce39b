/*
 * Builds the scene once: the light, the hill with its sled and first and last slopes, the level
 * ground with its sights, the watchers and the three friends. Build creates the parts in the order
 * in which they need each other and ties them together through their fields. What hangs under the
 * run moves with the hill, while what hangs under the hill spot itself stays still and serves as a
 * mark. Most places on the level ground are given in the measures of the scene and turned into its
 * own by OnLevel.
 */
using Mabbo.Tottle.AI;

namespace Mabbo.SnowDay;

/// <summary>The top of a snowy hill: the sled before its friends, and to the right it goes down.</summary>
public sealed class SledSlideSet : SceneSet
{
    /// <summary>The hill goes down to the viewer's right and forwards.</summary>
    public const float HEADING = 112;

    /// <summary>
    /// Along the hill the level ground reaches from -15.5 to 3.5, and onSlope is 20.8, which lies
    /// 1.8 beyond its edge.
    /// </summary>
    private const float levelLength = 19, levelStart = -15.5f, onSlope = levelLength + 1.8f;
    private static readonly Vector3 hillAt = new(0, 0, -1.5f);

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6, -18), lookAt: new(0, 2, 0));
        // Where the hill ends one sees more snow, far below.
        set.Light(Moods.Snow with { Backdrop = Sky.Winter.Band(424, 0xE4EDFB, Palette.Snow) });
        set.Title("SnowDay/SledSlide_header");
        set.Loops(ambience: SFX.sno_ambience_sledslide_loop, loudness: -3);
        Sounds.Prepare(Music.sno_whoosh_sledslide, Music.sno_whoosh_sledslide_outro);
        set.Place(hills);

        var scene = set.Place<SledAndSlideSceneController>();
        set.Place(SkyBirds.Goose, new(0, 4.6f, 11), scale: .9f).activeSceneCheckObject = scene;
        var camera = scene.cameraController = set.Place<SledAndSlideCameraController>();
        var splash = scene.screenSplatEffect = set.Place(ScreenSplatEffect.Snow);
        scene.snowPuff = set.Place(SnowPuffs.Burst);
        var hill = set.Spot("Hill", hillAt, HEADING);
        var run = scene.slopeController = set.Place<SledAndSlideSlopeController>("Run", under: hill);
        // The controller, the camera and the sled need one another, so all three are placed before
        // their fields are filled.
        var sled = scene.sled = set.Place(SledTemplate.Sled, under: hill);
        (run.sled, run.cameraController, sled.slopeController) = (sled, camera, run);
        // One burst around the sled, below the driver's face.
        (splash.source, splash.splatSize) = (sled.Transform, .48f);
        // Hangs under the run, since it is this group that Update pushes along during a ride.
        run.slopeGroup = set.Spot("Slopes", new(0, 0, levelStart), under: run);
        // One fixed mark for both ends of a run, at the same point as the slope group but outside
        // the run. Under the run it would move along, and MoveFirstSlopeTo would have no steady
        // goal.
        run.startSequencePosition = run.endSequencePosition = set.Spot("Beginning of the run", new(0, 0, levelStart), under: hill);
        // Templates only: CreateSlope makes new pieces from them for each run, whereas the first
        // and the final slope are placed once and used again.
        run.slopes = [.. SlopeTemplates.All];
        run.firstSlope = set.Place(SlopeTemplates.Level(levelLength, (4.4f, 9.4f, 1.1f), (6.6f, 15.4f, .9f)), under: run.slopeGroup);
        run.finalSlope = set.Place(SlopeTemplates.Last, under: run.slopeGroup);
        // The path belongs to the placed final slope, so that slope has to exist before the sled
        // can follow it.
        sled.pathFollowerController.path = run.finalSlope.jumpingPath;
        // Stays still while the hill passes; KeepHeight brings the snow to its height of .4 under
        // the sled.
        sled.idleReferencePosition = set.Spot("Sled during a run", new(0, .4f, -.8f), under: hill);
        // Needs no place here, because Start puts it at the camera target of the level ground.
        run.cameraRef = set.Spot("Camera");
        // Without a parent the measures are those of the scene, and the view does not slide away
        // with the hill.
        run.sleddingCameraRefPosition = View(set, "Camera during a run", new(1.4f, 7, -19.5f), new(1.2f, 1.1f, 0), under: null);
        set.Place<JumpFireworks>().sled = sled;
        FurnishLevel(set, run.firstSlope);
        PlaceWatchers(set, run);

        // Scene and controller receive the same list, so a friend added through one is there for
        // the other too.
        scene.tottles = run.tottles =
        [
            Friend(set, run, FamilyInWool.Harlo, WhosThatTottle.Harlo),
            Friend(set, run, FamilyInWool.Zindle, WhosThatTottle.Zindle),
            Friend(set, run, FamilyInWool.Lomira, WhosThatTottle.Lomira),
        ];
        foreach (var tottle in scene.tottles) tottle.AddAttachPoint(sled.seatAttachPoint);
    }

    private static void FurnishLevel(SetBuilder set, SledAndSlideSlope_Flat level)
    {
        // 16.4 on the level ground, which is .9 along the hill while the ground lies at its
        // beginning.
        level.waitingPosition = set.Spot("Place of the sled", new(0, 0, levelLength - 2.6f), under: level);
        level.firstPosition = set.Spot("Landing", new(0, -.45f, onSlope), under: level);
        foreach (var (x, z, size) in new[] { (-8.6f, 16.6f, 1.1f), (-13, 11, 1.25f), (-14, 17, .9f), (-15, 4, 1.1f) })
            SnowyHill.PlantTappable(set, level, new(x, 0, z), size);
        Decorate(set, level);
        // The same view as that of the scene's camera, but fixed to the level ground, so it comes
        // along when the ground returns after a run.
        level.cameraTarget = View(set, "Camera at the start", new(0, 6, -18), new(0, 2, 0), under: level);
        // As many places as friends, for Start gives each friend the first free one. The heading
        // cancels the turn of the hill: at x = -4.4 the yaw in the world is 180 + 13.2 degrees.
        foreach (var (x, z) in new[] { (-4.4f, 2.1f), (-2, 1.5f), (-6.8f, 3) })
            level.startupAttachPoints.Add(set.Place<AttachPoint>("Place to wait", OnLevel(new(x, 0, z)), yaw: 180 - HEADING - x * 3, under: level));
    }

    /// <summary>A hut to get warm in, a snowman who watches, and a flag where it goes down.</summary>
    private static void Decorate(SetBuilder set, SledAndSlideSlope_Flat level)
    {
        Stand(SnowyFir.Laden("Hut", Buildings.Shed(Palette.Coral, Palette.Snow), lean: 1), new(-8.4f, 0, 8.5f), turn: -14, scale: 1.15f);
        Stand(SnowyFir.Laden("Snowman", Toys.Snowman, lean: 5), new(4.6f, 0, 4.6f), turn: 10, scale: .95f);
        Stand(SnowyFir.Laden("Little flags", flags, lean: 1), new(-1.8f, 0, 6.4f), turn: 0);
        Stand(Penguin.With(Palette.Teal), new(-2.3f, 0, -6.1f), turn: -6, scale: .8f);
        // Whoever lands after the great jump sees these first; wide screens show them from the beginning.
        Stand(SnowyFir.Laden("Igloo", HillSights.House, lean: 1), new(-11.2f, 0, -3), turn: 24, scale: 1.1f);
        Stand(Penguin.With(Palette.Sunflower), new(-10.3f, 0, -5.4f), turn: 6, scale: .8f);
        Stand(Penguin.With(Palette.Berry), new(-14, 0, -3.6f), turn: 14, scale: .7f);
        Stand(SnowyFir.Laden("Snowman", Toys.Snowman, lean: 5), new(-13.95f, 0, 5.4f), turn: -20, scale: .75f);
        // Given directly in the measures of the level ground, half a unit before its edge, and
        // therefore not passed through OnLevel.
        set.Place(TappableTree.Of(Buildings.Flag(Palette.Sunflower, 3.4f), lean: 6, isPlant: false), new(-5.4f, 0, levelLength - .5f), -HEADING, 1, level.body);

        // Hangs under the body and not the slope itself, so ShowWhatIsNear hides these sights with
        // the ground, while the places to wait and the camera target stay active.
        void Stand(ITemplate<AbstractTappable> thing, Vector3 at, float turn, float scale = 1) =>
            set.Place(thing, OnLevel(at), 180 - HEADING + turn, scale, level.body);
    }

    private static readonly Model flags = new("Flags between poles", kit =>
    {
        // The poles stand 8 apart, and the bunting is just as wide and hangs .1 below their tops.
        const float half = 4, height = 4.7f;
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Berry, .5f).At(side * half, 0, 0).Cylinder(.11f, height, .05f, 12).Paint(Palette.Sunflower, .5f).At(side * half, height + .1f, 0).Ball(.2f, 4);
        kit.Add(Buildings.Bunting(2 * half, 9), y: height - .1f);
    });

    private static void PlaceWatchers(SetBuilder set, SledAndSlideSlopeController run)
    {
        var watchers = set.Place<JumpWatchers>();
        watchers.slopeController = run;
        // One beside the ramp, whom one sees waving in time, and two far enough beyond it: over their heads flies the sled.
        foreach (var (figure, x, z) in new[] { (FamilyInWool.Mummy, -6.4f, 2.2f), (FamilyInWool.Tobble, -3, 14), (FamilyInWool.Daddy, -3, 16) })
        {
            // The place belongs to the final slope, so the watchers travel with the ramp and stand
            // beside it again in every run.
            var place = SnowyHill.PlantPlace(set, run.finalSlope, new(x, 0, z));
            var watcher = set.Figure<MabboTottle>(figure, under: place);
            watcher.IsDraggable = false;
            // The watcher is put there by the builder and not by attaching, so the place has to be
            // told that it is taken.
            place.attachedItem = watcher;
            watchers.tottles.Add(watcher);
        }
    }

    private static SledAndSlideTottle Friend(SetBuilder set, SledAndSlideSlopeController run, Figure figure, WhosThatTottle who)
    {
        // A passing position: Start attaches each friend to a place on the level ground.
        var friend = set.Figure<SledAndSlideTottle>(figure, new(0, 0, 2));
        (friend.tottleName, friend.slopeController) = (who, run);
        friend.footsteps = SnowDayFootstepComponent.Of(friend);
        // StandOn looks for this agent to give it the height of the ground.
        friend.Transform.Add<SteeredAiAgent>();
        return friend;
    }

    private static Transform View(SetBuilder set, string name, Vector3 at, Vector3 lookAt, Transform? under)
    {
        var place = set.Spot(name, under == null ? at : OnLevel(at), under: under);
        // Set as a rotation in the world, from two points in the measures of the scene, so the
        // turn of the parent need not be taken out as it is for the position.
        place.Rotation = Motion.LookRotation(lookAt - at);
        return place;
    }

    /// <summary>From the measures of the scene to those of the level ground.</summary>
    private static Vector3 OnLevel(Vector3 place) => Vector3.Transform(place - hillAt, Motion.Yaw(-HEADING)) - new Vector3(0, 0, levelStart);

    /// <summary>
    /// Placed without a parent, so it stands still behind the moving hill.
    /// </summary>
    private static readonly Model hills = new("Far hill", kit => kit.Paint(Palette.Snow, .3f).At(-4, -16, 62).Ball(26, 14, 6, 8));
}
