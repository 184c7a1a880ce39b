/*
 * Lets food find a place by itself when a finger or a hand lets go. HandleDragEnd and Release
 * choose an attach point, and MakeHome makes it the origin and reserves it before the base class
 * carries on. Once the food is back at its origin, HandleReturnedToOriginalPosition attaches it or
 * asks the owner of a hand to take it. The healthy kind only changes the fallback place and counts
 * as cooked from the start.
 */
namespace Mabbo.GetReadyForTheDay;

/// <summary>Something for breakfast. Let go in the air it finds a sensible place: a free plate near by, or where it came from.</summary>
public class BreakfastTimeFoodProp : BaseProp
{
    private const float nearBy = 2;

    /// <summary>Where it may go when it has nowhere else to go.</summary>
    public List<AttachPoint> returnToPositionAttachPoints = [];

    /// <summary>
    /// The point it left last, of whatever kind; it may be taken or gone by now, so HandleDragEnd
    /// checks both.
    /// </summary>
    private AttachPoint? previousReturnAttachPoint;

    public Food Food => field ??= Get<Food>()!;
    public BreakfastTimeFryingPanFoodComponent? FoodComponent => field ??= Get<BreakfastTimeFryingPanFoodComponent>();

    protected override void Awake()
    {
        base.Awake();
        OnReturnedToOriginalPosition += HandleReturnedToOriginalPosition;
    }

    protected override void HandleTap()
    {
        base.HandleTap();
        FoodComponent?.group.PunchScale(new(.12f, -.2f, .12f), seconds: .4f, vibrato: 6);
    }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (!this.IsShown) return;
        if (point is BreakfastTimePlateAttachPoint) Sounds.Play(SFX.rfd_pancake_platelanding, Transform);
        if (point is BreakfastTimeCeilingAttachPoint) Sounds.Play(SFX.rfd_pancake_ceiling_stick, Transform);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        previousReturnAttachPoint = point;
        // Only a toss out of the pan sounds like flying, not a finger that pulls the food out.
        if (!IsDragging && point is BreakfastTimeFryingPanFoodAttachPoint && this.IsShown) Sounds.Play(SFX.rfd_pancake_flying, Transform);
    }

    protected override void HandleDragBegin(Finger finger)
    {
        base.HandleDragBegin(finger);
        // Gives back what MakeHome reserved, or a plate would stay blocked for food that now goes
        // elsewhere.
        foreach (var point in attachPoints) point.CancelReservationFor(this);
    }

    protected override void HandleDragEnd(Finger finger)
    {
        if (!IsAttached)
        {
            var place = NearestOf(attachPoints);
            // Nearest is judged on the screen, but the limit of 2 in the world, and exactly 2 is
            // already too far. Only that one point is tried: if it is taken, the choice falls to
            // the point it left last, then to the fallback. With none of them the origin stays as
            // it was.
            if (place is not { IsAvailable: true } || Vector3.Distance(place.Transform.Position, Transform.Position) >= nearBy)
                place = previousReturnAttachPoint is { IsAvailable: true } before && before.Exists() ? before : GetClosestEmptyAttachPoint();
            if (place != null) MakeHome(place);
        }
        base.HandleDragEnd(finger);
    }

    /// <summary>A hand lets go of it: onto a plate with it.</summary>
    public override void Release()
    {
        // On a plate, in the pan or on the ceiling it already has its place, and under a finger
        // HandleDragEnd will choose one.
        if (!IsDragging && AttachPoint is PropHoldPoint or null)
        {
            AttachPoint? place = NearestOf(attachPoints.OfType<BreakfastTimePlateAttachPoint>());
            if (place is not { IsAvailable: true }) place = GetClosestEmptyAttachPoint();
            if (place is { IsAvailable: true }) MakeHome(place);
        }
        base.Release();
    }

    /// <summary>
    /// Picks at random among the free places, not by distance, and gives null when none is free.
    /// </summary>
    protected virtual AttachPoint? GetClosestEmptyAttachPoint() =>
        returnToPositionAttachPoints.Where(place => place.Exists() && place.IsAvailable).RandomElement();

    private void HandleReturnedToOriginalPosition(IAttachable item)
    {
        if (IsAttached || IsDragging) return;
        var place = NearestOf(attachPoints);
        // A hand takes it only through its owner, who may be busy. By the time he is idle the food
        // may be eaten, attached or dragged, so all that is checked again.
        if (place is PropHoldPoint hand && hand.TryGetTarget<BreakfastTimeTottle>(out var owner)) owner.WhenIdle(() =>
        {
            if (this.Exists() && !IsAttached && !IsDragging) owner.TryPickUp(this);
        });
        else place?.Attach(this);
    }

    private void MakeHome(AttachPoint place)
    {
        SetOriginPoint(place);
        place.ReserveFor(this);
    }

    private AttachPoint? NearestOf(IEnumerable<AttachPoint> places) =>
        DistanceUtils.GetNearestAttachPointByScreenDistance(Transform.Position, places, Camera.Main);
}

/// <summary>What Mummy brings: never raw, and best kept in her hand until a plate is free.</summary>
public class BreakfastTimeHealthyFoodProp : BreakfastTimeFoodProp
{
    public AttachPoint? priorityAttachPoint;

    protected override void Awake()
    {
        base.Awake();
        FoodComponent?.IsCooked = true;
    }

    /// <summary>
    /// First the preferred hand, if it is free and its owner holds nothing, then a random free
    /// plate, then any free place from the list.
    /// </summary>
    protected override AttachPoint? GetClosestEmptyAttachPoint() =>
        priorityAttachPoint is PropHoldPoint { IsAvailable: true } hand && hand.TryGetTarget<MabboTottle>(out var owner) && !owner.IsHoldingProp ? hand
        : returnToPositionAttachPoints.Where(place => place is BreakfastTimePlateAttachPoint { IsAvailable: true }).RandomElement()
        ?? base.GetClosestEmptyAttachPoint();
}
