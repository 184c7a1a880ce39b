/*
 * Narrows the figures present to those that are actionable and pass both the attachment and the
 * holding check, then calls the nearest. The tap action decides whether seated figures or those
 * with full hands count.
 */
namespace Mabbo.Input;

/// <summary>A balloon that calls somebody to hold it, also while it is tied to something.</summary>
public class TapPlayBalloonProp : TapPlayBaseProp
{
    private BalloonSeekTapAction SeekAction => (BalloonSeekTapAction)tapAction;

    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() => Nearest(PresentTottles.Where(tottle =>
        tottle.IsActionableState && IsAttachedTottleAvailable(tottle.Tottle) && IsHoldingTottleAvailable(tottle.Tottle)));

    /// <summary>
    /// Only a hand ends the calling; tied to any other point, it stays available.
    /// </summary>
    protected override void HandleAttached(IAttachable item, AttachPoint point) => IsAvailable = point is not PropHoldPoint;

    protected virtual bool IsAttachedTottleAvailable(MabboTottle tottle) => !tottle.IsAttached || SeekAction.ShouldSeekIfAttached();
    protected virtual bool IsHoldingTottleAvailable(MabboTottle tottle) => tottle.CanHoldProp(prop) || SeekAction.ShouldReleaseCurrentProps();
}
