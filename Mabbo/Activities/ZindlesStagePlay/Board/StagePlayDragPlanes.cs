namespace Mabbo.ZindlesStagePlay;

/// <summary>Where a thing of the stage follows a finger: among the others, or low over the chest before that, so that it can be put away.</summary>
public sealed class StagePlayDragPlanes(StagePlayReturnable? returnable, Plane ownPlane)
{
    private const float beforePanel = .2f;

    private Plane returnableDragPlane = ownPlane;

    public Plane BaseDragPlane { get; } = ownPlane;

    /// <summary>For this moment.</summary>
    public Plane Current => returnable is { } item && item.IsBelowPanel() ? returnableDragPlane : BaseDragPlane;

    /// <summary>The chest may have moved since the last drag. One that lies flat on the screen has no depth.</summary>
    public Plane GetModifiedDragPlane() => returnable?.ReturnablePanel is { Canvas.Camera: not null } panel
        ? GeometryClasses.PlaneFacingViewer(panel.Position - Vector3.UnitZ * beforePanel)
        : BaseDragPlane;

    public void Begin(Plane overPanel) => returnableDragPlane = overPanel;
}
