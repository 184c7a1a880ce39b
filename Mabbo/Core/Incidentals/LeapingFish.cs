/*
 * Runs a fish's visit as one sequence: it waits, swims to target, leaps to jumpTarget with a
 * random trick and splashes, then calls Exit. Derived classes say where it comes from and how it
 * leaves. The tweens move the fish itself while the clips move only the Look below it, so the
 * trick adds to the path of the leap.
 */
namespace Mabbo.Incidentals;

/// <summary>Swims in with its back out of the water, leaps with a trick of its choice, and swims on.</summary>
public abstract class LeapingFish : Component, IEnterIncidental
{
    private static readonly Model body = new("Fish", kit =>
    {
        // It swims along +z.
        kit.Paint(Palette.Tangerine, .6f).At(0, 0, 0).Ball(.34f, .42f, .72f, 7).At(0, .40f, -.05f, pitch: -20).Ball(.06f, .2f, .3f, 4);
        kit.Paint(Palette.Butter, .5f).At(0, -.12f, .06f).Ball(.30f, .30f, .62f, 6);
        kit.Paint(Palette.Coral, .5f).At(0, .16f, -.86f, pitch: 34).Ball(.07f, .15f, .34f, 4).At(0, -.12f, -.86f, pitch: -34).Ball(.07f, .15f, .34f, 4);
        foreach (int side in new[] { -1, 1 })
            kit.Paint(Palette.Coral, .5f).At(side * .36f, -.08f, .1f, yaw: side * 30, roll: -side * 30).Ball(.2f, .05f, .14f, 3)
                .Paint(Palette.White, .6f).At(side * .24f, .14f, .44f).Ball(.11f, .13f, .11f, 4).Paint(Palette.Cocoa, .9f).At(side * .31f, .15f, .49f).Ball(.06f, .08f, .06f, 3);
    });

    private static readonly Repertoire movements = Movements();

    /// <summary>
    /// Each name is both picked in Enter and listened for by a clip in Movements, so the two uses
    /// must stay the same.
    /// </summary>
    private const string twist = "Jump_twist", backflip = "Jump_backflip", spin = "Jump_spin";
    private const float waits = 1.5f, jumpPower = 1.8f;

    public Animator animator;
    public ParticleSystem splash;
    /// <summary>Where it swims to, and where its leap ends.</summary>
    public Transform target, jumpTarget;
    /// <summary>
    /// The trick clips last 1.5 seconds, as the leap does here; with another jumpDuration, trick
    /// and leap no longer end together. By these values landing comes 5 seconds after Enter: 1.5 +
    /// 2 + 1.5.
    /// </summary>
    public float enterDuration = 2, exitDuration = 2, jumpDuration = 1.5f;

    private Tween? jumpSequence;

    public bool IsActive { get; protected set; }

    /// <summary>
    /// True for the whole sequence, the wait and the swim in included, not just in the air.
    /// </summary>
    protected bool IsLeaping => jumpSequence is { IsPlaying: true };

    /// <summary>Beside the picture and under water.</summary>
    protected abstract Vector3 ComesFrom { get; }

    /// <param name="spray">The colour of the water.</param>
    protected static void Furnish(LeapingFish fish, Parts parts, uint spray)
    {
        var look = parts.Spot("Look");
        parts.Add(body, under: look);
        fish.animator = look.Add<Animator>();
        fish.animator.Repertoire = movements;
        fish.splash = parts.Add(SceneEffects.Splash(spray), new(0, .3f, 0));
    }

    public void Enter()
    {
        // Nothing in this class sets IsActive back to false. A derived class has to do so once the
        // fish is gone, or it can't enter again.
        if (IsActive) return;
        IsActive = true;
        Tween.KillAll(this);
        Transform.Position = ComesFrom;
        // Needs the new position, so it comes after it. Dropping Y keeps the fish level although
        // it starts lower: from (-4, -1, 0) to (0, 0, 0) it faces (4, 0, 0).
        Transform.Forward = (target.Position - Transform.Position) with { Y = 0 };
        string trick = Dice.Pick(new[] { twist, backflip, spin });
        jumpSequence = new Sequence(this).Interval(waits)
            .Append(this.MoveTo(target.Position, enterDuration))
            .Append(() => Leave(trick))
            .Append(this.JumpTo(jumpTarget.Position, jumpPower, count: 1, jumpDuration, Ease.Linear))
            .OnComplete(() =>
            {
                Splash();
                Exit();
            });
    }

    public abstract void Exit();

    private void Leave(string trick)
    {
        animator.Trigger(trick);
        Splash();
    }

    private void Splash()
    {
        splash.Play();
        Sounds.Play(SFX.emb_water_splash_medium, Transform);
    }

    private static Repertoire Movements()
    {
        var all = new Repertoire();
        all.Add(new Clip("Swimming", .8f, (look, t) => Show(look, .04f * Beat.Swing(t), new(0, 12 * Beat.Swing(t), 0)), loops: true));
        // The pitch goes from -50 through 0 to 50 degrees along the arc, with two whole turns
        // about the fish's length.
        all.Add(new Clip("Twisting", 1.5f, (look, t) => Show(look, 0, new(-50 * MathF.Cos(t * MathF.PI), 0, 720 * Easing.Sinusoidal.InOut(t))), on: twist));
        all.Add(new Clip("Flipping", 1.5f, (look, t) => Show(look, 0, new(-360 * Easing.Sinusoidal.InOut(t), 0, 0)), on: backflip));
        all.Add(new Clip("Spinning", 1.5f, (look, t) => Show(look, 0, new(-40 * MathF.Cos(t * MathF.PI), 720 * Easing.Sinusoidal.InOut(t), 0)), on: spin));
        return all;

        // Sets position and turn as a whole, so no clip keeps a rise or a tilt from the one
        // before.
        static void Show(Transform look, float rise, Vector3 turn) => (look.LocalPosition, look.LocalEulerAngles) = (new(0, rise, 0), turn);
    }
}
