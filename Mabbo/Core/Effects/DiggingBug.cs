/*
 * Runs a small creature that comes out of a DiggingHole, can be tapped, and goes back in after a
 * quiet time. Reveal and Hide keep their delayed steps in the shared handle change, while
 * lifetimeRoutine counts down to Hide. A tap starts that countdown again, and the hole's as well,
 * so the hole outlasts its guest. The look is moved by clips that the animator picks by trigger
 * name; the templates differ only in name and model.
 */
namespace Mabbo.Effects;

/// <summary>Somebody small who looks out of a hole, answers taps, and goes back in when nobody plays with him.</summary>
public class DiggingBug : AbstractTappable
{
    private static readonly int revealTrigger = Animator.Id("Reveal"), hideTrigger = Animator.Id("Hide"), tapTrigger = Animator.Id("Tap");
    private static readonly object lifetime = Wait.Seconds(8);

    private static readonly Model worm = new("Worm", kit =>
    {
        kit.Paint(Palette.Pink, .6f).At(0, 0, 0).Tube([new(0, -.3f, 0), new(.05f, .2f, 0), new(-.04f, .55f, 0), new(0, .9f, .04f)], .2f, 12).At(0, .98f, .05f).Ball(.27f, 5);
        Face(kit, new(0, 1.0f, .28f));
    });

    private static readonly Model beetle = new("Beetle", kit =>
    {
        kit.Paint(Palette.Coral, .8f).At(0, .38f, 0).Ball(.48f, .46f, .36f, 6).Paint(Palette.Navy).At(0, .86f, .08f).Ball(.27f, .24f, .25f, 5);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Navy).At(side * .22f, .42f, .27f).Ball(.10f, .11f, .06f, 3).At(0, 0, 0).Tube([new(side * .08f, 1.0f, .1f), new(side * .2f, 1.3f, .12f)], .03f, 6);
        Face(kit, new(0, .9f, .30f));
    });

    /// <summary>
    /// Both kinds use this one repertoire, so a clip must keep no state and work only on the body
    /// it is handed.
    /// </summary>
    private static readonly Repertoire movements = Movements();

    /// <summary>
    /// Static fields are filled in the order they are written: worm and beetle must stand above
    /// this line, or Of would capture null.
    /// </summary>
    public static readonly Template<DiggingBug> Worm = Of("Worm", worm), Beetle = Of("Beetle", beetle);

    public Animator animator;
    /// <summary>What is seen of it.</summary>
    public Transform group;
    public DiggingHole hole;
    public List<ParticleSystem> spawningParticles = [];

    private Collider? tapCollider;
    private Routine? lifetimeRoutine, change;

    /// <summary>It is out and can be tapped.</summary>
    public event Action? OnReveal;

    protected override void Awake()
    {
        base.Awake();
        tapCollider = Get<Collider>();
    }

    // Whoever was out when the scene was hidden sits in the earth again.
    protected override void OnEnable()
    {
        tapCollider?.Enabled = false;
        group.Active = false;
    }

    protected override void HandleTap()
    {
        animator.Trigger(tapTrigger);
        Sounds.Play(SFX.rem_incidentals_ladybug_ontap, Transform);
        // Puts off both ends: the creature now hides after 8 seconds, and the hole after 8 + 1.6 =
        // 9.6.
        ResetLifetime();
    }

    public virtual void Reveal() => StartRoutine(ref change, ComeOut());

    public virtual void Hide()
    {
        // Tapping ends at once, but the look stays for another second so that the going in can be
        // seen.
        IsTappable = false;
        tapCollider?.Enabled = false;
        animator.Trigger(hideTrigger);
        StartRoutine(ref change, Utils.DoAfter(1, () => group.Active = false));
    }

    protected virtual void ResetLifetime()
    {
        // Needs hole to be set, which the hole's template does for each creature it adds.
        hole.ResetLifetime();
        StartRoutine(ref lifetimeRoutine, LifetimeRoutine);
    }

    protected virtual IEnumerator LifetimeRoutine
    {
        get
        {
            yield return lifetime;
            Hide();
        }
    }

    /// <summary>
    /// Counted from Reveal, it shows after 1.2 seconds and can be tapped after 1.6. Its 8 seconds
    /// start when it shows, so it hides at 9.2, still before the hole, whose 9.6 seconds began
    /// along with Reveal.
    /// </summary>
    private IEnumerator ComeOut()
    {
        yield return Wait.Seconds(1.2f);
        IsTappable = false;
        tapCollider?.Enabled = true;
        group.Active = true;
        animator.Trigger(revealTrigger);
        Sounds.Play(SFX.rem_incidentals_ladybug_spawn, Transform);
        foreach (var particles in spawningParticles) particles.Play();
        StartRoutine(ref lifetimeRoutine, LifetimeRoutine);
        yield return Wait.Seconds(.4f);
        IsTappable = true;
        // Raised last, so that a listener finds IsTappable already true.
        OnReveal?.Invoke();
    }

    private static Template<DiggingBug> Of(string name, Model look) => new(name, (bug, parts) =>
    {
        // Must remain the first part added, because the clips reach it as Children[0].
        bug.group = parts.Spot("Look");
        parts.Add(look, under: bug.group);
        bug.animator = parts.With<Animator>(animator => animator.Repertoire = movements);
        parts.TouchBox(new(0, .65f, 0), new(1.3f, 1.5f, 1));
    });

    private static void Face(ModelKit kit, Vector3 at)
    {
        // The pupil sits .045 in front of the middle of the white, which is larger and would
        // otherwise swallow it.
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White).At(at.X + side * .1f, at.Y + .05f, at.Z).Ball(.085f, .10f, .05f, 4).Paint(Palette.Cocoa, .9f).At(at.X + side * .095f, at.Y + .05f, at.Z + .045f).Ball(.045f, .06f, .02f, 3);
    }

    // The first child is what is seen; it comes up out of the ground.
    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Looking about", 2.4f, (bug, t) => Show(bug, 1, new(0, 22 * Beat.Swing(t), 5 * Beat.Swing(t, 2))), loops: true));
        all.Add(new Clip("Coming out", .5f, (bug, t) => Show(bug, Easing.Back.Out(t), default), on: "Reveal"));
        all.Add(new Clip("Giggling", .8f, (bug, t) => Show(bug, 1 + .2f * Beat.Bounce(t, 3) * (1 - t), new(0, 360 * Beat.Rise(t, 0, .8f), 0)), on: "Tap"));
        all.Add(new Clip("Going in", 1.2f, (bug, t) => Show(bug, 1 - Beat.Rise(t, .1f, .6f), default), on: "Hide"));
        return all;

        // At up = 0 the look is one unit down with scale 0; at .5 it is half a unit down with
        // scale .75. Full size is reached at two thirds, and an overshoot such as 1.2 lifts it by
        // .2 without making it larger.
        static void Show(Transform bug, float up, Vector3 turn)
        {
            var look = bug.Children[0];
            (look.LocalPosition, look.LocalScale, look.LocalEulerAngles) = (new(0, up - 1, 0), new(Math.Clamp(up * 1.5f, 0, 1)), turn);
        }
    }
}
