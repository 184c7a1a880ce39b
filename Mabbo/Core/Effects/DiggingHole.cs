/*
 * Opens a hole in the ground, lets one of its creatures out and closes again after a while. Reveal
 * digs it in steps for as long as the digger keeps digging, and Open shows it finished; both end
 * in DiggingComplete, which picks a creature and starts the lifetime. Digging, waiting and fading
 * all keep their routine in spawnRoutine, since only one of them may run at a time. IsVisible
 * covers the whole span from the first dig to the end of the fade.
 */
using SkiaSharp;

namespace Mabbo.Effects;

/// <summary>A hole that shows up while somebody digs; then one of its insects looks out.</summary>
public class DiggingHole : Component
{
    private const float diggingDuration = 1.72f, depths = 2.15f, fadeDuration = .4f, farewell = 1.6f;

    private static readonly object revealDelay = Wait.Seconds(.3f), lifetime = Wait.Seconds(8);

    /// <summary>
    /// The darker ovals are smaller and sit lower, which leaves a broader rim above than below:
    /// between the outer two it is 24 pixels at the top and 16 at the bottom.
    /// </summary>
    private static readonly Sprite look = new(new Picture(256, 160, canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0xA8, 0x6A, 0x3E) };
        canvas.DrawOval(128, 80, 124, 76, paint);
        paint.Color = new(0x6B, 0x3A, 0x20);
        canvas.DrawOval(128, 84, 98, 56, paint);
        paint.Color = new(0x45, 0x24, 0x16);
        canvas.DrawOval(128, 90, 80, 42, paint);
    }));

    private static readonly Model crumb = new("Earth", kit => kit.Paint(Palette.Chestnut, .2f).Ball(.5f, 2));

    public static readonly Template<DiggingHole> Template = new("Hole", (hole, parts) =>
    {
        // Lifted .03 off the ground so that the two surfaces do not coincide, then turned to lie
        // flat.
        hole.group = parts.Spot("Look", new(0, .03f, 0));
        hole.group.LocalEulerAngles = new(90, 0, 0);
        hole.holeSprite = hole.group.Add<SpriteRenderer>(sprite => sprite.Sprite = look);
        hole.diggingParticles = [parts.Add<ParticleSystem>("Flying earth").With(earth =>
        {
            earth.Mesh = crumb.Mesh;
            // RevealRoutine starts the earth, after its delay.
            earth.PlaysAtOnce = false;
            earth.RateOverTime = 24;
            earth.Angle = 32;
            earth.Speed = (3, 5.5f);
            earth.Gravity = 12;
            earth.Lifetime = (.5f, .8f);
            earth.Size = (.1f, .28f);
        })];
        foreach (var kind in new[] { DiggingBug.Worm, DiggingBug.Beetle })
        {
            var bug = parts.Add(kind, yaw: 180);
            // The creature calls back through this when it is tapped, to keep the hole open.
            bug.hole = hole;
            hole.bugs.Add(bug);
        }
    });

    public Transform group;
    public SpriteRenderer holeSprite;
    public List<DiggingBug> bugs = [];
    public List<ParticleSystem> diggingParticles = [];

    private Routine? spawnRoutine;

    public event Action? OnDiggingStarted;
    public event Action? OnDiggingCompleted;
    public event Action? OnDiggingCanceled;

    public bool IsVisible { get; private set; }
    /// <summary>Somebody may go there and dig.</summary>
    public virtual bool CanBeDug => !IsVisible;
    public IReadOnlyList<DiggingBug> Bugs => bugs;

    // Hidden while it was open, it is closed when it is shown again.
    protected override void OnEnable() => Close();

    public virtual void Reveal(MabboTottle digger)
    {
        // Set before the digging, not after it, so that CanBeDug turns false at once and nobody
        // else begins here.
        IsVisible = true;
        group.Active = true;
        holeSprite.Alpha = 0;
        StartRoutine(ref spawnRoutine, RevealRoutine(digger));
        OnDiggingStarted?.Invoke();
    }

    /// <summary>The child has dug it with its own hand.</summary>
    public virtual void Open()
    {
        // Raises OnDiggingCompleted without OnDiggingStarted, so a listener must not count on the
        // pair.
        IsVisible = true;
        group.Active = true;
        holeSprite.Alpha = 1;
        DiggingComplete();
    }

    public virtual void CancelDigging()
    {
        Hide();
        OnDiggingCanceled?.Invoke();
    }

    public virtual void Hide()
    {
        // Only begins the fade: IsVisible stays true, and CanBeDug false, until Close runs .4
        // seconds later.
        StopEarth();
        StartRoutine(ref spawnRoutine, HideRoutine);
    }

    public virtual void ResetLifetime() => StartRoutine(ref spawnRoutine, LifetimeRoutine);

    protected virtual void DiggingComplete()
    {
        // A hole without creatures still opens and runs its lifetime; the check keeps Pick from an
        // empty list.
        if (bugs.Count > 0) Dice.Pick(bugs).Reveal();
        ResetLifetime();
        OnDiggingCompleted?.Invoke();
    }

    /// <summary>It gets deeper in steps, for as long as he digs.</summary>
    protected virtual IEnumerator RevealRoutine(MabboTottle digger)
    {
        float time = 0, start = holeSprite.Alpha;
        yield return revealDelay;
        foreach (var earth in diggingParticles) earth.Play();
        // Leaving DiggingState ends the loop early. If he is not in that state when the delay is
        // over, time is still 0 and the digging counts as cancelled.
        for (; time <= diggingDuration && digger.CurrentState is DiggingState; time += Time.StepSeconds)
        {
            // Rounding down leaves three levels: 0, then 1 / 2.15 = .47 after about .53 seconds,
            // then 2 / 2.15 = .93 after about 1.31. Full alpha comes only on completion.
            float depth = MathF.Floor(Easing.Sinusoidal.Out(time / diggingDuration) * depths) / depths;
            holeSprite.Alpha = start + (1 - start) * Math.Clamp(depth, 0, 1);
            yield return Wait.NextStep;
        }
        StopEarth();
        // Either branch puts a new routine into spawnRoutine, the handle of this very one, so no
        // further step may follow here.
        if (time < diggingDuration) CancelDigging();
        else
        {
            holeSprite.Alpha = 1;
            DiggingComplete();
        }
    }

    protected virtual IEnumerator HideRoutine
    {
        get
        {
            // The getter has no yield, so alpha is read as the fade is started: a half-dug hole
            // fades from .47, not from 1.
            float start = holeSprite.Alpha;
            return Utils.DoActionForDuration(fadeDuration, t => holeSprite.Alpha = start * (1 - t), Close);
        }
    }

    protected virtual IEnumerator LifetimeRoutine
    {
        get
        {
            yield return lifetime;
            // The extra time lets the creature go in before the hole closes over it.
            yield return Wait.Seconds(farewell);
            Hide();
        }
    }

    private void StopEarth()
    {
        foreach (var earth in diggingParticles) earth.Stop();
    }

    private void Close()
    {
        IsVisible = false;
        group.Active = false;
    }
}
