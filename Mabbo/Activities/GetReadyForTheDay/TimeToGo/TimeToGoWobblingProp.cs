/*
 * Ties a prop to its tower: a tap wobbles it only while it stands there, and detaching it takes it
 * out.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Can be carried in a child's tower.</summary>
public abstract class TimeToGoWobblingProp : WobblingTowerProp
{
    /// <summary>The tower to which it was added last.</summary>
    public TimeToGoWobblingTowerActivity? WobblingTowerActivity { get; set; }

    protected override void HandleTap() => TapWobble();

    public override void TapWobble()
    {
        // The reference is kept after removal, so only Contains tells whether it still stands
        // there.
        if (WobblingTowerActivity?.Contains(this) == true) base.TapWobble();
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        physics.ResetPhysics();
        rBody.IsKinematic = true;
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        // Under a finger it stays kinematic; otherwise physics moves it from here on.
        rBody.IsKinematic = IsDragging;
        WobblingTowerActivity?.RemoveFromTower(this);
    }
}
