namespace Mabbo.ZindlesHealthCheck;

/// <summary>A place whose guests are carried by something else, closer to the marks of a chart, for example.</summary>
public class AlternateParentPropAttachPoint : AttachPoint
{
    public Transform alternateParent;

    public Transform AlternateParent => alternateParent;
    public override Transform Seat => alternateParent;

    public override bool Attach(IAttachable item)
    {
        if (!base.Attach(item)) return false;
        if (item is LetsTakeALookTottle tottle) tottle.WhenIdle(() => tottle.TrySetState(new AmazedState(new IdleState())));
        return true;
    }
}

/// <summary>An arm for one dear thing, which snuggles into it at once.</summary>
public class LetsTakeALookHoldingPoint : AlternateParentPropHoldPoint
{
    public override Transform Seat => alternateParent;
}
