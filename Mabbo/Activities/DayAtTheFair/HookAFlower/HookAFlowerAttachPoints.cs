namespace Mabbo.DayAtTheFair;

/// <summary>A place that can be touched for as long as something sits there.</summary>
public class HookAFlowerDraggableAttachPoint : AttachPoint
{
    public Collider attachPointCollider;

    protected override void Awake()
    {
        attachPointCollider = Get<Collider>()!;
        attachPointCollider.Enabled = false;
        OnItemAttached += HandleOnItemAttached;
        OnItemDetached += HandleOnItemDetached;
    }

    private void HandleOnItemAttached(IAttachable item, AttachPoint point) => attachPointCollider.Enabled = true;
    private void HandleOnItemDetached(IAttachable item, AttachPoint point) => attachPointCollider.Enabled = false;
}

/// <summary>A place of the child's tower.</summary>
public class HookAFlowerUserSequenceAttachPoints : HookAFlowerDraggableAttachPoint;

/// <summary>A place on the water.</summary>
public class HookAFlowerWaterAttachPoint : AttachPoint;
