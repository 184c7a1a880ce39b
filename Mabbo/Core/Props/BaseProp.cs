namespace Mabbo.Props;

/// <summary>Something that a child picks up and puts somewhere.</summary>
public class BaseProp : AbstractTouchable, IAttachable, IAttachPointCollection
{
    /// <summary>The points it may be put on.</summary>
    public List<AttachPoint> attachPoints = [];
    /// <summary>The hands that can hold it.</summary>
    public HoldPosition holdPosition;
    /// <summary>How high a figure lifts its arm to hold it: 0 to 1.</summary>
    public float armLiftAmount = .5f;

    public event AttachHandler? OnAttached;
    public event AttachHandler? OnDetached;

    public AttachPoint? AttachPoint { get; set; }
    public bool IsAttached => AttachPoint != null;
    public float ArmLiftAmount => armLiftAmount;
    public IReadOnlyList<AttachPoint> AttachPoints => attachPoints;
    public bool IsMultiHanded => holdPosition == HoldPosition.EitherHand;

    protected override void OnDestroy()
    {
        AttachPoint?.Forget(this);
        base.OnDestroy();
    }

    public bool CanHoldInPosition(HoldPosition hand) => (holdPosition & hand) != 0;

    public virtual void AttachToPoint(AttachPoint? point) => point?.Attach(this);
    public virtual void Detach() => AttachPoint?.Detach(this);

    public virtual void HandleAttachedToPoint(AttachPoint point)
    {
        AttachPoint = point;
        OnAttached?.Invoke(this, point);
    }

    public virtual void HandleDetachedFromPoint(AttachPoint point)
    {
        AttachPoint = null;
        OnDetached?.Invoke(this, point);
    }

    /// <summary>A hand lets go of it.</summary>
    public virtual void Release()
    {
        if (!IsDragging) Detach();
    }

    public bool Contains(AttachPoint point) => attachPoints.Contains(point);

    public void AddAttachPoint(AttachPoint point)
    {
        if (!attachPoints.Contains(point)) attachPoints.Add(point);
    }

    public void RemoveAttachPoint(AttachPoint point) => attachPoints.Remove(point);

    public void AddAttachPoints<T>(IEnumerable<T> points) where T : AttachPoint
    {
        foreach (var point in points) AddAttachPoint(point);
    }

    public void RemoveAttachPoints<T>(IEnumerable<T> points) where T : AttachPoint
    {
        foreach (var point in points) RemoveAttachPoint(point);
    }

    public void ClearAttachPoints() => attachPoints.Clear();
}
