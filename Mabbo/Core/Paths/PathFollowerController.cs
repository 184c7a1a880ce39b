namespace Mabbo.Paths;

public enum PathFollowMode { Once = 0, Loop = 1, PingPong = 2 }

/// <summary>Moves something along a path: once, again and again, or there and back.</summary>
public class PathFollowerController : Component
{
    public PathFollowMode mode;
    public Transform pathFollower;
    public WayPath path;
    /// <summary>Seconds from one end to the other.</summary>
    public float duration = 1;
    public bool rotateToPath;
    public bool doFollowPath = true;
    public float progress;
    public bool isMovingForward = true;

    /// <summary>
    /// Raised at each end, with the controller's own thing; in a path that is followed once, in each step at its end until somebody stops it.
    /// </summary>
    public event Action<Transform>? OnPathEnd;

    private int Sign => isMovingForward ? 1 : -1;

    public void SetFollowPath(bool value) => doFollowPath = value;
    public void SetRotateToPath(bool value) => rotateToPath = value;
    public void SetPath(WayPath newPath) => path = newPath;

    protected override void Update()
    {
        if (!doFollowPath) return;
        int sign = Sign;
        progress += sign * Time.StepSeconds / duration;
        if (progress > 1)
        {
            progress = mode == PathFollowMode.Loop ? 0 : 1;
            if (mode == PathFollowMode.PingPong) isMovingForward = false;
            HandlePathEnd();
        }
        else if (progress < 0)
        {
            isMovingForward = true;
            // Whoever needs no time is at the start at once, not back at the end.
            progress = progress < -1 ? 0 : -progress;
            HandlePathEnd();
        }
        UpdatePositionByProgress(sign);
    }

    public virtual void SetProgress(float value)
    {
        progress = value;
        UpdatePositionByProgress(Sign);
        if (isMovingForward ? progress >= 1 : progress <= 0) HandlePathEnd();
    }

    protected virtual void UpdatePositionByProgress(int directionSign)
    {
        var place = path.GetPoint(progress);
        if (rotateToPath) SetRotation(place + path.GetDirection(progress) * directionSign);
        SetPosition(place);
    }

    protected virtual void SetPosition(Vector3 position) => pathFollower.Position = position;
    protected virtual void SetRotation(Vector3 lookAt) => pathFollower.LookAt(lookAt);
    protected virtual void HandlePathEnd() => OnPathEnd?.Invoke(Transform);
}
