/*
 * Waits without an end of its own: the update does nothing, and a drag is what sets returnState
 * here. Meanwhile events keep the sitting pose in step with the seat, and an item dragged onto the
 * figure lifts its arms.
 */
namespace Mabbo.Tottle.States;

/// <summary>Stands or sits there, looks about and has time for everything.</summary>
public class IdleState : AbstractTottleState
{
    protected override void HandleEnter()
    {
        animator.IsIdle = true;
        SitAsAttached();
        tottle.CanLookAround = true;
        LiftHangingArms();
        // Paired with the removal on exit; without that a state already left would go on changing
        // the animator.
        tottle.OnAttached += HandleMoved;
        tottle.OnDetached += HandleMoved;
    }

    protected override void HandleUpdate(float deltaTime) { }

    protected override void HandleExit()
    {
        animator.IsIdle = false;
        tottle.OnAttached -= HandleMoved;
        tottle.OnDetached -= HandleMoved;
    }

    public override void HandleDragBegin(Finger? touchData) => returnState = tottle.NewDraggingState();

    protected override void HandleItemDraggedOn(Finger? touchData, float eventValue) => LiftArms(eventValue);

    /// <summary>For what it has taken while it was busy.</summary>
    private void LiftHangingArms()
    {
        foreach (var (hand, prop) in tottle.FullHands)
        {
            // IsHoldingItem is read again for each hand, since lifting for one prop may change it.
            // A prop in one hand counts as hanging only if that arm's lift is exactly 0; for both
            // hands no arm is checked.
            bool hangs = !animator.IsHoldingItem && (hand == HoldPosition.BothHands
                || animator.GetFloat(hand == HoldPosition.LeftHand ? AnimationId.LeftArmLiftAmountId : AnimationId.RightArmLiftAmountId) == 0);
            if (hangs) LiftArms(hand, prop.ArmLiftAmount);
        }
    }

    protected void SitAsAttached() => animator.IsSitting = tottle.AttachPoint is { ShouldTriggerSit: true };

    private void HandleMoved(IAttachable item, AttachPoint point)
    {
        animator.IsIdle = true;
        SitAsAttached();
    }
}
