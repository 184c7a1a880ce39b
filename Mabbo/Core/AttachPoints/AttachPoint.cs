namespace Mabbo.AttachPoints;

/// <summary>
/// A place where one item can sit: a seat, a hook, a plate. It can be kept for an item that is on its way.
/// Starts before props, since they take the point on which they begin as their home.
/// </summary>
[Order(-10)]
public class AttachPoint : Component
{
    /// <summary>The item that sits here from the beginning.</summary>
    public IAttachable? attachedItem;
    /// <summary>How near on the screen something dragged must come, as a part of the screen's height.</summary>
    public float snapDistance = .1f;
    /// <summary>How high above the point it hovers before it sits down.</summary>
    public float snapHeight = .15f;
    public float snapSpeed = .9f;
    public bool shouldOverrideSnapSpeed;
    /// <summary>Figures sit here; elsewhere they stand.</summary>
    public bool shouldTriggerSit;
    /// <summary>A figure that is carried past stays in front, in the child's hand, and goes there when the finger rests or lets go.</summary>
    public bool isBehindThings;

    private IAttachable? reserved;
    private Transform? originalParent;

    public event AttachHandler? OnItemAttached;
    public event AttachHandler? OnItemDetached;

    public AttachPointGroup? Group { get; set; }

    /// <summary>What carries whoever sits here: the point itself, unless it says otherwise.</summary>
    public virtual Transform Seat => Transform;

    /// <summary>Read in points of the screen, written as a part of its height.</summary>
    public float SnapDistance { get => CalculateScreenSnapDistance(snapDistance); set => snapDistance = value; }
    public float BaseSnapDistance => snapDistance;
    public float SnapHeight => snapHeight;
    public float SnapSpeed => snapSpeed;
    public bool ShouldOverrideSnapSpeed => shouldOverrideSnapSpeed;
    public bool ShouldTriggerSit { get => shouldTriggerSit; set => shouldTriggerSit = value; }

    public static float CalculateScreenSnapDistance(float fraction) => Screen.Height * fraction;

    /// <summary>Figures sit here, also those who are let go over its back or a little beside it.</summary>
    public void BecomeSeat() => (shouldTriggerSit, snapDistance) = (true, .18f);

    public IAttachable? Attached => attachedItem.Exists() ? attachedItem : null;
    private IAttachable? Reserved => reserved.Exists() ? reserved : null;

    /// <summary>Nothing sits here and nothing is on its way.</summary>
    public virtual bool IsAvailable => Attached == null && Reserved == null;

    public bool IsOccupiedBy(IAttachable? item) => item != null && Attached == item;
    public bool IsReservedFor(IAttachable? item) => item != null && Reserved == item;

    /// <summary>Nobody can sit on what he carries himself.</summary>
    public virtual bool CanAttach(IAttachable item) => (IsAvailable || IsOccupiedBy(item) || IsReservedFor(item)) && !Transform.IsBelow(item.Transform);

    protected override bool MovesItsThing => false;

    protected override void Start()
    {
        if (Attached != null) SetInitialAttachedItem();
    }

    /// <summary>Keeps the point for an item without asking; null frees it.</summary>
    public virtual void SetReservedItem(IAttachable? item) => reserved = item;

    /// <summary>Takes the place of any other reservation: ask <see cref="IsAvailable"/> first.</summary>
    public virtual bool ReserveFor(IAttachable item)
    {
        if (IsReservedFor(item)) return false;
        SetReservedItem(item);
        TellReserved(item);
        return true;
    }

    public virtual bool CancelReservationFor(IAttachable item)
    {
        if (!IsReservedFor(item)) return false;
        SetReservedItem(null);
        TellUnreserved(item);
        return true;
    }

    /// <summary>
    /// Puts the item exactly on the point and under it. It leaves its old point as soon as this one takes it. What has been switched off is out of
    /// play: no hand and no place gets it.
    /// </summary>
    public virtual bool Attach(IAttachable item)
    {
        if (!this.Exists() || !item.Transform.Active || Attached != null || !CanAttach(item)) return false;
        item.AttachPoint?.Detach(item);
        attachedItem = item;
        Take(item);
        Log.Note("attach", $"{item.Transform.Name} to {Name}");
        item.HandleAttachedToPoint(this);
        InvokeItemAttachEvent(item);
        // Somebody who heard of it may have sent the item away again.
        if (!IsOccupiedBy(item)) return true;
        Group?.SetReservedFor(item);
        TellAttached(item);
        return true;
    }

    /// <summary>The item goes back under its former parent with its own size, and stays where it is.</summary>
    public virtual bool Detach(IAttachable item)
    {
        if (!IsOccupiedBy(item)) return false;
        // A point on something large or small lends its size to what sits there.
        var ownSize = item.Transform.LocalScale;
        item.Transform.SetParent(originalParent.Exists() ? originalParent : null);
        item.Transform.LocalScale = ownSize;
        attachedItem = null;
        originalParent = null;
        SetReservedItem(null);
        Log.Note("attach", $"{item.Transform.Name} off {Name}");
        item.HandleDetachedFromPoint(this);
        InvokeItemDetachEvent(item);
        Group?.CancelReservationFor(item);
        TellDetached(item);
        return true;
    }

    /// <summary>The item is being destroyed: the point is free again, and nobody is told of a move that the child never made.</summary>
    public virtual void Forget(IAttachable item)
    {
        if (attachedItem == item) attachedItem = null;
        if (reserved == item) reserved = null;
        Group?.CancelReservationFor(item);
    }

    protected virtual void SetInitialAttachedItem()
    {
        Take(attachedItem!);
        attachedItem!.HandleAttachedToPoint(this);
        Group?.SetReservedFor(attachedItem);
    }

    // For the owner of the point, if it has one: he hears of it last.
    protected virtual void TellAttached(IAttachable item) { }
    protected virtual void TellDetached(IAttachable item) { }
    protected virtual void TellReserved(IAttachable item) { }
    protected virtual void TellUnreserved(IAttachable item) { }

    protected virtual void InvokeItemAttachEvent(IAttachable item) => OnItemAttached?.Invoke(item, this);
    protected virtual void InvokeItemDetachEvent(IAttachable item) => OnItemDetached?.Invoke(item, this);

    /// <summary>Hangs the item below the seat, exactly on it, and remembers where it hung before.</summary>
    protected void Take(IAttachable item)
    {
        var thing = item.Transform;
        originalParent = thing.Parent == Seat ? null : thing.Parent;
        thing.SetParent(Seat, keepPlace: false);
        thing.SetPlace(Seat.Position, Seat.Rotation);
    }
}

/// <summary>Something can be dug up here.</summary>
public class DiggingAttachPoint : AttachPoint
{
    /// <summary>What is dug, below the point at which the handle of the tool is.</summary>
    public Transform Heap => Transform.Parent ?? Transform;
}

/// <summary>A plane at this depth, on which figures can be dragged along.</summary>
public class DragPlaneAttachPoint : AttachPoint
{
    /// <summary>How far to its sides it reaches, as a part of the screen's height.</summary>
    public float dragPlaneMinMaxRange = .3f;

    /// <summary>The same in points of the screen.</summary>
    public float MinMaxRange => CalculateScreenSnapDistance(dragPlaneMinMaxRange);
}
