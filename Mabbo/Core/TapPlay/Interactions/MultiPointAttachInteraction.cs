/*
 * Seats a figure on the first available point in list order, and keeps the object available while
 * at least one listed point is. The search runs only when the figure is about to sit; finding
 * none, SitDown does nothing.
 */
namespace Mabbo.Input;

/// <summary>Sits down on the first free seat of several.</summary>
public class MultiPointAttachInteraction : BaseAttachPointInteraction
{
    public List<AttachPoint> allAttachPoints = [];

    /// <summary>
    /// Distinct prevents a double subscription when attachPoint is in the list too.
    /// </summary>
    protected override IEnumerable<AttachPoint> Points => allAttachPoints.Prepend(attachPoint).Distinct();

    protected override void Start() => SetAvailablility();

    public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
        SitDown(tottle.Tottle, () => allAttachPoints.Find(point => point.IsAvailable));

    protected override void HandleAttached(IAttachable item, AttachPoint point) => SetAvailablility();
    protected override void HandleDetached(IAttachable item, AttachPoint point) => SetAvailablility();

    public virtual void SetAvailablility() => tapPlayObject.IsAvailable = allAttachPoints.Exists(point => point.IsAvailable);
}
