namespace Mabbo.Props;

/// <summary>A spade or trowel: held on a place to dig it rocks to and fro, then leaves the child's hand and goes home.</summary>
public class DiggingProp : BaseProp
{
    private static readonly Vector3 digRotation = new(25, 0, 0);

    /// <summary>Seconds of one swing.</summary>
    public float diggingDuration = .4f;
    public int diggingLoops = 4;

    private Transform? objectToDig;
    /// <summary>A quick hand has thrown it there: it digs to the end.</summary>
    private bool digsAlone;

    // Each hears the place that is dug.
    public event Action<Transform>? OnBeginDiggingIsolated;
    public event Action<Transform>? OnEndDiggingIsolated;
    /// <summary>Let go or moved away too early.</summary>
    public event Action<Transform>? OnCancelDiggingIsolated;

    public bool IsDigging { get; private set; }

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is DiggingAttachPoint) StartDiggingAnimation(point.Transform);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point is DiggingAttachPoint) CancelDig();
    }

    protected override void HandleLettingGo(Finger finger)
    {
        bool wasDigging = IsDigging;
        base.HandleLettingGo(finger);
        digsAlone = IsDigging && !wasDigging;
    }

    protected override void HandleDragEnd(Finger finger)
    {
        base.HandleDragEnd(finger);
        if (digsAlone)
        {
            digsAlone = false;
            return;
        }
        CancelDig();
        if (AttachPoint is DiggingAttachPoint) Release();
    }

    protected virtual void StartDiggingAnimation(Transform target)
    {
        objectToDig = target;
        IsDigging = true;
        OnBeginDiggingIsolated?.Invoke(target);
        int swings = 0;
        this.LocalRotateTo(digRotation, diggingDuration).Loops(diggingLoops, Loop.ThereAndBack).OnPass(() => HandleSwing(++swings)).OnComplete(() =>
        {
            IsDigging = false;
            CancelDrag();
            OnEndDiggingIsolated?.Invoke(target);
            // It came without a finger that could let it go. One whose home is the heap stays there.
            if (AttachPoint is DiggingAttachPoint && AttachPoint != originalPoint) Release();
        });
    }

    /// <summary>One more swing is done; the first is 1.</summary>
    protected virtual void HandleSwing(int number) { }

    private void CancelDig()
    {
        if (!IsDigging || objectToDig == null) return;
        IsDigging = false;
        OnCancelDiggingIsolated?.Invoke(objectToDig);
        objectToDig = null;
        Tween.KillAll(this);
        Transform.LocalRotation = Quaternion.Identity;
    }
}
