namespace Diorama;

public enum Axis { X, Y, Z }

/// <summary>The mathematics of movement. Angles are in degrees.</summary>
public static class Motion
{
    /// <summary>Vectors whose difference is shorter than this, squared, count as equal.</summary>
    private const float sameSquared = 1e-10f;
    private const float shortest = 1e-5f;

    public const float DegreesToRadians = MathF.PI / 180;
    public const float RadiansToDegrees = 180 / MathF.PI;

    public static bool IsSame(this Vector3 a, Vector3 b) => (a - b).LengthSquared() < sameSquared;
    public static bool IsSame(this Vector2 a, Vector2 b) => (a - b).LengthSquared() < sameSquared;

    /// <summary>The same direction with length 1; zero for what is too short to have one.</summary>
    public static Vector3 Normalised(this Vector3 v) { float length = v.Length(); return length > shortest ? v / length : Vector3.Zero; }
    public static Vector2 Normalised(this Vector2 v) { float length = v.Length(); return length > shortest ? v / length : Vector2.Zero; }

    public static Vector3 With(this Vector3 v, float? x = null, float? y = null, float? z = null) => new(x ?? v.X, y ?? v.Y, z ?? v.Z);
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);

    /// <summary>Turns about z, then x, then y.</summary>
    public static Quaternion Euler(Vector3 degrees)
    {
        var r = degrees * DegreesToRadians;
        return Quaternion.CreateFromYawPitchRoll(r.Y, r.X, r.Z);
    }

    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));

    /// <summary>The degrees about x, y and z that lead to this rotation, each from 0 to 360.</summary>
    public static Vector3 ToEuler(this Quaternion q)
    {
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, q), right = Vector3.Transform(Vector3.UnitX, q);
        float x = MathF.Asin(Math.Clamp(-forward.Y, -1, 1)), y, z = 0;
        // Straight up or down, yaw and roll are one and the same: all of it counts as yaw.
        if (MathF.Abs(forward.Y) > .99999f) y = MathF.Atan2(-right.Z, right.X);
        else
        {
            y = MathF.Atan2(forward.X, forward.Z);
            z = MathF.Atan2(right.Y, Vector3.Transform(Vector3.UnitY, q).Y);
        }
        return new(Positive(x), Positive(y), Positive(z));

        static float Positive(float radians)
        {
            float degrees = radians * RadiansToDegrees;
            if (MathF.Abs(degrees) < 1e-4f) return 0;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * DegreesToRadians);

    /// <summary>A turn about an axis; none about one without length.</summary>
    public static Quaternion Around(Vector3 axis, float degrees) =>
        axis.Normalised() is var unit && unit == Vector3.Zero ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(unit, degrees * DegreesToRadians);

    /// <summary>The shortest turn from one direction to another, which is not its opposite.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));
    }

    /// <summary>The rotation that looks along a direction; none for a direction without length.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3? up = null)
    {
        var z = forward.Normalised();
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Vector3.Cross(up ?? Vector3.UnitY, z).Normalised();
        if (x == Vector3.Zero) x = Vector3.Cross(z.Y > 0 ? -Vector3.UnitZ : Vector3.UnitZ, z).Normalised();
        if (x == Vector3.Zero) x = Vector3.UnitX;
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }

    /// <summary>The shortest way from one angle to another: -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * RadiansToDegrees;
    }

    public static float Angle(Quaternion a, Quaternion b)
    {
        float dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 1 - 1e-6f ? 0 : MathF.Acos(dot) * 2 * RadiansToDegrees;
    }

    /// <summary>Positive where the turn from a to b goes with the given axis.</summary>
    public static float SignedAngle(Vector3 a, Vector3 b, Vector3 axis) =>
        Angle(a, b) * (Vector3.Dot(axis, Vector3.Cross(a, b)) < 0 ? -1 : 1);

    public static float SignedAngle(Vector2 a, Vector2 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        if (lengths < 1e-15f) return 0;
        return MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) * RadiansToDegrees * (a.X * b.Y - a.Y * b.X < 0 ? -1 : 1);
    }

    /// <summary>The remainder within 0 to length, also for negative values.</summary>
    public static float Repeat(float value, float length) => Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);

    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    public static float Lerp(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static float LerpUnclamped(float a, float b, float t) => a + (b - a) * t;
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Math.Clamp((value - a) / (b - a), 0, 1);

    public static float MoveTowards(float now, float target, float most) =>
        MathF.Abs(target - now) <= most ? target : now + MathF.Sign(target - now) * most;

    public static Vector3 MoveTowards(Vector3 now, Vector3 target, float most)
    {
        var way = target - now;
        float length = way.Length();
        return length <= most || length == 0 ? target : now + way / length * most;
    }

    /// <summary>Turns one direction towards another and blends their lengths.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float lengthA = a.Length(), lengthB = b.Length();
        if (lengthA < shortest || lengthB < shortest) return Vector3.Lerp(a, b, t);
        Vector3 from = a / lengthA, to = b / lengthB;
        float angle = Angle(from, to);
        if (angle < .01f) return Vector3.Lerp(a, b, t);
        var axis = Vector3.Cross(from, to).Normalised();
        if (axis == Vector3.Zero) axis = Vector3.Cross(from, MathF.Abs(from.Y) < .9f ? Vector3.UnitY : Vector3.UnitX).Normalised();
        return Vector3.Transform(from, Around(axis, angle * t)) * (lengthA + (lengthB - lengthA) * t);
    }

    /// <summary>Glides to a target like a damped spring that never overshoots. Keep <paramref name="velocity"/> between calls.</summary>
    public static float SmoothDamp(float now, float target, ref float velocity, float seconds, float topSpeed = float.PositiveInfinity,
        float step = Time.StepSeconds)
    {
        var v = new Vector3(velocity, 0, 0);
        float result = SmoothDamp(new Vector3(now, 0, 0), new Vector3(target, 0, 0), ref v, seconds, topSpeed, step).X;
        velocity = v.X;
        return result;
    }

    public static float SmoothDampAngle(float now, float target, ref float velocity, float seconds, float topSpeed = float.PositiveInfinity) =>
        SmoothDamp(now, now + DeltaAngle(now, target), ref velocity, seconds, topSpeed);

    public static Vector3 SmoothDamp(Vector3 now, Vector3 target, ref Vector3 velocity, float seconds, float topSpeed = float.PositiveInfinity,
        float step = Time.StepSeconds)
    {
        seconds = MathF.Max(.0001f, seconds);
        float omega = 2 / seconds, x = omega * step;
        float fade = 1 / (1 + x + .48f * x * x + .235f * x * x * x);
        Vector3 change = now - target, goal = target;
        float most = topSpeed * seconds, length = change.Length();
        if (length > most) change *= most / length;
        target = now - change;
        var temporary = (velocity + omega * change) * step;
        velocity = (velocity - omega * temporary) * fade;
        var result = target + (change + temporary) * fade;
        // Past the goal: stop on it.
        if (Vector3.Dot(goal - now, result - goal) > 0)
        {
            result = goal;
            velocity = Vector3.Zero;
        }
        return result;
    }
}
