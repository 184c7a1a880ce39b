/*
 * Passes on the taps on whatever is attached here, by subscribing to the item when it attaches and
 * unsubscribing when it detaches, so that a listener needs to know the place and not who stands
 * there.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A place that also tells of the taps on whoever stands there.</summary>
public class AttachedTouchableTapComponent : AttachPoint
{
    public event Action<ITouchable>? OnTapAction;

    protected override void Awake()
    {
        OnItemAttached += HandleItemAttached;
        OnItemDetached += HandleItemDetached;
    }

    /// <summary>
    /// For an item that is not touchable the cast gives null, and nothing is subscribed.
    /// </summary>
    private void HandleItemAttached(IAttachable item, AttachPoint point) => (item as ITouchable)?.OnTap += HandleOnTap;
    private void HandleItemDetached(IAttachable item, AttachPoint point) => (item as ITouchable)?.OnTap -= HandleOnTap;
    private void HandleOnTap(ITouchable touchable) => OnTapAction?.Invoke(touchable);
}
