namespace Mabbo;

/// <summary>Tilting the device shifts the view a little about the point that it keeps looking at.</summary>
[Order(1000)]
public sealed class CameraGyroEffect : Component
{
    // Held upright and still: the view stands in its middle.
    private static readonly Vector3 atRest = new(0, -.5f, 0);

    public Transform camWrapper;
    public Transform camPivot;
    /// <summary>The largest shift to the side and upwards.</summary>
    public Vector2 gyroEffectExtent = new(2, 1);
    public float smoothTime = .1f;

    /// <summary>Where a device with a tilt sensor says how it is held, in units of gravity. A desktop stands still.</summary>
    public Func<Vector3> readAcceleration = () => atRest;

    private Vector3 smoothAcceleration = atRest, smoothAccVelocity;
    private (int, int) movesBefore;

    public static bool IsGyroEnabled => !TransitionSystem.Instance.Exists() || TransitionSystem.Instance.GyroEffectEnabled;

    protected override void LateUpdate()
    {
        if (IsGyroEnabled && Finger.All.Count == 0)
        {
            smoothAcceleration = Motion.SmoothDamp(smoothAcceleration, readAcceleration(), ref smoothAccVelocity, smoothTime);
            float x = .5f - Math.Clamp(smoothAcceleration.X + .5f, 0, 1), y = .5f * Math.Clamp(-smoothAcceleration.Y, 0, 1) - .25f;
            camWrapper.LocalPosition = new(gyroEffectExtent.X * x, gyroEffectExtent.Y * y, 0);
        }
        FacePivot();
    }

    public void FacePivot()
    {
        var moves = (camWrapper.Moves, camPivot.Moves);
        if (moves == movesBefore) return;
        camWrapper.Rotation = Motion.LookRotation(camPivot.Position - camWrapper.Position);
        movesBefore = (camWrapper.Moves, camPivot.Moves);
    }
}
