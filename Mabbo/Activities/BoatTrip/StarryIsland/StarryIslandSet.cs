/*
 * Builds the night beach, with its light, sounds and scenery, and wires its moving parts to one
 * StarryIslandController. Build places that controller first and then the star gazing, its brick,
 * the two sleepers and the shooting star, since later steps hand over objects that earlier ones
 * returned. Sleeper puts together one bed with its occupant and returns four references in the
 * order in which Build unpacks them. Way turns points into a path, and Stars sets up the input for
 * star gazing with a line from Light.
 */
using Mabbo.Audio;
using Mabbo.BoatTrip.StarGazing;

namespace Mabbo.BoatTrip;

/// <summary>A small beach at night under a large sky.</summary>
public sealed class StarryIslandSet : SceneSet
{
    /// <summary>
    /// Sand, sea and surf are all built from this one value, so that they meet at the same edge.
    /// </summary>
    private const float shore = 7.3f;
    /// <summary>The stars hang nearer than they look: small fingers need large ones.</summary>
    private const float starsAt = -7;

    /// <summary>
    /// Has to stand above night, which takes it as its backdrop: static fields are filled in the
    /// order they are written, and further down it would still be null there.
    /// </summary>
    private static readonly Sky sky = new Sky(470, 0x0E1446, 0x1B2870, 0x33449C, 0x5C66BE, 0xA596D6).Stars(60, 380).Glow(500, 140, 210, 0xFFF0C8, 90);

    /// <summary>Of plastic and not far away: what is painted or far is blurred.</summary>
    private static readonly Model smallStars = new("Small stars", kit =>
    {
        // The fractions of i * .618 and i * .7549 scatter 43 stars without a random generator, so
        // the sky is the same each time. For i = 1 that gives x = -16 + 32 * .618 = 3.8 and y =
        // 6.6 + 5.6 * .7549 = 10.8. Every third star is yellowish and has the smallest outline,
        // .07 against .10 and .13.
        for (int i = 1; i < 44; i++)
            kit.Paint(i % 3 == 0 ? 0xFFE9A8u : 0xDCE4FFu, .3f, .9f).At(-16 + 32 * (i * .618f % 1), 6.6f + 5.6f * (i * .7549f % 1), 0, roll: i * 40).Extrude(Outline.Star(.07f + .03f * (i % 3)), .04f, .01f, 1);
    });

    private static readonly Mood night = new()
    {
        Key = new(.26f, .30f, .62f), Below = new(.20f, .17f, .36f), Above = new(.11f, .15f, .44f), Fill = new(.40f, .29f, .25f),
        MirrorLow = new(.50f, .42f, .66f), MirrorHigh = new(.40f, .50f, .95f), Corners = .5f, Backdrop = sky,
        // Both are the star: one for the beach around it, one for the faces, which look past it.
        Lamps = [new(new(0, 2.2f, -1.6f), new(1.7f, 1.15f, .55f), Reach: 6, Halo: 2.6f), new(new(0, 5, -8), new(1.2f, .8f, .45f), Reach: 10)],
    };

    protected override void Build(SetBuilder set)
    {
        // The eye is at z = -18 and looks towards larger z, so a smaller z is nearer: the
        // constellations at -7 hang before the sleepers at about -1, and the small stars at 5
        // behind them.
        set.Camera(at: new(0, 3.6f, -18), lookAt: new(0, 4.9f, 0), fieldOfView: 34);
        set.Light(night);
        set.Title("BoatTrip/StarI_header");
        set.Loops(ambience: SFX.bot_ambience_starryisland_loop, music: Music.qvz_08_starry_island, loudness: -7);

        var scene = set.Place<StarryIslandController>();
        var gazing = scene.starGazingController = set.Place(Stars, new(0, 0, starsAt));
        // The levels keep the order of Constellations.All, and lie at the same depth as the
        // controller that gets them.
        gazing.levels = [.. Constellations.All.Select(picture => picture.Place(set, new(0, 5.6f, starsAt)))];

        var brick = set.Place(StarGazingTappableBrick.Template, new(0, 0, -1.4f));
        (brick.starGazingController, scene.starBrick) = (gazing, brick.Transform);

        (scene.zindleTottle, scene.zindleAttachPoint, scene.zindleTappable, scene.zindleSleepingEffect) =
            Sleeper(set, Hobbins.Zindle, new(-3.5f, .12f, -1), yaw: 150, Palette.Teal, Palette.Pink);
        (scene.grandpaTottle, scene.grandpaAttachPoint, scene.grandpaTappable, scene.grandpaSleepingEffect) =
            Sleeper(set, Hobbins.Grandpa, new(3.5f, .12f, -.9f), yaw: 215, Palette.Berry, Palette.Sky);
        // TalkInItsSleep goes through these in order and begins again after the fourth. It divides
        // by their number, so the list must not be empty once somebody talks.
        scene.zindleTottle.dreams =
        [
            (VO.bot_zindle_dream_pirate_ship, SFX.bot_dream_pirate_hat), (VO.bot_zindle_dream_magic_hat, SFX.bot_dream_frog),
            (VO.bot_zindle_dream_rocket, SFX.bot_shootingstar), (VO.bot_zindle_dream_food, SFX.bot_dream_jesk),
        ];
        scene.grandpaTottle.dreams =
        [
            (VO.bot_grandpa_dream_vroom, SFX.bot_dream_train), (VO.bot_grandpa_dream_food, SFX.bot_dream_jesk),
            (VO.bot_grandpa_dream_woah, SFX.bot_dream_frog), (VO.bot_grandpa_dream_woo, SFX.bot_dream_pirate_hat),
        ];
        (scene.zindleSleepRotation, scene.grandpaSleepRotation) = (new(20, 150, 0), new(31, 215, 0));

        var shooting = scene.shootingStarController = set.Place<ShootingStarController>();
        shooting.oneshotAudio = shooting.Transform.Add<AudioPlayer>(player => player.oneshotSFX = SFX.bot_shootingstar);
        // Scene and controller share this one star. It waits at x = -40, outside the paths, which
        // run between -27 and 27.
        shooting.shootingStar = scene.shootingStar = set.Place(ShootingStar.Template, new(-40, 12, 14));
        shooting.shootingStarPaths =
        [
            Way(set, new(-27, 9, 14), new(-8, 13.5f, 14), new(8, 13, 14), new(27, 8, 14)),
            Way(set, new(27, 12, 14), new(6, 14, 14), new(-8, 11, 14), new(-27, 6, 14)),
            Way(set, new(-27, 13, 14), new(-6, 10, 14), new(6, 10.5f, 14), new(27, 14, 14)),
        ];

        set.Place(smallStars, new(0, 0, 5));
        // On a squarer screen the home button would cover its nightcap.
        set.Place(SpriteMoon2022.Template, new(Utils.IsWideScreenDevice ? -6.5f : -5, 9.2f, 5), scale: .95f);
        set.Place(BoatTripLightHouse.Template, new(9.4f, -.2f, 9), yaw: 180);
        set.Place(Beach.Sand(shore));
        set.Place(Beach.Sea(shore));
        set.Place(Surf.Along(shore));
        set.Place(Beach.Dunes(-15, 5, 6.6f));
        set.Place(TappableTree.Of(Plants.Palm(5.4f), lean: 3.5f), new(-8.8f, 0, 3), yaw: 180);
    }

    /// <summary>
    /// Both the place and the figure stand at the given point; only the bed is set down to height
    /// 0.
    /// </summary>
    private static (StarryIslandTottle, AttachPoint, AbstractTappable, ParticleSystem) Sleeper(SetBuilder set, Figure figure, Vector3 at, float yaw,
        uint cloth, uint cushion)
    {
        var place = set.Place<AttachPoint>($"{figure.Name}'s place", at, yaw);
        place.BecomeSeat();
        var sleeper = set.Figure<StarryIslandTottle>(figure, at);
        place.attachedItem = sleeper;
        set.Place(StarryBed.Of(cloth, cushion, figure == Hobbins.Grandpa ? 1.6f : 1), at with { Y = 0 }, yaw);
        // The head lies 1.6 behind the place, against the direction of yaw: with yaw 0 it would be
        // at z - 1.6. The touch area goes halfway between the two, .8 from each.
        var head = at - 1.6f * Vector3.Transform(Vector3.UnitZ, Motion.Yaw(yaw));
        // This offset is not turned with the yaw, so the dream rises to the same side of both
        // sleepers as the camera sees them.
        var dream = set.Place(SceneEffects.Dream, head + new Vector3(.6f, 1.7f, .3f));
        dream.PlaysAtOnce = false;
        return (sleeper, place, set.Place(StarrySleeper.Template, (at + head) / 2, yaw), dream);
    }

    /// <summary>
    /// The star's path follows the order of the points; the spots are numbered from 1.
    /// </summary>
    private static StarPath Way(SetBuilder set, params Vector3[] points) => new([.. points.Select((point, i) => set.Spot($"Shooting star {i + 1}", point))]);

    /// <summary>
    /// The touch box is placed relative to this part, which itself stands at starsAt: 12 - (-7) =
    /// 19 here comes to z = 12 in the scene, wherever starsAt is moved.
    /// </summary>
    private static readonly Template<StarGazingController> Stars = new("Stars", (_, parts) => parts.With<StarGazingInput>(input =>
    {
        input.lineTemplate = Light(.09f, 0xFFF6D8);
        input.audioPlayer = parts.With<AudioPlayer>();
        input.dragUpdateParticleEffect = parts.Add(SkyGlitter.Trail);
        input.connectionParticleEffect = parts.Add(SkyGlitter.Burst);
        // Behind all that stands on the island, and not as far as the scenes beside it.
        parts.TouchBox(new(0, 6, 12 - starsAt), new(46, 24, 1));
    }));

    internal static Template<LineRenderer> Light(float width, uint colour) =>
        new("Line of light", (line, _) => (line.Width, line.Colours) = (Curve.Constant(width), [colour]));
}
