namespace Mabbo.Tottle;

// What the figure holds.
public partial class MabboTottle
{
    /// <summary>What comes from farther away has only been fetched out of nowhere.</summary>
    private const float beside = .3f, farthestReach = 8;

    protected readonly PropHolderFactory propHolderFactory = new();
    protected readonly PropHolderCollection propHolders = new();
    private PropHoldPoint[] propHoldPoints = [];
    private (ITottleState? State, HoldPosition Hand) use;

    public event Action<MabboTottle, IAttachable, PropHoldPoint>? OnPropHeld;
    public event Action<MabboTottle, IAttachable, PropHoldPoint>? OnPropReleased;
    public event Action<MabboTottle, IAttachable, AttachPoint>? OnPropAttached;
    public event Action<MabboTottle, IAttachable, AttachPoint>? OnPropDetached;

    public virtual bool IsHoldingProp => propHolders.Count > 0;
    public virtual bool IsHoldingTwoHandedProp => propHolders.Contains(HoldPosition.BothHands);
    public virtual bool IsHoldingLeftHandProp => propHolders.Contains(HoldPosition.LeftHand);
    public virtual bool IsHoldingRightHandProp => propHolders.Contains(HoldPosition.RightHand);
    public virtual int NumPropsHeld => propHolders.Count;
    public virtual List<IAttachable> HeldProps => [.. propHoldPoints.Select(hand => hand.Attached).OfType<IAttachable>()];
    public virtual bool IsAvailableToHoldProp => IsIdle;

    /// <summary>Whoever merely rejoices or turns around is as good as idle for that.</summary>
    public bool TakesWhatChildGives
    {
        get
        {
            isIdleForChild = true;
            bool takes = IsAvailableToHoldProp;
            isIdleForChild = false;
            return takes;
        }
    }

    /// <summary>Something arrives in its hands at this moment: whoever rejoices must have time by now.</summary>
    internal void HaveTimeForGift()
    {
        if (currentState is AbstractJoyState && TakesWhatChildGives) TrySetState(new IdleState());
    }

    internal IEnumerable<(HoldPosition Hand, BaseProp Prop)> FullHands
    {
        get
        {
            foreach (var hand in propHoldPoints)
                if (hand.Attached is BaseProp prop) yield return (hand.HoldPosition, prop);
        }
    }

    /// <summary>One hand has several points for things of different kinds, but holds only one thing.</summary>
    internal bool IsBusyElsewhere(PropHoldPoint hand)
    {
        foreach (var other in propHoldPoints)
            if (other != hand && other.HoldPosition == hand.HoldPosition && other.Attached != null) return true;
        return false;
    }

    /// <summary>How it holds what. Subclasses add ways of their own; the first that fits is taken.</summary>
    protected virtual void AddPropHolderComponents()
    {
        propHolderFactory.AddPropHolderComponent(new DefaultFoodHolder());
        propHolderFactory.AddPropHolderComponent(new DefaultDrinkHolder());
        propHolderFactory.AddPropHolderComponent(new DefaultGuitarHolder());
    }

    internal bool IsHoldingWith(IPropHolderComponent holder) => propHolders.Contains(holder);

    public virtual bool CanHoldProp(BaseProp prop) => propHolders.CanHoldProp(prop);

    /// <summary>Takes a prop into a free hand that fits, but not out of the child's.</summary>
    public bool TryPickUp(BaseProp prop)
    {
        if (prop.IsDragging) return false;
        var hand = GetHoldPointFor(prop, onlyIfAvailable: true);
        if (hand == null || !prop.Transform.Active || !hand.CanHoldProp(prop)) return false;
        prop.Detach();
        if (Vector3.Distance(prop.Transform.Position, hand.Transform.Position) is > beside and < farthestReach) prop.AttachInSight(hand);
        else prop.AttachToPoint(hand);
        return true;
    }

    /// <summary>Does something with one of the things that it holds, and with the hand that has it.</summary>
    public bool TryUse(IAttachable held, ITottleState state)
    {
        use = (state, (held.AttachPoint as PropHoldPoint)?.HoldPosition ?? HoldPosition.None);
        return TrySetState(state);
    }

    /// <summary>Any of its hands on which the prop may be put.</summary>
    public PropHoldPoint? GetHoldPointFor(BaseProp? prop, bool onlyIfAvailable)
    {
        if (prop != null) return propHoldPoints.Where(hand => prop.Contains(hand) && hand.CanPotentiallyHoldProp(prop)
            && (!onlyIfAvailable || hand.IsAvailable)).RandomElement();
        Log.Warning("[Tottle::GetHoldPointFor] Attempting to get Hold Point for a NULL prop. Get right.", this);
        return null;
    }

    public virtual void HandlePropHeld(IAttachable item, PropHoldPoint point)
    {
        // Whoever rejoices takes what the child gives him, and is all there for it.
        if (!IsIdle && currentState is AbstractJoyState && item is BaseProp { IsDragging: true }) TrySetState(new IdleState());
        OnPropHeld?.Invoke(this, item, point);
        if (point.HoldPosition == HoldPosition.BothHands) ownBody?.Embrace = (item as BaseProp)?.embrace ?? default;
        if (item is BaseProp prop) TouchInput.TriggerItemDraggedOn(Utils.PackTwoFloats((float)point.HoldPosition, prop.ArmLiftAmount));
        propHolders.Add(point.HoldPosition, propHolderFactory.GetHolder(item, this));
        propHolders.HandlePropHeld(point.HoldPosition);
    }

    public virtual void HandlePropReleased(IAttachable item, PropHoldPoint point)
    {
        OnPropReleased?.Invoke(this, item, point);
        FreeHand(point);
    }

    public virtual void HandlePropLost(PropHoldPoint point) => FreeHand(point);

    private void FreeHand(PropHoldPoint point)
    {
        TouchInput.TriggerItemDraggedOff((float)point.HoldPosition);
        propHolders.HandlePropReleased(point.HoldPosition);
        propHolders.Remove(point.HoldPosition);
    }

    public virtual void HandlePropReservedForHold(IAttachable item, PropHoldPoint point) { }
    public virtual void HandlePropUnreservedForHold(IAttachable item, PropHoldPoint point) { }

    public virtual void HandlePropAttached(IAttachable item, AttachPoint point) => OnPropAttached?.Invoke(this, item, point);
    public virtual void HandlePropDetached(IAttachable item, AttachPoint point) => OnPropDetached?.Invoke(this, item, point);
    public virtual void HandlePropReserved(IAttachable item, AttachPoint point) { }
    public virtual void HandlePropUnreserved(IAttachable item, AttachPoint point) { }
}
