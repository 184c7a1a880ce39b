namespace Mabbo;

/// <summary>A brick with a window or a door. A tap opens it, and so does a figure that is put behind it.</summary>
public class BrickBuildingWindowOpener : BrickBuildingInteractable
{
    /// <summary>Where a figure can stand behind it.</summary>
    public AttachPoint attachPoint;
    public DoorOpener doorOpener;
    /// <summary>The back of the opening: it can be touched only while that is open.</summary>
    public Collider windowCollider;
    /// <summary>The tap that took it out of the tray is not meant for it.</summary>
    public bool ignoreFirstTransferTap = true;

    protected BuildComponent buildComponent;

    protected override void Awake()
    {
        base.Awake();
        touchable.OnDragBegin += HandleDragBegin;
        buildComponent = Get<BuildComponent>()!;
        buildComponent.OnClearBuildComponent += HandleClearBuildComponent;
        attachPoint.OnItemAttached += HandleItemAttached;
    }

    protected override void Update() => windowCollider.Enabled = doorOpener.IsOpen;

    public void Close() => doorOpener.Close();

    protected override void HandleOnTap(ITouchable tapped)
    {
        if (!ignoreFirstTransferTap) doorOpener.Toggle();
        ignoreFirstTransferTap = false;
    }

    private void HandleDragBegin(ITouchable dragged, Finger finger)
    {
        ignoreFirstTransferTap = false;
        Close();
    }

    private void HandleItemAttached(IAttachable item, AttachPoint point) => doorOpener.Open();

    private void HandleClearBuildComponent(Transform brick)
    {
        if (attachPoint.Attached is { } item && item.TryGetComponent<BuildComponentTottle>(out var figure) && !figure.IsDragging) figure.SuckUp();
    }
}
