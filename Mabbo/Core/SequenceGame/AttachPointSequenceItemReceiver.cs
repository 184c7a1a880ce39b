/*
 * Turns props that land on attach points into numbered answers for a sequence game. While enabled
 * it listens to the points in its list; an attached prop is judged at once, or when its drag ends
 * if it is still being dragged. Judging raises OnReceive, and SequenceController replies with
 * AcceptItem or RejectItem.
 */
namespace Mabbo.SequenceGame;

/// <summary>A row of places for props. What the child holds is judged when it lets go.</summary>
public class AttachPointSequenceItemReceiver : Component, ISequenceItemReceiver
{
    /// <summary>
    /// The position in this list is the place number sent out. Change it only while disabled, as
    /// OnDisable unsubscribes only from points still listed.
    /// </summary>
    public List<AttachPoint> sequenceAttachPoints = [];

    public virtual event Action<ISequenceItem, int>? OnReceive;

    protected override void OnEnable()
    {
        foreach (var point in sequenceAttachPoints)
        {
            point.OnItemAttached += HandleOnItemAttached;
            point.OnItemDetached += HandleOnItemDetached;
        }
    }

    protected override void OnDisable()
    {
        foreach (var point in sequenceAttachPoints)
        {
            point.OnItemAttached -= HandleOnItemAttached;
            point.OnItemDetached -= HandleOnItemDetached;
        }
    }

    /// <summary>It stays where it is.</summary>
    public virtual void AcceptItem(ISequenceItem item)
    {
        if (item is ITouchable touchable) touchable.IsTouchable = false;
    }

    public virtual void RejectItem(ISequenceItem item) => (item as IAttachable)?.Detach();

    private void HandleOnItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not BaseProp prop) return;
        if (prop.IsDragging) prop.OnDragEnd += HandleOnDragEnd;
        else Judge(prop);
    }

    /// <summary>Pulled away again before the child let go.</summary>
    private void HandleOnItemDetached(IAttachable item, AttachPoint point)
    {
        if (item is BaseProp { IsDragging: true } prop) prop.OnDragEnd -= HandleOnDragEnd;
    }

    private void HandleOnDragEnd(ITouchable item, Finger finger)
    {
        var prop = (BaseProp)item;
        // Taken off first, so a later drag of the same prop is not judged through this old
        // subscription.
        prop.OnDragEnd -= HandleOnDragEnd;
        Judge(prop);
    }

    private void Judge(BaseProp prop)
    {
        // The number is -1 for a prop on no point or on one outside the list, and
        // SequenceController rejects that.
        if (prop.TryGetComponent<ISequenceItem>(out var item))
            OnReceive?.Invoke(item, prop.AttachPoint is { } point ? sequenceAttachPoints.IndexOf(point) : -1);
    }
}
