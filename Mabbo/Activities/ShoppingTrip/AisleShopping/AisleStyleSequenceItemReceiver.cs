/*
 * Judges what lands at the trolley's attach point: at once if it hopped in, on letting go if a
 * finger still holds it. A toy is accepted directly; groceries go out through OnReceive with their
 * index on the list, and the answer comes back as AcceptItem or RejectItem. Accepted IDs are
 * remembered until the sequence is complete, so that a second one of a kind is told apart.
 */
using Mabbo.SequenceGame;

namespace Mabbo.ShoppingTrip;

/// <summary>Sits in the trolley: what is on the list stays, anything else shakes and hops back to its shelf.</summary>
public class AisleStyleSequenceItemReceiver : Component, ISequenceItemReceiver
{
    private const SequenceItemID toyID = SequenceItemID.L;
    /// <summary>Beyond every list: one of them is enough.</summary>
    private const int indexForDuplicate = 100;
    private const float shakeAngle = 15;
    /// <summary>Seconds until what nobody wants flies back.</summary>
    public const float SHAKE_TIME = .75f;

    public SequenceController sequenceController;
    public AisleStyleChecklistController checklistController;
    public AttachPoint trolleyAttachPoint;

    private readonly List<SequenceItemID> collectedItems = [];

    public event Action<ISequenceItem, int>? OnReceive;

    protected override void Awake()
    {
        sequenceController.OnSequenceComplete += HandleSequenceComplete;
        trolleyAttachPoint.OnItemAttached += HandleItemAttached;
        trolleyAttachPoint.OnItemDetached += HandleItemDetached;
    }

    public void AcceptItem(ISequenceItem accepted)
    {
        if (accepted is not AisleStyleSequenceItem item) return;
        CollectToy(item);
        // Frees the trolley for the next thing at once, while this one goes on sinking for half a
        // second.
        item.Detach();
        item.returnToOrigin = false;
        collectedItems.Add(item.ID);
    }

    public void RejectItem(ISequenceItem rejected)
    {
        if (rejected is not AisleStyleSequenceItem item) return;
        Sounds.Play(SFX.rem_itemontap_notyet, item);
        item.ShakeRotation(new(shakeAngle), SHAKE_TIME).OnComplete(() => StartRoutine(SendBack(item)));
    }

    /// <summary>Whoever holds it there may still take it out himself.</summary>
    private IEnumerator SendBack(AisleStyleSequenceItem item)
    {
        yield return Wait.Until(() => !item.IsDragging);
        // By now a finger may have carried it off, or the basket may have sent it home to make
        // room; then it is left alone.
        if (trolleyAttachPoint.IsOccupiedBy(item)) item.FlyHome();
    }

    /// <summary>
    /// Groceries pass through here as well as toys, by way of AcceptItem.
    /// </summary>
    public void CollectToy(AisleStyleSequenceItem toy)
    {
        toy.Collect();
        Sounds.Play(SFX.sho_trolley_wiggle, toy);
    }

    /// <summary>
    /// The memory is asked first: a grocery mapped to 1 gives 1 until one is accepted, and 100
    /// after that.
    /// </summary>
    public int GetIndex(ISequenceItem item) =>
        collectedItems.Contains(item.ID) ? indexForDuplicate : checklistController.IndexMappings.Find(entry => entry.Id == item.ID).Index;

    private void HandleItemAttached(IAttachable attached, AttachPoint point)
    {
        if (attached is not AisleStyleSequenceItem item) return;
        if (item.IsDragging) item.OnDragEnd += HandleDragEnd;
        else Receive(item);
    }

    /// <summary>Pulled out again before the child let go.</summary>
    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        // Without this, letting go anywhere else would still count as dropping it into the
        // trolley.
        if (item is BaseProp { IsDragging: true } touchable) touchable.OnDragEnd -= HandleDragEnd;
    }

    private void HandleDragEnd(ITouchable touchable, Finger finger)
    {
        // Good for one drag only; left in place, it would judge the thing again after the next
        // one.
        touchable.OnDragEnd -= HandleDragEnd;
        if (touchable is AisleStyleSequenceItem item) Receive(item);
    }

    private void Receive(AisleStyleSequenceItem item)
    {
        // The toy skips OnReceive; the scene learns of it from the toy's own OnCollect.
        if (item.ID == toyID) AcceptItem(item);
        else OnReceive?.Invoke(item, GetIndex(item));
    }

    /// <summary>
    /// Otherwise a grocery wanted again on the next list would count as a duplicate.
    /// </summary>
    private void HandleSequenceComplete() => collectedItems.Clear();
}
