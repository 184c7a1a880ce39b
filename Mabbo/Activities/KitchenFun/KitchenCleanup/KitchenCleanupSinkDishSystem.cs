/*
 * Brings dirty dishes into the sink and keeps the pile there in order. AddToSink frees a dish,
 * listens to it and starts a routine that looks for a free place, reserves it, lets the dish jump
 * and attaches it. Being attached is what puts it on the pile: HandleDishAttached then makes the
 * foam grow, adds the dish to sinkStack and tilts the lowest one. The stack's own events keep that
 * tilt right as dishes come and go. sinkStack has to be set before Awake, which subscribes to it.
 */
namespace Mabbo.KitchenFun;

/// <summary>Dirty dishes jump into the sink and pile up in the foam, where nobody can touch them until they are clean.</summary>
public class KitchenCleanupSinkDishSystem : Component
{
    private const float jumpHeight = 1.5f, jumpTime = .3f;

    public KitchenCleanupSuds suds;
    public KitchenCleanupWobblingStack sinkStack;
    public MeshRenderer tap;

    /// <summary>Told twice for each: as it joins the pile, and when the foam has settled.</summary>
    public event Action<KitchenCleanupDirtyDish>? OnDishAdded;
    /// <summary>
    /// Comes from RemoveFromSink only, after the pile has let go of the dish.
    /// </summary>
    public event Action<KitchenCleanupDirtyDish>? OnDishRemoved;

    /// <summary>Whoever stands behind the sink is hidden by these.</summary>
    public IEnumerable<MeshRenderer> Hurdles => sinkStack.WobblingObjects.Select(dish => dish.Prop.InChildren<MeshRenderer>()!).Append(tap);
    /// <summary>
    /// Looks at the pile alone: a dish still on its way does not count.
    /// </summary>
    public bool HasDirtyDish => sinkStack.WobblingObjects.Any(item => item.Prop is KitchenCleanupDirtyDish { IsClean: false });

    protected override void Awake()
    {
        sinkStack.OnReorderStack += HandleReorderStack;
        sinkStack.OnStackableAdded += HandleStackableAdded;
        sinkStack.OnStackableRemoved += HandleStackableRemoved;
    }

    protected override void Update()
    {
        // The pile makes them touchable whenever it has moved.
        foreach (var item in sinkStack.WobblingObjects)
            if (item.Prop.IsTouchable) item.Prop.IsTouchable = false;
    }

    /// <summary>
    /// True means that the pile is not empty. The dish may still be null then, if the lowest thing
    /// is no KitchenCleanupDirtyDish.
    /// </summary>
    public bool TryGetBottomDish(out KitchenCleanupDirtyDish? dish)
    {
        dish = sinkStack.BottomStackable?.Prop as KitchenCleanupDirtyDish;
        return !sinkStack.IsEmpty;
    }

    public KitchenCleanupStackable? GetStackableTarget(IStackableProp? stackable) => sinkStack.GetStackableTarget(stackable);

    /// <summary>Where the child may put it; taken ones are passed over by the hand itself.</summary>
    public List<AttachPoint> GetAvailableAttachPoints(IStackableProp? stackable) =>
        [sinkStack.baseAttachPoint, .. sinkStack.WobblingObjects.Where(item => item != stackable).Select(item => item.StackPoint)];

    public void AddDishListeners(KitchenCleanupDirtyDish dish)
    {
        // Taking it off first keeps it to one subscription however often this is called; with two,
        // one dish would make the foam grow twice.
        dish.OnAttached -= HandleDishAttached;
        dish.OnAttached += HandleDishAttached;
    }

    public void RemoveDishListeners(KitchenCleanupDirtyDish dish) => dish.OnAttached -= HandleDishAttached;

    public void AddToSink(KitchenCleanupDirtyDish dish)
    {
        // Has to come before the routine, which ends at once for a dish that is still attached.
        dish.Detach();
        AddDishListeners(dish);
        StartFallbackRoutine(dish);
    }

    public void RemoveFromSink(KitchenCleanupDirtyDish dish)
    {
        if (dish.Get<KitchenCleanupStackable>() is not { } stackable) return;
        RemoveDishListeners(dish);
        sinkStack.Remove(stackable);
        OnDishRemoved?.Invoke(dish);
    }

    /// <summary>
    /// The handle is kept on the dish, so several can be on their way at once.
    /// </summary>
    public void StartFallbackRoutine(KitchenCleanupDirtyDish dish) => StartRoutine(ref dish.WayToSink, LookForAvailableStackableRoutine(dish));

    /// <summary>Until it is in there, or the child has taken it: others may be quicker, or the pile may move while it flies.</summary>
    private IEnumerator LookForAvailableStackableRoutine(KitchenCleanupDirtyDish dish)
    {
        while (dish.Exists() && dish.Transform.IsActive && !dish.IsDragging && !dish.IsAttached)
        {
            // An empty pile offers its base, otherwise the lowest dish with room on top. If there
            // is none, place is null and the search goes on in the next step.
            var place = sinkStack.IsEmpty ? sinkStack.baseAttachPoint : GetStackableTarget(dish.Get<KitchenCleanupStackable>())?.StackPoint;
            if (place is { IsAvailable: true }) yield return SendDishToTarget(dish, place);
            else yield return Wait.NextStep;
        }
    }

    private IEnumerator SendDishToTarget(KitchenCleanupDirtyDish dish, AttachPoint place)
    {
        place.ReserveFor(dish);
        dish.ReturnToOrigin = false;
        dish.AddAttachPoint(place);
        bool hasArrived = false;
        try
        {
            // The goal is read once, at the start. If the dish is grabbed or attached, or the one
            // it flies to leaves the pile, the jump breaks off, hasArrived stays false and the
            // caller's loop looks for a new place.
            yield return new Sequence(dish).Append(dish.JumpTo(place.Transform.Position, jumpHeight, count: 1, jumpTime))
                .Join(dish.RotateTo(place.Transform.Rotation, jumpTime))
                .While(() => !dish.IsDragging && !dish.IsAttached && IsInSink(place)).OnComplete(() => hasArrived = true);
        }
        finally
        {
            if (!hasArrived) place.CancelReservationFor(dish);
        }
        if (!hasArrived || !dish.Exists()) yield break;
        place.Attach(dish);
        // If attaching did not work, the child can still pick it up, and the loop tries again.
        dish.IsTouchable = !dish.IsAttached;
    }

    private bool IsInSink(AttachPoint place) => place == sinkStack.baseAttachPoint || sinkStack.WobblingObjects.Any(item => item.StackPoint == place);

    private void HandleDishAttached(IAttachable item, AttachPoint point)
    {
        // The subscription outlasts the way to the sink, so being put into hands or a cupboard
        // arrives here too and must not count.
        if (item is not KitchenCleanupDirtyDish { IsClean: false } dish || point is KitchenCleanupCupboardAttachPoint or PropHoldPoint) return;
        if (dish.TryGetComponent<KitchenCleanupStackable>(out var stackable))
        {
            suds.Grow();
            sinkStack.Add(stackable);
            TiltBottomDish();
        }
        OnDishAdded?.Invoke(dish);
    }

    private void HandleStackableAdded(IStackableProp item)
    {
        if (item.Prop is KitchenCleanupDirtyDish dish) OnDishAdded?.Invoke(dish);
    }

    /// <summary>
    /// Whichever dish leaves loses its tilt; HandleReorderStack gives it to the new lowest one.
    /// </summary>
    private void HandleStackableRemoved(IStackableProp item) => (item.Prop as KitchenCleanupDirtyDish)?.ResetBottomStackOffset();
    private void HandleReorderStack() => TiltBottomDish();

    private void TiltBottomDish()
    {
        if (TryGetBottomDish(out var dish)) dish?.SetBottomStackOffset();
    }
}
