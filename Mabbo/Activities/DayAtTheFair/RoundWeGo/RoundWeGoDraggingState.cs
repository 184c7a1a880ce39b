namespace Mabbo.DayAtTheFair;

/// <summary>Let go before a free chair, it sits down there: the wheel is far behind it, and a quick hand does not wait until it has arrived.</summary>
public class RoundWeGoDraggingState : DraggingState
{
    protected override void HandleDragEnd(Finger? touchData)
    {
        if (!tottle.IsAttached && prevAttachPoint is { IsAvailable: true } seat && seat.Attach(tottle)) UpdateAnimatorWhileDraggingAttached(seat);
        base.HandleDragEnd(touchData);
    }
}
