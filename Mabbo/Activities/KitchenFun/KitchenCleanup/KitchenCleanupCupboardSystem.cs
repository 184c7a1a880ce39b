/*
 * Keeps a row of cupboards and tells when each holds a clean dish. Awake listens to every place
 * and every tappable. A dish that is attached while still dragged counts only once the finger lets
 * go; one that comes by itself counts at once. Both ways end in HandleEndDrag, which shuts the
 * door on a clean dish, checks whether the row is full and reports the dish.
 */
namespace Mabbo.KitchenFun;

/// <summary>The place in a cupboard.</summary>
public class KitchenCleanupCupboardAttachPoint : AttachPoint
{
    public TappableWindowOrDoor door;

    public TappableWindowOrDoor Door => door;
}

/// <summary>A cupboard that is tapped: its door has answered by then.</summary>
public class KitchenCleanupCupboardTappable : AbstractTappable
{
    public KitchenCleanupCupboardAttachPoint attachPoint;

    public KitchenCleanupCupboardAttachPoint AttachPoint => attachPoint;

    /// <summary>
    /// Nothing to do here: the system listens to OnTap and answers there.
    /// </summary>
    protected override void HandleTap() { }
}

/// <summary>A row of cupboards, each for one clean dish. When all have theirs, there is something to celebrate.</summary>
public class KitchenCleanupCupboardSystem : Component
{
    /// <summary>One of them.</summary>
    public sealed record Cupboard(KitchenCleanupCupboardTappable Tappable)
    {
        public KitchenCleanupCupboardAttachPoint AttachPoint => Tappable.attachPoint;
        public TappableWindowOrDoor Door => AttachPoint.door;
        /// <summary>
        /// Null when the place is empty or holds something other than a dish. It is read afresh
        /// each time, so it follows what is attached.
        /// </summary>
        public KitchenCleanupDirtyDish? Dish => AttachPoint.Attached as KitchenCleanupDirtyDish;
        public bool IsAvailable => AttachPoint.IsAvailable;
        public bool HasCleanDish => Dish is { IsClean: true };

        public void OpenDoor() => Door.Open();
        public void CloseDoor() => Door.Close();
    }

    /// <summary>The first free one is the next to be filled.</summary>
    public Cupboard[] cupboards = [];

    public event Action? OnAllCupboardsFilled;
    /// <summary>An empty one was tapped.</summary>
    public event Action<KitchenCleanupCupboardAttachPoint>? OnTap;
    /// <summary>The child has let go of it there, or it came by itself.</summary>
    public event Action<KitchenCleanupDirtyDish>? OnDishAdded;

    public List<AttachPoint> AllAttachPoints => [.. cupboards.Select(cupboard => cupboard.AttachPoint)];
    public KitchenCleanupCupboardAttachPoint? FirstAvailableAttachPoint => cupboards.FirstOrDefault(cupboard => cupboard.IsAvailable)?.AttachPoint;
    public KitchenCleanupDirtyDish? FirstDirtyDish => cupboards.Select(cupboard => cupboard.Dish).FirstOrDefault(dish => dish is { IsClean: false });
    public bool HasDirtyDish => FirstDirtyDish != null;

    protected override void Awake()
    {
        // The cupboards must be set by now; one put in later would not be heard.
        foreach (var cupboard in cupboards)
        {
            cupboard.AttachPoint.OnItemAttached += HandleItemAttached;
            cupboard.AttachPoint.OnItemDetached += HandleItemDetached;
            cupboard.Tappable.OnTap += HandleTappableTap;
        }
    }

    public void OpenAllAvailable()
    {
        foreach (var cupboard in cupboards)
            if (cupboard.IsAvailable) cupboard.OpenDoor();
    }

    public void LockDown()
    {
        foreach (var cupboard in cupboards)
        {
            if (cupboard.Dish is { } dish) dish.IsTouchable = false;
            cupboard.CloseDoor();
            cupboard.Tappable.IsTouchable = cupboard.Door.IsTouchable = false;
        }
    }

    public void Unlock()
    {
        // Gives back cupboards and doors only. A dish that LockDown made untouchable stays so, and
        // doors stay shut.
        foreach (var cupboard in cupboards) cupboard.Tappable.IsTouchable = cupboard.Door.IsTouchable = true;
    }

    public void ClearAll()
    {
        foreach (var cupboard in cupboards)
        {
            if (cupboard.Dish is not { } dish) continue;
            // Let go first, so that the place does not keep hold of a destroyed dish.
            dish.Detach();
            dish.Transform.Destroy();
        }
    }

    public void CheckCapacity()
    {
        // Raised at each call that finds the row full, not just the first. With no cupboards at
        // all, All is true and it is raised too.
        if (cupboards.All(cupboard => cupboard.HasCleanDish)) OnAllCupboardsFilled?.Invoke();
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point)
    {
        if (item is not KitchenCleanupDirtyDish dish) return;
        // Only a clean dish takes this place as its origin; a dirty one keeps the one it had.
        if (dish.IsClean) dish.SetOriginPoint(point);
        // Taken off before it is put on, so a dish that is attached again during one drag is not
        // reported twice. Taking off a handler that is not there does nothing.
        dish.OnDragEnd -= HandleEndDrag;
        if (dish.IsDragging) dish.OnDragEnd += HandleEndDrag;
        else HandleEndDrag(dish);
    }

    private void HandleItemDetached(IAttachable item, AttachPoint point)
    {
        // Pulled out again before the finger lets go, it no longer counts here.
        if (item is KitchenCleanupDirtyDish dish) dish.OnDragEnd -= HandleEndDrag;
    }

    private void HandleEndDrag(ITouchable touchable, Finger finger) => HandleEndDrag((KitchenCleanupDirtyDish)touchable);

    private void HandleEndDrag(KitchenCleanupDirtyDish dish)
    {
        dish.OnDragEnd -= HandleEndDrag;
        // The dish may hang elsewhere or nowhere by now, and then nothing is reported.
        if (dish.AttachPoint is not KitchenCleanupCupboardAttachPoint point) return;
        if (dish.IsClean)
        {
            point.Door.Close();
            // Comes before OnDishAdded, so for the last dish listeners hear that all are filled
            // first, and of the dish itself after that.
            CheckCapacity();
        }
        OnDishAdded?.Invoke(dish);
    }

    private void HandleTappableTap(ITouchable touchable)
    {
        // A tap on a filled cupboard is passed over.
        if (touchable is KitchenCleanupCupboardTappable { AttachPoint: { IsAvailable: true } point }) OnTap?.Invoke(point);
    }
}
