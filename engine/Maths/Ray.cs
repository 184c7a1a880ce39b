namespace Diorama;

/// <summary>A line from a point into a direction of length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where it meets a plane; false if it runs beside it or away from it.</summary>
    public bool Meets(Vector3 planePoint, Vector3 planeNormal, out Vector3 point)
    {
        float towards = Vector3.Dot(Direction, planeNormal);
        float distance = MathF.Abs(towards) < 1e-6f ? -1 : Vector3.Dot(planePoint - Origin, planeNormal) / towards;
        point = distance < 0 ? Origin : At(distance);
        return distance >= 0;
    }
}
