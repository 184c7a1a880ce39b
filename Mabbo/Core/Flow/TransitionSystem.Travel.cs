namespace Mabbo;

// How the view slides from scene to scene.
public sealed partial class TransitionSystem
{
    private const float arrivedWithin = .01f;

    private Vector3 wraperVelocity, gyroVelocity;
    private float fovChangeVelocity;
    private Routine? travel;

    private static Transform Pivot => CameraRig.Instance.Pivot;

    private void StandAt(TransitionData data)
    {
        (wraperVelocity, gyroVelocity, fovChangeVelocity) = (default, default, 0);
        CameraWraperTransform.Position = data.View.Position;
        Pivot.Position = data.Pivot;
        Camera.Main.FieldOfView = data.View.FieldOfView;
        UpdateFloatTransitionValue();
    }

    /// <summary>Who leaves from the top of a tower sees that slide away, and not the meadow below.</summary>
    private static void KeepView(TransitionData left)
    {
        const float studs = .5f, degrees = 1;
        Viewpoint rest = left.View, eye = Camera.Main.Viewpoint;
        bool isAtRest = Vector3.Distance(rest.Position, eye.Position) < studs && MathF.Abs(rest.FieldOfView - eye.FieldOfView) < degrees;
        left.Scene.LeftFrom = isAtRest ? null : eye;
    }

    /// <summary>
    /// On the way round the ring it passes half the gap beyond the end, appears as far before
    /// the other end, and glides on.
    /// </summary>
    private IEnumerator Travel(int target, bool wraps)
    {
        int start = CurrentTransitionIndex;
        if (DataOf(target) is not { } data) yield break;
        Vector3 place = data.View.Position, pivot = data.Pivot;
        float gap = 0;
        if (wraps && DataOf(start) is { } from)
        {
            gap = target > start ? -loopTransitionDistance : loopTransitionDistance;
            place.X = from.View.Position.X + gap;
            pivot.X = from.Pivot.X + gap;
        }
        CurrentTransitionIndex = target;

        while (Vector3.Distance(CameraWraperTransform.Position, place) > arrivedWithin || Vector3.Distance(Pivot.Position, pivot) > arrivedWithin)
        {
            IsTransitionInProgress = Camera.Main.IsTravelling = true;
            if (gap < 0 && FloatTransitionValue < -.5f || gap > 0 && FloatTransitionValue > SceneCount - .5f)
            {
                Vector3 first = transitions[0]!.View.Position, last = transitions[^1]!.View.Position;
                float pivots = transitions[^1]!.Pivot.X - transitions[0]!.Pivot.X;
                CameraWraperTransform.Position -= Vector3.UnitX * (MathF.Sign(gap) * (last.X - first.X + loopTransitionDistance));
                Pivot.Position -= Vector3.UnitX * (MathF.Sign(gap) * (pivots + loopTransitionDistance));
                (place, pivot, gap) = (data.View.Position, data.Pivot, 0);
            }
            CameraWraperTransform.Position = Motion.SmoothDamp(CameraWraperTransform.Position, place, ref wraperVelocity, transitionSmoothTime);
            Pivot.Position = Motion.SmoothDamp(Pivot.Position, pivot, ref gyroVelocity, transitionSmoothTime);
            Camera.Main.FieldOfView = Motion.SmoothDamp(Camera.Main.FieldOfView, data.View.FieldOfView, ref fovChangeVelocity, transitionSmoothTime);
            UpdateFloatTransitionValue();
            yield return Wait.NextStep;
        }

        // At rest it stands exactly where a scene that is opened alone is seen from.
        StandAt(data);
        IsTransitionInProgress = Camera.Main.IsTravelling = false;
        if (start == target) yield break;
        data.HandleTransitionInComplete();
        Log.Raise(OnSceneChangeCompleted, static hear => hear());
    }

    /// <summary>Where the view is, counted in scenes; between the last and the first it runs on for half a scene, then begins before the first.</summary>
    private void UpdateFloatTransitionValue()
    {
        int first = Array.FindIndex(transitions, data => data.Exists()), last = Array.FindLastIndex(transitions, data => data.Exists());
        if (first < 0) return;
        float x = CameraWraperTransform.Position.X;
        float X(int index) => transitions[index]!.View.Position.X;

        if (first == 0 && x <= X(0)) FloatTransitionValue = (x - X(0)) / loopTransitionDistance;
        else if (last == SceneCount - 1 && x >= X(last)) FloatTransitionValue = (x - X(last)) / loopTransitionDistance + last;
        else if (x <= X(first)) FloatTransitionValue = first;
        else if (x >= X(last)) FloatTransitionValue = last;
        else
        {
            for (int i = first; i < last; i++)
            {
                if (DataOf(i) == null || DataOf(i + 1) == null || x <= X(i) || x > X(i + 1)) continue;
                FloatTransitionValue = i + Math.Clamp((x - X(i)) / (X(i + 1) - X(i)), 0, 1);
                break;
            }
        }
        // In a ring the shorter way counts.
        for (int i = 0; i < SceneCount; i++)
            if (DataOf(i) is { } data) data.Scene.Slide = MathF.IEEERemainder(i - FloatTransitionValue, SceneCount);
        if (DataOf(CurrentTransitionIndex) != null)
            Log.Raise(OnTransitionProgress, hear => hear(TransitionValueToNormalizedProximity(FloatTransitionValue, CurrentTransitionIndex, SceneCount - 1)));
    }

    /// <summary>1 when the view is on the scene, 0 when it is on a neighbour; the gap between last and first counts for both.</summary>
    public static float TransitionValueToNormalizedProximity(float value, int order, int lastIndex)
    {
        if (value < 0 && order == lastIndex) return -value;
        if (order == 0 && value > lastIndex) return value - lastIndex;
        return 1 - MathF.Abs(value - order);
    }
}
