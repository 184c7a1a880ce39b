namespace Mabbo.ZindlesHealthCheck;

/// <summary>Snaps to what lies under the finger, not under its own middle, and sits down there also when it is let go in haste.</summary>
public abstract class AttachPointAdjustedBaseProp : BaseProp
{
    public bool usePartialOffset = true;

    protected override AttachPoint? FindPlace(Finger finger, Vector3 target) => base.FindPlace(finger, usePartialOffset ? target - dragOffset : target);

    protected override void HandleDragEnd(Finger finger)
    {
        SitDownInHaste(finger);
        base.HandleDragEnd(finger);
    }
}
