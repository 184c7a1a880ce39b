/*
 * Lets a dragged figure change depth by snapping to marked planes. Each update follows the finger,
 * looks for the nearest plane, reserves it if the figure can attach there, and then moves the
 * figure. prevDragPlaneAP remembers the last plane so that its reservation is given up once
 * another plane, or none, takes its place.
 */
namespace Mabbo.Tottle.States;

/// <summary>Can also be dragged nearer and farther: from one plane to another, wherever the scene has marked one.</summary>
public class ZDraggingState : DraggingState
{
    protected AttachPoint? prevDragPlaneAP;

    protected override void HandleEnter()
    {
        // Frees what the figure held before, so that old reservations do not outlast the new drag.
        foreach (var point in tottle.AttachPoints) point.CancelReservationFor(tottle);
        base.HandleEnter();
    }

    protected override void HandleUpdate(float deltaTime)
    {
        if (!TryFollowFinger(deltaTime)) return;
        var plane = FindPlane();
        if (plane != null && plane.CanAttach(tottle))
        {
            plane.ReserveFor(tottle);
            FollowFingerOn(GeometryClasses.PlaneFacingViewer(plane.Transform.Position));
        }
        LeavePlaneUnless(plane);
        MoveFigure();
        prevDragPlaneAP = plane;
    }

    protected override void HandleExit()
    {
        // Looks again with the last drag position: a plane still under the finger keeps its
        // reservation beyond the drag.
        LeavePlaneUnless(FindPlane());
        base.HandleExit();
    }

    private AttachPoint? FindPlane() => GetNearestDragPlaneAttachPoint(dragPosition, tottle.AttachPoints, Camera.Main);

    private void LeavePlaneUnless(AttachPoint? plane)
    {
        if (prevDragPlaneAP != plane) prevDragPlaneAP?.CancelReservationFor(tottle);
    }

    /// <summary>The nearest plane that the finger is level with or above, within its reach to the sides.</summary>
    public static AttachPoint? GetNearestDragPlaneAttachPoint(Vector3 targetPos, IEnumerable<AttachPoint> attachPoints, Camera cam)
    {
        var finger = cam.WorldToScreen(targetPos).XY();
        AttachPoint? nearest = null;
        float best = float.MaxValue;
        foreach (var point in attachPoints)
        {
            if (point is not DragPlaneAttachPoint plane || !plane.Exists()) continue;
            var place = cam.WorldToScreen(plane.Transform.Position).XY();
            float distance = Vector2.DistanceSquared(finger, place);
            // On a tie the first plane wins. With a range of 50 and a plane at X 100, a finger at
            // 149 counts and one at 150 does not.
            if (distance >= best || finger.Y < place.Y || MathF.Abs(finger.X - place.X) >= plane.MinMaxRange) continue;
            (nearest, best) = (plane, distance);
        }
        return nearest;
    }
}
