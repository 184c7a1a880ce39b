namespace Mabbo;

// Where the edges of the picture are, for a camera that looks straight ahead.
public static partial class Utils
{
    public static bool IsWideScreenDevice => IsDeviceAspectLargerThan(1.5f);
    public static bool IsDeviceAspectLargerThan(float value) => Screen.Aspect > value;

    public static Vector3 ScreenLeftPosition(Camera camera, Vector3 position) => position with { X = EdgeAt(camera, position, 0, 0).X };
    public static Vector3 ScreenRightPosition(Camera camera, Vector3 position) => position with { X = EdgeAt(camera, position, 1, 0).X };
    public static Vector3 ScreenTopPosition(Camera camera, Vector3 position) => position with { Y = EdgeAt(camera, position, 0, 1).Y };
    public static Vector3 ScreenBottomPosition(Camera camera, Vector3 position) => position with { Y = EdgeAt(camera, position, 0, 0).Y };

    public static Vector3 ScreenLeftPosition(Camera camera, Transform thing) => ScreenLeftPosition(camera, thing.Position);
    public static Vector3 ScreenRightPosition(Camera camera, Transform thing) => ScreenRightPosition(camera, thing.Position);
    public static Vector3 ScreenTopPosition(Camera camera, Transform thing) => ScreenTopPosition(camera, thing.Position);
    public static Vector3 ScreenBottomPosition(Camera camera, Transform thing) => ScreenBottomPosition(camera, thing.Position);

    /// <summary>How far to shift something on a wide screen: the least at 4:3, the most from 21:9 on.</summary>
    public static float GetScreenRatioOffset(Camera camera, float minScreenEdgeOffset = .6f, float maxScreenEdgeOffset = 1.9f) =>
        Motion.Lerp(minScreenEdgeOffset, maxScreenEdgeOffset, (Screen.Aspect - 1.33f) / .97f);

    private static Vector3 EdgeAt(Camera camera, Vector3 position, float x, float y) =>
        camera.ViewportToWorld(new(x, y, position.Z - camera.Transform.Position.Z));
}
