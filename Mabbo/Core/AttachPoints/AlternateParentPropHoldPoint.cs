/*
 * Makes a hand whose prop hangs, without any offset, under alternateParent instead of the seat.
 * Awake listens to the point's own attach and detach events. A prop that arrives is moved over at
 * once, or at the end of the drag if the child still holds it.
 */
namespace Mabbo.AttachPoints;

/// <summary>A hand whose prop is carried by something else once it has been put there.</summary>
public class AlternateParentPropHoldPoint : PropHoldPoint
{
    public Transform alternateParent;

    public Transform AlternateParent => alternateParent;

    protected override void Awake()
    {
        // Finds the hand's owner, without which it takes nothing.
        base.Awake();
        OnItemAttached += HandleItemAttached;
        OnItemDetached += HandleItemDetached;
    }

    protected override void SetInitialAttachedItem()
    {
        base.SetInitialAttachedItem();
        // The base method raises no OnItemAttached, so the first prop has to be moved here.
        Carry(Attached!.Transform);
    }

    protected virtual void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (!item.TryGetComponent<BaseProp>(out var prop)) return;
        if (!prop.IsDragging) OverrideHandHeldPosition(prop, null);
        prop.OnDragEnd += OverrideHandHeldPosition;
    }

    protected virtual void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        if (item.TryGetComponent<BaseProp>(out var prop)) prop.OnDragEnd -= OverrideHandHeldPosition;
    }

    private void OverrideHandHeldPosition(ITouchable touchable, Finger? finger)
    {
        // The drag may have ended with the prop off its point; then it stays where it is.
        if (touchable.TryGetComponent<BaseProp>(out var prop) && prop.IsAttached) Carry(prop.Transform);
    }

    private void Carry(Transform thing)
    {
        thing.SetParent(alternateParent, keepPlace: false);
        thing.LocalPosition = Vector3.Zero;
        thing.LocalRotation = Quaternion.Identity;
    }
}
