/*
 * Moving and rotating are separate routines that may run side by side, and following replaces them
 * both. All of them end in Show, which overrides position and rotation together. New movements are
 * refused unless the sled scene is the active one.
 */
namespace Mabbo.SnowDay;

/// <summary>Takes the camera along: it glides to places and flies after the sled on its great jump.</summary>
public class SledAndSlideCameraController : Component
{
    private const float distance = -23, dolly = 3, dollySeconds = 4;

    public Vector3 targetOffset = new(1.2f, 11, distance);
    public Vector3 lookOffset = new(.64f, -.15f, 0);

    private Routine? moving, rotating, following;

    private static bool MayMove => SledAndSlideSceneController.Instance is { IsActiveScene: true };

    public void MoveToTarget(Transform target, float duration)
    {
        if (!MayMove) return;
        StopRoutine(ref following);
        var start = Camera.Main.Transform.Position;
        // The current rotation is passed on unchanged, so a rotation running at the same time is
        // not undone. RotateToTarget does the same with the position.
        StartRoutine(ref moving, Utils.DoActionForDuration(duration, t =>
            Show(Vector3.Lerp(start, target.Position, Easing.Sinusoidal.Out(t)), Camera.Main.Transform.Rotation)));
    }

    public void RotateToTarget(Transform target, float duration)
    {
        if (!MayMove) return;
        StopRoutine(ref following);
        var start = Camera.Main.Transform.Rotation;
        StartRoutine(ref rotating, Utils.DoActionForDuration(duration, t =>
            Show(Camera.Main.Transform.Position, Quaternion.Lerp(start, target.Rotation, Easing.Sinusoidal.Out(t)))));
    }

    public void FollowTarget(Transform target, Func<bool> cancelCondition)
    {
        if (!MayMove) return;
        // A glide still running would pull the camera away from the target in each step.
        HandleTransitionAway();
        StartRoutine(ref following, Follow(target, cancelCondition));
    }

    public void HandleTransitionAway()
    {
        StopRoutine(ref moving);
        StopRoutine(ref rotating);
        StopRoutine(ref following);
    }

    private IEnumerator Follow(Transform target, Func<bool> cancelCondition)
    {
        float rotationSpeed = 0;
        for (float time = 0; !cancelCondition(); time += Time.StepSeconds)
        {
            var eye = Camera.Main.Transform;
            // The camera draws back by up to 3, so Z stays between -26 and -23. This overwrites
            // whatever Z targetOffset was given.
            targetOffset.Z = distance - dolly * Math.Clamp(Utils.Sin(Easing.Sinusoidal.In(time / dollySeconds), frequency: 1), 0, 1);
            var look = Motion.LookRotation(target.Position + lookOffset - eye.Position);
            Show(Vector3.Lerp(eye.Position, target.Position + targetOffset, Time.StepSeconds * 1.5f),
                Quaternion.Lerp(eye.Rotation, look, Time.StepSeconds * rotationSpeed));
            // Set after the step, so the first one does not turn at all. Then the speed grows from
            // 1.5 to 6 within 2.5 seconds, which keeps the view from snapping round to the sled.
            rotationSpeed = 1.5f + 4.5f * Math.Clamp(time / 2.5f, 0, 1);
            yield return Wait.NextStep;
        }
    }

    private static void Show(Vector3 position, Quaternion rotation) => CameraEffects.Instance.OverrideCameraPositionRotation(position, rotation);
}
