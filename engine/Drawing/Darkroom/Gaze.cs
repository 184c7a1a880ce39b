namespace Diorama;

/// <summary>Where the eye is, and since when it rests there.</summary>
internal sealed class Gaze(Gpu gpu)
{
    private Viewpoint eye = new(new(float.NaN), default, 1);
    private long since;

    public void Follow(Viewpoint now)
    {
        if (!IsSame(now, eye)) (eye, since) = (now, gpu.Pictures);
    }

    public bool HasRested(int pictures) => gpu.Pictures - since > pictures;

    /// <summary>Nobody could tell the two apart.</summary>
    public static bool IsSame(Viewpoint a, Viewpoint b) =>
        Vector3.Distance(a.Position, b.Position) < .001f && MathF.Abs(Quaternion.Dot(a.Rotation, b.Rotation)) > .999999f
        && MathF.Abs(a.FieldOfView - b.FieldOfView) < .005f;
}
