namespace Mabbo.Tottle;

// What a scene can ask of the figure. Each verb answers whether it does it. Then doOnComplete follows if it came to its own end, and doAlways in any case.
public partial class MabboTottle
{
    public virtual bool Laugh(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new LaughingState(new IdleState(), doOnComplete, doAlways)) || NodIfHandsAreFull(doOnComplete, doAlways);
    public virtual bool Freak(Action? doOnComplete = null, Action? doAlways = null) => TrySetState(new FreakingState(new IdleState(), doOnComplete, doAlways));
    public virtual bool Cheer(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new CheeringState(new IdleState(), doOnComplete, doAlways)) || NodIfHandsAreFull(doOnComplete, doAlways);
    public virtual bool Celebrate(Action? doOnComplete = null, Action? doAlways = null) =>
        TrySetState(new CelebratingState(new IdleState(), doOnComplete, doAlways)) || NodIfHandsAreFull(doOnComplete, doAlways);
    public virtual bool Fret(Action? doOnComplete = null, Action? doAlways = null) => TrySetState(new FrettingState(new IdleState(), doOnComplete, doAlways));

    /// <summary>Hidden it would marvel unseen: it steps out instead, and whoever is on his way to a better place goes on.</summary>
    public bool Marvel()
    {
        Get<TottleManners>()?.ClearTheView();
        return CurrentState is not StepAsideState && TrySetState(new AmazedState(new IdleState()));
    }

    /// <summary>Without a target it waves at the child.</summary>
    public virtual bool WaveAt(Transform? target = null, Action? doOnComplete = null, Action? doAlways = null)
    {
        SetTemporaryObjectOfInterest(target ?? Camera.Main, timeOut: 2, overrideCurrent: true);
        return TrySetState(animator.IsSitting
            ? new SittingWavingState(new IdleState(), doOnComplete, doAlways)
            : new WavingState(new IdleState(), doOnComplete, doAlways))
            || NodIfHandsAreFull(doOnComplete, doAlways);
    }

    /// <summary>Nobody who is asked for a greeting or for joy stands there without an answer.</summary>
    private bool NodIfHandsAreFull(Action? doOnComplete, Action? doAlways) =>
        IsIdle && IsHoldingProp && !IsDragging && TrySetState(NewAnswerWithFullHands(doOnComplete, doAlways));

    /// <summary>It nods.</summary>
    protected virtual ITottleState NewAnswerWithFullHands(Action? doOnComplete, Action? doAlways) => new NodHeadState(new IdleState(), doOnComplete, doAlways);

    public virtual bool TurnTo(Transform target, Action? doOnComplete = null, Action? doAlways = null) => IsIdle && TrySetState(IsHoldingProp
        ? new TurnToObjectWhileHoldingState(target, doOnComplete, doAlways)
        : new TurnToObjectState(target, doOnComplete, doAlways));

    /// <summary>Ends exactly before the target, where <see cref="TurnTo"/> is content with looking roughly there.</summary>
    public virtual bool TurnExactlyTo(Transform target, Action? doOnComplete = null, Action? doAlways = null) =>
        IsIdle && TrySetState(IsHoldingProp || TurnToObjectState.IsFacing(target, Transform)
            ? new TurnToObjectWhileHoldingState(target, doOnComplete, doAlways) { EndsExactly = true }
            : new TurnToObjectState(target, doOnComplete, doAlways) { EndsExactly = true });

    /// <summary>It has fetched something and turns to the child. At the edge of the picture it then comes in.</summary>
    public void ShowFind()
    {
        Get<TottleManners>()?.MindThePicture();
        TurnTo(Camera.Main);
    }

    public virtual bool JumpTo(Transform targetTransform, float duration, Curve curve, float curveMultiplier = 1, Action? doOnComplete = null,
        Action? doAlways = null) =>
        TrySetState(new JumpingState(targetTransform, duration, curve, curveMultiplier, doOnComplete, doAlways));

    public virtual bool JumpTo(Vector3 targetPosition, float duration, Curve curve, float curveMultiplier = 1, Action? doOnComplete = null,
        Action? doAlways = null) =>
        TrySetState(new JumpingState(targetPosition, duration, curve, curveMultiplier, doOnComplete, doAlways));

    /// <summary>Jumps onto a free point, which is kept for it meanwhile.</summary>
    public virtual bool JumpToAttachPoint(AttachPoint point, float duration, Curve curve, float curveMultiplier = 1, Action? doOnComplete = null,
        Action? doAlways = null)
    {
        bool doesJump = GoToAttachPoint(point, doOnComplete, doAlways, (sitDown, always) =>
            JumpTo(point.Transform, duration, curve, curveMultiplier, sitDown, always));
        if (doesJump) Detach();
        return doesJump;
    }

    /// <summary>Goes somewhere on the ground.</summary>
    /// <param name="cancelCondition">Asked in each step; at the first yes it gives up.</param>
    public virtual bool Seek(Transform target, float stoppingDistance = 1, bool doRun = false,
        Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null) =>
        IsIdle && TrySetState(TryGetComponent<AiAgent>(out var agent)
            ? new SeekState(target, agent, stoppingDistance, doRun, doOnComplete, doAlways, cancelCondition)
            : new DefaultSeekState(target, stoppingDistance, doRun, doOnComplete, doAlways, cancelCondition));

    /// <summary>Goes to a free point and sits down there.</summary>
    public virtual bool SeekAttachPoint(AttachPoint point, float stoppingDistance = 1, bool doRun = false,
        Action? doOnComplete = null, Action? doAlways = null, Func<bool>? cancelCondition = null) =>
        GoToAttachPoint(point, doOnComplete, doAlways, (sitDown, always) => Seek(point.Transform, stoppingDistance, doRun, sitDown, always, cancelCondition));

    public virtual bool Flee(Transform target, float safeDistance, bool doRun = false, Action? doOnComplete = null, Action? doAlways = null) =>
        TryGetComponent<AiAgent>(out var agent) && TrySetState(new FleeState(target, agent, safeDistance, doRun, doOnComplete, doAlways));

    /// <summary>Walks along the path of its agent.</summary>
    public virtual bool FollowPath(bool loopPath = false, float stoppingDistance = 1, bool doRun = false, Action? doOnComplete = null,
        Action? doAlways = null) =>
        IsIdle && TryGetComponent<AiAgent>(out var agent) && TrySetState(new FollowPathState(agent, stoppingDistance, loopPath, doRun, doOnComplete, doAlways));

    public virtual bool Wander(float duration, bool doRun = false, Action? doOnComplete = null, Action? doAlways = null) =>
        IsIdle && TryGetComponent<AiAgent>(out var agent) && TrySetState(new WanderState(agent, duration, doRun, doOnComplete, doAlways));

    private bool GoToAttachPoint(AttachPoint point, Action? doOnComplete, Action? doAlways, Func<Action, Action, bool> go)
    {
        if (!point.IsAvailable) return false;
        point.ReserveFor(this);
        bool doesGo = false;
        try
        {
            return doesGo = go(
                () =>
                {
                    this.AttachInSight(point);
                    // The seat may be gone.
                    isLeftInAir = IsInAir;
                    doOnComplete?.Invoke();
                },
                () => { point.CancelReservationFor(this); doAlways?.Invoke(); });
        }
        finally
        {
            if (!doesGo) point.CancelReservationFor(this);
        }
    }
}
