namespace Mabbo.Props;

// In the child's hand: follow the finger, and once it slows down over a place that can take the prop, glide there and sit down.
public partial class BaseProp
{
    /// <summary>Squared way in x and z from which it sits down.</summary>
    private const float nearEnough = .02f;
    /// <summary>While the finger slides by more points of the screen in a step, nobody lets go of what he has.</summary>
    private const float restless = 4;
    /// <summary>A finger that rests moves so far, as a part of the height of the screen.</summary>
    private const float tremble = .01f;
    /// <summary>So far before the arms that hang down somebody holds a thing.</summary>
    private const float reach = .4f;

    /// <summary>The finger keeps the spot where it took hold; else the middle jumps under it.</summary>
    public bool useDragOffset = true;
    /// <summary>It is never dragged deeper than this.</summary>
    public float groundLevel;
    /// <summary>A point of the plane, facing the viewer, on which it is dragged.</summary>
    public Vector3 draggingPlane;
    /// <summary>How it is turned in the hand.</summary>
    public Vector3 dragRotation;

    /// <summary>Faster than this (in a step) it passes over a point.</summary>
    protected float minAttachVelocity = .02f;
    protected float smoothTime = .1f;
    protected Vector3 dragOffset;
    protected Vector3 positionVelocity;
    /// <summary>How far the finger's target moved in the last step in which the prop followed it.</summary>
    protected float dragVelocity;
    private Vector3 prevDragPosition;
    private AttachPoint? prevAttachPoint;
    /// <summary>The place that the finger has found for it, and where both were on the screen.</summary>
    private (AttachPoint? Place, Vector2 Finger, Vector2 Seen) found;
    protected InChildsHand InHand => field ??= new(this);

    /// <summary>In the child's hand it is before everything else.</summary>
    protected virtual bool ComesForward => true;

    public float GroundLevel { get => groundLevel; set => groundLevel = value; }
    public Plane DraggingPlane { get; set; }
    public Quaternion DragRotation { get; set; } = Quaternion.Identity;

    protected override void HandleDragBegin(Finger finger)
    {
        dragOffset = useDragOffset ? finger.GrabOffset(Transform) : Vector3.Zero;
        prevAttachPoint = AttachPoint;
        found = default;
        dragVelocity = 0;
        prevDragPosition = finger.PlaceOn(DraggingPlane, dragOffset, before: Transform.Position);
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        var target = finger.PlaceOn(DraggingPlane, dragOffset, before: prevDragPosition);
        if (IsKeptUnder(finger)) return;
        var point = WithBestHand(FindPlace(finger, target, PlacesForFinger));
        if (point == null || !CanTake(point))
        {
            Detach();
            target.Y = MathF.Max(target.Y, groundLevel);
            FollowFinger(target);
        }
        else
        {
            if (prevAttachPoint != point && AttachPoint != null && AttachPoint == prevAttachPoint) Detach();
            bool isPassing = dragVelocity > minAttachVelocity
                || ShouldDropPreviousProps(point) && (finger.Moved.Length() > restless || !DidDropPreviousProps(point));
            if (isPassing)
            {
                FollowFinger(target);
                return;
            }
            SnapTo(point);
        }
        (prevAttachPoint, prevDragPosition) = (point, target);
        if (AttachPoint is { } place) found = (place, finger.Position, SeenAt(place));
    }

    /// <summary>Hands move under a finger that rests: they keep what they have, instead of losing it at one step to take it again at the next.</summary>
    private bool IsKeptUnder(Finger finger) => AttachPoint is { } place && place == found.Place
        && Vector2.Distance(finger.Position, found.Finger) < tremble * Screen.Height && Vector2.Distance(SeenAt(place), found.Seen) < place.SnapDistance * 2;

    private static Vector2 SeenAt(AttachPoint place) => Camera.Main.WorldToScreen(place.Transform.Position).XY();

    protected override void HandleDragEnd(Finger finger)
    {
        if (!IsAttached && returnToOrigin) ReturnToOriginalPosition();
    }

    /// <summary>Where a finger may put it now.</summary>
    protected virtual IReadOnlyList<AttachPoint> PlacesForFinger => attachPoints;

    /// <summary>The place that the finger means.</summary>
    /// <param name="target">Where it wants the prop.</param>
    protected virtual AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) => finger.FindPlaceFor(target, among);

    /// <summary>
    /// Let go over a hand or a seat it stays there, however quick the finger was. What is meant to be thrown, or comes there in its own way,
    /// says no.
    /// </summary>
    protected virtual bool SitsDownInHaste(AttachPoint place) => true;

    protected override void HandleLettingGo(Finger finger)
    {
        if (!IsAttached && FindPlaceInHaste(finger) is { } place && SitsDownInHaste(place)) TrySitDown(place);
    }

    /// <summary>Into the hands of somebody. As when a slow finger brings it, he puts down what is in the way.</summary>
    public bool TryGiveTo(MabboTottle taker)
    {
        taker.HaveTimeForGift();
        return WithBestHand(PlacesForFinger.OfType<PropHoldPoint>().FirstOrDefault(hand => hand.Transform.IsBelow(taker) && CanTake(hand))) is { } free
            && TrySitDown(free);
    }

    private bool TrySitDown(AttachPoint place)
    {
        if (ShouldDropPreviousProps(place) && !DidDropPreviousProps(place) || place is PropHoldPoint hand && !hand.CanHoldProp(this)) return false;
        AttachToPoint(place);
        return true;
    }

    /// <summary>The one that it was on its way to, or another one near by that can take it.</summary>
    private AttachPoint? FindPlaceInHaste(Finger finger)
    {
        var target = finger.PlaceOn(DraggingPlane, dragOffset, before: prevDragPosition);
        var nearest = WithBestHand(FindPlace(finger, target, PlacesForFinger));
        if (nearest != null && CanTake(nearest)) return nearest;
        List<AttachPoint> free = [.. PlacesForFinger.Where(CanTake)];
        return WithBestHand(FindPlace(finger, target, free) ?? finger.FindHandUnder(free));
    }

    /// <summary>Before somebody lets go of what he has, or takes it where nobody would see it, he takes it with his other hand.</summary>
    private AttachPoint? WithBestHand(AttachPoint? place)
    {
        if (place is not PropHoldPoint meant || meant.IsOccupiedBy(this) || !meant.TryGetTarget<MabboTottle>(out var owner)) return place;
        bool isBusy = ShouldDropPreviousProps(meant);
        if (!isBusy && !IsHidden(meant)) return place;
        return PlacesForFinger.OfType<PropHoldPoint>().FirstOrDefault(hand =>
            hand.TryGetTarget<MabboTottle>(out var other) && other == owner && CanTake(hand) && !ShouldDropPreviousProps(hand)
            && (hand.IsOccupiedBy(this) || hand.CanHoldProp(this)) && (isBusy || !IsHidden(hand))) ?? place;

        bool IsHidden(PropHoldPoint hand) => owner.Get<TottleManners>()?.IsHiddenAt(hand.Transform.Position + owner.Transform.Forward * reach) == true;
    }

    /// <summary>Lets a subclass bend its way.</summary>
    protected virtual (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation) => (position, rotation);

    /// <summary>To sit there it would need a hand that holds something else.</summary>
    protected virtual bool ShouldDropPreviousProps(AttachPoint point) =>
        !point.IsOccupiedBy(this) && point is PropHoldPoint hand && PropsInTheWayOf(hand).Any();

    /// <summary>Makes the owner of the hand let go of all that is in the way, unless the child holds some of it too.</summary>
    protected virtual bool DidDropPreviousProps(AttachPoint point)
    {
        if (!point.TryGetComponent<PropHoldPoint>(out var hand)) return false;
        List<BaseProp> inTheWay = [.. PropsInTheWayOf(hand)];
        if (inTheWay.Count == 0 || inTheWay.Exists(held => held.IsDragging)) return false;
        inTheWay.ForEach(held => held.Release());
        return true;
    }

    private IEnumerable<BaseProp> PropsInTheWayOf(PropHoldPoint hand) => !hand.TryGetTarget<MabboTottle>(out var owner) ? [] :
        owner.HeldProps.OfType<BaseProp>().Where(held => held != this && held.AttachPoint is PropHoldPoint other && hand.HoldPosition switch
        {
            HoldPosition.BothHands => true,
            HoldPosition.None => false,
            _ => other.HoldPosition == hand.HoldPosition || other.HoldPosition == HoldPosition.BothHands,
        });

    // A hand that holds it keeps it, whatever its owner does for joy.
    private bool CanTake(AttachPoint point) =>
        point.IsOccupiedBy(this) || point.CanAttach(this) && (point is not PropHoldPoint hand || hand.CanPotentiallyHoldProp(this));

    private void FollowFinger(Vector3 target)
    {
        (Transform.Position, Transform.Rotation) = ModifyDragPositionAndRotation(target, DragRotation);
        dragVelocity = Vector3.Distance(prevDragPosition, target);
        prevDragPosition = target;
    }

    private void SnapTo(AttachPoint point)
    {
        var place = point.Seat.Position;
        if ((Transform.Position - place).XZ().LengthSquared() > nearEnough)
        {
            float time = point.ShouldOverrideSnapSpeed ? 1 - point.SnapSpeed : smoothTime;
            var position = Motion.SmoothDamp(Transform.Position, place + Vector3.UnitY * point.SnapHeight, ref positionVelocity, time);
            var rotation = Quaternion.Slerp(Transform.Rotation, point.Seat.Rotation, time);
            (Transform.Position, Transform.Rotation) = ModifyDragPositionAndRotation(position, rotation);
        }
        else if (!IsAttached)
        {
            if (point is not PropHoldPoint hand || hand.CanHoldProp(this)) AttachToPoint(point);
            positionVelocity = Vector3.Zero;
        }
    }
}
