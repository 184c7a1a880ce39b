/*
 * Builds the beach and wires it together: Build places the controller first, then fills its public
 * fields as each piece is placed. The order counts, because the sand pile needs the blanket's
 * attach point, and HandOutShovel needs the mounds, the shovel and both hunters. Mounds and Hunter
 * make the repeated pieces; Decorate adds scenery that the controller is not given. Places here
 * must fit the distances in the controller, which measures from the blanket and from the sea.
 */
using Mabbo.Audio;
using Mabbo.UI;

namespace Mabbo.BoatTrip;

/// <summary>An island of fine sand, seen from the sea: mounds on both sides, a blanket in the middle.</summary>
public sealed class SeashellIslandSet : SceneSet
{
    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 6.4f, -18.2f), lookAt: new(0, 2.6f, 0));
        set.Light(Moods.River with { Backdrop = Sky.Sea });
        set.Title("BoatTrip/SSI_header");
        set.Loops(ambience: SFX.bot_ambience_seashell_loop, music: Music.qvz_06_seashell_song, loudness: -3);

        var scene = set.Place<SeashellIslandSceneController>();
        // Below the row of shells.
        set.Place(ScreenCrosserPlane.With(Friends.MissPimble), new(0, 3.1f, 11), scale: .8f).activeSceneCheckObject = scene;
        scene.blanket = set.Place(SeashellIslandBlanket.Template, new(0, 0, 2.2f), yaw: 180);
        // Nobody wades through the sand on whoever lies there.
        set.WalkAround(scene.blanket);
        scene.blanketAttachPoint = scene.blanket.attachPoint;
        // The face of whoever lies there.
        scene.blanketAttachPoint.Transform.Add("Face in the sun", new(0, 1.8f, .5f)).Add<StaysInSight>().half = 1.6f;
        // The attach point gives a world position, so the scene's origin is taken off to get
        // coordinates like those in the other Place calls.
        scene.sandPile = set.Place(SeashellIslandSandPile.Template, scene.blanketAttachPoint.Transform.Position - set.Scene.Origin, yaw: 180);
        // A hunt takes four mounds from one side and three from the other. With only three on a
        // side, a draw of four would yield six mounds, two of them surprises, and the fifth shell
        // would be missing.
        scene.dirtMoundsLeft = Mounds(set, side: -1);
        scene.dirtMoundsRight = Mounds(set, side: 1);

        // The origin is the top of the handle: at 1.35 - .3 = 1.05 the tip of the blade is .3 deep
        // in the sand.
        scene.shovel = set.Place(SeashellIslandShovel.Template, new(1.1f, SeashellIslandShovel.HEIGHT - .3f, -2.6f), yaw: 180);
        scene.bucket = set.Place(SeashellIslandBucket.Template, new(-1.1f, 0, -3.3f), yaw: 20);
        set.WalkAround(scene.bucket);
        scene.sandCastle = set.Place(BoatTripSandCastle.Template, new(8.4f, 0, 4.8f), yaw: -12);
        scene.sandCastle.Transform.Add<StaysInSight>(castle => castle.half = 1.5f);
        // The waterline lies half of DEPTH ahead, near z -15 + 11 = -4. The controller's waveReach
        // of 10.5 carries it to about 6.5, past the rear mounds at 2.3; move one and the other
        // must follow.
        scene.water = set.Place(SeashellIslandWater2D.Template, new(0, 0, -15));

        scene.flyingParticles = set.Place(SeashellIslandFlyingParticles.Template);
        scene.flyingParticles.path.points = [default, default, new(0, 3.2f, 2), new(0, .8f, 2.2f)];
        // Both hunters start at a legal place for IsNoPlaceToStand: 2.05 is within the 2.1 kept
        // free beside the blanket, and z .3 is beyond the limit of 2.2 - 2.7 = -.5.
        scene.zindle = Hunter(set, BeachFolk.Zindle, new(-2.05f, 0, .3f));
        scene.grandpa = Hunter(set, BeachFolk.Grandpa with { Top = Palette.Teal }, new(2.05f, 0, .3f));
        HandOutShovel(scene);

        scene.appearingItems = Treasures.All;
        scene.shellKinds = Seashells.All;
        // The amount must equal the controller's count of shells, since reaching it ends the hunt.
        // The picture is replaced whenever a hunt is set up.
        scene.collectibles = set.Counter(scene.shellKinds[0].Picture, amount: 5);
        // The controller hides the counter itself, after the cheering and just before the wave.
        scene.collectibles.doAutoHideOnComplete = false;
        scene.confetti = set.Place(ConfettiCelebration.Template);
        scene.confetti.activeSceneCheckObject = scene;
        Decorate(set);
    }

    /// <summary>Four on each side. Whoever digs stands in the lane between the front ones and those behind, where he hides nothing.</summary>
    private static SeashellIslandDirtMound[] Mounds(SetBuilder set, int side) =>
        [.. new Vector3[] { new(3, 0, -1.6f), new(4.3f, 0, 2.3f), new(5.35f, 0, -1.5f), new(6.75f, 0, 2) }.Select(at =>
    {
        var place = at with { X = at.X * side };
        var mound = set.Place(SeashellIslandDirtMound.Template, place, yaw: 180);
        // On the right, the front mound at (3, -1.6) is dug from (2.7, 0) and the rear one at
        // (4.3, 2.3) from (2.8, 1.4), both beyond the limit of z -.5.
        mound.diggersPlace = set.Spot("Place to dig from", place + (at.Z < 0 ? new Vector3(-.3f * side, 0, 1.6f) : new(-1.5f * side, 0, -.9f)));
        // Behind those in the lane a find lies beside its hole, away from their tails.
        mound.findsPlace = at.Z < 0 ? mound : set.Spot("Place to show a find", place + new Vector3(.6f * side, 0, 0));
        return mound;
    })];

    private static SeashellIslandTottle Hunter(SetBuilder set, Figure figure, Vector3 at)
    {
        var hunter = set.Figure<SeashellIslandTottle>(figure, at);
        hunter.Transform.Add<TapPlayTottleBehaviour>();
        hunter.Get<FigureSounds>()!.footstep = SFX.bot_footsteps_sand;
        return hunter;
    }

    private static void HandOutShovel(SeashellIslandSceneController scene)
    {
        SeashellIslandTottle[] hunters = [scene.zindle, scene.grandpa];
        // Relies on Hunter having added this behaviour to both.
        List<TapPlayTottleBehaviour> players = [.. hunters.Select(hunter => hunter.Get<TapPlayTottleBehaviour>()!)];
        foreach (var mound in scene.dirtMoundsLeft.Concat(scene.dirtMoundsRight))
        {
            mound.tapPlay.tottles = players;
            scene.shovel.AddAttachPoint(mound.diggingPoint);
        }
        foreach (var hunter in hunters) hunter.AddAttachPoint(scene.blanketAttachPoint);
        scene.shovel.AddHandsOf(hunters);
        scene.shovel.draggingPlane = new(0, 0, -1.2f);
        scene.shovel.Transform.Add<BaseSeekTapAction>(way => (way.shouldRun, way.shouldTurnToCameraAfter) = (true, true));
        scene.shovel.Transform.Add<BaseHoldableInteraction>();
        scene.shovel.Transform.Add<TapPlayBaseProp>(tapPlay => tapPlay.tottles = players);
    }

    private static readonly Model farSea = new("Sea behind the island", kit => kit.Water(-36, 36, 7, 24, shallow: 0x8FE0EC, deep: 0x2FA9DA));

    private static void Decorate(SetBuilder set)
    {
        set.Place(Beach.Sand(shore: 40));
        set.Place(farSea);
        set.Place(Beach.Dunes(-15, 15, 7.4f));
        set.Place(TappableTree.Of(Plants.Palm(5.2f), lean: 3.5f), new(-8.6f, 0, 5.2f), yaw: 180);
        set.Place(TappableTree.Of(Plants.Palm(3.8f), lean: 4), new(-7.8f, 0, 6.2f), yaw: 60);
        set.Place(Stones.Rock(1.2f), new(4.6f, 0, 6));
        set.Place(Harbour.Starfish, new(4.1f, 0, -3.4f), yaw: 20);
    }
}
