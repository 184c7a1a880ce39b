namespace Mabbo.ZindlesStagePlay;

/// <summary>A seat that takes both hands: whoever sits down here lets go of what he holds.</summary>
public class CannotHoldItemBuildAttachPoint : BuildAttachPoint
{
    protected override void Awake()
    {
        base.Awake();
        OnItemAttached += HandleTottleAttached;
    }

    public void HandleTottleAttached(IAttachable item, AttachPoint point)
    {
        if (item is not StagePlayTottle { IsHoldingProp: true } figure) return;
        foreach (var held in figure.HeldProps.OfType<BaseProp>()) held.Release();
    }
}

/// <summary>Puts things where they belong as the play begins.</summary>
public class StagePlayAttachPropToStartingProp : Component
{
    public sealed record AttachPointAndProp(AttachPoint AttachPoint, IPart Prop);

    public AttachPointAndProp[] attachPointsAndProps = [];

    protected override void Start()
    {
        foreach (var (point, prop) in attachPointsAndProps)
            if (prop is IAttachable item) point.Attach(item);
    }
}
