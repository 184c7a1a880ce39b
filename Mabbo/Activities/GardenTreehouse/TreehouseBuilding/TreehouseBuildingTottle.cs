namespace Mabbo.GardenTreehouse;

/// <summary>One of the family at the foot of the tree. It marvels at what grows up there, unless it has something better to do.</summary>
public class TreehouseBuildingTottle : BrickBuildingTottle
{
    public bool ImpressedState() => TrySetState(new ImpressedState(new IdleState()));
    public bool AmazedState() => TrySetState(new AmazedState(new IdleState()));

    protected override bool CanEnterState(ITottleState? state) => state is AmazedState { } or ImpressedState { }
        ? IsIdle && !IsDragging && !IsHoldingTwoHandedProp
        : base.CanEnterState(state);
}
