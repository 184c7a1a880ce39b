namespace Mabbo;

/// <summary>
/// Small movements of the camera on its rig: a thump, a look at something, the way back to rest. The newest of them takes over from the one before.
/// </summary>
public sealed class CameraEffects : Component
{
    public Transform camTransform;
    public float shakeMagnitude = 1;
    public Vector3 shakeDir = Vector3.UnitY;
    public float shakeDuration = 2;
    /// <summary>How far it goes along the direction, over the whole shake; begins and ends at 0.</summary>
    public Curve verticalShakeCurve = new((0, 0), (.06f, -.2f), (.16f, .16f), (.28f, -.11f), (.42f, .07f), (.58f, -.04f), (.76f, .02f), (1, 0));
    /// <summary>How far it is pushed back.</summary>
    public Curve zPosShakeCurve = new((0, 0), (.1f, .25f), (.45f, .08f), (1, 0));
    public float defaultZoomSmoothTime = .5f;

    private Routine? movement, movementOfRest;
    private Vector3 zoomCamPositionVelocity, cameraOffset;
    private float zoomCamRotationVelocity;

    /// <summary>Where it comes back to after a shake.</summary>
    private Vector3? ShakeBase
    {
        get;
        set
        {
            field = value;
            Camera.Main.IsShaken = value != null;
        }
    }

    /// <summary>That of the main camera.</summary>
    public static CameraEffects Instance => CameraRig.Instance.Effects;

    public void ShakeCamera() => ShakeCamera(1, 1);
    public void ShakeCamera(float magnitudeMultiplier, float zoomEffectMultiplier) =>
        StartRoutine(ref movement, Shake(magnitudeMultiplier, zoomEffectMultiplier));

    /// <summary>Swings towards a point for a while and returns.</summary>
    public void ZoomFocus(Vector3 lookAtPos, float distance, float duration, float? smoothTime = null, float? resetSmoothTime = null) =>
        StartRoutine(ref movement, Zoom(lookAtPos, distance, duration, smoothTime ?? defaultZoomSmoothTime, resetSmoothTime ?? defaultZoomSmoothTime));

    public void ResetCamera() => ResetCamera(defaultZoomSmoothTime);
    public void ResetCamera(float smoothTime) => StartRoutine(ref movement, ReturnToRest(smoothTime));

    /// <summary>Moves the place where the camera rests.</summary>
    public void SetCameraOffset(Vector3 targetOffset, float duration) => StartRoutine(ref movementOfRest, MoveRest(targetOffset, duration));

    /// <summary>Every effect stops where it is: somebody leads the camera himself.</summary>
    public void StopCoroutines()
    {
        StopRoutine(ref movement);
        StopRoutine(ref movementOfRest);
        ShakeBase = null;
    }

    /// <summary>Places the camera between its rig (0) and somebody else's place (1).</summary>
    public void OverrideCameraCoordinates(Transform refTransform, float t)
    {
        t = Math.Clamp(t, 0, 1);
        OverrideCameraPositionRotation(
            t == 1 ? refTransform.Position : Vector3.Lerp(Transform.Position, refTransform.Position, t),
            t == 1 ? refTransform.Rotation : Quaternion.Slerp(Transform.Rotation, refTransform.Rotation, t));
    }

    /// <summary>From now on somebody leads the camera himself: an effect that still runs would pull it back.</summary>
    public void OverrideCameraPositionRotation(Vector3 position, Quaternion rotation)
    {
        StopCoroutines();
        camTransform.SetPlace(position, rotation);
    }

    /// <summary>At rest at once, as every scene begins.</summary>
    public void RestNow()
    {
        StopCoroutines();
        (cameraOffset, zoomCamPositionVelocity, zoomCamRotationVelocity) = (default, default, 0);
        (camTransform.LocalPosition, camTransform.LocalRotation) = (default, Quaternion.Identity);
    }

    private IEnumerator Shake(float magnitude, float zoom)
    {
        // A shake during a shake returns to where the first one began.
        var start = ShakeBase ?? camTransform.LocalPosition;
        ShakeBase = start;
        camTransform.LocalRotation = Quaternion.Identity;
        for (float time = 0; time < shakeDuration; time += Time.StepSeconds)
        {
            float p = time / shakeDuration;
            camTransform.LocalPosition = start + shakeDir * (shakeMagnitude * verticalShakeCurve.At(p) * magnitude)
                - Vector3.UnitZ * (zPosShakeCurve.At(p) * zoom);
            yield return Wait.NextStep;
        }
        camTransform.LocalPosition = start;
        ShakeBase = null;
    }

    private IEnumerator Zoom(Vector3 lookAtPos, float distance, float duration, float smoothTime, float resetSmoothTime)
    {
        ShakeBase = null;
        // It only pitches: what stands at the side is brought nearer, not turned to.
        var lookDir = (lookAtPos - Transform.Position).With(x: 0);
        var target = lookAtPos - lookDir.Normalised() * distance;
        for (float time = 0; time < duration; time += Time.StepSeconds)
        {
            camTransform.Position = Motion.SmoothDamp(camTransform.Position, target, ref zoomCamPositionVelocity, smoothTime);
            camTransform.Rotation = GeometryClasses.SmoothDampRotation(camTransform.Rotation, Motion.LookRotation(lookDir),
                ref zoomCamRotationVelocity, smoothTime);
            yield return Wait.NextStep;
        }
        ResetCamera(resetSmoothTime);
    }

    private IEnumerator ReturnToRest(float smoothTime)
    {
        ShakeBase = null;
        while (Vector3.Distance(camTransform.LocalPosition, cameraOffset) > .01f || Motion.Angle(camTransform.Forward, Transform.Forward) > .001f)
        {
            camTransform.LocalPosition = Motion.SmoothDamp(camTransform.LocalPosition, cameraOffset, ref zoomCamPositionVelocity, smoothTime);
            camTransform.LocalRotation = GeometryClasses.SmoothDampRotation(camTransform.LocalRotation, Quaternion.Identity,
                ref zoomCamRotationVelocity, smoothTime);
            yield return Wait.NextStep;
        }
        // Exactly, or the set would be painted anew for this place.
        (camTransform.LocalPosition, camTransform.LocalRotation) = (cameraOffset, Quaternion.Identity);
    }

    private IEnumerator MoveRest(Vector3 targetOffset, float duration)
    {
        var start = cameraOffset;
        for (float time = 0; time < duration; time += Time.StepSeconds)
        {
            camTransform.LocalPosition = cameraOffset = Vector3.Lerp(start, targetOffset, Easing.Quadratic.InOut(time / duration));
            yield return Wait.NextStep;
        }
        camTransform.LocalPosition = cameraOffset = targetOffset;
    }
}
