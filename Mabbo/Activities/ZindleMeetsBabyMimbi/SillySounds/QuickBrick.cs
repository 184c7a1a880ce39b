namespace Mabbo.ZindleMeetsBabyMimbi;

/// <summary>A brick of the sound board. A quick hand wipes over it, or slips off: it was meant all the same.</summary>
public abstract class QuickBrick : AbstractTappable
{
    protected override void OnBeginDrag(Finger finger)
    {
        if (finger == TouchInput.TouchData) TouchInput.OnTouch?.Invoke(finger, 0, MabboTouchInputType.Tap);
    }
}
