/*
 * Shows a round tank in which three fish circle without end and hurry for a moment after a tap.
 * Template puts the bowl, the fish and a silent bubble source together and fills the public fields
 * that the component works with. Update moves the fish along paths computed from one growing
 * clock, so no fish keeps a position of its own. HandleTap only raises the haste, which Update
 * then adds to the pace and wears down again.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>A round window full of water, to pass the time. A tap on the glass, and the fish race round.</summary>
public class Aquarium : AbstractTappable
{
    /// <summary>
    /// Haste falls evenly from 6 to 0 in 1.6 seconds, which is 3.75 a second. Right after a tap the
    /// fish are therefore nearly seven times as fast as usual.
    /// </summary>
    private const float radius = 1.05f, hurry = 6, calming = 1.6f;

    private static readonly Model bowl = new("Aquarium", kit =>
    {
        kit.Paint(0x3F9FE0, .6f, .25f).At(0, 0, .04f).Extrude(Outline.Circle(radius, 40), .08f, .02f);
        // Thirteen points from 200 to 340 degrees, closed by a straight line: a slice of the
        // circle whose flat top lies at about -.36. The weeds start at -.62, so their feet are
        // hidden in the sand.
        kit.Paint(Palette.Sand, .3f).At(0, 0, .16f).Extrude(Outline.Fillet([.. Enumerable.Range(0, 13).Select(i => radius * Outline.Angle((200 + i * 140 / 12f) * Motion.DegreesToRadians))], .04f, 2, closed: true), .2f, .06f);
        foreach (var (x, high, lean) in new[] { (-.62f, .75f, -.12f), (-.42f, .5f, .1f), (.6f, .62f, .12f) })
            kit.Paint(Palette.Leaf, .5f).At(0, 0, 0).Tube(ModelKit.Path(8, t => new(x + lean * MathF.Sin(t * 5), t * high - .62f, .16f)), t => .07f * (1.1f - t), 8, 2);
        kit.Paint(Palette.Coral, .6f).At(.2f, -.5f, .2f, roll: 14).Extrude(Outline.Star(.2f), .1f, .04f);
        kit.Paint(Palette.Sunflower, .7f).At(0, 0, .2f, pitch: 90).Tube(ModelKit.Ring(radius + .08f, radius + .08f, 0, 40), .17f, 12);
        for (int i = 0; i < 4; i++)
        {
            var bolt = (radius + .08f) * Outline.Angle((i + .5f) * MathF.PI / 2);
            kit.Paint(Palette.White, .8f).At(bolt.X, bolt.Y, .36f).Ball(.08f, .08f, .05f, 3);
        }
    });

    private static Model Fish(uint colour, uint fins) => Model.Shared("Small fish", colour, kit =>
    {
        // The tail is at -x and the eyes at +x, so an unturned fish swims towards +x. Update
        // relies on this.
        kit.Paint(colour, .7f).At(0, 0, 0).Ball(.23f, .17f, .08f, 5).Paint(fins, .6f).At(-.27f, .06f, 0, roll: -35).Ball(.12f, .06f, .04f, 3).At(-.27f, -.06f, 0, roll: 35).Ball(.12f, .06f, .04f, 3).At(-.02f, .17f, 0).Ball(.12f, .06f, .03f, 3);
        foreach (int side in new[] { -1, 1 }) kit.Paint(Palette.White, .6f).At(.11f, .04f, side * .06f).Ball(.055f, .06f, .03f, 3).Paint(Palette.Cocoa, .8f).At(.125f, .04f, side * .085f).Ball(.03f, .035f, .015f, 2);
    });

    private static readonly Model bubble = new("Air bubble", kit => kit.Paint(0xDDF5FF, 1, .4f).Ball(.5f, 3));

    public static readonly Template<Aquarium> Template = new("Aquarium", (aquarium, parts) =>
    {
        parts.Add(bowl);
        aquarium.fish = [.. new[] { (Palette.Tangerine, Palette.White), (Palette.Pink, Palette.Berry),
            (Palette.Butter, Palette.Coral) }.Select(look => parts.Add(Fish(look.Item1, look.Item2)))];
        // Silent until HandleTap plays it: .8 seconds at 14 a second make about eleven bubbles a
        // tap.
        aquarium.bubbles = parts.Add<ParticleSystem>("Bubbles", new(0, -.5f, .3f)).With(bubbles =>
        {
            bubbles.Mesh = bubble.Mesh;
            bubbles.PlaysAtOnce = false;
            bubbles.Loops = false;
            bubbles.Duration = .8f;
            bubbles.RateOverTime = 14;
            bubbles.Speed = (.9f, 1.3f);
            bubbles.Angle = 24;
            bubbles.Gravity = 0;
            bubbles.Lifetime = (.7f, 1);
            bubbles.Size = (.08f, .2f);
        });
        // Reaches as far as the outer edge of the golden rim: its ring lies at radius + .08 and is
        // .17 thick.
        parts.With<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (radius + .25f, true));
    });

    public Transform[] fish = [];
    public ParticleSystem bubbles;

    /// <summary>
    /// The clock all fish share, and what is added to its pace. The clock only grows, so a tap
    /// speeds the fish up without making them jump.
    /// </summary>
    private float way, haste;

    protected override void Update()
    {
        haste = MathF.Max(0, haste - Time.StepSeconds * hurry / calming);
        way += Time.StepSeconds * (1 + haste);
        for (int i = 0; i < fish.Length; i++)
        {
            // Each on its own oval, one of them the other way round.
            float turn = way * (.55f + .13f * i) * (i == 1 ? -1 : 1) + i * 2.3f;
            // The height swings twice in each turn, which bends the path into a flat figure of
            // eight. The fish keep to heights around .34, .02 and -.3, and each has its own depth,
            // so that they pass one another.
            fish[i].LocalPosition = new(.56f * MathF.Cos(turn), .34f - .32f * i + .11f * MathF.Sin(turn * 2), .24f + .05f * i);
            // x follows the cosine, so it shrinks while the sine is positive; for the fish that
            // turns backwards it is the other way about. At a quarter turn the first fish heads
            // for -x and is turned by 180.
            bool swimsLeft = MathF.Sin(turn) * (i == 1 ? -1 : 1) > 0;
            fish[i].LocalEulerAngles = new(0, swimsLeft ? 180 : 0, 7 * MathF.Sin(way * 7 + i));
        }
    }

    protected override void HandleTap()
    {
        // Set, not added: tapping again starts the hurry afresh but never goes beyond 6.
        haste = hurry;
        bubbles.Play();
        Sounds.Play(SFX.zuk_fb_drawer_open_bubbles, Transform);
        Transform.BlendPunchScale(new(.06f), seconds: .5f, vibrato: 5);
    }
}
