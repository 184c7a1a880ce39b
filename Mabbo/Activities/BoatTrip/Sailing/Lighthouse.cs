/*
 * Builds a striped tower whose lamp is a separate part, hidden by a scale of zero. A tap sounds
 * the horn and lets the lamp swell and shrink a few times, after which it is hidden again.
 */
namespace Mabbo.BoatTrip;

/// <summary>Stands on a rock. A tap lights its lamp, and it greets with its horn.</summary>
public class Lighthouse : AbstractTappable
{
    public static readonly Model Tower = new("Lighthouse", kit =>
    {
        kit.Paint(Palette.Stone, .3f).At(0, -.2f, 0).Ball(2.5f, 1.1f, 1.5f, 6).At(1.5f, -.1f, .5f).Ball(1.2f, .7f, .9f, 5);
        for (int i = 0; i < 5; i++)
        {
            // Each band starts a little narrower than the one below ends: the first tapers from
            // 1.02 to .94, the second begins at .93.
            float low = 1.02f - i * .09f;
            kit.Paint(i % 2 == 0 ? Palette.White : Palette.Coral).At(0, .6f + i * .82f, 0).Lathe(26, new(low, 0), new(low - .08f, .8f), new(0, .81f));
        }
        kit.Paint(Palette.Navy).At(0, 4.66f, 0).Cylinder(.86f, .16f, .06f, 26).At(0, 5.62f, 0).Lathe(24, new(.62f, 0), new(.66f, .06f), new(.12f, .52f), new(0, .56f)).Paint(Palette.Sunflower).At(0, 6.22f, 0).Ball(.12f, 3);
        kit.Paint(Palette.Sky, .9f).At(0, 4.8f, 0).Cylinder(.46f, .82f, .04f, 20);
    });

    /// <summary>
    /// A little wider than the glass of the tower, .54 against .46, so it covers the glass when it
    /// shines.
    /// </summary>
    private static readonly Model light = new("Lighthouse lamp", kit => kit.Paint(0xFFE58A, .2f, 1).At(0, 0, 0).Drum(.54f, .74f, .1f, 20));

    public static readonly Template<Lighthouse> Template = new("Lighthouse", (house, parts) =>
    {
        parts.Add(Tower);
        house.lamp = parts.Add(light, new(0, 5.2f, 0), scale: 0);
        parts.TouchBox(new(0, 3, 0), new(2.6f, 6.6f, 2));
    });

    private const int flashes = 3;
    private const float flashTime = .7f;

    public Transform lamp;

    private Routine? shining;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.bot_lighthouse_ontap, Transform);
        // The absolute sine makes three swells in 2.1 seconds, brightest at t = 1/6, 1/2 and 5/6.
        // The closing action sets exactly zero, whatever the last step left.
        StartRoutine(ref shining,
            Utils.DoActionForDuration(flashes * flashTime, t => lamp.LocalScale = new(MathF.Abs(MathF.Sin(t * flashes * MathF.PI))),
                () => lamp.LocalScale = Vector3.Zero));
    }
}
