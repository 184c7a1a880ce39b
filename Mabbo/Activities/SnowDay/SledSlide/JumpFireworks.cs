/*
 * When the sled starts its final jump, a routine waits for the take-off and then creates one burst
 * after another in front of the camera. The bursts are templates built once, one for each pair of
 * colours, and taken in turn. Their places are picked in viewport space at the moment of each
 * burst, so they stay in the picture while the camera moves.
 */
namespace Mabbo.SnowDay;

/// <summary>Fireworks for the great jump. They burst wherever the camera looks while it flies after the sled.</summary>
public class JumpFireworks : Component
{
    /// <summary>
    /// The last of the 11 rockets bursts 1.95 + 10 * .3 = 4.95 seconds after the jump starts.
    /// </summary>
    private const float untilTakeOff = 1.95f, interval = .3f, away = 15;
    private const int rockets = 11;

    private static readonly Model star = new("Spark of a rocket", kit => kit.Paint(Palette.White, .5f, glow: .9f).Tinted().Ball(.5f, 3));

    /// <summary>
    /// Must stay above bursts, which goes through these pairs as soon as it is initialised.
    /// </summary>
    private static readonly uint[][] colours =
        [[Palette.Coral, Palette.Sunflower], [Palette.Teal, Palette.Sky], [Palette.Berry, Palette.Pink], [Palette.Tangerine, Palette.Sunflower],
            [Palette.Lavender, Palette.Berry]];

    private static readonly Template<ParticleSystem>[] bursts = [.. colours.Select(pair => new Template<ParticleSystem>("Rocket", (rocket, _) =>
    {
        rocket.Mesh = star.Mesh;
        rocket.Colours = [.. pair.Select(colour => (Colour)colour)];
        (rocket.Loops, rocket.RemovesItself, rocket.Duration) = (false, true, .1f);
        (rocket.RateOverTime, rocket.Bursts) = (0, [(0, 46)]);
        (rocket.Source, rocket.Reach, rocket.Angle) = (Source.Ball, new(.1f), 180);
        (rocket.Speed, rocket.Drag, rocket.Gravity) = ((4, 5.6f), .8f, 1.4f);
        (rocket.Size, rocket.Lifetime) = ((.13f, .24f), (.9f, 1.5f));
        rocket.SizeOverLife = new Curve((0, 1), (.6f, .8f), (1, 0));
    }))];

    public SledAndSlideSled sled;

    protected override void Awake() => sled.OnStartFinalJump += HandleStartFinalJump;

    private void HandleStartFinalJump() => StartRoutine(Burst());

    private IEnumerator Burst()
    {
        yield return Wait.Seconds(untilTakeOff);
        for (int i = 0; i < rockets; i++)
        {
            // By turns on both sides of the sled, which flies in the middle.
            float x = i % 2 == 0 ? Dice.Range(.1f, .36f) : Dice.Range(.64f, .9f);
            // While the scene is hidden the burst is left out but its pause is kept, so the show
            // stays in time with the jump.
            if (this.IsShown) Create(bursts[i % bursts.Length], at: Camera.Main.ViewportToWorld(new(x, Dice.Range(.58f, .9f), away)));
            yield return Wait.Seconds(interval);
        }
    }
}
