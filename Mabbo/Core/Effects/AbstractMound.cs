/*
 * Keeps a mound's state in two flags: Reveal makes it available, StartDigging sets it wobbling,
 * and FinishedDiggingGround, CancelDigging, Hide or Close ends the digging. Settle is the common
 * reset that runs before a reveal, a hiding or a burst starts its own routines. The routines scale
 * group relative to baseScale, so group must be set, as HeapUp does, before Awake reads its scale.
 */
namespace Mabbo.Effects;

/// <summary>A heap to dig: squashes when it is tapped, wobbles while somebody digs, and bursts when it is dug away.</summary>
public abstract class AbstractMound : AbstractTappable
{
    private static Model Crumb(uint colour) => Model.Shared("Crumb", colour, kit => kit.Paint(colour, .15f).At(0, 0, 0).Ball(.5f, 2));

    /// <summary>
    /// Throw decides whether it loops. A tap plays it once: 16 a second for .4 seconds is about six
    /// crumbs.
    /// </summary>
    private static Template<ParticleSystem> Crumbs(uint colour) => new("Flying crumbs", (system, _) =>
    {
        system.Mesh = Crumb(colour).Mesh;
        system.PlaysAtOnce = false;
        system.RateOverTime = 16;
        system.Duration = .4f;
        system.Size = (.10f, .24f);
        system.Speed = (2.5f, 4.5f);
        system.Angle = 38;
        system.Gravity = 9;
        system.Lifetime = (.5f, .8f);
    });

    private static Template<ParticleSystem> Burst(uint colour) => new("Burst of crumbs", (system, _) =>
    {
        system.Mesh = Crumb(colour).Mesh;
        system.PlaysAtOnce = false;
        system.Loops = false;
        system.RateOverTime = 0;
        system.Bursts = [(0, 22)];
        system.Duration = .3f;
        system.Size = (.12f, .30f);
        system.Speed = (3, 5.5f);
        system.Angle = 55;
        system.Gravity = 9;
        system.Lifetime = (.6f, 1);
    });

    /// <param name="crumbs">The colour of what flies.</param>
    protected static void HeapUp(AbstractMound mound, Parts parts, Model heap, uint crumbs)
    {
        mound.group = parts.Add(heap);
        mound.diggingPSystem = [parts.Add(Crumbs(crumbs), new(0, .5f, .2f))];
        mound.diggingCompletePSystem = [parts.Add(Burst(crumbs), new(0, .3f, .2f))];
    }

    private const float squash = .2f, squashTime = .3f, bob = .06f, burstDelay = .2f;

    /// <summary>What is seen of it.</summary>
    public Transform group;
    public List<ParticleSystem> diggingPSystem = [], diggingCompletePSystem = [];

    private Collider tapCollider = null!;
    private MabboTottle? diggingTottle;
    private Routine? appearanceRoutine, diggingRoutine, spawnParticlesRoutine, tapRoutine;
    private Vector3 baseScale = Vector3.One;

    public event Action<AbstractMound>? OnStartDigging;
    public event Action<AbstractMound>? OnDiggingComplete;
    public event Action<AbstractMound>? OnDiggingCanceled;

    /// <summary>It can be dug.</summary>
    public bool IsAvailable { get; private set; }
    public bool IsDigging { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        tapCollider = Get<Collider>()!;
        baseScale = group.LocalScale;
    }

    protected override void HandleTap()
    {
        // The squash and the digging wobble both write the group's scale, so a tap gives way to
        // digging.
        if (IsDigging) return;
        StartRoutine(ref tapRoutine, TapRoutine());
        Throw(loops: false);
    }

    public virtual void Reveal()
    {
        // Settle stops the particle routine, so it must run before the burst is scheduled, not
        // after.
        Settle(isAvailable: true);
        StartRoutine(ref spawnParticlesRoutine, Utils.DoAfter(burstDelay, BurstOpen));
        StartRoutine(ref appearanceRoutine, RevealRoutine());
    }

    public virtual void Hide()
    {
        Settle(isAvailable: false);
        foreach (var system in diggingCompletePSystem) system.Stop();
        StartRoutine(ref appearanceRoutine, HideRoutine());
    }

    /// <summary>From now on nobody can dig it, though it still stands.</summary>
    public void Close() => Settle(isAvailable: false);

    /// <param name="tottle">Digs already; none if the child does.</param>
    public virtual void StartDigging(MabboTottle? tottle)
    {
        if (!IsAvailable) return;
        (diggingTottle, IsDigging) = (tottle, true);
        Throw(loops: true);
        // Listeners hear of it before the wobble starts. If one cancels here, IsDigging is off
        // again and the routine ends at its first check.
        OnStartDigging?.Invoke(this);
        StartRoutine(ref diggingRoutine, DiggingRoutine());
    }

    public virtual void FinishedDiggingGround()
    {
        // A second call finds the mound unavailable and does nothing, so completion is announced
        // at most once for each Reveal.
        if (!IsAvailable) return;
        Settle(isAvailable: false);
        StartRoutine(ref spawnParticlesRoutine, Utils.DoAfter(burstDelay, BurstOpen));
        StartRoutine(ref appearanceRoutine, HideRoutine());
        OnDiggingComplete?.Invoke(this);
    }

    /// <summary>
    /// Leaves IsAvailable as it is, so an available mound can be dug again.
    /// </summary>
    public virtual void CancelDigging()
    {
        (diggingTottle, IsDigging) = (null, false);
        foreach (var system in diggingPSystem.Concat(diggingCompletePSystem)) system.Stop();
        OnDiggingCanceled?.Invoke(this);
        StopRoutine(ref diggingRoutine);
    }

    /// <summary>
    /// Raises no event: for listeners, digging cut short by Hide or Close is neither completed nor
    /// canceled.
    /// </summary>
    private void Settle(bool isAvailable)
    {
        tapCollider.Enabled = IsAvailable = isAvailable;
        (diggingTottle, IsDigging) = (null, false);
        StopRoutine(ref tapRoutine);
        StopRoutine(ref diggingRoutine);
        StopRoutine(ref spawnParticlesRoutine);
        foreach (var system in diggingPSystem) system.Stop();
    }

    private void Throw(bool loops)
    {
        foreach (var system in diggingPSystem)
        {
            system.Loops = loops;
            system.Play();
        }
    }

    private void BurstOpen()
    {
        foreach (var system in diggingCompletePSystem) system.Play();
    }

    protected virtual IEnumerator DiggingRoutine()
    {
        // Time runs doubled, so the mound bobs twice a second: after an eighth of a second the
        // sine is 1 and the height is .06 below the base.
        for (float time = 0; IsDigging; time += Time.StepSeconds * 2)
        {
            if (diggingTottle != null && diggingTottle.CurrentState is not DiggingState)
            {
                CancelDigging();
                yield break;
            }
            group.LocalScale = baseScale - new Vector3(0, bob * MathF.Sin(MathF.Tau * time), 0);
            yield return Wait.NextStep;
        }
    }

    protected virtual IEnumerator RevealRoutine()
    {
        // There is no yield in this method, so this happens as soon as it is called, not at the
        // routine's first step.
        group.Active = true;
        // Takes .3 to .7 seconds. Back.Out overshoots, so the mound swells past its full size
        // before the last action sets it exactly.
        return Utils.DoActionForDuration(.5f + Dice.Range(-.2f, .2f), t => group.LocalScale = baseScale * Motion.Lerp(.4f, 1, Easing.Back.Out(t)),
            () => group.LocalScale = baseScale);
    }

    protected virtual IEnumerator HideRoutine()
    {
        // Starts from the scale that a wobble or squash left, so nothing jumps. Back.In first goes
        // slightly the other way, so the mound swells before it sinks.
        Vector3 from = group.LocalScale, to = baseScale * new Vector3(.8f, .4f, .8f);
        return Utils.DoActionForDuration(.4f, t => group.LocalScale = from + (to - from) * Easing.Back.In(t), () => group.Active = false);
    }

    /// <summary>
    /// Half a sine wave: midway through the .3 seconds the height is .2 below the base, and at both
    /// ends it is the base again.
    /// </summary>
    protected virtual IEnumerator TapRoutine() => Utils.DoActionForDuration(squashTime,
        t => group.LocalScale = baseScale - new Vector3(0, squash * MathF.Sin(MathF.PI * Easing.Quadratic.InOut(t)), 0), () => group.LocalScale = baseScale);
}
