namespace Mabbo.Props;

/// <summary>A present that blows soap bubbles for as long as a finger is on it, and a little puff at a tap.</summary>
public class PresentBubbles : BaseProp
{
    public PoppingBubbleController poppingBubbleController;
    public float tapSpawningDuration = .45f;

    /// <summary>It blows already, and gives no puff more at the end, as if tapped.</summary>
    protected override bool HearsLongPress => true;

    protected override void HandleTouchBegin(Finger finger)
    {
        base.HandleTouchBegin(finger);
        poppingBubbleController.SpawnBubblesContinuously();
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        poppingBubbleController.SpawnBubblesForDuration(tapSpawningDuration);
    }

    protected override void HandleTouchEnd(Finger finger)
    {
        base.HandleTouchEnd(finger);
        poppingBubbleController.StopContinuouslySpawning();
    }
}
