/*
 * Opens a random drawer on a tap or a time-out and lets something come out of it. The syringe and
 * the lollipop start hidden; while one of them is still in, a throw of the dice may reveal it,
 * otherwise bubbles or confetti come. Whether the two are active is the only memory of what has
 * been found, and the running drawer sequence blocks the next opening.
 */
namespace Mabbo.ZindlesHealthCheck;

/// <summary>Each tap opens one of the drawers: a syringe, a lollipop, bubbles or confetti.</summary>
public class MedicineCupboardTapStrategy : AbstractTappingStrategy, ITimeOutHandler
{
    private const float blowingSeconds = .5f, openAt = .7f, slideSeconds = .3f;

    /// <summary>Shut at the local depth 0.</summary>
    public Transform[] drawers = [];
    public Transform bubbleEmmiter;
    public PoppingBubbleController bubbleController;
    public ParticleSystem confettiEffect;
    public BaseProp syringe, lollipop;

    private Sequence? drawerSequence;

    /// <summary>
    /// Both stay active through the first frame, so their own start-up can run before they are
    /// hidden.
    /// </summary>
    protected override void Start() => StartRoutine(Utils.DoNextFrame(() => syringe.Transform.Active = lollipop.Transform.Active = false));

    public override void Execute()
    {
        // A drawer takes .3 + .25 + .3 = .85 seconds to open and shut; taps in that time are
        // dropped.
        if (drawerSequence is { IsPlaying: true }) return;
        Play(SFX.zuk_fb_drawer_ontap, Transform);
        var before = OpenDrawer(Dice.Range(0, drawers.Length)).Position + new Vector3(.2f, 0, 0);
        // The more is out already, the more often there is a surprise.
        float chance = Dice.Value + (syringe.Transform.Active ? .25f : 0) + (lollipop.Transform.Active ? .25f : 0);
        // With nothing out, half the throws reveal a thing, and bubbles and confetti get a quarter
        // each. With one out it is a quarter, a quarter and a half. With both out the value starts
        // at .5, so this branch cannot be reached and nothing is revealed twice.
        if (chance < .5f)
        {
            // Here at least one is still hidden: the syringe goes first, and if it is out already,
            // it must be the lollipop.
            bool isSweet = syringe.Transform.Active;
            Play(isSweet ? SFX.zuk_fb_drawer_open_lollipop : SFX.zuk_fb_drawer_open_syringe, confettiEffect);
            Reveal(isSweet ? lollipop : syringe, before);
        }
        else if (chance < .75f)
        {
            bubbleEmmiter.Position = before + new Vector3(0, .4f, 0);
            bubbleController.SpawnBubblesForDuration(blowingSeconds);
            Play(SFX.zuk_fb_drawer_open_bubbles, confettiEffect);
        }
        else
        {
            confettiEffect.Transform.Position = before;
            confettiEffect.Play();
            Play(SFX.zuk_fb_drawer_open_confetti, confettiEffect);
        }
    }

    public Transform OpenDrawer(int drawerIndex)
    {
        // Any index is pulled into range, but there must be at least one drawer, as Clamp throws
        // when the upper limit falls below 0.
        var drawer = drawers[Math.Clamp(drawerIndex, 0, drawers.Length - 1)];
        Play(SFX.zuk_fb_drawer_opens, drawer);
        drawerSequence = new Sequence(this).Append(drawer.LocalMoveTo(Axis.Z, openAt, slideSeconds, Ease.OutExpo)).Interval(.25f)
            .Append(drawer.LocalMoveTo(Axis.Z, 0, slideSeconds, Ease.InExpo));
        return drawer;
    }

    public void HandleTimeOut() => Execute();

    /// <summary>It jumps out of the drawer to its place.</summary>
    private static void Reveal(BaseProp prop, Vector3 from)
    {
        // Waking the lollipop runs its OnEnable, so it has its taste before it grows from a
        // quarter of its size.
        prop.Transform.Active = true;
        prop.Transform.LocalScale = new(.25f);
        prop.Transform.Position = from;
        prop.ScaleTo(1, .25f, Ease.OutQuad);
        prop.IsTouchable = true;
        prop.Release();
    }

    private static void Play(string id, Transform at) => Audio_ZindlesHealthCheck.PlaySoundOnTransform(id, at);
}
