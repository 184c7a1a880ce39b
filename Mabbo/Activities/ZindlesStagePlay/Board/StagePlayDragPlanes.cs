namespace Mabbo.ZindlesStagePlay;

/// <summary>Where a thing of the stage follows a finger: among the others, or low over the chest before that, so that it can be put away.</summary>
public sealed class StagePlayDragPlanes(StagePlayReturnable? returnable, Plane ownPlane)
{
    private const float beforePanel = .2f, deep = -30;

    private Plane returnableDragPlane = ownPlane;
    private float groundLevel;

    public Plane BaseDragPlane { get; } = ownPlane;

    /// <summary>The finger pulled it up out of the chest: however quick that was, it was no throw.</summary>
    public bool IsFromChest { get; private set; }

    /// <summary>For this moment.</summary>
    public Plane Current => returnable is { } item && item.IsBelowPanel() ? returnableDragPlane : BaseDragPlane;

    /// <summary>There a child puts things away: no place on the stage, however near, takes them.</summary>
    public bool IsOverChest(Finger finger) => returnable?.ReturnablePanel is { } chest && chest.Contains(finger.Position);

    /// <summary>The chest may have moved since the last drag. One that lies flat on the screen has no depth.</summary>
    public Plane GetModifiedDragPlane() => returnable?.ReturnablePanel is { Canvas.Camera: not null } panel
        ? GeometryClasses.PlaneFacingViewer(panel.Position - Vector3.UnitZ * beforePanel)
        : BaseDragPlane;

    public void Begin(Plane overPanel)
    {
        returnableDragPlane = overPanel;
        IsFromChest = returnable is { } item && item.IsBelowPanel();
    }

    /// <summary>The chest is lower than the boards: on its way there nothing holds a toy up.</summary>
    public void Begin(BaseProp prop, Plane overPanel)
    {
        Begin(overPanel);
        if (prop.groundLevel != deep) (groundLevel, prop.groundLevel) = (prop.groundLevel, deep);
    }

    /// <summary>Let go beside the chest, it is back on the boards.</summary>
    public void End(BaseProp prop)
    {
        if (prop.groundLevel == deep) prop.groundLevel = groundLevel;
        prop.DraggingPlane = BaseDragPlane;
        if (prop.IsAttached) return;
        var place = prop.Transform.Position;
        place.Y = MathF.Max(place.Y, groundLevel);
        prop.Transform.Position = place with { Z = BaseDragPlane.D };
    }
}
