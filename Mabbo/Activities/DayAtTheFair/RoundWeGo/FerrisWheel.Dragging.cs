namespace Mabbo.DayAtTheFair;

// A finger turns it around its hub, and may fling it.
public partial class FerrisWheel
{
    private float rotateSpeedFromDragging;
    private Vector2 lastTouchPosition;
    private Camera mainCam = null!;
    private bool isHeld;

    protected override void HandleDragBegin(Finger finger) => (isHeld, lastTouchPosition) = (true, finger.Position);

    protected override void HandleDragUpdate(Finger finger)
    {
        rotateSpeedFromDragging = GetInputAngle(finger.Position, lastTouchPosition);
        lastTouchPosition = finger.Position;
        // A finger that only rests there sets nothing going.
        if (rotateSpeedFromDragging != 0) RotateByDragging();
        CalculateOnDragMomentum();
    }

    protected override void HandleDragEnd(Finger finger)
    {
        (isHeld, rotateSpeedFromDragging) = (false, 0);
        // It may stand at its place already, and has yet to say so.
        if (IsRotating && momentum == 0) SetMomentum(leastMomentum);
    }

    public void RotateByDragging() => RotateWheel(rotateSpeedFromDragging);

    /// <summary>By how many degrees the finger has gone around the hub.</summary>
    public float GetInputAngle(Vector2 current, Vector2 last)
    {
        var hub = mainCam.WorldToScreen(Transform.Position).XY();
        Vector2 now = current - hub, before = last - hub;
        return MathF.Atan2(Outline.Cross(now, before), Vector2.Dot(now, before)) * Motion.RadiansToDegrees;
    }

    public void CalculateOnDragMomentum()
    {
        SetMomentum(MathF.Abs(rotateSpeedFromDragging) < 1 ? 0 : Math.Clamp(rotateSpeedFromDragging + momentum, -maxMomentum, maxMomentum));
        SlowDown();
    }

    private void HandleAdditionalTap(ITouchable seat) => HandleTap();
    private void HandleAdditionalDragBegin(ITouchable seat, Finger finger) => HandleDragBegin(finger);
    private void HandleAdditionalDragUpdate(ITouchable seat, Finger finger) => HandleDragUpdate(finger);
    private void HandleAdditionalDragEnd(ITouchable seat, Finger finger) => HandleDragEnd(finger);
}
