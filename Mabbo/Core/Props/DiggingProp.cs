namespace Mabbo.Props;

/// <summary>
/// A spade or trowel: put on a place to dig it rocks to and fro, also when the child lets go, then it goes home. Only who drags it away breaks off.
/// </summary>
public class DiggingProp : BaseProp
{
    private static readonly Vector3 digRotation = new(25, 0, 0);

    /// <summary>Seconds of one swing.</summary>
    public float diggingDuration = .4f;
    public int diggingLoops = 4;

    private Transform? objectToDig;

    // Each hears the place that is dug.
    public event Action<Transform>? OnBeginDiggingIsolated;
    public event Action<Transform>? OnEndDiggingIsolated;
    /// <summary>Taken away too early.</summary>
    public event Action<Transform>? OnCancelDiggingIsolated;

    public bool IsDigging { get; private set; }

    /// <summary>It digs in the earth, not before it.</summary>
    protected override bool ComesForward => AttachPoint is not DiggingAttachPoint;

    public override void HandleAttachedToPoint(AttachPoint point)
    {
        base.HandleAttachedToPoint(point);
        if (point is not DiggingAttachPoint) return;
        InHand.GoBack();
        StartDiggingAnimation(point.Transform);
    }

    public override void HandleDetachedFromPoint(AttachPoint point)
    {
        base.HandleDetachedFromPoint(point);
        if (point is not DiggingAttachPoint) return;
        if (IsDragging) InHand.Come();
        CancelDig();
    }

    /// <summary>A finger on the heap itself means it too, not only one that holds the handle high above.</summary>
    protected override AttachPoint? FindPlace(Finger finger, Vector3 target, IReadOnlyList<AttachPoint> among) =>
        base.FindPlace(finger, target, among) ?? among.OfType<DiggingAttachPoint>().FirstOrDefault(place =>
            place.CanAttach(this) && Vector2.Distance(finger.Position, Camera.Main.WorldToScreen(place.Heap.Position).XY()) < place.SnapDistance);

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
            // One whose home is the heap stays there.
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
