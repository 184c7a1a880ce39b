namespace Mabbo.Input;

/// <summary>Where in the world a finger points, as the main camera sees it.</summary>
public static class FingerExtensions
{
    /// <summary>A finger on the very edge of a thing still holds it there.</summary>
    private static readonly Vector3 leeway = new(.5f);
    private static readonly Func<Collider, bool> isFigure = static collider => !collider.IsTrigger && collider.Transform.Get<MabboTottle>() != null;

    /// <summary>
    /// False, and the point stays as it was, where the finger points past the plane. A mouse may leave the picture, but it takes nothing
    /// along: what has gone could never be fetched back.
    /// </summary>
    public static bool TryGetPointOn(this Finger finger, Plane plane, ref Vector3 point) =>
        GeometryClasses.TryGetPlaneAndRayIntersectionPoint(plane, Camera.Main.RayThrough(Vector2.Clamp(finger.Position, Vector2.Zero, Screen.Size)), ref point);

    /// <summary>
    /// From the point where the finger took hold of a thing to its middle, at the thing's own depth. What has walked or jumped on since
    /// it was pressed comes back under the finger.
    /// </summary>
    public static Vector3 GrabOffset(this Finger finger, Transform thing)
    {
        var hit = thing.Position;
        finger.TryGetPointOn(GeometryClasses.PlaneFacingViewer(thing.Position), ref hit);
        if (thing.Get<Collider>()?.Bounds is { } body) hit = Vector3.Clamp(hit, body.Least - leeway, body.Most + leeway) with { Z = hit.Z };
        return thing.Position - hit;
    }

    /// <summary>
    /// Where the finger wants a thing that it holds; where it points past the plane, the place that it wanted before. The middle of what
    /// is in the picture stays there.
    /// </summary>
    public static Vector3 PlaceOn(this Finger finger, Plane plane, Vector3 grabOffset, Vector3 before)
    {
        var hit = before - grabOffset;
        finger.TryGetPointOn(plane, ref hit);
        var place = hit + grabOffset;

        var camera = Camera.Main;
        var seen = camera.WorldToScreen(place);
        float x = Math.Clamp(seen.X, 0, Screen.Width), xBefore = camera.WorldToScreen(before).X;
        bool leavesPicture = x != seen.X && xBefore > -1 && xBefore < Screen.Width + 1;
        return leavesPicture ? camera.ScreenToWorld(seen with { X = x }) : place;
    }

    /// <summary>
    /// The point that a dragged thing would snap to. Near its foot comes first; but what is tall hangs by its middle from the finger, and
    /// a child means the place under that. What is held before somebody is for him, though the hand of his neighbour may be nearer.
    /// </summary>
    /// <param name="position">Where the finger wants the thing.</param>
    public static AttachPoint? FindPlaceFor(this Finger finger, Vector3 position, IReadOnlyList<AttachPoint> among)
    {
        var camera = Camera.Main;
        var place = DistanceUtils.GetNearestAttachPointByScreenDistance(position, among, camera)
            ?? DistanceUtils.GetNearestAttachPointByScreenDistance(camera.ScreenToWorld(finger.Position, camera.WorldToScreen(position).Z), among, camera);
        if (place is not PropHoldPoint nearest) return place;
        var meant = finger.FindHandUnder(among) ?? FindHandUnder(camera.WorldToScreen(position).XY(), among) ?? nearest;
        return OwnerOf(meant) == OwnerOf(nearest) ? nearest : meant;
    }

    /// <summary>
    /// What a child holds against somebody's belly or face is meant for him, not for who stands behind him: the nearest of his hands, a free
    /// one before others.
    /// </summary>
    public static PropHoldPoint? FindHandUnder(this Finger finger, IReadOnlyList<AttachPoint> among) => FindHandUnder(finger.Position, among);

    private static PropHoldPoint? FindHandUnder(Vector2 point, IReadOnlyList<AttachPoint> among)
    {
        var camera = Camera.Main;
        var seen = FigureAt(point);
        return among.OfType<PropHoldPoint>().Where(hand => hand.Exists() && hand.Transform.IsActive)
            .Select(hand => new { Hand = hand, Body = OwnerOf(hand)?.visibilityRenderer.Bounds ?? Bounds.None })
            .Where(one => IsOver(point, one.Body))
            .MinBy(one => (OwnerOf(one.Hand)!.Transform != seen, MathF.Abs(camera.WorldToScreen(one.Body.Middle).X - point.X), !one.Hand.IsAvailable,
                Vector2.DistanceSquared(point, camera.WorldToScreen(one.Hand.Transform.Position).XY())))?.Hand;
    }

    /// <summary>On its body, not only on its tail.</summary>
    public static bool IsOnFigure(this Finger finger) => FigureAt(finger.Position) != null;

    private static Transform? FigureAt(Vector2 point) =>
        PhysicsWorld.RayCast(Camera.Main.RayThrough(point), out var hit, wanted: isFigure) ? hit.Collider.Transform : null;

    private static MabboTottle? OwnerOf(PropHoldPoint hand) => hand.TryGetTarget<MabboTottle>(out var owner) ? owner : null;

    public static bool IsOver(this Finger finger, Bounds body) => IsOver(finger.Position, body);

    private static bool IsOver(Vector2 screenPoint, Bounds body)
    {
        var point = body.Middle;
        var plane = GeometryClasses.PlaneFacingViewer(point);
        return !body.IsEmpty && GeometryClasses.TryGetPlaneAndRayIntersectionPoint(plane, Camera.Main.RayThrough(screenPoint), ref point)
            && Vector3.Clamp(point, body.Least, body.Most) == point;
    }
}
