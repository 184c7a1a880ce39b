namespace Mabbo;

/// <summary>Planes, angles and outlines. Outlines are ordered points in x and y.</summary>
public static partial class GeometryClasses
{
    /// <summary>The plane through a point; it faces along its normal.</summary>
    public static Plane PlaneThrough(Vector3 point, Vector3 normal) => new(normal, -Vector3.Dot(normal, point));

    /// <summary>The plane through a point that faces the viewer: dragged things move on it.</summary>
    public static Plane PlaneFacingViewer(Vector3 point) => PlaneThrough(point, -Vector3.UnitZ);

    /// <summary>
    /// Where the ray meets the plane ahead of its origin; false, and the point stays as it was, if it misses.
    /// What follows a finger asks this way: a miss leaves it where it is.
    /// </summary>
    public static bool TryGetPlaneAndRayIntersectionPoint(Plane plane, Ray ray, ref Vector3 point)
    {
        float towards = Vector3.Dot(ray.Direction, plane.Normal);
        if (MathF.Abs(towards) < float.Epsilon * 8) return false;
        float distance = (-Vector3.Dot(ray.Origin, plane.Normal) - plane.D) / towards;
        if (distance <= 0) return false;
        point = ray.At(distance);
        return true;
    }

    /// <summary>Zero if the ray misses the plane.</summary>
    public static Vector3 GetPlaneAndRayIntersectionPoint(Plane plane, Ray ray)
    {
        var point = Vector3.Zero;
        TryGetPlaneAndRayIntersectionPoint(plane, ray, ref point);
        return point;
    }

    /// <summary>More than half a turn counts as less than half a turn back.</summary>
    public static float SignedAngle(float angle) => angle > 180 ? angle - 360 : angle;
    public static Vector3 SignedAngles(Vector3 angles) => new(SignedAngle(angles.X), SignedAngle(angles.Y), SignedAngle(angles.Z));

    // Waits for its first user.
    public static float GetNormalizedProgressValue(float progressValue, float refZeroValue, float refOneValue, bool clamp = false)
    {
        float progress = (progressValue - refZeroValue) / (refOneValue - refZeroValue);
        return clamp ? Math.Clamp(progress, 0, 1) : progress;
    }

    /// <summary>Turns towards the target like a damped spring. Keep the velocity between calls.</summary>
    public static Quaternion SmoothDampRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        SmoothDamp(current, target, ref velocity, smoothTime, mayOvershoot: false);

    // Waits for its first user.
    public static Quaternion SmoothDampUnclampedRotation(Quaternion current, Quaternion target, ref float velocity, float smoothTime) =>
        SmoothDamp(current, target, ref velocity, smoothTime, mayOvershoot: true);

    private static Quaternion SmoothDamp(Quaternion current, Quaternion target, ref float velocity, float smoothTime, bool mayOvershoot)
    {
        float angle = MathF.Min(Motion.Angle(current, target), 179);
        if (angle <= 0)
        {
            velocity = 0;
            return target;
        }
        float way = 1 - Motion.SmoothDampAngle(angle, 0, ref velocity, smoothTime) / angle;
        return Quaternion.Slerp(current, target, mayOvershoot ? way : Math.Clamp(way, 0, 1));
    }

    /// <summary>The point beside a place where the left edge of the picture is, also for a camera that is turned.</summary>
    public static Vector3 ScreenLeftPosition(Vector3 reference, Camera camera) => SidePosition(reference, camera, 0, -Vector3.UnitX);
    public static Vector3 ScreenRightPosition(Vector3 reference, Camera camera) => SidePosition(reference, camera, Screen.Width, Vector3.UnitX);

    private static Vector3 SidePosition(Vector3 reference, Camera camera, float x, Vector3 away)
    {
        const float depth = 10;
        var eye = camera.Transform.Position;
        var top = camera.ScreenToWorld(new Vector3(x, Screen.Height, depth));
        var bottom = camera.ScreenToWorld(new Vector3(x, 0, depth));
        var side = PlaneThrough(top, Vector3.Cross(bottom - top, eye - top).Normalised());
        return GetPlaneAndRayIntersectionPoint(side, new(reference with { X = eye.X }, away));
    }

    /// <summary>Where a place of the world lies on a canvas, measured from its lower left corner.</summary>
    public static Vector2 WorldToCanvasPosition(Vector3 position, Canvas canvas, Camera camera) =>
        camera.WorldToViewport(position).XY() * new Vector2(canvas.ReferenceHeight * Screen.Aspect, canvas.ReferenceHeight);
}
