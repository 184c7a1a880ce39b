namespace Mabbo.AttachPoints;

/// <summary>A hand. Its owner decides whether it has time to take something.</summary>
public class PropHoldPoint : AttachPoint
{
    public HoldPosition holdPosition;

    private IHoldTarget? target;

    public HoldPosition HoldPosition => holdPosition;

    protected override void Awake()
    {
        target = InParents<IHoldTarget>();
        if (target == null) Log.Error($"Required IHoldTarget not found in ({Transform.Root.Name})", about: this);
    }

    /// <summary>What it is given at the beginning it takes as soon as its owner has time.</summary>
    protected override void Start()
    {
        if (Attached is BaseProp prop) StartRoutine(TakeFirstProp(prop));
    }

    private IEnumerator TakeFirstProp(BaseProp prop)
    {
        while (target is not { IsAvailableToHoldProp: true }) yield return Wait.NextStep;
        bool isElsewhere = prop.IsDragging || prop.IsAttached;
        if (isElsewhere || !target.CanHoldProp(prop) || !CanHoldProp(prop))
        {
            // The hand stays free for others.
            attachedItem = null;
            if (!isElsewhere) prop.Release();
            yield break;
        }
        SetInitialAttachedItem();
        target.HandlePropHeld(prop, this);
    }

    public bool TryGetTarget<T>([NotNullWhen(true)] out T? found) where T : class => (found = target as T) != null;

    /// <summary>Whether the hand is free is not asked here: something dragged onto a busy hand makes it let go of what it holds.</summary>
    public override bool CanAttach(IAttachable item) => target is { IsAvailableToHoldProp: true };

    public override bool IsAvailable => base.IsAvailable && target is { IsAvailableToHoldProp: true };

    public virtual bool CanHoldProp(BaseProp prop) => CanPotentiallyHoldProp(prop) && target != null && target.CanHoldProp(prop);

    /// <summary>The prop fits this hand, be it free or not.</summary>
    public virtual bool CanPotentiallyHoldProp(BaseProp prop) => prop.CanHoldInPosition(holdPosition);

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        target?.HandlePropHeld(item, this);
        return true;
    }

    public override bool Detach(IAttachable item)
    {
        if (!base.Detach(item)) return false;
        target?.HandlePropReleased(item, this);
        return true;
    }

    public override void Forget(IAttachable item)
    {
        bool wasHeld = attachedItem == item;
        base.Forget(item);
        if (wasHeld) target?.HandlePropLost(this);
    }

    public override bool ReserveFor(IAttachable item)
    {
        if (!base.ReserveFor(item)) return false;
        target?.HandlePropReservedForHold(item, this);
        return true;
    }

    public override bool CancelReservationFor(IAttachable item)
    {
        if (!base.CancelReservationFor(item)) return false;
        target?.HandlePropUnreservedForHold(item, this);
        return true;
    }
}
