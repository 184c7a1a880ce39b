namespace Mabbo.AI;

// Agents move over the ground: x and z are the direction, y is a height that nobody changes here. Angles are in radians from x to z.
public static class SteeringExtensions
{
    public static float Angle(this Vector3 v) => MathF.Atan2(v.Z, v.X);

    public static Vector3 Perp(this Vector3 v) => new(-v.Z, 0, v.X);

    /// <summary>To which side of it the other one turns.</summary>
    public static int Sign(this Vector3 v, Vector3 other) => v.X * other.Z - v.Z * other.X < 0 ? -1 : 1;
}

public static class SteeringUtils
{
    public static void TruncateVector(ref Vector3 v, float maxMagnitude)
    {
        if (v.LengthSquared() > maxMagnitude * maxMagnitude) SetVectorMagnitude(ref v, maxMagnitude);
    }

    // Waits for its first user.
    public static void SetVectorAngle(ref Vector3 v, float value) => v = Point(v, value, v.Length());

    public static void SetVectorMagnitude(ref Vector3 v, float value) => v = Point(v, v.Angle(), value);

    private static Vector3 Point(Vector3 v, float angle, float length) => new(MathF.Cos(angle) * length, v.Y, MathF.Sin(angle) * length);
}
