namespace Mabbo.GardenTreehouse;

/// <summary>A mound of earth: squashes when it is tapped, wobbles while somebody digs, and bursts when it is dug away.</summary>
public class DiggingMound : AbstractTappable
{
    private static readonly Model earth = new("Mound", kit =>
    {
        kit.Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(1.3f, .78f, .95f, 7).At(.75f, 0, .25f).Ball(.6f, .42f, .6f, 5).At(-.8f, 0, .2f).Ball(.55f, .38f, .6f, 5);
        kit.Paint(Palette.Mud, .2f).At(-.35f, .60f, .45f).Ball(.2f, .15f, .18f, 4).At(.45f, .42f, .68f).Ball(.15f, .12f, .13f, 4).At(.15f, .78f, .1f).Ball(.17f, .1f, .15f, 4);
    });

    private static readonly Model crumb = new("Crumb of earth", kit => kit.Paint(Palette.Chestnut, .15f).At(0, 0, 0).Ball(.5f, 2));

    private static readonly Template<ParticleSystem> crumbs = new("Flying earth", (system, _) =>
    {
        (system.Mesh, system.PlaysAtOnce, system.RateOverTime, system.Duration) = (crumb.Mesh, false, 16, .4f);
        (system.Size, system.Speed, system.Angle, system.Gravity, system.Lifetime) = ((.10f, .24f), (2.5f, 4.5f), 38, 9, (.5f, .8f));
    });

    private static readonly Template<ParticleSystem> burst = new("Burst of earth", (system, _) =>
    {
        (system.Mesh, system.PlaysAtOnce, system.Loops, system.RateOverTime, system.Bursts, system.Duration) = (crumb.Mesh, false, false, 0, [(0, 22)], .3f);
        (system.Size, system.Speed, system.Angle, system.Gravity, system.Lifetime) = ((.12f, .30f), (3, 5.5f), 55, 9, (.6f, 1));
    });

    public static readonly Template<DiggingMound> Template = new("Mound", (mound, parts) =>
    {
        mound.group = parts.Add(earth);
        mound.diggingPSystem = [parts.Add(crumbs, new(0, .5f, .2f))];
        mound.diggingCompletePSystem = [parts.Add(burst, new(0, .3f, .2f))];
        parts.With<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new(0, .3f, 0), new(1.6f, .5f, 1), true));
    });

    private const float squash = .2f, squashTime = .3f, bob = .06f, burstDelay = .2f;

    /// <summary>What is seen of it.</summary>
    public Transform group;
    public List<ParticleSystem> diggingPSystem = [], diggingCompletePSystem = [];

    private Collider tapCollider = null!;
    private MabboTottle? diggingTottle;
    private Routine? appearanceRoutine, diggingRoutine, spawnParticlesRoutine, tapRoutine;
    private Vector3 baseScale = Vector3.One;
    private bool isDigging;

    public event Action? OnStartDigging;
    public event Action? OnDiggingComplete;
    public event Action? OnDiggingCanceled;

    /// <summary>It can be dug.</summary>
    public bool IsAvailable { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        tapCollider = Get<Collider>()!;
        baseScale = group.LocalScale;
    }

    protected override void Start() => Reveal();

    protected override void HandleTap()
    {
        if (isDigging) return;
        StartRoutine(ref tapRoutine, TapRoutine());
        Throw(loops: false);
    }

    /// <summary>Somebody tapped what it belongs to.</summary>
    public virtual void ForceHandleTap() => HandleTap();

    public virtual void Reveal()
    {
        Settle(isAvailable: true);
        StartRoutine(ref spawnParticlesRoutine, Utils.DoAfter(burstDelay, Burst));
        StartRoutine(ref appearanceRoutine, RevealRoutine());
    }

    public virtual void Hide()
    {
        Settle(isAvailable: false);
        foreach (var system in diggingCompletePSystem) system.Stop();
        StartRoutine(ref appearanceRoutine, HideRoutine());
    }

    /// <param name="tottle">Digs already; none if the child does.</param>
    public virtual void StartDigging(MabboTottle? tottle)
    {
        if (!IsAvailable) return;
        (diggingTottle, isDigging) = (tottle, true);
        Throw(loops: true);
        OnStartDigging?.Invoke();
        StartRoutine(ref diggingRoutine, DiggingRoutine());
    }

    public virtual void FinishedDiggingGround()
    {
        if (!IsAvailable) return;
        Settle(isAvailable: false);
        StartRoutine(ref spawnParticlesRoutine, Utils.DoAfter(burstDelay, Burst));
        StartRoutine(ref appearanceRoutine, HideRoutine());
        OnDiggingComplete?.Invoke();
    }

    public virtual void CancelDigging()
    {
        (diggingTottle, isDigging) = (null, false);
        foreach (var system in diggingPSystem.Concat(diggingCompletePSystem)) system.Stop();
        OnDiggingCanceled?.Invoke();
        StopRoutine(ref diggingRoutine);
    }

    private void Settle(bool isAvailable)
    {
        tapCollider.Enabled = IsAvailable = isAvailable;
        (diggingTottle, isDigging) = (null, false);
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

    private void Burst()
    {
        foreach (var system in diggingCompletePSystem) system.Play();
    }

    protected virtual IEnumerator DiggingRoutine()
    {
        for (float time = 0; isDigging; time += Time.StepSeconds * 2)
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
        group.Active = true;
        return Utils.DoActionForDuration(.5f + Dice.Range(-.2f, .2f), t => group.LocalScale = baseScale * Motion.Lerp(.4f, 1, Easing.Back.Out(t)), () => group.LocalScale = baseScale);
    }

    protected virtual IEnumerator HideRoutine()
    {
        Vector3 from = group.LocalScale, to = baseScale * new Vector3(.8f, .4f, .8f);
        return Utils.DoActionForDuration(.4f, t => group.LocalScale = from + (to - from) * Easing.Back.In(t), () => group.Active = false);
    }

    protected virtual IEnumerator TapRoutine() => Utils.DoActionForDuration(squashTime,
        t => group.LocalScale = baseScale - new Vector3(0, squash * MathF.Sin(MathF.PI * Easing.Quadratic.InOut(t)), 0), () => group.LocalScale = baseScale);
}
