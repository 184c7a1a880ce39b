/*
 * Builds the campfire scene and ties its pieces together before anybody plays. Build places the
 * controller, the stick hunt and the fire, then the logs and the four family members, and hands
 * over to helpers for the sticks, the guitar, the sky and the plants. The helpers pass results on
 * through the fields of the scene controller, so each piece has to be stored there before a later
 * step reads it. What happens afterwards is up to the controller, which uses the seats, spots and
 * figures set here.
 */
using Mabbo.AI;
using Mabbo.Tottle.AI;
using static Mabbo.CampingAdventure.CozyCampfireCollectingTottle;

namespace Mabbo.CampingAdventure;

/// <summary>A clearing at dusk: the fire in the middle, logs to sit on around it, sticks at its edge and the forest behind.</summary>
public sealed class CozyCampfireSet : SceneSet
{
    private const float seatHeight = .8f;
    private static readonly Vector3 fire = new(0, 0, -1.6f);

    private static readonly Sky evening = Sky.Dusk;
    /// <summary>
    /// Its picture becomes the controller's rainSkyColor, to which the sky changes once all sticks
    /// are collected; the evening's picture is the one the scene opens with.
    /// </summary>
    private static readonly Sky night = new Sky(430, 0x0F1646, 0x1D2A6E, 0x38409A, 0x7A5BA8, 0xD98A9A)
        .Stars(90, 330).Glow(1185, 105, 210, 0xFFF0C8, 100)
        .Hill(460, 560, 330, 0x38447F).Hill(1140, 590, 390, 0x343F78).Hill(800, 640, 360, 0x28386A, 5).Hill(150, 640, 330, 0x28386A, 5)
        .Hill(1560, 640, 330, 0x28386A, 5);

    private static readonly Model earth = new("Earth around the fire", kit => kit.Patch(0, 0, 5.4f, 4, 0xD9A876));

    /// <summary>
    /// The order counts: Member reads the scene's campfire and sittingAttachPoints, HideSticks
    /// reads the children, and BringGuitar reads tottles. Moved up, a step would find these still
    /// empty.
    /// </summary>
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 5.4f, -17), lookAt: new(0, 2.55f, 0));
        set.Title("CampingAdventure/CfF_header");
        set.Loops(ambience: SFX.cmp_ambience_camping_night_loop, music: Music.cmp_cozycampfire_loop, loudness: -3);

        // It stands at the fire itself because a tap on the campfire measures from the
        // controller's own position to find the nearest child with a stick.
        var scene = set.Place<CozyCampfireSceneController>("Scene", fire);
        set.Place(SkyBirds.Owl, new(0, 5.6f, 3.8f), scale: .8f).activeSceneCheckObject = scene;
        var hunt = scene.sticksController = set.Place<CozyCampfireCollectSticksController>("Stick hunt", fire);
        var campfire = scene.campfire = set.Place(CozyCampfire.Template, fire);
        campfire.stickController = hunt;
        // Beside it there is room for a tail, too.
        campfire.Transform.Add<WalkObstacle>(ring => ring.size = new(5, 3.1f));
        campfire.Transform.Add<StaysInSight>(flames => flames.half = 2.2f);

        // Both of these are only first positions. PlaceHideTransforms moves them to the real edges
        // of the picture before anybody is hidden there, as the width of the screen varies.
        scene.hideTransformLeft = set.Spot("Beside the picture on the left", new(-14, 0, -2.4f));
        scene.hideTransformRight = set.Spot("Beside the picture on the right", new(14, 0, -2.4f));
        List<TappableSeat> logs = [];
        // The angles are written as if seen from the other side, hence the 180 taken off below:
        // 138 becomes -42 for the outer left log and 222 becomes 42 for the outer right one, so
        // that the two mirror each other.
        foreach (var (x, z, yaw) in new[] { (-5.2f, .2f, 138f), (-2.3f, 1.8f, 158), (2.5f, 1.8f, 202), (5.2f, .2f, 222) })
        {
            var log = set.Place(TappableSeat.Of(Stones.Log(2.6f), new Vector3(0, seatHeight, -.2f)), new(x, 0, z + .2f), yaw - 180);
            scene.sittingAttachPoints.AddRange(log.places);
            logs.Add(log);
        }
        set.WalkAround(logs);
        var zindle = scene.zindle = Member<CozyCampfireCollectingTottle>(set, scene, Hobbins.Zindle, new(-3.8f, 0, -2.2f));
        var tobble = scene.tobble = Member<CozyCampfireCollectingTottle>(set, scene, Hobbins.Tobble, new(3.1f, 0, -2.6f));
        (zindle.minihobbin, tobble.minihobbin) = (Minihobbins.Zindle, Minihobbins.Tobble);
        scene.mummy = Member<CozyCampfireTottle>(set, scene, Hobbins.Mummy, new(2.9f, 0, -2.6f));
        scene.daddy = Member<CozyCampfireTottle>(set, scene, Hobbins.Daddy, new(-4.6f, 0, -2));
        // The order matters: OneByOne goes through this list from the front, so Zindle reacts
        // first and Daddy last.
        campfire.family = scene.tottles = [zindle, tobble, scene.mummy, scene.daddy];
        // This waits until all four figures exist, since every log gets the tap behaviour of the
        // whole family, which Member has added to each of them.
        foreach (var log in logs) log.tapPlay.tottles = [.. scene.tottles.Select(tottle => tottle.Get<TapPlayTottleBehaviour>()!)];

        HideSticks(set, scene, hunt);
        BringGuitar(set, scene);
        PaintSky(set, scene, hunt, campfire);
        Plant(set, scene);
        set.Place(earth, fire with { Y = 0 });
        set.Place(ForestClearing.Ground(set, [(new(0, -2.4f), new(15.6f, 9.6f))], grass: 0x62B47A));
    }

    private static T Member<T>(SetBuilder set, CozyCampfireSceneController scene, Figure figure, Vector3 place) where T : CozyCampfireTottle, new()
    {
        // The figure starts beside the picture at X 14, with the height and depth of its place,
        // and is out of sight until the controller brings it in.
        var member = set.Figure<T>(figure, place with { X = 14 });
        member.campfire = scene.campfire;
        // The real place is kept here. The controller measures from it to choose the nearest free
        // seat, and its X decides on which side the figure hides, so changing a place can change
        // both.
        member.seekTarget = set.Spot($"{figure.Name}'s place", place);
        member.AddAttachPoints(scene.sittingAttachPoints);
        member.Transform.Add<TapPlayTottleBehaviour>();
        member.Transform.Add<SteeredAiAgent>();
        return member;
    }

    private static void HideSticks(SetBuilder set, CozyCampfireSceneController scene, CozyCampfireCollectSticksController hunt)
    {
        (hunt.sceneCheckObject, hunt.stickTemplate, hunt.children) = (scene, CozyCampfireStick.Template, [scene.zindle, scene.tobble]);
        hunt.TowerActivities = [scene.zindle.towerActivity, scene.tobble.towerActivity];
        for (int i = 0; i < hunt.maxSticksCount; i++)
        {
            // Counting from i - 2 puts the third stick in the middle: i = 0 gives X -.6 and yaw
            // 130, i = 2 gives 0 and 180, i = 4 gives .6 and 230. The row is even about the fire
            // for a count of five.
            var place = set.Place<CozyCampfireBaseStickAttachPoint>($"In the fire {i + 1}", fire + new Vector3(.3f * (i - 2), .7f, -.4f),
                yaw: 180 + 25 * (i - 2));
            // This is less than half of the .3 between neighbours, so that the reach of one point
            // does not run into the next.
            place.snapDistance = .13f;
            hunt.firePoints.Add(place);
        }
        // None may lie behind a log, where no finger finds it, or on a narrow screen under an arrow.
        // The twig of the one at the right points away from Tobble's boots.
        foreach (var (name, x, y, z, yaw, roll) in new[]
        {
            ("in the fern", -6.4f, .1f, -1.3f, 150f, 20f), ("at the left", -3.4f, 0, -4.1f, 170, 0), ("before the fire", -1.5f, 0, -4.4f, 194, 0),
            ("in the grass", 1.6f, 0, -4.4f, 172, 0), ("at the right", 3.4f, 0, -4.1f, 15, 0), ("on the stump", 5.8f, .95f, -1.9f, 160, 0),
        })
        {
            // The place on the stump shares its X and Z with the stump set down in Plant, 5.8 and
            // -1.9. Whoever moves one has to move the other, or the stick hangs in the air.
            var place = set.Spot(name, new(x, y, z));
            place.LocalEulerAngles = new(0, yaw, roll);
            hunt.hidePlacesTransforms.Add(place);
        }
    }

    private static void BringGuitar(SetBuilder set, CozyCampfireSceneController scene)
    {
        // It leans back against a block of wood.
        set.WalkAround(set.Place(Stones.Stump(.75f, .3f), new(2.45f, 0, -1.64f)));
        // Besides being where the guitar starts, this spot is where Mummy walks to put it down,
        // and where the carrier runs to fetch it when it rains.
        var place = scene.guitarOriginTransform = set.Spot("Guitar's place", new(2.4f, .68f, -2.2f));
        place.LocalEulerAngles = new(-14, 170, -72);
        var guitar = scene.guitar = set.Place(CozyCampfireGuitar.Template, place.LocalPosition);
        guitar.Transform.LocalEulerAngles = place.LocalEulerAngles;
        guitar.draggingPlane = new(0, 0, -2.4f);
        // Each member's hold point is added, so any of the four can take the guitar; this is why
        // tottles has to be filled before.
        guitar.AddAttachPoints(scene.tottles.Select(tottle => tottle.guitarPlayingHoldPoint));
        guitar.Get<PlayGuitarHoldableInteraction>()!.seatAttachPoints = scene.sittingAttachPoints;
        guitar.Get<TapPlayBaseProp>()!.tottles = [.. scene.tottles.Select(tottle => tottle.Get<TapPlayTottleBehaviour>()!)];
    }

    private static void PaintSky(SetBuilder set, CozyCampfireSceneController scene, CozyCampfireCollectSticksController hunt, CozyCampfire campfire)
    {
        var sky = scene.sky = set.Place<CozyCampfireSky>();
        sky.light = Moonlit(Moods.Campfire(fire + new Vector3(0, 1.5f, -.1f)));
        // The scene opens with the evening behind it and the fire's share at 0. The with
        // expression makes a copy, so sky.light itself keeps the mood without this backdrop.
        set.Light(CozyCampfireSky.Lit(sky.light with { Backdrop = evening }, fire: 0));
        (sky.eveningSkyColor, scene.rainSkyColor) = (evening.Picture, night.Picture);
        (sky.collectSticksController, sky.campfire) = (hunt, campfire);
        sky.rainCloud = set.Place(CozyCampfireRainCloud.Template, new(0, 6.55f, 3));
        // The cloud asks this object before each crossing, so it has to be set before the first
        // FlyAcross.
        sky.rainCloud.sceneCheckObject = scene;
        sky.rainParticleSystem = set.Place(CozyCampfireSky.Rain, new(0, 8.4f, -1));
        sky.rainParticleSystem.OtherPictures = [scene.rainSkyColor];

        set.Place(CampsiteToy.Of(NightSky.Moon, SFX.emb_sun), new(6.4f, 6.9f, 6.6f), yaw: 180);
        foreach (var (x, y, size) in new[] { (-1.9f, 7.3f, .24f), (-3.7f, 7.7f, .28f), (2.6f, 6.9f, .2f), (9.4f, 7.0f, .26f), (-5.6f, 7f, .18f),
            (3.9f, 7.5f, .17f) })
            set.Place(CampsiteToy.Of(NightSky.Star(), SFX.rem_jigsaw_star_pop, twirls: 1, reach: 2.6f), new(x, y, 6.6f), yaw: 180, scale: size);
        foreach (var (x, colour, spots) in new[] { (-2.4f, Palette.Lavender, Palette.Butter), (2.6f, Palette.Cream, Palette.Coral) })
        {
            var moth = set.Place(CozyCampfireFlyingIncidentals.Moth(colour, spots), new(x, 4.4f, -1), scale: .7f);
            moth.target = set.Spot("Above the fire", new(x, 4.4f, -1));
            // The controller's IncidentalsRoutine picks its guests at random from this list; a
            // moth left out of it would not be called in.
            scene.incidentals.Add(moth);
        }
    }

    /// <summary>Also before the fire burns one sees that this is a good place: the moon is bright, and lanterns shine on all faces.</summary>
    private static Mood Moonlit(Mood mood) => mood with
    {
        Key = new(.30f, .32f, .52f), Above = new(.16f, .24f, .46f), Fill = new(.62f, .42f, .31f), Haze = new(.26f, .34f, .62f, .3f), Corners = .3f,
        Lamps = [.. mood.Lamps, Lantern(-4.6f), Lantern(4.6f)],
    };

    private static Lamp Lantern(float x) => new(new(x, 4.4f, -5.6f), new(1.6f, 1, .55f), Reach: 4);

    private static void Plant(SetBuilder set, CozyCampfireSceneController scene)
    {
        set.Place(CampsiteToy.Of(FairLights.String(32, 25, 2.5f), SFX.rem_jigsaw_star_pop), new(0, 7.9f, 5.2f), yaw: 180);
        scene.tent = set.Place(CampsiteToy.Of(Buildings.Tent(), SFX.cmp_tent_in_n_out), new(-8.2f, 0, 4.2f), yaw: 146, scale: 1.1f);
        // Both spots are given in the tent's own space and so follow it when it is moved or
        // turned. The children run to this one, at Z 1.9, and slip through to the other at -1.3;
        // coming back they go the other way.
        scene.beforeTent = set.Spot("Before the tent", new(0, 0, 1.9f), under: scene.tent);
        scene.inTent = set.Spot("In the tent", new(0, 0, -1.3f), under: scene.tent);
        set.Place(TappableTree.Of(Plants.Fir()), new(8.6f, 0, 4.2f), scale: 1.25f);
        set.Place(TappableTree.Of(Plants.Fir()), new(-2.6f, 0, 8), scale: .9f);
        set.Place(TappableTree.Of(Plants.Fir(Palette.Leaf)), new(.4f, 0, 9.5f), scale: 1.1f);
        // Only wide screens see these.
        foreach (var (x, z, size) in new[] { (-13.4f, 4.6f, 1.15f), (-11.6f, 8, .95f), (12.8f, 3.2f, 1.1f), (11.2f, 7.6f, .9f) })
            set.Place(Plants.Fir(), new(x, 0, z), scale: size);
        var stump = set.Place(Stones.Stump(.9f, .62f), new(5.8f, 0, -1.9f));
        stump.Add<AgentObstacle>(obstacle => obstacle.radius = .8f);
        set.WalkAround(stump);
        // Where the two meet, one passes before the other.
        HomeOf(CozyCampfireLadyBirdIncidental.Template, lane: -5.4f,
            set.Place(TappableBush.Of(Plants.Bush(Palette.Fern, Palette.Lavender)), new(8.6f, 0, .7f), yaw: 180, scale: .9f));
        HomeOf(CozyCampfireSnailIncidental.Template, lane: -4.8f,
            set.Place(TappableBush.Of(Plants.Bush(Palette.Fern, Palette.Butter)), new(-7.9f, 0, -.5f), yaw: 180, scale: .75f));
        // Out of the tent one comes between the logs, in sight, and not around this bush.
        set.Place<WalkObstacle>("Beside the picture", new(-14, 0, -.5f)).size = new(12, 1);

        // Sets a guest at its bush's X and height but in a lane of its own nearer the camera, and
        // lets the bush reveal it. The ladybird's bush at (8.6, 0, .7) with lane -5.4 puts the
        // guest at (8.6, 0, -5.4).
        void HomeOf(ITemplate<AbstractTappableIncidental> guest, float lane, TappableBush bush)
        {
            set.WalkAround(bush);
            var home = bush.Transform.LocalPosition;
            bush.Transform.Add<CozyCampfireOnTapRevealIncidental>().incidental = set.Place(guest, home with { Z = lane }, scale: .55f);
        }
    }
}
