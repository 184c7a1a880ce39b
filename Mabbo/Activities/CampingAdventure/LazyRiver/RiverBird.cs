/*
 * Dresses an IncidentalButterfly as a bird with a body, two wings and clips of its own. Of nests
 * three transforms, body, look and wings, and puts the animator on the innermost. The clips from
 * Movements all pose the bird through Flap, which finds the wings by their child index. The order
 * in which Of adds the models is therefore part of the contract.
 */
using Mabbo.Audio;

namespace Mabbo.CampingAdventure;

/// <summary>A round little bird that flies as butterflies do, and sings when it is tapped.</summary>
public static class RiverBird
{
    private const float scale = 1.15f;

    /// <summary>
    /// One repertoire serves all birds. That works because the clips keep no state: each gets the
    /// transform to pose and the time.
    /// </summary>
    private static readonly Repertoire movements = Movements();

    public static Template<IncidentalButterfly> Of(uint colour, uint breast) => new("Bird", (bird, parts) =>
    {
        bird.group = parts.Spot("Body");
        bird.billboard = parts.Spot("Look", under: bird.group);
        var look = parts.Spot("Wings", under: bird.billboard);
        // The body must be added before the wings: Flap takes children 1 and 2 for the left and
        // right wing.
        parts.Add(Body(colour, breast), scale: scale, under: look);
        foreach (int side in new[] { -1, 1 }) parts.Add(Wing(colour, side), new(side * .3f, .1f, 0), scale: scale, under: look);
        bird.animator = look.Add<Animator>();
        bird.animator.Repertoire = movements;
        bird.audioPlayer = parts.With<AudioPlayer>();
        bird.audioPlayer.oneshotSFX = SFX.cmp_incidentals_bird_ontap;
        // Sits on the group, above the animated transform, so the tap area does not bob or roll
        // with the clips.
        bird.group.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.85f, true));
    });

    private static Model Body(uint colour, uint breast) => Model.Shared("Bird", (colour, breast), kit =>
    {
        kit.Paint(colour, .4f).At(0, 0, 0).Ball(.42f, .44f, .40f, 7).At(0, -.1f, -.46f, pitch: 20).Ball(.14f, .06f, .26f, 4);
        kit.At(0, 0, 0).Tube(ModelKit.Curve(new(0, .40f, 0), new(.02f, .60f, -.02f), new(.14f, .62f, -.06f)), t => .06f - .03f * t, 6);
        kit.Paint(breast, .3f).At(0, -.10f, .10f).Ball(.34f, .32f, .34f, 6);
        kit.Paint(Palette.Tangerine, .5f).At(0, .06f, .44f).Ball(.09f, .07f, .14f, 3);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.Cocoa, .9f).At(side * .17f, .16f, .35f).Ball(.06f, .08f, .05f, 4).Paint(Palette.White, .6f, glow: .5f).At(side * .15f, .19f, .40f).Ball(.02f, 2);
    });

    private static Model Wing(uint colour, int side) => Model.Shared("Bird's wing", (colour, side), kit =>
    {
        // Three feathers, each shorter, lower, paler and more tilted than the last. They are
        // measured from the wing's root, so turning the wing's transform swings it at the
        // shoulder.
        for (int i = 0; i < 3; i++) kit.Paint(Palette.Mix(colour, Palette.White, .12f * i), .4f).At(side * (.28f - .03f * i), -.07f * i, 0, roll: -side * 16 * i).Ball(.32f - .05f * i, .10f, .14f, 4);
    });

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Flying", .34f, (look, t) => Flap(look, 46 * MathF.Sin(t * MathF.Tau), .07f * MathF.Cos(t * MathF.Tau)), when: "FlyingSpeed",
            loops: true));
        all.Add(new Clip("Perching", 2, (look, t) => Flap(look, -62, .02f * MathF.Sin(t * MathF.Tau)), loops: true));
        // Ends at -62 degrees with no rise, just where Perching begins, so the pose does not jump.
        all.Add(new Clip("Landing", .4f, (look, t) => Flap(look, Motion.Lerp(30, -62, t), 0), on: "ToIdle"));
        // Four wing beats during one hop and one full roll. Beat, rise and roll all end where they
        // began, 360 degrees being 0 again.
        all.Add(new Clip("Singing", .9f,
            (look, t) => Flap(look, 46 * MathF.Sin(t * 4 * MathF.Tau), .35f * MathF.Sin(t * MathF.PI), 360 * Easing.Sinusoidal.InOut(t)), on: "Tap"));
        return all;

        // Sets the whole pose each time, so nothing is left over from the clip before. Positive
        // lift raises both wings, hence the opposite signs.
        static void Flap(Transform look, float lift, float rise, float turn = 0)
        {
            (look.LocalPosition, look.LocalEulerAngles) = (new(0, rise, 0), new(0, 0, turn));
            (look.Children[1].LocalEulerAngles, look.Children[2].LocalEulerAngles) = (new(0, 0, -lift), new(0, 0, lift));
        }
    }
}
