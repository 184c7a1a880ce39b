namespace Mabbo.SnowDay;

// How it follows a finger: up and down the slope as far as the picture reaches, and from lane to lane.
public partial class SledAndSlideSled
{
    private const float swipeThreshold = 200, swipeDetectionTime = .5f;
    private const float farthest = 5;

    private float pointerDownTime;
    private Vector2 pointerDownPosition;
    private Vector3 previousPoint;

    protected override void HandleTouchBegin(Finger finger) => (pointerDownTime, pointerDownPosition) = (Time.Now, finger.Position);

    protected override void HandleDragBegin(Finger finger)
    {
        // A push sends the waiting sled off with a hop; from then on it follows the finger.
        if (IsWaiting) TriggerSlide();
        if (!IsInteractable) return;
        if (!IsHoppingOff) StopMoving();
        base.HandleDragBegin(finger);
        previousPoint = Transform.LocalPosition;
    }

    protected override void HandleDragUpdate(Finger finger)
    {
        if (!IsInteractable || IsHoppingOff) return;
        if (CurrentSlope is { } slope) DraggingPlane = PlaneOfSlope(slope);
        var point = Transform.Position;
        finger.TryGetPointOn(DraggingPlane, ref point);
        point = Hill.ToLocal(point);
        var (position, _) = ModifyDragPositionAndRotation(point, Transform.Rotation);
        Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, position, Math.Clamp(Time.StepSeconds * dragSpeed, 0, 1));
        TurnTowardsSlope();
        dragVelocity = Vector3.Distance(previousPoint, point);
        previousPoint = point;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        // Somebody has sat down during the push.
        if (IsWaiting) TriggerSlide();
        else if (IsInteractable && !IsHoppingOff && !TrySwipe(finger)) ReturnToIdle();
    }

    protected override (Vector3 Position, Quaternion Rotation) ModifyDragPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        if (CurrentSlope is not { } slope) return (previousPoint, rotation);
        // Neither out of the picture nor back onto the level ground, where the run would end.
        var spot = Hill.ToLocal(idleReferencePosition.Position);
        float first = MathF.Max(spot.Z - farthest, Hill.ToLocal(slopeController.FirstSlope.firstPosition.Position).Z);
        bool isBehind = slopeController.ActiveSlopes[0] != slopeController.FirstSlope;
        position.Z = Math.Clamp(position.Z, isBehind ? spot.Z - farthest : MathF.Min(first, spot.Z + farthest), spot.Z + farthest);
        if (slope is SledAndSlideSlope_Tunnel) return (position with { X = tunnelPosition.X }, rotation);
        var here = Hill.ToWorld(position);
        float left = Hill.ToLocal(slope.PathLeft.GetClosestPoint(here, resolution)).X,
            right = Hill.ToLocal(slope.PathRight.GetClosestPoint(here, resolution)).X;
        return (position with { X = MathF.Abs(right - position.X) < MathF.Abs(left - position.X) ? right : left }, rotation);
    }

    /// <summary>A quick stroke to the side changes the lane.</summary>
    private bool TrySwipe(Finger finger)
    {
        float way = finger.Position.X - pointerDownPosition.X;
        if (Time.Now - pointerDownTime > swipeDetectionTime || MathF.Abs(way) < swipeThreshold) return false;
        if (way < 0) MoveToLeft();
        else MoveToRight();
        return true;
    }

    private void StopMoving()
    {
        StopRoutine(ref positioning);
        StopRoutine(ref turning);
        StopRoutine(ref movement);
    }
}
