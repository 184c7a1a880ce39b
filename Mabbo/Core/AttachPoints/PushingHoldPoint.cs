namespace Mabbo.AttachPoints;

/// <summary>
/// Steady before somebody, whatever his hands do: for his <see cref="Tottle.FigureBody.Handlebar"/>. As long as something hangs here, he walks
/// like one who pushes it.
/// </summary>
public sealed class PushingHoldPoint : PropHoldPoint
{
    private static readonly int isHoldingWheelbarrow = Animator.Id("IsHoldingWheelbarrow");

    public PushingHoldPoint() => holdPosition = HoldPosition.LeftHand;

    protected override void TellAttached(IAttachable item)
    {
        Push(true);
        base.TellAttached(item);
    }

    protected override void TellDetached(IAttachable item)
    {
        Push(false);
        base.TellDetached(item);
    }

    public override void Forget(IAttachable item)
    {
        if (attachedItem == item) Push(false);
        base.Forget(item);
    }

    private void Push(bool value) => (Target as MabboTottle)?.animator.SetBool(isHoldingWheelbarrow, value);
}
