using Mabbo.Props.AddOns;

namespace Mabbo.ShoppingTrip;

/// <summary>Sends a child for whatever is tapped: it runs there, catches the thing, and throws it into the trolley.</summary>
public class AisleStyleGroceryShopperController : Component
{
    private const float reach = 1.5f, throwingDistance = 2, nearEnough = .4f, throwDepth = -2.5f, farthestCatch = 3.5f;

    public AttachPoint trolleyAttachPoint;
    /// <summary>Moves beside the trolley for each throw.</summary>
    public Transform trolleyThrowPoint;
    /// <summary>Moves before each thing that is fetched.</summary>
    public Transform catchPoint;

    public IActiveSceneCheck sceneCheckObject;

    /// <summary>They take turns, and either can be given something.</summary>
    public List<AisleStyleTottle> shoppers = [];

    private AisleStyleTottle? shopper;
    private Routine? errand, delivery;

    public event Action<AisleStyleTottle>? OnShopperFetching;
    public event Action<AisleStyleTottle>? OnFetchingComplete;

    public AisleStyleTottle? CurrentShopper => shopper;
    public bool IsFetchingItem => shopper is { IsOnWayBack: false }
        && (shopper.CurrentState is SeekState or DefaultSeekState or JumpInPlaceState || shopper.IsHoldingProp);

    /// <summary>From now on it can be fetched.</summary>
    public void RegisterItem(AisleStyleSequenceItem item)
    {
        item.trolleyAttachPoint = trolleyAttachPoint;
        item.AddHandsOf(shoppers);
        item.OnTap += HandleTap;
    }

    public void UnregisterItem(AisleStyleSequenceItem item) => item.OnTap -= HandleTap;

    public void RegisterShopper(AisleStyleTottle newShopper)
    {
        // Given to it as it left, a grocery would keep it from fetching anything.
        PutBack(newShopper);
        shopper = newShopper;
        shopper.OnPropHeld += HandlePropHeld;
    }

    public void UnregisterShopper()
    {
        if (shopper == null) return;
        shopper.OnPropHeld -= HandlePropHeld;
        PutBack(shopper);
        shopper = null;
    }

    /// <summary>What a child holds goes back to its shelf.</summary>
    private static void PutBack(AisleStyleTottle child)
    {
        foreach (var prop in child.HeldProps.OfType<BaseProp>()) prop.Release();
    }

    private void HandleTap(ITouchable touchable)
    {
        if (shopper is { } fetcher && !IsFetchingItem && touchable is AisleStyleSequenceItem item) StartRoutine(ref errand, SendFor(fetcher, item));
    }

    /// <summary>Whoever is busy, or on the way back to its place, sets out as soon as it can.</summary>
    private IEnumerator SendFor(AisleStyleTottle fetcher, AisleStyleSequenceItem item)
    {
        fetcher.StopOnWayBack();
        while (!IsOffFor(fetcher, item) && !fetcher.IsHoldingProp && !TryFetch(fetcher, item)) yield return Wait.NextStep;
    }

    private bool TryFetch(AisleStyleTottle fetcher, AisleStyleSequenceItem item)
    {
        // Behind Daddy one would not see how it jumps.
        var below = item.Transform.Position with { Y = fetcher.GroundLevel };
        catchPoint.Position = fetcher.Get<TottleManners>()!.FindInSight(Motion.MoveTowards(below, fetcher.Transform.Position, reach),
            place => Vector3.Distance(place, below) < farthestCatch);
        bool doesGo = fetcher.Seek(catchPoint, nearEnough, doRun: true, doOnComplete: () => fetcher.WhenIdle(() => Catch(fetcher, item)),
            cancelCondition: () => IsOffFor(fetcher, item));
        if (doesGo) OnShopperFetching?.Invoke(fetcher);
        return doesGo;
    }

    private bool IsOffFor(AisleStyleTottle fetcher, AisleStyleSequenceItem item) => !item.Exists() || item.IsDragging || shopper != fetcher;

    private void Catch(AisleStyleTottle fetcher, AisleStyleSequenceItem item)
    {
        if (IsOffFor(fetcher, item) || fetcher.GetHoldPointFor(item, onlyIfAvailable: false) is not { } hand) return;
        fetcher.TrySetState(new JumpInPlaceState(new IdleState(), JumpInPlaceState.JumpSize.Medium));
        item.ThrowToTottle(hand, duration: .1f, arcMultiplier: .33f, throwDelay: .75f);
    }

    private void HandlePropHeld(MabboTottle tottle, IAttachable prop, PropHoldPoint hand)
    {
        if (prop is not AisleStyleSequenceItem item) return;
        if (!item.IsDragging) tottle.ClearWhenIdleActions();
        StartRoutine(ref delivery, TakeToTrolley((AisleStyleTottle)tottle, item));
    }

    /// <summary>As soon as the finger that gave it lets go. However often one carries the child off, it comes and throws.</summary>
    private IEnumerator TakeToTrolley(AisleStyleTottle carrier, AisleStyleSequenceItem item)
    {
        yield return Wait.NextStep;
        while (IsCarrying())
        {
            yield return Wait.NextStep;
            if (!carrier.IsIdle || item.IsDragging) continue;
            // Behind the trolley one would hardly see her, and on its other side she would stand before Daddy.
            trolleyThrowPoint.Position = trolleyAttachPoint.Transform.Position.Add(x: throwingDistance) with { Z = throwDepth };
            var walk = carrier.SeekWithBuilder(trolleyThrowPoint).SetStoppingDistance(nearEnough).DoRun(true)
                .SetCancelCondition(() => IsOffFor(carrier, item));
            yield return walk;
            if (!walk.IsComplete) continue;
            yield return Wait.Until(() => carrier.IsIdle || !IsCarrying());
            carrier.TurnTo(trolleyAttachPoint);
            // Unseen it would end the list, and nobody would cheer: the child shall see it when it is back.
            yield return Wait.Until(() => carrier.IsIdle && sceneCheckObject.IsActiveScene || !IsCarrying());
            if (IsCarrying() && !item.IsDragging && carrier.TryUse(item, new ThrowingState(new IdleState()))) yield return ThrowIntoTrolley(carrier, item);
        }
        // Quick fingers have sent the child for two things, and it has caught both.
        if (shopper == carrier && carrier.HeldProps.OfType<AisleStyleSequenceItem>().FirstOrDefault() is { } other) yield return TakeToTrolley(carrier, other);

        bool IsCarrying() => item.Exists() && shopper == carrier && carrier.HeldProps.Contains(item);
    }

    private IEnumerator ThrowIntoTrolley(AisleStyleTottle carrier, AisleStyleSequenceItem item)
    {
        bool hasLanded = false;
        item.ThrowToAttachPoint(trolleyAttachPoint, duration: .25f, arcMultiplier: .5f, throwDelay: .4f,
            doOnComplete: () => OnFetchingComplete?.Invoke(carrier), doAlways: () => hasLanded = true);
        yield return Wait.Until(() => hasLanded);
    }
}
