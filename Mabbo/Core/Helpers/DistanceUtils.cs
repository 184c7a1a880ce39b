namespace Mabbo;

/// <summary>Who is nearest? With equal distances the earlier one wins; whoever has been destroyed is passed over.</summary>
public static class DistanceUtils
{
    public static T? GetNearestObject<T>(Vector3 position, IEnumerable<T> among) where T : class, IPart =>
        Nearest(among, item => Vector3.DistanceSquared(position, item.Transform.Position), _ => float.PositiveInfinity);

    /// <param name="maxDistance">A limit for the square of the distance in pixels.</param>
    public static T? GetNearestObjectByScreenDistance<T>(Vector3 position, IEnumerable<T> among, Camera camera, float maxDistance) where T : class, IPart =>
        Nearest(among, ScreenDistanceTo<T>(position, camera), _ => maxDistance);

    /// <summary>The point that something dragged would snap to: within its own radius, whether it is free or not.</summary>
    public static T? GetNearestAttachPointByScreenDistance<T>(Vector3 position, IEnumerable<T> among, Camera camera) where T : AttachPoint =>
        Nearest(among, ScreenDistanceTo<T>(position, camera), point => point.Transform.IsActive ? point.SnapDistance * point.SnapDistance : 0);

    private static Func<T, float> ScreenDistanceTo<T>(Vector3 position, Camera camera) where T : class, IPart
    {
        var onScreen = camera.WorldToScreen(position).XY();
        return item => Vector2.DistanceSquared(onScreen, camera.WorldToScreen(item.Transform.Position).XY());
    }

    private static T? Nearest<T>(IEnumerable<T> among, Func<T, float> distanceTo, Func<T, float> limitOf) where T : class, IPart
    {
        T? nearest = null;
        float best = float.MaxValue;
        foreach (var item in among)
        {
            if (!item.Exists()) continue;
            float distance = distanceTo(item);
            if (distance >= best || distance >= limitOf(item)) continue;
            (nearest, best) = (item, distance);
        }
        return nearest;
    }
}
