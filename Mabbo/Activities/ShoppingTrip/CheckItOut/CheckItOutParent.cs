namespace Mabbo.ShoppingTrip;

/// <summary>Has a hand free even while busy, but only one.</summary>
public class CheckItOutParent : HandyTottle
{
    /// <summary>The parents stay behind the counter.</summary>
    public const float Lane = 2.2f;

    public override bool IsAvailableToHoldProp => NumPropsHeld < 1;

    protected override Plane CreateDraggingPlane() => GeometryClasses.PlaneFacingViewer(new(0, 0, Lane));
}
