/*
 * Shows a worm that comes out of a hole, wriggles now and then, and leaves when it is tapped. The
 * models and the movement clips are built in code and put together by Template. Enter shows it and
 * starts the Wiggle routine; a tap or a call to Hide sends it down, and a moment later everything
 * is switched off and OnAnimationFinishedEvent is raised. isOnScreen ties these together, and
 * Start must have run before Enter, since it finds the collider and hides the worm.
 */
namespace Mabbo.GrandpaHobbinsGarden;

/// <summary>Looks out of its hole beside the bush, wriggles, and goes back when it is tickled.</summary>
public class GrowOffWorm : AbstractTappable
{
    /// <summary>Stands in its hole and looks along +z.</summary>
    private static readonly Model body = new("Worm", kit =>
    {
        // The body reaches from -.5 to 1.25, so its lower end stays in the earth when a clip lifts
        // it by .1. The sine in the radius makes about seven rings (44 / 2π).
        kit.Paint(Palette.Pink, .6f).At(0, 0, 0).Tube(ModelKit.Path(22, t => new(.10f * MathF.Sin(t * 3.4f), -.5f + 1.75f * t, .12f * t * t)), t => .24f + .022f * MathF.Sin(t * 44) - .03f * t, 14, 4);
        kit.Paint(Palette.Rose, .6f).At(.02f, .42f, .04f).Drum(.265f, .26f, .09f, 18, 2);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.White, .8f).At(side * .12f - .03f, 1.22f, .30f).Ball(.10f, .13f, .07f, 4).Paint(Palette.Cocoa, .9f).At(side * .12f - .03f, 1.21f, .36f).Ball(.055f, .08f, .04f, 4)
                .Paint(Palette.Rose, .2f).At(side * .2f - .03f, 1.07f, .27f).Ball(.05f, .03f, .03f, 3);
        kit.Paint(Palette.Cocoa).At(0, 0, 0).Tube(ModelKit.Curve(new(-.10f, 1.05f, .33f), new(-.03f, .97f, .36f), new(.04f, 1.05f, .33f)), .02f, 6);
    });

    /// <summary>
    /// The opening is .30 wide from the middle, and the worm at most .24 + .022 = .262, so it fits
    /// through.
    /// </summary>
    private static readonly Model hole = new("Worm hole", kit => kit
        .Paint(Palette.Chestnut, .15f).At(0, 0, 0).Lathe(28, new(.62f, 0), new(.56f, .12f), new(.42f, .17f), new(.32f, .10f), new(.30f, .03f)).Paint(0x3A2012, .1f).At(0, .03f, 0).Lathe(20, new(.33f, 0), new(0, 0)));

    private static readonly Repertoire movements = Movements();

    public static readonly Template<GrowOffWorm> Template = new("Worm", (worm, parts) =>
    {
        worm.holeShadow = parts.Add(hole);
        // The animator moves this spot with the body under it, while the hole is added beside it
        // and stays in the ground.
        worm.group = parts.Spot("Worm");
        parts.Add(body, under: worm.group);
        worm.animator = worm.group.Add<Animator>(animator => animator.Repertoire = movements);
        var earth = parts.Add(SceneEffects.Leaves, new(0, .2f, .1f));
        earth.Colours = [Palette.Chestnut, Palette.Mud, Palette.Leaf];
        worm.spawningParticles = [earth];
        parts.TouchBox(new(0, .6f, 0), new(1.2f, 1.5f, 1));
    });

    private const float goodbye = 1;
    /// <summary>
    /// These names must match the "on" names of the clips in Movements, or a trigger starts
    /// nothing.
    /// </summary>
    private static readonly int reveal = Animator.Id("Reveal"), hide = Animator.Id("Hide"), wiggle = Animator.Id("Wiggle");

    public Animator animator;
    public Transform group, holeShadow;
    /// <summary>Earth that flies when it comes and goes.</summary>
    public List<ParticleSystem> spawningParticles = [];

    private Collider tapCollider = null!;
    private Routine? wiggling;
    private bool isOnScreen;

    public event Action? OnAnimationFinishedEvent;

    protected override void Start()
    {
        tapCollider = Get<Collider>()!;
        tapCollider.Enabled = group.Active = holeShadow.Active = false;
    }

    public virtual void Enter()
    {
        IsTappable = tapCollider.Enabled = isOnScreen = true;
        // The animator sits on group, so group is made active before the trigger.
        group.Active = holeShadow.Active = true;
        animator.Trigger(reveal);
        ThrowEarth();
        StartRoutine(ref wiggling, Wiggle());
    }

    public virtual void Hide()
    {
        // A second call while it is leaving ends here, so the event is raised once for each visit.
        if (!isOnScreen) return;
        IsTappable = tapCollider.Enabled = isOnScreen = false;
        animator.Trigger(hide);
        ThrowEarth();
        // The clip has the worm down after about half a second and lasts 1.1; switching off after
        // 1 comes before its end, so the worm does not pop up again in its idle clip.
        StartRoutine(Utils.DoAfter(goodbye, () =>
        {
            group.Active = holeShadow.Active = false;
            OnAnimationFinishedEvent?.Invoke();
        }));
    }

    protected override void HandleTap()
    {
        // Stopped first, so that no waiting wriggle breaks into the leaving.
        StopRoutine(ref wiggling);
        Sounds.Play(SFX.tqw_sticker_worm, Transform);
        Hide();
    }

    private IEnumerator Wiggle()
    {
        while (isOnScreen)
        {
            // The wait comes before the wriggle, so the .9 seconds of appearing are over by then,
            // and at least 4 seconds lie between two wriggles of 1.4.
            yield return Wait.Seconds(Dice.Range(4f, 8f));
            animator.Trigger(wiggle);
        }
    }

    private void ThrowEarth()
    {
        foreach (var earth in spawningParticles) earth.Play();
    }

    private static Repertoire Movements()
    {
        // The eyes reach highest, to 1.22 + .13 = 1.35, so at -1.9 the whole worm is at least .55
        // under the ground.
        const float below = -1.9f;
        var all = new Repertoire();
        all.Add(new Clip("Looking about", 3, (worm, t) => Show(worm, 0, 7 * Beat.Swing(t), 20 * Beat.Swing(t, 1, .2f), 1), loops: true));
        // Back.Out runs a little past 1 before it settles, so the worm shoots slightly above its
        // resting height and sinks back to 0.
        all.Add(new Clip("Appearing", .9f,
            (worm, t) => Show(worm, below * (1 - Easing.Back.Out(t)), 5 * Beat.Settle(t, .4f, 3, .6f), 0, 1 + .1f * Beat.Settle(t, .4f, 2, .6f)),
            on: "Reveal"));
        all.Add(new Clip("Wriggling", 1.4f,
            (worm, t) => Show(worm, .1f * Beat.Bounce(t, 4), 20 * Beat.Swing(t, 4) * Beat.Stay(t, 0, .15f, .8f, 1), 0, 1 + .08f * Beat.Swing(t, 8)),
            on: "Wiggle"));
        // Below it waits until it is put away.
        all.Add(new Clip("Leaving", 1.1f, (worm, t) => Show(worm, below * Easing.Back.In(MathF.Min(1, t * 2.2f)), 0, 0, 1), on: "Hide"));
        return all;

        // Sets the whole pose each time, so nothing of one clip is left over in the next. Only the
        // height is stretched, measured from the ground, and the lean is sideways, about z.
        static void Show(Transform worm, float height, float lean, float turn, float length) =>
            (worm.LocalPosition, worm.LocalEulerAngles, worm.LocalScale) = (new(0, height, 0), new(0, turn, lean), new(1, length, 1));
    }
}
