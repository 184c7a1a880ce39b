namespace Mabbo.GardenTreehouse;

/// <summary>A gardener: digs, sows and waters.</summary>
public class GrowingSunflowerTottle : HandyTottle
{
    /// <summary>Is there still something in it?</summary>
    public bool ShakeHeld() => IsHoldingProp && TrySetState(new ShakeHeldState(new IdleState()));

    protected override bool CanEnterState(ITottleState? state) => state is DiggingState ? IsIdle && !IsSitting && !IsDragging : base.CanEnterState(state);
}
