namespace Mabbo.Effects;

/// <summary>A prop that does something as long as the child holds it to a target of its kind.</summary>
public abstract class BaseUserProp<T> : HoveringProp<T> where T : PropInteractionTarget
{
    /// <summary>What the action moves.</summary>
    public Transform group;
    public T[] interactionTargets = [];
    /// <summary>How far below a target the finger may be.</summary>
    public float belowYOffset;

    private Routine? action;

    public bool IsPerforming { get; set; }
    public T? CurrentPropInteractionTarget { get => CurrentTarget; set => CurrentTarget = value; }

    protected override IReadOnlyList<T> Targets => interactionTargets;
    protected override float BelowYOffset => belowYOffset;

    /// <summary>Sets <see cref="IsPerforming"/> as it begins, and ends once that is off.</summary>
    protected abstract IEnumerator ActionRoutine { get; }

    protected override void Start()
    {
        base.Start();
        OnAttached += HandleOnAttached;
    }

    // Waits for its first user.
    /// <summary>Somebody else uses it.</summary>
    public virtual void StartPerforming(T newTarget)
    {
        CurrentPropInteractionTarget = newTarget;
        IsTouchable = false;
        IsPerforming = true;
    }

    // Waits for its first user.
    public virtual void StopPerforming()
    {
        IsTouchable = true;
        IsPerforming = false;
    }

    protected virtual void HandleOnAttached(IAttachable item, AttachPoint point) => Reset(item, point);

    protected virtual void Reset(IAttachable item, AttachPoint point)
    {
        IsPerforming = false;
        group.LocalRotation = Quaternion.Identity;
        CurrentPropInteractionTarget = null;
    }

    protected override void StartUse()
    {
        if (!IsPerforming) StartRoutine(ref action, ActionRoutine);
    }

    protected override void EndUse() => Reset(this, AttachPoint!);
}
