/*
 * Decides at a tap who takes a free chair. Of joins the chair to a seat and to two actions that
 * share it: WayToChair runs the chosen figure to the jumping point, and SittingDown then puts it
 * on the seat. A figure without a seat goes that way through the base class; otherwise a neighbour
 * is taken in directly.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>A chair that calls the nearest child who has no seat yet. With all of them seated the neighbour hops over.</summary>
public class BreakfastTimeTapPlayChair : BaseTapPlayObject
{
    public const float Seat = .95f;

    public static Template<BreakfastTimeTapPlayChair> Of(uint colour) => new("Chair", (chair, parts) =>
    {
        parts.With<MeshRenderer>().Mesh = Furniture.Chair(colour, Seat).Mesh;
        parts.With<RockingThing>(thing => (thing.tapSound, thing.lean) = (SFX.emb_clickselect_02, 3));
        chair.chairAttachPoint = parts.Add<BreakfastTimeChairAttachPoint>("Seat", new(0, Seat, .1f));
        chair.chairAttachPoint.BecomeSeat();
        parts.With<WayToChair>(way => (way.shouldRun, way.chairAttachPoint) = (true, chair.chairAttachPoint));
        parts.With<SittingDown>(seat => seat.chairAttachPoint = chair.chairAttachPoint);
    });

    public BreakfastTimeChairAttachPoint chairAttachPoint;

    protected override void HandleThisTapped(ITouchable touchable)
    {
        // A chair that is taken ignores the tap, so nobody is pushed off.
        if (!chairAttachPoint.IsAvailable) return;
        if (GetNearestAvailableTottle() != null) base.HandleThisTapped(touchable);
        else if (Nearest(PresentTottles.Where(tottle => tottle.IsActionableState)) is { } neighbour) chairAttachPoint.TakeIn(neighbour.Tottle);
    }

    /// <summary>
    /// Null when everybody able to act is attached somewhere; HandleThisTapped takes that as the
    /// sign to let a neighbour hop.
    /// </summary>
    protected override TapPlayTottleBehaviour? GetNearestAvailableTottle() =>
        Nearest(PresentTottles.Where(tottle => tottle.IsActionableState && !tottle.Tottle.IsAttached));

    private sealed class WayToChair : BaseSeekTapAction
    {
        public BreakfastTimeChairAttachPoint chairAttachPoint;

        protected override void SeekTarget(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
            Walk(tappedObject, tottle, chairAttachPoint.jumpingPoint, distance: .4f);
    }

    private sealed class SittingDown : AbstractTapPlayInteraction
    {
        public BreakfastTimeChairAttachPoint chairAttachPoint;

        /// <summary>
        /// Waits for the run to end, since the jump needs a figure at rest.
        /// </summary>
        public override void PerformInteraction(BaseTapPlayObject tappedObject, TapPlayTottleBehaviour tottle) =>
            tottle.Tottle.WhenIdle(() => chairAttachPoint.TakeIn(tottle.Tottle));
    }
}
