namespace Mabbo.Incidentals;

/// <summary>Glides to its place in the scene and away again, after a while or when it is tapped.</summary>
public class SimpleEnterExitIncidental : AbstractTappable, IEnterIncidental
{
    /// <summary>Studs a second.</summary>
    public float speed = 2.5f;
    public Transform enterTarget;
    public Transform exitTarget;
    public bool shouldExitOnTap;

    private Routine? stay, glide;

    /// <summary>From its entrance until it has arrived where it leaves to.</summary>
    public bool IsActive { get; protected set; }

    // Hidden on its way, it begins anew.
    protected override void OnDisable() => IsActive = false;

    public void EnterForDuration(float duration)
    {
        if (IsActive) return;
        Enter();
        StartRoutine(ref stay, Utils.DoAfter(duration, Exit));
    }

    public virtual void Enter()
    {
        if (IsActive) return;
        IsActive = true;
        StartRoutine(ref glide, MoveToTarget(enterTarget.Position, null));
    }

    public virtual void Exit()
    {
        // Whoever leaves while it still comes turns round.
        StartRoutine(ref glide, MoveToTarget(exitTarget.Position, () => IsActive = false));
        StopRoutine(ref stay);
    }

    protected override void HandleTap()
    {
        if (shouldExitOnTap) Exit();
    }

    protected virtual IEnumerator MoveToTarget(Vector3 targetPos, Action? doOnComplete)
    {
        var start = Transform.Position;
        return Utils.DoActionForDuration(Vector3.Distance(start, targetPos) / speed, t => Transform.Position = Vector3.Lerp(start, targetPos, t), doOnComplete);
    }
}
