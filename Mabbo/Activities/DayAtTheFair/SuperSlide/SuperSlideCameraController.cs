namespace Mabbo.DayAtTheFair;

/// <summary>The tower is higher than the picture: the camera goes up and down with whoever is on the way. It always looks the same way.</summary>
public class SuperSlideCameraController : Component
{
    /// <summary>So far below the next view one sees the lowest window on a squarer screen, too; from near by, half heads would lie on its lower edge.</summary>
    private const float lowestWindow = 4.5f, square = 2;

    public Transform topPoint, bottomPoint;

    private Routine? movement;

    public event Action<Vector3>? OnMovementComplete, OnMovementCancelled;

    /// <summary>Nobody who leaves the picture may turn it round.</summary>
    public bool IsForcingMovement { get; private set; }

    // Elsewhere in the ring the camera belongs to others.
    private static bool MayMove => SuperSlideSceneController.Instance is { IsActiveScene: true } && !Camera.Main.IsTravelling;

    /// <summary>On a squarer screen it stands farther back, here as below.</summary>
    private Vector3 StepBack => Scene.SeenFrom.Position - Scene.Viewpoint.Position;

    public void Up(float duration, bool shouldForce, Curve? ease = null) => MoveTo(topPoint.Position, duration, shouldForce, ease);
    public void Down(float duration, bool shouldForce, Curve? ease = null) => MoveTo(bottomPoint.Position, duration, shouldForce, ease);

    public void MoveTo(Vector3 target, float duration, bool shouldForce, Curve? ease = null)
    {
        if (!MayMove) return;
        Stop();
        if (StepBack.Length() > square && target.Y - bottomPoint.Position.Y < lowestWindow) target = bottomPoint.Position;
        IsForcingMovement = shouldForce;
        var (start, end, rotation) = (Camera.Main.Transform.Position, target + StepBack, Camera.Main.Transform.Rotation);
        StartRoutine(ref movement, Utils.DoActionForDuration(duration, t =>
            CameraEffects.Instance.OverrideCameraPositionRotation(Vector3.Lerp(start, end, Math.Clamp(ease?.At(t) ?? t, 0, 1)), rotation), Complete));
    }

    public void Stop()
    {
        if (movement == null) return;
        StopRoutine(ref movement);
        IsForcingMovement = false;
        OnMovementCancelled?.Invoke(Camera.Main.Transform.Position);
    }

    private void Complete()
    {
        IsForcingMovement = false;
        OnMovementComplete?.Invoke(Camera.Main.Transform.Position);
    }
}
