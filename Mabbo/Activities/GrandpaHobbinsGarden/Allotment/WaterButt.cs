/*
 * Builds a barrel on a slab from two shared models and answers a tap with a splash, a burst of
 * drops and a squash of the barrel alone. The template sets look and drops, which HandleTap uses.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Rain from the shed's roof waits in it. A tap makes it slosh, and its tap drips. It stands on a slab, above the studs of the lawn.</summary>
public class WaterButt : AbstractTappable
{
    private static readonly Model barrel = new("Water butt", kit =>
    {
        kit.Paint(Palette.Navy, .5f).At(0, 0, 0).Lathe(26, new(0, 0), new(.74f, 0), new(.80f, .06f), new(.92f, .9f), new(.80f, 1.8f), new(.72f, 1.84f), new(.70f, 1.7f), new(0, 1.7f));
        kit.Paint(0x7FD3F2, .9f).At(0, 1.72f, 0).Lathe(24, new(.71f, 0), new(0, .02f));
        kit.Paint(Palette.Sunflower, .6f);
        foreach (var (y, radius) in new[] { (.42f, .88f), (1.38f, .885f) }) kit.At(0, y, 0).Tube(ModelKit.Ring(radius, radius, 0, 26), .055f, 7, 0);
        kit.At(0, 0, 0).Tube([new(0, .66f, .84f), new(0, .66f, 1.16f), new(0, .52f, 1.22f)], .085f, 9).Paint(Palette.Coral).At(0, .86f, 1.06f).Box(.34f, .1f, .1f, .04f, 2);
    });

    private static readonly Model slab = new("Slab", kit => kit.Paint(Palette.Sand, .3f).At(0, step / 2, 0).Box(2.5f, step, 2.4f, .09f, 2));

    public static readonly Template<WaterButt> Template = new("Water butt", (butt, parts) =>
    {
        parts.Add(slab);
        butt.look = parts.Add(barrel, new(0, step, 0));
        // The spout's last point is .52 up and 1.22 forward on the barrel. On the slab that is
        // 1.02 up, so drops starting at 1.0 and 1.24 leave just below its mouth.
        butt.drops = parts.Add(QVZCloud.Rain, new(0, step + .5f, 1.24f));
        (butt.drops.Reach, butt.drops.Speed, butt.drops.Lifetime) = (new(.03f, 0, .03f), (.2f, .6f), (.35f, .4f));
        parts.TouchBox(new(0, step + .95f, 0), new(1.9f, 2, 1.9f));
    });

    private const int drip = 5;
    private const float slosh = .7f, step = .5f;

    public Transform look;
    public ParticleSystem drops;

    protected override void HandleTap()
    {
        Sounds.Play(SFX.emb_water_splash_small, Transform);
        drops.Emit(drip);
        // Ends a slosh still running: a second tap within .7 seconds would otherwise punch from a
        // squashed scale and could leave the barrel misshapen.
        Tween.CompleteAll(look);
        look.PunchScale(new(.08f, -.07f, .08f), slosh, vibrato: 5, elasticity: .8f);
    }
}
