using Mabbo.Audio;
using Mabbo.BoatTrip.StarGazing;

namespace Mabbo.BoatTrip;

/// <summary>A small beach at night under a large sky.</summary>
public sealed class StarryIslandSet : SceneSet
{
    private const float shore = 6;
    /// <summary>The stars hang nearer than they look: small fingers need large ones.</summary>
    private const float starsAt = -7;

    private static readonly Sky sky = new Sky(450, 0x141B52, 0x27357F, 0x4A55A8, 0x8A7CC0, 0xE0A3B4).Stars(70, 400).Glow(330, 130, 170, 0xFFF0C8, 70);

    private static readonly Mood night = new()
    {
        Key = new(.34f, .38f, .72f), Below = new(.22f, .20f, .40f), Above = new(.16f, .22f, .56f), Fill = new(.34f, .26f, .24f),
        MirrorLow = new(.50f, .42f, .66f), MirrorHigh = new(.40f, .50f, .95f), Corners = .5f, Backdrop = sky,
        Lamps = [new(new(0, 2.2f, -1.6f), new(1.5f, 1.1f, .5f), Reach: 2.6f, Halo: 2.2f)],
    };

    protected override void Build(SetBuilder set)
    {
        set.Camera(at: new(0, 3.6f, -18), lookAt: new(0, 4.9f, 0), fieldOfView: 34);
        set.Light(night);
        set.Loops(ambience: SFX.bot_ambience_starryisland_loop, music: Music.qvz_08_starry_island);

        var scene = set.Place<StarryIslandController>();
        var gazing = scene.starGazingController = set.Place(Stars, new(0, 0, starsAt));
        gazing.levels = [.. Constellations.All.Select(picture => picture.Place(set, new(0, 5.4f, starsAt)))];

        var brick = set.Place(StarGazingTappableBrick.Template, new(0, 0, -1.4f));
        (brick.starGazingController, scene.starBrick) = (gazing, brick.Transform);

        (scene.zindleTottle, scene.zindleAttachPoint, scene.zindleTappable, scene.zindleSleepingEffect) = Sleeper(set, Hobbins.Zindle, new(-3.6f, .1f, -.2f), yaw: 150);
        (scene.grandpaTottle, scene.grandpaAttachPoint, scene.grandpaTappable, scene.grandpaSleepingEffect) = Sleeper(set, Hobbins.Grandpa, new(3.6f, .1f, 0), yaw: 215);
        (scene.zindleSleepRotation, scene.grandpaSleepRotation) = (new(20, 150, 0), new(20, 215, 0));

        var shooting = scene.shootingStarController = set.Place<ShootingStarController>();
        shooting.oneshotAudio = shooting.Transform.Add<AudioPlayer>(player => player.oneshotSFX = SFX.bot_shootingstar);
        shooting.shootingStar = scene.shootingStar = set.Place(ShootingStar.Template, new(-40, 12, 14));
        shooting.shootingStarPaths =
        [
            Way(set, new(-22, 9, 14), new(-8, 13.5f, 14), new(8, 13, 14), new(22, 8, 14)),
            Way(set, new(22, 12, 14), new(6, 14, 14), new(-8, 11, 14), new(-22, 6, 14)),
            Way(set, new(-22, 13, 14), new(-6, 10, 14), new(6, 10.5f, 14), new(22, 14, 14)),
        ];

        set.Place(BoatTripLightHouse.Template, new(9.4f, -.2f, 9), yaw: 180);
        set.Place(Beach.Sand(shore));
        set.Place(Beach.Sea(shore));
        set.Place(Surf.Along(shore));
        set.Place(Beach.Dunes(-15, 3, 6.6f));
        set.Place(TappableTree.Of(Plants.Palm(5.4f), lean: 3.5f), new(-8.8f, 0, 3), yaw: 180);
    }

    private static (StarryIslandTottle, AttachPoint, AbstractTappable, ParticleSystem) Sleeper(SetBuilder set, Figure figure, Vector3 at, float yaw)
    {
        var place = set.Place<AttachPoint>($"{figure.Name}'s place", at, yaw);
        place.shouldTriggerSit = true;
        var sleeper = set.Figure<StarryIslandTottle>(figure, at);
        place.attachedItem = sleeper;
        var dream = set.Place(SceneEffects.Dream, at + new Vector3(0, 1.6f, 0));
        dream.PlaysAtOnce = false;
        return (sleeper, place, set.Place(StarrySleeper.Template, at), dream);
    }

    private static StarPath Way(SetBuilder set, params Vector3[] points) => new([.. points.Select((point, i) => set.Spot($"Shooting star {i + 1}", point))]);

    private static readonly Template<StarGazingController> Stars = new("Stars", (_, parts) => parts.With<StarGazingInput>(input =>
    {
        input.lineTemplate = Light(.09f, 0xFFF6D8);
        input.audioPlayer = parts.With<AudioPlayer>();
        input.dragUpdateParticleEffect = parts.Add(SkyGlitter.Trail);
        input.connectionParticleEffect = parts.Add(SkyGlitter.Burst);
        // Behind all that stands on the island.
        parts.With<BoxCollider>(area => (area.Center, area.Size, area.IsTrigger) = (new(0, 15, 32 - starsAt), new(120, 60, 1), true));
    }));

    internal static Template<LineRenderer> Light(float width, uint colour) => new("Line of light", (line, _) => (line.Width, line.Colours) = (Curve.Constant(width), [colour]));
}
