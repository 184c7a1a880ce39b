namespace Mabbo.ShoppingTrip;

/// <summary>Pushes the trolley with both hands.</summary>
public class CheckItOutTrolleyDriver : CheckItOutParent
{
    private readonly int isHoldingWheelbarrowHash = Animator.Id("IsHoldingWheelbarrow");

    /// <summary>Steady before him, whatever his hands do.</summary>
    public PropHoldPoint trolleyHoldPoint;

    public override void TakeBody(FigureBody body)
    {
        base.TakeBody(body);
        trolleyHoldPoint = body.Handlebar.Add<PropHoldPoint>(hand => hand.holdPosition = HoldPosition.LeftHand);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnPropHeld += HandleHeld;
        OnPropReleased += HandleReleased;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        OnPropHeld -= HandleHeld;
        OnPropReleased -= HandleReleased;
    }

    private void HandleHeld(MabboTottle _, IAttachable item, PropHoldPoint point) => Push(item, true);
    private void HandleReleased(MabboTottle _, IAttachable item, PropHoldPoint point) => Push(item, false);

    private void Push(IAttachable item, bool isPushing)
    {
        if (item is CheckItOutTrolley) animator.SetBool(isHoldingWheelbarrowHash, isPushing);
    }
}
