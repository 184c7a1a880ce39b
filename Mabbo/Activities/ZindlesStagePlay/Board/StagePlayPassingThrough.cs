namespace Mabbo.ZindlesStagePlay;

/// <summary>In the child's hand a toy passes through all others. It would push them off the stage.</summary>
public class StagePlayPassingThrough : Component
{
    private AbstractTouchable touchable;
    private Collider[] solids = [];

    protected override bool MovesItsThing => false;

    protected override void Awake()
    {
        touchable = Get<AbstractTouchable>()!;
        touchable.OnDragBegin += HandleDragBegin;
        touchable.OnDragEnd += HandleDragEnd;
    }

    protected override void OnDestroy()
    {
        touchable.OnDragBegin -= HandleDragBegin;
        touchable.OnDragEnd -= HandleDragEnd;
    }

    /// <summary>With all that stands on it.</summary>
    private void HandleDragBegin(ITouchable dragged, Finger finger)
    {
        solids = [.. AllInChildren<Collider>().Where(collider => !collider.IsTrigger)];
        foreach (var solid in solids) solid.IsTrigger = true;
    }

    private void HandleDragEnd(ITouchable dragged, Finger finger)
    {
        foreach (var solid in solids.Where(solid => solid.Exists())) solid.IsTrigger = false;
        solids = [];
    }
}
