namespace Mabbo.Tottle;

/// <summary>A visitor: walks in, waits for the child to play with him, and leaves again. In between he is hidden.</summary>
public abstract class AbstractCameoMabboTottle : MabboTottle
{
    /// <summary>How near a place he goes. Whoever steers his way never arrives exactly.</summary>
    private const float there = .2f;

    /// <summary>Seconds that he waits alone.</summary>
    public float timeoutPeriod = 8;

    private Routine? timeout;

    /// <summary>Nobody has played with him for a while.</summary>
    public Action<AbstractCameoMabboTottle>? OnTimeout { get; set; }

    public bool IsReadyToInteract { get; private set; }
    public bool IsEntering { get; private set; }
    public bool IsExiting { get; private set; }
    public bool IsTransitioning => IsEntering || IsExiting;

    /// <param name="doRun">Visitors always walk in.</param>
    public void EnterScene(Transform entrancePoint, bool doRun = false)
    {
        (IsReadyToInteract, IsEntering, IsExiting) = (false, true, false);
        IsTouchable = false;
        Transform.Active = true;
        WhenIdle(() =>
        {
            if (!IsEntering) return;
            // Beside a seat that is taken he stands. However his way ends, he is here.
            bool doesSit = entrancePoint.Get<AttachPoint>() is { } seat && SeekAttachPoint(seat, there, doAlways: () => WhenIdle(Arrive));
            if (!doesSit && !Seek(entrancePoint, entrancePoint.Get<AttachPoint>() == null ? there : 1, doAlways: () => WhenIdle(Arrive))) Arrive();
        });
    }

    private void Arrive()
    {
        // He may have been sent away on his way in.
        if (!IsEntering) return;
        (IsReadyToInteract, IsEntering) = (true, false);
        IsTouchable = true;
        ResetTimeout();
        WhenReadyToInteract();
    }

    /// <summary>He is here: what does he do?</summary>
    protected abstract void WhenReadyToInteract();

    /// <summary>He has just been played with, and waits anew.</summary>
    public void ResetTimeout() => StartRoutine(ref timeout, Utils.DoAfter(timeoutPeriod, () => OnTimeout?.Invoke(this)));

    /// <param name="immediate">He drops whatever he is doing.</param>
    public virtual void ExitScene(Transform exitPoint, bool doRun, bool immediate)
    {
        if (!Transform.IsActive || IsExiting) return;
        StopRoutine(ref timeout);
        (IsReadyToInteract, IsEntering, IsExiting) = (false, false, true);
        IsTouchable = false;
        if (immediate) TrySetState(new IdleState());
        WhenIdle(() =>
        {
            // Toys stay here.
            foreach (var prop in HeldProps.OfType<BaseProp>()) prop.Release();
            if (!IsAttached || !this.TryJumpFromAttachPoint(doAlways: () => WhenIdle(WalkOut))) WalkOut();
        });

        void WalkOut()
        {
            if (IsExiting && !Seek(exitPoint, there, doRun, doAlways: HandleGone)) HandleGone();
        }
    }

    private void HandleGone()
    {
        // Somebody may have called him back.
        if (IsExiting) ResetCameo();
    }

    /// <summary>Hides him until he is called again.</summary>
    public void ResetCameo()
    {
        IsReadyToInteract = IsEntering = IsExiting = false;
        IsTouchable = false;
        Transform.Active = false;
    }

    protected override bool CanEnterState(ITottleState? state) => Transform.IsActive && base.CanEnterState(state);
}
