namespace Mabbo.GetReadyForTheDay;

/// <summary>The soft spot on the floor under something that flies or is carried. It stays while the thing sits in a hand.</summary>
public class BreakfastTimeAttachedShadow : AttachedScalingShadow
{
    public static void Under(BaseProp thing) => Under<BreakfastTimeAttachedShadow>(thing.Transform, floor: .015f, size: .55f, highest: 9);

    // On a plate it lies on the table, and not on the floor below.
    protected override void HandleAttached(IAttachable item, AttachPoint point)
    {
        if (point is not PropHoldPoint) base.HandleAttached(item, point);
    }
}
