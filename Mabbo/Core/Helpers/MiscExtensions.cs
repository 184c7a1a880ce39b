namespace Mabbo;

/// <summary>Copies with a part replaced or moved, and other small things said to what one has in hand.</summary>
public static partial class MiscExtensions
{
    /// <summary>Stops a routine that may never have been started.</summary>
    public static void Stop(this Routine? routine, Component _) => routine?.Stop();

    public static Vector2 With(this Vector2 v, float? x = null, float? y = null) => new(x ?? v.X, y ?? v.Y);
    public static Colour With(this Colour c, float? r = null, float? g = null, float? b = null, float? a = null) => new(r ?? c.R, g ?? c.G, b ?? c.B, a ?? c.A);

    public static Vector3 Add(this Vector3 v, float x = 0, float y = 0, float z = 0) => v + new Vector3(x, y, z);
    public static Vector2 Add(this Vector2 v, float x = 0, float y = 0) => v + new Vector2(x, y);

    public static Vector2 Loop(this Vector2 v, Vector2 repeat) => new(Utils.Loop(v.X, repeat.X), Utils.Loop(v.Y, repeat.Y));

    // Waits for its first user.
    /// <summary>Every part of it times a number; the result is no rotation until it is normalised.</summary>
    public static Quaternion ScaleBy(this Quaternion rotation, float scalar) => rotation * scalar;

    /// <summary>Whether a point lies in the picture, away from its edges by these parts of it.</summary>
    public static bool IsPointInViewport(this Camera camera, Vector3 point, float horizontalEdgeBuffer = 0, float verticalEdgeBuffer = 0)
    {
        var p = camera.WorldToViewport(point);
        return p.X > horizontalEdgeBuffer && p.X < 1 - horizontalEdgeBuffer && p.Y > verticalEdgeBuffer && p.Y < 1 - verticalEdgeBuffer;
    }
}
