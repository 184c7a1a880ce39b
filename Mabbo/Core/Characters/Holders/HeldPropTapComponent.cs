/*
 * Listens to each touchable prop from the moment it is held until it is released, and passes its
 * taps to the figure's own touch input.
 */
namespace Mabbo.Tottle;

/// <summary>A tap on what the figure holds is also a tap on the figure.</summary>
public sealed class HeldPropTapComponent : Component
{
    private readonly HashSet<ITouchable> subscribedTouchables = [];
    private MabboTouchInput? touchInput;
    private MabboTottle? tottle;

    protected override void Awake()
    {
        touchInput = Get<MabboTouchInput>();
        tottle = Get<MabboTottle>();
        tottle?.OnPropHeld += HandlePropHeld;
        tottle?.OnPropReleased += HandlePropReleased;
    }

    private void HandlePropHeld(MabboTottle _, IAttachable item, PropHoldPoint point)
    {
        // Add answers false for a prop already in the set, so one tap is never passed on twice.
        if (item is ITouchable touchable && subscribedTouchables.Add(touchable)) touchable.OnTap += HandleTap;
    }

    private void HandlePropReleased(MabboTottle _, IAttachable item, PropHoldPoint point)
    {
        if (item is ITouchable touchable && subscribedTouchables.Remove(touchable)) touchable.OnTap -= HandleTap;
    }

    private void HandleTap(ITouchable _) => touchInput?.OnTouch?.Invoke(null, 0, MabboTouchInputType.Tap);
}
