/*
 * Lowers a spider on its thread and pulls it up again, over and over, until Exit. Enter calls
 * Drop, which waits, glides down and hands over to Climb; Climb waits, glides up and hands back to
 * Drop. One round takes 26 to 39 seconds: 7 to 15 hidden, 2 down, 15 to 20 hanging, 2 up. Both
 * share transitionSequence and kill the old one first, so two glides never pull against each
 * other.
 */
namespace Mabbo.Incidentals;

/// <summary>Lets itself down on its thread now and then, hangs about, wriggles at a finger and climbs up again.</summary>
public class IncidentalSpider : AbstractTappable, IEnterIncidental
{
    private static readonly Model thread = new("Spider's thread", kit => kit.Paint(Palette.White, .6f).At(0, 1, 0).Drum(.006f, 2.2f, .002f, 6));

    private static readonly Model body = new("Spider", kit =>
    {
        kit.Paint(Palette.Navy).At(0, -.02f, 0).Ball(.11f, .10f, .10f, 5);
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < 4; i++)
            {
                // Fans the four legs evenly about the x axis: -.63, -.21, .21 and .63 radians. The
                // side then mirrors them.
                float turn = (i - 1.5f) * .42f;
                Vector3 Leg(float reach, float height) => new(side * reach * MathF.Cos(turn), height, reach * MathF.Sin(turn));
                kit.Paint(Palette.Lavender).At(0, 0, 0).Tube([Leg(.08f, -.02f), Leg(.17f, .06f + .01f * i), Leg(.21f, -.09f)], .014f, 6);
            }
            kit.Paint(Palette.White).At(side * .042f, .01f, .085f).Ball(.036f, .042f, .025f, 4).Paint(Palette.Cocoa).At(side * .040f, .01f, .107f).Ball(.017f, .022f, .01f, 3);
        }
        kit.Paint(Palette.Pink, .4f).At(0, 0, 0).Tube(ModelKit.Curve(new(-.03f, -.045f, .09f), new(0, -.075f, .1f), new(.03f, -.045f, .09f)), .007f, 5)
            .Paint(Palette.Coral).At(0, .09f, 0).Ball(.05f, .02f, .05f, 3);
    });

    /// <summary>Hangs from its place, which belongs out of sight; it comes down by .65 of its own scale.</summary>
    /// <param name="further">So much further it climbs up again, where nothing hides its place.</param>
    public static void Furnish(IncidentalSpider spider, Parts parts, float further = 0)
    {
        // Local heights at the top. With further = 0 the spider travels from .53 to -.12 and the
        // thread from .73 to .06; with further = 1 both start one higher and still end at the same
        // place.
        spider.up = (.53f + further, .73f + further);
        spider.webTransform = parts.Spot("Thread", new(0, spider.up.Thread, 0));
        parts.Add(thread, under: spider.webTransform);
        spider.spiderTransform = parts.Spot("Spider", new(0, spider.up.Spider, 0));
        parts.Add(body, under: spider.spiderTransform);
        // Sits on the spider, not on the root, so that the touchable spot travels with it.
        spider.spiderTransform.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (.13f, true));
    }

    public static readonly Template<IncidentalSpider> Template = new("Spider", (spider, parts) => Furnish(spider, parts));

    private const float duration = 2;
    private static readonly (float Spider, float Thread) down = (-.12f, .06f);

    public Transform spiderTransform;
    public Transform webTransform;

    private Sequence? transitionSequence;
    private Quaternion spiderOriginalRotation;
    private (float Spider, float Thread) up;

    /// <summary>It is about to come down.</summary>
    public event Action? OnAppear;

    protected override void Start()
    {
        spiderOriginalRotation = spiderTransform.Rotation;
        IsTouchable = false;
    }

    protected override void OnDestroy()
    {
        // The wriggle belongs to spiderTransform and the glide to the sequence, so each has to be
        // ended by itself.
        Tween.KillAll(spiderTransform);
        transitionSequence?.Kill();
        base.OnDestroy();
    }

    public virtual void Enter() => Drop();
    public virtual void Exit() => Climb(delay: 0, isLast: true);

    protected virtual void PlayWiggleSound() { }
    protected virtual void PlayAppearSound() { }

    protected override void HandleTap()
    {
        PlayWiggleSound();
        // A tap in the middle of a wriggle finds the spider tilted. Without going back to the
        // stored rotation, the new swing would start from that tilt and the spider could end up
        // crooked.
        Tween.KillAll(spiderTransform);
        spiderTransform.Rotation = spiderOriginalRotation;
        spiderTransform.PunchRotation(new(0, 0, 30), duration, vibrato: 2);
    }

    private void Drop()
    {
        transitionSequence?.Kill();
        transitionSequence = new Sequence(this).Interval(Dice.Range(7, 15)).Append(() =>
        {
            OnAppear?.Invoke();
            PlayAppearSound();
            IsTouchable = true;
        });
        // Glide appends to transitionSequence, so the new sequence has to be stored before this
        // call.
        Glide(down);
        transitionSequence.OnComplete(() => Climb(Dice.Range(15, 20), isLast: false));
    }

    private void Climb(float delay, bool isLast)
    {
        transitionSequence?.Kill();
        transitionSequence = new Sequence(this).Interval(delay);
        Glide(up);
        // After Exit nothing follows the climb, so the round ends here until the next Enter.
        if (isLast) return;
        transitionSequence.OnComplete(() =>
        {
            IsTouchable = false;
            Drop();
        });
    }

    // The thread is what pulls it: a wriggling spider moves on.
    private void Glide((float Spider, float Thread) to) => transitionSequence!
        .Append(Tweens.To(() => spiderTransform.LocalPosition.Y, y => spiderTransform.LocalPosition = spiderTransform.LocalPosition with { Y = y }, to.Spider,
            duration, target: this))
        .Join(webTransform.LocalMoveTo(Axis.Y, to.Thread, duration));
}
