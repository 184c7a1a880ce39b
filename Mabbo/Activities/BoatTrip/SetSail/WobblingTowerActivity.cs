/*
 * Keeps the stack of luggage on its base and takes it apart when something is pulled out.
 * AddToTower puts a prop on top and listens to its taps, drags and detachments; a drag or
 * detachment leads to RemoveFromTower, which also drops all that is attached above.
 * wobblingStackableObjects, from the base class, holds what stands now, while OriginalProps
 * remembers what was stacked, so that AssembleVisibleProps can bring it back.
 */
namespace Mabbo.BoatTrip;

/// <summary>The tower on the suitcase. Whatever is pulled out brings down all that stands on it.</summary>
public class WobblingTowerActivity : Effects.WobblingTowerActivity
{
    private const float assembleCooldown = 2, assembleTime = .6f, assembleHeight = .6f;

    /// <summary>Where the base stands.</summary>
    public AttachPoint startingAttachPoint;
    public WobblingTowerProp startingProp;

    /// <summary>
    /// Lets a first call at time 0 through: 0 - (-2) is 2, which is not below the cooldown.
    /// </summary>
    private float assembleTimer = -assembleCooldown;

    public event Action? OnAddProp;
    public event Action? OnRemoveProp;
    /// <summary>It was disturbed below its top.</summary>
    public event Action? OnTriggerReaction;

    /// <summary>All that was stacked since the last reset.</summary>
    public List<WobblingTowerProp> OriginalProps { get; } = [];

    /// <summary>What stands there now, from the base upwards.</summary>
    public IReadOnlyList<WobblingTowerProp> WobblingProps => [.. wobblingStackableObjects.Cast<WobblingTowerProp>()];

    protected override void Awake() => baseAttachPoint = startingAttachPoint;

    protected override void OnDestroy()
    {
        foreach (var prop in WobblingProps) Unsubscribe(prop);
    }

    /// <summary>Only the base is left. What still stood there falls.</summary>
    public override void ResetTower()
    {
        while (TopStackable is WobblingTowerProp top && top != startingProp) RemoveFromTower(top);
        // The loop always took the top one, so OnTriggerReaction was not raised for it, though
        // OnRemoveProp was.
        base.ResetTower();
        OriginalProps.Clear();
        AddStartingProp();
    }

    public void AddStartingProp()
    {
        startingProp.AddToTower();
        startingAttachPoint.Attach(startingProp);
        if (Contains(startingProp)) return;
        // Taking off a handler that is not there does nothing, so this only prevents doubled ones
        // if the base left the stack while still subscribed. The base gets no tap handler, and
        // OnAddProp is not raised for it.
        Unsubscribe(startingProp);
        startingProp.OnDetached += HandleDetached;
        startingProp.OnDragBegin += HandleDragBegin;
        base.Add(startingProp);
    }

    public void AddToTower(WobblingTowerProp prop)
    {
        prop.AddToTower();
        if (!OriginalProps.Contains(prop)) OriginalProps.Add(prop);
        // A prop that already stands there is only made ready again; a second subscription would
        // handle each event twice.
        if (Contains(prop)) return;
        base.Add(prop);
        Subscribe(prop);
        OnAddProp?.Invoke();
    }

    public void RemoveFromTower(WobblingTowerProp prop)
    {
        if (Contains(prop))
        {
            // Raised again for each one above that is not the top. With a, b and c on the base,
            // pulling a raises it for a and b but not for c; they then fall in the order c, b, a.
            if (prop != TopStackable) OnTriggerReaction?.Invoke();
            // Must precede Detach, whose event leads back into this method. The prop is then no
            // longer contained, so the nested call does not drop it a second time.
            wobblingStackableObjects.Remove(prop);
            if (prop.TowerAttachPoint.Attached is WobblingTowerProp above) RemoveFromTower(above);
            prop.Detach();
            prop.Fall();
        }
        Unsubscribe(prop);
        // Raised even if the prop was not in the tower, so listeners cannot count removals by it.
        OnRemoveProp?.Invoke();
    }

    /// <summary>
    /// Calls through the base type take the same path, events included; a stackable of another type
    /// fails at the cast.
    /// </summary>
    public override void Add(IStackableProp stackable) => AddToTower((WobblingTowerProp)stackable);
    public override void Remove(IStackableProp stackable) => RemoveFromTower((WobblingTowerProp)stackable);

    /// <summary>A shiver runs up the tower.</summary>
    public override void HandleTimeouts()
    {
        if (Count == 0) return;
        base.HandleTimeouts();
        Sounds.Play(SFX.emb_brick_movement, startingAttachPoint);
    }

    // Waits for its first user.
    /// <summary>Loose things hop back onto the tower, in any order.</summary>
    public void AssembleVisibleProps()
    {
        if (Time.Now - assembleTimer < assembleCooldown) return;
        assembleTimer = Time.Now;
        if (!Contains(startingProp)) AddStartingProp();
        // Shuffles the remembered list itself, so the new order stays after this call.
        OriginalProps.Shuffle();
        foreach (var prop in OriginalProps.ToArray())
        {
            if (prop == startingProp || Contains(prop) || !prop.Transform.IsActive || prop.IsAttached || prop.IsDragging) continue;
            // Stays so until HopOnto has landed it, so no finger takes it in flight.
            prop.IsTouchable = false;
            prop.AddToTower();
            // The target is read before the prop joins the list; afterwards the prop would be the
            // top and hop onto itself. Joining at once, before landing, lets the next one aim at
            // this one.
            StartRoutine(HopOnto(((IStackableProp)TopStackable!).StackPoint, prop));
            wobblingStackableObjects.Add(prop);
            prop.OnTap += HandleTap;
            prop.OnDetached += HandleDetached;
        }
    }

    // All but the first stud above the base sways by the most.
    protected override float HeightOf(IStackableProp stackable) =>
        Math.Clamp(BottomStackable!.Prop.Transform.Position.Y + 1 - stackable.Prop.Transform.Position.Y, 0, 1);

    private IEnumerator HopOnto(AttachPoint point, WobblingTowerProp prop)
    {
        var start = prop.Transform.Position;
        prop.Transform.Rotation = point.Transform.Rotation;
        // The target is read anew at each step, so the hop still ends on a stack point that has
        // moved meanwhile.
        yield return Utils.DoActionForDuration(assembleTime, t =>
            prop.Transform.Position = Vector3.Lerp(start, point.Transform.Position, Math.Clamp(Easing.Sinusoidal.InOut(t), 0, 1))
            .Add(y: Utils.Sin(t, 1, assembleHeight)));
        prop.IsTouchable = true;
        point.Attach(prop);
        StartWobble(prop);
    }

    private void Subscribe(WobblingTowerProp prop)
    {
        prop.OnTap += HandleTap;
        prop.OnDetached += HandleDetached;
        prop.OnDragBegin += HandleDragBegin;
    }

    private void Unsubscribe(WobblingTowerProp prop)
    {
        prop.OnTap -= HandleTap;
        prop.OnDetached -= HandleDetached;
        prop.OnDragBegin -= HandleDragBegin;
    }

    private void HandleTap(ITouchable touchable) => ((WobblingTowerProp)touchable).TapWobble();
    private void HandleDetached(IAttachable item, AttachPoint point) => RemoveFromTower((WobblingTowerProp)item);
    private void HandleDragBegin(ITouchable touchable, Finger finger) => RemoveFromTower((WobblingTowerProp)touchable);
}
