namespace Mabbo.GardenTreehouse;

/// <summary>One of the family at the foot of the tree. It marvels at what grows up there, unless it has something better to do.</summary>
public class TreehouseBuildingTottle : BrickBuildingTottle
{
    private const float stride = .4f, hop = 2.2f, hopTime = .7f, knee = .7f;

    public bool ImpressedState() => TrySetState(new ImpressedState(new IdleState()));
    public bool AmazedState() => TrySetState(new AmazedState(new IdleState()));

    /// <summary>A brick before its legs is in the way, too.</summary>
    public override bool CanBeSeenAt(Vector3 place, Vector3 face) => base.CanBeSeenAt(place, face) && base.CanBeSeenAt(place, place.Add(y: knee));

    /// <summary>Over what lies on the lawn it hops: a fallen house may lie all around it.</summary>
    public override bool StepAside(Vector3 place)
    {
        var here = Transform.Position;
        for (float way = Vector3.Distance(here, place); way > 0; way -= stride)
            if (IsInBrick(Motion.MoveTowards(here, place, way))) return JumpTo(place, hopTime, Utils.JumpCurve, hop);
        return base.StepAside(place);
    }

    protected override bool CanEnterState(ITottleState? state) => state is AmazedState { } or ImpressedState { }
        ? IsIdle && !IsDragging && !IsHoldingTwoHandedProp
        : base.CanEnterState(state);
}
