namespace Mabbo.Props;

/// <summary>A jug, a box of seeds, a pot of salt: held over something that wants it, it tips and pours.</summary>
public class PouringProp : HoveringProp<PouringTarget>
{
    /// <summary>How far it rocks to each side while it pours, in degrees.</summary>
    public float pouringRotationMultiplier = 5;
    public float pouringRotationOffset = -3;
    /// <summary>Swings a second.</summary>
    public float pouringAnimationSpeed = 1.5f;
    /// <summary>Seconds; below 0 it pours until it is taken away.</summary>
    public float pouringDuration = -1;
    /// <summary>What rocks.</summary>
    public Transform group;
    public List<PouringTarget> pouringTargets = [];

    protected float pouringRotationTime;
    private Routine? pouringCoroutine, timeoutCoroutine;

    /// <summary>Off: it cannot even be moved.</summary>
    public virtual bool IsPourable { get; set; } = true;
    public virtual bool IsPouring { get; set; }
    public virtual PouringTarget? CurrentPouringTarget { get => CurrentTarget; set => CurrentTarget = value; }

    protected override IReadOnlyList<PouringTarget> Targets => pouringTargets;
    protected override float BelowYOffset => .08f;
    protected override bool KeepsTarget => CurrentTarget.Exists() && CurrentTarget.IsAvailable;

    protected override void Awake()
    {
        base.Awake();
        OnAttached += ResetProp;
    }

    protected override void HandleDragBegin(Finger finger)
    {
        StopRoutine(ref timeoutCoroutine);
        base.HandleDragBegin(finger);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (IsPourable) base.HandleDragUpdate(finger);
    }

    protected override void StartUse() => StartPouring();
    protected override void EndUse() => ResetProp(this, AttachPoint!);

    public virtual void SetCurrentPouringTarget(PouringTarget? target) => CurrentPouringTarget = target;

    public virtual void StartPouring()
    {
        if (!IsPouring && IsPourable && CurrentPouringTarget is null or { IsAvailable: true }) StartRoutine(ref pouringCoroutine, PouringCoroutine());
    }

    public virtual void ResetProp(IAttachable item, AttachPoint point)
    {
        StopRoutine(ref timeoutCoroutine);
        StopRoutine(ref pouringCoroutine);
        (IsPouring, pouringRotationTime, CurrentPouringTarget) = (false, 0, null);
        group.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Invites the child to take it.</summary>
    public virtual void HandleTimeOut()
    {
        if (!IsHeld && IsTouchable) StartRoutine(ref timeoutCoroutine, PouringWords.Invite(this));
    }

    protected virtual IEnumerator PouringCoroutine()
    {
        IsPouring = true;
        for (float elapsed = 0; pouringDuration < 0 || elapsed <= pouringDuration; elapsed += Time.StepSeconds)
        {
            group.LocalRotation = PouringWords.Rocking(pouringRotationTime, pouringRotationMultiplier, pouringRotationOffset);
            pouringRotationTime += Time.StepSeconds * pouringAnimationSpeed;
            yield return Wait.NextStep;
        }
        IsPouring = false;
        group.LocalRotation = Quaternion.Identity;
    }
}
