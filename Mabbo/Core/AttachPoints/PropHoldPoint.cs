namespace Mabbo.AttachPoints;

/// <summary>A hand. Its owner decides whether it has time to take something.</summary>
public class PropHoldPoint : OwnedAttachPoint<IHoldTarget>
{
    public HoldPosition holdPosition;
    /// <summary>The only thing that this hand takes. Without one it takes whatever fits.</summary>
    public BaseProp? meantFor;

    public HoldPosition HoldPosition => holdPosition;

    /// <summary>What it is given at the beginning it takes as soon as its owner has time.</summary>
    protected override void Start()
    {
        if (Attached is BaseProp prop) StartRoutine(TakeFirstProp(prop));
    }

    private IEnumerator TakeFirstProp(BaseProp prop)
    {
        while (Target is not { IsAvailableToHoldProp: true }) yield return Wait.NextStep;
        bool isElsewhere = !prop.Exists() || prop.IsDragging || prop.IsAttached;
        if (isElsewhere || !Target.CanHoldProp(prop) || !CanHoldProp(prop))
        {
            // The hand stays free for others.
            attachedItem = null;
            if (!isElsewhere) prop.Release();
            yield break;
        }
        SetInitialAttachedItem();
        TellAttached(prop);
    }

    /// <summary>Whether the hand is free is not asked here: something dragged onto a busy hand makes it let go of what it holds.</summary>
    public override bool CanAttach(IAttachable item) =>
        item is BaseProp { IsDragging: true } ? Target is { TakesWhatChildGives: true } : Target is { IsAvailableToHoldProp: true };

    public override bool IsAvailable => base.IsAvailable && Target is { IsAvailableToHoldProp: true } && !IsBusyElsewhere;

    public virtual bool CanHoldProp(BaseProp prop) => CanPotentiallyHoldProp(prop) && Target != null && Target.CanHoldProp(prop) && !IsBusyElsewhere;

    private bool IsBusyElsewhere => Target is MabboTottle owner && owner.IsBusyElsewhere(this);

    /// <summary>The prop fits this hand, be it free or not.</summary>
    public virtual bool CanPotentiallyHoldProp(BaseProp prop) => (!meantFor.Exists() || meantFor == prop) && prop.CanHoldInPosition(holdPosition);

    protected override void TellAttached(IAttachable item) => Target?.HandlePropHeld(item, this);
    protected override void TellDetached(IAttachable item) => Target?.HandlePropReleased(item, this);
    protected override void TellReserved(IAttachable item) => Target?.HandlePropReservedForHold(item, this);
    protected override void TellUnreserved(IAttachable item) => Target?.HandlePropUnreservedForHold(item, this);

    public override void Forget(IAttachable item)
    {
        bool wasHeld = attachedItem == item;
        base.Forget(item);
        if (wasHeld) Target?.HandlePropLost(this);
    }
}
