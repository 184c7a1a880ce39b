namespace Mabbo.GardenTreehouse;

/// <summary>One of the family at the foot of the tree. It marvels at what grows up there, unless it has something better to do.</summary>
public class TreehouseBuildingTottle : BrickBuildingTottle
{
    private const float ankle = .45f, stride = .4f;

    public bool ImpressedState() => TrySetState(new ImpressedState(new IdleState()));
    public bool AmazedState() => TrySetState(new AmazedState(new IdleState()));

    /// <summary>Not through what lies on the lawn.</summary>
    public override bool CanStandAt(Vector3 place) => base.CanStandAt(place) && !buildComponent.BuildingController.LooseBricks.Any(brick =>
        brick is not BuildComponentTottle && brick is { IsAttached: false, IsDragging: false, visibilityRenderer.Bounds: var box }
        && !box.Contains(Transform.Position.Add(y: ankle)) && IsOnTheWayTo(place, box));

    private bool IsOnTheWayTo(Vector3 place, Bounds box)
    {
        var here = Transform.Position;
        for (float way = Vector3.Distance(here, place); way > 0; way -= stride)
            if (box.Contains(Motion.MoveTowards(here, place, way).Add(y: ankle))) return true;
        return false;
    }

    protected override bool CanEnterState(ITottleState? state) => state is AmazedState { } or ImpressedState { }
        ? IsIdle && !IsDragging && !IsHoldingTwoHandedProp
        : base.CanEnterState(state);
}
