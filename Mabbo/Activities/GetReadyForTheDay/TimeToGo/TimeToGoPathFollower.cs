using Mabbo.Paths;

namespace Mabbo.GetReadyForTheDay;

/// <summary>Drives the car out of the picture on the right, and back to the kerb from the left.</summary>
public class TimeToGoPathFollower : PathFollowerController
{
    private const float boost = .33f;

    public WayPath enterWayPath, exitWayPath;
    /// <summary>A tap hurries it until the end of this path.</summary>
    public bool boosting;

    private float usualDuration;
    private Routine? timedExit;

    public event Action? OnPathEndEvent;

    public bool DoFollowPath { get => doFollowPath; set => doFollowPath = value; }
    public bool IsEntering => path == enterWayPath;

    protected override void Start()
    {
        doFollowPath = false;
        path = exitWayPath;
    }

    protected override void HandlePathEnd()
    {
        // The next path begins in its own time.
        if (boosting) (boosting, duration) = (false, usualDuration);
        OnPathEndEvent?.Invoke();
    }

    public void Boost()
    {
        if (boosting) return;
        (boosting, usualDuration) = (true, duration);
        duration *= boost;
    }

    public void DoFollowExitPathFor(float seconds, Action onComplete)
    {
        ExitScene(resetProgress: true);
        StartRoutine(ref timedExit, Utils.DoAfter(seconds, () =>
        {
            doFollowPath = false;
            onComplete();
        }));
    }

    public void EnterScene()
    {
        StopRoutine(ref timedExit);
        (progress, path, doFollowPath) = (0, enterWayPath, true);
    }

    public void ExitScene(bool resetProgress)
    {
        if (resetProgress) progress = 0;
        (path, doFollowPath) = (exitWayPath, true);
    }
}
