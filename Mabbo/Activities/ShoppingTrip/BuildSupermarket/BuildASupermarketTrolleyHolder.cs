namespace Mabbo.ShoppingTrip;

/// <summary>A tap on the trolley sends whoever pushes it for a stroll.</summary>
public class BuildASupermarketTrolleyHolder : AbstractPropHolder
{
    private const float strollTime = 3;

    public override bool IsIntendedForProp(IAttachable heldObject) => heldObject is BuildASuperMarketTrolley;

    public override void HandlePropHeld() => prop!.OnTap += HandlePropTap;
    public override void HandlePropReleased() => prop!.OnTap -= HandlePropTap;
    /// <summary>A tap on the child itself has its usual answer too.</summary>
    public override bool DidPerformTapReaction() => false;

    private void HandlePropTap(ITouchable touchable) => (tottle as BuildASupermarketTottle)?.Stroll(strollTime);
}
